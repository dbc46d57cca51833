#include "game/battle/modes/Battle.h"

#include "game/battle/modes/BattlePanels.h"
#include "game/battle/modes/SetGameOverUI.h"
#include "game/battle/modes/SetInfinityRewardUI.h"
#include "game/battle/modes/SetRewardPanel.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/TroopOrders.h"
#include "game/battle/waves/NewcomerPanels.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/GameFlow.h"
#include "game/core/News.h"
#include "game/core/Options.h"
#include "game/services/SoundManager.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/SkillPanels.h"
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
constexpr float kAutoSkillDelay = 2;

WaveManager& Wave() { return *WaveManager::Instance(); }
SoundManager& Sound() { return *SoundManager::Instance(); }

void HideBattleNews() {
  const WaveManager& wave = Wave();
  const NewcomerPanels& newcomers = NewcomerPanels::Instance();
  Hide(wave.DraskAlert, wave.WaveProgress, wave.EnemyLv, wave.MonsterNum, wave.Joystick,
       newcomers.EnemyInfoPanel, newcomers.KingInfoPanel);
}

}  // namespace

void Battle::Run(Routine routine, const Tag& tag) {
  Routines::Run(std::move(routine), {.tag = tag, .owner = object});
}

void Battle::RunSpawner(Routine routine) { Run(std::move(routine), kSpawnTag); }

void Battle::Start() {
  WaveManager& wave = Wave();
  isWaiting = false;
  wave.MobListClear();
  wave.NumDeathEnemy = wave.NumBossEnemy = wave.numOfSpawn = 0;
  Flow().isCastleMode = GameFlow::Instance().isTownMode = false;
  Flow().isGaming = true;
  Sound().StopBGM();
  Sound().SPlayWaveStart();
  SetView();
  Play();
  if (Options::Instance().isAutoSkillOn) AutoSkillHelper::Instance()->AutoSkillOn(kAutoSkillDelay);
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
  const Object* container = Wave().EnemyContainer;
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
  do co_await Seconds(0.5f);
  while (AnyoneLives());
  Cease();
  state = State::Clear;
  Flow().isGaming = false;
  Won();
}

void Battle::Cease() {
  for (const Tag& tag : {kSpawnTag, kClearTag, Tag("WaveStart")}) Routines::Kill(tag);
  Wave().KillCounter();
  AutoSkillHelper::Instance()->AutoSkillOff();
  EndSkillEffects();
  Sound().StopArrowSound();
  World::Current().clock.SetScale(1);
  CastleManager::Instance()->StopRegenHpMpCoroutine();
  FieldUnits::Instance().OffHpBar();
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
  Wave().MobListClear();
  NotWon();
  TroopOrders::Instance().CommandTanker(0);
  CameraViews::Instance().StopTrackingTroop();
  Lost();

  if (EffectTemplates::DebrisEffect)
    Flow().tempEffect1 = World::Current().pool.Spawn(*EffectTemplates::DebrisEffect, nullptr,
                                                     [](Object& dust) { dust.SetPosition({}); });
  TheHud().ShowCanvases(false);
  const SkillPanels& skills = SkillPanels::Instance();
  Hide(skills.SkillPanelLeft, skills.SkillPanelLeft2, skills.SkillPanelRight, skills.SkillIconContainer);
  if (Camera* camera = CameraViews::Instance().MainCamera) camera->isOrthographic = false;
  Run(OnGameOverUI(), "GameOver");
}

void Battle::ShowDefeat() {
  SetGameOverUI* panel = BattlePanels::Instance().GameOverUI;
  if (!panel) return;
  Show(panel);
  panel->Refresh();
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
  WaveManager& wave = Wave();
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
  const BattlePanels& results = BattlePanels::Instance();
  Hide(results.GameOverUI, results.ConquerRewardPanel, ModeScreens::Instance().InfinityRewardPanel);
  StatisticsManager::Instance()->CloseStat();
  TheHud().ShowCanvases(true);
  CameraViews::Instance().StopTrackingTroop();

  wave.numOfSpawn = 0;
  wave.MobListClear();
  wave.DestroyEnemyFunc();
  for (const Ref<Object>& obstacle : wave.gateObstacles) Show(obstacle);
  CastleManager::Instance()->StopSinkCastle();
  CastleManager::Instance()->ResetCastlePosition();
  CastleManager::Instance()->ResetHpMp();
  wave.Forget();
  Return();
}

}  // namespace drask
