#include "game/market/MarketPanel.h"

#include <fmt/ranges.h>

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/boxes/BoxManager.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/Wallet.h"
#include "game/items/ItemTexts.h"
#include "game/items/RewardManager.h"
#include "game/market/DailyRewards.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/services/CloudClock.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Purchase.h"

namespace drask {

using namespace engine;

namespace {

constexpr Colour kGold(0xf4c34f);
constexpr TextRef kOneGiftADay{"OneGiftADay"}, kGiftChosen{"GiftChosen"};
constexpr MarketPanel::Tab kTabsOfFreeProducts[] = {MarketTab::Packages, MarketTab::Currencies,
                                                    MarketTab::Stones};

MarketPanel::Tab DefaultTabOf(Currency currency) {
  switch (currency) {
    case Currency::Mithril:
    case Currency::Gem:
    case Currency::RaidEnergy:
      return MarketTab::Currencies;
    case Currency::SweepTicket:
    case Currency::DungeonTicket:
    case Currency::BonusTicket:
      return MarketTab::Packages;
    default:
      return MarketTab::Stones;
  }
}

// The time until the next lucky box, which comes together with the daily reward.
std::string LuckyBoxWaitText() {
  const int64_t seconds = DailyRewards::Instance()->GetTimeDifference();
  return seconds > 0 ? Lang::Get().RemainTimeLuckyBoxText(GetFormattedTime(seconds))
                     : Lang::Get().DailyReward();
}

std::string GoodsText(const Ware& ware) {
  // The tile's title names a single reward already.
  if (ware.goods.size() == 1 && !ware.description)
    return fmt::format("<color=#F4C34F><size=44>{}</size></color>", AmountOf(ware.goods.front()));
  std::vector<std::string> lines;
  for (const Reward& reward : ware.goods)
    lines.push_back(fmt::format("{}\u00A0<color=#F4C34F>{}</color>", NameOf(reward), AmountOf(reward)));
  if (ware.description) lines.push_back(ware.description(Lang::Get()));
  return fmt::to_string(fmt::join(lines, "\n"));
}

void ShowPrice(OfferTile& tile, std::string_view price, Picture currency = {}, int gems = 0) {
  tile.shownPrice = {Currency::Gem, gems};
  const bool hasCurrency = currency != Picture();
  Show(tile.currency, hasCurrency);
  tile.currency->SetSprite(currency);
  tile.price->SetText(price);
  Widget::Of(*tile.price->object).SetPlacement(place::Fill(hasCurrency ? 48 : 10, 4, 10, 4));
}

// Shows the buy button, or why the offer can't be bought now.
void ShowState(OfferTile& tile, bool isSoldOut, const ProductAvailability& availability) {
  const bool isWaiting = !isSoldOut && !availability.IsAvailableNow();
  Show(tile.buy, !isSoldOut && !isWaiting);
  Show(tile.soldOut, isSoldOut);
  Show(tile.waitText->object->Parent(), isWaiting);
  if (!isWaiting) return;
  tile.waitText->SetText(availability.WaitText());
  tile.picture->SetColour(tile.picture->GetColour().Darker(0.45f));
  tile.waitIcon->SetSprite(availability.IsTooEarly()      ? "padlock"
                           : availability.WasTakenToday() ? "check-mark"
                                                          : "hourglass");
}

// For sorting: available offers come first, then those that are used up today, then those of later days;
// sold-out ones are last.
int RankOf(bool isSoldOut, const ProductAvailability& availability) {
  if (isSoldOut) return INT_MAX;
  return availability.IsTooEarly() ? 1 + availability.fromDay : availability.MustWaitUntilTomorrow();
}

// The tab that sells this currency soonest; if several do, the currency's default tab. Another tab can be
// sooner: a package may contain the currency days before it is sold alone, and the boxes' tab always sells
// dungeon tickets.
MarketPanel::Tab TabFor(Currency currency) {
  const auto rank = [currency, defaultTab = DefaultTabOf(currency)](const Ware& ware) {
    const bool sellsCurrency = IsListed(ware) && Contains(ware, currency);
    return std::pair(sellsCurrency ? RankOf(IsSoldOut(ware), AvailabilityOf(ware)) : INT_MAX,
                     ware.tab != defaultTab);
  };
  return std::ranges::min_element(Wares(), {}, rank)->tab;
}

void ShowPicture(OfferTile& tile, Picture picture, Colour colour, bool isSingleColourIcon = true) {
  tile.picture->SetSprite(picture);
  tile.picture->SetColour(colour);
  tile.picture->SetSilhouette(isSingleColourIcon);
}

}  // namespace

void MarketPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().balancesChanged);
  RefreshAfter(GameSignals::Instance().boxesChanged);
  RefreshAfter(GameSignals::Instance().storeOffersChanged);
  Dialogs::Instance().shouldSuggestMarket = ShouldSuggestMarket;
  Dialogs::Instance().goToMarket = [this](Currency currency) { OpenFor(currency); };
  for (int tab = 0; tab < kMarketTabs; ++tab)
    PackageBtns[tab]->Bind([this, tab] {
      SoundManager::Instance()->SPlayUI();
      OpenTab(static_cast<Tab>(tab));
    });
  tiles->SetAdapter(
      {.count = [this] { return static_cast<int>(offers_.size()); },
       .make = makeTile,
       .bind = [this](Object& cell, int index) { offers_[index].show(*cell.Get<OfferTile>()); }});
}

