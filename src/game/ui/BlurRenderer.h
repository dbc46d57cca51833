// Blurs the world behind its panel while the panel is open: the camera draws into a small picture, which
// looks blurred when it fills the window.
#pragma once

#include "engine/look/Camera.h"
#include "engine/ui/Image.h"

namespace drask {

class BlurRenderer : public engine::Component {
 public:
  engine::Ref<engine::Camera> blurCamera;
  engine::Ref<engine::Image> blurMaterial;  // covers the whole window

  void OnStart() override {
    if (blurCamera && blurMaterial) blurMaterial->SetSprite(kBlurredPicture);
  }
  void OnEnable() override { RenderTo(kBlurredPicture); }
  void OnDisable() override { RenderTo({}); }

 private:
  static constexpr const char* kBlurredPicture = "soft world";

  void RenderTo(const engine::Picture& picture) {
    if (blurCamera) blurCamera->picture = picture;
  }
};

}  // namespace drask
