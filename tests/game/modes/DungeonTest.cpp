// A run through a dungeon: from its panel through its battles to the reward, and every way to leave it.
#include "engine/animation/Animator.h"
#include "engine/navigation/Navigation.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/DgManager.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/core/UnitNames.h"
#include "game/core/Wallet.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/DungeonBattle.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/DungeonScreen.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/roster/Parties.h"
#include "game/roster/SideParties.h"
#include "game/skills/HeroSkills.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/ScreenFade.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

class DungeonTest : public WholeGame {
 protected:
  void Begin(int dungeon, int floor = 0) {
    Open(200);
    ViewChanges::Instance().MoveToTownDirect();
    FillParty();
    progress = StageProgress::Instance();
    OpenDungeonPanel(dungeon);
    progress->SetDgFloor(floor);
    panel = PanelOf<DungeonPanel>();
    panel->Refresh();
  }
  void FillParty() {
    SideParties& party = SideParties::Instance();
    for (int entry = 0; entry < 5; ++entry) {
      party.SelectedDungeonEntryIdx = entry;
      party.ArrangeDungeonHero(entry);
    }
  }
  void Enter() {
    panel->startButton->Click();
    ASSERT_TRUE(PassUntil([&] { return battles->Running() && !ScreenFade::Instance()->IsCovering(); }, 10));
    battles->Running()->Start();
    Pass(2.5f);
  }
  void KillAll() {
    for (engine::Object* group : spawner->EnemyContainer->Children())
      for (engine::Object* enemy : group->Children())
        if (auto* health = enemy->Get<EnemyHpController>()) health->ForceDeath();
  }
  void GoToExit() {
    const Battlefield& field = battles->field();
    const glm::vec3 exit = world->pool.Prototype(*field.land).Child(2)->Child(0)->Position();
    for (const auto& hero : FieldUnits::Instance().dungeonTroop)
      if (hero) hero->SetPosition(exit + field.landOrigin);
  }
  bool IsGateOpen() const {
    const engine::Object* wing = battles->BackbuildContainer->FindChild("gate wing");
    return std::abs(glm::angle(wing->LocalRotation())) > 1;
  }
  int Alive() const {
    return static_cast<int>(std::ranges::count_if(FieldUnits::Instance().dungeonTroop,
                                                  [](const auto& hero) { return hero && hero->IsActive(); }));
  }
  // The player is back at the dungeon's panel, and no hero is left in the dungeon.
  void ExpectHome() {
    Pass(1);
    EXPECT_TRUE(panel->IsOpen());
    EXPECT_FALSE(battles->Running());
    EXPECT_EQ(Alive(), 0);
    EXPECT_TRUE(views->MainCamera->hasSky);
    EXPECT_FALSE(views->MainCamera->sceneLightOverride);
    EXPECT_FALSE(views->MainCamera->isOrthographic);
  }

  StageProgress* progress = nullptr;
  DungeonPanel* panel = nullptr;
};

TEST_F(DungeonTest, AnOpenDungeonPanelShowsTheNewDaysTickets) {
  Begin(0);
  ASSERT_TRUE(Wallet::Instance().UseTicket(DgManager::kTicketsPerDay));
  const engine::Label& tickets = *DgManager::Instance()->TicketText;
  EXPECT_EQ(tickets.Text(), "0 / 3");
  now += (24 - world->clock.LocalTime().tm_hour) * 3600;  // soon after midnight
  Pass(0.1f);
  EXPECT_EQ(tickets.Text(), "3 / 3");
}

