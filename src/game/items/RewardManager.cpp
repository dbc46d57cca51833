#include "game/items/RewardManager.h"

#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/items/ItemTables.h"

namespace drask {
namespace {

constexpr int kNoOption = -1;

// Every item is created with lists of its own: the copy of an item would share the original's lists.
// `emptyUnit` is the unit of measure that is stored for an option that the item doesn't have.
ItemData ItemWithoutOptions(int type, int rare, int iClass, int emptyUnit) {
  return {.itemType = type,
          .itemClass = iClass,
          .itemLevel = 1,
          .isHave = true,
          .heroIdx = -1,
          .rareness = rare,
          .optionTypes = {kNoOption, kNoOption, kNoOption},
          .optionValues = {-1, -1, -1},
          .optionBonusValues = {0, 0, 0},
          .optionUnits = {emptyUnit, emptyUnit, emptyUnit}};
}

float RandomFrom(Range range) {
  return static_cast<float>(engine::World::Current().random.Int(range.low, range.high + 1));
}

void SetOption(ItemData& item, int index, int option, float value, int unit) {
  item.optionTypes[index] = option;
  item.optionValues[index] = value;
  item.optionUnits[index] = unit;
}
void SetOption(ItemData& item, int index, int option, float value) {
  SetOption(item, index, option, value, GetOptionUnit(option));
}

float ThirdOptionValue(int rareness, int optionType) {
  if (rareness == kMythicRareness || rareness == kMythicRareness - 1)
    return RandomFrom(ThirdOptionRange(rareness, optionType));
  engine::Log("Items of rareness {} have no third option.", rareness);
  return 0;
}

ItemData MakeItem(int type, int rare, int iClass) {
  ItemData item = ItemWithoutOptions(type, rare, iClass, 0);
  item.heroType = HeroTypeOf(iClass);
  if ((type != kWeaponSlot && type != kAccessorySlot) || rare < 0 || rare > kMythicRareness) return item;

  // Only legendary and mythic items have a third option.
  const std::span<const int> thirdOptions = ThirdOptions(type, iClass);
  if (rare >= kMythicRareness - 1 && !thirdOptions.empty()) {
    const int option =
        thirdOptions[engine::World::Current().random.Int(static_cast<int>(thirdOptions.size()))];
    SetOption(item, 2, option, ThirdOptionValue(rare, option));
  }
  const ItemKind* kind = FindItemKind(iClass);
  if (kind && kind->Slot() == type) {
    SetOption(item, 0, kind->mainOption.option, RandomFrom(kind->mainOption.values[rare]));
    SetOption(item, 1, kind->secondOption.option, RandomFrom(kind->secondOption.values[rare]));
  }
  return item;
}

ItemData MakeRelic(int type, int rare, int iClass) {
  ItemData relic = ItemWithoutOptions(type, rare, iClass, 0);
  const RelicKind* kind = FindRelicKind(iClass);
  relic.heroType = kind ? kind->heroType : -1;
  for (int index = 0; kind && index < 3; index++)
    SetOption(relic, index, kind->options[index].option, RandomFrom(kind->options[index].value));
  return relic;
}

ItemData MakeStone(int stoneClass, int rare) {
  ItemData stone = ItemWithoutOptions(kStoneSlot, rare, stoneClass, kNoOption);
  stone.heroType = kAnyHero;
  const StoneKind& kind = StoneKindOf(stoneClass);
  SetOption(stone, 0, kind.option, static_cast<float>(kind.value(rare)));
  return stone;
}

}  // namespace

engine::Picture RewardManager::NewItemImage(int itemClass) const {
  if (const ItemKind* kind = FindItemKind(itemClass)) return kind->picture;
  if (const RelicKind* relic = FindRelicKind(itemClass)) return relic->picture;
  return {};
}

void RewardManager::OnStart() { ModifiyHeartBreaker(); }

// An old version stored a wrong bonus for the second option of the relic Heartstriker. Corrects it once in
// each installation.
void RewardManager::ModifiyHeartBreaker() {
  constexpr const char* CheckModifyTag = "CheckModifyCheck";
  constexpr int kHeartstriker = 1015;
  engine::Preferences& preferences = object->world.services->preferences;
  if (preferences.GetInt(CheckModifyTag) == 1) return;
  for (const ItemData& item : Inventory::Instance()->itemDatas)
    if (item.itemClass == kHeartstriker)
      item.optionBonusValues[1] =
          ItemOptionTerm(item.rareness, item.optionTypes[1], 1) * static_cast<float>(item.itemLevel);
  preferences.SetInt(CheckModifyTag, 1);
}

ItemData RewardManager::Add(ItemData item) {
  const bool isStone = item.itemType == kStoneSlot;
  item.itemIdx = (isStone ? nextStoneIdx : nextItemIdx)++;
  Inventory::Instance()->ListOf(item.itemType).push_back(item);
  GameSignals::Instance().itemsChanged.Call();
  return item;
}

ItemData RewardManager::GenerateItemNew(int type, int rare, int iClass) {
  return Add(MakeItem(type, rare, iClass));
}

float RewardManager::GetThirdOptionValue(int rareness, int optionType) const {
  return ThirdOptionValue(rareness, optionType);
}

ItemData RewardManager::GenerateItem(int type, int rare, int iClass) {
  constexpr int kMaxRareness = 2;
  ItemData item = ItemWithoutOptions(type, rare, iClass, kNoOption);
  item.heroType = 0;
  const std::span<const LegacyOption> options = LegacyOptions(type, iClass);
  const int count = options.empty() || rare < 0 || rare > kMaxRareness ? 0 : rare + 1;
  for (int index = 0; index < count; index++) {
    const int option = engine::World::Current().random.Int(static_cast<int>(options.size()));
    const int low = options[option].low, high = options[option].high;
    const bool isFixed = low == 0;
    SetOption(item, index, option, isFixed ? static_cast<float>(high) : RandomFrom({low, high}),
              isFixed ? 0 : 1);  // a plain number, or percent
  }
  return Add(item);
}

ItemData RewardManager::GenerateRelic(int type, int rare, int iClass) {
  if (rare != kRelicRareness) {
    engine::Log("There are no relics of grade {}.", rare);
    return {};
  }
  return Add(MakeRelic(type, rare, iClass));
}

ItemData RewardManager::GenerateStone(int stoneClass, int rare) {
  if (stoneClass < 0 || stoneClass >= kStoneKinds || rare < 0 || rare >= kStoneGrades) {
    engine::Log("There are no guardian stones of kind {} and grade {}.", stoneClass, rare);
    return {};
  }
  return Add(MakeStone(stoneClass, rare));
}

ItemData RewardManager::CreateItem(const Reward& reward) const {
  if (reward.generatedItem) {
    ItemData copy = *reward.generatedItem;
    copy.optionTypes = copy.optionTypes.Clone();
    copy.optionValues = copy.optionValues.Clone();
    copy.optionBonusValues = copy.optionBonusValues.Clone();
    copy.optionUnits = copy.optionUnits.Clone();
    return copy;
  }
  if (reward.kind == RewardKind::GuardianStone) return MakeStone(reward.which, reward.rareness);
  if (const RelicKind* relic = FindRelicKind(reward.which))
    return MakeRelic(relic->slot, kRelicRareness, reward.which);
  const int itemClass = reward.which >= 0
                            ? reward.which
                            : GetRandomItemClass(engine::World::Current().random.Int(kAccessorySlot + 1));
  const ItemKind* kind = FindItemKind(itemClass);
  return MakeItem(kind ? kind->Slot() : kWeaponSlot, reward.rareness, itemClass);
}

}  // namespace drask
