#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "engine/look/Camera.h"
#include "engine/ui/Kit.h"
#include "engine/ui/ListView.h"
#include "field/Field.h"

namespace field {

using namespace engine;

void BuildPanel(Object& root) {
  Object& canvas = root.AddChild("canvas");
  canvas.Add<Canvas>();
  const kit::PanelParts panel = kit::Panel(canvas, "Panel", {470, 590}, "Invasion of Drask");
  panel.root->SetActive(true);
  panel.root->Get<Image>()->SetEnabled(false);
  Widget::Of(*panel.body).SetPlacement(place::At(place::Right, {-30, 0}, {470, 590}));

  Object& body = *panel.body;
  constexpr const char* greetings[] = {"Defend the castle!", "성을 지켜라!", "城を守れ！",
                                       "保卫城堡，击退入侵者！", "保衛城堡，擊退入侵者！"};
  for (int i = 0; i < 5; ++i)
    kit::Text(body, "Greeting", place::Box(24, 66 + i * 31.0f, 422, 30), greetings[i], text_size::Normal);
  kit::TextButton(body, "Fight", place::Box(24, 232, 202, 56), "Fight", kit::ButtonColour::Go,
                  text_size::Large);
  kit::IconTextButton(body, "Buy", place::Box(244, 232, 202, 56), "cut-diamond", "1,250");
  Slider& dial = kit::DraggableSlider(body, "Volume", place::Box(24, 304, 422, 30));
  dial.SetValue(0.6f);

  ScrollView& scroll = kit::Scroll(body, "Heroes", place::Box(24, 348, 422, 224));
  ListView& list = scroll.object->Add<ListView>(ListView::Grid{.cell = {96, 104}, .cellsPerLine = 4});
  list.SetAdapter({.count = [] { return static_cast<int>(content::HeroLooks().size()); },
                   .make =
                       [](Object& cell) {
                         kit::RaisedBox(cell, place::Fill());
                         kit::Icon(cell, "Portrait", place::Fill(8, 24, 8, 4), {}).InOwnColours();
                         kit::Text(cell, "Name", place::Box(4, 78, 88, 24), "", text_size::Small);
                       },
                   .bind =
                       [](Object& cell, int index) {
                         const content::FigureLook& look = content::HeroLooks()[index];
                         cell.FindChild("Portrait")->Get<Image>()->SetSprite(content::FigurePortrait(look));
                         cell.FindChild("Name")->Get<Label>()->SetText(look.name);
                       }});

  Object& bar = kit::Group(canvas, "Bar", place::At(place::BottomLeft, {20, 20}, {460, 84}));
  constexpr const char* icons[] = {"crossed-swords", "castle", "archer", "fire-spell-cast",
                                   "open-treasure-chest"};
  constexpr const char* names[] = {"Battle", "Castle", "Heroes", "Skills", "Boxes"};
  for (int i = 0; i < 5; ++i)
    kit::CaptionButton(bar, names[i], place::Box(i * 92.0f, 0, 84, 84), icons[i], names[i],
                       i == 0 ? kit::ButtonColour::Go : kit::ButtonColour::Plain);
}

void BuildPortraits(Object& root) {
  root.AddChild("camera").Add<Camera>();
  Object& canvas = root.AddChild("canvas");
  canvas.Add<Canvas>();
  constexpr int kColumns = 14;
  constexpr glm::vec2 kCell{90, 116};
  int number = 0;
  for (const content::FigureLook& look : content::HeroLooks()) {
    const glm::vec2 position(static_cast<float>(number % kColumns) * kCell.x,
                             static_cast<float>(number / kColumns) * kCell.y);
    Object& card =
        kit::RaisedBox(canvas, place::Box(position.x + 10, position.y + 8, kCell.x - 6, kCell.y - 6));
    kit::Icon(card, "Portrait", place::Fill(4, 26, 4, 4), content::FigurePortrait(look)).InOwnColours();
    kit::Text(card, "Name", place::Box(2, kCell.y - 32, kCell.x - 10, 24), look.name, text_size::Small);
    ++number;
  }
}

}  // namespace field
