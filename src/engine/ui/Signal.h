// A list of listeners. A listener may add others, or clear the list, while it is called.
#pragma once

#include "engine/object/Object.h"

namespace engine {

template <class... Args>
class Signal {
 public:
  using Listener = std::function<void(Args...)>;

  void Add(Listener listener) { Add(nullptr, std::move(listener)); }
  // The listener is removed when its owner is destroyed or goes back to the pool.
  void Add(Ref<Object> owner, Listener listener) {
    entries_.push_back({owner, owner.Get() != nullptr, std::make_shared<Listener>(std::move(listener))});
  }
  void Clear() { entries_.clear(); }
  bool IsEmpty() const { return entries_.empty(); }

  void Call(Args... args) {
    std::erase_if(entries_, [](const Entry& entry) { return entry.isOwned && !entry.owner.Get(); });
    const std::vector<Entry> entries = entries_;
    for (const Entry& entry : entries)
      if (!entry.isOwned || entry.owner.Get()) (*entry.listener)(args...);
  }

 private:
  struct Entry {
    Ref<Object> owner;
    bool isOwned = false;
    std::shared_ptr<Listener> listener;
  };
  std::vector<Entry> entries_;
};

}  // namespace engine
