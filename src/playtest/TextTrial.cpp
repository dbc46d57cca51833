#include "TextTrial.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <set>

#include "CoveredTexts.h"
#include "EvenPlayer.h"
#include "Frame.h"
#include "SkillSteps.h"
#include "content/scenes/Scenes.h"
#include "engine/object/Show.h"
#include "engine/render/Fonts.h"
#include "engine/services/Services.h"
#include "engine/storage/AssetPath.h"
#include "engine/storage/Log.h"
#include "engine/ui/RichText.h"
#include "game/core/PlayerProgress.h"
#include "game/intro/DialogManager.h"
#include "game/intro/LessonTip.h"
#include "game/intro/StoryReplay.h"
#include "game/intro/TutorialManager.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/modes/StagePanel.h"
#include "game/session/DebugCommands.h"
#include "game/session/OptionPanel.h"
#include "game/session/UIManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/town/TownPanels.h"
#include "game/ui/CardList.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/TooltipController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kSlideSeconds = 0.3f;  // after this time, the buttons behind a panel have slid away
constexpr int kBattleDay = 300, kHeroes = 40;

// Texts that are the same in every language, and the suffixes of numbers.
constexpr std::string_view kUntranslated[] = {"Lv",  "MAX", "X",        "D", "S", "SS", "SSS",
                                              "FPS", "MP",  "Cooldown", "x", "s", "K",  "M",
                                              "B",   "T",   "v",        "A", "B", "C",  "F"};

template <class Json>
using JsonString = std::conditional_t<std::is_const_v<Json>, const std::string, std::string>;

template <class Json, class F>
void ForEachText(Json& value, F&& callback) {
  if (value.is_string()) callback(value.template get_ref<JsonString<Json>&>());
  else if (value.is_structured())
    for (auto& part : value) ForEachText(part, callback);
}

// Pseudo-localization: accents everywhere, and every lowercase vowel twice. Placeholders, tags and numbers
// don't change: one of the numbers selects a dialog's portrait.
std::string PseudoTranslation(const std::string& english) {
  constexpr const char* kLower[] = {"á", "ƀ", "ć", "ď", "é", "ƒ", "ĝ", "ĥ", "í", "ĵ", "ķ", "ĺ", "ɱ",
                                    "ń", "ó", "ƥ", "ɋ", "ŕ", "š", "ť", "ú", "ṽ", "ŵ", "ẋ", "ý", "ž"};
  constexpr const char* kUpper[] = {"Á", "Ɓ", "Ć", "Ď", "É", "Ƒ", "Ĝ", "Ĥ", "Í", "Ĵ", "Ķ", "Ĺ", "Ṁ",
                                    "Ń", "Ó", "Ƥ", "Ɋ", "Ŕ", "Š", "Ť", "Ú", "Ṽ", "Ŵ", "Ẋ", "Ý", "Ž"};
  std::string text;
  char closingBracket = 0;
  for (const char letter : english) {
    if (closingBracket != 0) {
      text += letter;
      if (letter == closingBracket) closingBracket = 0;
    } else if (letter == '{' || letter == '<') {
      text += letter;
      closingBracket = letter == '{' ? '}' : '>';
    } else if (std::isalpha(static_cast<unsigned char>(letter))) {
      const bool isLower = std::islower(static_cast<unsigned char>(letter));
      const char* accented = isLower ? kLower[letter - 'a'] : kUpper[letter - 'A'];
      text += accented;
      if (std::string_view("aeiou").find(letter) != std::string_view::npos) text += accented;
    } else {
      text += letter;
    }
  }
  return text;
}

nlohmann::json TextsOf(const std::string& language) {
  const bool isMadeUp = language == "made-up";
  std::ifstream file(AssetPath(fmt::format("text/{}.json", isMadeUp ? "en" : language)));
  nlohmann::json texts = file ? nlohmann::json::parse(file) : nlohmann::json();
  if (isMadeUp) ForEachText(texts, [](std::string& text) { text = PseudoTranslation(text); });
  return texts;
}

void UseTexts(const nlohmann::json& texts) {
  Lang::UseTestTexts(TextFile(texts));
  UIManager::Instance()->WriteTexts();
}

// Outside ASCII, all characters count as letters, except ×, ÷, symbols and punctuation.
bool IsLetter(char32_t character) {
  if (character < 0x80) return std::isalpha(static_cast<int>(character));
  return character >= 0xC0 && character != 0xD7 && character != 0xF7 &&
         !(character >= 0x2000 && character < 0x2E80) && !(character >= 0x3000 && character < 0x3040) &&
         character < 0xFE00;
}

