#include "content/buildings/Portal.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Rotator.h"
#include "engine/look/Particles.h"

namespace content {
namespace {

using namespace engine;

constexpr float kRadius = 1.75f, kMiddle = 2.3f;  // of the light, and the height of its centre
constexpr Colour kRock{0x453c4a}, kDeep{0x35186e}, kViolet{0x8a44e0}, kBright{0xcf96ff}, kHeart{0xfbf0ff};

const ParticleEffect kSparks{"portal",
                             {{.from = Colour(0xe0b4ff),
                               .to = Colour(0x9a50ff, 0),
                               .sizeFrom = 0.13f,
                               .sizeTo = 0.04f,
                               .rate = 16,
                               .seconds = 0,
                               .life = 1.8f,
                               .speed = 0.9f,
                               .pull = {0, 0, 0},
                               .radius = kRadius}}};

// Slices that are twisted more and more towards the middle, so that every arm is a spiral. Each is a solid of
// its own: solids with few facets are not simplified at a distance.
Shape Whirl() {
  constexpr int kRings = 6, kSlices = 30, kArms = 5;
  constexpr float kTwist = 2.6f;  // radians
  constexpr float kSlice = glm::two_pi<float>() / kSlices;
  const auto point = [](int ring, int slice) {
    const float out = static_cast<float>(ring) / kRings;
    const float turn = kSlice * static_cast<float>(slice) - kTwist * out;
    return glm::vec3(std::cos(turn), std::sin(turn), 0) * (kRadius * out);
  };
  Shape whirl;
  for (int i = 0; i < kSlices; ++i) {
    Shape slice;
    for (int ring = 0; ring < kRings; ++ring)
      slice.AddQuad(point(ring, i), point(ring + 1, i), point(ring + 1, i + 1), point(ring, i + 1));
    const float arm = 0.5f + 0.5f * std::cos(kArms * kSlice * static_cast<float>(i));
    whirl += slice.PaintBy([&](glm::vec3 at, glm::vec3) {
      const float in = 1 - glm::length(at) / kRadius;
      return kDeep.Mix(kViolet, arm)
          .Mix(kBright, std::min(1.0f, arm * in * 0.9f + std::max(0.0f, in - 0.5f)))
          .Mix(kHeart, in * in * in);
    });
  }
  return (whirl + Shape(whirl).Turn({0, 180, 0}).Move({0, 0, -0.04f})).Glow();
}

// Thin arms of light on both sides of the whirl.
Shape Wisps() {
  constexpr int kArms = 4, kPieces = 7;
  Shape arm;
  for (int i = 0; i < kPieces; ++i) {
    const auto point = [](int piece, float side) {
      const float share = static_cast<float>(piece) / kPieces, turn = 2.2f * share;
      const float width = 0.1f * std::sin(glm::pi<float>() * share);
      const float out = kRadius * (0.96f - 0.7f * share) + side * width;
      return glm::vec3(std::cos(turn), std::sin(turn), 0) * out;
    };
    arm.AddQuad(point(i, -1), point(i, 1), point(i + 1, 1), point(i + 1, -1));
  }
  Shape wisps;
  for (int i = 0; i < kArms; ++i) wisps += Shape(arm).Turn({0, 0, 360.0f / kArms * static_cast<float>(i)});
  wisps.Move({0, 0, 0.09f});
  return (wisps + Shape(wisps).Turn({0, 180, 0})).Paint(kBright.Lighter(0.35f)).Glow();
}

// From the ground up and round the light, thinner and thinner; the two points nearly meet.
Shape Horn() {
  constexpr int kPieces = 8;
  constexpr float kFrom = -152, kTo = -7;  // degrees from the top
  constexpr float kStep = (kTo - kFrom) / kPieces;
  Shape horn;
  for (int i = 0; i < kPieces; ++i) {
    const float share = static_cast<float>(i) / kPieces, thickness = 0.56f * (1 - share) + 0.1f;
    const float turn = kFrom + kStep * (static_cast<float>(i) + 0.5f),
                out = kRadius + 0.12f + thickness * 0.55f;
    const float length = glm::radians(kStep) * out * 1.28f;
    const auto set = [&](Shape piece) { return piece.Move({0, out, 0}).Turn({0, 0, -turn}); };
    horn += set(Cylinder(thickness, length, 5, i == kPieces - 1 ? 0 : 0.86f)
                    .Turn({0, static_cast<float>(i) * 31, 0})
                    .Move({0, -length / 2, 0})
                    .Turn({0, 0, -90}))
                .Paint(i % 2 ? kRock : kRock.Lighter(0.08f));
    if (i % 2 == 1 && i < kPieces - 1)  // a thorn
      horn +=
          set(Cone(thickness * 0.62f, 0.7f + thickness, 4).Turn({0, 0, 24}).Move({0, thickness * 0.5f, 0}))
              .Paint(kRock.Darker(0.15f));
  }
  return horn.Move({0, kMiddle, 0}).Speckle(0.05f);
}

}  // namespace

Shape PortalHorns() {
  Shape horns = Horn() + Crystal(kViolet, 0.9f).Turn({0, 0, 16}).Move({-2.15f, 0, 0.7f});
  horns.WithMirrorImage();
  for (int i = 0; i < 5; ++i)
    horns += Rock(0.5f - 0.07f * static_cast<float>(i % 3), i)
                 .Move({static_cast<float>(i - 2) * 0.62f, 0.06f, i % 2 ? 0.28f : -0.2f})
                 .Paint(kRock.Darker(0.1f));
  return horns;
}

void AddPortalLight(Object& horns) {
  const auto add = [&](const char* name, Shape (*shape)(), float seconds) {
    Object& light = horns.AddChild(name);
    light.SetLocalPosition({0, kMiddle, 0});
    light.Add<Model>(MeshLibrary::Declare(name, shape), true);
    light.Add<Rotator>(seconds);
  };
  add("portal whirl", Whirl, 9);
  add("portal wisps", Wisps, 3.5f);
  Object& sparks = horns.AddChild("Sparks");
  sparks.SetLocalPosition({0, kMiddle, 0});
  sparks.SetLocalRotation(glm::angleAxis(glm::half_pi<float>(), glm::vec3(1, 0, 0)));
  sparks.Add<Particles>(kSparks);
}

void BuildPortal(Object& object) {
  object.Add<Model>(MeshLibrary::Declare("portal", PortalHorns));
  AddPortalLight(object);
}

}  // namespace content
