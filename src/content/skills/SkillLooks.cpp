#include "content/skills/SkillLooks.h"

#include "engine/clock/Random.h"
#include "engine/object/World.h"

namespace content {

using namespace engine;

Shape AimingMark(Colour colour) {
  Shape mark = (Ring(0.97f, 0.035f, 48) + Ring(0.1f, 0.03f, 14)).Scale({1, 0.4f, 1});
  constexpr int kHeads = 8;
  for (int i = 0; i < kHeads; ++i)
    mark += Cylinder(0.07f, 0.02f, 3)
                .Turn({0, 180, 0})
                .Scale({1, 1, 1.5f})
                .Move({0, 0, 0.8f})
                .Turn({0, static_cast<float>(i) * 360 / kHeads, 0});
  return mark.Paint(colour).Glow(1);
}

void Sign::Draw(DrawList& list, const glm::mat4& transform, const Moment& moment) {
  const glm::vec3 here(transform[3]);
  const glm::quat turn = glm::quatLookAtRH(glm::normalize(here - moment.eye), glm::vec3(0, 1, 0));
  const glm::mat4 facing = glm::translate(glm::mat4(1), here) * glm::mat4_cast(turn);
  Model::Draw(list, glm::scale(facing, glm::vec3(glm::length(glm::vec3(transform[0])))), moment);
}

Shape Emblem(std::span<const glm::vec2> outline, Colour colour) {
  constexpr float kRim = 0.05f, kBefore = 0.04f;
  const size_t corners = outline.size();
  std::vector<glm::vec2> wide;
  for (size_t i = 0; i < corners; ++i) {
    const glm::vec2 come = glm::normalize(outline[i] - outline[(i + corners - 1) % corners]);
    const glm::vec2 go = glm::normalize(outline[(i + 1) % corners] - outline[i]);
    const glm::vec2 out = glm::vec2(come.y, -come.x) + glm::vec2(go.y, -go.x);
    wide.push_back(outline[i] + kRim * out / std::max(1 + glm::dot(come, go), 0.4f));
  }
  const auto flat = [&](std::span<const glm::vec2> edge, float z) {
    Shape face;
    for (size_t i = 1; i + 1 < corners; ++i) face.AddTriangle({edge[0], z}, {edge[i], z}, {edge[i + 1], z});
    return face;
  };
  return flat(wide, 0).Paint(colour.Darker(0.75f)).Glow(0.6f) + flat(outline, kBefore).Paint(colour).Glow(1);
}

Shape ShieldSign(Colour colour) {
  constexpr glm::vec2 kOutline[] = {{0, -0.44f}, {0.29f, -0.1f},  {0.34f, 0.34f},
                                    {0, 0.42f},  {-0.34f, 0.34f}, {-0.29f, -0.1f}};
  // Parted in two shades, as on a coat of arms.
  return Emblem(kOutline, colour).PaintBy([=](glm::vec3 at, glm::vec3) {
    return (at.z < 0.01f ? colour.Darker(0.75f) : at.x < 0 ? colour.Lighter(0.5f) : colour).WithAlpha(0);
  });
}

void GrowAndFade::OnFrame() {
  shown_ += object->world.clock.delta;
  Show();
}

void GrowAndFade::Show() {
  constexpr float kLastPart = 0.35f;
  if (turnSpeed_ != 0)
    object->SetLocalRotation(glm::angleAxis(glm::radians(turnSpeed_ * shown_), glm::vec3(0, 1, 0)));
  if (lifeSeconds_ == 0 && growSeconds_ == 0) return;
  const float left = lifeSeconds_ == 0 ? 1 : std::clamp((1 - shown_ / lifeSeconds_) / kLastPart, 0.0f, 1.0f);
  const float toCome = growSeconds_ == 0 ? 0 : std::clamp(1 - shown_ / growSeconds_, 0.0f, 0.95f);
  object->SetLocalScale(left > 0 ? 1 - toCome * toCome : 0);  // fast at first
  for (Visible* part : parts_) part->look.tint = part->look.tint.WithAlpha(left);
}

// Cracked from top to bottom: one half has slipped.
Shape BrokenShieldSign(Colour colour) {
  constexpr glm::vec2 kLeft[] = {{-0.34f, 0.36f}, {-0.3f, -0.1f},  {0, -0.44f},
                                 {0.05f, -0.16f}, {-0.07f, 0.04f}, {0.03f, 0.38f}};
  constexpr glm::vec2 kRight[] = {{0.34f, 0.36f},  {0.03f, 0.38f}, {-0.07f, 0.04f},
                                  {0.05f, -0.16f}, {0, -0.44f},    {0.3f, -0.1f}};
  return Emblem(kLeft, colour.Lighter(0.4f)).Move({-0.04f, 0.04f, 0}) +
         Emblem(kRight, colour).Move({0.04f, -0.08f, 0.01f});
}

Object& BuildAimingMark(Object& root) {
  Object& mark = root.AddChild("SkillIndicator");
  mark.Add<Model>(MeshLibrary::Declare("aiming mark", [] { return AimingMark(Colour(0xffe08a)); }), true);
  mark.SetActive(false);
  return mark;
}

namespace {

constexpr int kCells = 11;

struct Corner {
  glm::vec2 at;
  float open;  // width of the crack here: share of the distance to the middles of the cells around
};
using Net = std::array<std::array<Corner, kCells + 1>, kCells + 1>;

// An uneven net with a ragged rim. Some corners inside it have no crack.
Net MakeNet(Random& random, bool isSquare) {
  Net net;
  for (int x = 0; x <= kCells; ++x)
    for (int y = 0; y <= kCells; ++y) {
      const bool isRim = x % kCells == 0 || y % kCells == 0;
      const float uneven = isRim ? 0 : 0.07f;
      glm::vec2 at = glm::vec2(x, y) * (2.0f / kCells) - 1.0f;
      at += glm::vec2{random.Float(-uneven, uneven), random.Float(-uneven, uneven)};
      if (!isSquare) at *= std::max(std::abs(at.x), std::abs(at.y)) / glm::length(at);
      if (isRim) at *= random.Float(0.88f, 1);
      const bool isWhole = !isRim && random.Float(0, 1) < 0.3f;
      net[x][y] = {at, isWhole ? 0 : random.Float(0.25f, 0.9f)};
    }
  return net;
}

}  // namespace

Shape Cracks(Colour edge, Colour inside, float covered, bool isSquare) {
  // Each colour has cracks and a height of its own, above paving stones: where spells meet, all are seen.
  Random random(inside.g);
  const float height = 0.01f + 0.006f * inside.ToVec4().g;
  const Net net = MakeNet(random, isSquare);
  Shape edges, insides;
  for (int cell = 0; cell < kCells * kCells; ++cell) {
    const int x = cell % kCells, y = cell / kCells;
    const Corner around[] = {net[x][y], net[x][y + 1], net[x + 1][y + 1], net[x + 1][y], net[x][y]};
    const glm::vec2 middle = (around[0].at + around[1].at + around[2].at + around[3].at) / 4.0f;
    const bool isCovered = random.Float(0, 1) < covered;
    const float torn = random.Float(0.15f, 0.3f);
    const auto inwards = [&](const Corner& corner, float share) {
      const glm::vec2 at = glm::mix(corner.at, middle, share);
      return glm::vec3(at.x, height, at.y);
    };
    for (int side = 0; side < 4; ++side) {
      const Corner &a = around[side], &b = around[side + 1];
      if (!isCovered && (a.open == 0 || b.open == 0)) continue;
      const glm::vec3 toA = inwards(a, torn * a.open), toB = inwards(b, torn * b.open);
      insides.AddQuad(inwards(a, 0), inwards(b, 0), toB, toA);
      const auto end = [&](const Corner& corner) {
        return inwards(corner, isCovered ? 1 : 2.2f * torn * corner.open);
      };
      edges.AddQuad(toA, toB, end(b), end(a));
    }
  }
  // Glowing parts cast no shadow, and parts that share corners have to agree on that.
  return (edges.Paint(edge).Speckle(0.06f) + insides.Paint(inside)).Glow(1);
}

Shape Crescent(float radius, float width, float height, float degrees) {
  constexpr int kPieces = 12;
  constexpr glm::vec2 kProfile[] = {{0, 0.5f}, {-0.6f, 1}, {-1, 0.5f}, {-0.6f, 0}, {0, 0.5f}};  // out, up
  const auto at = [&](int piece, size_t line) {
    const float share = static_cast<float>(piece) / kPieces - 0.5f, turn = glm::radians(share * degrees);
    const float full = std::cos(share * 0.99f * glm::pi<float>());
    const float out = radius + kProfile[line].x * width * full;
    return glm::vec3(out * std::sin(turn), kProfile[line].y * height * full, out * std::cos(turn) - radius);
  };
  Shape blade;
  for (int i = 0; i < kPieces; ++i)
    for (size_t line = 0; line + 1 < std::size(kProfile); ++line)
      blade.AddQuad(at(i, line), at(i + 1, line), at(i + 1, line + 1), at(i, line + 1));
  return blade;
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
    MeshId mesh = 0, sign = 0;
    Template made;
  };
  static std::deque<Made> all;
  Made& one = all.emplace_back();
  one.look = std::move(given);
  one.effect = {one.look.name, one.look.emitters};
  if (one.look.shape) one.mesh = MeshLibrary::Declare(one.look.name, one.look.shape);
  if (one.look.sign) one.sign = MeshLibrary::Declare(fmt::format("{} sign", one.look.name), one.look.sign);
  one.made = {std::string(one.look.name), [&one](Object& o) {
                if (!one.effect.emitters.empty()) o.Add<Particles>(one.effect);
                if (one.look.tail > 0) {
                  auto& tail = o.Add<Trail>();
                  tail.colour = one.look.tailColour;
                  tail.width = one.look.tail;
                  tail.life = 0.4f;
                }
                if (!one.mesh && !one.sign) return;
                Object& shape = o.AddChild("Shape");
                if (one.mesh) shape.Add<Model>(one.mesh, true).look.tint = one.look.tint;
                if (one.sign) {
                  Object& sign = shape.AddChild("Sign");
                  sign.SetLocalPosition({0, one.look.signHeight, 0});
                  sign.Add<Sign>(one.sign, true);
                }
                if (one.look.growSeconds > 0 || one.look.lifeSeconds > 0 || one.look.turnSpeed != 0)
                  shape.Add<GrowAndFade>(one.look.growSeconds, one.look.lifeSeconds, one.look.turnSpeed);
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
