// Activates and deactivates objects by reference. A null reference is ignored.
#pragma once

#include "engine/object/Object.h"

namespace engine {

inline void Show(Object* object, bool on = true) {
  if (object) object->SetActive(on);
}
template <class T>
requires std::is_base_of_v<Component, T>
void Show(T* component, bool on = true) {
  if (component) component->object->SetActive(on);
}
template <class T>
void Show(const Ref<T>& reference, bool on = true) {
  Show(reference.Get(), on);
}
template <class... Items>
void Hide(const Items&... items) {
  (Show(items, false), ...);
}

}  // namespace engine
