#include "engine/look/Visible.h"

#include "engine/object/World.h"

namespace engine {
namespace {

// A strip between two points that turns its flat side to the camera.
void AddStrip(DrawList& list, glm::vec3 from, glm::vec3 to, glm::vec3 side0, glm::vec3 side1, Colour colour0,
              Colour colour1) {
  const RibbonPoint a{from - side0, colour0}, b{from + side0, colour0}, c{to - side1, colour1},
      d{to + side1, colour1};
  list.ribbons.insert(list.ribbons.end(), {a, b, c, b, d, c});
}

// Ribbons have a colour of their own, but fade with their object.
float AlphaOf(Colour ribbon, const Appearance& look) { return ribbon.a / 255.0f * look.tint.a / 255.0f; }

glm::vec3 SideOf(glm::vec3 direction, glm::vec3 toEye, float halfWidth) {
  const glm::vec3 side = glm::cross(direction, toEye);
  const float length = glm::length(side);
  return length > 1e-6f ? side * (halfWidth / length) : glm::vec3(halfWidth, 0, 0);
}

}  // namespace

float ScaleOf(const glm::mat4& transform) {
  return std::max({glm::length(glm::vec3(transform[0])), glm::length(glm::vec3(transform[1])),
                   glm::length(glm::vec3(transform[2]))});
}

void Visible::OnEnable() {
  isFresh_ = true;
  if (index_ >= 0) return;
  std::vector<Visible*>& visibles = object->world.renderLists.visibles;
  index_ = static_cast<int>(visibles.size());
  visibles.push_back(this);
}

void Visible::OnDisable() { Leave(); }

Visible::~Visible() { Leave(); }

void Visible::Leave() {
  if (index_ < 0) return;
  std::vector<Visible*>& visibles = object->world.renderLists.visibles;
  visibles[index_] = visibles.back();
  visibles[index_]->index_ = index_;
  visibles.pop_back();
  index_ = -1;
}

void Visible::OnStep() {
  if (!moves || !object->world.renderLists.isDrawn) return Component::OnStep();
  const glm::mat4 now = object->WorldMatrix();
  constexpr float kFarthest = 3;  // units per step: a longer move is a jump, and not drawn in between
  const glm::vec3 moved(now[3] - after_[3]);
  before_ = isFresh_ || glm::dot(moved, moved) > kFarthest * kFarthest ? now : after_;
  after_ = now;
  isFresh_ = false;
}

glm::mat4 Visible::TransformAt(float stepShare) const {
  if (!moves || isFresh_) return object->WorldMatrix();
  glm::mat4 transform = before_ * (1 - stepShare) + after_ * stepShare;
  // Restores the size: between two rotations the mixed matrix is too small, and flat after a half turn.
  for (int axis = 0; axis < 3; ++axis) {
    const float size = glm::mix(glm::length(before_[axis]), glm::length(after_[axis]), stepShare);
    const float blended = glm::length(transform[axis]);
    transform[axis] = blended > 1e-3f * size ? transform[axis] * (size / blended) : after_[axis];
  }
  return transform;
}

void Model::Draw(DrawList& list, const glm::mat4& transform, const Moment&) {
  const JointRows rows = ToRows(transform);
  const Mesh& shape = MeshLibrary::Get(mesh);
  const bool isFar = !shape.isGround &&  // which has no simplified mesh
                     list.IsFar(glm::vec3(transform * glm::vec4(shape.centre, 1)),
                                shape.radius * ScaleOf(transform), list.detailFrom);
  list.AddMesh(mesh, list.AddJoints({&rows, 1}), look, isFar);
}

float Model::Reach() const {
  const Mesh& shape = MeshLibrary::Get(mesh);
  return glm::length(shape.centre) + shape.radius;
}

void Line::Draw(DrawList& list, const glm::mat4& transform, const Moment& moment) {
  const Colour seen = colour.WithAlpha(AlphaOf(colour, look));
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const glm::vec3 from(transform * glm::vec4(points[i], 1)), to(transform * glm::vec4(points[i + 1], 1));
    const glm::vec3 side = SideOf(to - from, moment.eye - from, width / 2);
    AddStrip(list, from, to, side, side, seen, seen);
  }
}

void Trail::OnEnable() {
  Visible::OnEnable();
  Clear();
}

void Trail::Draw(DrawList& list, const glm::mat4& transform, const Moment& moment) {
  std::erase_if(points_, [&](const Point& point) { return moment.now - point.time > life; });
  const glm::vec3 here(transform[3]);
  if (isOn && (points_.empty() || glm::distance(points_.back().position, here) > 0.05f))
    points_.push_back({here, moment.now});
  if (points_.size() < 2) return;
  // Even before it has its full length, the trail ends in a point.
  const double span = std::max(moment.now - points_.front().time, 1e-3);
  for (size_t i = 0; i + 1 < points_.size(); ++i) {
    const Point &from = points_[i], &to = points_[i + 1];
    const float old = static_cast<float>((moment.now - from.time) / span);
    const float young = static_cast<float>((moment.now - to.time) / span);
    const glm::vec3 side = SideOf(to.position - from.position, moment.eye - to.position, width / 2);
    const float alpha = AlphaOf(colour, look);
    AddStrip(list, from.position, to.position, side * (1 - old), side * (1 - young),
             colour.WithAlpha(alpha * (1 - old)), colour.WithAlpha(alpha * (1 - young)));
  }
}

}  // namespace engine
