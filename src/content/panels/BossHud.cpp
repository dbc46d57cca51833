#include "game/modes/BossHud.h"

#include "content/panels/ModePanels.h"

namespace drask {

using namespace engine;

void BuildBossHud(const ModeLayers& layers) {
  BossHud& bossHud = *BossHud::Instance();
  Object& root = kit::Group(layers.overlay, "BossBoard", place::At(place::Top, {0, 0}, {520, 110}));
  Label& time = mode::ClockLabel(root, "Time");
  time.object->Parent()->SetActive(true);  // the clock is shown and hidden with the root
  bossHud.RaidTime = &time;
  // To the left of the plate with the enemies' level.
  const Placement placement = place::At(place::Top, {-60, -67}, {380, 28});
  bossHud.RaidBossHealth = &kit::Bar(root, "Health", placement, Colour(0xe2574c));
  bossHud.RaidBossHealthText = &kit::Text(root, "Amount", placement, "", text_size::Normal).Outlined();
  root.SetActive(false);
  bossHud.root = &root;
}

}  // namespace drask
