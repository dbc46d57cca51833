#include "content/buildings/Portal.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Rotator.h"
#include "engine/look/Particles.h"

namespace content {
namespace {

using namespace engine;

constexpr float kRadius = 1.75f, kCentreHeight = 2.3f;  // of the round light in the portal
constexpr Colour kRock{0x453c4a}, kDarkViolet{0x35186e}, kViolet{0x8a44e0}, kBright{0xcf96ff},
    kCentreColour{0xfbf0ff};

const ParticleEffect kSparks{"portal",
                             {{.from = Colour(0xe0b4ff),
                               .to = Colour(0x9a50ff, 0),
                               .sizeFrom = 0.13f,
                               .sizeTo = 0.04f,
                               .rate = 16,
                               .emitSeconds = 0,  // runs until it is stopped
                               .life = 1.8f,
                               .speed = 0.9f,
                               .acceleration = {0, 0, 0},
                               .radius = kRadius}}};

// Slices that are twisted around the middle, so that every arm is a spiral. Each is a solid of its own:
// solids with few facets are not simplified at a distance.
Shape Whirl() {
  constexpr int kRings = 6, kSlices = 30, kArms = 5;
  constexpr float kTwist = 2.6f;  // radians
  constexpr float kSliceAngle = glm::two_pi<float>() / kSlices;
  const auto point = [](int ring, int slice) {
    const float radiusFraction = static_cast<float>(ring) / kRings;
    const float angle = kSliceAngle * static_cast<float>(slice) - kTwist * radiusFraction;
    return glm::vec3(std::cos(angle), std::sin(angle), 0) * (kRadius * radiusFraction);
  };
  Shape whirl;
  for (int i = 0; i < kSlices; ++i) {
    Shape slice;
    for (int ring = 0; ring < kRings; ++ring)
      slice.AddQuad(point(ring, i), point(ring + 1, i), point(ring + 1, i + 1), point(ring, i + 1));
    const float armBrightness = 0.5f + 0.5f * std::cos(kArms * kSliceAngle * static_cast<float>(i));
    whirl += slice.PaintBy([&](glm::vec3 position, glm::vec3) {
      const float closeness = 1 - glm::length(position) / kRadius;  // 1 in the centre
      return kDarkViolet.Mix(kViolet, armBrightness)
          .Mix(kBright, std::min(1.0f, armBrightness * closeness * 0.9f + std::max(0.0f, closeness - 0.5f)))
          .Mix(kCentreColour, closeness * closeness * closeness);
    });
  }
  return (whirl + Shape(whirl).Turn({0, 180, 0}).Move({0, 0, -0.04f})).Glow();
}

// Thin arms of light on both sides of the whirl.
Shape LightArms() {
  constexpr int kArms = 4, kPieces = 7;
  Shape arm;
  for (int i = 0; i < kPieces; ++i) {
    const auto point = [](int piece, float side) {
      const float armPosition = static_cast<float>(piece) / kPieces, angle = 2.2f * armPosition;
      const float width = 0.1f * std::sin(glm::pi<float>() * armPosition);
      const float radius = kRadius * (0.96f - 0.7f * armPosition) + side * width;
      return glm::vec3(std::cos(angle), std::sin(angle), 0) * radius;
    };
    arm.AddQuad(point(i, -1), point(i, 1), point(i + 1, 1), point(i + 1, -1));
  }
  Shape arms;
  for (int i = 0; i < kArms; ++i) arms += Shape(arm).Turn({0, 0, 360.0f / kArms * static_cast<float>(i)});
  arms.Move({0, 0, 0.09f});
  return (arms + Shape(arms).Turn({0, 180, 0})).Paint(kBright.Lighter(0.35f)).Glow();
}

// One of two horns, which rise from the ground and bend round the light. Their tips nearly meet.
Shape Horn() {
  constexpr int kPieces = 8;
  constexpr float kFrom = -152, kTo = -7;  // degrees from the top
  constexpr float kStep = (kTo - kFrom) / kPieces;
  Shape horn;
  for (int i = 0; i < kPieces; ++i) {
    const float hornPosition = static_cast<float>(i) / kPieces, thickness = 0.56f * (1 - hornPosition) + 0.1f;
    const float angle = kFrom + kStep * (static_cast<float>(i) + 0.5f),
                radius = kRadius + 0.12f + thickness * 0.55f;
    const float length = glm::radians(kStep) * radius * 1.28f;
    const auto turnIntoPlace = [&](Shape piece) { return piece.Move({0, radius, 0}).Turn({0, 0, -angle}); };
    horn += turnIntoPlace(Cylinder(thickness, length, 5, i == kPieces - 1 ? 0 : 0.86f)
                              .Turn({0, static_cast<float>(i) * 31, 0})
                              .Move({0, -length / 2, 0})
                              .Turn({0, 0, -90}))
                .Paint(i % 2 ? kRock : kRock.Lighter(0.08f));
    if (i % 2 == 1 && i < kPieces - 1)  // a thorn
      horn +=
          turnIntoPlace(
              Cone(thickness * 0.62f, 0.7f + thickness, 4).Turn({0, 0, 24}).Move({0, thickness * 0.5f, 0}))
              .Paint(kRock.Darker(0.15f));
  }
  return horn.Move({0, kCentreHeight, 0}).VaryBrightness(0.05f);
}

}  // namespace

Shape PortalHorns() {
  Shape horns = Horn() + Crystal(kViolet, 0.9f).Turn({0, 0, 16}).Move({-2.15f, 0, 0.7f});
  horns.AddMirrorImage();
  for (int i = 0; i < 5; ++i)
    horns += Rock(0.5f - 0.07f * static_cast<float>(i % 3), i)
                 .Move({static_cast<float>(i - 2) * 0.62f, 0.06f, i % 2 ? 0.28f : -0.2f})
                 .Paint(kRock.Darker(0.1f));
  return horns;
}

void AddPortalLight(Object& horns) {
  const auto add = [&](const char* name, Shape (*shape)(), float seconds) {
    Object& light = horns.AddChild(name);
    light.SetLocalPosition({0, kCentreHeight, 0});
    light.Add<Model>(MeshLibrary::Declare(name, shape), /*isMoving=*/true);
    light.Add<Rotator>(seconds);
  };
  add("portal whirl", Whirl, 9);
  add("portal wisps", LightArms, 3.5f);
  Object& sparks = horns.AddChild("Sparks");
  sparks.SetLocalPosition({0, kCentreHeight, 0});
  sparks.SetLocalRotation(glm::angleAxis(glm::half_pi<float>(), glm::vec3(1, 0, 0)));
  sparks.Add<Particles>(kSparks);
}

void BuildPortal(Object& object) {
  object.Add<Model>(MeshLibrary::Declare("portal", PortalHorns));
  AddPortalLight(object);
}

}  // namespace content
