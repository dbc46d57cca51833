#include "content/skills/SkillLooks.h"

#include "engine/object/World.h"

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

// Gives a mesh its short life: it turns, and fades away.
class Passing : public Component {
 public:
  Passing(float fades, float turns) : fades_(fades), turns_(turns) {}
  void OnCreate() override { look_ = object->Get<Model>(); }
  void OnEnable() override { shown_ = 0, Show(); }
  void OnFrame() override {
    shown_ += object->world.clock.delta;
    Show();
  }

 private:
  void Show() {
    if (turns_ != 0)
      object->SetLocalRotation(glm::angleAxis(glm::radians(turns_ * shown_), glm::vec3(0, 1, 0)));
    if (fades_ == 0) return;
    if (alpha_ < 0) alpha_ = look_->look.tint.a;
    look_->look.tint.a =
        static_cast<uint8_t>(static_cast<float>(alpha_) * std::max(1 - shown_ / fades_, 0.0f));
  }

  float fades_, turns_, shown_ = 0;
  int alpha_ = -1;  // as it was made
  Model* look_ = nullptr;
};

}  // namespace

Object& BuildAimingMark(Object& root) {
  Object& mark = root.AddChild("SkillIndicator");
  mark.Add<Model>(MeshLibrary::Declare("aiming mark", AimingMark), true);
  Object& disc = mark.AddChild("Disc");
  disc.Add<Model>(MeshLibrary::Declare("aiming disc", AimingDisc), true).look.tint = Colour(0xffffff, 0.3f);
  mark.SetActive(false);
  return mark;
}

Shape Floes(Colour colour, bool isSquare) {
  constexpr int kCells = 15;
  constexpr float kCell = 2.0f / kCells;
  Shape cover;
  for (int i = 0; i < kCells * kCells; ++i) {
    const float chance = std::fmod(0.618f * static_cast<float>(i * i % 97), 1.0f);
    const glm::vec2 cell(i % kCells, i / kCells);
    const glm::vec2 at = (cell + 0.5f + 0.3f * glm::vec2(chance - 0.5f, 0.5f - chance)) * kCell - 1.0f;
    const float out = isSquare ? std::max(std::abs(at.x), std::abs(at.y)) : glm::length(at);
    if (out > 0.96f || out > 0.82f + 0.25f * chance) continue;
    cover += Cylinder(kCell * (0.62f + 0.2f * chance), 0.008f + 0.012f * chance, 5 + i % 3)
                 .Turn({0, 360 * chance, 0})
                 .Move({at.x, 0, at.y})
                 .Paint(colour.Mix(colour.Darker(0.22f), chance));
  }
  return cover;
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
  one.made = {std::string(look.name),
              [&one, tint = look.tint, fades = look.fades, turns = look.turns](Object& o) {
                if (!one.effect.emitters.empty()) o.Add<Particles>(one.effect);
                if (!one.mesh) return;
                Object& shape = o.AddChild("Shape");
                shape.Add<Model>(one.mesh, true).look.tint = tint;
                if (fades > 0 || turns != 0) shape.Add<Passing>(fades, turns);
              }};
  return &one.made;
}

void InstallSkillLooks() {
  static const bool areMade = [] {
    InstallAidLooks();
    InstallFireLooks();
    InstallIceLooks();
    InstallMeteorLooks();
    InstallThunderLooks();
    InstallVenomLooks();
    return true;
  }();
  (void)areMade;
}

}  // namespace content
