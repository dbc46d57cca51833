#include "content/panels/CardKit.h"

#include "engine/ui/Pulse.h"

namespace drask {

using namespace engine;

namespace {

constexpr BoxStyle kCardBox{kCardTop,     kCardBottom,          /*corner=*/10,
                            /*border=*/3, kDefaultBorderColour, /*shadow=*/3};

}  // namespace

Card& BuildCard(Object& cell) {
  auto& card = cell.Add<Card>();
  card.frame = &cell.Add<Image>(kCardBox);
  card.button = &cell.Add<Button>();
  card.picture =
      &kit::Icon(cell, "Picture", place::Fill(4, /*bottom=*/16, 4, 4), "swordman").InOwnColours().Embossed();
  card.badge = &kit::Icon(cell, "Badge", place::At(place::TopLeft, {5, -5}, {20, 20}), "swordman");
  card.mark = &kit::Icon(cell, "Mark", place::At(place::TopRight, {-4, -4}, {22, 22}), "check-mark");
  // {anchorMin, anchorMax, pivot, position, size}: at the lower edge, a little narrower than the card.
  card.stars = &kit::Text(cell, "Stars", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 24}, {-8, 13}}, "", text_size::Small,
                          Align::Middle, kit::palette::Gold)
                    .Outlined();
  card.text = &kit::Text(cell, "Text", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 2}, {-6, 20}}, "", text_size::Small)
                   .Outlined();
  return card;
}

// Moves the pivot to the middle, since the card grows and shrinks when it pulses.
Card& BuildSlotCard(Object& cell) {
  Placement placement = Widget::Of(cell).GetPlacement();
  placement.position += (place::Middle - placement.pivot) * placement.size;
  placement.pivot = place::Middle;
  Widget::Of(cell).SetPlacement(placement);
  Card& card = BuildCard(cell);
  card.pulse = &cell.Add<Pulse>(0.05f);
  card.pulse->SetEnabled(false);
  return card;
}

Card& BuildItemCard(Object& cell) {
  Card& card = BuildCard(cell);
  Widget::Of(*card.picture->object).SetPlacement(place::Fill(11, /*bottom=*/34, 11, 7));
  Widget::Of(*card.stars->object).SetPlacement({{0, 0}, {1, 0}, {0.5f, 0}, {0, 19}, {-6, 15}});
  Widget::Of(*card.text->object).SetPlacement({{0, 0}, {1, 0}, {0.5f, 0}, {0, 2}, {-6, 18}});
  return card;
}

Card& BuildNamedCard(Object& cell, int nameLines) {
  constexpr float kNameFontSize = 15;  // the longest name fits on its line
  const float nameHeight = kNameLineHeight * static_cast<float>(nameLines);
  Card& card = BuildCard(cell);
  for (const Label* label : {card.stars, card.text}) {
    Widget& widget = Widget::Of(*label->object);
    widget.SetPosition(widget.GetPlacement().position + glm::vec2(0, nameHeight));
  }
  Widget::Of(*card.picture->object).SetPlacement(place::Fill(4, /*bottom=*/16 + nameHeight, 4, 4));
  card.cornerText =
      &kit::Text(cell, "Corner", place::Box(5, 3, 50, 20), "", text_size::Small, Align::Left).Outlined();
  card.name = &kit::Text(cell, "Name", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 3}, {-4, nameHeight}}, "",
                         kNameFontSize, Align::Middle, kit::palette::Muted)
                   .ExpectSeveralLines(nameLines > 1);
  return card;
}

ItemOptionIcons BuildItemOptionIcons(Object& parent, glm::vec2 corner) {
  constexpr float kLineHeight = 22;
  ItemOptionIcons icons;
  for (ItemOptionIcon& icon : icons) {
    const bool isExtraOption = &icon != &icons.front();
    icon.picture =
        &kit::Icon(parent, "Option", place::Box(corner.x, corner.y, 20, 20), "upgrade", kit::palette::Gold);
    icon.value =
        &kit::Text(parent, "Value", place::Box(corner.x + 27, corner.y - 1, 84, 22), "", text_size::Small,
                   Align::Left, isExtraOption ? kit::palette::Sky : kit::palette::Cream)
             .Outlined();
    corner.y += kLineHeight;
  }
  return icons;
}

CardList& BuildCardList(Object& parent, std::string_view name, const Placement& placement,
                        std::vector<CardList::Tab> tabs, const CardListLayout& layout) {
  Object& group = kit::Group(parent, name, placement);
  auto& list = group.Add<CardList>();
  list.tabs = std::move(tabs);
  for (size_t i = 0; i < list.tabs.size(); ++i) {
    // The width of all tabs: CardList divides it among them.
    const Placement tabPlacement{{0, 1}, {1, 1}, {0.5f, 1}, {0, 0}, {-6, kTabHeight - 4}};
    Button& tab = kit::TextButton(group, fmt::format("Tab{}", i), tabPlacement, "", kit::ButtonColour::Quiet);
    Widget::Of(*kit::LabelOf(tab)->object).SetPlacement(place::Fill(6, 4, 6, 4));
    tab.isTab = true;
    list.tabs[i].button = &tab;
  }
  Object& gridContainer = kit::SunkenBox(group, place::Fill(0, 0, 0, list.tabs.empty() ? 0 : kTabHeight));
  list.gridContainer = &gridContainer;
  ScrollView& scroll = kit::Scroll(gridContainer, "Cards", place::Fill(4, 4, 4, 4));
  list.grid = &scroll.object->Add<ListView>(
      ListView::Grid{.cell = layout.card, .gap = layout.gap, .cellsPerLine = layout.columns, .margin = 5});
  list.makeCard = [](Object& cell) { BuildCard(cell); };
  list.emptyLabel = &kit::Text(gridContainer, "Empty", place::Fill(20, 20, 20, 20), "", text_size::Normal,
                               Align::Middle, kit::palette::Muted)
                         .ExpectSeveralLines();
  return list;
}

}  // namespace drask
