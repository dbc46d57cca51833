// The player's level and the points that it gives to spend on stats.
#pragma once

#include "engine/object/Object.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class StatPanel {
 public:
  static StatPanel& Instance();

  engine::Ref<engine::Label> StatPoints, MaxStatPoints;

  void StatUpPointManager(int points);  // shows the unspent ones
  void InitUserLevel();                 // level, experience and points as they stand
  void ResetUserStatUI();               // every stat back to level 0
};

}  // namespace drask
