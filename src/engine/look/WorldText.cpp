#include "engine/look/WorldText.h"

#include "engine/object/World.h"
#include "engine/ui/RichText.h"

namespace engine {
namespace {

// Smaller texts are not drawn, as nobody can read them, nor larger ones, as they are too close to the camera.
constexpr float kSmallestText = 7;     // pixels
constexpr float kLargestText = 0.25f;  // a fraction of the screen's height

// A text's layout on the screen, in pixels.
struct ScreenText {
  TextBlock block;
  float size, middleX;
  float firstBaseline, lastBaseline;  // y of the first and last base line

  PaintRect Plate() const {
    const float width = block.width + 2 * size * 0.45f;
    return {middleX - width / 2, firstBaseline - size * 1.05f, width,
            lastBaseline - firstBaseline + size * 1.4f};
  }
};

std::optional<ScreenText> ScreenTextOf(const WorldText& text, const Camera& camera, glm::vec2 screenSize) {
  if (!text.IsActiveAndEnabled() || text.text.empty()) return {};
  const glm::vec3 position = text.object->Position();
  const glm::vec3 viewportPoint = camera.ToViewport(position, screenSize);
  if (viewportPoint.z <= 0) return {};
  const glm::vec3 top = camera.ToViewport(position + camera.object->Up() * text.height, screenSize);
  const float size = glm::distance(glm::vec2(viewportPoint), glm::vec2(top)) * screenSize.y;
  if (size < kSmallestText || size > screenSize.y * kLargestText) return {};
  TextBlock block = LayOut(text.text, size, /*bold=*/true, text.maxWidth * size);
  const float linesHeight = size * kLineHeightFactor * static_cast<float>(block.lines.size() - 1);
  const float lastBaseline =
      (1 - viewportPoint.y) * screenSize.y + size * 0.35f + (text.hangsDown ? linesHeight : 0);
  return ScreenText{std::move(block), size, viewportPoint.x * screenSize.x, lastBaseline - linesHeight,
                    lastBaseline};
}

}  // namespace

std::optional<PaintRect> AreaOf(const WorldText& text, const Camera& camera, glm::vec2 screenSize) {
  const std::optional<ScreenText> screenText = ScreenTextOf(text, camera, screenSize);
  return screenText ? std::optional(screenText->Plate()) : std::nullopt;
}

void GatherTexts(World& world, const Camera& camera, glm::vec2 screenSize, PaintList& list) {
  const PaintRect clipRect{0, 0, screenSize.x, screenSize.y};
  for (const WorldText* item : world.renderLists.worldTexts) {
    const std::optional<ScreenText> screenText = ScreenTextOf(*item, camera, screenSize);
    if (!screenText) continue;
    if (item->hasBackground) {
      PaintBox plate{.rect = screenText->Plate()};
      plate.top = plate.bottom = Colour(0x241c36, 0.82f);
      plate.corner = screenText->size * 0.35f;
      list.Add(std::move(plate), clipRect);
    }
    float baseline = screenText->firstBaseline;
    for (const TextLine& line : screenText->block.lines) {
      PaintText text;
      for (const TextRun& run : line.runs) text.text += run.text;
      text.size = screenText->size;
      text.x = screenText->middleX - line.width / 2;
      text.y = baseline;
      text.colour = item->colour;
      text.outline = std::max(1.0f, screenText->size * 0.08f);
      text.outlineColour = item->outline;
      list.Add(std::move(text), clipRect);
      baseline += screenText->size * kLineHeightFactor;
    }
  }
}

}  // namespace engine
