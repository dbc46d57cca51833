#include "game/ui/EdgeButtons.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "engine/ui/Pulse.h"
#include "game/core/GameSignals.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

// The most buttons in a column. The town has room for more: its lower corners are almost free.
constexpr int kRows = 6, kTownRows = 8;
constexpr glm::vec2 kButtonSize{154, 54}, kButtonSpacing{162, 62};
constexpr float kIconSize = 36;

}  // namespace

Object& BuildNewsDot(Object& button) {
  Object& dot = kit::Group(button, "News", place::At(place::TopRight, {8, 8}, {22, 22}));
  dot.Add<Image>(BoxStyle{kit::palette::Bad, Colour(0xd8382c), 11, 2, kit::palette::Cream});
  dot.Add<Pulse>();
  return dot;
}

void AddEdgeButton(EdgeButton edgeButton) {
  EdgeButtons::Instance()->edgeButtons_.push_back(std::move(edgeButton));
}

void EdgeButtons::OnStart() {
  std::ranges::stable_sort(edgeButtons_, {}, &EdgeButton::neededFeature);
  for (size_t areaIndex = 0; areaIndex < areas.size(); ++areaIndex)
    for (size_t edgeButtonIndex = 0; edgeButtonIndex < edgeButtons_.size(); ++edgeButtonIndex) {
      const EdgeButton& candidate = edgeButtons_[edgeButtonIndex];
      if (candidate.side == areas[areaIndex].side &&
          (candidate.view == EdgeButton::View::Both || candidate.view == areas[areaIndex].view))
        BuildButton(edgeButtonIndex, areaIndex);
    }

  GameSignals& signals = GameSignals::Instance();
  const auto follow = [this](auto& signal) { signal.Add(object, [this](auto...) { isStale_ = true; }); };
  for (Signal<>* signal :
       {&signals.balancesChanged, &signals.heroesChanged, &signals.towersChanged, &signals.soulsChanged,
        &signals.itemsChanged, &signals.boxesChanged, &signals.storeOffersChanged,
        &signals.questsOrDailyRewardChanged, &signals.upgradesChanged, &signals.dayToDefendChanged})
    follow(*signal);
  follow(signals.dayWon);
  Refresh();
}

void EdgeButtons::OnFrame() {
  if (std::exchange(isStale_, false)) Refresh();
}

void EdgeButtons::BuildButton(size_t edgeButtonIndex, size_t areaIndex) {
  const EdgeButton& edgeButton = edgeButtons_[edgeButtonIndex];
  Object& parent = *areas[areaIndex].object;
  Button& button = kit::TextButton(parent, edgeButton.name, place::Box(0, 0, kButtonSize.x, kButtonSize.y),
                                   "", kit::ButtonColour::Navigate, text_size::Small);
  kit::Icon(*button.object, "Icon", place::At(place::Left, {9, 0}, {kIconSize, kIconSize}),
            edgeButton.picture);
  Label& caption = kit::LabelOf(button)->Aligned(Align::Left).ExpectSeveralLines();
  Widget::Of(*caption.object).SetPlacement(place::Fill(kIconSize + 17, 3, 6, 3));
  caption.object->Add<TranslatedText>(edgeButton.caption);
  button.AddListener([this, edgeButtonIndex] {
    SoundManager::Instance()->SPlayUI();
    edgeButtons_[edgeButtonIndex].open();
  });
  buttons_.push_back({edgeButtonIndex, areaIndex, *button.object, BuildNewsDot(*button.object)});
}

void EdgeButtons::Refresh() {
  std::vector<int> usedCells(areas.size());
  bool hasTownNews = false;
  for (const BuiltButton& builtButton : buttons_) {
    const EdgeButton& edgeButton = edgeButtons_[builtButton.edgeButtonIndex];
    const bool isShown =
        IsFeatureOpen(edgeButton.neededFeature) && (!edgeButton.hasContent || edgeButton.hasContent());
    Show(builtButton.button, isShown);
    if (!isShown) continue;
    const bool hasNews = edgeButton.hasNews && edgeButton.hasNews();
    Show(builtButton.dot, hasNews);
    hasTownNews |= hasNews && edgeButton.view == EdgeButton::View::Town;
    const int index = usedCells[builtButton.areaIndex]++;
    const int rows = areas[builtButton.areaIndex].view == EdgeButton::View::Town ? kTownRows : kRows;
    const glm::vec2 offset = kButtonSpacing * glm::vec2(index / rows, -(index % rows));
    const bool isLeft = edgeButton.side == EdgeButton::Side::Left;
    const glm::vec2 corner = isLeft ? place::TopLeft : place::TopRight;
    Widget::Of(*builtButton.button)
        .SetPlacement(place::At(corner, isLeft ? offset : glm::vec2(-offset.x, offset.y), kButtonSize));
  }
  Show(townNewsDot, hasTownNews);
}

}  // namespace drask
