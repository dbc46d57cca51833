// Guides a new player through the first days, later explains each feature when he first reaches it, and
// stores what was explained.
#pragma once

#include <deque>

#include "engine/object/World.h"
#include "game/intro/LessonTip.h"
#include "game/ui/CameraViews.h"

namespace drask {

class Panel;
class PartyRow;
class TutoSelectHeroPanelBase;

class TutorialManager : public engine::Component {
 public:
  static TutorialManager* Instance() { return engine::World::Single<TutorialManager>("TutorialManager"); }

  // The chain of lessons of the first days. TutorialStep tells which one comes next, also after a restart.
  enum Step : int {
    kNew = 1,
    kArcher,
    kSpearCamp,
    kSpearman,
    kAfterSpearman,
    kCastle,
    kHero,        // the castle is upgraded; the next win, or a restart, brings the hero
    kSkill,       // the hero was chosen
    kAfterSkill,  // his skill was shown; the next win ends the chain
    kFinished
  };
  int TutorialStep = 0;

  bool firstBoxPanelOpen = false;  // true after the panel was opened
  int firstGetHeroCard = 0;        // 1 after a box was opened, 2 after the lesson on its cards has begun
  int firstGameOver = 0;           // 1 after the lesson that follows a defeat was triggered
  // 1 after the hint or lesson was triggered, 2 after its second part was, too. isCombineMythicTutoShow is 1
  // after the blacksmith's panel was opened, even if the player's level was too low for the lesson.
  int isPotionTutoShow = 0, isFormationTutoShow = 0, isDungeonTutoShow = 0, isCombineMythicTutoShow = 0;
  int isTdTutoShow = 0, isJumpTutoShow = 0, isQuestTutoShow = 0;
  bool statTutoInit = false;  // the lesson on stat points is due; it starts after a won day

  // Set by the scene. A scene without tips has no lessons.
  bool tutorialOn = true;
  LessonTip* TutorialCanvas = nullptr;        // blocks all other touches
  LessonTip* TutorialCanvasNoMask = nullptr;  // blocks nothing
  engine::Ref<TutoSelectHeroPanelBase> TutoHeroSelectPanel;

  int ChoosedHeroIdx = -1;  // the starter hero
  bool ChooseHeroComplete = false;

  // After loading another saved game: ends the old game's lessons and starts those of the new one.
  void BeginAnew();

  void OnStart() override;

 private:
  using Routine = engine::Routine;
  using Lesson = std::function<Routine()>;

  // Queues a lesson. Lessons run one after another, each when the player sees the castle and
  // neither a battle nor a panel is open.
  void QueueLesson(Lesson lesson);
  Routine RunQueuedLessons();

  // Lessons outside the chain. After a restart, pending ones start again. The numbers are stored: don't
  // reorder.
  enum Topic : int {
    kHeroUpgrade,
    kDaySelector,
    kMine,
    kInfinity,
    kUserStat,
    kRepeatWonDay,
    kHeroCards,
    kTanker,
    kTower,
    kSmith,
    kBoxHall,
    kMythicItems,
    kQuests,
    kConquest,
    kWorldMap,
    kTownDefense,
    kRaid,
    kSiege,
    kDungeon,
    kDungeonOnMap,       // the second part of the lesson on dungeons
    kEndOfFirstLessons,  // after the last lesson of the chain
    kTopics
  };
  static bool IsBoundToView(Topic topic);    // explained only in its own view or panel
  static bool IsLessonPending(Topic topic);  // due, or begun and not yet over
  static void SetLessonPending(Topic topic, bool isPending);
  void QueueLesson(Topic topic);       // unless it is already pending
  void ExplainNow(Topic topic);        // starts the lesson at once
  void QueuePendingLessons();          // at the start; except those bound to a view
  Routine RunLesson(Topic topic);      // runs LessonRoutine, then marks the lesson as done
  Routine LessonRoutine(Topic topic);  // the lesson itself

  void Begin();  // continues with the saved step
  void StopLessons();
  void SkipLessonsOfWonDays();  // at the start
  void ContinueFirstLessonsAfterWin();
  void QueueStepLesson();
  Routine StepLesson(int step);
  void QueueLessonsOfNewDay();
  bool ExplainNewFeatures();
  void FollowSignals();
  void ShowHintOfDay(int day);
  void WatchUpgrades();
  void WatchPanel(const Panel& panel, bool isOpen);
  void WatchView(View view);
  void OnDayWon();

