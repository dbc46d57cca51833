// What a kind of Drask sends beside its common warriors. Every kind brings a whole warband, and each part in
// it is told apart by what it wears, by its colour and by its size.
#pragma once

#include "content/figures/FigureLook.h"

namespace content {

enum class DraskRole : uint8_t {
  Grunt,   // the kind as it is
  Runner,  // slips past the soldiers to the wall
  Brute,   // comes alone or with an escort
  Archer,  // shoots from afar
  Flyer,   // to the castle over the soldiers' heads; only the wall reaches it
  Shield,  // slow and hard, walks ahead of the others
  Bomber,  // blows itself up
  Rider,   // goes for the heroes
  Whelp,   // falls to a blow, and comes in masses
  Thrall,  // one of the many who march around the strong: stands some blows and hardly hurts
};
constexpr int kDraskRoles = 10;

// Insects and engines wear no hats, ride nobody and have no wings.
bool CanBe(const FigureLook& kind, DraskRole role);

FigureLook Dressed(const FigureLook& kind, DraskRole role);

}  // namespace content
