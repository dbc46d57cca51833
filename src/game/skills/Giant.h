// A hero who grows into a giant for a while. Within a second he reaches the size that was asked for last; off
// the field he has his own again.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class Giant : public engine::Component {
 public:
  static Giant& Of(engine::Object& unit);

  void GrowTo(float times);  // of his own size

  void OnFrame() override;
  void OnDisable() override;

 private:
  glm::vec3 own_{1};
  float size_ = 1, wanted_ = 1;
};

}  // namespace drask
