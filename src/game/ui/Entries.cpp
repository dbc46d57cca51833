#include "game/ui/Entries.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "engine/ui/Pulse.h"
#include "game/core/GameSignals.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

// The most buttons in a column. The town has room for more, as its lower corners are free.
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

void AddEntry(Entry entry) { Entries::Instance()->entries_.push_back(std::move(entry)); }

void Entries::OnStart() {
  std::ranges::stable_sort(entries_, {}, &Entry::neededFeature);
  for (size_t column = 0; column < columns.size(); ++column)
    for (size_t entry = 0; entry < entries_.size(); ++entry) {
      const Entry& candidate = entries_[entry];
      if (candidate.side == columns[column].side &&
          (candidate.view == Entry::View::Both || candidate.view == columns[column].view))
        BuildButton(entry, column);
    }

  GameSignals& signals = GameSignals::Instance();
  const auto follow = [this](auto& signal) { signal.Add(object, [this](auto...) { isStale_ = true; }); };
  for (Signal<>* signal :
       {&signals.balances, &signals.heroes, &signals.towers, &signals.souls, &signals.items, &signals.boxes,
        &signals.storeGift, &signals.quests, &signals.upgrades, &signals.day})
    follow(*signal);
  follow(signals.dayWon);
  Refresh();
}

void Entries::OnFrame() {
  if (std::exchange(isStale_, false)) Refresh();
}

void Entries::BuildButton(size_t index, size_t column) {
  const Entry& entry = entries_[index];
  Object& parent = *columns[column].object;
  Button& button = kit::TextButton(parent, entry.name, place::Box(0, 0, kButtonSize.x, kButtonSize.y), "",
                                   kit::Tone::Navigate, text_size::Small);
  kit::Icon(*button.object, "Icon", place::At(place::Left, {9, 0}, {kIconSize, kIconSize}), entry.picture);
  Label& caption = kit::LabelOf(button)->Aligned(Align::Left).Wrapped();
  Widget::Of(*caption.object).SetPlacement(place::Fill(kIconSize + 17, 3, 6, 3));
  caption.object->Add<TranslatedText>(entry.caption);
  button.AddListener([this, index] {
    SoundManager::Instance()->SPlayUI();
    entries_[index].open();
  });
  buttons_.push_back({index, column, *button.object, BuildNewsDot(*button.object)});
}

void Entries::Refresh() {
  std::vector<int> usedCells(columns.size());
  bool hasTownNews = false;
  for (const EntryButton& entryButton : buttons_) {
    const Entry& entry = entries_[entryButton.entry];
    const bool isShown = IsFeatureOpen(entry.neededFeature) && (!entry.hasContent || entry.hasContent());
    Show(entryButton.button, isShown);
    if (!isShown) continue;
    const bool hasNews = entry.hasNews && entry.hasNews();
    Show(entryButton.dot, hasNews);
    hasTownNews |= hasNews && entry.view == Entry::View::Town;
    const int index = usedCells[entryButton.column]++;
    const int rows = columns[entryButton.column].view == Entry::View::Town ? kTownRows : kRows;
    const glm::vec2 offset = kButtonSpacing * glm::vec2(index / rows, -(index % rows));
    const bool isLeft = entry.side == Entry::Side::Left;
    const glm::vec2 corner = isLeft ? place::TopLeft : place::TopRight;
    Widget::Of(*entryButton.button)
        .SetPlacement(place::At(corner, isLeft ? offset : glm::vec2(-offset.x, offset.y), kButtonSize));
  }
  Show(townNewsDot, hasTownNews);
}

}  // namespace drask
