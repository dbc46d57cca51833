// The town's defense: what a won day pays, how it is lost, and that all is as before afterwards.
#include "engine/look/Drawable.h"
#include "engine/navigation/Navigation.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Pulse.h"
#include "game/WholeGame.h"
#include "game/battle/TdManager.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/units/StatController.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/modes/StatuePanel.h"
#include "game/modes/TownDefensePanel.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/LevelUps.h"
#include "game/roster/Parties.h"
#include "game/roster/PartyPanel.h"
#include "game/roster/SetHeroDetail.h"
#include "game/stages/LandAndEnemies.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/stages/StageTables.h"
#include "game/town/Scarecrow.h"
#include "game/ui/DespawnUpgradeBtn.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

using State = Battle::State;

class TownDefenseTest : public WholeGame {
 protected:
  // Opens the town's panel. A hero on the wall and one in front of the gate are also in the town's party.
  void OpenTown(int tnum, int tickets = 0) {
    GameData record = Day(80);
    record.castleLevel = record.castleTroopLevel = record.frontTroopLevel = 60;
    for (const auto& [hero, slot] : {std::pair(43, 0), std::pair(0, 4)}) {
      record.heroDataList[hero].isHave = true;
      record.heroDataList[hero].placedIdx[0] = slot;
      record.heroDataList[hero].placedIdx[6] = slot;
    }
    record.currentTnum = record.lastTnum = tnum;
    record.sweepTicket = tickets;
    record.OnIntroTd = 0;
    Open(record);
    Press(hud->GoTownBtn);
    Pass(3);
    townPanel = PanelOf<TownDefensePanel>();
    townPanel->Open();
    Pass(0.2f);
  }
  void KillAll() {
    for (engine::Object* group : spawner->EnemyContainer->Children())
      for (engine::Object* enemy : group->Children())
        if (auto* health = enemy->Get<EnemyHpController>(); health && health->currentHp > 0)
          health->ForceDeath();
  }
  void Win() {
    Press(townPanel->TDstartBtn);
    ASSERT_TRUE(battles->Running());
    EXPECT_TRUE(PassUntil([&] { return KillAll(), battles->state() == State::Clear; }, 120));
  }
  int Stones(int kind) const {
    return static_cast<int>(
        std::ranges::count(Inventory::Instance()->stoneDatas.Items(), kind, &ItemData::itemClass));
  }
  // The town is shown with its panel open, and the heroes are back at the castle.
  void ExpectHome() {
    Pass(3);
    const FieldUnits& units = FieldUnits::Instance();
    EXPECT_FALSE(battles->Running());
    EXPECT_TRUE(townPanel->IsOpen());
    EXPECT_TRUE(flow->isTownMode());
    EXPECT_TRUE(units.TownGuardContainer->Children().empty());
    EXPECT_TRUE(units.EvacuationContainer->IsActive());
    ASSERT_TRUE(units.heroTroop[0] && units.heroTroop[4]);
    EXPECT_EQ(units.heroTroop[0]->tag, UnitNames::TAG_CASTLE_HERO);
    EXPECT_TRUE(world->navigation->Nearest({0, 0, 40}, 1))
        << "the ground at the castle must be walkable again";
  }

  TownDefensePanel* townPanel = nullptr;
};

TEST_F(TownDefenseTest, EnemiesAppearOnlyOnWalkableGround) {
  constexpr float kStepsAside = 2;  // an enemy walks this far onto the ground by itself
  OpenTown(0);
  Press(townPanel->TDstartBtn);
  ASSERT_TRUE(battles->Running());
  for (int day = 1; day <= kTownDays; ++day)
    for (const EnemyGroup& group : LandAndEnemiesTable::Instance()->At({StageKind::Town, day}).phases)
      for (const glm::vec3& gate : TdManager::Instance()->TGroundSpawnPosition)
        for (const EnemyGroup::Member& member : group.members)
          ASSERT_TRUE(world->navigation->Nearest(gate + member.offset, kStepsAside)) << "on day " << day;
}

TEST_F(TownDefenseTest, TheAutoSkillButtonIsShownIfTheTownPartyHasSkills) {
  OpenTown(3);
  Roster::Instance().heroDatas[43].placedIdx[0] = -1;  // no hero at the castle has skills
  CastleDeck::Instance().ResetHeroes();
  Press(townPanel->TDstartBtn);
  EXPECT_TRUE(skillPanels->AutoSkillBtn->object->IsActive());
}

