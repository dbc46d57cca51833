// Base class of components that are in one of the lists of `World::scenery` as long as they exist.
#pragma once

#include "engine/object/World.h"

namespace engine {

template <class T, std::vector<T*> Scenery::*list>
class Listed : public Component {
 public:
  void OnCreate() override { (object->world.scenery.*list).push_back(static_cast<T*>(this)); }
  ~Listed() override {
    if (object)
      std::erase_if(object->world.scenery.*list, [this](const Component* item) { return item == this; });
  }
};

}  // namespace engine
