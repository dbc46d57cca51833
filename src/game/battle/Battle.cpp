#include "game/battle/Battle.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/GameFlow.h"
#include "game/core/News.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"

namespace drask {

using namespace engine;

namespace {

GameFlow& Flow() { return GameFlow::Instance(); }
Hud& TheHud() { return Hud::Instance(); }

const Tag kSpawnTag = "MonsterSpawn", kClearTag = "checkClearCoroutine";
constexpr float kDefeatSeconds = 2;  // before its panel opens

EnemySpawner& Spawner() { return EnemySpawner::Instance(); }
SoundManager& Sound() { return *SoundManager::Instance(); }

void HideBattleNews() {
  const EnemySpawner& spawner = Spawner();
  Hide(spawner.DraskAlert, spawner.WaveProgress, spawner.EnemyLv, spawner.MonsterNum, spawner.newcomer,
       Battles::Instance().Joystick);
}

}  // namespace

void Battle::Run(Routine routine, const Tag& tag) {
  Routines::Run(std::move(routine), {.tag = tag, .owner = object});
}

void Battle::RunSpawner(Routine routine) { Run(std::move(routine), kSpawnTag); }

void Battle::Start() {
  EnemySpawner& spawner = Spawner();
  isWaiting = false;
  TargetLists::Instance().MobListClear();
  spawner.NumDeathEnemy = spawner.NumBossEnemy = spawner.numOfSpawn = 0;
  Flow().isCastleMode = Flow().isTownMode = false;
  Flow().isGaming = true;
  Sound().StopBGM();
  Sound().SPlayWaveStart();
  SetView();
  Play();
  Battles::Instance().onBegin.Call();
  TakePlaces();
  Run(WaveStartBtnHide(), "WaveStart");
}

Routine Battle::WaveStartBtnHide() {
  co_await Seconds(1.3f);
  for (Button* start : {TheHud().WaveStartBtn.Get(), ModeScreens::Instance().InfinityStartBtn.Get()})
    if (start) start->SetInteractable(false);
  for (Button* order : {TheHud().CommandGo.Get(), TheHud().CommandBack.Get(), TheHud().CommandHold.Get()})
    if (order) order->SetInteractable(true);
}

bool Battle::AnyoneLives() {
  const Object* container = Spawner().EnemyContainer;
  if (!container) return false;
  for (const Object* group : container->Children())
    for (const Object* enemy : group->Children())
      if (enemy->IsActiveSelf()) return true;
  return false;
}

void Battle::EndSpawning() {
  state = State::SpawnEnd;
  Run(checkClearOver(), kClearTag);
}

Routine Battle::checkClearOver() {
  // The last body still lies there when they begin to cheer.
  constexpr float kLook = 0.25f;
  bool isCheering = false;
  do {
    co_await Seconds(kLook);
    if (!isCheering && TargetLists::Instance().IsEmpty()) isCheering = true, FieldUnits::Instance().Cheer();
  } while (AnyoneLives());
  Cease();
  state = State::Clear;
  Flow().isGaming = false;
  Won();
}

void Battle::Cease() {
  for (const Tag& tag : {kSpawnTag, kClearTag, Tag("WaveStart")}) Routines::Kill(tag);
  Routines::Kill(Tag("Counter"));  // the clocks of the timed modes
  Battles::Instance().onEnd.Call();
  Sound().StopArrowSound();
  World::Current().clock.SetScale(1);
  CastleManager::Instance()->StopRegenHpMpCoroutine();
  FieldUnits::Instance().OffHpBar();
}

void Battle::OweDouble() {
  for (Reward& reward : owed_) reward.amount *= 2;
}

void Battle::GameOver() {
  if (IsOver()) return;
  Cease();
  state = State::Die;
  Flow().isGameOver = true;
  Flow().isGaming = false;
  Flow().clearCount = 0;
  Sound().SPlayGameOverBGM();
  HideBattleNews();
  TargetLists::Instance().MobListClear();
  NotWon();
  TroopOrders::Instance().CommandTanker(0);
  CameraViews::Instance().StopTrackingTroop();
  Lost();

  if (EffectTemplates::DebrisEffect)
    Flow().tempEffect1 = World::Current().pool.Spawn(*EffectTemplates::DebrisEffect, nullptr,
                                                     [](Object& dust) { dust.SetPosition({}); });
  TheHud().ShowCanvases(false);
  if (Camera* camera = CameraViews::Instance().MainCamera) camera->isOrthographic = false;
  Run(OnGameOverUI(), "GameOver");
}

Routine Battle::OnGameOverUI() {
  co_await Seconds(kDefeatSeconds);
  StatisticsManager::Instance()->ShowStatistics();
  ShowDefeat();
}

void Battle::Quit() {
  Sound().SPlayUI();
  if (!IsOver()) NotWon();
  GoHome();
}

void Battle::GoHome() {
  Battles& battles = Battles::Instance();
  GameFlow& flow = GameFlow::Instance();
  Cease();
  CamShake::Instance()->StopShake();
  CamShake::Instance()->StopGameOverShake();
  flow.isGameOver = flow.isGaming = false;
  flow.clearCount = 0;
  World::Current().pool.Despawn(std::exchange(flow.tempEffect1, {}));
  Sound().efxSource3.Stop();

  News::Instance().battleLeft.Call();
  HideBattleNews();
  StatisticsManager::Instance()->CloseStat();
  TheHud().ShowCanvases(true);
  CameraViews::Instance().StopTrackingTroop();

  Spawner().numOfSpawn = 0;
  TargetLists::Instance().MobListClear();
  battles.DestroyEnemyFunc();
  for (const Ref<Object>& obstacle : battles.gateObstacles) Show(obstacle);
  CastleManager::Instance()->StopSinkCastle();
  CastleManager::Instance()->ResetCastlePosition();
  CastleManager::Instance()->ResetHpMp();
  battles.Forget();
  Return();
}

}  // namespace drask
