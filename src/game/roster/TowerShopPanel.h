// The tower shop in the town. It lists all towers: what each does, and its price, or that the player owns it.
// A model of the selected tower stands in front of the shop.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "game/core/Price.h"
#include "game/ui/Panel.h"

namespace drask {

class TowerShopItem : public engine::Component {
 public:
  engine::Button *button = nullptr, *buyButton = nullptr;
  engine::Image *frame = nullptr, *picture = nullptr, *currency = nullptr;
  engine::Label *name = nullptr, *description = nullptr, *price = nullptr, *ownedLabel = nullptr;

  int tower = 0;  // the tower that this row shows now
  Price CurrentPrice() const;
};

class TowerShopPanel : public Panel {
 public:
  // Set by the builder.
  engine::ListView* items = nullptr;
  std::function<void(engine::Object& cell)> makeItem;
  engine::Ref<engine::Object> tsTowersContainer;  // child k is the model of tower k
  engine::Ref<engine::Object> cameraAnchor;       // the camera's position

  void ShowTower(int tower);
  void AskToBuy(int tower);

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowItem(TowerShopItem& item, int tower);

  int selectedTower_ = 0;
};

}  // namespace drask
