// Makes a hero larger for a while. His size changes gradually; when he leaves the field, it is reset at once.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class UnitResizer : public engine::Component {
 public:
  static UnitResizer& Of(engine::Object& unit);

  void ResizeTo(float factor);  // 1 is his normal size

  void OnFrame() override;
  void OnDisable() override;

 private:
  glm::vec3 normalScale_{1};
  float size_ = 1, targetSize_ = 1;
};

}  // namespace drask
