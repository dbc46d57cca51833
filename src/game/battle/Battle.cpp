#include "game/battle/Battle.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/blows/HitEffects.h"
#include "game/battle/blows/ProjectileBase.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/ExpSparks.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/ShowText.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"
#include "game/ui/CameraViews.h"
#include "game/ui/CombatText.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

GameFlow& Flow() { return GameFlow::Instance(); }
Hud& TheHud() { return Hud::Instance(); }

const Tag kSpawnTag = "MonsterSpawn", kClearTag = "checkClearCoroutine", kClockTag = "Counter";
constexpr float kDefeatPanelDelay = 2;  // seconds

EnemySpawner& Spawner() { return EnemySpawner::Instance(); }

// These battles keep their first state until they are over. AwayBattle recognizes raids and events by it.
bool HasFixedState(Battle::State state) {
  using enum Battle::State;
  return state == Raid || state == Event || state == Dungeon || state == Seige;
}

}  // namespace

void Battle::Run(Routine routine, const Tag& tag) {
  Routines::Run(std::move(routine), {.tag = tag, .owner = object});
}

void Battle::RunSpawner(Routine routine) { Run(std::move(routine), kSpawnTag); }

void Battle::EnterState(State newState) {
  if (!HasFixedState(state)) state = newState;
}

void Battle::ShowUntilEnd(Ref<Object> interfaceObject) {
  Show(interfaceObject);
  shownObjects_.push_back(interfaceObject);
}

void Battle::HideShownObjects() {
  for (const Ref<Object>& interfaceObject : std::exchange(shownObjects_, {})) Hide(interfaceObject);
}

void Battle::Start() {
  Sound().SPlayWaveStart();
  Begin();
}

void Battle::Begin() {
  isWaiting = false;
  Flow().isGaming = true;
  if (!field.isAwayFromCastleAndTown)
    Sound().StopBGM();  // other lands have their own music, which plays already
  ShowBattleInterface();
  if (field.hasJoystick) ShowUntilEnd(Battles::Instance().Joystick);
  StartSpawning();
  Battles::Instance().onBegin.Call();
  StartFight();
  Run(WaveStartBtnHide(), "WaveStart");
}

// Lets the player give orders to the troops, a moment after the start.
Routine Battle::WaveStartBtnHide() {
  co_await Seconds(1.3f);
  if (field.hasJoystick) co_return;  // the party follows the joystick, not these orders
  for (Button* orderButton :
       {TheHud().CommandGo.Get(), TheHud().CommandBack.Get(), TheHud().CommandHold.Get()})
    if (orderButton) orderButton->SetInteractable(true);
}

Routine Battle::SpawnGroups(std::function<GroupSpawn()> nextSpawn) {
  while (true) {
    const GroupSpawn spawn = nextSpawn();
    if (spawn.group) Spawner().SpawnGroup(*spawn.group, spawn.position, spawn.rule);
    if (spawn.nextSpawnTime == GroupSpawn::NextSpawnTime::Never) break;
    if (spawn.nextSpawnTime == GroupSpawn::NextSpawnTime::WhenNoEnemyIsLeft)
      co_await WaitUntilNoEnemyIsLeft();
    if (spawn.pause > 0) co_await Seconds(spawn.pause);
    else co_await NextFrame();
  }
  StartWinChecks();
}

Routine Battle::WaitUntilNoEnemyIsLeft() {
  do co_await Seconds(0.5f);
  while (IsAnyEnemyLeft());
  Battles::Instance().DestroyEnemyFunc();
  TargetLists::Instance().MobListClear();
}

void Battle::StartClock(Ref<Label> label) { Run(Counter(label), kClockTag); }

Routine Battle::Counter(Ref<Label> label) {
  for (remainTime = field.timeLimit; remainTime > 0; --remainTime) {
    ShowText(label, SecondToTime(remainTime));
    co_await Seconds(1);
  }
  ShowText(label, SecondToTime(0));
  OnTimeLimit();
}

std::string SecondToTime(int time) { return fmt::format("{:02} : {:02}", time / 60, time % 60); }

bool Battle::IsAnyEnemyLeft() {
  const Object* container = Spawner().EnemyContainer;
  if (!container) return false;
  for (const Object* group : container->Children())
    for (const Object* enemy : group->Children())
      if (enemy->IsActiveSelf()) return true;
  return false;
}

// Once all enemies are dead, IsWon() only waits until their bodies have disappeared. In a dungeon it may also
// wait until the party reaches the exit, and the battle can still be lost.
bool Battle::IsVictoryCertain() const {
  return areAllSpawned && (IsWon() || (!field.hasDungeonRules && TargetLists::Instance().IsEmpty()));
}

