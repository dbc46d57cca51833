// A flag for each language, drawn by code.
#pragma once

#include "engine/look/Paint.h"
#include "game/text/Lang.h"

namespace drask {

engine::Picture FlagOf(LangId language);

}  // namespace drask
