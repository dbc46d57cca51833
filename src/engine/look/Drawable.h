// Base class of the components that are drawn in the world: models, figures, particles, trails. Without a
// window, they are neither drawn nor interpolated.
#pragma once

#include "engine/look/DrawList.h"
#include "engine/object/Object.h"

namespace engine {

class Drawable : public Component {
 public:
  // Tint, fading, outline, and the colours of a unit that is frozen, poisoned or has lost armor. Written by
  // the game logic, read when the object is drawn.
  Appearance appearance;
  // Whether the object's position is interpolated between two steps. Buildings stand still.
  bool objectMoves = true;

  struct DrawContext {
    double now = 0;          // game seconds
    float delta = 0;         // since the last frame
    float stepFraction = 0;  // between the last two steps
    glm::vec3 eye{0};        // the camera's position
    // Draw is called to find what the player tapped, not to show it: a figure that is just appearing already
    // has its full size.
    bool isRayTest = false;
  };
  virtual void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) = 0;
  // Radius of a sphere around the object. The object isn't drawn while the sphere is out of view.
  virtual float BoundingRadius() const { return 3; }

  glm::mat4 TransformAt(float stepFraction) const;

  void OnEnable() override;
  void OnDisable() override;
  void OnStep() override;
  void OnStoreInitialValues() override { initialValues_ = appearance; }
  void OnReuse() override { appearance = initialValues_; }
  ~Drawable() override;

 protected:
  // The object is drawn where it is now, instead of gliding there from where it was last.
  void SkipInterpolation() { skipsInterpolation_ = true; }

 private:
  void RemoveFromRenderLists();

  int index_ = -1;  // in RenderLists::drawables
  Appearance initialValues_;
  bool skipsInterpolation_ = true;  // until the next step: there is no last position to move from
  glm::mat4 previousTransform_{1}, currentTransform_{1};
};

// The largest scale of a transform.
float ScaleOf(const glm::mat4& transform);

// One rigid mesh: a wall, a tree, an arrow.
class Model : public Drawable {
 public:
  explicit Model(MeshId newMesh, bool isMoving = false) : mesh(newMesh) { objectMoves = isMoving; }
  MeshId mesh;

  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override;
};

// A ribbon through points in the object's own space: the circle of an attack range.
class Line : public Drawable {
 public:
  std::vector<glm::vec3> points;
  Colour colour{0xffffff, 0.8f};
  float width = 0.12f;

  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override { return 1e6f; }
};

// The ribbon that a flying or swinging thing leaves behind it for a moment.
class Trail : public Drawable {
 public:
  Colour colour{0xffffff, 0.7f};
  float width = 0.16f;
  float life = 0.25f;  // seconds
  bool isOn = true;

  void Clear() { points_.clear(); }
  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override { return 1e6f; }
  void OnEnable() override;

 private:
  struct Point {
    glm::vec3 position;
    double time;
  };
  std::vector<Point> points_;
};

}  // namespace engine
