#include "game/items/Smith.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/Numbers.h"
#include "game/core/Price.h"
#include "game/core/Wallet.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/items/Wearing.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

// Two upgrades within this time show the button that buys ten levels.
constexpr float kMaxSecondsBetweenUpgrades = 2;
constexpr TextRef kTooFewEquals{"NotEnoughEqualItems"};
const Tag itemLvUpChk{"itemLvUpChk"};

// What percentage of the full price an upgrade costs; stat points lower it. SellPrice uses it, too.
float PricePercent() { return 100 + static_cast<float>(StatLevels::Instance().ItemCostSaveLv) * -0.5f; }

int LevelPrice(int level, int rareness) {
  const int fullPrice = level * Smith::UPGRADE_COST * (rareness + 1) * (rareness + 1);
  return Rounded<int>(PricePercent() * static_cast<float>(fullPrice) * 0.01f);
}

float BonusPerLevel(const ItemData& item, int index) {
  const int option = item.optionTypes[index];
  if (item.itemClass >= kLegacyClassLimit) return ItemOptionTerm(item.rareness, option, index);
  const std::span<const LegacyOption> options = LegacyOptions(item.itemType, item.itemClass);
  return option < static_cast<int>(options.size()) ? options[option].perLevel : 0;
}

void PlayClip(const AudioClip& clip) { SoundManager::Instance()->SbasicUI(clip, 1); }

}  // namespace

int Smith::UpgradePrice(const ItemData& item, int levels) {
  int64_t price = 0;
  for (int i = 0; i < levels; i++) price += LevelPrice(item.itemLevel + i, item.rareness);
  return SaturatingCast<int>(price);
}

int Smith::SellPrice(const ItemData& item) {
  const float basePrice = 1000 + static_cast<float>(UPGRADE_COST) * 0.8f *
                                     static_cast<float>(item.itemLevel) * PricePercent() * 0.01f;
  return Rounded<int>(basePrice * static_cast<float>((item.rareness + 1) * (item.rareness + 1)));
}

// ---- Levels

void Smith::UpgradeItem(int itemIdx) {
  ItemData* item = Inventory::Instance()->FindItem(itemIdx);
  if (!item) return;
  if (item->itemLevel >= ITEM_MAX_LEVEL) return Dialogs::Instance().AlertTextShow(Lang::Get().MaxLevel2());
  if (!Pay({Currency::Mithril, UpgradePrice(*item)})) return;
  AddLevels(*item, 1);

  Routines::Kill(itemLvUpChk);
  ItemLevelupCount++;
  if (ItemLevelupCount >= 2) Show(ItemLevelupBtn10);
  Routines::Run(itemLevelupChecker(), {.tag = itemLvUpChk, .owner = object});
  if (ItemLevelupBtn10 && ItemLevelupBtn10->IsShown()) OfferTenLevels(itemIdx);
}

void Smith::UpgradeItem(int itemIdx, int amount, int upgradeCost) {
  if (ItemLevelupBtn10) ItemLevelupBtn10->ResetCounter();
  ItemData* item = Inventory::Instance()->FindItem(itemIdx);
  if (!item) return;
  // The last levels can only be bought one by one.
  if (item->itemLevel >= ITEM_MAX_LEVEL - amount)
    return Dialogs::Instance().AlertTextShow(Lang::Get().MaxLevel2());
  if (!Pay({Currency::Mithril, upgradeCost})) return;
  AddLevels(*item, amount);
  OfferTenLevels(itemIdx);
}

void Smith::AddLevels(ItemData& item, int levels) {
  GameSignals::Instance().questActionDone.Call(QuestAction::UpgradedItem, levels);
  item.itemLevel += levels;
  for (int index = 0; index < static_cast<int>(item.optionTypes.size()); index++)
    if (item.optionTypes[index] != -1)
      item.optionBonusValues[index] = BonusPerLevel(item, index) * static_cast<float>(item.itemLevel);
  PlayClip(SoundManager::Instance()->ItemUpgrade);
  if (item.heroIdx != -1) UpdateHero(item.heroIdx);
  GameSignals::Instance().itemsChanged.Call();
}

