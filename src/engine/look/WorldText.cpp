#include "engine/look/WorldText.h"

#include "engine/object/World.h"
#include "engine/ui/TextMeasure.h"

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
    const glm::vec3 above = camera.ToViewport(place + camera.object->Up() * item->height, screen);
    const float size = glm::distance(glm::vec2(at), glm::vec2(above)) * screen.y;
    if (size < kSmallest) continue;
    PaintText text;
    text.text = item->text;
    text.size = size;
    text.x = at.x * screen.x - TextMeasure::Current().Width(item->text, size, true) / 2;
    text.y = (1 - at.y) * screen.y + size * 0.35f;
    text.colour = item->colour;
    text.outline = std::max(1.0f, size * 0.08f);
    text.outlineColour = item->outline;
    if (item->hasPlate) {
      const float side = size * 0.45f, width = TextMeasure::Current().Width(item->text, size, true);
      PaintBox plate{.rect = {text.x - side, text.y - size * 1.05f, width + 2 * side, size * 1.4f}};
      plate.top = plate.bottom = Colour(0x241c36, 0.82f);
      plate.corner = size * 0.35f;
      list.Add(std::move(plate), all);
    }
    list.Add(std::move(text), all);
  }
}

}  // namespace engine
