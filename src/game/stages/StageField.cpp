#include "game/stages/StageField.h"

namespace drask {

StageField StageFields::At(StageId stage, int battleInStage) const {
  const auto& makeForStage = makeStageFields[static_cast<size_t>(stage.kind)];
  if (!makeForStage) return {};
  std::vector<StageField> perBattle = makeForStage(stage.number);
  return battleInStage >= 1 && battleInStage <= std::ssize(perBattle)
             ? std::move(perBattle[battleInStage - 1])
             : StageField();
}

}  // namespace drask
