#include "game/roster/Roster.h"

#include "game/core/Decks.h"
#include "game/core/GameConstants.h"
#include "game/core/Price.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

constexpr int kChecked = 2270;

// Whole groups of decks are kept, what a half group held is dropped.
void KeepDecks(SharedList<int>& placedIdx) {
  const size_t kept = placedIdx.size() < 6 ? 3 : 6;
  placedIdx = placedIdx.Clone();
  placedIdx.Items().resize(kept);
  placedIdx.Items().resize(kDecks, -1);
}

void AddStoneSlot(SharedList<int>& items) {
  items = items.Clone();
  items.Items().resize(3, -1);
}

bool IsAnyoneIn(const SharedList<HeroData>& heroes, int deck) {
  return std::ranges::any_of(heroes.Items(),
                             [&](const HeroData& hero) { return hero.placedIdx[deck] != -1; });
}

}  // namespace

void Roster::CheckPlaceIdx() {
  if (checkedPlaceIdx == kChecked) return;
  checkedPlaceIdx = kChecked;
  for (HeroData& hero : heroDatas) {
    if (hero.items.size() < 3) AddStoneSlot(hero.items);
    if (hero.placedIdx.size() < kDecks) KeepDecks(hero.placedIdx);
  }
}

void Roster::CalSevenStarHeroes() {
  const std::array counts{&NumSevenNormal, &NumSevenUnique, &NumSevenLegendary, &NumSevenMythic};
  for (int* count : counts) *count = 0;
  for (const HeroData& hero : heroDatas)
    if (hero.star == GameConstants::SEVEN_HERO_STAR && hero.rareness >= 0 && hero.rareness < 4)
      ++*counts[hero.rareness];
}

bool Roster::CheckDgHeroArranged() const { return IsAnyoneIn(heroDatas, Decks::Instance().dungeonDeckIdx); }

bool Roster::CheckTdHeroArranged() const { return IsAnyoneIn(heroDatas, Decks::Instance().tdDeckIdx); }

// The mana tower is a gift; an owned tower is not sold twice.
void Roster::BuyTower(int towerIdx) {
  constexpr int kManaTower = 10;
  TowerData& tower = towerDatas[towerIdx];
  if (tower.isHave) return;
  const bool costsMithril = tower.mithrilPrice != 0;
  const Price price =
      costsMithril ? Price{Currency::Mithril, tower.mithrilPrice} : Price{Currency::Gem, tower.gemPrice};
  if (towerIdx != kManaTower && !Pay(price, Missing::Silent)) {
    const Lang& lang = Lang::Get();
    Dialogs::Instance().PopOkPanel(
        "", costsMithril ? lang.NotEnoughMithrilForTower() : lang.NotEnoughGemForTower());
    return;
  }
  tower.isHave = true;
  onTowerChanged.Call(towerIdx);
}

void Roster::ToggleTowerMode(int towerIdx) {
  TowerData& tower = towerDatas[towerIdx];
  tower.mode = tower.mode == 1 ? 0 : 1;
  onTowerChanged.Call(towerIdx);
}

}  // namespace drask
