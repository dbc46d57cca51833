// A colour as artists write it, Colour(0xRRGGBB), in four bytes as the graphics card reads it.
#pragma once

#include <cstdint>
#include <glm/glm.hpp>

namespace engine {

struct Colour {
  uint8_t r = 255, g = 255, b = 255, a = 255;

  constexpr Colour() = default;
  constexpr explicit Colour(uint32_t rgb, float alpha = 1)
      : r(rgb >> 16 & 255), g(rgb >> 8 & 255), b(rgb & 255), a(Byte(alpha)) {}
  constexpr Colour(float red, float green, float blue, float alpha)
      : r(Byte(red)), g(Byte(green)), b(Byte(blue)), a(Byte(alpha)) {}

  bool operator==(const Colour&) const = default;

  constexpr Colour WithAlpha(float alpha) const { return {r, g, b, Byte(alpha), 0}; }
  // Interpolates: fraction 0 gives this colour, 1 gives `other`.
  constexpr Colour Mix(Colour other, float fraction) const {
    return {Between(r, other.r, fraction), Between(g, other.g, fraction), Between(b, other.b, fraction),
            Between(a, other.a, fraction), 0};
  }
  constexpr Colour Lighter(float fraction) const {
    return Mix(Colour(0xffffff).WithAlpha(a / 255.0f), fraction);
  }
  constexpr Colour Darker(float fraction) const {
    return Mix(Colour(0x000000).WithAlpha(a / 255.0f), fraction);
  }

  glm::vec4 ToVec4() const { return glm::vec4(r, g, b, a) / 255.0f; }

 private:
  // The unused int distinguishes this constructor from the one that takes fractions.
  constexpr Colour(uint8_t red, uint8_t green, uint8_t blue, uint8_t alpha, int)
      : r(red), g(green), b(blue), a(alpha) {}
  static constexpr uint8_t Byte(float value) {
    return static_cast<uint8_t>((value < 0 ? 0 : value > 1 ? 1 : value) * 255 + 0.5f);
  }
  static constexpr uint8_t Between(uint8_t from, uint8_t to, float fraction) {
    return static_cast<uint8_t>(from + (to - from) * fraction + 0.5f);
  }
};

namespace colours {
inline constexpr Colour White{0xffffff}, Clear{0x000000, 0};
}

}  // namespace engine
