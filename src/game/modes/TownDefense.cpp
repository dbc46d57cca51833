#include "game/modes/TownDefense.h"

#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/defenders/FieldDuty.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/GameSignals.h"
#include "game/core/SaveGame.h"
#include "game/items/Reward.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/Expedition.h"
#include "game/modes/Fields.h"
#include "game/roster/SideParties.h"
#include "game/sound/SoundManager.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/town/Townsfolk.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFleeSeconds = 5, kGroupInterval = 11;  // seconds

StageId ChosenDay() { return {StageKind::Town, StageProgress::Instance()->currentTnum + 1}; }

Battlefield FieldFor(const LandAndEnemies& landAndEnemies) {
  Battlefield field = fields::Town();
  field.ground = landAndEnemies.ground;
  return field;
}

// The reward panel of a won day. An advertisement doubles the reward.
void OpenReward(const std::vector<Reward>& rewards, std::function<void()> onClaim) {
  SoundManager::Instance()->TriumphSound();
  SoundManager::Instance()->SPlayWaveClear();
  BattlePanels::Instance().OpenVictory(Lang::Get().Victory(), rewards, std::move(onClaim),
                                       [] { GameSignals::Instance().adChosen.Call(Ad::TdRewarded); });
}

void ReportWinAndSave() {
  GameSignals::Instance().questActionDone.Call(QuestAction::WonTownDay, 1);
  SaveGame();
}

void TakeReward(Battle& battle) {
  Give(battle.TakePendingRewards());
  SaveLocally();  // so that a crash doesn't lose the reward
  SoundManager::Instance()->SPlayUI();
  battle.GoHome();
}

}  // namespace

// ---- The start

void TownDefense::TDefenseStart() {
  if (Battles::Instance().Running()) return;
  if (!HasRequiredParty(StageKind::Town))
    return Dialogs::Instance().AlertTextShow(Lang::Get().AlertHeroArrange());
  Battles::Instance().Prepare<TownDefense>(ChosenDay().number).Start();
}

TownDefense::TownDefense(int day)
    : TownDefense({StageKind::Town, day}, LandAndEnemiesTable::Instance()->At({StageKind::Town, day})) {}

TownDefense::TownDefense(StageId day, LandAndEnemies landAndEnemies)
    : AwayBattle(State::TownGuard, FieldFor(landAndEnemies)),
      day_(day),
      landAndEnemies_(std::move(landAndEnemies)) {}

void TownDefense::SetUpField() {
  FieldUnits& units = FieldUnits::Instance();
  Hide(units.TroopContainer, units.CastleTroopContainer, units.HeroContainer, units.TowerContainer);
  TownBuildings::Instance().OffBuildingTD();
  TdManager::Instance()->ResetStatue();
  SideParties::Instance().SetTownGuader();
  SideParties::Instance().ResetHeroesTd();
  AwayBattle::SetUpField();  // last, because it places the camera by the units' positions
}

void TownDefense::ShowBattleInterface() {
  AwayBattle::ShowBattleInterface();
  CastleManager::Instance()->RegenerateHpMp();
  EnemySpawner::Instance().SetEnemyLevel(EnemyLevel(day_));  // shown while the townsfolk still flee
  ShowUntilEnd(EnemySpawner::Instance().EnemyLv);
}

void TownDefense::StartFight() {
  ReviveForField(FieldUnits::Instance().tdTroop);
  TroopOrders::Instance().UnitIndexing();
  AwayBattle::StartFight();
}

// ---- Enemies

void TownDefense::StartSpawning() { RunSpawner(EvacuateTownsfolkAndSpawn()); }

Routine TownDefense::EvacuateTownsfolkAndSpawn() {
  co_await NextFrame();  // Battle::Begin finishes first
  Townsfolk& people = *Townsfolk::Instance();
  if (StageProgress::Instance()->OnIntroTd) {
    people.Flee();
    co_await Seconds(kFleeSeconds);
  }
  people.Vanish();
  EnemySpawner::Instance().BeginSpawning(EnemyLevel(day_));
  PlaySpeed::Instance().ReapplyUnlessPaused();
  co_await SpawnGroups([this] { return NextGroup(); });
}

GroupSpawn TownDefense::NextGroup() {
  const std::vector<glm::vec3>& spawnPositions = TdManager::Instance()->TGroundSpawnPosition;
  GroupSpawn spawn{.nextSpawnTime = GroupSpawn::NextSpawnTime::Never, .pause = kGroupInterval};
  if (spawnedGroups_ >= std::ssize(landAndEnemies_.phases) || spawnPositions.empty()) return spawn;
  SoundManager::Instance()->SbasicUI(SoundManager::Instance()->SpawnDrask, 1);
  spawn.group = &landAndEnemies_.phases[spawnedGroups_++];
  spawn.position = spawnPositions[World::Current().random.Int(static_cast<int>(spawnPositions.size()))];
  spawn.rule = {.levelForStats = landAndEnemies_.levelForStats, .outlined = Outlined::AllEnemies};
  ShowEffect(EffectTemplates::SpawnDraskEff, spawn.position);
  if (spawnedGroups_ < std::ssize(landAndEnemies_.phases))
    spawn.nextSpawnTime = GroupSpawn::NextSpawnTime::AfterPause;
  return spawn;
}

// ---- The end

bool TownDefense::IsLost() const {
  const Ref<Object>& guardianStatue = TdManager::Instance()->guardianStatueTroop.front();
  const Object* defenders = FieldUnits::Instance().TownGuardContainer;
  return !guardianStatue || !guardianStatue->IsActive() ||
         std::ranges::none_of(defenders->Children(), &Object::IsActive);
}

// StageReward must run before CountWin, which selects the next day.
void TownDefense::OnWon() {
  SetPendingRewards(StageReward(day_));
  StageProgress::Instance()->CountWin(day_);
  CastleManager::Instance()->ResetHpMp();
  Battles::Instance().DestroyEnemyFunc();
  Run(ShowReward(), "Reward");
  ReportWinAndSave();
}

Routine TownDefense::ShowReward() {
  co_await PanelStack::WaitUntilQuitQuestionCloses();
  Hud::Instance().ShowCanvases(false);
  const Ref<TownDefense> battle = this;
  OpenReward(PendingRewards(), [battle] {
    if (battle) TakeReward(*battle);
  });
  StatisticsManager::Instance()->ShowStatistics();
}

void TownDefense::ClaimDoubleReward() {
  DoublePendingRewards();
  TakeReward(*this);
}

void TownDefense::RestoreAfterBattle() {
  Townsfolk::Instance()->ComeBack();
  TdManager::Instance()->OnTownStatue();
  TownBuildings::Instance().OnBuildingTD();
  AwayBattle::RestoreAfterBattle();
}

// ---- A day won without fighting

void TownSweep::SweepFunc() {
  if (!Battles::Instance().Running() && Pay({Currency::SweepTicket, 1})) TdClear();
}

void TownSweep::SweepFuncAd() {
  if (!Battles::Instance().Running()) GameSignals::Instance().adChosen.Call(Ad::TdSweep);
}

void TownSweep::TdClear() { Battles::Instance().Prepare<TownSweep>().OfferReward(); }

void TownSweep::OfferReward() {
  SetPendingRewards(StageReward(ChosenDay(), {.isSweep = true}));
  const Ref<TownSweep> sweep = this;
  OpenReward(PendingRewards(), [sweep] {
    if (sweep) TakeReward(*sweep);
  });
  ReportWinAndSave();
}

void TownSweep::ClaimDoubleReward() {
  DoublePendingRewards();
  TakeReward(*this);
}

}  // namespace drask
