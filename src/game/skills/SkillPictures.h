// The icon of a hero's skill, the same on cards, panels and buttons.
#pragma once

#include "engine/look/Paint.h"

namespace drask {

engine::Picture PictureOfSkill(int skillIdx);

}  // namespace drask