  // The parts of lessons.
  static bool IsIdleIn(View view);  // the player sees this view, without a battle or an open panel
  static Routine UntilIdleIn(View view);
  static Routine UntilCastleIsIdle();
  static Routine Say(int dialog);  // shows the dialog with that number
  Routine SayAbout(int dialog, LessonTip::TargetLocator target);
  // Something that the player is asked to press: the number of the tip's text, what the tip points at, and
  // what the press does.
  struct GuideStep {
    int tipNumber;
    LessonTip::TargetLocator target;
    std::function<void()> press;
  };
  static GuideStep ButtonStep(int tipNumber, std::function<engine::Object*()> button);
  // Leads the player through `steps`: points at the furthest one whose target can be touched now, and at
  // nothing while there is none. Ends when the final step has been pressed or `isDone` returns true; gives up
  // after many presses.
  Routine GuideThrough(std::vector<GuideStep> steps, std::function<bool()> isDone = {});
  Routine GuideToPress(int tipNumber, std::function<engine::Object*()> button,
                       std::function<bool()> isDone = {});
  // Leads the player through `steps` to `target`, and shows a tip there. If the player leaves before having
  // read it, the steps lead him back.
  Routine GuideTo(std::vector<GuideStep> steps, int tipNumber, LessonTip::TargetLocator target);
  static constexpr float kUntilStopped = 1e9f;
  // Shows a tip that blocks no touches, for at least `seconds`, or until the next one replaces it.
  void ShowHint(std::optional<std::string> text, LessonTip::TargetLocator target, float delay,
                float seconds = kUntilStopped);
  Routine Hint(std::string text, LessonTip::TargetLocator target, float delay, float seconds);
  void StopHint();
  void StopHint(const engine::RoutineHandle& hint);  // only if `hint` still runs

  // The first battles.
  Routine SendToBattle(int tipNumber);
  Routine PauseUntilPressed(int tipNumber, std::function<engine::Object*()> button);
  Routine ArcherTuto();
  Routine SpearTuto1();
  Routine SpearTuto2();
  Routine GoBackTuto();
  Routine SpearTutoEnd();
  Routine CastleUpgradeTuto();
  Routine GuideToCastleUpgrade();  // points at the upgrade button if the castle is at level 1
  Routine ArrangeHeroTuto();
  Routine PlaceHero();
  Routine SkillTuto();
  Routine ShowSkill();
  void SkillTutoEnd();

  // After the first battles.
  static bool IsFirstHeroAtLevel1();  // the hero in the castle's first slot
  Routine HeroUpgradeTuto();
  Routine EquipHero(int hero, std::vector<GuideStep> steps);
  Routine JumpDayTuto();
  Routine InfinityTuto();
  Routine UserStatTuto();
  Routine RepeatTuto();
  Routine AfterBoxOpenTuto();
  Routine TankerHeroTuto();
  Routine TowerTuto();

  // Quests, and battles away from the castle.
  Routine QuestTuto();
  Routine ConquerTuto();
  Routine TdTuto();
  void JoystickTuto();
  Routine ShowJoystickHint();
  Routine DungeonTutoPhase1();
  Routine DungeonTutoPhase2();
  Routine ShowParty(std::vector<GuideStep> steps, int tipNumber, const PartyRow& party);

  std::deque<Lesson> waitingLessons_;
  engine::RoutineHandle lessonQueueRoutine_, hint_;
  std::array<engine::RoutineHandle, kTopics> directLessons_;  // started by ExplainNow
  int frontTroopLevel_ = 0, castleLevel_ = 0;                 // at the last check
  int day_ = 0;                                               // the day after the last day won
  bool ownsSmith_ = false, isSpeedHintShown_ = false, isHoldPositionHintShown_ = false;
  bool isShowingSkill_ = false;  // the skill lesson runs; a win ends it
  bool hasMovedParty_ = false;   // the player has moved a dungeon's party: no more hint is needed
};

}  // namespace drask
