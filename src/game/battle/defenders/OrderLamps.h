// The battle's order buttons: a frame lights up on the order that holds, and all of them look idle while
// nobody is there to obey. Stands on the buttons' row.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class OrderLamps : public engine::Component {
 public:
  engine::Object *go = nullptr, *hold = nullptr, *back = nullptr;  // the frames

  void OnFrame() override;
};

}  // namespace drask
