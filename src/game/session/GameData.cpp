#include "game/session/GameData.h"

#include <set>

#include "engine/storage/Log.h"
#include "engine/storage/SaveSlots.h"
#include "game/core/Formations.h"
#include "game/core/HeroKinds.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Roster.h"
#include "game/roster/Parties.h"
#include "game/session/GameFields.h"
#include "game/session/StoredValue.h"
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

using Json = nlohmann::ordered_json;

}  // namespace

// ---- A new game

SharedList<HeroData> GameData::NewHeroes() {
  SharedList<HeroData> heroes;
  for (int i = 0; i < kHeroKinds; ++i) {
    const HeroKind& kind = HeroKindOf(i);
    HeroData hero{
        .heroIdx = i, .heroType = kind.heroType, .rareness = kind.rareness, .amountCard = kind.cards};
    for (int skill = 0; skill < kind.skills; ++skill) hero.skills.push_back(FirstSkillOf(i) + skill);
    heroes.push_back(hero);
  }
  return heroes;
}

SharedList<TowerData> GameData::NewTowers() {
  constexpr std::array<std::pair<int, int>, kTowerKinds> kPrices = {{{500'000, 0},
                                                                     {600'000, 0},
                                                                     {800'000, 0},
                                                                     {1'000'000, 0},
                                                                     {1'000'000, 0},
                                                                     {1'250'000, 0},
                                                                     {0, 100},
                                                                     {0, 150},
                                                                     {0, 200},
                                                                     {0, 250},
                                                                     {0, 1000}}};
  SharedList<TowerData> towers;
  for (int i = 0; i < kTowerKinds; ++i)
    towers.push_back(
        {.towerIdx = i, .isHave = i == 0, .mithrilPrice = kPrices[i].first, .gemPrice = kPrices[i].second});
  return towers;
}

SharedList<BuildingData> GameData::NewBuildings() {
  constexpr std::array<int, kTownBuildings> kCosts = {7500,  3000, 25000, 75000, 10000,
                                                      25000, 1500, 80000, 0,     100000};
  SharedList<BuildingData> buildings;
  for (int i = 0; i < kTownBuildings; ++i)
    buildings.push_back({.buildingIdx = i, .isHave = i == building::Market, .cost = kCosts[i]});
  return buildings;
}

// ---- Correcting a record that was read

namespace {

constexpr int kMaxValue = 100'000, kMaxCards = 1'000'000'000;
constexpr float kMaxOptionValue = 1e9f;

void Bound(int& value, int low, int high) { value = std::clamp(value, low, high); }

// How many slots a deck has for heroes.
int HeroSlotCount(int deck) {
  if (deck >= kTownParty.firstDeck) return kTownParty.slotCount;
  return deck >= kDungeonParty.firstDeck ? kDungeonParty.slotCount : kHeroSlots;
}

void CheckHeroes(GameData& data) {
  const SharedList<HeroData> defaults = GameData::NewHeroes();
  std::set<std::pair<int, int>> takenSlots;
  for (int i = 0; i < kHeroKinds; ++i) {
    HeroData& hero = data.heroDataList[i];
    hero.heroIdx = i;
    hero.heroType = defaults[i].heroType;
    hero.rareness = defaults[i].rareness;
    hero.skills = defaults[i].skills;
    Bound(hero.level, 1, Roster::HERO_MAX_LEVEL);
    Bound(hero.star, 1, kMaxStar);
    Bound(hero.amountCard, 0, kMaxCards);
    for (int deck = 0; deck < kDecks; ++deck) {
      int& slot = hero.placedIdx[deck];
      if (slot < 0 || slot >= HeroSlotCount(deck) || !takenSlots.insert({deck, slot}).second) slot = -1;
    }
  }
}

void CheckTowers(GameData& data) {
  const SharedList<TowerData> defaults = GameData::NewTowers();
  std::set<std::pair<int, int>> takenSlots;
  for (int i = 0; i < kTowerKinds; ++i) {
    TowerData& tower = data.towerDatas[i];
    tower.towerIdx = i;
    tower.mithrilPrice = defaults[i].mithrilPrice;
    tower.gemPrice = defaults[i].gemPrice;
    Bound(tower.level, 1, kMaxValue);
    Bound(tower.mode, 0, 1);
    for (int deck = 0; deck < static_cast<int>(tower.placedIdx.size()); ++deck) {
      int& slot = tower.placedIdx[deck];
      if (slot < 0 || slot >= kTowerSlots || !takenSlots.insert({deck, slot}).second) slot = -1;
    }
  }
}

void CheckBuildings(GameData& data) {
  const SharedList<BuildingData> defaults = GameData::NewBuildings();
  for (int i = 0; i < kTownBuildings; ++i) {
    BuildingData& building = data.buildingDataList[i];
    building.buildingIdx = i;
    building.cost = defaults[i].cost;
    Bound(building.level, 1, kMaxValue);
  }
}

// Drops impossible items, and keeps the number for the next item above all used ones.
void CheckItems(const SharedList<ItemData>& items, bool areStones, int& nextIdx) {
  std::set<int> numbers;
  const auto isBadStone = [](const ItemData& item) {
    return item.itemClass < 0 || item.itemClass >= kStoneKinds || item.rareness < 0 ||
           item.rareness >= kStoneGrades;
  };
  const auto isImpossible = [&](const ItemData& item) {
    return (areStones && isBadStone(item)) || item.itemIdx < 0 || item.itemIdx >= INT32_MAX - 1 ||
           (item.itemType == kStoneSlot) != areStones || item.itemType < 0 || item.itemType > kStoneSlot ||
           !numbers.insert(item.itemIdx).second;
  };
  if (const size_t dropped = std::erase_if(items.Items(), isImpossible))
    engine::Log("Dropped {} impossible {} from the save record.", dropped, areStones ? "stones" : "items");
  for (ItemData& item : items) {
    Bound(item.itemClass, 0, kMaxValue);
    Bound(item.itemLevel, 1, kMaxValue);
    if (!areStones) Bound(item.rareness, 0, kRelicRareness);
    item.heroIdx = -1;  // until CheckWornItems finds the hero who wears it
    for (float& value : item.optionValues) value = std::clamp(value, -kMaxOptionValue, kMaxOptionValue);
    for (float& value : item.optionBonusValues) value = std::clamp(value, -kMaxOptionValue, kMaxOptionValue);
    for (int& type : item.optionTypes) Bound(type, -1, kMaxValue);
  }
  if (!numbers.empty()) nextIdx = std::max(nextIdx, *numbers.rbegin() + 1);
}

// Guardian stones from quests, stored for a player who buys the quest pass later.
void CheckQuestPassStones(const SharedList<std::array<int, 2>>& stones) {
  const auto isImpossible = [](const std::array<int, 2>& stone) {
    return stone[0] < 0 || stone[0] >= kStoneKinds || stone[1] < 0 || stone[1] >= kStoneGrades;
  };
  if (const size_t dropped = std::erase_if(stones.Items(), isImpossible))
    engine::Log("Dropped {} impossible stones that the quests had kept back.", dropped);
}

// Lets each item be worn by one hero at most, in the right slot, and stores the hero in the item.
void CheckWornItems(GameData& data) {
  std::map<std::pair<bool, int>, ItemData*> unwornItems;
  for (ItemData& item : data.itemDataList) unwornItems[{false, item.itemIdx}] = &item;
  for (ItemData& stone : data.stoneDataList) unwornItems[{true, stone.itemIdx}] = &stone;
  for (HeroData& hero : data.heroDataList) {
    for (int slot = 0; slot < static_cast<int>(hero.items.size()); ++slot) {
      const auto item = unwornItems.find({slot == kStoneSlot, hero.items[slot]});
      if (item == unwornItems.end() || item->second->itemType != slot) {
        hero.items[slot] = -1;
        continue;
      }
      item->second->heroIdx = hero.heroIdx;
      unwornItems.erase(item);
    }
  }
}

void CheckDate(std::string& date) {
  const bool isDate =
      date.size() == 8 && std::ranges::all_of(date, [](char c) { return c >= '0' && c <= '9'; });
  if (!isDate) date.clear();
}

}  // namespace

std::optional<GameData> GameData::FromText(const std::string& text) {
  const Json stored = engine::ParseRecord(text);
  if (!stored.is_object() || !stored.contains("day2")) return std::nullopt;
  return FromJson(stored);
}

GameData GameData::FromJson(const Json& stored) {
  GameData data;
  for (const GameField& field : GameFields()) {
    const auto value = stored.find(field.key);
    if (value == stored.end()) continue;
    if (!field.read(data, *value))
      engine::Log("The save record's \"{}\" is of the wrong kind; it starts anew.", field.key);
  }
  CheckHeroes(data);
  CheckTowers(data);
  CheckBuildings(data);
  CheckItems(data.itemDataList, false, data.nextItemIdx);
  CheckItems(data.stoneDataList, true, data.nextStoneIdx);
  CheckWornItems(data);
  CheckQuestPassStones(data.StoredPassGs);
  CheckDate(data.DungeonTicketClaimDate);
  return data;
}

GameData GameData::Snapshot() const {
  GameData copy = *this;
  stored::ReplaceWithDeepCopy(copy.heroDataList);
  stored::ReplaceWithDeepCopy(copy.restoreHeroDataList);
  stored::ReplaceWithDeepCopy(copy.itemDataList);
  stored::ReplaceWithDeepCopy(copy.stoneDataList);
  stored::ReplaceWithDeepCopy(copy.buildingDataList);
  stored::ReplaceWithDeepCopy(copy.towerDatas);
  stored::ReplaceWithDeepCopy(copy.StoredPassGs);
  return copy;
}

Json GameData::ToJson() const {
  Json record = Json::object();
  auto& pairs = record.get_ref<Json::object_t&>();
  pairs.reserve(GameFields().size());
  for (const GameField& field : GameFields()) pairs.emplace_back(std::string(field.key), field.write(*this));
  return record;
}

}  // namespace drask
