#include "game/items/BagPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/items/GuardianStones.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/Wearing.h"
#include "game/roster/UnitFaces.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"

namespace drask {

using namespace engine;

namespace {

constexpr Colour kBetter{0x8fe07a}, kWorse{0xff7d6b}, kSame{0xbfb2a4};

const HeroData& HeroOf(int heroIdx) { return Roster::Instance().heroDatas[heroIdx]; }

// The hero's stats with that item in the slot; itemIdx -1 stands for an empty slot.
UnitStats StatsWith(const Party& party, int heroIdx, int slot, int itemIdx) {
  int& wornItem = Roster::Instance().heroDatas[heroIdx].items[slot];
  const int previousItem = std::exchange(wornItem, itemIdx);
  const UnitStats stats = party.StatsOf(heroIdx);
  wornItem = previousItem;
  return stats;
}

const std::string& CriticalName(const Lang& lang) { return lang.ItemOptionNameNew(1); }

struct StatRow {
  std::function<const std::string&(const Lang&)> name;
  float (*value)(const UnitStats& stats);
  int decimals;
};
const StatRow kStats[] = {
    {&Lang::AttackDamage, [](const UnitStats& stats) { return stats.finalDamage; }, 0},
    {&Lang::AttackSpeed, [](const UnitStats& stats) { return stats.finalAttackSpeed; }, 2},
    {&Lang::Health, [](const UnitStats& stats) { return static_cast<float>(stats.finalHp); }, 0},
    {&Lang::Armor, [](const UnitStats& stats) { return stats.finalArmor; }, 0},
    {&Lang::Penetration, [](const UnitStats& stats) { return stats.finalAp; }, 0},
    {CriticalName, [](const UnitStats& stats) { return stats.criticalProbability; }, 2},
};

std::string NumberText(float value, int decimals) {
  return decimals == 0 ? GroupedNumber(std::llround(value)) : fmt::format("{:.{}f}", value, decimals);
}

void PlayFilterSound() { SoundManager::Instance()->SbasicUI(SoundManager::Instance()->filter, 1); }

}  // namespace

void OpenInventory(int heroIdx, int itemType, const Party& party) {
  if (auto* bag = PanelOf<BagPanel>()) bag->OpenFor(heroIdx, itemType, party);
}

void BagPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().itemsChanged);
  RefreshAfter(GameSignals::Instance().heroesChanged);
  for (int slot = 0; slot < static_cast<int>(slotButtons.size()); ++slot) {
    slotButtons[slot]->Bind([this, slot] { FilterInventory(slot); });
    wornCards[slot]->button->Bind([this, slot] { FilterInventory(slot); });
  }
  list->items = [this] { return ListedItems(); };
  list->face = [this](int itemIdx) { return CardFaceOf(*Inventory::Instance()->Find(slot_, itemIdx)); };
  list->onShow = [this](Object& cell, int itemIdx) { ShowRow(cell, itemIdx); };
  list->emptyText = [] { return Lang::Get().NoItem(); };
  list->onTab = [this] {
    PlayFilterSound();
    Refresh();
  };
  list->onChoose = [this](int itemIdx) {
    chosenItem_ = itemIdx;
    ShowChosen();
  };
  // EquipItem takes the item off if the hero wears it already.
  for (Button* button : {wear, takeOff}) button->Bind([this] { EquipItem(slot_, chosenItem_, heroIdx_); });
}

void BagPanel::OpenFor(int heroIdx, int itemType, const Party& party) {
  party_ = &party;
  heroIdx_ = heroIdx;
  FilterInventory(itemType);
  Open();
}

void BagPanel::FilterInventory(int itemType) {
  slot_ = itemType;
  chosenItem_ = -1;
  PlayFilterSound();
  list->ShowTab(0);
  if (IsOpen()) Refresh();
}

bool BagPanel::Fits(const ItemData& item, int heroIdx, int itemType) {
  const int heroType = HeroOf(heroIdx).heroType;
  if (item.itemType != itemType) return false;
  // The class of a legacy item, from an older save, is the type of the heroes who can wear it.
  if (item.itemClass < kLegacyClassLimit) return item.itemClass == heroType;
  return item.heroType == heroType || item.heroType == kAnyHero;
}

bool BagPanel::CanFillItemSlot(int heroIdx, int itemType) {
  if (WornBy(heroIdx, itemType)) return false;
  const auto& items = Inventory::Instance()->ListOf(itemType).Items();
  if (itemType == kStoneSlot) return std::ranges::find(items, -1, &ItemData::heroIdx) != items.end();
  return std::ranges::any_of(
      items, [=](const ItemData& item) { return item.heroIdx == -1 && Fits(item, heroIdx, itemType); });
}

