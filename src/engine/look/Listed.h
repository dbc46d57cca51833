// Knows every living instance of a kind, so that a frame need not search the tree for cameras and lights.
#pragma once

#include <vector>

namespace engine {

template <class T>
class Listed {
 public:
  static std::vector<T*> All() {
    std::vector<T*> all;
    for (Listed* item : listed_) all.push_back(static_cast<T*>(item));
    return all;
  }

 protected:
  Listed() { listed_.push_back(this); }
  ~Listed() { std::erase(listed_, this); }

 private:
  static inline std::vector<Listed*> listed_;
};

}  // namespace engine
