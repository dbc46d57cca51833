// Blurs the world behind its panel while the panel is open.
#pragma once

#include "engine/look/Camera.h"
#include "engine/ui/Image.h"

namespace drask {

class BlurRenderer : public engine::Component {
 public:
  engine::Ref<engine::Camera> blurCamera;
  engine::Ref<engine::Image> blurMaterial;  // covers the whole window

  void OnStart() override {
    if (blurCamera && blurMaterial) blurMaterial->SetSprite(kView);
  }
  void OnEnable() override { Show(kView); }
  void OnDisable() override { Show({}); }

 private:
  static constexpr const char* kView = "soft world";

  void Show(const engine::Picture& picture) {
    if (blurCamera) blurCamera->picture = picture;
  }
};

}  // namespace drask
