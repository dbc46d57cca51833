#include "engine/ui/Selectable.h"

#include "engine/look/ObjectHider.h"
#include "engine/look/RayTest.h"
#include "engine/look/WorldText.h"
#include "engine/object/World.h"

namespace engine {
namespace {

// Finds the Selectable that takes the taps on an object.
class SelectableFinder {
 public:
  explicit SelectableFinder(const World& world)
      : slotsWithUnit_(world.renderLists.selectables), hiders_(world) {
    std::erase_if(slotsWithUnit_, [](const Selectable* selectable) {
      return !selectable->occupant || !selectable->IsActiveAndEnabled();
    });
  }
  Selectable* FindFor(const Object& tappedObject) const {
    if (hiders_.IsHidden(tappedObject)) return nullptr;
    for (const Object* current = &tappedObject; current; current = current->Parent()) {
      // A tap on a unit selects the slot on which it stands.
      for (Selectable* selectable : slotsWithUnit_)
        if (selectable->occupant.Get() == current) return selectable;
      auto* selectable = current->Get<Selectable>();
      if (!selectable) continue;
      const bool isUnitHidden = selectable->occupant && hiders_.IsHidden(*selectable->occupant);
      return TakesTaps(*current) && !isUnitHidden ? selectable : nullptr;
    }
    return nullptr;
  }

 private:
  // A dead unit, whose collider is disabled, takes no taps.
  static bool TakesTaps(const Object& object) {
    const auto* body = object.Get<Collider>();
    return !body || body->enabled();
  }

  std::vector<Selectable*> slotsWithUnit_;  // the Selectables on which a unit stands
  ObjectHiders hiders_;
};

}  // namespace

Selectable* Selectable::At(const Camera& camera, glm::vec2 screenSize, glm::vec2 point) {
  World& world = camera.object->world;
  const SelectableFinder finder(world);

  // Texts are drawn over everything, and the last one over the others.
  Selectable* topmost = nullptr;
  for (const WorldText* text : world.renderLists.worldTexts) {
    const std::optional<PaintRect> area = AreaOf(*text, camera, screenSize);
    if (!area || !area->Contains(point)) continue;
    if (Selectable* selectable = finder.FindFor(*text->object)) topmost = selectable;
  }
  if (topmost) return topmost;

  const Ray ray = camera.RayThrough(point, screenSize);
  RayTest rayTest(world, ray);
  float nearest = std::numeric_limits<float>::max();
  for (Drawable* drawable : world.renderLists.drawables) {
    Selectable* selectable = finder.FindFor(*drawable->object);
    const std::optional<float> distance = selectable ? rayTest.DistanceTo(*drawable) : std::nullopt;
    if (!distance || *distance >= nearest) continue;
    nearest = *distance;
    topmost = selectable;
  }
  if (topmost) return topmost;

  const std::optional<RayHit> hit = world.physics->Raycast(ray, kAllLayers);
  return hit && hit->object ? finder.FindFor(*hit->object) : nullptr;
}

}  // namespace engine
