// The friends' network that the player may belong to. While its pages cover the game, the game stands still.
#pragma once

#include "engine/object/World.h"

namespace drask {

class SocialHelper : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace drask