void Smith::OfferTenLevels(int itemIdx) {
  if (!ItemLevelupBtn10) return;
  const auto price = [itemIdx]() -> std::optional<Price> {
    const ItemData* item = Inventory::Instance()->FindItem(itemIdx);
    if (!item || item->itemLevel >= ITEM_MAX_LEVEL - kLevelsAtOnce) return {};
    return Price{Currency::Mithril, UpgradePrice(*item, kLevelsAtOnce)};
  };
  ItemLevelupBtn10->SetOffer(
      price, [=, this] { UpgradeItem(itemIdx, kLevelsAtOnce, ItemLevelupBtn10->CurrentPrice().amount); });
}

Routine Smith::itemLevelupChecker() {
  co_await Seconds(kMaxSecondsBetweenUpgrades);
  ItemLevelupCount = 0;
}

// ---- Fusion

bool Smith::CanCombine(const ItemData& item) {
  return item.heroIdx == -1 && item.itemClass >= kLegacyClassLimit && item.rareness < kMythicRareness;
}

std::vector<int> Smith::EqualItems(const ItemData& item) {
  std::vector<const ItemData*> equalItems;
  for (const ItemData& other : Inventory::Instance()->itemDatas)
    if (CanCombine(other) && other.itemClass == item.itemClass && other.rareness == item.rareness)
      equalItems.push_back(&other);
  std::ranges::stable_sort(equalItems, {}, &ItemData::itemLevel);
  std::vector<int> itemNumbers;
  for (const ItemData* other : equalItems) itemNumbers.push_back(other->itemIdx);
  return itemNumbers;
}

int Smith::CombineItem(int itemIdx) {
  const Inventory& inventory = *Inventory::Instance();
  const ItemData* storedItem = inventory.FindItem(itemIdx);
  if (!storedItem || !CanCombine(*storedItem)) return -1;
  const ItemData item = *storedItem;

  std::vector<int> otherItems = EqualItems(item);
  std::erase(otherItems, itemIdx);
  if (static_cast<int>(otherItems.size()) < kItemsToFuse - 1) {
    Dialogs::Instance().AlertTextShow(
        FillPattern(kTooFewEquals(), {{"count", std::to_string(kItemsToFuse)}}));
    return -1;
  }
  if (!Pay({Currency::Gem, GetCombinePrice(item.rareness)})) return -1;

  inventory.RemoveItem(itemIdx);
  for (int i = 0; i < kItemsToFuse - 1; i++) inventory.RemoveItem(otherItems[i]);
  const ItemData fusedItem =
      RewardManager::Instance()->GenerateItemNew(item.itemType, item.rareness + 1, item.itemClass);
  GameSignals::Instance().questActionDone.Call(QuestAction::FusedItem, 1);
  return fusedItem.itemIdx;
}

// ---- Sale

void Smith::SellItem(int itemIdx) {
  const ItemData* item = Inventory::Instance()->FindItem(itemIdx);
  if (!item) return;
  const Lang& lang = Lang::Get();
  const auto sell = [this, itemIdx] { CompleteSale(itemIdx); };
  const auto askIfWorn = [sell, isWorn = item->heroIdx != -1] {
    if (!isWorn) return sell();
    Dialogs::Instance().SimplePanel(Lang::Get().Warning(), Lang::Get().SellContinue(), sell, [] {});
  };
  if (item->rareness < kMythicRareness) return askIfWorn();
  Dialogs::Instance().SimplePanel(lang.Sell(), lang.ItemSell(), askIfWorn, [] {});
}

void Smith::CompleteSale(int itemIdx) {
  const Inventory& inventory = *Inventory::Instance();
  const ItemData* item = inventory.FindItem(itemIdx);
  if (!item) return;
  const int price = SellPrice(*item), wearer = item->heroIdx;
  if (wearer != -1) TakeOff(wearer, item->itemType);
  if (!inventory.RemoveItem(itemIdx)) return;
  if (wearer != -1) UpdateHero(wearer);
  Wallet::Instance().EarnMithril(static_cast<float>(price));
  SoundManager::Instance()->GetCoinSound();
}

}  // namespace drask
