// The 2D picture over the world: rounded boxes, pictures and lines of text, painted in their order. The
// interface fills a PaintList; the window draws it, tests just read it.
#pragma once

#include <string>
#include <vector>

#include "engine/look/Colour.h"
#include "engine/object/Tag.h"

namespace engine {

// A picture by name: an icon of the set ("crossed-swords"), a portrait that the game has declared, or what a
// camera sees (see Camera::picture).
using Picture = Tag;

// In pixels of the drawing area, y down from the upper left corner.
struct PaintRect {
  float x = 0, y = 0, width = 0, height = 0;

  bool Contains(glm::vec2 point) const {
    return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
  }
};

// How the visible part of a box grows with `fill`. Whole: all of the box is always visible. Rightwards: it
// grows from the left edge to the right. Clockwise: it grows from the top.
enum class FillMode : uint8_t { Whole, Rightwards, Clockwise };

// A rounded box, or, if `picture` is set, that picture without a box.
struct PaintBox {
  PaintRect rect;
  Colour top{0xffffff}, bottom{0xffffff};  // the box's own colours, or the picture's tint
  float corner = 0;                        // radius
  float border = 0;                        // width, drawn inwards
  Colour borderColour{0x000000};
  float blur = 0;      // soft edge: shadows and glows
  float rotation = 0;  // degrees, clockwise, about the middle
  Picture picture;
  bool silhouette = true;  // false shows a portrait in its own colours
  FillMode fillMode = FillMode::Whole;
  float fill = 1;  // the fraction that is shown
};

// Chinese characters are written a little differently in each country that uses them.
enum class HanStyle : uint8_t { Japanese, Korean, Simplified, Traditional };

struct PaintText {
  static inline HanStyle hanStyle = HanStyle::Japanese;  // follows the game's language

  std::string text;    // one line, one colour
  float x = 0, y = 0;  // left end of the base line
  float size = 20;     // pixels
  Colour colour;
  bool bold = true;
  float outline = 0;  // pixels around every letter
  Colour outlineColour{0x000000};
  float rotation = 0;  // degrees, clockwise, about the start of the base line
};

class PaintList {
 public:
  struct Item {
    enum class Kind : uint8_t { Box, Text } kind;
    uint32_t index;
    PaintRect clip;
  };

  void Clear() { boxes.clear(), texts.clear(), items.clear(); }
  // Nothing outside the clip is painted.
  void Add(PaintBox box, const PaintRect& clip) {
    items.push_back({Item::Kind::Box, static_cast<uint32_t>(boxes.size()), clip});
    boxes.push_back(std::move(box));
  }
  void Add(PaintText text, const PaintRect& clip) {
    items.push_back({Item::Kind::Text, static_cast<uint32_t>(texts.size()), clip});
    texts.push_back(std::move(text));
  }

  std::vector<PaintBox> boxes;
  std::vector<PaintText> texts;
  std::vector<Item> items;
};

}  // namespace engine
