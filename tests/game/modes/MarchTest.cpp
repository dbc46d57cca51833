// Conquests, raids, events and sieges, from their price through the portal to the result and back home.
#include "content/units/UnitTemplates.h"
#include "game/WholeGame.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/battle/waves/Spawning.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/Options.h"
#include "game/core/Roster.h"
#include "game/core/UnitNames.h"
#include "game/intro/DialogManager.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/DungeonScreen.h"
#include "game/modes/Expedition.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/quests/QuestManager.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/LineUp.h"
#include "game/skills/HeroSkills.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/CamShake.h"
#include "game/ui/Hud.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {
namespace {

constexpr int kEnergy = 10, kArcher = 43;

class MarchTest : public WholeGame {
 protected:
  void OpenOnDay(int day, int conquests = 0) {
    GameData record = Day(day);
    record.frontTroopLevel = 60;
    record.conquerClearedAt = conquests;
    record.userLevel = 500;  // too high for a level-up, which would pay, too
    record.castleLevel = 60;
    record.heroDataList[kArcher].isHave = true;
    record.heroDataList[kArcher].placedIdx[0] = 0;
    record.REMAIN_COUNTER_TIME_MITHRIL_RAID = record.REMAIN_COUNTER_TIME_GEM_RAID = 0;
    Open(record);
    Wallet::Instance().EarnEnergy(kEnergy - Energy());
  }
  static int Energy() { return Wallet::Instance().GetEnergy(); }
  void Travel(StageId stage) {
    BeginStage(stage);
    ASSERT_TRUE(PassUntil([] { return AwayBattleScreen::Instance()->start->IsActive(); }, 10));
  }
  void March(StageId stage) {
    Travel(stage);
    if (DialogManager::Instance()->DialoguePanel->IsActive()) DialogManager::Instance()->QuitDialog();
    Press(*AwayBattleScreen::Instance()->start);
    ASSERT_FALSE(battles->isWaiting());
  }
  void KillAll() {
    for (engine::Object* group : spawner->EnemyContainer->Children())
      for (engine::Object* enemy : group->Children())
        if (auto* health = enemy->Get<EnemyHpController>()) health->ForceDeath();
  }
  bool SeesReward() {
    return PassUntil([this] { return results->ConquerRewardPanel->object->IsActive(); }, 10);
  }
  // The longest distance that a soldier moves within one frame. `begin` is called in the first one.
  float LongestStep(float seconds, const std::function<void()>& begin = nullptr) {
    const std::vector<engine::Object*>& soldiers = FieldUnits::Instance().TroopContainer->Children();
    float longest = 0;
    for (float time = 0; time < seconds; time += 0.05f) {
      std::vector<glm::vec3> before;
      for (const engine::Object* soldier : soldiers) before.push_back(soldier->Position());
      if (time == 0 && begin) begin();
      world->Advance(0.05f);
      for (size_t i = 0; i < before.size(); ++i)
        longest = std::max(longest, glm::distance(before[i], soldiers[i]->Position()));
    }
    return longest;
  }
  void ExpectArmyHome() {
    Pass(1);
    EXPECT_FALSE(battles->Running());
    EXPECT_TRUE(FieldUnits::Instance().CastleTroopContainer->IsActiveSelf());
    EXPECT_TRUE(FieldUnits::Instance().TroopContainer->IsActiveSelf());
    EXPECT_EQ(Formations::Instance().frontTroopCase, kAtCastle);
    EXPECT_EQ(battles->BackbuildContainer->ChildCount(), 0u);
  }
};

TEST_F(MarchTest, EnergyIsPaidOnceAndNeverForALockedStage) {
  OpenOnDay(60, 2);
  for (const StageId closed : {StageId{StageKind::Conquest, 4}, StageId{StageKind::Conquest, kConquests + 1},
                               StageId{StageKind::Siege, kSieges + 1}, StageId{StageKind::Raid, 2}}) {
    BeginStage(closed);
    EXPECT_FALSE(PortalCameraFlight::Instance()->IsFlying());
  }
  EXPECT_EQ(Energy(), kEnergy);
  BeginStage({StageKind::Conquest, 3});
  BeginStage({StageKind::Conquest, 3});
  EXPECT_EQ(Energy(), kEnergy - 1);
  Pass(8);
  BeginStage({StageKind::Conquest, 3});
  EXPECT_EQ(Energy(), kEnergy - 1);
  EXPECT_TRUE(battles->isWaiting());
}

TEST_F(MarchTest, AStageCanBeEnteredAgainRightAfterARetreat) {
  OpenOnDay(200);
  for (int i = 0; i < 2; ++i) {
    Travel({StageKind::Raid, 1});
    battles->QuitWave();
    Pass(0.1f);
  }
  EXPECT_EQ(Energy(), kEnergy - 4);
}

TEST_F(MarchTest, SkillButtonsComeWithTheStartAndGoWithTheWin) {
  OpenOnDay(60);
  Travel({StageKind::Conquest, 1});
  EXPECT_FALSE(skillPanels->SkillPanelRight->IsActive()) << "the skill buttons cover the start button";
  if (DialogManager::Instance()->DialoguePanel->IsActive()) DialogManager::Instance()->QuitDialog();
  Press(*AwayBattleScreen::Instance()->start);
  EXPECT_TRUE(skillPanels->SkillPanelRight->IsActive());
  GrantWin(*battles->Running());
  EXPECT_FALSE(skillPanels->SkillPanelRight->IsActive());
}

TEST_F(MarchTest, SoldiersThatWaitedAtTheCastleFightInAConquest) {
  OpenOnDay(60, 2);
  Pass(8);  // the soldiers stand in their places and wait for orders
  March({StageKind::Conquest, 3});
  EXPECT_TRUE(PassUntil(
      [] {
        return std::ranges::any_of(FieldUnits::Instance().TroopContainer->Children(),
                                   [](const auto* soldier) {
                                     const auto* mover = soldier->template Get<TankerMoveController>();
                                     return mover && mover->heroState == MoveBase::HeroState::Attacking;
                                   });
      },
      25));
}

TEST_F(MarchTest, SoldiersWalkIntoFormationWithoutJumps) {
  constexpr float kRun = 1.5f;
  OpenOnDay(60);
  FrontTroop::Instance().SetSavedFrontTroop2(60);  // the soldiers come out of the gate again
  EXPECT_LT(LongestStep(0.5f), kRun);
  const engine::Object& soldier = *FrontTroop::Instance().frontTroop[0][0];
  const glm::vec3 before = soldier.Get<TankerMoveController>()->originPos;
  EXPECT_LT(LongestStep(0.2f, [] { PanelOf<LineUp>()->FormationChange(2); }), kRun);
  EXPECT_NE(soldier.Get<TankerMoveController>()->originPos, before) << "the soldier must get a new place";
  EXPECT_LT(LongestStep(7, [this] { Press(hud->WaveStartBtn); }), kRun)
      << "a soldier jumped when a day began";
  OpenOnDay(120);
  Travel({StageKind::Raid, 1});
  EXPECT_LT(LongestStep(7, [this] { Press(*AwayBattleScreen::Instance()->start); }), kRun)
      << "a soldier jumped when a raid began";
}

TEST_F(MarchTest, HeroesWaitingAtTheCastleAreNotPushedFromTheirPlaces) {
  GameData record = Day(250);
  record.frontTroopLevel = 250;
  record.FormType = 3;  // the heroes stand between the gate and the soldiers
  for (int hero = 0; hero < 3; ++hero) {
    record.heroDataList.Items()[hero].isHave = true;
    record.heroDataList.Items()[hero].placedIdx[0] = kFirstFieldSlot + hero;
  }
  Open(record);
  Pass(10);
  for (int slot = kFirstFieldSlot; slot < kFirstFieldSlot + 3; ++slot) {
    const glm::vec3 position = Formations::Instance().Positions().heroes[slot];
    EXPECT_LT(glm::distance(FieldUnits::Instance().heroTroop[slot]->Position(), position), 0.1f) << slot;
  }
}

TEST_F(MarchTest, SoldiersThatArriveAsABattleBeginsCanMove) {
  OpenOnDay(120);
  for (float start = 1; start < 3; start += 0.05f) {
    FrontTroop::Instance().SetSavedFrontTroop2(120);
    Pass(start);
    Press(hud->WaveStartBtn);
    Pass(4);
    for (const engine::Object* soldier : FieldUnits::Instance().TroopContainer->Children())
      EXPECT_TRUE(soldier->Get<TankerMoveController>()->enabled())
          << "battle started " << start << " s after the soldiers came out";
    battles->QuitWave();
    Pass(1);
  }
}

TEST_F(MarchTest, SoldiersStandStillWhileTheyCheer) {
  OpenOnDay(60, 2);
  March({StageKind::Conquest, 3});
  ASSERT_TRUE(PassUntil([this] { return battles->state() == Battle::State::SpawnEnd; }, 20));
  Press(hud->CommandBack);  // they walk while the last enemy falls
  KillAll();
  const engine::Object& soldier = *FrontTroop::Instance().frontTroop[0][0];
  ASSERT_TRUE(PassUntil([&] { return soldier.Get<engine::Animator>()->IsInState("Cheer"); }, 3));
  EXPECT_LT(LongestStep(2), 0.01f);
}

TEST_F(MarchTest, TheCameraArrivesAtARaidWithoutAJerk) {
  OpenOnDay(120);
  BeginStage({StageKind::Raid, 1});
  ASSERT_TRUE(PassUntil([this] { return battles->isWaiting(); }, 5));
  const engine::Object& camera = *views->MainCamera->object;
  float before = 0;
  for (float time = 0; time < 5; time += 0.05f) {
    const glm::vec3 position = camera.Position();
    world->Advance(0.05f);
    const float distance = glm::distance(position, camera.Position());
    ASSERT_LT(distance, before + 1.5f) << "a jerk after " << time << " s";
    before = distance;
  }
}

TEST_F(MarchTest, CameraShakeIsOffInConquestsButNotInRaids) {
  const auto trembles = [this] {
    CamShake::Instance()->ShakeShot(0.1f, 1);
    Pass(0.05f);
    const bool isShaken = views->MainCamera->shakeOffset != glm::vec3(0);
    Pass(0.3f);
    return isShaken;
  };
  OpenOnDay(120, 2);
  EXPECT_TRUE(trembles());
  March({StageKind::Conquest, 3});
  EXPECT_FALSE(trembles());
  game->RestartScene();  // as after restoring another save
  EXPECT_TRUE(trembles());
  March({StageKind::Raid, 1});
  EXPECT_TRUE(trembles()) << "the camera must shake in a raid";
}

TEST_F(MarchTest, AConquestIsSavedBeforeItsLastDialogAndPaysMoreTheFirstTime) {
  OpenOnDay(60, 2);
  const StageId mine{StageKind::Conquest, 3};
  const Stage stage = StageOf(mine);
  const float before = wallet->mithril;
  March(mine);
  Pass(20);
  KillAll();
  ASSERT_TRUE(PassUntil([] { return DialogManager::Instance()->DialoguePanel->IsActive(); }, 10));
  EXPECT_EQ(Stored().conquerClearedAt, 3);
  EXPECT_EQ(Stored().mithril, before + static_cast<float>(stage.firstRewards.front().amount))
      << "the reward must be stored before the dialog ends";
  EXPECT_EQ(wallet->mithril, before);
  ASSERT_TRUE(PassUntil([] { return DialogManager::Instance()->QuitDialogBtn->object->IsActive(); }, 60));
  engine::Interface::Instance()->BackKey();
  ASSERT_TRUE(SeesReward());
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(wallet->mithril, before + static_cast<float>(stage.firstRewards.front().amount));
  ExpectArmyHome();
  EXPECT_EQ(stage.FixedRewards().front().amount, stage.laterRewards.front().amount);
}

TEST_F(MarchTest, WallHeroesFightOnTheFieldInARaidAndReturnToTheWall) {
  OpenOnDay(120);
  const auto tag = [] { return FieldUnits::Instance().heroTroop[0]->tag; };
  ASSERT_EQ(tag(), UnitNames::TAG_CASTLE_HERO);
  Travel({StageKind::Raid, 1});
  EXPECT_EQ(tag(), UnitNames::TAG_TANKER_HERO);
  battles->QuitWave();
  ExpectArmyHome();
  EXPECT_EQ(tag(), UnitNames::TAG_CASTLE_HERO);
}

// At home, soldiers' movement is switched off as soon as they stand in their places.
TEST_F(MarchTest, UnitsFightAtOnceWhenARaidStarts) {
  OpenOnDay(120);
  Pass(10);
  Travel({StageKind::Raid, 1});
  EXPECT_FALSE(Hud::Instance().CommandGo->IsInteractable()) << "the Go command works before the start";
  const engine::Object& archer = *FieldUnits::Instance().heroTroop[0];
  archer.Get<StatController>()->powFinalAttackRange = 1e4f;
  Press(*AwayBattleScreen::Instance()->start);
  Pass(0.5f);
  ASSERT_TRUE(archer.Get<TankerMoveController>()->target);
  Pass(3.5f);
  int soldiers = 0;
  for (const engine::Object* soldier : FieldUnits::Instance().TroopContainer->Children()) {
    const auto& mover = *soldier->Get<TankerMoveController>();
    if (!soldier->IsActive()) continue;
    ++soldiers;
    EXPECT_TRUE(mover.enabled());
    EXPECT_GT(soldier->Position().z, mover.originPos.z + 3);
  }
  EXPECT_GT(soldiers, 3);
  EXPECT_TRUE(archer.Get<TankerMoveController>()->isGo) << "the archer must go on after it has shot";
}

TEST_F(MarchTest, AutoCastIsDelayedOnADayButNotInARaid) {
  OpenOnDay(120);
  Options::Instance().isAutoSkillOn = true;
  const auto casts = [] {
    const auto& skills = *FieldUnits::Instance().heroTroop[0]->Get<HeroSkills>();
    return skills.Skills().front()->isCool;
  };
  Press(hud->WaveStartBtn);
  targets->AddEnemy(world->pool.Spawn(content::EnemyTemplate(enemy::Conster), spawner->EnemyContainer,
                                      [](engine::Object& o) {
                                        o.SetPosition({0, 0, 20});
                                      }));
  EXPECT_FALSE(PassUntil(casts, 1.8f));
  EXPECT_TRUE(PassUntil(casts, 1.5f));
  battles->QuitWave();
  Pass(1);

  Travel({StageKind::Raid, 1});
  FieldUnits::Instance().heroTroop[0]->Get<StatController>()->powFinalAttackRange = 1e4f;
  Press(*AwayBattleScreen::Instance()->start);
  EXPECT_TRUE(PassUntil(casts, 1.5f));
}

TEST_F(MarchTest, ARaidCanBeLeftBeforeItStarts) {
  OpenOnDay(120);
  Press(hud->GoTownBtn);
  Pass(3);
  Travel({StageKind::Raid, 1});
  Press(hud->OptionBtn);
  Pass(0.2f);
  Press(options->WaveQuitBtn);
  ExpectArmyHome();
}

TEST_F(MarchTest, AnEventCannotBeEnteredWithoutHeroes) {
  OpenOnDay(200);
  Roster::Instance().heroDatas[kArcher].placedIdx[0] = -1;
  CastleDeck::Instance().ResetHeroes();
  BeginStage({StageKind::Event, 1});
  EXPECT_FALSE(PortalCameraFlight::Instance()->IsFlying());
  EXPECT_EQ(Energy(), kEnergy);
}

TEST_F(MarchTest, ASpawnPointSpawnsGroupsOnlyWhileItIsActive) {
  OpenOnDay(120);
  March({StageKind::Siege, 1});
  constexpr int kLevel = 321;
  const EnemyGroup group = LandAndEnemiesTable::Instance()->At({StageKind::Siege, 1}).phases.front();
  const auto count = [this] {
    return std::ranges::count_if(spawner->EnemyContainer->Children(), [](const engine::Object* sent) {
      return sent->ChildCount() > 0 && sent->Child(0)->Get<StatController>()->level == kLevel;
    });
  };
  engine::Object& den = battles->BackbuildContainer->AddChild("Den");
  den.Add<Spawning>();
  den.SetActive(false);
  auto& spawning = *den.Get<Spawning>();
  spawning.level = kLevel, spawning.monster = &group, spawning.generateTerm = 3;
  den.SetActive(true);
  Pass(1);
  EXPECT_EQ(count(), 0);
  Pass(4);
  EXPECT_EQ(count(), 2);
  den.SetActive(false);
  Pass(4);
  EXPECT_LE(count(), 2);
}

TEST_F(MarchTest, ABossCastsItsFirstSkillTenSecondsAfterTheStart) {
  OpenOnDay(400);
  Travel({StageKind::Raid, raid::ThunderDragon});
  const auto boss = TargetLists::Instance().spawnedBossMobList.front();
  const auto casts = [&] { return boss && boss->Get<TimedEffects>()->Has("Casting"); };
  EXPECT_FALSE(PassUntil(casts, 15));
  Press(*AwayBattleScreen::Instance()->start);
  EXPECT_FALSE(PassUntil(casts, 9));
  EXPECT_TRUE(PassUntil(casts, 3));
}

TEST_F(MarchTest, AStunnedRaidBossStillWakesUp) {
  OpenOnDay(650);
  Travel({StageKind::Raid, raid::FanaticMercenaries});
  const auto mercenary = TargetLists::Instance().spawnedBossMobList.front();
  Press(*AwayBattleScreen::Instance()->start);
  Pass(7);
  ASSERT_TRUE(mercenary);
  constexpr float kAcrossTheField = 40;
  const auto& stats = *mercenary->Get<StatController>();
  ASSERT_LT(stats.detectionRange, kAcrossTheField) << "the mercenary woke up too early";
  mercenary->Get<EnemyStateController>()->Stun(3);
  Pass(4);
  ASSERT_TRUE(mercenary);
  EXPECT_GT(stats.detectionRange, kAcrossTheField);
}

TEST_F(MarchTest, ARaidIsWonEvenIfTheArmyDiesRightAfterTheBoss) {
  OpenOnDay(120);
  March({StageKind::Raid, 1});
  Pass(5);
  KillAll();
  Pass(0.3f);  // the army already cheers
  const FieldUnits& units = FieldUnits::Instance();
  for (const engine::Object* group : {units.TroopContainer.Get(), units.HeroContainer.Get()})
    for (engine::Object* unit : group->Children()) unit->Get<HPController>()->ForceDeath();
  EXPECT_TRUE(SeesReward());
}

TEST_F(MarchTest, TheGoCommandLeadsUnitsToTheLastBuilding) {
  OpenOnDay(500, 22);
  March({StageKind::Conquest, 23});
  ASSERT_TRUE(PassUntil([this] { return battles->state() == Battle::State::SpawnEnd; }, 20));
  EnemyList& buildings = TargetLists::Instance().spawnedBuildingList;
  while (buildings.size() > 1) buildings.front()->Get<EnemyHpController>()->ForceDeath();
  for (const EnemyList* list :
       {&TargetLists::Instance().spawnedMobList, &TargetLists::Instance().spawnedBossMobList})
    for (const auto& enemy : EnemyList(*list)) enemy->Get<EnemyHpController>()->ForceDeath();
  ASSERT_FALSE(buildings.empty());
  engine::Object* lastBuilding = buildings.front();
  lastBuilding->SetPosition({12, 0, 0});  // behind all units, and out of sight
  FieldUnits::Instance().heroTroop[0]->SetPosition({0, 0, 110});
  Press(Hud::Instance().CommandHold);  // marching units would turn back for the building by themselves
  Pass(1);
  Press(Hud::Instance().CommandGo);
  const auto& health = *lastBuilding->Get<EnemyHpController>();
  EXPECT_TRUE(PassUntil([&] { return health.currentHp < health.totalHp; }, 30));
}

TEST_F(MarchTest, ARaidIsLostWhenItsTimeIsUp) {
  OpenOnDay(120);
  const float before = wallet->mithril;
  March({StageKind::Raid, 1});
  const auto boss = TargetLists::Instance().spawnedBossMobList.front();
  ASSERT_TRUE(boss);
  Pass(2);
  battles->Running()->remainTime = 1;  // the army would die before the end of the whole time
  ASSERT_TRUE(PassUntil([this] { return flow->isGameOver; }, 1.5f));
  Pass(3);
  Press(results->GameOverUI->RestartBtn);
  ExpectArmyHome();
  EXPECT_EQ(wallet->mithril, before);
}

TEST_F(MarchTest, ABossWhoFallsInTheLastSecondIsBeaten) {
  OpenOnDay(120);
  March({StageKind::Raid, 1});
  Pass(2);
  battles->Running()->remainTime = 1;
  KillAll();
  EXPECT_TRUE(SeesReward());
  EXPECT_EQ(QuestManager::Instance()->QuestRaidRepeatClearCount, 1);
}

TEST_F(MarchTest, AHatcheryThatFallsJustBeforeTheTimeIsOverIsBeaten) {
  OpenOnDay(150);
  March({StageKind::Siege, 1});
  Battle& siege = *battles->Running();
  ASSERT_TRUE(PassUntil([&, timeBefore = siege.remainTime] { return siege.remainTime != timeBefore; }, 2));
  siege.remainTime = 1;
  Pass(0.85f);
  TargetLists::Instance().spawnedBuildingList.front()->Get<EnemyHpController>()->ForceDeath();
  EXPECT_TRUE(SeesReward());
}

TEST_F(MarchTest, AnEventBattlePaysWhenItsTimeIsUpAndCannotBeRepeatedAtOnce) {
  OpenOnDay(200);
  const StageId digger{StageKind::Event, 1};
  const float before = wallet->mithril;
  March(digger);
  FieldUnits::Instance().heroTroop[0]->Get<HPController>()->SetInv(true);
  const engine::Object& boss = *TargetLists::Instance().spawnedBossMobList.front();
  const glm::vec3 position = boss.Position();
  boss.Get<EnemyHpController>()->GetTrueDamage(1e6f, 0, false, 0);
  FieldUnits::Instance().heroTroop[0]->SetPosition(position - glm::vec3(0, 0, 3));
  Pass(2);
  Press(hud->CommandBack);  // a boss that can walk would follow
  Pass(28);
  EXPECT_EQ(boss.Position(), position) << "an event's boss must not walk";
  ASSERT_TRUE(PassUntil([this] { return battles->state() == Battle::State::Clear; }, 40));
  const auto earned = std::floor(EventEarnings::Instance().eventMithrilAmount);
  EXPECT_GT(earned, 0);
  ASSERT_TRUE(SeesReward());
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(wallet->mithril, before + earned);
  ExpectArmyHome();
  const int energyBefore = Energy();
  BeginStage(digger);
  EXPECT_EQ(Energy(), energyBefore);
}

TEST_F(MarchTest, EventEarningsGrowWithDamageButHardlyWithPoison) {
  OpenOnDay(300);
  March({StageKind::Event, 1});
  auto& boss = *TargetLists::Instance().spawnedBossMobList.front()->Get<EnemyHpController>();
  const float& earned = EventEarnings::Instance().eventMithrilAmount;
  constexpr float kPoisonHits = 20, kPoisonPercent = 5;  // of the boss's hit points
  for (int i = 0; i < kPoisonHits; ++i) boss.GetTruePercentDamage(kPoisonPercent, 0, 0);
  EXPECT_LT(earned, 400'000) << "poison alone earned too much";
  for (const float atLeast : {1e6f, 1.5e6f, 3e6f}) {
    boss.GetTrueDamage(2.5e6f, 0, false, 0);  // the boss takes three times this damage
    EXPECT_GT(earned, atLeast);
  }
}

TEST_F(MarchTest, ASiegeIsNamedInThePlayersLanguage) {
  OpenOnDay(150);
  Travel({StageKind::Siege, 1});
  options->LanguageSetting(static_cast<int>(LangId::GM));
  EXPECT_EQ(DungeonScreen::Instance()->DgNumText->Text(), Lang::Get().SiegeModeText() + " - 1");
  options->LanguageSetting(static_cast<int>(LangId::EN));
  EXPECT_EQ(DungeonScreen::Instance()->DgNumText->Text(), "Siege - 1");
}

TEST_F(MarchTest, ASiegeEndsWithItsHatcheryAndPaysDoubleForAnAdvertisement) {
  OpenOnDay(150);
  const StageId first{StageKind::Siege, 1};
  const float before = wallet->mithril;
  March(first);
  Pass(10);
  EXPECT_FALSE(TargetLists::Instance().spawnedMobList.empty());
  TargetLists::Instance().spawnedBuildingList.front()->Get<EnemyHpController>()->ForceDeath();
  ASSERT_TRUE(SeesReward());
  EXPECT_EQ(StageProgress::Instance()->seigeClearedAt, 1);
  const auto pays = static_cast<float>(battles->Running()->PendingRewards().front().amount);
  battles->Running()->ClaimDoubleReward();
  EXPECT_EQ(wallet->mithril, before + 2 * pays);
  ExpectArmyHome();
  EXPECT_FALSE(IsOpen(first)) << "a won siege can be entered again";
}

}  // namespace
}  // namespace drask
