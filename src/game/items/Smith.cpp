#include "game/items/Smith.h"

#include "engine/object/Show.h"
#include "game/core/Inventory.h"
#include "game/core/News.h"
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
#include "game/text/Words.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kQuickSeconds = 2;
constexpr Words kTooFewEquals{"NotEnoughEqualItems"};
const Tag itemLvUpChk{"itemLvUpChk"};

// The share of a price that the player pays, in percent: stat points lower it.
float PriceShare() { return 100 + static_cast<float>(StatLevels::Instance().ItemCostSaveLv) * -0.5f; }

int LevelPrice(int level, int rareness) {
  const int whole = level * Smith::UPGRADE_COST * (rareness + 1) * (rareness + 1);
  return Rounded<int>(PriceShare() * static_cast<float>(whole) * 0.01f);
}

float LevelTerm(const ItemData& item, int index) {
  const int option = item.optionTypes[index];
  if (item.itemClass >= kFirstNewClass) return ItemOptionTerm(item.rareness, option, index);
  const std::span<const OldOption> options = OldOptions(item.itemType, item.itemClass);
  return option < static_cast<int>(options.size()) ? options[option].perLevel : 0;
}

void PlayClip(const AudioClip& clip) { SoundManager::Instance()->SbasicUI(clip, 1); }

}  // namespace

int Smith::UpgradePrice(const ItemData& item, int levels) {
  int64_t price = 0;
  for (int i = 0; i < levels; i++) price += LevelPrice(item.itemLevel + i, item.rareness);
  return Truncated<int>(price);
}

int Smith::SellPrice(const ItemData& item) {
  const float worth = 1000 + static_cast<float>(UPGRADE_COST) * 0.8f * static_cast<float>(item.itemLevel) *
                                 PriceShare() * 0.01f;
  return Rounded<int>(worth * static_cast<float>((item.rareness + 1) * (item.rareness + 1)));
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
  if (ItemLevelupBtn10 && ItemLevelupBtn10->IsOffered()) OfferTenLevels(itemIdx);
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
  News::Instance().deeds.Call(Deed::RaisedItem, levels);
  item.itemLevel += levels;
  for (int index = 0; index < static_cast<int>(item.optionTypes.size()); index++)
    if (item.optionTypes[index] != -1)
      item.optionBonusValues[index] = LevelTerm(item, index) * static_cast<float>(item.itemLevel);
  PlayClip(SoundManager::Instance()->ItemUpgrade);
  if (item.heroIdx != -1) UpdateHero(item.heroIdx);
  News::Instance().items.Call();
}

void Smith::OfferTenLevels(int itemIdx) {
  if (!ItemLevelupBtn10) return;
  const auto price = [itemIdx]() -> std::optional<Price> {
    const ItemData* item = Inventory::Instance()->FindItem(itemIdx);
    if (!item || item->itemLevel >= ITEM_MAX_LEVEL - kLevelsAtOnce) return {};
    return Price{Currency::Mithril, UpgradePrice(*item, kLevelsAtOnce)};
  };
  ItemLevelupBtn10->Offer(
      price, [=, this] { UpgradeItem(itemIdx, kLevelsAtOnce, ItemLevelupBtn10->CurrentPrice().amount); });
}

Routine Smith::itemLevelupChecker() {
  co_await Seconds(kQuickSeconds);
  ItemLevelupCount = 0;
}

// ---- Fusion

bool Smith::CanCombine(const ItemData& item) {
  return item.heroIdx == -1 && item.itemClass >= kFirstNewClass && item.rareness < kMythic;
}

std::vector<int> Smith::EqualItems(const ItemData& item) {
  std::vector<const ItemData*> equals;
  for (const ItemData& other : Inventory::Instance()->itemDatas)
    if (CanCombine(other) && other.itemClass == item.itemClass && other.rareness == item.rareness)
      equals.push_back(&other);
  std::ranges::stable_sort(equals, {}, &ItemData::itemLevel);
  std::vector<int> numbers;
  for (const ItemData* other : equals) numbers.push_back(other->itemIdx);
  return numbers;
}

int Smith::CombineItem(int itemIdx) {
  const Inventory& owned = *Inventory::Instance();
  const ItemData* found = owned.FindItem(itemIdx);
  if (!found || !CanCombine(*found)) return -1;
  const ItemData item = *found;

  std::vector<int> others = EqualItems(item);
  std::erase(others, itemIdx);
  if (static_cast<int>(others.size()) < kFused - 1) {
    Dialogs::Instance().AlertTextShow(FillPattern(kTooFewEquals(), {{"count", std::to_string(kFused)}}));
    return -1;
  }
  if (!Pay({Currency::Gem, GetCombinePrice(item.rareness)})) return -1;

  owned.RemoveItem(itemIdx);
  for (int i = 0; i < kFused - 1; i++) owned.RemoveItem(others[i]);
  const ItemData made =
      RewardManager::Instance()->GenerateItemNew(item.itemType, item.rareness + 1, item.itemClass);
  News::Instance().deeds.Call(Deed::FusedItem, 1);
  return made.itemIdx;
}

// ---- Sale

void Smith::SellItem(int itemIdx) {
  const ItemData* item = Inventory::Instance()->FindItem(itemIdx);
  if (!item) return;
  const Lang& lang = Lang::Get();
  const auto sell = [this, itemIdx] { CompleteSale(itemIdx); };
  const auto askWearer = [sell, isWorn = item->heroIdx != -1] {
    if (!isWorn) return sell();
    Dialogs::Instance().SimplePanel(Lang::Get().Warning(), Lang::Get().SellContinue(), sell, [] {});
  };
  if (item->rareness < kMythic) return askWearer();
  Dialogs::Instance().SimplePanel(lang.Sell(), lang.ItemSell(), askWearer, [] {});
}

void Smith::CompleteSale(int itemIdx) {
  const Inventory& owned = *Inventory::Instance();
  const ItemData* item = owned.FindItem(itemIdx);
  if (!item) return;
  const int price = SellPrice(*item), wearer = item->heroIdx;
  if (wearer != -1) TakeOff(wearer, item->itemType);
  if (!owned.RemoveItem(itemIdx)) return;
  if (wearer != -1) UpdateHero(wearer);
  Wallet::Instance().EarnMithril(static_cast<float>(price));
  SoundManager::Instance()->GetCoinSound();
}

}  // namespace drask
