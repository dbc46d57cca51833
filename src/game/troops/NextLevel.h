// What the next level of the castle or of a troop brings, on its card: hit points, a soldier, a better piece
// of gear, or strength alone.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/troops/TroopUpgrades.h"

namespace drask {

struct Gain {
  engine::Picture picture;
  std::string text;  // "+1 Soldier"
};
Gain NextGain(Track track);

class NextLevel : public engine::Component {
 public:
  NextLevel(Track track, engine::Image& icon, engine::Label& text)
      : track_(track), icon_(icon), text_(text) {}

  void OnCreate() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();

  Track track_;
  engine::Image& icon_;
  engine::Label& text_;
};

}  // namespace drask
