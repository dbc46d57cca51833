#include "Evenings.h"

#include "Frame.h"
#include "SideModes.h"
#include "engine/services/Services.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/HeroCards.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/items/GuardianStones.h"
#include "game/items/Reward.h"
#include "game/market/DailyRewards.h"
#include "game/market/GemGift.h"
#include "game/market/MithrilGift.h"
#include "game/market/SetDailyRewardPanel.h"
#include "game/market/Wares.h"
#include "game/stages/StageRewards.h"
#include "game/town/BuildingOptions.h"
#include "game/town/Mine.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/town/Vault.h"

namespace drask {

using namespace engine;

namespace {

using enum BuildingOption::Kind;

constexpr int kEvening = 10;  // battles

void Watch(Ad ad) {
  News::Instance().adChosen.Call(ad);
  World& world = World::Current();
  for (float at = 0; at < world.services->ads.adSeconds + 1; at += kFrame) world.Advance(kFrame);
}

bool HasEndlessVault() { return TownPanels::Instance().isAutoHarvestPurchased; }

// Whether the option pays for itself within ten nights.
bool IsWorthIt(const BuildingOption& option) {
  if (HasEndlessVault()) return option.kind == MinerSpeed;
  return option.kind == Storage && option.Price() < 60'000;
}

// Buys mine and vault as soon as the player can pay them, their second levels once he is rich.
void ImproveMine() {
  constexpr int kRich = 100;  // day
  TownBuildings& town = TownBuildings::Instance();
  for (const int buildingIdx : {building::Mine, building::Vault}) {
    const BuildingData& owned = town.buildingData[buildingIdx];
    if (!CanPay({Currency::Mithril, owned.cost})) continue;
    if (!owned.isHave) town.PurchaseBuilding(buildingIdx);
    else if (owned.level == 1 && Levels::Instance().GetDay() > kRich) town.UpgradeBuilding(buildingIdx);
    for (const BuildingOption& option : OptionsOf(buildingIdx))
      while (IsWorthIt(option) && option.IsOpen() && option.Level() < option.maxLevel &&
             CanPay(option.CurrentPrice()))
        option.Buy();
  }
}

// Boxes and the next stars cost gems.
bool NeedsGems() {
  return std::ranges::any_of(Roster::Instance().heroDatas,
                             [](const HeroData& hero) { return hero.isHave && !HasAllStars(hero); });
}

bool BringsMithril(const Reward& good) {
  constexpr std::array kGoods{Good::Mithril, Good::GuardianStone, Good::SweepTicket, Good::DungeonTicket};
  return std::ranges::find(kGoods, good.good) != kGoods.end();
}

// Goods that improve heroes count only while a hero can still improve.
double WorthOfGift(const Ware& ware, bool countsHeroes) {
  std::vector<Reward> goods = ware.goods;
  if (ware.decideGoods) std::ranges::move(ware.decideGoods(), std::back_inserter(goods));
  if (!countsHeroes) std::erase_if(goods, std::not_fn(BringsMithril));
  return WorthOf(goods);
}

const Ware* BestWare(bool countsHeroes) {
  const Ware* best = nullptr;
  for (const Ware& ware : Wares())
    if (ware.gems == 0 && IsListed(ware) && !IsSoldOut(ware) && GiftLimitOf(ware).IsOpen() &&
        (!best || WorthOfGift(ware, countsHeroes) > WorthOfGift(*best, countsHeroes)))
      best = &ware;
  return best;
}

// Takes a miner as the day's free gift; one for mithril only if the vault has no limit.
std::string HireMiner() {
  for (const int buildingIdx : {building::Vault, building::Mine})
    for (const BuildingOption& option : OptionsOf(buildingIdx)) {
      if (!option.IsInStore() || (option.kind == Hire && !HasEndlessVault()) ||
          (option.kind == HireGemMiner && !NeedsGems()))
        continue;
      option.Buy();
      if (IsGiftChosen()) return option.Description();
    }
  return {};
}

void SellStones() {
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades; ++grade)
      while (SellStone(kind, grade)) {
      }
}

void UseTickets() {
  while (Pay({Currency::SweepTicket, 1}, ShortageNotice::Silent))
    Give(StageReward(LastTownDay(), {.isSweep = true}));
}

// Goods that are worth more mithril than an evening come first.
std::string TakeGift() {
  const double wonDay = Levels::kMithrilPerDay * Levels::Instance().GetDay();
  const Ware* best = BestWare(false);
  if (!best || WorthOfGift(*best, false) < kEvening * wonDay) {
    if (std::string miner = HireMiner(); !miner.empty()) return miner;
    best = BestWare(NeedsGems());
  }
  if (!best) return "none";
  const double worth = WorthOfGift(*best, NeedsGems()), had = Wallet::Instance().mithril;
  Buy(*best);
  UseTickets();
  SellStones();
  return fmt::format("{}, worth {:.1f} won days, {:.1f} of them mithril", FullNameOf(*best), worth / wonDay,
                     (Wallet::Instance().mithril - had) / wonDay);
}

}  // namespace