TEST_F(TownDefenseTest, AWonDayPaysItsOwnStonesAndOpensTheNext) {
  OpenTown(3);
  Win();
  const std::vector<Reward> pendingRewards = battles->Running()->PendingRewards();
  ASSERT_FALSE(pendingRewards.empty());
  EXPECT_EQ(pendingRewards.front(), (Reward{RewardKind::Mithril, 5 * 200 - 200 + 1000}));
  const int kind = StonesOfDay(4).GemType;
  int stones = 0;
  for (const Reward& reward : pendingRewards)
    if (reward.kind == RewardKind::GuardianStone) {
      EXPECT_EQ(reward.which, kind);
      stones += static_cast<int>(reward.amount);
    }
  EXPECT_EQ(StageProgress::Instance()->currentTnum, 4);
  const float mithril = wallet->mithril;
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(wallet->mithril, mithril + 1800);
  EXPECT_EQ(Stones(kind), stones);
  EXPECT_EQ(Stored().mithril, wallet->mithril);
  ExpectHome();
  EXPECT_EQ(townPanel->CurrentTdNumTxt->Text(), "5");
  EXPECT_EQ(townPanel->mithril->Text(), "2,000");
  Press(townPanel->LockBtn);
  EXPECT_EQ(townPanel->mithril->Text(), "1,800") << "on a locked day, the panel must show the lower reward";
}

TEST_F(TownDefenseTest, LoadingABackupInTownDefenseSwitchesToTheCastle) {
  struct Case {
    const char* moment;
    std::function<void()> go;
  };
  const Case cases[] = {{"at the town defense panel", [] {}},
                        {"beside a statue",
                         [&] {
                           townPanel->Close();
                           PanelOf<StatuePanel>()->UpdateStatuePanel(1);
                           Pass(0.2f);
                         }},
                        {"in the fight",
                         [&] {
                           Press(townPanel->TDstartBtn);
                           Pass(6);
                         }},
                        {"over a swept day's reward", [&] { Press(townPanel->TdSweepBtn); }}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.moment);
    OpenTown(3, 1);
    data->BackupSave();
    const float mithril = wallet->mithril;
    c.go();
    data->BackupLoad();
    Pass(3);
    Press(dialogs->OkDialog->ok);
    EXPECT_FALSE(PanelStack::Instance()->Top());
    EXPECT_EQ(wallet->mithril, mithril);
    EXPECT_TRUE(FieldUnits::Instance().TownGuardContainer->Children().empty());
    Press(hud->GoTownBtn);
    EXPECT_TRUE(flow->isTownMode());
    Pass(1);
    Press(hud->GoCastleBtn);
    Pass(1);
    Press(hud->WaveStartBtn);
    Pass(1);
    EXPECT_TRUE(battles->Running()) << "the next day must be able to begin";
  }
}

TEST_F(TownDefenseTest, NewEnemiesAreOutlinedAndTheirSpawnPointIsMarked) {
  OpenTown(3);
  Press(townPanel->TDstartBtn);
  ASSERT_TRUE(PassUntil([&] { return spawner->EnemyContainer->ChildCount() > 0; }, 3));
  const engine::Object& group = *spawner->EnemyContainer->Child(0);
  EXPECT_GT(group.ChildCount(), 0u);
  for (engine::Object* enemy : group.Children())
    EXPECT_TRUE(enemy->GetInChildren<engine::Drawable>()->appearance.outline);
  const engine::Object* mark = world->FindByName("SpawnDraskEff");
  ASSERT_TRUE(mark);
  EXPECT_EQ(mark->Position(), group.Position());
}

TEST_F(TownDefenseTest, TheEnemyLevelIsShownWhileTheTownsfolkFlee) {
  OpenTown(3);
  StageProgress::Instance()->OnIntroTd = 1;
  spawner->SetEnemyLevel(8000);  // of the battle before
  Press(townPanel->TDstartBtn);
  Pass(1);
  EXPECT_EQ(spawner->EnemyContainer->ChildCount(), 0u);
  EXPECT_EQ(spawner->EnemyLvText->Text(), "4");
}

