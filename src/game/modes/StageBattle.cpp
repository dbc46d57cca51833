#include "game/modes/StageBattle.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/FieldDuty.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/core/SaveGame.h"
#include "game/core/ShowText.h"
#include "game/items/Reward.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/DungeonScreen.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/TroopLayout.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMarchSeconds = 1;   // from the start button to the order to march
constexpr float kRewardSeconds = 2;  // from ShowRewardSoon to the result panel

Battlefield WithLand(Battlefield settings, const LandAndEnemies& landAndEnemies) {
  settings.ground = landAndEnemies.ground;  // where units can walk
  settings.land = landAndEnemies.land;      // what the player sees
  settings.landOrigin = landAndEnemies.landOrigin;
  return settings;
}

}  // namespace

StageBattle::StageBattle(State initialState, Battlefield settings, StageId stage)
    : StageBattle(initialState, std::move(settings), stage, LandAndEnemiesTable::Instance()->At(stage)) {}

StageBattle::StageBattle(State initialState, Battlefield settings, StageId stage,
                         LandAndEnemies landAndEnemies)
    : AwayBattle(initialState, WithLand(std::move(settings), landAndEnemies)),
      stage(stage),
      landAndEnemies(std::move(landAndEnemies)) {}

// ---- Arrival

void StageBattle::SetUpField() {
  StageProgress::Instance()->lastEnteredStage = stage;
  EnemySpawner::Instance().SetEnemyLevel(EnemyLevel(stage));
  TroopLayout::Instance().convertingFrontTroops();
  FieldUnits& units = FieldUnits::Instance();
  Hide(units.CastleTroopContainer);
  if (!field.hasSoldiers) Hide(units.TroopContainer);
  TroopOrders& orders = TroopOrders::Instance();
  orders.UnitIndexing();
  orders.TempCastleHeroes = orders.CastleHeroes;
  ReviveForField(orders.TempCastleHeroes);
  orders.HeroIndexing();
  buildings = SpawnBuildings();
  AwayBattle::SetUpField();
  SoundManager::Instance()->RaidBGMSound();
}

// ---- The march

void StageBattle::ShowBattleInterface() {
  AwayBattle::ShowBattleInterface();
  CastleManager::Instance()->RegenerateMp();
  PlaySpeed::Instance().KeepTimeScaler();
  ShowUntilEnd(EnemySpawner::Instance().EnemyLv);
  if (state == State::Conquer || state == State::Seige) ShowUntilEnd(EnemySpawner::Instance().MonsterNumDg);
}

void StageBattle::StartFight() {
  AwayBattle::StartFight();
  // Movement was switched off for each soldier that has already reached its position. The others march from
  // where they are.
  FieldUnits::Instance().ToggleMoveScript(true);
  Battles::Instance().SetPositionTroop();
  Run(March(), "March");
}

Routine StageBattle::March() {
  co_await Seconds(kMarchSeconds);
  CastleDeck::Instance().NavFalseSoul();  // the souls don't march
  TroopOrders::Instance().CommandTanker(TroopOrder::Go);
}

void StageBattle::ShowStageName(std::function<std::string()> name) {
  const DungeonScreen& screen = *DungeonScreen::Instance();
  const auto write = [label = screen.DgNumText, name = std::move(name)] { ShowText(label, name()); };
  write();
  GameSignals::Instance().languageChanged.Add(object, write);
  ShowUntilEnd(screen.DgNum);
}

Object* StageBattle::SpawnStageGroup(const EnemyGroup& group, float detectionRange) {
  EnemySpawner& spawner = EnemySpawner::Instance();
  spawner.AddToRemaining(group);
  return spawner.SpawnGroup(
      group, field.landOrigin,
      {.detectionRange = detectionRange, .levelForStats = landAndEnemies.levelForStats});
}

Object* StageBattle::SpawnBuildings() {
  constexpr float kDetectionRange = 30;
  EnemyGroup buildingGroup;
  for (const LandAndEnemies::Building& building : landAndEnemies.buildings)
    buildingGroup.members.push_back({building.unit, building.position});
  return buildingGroup.members.empty() ? nullptr : SpawnStageGroup(buildingGroup, kDetectionRange);
}

// ---- The win

// The reward is computed before the win is counted: the first win pays more.
void StageBattle::OnWon() {
  SetPendingRewards(StageReward(stage, GetBattleResults()));
  StageProgress::Instance()->CountWin(stage);
  // SaveGame saves to the cloud only if automatic cloud saves are on.
  if (field.party == Battlefield::Party::DungeonHeroes) SaveLocallyAndToCloud();
  else SaveGame();
  TroopOrders::Instance().CommandTanker(TroopOrder::Stop);
  SkillPanels::Instance().HideAll();  // a conversation may follow, and the reward comes later
  CastleManager::Instance()->ResetHpMp();
  SoundManager::Instance()->StopBGM();
  Celebrate();
}

void StageBattle::Celebrate() {
  SoundManager::Instance()->TriumphSound();
  ShowRewardSoon();
}

void StageBattle::ShowRewardSoon() {
  SoundManager::Instance()->SPlayWaveClear();
  Run(ShowReward(), "Reward");
}

Routine StageBattle::ShowReward() {
  co_await Seconds(kRewardSeconds);
  co_await PanelStack::WaitUntilQuitQuestionCloses();
  Hud::Instance().ShowCanvases(false);
  const Ref<StageBattle> battle = this;
  const auto takeReward = [battle] {
    if (!battle) return;
    SoundManager::Instance()->SPlayUI();
    battle->GoHome();
  };
  const auto watchAd = [] { GameSignals::Instance().adChosen.Call(Ad::Seige); };
  BattlePanels::Instance().OpenVictory(ResultTitle(), PendingRewards(), takeReward,
                                       OffersDoubleRewardForAd() ? std::function<void()>(watchAd) : nullptr);
  StatisticsManager::Instance()->ShowStatistics();
  AnnounceWonSoul();
}

// A soul, the rarest reward, gets a message of its own.
void StageBattle::AnnounceWonSoul() const {
  const auto soul = std::ranges::find(PendingRewards(), RewardKind::Soul, &Reward::kind);
  if (soul == PendingRewards().end()) return;
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopPortrait(lang.GotSoulTitle(), NameOf(*soul) + "\n" + lang.GotSoulDes(),
                                  PictureOf(*soul));
}

void StageBattle::ClaimDoubleReward() {
  DoublePendingRewards();
  BattlePanels::Instance().CloseResults();
  GoHome();
}

// Pays the reward even if the player leaves before its panel opens.
void StageBattle::RestoreAfterBattle() {
  if (!PendingRewards().empty()) {
    Give(TakePendingRewards());
    SaveGame();
  }
  Show(FieldUnits::Instance().CastleTroopContainer);
  AwayBattle::RestoreAfterBattle();
  TroopOrders::Instance().TempCastleHeroes.clear();
}

}  // namespace drask
