#include "game/stages/LandAndEnemies.h"

namespace drask {

LandAndEnemies LandAndEnemiesTable::At(StageId stage, int battleInStage) const {
  const auto& makeForStage = makeLandsAndEnemies[static_cast<size_t>(stage.kind)];
  if (!makeForStage) return {};
  std::vector<LandAndEnemies> perBattle = makeForStage(stage.number);
  return battleInStage >= 1 && battleInStage <= std::ssize(perBattle)
             ? std::move(perBattle[battleInStage - 1])
             : LandAndEnemies();
}

}  // namespace drask
