// All entries of the encyclopedia, by chapter.
#pragma once

#include "game/encyclopedia/Encyclopedia.h"

namespace drask {

std::array<std::vector<EncyclopediaEntry>, Encyclopedia::Chapters> AllEncyclopediaEntries();

}  // namespace drask
