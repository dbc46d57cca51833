// Shows how long the bought days of higher game speed still last.
#pragma once

#include "engine/object/Object.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class AccDisplayer : public engine::Component {
 public:
  engine::Ref<engine::Label> label, timeText;  // a fixed caption, and the time
  void UpdateTime();

  void OnEnable() override { UpdateTime(); }
  void OnFrame() override { UpdateTime(); }
};

}  // namespace drask
