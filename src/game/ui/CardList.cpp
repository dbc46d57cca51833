#include "game/ui/CardList.h"

#include "engine/object/Show.h"
#include "engine/ui/Pulse.h"
#include "engine/ui/TextMeasure.h"

namespace drask {

using namespace engine;

std::string StarText(int count) {
  constexpr const char* kStar = "\u2605";
  if (count > 5) return fmt::format("{}{}", kStar, count);
  std::string stars;
  for (int i = 0; i < count; ++i) stars += kStar;
  return stars;
}

Colour ColourOfRareness(int rareness) {
  constexpr std::array kColours{Colour(0xc9a06a), Colour(0x4f9cf0), Colour(0xb05cf0), Colour(0xf0503c)};
  return kColours[std::clamp<int>(rareness, 0, std::size(kColours) - 1)];
}

void Card::Show(const CardFace& face, bool isChosen) {
  constexpr Colour kDim(0x6b6478);
  constexpr float kBorder = 3, kChosenBorder = 5;
  BoxStyle box = frame->Box();
  box.border = isChosen ? kChosenBorder : kBorder;
  box.borderColour = isChosen ? kChosenColour : face.frameColour;
  const bool isPlain = face.background == kNoColour;
  box.top = isPlain ? kCardTop : face.background.Darker(0.5f);
  box.bottom = isPlain ? kCardBottom : face.background.Darker(0.75f);
  frame->SetBox(box);

  const Colour tint = face.iconColour == kNoColour ? face.frameColour : face.iconColour;
  const Colour fullColour = face.isSingleColourIcon ? tint : colours::White;
  engine::Show(picture, face.picture != Picture());
  picture->SetSprite(face.picture);
  picture->SetSilhouette(face.isSingleColourIcon);
  picture->SetColour(face.isDim ? kDim : fullColour);
  engine::Show(badge, face.badge != Picture());
  badge->SetSprite(face.badge);
  text->SetText(face.text);
  stars->SetText(StarText(face.stars));
  if (name) name->SetText(face.name), cornerText->SetText(face.cornerText);
  if (pulse) pulse->SetEnabled(face.isPulsing);

  struct MarkIcon {
    Picture picture;
    Colour colour;
  };
  static const MarkIcon kMarkIcons[] = {{},
                                        {"check-mark", Colour(0x8fe07a)},
                                        {"padlock", Colour(0xbfb2a4)},
                                        {"health-normal", Colour(0x8fe07a)},
                                        {"round-star", Colour(0xf4c34f)}};
  const MarkIcon& markIcon = kMarkIcons[static_cast<size_t>(face.mark)];
  engine::Show(mark, face.mark != CardFace::Mark::None);
  mark->SetSprite(markIcon.picture);
  mark->SetColour(markIcon.colour);
}

void CardList::OnCreate() {
  grid->SetAdapter({.count = [this] { return static_cast<int>(shownItems_.size()); },
                    .make = makeCard,
                    .bind =
                        [this](Object& cell, int index) {
                          const int item = shownItems_[index];
                          Card& card = *cell.Get<Card>();
                          card.Show(face(item), item == chosenItem_);
                          if (onShow) onShow(cell, item);
                          card.button->Bind([this, item] {
                            Choose(item);
                            if (onChoose) onChoose(item);
                          });
                        }});
  for (size_t i = 0; i < tabs.size(); ++i)
    if (tabs[i].button)
      tabs[i].button->Bind([this, i] {
        tab_ = static_cast<int>(i);
        grid->ShowItem(0);
        onTab ? onTab() : DataChanged();
      });
}

void CardList::ShowTabs(bool areShown) {
  for (const Tab& tab : tabs) engine::Show(tab.button, areShown);
  Widget::Of(*gridContainer).SetPlacement(place::Fill(0, 0, 0, areShown ? kTabHeight : 0));
}

// Each tab's width follows its caption: "Legendary" needs more than "All".
void CardList::SetTabWidths() {
  constexpr float kMargins = 30;
  std::vector<float> ends{0};
  for (const Tab& tab : tabs)
    ends.push_back(ends.back() + kMargins +
                   TextMeasure::Current().Width(tab.caption(), text_size::Normal, true));
  for (size_t i = 0; i < tabs.size(); ++i)
    if (tabs[i].button)
      Widget::Of(*tabs[i].button->object)
          .SetAnchors({ends[i] / ends.back(), 1}, {ends[i + 1] / ends.back(), 1});
}

void CardList::DataChanged() {
  shownItems_ = items ? items() : std::vector<int>{};
  if (!tabs.empty() && tabs[tab_].itemFilter)
    std::erase_if(shownItems_, [this](int item) { return !tabs[tab_].itemFilter(item); });
  for (const Tab& tab : tabs)
    if (Label* caption = tab.button ? tab.button->object->GetInChildren<Label>() : nullptr)
      caption->SetText(tab.caption());
  if (!tabs.empty()) SetTabWidths();
  if (!tabs.empty() && tabs[tab_].button) tabs[tab_].button->Select();
  if (emptyLabel) {
    engine::Show(emptyLabel, shownItems_.empty());
    if (shownItems_.empty() && emptyText) emptyLabel->SetText(emptyText());
  }
  grid->DataChanged();
}

void CardList::Choose(int item) {
  chosenItem_ = item;
  grid->DataChanged();
  const auto shownItem = std::ranges::find(shownItems_, item);
  if (shownItem != shownItems_.end()) grid->ShowItem(static_cast<int>(shownItem - shownItems_.begin()));
}

void CardList::ShowTab(int tab) {
  tab_ = std::clamp<int>(tab, 0, std::max<int>(0, static_cast<int>(tabs.size()) - 1));
  DataChanged();  // first, since the grid still shows the previous tab
  grid->ShowItem(0);
}

}  // namespace drask
