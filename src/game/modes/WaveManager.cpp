#include "game/modes/WaveManager.h"

#include "game/core/News.h"
#include "game/core/Options.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/SkillEffects.h"

namespace drask {

using namespace engine;

void WaveManager::OnCreate() {
  constexpr int kDelayAtCastle = 2;  // seconds, while the first enemies come
  stage = object;
  News::Instance().wallsBroken.Add(object, [this] { GameOver(); });
  onBegin.Add(object, [this] {
    if (Options::Instance().isAutoSkillOn)
      AutoSkillHelper::Instance()->AutoSkillOn(field().IsAtCastle() ? kDelayAtCastle : 0);
  });
  onEnd.Add(object, [] {
    AutoSkillHelper::Instance()->AutoSkillOff();
    EndSkillEffects();
  });
}

void WaveManager::OnEnable() {
  const auto table = [this]<class T>(T*& holder) {
    holder = object->Get<T>();
    if (!holder) holder = &object->Add<T>();  // an empty table: nobody comes
  };
  table(waveData);
  table(waveDataLoop);
  table(infinityWaveData);
  table(infinityWaveDataLoop);
  InitWaveManagerButtons();
}

void WaveManager::InitWaveManagerButtons() { Routines::Keep(_initButtons, _initWavemanagerButtons()); }

Routine WaveManager::_initWavemanagerButtons() {
  co_await NextFrame();
  co_await NextFrame();
  BindSkipButtons();
}

int WaveManager::ChildCountActive(const Object& object) {
  const auto& children = object.Children();
  return static_cast<int>(std::count_if(children.begin(), children.end(),
                                        [](const Object* child) { return child->IsActiveSelf(); }));
}

// `Instance()` of the base classes.
TargetLists& TargetLists::Instance() { return *WaveManager::Instance(); }
Battles& Battles::Instance() { return *WaveManager::Instance(); }
BattleStarts& BattleStarts::Instance() { return *WaveManager::Instance(); }
EnemySpawner& EnemySpawner::Instance() { return *WaveManager::Instance(); }
SkipOffer& SkipOffer::Instance() { return *WaveManager::Instance(); }
MithrilOffer& MithrilOffer::Instance() { return *WaveManager::Instance(); }
EventEarnings& EventEarnings::Instance() { return *WaveManager::Instance(); }

}  // namespace drask
