// Lets a hero grow into a giant. His size changes within a second; when he leaves the field, it is reset at
// once.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class Giant : public engine::Component {
 public:
  static Giant& Of(engine::Object& unit);

  void GrowTo(float factor);  // 1 is his normal size

  void OnFrame() override;
  void OnDisable() override;

 private:
  glm::vec3 normalScale_{1};
  float size_ = 1, targetSize_ = 1;
};

}  // namespace drask