// From U+2E80 on, each character counts as a word, since Chinese and Japanese have no spaces between words.
// Any letter from U+1100 on begins a new word. This splits some Latin words, too, such as those with "ẋ", but
// it splits them alike in the labels and in the text files.
std::set<std::string> WordsOf(const std::string& text) {
  std::set<std::string> words;
  std::string word;
  const auto endWord = [&] {
    if (!word.empty()) words.insert(std::exchange(word, {}));
  };
  for (size_t position = 0; position < text.size();) {
    const size_t start = position;
    const char32_t character = NextCharacter(text, position);
    if (!IsLetter(character) || character >= 0x1100) endWord();
    if (IsLetter(character)) word += text.substr(start, position - start);
    if (character >= 0x2E80) endWord();
  }
  endWord();
  return words;
}

// Reads the labels on the screen, and collects their faults.
class LabelReader {
 public:
  LabelReader(World& world, std::set<std::string> knownWords)
      : world_(world), knownWords_(std::move(knownWords)) {}

  // Reads all labels that are visible now. `screenName` stands in the report.
  void Read(const std::string& screenName) {
    for (int i = 0; i < 2; ++i) world_.Advance(kFrame);
    Interface& interface = *Interface::Instance();
    interface.Picture();  // paints the labels, and so finds out whether their texts fit
    std::vector<Label*> labels;
    world_.Root().CollectInChildren(labels);
    for (const Label* label : labels)
      if (label->object->IsActive() && !label->Text().empty() && interface.IsShown(*label))
        Read(*label, screenName);
    for (const CoveredText& covered : FindCoveredTexts(world_))
      faults_.try_emplace(fmt::format("{} (lies under {})", covered.path, covered.cover),
                          fmt::format("[{}] {}", screenName, covered.text));
  }

  int Report() const {
    for (const auto& [path, fault] : faults_) fmt::print("{}: {}\n", path, fault);
    fmt::print("{} labels read, {} faults.\n", readLabels_.size(), faults_.size());
    return faults_.empty() ? 0 : 1;
  }

 private:
  void Read(const Label& label, const std::string& screenName) {
    const std::string path = PathOf(*label.object), text = PlainText(label.Text());
    readLabels_.insert(path);
    const auto report = [&](const std::string& fault) {
      std::string shortText = text.substr(0, 150);
      std::ranges::replace(shortText, '\n', '/');
      faults_.try_emplace(fmt::format("{} ({})", path, fault), fmt::format("[{}] {}", screenName, shortText));
    };
    const Label::Fit fit = label.LastFit();
    const glm::vec2 size = Widget::Of(*label.object).Bounds().Size();
    if (!fit.isInside) report(fmt::format("needs more room than {:.0f} x {:.0f}", size.x, size.y));
    else if (fit.hasTooWideWord) report("tears a word apart");
    if (IsOffScreen(*label.object)) report("leaves the screen");
    if (label.object->name == "Id") return;  // the player's id is in no text file
    for (const std::string& word : WordsOf(text))
      if (!knownWords_.contains(word) && std::ranges::find(kUntranslated, word) == std::end(kUntranslated))
        report(fmt::format("\"{}\" is in no file", word));
  }

  static bool IsOffScreen(Object& object) {
    for (Object* ancestor = &object; ancestor; ancestor = ancestor->Parent())
      if (const auto* widget = ancestor->Get<Widget>(); widget && widget->clipsChildren) return false;
    const Area area = Widget::Of(object).Bounds();
    const glm::vec2 screen = Interface::Instance()->CanvasSize();
    return area.min.x < -1 || area.min.y < -1 || area.max.x > screen.x + 1 || area.max.y > screen.y + 1;
  }

  World& world_;
  std::set<std::string> knownWords_;
  std::set<std::string> readLabels_;
  std::map<std::string, std::string> faults_;
};

void Wait(World& world, float seconds) {
  for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) world.Advance(kFrame);
}

// Starts a battle of a player who owns heroes, towers and items of many kinds.
void StartBattle(World& world) {
  OpenGame(world, /*hasTutorial=*/false);
  while (!world.FindByName("WaveStart")) world.Advance(kFrame);
  ArriveAtDay(kBattleDay);
  OwnArmy(kHeroes);
  RunDebugCommand("FillBag", 60);  // 60 random items, 60 stones and every relic
  PlaceHeroes("43,50,49,0,1,2");
  // The map names only unlocked stages.
  StageProgress::Instance()->conquerClearedAt = StageCount(StageKind::Conquest);
  PlayerProgress::Instance().day = StageOf({StageKind::Raid, StageCount(StageKind::Raid)}).fromDay;
  Wait(world, 1);
  Hud::Instance().WaveStartBtn->Click();
  Wait(world, 6);
}

// Leaves the battle through the options, as a player would.
void LeaveBattle(World& world, LabelReader& reader) {
  Hud::Instance().OptionBtn->Click();
  reader.Read("options in a battle");
  OptionControls::Instance().WaveQuitBtn->Click();
  Wait(world, 2);
  reader.Read("a lost battle");
  BattlePanels::Instance().GameOverUI->RestartBtn->Click();
  Wait(world, 3);
}

