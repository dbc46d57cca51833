#include "game/stages/StageField.h"

namespace drask {

StageField StageFields::At(StageId stage, int level) const {
  const auto& fields = makeLevelFields[static_cast<size_t>(stage.kind)];
  if (!fields) return {};
  std::vector<StageField> levels = fields(stage.number);
  return level >= 1 && level <= std::ssize(levels) ? std::move(levels[level - 1]) : StageField();
}

}  // namespace drask
