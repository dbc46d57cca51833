// The picture by which the player knows a hero's skill, on cards, sheets and buttons alike.
#pragma once

#include "engine/look/Paint.h"

namespace drask {

engine::Picture PictureOfSkill(int skillIdx);

}  // namespace drask
