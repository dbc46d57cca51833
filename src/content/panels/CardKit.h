// Builds cards, and lists of them with their tabs.
#pragma once

#include "engine/ui/Kit.h"
#include "game/items/ItemSheet.h"

namespace drask {

inline constexpr glm::vec2 kCardSize{74, 84};

Card& BuildCard(engine::Object& cell);
Card& BuildPlaceCard(engine::Object& cell);  // for whoever is lined up there: it can call for him
Card& BuildItemCard(engine::Object& cell);  // its picture leaves room for the marks at its foot
inline constexpr float kNamePlate = 20;     // by which a card with a name is higher, a line
Card& BuildNamedCard(engine::Object& cell, int nameLines = 1);
// What an item does, a line an option, from this upper left corner on.
OptionMarks BuildOptionMarks(engine::Object& parent, glm::vec2 corner);

struct CardListLook {
  int columns = 6;
  glm::vec2 card = kCardSize;
  glm::vec2 gap{6, 6};
};
// A list that fills its place; the tabs, if there are any, stand above the grid.
CardList& BuildCardList(engine::Object& parent, std::string_view name, const engine::Placement& where,
                        std::vector<CardList::Tab> tabs = {}, const CardListLook& look = {});

}  // namespace drask
