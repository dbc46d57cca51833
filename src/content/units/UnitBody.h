// What friend and foe have in common: a figure that moves, a place in space and on the ground, and numbers.
#pragma once

#include "content/figures/FigureLook.h"
#include "engine/object/Template.h"
#include "game/stats/UnitStats.h"

namespace content {

constexpr float kHoverHeight = 4.5f;  // of those who fly

void AddBody(engine::Object& unit, const FigureLook& look, drask::UnitStats stats, engine::Tag tag,
             int layer);

// A row of templates, one a number. Build them once: objects remember which template made them.
std::vector<engine::Template> MakeTemplates(size_t count, std::string_view name,
                                            void (*build)(engine::Object& unit, int number));

}  // namespace content