void MarketPanel::OnEnable() {
  // The special offer's stone is chosen at random after each daily reward.
  RewardManager& rewards = *RewardManager::Instance();
  if (!std::exchange(rewards.isStartRandomGsPurchase, true))
    rewards.randomGsIdx = World::Current().random.Int(6);
  cardOffer.InitializeDPH();
  SoundManager::Instance()->SChangeDeck();
  Panel::OnEnable();
}

// Updates the time until the next lucky box.
void MarketPanel::OnFrame() {
  Panel::OnFrame();
  if (tab_ != Tab::Boxes || BoxManager::Instance()->canClaimLuckybox) return;
  const int64_t seconds = DailyRewards::Instance()->GetTimeDifference();
  if (std::exchange(displayedWaitSeconds_, seconds) != seconds) tiles->DataChanged();
}

void MarketPanel::OpenTab(Tab tab) {
  tab_ = tab;
  Open();
  tiles->ShowItem(0);
}

void MarketPanel::OpenFor(Currency currency) {
  OpenTab(TabFor(currency));
  const auto offer = std::ranges::find_if(
      offers_, [=](const Offer& candidate) { return candidate.ware && Contains(*candidate.ware, currency); });
  if (offer == offers_.end()) return;
  // Scrolls to the last offer first: when the list scrolls back from there, the offer's row stops at the top.
  tiles->ShowItem(static_cast<int>(offers_.size()) - 1);
  tiles->ShowItem(static_cast<int>(offer - offers_.begin()));
}

bool MarketPanel::HasFreeOffer() const {
  return BoxManager::Instance()->canClaimLuckybox || HasFreeOfferOn(Tab::Boxes) ||
         std::ranges::any_of(kTabsOfFreeProducts, HasFreeProduct);
}

bool MarketPanel::HasFreeOfferOn(Tab tab) const {
  const bool areCardsAvailable = !cardOffer.IsSoldOut() && cardOffer.Availability().IsAvailableNow();
  return HasFreeProduct(tab) || (tab == Tab::Boxes && areCardsAvailable);
}

void MarketPanel::OpenAtFreeOffer() {
  const auto tab = std::ranges::find_if(kTabsOfFreeProducts, HasFreeProduct);
  OpenTab(tab == std::end(kTabsOfFreeProducts) ? Tab::Boxes : *tab);
}

void MarketPanel::ListOffers() {
  offers_.clear();
  if (tab_ == Tab::Boxes) {
    offers_.push_back({[this](OfferTile& tile) { ShowLuckyBox(tile); }});
    offers_.push_back({[this](OfferTile& tile) { ShowCardOffer(tile); },
                       RankOf(cardOffer.IsSoldOut(), cardOffer.Availability())});
  }
  for (const Ware& ware : Wares())
    if (ware.tab == tab_ && IsListed(ware))
      offers_.push_back({[this, &ware](OfferTile& tile) { ShowWare(ware, tile); },
                         RankOf(IsSoldOut(ware), AvailabilityOf(ware)), &ware});
  std::ranges::stable_sort(offers_, {}, &Offer::rank);
}

