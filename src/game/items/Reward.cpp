#include "game/items/Reward.h"

#include "game/battle/units/UnitRegistry.h"
#include "game/core/BoxStock.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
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

int Count(const Reward& reward) { return SaturatingCast<int>(reward.amount); }

template <int BoxStock::*stock>
void AddBoxes(const Reward& reward) {
  int& boxes = BoxStock::Instance().*stock;
  boxes = SaturatingCast<int>(int64_t{boxes} + reward.amount);
  GameSignals::Instance().boxesChanged.Call();
}

void AddItems(const Reward& reward) {
  RewardManager& rewardManager = *RewardManager::Instance();
  for (int i = 0; i < Count(reward); i++) rewardManager.Add(rewardManager.CreateItem(reward));
}

void AddSoulStones(const Reward& reward) {
  PlayerProgress& progress = PlayerProgress::Instance();
  // Souls 0 to 2 are the golems', soul 3 is the Impling's, whose stones are counted separately.
  const auto soul = static_cast<size_t>(reward.which);
  int& stones = soul < progress.NumSoulStone.size() ? progress.NumSoulStone[soul] : progress.NumImplingStone;
  stones = SaturatingCast<int>(int64_t{stones} + reward.amount);
  GameSignals::Instance().soulsChanged.Call();
}

void AddHeroCards(const Reward& reward) {
  int& cards = Roster::Instance().heroDatas[reward.which].amountCard;
  cards = SaturatingCast<int>(int64_t{cards} + reward.amount);
  GameSignals::Instance().heroesChanged.Call();
}

struct RewardKindRow {
  RewardKind kind;
  void (*give)(const Reward& reward);
  TextRef name;
  const char* picture;
  TextRef plural{};  // the name for more than one, if it differs
};

constexpr RewardKindRow kRewardKinds[] = {
    {RewardKind::Mithril,
     [](const Reward& r) { Wallet::Instance().EarnMithril2(static_cast<float>(r.amount)); }, &Lang::Mithril,
     "crystal-shine"},
    {RewardKind::Gem, [](const Reward& r) { Wallet::Instance().EarnGem(Count(r)); }, &Lang::Gem,
     "cut-diamond", TextRef{"Gems"}},
    {RewardKind::MythicStone, [](const Reward& r) { Wallet::Instance().EarnMS(Count(r)); },
     &Lang::MythicStone, "rune-stone", TextRef{"MythicStones"}},
    {RewardKind::JokerCard, [](const Reward& r) { Wallet::Instance().EarnJc(Count(r)); }, &Lang::JokerCard,
     "card-joker", TextRef{"JokerCards"}},
    {RewardKind::DungeonTicket, [](const Reward& r) { Wallet::Instance().EarnExtraTicket(Count(r)); },
     &Lang::DungeonTicket, "ticket", TextRef{"DungeonTickets"}},
    {RewardKind::BonusTicket, [](const Reward& r) { Wallet::Instance().EarnBonusTicket(Count(r)); },
     &Lang::GoldDgTicket, "ticket", TextRef{"GoldDgTickets"}},
    {RewardKind::SweepTicket, [](const Reward& r) { Wallet::Instance().EarnSweepTicket(Count(r)); },
     &Lang::SweepingTicket, "ticket", TextRef{"SweepingTickets"}},
    {RewardKind::RaidEnergy, [](const Reward& r) { Wallet::Instance().EarnEnergy(Count(r)); }, &Lang::Energy,
     "lightning-trio"},
    {RewardKind::GameSpeedDays, [](const Reward& r) { PlaySpeed::Instance().EarnTimescaler(Count(r)); },
     &Lang::Accelerator, "stopwatch"},
    {RewardKind::NormalBox, AddBoxes<&BoxStock::numNormalBox>, &Lang::NormalBox, "chest",
     TextRef{"NormalBoxes"}},
    {RewardKind::UniqueBox, AddBoxes<&BoxStock::numUniqueBox>, &Lang::UniqueBox, "chest",
     TextRef{"UniqueBoxes"}},
    {RewardKind::LegendBox, AddBoxes<&BoxStock::numLegendBox>, &Lang::LegendaryBox, "chest",
     TextRef{"LegendaryBoxes"}},
    {RewardKind::WeaponBox, AddBoxes<&BoxStock::numWeaponBox>, &Lang::ItemNormalBox, "chest",
     TextRef{"ItemNormalBoxes"}},
    {RewardKind::LegendWeaponBox, AddBoxes<&BoxStock::numLweaponBox>, &Lang::ItemPremiumBox, "chest",
     TextRef{"ItemPremiumBoxes"}},
    {RewardKind::SoulStone, AddSoulStones, &Lang::SoulStone, "rock-golem", TextRef{"SoulStones"}},
    // Each soul, hero and kind of item has its own name and picture.
    {RewardKind::Soul, [](const Reward& r) { CastleDeck::Instance().GainSoul(r.which); }, nullptr, nullptr},
    {RewardKind::HeroCards, AddHeroCards, nullptr, nullptr},
    {RewardKind::Item, AddItems, nullptr, nullptr},
    {RewardKind::GuardianStone, AddItems, &Lang::GuardianStone, "gems"},
};

