// Remembers whether the player has read the news from the developers (NoticePanel).
#pragma once

#include "engine/object/World.h"

namespace drask {

class NoticeManager : public engine::Component {
 public:
  static NoticeManager* Instance() { return engine::World::Single<NoticeManager>("NoticeManager"); }
  int isOpened = 0;
};

}  // namespace drask