void ReadList(CardList& list, const std::string& panel, LabelReader& reader) {
  for (size_t tab = 0; tab < std::max<size_t>(list.tabs.size(), 1); ++tab) {
    if (!list.tabs.empty()) list.ShowTab(static_cast<int>(tab));
    reader.Read(panel);
    for (const int item : std::vector<int>(list.Shown())) {
      if (list.onChoose) list.onChoose(item);
      reader.Read(fmt::format("{}, {}", panel, item));
    }
  }
}

// All tooltips, as if the mouse rested on their objects.
void ReadTooltips(World& world, const std::string& screenName, LabelReader& reader) {
  std::vector<TooltipController*> tooltips;
  world.Root().CollectInChildren(tooltips);
  for (const TooltipController* tooltip : tooltips) {
    if (!tooltip->object->IsActive() || !tooltip->Tooltip) continue;
    Show(tooltip->Tooltip);
    reader.Read(fmt::format("{}, {}", screenName, tooltip->object->name));
    Hide(tooltip->Tooltip);
  }
}

void ReadPage(Object& panel, const std::string& name, LabelReader& reader) {
  reader.Read(name);
  std::vector<CardList*> lists;
  panel.CollectInChildren(lists);
  for (CardList* list : lists)
    if (list->object->IsActive()) ReadList(*list, name, reader);
}

void ReadStory(StoryReplay& story, LabelReader& reader) {
  for (story.WatchIntro();; story.pages->ContinueBtn->Click()) {
    story.pages->tapArea->Click();  // completes the text
    reader.Read(fmt::format("page {} of the story", story.pages->StepStory));
    if (story.pages->StepStory == StoryPages::kPages) return story.Close();
  }
}

// Reads every panel on each of its pages, with each entry of its lists chosen once.
void ReadPanels(World& world, LabelReader& reader) {
  std::vector<Panel*> panels;
  world.Root().CollectInChildren(panels);
  for (Panel* panel : panels) {
    const std::string name = panel->object->name;
    Trace("{}", name);
    if (name == "Languages") continue;  // each language has its own name for itself
    if (name == "Question") continue;   // still shows its last text; `ReadMessages` reads all of them
    if (auto* story = dynamic_cast<StoryReplay*>(panel)) {
      ReadStory(*story, reader);
      continue;
    }
    if (panel == BattlePanels::Instance().ConquerRewardPanel->object->Get<Panel>())
      BattlePanels::Instance().OpenVictory(
          Lang::Get().Victory(), StageReward({StageKind::Conquest, 20}), [] {}, [] {});
    else panel->Open();
    Wait(world, kSlideSeconds);
    ReadPage(*panel->object, name, reader);
    std::vector<Button*> tabButtons;
    panel->object->CollectInChildren(tabButtons);
    for (Button* tabButton : tabButtons)
      if (tabButton->isTab && tabButton->object->IsActive())
        tabButton->Click(), ReadPage(*panel->object, name, reader);
    ReadTooltips(world, name, reader);
    for (Panel* top = panel; top; top = PanelStack::Instance()->Top()) top->Close();
  }
}

// The panel of every stage of the world map.
void ReadStages(World& world, LabelReader& reader) {
  for (const StageKind kind : {StageKind::Conquest, StageKind::Raid, StageKind::Event, StageKind::Siege})
    for (int number = 1; number <= StageCount(kind); ++number) {
      OpenStagePanel({kind, number});
      Wait(world, kSlideSeconds);
      reader.Read(fmt::format("stage {} of kind {}", number, static_cast<int>(kind)));
      PanelOf<StagePanel>()->Close();
    }
}

// Messages that ReadMessages can't find: the keys of their title and content don't match.
void ReadOtherMessages(LabelReader& reader) {
  constexpr std::pair<drask::TextRef, drask::TextRef> kMessages[] = {
      {&Lang::ResetStat, &Lang::AskResetStat},
      {&Lang::EnabledAutoSave, &Lang::EnabledAutoSaveContent},
      {&Lang::DisabledAutoSave, &Lang::DisabledAutoSaveContent},
      {&Lang::SaveFail, &Lang::SaveFailContent},
      {&Lang::LangNotice, &Lang::LangNoticeContent},
      {&Lang::HiddenHero, &Lang::GetHiddenHero},
      {&Lang::CannotEnter, &Lang::CannotEnterDes},
      {&Lang::JokerCard, &Lang::ContinueJokerCard},
      {&Lang::SeasonReward, &Lang::ThanksToSeason},
      {&Lang::SweepingTicket, &Lang::NotEnoughSweepContents},
      {&Lang::GoldDgTicket, &Lang::NotEnoughBonusTicketContent},
      {&Lang::NoAd, &Lang::Sorry},
  };
  Dialogs& dialogs = Dialogs::Instance();
  for (const auto& [title, content] : kMessages) {
    dialogs.PopOkPanel(title(), content());
    reader.Read(title());
  }
  Hide(dialogs.OkDialog->object);
}