const RewardKindRow* RowOf(RewardKind rewardKind) {
  const auto* row = std::ranges::find(kRewardKinds, rewardKind, &RewardKindRow::kind);
  return row == std::end(kRewardKinds) ? nullptr : row;
}

}  // namespace

void Give(std::span<const Reward> rewards) {
  for (const Reward& reward : rewards)
    if (const RewardKindRow* row = RowOf(reward.kind)) row->give(reward);
}

void Grant(std::span<const Reward> rewards) {
  Give(rewards);
  SaveGame();
}

std::vector<Reward> WithGeneratedItems(std::vector<Reward> rewards) {
  std::vector<Reward> result;
  for (Reward& reward : rewards) {
    if (reward.kind != RewardKind::Item || reward.generatedItem) {
      result.push_back(std::move(reward));
      continue;
    }
    for (int i = 0; i < Count(reward); i++) {
      const auto item = std::make_shared<const ItemData>(RewardManager::Instance()->CreateItem(reward));
      result.push_back({.kind = RewardKind::Item,
                        .which = item->itemClass,
                        .rareness = item->rareness,
                        .generatedItem = item});
    }
  }
  return result;
}

std::string NameOf(const Reward& reward) {
  if (reward.kind == RewardKind::Soul)
    return UnitRegistry::Instance()->NameOf(UnitCategory::Soul, reward.which);
  if (reward.kind == RewardKind::HeroCards) return Lang::Get().HeroName(reward.which);
  if (reward.kind == RewardKind::Item) return Lang::Get().ItemNameNew(reward.which);
  const RewardKindRow* row = RowOf(reward.kind);
  return row ? row->name() : std::string();
}

std::string SingularOrPluralNameOf(const Reward& reward) {
  const RewardKindRow* row = RowOf(reward.kind);
  return row && row->plural && reward.amount > 1 ? row->plural() : NameOf(reward);
}

engine::Picture PictureOf(const Reward& reward) {
  if (reward.kind == RewardKind::Soul)
    return UnitRegistry::Instance()->PortraitOf(UnitCategory::Soul, reward.which);
  if (reward.kind == RewardKind::HeroCards)
    return UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, reward.which);
  if (reward.kind == RewardKind::Item) return RewardManager::Instance()->NewItemImage(reward.which);
  if (reward.kind == RewardKind::GuardianStone) return engine::Picture(StoneKindOf(reward.which).picture);
  const RewardKindRow* row = RowOf(reward.kind);
  return row ? engine::Picture(row->picture) : engine::Picture();
}

engine::Colour ColourOf(const Reward& reward) {
  using engine::Colour;
  switch (reward.kind) {
    case RewardKind::Mithril:
      return Colour(0x8fd4f5);
    case RewardKind::Gem:
      return Colour(0xff8fc4);
    case RewardKind::MythicStone:
    case RewardKind::LegendWeaponBox:
      return Colour(0xd79bff);
    case RewardKind::NormalBox:
      return Colour(0xd9a066);
    case RewardKind::UniqueBox:
      return Colour(0x6fb2ff);
    case RewardKind::LegendBox:
      return Colour(0xff7d6b);
    case RewardKind::WeaponBox:
      return Colour(0xb9c99a);
    case RewardKind::DungeonTicket:  // bonus tickets, which are golden, have the default colour
      return Colour(0xc9b6ff);
    case RewardKind::SweepTicket:
      return Colour(0x8fe07a);
    case RewardKind::Item:
      return ColourOfRareness(reward.rareness);
    case RewardKind::GuardianStone:
      return StoneColour(reward.which);
    default:
      return Colour(0xf4c34f);
  }
}

}  // namespace drask
