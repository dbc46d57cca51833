#include "game/battle/waves/Spawning.h"

#include "game/battle/waves/EnemySpawner.h"
#include "game/core/GameFlow.h"

namespace drask {

using namespace engine;

void Spawning::OnEnable() { Start(SeigeMonsterGenerator()); }

Routine Spawning::SeigeMonsterGenerator() {
  constexpr float kFirstGroupDelay = 1.5f, kDetectionRange = 60;
  co_await Seconds(kFirstGroupDelay);
  while (!GameFlow::Instance().isGameOver) {
    if (monster) {
      EnemySpawner& spawner = EnemySpawner::Instance();
      spawner.AddToRemaining(*monster);
      spawner.SpawnGroup(*monster, object->Position(),
                         {.detectionRange = kDetectionRange, .level = level, .outlined = Outlined::Flyers});
    }
    co_await Seconds(generateTerm);
  }
}

}  // namespace drask
