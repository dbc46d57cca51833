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

void DrawStanding(const FigureLook& look, const glm::vec3& position, DrawList& list) {
  const std::array<glm::mat4, kJoints> joints = AtRest(look);
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) rows[i] = ToRows(glm::translate(glm::mat4(1), position) * joints[i]);
  list.AddMesh(FigureMesh(look), list.AddJoints(rows), {});
}

// From the left: what the right hand holds stands beside the face, not before it.
void FrameFaces(DrawList& list, float height, float half) {
  Portrait::Frame(list, {-0.9f, height + 0.9f, 4}, {0, height, 0}, half);
}

// Siege engines from the side, where their arm or bow shows, and up to the stone or the king's flag.
void FrameEngine(const FigureLook& look, DrawList& list, float share) {
  const bool throws = look.body == Body::Catapult;
  const float half = look.hasCrown ? 1.54f : throws ? 1.36f : 1.18f;
  const float middle = half - 0.25f;
  Portrait::Frame(list, {-3.2f, middle + 1.45f, 2.4f}, {0, middle, throws ? -0.24f : 0}, half * share);
}

// The height of a portrait's centre, and half the height of what it shows.
struct Framing {
  float middle, half;
};

// Close enough to know the face, far enough for what the hands hold, and for horns, crowns and stings.
Framing FramingOf(const FigureLook& look) {
  if (look.body == Body::Dragon) return {1.75f, 1.25f};
  if (look.body == Body::Scorpion) return {1.04f, 1.1f};
  if (look.mount != Mount::None) return {2.06f, 1.1f};
  if (IsLow(look)) return {0.75f, 1.05f};
  return {1.5f, 0.94f};
}

void DrawPortrait(const FigureLook& look, DrawList& list, float share = 1) {
  DrawStanding(look, {}, list);
  if (look.body == Body::Catapult || look.body == Body::Ballista) return FrameEngine(look, list, share);
  const auto [middle, half] = FramingOf(look);
  FrameFaces(list, middle, half * share);
}

}  // namespace

Figure& BuildFigure(Object& object, const FigureLook& look) {
  Figure& figure = object.Add<Figure>(FigureMesh(look), FigureSkeleton(look), FigureStance(look));
  figure.size = look.size * kFigureScale;
  figure.look.glow = look.rimLight;
  return figure;
}

void DressFigure(Figure& figure, const FigureLook& look) {
  figure.mesh = FigureMesh(look);
  figure.skeleton = FigureSkeleton(look);
  figure.stance = FigureStance(look);
  figure.size = look.size * kFigureScale;
}

Shape StatueShape(const FigureLook& look) {
  return FigureShape(look).BakePose(AtRest(look)).Scale(look.size);
}

Picture FigurePortrait(const FigureLook& look) {
  return Portrait::Declare(fmt::format("portrait {}", look.name),
                           [look](DrawList& list) { DrawPortrait(look, list); });
}

Picture SpeakerPortrait(const FigureLook& look) {
  return Portrait::Declare(fmt::format("speaker {}", look.name),
                           [look](DrawList& list) { DrawPortrait(look, list, 0.78f); });
}

Picture SpeakersPortrait(const FigureLook& left, const FigureLook& right) {
  return Portrait::Declare(fmt::format("speakers {}, {}", left.name, right.name),
                           [left, right](DrawList& list) {
                             DrawStanding(left, {0.46f, 0, -0.18f}, list);
                             DrawStanding(right, {-0.34f, 0, 0.14f}, list);
                             FrameFaces(list, 1.5f, 0.94f);
                           });
}

}  // namespace content
