#include "content/panels/Flags.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/look/Portrait.h"

namespace drask {

using namespace engine;

namespace {

// The cloth reaches from (-15, -10) to (15, 10).
constexpr glm::vec2 kHalfSize{15, 10};
constexpr Colour kWhite{0xffffff}, kBlack{0x101010};

// A flag made of flat patches; each covers those added before.
class Cloth {
 public:
  explicit Cloth(Colour background) {
    Bar(-kHalfSize - 0.7f, kHalfSize + 0.7f, Colour(0x1a1420));  // the dark edge
    Bar(-kHalfSize, kHalfSize, background);
  }

  Cloth& Patch(std::span<const glm::vec2> outline, Colour colour) {
    shape_ += Plate(outline, 0.1f * static_cast<float>(++patches_)).Paint(colour).Glow();
    return *this;
  }
  Cloth& Bar(glm::vec2 from, glm::vec2 to, Colour colour) {
    return Patch(std::array{from, glm::vec2(to.x, from.y), to, glm::vec2(from.x, to.y)}, colour);
  }
  // A disc, or a sector of it between two angles in degrees.
  Cloth& Disc(glm::vec2 middle, float radius, Colour colour, float from = 0, float to = 360) {
    return Star(middle, radius, radius, 16, colour, from, to);
  }
  Cloth& Star(glm::vec2 middle, float outer, float inner, int points, Colour colour, float from = 90,
              float to = 450) {
    std::vector<glm::vec2> outline{middle};
    for (int i = 0; i <= points * 2; ++i) {
      const float angle =
          glm::radians(std::lerp(from, to, static_cast<float>(i) / static_cast<float>(points * 2)));
      outline.push_back(middle + glm::vec2(std::cos(angle), std::sin(angle)) * (i % 2 ? inner : outer));
    }
    return Patch(outline, colour);
  }
  // A diagonal bar from the lower left corner to the upper right one. `side` -1 mirrors it.
  Cloth& Diagonal(float width, float side, Colour colour) {
    const glm::vec2 cut = glm::vec2(0.9f, 0.6f) * width;
    std::array outline{-kHalfSize,
                       glm::vec2(-kHalfSize.x + cut.x, -kHalfSize.y),
                       glm::vec2(kHalfSize.x, kHalfSize.y - cut.y),
                       kHalfSize,
                       glm::vec2(kHalfSize.x - cut.x, kHalfSize.y),
                       glm::vec2(-kHalfSize.x, -kHalfSize.y + cut.y)};
    for (glm::vec2& corner : outline) corner.x *= side;
    if (side < 0) std::ranges::reverse(outline);
    return Patch(outline, colour);
  }
  // Three parallel bars, at right angles to the line from the flag's middle. A broken bar has a gap.
  Cloth& Trigram(glm::vec2 middle, std::array<bool, 3> isWhole) {
    const glm::vec2 outward = glm::normalize(middle), along(-outward.y, outward.x);
    for (int i = 0; i < 3; ++i) {
      const glm::vec2 barMiddle = middle + outward * (1.4f * static_cast<float>(1 - i));
      const auto bar = [&](float from, float to) {
        Patch(
            std::array{barMiddle + along * from - outward * 0.45f, barMiddle + along * from + outward * 0.45f,
                       barMiddle + along * to + outward * 0.45f, barMiddle + along * to - outward * 0.45f},
            kBlack);
      };
      if (isWhole[i]) bar(-2.5f, 2.5f);
      else bar(-2.5f, -0.4f), bar(0.4f, 2.5f);
    }
    return *this;
  }

  operator Shape() const { return shape_; }

