// Knows every living instance of a kind, so that a frame need not search the tree for cameras and lights.
#pragma once

#include <vector>

namespace engine {

template <class T>
class Listed {
 public:
  static const std::vector<T*>& All() { return all_; }

 protected:
  Listed() { all_.push_back(static_cast<T*>(this)); }
  ~Listed() { std::erase(all_, static_cast<T*>(this)); }

 private:
  static inline std::vector<T*> all_;
};

}  // namespace engine
