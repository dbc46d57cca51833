// Builds cards, and lists of them with their tabs.
#pragma once

#include "engine/ui/Kit.h"
#include "game/items/ItemDetails.h"

namespace drask {

inline constexpr glm::vec2 kCardSize{74, 84};

Card& BuildCard(engine::Object& cell);
Card& BuildSlotCard(engine::Object& cell);    // for a slot of a deck or party; it can pulse to ask for a unit
Card& BuildItemCard(engine::Object& cell);    // with a smaller picture, to leave room for stars and text
inline constexpr float kNameLineHeight = 20;  // how much taller each line of the name makes a card
Card& BuildNamedCard(engine::Object& cell, int nameLines = 1);
// An item's options (its bonuses), one on each line, as a picture and a value. `corner` is the upper left
// corner.
ItemOptionIcons BuildItemOptionIcons(engine::Object& parent, glm::vec2 corner);

struct CardListLayout {
  int columns = 6;
  glm::vec2 card = kCardSize;
  glm::vec2 gap{6, 6};
};
// A scrolling grid of cards, with tabs above it if there are any.
CardList& BuildCardList(engine::Object& parent, std::string_view name, const engine::Placement& placement,
                        std::vector<CardList::Tab> tabs = {}, const CardListLayout& layout = {});

}  // namespace drask
