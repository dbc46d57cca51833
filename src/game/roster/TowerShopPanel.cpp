#include "game/roster/TowerShopPanel.h"

#include "engine/object/Show.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Roster.h"
#include "game/roster/LevelUps.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/CardList.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

Price TowerShopItem::CurrentPrice() const {
  return LevelUps::PurchasePriceOf(Roster::Instance().towerDatas[tower]);
}

void TowerShopPanel::OnCreate() {
  Panel::OnCreate();
  items->SetAdapter(
      {.count = [] { return kTowerKinds; },
       .make = makeItem,
       .bind = [this](Object& cell, int tower) { ShowItem(*cell.Get<TowerShopItem>(), tower); }});
  RefreshAfter(GameSignals::Instance().towersChanged);
}

void TowerShopPanel::OnEnable() {
  SoundManager& sound = *SoundManager::Instance();
  sound.PanelSound(sound.TowerPanel, /*volume=*/1);
  if (const Object* shop = OwnedBuildings::Instance().Buildings[building::TowerShop];
      shop && tsTowersContainer) {
    tsTowersContainer->SetPosition(shop->Position());
    Show(tsTowersContainer);
    CameraViews::Instance().MoveToTargetCam(cameraAnchor);
  }
  ShowTower(selectedTower_);
  Panel::OnEnable();
}

void TowerShopPanel::OnDisable() {
  Panel::OnDisable();
  if (!tsTowersContainer) return;  // already destroyed, when the game ends
  Hide(tsTowersContainer);
  // Shows the town's buttons again, which MoveToTargetCam has hidden.
  Hud::Instance().CanvasDefaultUIAnim->SetBool("box", false);
  CameraViews::Instance().moveToTownCam();
}

void TowerShopPanel::Refresh() { items->DataChanged(); }

void TowerShopPanel::ShowTower(int tower) {
  selectedTower_ = tower;
  if (tsTowersContainer)
    for (int i = 0; i < kTowerKinds; ++i) Show(tsTowersContainer->Child(i), i == tower);
  items->DataChanged();
}

void TowerShopPanel::ShowItem(TowerShopItem& item, int tower) {
  const Lang& lang = Lang::Get();
  const TowerData& record = Roster::Instance().towerDatas[tower];
  item.tower = tower;
  BoxStyle box = item.frame->Box();
  box.borderColour = tower == selectedTower_ ? kChosenColour : kDefaultBorderColour;
  item.frame->SetBox(box);
  item.picture->SetSprite(UnitRegistry::Instance()->PortraitOf(UnitCategory::Tower, tower));
  item.name->SetText(lang.TowerName(tower));
  item.description->SetText(lang.TowerDescription(tower, record.level));
  Show(item.ownedLabel, record.isHave);
  Show(item.buyButton, !record.isHave);
  const Price price = item.CurrentPrice();
  Show(item.currency, price.amount > 0);
  item.currency->SetSprite(PictureOf(price.currency));
  item.price->SetText(price.amount > 0 ? NumberFormats::DisplayNumberShort(price.amount) : lang.Free());
  item.button->Bind([this, tower] {
    SoundManager::Instance()->SPlayUI();
    ShowTower(tower);
  });
  item.buyButton->Bind([this, tower] { AskToBuy(tower); });
}

void TowerShopPanel::AskToBuy(int tower) {
  ShowTower(tower);
  const Lang& lang = Lang::Get();
  const std::string& name = lang.TowerName(tower);
  Dialogs::Instance().SimplePanel(
      lang.BuyTowerTitle(name), lang.BuyTowerContent(name), [tower] { LevelUps::Instance().BuyTower(tower); },
      [] {});
}

}  // namespace drask
