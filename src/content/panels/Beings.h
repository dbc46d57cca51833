// All entries of the encyclopedia, by chapter.
#pragma once

#include "game/encyclopedia/Encyclopedia.h"

namespace drask {

std::array<std::vector<Being>, Encyclopedia::Chapters> AllBeings();

}  // namespace drask