// In a dungeon all heroes fight on foot, and beside other heroes than at the castle: both change their stats.
// Hero 63 has a skill whose value is different there.
TEST_F(DungeonTest, HeroStatsInThePartyPanelMatchThoseInADungeon) {
  constexpr std::array kHeroes{27, 28, 37, 63, 72};
  Begin(0);
  SideParties& party = SideParties::Instance();
  const auto forEachSlot = [&](auto&& each) {
    for (int entry = 0; entry < std::ssize(kHeroes); ++entry) {
      party.SelectedDungeonEntryIdx = entry;
      each(kHeroes[static_cast<size_t>(entry)]);
    }
  };
  forEachSlot([&](int hero) { party.ArrangeDungeonHero(hero); });
  std::vector<float> shownDamage;
  forEachSlot([&](int hero) { shownDamage.push_back(kDungeonParty.StatsOf(hero).finalDamage); });
  Enter();
  std::vector<float> actualDamage;
  for (const auto& hero : FieldUnits::Instance().dungeonTroop)
    actualDamage.push_back(hero->Get<StatController>()->finalDamage);
  EXPECT_EQ(actualDamage, shownDamage);
}

TEST_F(DungeonTest, ThePartyEntersADungeonWithoutTheTeleportEffect) {
  Begin(0);
  panel->startButton->Click();
  EXPECT_FALSE(PassUntil([&] { return world->FindByName("Arrival") != nullptr; }, 5));
  EXPECT_TRUE(battles->Running());
}

TEST_F(DungeonTest, EnemiesAppearWithTheReviveAnimation) {
  Begin(0);
  Enter();
  const auto& animator = *spawner->EnemyContainer->Child(2)->Child(0)->Get<engine::Animator>();
  EXPECT_EQ(animator.State(), UnitNames::ANIM_REVIVE);
  Pass(1);
  EXPECT_NE(animator.State(), UnitNames::ANIM_REVIVE);
}

TEST_F(DungeonTest, SummonedUnitsAppearOnlyOnWalkableGround) {
  Begin(0);
  Enter();
  engine::Object& hero = *FieldUnits::Instance().dungeonTroop[0];
  glm::vec3 wall = hero.Position();
  while (world->navigation->Nearest(wall, 0.1f)) wall.x += 0.1f;
  hero.SetPosition(wall);
  auto& skills = *hero.Get<HeroSkills>();
  for (const char* name : {"ForceOfNature", "MirrorImage"}) {
    const ActiveSkill& summonSkill = *FindActiveSkill(name);
    skills.Learn(summonSkill);
    CastleManager::Instance()->hmController->currentMp = 1000;
    ASSERT_TRUE(skills.Find(summonSkill)->CastAt({}));
  }
  ASSERT_GT(battles->SummonedContainer->ChildCount(), 2u);
  for (const engine::Object* summoned : battles->SummonedContainer->Children())
    EXPECT_TRUE(world->navigation->Nearest(summoned->Position(), 0.1f)) << summoned->name;
}

