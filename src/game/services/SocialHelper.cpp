#include "game/services/SocialHelper.h"

#include "engine/services/Services.h"

namespace drask {

void SocialHelper::OnCreate() {
  object->world.services->social.onGameCovered = [self = engine::Ref<SocialHelper>(this)](bool isCovered) {
    if (self) self->object->world.clock.SetScale(isCovered ? 0 : 1);
  };
}

}  // namespace drask
