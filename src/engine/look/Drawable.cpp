#include "engine/look/Drawable.h"

#include "engine/object/World.h"

namespace engine {
namespace {

// The part of a ribbon between two points of its middle line. `side0` and `side1` lead from them to the edge.
void AddStrip(DrawList& list, glm::vec3 from, glm::vec3 to, glm::vec3 side0, glm::vec3 side1, Colour colour0,
              Colour colour1) {
  const RibbonPoint a{from - side0, colour0}, b{from + side0, colour0}, c{to - side1, colour1},
      d{to + side1, colour1};
  list.ribbons.insert(list.ribbons.end(), {a, b, c, b, d, c});
}

// The alpha of a ribbon, which has a colour of its own but fades with its object.
float AlphaOf(Colour ribbon, const Appearance& appearance) {
  return ribbon.a / 255.0f * appearance.tint.a / 255.0f;
}

// From the middle line of a ribbon to its edge. The ribbon's flat side faces the camera.
glm::vec3 EdgeOffset(glm::vec3 direction, glm::vec3 toCamera, float halfWidth) {
  const glm::vec3 side = glm::cross(direction, toCamera);
  const float length = glm::length(side);
  return length > 1e-6f ? side * (halfWidth / length) : glm::vec3(halfWidth, 0, 0);
}

}  // namespace

float ScaleOf(const glm::mat4& transform) {
  return std::max({glm::length(glm::vec3(transform[0])), glm::length(glm::vec3(transform[1])),
                   glm::length(glm::vec3(transform[2]))});
}

void Drawable::OnEnable() {
  skipsInterpolation_ = true;
  if (index_ >= 0) return;
  std::vector<Drawable*>& drawables = object->world.renderLists.drawables;
  index_ = static_cast<int>(drawables.size());
  drawables.push_back(this);
}

void Drawable::OnDisable() { RemoveFromRenderLists(); }

Drawable::~Drawable() { RemoveFromRenderLists(); }

void Drawable::RemoveFromRenderLists() {
  if (index_ < 0) return;
  std::vector<Drawable*>& drawables = object->world.renderLists.drawables;
  drawables[index_] = drawables.back();
  drawables[index_]->index_ = index_;
  drawables.pop_back();
  index_ = -1;
}

void Drawable::OnStep() {
  // Component::OnStep makes the world stop calling OnStep for this component.
  if (!objectMoves || !object->world.renderLists.isWorldDrawn) return Component::OnStep();
  const glm::mat4 transform = object->WorldMatrix();
  constexpr float kMaxMove = 3;  // world units per step: a longer move is a jump, and isn't interpolated
  const glm::vec3 movement(transform[3] - currentTransform_[3]);
  previousTransform_ = skipsInterpolation_ || glm::dot(movement, movement) > kMaxMove * kMaxMove
                           ? transform
                           : currentTransform_;
  currentTransform_ = transform;
  skipsInterpolation_ = false;
}

glm::mat4 Drawable::TransformAt(float stepFraction) const {
  if (!objectMoves || skipsInterpolation_) return object->WorldMatrix();
  glm::mat4 transform = previousTransform_ * (1 - stepFraction) + currentTransform_ * stepFraction;
  // Restores the length of each axis: the mix of two directions is shorter, down to 0 for opposite ones.
  for (int axis = 0; axis < 3; ++axis) {
    const float size =
        glm::mix(glm::length(previousTransform_[axis]), glm::length(currentTransform_[axis]), stepFraction);
    const float blended = glm::length(transform[axis]);
    transform[axis] = blended > 1e-3f * size ? transform[axis] * (size / blended) : currentTransform_[axis];
  }
  return transform;
}

void Model::Draw(DrawList& list, const glm::mat4& transform, const DrawContext&) {
  const JointRows rows = ToRows(transform);
  const Mesh& shape = MeshLibrary::Get(mesh);
  const bool isFar = !shape.isGround &&  // the ground has no simplified mesh
                     list.IsFar(glm::vec3(transform * glm::vec4(shape.centre, 1)),
                                shape.radius * ScaleOf(transform), list.minScreenFractionForDetail);
  list.AddMesh(mesh, list.AddJoints({&rows, 1}), appearance, isFar);
}

float Model::BoundingRadius() const {
  const Mesh& shape = MeshLibrary::Get(mesh);
  return glm::length(shape.centre) + shape.radius;
}

void Line::Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) {
  const Colour fadedColour = colour.WithAlpha(AlphaOf(colour, appearance));
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const glm::vec3 from(transform * glm::vec4(points[i], 1)), to(transform * glm::vec4(points[i + 1], 1));
    const glm::vec3 side = EdgeOffset(to - from, context.eye - from, width / 2);
    AddStrip(list, from, to, side, side, fadedColour, fadedColour);
  }
}

void Trail::OnEnable() {
  Drawable::OnEnable();
  Clear();
}

void Trail::Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) {
  std::erase_if(points_, [&](const Point& point) { return context.now - point.time > life; });
  const glm::vec3 position(transform[3]);
  if (isOn && (points_.empty() || glm::distance(points_.back().position, position) > 0.05f))
    points_.push_back({position, context.now});
  if (points_.size() < 2) return;
  // Even before it has its full length, the trail narrows to nothing at its end.
  const double span = std::max(context.now - points_.front().time, 1e-3);
  for (size_t i = 0; i + 1 < points_.size(); ++i) {
    const Point &from = points_[i], &to = points_[i + 1];
    const float fromAge = static_cast<float>((context.now - from.time) / span);
    const float toAge = static_cast<float>((context.now - to.time) / span);
    const glm::vec3 side = EdgeOffset(to.position - from.position, context.eye - to.position, width / 2);
    const float alpha = AlphaOf(colour, appearance);
    AddStrip(list, from.position, to.position, side * (1 - fromAge), side * (1 - toAge),
             colour.WithAlpha(alpha * (1 - fromAge)), colour.WithAlpha(alpha * (1 - toAge)));
  }
}

}  // namespace engine