TEST_F(DungeonTest, AFloorIsWonThroughItsThreeLevels) {
  Begin(0);
  int runs = 0, floors = 0;
  GameSignals::Instance().questActionDone.Add(panel->object, [&](QuestAction action, int amount) {
    runs += action == QuestAction::ClearedDungeon ? amount : 0;
    floors += action == QuestAction::OpenedFloor ? amount : 0;
  });
  Enter();
  EXPECT_EQ(Wallet::Instance().dungeonTicket, 2);
  EXPECT_EQ(spawner->MonsterNumDgText->Text(), "15/15");
  for (int level = 1; level <= 3; ++level) {
    ASSERT_EQ(progress->dgLevel, level);
    EXPECT_TRUE(dialogs->InfoAlertDgText->object->IsActive());
    EXPECT_EQ(dialogs->InfoAlertDgText->Text(), fmt::format("CRYPT\n1 - {}", level));
    options->LanguageSetting(static_cast<int>(LangId::GM));
    EXPECT_EQ(DungeonScreen::Instance()->DgNumText->Text(), fmt::format("KRYPTA 1 - {}", level));
    options->LanguageSetting(static_cast<int>(LangId::EN));
    EXPECT_EQ(DungeonScreen::Instance()->DgNumText->Text(), fmt::format("CRYPT 1 - {}", level));
    KillAll();
    if (level == 1) levels->EarnExp(1e9f);
    Pass(4);
    EXPECT_EQ(progress->dgLevel, level) << "the next battle began before the party reached the exit";
    GoToExit();
    if (level == 3) break;
    ASSERT_TRUE(PassUntil([&] { return progress->dgLevel == level + 1; }, 5));
    Pass(2.5f);
    EXPECT_GT(battles->Running()->remainTime, 230);
    EXPECT_EQ(Alive(), 5);
  }
  ASSERT_TRUE(PassUntil([&] { return results->ConquerRewardPanel->object->IsActive(); }, 8));
  EXPECT_EQ(runs, 1);
  EXPECT_EQ(floors, 1);
  EXPECT_EQ(progress->clearedDg, 2);
  EXPECT_TRUE(results->ConquerRewardPanel->levelUp->object->IsActive())
      << "the level-up of the first battle must be shown";
  const auto mithril = Wallet::Instance().mithril;
  results->ConquerRewardPanel->CloseBtn->Click();
  EXPECT_EQ(Wallet::Instance().mithril - mithril, 150'000);
  ExpectHome();
}

TEST_F(DungeonTest, TheGateOpensOnceTheLastGuardHasFallen) {
  Begin(0);
  Enter();
  for (int level = 1; level <= 2; ++level) {
    SCOPED_TRACE(level);
    std::vector<EnemyHpController*> guards;
    spawner->EnemyContainer->CollectInChildren(guards);
    const auto lastGuard = std::prev(guards.end());
    std::for_each(guards.begin(), lastGuard, [](EnemyHpController* guard) { guard->ForceDeath(); });
    Pass(4);
    EXPECT_FALSE(IsGateOpen()) << "the gate is open although one enemy is alive";
    (*lastGuard)->ForceDeath();
    Pass(1.5f);
    EXPECT_TRUE(IsGateOpen());
    GoToExit();
    ASSERT_TRUE(PassUntil([&] { return progress->dgLevel == level + 1; }, 5));
    Pass(2.5f);
  }
  EXPECT_FALSE(IsGateOpen());
  battles->QuitWave();
  ExpectHome();
  Enter();
  EXPECT_FALSE(IsGateOpen());
}

TEST_F(DungeonTest, TheDungeonPanelIsOpenAfterARetreatOrADefeat) {
  Begin(1);
  Enter();
  battles->QuitWave();
  ExpectHome();
  Enter();
  for (const auto& hero : FieldUnits::Instance().dungeonTroop) hero->Get<HPController>()->ForceDeath();
  // Some heroes revive once, which delays the defeat.
  ASSERT_TRUE(PassUntil([&] { return results->GameOverUI->object->IsActive(); }, 20));
  results->GameOverUI->RestartBtn->Click();
  ExpectHome();
  EXPECT_EQ(Wallet::Instance().dungeonTicket, 1);
  EXPECT_EQ(progress->clearedDg2, 1);
}

TEST_F(DungeonTest, APartyAtTheExitInTimeReachesTheNextBattle) {
  Begin(0);
  Enter();
  Pass(4);  // until all enemies have appeared
  GoToExit();
  Pass(0.5f);
  battles->Running()->remainTime = 1;
  KillAll();
  Pass(5);
  EXPECT_EQ(progress->dgLevel, 2);
  EXPECT_EQ(Alive(), 5);
  EXPECT_EQ(spawner->NumDeathEnemy, 0) << "enemies of the previous battle are counted";
}

TEST_F(DungeonTest, AJoystickHeldSinceThePreviousBattleDoesNotMoveTheParty) {
  Begin(0);
  Enter();
  Pass(4);  // until all enemies have appeared
  KillAll();
  GoToExit();
  engine::Interface& interface = *engine::Interface::Instance();
  const glm::vec2 stick = interface.ToScreen(engine::Widget::Of(*battles->Joystick).Bounds().Middle());
  interface.FingerDown(0, stick);
  interface.FingerMove(0, stick + glm::vec2(0, 60));
  ASSERT_TRUE(PassUntil([&] { return progress->dgLevel == 2; }, 5));
  const engine::Object& hero = *FieldUnits::Instance().dungeonTroop[0];
  const glm::vec3 entry = hero.Position();
  Pass(1);
  EXPECT_EQ(hero.Position(), entry);
}

TEST_F(DungeonTest, TheNextBattleOfAFloorStartsPausedIfTheWindowIsMinimized) {
  Begin(0);
  Enter();
  Pass(4);  // until all enemies have appeared
  GoToExit();
  KillAll();
  ASSERT_TRUE(PassUntil([] { return ScreenFade::Instance()->IsCovering(); }, 5));
  world->SetWindowMinimized(true);
  Pass(5);
  EXPECT_EQ(progress->dgLevel, 2);
  EXPECT_EQ(world->clock.Scale(), 0);
  EXPECT_TRUE(options->OptionPanel->IsActive());
}

TEST_F(DungeonTest, TheTrialIsWonWhenItsTimeIsUp) {
  Begin(2);
  Enter();
  for (const auto& hero : FieldUnits::Instance().dungeonTroop) hero->Get<HPController>()->SetEnabled(false);
  battles->Running()->remainTime = 2;
  EXPECT_TRUE(PassUntil([&] { return battles->Running()->state == Battle::State::Clear; }, 4));
  EXPECT_EQ(progress->clearedDgInfi, 2);

  // The backup copy includes the win, too, although the player did not ask for a backup.
  std::string copy;
  Pass(0.3f);
  world->services->gamesService.Read(
      "main_game_save_data",
      [&](const engine::GamesService::ReadResult& reading) { copy = reading.text.value_or(""); });
  Pass(0.3f);
  const std::optional<GameData> copied = GameData::FromText(copy);
  ASSERT_TRUE(copied);
  EXPECT_EQ(copied->clearedDgInfi, 2);
}

TEST_F(DungeonTest, AllSkillEffectsAppearNearTheHero) {
  constexpr float kFar = 80;
  Begin(0);
  Enter();
  const engine::Object& hero = *FieldUnits::Instance().dungeonTroop[0];
  auto& skills = *hero.Get<HeroSkills>();
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& skill : family) {
      if (skill.noHeroHasIt) continue;
      if (!skills.Find(skill)) skills.Learn(skill);
      CastleManager::Instance()->hmController->currentMp = 10'000;
      skills.Find(skill)->ResetSkill();
      skills.Find(skill)->CastAt(hero.Position());
      Pass(0.7f);
      for (const auto& field : {battles->SkillEffectContainer, battles->SummonedContainer})
        for (const engine::Object* spawnedObject : field->Children())
          EXPECT_LT(glm::distance(spawnedObject->Position(), hero.Position()), kFar) << skill.name;
    }
}