 private:
  Shape shape_;
  int patches_ = 0;
};

Shape British() {
  constexpr Colour red{0xc8102e};
  return Cloth(Colour(0x1f3d8f))
      .Diagonal(4, 1, kWhite)
      .Diagonal(4, -1, kWhite)
      .Diagonal(1.5f, 1, red)
      .Diagonal(1.5f, -1, red)
      .Bar({-3.4f, -10}, {3.4f, 10}, kWhite)
      .Bar({-15, -3.4f}, {15, 3.4f}, kWhite)
      .Bar({-2, -10}, {2, 10}, red)
      .Bar({-15, -2}, {15, 2}, red);
}

Shape Korean() {
  constexpr Colour red{0xcd2e3a}, blue{0x0f4c9c};
  constexpr float tiltDegrees = -33.7f;
  const glm::vec2 offset =
      glm::vec2(std::cos(glm::radians(tiltDegrees)), std::sin(glm::radians(tiltDegrees))) * 2.6f;
  return Cloth(kWhite)
      .Disc({0, 0}, 5.2f, blue)
      .Disc({0, 0}, 5.2f, red, tiltDegrees, tiltDegrees + 180)
      .Disc(-offset, 2.6f, red)
      .Disc(offset, 2.6f, blue)
      .Trigram({-9.6f, 6.2f}, {true, true, true})
      .Trigram({9.6f, 6.2f}, {false, true, false})
      .Trigram({-9.6f, -6.2f}, {true, false, true})
      .Trigram({9.6f, -6.2f}, {false, false, false});
}

Shape Chinese() {
  constexpr Colour gold{0xffde00};
  Cloth cloth(Colour(0xde2910));
  cloth.Star({-9.5f, 4.5f}, 3.8f, 1.5f, 5, gold);
  for (const glm::vec2 star :
       {glm::vec2(-4, 8), glm::vec2(-2, 5.6f), glm::vec2(-2, 2.6f), glm::vec2(-4, 0.4f)})
    cloth.Star(star, 1.2f, 0.5f, 5, gold);
  return cloth;
}

Shape Taiwanese() {
  constexpr Colour blue{0x12229d};
  return Cloth(Colour(0xe2231a))
      .Bar({-15, 0}, {0, 10}, blue)
      .Star({-7.5f, 5}, 4, 2.2f, 12, kWhite)
      .Disc({-7.5f, 5}, 2.3f, blue)
      .Disc({-7.5f, 5}, 1.9f, kWhite);
}

Shape FlagShape(LangId language) {
  switch (language) {
    case LangId::KR:
      return Korean();
    case LangId::ES:
      return Cloth(Colour(0xc60b1e)).Bar({-15, -5}, {15, 5}, Colour(0xffc400));
    case LangId::IT:
      return Cloth(kWhite)
          .Bar({-15, -10}, {-5, 10}, Colour(0x0a9246))
          .Bar({5, -10}, {15, 10}, Colour(0xce2b37));
    case LangId::JP:
      return Cloth(kWhite).Disc({0, 0}, 6, Colour(0xbc002d));
    case LangId::CH:
      return Chinese();
    case LangId::GM:
      return Cloth(Colour(0xdd1c1c))
          .Bar({-15, 3.33f}, {15, 10}, kBlack)
          .Bar({-15, -10}, {15, -3.33f}, Colour(0xffce00));
    case LangId::CHT:
      return Taiwanese();
    case LangId::EN:
    case LangId::Count:
      break;
  }
  return British();
}

}  // namespace

Picture FlagOf(LangId language) {
  const std::string name = fmt::format("flag {}", static_cast<int>(language));
  const MeshId flag = MeshLibrary::Declare(name, [language] { return FlagShape(language); });
  return Portrait::Declare(name, [flag](DrawList& list) {
    constexpr float half = kHalfSize.x + 1;
    list.AddMesh(flag, list.AddJoints(std::array{ToRows(glm::mat4(1))}), {});
    list.camera.position = {0, 0, -20};
    list.camera.view = glm::lookAtLH(list.camera.position, glm::vec3(0), glm::vec3(0, 1, 0));
    list.camera.projection = glm::orthoLH_NO(-half, half, -half, half, 0.1f, 40.0f);
    list.light.shadowRange = 0;
    list.light.fogStart = 1000, list.light.fogEnd = 2000;
  });
}

}  // namespace drask
