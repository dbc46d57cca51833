#include "engine/object/Component.h"

#include "engine/object/World.h"

namespace engine {

uint32_t Component::LifeSlot() const { return object->LifeSlot(); }

bool Component::IsActiveAndEnabled() const { return enabled_ && object->IsActive(); }

void Component::SetEnabled(bool on) {
  if (enabled_ == on) return;
  enabled_ = on;
  if (!isCreated_) return;
  // Calls Disable even if the object is inactive: RefreshActive may be deactivating it right now, and would
  // skip this component, as it is no longer enabled.
  if (!on) object->world.Disable(*this);
  else if (object->IsActive()) object->world.Enable(*this);
}

RoutineHandle Component::Start(Routine routine) {
  return object->world.routines.Launch(std::move(routine), {.tag = {}, .owner = object}, this);
}

void Component::StopAll() { object->world.routines.EndOwnedBy(*this); }

void Component::After(float seconds, std::function<void()> callback) {
  Routines::After(seconds, object, std::move(callback));
}

}  // namespace engine
