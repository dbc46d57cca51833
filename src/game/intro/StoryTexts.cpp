#include "game/intro/StoryTexts.h"

#include <algorithm>
#include <iterator>

namespace drask {

namespace {

constexpr StoryTexts kEnglish{
    "English",
    "Continue",
    "Battle Start",
    "Skip",
    "Do you want to skip the story?",
    "OK",
    "Cancel",
    {"Davaza was at peace for a very long time.\nIn prosperous peacetime,\nthe swords of knights in Davaza "
     "became dull\nand the mage's flame vanished.",
     "The peaceful time seemed as if it's going to last forever.\nHowever, maybe it was wishful "
     "thinking.\nMonsterous creatures unexpectedly invaded and covered the sky.\nThe creatures, Drask, are "
     "from the outer space\nand had never been to Davaza before.\nThe invasion of Drask, the ruthless "
     "destroyer of the world, had just begun.",
     "Unfortunately, most of the kingdoms were destroyed helplessly.\nAll of the enervated armies of the "
     "Davaza were crushed and left with nothing but despair.\nIt is only a matter of time that the Davaza "
     "burn down to ashes...\nThe Doviz empire, located at the edge of the davaza continent,\nis the only "
     "empire that has not perished yet.\nThe Davaza' refugees ran away to the Doviz with their last "
     "hope.\n\nNow, the Davaza is preparing its last battle against Drask."}};

constexpr StoryTexts kOthers[] = {
    {"Korean",
     "계속",
     "항전 시작",
     "건너뛰기",
     "이야기를 건너뛰시겠습니까?",
     "확인",
     "취소",
     {"다바자는 아주 오랫동안 평화로웠습니다.\n번영하는 평화의 시대에\n다바자 기사들의 검은 "
      "무뎌졌고\n마법사의 불꽃은 사라졌습니다.",
      "평화는 영원히 계속될 것만 같았습니다.\n하지만 그것은 헛된 바람이었을지도 모릅니다.\n괴물들이 갑자기 "
      "쳐들어와 하늘을 뒤덮었습니다.\n그들의 이름은 드라스크. 머나먼 우주에서 왔으며\n다바자에 나타난 것은 "
      "처음이었습니다.\n세계를 무자비하게 파괴하는 드라스크의 침공이 시작된 것입니다.",
      "안타깝게도 대부분의 왕국은 속수무책으로 무너졌습니다.\n쇠약해진 다바자의 군대는 모두 짓밟혔고, 남은 "
      "것은 절망뿐이었습니다.\n다바자가 잿더미가 되는 것은 시간문제입니다...\n다바자 대륙의 끝에 자리한 "
      "도비즈 제국만이\n아직 멸망하지 않은 유일한 제국입니다.\n다바자의 피난민들은 마지막 희망을 품고 "
      "도비즈로 향했습니다.\n\n이제 다바자는 드라스크와의 마지막 전투를 준비합니다."}},
    {"Spanish",
     "Seguir",
     "Comienza la Batalla",
     "Saltar",
     "¿Quieres saltar la historia?",
     "Aceptar",
     "Cancelar",
     {"Davaza vivió en paz durante mucho tiempo.\nEn aquellos años de prosperidad,\nlas espadas de los "
      "caballeros de Davaza perdieron el filo\ny la llama de los magos se apagó.",
      "Parecía que la paz iba a durar para siempre.\nPero quizá no era más que una ilusión.\nDe pronto, unas "
      "criaturas monstruosas invadieron Davaza y cubrieron el cielo.\nEran los Drask: venían del espacio "
      "exterior\ny nunca antes habían pisado Davaza.\nLa invasión de los Drask, los despiadados destructores "
      "de mundos, acababa de empezar.",
      "Por desgracia, la mayoría de los reinos cayó sin poder defenderse.\nLos debilitados ejércitos de "
      "Davaza fueron aplastados, y solo quedó la desesperación.\nQue Davaza arda hasta las cenizas es solo "
      "cuestión de tiempo...\nEl imperio de Doviz, en el extremo del continente de Davaza,\nes el único que "
      "aún no ha caído.\nLos refugiados de Davaza huyeron a Doviz con su última esperanza.\n\nAhora Davaza "
      "se prepara para su última batalla contra los Drask."}},
    {"Japanese",
     "継続する",
     "抗戦開始",
     "スキップ",
     "ストーリーをスキップしますか？",
     "OK",
     "キャンセル",
     {"ダバザには、とても長い平和が続いていた。\n豊かな平和の中で、\nダバザの騎士たちの剣は鈍り、\n魔法使"
      "いの炎は消えていった。",
      "平和は永遠に続くかのように思えた。\nだが、それは儚い願いだったのかもしれない。\n突然、怪物たちが"
      "攻め込み、空を覆い尽くした。\nその名はドラスク。はるか宇宙の彼方から来た、\nダバザが初めて目にする"
      "者たちである。\n世界を容赦なく破壊するドラスクの侵略が、今まさに始まった。",
      "不幸にも、ほとんどの王国はなすすべもなく滅ぼされた。\n弱りきったダバザの軍隊はことごとく打ち砕かれ、"
      "残ったのは絶望だけだった。\nダバザが灰になるのは、もはや時間の問題である…\nダバザ大陸の果てにある"
      "ドビズ帝国だけが、\nまだ滅びていない唯一の帝国だ。\nダバザの難民たちは、最後の希望を抱いてドビズへ"
      "逃れた。\n\n今、ダバザはドラスクとの最後の戦いに備えている。"}},
    {"Italian",
     "Continua",
     "Inizia Battaglia",
     "Salta",
     "Vuoi saltare la storia?",
     "OK",
     "Annulla",
     {"Davaza visse in pace per moltissimo tempo.\nIn quegli anni di prosperità,\nle spade dei cavalieri di "
      "Davaza persero il filo\ne la fiamma dei maghi si spense.",
      "Sembrava che la pace dovesse durare per sempre.\nMa forse era solo un'illusione.\nAll'improvviso "
      "creature mostruose invasero Davaza e coprirono il cielo.\nErano i Drask: venivano dallo spazio "
      "profondo\ne non erano mai stati a Davaza prima di allora.\nL'invasione dei Drask, gli spietati "
      "distruttori di mondi, era appena cominciata.",
      "Purtroppo quasi tutti i regni caddero senza potersi difendere.\nGli eserciti di Davaza, ormai "
      "indeboliti, furono schiacciati, e non restò che la disperazione.\nChe Davaza finisca in cenere è "
      "solo questione di tempo...\nL'impero di Doviz, all'estremità del continente di Davaza,\nè l'unico che "
      "non sia ancora caduto.\nI profughi di Davaza fuggirono a Doviz con la loro ultima speranza.\n\nOra "
      "Davaza si prepara all'ultima battaglia contro i Drask."}},
    {"Chinese",
     "继续",
     "抗战开始",
     "跳过",
     "要跳过故事吗？",
     "确定",
     "取消",
     {"达瓦扎曾享有漫长的和平。\n在繁荣的和平年代里，\n达瓦扎骑士的剑变钝了，\n法师的火焰也熄灭了。",
      "和平仿佛会永远持续下去。\n然而，这或许只是一厢情愿。\n可怕的怪物突然入侵，遮蔽了天空。\n它们名叫"
      "Drask，来自遥远的外太空，\n此前从未到过达瓦扎。\n无情的世界毁灭者Drask的入侵，就这样开始了。",
      "不幸的是，大多数王国毫无还手之力，接连覆灭。\n达瓦扎衰弱的军队全被击溃，只剩下绝望。\n达瓦扎化为"
      "灰烬，只是时间问题……\n位于达瓦扎大陆尽头的多维兹帝国，\n是唯一尚未灭亡的帝国。\n达瓦扎的难民怀着"
      "最后的希望逃往多维兹。\n\n如今，达瓦扎正在准备与Drask的最后一战。"}},
    {"German",
     "Fortsetzen",
     "Kampfstart",
     "Überspringen",
     "Möchtest du die Geschichte überspringen?",
     "OK",
     "Abbrechen",
     {"In Davaza herrschte sehr lange Frieden.\nIn dieser Zeit des Wohlstands\nwurden die Schwerter der "
      "Ritter von Davaza stumpf,\nund die Flamme der Magier erlosch.",
      "Es schien, als würde der Frieden ewig dauern.\nDoch das war wohl nur ein frommer Wunsch.\nPlötzlich "
      "fielen monströse Kreaturen ein und verdunkelten den Himmel.\nSie heißen Drask und kommen aus den "
      "Tiefen des Weltalls.\nIn Davaza hatte man sie noch nie gesehen.\nDie Invasion der Drask, der "
      "gnadenlosen Weltenzerstörer, hatte begonnen.",
      "Die meisten Königreiche wurden hilflos zerstört.\nDie geschwächten Armeen von Davaza wurden "
      "zerschlagen, und es blieb nichts als Verzweiflung.\nEs ist nur eine Frage der Zeit, bis Davaza zu "
      "Asche verbrennt...\nDas Reich Doviz am Rande des Kontinents\nist das einzige, das noch nicht "
      "untergegangen ist.\nMit ihrer letzten Hoffnung flohen die Menschen von Davaza nach Doviz.\n\nNun "
      "rüstet sich Davaza zur letzten Schlacht gegen die Drask."}},
    {"ChineseTraditional",
     "繼續",
     "開始抗戰",
     "跳過",
     "要跳過故事嗎？",
     "確定",
     "取消",
     {"達瓦扎曾享有漫長的和平。\n在繁榮的和平年代裡，\n達瓦扎騎士的劍變鈍了，\n法師的火焰也熄滅了。",
      "和平彷彿會永遠持續下去。\n然而，這或許只是一廂情願。\n可怕的怪物突然入侵，遮蔽了天空。\n牠們名叫"
      "Drask，來自遙遠的外太空，\n此前從未到過達瓦扎。\n無情的世界毀滅者Drask的入侵，就這樣開始了。",
      "不幸的是，大多數王國毫無還手之力，接連覆滅。\n達瓦扎衰弱的軍隊全被擊潰，只剩下絕望。\n達瓦扎化為"
      "灰燼，只是時間問題……\n位於達瓦扎大陸盡頭的多維茲帝國，\n是唯一尚未滅亡的帝國。\n達瓦扎的難民懷著"
      "最後的希望逃往多維茲。\n\n如今，達瓦扎正在準備與Drask的最後一戰。"}}};

}  // namespace

const StoryTexts& StoryTextsIn(std::string_view language) {
  const auto* found = std::ranges::find(kOthers, language, &StoryTexts::language);
  return found == std::end(kOthers) ? kEnglish : *found;
}

}  // namespace drask
