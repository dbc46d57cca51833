#include "engine/ui/Selectable.h"

#include "engine/look/ObjectHider.h"
#include "engine/look/RayTest.h"
#include "engine/look/WorldText.h"
#include "engine/object/World.h"

namespace engine {
namespace {

// Finds the Selectable to which a tapped object belongs.
class Owners {
 public:
  explicit Owners(const World& world) : occupiedSelectables_(world.renderLists.selectables), hiders_(world) {
    std::erase_if(occupiedSelectables_, [](const Selectable* occupied) {
      return !occupied->objectOnIt || !occupied->IsActiveAndEnabled();
    });
  }
  Selectable* Of(const Object& part) const {
    if (hiders_.IsHidden(part)) return nullptr;
    for (const Object* current = &part; current; current = current->Parent()) {
      for (Selectable* occupied : occupiedSelectables_)
        if (occupied->objectOnIt.Get() == current) return occupied;
      auto* selectable = current->Get<Selectable>();
      if (!selectable) continue;
      const bool isOccupantHidden = selectable->objectOnIt && hiders_.IsHidden(*selectable->objectOnIt);
      return TakesTaps(*current) && !isOccupantHidden ? selectable : nullptr;
    }
    return nullptr;
  }

 private:
  // A dead unit, whose collider is disabled, takes no taps.
  static bool TakesTaps(const Object& object) {
    const auto* body = object.Get<Collider>();
    return !body || body->enabled();
  }

  std::vector<Selectable*> occupiedSelectables_;
  ObjectHiders hiders_;
};

}  // namespace

Selectable* Selectable::At(const Camera& camera, glm::vec2 screenSize, glm::vec2 point) {
  World& world = camera.object->world;
  const Owners owners(world);

  // Texts are drawn over everything, and the last one over the others.
  Selectable* topmost = nullptr;
  for (const WorldText* text : world.renderLists.worldTexts) {
    const std::optional<PaintRect> area = AreaOf(*text, camera, screenSize);
    if (!area || !area->Contains(point)) continue;
    if (Selectable* owner = owners.Of(*text->object)) topmost = owner;
  }
  if (topmost) return topmost;

  const Ray ray = camera.RayThrough(point, screenSize);
  RayTest rayTest(world, ray);
  float nearest = std::numeric_limits<float>::max();
  for (Visible* visible : world.renderLists.visibles) {
    Selectable* owner = owners.Of(*visible->object);
    const std::optional<float> distance = owner ? rayTest.DistanceTo(*visible) : std::nullopt;
    if (!distance || *distance >= nearest) continue;
    nearest = *distance;
    topmost = owner;
  }
  if (topmost) return topmost;

  const std::optional<RayHit> hit = world.physics->Raycast(ray, kAllLayers);
  return hit && hit->object ? owners.Of(*hit->object) : nullptr;
}

}  // namespace engine
