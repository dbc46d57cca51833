// The market: its shelves as tabs of tiles, the lucky box, and the balances that pay for it all.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "game/core/Price.h"
#include "game/market/CardOffer.h"
#include "game/market/Wares.h"
#include "game/ui/Panel.h"

namespace drask {

// One thing for sale.
class OfferTile : public engine::Component {
 public:
  // Set by the builder.
  engine::Image *picture = nullptr, *currency = nullptr;
  engine::Label *name = nullptr, *about = nullptr;
  engine::Button* buy = nullptr;
  engine::Label* price = nullptr;
  Price asked;
  engine::Object* soldOut = nullptr;
  engine::Image* lock = nullptr;  // with the text below: when it may be taken
  engine::Label* wait = nullptr;
};

class MarketPanel : public Panel {
 public:
  using Tab = MarketTab;

  // Set by the builder.
  std::array<engine::Button*, kMarketTabs> PackageBtns{};
  engine::ListView* tiles = nullptr;
  std::function<void(engine::Object& cell)> makeTile;
  std::array<engine::Label*, 4> balances{};  // mithril, gems, mythic stones, wildcards

  engine::Label* gift = nullptr;  // what the store gives today

  void OpenTab(Tab tab);
  void OpenFor(Currency currency);  // at what brings more of it
  void OpenBest();                  // where something can be had for nothing
  bool HasGift() const;             // anywhere, the lucky box among them
  CardOffer cardOffer;

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;

 private:
  struct Tile {  // what stands on the shelf
    std::function<void(OfferTile& tile)> show;
    int rank = 0;  // what can be taken comes first
    const Ware* ware = nullptr;
  };
  void ListShelf();
  bool HasGiftOn(Tab tab) const;  // to choose
  void ShowWare(const Ware& ware, OfferTile& tile) const;
  void ShowLuckyBox(OfferTile& tile) const;
  void ShowCardOffer(OfferTile& tile) const;

  Tab tab_ = Tab::Packages;
  std::vector<Tile> shelf_;
  int64_t shownSeconds_ = 0;  // until the next lucky box
};

}  // namespace drask