// Questions and messages, each with its title where it has one.
void ReadMessages(const nlohmann::json& texts, LabelReader& reader) {
  Dialogs& dialogs = Dialogs::Instance();
  for (const auto& topic : texts) {
    for (const auto& [name, text] : topic.items()) {
      const size_t content = name.find("Content");
      if (!text.is_string() || content == name.npos) continue;
      const std::string title = topic.value(name.substr(0, content) + "Title", "");
      dialogs.PopOkCancelPanel(title, text.get<std::string>(), [] {});
      reader.Read(name);
    }
  }
  Hide(dialogs.OkCancelDialog->object);
  for (const char* topic : {"Shortage and refusal messages", "Tutorial, story and requirement hints"}) {
    if (!texts.contains(topic)) continue;  // a translator may have translated the topic's name
    for (const auto& [name, text] : texts.at(topic).items()) {
      if (!text.is_string() || name.starts_with("IntroStory")) continue;
      dialogs.AlertTextShow(text.get<std::string>());
      reader.Read(name);
    }
  }
}

// Reads the dialogs of the tutorial and of conquests, each line complete, without the typing effect. Then
// reads the tutorial's tips.
void ReadLessons(const nlohmann::json& texts, LabelReader& reader) {
  DialogManager& dialog = *DialogManager::Instance();
  Show(dialog.DialoguePanel);
  for (const auto& topic : texts)
    for (const auto& [name, scripts] : topic.items())
      if (name.ends_with("Dialog"))
        for (const auto& [number, script] : scripts.items())
          for (const std::string& part : script.get<std::vector<std::string>>()) {
            const DialogLine line = DialogLine::Read(part).value_or(DialogLine{"", "", part});
            dialog.HeroName->SetText(line.speaker);
            dialog.uiText->SetText(line.line);
            reader.Read(fmt::format("{} {}", name, number));
          }
  const Area screenMiddle{{600, 340}, {680, 380}};
  LessonTip& tip = *TutorialManager::Instance()->TutorialCanvasNoMask;
  for (int i = 0; i < 60; ++i)
    if (const auto text = Lang::Get().TutorialTooltip(i)) {
      tip.Point(*text, [screenMiddle] { return LessonTip::Spot{screenMiddle}; });
      reader.Read(fmt::format("TutorialTooltip {}", i));
    }
  // Hidden last: without this panel, other parts of the interface would cover the tips.
  Hide(dialog.DialoguePanel);
}

}  // namespace

bool SpeakLanguage(const std::string& language) {
  const nlohmann::json texts = TextsOf(language);
  if (!texts.is_null()) UseTexts(texts);
  return !texts.is_null();
}

int TryTexts(const std::filesystem::path& saves, const std::string& language) {
  const nlohmann::json texts = TextsOf(language);
  if (texts.is_null()) return fmt::print(stderr, "There is no text file \"{}\".\n", language), 2;
  std::set<std::string> knownWords;
  ForEachText(texts, [&](const std::string& text) { knownWords.merge(WordsOf(PlainText(text))); });

  const Fonts fonts;
  TextMeasure::Use(&fonts);
  int result = 0;
  for (const bool hasTutorial : {false, true}) {
    World world;
    world.services->ConnectToFilesAndWeb(saves);
    world.services->preferences.SetInt("IsFirstOpen", 1);
    LabelReader reader(world, knownWords);
    if (hasTutorial) {
      OpenGame(world, /*hasTutorial=*/true);
      world.LoadScene(kPlayScene);
      Wait(world, 1);
      UseTexts(texts);
      TutorialManager::Instance()->TutorialCanvas->Hide();
      ReadLessons(texts, reader);
    } else {
      StartBattle(world);
      UseTexts(texts);
      reader.Read("battle");
      ReadTooltips(world, "battle", reader);
      LeaveBattle(world, reader);
      reader.Read("castle");
      ReadTooltips(world, "castle", reader);
      ReadPanels(world, reader);
      ReadStages(world, reader);
      ReadOtherMessages(reader);
      ReadMessages(texts, reader);
      Hud::Instance().GoTownBtn->Click();
      Wait(world, 3);
      reader.Read("town");
      for (int building = 0; building < kTownBuildings; ++building) {
        TownPanels::Instance().OfferBuilding(building);
        reader.Read(fmt::format("building {}", building));
      }
    }
    result |= reader.Report();
  }
  TextMeasure::Use(nullptr);
  return result;
}

}  // namespace drask
