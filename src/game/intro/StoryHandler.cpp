#include "game/intro/StoryHandler.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "engine/ui/Kit.h"
#include "game/intro/Typing.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kLetterSeconds = 0.02f, kRestSeconds = 0.5f;

constexpr const char* kStory[StoryHandler::kPages] = {
    "Davaza was at peace for a very long time.\nIn prosperous peacetime,\nthe swords of knights in Davaza "
    "became dull\nand the mage's flame vanished.",
    "The peaceful time seemed as if it's going to last forever.\nHowever, maybe it was wishful "
    "thinking.\nMonsterous creatures unexpectedly invaded and covered the sky.\nThe creatures, Drask, are "
    "from the outer space\nand had never been to Davaza before.\nThe invasion of Drask, the ruthless "
    "destroyer of the world, had just begun.",
    "Unfortunately, most of the kingdoms were destroyed helplessly.\nAll of the enervated armies of the "
    "Davaza were crushed and left with nothing but despair.\nIt is only a matter of time that the Davaza "
    "burn down to ashes...\nThe Doviz empire, located at the edge of the davaza continent,\nis the only "
    "empire that has not perished yet.\nThe Davaza' refugees ran away to the Doviz with their last "
    "hope.\n\nNow, the Davaza is preparing its last battle against Drask."};

struct Captions {
  std::string_view language;
  const char *goOn, *start;
};
constexpr Captions kEnglish{"English", "Continue", "Battle Start"};
constexpr Captions kCaptions[] = {
    {"Korean", "계속", "항전 시작"},           {"Spanish", "Seguir", "Comienza la Batalla"},
    {"Japanese", "継続する", "抗戦開始"},      {"Italian", "Continua", "Inizia Battaglia"},
    {"Chinese", "继续", "抗战开始"},           {"German", "Fortsetzen", "Kampfstart"},
    {"ChineseTraditional", "繼續", "開始抗戰"}};

const Captions& CaptionsOfSystem() {
  const auto found =
      std::ranges::find(kCaptions, World::Current().services->systemLanguage, &Captions::language);
  return found == std::end(kCaptions) ? kEnglish : *found;
}

}  // namespace

void StoryHandler::OnStart() {
  PlayBGM("TownBGM");
  const auto click = [this](Button& button, std::function<void()> action) {
    button.Bind([this, action = std::move(action)] {
      SPlayUI();
      action();
    });
  };
  click(*ContinueBtn, [this] { ShowStoryContents(); });
  click(*StartGameBtn, [this] { EndStory(); });
  click(*SkipStoryBtn, [this] { Show(SkipTutorialPopup); });
  click(*STOkBtn, [this] { EndStory(); });
  click(*STCancenBtn, [this] { Hide(SkipTutorialPopup); });
  page->Bind([this] { isHurried_ = true; });
  kit::LabelOf(*ContinueBtn)->SetText(CaptionsOfSystem().goOn);
  kit::LabelOf(*StartGameBtn)->SetText(CaptionsOfSystem().start);
  ShowStoryContents();
  Start(LoadScene());
}

void StoryHandler::ShowStoryContents() {
  const int next = StepStory++;
  if (next >= kPages) return;
  if (next == 1) PlayBGM("ArrangeBGM");
  Hide(ContinueBtn);
  for (int i = 0; i < kPages; ++i) Show(StoryScenes[i], i == next);
  FitSheet(kStory[next]);
  isHurried_ = false;
  Routines::Kill(storyCor_);
  storyCor_ = Start(ShowStoryLine(kStory[next]));
}

// As high as the page needs.
void StoryHandler::FitSheet(const char* text) {
  Widget& sheet = Widget::Of(*StoryText->object->Parent());
  constexpr float kRim = 32, kLeast = 118;
  StoryText->SetText(text);
  const float width = Widget::Of(*StoryText->object).Bounds().Size().x;
  sheet.SetSize({sheet.Place().size.x, std::max(StoryText->PreferredHeight(width) + kRim, kLeast)});
}

Routine StoryHandler::ShowStoryLine(std::string text) {
  co_await Type(StoryText, std::move(text), kLetterSeconds, [this] { return isHurried_; });
  if (!isHurried_) co_await Seconds(kRestSeconds);
  Show(StepStory < kPages ? ContinueBtn : StartGameBtn);
}

Routine StoryHandler::LoadScene() {
  co_await NextFrame();
  op_ = World::Current().LoadSceneAsync(nextScene);
  op_->allowActivation = hasEnded_;  // the player may have been faster
}

void StoryHandler::EndStory() {
  hasEnded_ = true;
  Show(ProgressCircle);
  if (op_) op_->allowActivation = true;
}

void StoryHandler::PlayBGM(const char* clip) {
  BGMSource_.clip = clip;
  BGMSource_.loop = true;
  BGMSource_.volume = 0.5f;
  BGMSource_.Play();
}

}  // namespace drask
