#include "game/intro/TutorialManager.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Unlocks.h"
#include "game/intro/DialogManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/Panel.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char* kPendingLessonsKey = "LessonsBegun";  // this preference has a bit for each topic

}  // namespace

void TutorialManager::OnStart() {
  if (!TutorialCanvas) return;
  FollowSignals();
  Begin();
}

void TutorialManager::BeginAnew() {
  if (!TutorialCanvas) return;
  StopLessons();
  World::Current().services->preferences.Remove(kPendingLessonsKey);
  Begin();
}

void TutorialManager::Begin() {
  day_ = PlayerProgress::Instance().GetDay();
  TutorialStep = std::max<int>(TutorialStep, kArcher);
  if (!tutorialOn) TutorialStep = kFinished;
  // This flag isn't saved. The lesson on stat points is due if they are unlocked and none has been spent.
  statTutoInit = IsFeatureOpen(Feature::StatPoints) && !StatLevels::Instance().HasSpentPoints();
  SkipLessonsOfWonDays();
  QueueStepLesson();
  QueuePendingLessons();
  ExplainNewFeatures();
}

void TutorialManager::StopLessons() {
  waitingLessons_.clear();
  for (const RoutineHandle& lesson : directLessons_) Routines::Kill(lesson);
  Routines::Kill(lessonQueueRoutine_);
  TutorialCanvas->Hide();
  StopHint();
  DialogManager::Instance()->QuitDialog();
  isShowingSkill_ = ChooseHeroComplete = false;
  ChoosedHeroIdx = -1;
}

// ---- The queue of lessons

void TutorialManager::QueueLesson(Lesson lesson) {
  waitingLessons_.push_back(std::move(lesson));
  if (!lessonQueueRoutine_.IsRunning()) lessonQueueRoutine_ = Start(RunQueuedLessons());
}

Routine TutorialManager::RunQueuedLessons() {
  co_await NextFrame();  // the caller may be about to open an advertisement or the store
  while (!waitingLessons_.empty()) {
    while (hint_.IsRunning()) co_await NextFrame();  // a hint of the previous lesson may still show
    const Lesson lesson = std::move(waitingLessons_.front());
    waitingLessons_.pop_front();
    co_await UntilCastleIsIdle();
    co_await lesson();
  }
}

bool TutorialManager::IsLessonPending(Topic topic) {
  return World::Current().services->preferences.GetInt(kPendingLessonsKey) >> topic & 1;
}

void TutorialManager::SetLessonPending(Topic topic, bool isPending) {
  Preferences& preferences = World::Current().services->preferences;
  const int otherTopics = preferences.GetInt(kPendingLessonsKey) & ~(1 << topic);
  preferences.SetInt(kPendingLessonsKey, otherTopics | (isPending ? 1 << topic : 0));
}

void TutorialManager::QueueLesson(Topic topic) {
  if (IsLessonPending(topic)) return;
  SetLessonPending(topic, true);
  QueueLesson([this, topic] { return RunLesson(topic); });
}

void TutorialManager::ExplainNow(Topic topic) {
  SetLessonPending(topic, true);
  // If this lesson is still running, it starts again from its beginning.
  Routines::Replace(directLessons_[topic], RunLesson(topic), {.owner = object});
}

void TutorialManager::QueuePendingLessons() {
  for (int i = 0; i < kTopics; ++i)
    if (const auto topic = static_cast<Topic>(i); IsLessonPending(topic) && !IsBoundToView(topic))
      QueueLesson([this, topic] { return RunLesson(topic); });
}

Routine TutorialManager::RunLesson(Topic topic) {
  co_await LessonRoutine(topic);
  SetLessonPending(topic, false);
}

Routine TutorialManager::LessonRoutine(Topic topic) {
  switch (topic) {
    case kHeroUpgrade:
      return HeroUpgradeTuto();
    case kDaySelector:
      return JumpDayTuto();
    case kMine:
      return Say(16);
    case kInfinity:
      return InfinityTuto();
    case kUserStat:
      return UserStatTuto();
    case kRepeatWonDay:
      return RepeatTuto();
    case kHeroCards:
      return AfterBoxOpenTuto();
    case kTanker:
      return TankerHeroTuto();
    case kTower:
      return TowerTuto();
    case kSmith:
      return Say(17);
    case kBoxHall:
      return Say(20);
    case kMythicItems:
      return Say(25);
    case kQuests:
      return QuestTuto();
    case kConquest:
      return ConquerTuto();
    case kWorldMap:
      return Say(18);
    case kTownDefense:
      return TdTuto();
    case kRaid:
      return Say(15);
    case kSiege:
      return Say(28);
    case kDungeon:
      return DungeonTutoPhase1();
    case kDungeonOnMap:
      return DungeonTutoPhase2();
    default:  // kEndOfFirstLessons
      return Say(6);
  }
}