TEST_F(DungeonTest, TheFortressIsWonWhenItsBossIsDead) {
  Begin(3);
  Enter();
  ASSERT_EQ(targets->spawnedBossMobList.size(), 1u);
  targets->spawnedBossMobList.front()->Get<EnemyHpController>()->ForceDeath();
  EXPECT_TRUE(PassUntil([&] { return battles->Running()->state == Battle::State::Clear; }, 5));
  EXPECT_EQ(progress->clearedDgCommander, 2);
}

TEST_F(DungeonTest, TheFortressIsWonEvenIfThePartyDiesWithTheBoss) {
  Begin(3);
  Enter();
  Pass(1.4f);  // just before the next check whether the party is still alive
  for (const auto& hero : FieldUnits::Instance().dungeonTroop) hero->SetActive(false);
  targets->spawnedBossMobList.front()->Get<EnemyHpController>()->ForceDeath();
  Pass(1);
  EXPECT_EQ(battles->state(), Battle::State::Clear);
}

TEST_F(DungeonTest, StartingADungeonNeedsAPartyAndUsesOneTicket) {
  Begin(0);
  for (int hero = 0; hero < 5; ++hero) SideParties::Instance().UnarrangeDungeonHero(hero);
  panel->startButton->Click();
  Pass(3);
  EXPECT_FALSE(battles->Running());
  EXPECT_EQ(Wallet::Instance().dungeonTicket, 3);
  FillParty();
  panel->startButton->Click();
  panel->startButton->Click();
  Pass(4);
  EXPECT_TRUE(battles->Running());
  EXPECT_EQ(Wallet::Instance().dungeonTicket, 2);
}

