#include "engine/ui/Selectable.h"

#include "engine/look/Sight.h"
#include "engine/look/Veil.h"
#include "engine/look/WorldText.h"
#include "engine/object/World.h"

namespace engine {
namespace {

// Finds the Selectable to which a tapped object belongs.
class Owners {
 public:
  explicit Owners(const World& world) : hosts_(world.scenery.selectables), veils_(world) {
    std::erase_if(hosts_, [](const Selectable* host) { return !host->guest || !host->IsActiveAndEnabled(); });
  }
  Selectable* Of(const Object& part) const {
    if (veils_.IsHidden(part)) return nullptr;
    for (const Object* at = &part; at; at = at->Parent()) {
      for (Selectable* host : hosts_)
        if (host->guest.Get() == at) return host;
      auto* own = at->Get<Selectable>();
      if (!own) continue;
      const bool isVeiled = own->guest && veils_.IsHidden(*own->guest);
      return HasBody(*at) && !isVeiled ? own : nullptr;
    }
    return nullptr;
  }

 private:
  // A dead unit, whose collider is disabled, takes no taps.
  static bool HasBody(const Object& object) {
    const auto* body = object.Get<Collider>();
    return !body || body->enabled();
  }

  std::vector<Selectable*> hosts_;
  Veils veils_;
};

}  // namespace

Selectable* Selectable::At(const Camera& camera, glm::vec2 screen, glm::vec2 point) {
  World& world = camera.object->world;
  const Owners owners(world);

  // Texts are drawn over everything, and the last one over the others.
  Selectable* chosen = nullptr;
  for (const WorldText* sign : world.scenery.worldTexts) {
    const std::optional<PaintRect> area = AreaOf(*sign, camera, screen);
    if (!area || !area->Contains(point)) continue;
    if (Selectable* owner = owners.Of(*sign->object)) chosen = owner;
  }
  if (chosen) return chosen;

  const Ray ray = camera.RayThrough(point, screen);
  Sight sight(world, ray);
  float nearest = std::numeric_limits<float>::max();
  for (Visible* visible : world.scenery.visibles) {
    Selectable* owner = owners.Of(*visible->object);
    const std::optional<float> distance = owner ? sight.DistanceTo(*visible) : std::nullopt;
    if (!distance || *distance >= nearest) continue;
    nearest = *distance;
    chosen = owner;
  }
  if (chosen) return chosen;

  const std::optional<RayHit> hit = world.physics->Raycast(ray, kAllLayers);
  return hit && hit->object ? owners.Of(*hit->object) : nullptr;
}

}  // namespace engine
