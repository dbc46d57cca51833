#include "content/skills/SkillLooks.h"

#include "engine/object/World.h"

namespace content {
namespace {

using namespace engine;

// A ring on the ground, and arrowheads that point at its middle. Made for a reach of 1.
Shape AimingMark() {
  Shape mark = (Ring(0.97f, 0.035f, 48) + Ring(0.1f, 0.03f, 14)).Scale({1, 0.4f, 1});
  constexpr int kHeads = 8;
  for (int i = 0; i < kHeads; ++i)
    mark += Cylinder(0.07f, 0.02f, 3)
                .Turn({0, 180, 0})
                .Scale({1, 1, 1.5f})
                .Move({0, 0, 0.8f})
                .Turn({0, static_cast<float>(i) * 360 / kHeads, 0});
  return mark.Paint(Colour(0xffe08a)).Glow(1);
}

}  // namespace

void Passing::OnFrame() {
  shown_ += object->world.clock.delta;
  Show();
}

void Passing::Show() {
  constexpr float kLastPart = 0.35f;
  if (turns_ != 0)
    object->SetLocalRotation(glm::angleAxis(glm::radians(turns_ * shown_), glm::vec3(0, 1, 0)));
  if (lasts_ == 0 && grows_ == 0) return;
  const float left = lasts_ == 0 ? 1 : std::clamp((1 - shown_ / lasts_) / kLastPart, 0.0f, 1.0f);
  const float toCome = grows_ == 0 ? 0 : std::clamp(1 - shown_ / grows_, 0.0f, 0.95f);
  const float size = left * (1 - toCome * toCome);  // fast at first
  object->SetLocalScale({size, left > 0 ? 1 - toCome * toCome : 0, size});
}

Object& BuildAimingMark(Object& root) {
  Object& mark = root.AddChild("SkillIndicator");
  mark.Add<Model>(MeshLibrary::Declare("aiming mark", AimingMark), true);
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

Shape Crescent(float radius, float width, float height, float degrees) {
  constexpr int kPieces = 16;
  const float step = degrees / kPieces;
  Shape arc;
  for (int i = 0; i < kPieces; ++i) {
    const float turn = (static_cast<float>(i) + 0.5f) * step - degrees * 0.5f;
    const float full = std::cos(glm::radians(turn / degrees * 178));
    arc += Box({1.15f * radius * glm::radians(step), height * full, width * full})
               .Move({0, 0, radius - width * full * 0.5f})
               .Turn({0, turn, 0});
  }
  return arc.Move({0, 0, -radius});
}

Shape Around(const Shape& part, int count, float radius) {
  Shape all;
  for (int i = 0; i < count; ++i)
    all += Shape(part)
               .Move({0, 0, radius})
               .Turn({0, 360 * static_cast<float>(i) / static_cast<float>(count), 0});
  return all;
}

const Template* MakeLook(SkillLook given) {
  struct Made {
    SkillLook look;
    ParticleEffect effect;
    MeshId mesh = 0;
    Template made;
  };
  static std::deque<Made> all;
  Made& one = all.emplace_back();
  one.look = std::move(given);
  one.effect = {one.look.name, one.look.emitters};
  if (one.look.shape) one.mesh = MeshLibrary::Declare(one.look.name, one.look.shape);
  one.made = {std::string(one.look.name), [&one](Object& o) {
                if (!one.effect.emitters.empty()) o.Add<Particles>(one.effect);
                if (one.look.tail > 0) {
                  auto& tail = o.Add<Trail>();
                  tail.colour = one.look.tailColour;
                  tail.width = one.look.tail;
                  tail.life = 0.4f;
                }
                if (!one.mesh) return;
                Object& shape = o.AddChild("Shape");
                shape.Add<Model>(one.mesh, true).look.tint = one.look.tint;
                if (one.look.grows > 0 || one.look.lasts > 0 || one.look.turns != 0)
                  shape.Add<Passing>(one.look.grows, one.look.lasts, one.look.turns);
              }};
  return &one.made;
}

void InstallSkillLooks() {
  static const bool areMade = [] {
    InstallAidLooks();
    InstallClapLooks();
    InstallFireLooks();
    InstallBuffLooks();
    InstallIceLooks();
    InstallMeteorLooks();
    InstallReviveLooks();
    InstallSummonLooks();
    InstallThunderLooks();
    InstallVenomLooks();
    InstallWaveLooks();
    InstallWhirlLooks();
    return true;
  }();
  (void)areMade;
}

}  // namespace content
