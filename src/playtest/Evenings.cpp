#include "Evenings.h"

#include "Frame.h"
#include "SideModes.h"
#include "engine/services/Services.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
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

constexpr int kBattlesPerEvening = 10;

void WatchAd(Ad ad) {
  GameSignals::Instance().adChosen.Call(ad);
  World& world = World::Current();
  for (float seconds = 0; seconds < world.services->ads.adSeconds + 1; seconds += kFrame)
    world.Advance(kFrame);
}

// The automatic harvest also removes the vault's limit.
bool HasUnlimitedVault() { return TownPanels::Instance().isAutoHarvestPurchased; }

// Accepts faster miners if the vault has no limit, else a larger vault at a low price. Both pay for
// themselves within about ten nights.
bool IsWorthIt(const BuildingOption& option) {
  if (HasUnlimitedVault()) return option.kind == MinerSpeed;
  return option.kind == Storage && option.NextLevelPrice() < 60'000;
}

// Buys mine and vault once they can be paid, and raises them to level 2 after kWonDaysForLevel2 won days.
void ImproveMine() {
  constexpr int kWonDaysForLevel2 = 100;
  TownBuildings& town = TownBuildings::Instance();
  for (const int buildingIdx : {building::Mine, building::Vault}) {
    const BuildingData& record = town.buildingData[buildingIdx];
    if (!CanPay({Currency::Mithril, record.cost})) continue;
    if (!record.isHave) town.PurchaseBuilding(buildingIdx);
    else if (record.level == 1 && PlayerProgress::Instance().GetDay() > kWonDaysForLevel2)
      town.UpgradeBuilding(buildingIdx);
    for (const BuildingOption& option : OptionsOf(buildingIdx))
      while (IsWorthIt(option) && option.IsOpen() && option.Level() < option.maxLevel &&
             CanPay(option.CurrentPrice()))
        option.Buy();
  }
}

// True while one of the player's heroes lacks stars: stars cost gems, and so do the boxes with hero cards.
bool NeedsGems() {
  return std::ranges::any_of(Roster::Instance().heroDatas,
                             [](const HeroData& hero) { return hero.isHave && !HasAllStars(hero); });
}

// True for mithril, and for what the simulated player exchanges for mithril: guardian stones, which are sold,
// and tickets, which are used.
bool BringsMithril(const Reward& reward) {
  constexpr std::array kRewardKinds{RewardKind::Mithril, RewardKind::GuardianStone, RewardKind::SweepTicket,
                                    RewardKind::DungeonTicket};
  return std::ranges::find(kRewardKinds, reward.kind) != kRewardKinds.end();
}

// The ware's worth in mithril. Without `countsHeroGoods`, only goods that bring mithril count.
double WorthOfWare(const Ware& ware, bool countsHeroGoods) {
  std::vector<Reward> goods = ware.goods;
  if (ware.dynamicGoods) std::ranges::move(ware.dynamicGoods(), std::back_inserter(goods));
  if (!countsHeroGoods) std::erase_if(goods, std::not_fn(BringsMithril));
  return WorthOf(goods);
}

// The most valuable ware that the player can take as the day's free product.
const Ware* BestWare(bool countsHeroGoods) {
  const Ware* bestWare = nullptr;
  for (const Ware& ware : Wares())
    if (ware.gems == 0 && IsListed(ware) && !IsSoldOut(ware) && AvailabilityOf(ware).IsAvailableNow() &&
        (!bestWare || WorthOfWare(ware, countsHeroGoods) > WorthOfWare(*bestWare, countsHeroGoods)))
      bestWare = &ware;
  return bestWare;
}

// Takes the automatic harvest as the day's free product, else a miner. Mithril miners are considered only if
// the vault has no limit, gem miners only if gems are needed.
std::string HireMiner() {
  for (const int buildingIdx : {building::Vault, building::Mine})
    for (const BuildingOption& option : OptionsOf(buildingIdx)) {
      if (!option.IsStoreProduct() || (option.kind == HireMithrilMiner && !HasUnlimitedVault()) ||
          (option.kind == HireGemMiner && !NeedsGems()))
        continue;
      option.Buy();
      if (HasPurchasedInStoreToday()) return option.Description();  // the store has given it
    }
  return {};
}

void SellStones() {
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades; ++grade)
      while (SellStone(kind, grade)) {
      }
}

void UseSweepTickets() {
  while (Pay({Currency::SweepTicket, 1}, ShortageNotice::Silent))
    Give(StageReward(HighestOpenTownStage(), {.isSweep = true}));
}