TEST_F(TownDefenseTest, LosingTheGodsStatueOrAllDefendersLosesTheBattle) {
  for (const bool isStatue : {true, false}) {
    SCOPED_TRACE(isStatue);
    OpenTown(3);
    Press(townPanel->TDstartBtn);
    Pass(5);
    ASSERT_FALSE(flow->isGameOver);
    if (isStatue) TdManager::Instance()->guardianStatueTroop[0]->Get<HPController>()->ForceDeath();
    else
      for (engine::Object* defender : FieldUnits::Instance().TownGuardContainer->Children())
        defender->Get<HPController>()->ForceDeath();
    ASSERT_TRUE(PassUntil([&] { return flow->isGameOver; }, 4));
    Pass(3);
    Press(results->GameOverUI->RestartBtn);
    EXPECT_EQ(StageProgress::Instance()->currentTnum, 3);
    ExpectHome();
  }
}

TEST_F(TownDefenseTest, HeroesMovedByTheJoystickStayOnScreen) {
  constexpr glm::vec2 kScreen{1280, 720};
  constexpr int kHealer = 35;
  OpenTown(3);
  HeroData& healer = Roster::Instance().heroDatas.Items()[kHealer];
  healer.isHave = true;
  healer.placedIdx[6] = 1;
  Press(townPanel->TDstartBtn);
  Pass(3);
  for (const glm::vec2 way : {glm::vec2(1, 0), glm::vec2(0, -1), glm::vec2(-1, 0), glm::vec2(0, 1)}) {
    for (int step = 0; step < 80; ++step) {
      engine::Interface::Instance()->directionKeys = way;
      world->Advance(0.05f);
    }
    int steered = 0;
    for (const engine::Object* unit : FieldUnits::Instance().TownGuardContainer->Children()) {
      const auto* mover = unit->Get<TankerMoveController>();
      if (!unit->IsActive() || !mover || !mover->FollowsStick()) continue;
      ++steered;
      const glm::vec3 seen = views->MainCamera->ToViewport(unit->Position(), kScreen);
      EXPECT_TRUE(seen.x > 0.05f && seen.x < 0.92f && seen.y > 0.15f && seen.y < 0.9f)
          << unit->name << " at " << seen.x << ", " << seen.y << " while moving in direction " << way.x
          << ", " << way.y;
    }
    EXPECT_GT(steered, 0);
  }
}

TEST_F(TownDefenseTest, TheJoystickIgnoresInputWhileTheResultIsShown) {
  OpenTown(3);
  Win();
  engine::Interface::Instance()->directionKeys = {1, 0};
  EXPECT_EQ(FieldUnits::Instance().floatingJoystick->Direction(), glm::vec2(0));
}

TEST_F(TownDefenseTest, StatuesShowTheirHitPointBarsWhileSelectedOrInABattle) {
  OpenTown(3);
  const auto showsBar = [](const engine::Object* statue) {
    return std::ranges::any_of(HpBars::Instance()->Bars(),
                               [&](const HpBars::Bar& bar) { return bar.unit == statue && bar.IsShown(); });
  };
  const TdManager& town = *TdManager::Instance();
  StatuePanel& panel = *PanelOf<StatuePanel>();
  for (const int watched : {1, 2}) {
    panel.UpdateStatuePanel(watched);
    Pass(6);
    for (int i = 0; i < kStatues; ++i) EXPECT_EQ(showsBar(town.guardianStatue[i]), i == watched);
  }
  panel.Back();
  Pass(1);
  EXPECT_TRUE(HpBars::Instance()->Bars().empty());

  Press(townPanel->TDstartBtn);
  Pass(6);
  for (const auto& statue : town.guardianStatueTroop) EXPECT_TRUE(showsBar(statue));
  battles->QuitWave();
  EXPECT_TRUE(HpBars::Instance()->Bars().empty());
}

TEST_F(TownDefenseTest, ARetreatReturnsToTheTownAtOnce) {
  OpenTown(3);
  Press(townPanel->TDstartBtn);
  Pass(2);
  EXPECT_FALSE(buildings->Buildings[4]->IsActive()) << "an empty building site must be hidden in a battle";
  battles->QuitWave();
  EXPECT_TRUE(buildings->Buildings[4]->IsActive());
  ExpectHome();
}

