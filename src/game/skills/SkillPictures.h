// The picture by which a player knows a hero's skill, wherever it is told.
#pragma once

#include "engine/ui/Image.h"

namespace drask {

engine::Picture PictureOfSkill(int id);

}  // namespace drask
