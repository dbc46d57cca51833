#include "content/figures/BuildFigure.h"

namespace content {

using namespace engine;

namespace {

MeshId FigureMesh(const FigureLook& look) {
  return MeshLibrary::Declare(fmt::format("figure {}", look.name), [look] { return FigureShape(look); });
}

bool IsLow(const FigureLook& look) { return look.body >= Body::Beetle; }

std::array<glm::mat4, kJoints> AtRest(const FigureLook& look) {
  std::array<glm::mat4, kJoints> joints;
  SolvePose(FigureSkeleton(look), FindClip(FigureStance(look), "Idle").At(0), joints);
  return joints;
}

void Stand(const FigureLook& look, const glm::vec3& place, DrawList& list) {
  const std::array<glm::mat4, kJoints> joints = AtRest(look);
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) rows[i] = ToRows(glm::translate(glm::mat4(1), place) * joints[i]);
  list.AddMesh(FigureMesh(look), list.AddJoints(rows), {});
}

// From the left: what the right hand holds stands beside the face, not before it.
void LookAtFaces(DrawList& list, float height, float half) {
  Portrait::Frame(list, {-0.9f, height + 0.9f, 4}, {0, height, 0}, half);
}

// From the side, where its arm or bow shows, and as high as its stone or its king's flag.
void LookAtEngine(const FigureLook& look, DrawList& list, float share) {
  const bool throws = look.body == Body::Catapult;
  const float half = look.isKing ? 1.54f : throws ? 1.36f : 1.18f;
  const float middle = half - 0.25f;
  Portrait::Frame(list, {-3.2f, middle + 1.45f, 2.4f}, {0, middle, throws ? -0.24f : 0}, half * share);
}

// How high a portrait looks, and how much of the figure it holds to each side of that.
struct Cut {
  float middle, half;
};

// Close enough to know the face, far enough for what the hands hold, and for horns, crowns and stings.
Cut CutOf(const FigureLook& look) {
  if (look.body == Body::Dragon) return {1.75f, 1.25f};
  if (look.body == Body::Scorpion) return {1.04f, 1.1f};
  if (look.mount != Mount::None) return {2.06f, 1.1f};
  if (IsLow(look)) return {0.75f, 1.05f};
  return {1.5f, 0.94f};
}

void Sit(const FigureLook& look, DrawList& list, float share = 1) {
  Stand(look, {}, list);
  if (look.body == Body::Catapult || look.body == Body::Ballista) return LookAtEngine(look, list, share);
  const auto [middle, half] = CutOf(look);
  LookAtFaces(list, middle, half * share);
}

}  // namespace

Figure& BuildFigure(Object& object, const FigureLook& look) {
  Figure& figure = object.Add<Figure>(FigureMesh(look), FigureSkeleton(look), FigureStance(look));
  figure.size = look.size * kLargerThanLife;
  figure.look.glow = look.rim;
  return figure;
}

void DressFigure(Figure& figure, const FigureLook& look) {
  figure.mesh = FigureMesh(look);
  figure.skeleton = FigureSkeleton(look);
  figure.stance = FigureStance(look);
  figure.size = look.size * kLargerThanLife;
}

Shape StatueShape(const FigureLook& look) { return FigureShape(look).Cast(AtRest(look)).Scale(look.size); }

Picture FigurePortrait(const FigureLook& look) {
  return Portrait::Declare(fmt::format("portrait {}", look.name),
                           [look](DrawList& list) { Sit(look, list); });
}

Picture SpeakerPortrait(const FigureLook& look) {
  return Portrait::Declare(fmt::format("speaker {}", look.name),
                           [look](DrawList& list) { Sit(look, list, 0.78f); });
}

Picture SpeakersPortrait(const FigureLook& left, const FigureLook& right) {
  return Portrait::Declare(fmt::format("speakers {}, {}", left.name, right.name),
                           [left, right](DrawList& list) {
                             Stand(left, {0.46f, 0, -0.18f}, list);
                             Stand(right, {-0.34f, 0, 0.14f}, list);
                             LookAtFaces(list, 1.5f, 0.94f);
                           });
}

}  // namespace content
