// The tower shop's list, and the pedestal in front of the shop on which the towers are shown.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "content/units/UnitTemplates.h"
#include "engine/look/Drawable.h"
#include "engine/look/Shape.h"
#include "game/core/ValueRecords.h"
#include "game/roster/TowerShopPanel.h"
#include "game/text/Lang.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kItemSize{600, 92};

void BuildItem(Object& cell) {
  auto& item = cell.Add<TowerShopItem>();
  item.frame = &cell.Add<Image>(BoxStyle{Colour(0x5a4d78), Colour(0x4a3f66), 12, 2, Colour(0x7d6ca3)});
  item.button = &cell.Add<Button>();
  Object& sunkenBox = kit::SunkenBox(cell, place::Box(8, 8, 76, 76));
  item.picture = &kit::Icon(sunkenBox, "Picture", place::Fill(3, 3, 3, 3), "white-tower").InOwnColours();
  item.name = &kit::Text(cell, "Name", place::Box(96, 7, 320, 28), "", text_size::Normal, Align::Left,
                         kit::palette::Gold)
                   .Outlined();
  item.description = &kit::Text(cell, "Text", place::Box(96, 36, 320, 50), "", text_size::Small, Align::Left)
                          .ExpectSeveralLines();
  const Placement buttonPlacement = place::At(place::Right, {-12, 0}, {160, 68});
  Button& buyButton = kit::TextButton(cell, "Build", buttonPlacement, "", kit::ButtonColour::Buy);
  Widget::Of(*kit::LabelOf(buyButton)->object).SetPlacement(place::Fill(8, /*bottom=*/32, 8, 4));
  Translated(buyButton, &Lang::Build);
  item.buyButton = &buyButton;
  item.currency = &kit::Icon(*buyButton.object, "Currency", place::At(place::BottomLeft, {20, 6}, {24, 24}),
                             "crystal-shine");
  item.price = &kit::Text(*buyButton.object, "Price", place::Fill(50, /*bottom=*/4, 10, 34), "",
                          text_size::Normal, Align::Left)
                    .Outlined();
  GreyUnlessPayable(buyButton, *item.price, [&item] { return item.CurrentPrice(); });
  item.ownedLabel = &Translated(kit::Text(cell, "Possession", buttonPlacement, "", text_size::Normal,
                                          Align::Middle, kit::palette::Good),
                                &Lang::Possession);
}

Shape PedestalShape() {
  return engine::Box({3.6f, 0.5f, 3.6f}).Paint(Colour(0xb9b1a0)) +
         engine::Box({4.4f, 0.25f, 4.4f}).Paint(Colour(0x9c9484));
}

// All models stand on one pedestal, in front of the shop and a little to its side, where the panel doesn't
// hide them. Only the selected tower's model is shown.
void BuildTowerModels(TowerShopPanel& panel) {
  constexpr glm::vec3 kPedestalPosition{-4.5f, 0, 8}, kCameraOffset{-3.9f, 6, 19.5f},
      kFocusOffset{-4.6f, 4.8f, 0};
  Object& container = World::Current().Root().AddChild("TowersForSale");
  for (int tower = 0; tower < kTowerKinds; ++tower) {
    Object& model = container.AddChild(fmt::format("Tower {}", tower));
    model.SetLocalPosition(kPedestalPosition + glm::vec3(0, 0.5f, 0));
    model.Add<Model>(content::TowerModel(tower));
  }
  Object& pedestal = container.AddChild("Pedestal");
  pedestal.SetLocalPosition(kPedestalPosition);
  pedestal.Add<Model>(MeshLibrary::Declare("tower pedestal", PedestalShape));
  Object& cameraAnchor = container.AddChild("View");
  cameraAnchor.SetLocalPosition(kPedestalPosition + kCameraOffset);
  cameraAnchor.LookAt(kPedestalPosition + kFocusOffset);
  panel.tsTowersContainer = container;
  panel.cameraAnchor = cameraAnchor;
  container.SetActive(false);
}

}  // namespace

void BuildTowerShop(Object& canvas) {
  const kit::PanelParts parts =
      kit::Panel(canvas, "TowerShop", {660, 592}, " ");  // placeholder for the title
  // The title is the name of building 9, the tower shop.
  Translated(*parts.title, [](const Lang& lang) { return lang.BuildingName(9); });
  // The panel is on the right, so that the towers stay visible.
  Widget::Of(*parts.body).SetPlacement(place::At(place::Right, {-36, -26}, {660, 592}));
  DimWorldBehind(parts, /*fractionOfUsualShade=*/0.1f);
  auto& panel = parts.root->Add<TowerShopPanel>();
  panel.closeBtn = parts.close;
  Object& sunkenBox = kit::SunkenBox(*parts.body, place::Fill(16, 16, 16, /*top=*/58));
  ScrollView& scroll = kit::Scroll(sunkenBox, "Towers", place::Fill(4, 4, 4, 4));
  panel.items = &scroll.object->Add<ListView>(ListView::Grid{.cell = kItemSize, .gap = {6, 8}, .margin = 8});
  panel.makeItem = BuildItem;
  BuildTowerModels(panel);
}

}  // namespace drask
