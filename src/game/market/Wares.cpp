#include "game/market/Wares.h"

#include "game/boxes/BoxKinds.h"
#include "game/core/SaveGame.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/market/GainPanel.h"
#include "game/quests/QuestManager.h"
#include "game/services/OutsideHooks.h"
#include "game/services/Purchase.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using enum Good;
using R = RewardManager;

constexpr int kGradeS = 4, kGradeSS = 5, kGradeSSS = 6;

R& Sold() { return *R::Instance(); }

Ware::Text Named(const std::string& (Lang::*name)() const) {
  return [=](const Lang& lang) { return (lang.*name)(); };
}

// ---- What only the purchase decides

std::vector<Reward> MythicItems() {  // of three kinds
  std::vector<Reward> items;
  while (items.size() < 3) {
    const int itemClass = GetRandomItemClass(engine::World::Current().random.Int(2));
    if (std::ranges::find(items, itemClass, &Reward::which) == items.end())
      items.push_back({.good = Item, .which = itemClass, .rareness = kMythic});
  }
  return items;
}

Reward Stone(int kind, int grade) { return {.good = GuardianStone, .which = kind, .rareness = grade}; }

std::vector<Reward> StoneSet(int grade) {
  std::vector<Reward> stones;
  for (int kind = 0; kind < kStoneKinds; ++kind) stones.push_back(Stone(kind, grade));
  return stones;
}

// What the quests have kept back for owners of the pass.
std::vector<Reward> BankedRewards() {
  const QuestPassBank& bank = *QuestManager::Instance();
  std::vector<Reward> rewards{{Mithril, bank.StoredPassMithril},     {Gem, bank.StoredPassDia},
                              {JokerCard, bank.StoredPassJc},        {LegendBox, bank.StoredPassLb},
                              {LegendWeaponBox, bank.StoredPassLwb}, {MythicStone, bank.StoredPassMs}};
  std::erase_if(rewards, [](const Reward& reward) { return reward.amount <= 0; });
  for (const auto& [stone, grade] : bank.StoredPassGs) rewards.push_back(Stone(stone, grade));
  return rewards;
}

void TakeQuestPass() {
  OutsideHooks::Instance().isQuestPass = true;
  static_cast<QuestPassBank&>(*QuestManager::Instance()) = {};
}

// ---- The shelves

Ware Package(int number, std::vector<Reward> goods, bool R::*isSold) {
  return {.tab = MarketTab::Packages,
          .name = [=](const Lang& lang) { return lang.PackageName(number); },
          .picture = "present",
          .goods = std::move(goods),
          .also = [=] { Sold().*isSold = true; },
          .isSoldOut = [=] { return Sold().*isSold; },
          .leavesShelf = true};
}

Ware Single(MarketTab tab, Reward good, int gems = 0, ProductId id = ProductId::Market) {
  return {.tab = tab,
          .name = [=](const Lang&) { return NameOf(good); },
          .picture = PictureOf(good),
          .goods = {good},
          .gems = gems,
          .id = id};
}

