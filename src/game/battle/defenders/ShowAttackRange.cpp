#include "game/battle/defenders/ShowAttackRange.h"

#include "engine/ui/Selectable.h"
#include "game/battle/units/StatController.h"

namespace drask {

void ShowAttackRange::OnCreate() {
  auto* selectable = object->Get<engine::Selectable>();
  if (!selectable) return;
  selectable->onSelect.Add([this] { ShowAttackRangeFunc(); });
  selectable->onDeselect.Add([this] { DisableLineRenderer(); });
}

void ShowAttackRange::ShowAttackRangeFunc() {
  const auto* stats = object->GetInChildren<StatController>();
  if (!line || !stats) return;
  constexpr float kFirstDegrees = 20;
  xradius = zradius = stats->finalAttackRange;
  line->points.clear();
  for (int i = 0; i <= segments; i++) {
    const float angle =
        glm::radians(kFirstDegrees + 360.0f * static_cast<float>(i) / static_cast<float>(segments));
    line->points.emplace_back(std::sin(angle) * xradius, 0, std::cos(angle) * zradius);
  }
}

void ShowAttackRange::DisableLineRenderer() {
  if (line) line->points.clear();
}

}  // namespace drask
