// What the player is given, as a value: battles, boxes, quests, packages and advertisements all pay through
// `Grant`, which hands the goods over and saves at once.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/look/Paint.h"
#include "game/core/Goods.h"

namespace drask {

void Give(std::span<const Reward> rewards);   // for who pays out more and saves at its end
void Grant(std::span<const Reward> rewards);  // gives and saves
inline void Give(const Reward& reward) { Give(std::span(&reward, 1)); }
inline void Grant(const Reward& reward) { Grant(std::span(&reward, 1)); }

// The same, with every item drawn and its options rolled: what waits to be handed over is what the player
// will get, also when a record is saved or the program ends meanwhile.
std::vector<Reward> Rolled(std::vector<Reward> rewards);

std::string NameOf(const Reward& reward);
std::string CountedNameOf(const Reward& reward);  // where its amount stands before it: 10 "Gems"
engine::Picture PictureOf(const Reward& reward);
engine::Colour HueOf(const Reward& reward);  // in which it is known

}  // namespace drask