std::vector<int> BagPanel::ListedItems() const {
  std::vector<int> listed;
  if (slot_ == kStoneSlot) {
    for (const ItemData& stone : DisplayedStoneList()) listed.push_back(stone.itemIdx);
    return listed;
  }
  const int rareness = list->ShownTab() - 1;  // the first tab shows all
  for (const ItemData& item : Inventory::Instance()->itemDatas)
    if (Fits(item, heroIdx_, slot_) && (rareness == -1 || item.rareness == rareness))
      listed.push_back(item.itemIdx);
  return listed;
}

// The item to choose at first: one that no other hero wears, the rarest, then the one with the highest level.
int BagPanel::BestOf(const std::vector<int>& listed) const {
  const auto rank = [this](int itemIdx) {
    const ItemData& item = *Inventory::Instance()->Find(slot_, itemIdx);
    const bool isFree = item.heroIdx == -1 || item.heroIdx == heroIdx_;
    return std::tuple(isFree, item.rareness, item.itemLevel, item.heroIdx == heroIdx_);
  };
  const auto best = std::ranges::max_element(listed, {}, rank);
  return best == listed.end() ? -1 : *best;
}

void BagPanel::Refresh() {
  heroName->SetText(Lang::Get().HeroName(heroIdx_));
  heroCard->Show(CardFaceOf(HeroOf(heroIdx_)));
  slotButtons[slot_]->Select();
  for (int slot = 0; slot < static_cast<int>(wornCards.size()); ++slot) {
    constexpr std::array kEmptySlotPictures{"broadsword", "ring", "gems"};
    const ItemData* item = WornBy(heroIdx_, slot);
    wornCards[slot]->Show(item ? CardFaceOf(*item)
                               : CardFace{.picture = kEmptySlotPictures[slot],
                                          .frameColour = kDefaultBorderColour,
                                          .isSingleColourIcon = true},
                          slot == slot_);
  }
  list->ShowTabs(slot_ != kStoneSlot);
  list->DataChanged();
  const std::vector<int>& listed = list->Shown();
  if (std::ranges::find(listed, chosenItem_) == listed.end()) chosenItem_ = BestOf(listed);
  list->Choose(chosenItem_);
  ShowChosen();
}

void BagPanel::ShowRow(Object& cell, int itemIdx) const {
  const ItemData& item = *Inventory::Instance()->Find(slot_, itemIdx);
  const BagRow& row = *cell.Get<BagRow>();
  row.name->SetText(slot_ == kStoneSlot ? OptionOf(item, 0).name : NameOf(item));
  row.wearer->SetText(item.heroIdx == -1 ? std::string() : Lang::Get().HeroName(item.heroIdx));
  ShowOptionIcons(row.options, &item);
}

void BagPanel::ShowChosen() {
  const ItemData* item = Inventory::Instance()->Find(slot_, chosenItem_);
  engine::Show(details, item != nullptr);
  engine::Show(wear, item && item->heroIdx != heroIdx_);
  engine::Show(takeOff, item && item->heroIdx == heroIdx_);
  if (item) details->Show(*item);
  const int wornItem = HeroOf(heroIdx_).items[slot_];
  // If the hero wears the chosen item already, shows the stats without it.
  ShowChange(!item ? wornItem : wornItem == chosenItem_ ? -1 : chosenItem_);
}

void BagPanel::ShowChange(int itemIdx) {
  const UnitStats currentStats = party_->StatsOf(heroIdx_);
  const UnitStats newStats = StatsWith(*party_, heroIdx_, slot_, itemIdx);
  for (size_t i = 0; i < statChanges.size(); ++i) {
    const auto& [name, value, decimals] = kStats[i];
    const std::string currentText = NumberText(value(currentStats), decimals),
                      newText = NumberText(value(newStats), decimals);
    const bool changes = currentText != newText, isBetter = value(newStats) > value(currentStats);
    const Colour colour = !changes ? kSame : isBetter ? kBetter : kWorse;
    statChanges[i].name->SetText(name(Lang::Get()));
    statChanges[i].currentValue->SetText(currentText);
    statChanges[i].newValue->SetText(newText);
    statChanges[i].newValue->SetColour(colour);
    statChanges[i].arrow->SetColour(colour);
    engine::Show(statChanges[i].newValue, changes);
    engine::Show(statChanges[i].arrow, changes);
  }
}

}  // namespace drask
