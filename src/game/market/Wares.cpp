#include "game/market/Wares.h"

#include "game/boxes/BoxKinds.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/SaveGame.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/RewardManager.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/quests/QuestManager.h"
#include "game/services/OnlineServices.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/ui/Purchase.h"

namespace drask {
namespace {

using enum RewardKind;
using R = RewardManager;

constexpr int kGradeS = 4, kGradeSS = 5, kGradeSSS = 6;
constexpr TextRef kThreeMythicItems{"ThreeMythicItems"}, kSGuardianStone{"SGuardianStone"},
    kNameWithDays{"DaysOf"};

R& TheRewards() { return *R::Instance(); }

// The market shows a name in one line, also if its text has several.
Ware::Text NamedInOneLine(TextRef name) {
  return [=](const Lang& lang) {
    std::string text = name(lang);
    std::ranges::replace(text, '\n', ' ');
    return text;
  };
}

// "Dungeon Ticket +": the ware contains more than its name says.
Ware::Text NamedWithMore(TextRef name) {
  return [=](const Lang& lang) { return name(lang) + " +"; };
}

// ---- Goods that are decided at the purchase

// Three items of different classes, each a weapon or an accessory.
std::vector<Reward> MythicItems() {
  std::vector<Reward> items;
  while (items.size() < 3) {
    const int itemClass = GetRandomItemClass(engine::World::Current().random.Int(2));
    if (std::ranges::find(items, itemClass, &Reward::which) == items.end())
      items.push_back({.kind = Item, .which = itemClass, .rareness = kMythicRareness});
  }
  return items;
}

Reward Stone(int kind, int grade) { return {.kind = GuardianStone, .which = kind, .rareness = grade}; }

std::vector<Reward> StoneSet(int grade) {
  std::vector<Reward> stones;
  for (int kind = 0; kind < kStoneKinds; ++kind) stones.push_back(Stone(kind, grade));
  return stones;
}

// Rewards that the quests have stored for buyers of the quest pass.
std::vector<Reward> RewardsOfQuestPass() {
  const StoredPassRewards& passRewards = *QuestManager::Instance();
  std::vector<Reward> rewards{
      {Mithril, passRewards.StoredPassMithril},     {Gem, passRewards.StoredPassDia},
      {JokerCard, passRewards.StoredPassJc},        {LegendBox, passRewards.StoredPassLb},
      {LegendWeaponBox, passRewards.StoredPassLwb}, {MythicStone, passRewards.StoredPassMs}};
  std::erase_if(rewards, [](const Reward& reward) { return reward.amount <= 0; });
  for (const auto& [stone, grade] : passRewards.StoredPassGs) rewards.push_back(Stone(stone, grade));
  return rewards;
}

void TakeQuestPass() {
  OnlineServices::Instance().isQuestPass = true;
  static_cast<StoredPassRewards&>(*QuestManager::Instance()) = {};
  GameSignals::Instance().questsOrDailyRewardChanged.Call();
}

// ---- The tabs

Ware Package(int number, int fromDay, std::vector<Reward> goods, bool R::*isSold) {
  return {.tab = MarketTab::Packages,
          .name = [=](const Lang& lang) { return lang.PackageName(number); },
          .picture = "present",
          .goods = std::move(goods),
          .onPurchase = [=] { TheRewards().*isSold = true; },
          .isSoldOut = [=] { return TheRewards().*isSold; },
          .hidesWhenSoldOut = true,
          .fromDay = fromDay};
}

Ware SingleReward(MarketTab tab, Reward reward, int fromDay, ProductId id = ProductId::None) {
  return {.tab = tab,
          .name = [=](const Lang&) { return NameOf(reward); },
          .picture = PictureOf(reward),
          .goods = {reward},
          .fromDay = fromDay,
          .id = id};
}

Ware ForGems(Reward reward, int gems) {
  Ware ware = SingleReward(MarketTab::Boxes, reward, 1);
  ware.gems = gems;
  return ware;
}

std::vector<Ware> Packages() {
  constexpr MarketTab tab = MarketTab::Packages;
  return {
      Package(0, 25, {{LegendBox, 2}, {Gem, 100}, {Mithril, 50'000}, {GameSpeedDays, 1}},
              &R::purchasedStarter),
      Package(1, 150, {{LegendBox, 4}, {Gem, 550}, {Mithril, 275'000}, {GameSpeedDays, 3}},
              &R::purchasedBeginner),
      Package(2, 300, {{LegendBox, 8}, {Gem, 1'100}, {Mithril, 550'000}, {GameSpeedDays, 7}},
              &R::purchasedUnique),
      Package(3, 500, {{LegendBox, 15}, {Gem, 2'400}, {Mithril, 1'200'000}, {GameSpeedDays, 7}},
              &R::purchasedLegend),
      Package(4, 700,
              {{LegendBox, 20}, {Gem, 5'000}, {Mithril, 2'500'000}, {GameSpeedDays, 30}, {MythicStone, 200}},
              &R::purchasedMythic),
      {.tab = tab,
       .name = &Lang::Bundle,
       .picture = "open-treasure-chest",
       .goods = {{LegendBox, 10}, {Gem, 1'100}, {Mithril, 550'000}},
       .fromDay = 400},
      {.tab = tab,
       .name = &Lang::DungeonPackageName,
       .picture = "dungeon-gate",
       .goods = {{HeroCards, /*amount=*/15, /*which=*/63},
                 {HeroCards, 15, 64},
                 {DungeonTicket, 20},
                 {Mithril, 550'000}},
       .onPurchase = [] { TheRewards().purchasedDungeon = true; },
       .isSoldOut = [] { return TheRewards().purchasedDungeon; },
       .fromDay = 350},
      {.tab = tab,
       .name = &Lang::WeaponPackageName,
       .picture = "battle-gear",
       .goods = {{LegendWeaponBox, 20}},
       .dynamicGoods = MythicItems,
       .description = kThreeMythicItems,
       .fromDay = 500},
      {.tab = tab,
       .name = &Lang::NoAdsPackage,
       .picture = "clapperboard",
       .goods = {{Gem, 1'100}, {Mithril, 550'000}},
       .description = &Lang::NoAdsDescription,
       .onPurchase = [] { OnlineServices::Instance().PurchaseNoAds(); },
       .isSoldOut = [] { return OnlineServices::Instance().isNoAds; },
       .fromDay = 300},
      {.tab = tab,
       .name = &Lang::QuestPass,
       .picture = "scroll-quill",
       .dynamicGoods = RewardsOfQuestPass,
       .description = &Lang::QpassTip2,
       .onPurchase = TakeQuestPass,
       .isSoldOut = [] { return OnlineServices::Instance().isQuestPass; },
       .hidesWhenSoldOut = true,
       .fromDay = 30,
       .id = ProductId::QuestPass,
       .feature = Feature::Quests},
      // Larger numbers of tickets are offered only late in the game: a dungeon floor pays as much as half an
      // evening of play, and a sweep ticket brings stones that sell for as much as a won day pays.
      SingleReward(tab, {DungeonTicket, 1}, 150),
      {.tab = tab,
       .name = NamedWithMore(&Lang::DungeonTicket),
       .picture = "ticket",
       .goods = {{DungeonTicket, 20}, {BonusTicket, 1}},
       .fromDay = 1'000},
      SingleReward(tab, {SweepTicket, 5}, 75),
      SingleReward(tab, {SweepTicket, 20}, 1'000),
      {.tab = tab,
       .name = NamedWithMore(&Lang::SweepingTicket),
       .picture = "ticket",
       .goods = {{SweepTicket, 40}},
       .dynamicGoods =
           [] { return std::vector{Stone(engine::World::Current().random.Int(kStoneKinds), kGradeS)}; },
       .description = kSGuardianStone,
       .fromDay = 1'500},
  };
}

std::vector<Ware> Stones() {
  constexpr MarketTab tab = MarketTab::Stones;
  return {
      SingleReward(tab, {MythicStone, 100}, 200),
      SingleReward(tab, {MythicStone, 220}, 400),
      SingleReward(tab, {JokerCard, 10}, 60, ProductId::JokerPack0),
      SingleReward(tab, {JokerCard, 22}, 150),
      {.tab = tab,
       .name = NamedInOneLine(&Lang::SGuardianStonePackageName),
       .picture = "stone-pile",
       .dynamicGoods = [] { return StoneSet(kGradeS); },
       .description = &Lang::SGuardianStonePackageDes,
       .fromDay = 450},
      {.tab = tab,
       .name = NamedInOneLine(&Lang::SSGuardianStonePackageName),
       .picture = "stone-pile",
       .dynamicGoods = [] { return StoneSet(kGradeSS); },
       .description = &Lang::SSGuardianStonePackageDes,
       .fromDay = 700},
      {.tab = tab,
       .name = &Lang::SSSGuardianStone,
       .picture = {},
       .dynamicGoods = [] { return std::vector{Stone(TheRewards().randomGsIdx, kGradeSSS)}; },
       .description = &Lang::SpecialOffer,
       .onPurchase = [] { TheRewards().purchasedRandomGs = true; },
       .isSoldOut = [] { return TheRewards().purchasedRandomGs; },
       .fromDay = 300},
  };
}

// Larger amounts are offered only later in the game, when players earn more.
std::vector<Ware> Currencies() {
  struct Row {
    RewardKind rewardKind;
    int amount, fromDay;
  };
  constexpr Row kRows[] = {
      {Gem, 100, 30},
      {Gem, 550, 150},
      {Gem, 1'100, 300},
      {Gem, 2'400, 500},
      {Gem, 5'000, 700},
      {Gem, 10'000, 1'000},
      {Mithril, 50'000, 40},
      {Mithril, 275'000, 220},
      {Mithril, 550'000, 440},
      {Mithril, 1'200'000, 700},
      {Mithril, 2'500'000, 1'000},
      {Mithril, 5'000'000, 1'500},
      {RaidEnergy, 12, 50},
      {RaidEnergy, 26, 101},
      {RaidEnergy, 40, 250},
      {RaidEnergy, 54, 400},
      {GameSpeedDays, 1, 10},
      {GameSpeedDays, 3, 30},
      {GameSpeedDays, 7, 100},
      {GameSpeedDays, 30, 300},
  };
  std::vector<Ware> wares;
  for (const Row& row : kRows)
    wares.push_back(SingleReward(MarketTab::Currencies, {row.rewardKind, row.amount}, row.fromDay));
  return wares;
}

std::vector<Ware> Boxes() {
  std::vector<Ware> wares;
  // Eleven for the price of ten.
  for (const BoxKindRow& box : kBoxes) {
    wares.push_back(ForGems({box.rewardKind, 1}, box.gems));
    wares.push_back(ForGems({box.rewardKind, 11}, 10 * box.gems));
  }
  wares.push_back(ForGems({DungeonTicket, 1}, 30));
  wares.push_back(ForGems({DungeonTicket, 11}, 300));
  return wares;
}

std::vector<Ware> AllWares() {
  std::vector<Ware> wares;
  for (auto* list : {&Packages, &Stones, &Currencies, &Boxes})
    std::ranges::move(list(), std::back_inserter(wares));
  return wares;
}

Feature FeatureOf(const Reward& reward) {
  switch (reward.kind) {
    case DungeonTicket:
    case BonusTicket:
      return Feature::Dungeon;
    case SweepTicket:
      return Feature::TownDefense;
    case RaidEnergy:
      return Feature::Energy;
    default:
      return Feature::Always;
  }
}

bool IsUnlocked(const Ware& ware) {
  return IsFeatureOpen(ware.feature) && std::ranges::all_of(ware.goods, [](const Reward& reward) {
           return IsFeatureOpen(FeatureOf(reward));
         });
}

bool MayBeShown(const Ware& ware) { return IsUnlocked(ware) && !(ware.hidesWhenSoldOut && IsSoldOut(ware)); }

bool IsFreeToday(const Ware& ware) {
  return ware.gems == 0 && IsUnlocked(ware) && !IsSoldOut(ware) && AvailabilityOf(ware).IsAvailableNow();
}

// False for boxes that would be empty: a message tells the player why. True for wares without boxes.
bool CheckPossibleContents(const Ware& ware) {
  const auto kind =
      std::ranges::find(kBoxes, ware.goods.front().kind, &BoxKindRow::rewardKind) - kBoxes.begin();
  return kind == kBoxKinds || BoxManager::Instance()->CheckPossibleContents(static_cast<int>(kind));
}

std::vector<Reward> GiveGoods(const Ware& ware) {
  std::vector<Reward> goods = ware.goods;
  if (ware.dynamicGoods) std::ranges::move(ware.dynamicGoods(), std::back_inserter(goods));
  goods = WithGeneratedItems(std::move(goods));  // so that an item is shown with its random bonuses
  Give(goods);
  if (ware.onPurchase) ware.onPurchase();
  return goods;
}

// Played after a purchase for gems. The sound and its delay are those of a lucky box that opens.
engine::Routine PlaySoundAfterPurchase() {
  co_await engine::RealSeconds(1.3f);
  SoundManager::Instance()->ExplosionSound();
}

}  // namespace

std::span<const Ware> Wares() {
  static const std::vector<Ware> wares = AllWares();
  return wares;
}

std::string FullNameOf(const Ware& ware) {
  const std::string name = ware.name(Lang::Get());
  if (ware.goods.size() != 1 || ware.dynamicGoods) return name;
  const Reward& reward = ware.goods.front();
  if (reward.kind == GameSpeedDays)
    return FillPattern(kNameWithDays(), {{"days", AmountOf(reward)}, {"item", name}});
  return reward.amount > 1 ? fmt::format("{} x {}", name, AmountOf(reward)) : name;
}

bool IsSoldOut(const Ware& ware) { return ware.isSoldOut && ware.isSoldOut(); }

ProductAvailability AvailabilityOf(const Ware& ware) {
  if (ware.gems > 0) return {};
  return {fmt::format("ware{}", &ware - Wares().data()), ware.fromDay};
}

bool IsListed(const Ware& ware) {
  constexpr int kPreviewDays = 30;  // wares are listed this number of days before they open
  if (!MayBeShown(ware)) return false;
  const int today = PlayerProgress::Instance().GetDay();
  if (ware.fromDay <= today + kPreviewDays) return true;
  // The next locked ware of each tab is shown, so that the player knows that more will come.
  return std::ranges::none_of(Wares(), [&](const Ware& other) {
    return other.tab == ware.tab && MayBeShown(other) && other.fromDay > today &&
           std::pair(other.fromDay, &other) < std::pair(ware.fromDay, &ware);
  });
}

bool Contains(const Ware& ware, Currency currency) {
  constexpr std::array kRewardKinds{Mithril,     Gem,        MythicStone,   JokerCard,
                                    SweepTicket, RaidEnergy, DungeonTicket, BonusTicket};  // by currency
  const RewardKind rewardKind = kRewardKinds[static_cast<size_t>(currency)];
  return std::ranges::find(ware.goods, rewardKind, &Reward::kind) != ware.goods.end();
}

bool IsFreeToday(Currency currency) {
  return std::ranges::any_of(Wares(),
                             [=](const Ware& ware) { return IsFreeToday(ware) && Contains(ware, currency); });
}

bool ShouldSuggestMarket(Currency currency) {
  // Mithril, gems, mythic stones and joker cards: only if the market gives some for free now.
  if (currency < Currency::SweepTicket) return IsFreeToday(currency);
  // Sweep tickets, raid energy and dungeon tickets: always.
  if (currency != Currency::BonusTicket) return true;
  // Bonus tickets are offered only late in the game.
  return std::ranges::any_of(Wares(), [=](const Ware& ware) {
    return Contains(ware, currency) && !AvailabilityOf(ware).IsTooEarly();
  });
}

bool HasFreeProduct(MarketTab tab) {
  return std::ranges::any_of(Wares(), [=](const Ware& ware) { return ware.tab == tab && IsFreeToday(ware); });
}

void Buy(const Ware& ware) {
  if (IsSoldOut(ware)) return;
  const std::string name = ware.name(Lang::Get());
  if (ware.gems == 0)
    return OfferFreeStoreProduct({FullNameOf(ware),
                                  [&ware, name] { ShowReceivedRewards(name, GiveGoods(ware)); },
                                  AvailabilityOf(ware)});
  if (!CheckPossibleContents(ware) || !Pay({Currency::Gem, ware.gems}, ShortageNotice::Toast)) return;
  const std::vector<Reward> goods = GiveGoods(ware);
  SaveGame();
  ShowReceivedRewards(name, goods);
  engine::Routines::Run(PlaySoundAfterPurchase());
}

const Ware& ProductOf(ProductId id) { return *std::ranges::find(Wares(), id, &Ware::id); }

}  // namespace drask
