#include "game/stages/StageField.h"

namespace drask {

StageField StageFields::At(StageId stage, int level) const {
  const auto& makeFields = makeStageFields[static_cast<size_t>(stage.kind)];
  if (!makeFields) return {};
  std::vector<StageField> levels = makeFields(stage.number);
  return level >= 1 && level <= std::ssize(levels) ? std::move(levels[level - 1]) : StageField();
}

}  // namespace drask