void Evenings::Begin(bool watchesAds) {
  watchesAds_ = watchesAds;
  World& world = World::Current();
  world.clock.wall = [this, &clock = world.clock, start = world.clock.UnixSeconds()] {
    return std::chrono::system_clock::from_time_t(start + slept_ + static_cast<int64_t>(clock.realNow));
  };
  world.services->store.limitsFreeItems = true;
  world.services->store.confirm = {};  // buys without a question
  for (Signal<>* news : {&News::Instance().balances, &News::Instance().boxes}) news->Add([this] { Count(); });
}

void Evenings::SetSource(const char* source) {
  lastOwned_ = Owned();
  source_ = source;
}

Evenings::Income Evenings::Owned() {
  Income owned{Wallet::Instance().mithril, Wallet::Instance().gem};
  for (const BoxKindRow& box : kBoxes) owned.gems += BoxManager::Instance()->*box.stock * box.gems;
  return owned;
}

void Evenings::Count() {
  const Income now = Owned(), before = std::exchange(lastOwned_, now);
  if (!source_) return;
  for (Span* span : {&recent_, &all_}) {
    Income& income = span->sources[source_];
    income.mithril += std::max(now.mithril - before.mithril, 0.0);
    income.gems += std::max<int64_t>(now.gems - before.gems, 0);
  }
}

void Evenings::EndBattle(int day, float castle) {
  constexpr int kTableDays = 75;
  for (Span* span : {&recent_, &all_}) ++span->battles, span->castle += castle;
  SetSource("films");  // rewarded ads
  if (watchesAds_ && MithrilGift::Instance()->RewardPanel->IsActive()) Watch(Ad::Victory);
  if (watchesAds_ && GemGift::Instance()->IsOffered()) Watch(Ad::RandomGem);
  SetSource(nullptr);
  if (all_.battles % kEvening == 0) Sleep();
  if (castle > 0 && day % kTableDays == 0)
    Print(fmt::format("The days until {}", day), std::exchange(recent_, {}));
}

void Evenings::Sleep() {
  SetSource("modes");
  SellStones();  // found in battles
  SetSource(nullptr);
  ImproveMine();
  SetSource("nights");
  Vault::Instance()->HarvestMithril();
  slept_ += 86'400;
  World::Current().Advance(kFrame);
  if (Mine::Instance().owedSeconds > 0) {
    if (watchesAds_) Watch(Ad::Offline);
    else OfflinePanel::Instance().TakeOfflineIncome(1);
  }
  SetSource("gifts");
  DailyRewards::Instance()->ClaimPrize();
  PanelOf<SetDailyRewardPanel>()->Claim();
  if (watchesAds_) Watch(Ad::Luckybox);
  fmt::print("     gift of the day: {}\n", TakeGift());
  PanelStack::Instance()->CloseAll();
  SetSource(nullptr);
}

void Evenings::Print(const std::string& title, Span span) {
  fmt::print("\n{}: {:.0f}% of the castle stays on average.\n", title,
             100 * span.castle / static_cast<float>(std::max(span.battles, 1)));
  const double battles = span.sources["battles"].mithril;
  for (const auto& [source, income] : span.sources)
    fmt::print("{:9} {:13.0f} mithril {:5.0f}% {:8} gems\n", source, income.mithril,
               100 * income.mithril / battles, income.gems);
  fmt::print("\n");
}

}  // namespace drask
