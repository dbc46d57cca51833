// Pauses the game while the pages of the player's social network cover it.
#pragma once

#include "engine/object/World.h"

namespace drask {

class SocialHelper : public engine::Component {
 public:
  void OnCreate() override;
};

}  // namespace drask