std::vector<Ware> Packages() {
  constexpr MarketTab tab = MarketTab::Packages;
  return {
      Package(0, {{LegendBox, 2}, {Gem, 100}, {Mithril, 50'000}, {GameSpeedDays, 1}}, &R::purchasedStarter),
      Package(1, {{LegendBox, 4}, {Gem, 550}, {Mithril, 275'000}, {GameSpeedDays, 3}}, &R::purchasedBeginner),
      Package(2, {{LegendBox, 8}, {Gem, 1'100}, {Mithril, 550'000}, {GameSpeedDays, 7}}, &R::purchasedUnique),
      Package(3, {{LegendBox, 15}, {Gem, 2'400}, {Mithril, 1'200'000}, {GameSpeedDays, 7}},
              &R::purchasedLegend),
      Package(4,
              {{LegendBox, 20}, {Gem, 5'000}, {Mithril, 2'500'000}, {GameSpeedDays, 30}, {MythicStone, 200}},
              &R::purchasedMythic),
      {.tab = tab,
       .name = Named(&Lang::Bundle),
       .picture = "open-treasure-chest",
       .goods = {{LegendBox, 10}, {Gem, 1'100}, {Mithril, 550'000}}},
      {.tab = tab,
       .name = Named(&Lang::DungeonPackageName),
       .picture = "dungeon-gate",
       .goods = {{HeroCards, 15, 63}, {HeroCards, 15, 64}, {DungeonTicket, 20}, {Mithril, 550'000}},
       .also = [] { Sold().purchasedDungeon = true; },
       .isSoldOut = [] { return Sold().purchasedDungeon; }},
      {.tab = tab,
       .name = Named(&Lang::WeaponPackageName),
       .picture = "battle-gear",
       .goods = {{LegendWeaponBox, 20}},
       .drawn = MythicItems,
       .about = [](const Lang& lang) { return fmt::format("{} {}  x 3", lang.Mythic(), lang.Weapon()); }},
      {.tab = tab,
       .name = Named(&Lang::NoAdsPackage),
       .picture = "clapperboard",
       .goods = {{Gem, 1'100}, {Mithril, 550'000}},
       .about = Named(&Lang::NoAdsDescription),
       .also = [] { OutsideHooks::Instance().PurchaseNoAds(); },
       .isSoldOut = [] { return OutsideHooks::Instance().isNoAds; }},
      {.tab = tab,
       .name = Named(&Lang::QuestPass),
       .picture = "scroll-quill",
       .drawn = BankedRewards,
       .about = Named(&Lang::QpassTip2),
       .also = TakeQuestPass,
       .isSoldOut = [] { return OutsideHooks::Instance().isQuestPass; },
       .leavesShelf = true,
       .id = ProductId::QuestPass},
      {.tab = tab,
       .name = Named(&Lang::DungeonTicket),
       .picture = "ticket",
       .goods = {{DungeonTicket, 20}, {BonusTicket, 1}},
       .id = ProductId::DungeonTickets},
      Single(tab, {SweepTicket, 20}, 0, ProductId::SweepTickets),
      {.tab = tab,
       .name = [](const Lang& lang) { return lang.SweepingTicket() + " +"; },
       .picture = "ticket",
       .goods = {{SweepTicket, 40}},
       .drawn = [] { return std::vector{Stone(engine::World::Current().random.Int(kStoneKinds), kGradeS)}; },
       .about = [](const Lang& lang) { return "S " + lang.GuardianStone(); },
       .id = ProductId::SweepPackage},
  };
}

std::vector<Ware> Stones() {
  constexpr MarketTab tab = MarketTab::Stones;
  return {
      Single(tab, {MythicStone, 100}),
      Single(tab, {MythicStone, 220}),
      Single(tab, {JokerCard, 10}, 0, ProductId::JokerPack0),
      Single(tab, {JokerCard, 22}),
      {.tab = tab,
       .name = Named(&Lang::SGuardianStonePackageName),
       .picture = "stone-pile",
       .drawn = [] { return StoneSet(kGradeS); },
       .about = Named(&Lang::SGuardianStonePackageDes)},
      {.tab = tab,
       .name = Named(&Lang::SSGuardianStonePackageName),
       .picture = "stone-pile",
       .drawn = [] { return StoneSet(kGradeSS); },
       .about = Named(&Lang::SSGuardianStonePackageDes)},
      {.tab = tab,
       .name = Named(&Lang::SSSGuardianStone),
       .picture = {},
       .drawn = [] { return std::vector{Stone(Sold().randomGsIdx, kGradeSSS)}; },
       .about = Named(&Lang::SpecialOffer),
       .also = [] { Sold().purchasedRandomGs = true; },
       .isSoldOut = [] { return Sold().purchasedRandomGs; }},
  };
}

std::vector<Ware> AllWares() {
  constexpr MarketTab money = MarketTab::Currencies, boxes = MarketTab::Boxes;
  std::vector<Ware> wares = Packages();
  std::ranges::move(Stones(), std::back_inserter(wares));
  for (const int gems : {100, 550, 1'100, 2'400, 5'000, 10'000}) wares.push_back(Single(money, {Gem, gems}));
  for (const int mithril : {50'000, 275'000, 550'000, 1'200'000, 2'500'000, 5'000'000})
    wares.push_back(Single(money, {Mithril, mithril}));
  for (const int energy : {12, 26, 40, 54}) wares.push_back(Single(money, {RaidEnergy, energy}));
  for (const int days : {1, 3, 7, 30}) wares.push_back(Single(money, {GameSpeedDays, days}));
  // Eleven for the price of ten.
  for (const BoxKindRow& box : kBoxes) {
    wares.push_back(Single(boxes, {box.good, 1}, box.gems));
    wares.push_back(Single(boxes, {box.good, 11}, 10 * box.gems));
  }
  wares.push_back(Single(boxes, {DungeonTicket, 1}, 30));
  wares.push_back(Single(boxes, {DungeonTicket, 11}, 300));
  return wares;
}

std::vector<Reward> HandOver(const Ware& ware) {
  std::vector<Reward> goods = ware.goods;
  if (ware.drawn) std::ranges::move(ware.drawn(), std::back_inserter(goods));
  Give(goods);
  if (ware.also) ware.also();
  return goods;
}

}  // namespace

std::span<const Ware> Wares() {
  static const std::vector<Ware> wares = AllWares();
  return wares;
}

std::string AmountOf(const Reward& good) {
  return good.good == GameSpeedDays ? Lang::Get().Day(static_cast<int>(good.amount))
                                    : GroupedNumber(good.amount);
}

std::string FullNameOf(const Ware& ware) {
  const std::string name = ware.name(Lang::Get());
  const bool isCounted = ware.goods.size() == 1 && !ware.drawn && ware.goods.front().amount > 1;
  return isCounted ? fmt::format("{} {}", AmountOf(ware.goods.front()), name) : name;
}

void Buy(const Ware& ware) {
  if (ware.isSoldOut && ware.isSoldOut()) return;
  const std::string name = ware.name(Lang::Get());
  if (ware.gems == 0) return Purchase({FullNameOf(ware), [&ware, name] { ShowGains(name, HandOver(ware)); }});
  if (!Pay({Currency::Gem, ware.gems}, Missing::Toast)) return;
  const std::vector<Reward> goods = HandOver(ware);
  SaveGame();
  ShowGains(name, goods);
}

void BuyProduct(ProductId id) {
  const std::span<const Ware> wares = Wares();
  const auto ware = std::ranges::find(wares, id, &Ware::id);
  if (ware != wares.end()) Buy(*ware);
}

}  // namespace drask
