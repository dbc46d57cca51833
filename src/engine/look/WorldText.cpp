#include "engine/look/WorldText.h"

#include "engine/object/World.h"
#include "engine/ui/RichText.h"

namespace engine {
namespace {

constexpr float kSmallest = 7;  // pixels that can still be read

}  // namespace

void GatherTexts(World& world, const Camera& camera, glm::vec2 screen, PaintList& list) {
  const PaintRect all{0, 0, screen.x, screen.y};
  for (const WorldText* item : WorldText::All()) {
    if (&item->object->world != &world || !item->IsActiveAndEnabled() || item->text.empty()) continue;
    const glm::vec3 place = item->object->Position();
    const glm::vec3 at = camera.ToViewport(place, screen);
    if (at.z <= 0) continue;
    const glm::vec3 top = camera.ToViewport(place + camera.object->Up() * item->height, screen);
    const float size = glm::distance(glm::vec2(at), glm::vec2(top)) * screen.y;
    if (size < kSmallest) continue;
    const TextBlock block = LayOut(item->text, size, true, item->room * size);
    const float middle = at.x * screen.x, step = size * kLineShare;
    const float above = step * static_cast<float>(block.lines.size() - 1);
    float base = (1 - at.y) * screen.y + size * 0.35f - above;
    if (item->hasPlate) {
      const float width = block.width + 2 * size * 0.45f;
      PaintBox plate{.rect = {middle - width / 2, base - size * 1.05f, width, above + size * 1.4f}};
      plate.top = plate.bottom = Colour(0x241c36, 0.82f);
      plate.corner = size * 0.35f;
      list.Add(std::move(plate), all);
    }
    for (const TextLine& line : block.lines) {
      PaintText text;
      for (const TextRun& run : line.runs) text.text += run.text;
      text.size = size;
      text.x = middle - line.width / 2;
      text.y = base;
      text.colour = item->colour;
      text.outline = std::max(1.0f, size * 0.08f);
      text.outlineColour = item->outline;
      list.Add(std::move(text), all);
      base += step;
    }
  }
}

}  // namespace engine
