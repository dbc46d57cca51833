// Base of components that are in one of the world's render lists as long as they exist.
#pragma once

#include "engine/object/World.h"

namespace engine {

template <class T, std::vector<T*> RenderLists::*list>
class Listed : public Component {
 public:
  void OnCreate() override { (object->world.renderLists.*list).push_back(static_cast<T*>(this)); }
  ~Listed() override {
    if (object)
      std::erase_if(object->world.renderLists.*list, [this](const Component* item) { return item == this; });
  }
};

}  // namespace engine
