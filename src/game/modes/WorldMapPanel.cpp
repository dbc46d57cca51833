#include "game/modes/WorldMapPanel.h"

namespace drask {

void OpenWorldMap() {
  if (auto* map = PanelOf<WorldMapPanel>()) map->Open();
}

}  // namespace drask
