// Leads a new player through the first days, explains later what he reaches for the first time, and remembers
// what was explained.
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

  // The guided chain: each lesson begins at its step, also after a restart.
  enum Step : int {
    kNew = 1,
    kArcher,
    kSpearCamp,
    kSpearman,
    kAfterSpearman,
    kCastle,
    kHero,   // the castle is upgraded; the next win brings the hero
    kSkill,  // he was chosen
    kCast,   // his skill was shown; the next win ends the chain
    kFinished
  };
  int TutorialStep = 0;

  bool firstBoxPanelOpen = false;
  int firstGetHeroCard = 0;  // 1 once a box was opened, 2 once its cards were explained
  int firstGameOver = 0;     // 1 once the first defeat was explained
  int isPotionTutoShow = 0, isFormationTutoShow = 0, isDungeonTutoShow = 0, isCombineMythicTutoShow = 0;
  int isTdTutoShow = 0, isJumpTutoShow = 0, isQuestTutoShow = 0;
  bool statTutoInit = false;  // the next clear explains the stat points

  // Set by the scene. A scene without tips has no lessons.
  bool tutorialOn = true;
  LessonTip* TutorialCanvas = nullptr;        // keeps everything else from being touched
  LessonTip* TutorialCanvasNoMask = nullptr;  // leaves the player alone
  engine::Ref<TutoSelectHeroPanelBase> TutoHeroSelectPanel;

  int ChoosedHeroIdx = -1;  // the starter hero
  bool ChooseHeroComplete = false;

  // Another game was brought back: whatever was being explained in the old one ends.
  void BeginAnew();

  void OnStart() override;

 private:
  using Routine = engine::Routine;
  using Lesson = std::function<Routine()>;

  // Lessons come one after another, each when the player has time for it.
  void Teach(Lesson lesson);
  Routine TeachAll();

  // Lessons outside the chain. One that was begun and not heard to its end comes again after a restart. The
  // numbers are stored.
  enum Topic : int {
    kHeroUpgrade,
    kJumpDay,
    kMine,
    kInfinity,
    kUserStat,
    kRepeat,
    kHeroCards,
    kTanker,
    kTower,
    kSmith,
    kBoxHall,
    kMythic,
    kQuests,
    kConquest,
    kWorldMap,
    kTownDefense,
    kRaid,
    kSiege,
    kDungeon,
    kDungeonGate,
    kGuidesEnd,
    kTopics
  };
  static bool IsToldOnTheSpot(Topic topic);  // where the player meets it, and not at home
  static bool HasBegun(Topic topic);
  static void Note(Topic topic, bool hasBegun);
  void Explain(Topic topic);     // when the player has time
  void ExplainNow(Topic topic);  // where he is
  void ExplainRest();            // of the last time
  Routine Tell(Topic topic);
  Routine LessonOn(Topic topic);

  void Begin();  // from where the record stands
  void StopLessons();
  void CatchUp();
  void CountWin();
  void TeachStep();
  Routine StepLesson(int step);
  void TeachMilestones();
  bool ExplainWhatOpened();
  void FollowNews();
  void HintAtBattle(int day);
  void WatchUpgrades();
  void WatchPanel(const Panel& panel, bool isOpen);
  void WatchView(View view);
  void AfterClear();

  // What lessons are made of.
  static bool IsFreeIn(View view);  // the player looks at it and at nothing else
  static Routine FreeIn(View view);
  static Routine AtHome();
  static Routine Say(int dialog);
  Routine SayAbout(int dialog, LessonTip::Target target);
  // What the player is led to, and what his press on it does.
  struct Sign {
    int tip;
    LessonTip::Target target;
    std::function<void()> press;
  };
  static Sign ButtonSign(int tip, std::function<engine::Object*()> button);
  // Shows him the last of these things that he can reach, until he has followed to the end or has come there
  // by himself. With none in reach he is left alone.
  Routine Lead(std::vector<Sign> way, std::function<bool()> isThere = {});
  Routine Press(int tip, std::function<engine::Object*()> button, std::function<bool()> isThere = {});
  // A line about something at the end of a way. Who leaves before he has heard it is led there again.
  Routine Point(std::vector<Sign> way, int tip, LessonTip::Target target);
  // A line that leaves the player alone. It stays for so long, or until the next one takes its place.
  static constexpr float kUntilStopped = 1e9f;
  void ShowHint(std::optional<std::string> words, LessonTip::Target target, float delay,
                float seconds = kUntilStopped);
  Routine Hint(std::string words, LessonTip::Target target, float delay, float seconds);
  void StopHint();
  void StopHint(const engine::RoutineHandle& own);  // unless another has taken its place

  // The first battles.
  Routine SendToBattle(int tip);
  Routine WaitForPress(int tip, std::function<engine::Object*()> button);
  Routine ArcherTuto();
  Routine SpearTuto1();
  Routine SpearTuto2();
  Routine GoBackTuto();
  Routine SpearTutoEnd();
  Routine CastleUpgradeTuto();
  Routine GrowCastle();
  Routine ArrangeHeroTuto();
  Routine PlaceHero();
  Routine SkillTuto();
  Routine ShowSkill();
  void SkillTutoEnd();

  // Later.
  static bool IsHeroNew();  // the first one on the castle has learnt nothing yet
  Routine HeroUpgradeTuto();
  Routine EquipHero(int hero, std::vector<Sign> way);
  Routine JumpDayTuto();
  Routine InfinityTuto();
  Routine UserStatTuto();
  Routine RepeatTuto();
  Routine AfterBoxOpenTuto();
  Routine TankerHeroTuto();
  Routine TowerTuto();

  // Away from the castle, and what pays for it.
  Routine QuestTuto();
  Routine ConquerTuto();
  Routine TdTuto();
  void JoystickTuto();
  Routine LeadTuto();
  Routine DungeonTutoPhase1();
  Routine DungeonTutoPhase2();
  Routine ShowParty(std::vector<Sign> way, int tip, const PartyRow& party);

  std::deque<Lesson> lessons_;
  engine::RoutineHandle teaching_, hint_;
  std::array<engine::RoutineHandle, kTopics> told_;  // on the spot
  int frontTroop_ = 0, castle_ = 0;                  // their levels when they were last looked at
  int day_ = 0;                                      // the next one to win after the last win
  bool hadSmith_ = false, isAccTutoShow_ = false, isHoldTutoShow_ = false;
  bool isShowingSkill_ = false;  // a win ends that lesson, too
  bool hasLed_ = false;          // a dungeon's party: its next floors need no hint
};

}  // namespace drask
