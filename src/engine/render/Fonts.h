// The letters of every language: a chain of fonts, each of which supplies what the ones before it lack.
#pragma once

#include <SDL_ttf.h>

#include <string_view>

#include "engine/look/Paint.h"
#include "engine/ui/TextMeasure.h"

namespace engine {

// A letter's picture (how much of each pixel the letter covers, 0 to 255), and its offset from the pen's
// position on the base line (y down).
struct GlyphPicture {
  glm::ivec2 size{0}, offset{0};
  std::vector<uint8_t> coverage;
};

class Fonts : public TextMeasure {
 public:
  // Logs the missing fonts in one line; the game continues with the others.
  Fonts();
  ~Fonts() override;

  float Width(std::string_view text, float size, bool bold) const override;
  bool Has(char32_t letter, bool bold) const;
  // The distance to the next letter, relative to the size.
  float Advance(char32_t letter, bool bold) const;
  // `pixels` is the font size, `outline` the width of the border, also in pixels.
  GlyphPicture Draw(char32_t letter, int pixels, bool bold, int outline) const;

 private:
  struct Face {
    const std::string* path;
    int index = 0;  // of this face in the file, which may contain several
    mutable TTF_Font* font = nullptr;
    mutable int pixels = 0, outline = 0;  // the font's present settings
    mutable bool isBroken = false;

    TTF_Font* Font() const;
    bool Has(char32_t letter) const;
  };
  const Face* FaceOf(char32_t letter, bool bold) const;
  void Load(bool bold, std::string_view file, int index);

  std::vector<Face> faces_[2];  // regular and bold
  mutable std::unordered_map<uint32_t, const Face*> faceOf_;
  mutable std::unordered_map<uint32_t, float> advances_;
  mutable HanStyle cachedStyle_ = HanStyle::Japanese;  // the one for which `faceOf_` was filled
};

}  // namespace engine