// Takes the day's free product: a ware if it brings more mithril than the battles of an evening, else what
// HireMiner finds, else the best ware. Goods for heroes count only for this last choice, and only while a
// hero lacks stars. Returns a description of the product.
std::string TakeFreeProduct() {
  const double mithrilPerWin = PlayerProgress::kMithrilForDayOne * PlayerProgress::Instance().GetDay();
  const Ware* bestWare = BestWare(/*countsHeroGoods=*/false);
  if (!bestWare || WorthOfWare(*bestWare, /*countsHeroGoods=*/false) < kBattlesPerEvening * mithrilPerWin) {
    if (std::string miner = HireMiner(); !miner.empty()) return miner;
    bestWare = BestWare(NeedsGems());
  }
  if (!bestWare) return "none";
  const double worth = WorthOfWare(*bestWare, NeedsGems()), mithrilBefore = Wallet::Instance().mithril;
  Buy(*bestWare);
  UseSweepTickets();
  SellStones();
  return fmt::format("{}, worth {:.1f} won days, {:.1f} of them mithril", FullNameOf(*bestWare),
                     worth / mithrilPerWin, (Wallet::Instance().mithril - mithrilBefore) / mithrilPerWin);
}

}  // namespace

void Evenings::Begin(bool watchesAds) {
  watchesAds_ = watchesAds;
  World& world = World::Current();
  world.clock.wall = [this, &clock = world.clock, start = world.clock.UnixSeconds()] {
    return std::chrono::system_clock::from_time_t(start + sleptSeconds_ +
                                                  static_cast<int64_t>(clock.realNow));
  };
  world.services->store.allowsOnlyOneProductADay = true;
  world.services->store.confirm = {};  // buys without a question
  for (Signal<>* signal : {&GameSignals::Instance().balancesChanged, &GameSignals::Instance().boxesChanged})
    signal->Add([this] { CountIncome(); });
}

void Evenings::SetIncomeSource(const char* source) {
  lastOwned_ = CountOwned();
  source_ = source;
}

Evenings::Amounts Evenings::CountOwned() {
  Amounts owned{Wallet::Instance().mithril, Wallet::Instance().gem};
  for (const BoxKindRow& box : kBoxes) owned.gems += BoxManager::Instance()->*box.stock * box.gems;
  return owned;
}

void Evenings::CountIncome() {
  const Amounts owned = CountOwned(), ownedBefore = std::exchange(lastOwned_, owned);
  if (!source_) return;
  for (Period* period : {&recentCastleDays_, &allCastleDays_}) {
    Amounts& income = period->incomes[source_];
    income.mithril += std::max(owned.mithril - ownedBefore.mithril, 0.0);
    income.gems += std::max<int64_t>(owned.gems - ownedBefore.gems, 0);
  }
}

void Evenings::OnBattleEnded(int castleDay, float castleHpFraction) {
  constexpr int kDaysPerTable = 75;  // days of the castle's defense
  for (Period* period : {&recentCastleDays_, &allCastleDays_})
    ++period->battles, period->castleHpFractionSum += castleHpFraction;
  SetIncomeSource("films");  // rewarded ads
  if (watchesAds_ && MithrilGift::Instance()->RewardPanel->IsActive()) WatchAd(Ad::Victory);
  if (watchesAds_ && GemGift::Instance()->IsOffered()) WatchAd(Ad::RandomGem);
  SetIncomeSource(nullptr);
  if (allCastleDays_.battles % kBattlesPerEvening == 0) SpendNight();
  if (castleHpFraction > 0 && castleDay % kDaysPerTable == 0)
    Print(fmt::format("The days until {}", castleDay), std::exchange(recentCastleDays_, {}));
}

void Evenings::SpendNight() {
  SetIncomeSource("modes");
  SellStones();  // won in the town's defense, which is one of the side modes
  SetIncomeSource(nullptr);
  ImproveMine();
  SetIncomeSource("nights");
  Vault::Instance()->HarvestMithril();
  sleptSeconds_ += 86'400;
  World::Current().Advance(kFrame);
  if (Mine::Instance().unpaidAbsenceSeconds > 0) {
    if (watchesAds_) WatchAd(Ad::Offline);
    else OfflinePanel::Instance().TakeOfflineIncome(/*factor=*/1);
  }
  SetIncomeSource("gifts");
  DailyRewards::Instance()->ClaimPrize();
  PanelOf<SetDailyRewardPanel>()->Claim();
  if (watchesAds_) WatchAd(Ad::Luckybox);
  fmt::print("     gift of the day: {}\n", TakeFreeProduct());
  PanelStack::Instance()->CloseAll();
  SetIncomeSource(nullptr);
}

void Evenings::Print(const std::string& title, Period period) {
  fmt::print("\n{}: {:.0f}% of the castle stays on average.\n", title,
             100 * period.castleHpFractionSum / static_cast<float>(std::max(period.battles, 1)));
  const double battles = period.incomes["battles"].mithril;
  for (const auto& [source, income] : period.incomes)
    fmt::print("{:9} {:13.0f} mithril {:5.0f}% {:8} gems\n", source, income.mithril,
               100 * income.mithril / battles, income.gems);
  fmt::print("\n");
}

}  // namespace drask