bool TutorialManager::IsBoundToView(Topic topic) {
  return topic == kBoxHall || topic == kMythicItems || topic == kWorldMap || topic == kDungeon ||
         topic == kDungeonOnMap;
}

bool TutorialManager::IsIdleIn(View view) {
  return !Battles::Instance().Running() && !PanelStack::Instance()->IsAnythingOpen() &&
         GameFlow::Instance().shownView == view;
}

Routine TutorialManager::UntilCastleIsIdle() { return UntilIdleIn(View::Castle); }

Routine TutorialManager::UntilIdleIn(View view) {
  while (!IsIdleIn(view)) co_await NextFrame();
}

Routine TutorialManager::Say(int dialog) {
  const auto kind = dialog == 0 ? DialogManager::kFirstLesson : DialogManager::kLesson;
  const RoutineHandle dialogRoutine = DialogManager::Instance()->DialogStarter(dialog, kind);
  while (dialogRoutine.IsRunning()) co_await NextFrame();
}

// A step that presses a button.
TutorialManager::GuideStep TutorialManager::ButtonStep(int tipNumber, std::function<Object*()> button) {
  return {tipNumber, WidgetTarget(button), [button] {
            Object* object = button();
            if (Button* pressed = object ? object->Get<Button>() : nullptr) pressed->Click();
          }};
}

Routine TutorialManager::GuideThrough(std::vector<GuideStep> steps, std::function<bool()> isDone) {
  constexpr int kMaxPresses = 12;  // after these, the guide gives up
  LessonTip& tip = *TutorialCanvas;
  const auto isOver = [&isDone] { return isDone && isDone(); };
  for (int presses = 0; presses < kMaxPresses && !isOver();) {
    const auto furthestStep = std::ranges::find_if(
        steps.rbegin(), steps.rend(),
        [&tip](const GuideStep& step) { return !tip.IsShown() && tip.TouchableArea(step.target); });
    if (furthestStep == steps.rend()) {
      co_await NextFrame();
      continue;
    }
    tip.Point(Lang::Get().TutorialTooltip(furthestStep->tipNumber).value_or(""), furthestStep->target,
              furthestStep->press);
    while (tip.IsShown() && !isOver()) co_await NextFrame();
    if (tip.WasPressed() && furthestStep == steps.rbegin()) co_return;
    presses += tip.WasPressed();
    tip.Hide();
  }
}

Routine TutorialManager::GuideToPress(int tipNumber, std::function<Object*()> button,
                                      std::function<bool()> isDone) {
  std::vector<GuideStep> steps{ButtonStep(tipNumber, std::move(button))};
  co_await GuideThrough(std::move(steps), std::move(isDone));
}

Routine TutorialManager::GuideTo(std::vector<GuideStep> steps, int tipNumber,
                                 LessonTip::TargetLocator target) {
  steps.push_back({tipNumber, std::move(target), {}});
  co_await GuideThrough(std::move(steps));
}

void TutorialManager::ShowHint(std::optional<std::string> text, LessonTip::TargetLocator target, float delay,
                               float seconds) {
  if (!text) return;  // the text could not be read from the disk
  Routines::Replace(hint_, Hint(std::move(*text), std::move(target), delay, seconds), {.owner = object});
}

Routine TutorialManager::Hint(std::string text, LessonTip::TargetLocator target, float delay, float seconds) {
  co_await Seconds(delay);
  TutorialCanvasNoMask->Point(text, std::move(target));
  const float neededSeconds = SecondsToRead(text, seconds);
  for (float readSeconds = 0; readSeconds < neededSeconds;) {
    co_await NextFrame();
    const bool isCovered = !TutorialCanvasNoMask->container->IsActive() && PanelStack::Instance()->Top();
    if (!isCovered) readSeconds += RealDeltaUnlessPaused();
  }
  TutorialCanvasNoMask->Hide();
}

void TutorialManager::StopHint() {
  Routines::Kill(hint_);
  TutorialCanvasNoMask->Hide();
}

void TutorialManager::StopHint(const RoutineHandle& hint) {
  if (hint.IsRunning()) StopHint();
}

// ---- The chain of first lessons

void TutorialManager::QueueStepLesson() {
  QueueLesson([this, step = TutorialStep] { return StepLesson(step); });
}

// If the player wins another day while the lesson waits in the queue, its step is over: skips it.
Routine TutorialManager::StepLesson(int step) {
  if (TutorialStep != step) co_return;
  switch (step) {
    case kArcher:
      co_return co_await ArcherTuto();
    case kSpearCamp:
      co_return co_await SpearTuto1();
    case kSpearman:
      co_return co_await SpearTuto2();
    case kAfterSpearman:
      co_return co_await SpearTutoEnd();
    case kCastle:
      co_return co_await CastleUpgradeTuto();
    case kHero:
      co_return co_await ArrangeHeroTuto();
    case kSkill:
      co_return co_await SkillTuto();
    default:  // kAfterSkill and kFinished have no lesson
      co_return;
  }
}

}  // namespace drask
