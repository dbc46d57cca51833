// Adds what all units except towers, statues and buildings have: a figure with its animator, a collider, an
// agent that walks, and stats.
#pragma once

#include "content/figures/FigureLook.h"
#include "engine/object/Template.h"
#include "game/stats/UnitStats.h"

namespace content {

constexpr float kHoverHeight = 4.5f;  // of flying units

void AddBody(engine::Object& unit, const FigureLook& look, drask::UnitStats stats, engine::Tag tag,
             int layer);

// Makes `count` templates, one for each number. Keep them as long as the program runs: objects point to the
// template that made them.
std::vector<engine::Template> MakeTemplates(size_t count, std::string_view name,
                                            void (*build)(engine::Object& unit, int number));

}  // namespace content
