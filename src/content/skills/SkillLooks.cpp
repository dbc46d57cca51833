#include "content/skills/SkillLooks.h"

namespace content {
namespace {

using namespace engine;

// A ring on the ground with four arrowheads that point at its middle. Made for a reach of 1.
Shape AimingMark() {
  constexpr Colour kLight{0xfff1b0};
  Shape mark = Ring(0.97f, 0.03f, 40).Scale({1, 0.4f, 1}) + Ring(0.08f, 0.02f, 12).Scale({1, 0.4f, 1});
  for (int i = 0; i < 4; ++i)
    mark += Wedge({0.14f, 0.02f, 0.16f}).Move({0, 0, 0.82f}).Turn({0, static_cast<float>(i) * 90, 0});
  return mark.Paint(kLight).Glow(1);
}

Shape AimingDisc() { return Cylinder(0.97f, 0.01f, 40).Paint(Colour(0x7fc4f2)).Glow(0.8f); }

}  // namespace

Object& BuildAimingMark(Object& root) {
  Object& mark = root.AddChild("SkillIndicator");
  mark.Add<Model>(MeshLibrary::Declare("aiming mark", AimingMark), true);
  Object& disc = mark.AddChild("Disc");
  disc.Add<Model>(MeshLibrary::Declare("aiming disc", AimingDisc), true).look.tint = Colour(0xffffff, 0.3f);
  mark.SetActive(false);
  return mark;
}

const Template* MakeLook(SkillLook look) {
  struct Made {
    ParticleEffect effect;
    MeshId mesh = 0;
    Template made;
  };
  static std::deque<Made> all;
  Made& one = all.emplace_back();
  one.effect = {look.name, std::move(look.emitters)};
  if (look.shape) one.mesh = MeshLibrary::Declare(look.name, std::move(look.shape));
  one.made = {std::string(look.name), [&one, tint = look.tint](Object& o) {
                if (!one.effect.emitters.empty()) o.Add<Particles>(one.effect);
                if (one.mesh) o.AddChild("Shape").Add<Model>(one.mesh, true).look.tint = tint;
              }};
  return &one.made;
}

void InstallSkillLooks() {
  static const bool areMade = [] {
    InstallFireLooks();
    return true;
  }();
  (void)areMade;
}

}  // namespace content
