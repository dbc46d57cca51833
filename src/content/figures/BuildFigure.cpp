#include "content/figures/BuildFigure.h"

#include "content/figures/Costume.h"

namespace content {

using namespace engine;

namespace {

MeshId FigureMesh(const FigureLook& look) {
  return MeshLibrary::Declare(fmt::format("figure {}", look.name), [look] { return FigureShape(look); });
}

std::array<glm::mat4, kJoints> RestPose(const FigureLook& look) {
  std::array<glm::mat4, kJoints> joints;
  SolvePose(FigureSkeleton(look), FindClip(FigureAnimationSet(look), "Idle").At(0), joints);
  return joints;
}

void DrawStanding(const FigureLook& look, const glm::vec3& position, DrawList& list) {
  const std::array<glm::mat4, kJoints> joints = RestPose(look);
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) rows[i] = ToRows(glm::translate(glm::mat4(1), position) * joints[i]);
  list.AddMesh(FigureMesh(look), list.AddJoints(rows), {});
}

// The camera looks from the figure's left, so that a weapon in its right hand is beside the face, not in
// front of it.
void AimCameraAtFaces(DrawList& list, float height, float halfHeight) {
  Portrait::SetCameraAndLight(list, {-0.9f, height + 0.9f, 4}, {0, height, 0}, halfHeight);
}

// Shows siege engines from the side, where the arm or bow can be seen, and up to the top: the catapult's
// stone, or the crown, which siege engines have on a flagpole.
void AimCameraAtSiegeEngine(const FigureLook& look, DrawList& list, float viewHeightFactor) {
  const bool isCatapult = look.body == Body::Catapult;
  const float halfHeight = look.hasCrown ? 1.54f : isCatapult ? 1.36f : 1.18f;
  const float middle = halfHeight - 0.25f;
  Portrait::SetCameraAndLight(list, {-3.2f, middle + 1.45f, 2.4f}, {0, middle, isCatapult ? -0.24f : 0},
                              halfHeight * viewHeightFactor);
}

// The height of a portrait's centre above the ground, and half the height of the part that is shown.
struct Framing {
  float middle, halfHeight;
};

// Close enough to recognise the face, far enough to show what the hands hold, and horns, crowns and stings.
Framing FramingOf(const FigureLook& look) {
  if (look.body == Body::Dragon) return {1.75f, 1.25f};
  if (look.body == Body::Scorpion) return {1.04f, 1.1f};
  if (look.mount != Mount::None) return {2.06f, 1.1f};
  if (look.body == Body::Beetle && look.back == Back::Crystals) return {1, 1.28f};
  if (IsAnimalOrMachine(look)) return {0.75f, 1.05f};
  return {1.5f, 0.94f};
}

void DrawPortrait(const FigureLook& look, DrawList& list, float viewHeightFactor = 1) {
  DrawStanding(look, {}, list);
  if (look.body == Body::Catapult || look.body == Body::Ballista)
    return AimCameraAtSiegeEngine(look, list, viewHeightFactor);
  const auto [middle, halfHeight] = FramingOf(look);
  AimCameraAtFaces(list, middle, halfHeight * viewHeightFactor);
}

}  // namespace

Figure& BuildFigure(Object& object, const FigureLook& look) {
  Figure& figure = object.Add<Figure>(FigureMesh(look), FigureSkeleton(look), FigureAnimationSet(look));
  figure.size = look.size * kFigureScale;
  figure.appearance.rimLight = look.rimLight;
  return figure;
}

void DressFigure(Figure& figure, const FigureLook& look) {
  figure.mesh = FigureMesh(look);
  figure.skeleton = FigureSkeleton(look);
  figure.animationSet = FigureAnimationSet(look);
  figure.size = look.size * kFigureScale;
}

Shape StatueShape(const FigureLook& look) {
  return FigureShape(look).BakePose(RestPose(look)).Scale(look.size);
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
                             AimCameraAtFaces(list, 1.5f, 0.94f);
                           });
}

}  // namespace content
