// The player's social network. The game pauses while the network's pages cover it.
#pragma once

#include "engine/object/World.h"

namespace drask {

class SocialHelper : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace drask