void Battle::StartWinChecks() {
  areAllSpawned = true;
  EnterState(State::SpawnEnd);
  Run(checkClearOver(), kClearTag);
}

Routine Battle::checkClearOver() {
  // Short enough that the troops cheer while the last body still lies there.
  constexpr float kCheckSeconds = 0.25f;
  bool isCheering = false;
  do {
    co_await Seconds(kCheckSeconds);
    if (!isCheering && TargetLists::Instance().IsEmpty()) {
      isCheering = true;
      FieldUnits::Instance().Cheer();
      GameSignals::Instance().lastEnemyDied.Call();
    }
  } while (!IsWon());
  Win();
}

void Battle::Win() {
  if (IsOver()) return;
  StopFight();
  state = State::Clear;
  Flow().isGaming = false;
  OnWon();
}

void Battle::StopFight() {
  for (const Tag& tag : {kSpawnTag, kClearTag, kClockTag, Tag("WaveStart"), Attack::kFieldUnitAttackTag,
                         Attack::kWallUnitAttackTag})
    Routines::Kill(tag);
  Battles::Instance().onEnd.Call();
  Hide(Battles::Instance().Joystick);  // the party must not walk behind the result panel
  Sound().StopArrowSound();
  Sound().StopSequences();
  World::Current().clock.SetScale(1);
  CastleManager::Instance()->StopRegenHpMpCoroutine();
  FieldUnits::Instance().OffHpBar();
}

void Battle::DoublePendingRewards() {
  for (Reward& reward : pendingRewards_) reward.amount *= 2;
}

void Battle::GameOver() {
  if (IsOver() || IsVictoryCertain()) return;
  StopFight();
  state = State::Die;
  Flow().isGameOver = true;
  Flow().isGaming = false;
  Flow().clearCount = 0;
  Sound().SPlayGameOverBGM();
  HideShownObjects();
  TargetLists::Instance().MobListClear();
  OnLostOrLeft();
  TroopOrders::Instance().CommandTanker(TroopOrder::Stop);
  CameraViews::Instance().StopTrackingTroop();
  OnLost();

  if (EffectTemplates::DebrisEffect)
    Flow().tempEffect1 = World::Current().pool.Spawn(*EffectTemplates::DebrisEffect, nullptr,
                                                     [](Object& dust) { dust.SetPosition({}); });
  TheHud().ShowCanvases(false);
  Run(OnGameOverUI(), "GameOver");
}

Routine Battle::OnGameOverUI() {
  co_await Seconds(kDefeatPanelDelay);
  co_await PanelStack::WaitUntilQuitQuestionCloses();
  StatisticsManager::Instance()->ShowStatistics();
  ShowDefeat();
}

void Battle::TreatAsLostUnlessOver() {
  if (!IsOver()) OnLostOrLeft();
}

void Battle::Quit() {
  Sound().SPlayUI();
  TreatAsLostUnlessOver();
  GoHome();
}

void Battle::GoHome() {
  Battles& battles = Battles::Instance();
  GameFlow& flow = GameFlow::Instance();
  StopFight();
  CamShake::Instance()->StopShake();
  CamShake::Instance()->StopGameOverShake();
  flow.isGameOver = flow.isGaming = false;
  flow.clearCount = 0;
  World::Current().pool.Despawn(std::exchange(flow.tempEffect1, {}));
  Sound().efxSource3.Stop();

  GameSignals::Instance().playerLeftBattle.Call();
  HideShownObjects();
  StatisticsManager::Instance()->CloseStat();
  TheHud().ShowCanvases(true);
  CameraViews::Instance().StopTrackingTroop();

  Spawner().numOfSpawn = 0;
  TargetLists::Instance().MobListClear();
  battles.DestroyEnemyFunc();
  ProjectileBase::DespawnProjectiles();
  CombatText::Instance()->Clear();
  HitEffects::Instance().Clear();
  ExpSparks::Instance().Clear();
  ClearEffects();
  for (const Ref<Object>& obstacle : battles.gateObstacles) Show(obstacle);
  CastleManager::Instance()->StopSinkCastle();
  CastleManager::Instance()->ResetCastlePosition();
  CastleManager::Instance()->ResetHpMp();
  battles.ClearRunningBattle();
  FieldUnits::Instance().EndEffects();
  RestoreAfterBattle();
  World::Current().Destroy(object);
}

}  // namespace drask