void MarketPanel::Refresh() {
  const Wallet& wallet = Wallet::Instance();
  ListOffers();
  PackageBtns[static_cast<size_t>(tab_)]->Select();
  tiles->DataChanged();
  balances[0]->SetText(NumberFormats::DisplayMithrilFormat(wallet.mithril));
  balances[1]->SetText(GroupedNumber(wallet.gem));
  balances[2]->SetText(GroupedNumber(wallet.MythicStoneNum));
  balances[3]->SetText(GroupedNumber(wallet.heroJokerCard));
  const bool isProductTaken = HasPurchasedInStoreToday();
  Show(freeProductNote,
       World::Current().services->store.allowsOnlyOneProductADay && (isProductTaken || HasFreeOfferOn(tab_)));
  freeProductNote->SetText(isProductTaken ? kGiftChosen() : kOneGiftADay());
}

void MarketPanel::ShowWare(const Ware& ware, OfferTile& tile) const {
  tile.name->SetText(ware.name(Lang::Get()));
  tile.description->SetText(GoodsText(ware));
  // A ware without a picture contains one random stone and nothing else. OnEnable has chosen it already, so
  // the player gets the one that is shown.
  const bool isRandomStone = ware.picture == Picture();
  const Reward shownReward = isRandomStone        ? ware.dynamicGoods().front()
                             : ware.goods.empty() ? Reward()
                                                  : ware.goods.front();
  ShowPicture(tile, isRandomStone ? PictureOf(shownReward) : ware.picture,
              isRandomStone || ware.goods.size() == 1 ? ColourOf(shownReward) : kGold);
  if (ware.gems > 0) ShowPrice(tile, GroupedNumber(ware.gems), PictureOf(Currency::Gem), ware.gems);
  else ShowPrice(tile, PriceTextOfStoreProducts());
  ShowState(tile, IsSoldOut(ware), AvailabilityOf(ware));
  tile.buy->Bind([&ware] {
    SoundManager::Instance()->SPlayUI();
    Buy(ware);
  });
}

void MarketPanel::ShowLuckyBox(OfferTile& tile) const {
  const Lang& lang = Lang::Get();
  const bool isAvailable = BoxManager::Instance()->canClaimLuckybox;
  tile.name->SetText(lang.LuckyBox());
  tile.description->SetText(isAvailable ? lang.AdReward() : LuckyBoxWaitText());
  ShowPicture(tile, "clover", Colour(0x8fe07a));
  ShowPrice(tile, lang.Free(), "clapperboard");
  ShowState(tile, !isAvailable, {});
  tile.buy->Bind([] { GameSignals::Instance().adChosen.Call(Ad::Luckybox); });
}

void MarketPanel::ShowCardOffer(OfferTile& tile) const {
  const Lang& lang = Lang::Get();
  const int hero = cardOffer.Hero();
  if (CardOffer::HasNoCandidates()) {
    tile.name->SetText(lang.Unavailable());
    tile.description->SetText(lang.FullUniqueAndLegendaryDirect());
    ShowPicture(tile, "uncertainty", colours::White);
  } else {
    const std::string amount =
        cardOffer.IsSoldOut() ? "" : fmt::format("\n<color=#F4C34F>X {}</color>", cardOffer.Cards());
    tile.name->SetText(lang.HeroName(hero));
    tile.description->SetText(cardOffer.HasAllStars() ? lang.HighestGrade() : lang.Legendary() + amount);
    ShowPicture(tile, UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, hero), colours::White,
                /*isSingleColourIcon=*/false);
  }
  ShowPrice(tile, PriceTextOfStoreProducts());
  ShowState(tile, cardOffer.IsSoldOut(), cardOffer.Availability());
  tile.buy->Bind([this] { cardOffer.Buy(); });
}

}  // namespace drask
