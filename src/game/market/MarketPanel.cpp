#include "game/market/MarketPanel.h"

#include "engine/object/Show.h"
#include "game/boxes/BoxManager.h"
#include "game/core/GameManager.h"
#include "game/core/News.h"
#include "game/items/RewardManager.h"
#include "game/market/LuckyBox.h"
#include "game/market/Purchase.h"
#include "game/services/AdMediationHelper.h"
#include "game/services/SoundManager.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

MarketPanel::Tab ShelfOf(Currency currency) {
  switch (currency) {
    case Currency::Mithril:
    case Currency::Gem:
      return MarketTab::Currencies;
    case Currency::SweepTicket:
      return MarketTab::Packages;
    default:
      return MarketTab::Stones;
  }
}

std::string GoodsOf(const Ware& ware) {
  const Lang& lang = Lang::Get();
  std::string text;
  for (const Reward& good : ware.goods)
    text += fmt::format("{}{} <color=#F4C34F>{}</color>", text.empty() ? "" : "\n", NameOf(good),
                        GroupedNumber(good.amount));
  if (ware.about) text += (text.empty() ? "" : "\n") + ware.about(lang);
  return text;
}

void ShowPrice(OfferTile& tile, int gems) {
  Show(tile.currency, gems > 0);
  tile.currency->SetSprite(PictureOf(Currency::Gem));
  tile.price->SetText(gems > 0 ? GroupedNumber(gems) : StorePrice());
}

}  // namespace

void MarketPanel::OnCreate() {
  Panel::OnCreate();
  Follow(News::Instance().balances);
  Follow(News::Instance().boxes);
  UIManager::Instance()->goToMarket = [this](Currency currency) { OpenTab(ShelfOf(currency)); };
  for (int tab = 0; tab < kMarketTabs; ++tab)
    PackageBtns[tab]->Bind([this, tab] {
      SoundManager::Instance()->SPlayUI();
      OpenTab(static_cast<Tab>(tab));
    });
  tiles->SetAdapter(
      {.count = [this] { return static_cast<int>(shelf_.size()); },
       .make = makeTile,
       .bind = [this](Object& cell, int index) { shelf_[index].show(*cell.Get<OfferTile>()); }});
}

void MarketPanel::OnEnable() {
  // The stone of the special offer is drawn once a game.
  RewardManager& rewards = *RewardManager::Instance();
  if (!std::exchange(rewards.isStartRandomGsPurchase, true))
    rewards.randomGsIdx = World::Current().random.Int(6);
  cardOffer.InitializeDPH();
  SoundManager::Instance()->SChangeDeck();
  Panel::OnEnable();
}

void MarketPanel::OpenTab(Tab tab) {
  tab_ = tab;
  Open();
  tiles->ShowItem(0);
}

void MarketPanel::ListShelf() {
  shelf_.clear();
  if (tab_ == Tab::Boxes) {
    shelf_.push_back({[this](OfferTile& tile) { ShowLuckyBox(tile); }});
    shelf_.push_back({[this](OfferTile& tile) { ShowCardOffer(tile); }});
  }
  for (const Ware& ware : Wares())
    if (ware.tab == tab_) shelf_.push_back({[this, &ware](OfferTile& tile) { ShowWare(ware, tile); }});
}

void MarketPanel::Refresh() {
  const Wallet& wallet = Wallet::Instance();
  ListShelf();
  PackageBtns[static_cast<size_t>(tab_)]->Select();
  tiles->DataChanged();
  balances[0]->SetText(GameManager::DisplayMithrilFormat(wallet.mithril));
  balances[1]->SetText(GroupedNumber(wallet.gem));
  balances[2]->SetText(GroupedNumber(wallet.MythicStoneNum));
  balances[3]->SetText(GroupedNumber(wallet.heroJokerCard));
}

void MarketPanel::ShowWare(const Ware& ware, OfferTile& tile) const {
  const bool isSoldOut = ware.isSoldOut && ware.isSoldOut();
  tile.name->SetText(ware.name(Lang::Get()));
  tile.about->SetText(GoodsOf(ware));
  tile.picture->SetSilhouette(true);
  tile.picture->SetSprite(ware.picture);
  ShowPrice(tile, ware.gems);
  Show(tile.buy, !isSoldOut);
  Show(tile.soldOut, isSoldOut);
  tile.buy->Bind([&ware] {
    SoundManager::Instance()->SPlayUI();
    Buy(ware);
  });
}

void MarketPanel::ShowLuckyBox(OfferTile& tile) const {
  const Lang& lang = Lang::Get();
  const bool isOpen = BoxManager::Instance()->canClaimLuckybox;
  tile.name->SetText(lang.LuckyBox());
  tile.about->SetText(isOpen ? lang.AdReward() : lang.RemainTimeTextRe());
  tile.picture->SetSilhouette(true);
  tile.picture->SetSprite("clover");
  Show(tile.currency, true);
  tile.currency->SetSprite("clapperboard");
  tile.price->SetText(lang.Free());
  Show(tile.buy, isOpen);
  Show(tile.soldOut, !isOpen);
  tile.buy->Bind([] { AdMediationHelper::Instance()->Watch(OpenLuckyBox); });
}

void MarketPanel::ShowCardOffer(OfferTile& tile) const {
  const Lang& lang = Lang::Get();
  const int hero = cardOffer.Hero();
  const bool isSoldOut = cardOffer.IsSoldOut();
  tile.name->SetText(hero < 0 ? lang.Unavailable() : lang.HeroName(hero));
  tile.about->SetText(
      hero < 0 ? lang.FullUniqueAndLegendaryDirect()
               : fmt::format("{}\n<color=#F4C34F>X {}</color>", lang.Legendary(), cardOffer.Cards()));
  tile.picture->SetSilhouette(false);
  tile.picture->SetSprite(hero < 0 ? Picture() : UIManager::Instance()->thumnail[hero]);
  ShowPrice(tile, 0);
  Show(tile.buy, !isSoldOut);
  Show(tile.soldOut, isSoldOut);
  tile.buy->Bind([this] { cardOffer.Buy(); });
}

}  // namespace drask
