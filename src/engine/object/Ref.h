// A reference to another object or component that may be kept across frames: it is null as soon as the object
// is destroyed or has been returned to the pool.
#pragma once

#include <cstdint>
#include <type_traits>
#include <vector>

namespace engine {

// Each object has a slot with a generation number, which changes when the object is destroyed or returned to
// the pool. A reference stores the number at its creation, and is null once the number has changed.
class ObjectSlots {
 public:
  static uint32_t NewSlot();
  static void FreeSlot(uint32_t slot);
  static void Invalidate(uint32_t slot) { ++generations_[slot]; }
  static uint32_t Generation(uint32_t slot) { return generations_[slot]; }

 private:
  static inline std::vector<uint32_t> generations_{0};  // by slot; no object has slot 0
  static inline std::vector<uint32_t> freeSlots_;
};

template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* item) : item_(item) {
    if (!item) return;
    slot_ = item->LifeSlot();
    generation_ = ObjectSlots::Generation(slot_);
  }
  Ref(T& item) : Ref(&item) {}
  template <class U>
  requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>) Ref(const Ref<U>& other)
      : Ref(other.Get()) {}

  T* Get() const { return item_ && ObjectSlots::Generation(slot_) == generation_ ? item_ : nullptr; }
  operator T*() const { return Get(); }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }

 private:
  T* item_ = nullptr;
  uint32_t slot_ = 0;
  uint32_t generation_ = 0;
};

}  // namespace engine
