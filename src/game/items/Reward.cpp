#include "game/items/Reward.h"

#include "game/battle/units/UnitBook.h"
#include "game/core/BoxStock.h"
#include "game/core/GameSignals.h"
#include "game/core/Levels.h"
#include "game/core/Numbers.h"
#include "game/core/Roster.h"
#include "game/core/SaveGame.h"
#include "game/core/Wallet.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/RewardManager.h"
#include "game/roster/CastleDeck.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/CardList.h"
#include "game/ui/PlaySpeed.h"

namespace drask {
namespace {

int Count(const Reward& reward) { return Truncated<int>(reward.amount); }

template <int BoxStock::*stock>
void AddBoxes(const Reward& reward) {
  int& boxes = BoxStock::Instance().*stock;
  boxes = Truncated<int>(int64_t{boxes} + reward.amount);
  GameSignals::Instance().boxes.Call();
}

void AddItems(const Reward& reward) {
  RewardManager& rewardManager = *RewardManager::Instance();
  for (int i = 0; i < Count(reward); i++) rewardManager.Add(rewardManager.CreateItem(reward));
}

void AddSoulStones(const Reward& reward) {
  Levels& levels = Levels::Instance();
  const auto soul = static_cast<size_t>(reward.which);
  int& stones = soul < levels.NumSoulStone.size() ? levels.NumSoulStone[soul] : levels.NumImplingStone;
  stones = Truncated<int>(int64_t{stones} + reward.amount);
  GameSignals::Instance().souls.Call();
}

void AddHeroCards(const Reward& reward) {
  int& cards = Roster::Instance().heroDatas[reward.which].amountCard;
  cards = Truncated<int>(int64_t{cards} + reward.amount);
  GameSignals::Instance().heroes.Call();
}

struct GoodRow {
  Good good;
  void (*give)(const Reward& reward);
  TextRef name;
  const char* picture;
  TextRef plural{};  // the name for more than one, if it differs
};

constexpr GoodRow kGoods[] = {
    {Good::Mithril, [](const Reward& r) { Wallet::Instance().EarnMithril2(static_cast<float>(r.amount)); },
     &Lang::Mithril, "crystal-shine"},
    {Good::Gem, [](const Reward& r) { Wallet::Instance().EarnGem(Count(r)); }, &Lang::Gem, "cut-diamond",
     TextRef{"Gems"}},
    {Good::MythicStone, [](const Reward& r) { Wallet::Instance().EarnMS(Count(r)); }, &Lang::MythicStone,
     "rune-stone", TextRef{"MythicStones"}},
    {Good::JokerCard, [](const Reward& r) { Wallet::Instance().EarnJc(Count(r)); }, &Lang::JokerCard,
     "card-joker", TextRef{"JokerCards"}},
    {Good::DungeonTicket, [](const Reward& r) { Wallet::Instance().EarnExtraTicket(Count(r)); },
     &Lang::DungeonTicket, "ticket", TextRef{"DungeonTickets"}},
    {Good::BonusTicket, [](const Reward& r) { Wallet::Instance().EarnBonusTicket(Count(r)); },
     &Lang::GoldDgTicket, "ticket", TextRef{"GoldDgTickets"}},
    {Good::SweepTicket, [](const Reward& r) { Wallet::Instance().EarnSweepTicket(Count(r)); },
     &Lang::SweepingTicket, "ticket", TextRef{"SweepingTickets"}},
    {Good::RaidEnergy, [](const Reward& r) { Wallet::Instance().EarnEnergy(Count(r)); }, &Lang::Energy,
     "lightning-trio"},
    {Good::GameSpeedDays, [](const Reward& r) { PlaySpeed::Instance().EarnTimescaler(Count(r)); },
     &Lang::Accelerator, "stopwatch"},
    {Good::NormalBox, AddBoxes<&BoxStock::numNormalBox>, &Lang::NormalBox, "chest", TextRef{"NormalBoxes"}},
    {Good::UniqueBox, AddBoxes<&BoxStock::numUniqueBox>, &Lang::UniqueBox, "chest", TextRef{"UniqueBoxes"}},
    {Good::LegendBox, AddBoxes<&BoxStock::numLegendBox>, &Lang::LegendaryBox, "chest",
     TextRef{"LegendaryBoxes"}},
    {Good::WeaponBox, AddBoxes<&BoxStock::numWeaponBox>, &Lang::ItemNormalBox, "chest",
     TextRef{"ItemNormalBoxes"}},
    {Good::LegendWeaponBox, AddBoxes<&BoxStock::numLweaponBox>, &Lang::ItemPremiumBox, "chest",
     TextRef{"ItemPremiumBoxes"}},
    {Good::SoulStone, AddSoulStones, &Lang::SoulStone, "rock-golem", TextRef{"SoulStones"}},
    {Good::Soul, [](const Reward& r) { CastleDeck::Instance().GainSoul(r.which); }, nullptr, nullptr},
    // Each hero and each kind of item has its own name and picture.
    {Good::HeroCards, AddHeroCards, nullptr, nullptr},
    {Good::Item, AddItems, nullptr, nullptr},
    {Good::GuardianStone, AddItems, &Lang::GuardianStone, "gems"},
};

const GoodRow* RowOf(Good good) {
  const auto* row = std::ranges::find(kGoods, good, &GoodRow::good);
  return row == std::end(kGoods) ? nullptr : row;
}

}  // namespace

void Give(std::span<const Reward> rewards) {
  for (const Reward& reward : rewards)
    if (const GoodRow* row = RowOf(reward.good)) row->give(reward);
}

void Grant(std::span<const Reward> rewards) {
  Give(rewards);
  SaveGame();
}

std::vector<Reward> WithGeneratedItems(std::vector<Reward> rewards) {
  std::vector<Reward> result;
  for (Reward& reward : rewards) {
    if (reward.good != Good::Item || reward.generatedItem) {
      result.push_back(std::move(reward));
      continue;
    }
    for (int i = 0; i < Count(reward); i++) {
      const auto item = std::make_shared<const ItemData>(RewardManager::Instance()->CreateItem(reward));
      result.push_back(
          {.good = Good::Item, .which = item->itemClass, .rareness = item->rareness, .generatedItem = item});
    }
  }
  return result;
}

std::string NameOf(const Reward& reward) {
  if (reward.good == Good::Soul) return UnitBook::Instance()->NameOf(UnitCategory::Soul, reward.which);
  if (reward.good == Good::HeroCards) return Lang::Get().HeroName(reward.which);
  if (reward.good == Good::Item) return Lang::Get().ItemNameNew(reward.which);
  const GoodRow* row = RowOf(reward.good);
  return row ? row->name() : std::string();
}

std::string CountedNameOf(const Reward& reward) {
  const GoodRow* row = RowOf(reward.good);
  return row && row->plural && reward.amount > 1 ? row->plural() : NameOf(reward);
}

engine::Picture PictureOf(const Reward& reward) {
  if (reward.good == Good::Soul) return UnitBook::Instance()->PortraitOf(UnitCategory::Soul, reward.which);
  if (reward.good == Good::HeroCards)
    return UnitBook::Instance()->PortraitOf(UnitCategory::Hero, reward.which);
  if (reward.good == Good::Item) return RewardManager::Instance()->NewItemImage(reward.which);
  if (reward.good == Good::GuardianStone) return engine::Picture(StoneKindOf(reward.which).picture);
  const GoodRow* row = RowOf(reward.good);
  return row ? engine::Picture(row->picture) : engine::Picture();
}

engine::Colour ColourOf(const Reward& reward) {
  using engine::Colour;
  switch (reward.good) {
    case Good::Mithril:
      return Colour(0x8fd4f5);
    case Good::Gem:
      return Colour(0xff8fc4);
    case Good::MythicStone:
    case Good::LegendWeaponBox:
      return Colour(0xd79bff);
    case Good::NormalBox:
      return Colour(0xd9a066);
    case Good::UniqueBox:
      return Colour(0x6fb2ff);
    case Good::LegendBox:
      return Colour(0xff7d6b);
    case Good::WeaponBox:
      return Colour(0xb9c99a);
    case Good::DungeonTicket:  // bonus tickets, which are golden, have the default colour
      return Colour(0xc9b6ff);
    case Good::SweepTicket:
      return Colour(0x8fe07a);
    case Good::Item:
      return ColourOfRareness(reward.rareness);
    case Good::GuardianStone:
      return StoneColour(reward.which);
    default:
      return Colour(0xf4c34f);
  }
}

}  // namespace drask