TEST_F(DungeonTest, ABonusFloorCostsOnlyAGoldenTicket) {
  Begin(0, StageProgress::kFirstBonusFloor);
  panel->startButton->Click();
  Pass(3);
  EXPECT_FALSE(battles->Running());
  Wallet::Instance().bonusDungeonTicket = 1;
  Enter();
  EXPECT_EQ(Wallet::Instance().bonusDungeonTicket, 0);
  EXPECT_EQ(Wallet::Instance().dungeonTicket, 3);
}

TEST_F(DungeonTest, ABonusFloorPaysForEnemiesKilledInTheLastSecond) {
  Begin(0, StageProgress::kFirstBonusFloor);
  Wallet::Instance().bonusDungeonTicket = 1;
  Enter();
  ASSERT_GT(spawner->numOfSpawn, 0);
  const auto bosses = std::ssize(targets->spawnedBossMobList);
  KillAll();
  battles->Running()->remainTime = 1;
  ASSERT_TRUE(PassUntil([&] { return battles->state() == Battle::State::Clear; }, 1.5f));
  EXPECT_EQ(battles->Running()->PendingRewards().front(),
            (Reward{RewardKind::Mithril, 5000 * (spawner->numOfSpawn - bosses) + 15'000 * bosses}));
}

// An older game may be restored at any moment, since its copy may arrive late.
TEST_F(DungeonTest, LoadingABackupInADungeonSwitchesToTheCastle) {
  struct Case {
    const char* moment;
    std::function<void()> go;
  };
  const Case cases[] = {{"at the dungeon panel", [] {}},
                        {"on the flight through the portal",
                         [&] {
                           panel->startButton->Click();
                           Pass(0.5f);
                         }},
                        {"in the dungeon", [&] { Enter(); }},
                        {"between two battles", [&] {
                           Enter();
                           KillAll();
                           GoToExit();
                           ASSERT_TRUE(PassUntil([&] { return ScreenFade::Instance()->IsCovering(); }, 5));
                         }}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.moment);
    Begin(0);
    const int standing = static_cast<int>(std::ranges::count_if(
        FieldUnits::Instance().heroTroop, [](const auto& hero) { return hero && hero->IsActive(); }));
    data->BackupSave();
    c.go();
    data->BackupLoad();
    Pass(4);
    Press(dialogs->OkDialog->ok);
    EXPECT_FALSE(battles->Running());
    EXPECT_FALSE(PanelStack::Instance()->Top());
    EXPECT_FALSE(ScreenFade::Instance()->IsCovering());
    EXPECT_TRUE(flow->isCastleMode());
    EXPECT_TRUE(views->CastleTotal->IsActive());
    EXPECT_TRUE(views->MainCamera->hasSky);
    EXPECT_FALSE(views->MainCamera->isOrthographic);
    EXPECT_EQ(Alive(), 0);
    EXPECT_EQ(std::ranges::count_if(FieldUnits::Instance().heroTroop,
                                    [](const auto& hero) { return hero && hero->IsActive(); }),
              standing);
    const glm::vec3 eye = views->MainCamera->object->Position();
    EXPECT_LT(glm::distance(eye, views->CastleAnchor(0)->Position()), 100.0f);
    Press(hud->WaveStartBtn);
    Pass(1);
    EXPECT_TRUE(battles->Running()) << "the next day must be able to begin";
  }
}

}  // namespace
}  // namespace drask