TEST_F(TownDefenseTest, ASweepPaysTheChosenDayAndKeepsItChosen) {
  OpenTown(4, 2);
  Press(townPanel->TdSweepBtn);
  EXPECT_EQ(wallet->sweepTicket, 1);
  ASSERT_TRUE(results->ConquerRewardPanel->object->IsActive());
  const float mithril = wallet->mithril;
  EXPECT_EQ(Stored().mithril, mithril + 1800) << "the reward must be stored before its panel closes";
  EXPECT_EQ(Stored().dQuestTdRepeatClearCount, 1);
  Press(results->ConquerRewardPanel->CloseBtn);
  EXPECT_EQ(wallet->mithril, mithril + 1800);
  EXPECT_EQ(StageProgress::Instance()->currentTnum, 4);
  ExpectHome();

  Press(townPanel->TdSweepBtn);
  battles->Running()->ClaimDoubleReward();  // after an advertisement
  EXPECT_EQ(wallet->mithril, mithril + 3 * 1800);
  ExpectHome();
  Press(townPanel->TdSweepBtn);
  EXPECT_FALSE(battles->Running()) << "a sweep started without a ticket";
}

TEST_F(TownDefenseTest, TheBattleCannotStartWithoutAParty) {
  OpenTown(0);
  Press(townPanel->party->cards[0]->button);
  PartyPanel* party = townPanel->party->panel;
  ASSERT_TRUE(party->IsOpen());
  EXPECT_NE(townPanel->party->cards[0]->text->Text(), "");
  party->ChangeTag(8);
  EXPECT_EQ(party->heroes->Shown().size(), 2u);
  party->Back();
  Pass(0.1f);
  EXPECT_EQ(townPanel->party->cards[0]->text->Text(), "") << "a hero of the other deck is still shown";
  Press(townPanel->TDstartBtn);
  EXPECT_FALSE(battles->Running());
  EXPECT_TRUE(townPanel->IsOpen());
}

// The slot of the hero just placed stays selected. The next hero needs another slot: free ones pulse.
TEST_F(TownDefenseTest, FreeSlotsPulseUntilAllHeroesArePlaced) {
  OpenTown(0);
  kTownParty.changeDeck(8);
  Press(townPanel->TDstartBtn);
  const engine::Object& alert = *Dialogs::Instance().AlertObject;
  EXPECT_TRUE(alert.IsActive());
  Press(townPanel->party->cards[0]->button);
  EXPECT_FALSE(alert.IsActive()) << "the alert covers the slots";
  Pass(0.5f);
  const PartyPanel& party = *townPanel->party->panel;
  const auto pulsing = [&] {
    return std::ranges::count_if(party.row->cards, [](const Card* card) { return card->pulse->enabled(); });
  };
  const auto placeHero = [&](int hero) {
    Press(*party.heroes->grid->CellOf(hero));
    Pass(0.5f);
    Press(party.heroDetail->ArrangeBtn);
    Pass(0.5f);
  };
  EXPECT_EQ(pulsing(), 0) << "no slot may pulse while a free one is selected";
  placeHero(0);
  EXPECT_EQ(pulsing(), 5);
  Press(party.row->cards[3]->button);
  Pass(0.5f);
  EXPECT_EQ(pulsing(), 0);
  EXPECT_TRUE(party.advice->object->IsActive());
  placeHero(1);
  EXPECT_EQ(pulsing(), 0) << "no slot may pulse once all heroes are placed";
  EXPECT_FALSE(party.advice->object->IsActive());
}

// In the town, heroes fight on foot, and without the bonuses of the castle's towers.
TEST_F(TownDefenseTest, HeroStatsInThePartyPanelMatchThoseInTheBattle) {
  constexpr int kStatueOfTanker = 6;
  OpenTown(0);
  Roster::Instance().towerDatas[kStatueOfTanker].placedIdx[0] = 0;
  CastleDeck::Instance().ResetTowers();
  Pass(0.1f);
  std::map<int, float> shownArmor, actualArmor;
  for (const int hero : {0, 43}) {
    kTownParty.chooseSlot(Roster::Instance().heroDatas[hero].placedIdx[6]);
    shownArmor[hero] = kTownParty.StatsOf(hero).finalArmor;
  }
  Press(townPanel->TDstartBtn);
  Pass(1);
  for (const auto& hero : FieldUnits::Instance().tdTroop)
    if (hero) actualArmor[hero->Get<HeroInfo>()->m_heroIdx] = hero->Get<StatController>()->finalArmor;
  EXPECT_EQ(actualArmor, shownArmor);
}

