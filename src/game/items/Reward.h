// Gives rewards to the player, from battles, quests, purchases and advertisements, and tells their names,
// pictures and colours.
#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/look/Paint.h"
#include "game/core/RewardKinds.h"

namespace drask {

void Give(std::span<const Reward> rewards);   // without saving: the caller saves later
void Grant(std::span<const Reward> rewards);  // gives and saves
inline void Give(const Reward& reward) { Give(std::span(&reward, 1)); }
inline void Grant(const Reward& reward) { Grant(std::span(&reward, 1)); }

// Generates all random items and their bonuses now. The player then gets the same items later, even if the
// game is saved and restarted before.
std::vector<Reward> WithGeneratedItems(std::vector<Reward> rewards);

std::string NameOf(const Reward& reward);
std::string SingularOrPluralNameOf(const Reward& reward);  // in "10 Gems": "Gems"
engine::Picture PictureOf(const Reward& reward);
engine::Colour ColourOf(const Reward& reward);  // the reward's colour on cards

}  // namespace drask
