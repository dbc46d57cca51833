// The market: tabs with a tile for each offer, and the player's balances.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "game/core/Price.h"
#include "game/market/CardOffer.h"
#include "game/market/Wares.h"
#include "game/ui/Panel.h"

namespace drask {

// The widgets of one offer.
class OfferTile : public engine::Component {
 public:
  // Set by the builder.
  engine::Image *picture = nullptr, *currency = nullptr;
  engine::Label *name = nullptr, *description = nullptr;
  engine::Button* buy = nullptr;
  engine::Label* price = nullptr;
  Price shownPrice;  // set by MarketPanel
  engine::Object* soldOut = nullptr;
  engine::Image* waitIcon = nullptr;  // shown with `waitText`
  engine::Label* waitText = nullptr;  // when the offer can be bought: "Day 150" or "Back tomorrow"
};

class MarketPanel : public Panel {
 public:
  using Tab = MarketTab;

  // Set by the builder.
  std::array<engine::Button*, kMarketTabs> PackageBtns{};  // the buttons of all tabs
  engine::ListView* tiles = nullptr;
  std::function<void(engine::Object& cell)> makeTile;
  std::array<engine::Label*, 4> balances{};  // mithril, gems, mythic stones, joker cards

  engine::Label* freeProductNote = nullptr;  // a note on today's free product

  void OpenTab(Tab tab);
  void OpenFor(Currency currency);  // scrolled to an offer that contains this currency
  void OpenAtFreeOffer();           // at a free offer, else at the boxes
  bool HasFreeOffer() const;        // on any tab, including the lucky box
  CardOffer cardOffer;

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  struct Offer {  // an offer of the open tab
    std::function<void(OfferTile& tile)> show;
    int rank = 0;                // the offers are sorted by it: available ones come first
    const Ware* ware = nullptr;  // null for the lucky box and the hero cards
  };
  void ListOffers();
  bool HasFreeOfferOn(Tab tab) const;
  void ShowWare(const Ware& ware, OfferTile& tile) const;
  void ShowLuckyBox(OfferTile& tile) const;
  void ShowCardOffer(OfferTile& tile) const;

  Tab tab_ = Tab::Packages;
  std::vector<Offer> offers_;
  int64_t displayedWaitSeconds_ = 0;  // until the next lucky box
};

}  // namespace drask