// The offer also ends when its panel closes.
TEST_F(TownDefenseTest, TheTenLevelsOfferIsForTheHeroShown) {
  constexpr int kOfTheParty = 0, kAtTheCastle = 43;
  OpenTown(0);
  wallet->SetMithrilWithUIUpdate(1e8f);
  LevelUps& levelUps = LevelUps::Instance();
  const auto ten = levelUps.HeroLevelup10BtnTd;
  const auto openHero = [&] {
    Press(townPanel->party->cards[4]->button);
    Pass(0.1f);
  };
  openHero();
  PartyPanel* party = townPanel->party->panel;
  for (int i = 0; i < 3; ++i) Press(party->heroDetail->UpgradeBtn);
  ASSERT_TRUE(ten->IsShown());
  party->Back();
  levelUps.UpgradeHeroLevel(kAtTheCastle, 10, 1);
  openHero();
  EXPECT_FALSE(ten->IsShown());
  for (int i = 0; i < 2; ++i) Press(party->heroDetail->UpgradeBtn);
  levelUps.UpgradeHeroLevel(kAtTheCastle, 10, 1);
  const int before = Roster::Instance().heroDatas[kOfTheParty].level;
  Press(ten.Get());
  EXPECT_EQ(Roster::Instance().heroDatas[kOfTheParty].level, before + 10);
}

TEST_F(TownDefenseTest, GuardsAndStatuesGainOneOrTenLevelsUpToTheLimit) {
  OpenTown(0);
  TdManager& town = *TdManager::Instance();
  wallet->SetMithrilWithUIUpdate(1e8f);
  EXPECT_EQ(town.GuardPrice(0, 10).amount, 40 * 55);
  EXPECT_EQ(town.StatuePrice(0, 10).amount, 40 * 55 + 5000);
  town.TdMageLv = 1490;
  EXPECT_TRUE(town.TdGuardUp(4, 10));
  EXPECT_FALSE(town.TdGuardUp(4));
  EXPECT_EQ(town.TdMageLv, 1500);
  town.guardianStatueLv[2] = 990;
  EXPECT_FALSE(town.UpgradeStatueLevel(2, 10));
  wallet->SetMithrilWithUIUpdate(40 * 990 + 500);
  const uint64_t hp = town.StatsOfStatue(2).finalHp;
  EXPECT_TRUE(town.UpgradeStatueLevel(2));
  EXPECT_GT(town.StatsOfStatue(2).finalHp, hp);
  EXPECT_FALSE(town.UpgradeStatueLevel(2)) << "a statue was upgraded without mithril";
  EXPECT_EQ(town.guardianStatueLv[2], 991);
}

// The battle starts while the camera is still on its way back from a building.
TEST_F(TownDefenseTest, NoBuildingsNameHangsOverTheFight) {
  OpenTown(0);
  views->MoveToTargetCam(buildings->Buildings[building::Smith]);
  Pass(2);
  views->GlideToTown();
  Pass(0.2f);
  Press(townPanel->TDstartBtn);
  ASSERT_TRUE(battles->Running());
  Pass(2);
  for (const engine::Ref<engine::Object>& sign : views->hiddenInCloseUps)
    EXPECT_FALSE(sign->IsActive()) << sign->Parent()->name;
}

TEST_F(TownDefenseTest, TheScarecrowGivesItsHiddenHeroOnlyOnce) {
  OpenTown(0);
  auto& scarecrow = *world->FindByName("Scarecrow")->Get<Scarecrow>();
  for (int touch = 0; touch < 28; ++touch) scarecrow.TouchScareCrow();
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());
  scarecrow.TouchScareCrow();
  ASSERT_TRUE(dialogs->OkCancelDialog->object->IsActive());
  Press(dialogs->OkCancelDialog->ok);
  Pass(0.1f);
  EXPECT_TRUE(world->FindByName("hidden hero"));
  townPanel->Close();
  Press(hud->GoCastleBtn);
  ASSERT_TRUE(flow->isCastleMode());
  Pass(5);
  Press(hud->GoTownBtn);
  EXPECT_FALSE(world->FindByName("hidden hero")) << "the hidden hero must disappear after some seconds";
  for (int touch = 0; touch < 40; ++touch) scarecrow.TouchScareCrow();
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive());
  EXPECT_EQ(Stored().heroDataList[65].amountCard, 2);
  EXPECT_EQ(Stored().getHiddenHero1, 1);
}

}  // namespace
}  // namespace drask
