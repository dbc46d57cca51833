// The interface during a battle: enemy level, skills, potions, orders, and the presentation of new enemies.
#include "content/panels/Captions.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "content/panels/Tooltips.h"
#include "content/units/EnemyRows.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Layout.h"
#include "engine/ui/SlideAway.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/OrderHighlight.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleHpMpController.h"
#include "game/modes/NewEnemyPanels.h"
#include "game/skills/SkillButtonBase.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/PriceIndicator.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

void BuildEnemyLevel(Object& hudLayer) {
  EnemySpawner& spawner = EnemySpawner::Instance();
  Object& level = DarkPlate(hudLayer, "EnemyLevel", place::At(place::Top, {186, -64}, {96, 34}));
  kit::Icon(level, "Icon", place::At(place::Left, {8, 0}, {24, 24}), "skull-crossed-bones",
            kit::palette::Bad);
  spawner.EnemyLvText = kit::Text(level, "Level", place::Fill(36, 3, 8, 3), "0").Outlined();
  level.Get<Image>()->isTouchable = true;
  BuildTooltipBelow(level, &Lang::DraskLevelText, {160, 44});
  level.SetActive(false);
  spawner.EnemyLv = level;
}

Object& BuildRowGroup(Object& parent, const char* name, const Placement& placement, glm::vec2 align,
                      float gap = 8) {
  Object& row = kit::Group(parent, name, placement);
  row.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Row, .gap = gap, .align = align});
  return row;
}

const Template kBuffIcon{"BuffIcon", [](Object& object) {
                           object.Add<Widget>(place::At(place::Middle, {0, 0}, {36, 36}));
                           object.Add<Image>(kPlate).Untouchable();
                           kit::Icon(object, "Icon", place::Fill(6, 6, 6, 6), "upgrade", kit::palette::Gold);
                         }};

// The skill's icon, its hero, its mana cost, and a dark cover that shrinks during the cool-down.
void BuildSkillButton(Object& object) {
  constexpr float kSize = 88;
  object.Add<Widget>(place::At(place::Middle, {0, 0}, {kSize, kSize}));
  auto& parts = object.Add<SkillButtonBase>();
  parts.EnabledParticles = &kit::Group(object, "Ready", place::Fill(-4, -4, -4, -4));
  parts.EnabledParticles->Add<Image>(BoxStyle{kit::palette::Gold, kit::palette::Gold, 20}).Untouchable();
  Object& face = kit::Group(object, "Face", place::Fill());
  face.Add<Image>(BoxStyle{Colour(0x47608f), Colour(0x27344f), 17, 3, kit::palette::Edge});
  parts.button = &face.Add<Button>();
  parts.icon = &kit::Icon(face, "Icon", place::Fill(14, /*bottom=*/20, 14, 8), "magic-swirl");
  parts.ManaLackImg = &kit::Group(face, "ManaLack", place::Fill(3, 3, 3, 3))
                           .Add<Image>(BoxStyle{Colour(0x20306a, 0.7f), Colour(0x101a40, 0.7f), 14})
                           .Untouchable();
  Object& price = kit::Group(face, "Price", place::At(place::Bottom, {0, 3}, {kSize - 8, 20}));
  price.Add<Image>(BoxStyle{Colour(0x101828, 0.75f), Colour(0x101828, 0.75f), 9}).Untouchable();
  parts.cost =
      &kit::Text(price, "Cost", place::Fill(), "0", text_size::Small, Align::Middle, Colour(0x9fd0ff))
           .Outlined();
  parts.SkillCoolImage = &kit::Group(face, "Cool", place::Fill(3, 3, 3, 3))
                              .Add<Image>(BoxStyle{Colour(0x0c1020, 0.78f), Colour(0x0c1020, 0.78f), 14})
                              .Filled(FillMode::Clockwise)
                              .Untouchable();
  parts.RemainTime =
      &kit::Text(*parts.SkillCoolImage->object, "Seconds", place::Fill(), "", text_size::Title).Outlined(2);
  parts.DeathImage =
      &kit::Icon(face, "Fallen", place::Fill(12, 12, 12, 12), "skull-crossed-bones", kit::palette::Bad);
  Object& hero = kit::Group(object, "Hero", place::At(place::TopLeft, {-5, 5}, {36, 36}));
  hero.Add<Image>(BoxStyle{Colour(0x6d5a48), Colour(0x40322a), 18, 2, kit::palette::Frame}).Untouchable();
  parts.portrait = &kit::Icon(hero, "Portrait", place::Fill(2, 2, 2, 2), "").InOwnColours();
  parts.portrait->SetBox({.corner = 16});
}
const Template kSkillButton{"SkillButton", BuildSkillButton};

// The player can press anywhere on the field: the joystick jumps there.
void BuildStick(Object& hudLayer) {
  Object& area = kit::Group(hudLayer, "Stick", place::Fill());
  area.SetActive(false);
  auto& stick = area.Add<Joystick>();
  stick.onBegin.Add([] { SoundManager::Instance()->PlayWalk(); });
  stick.onEnd.Add([] { SoundManager::Instance()->StopExf2(); });
  Battles::Instance().Joystick = area;
  FieldUnits::Instance().floatingJoystick = stick;
}

void BuildSkills(Object& battle, SkillPanels& ui) {
  constexpr glm::vec2 size{392, 92};
  ui.SkillPanelLeft =
      BuildRowGroup(battle, "SkillsLeft", place::At(place::BottomLeft, {kEdge, kEdge}, size), place::Left);
  ui.SkillPanelLeft2 =
      BuildRowGroup(battle, "SkillsLeft2", place::At(place::BottomLeft, {kEdge, 112}, size), place::Left);
  Object& right = kit::Group(battle, "SkillsRight",
                             place::At(place::BottomRight, {-kEdge, kEdge}, {size.x, 2 * size.y + 8}));
  right.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Grid, .align = place::BottomRight, .columns = 4});
  ui.SkillPanelRight = right;
  ui.SkillIconContainer =
      BuildRowGroup(battle, "Buffs", place::At(place::TopLeft, {kEdge, -84}, {480, 40}), place::Left, 4);
  ui.BuffIconTemplate = &kBuffIcon;
  ui.SkillButton = &kSkillButton;
  for (Object* panel : {ui.SkillPanelLeft.Get(), ui.SkillPanelLeft2.Get(), ui.SkillPanelRight.Get(),
                        ui.SkillIconContainer.Get()})
    panel->SetActive(false);
}

// Adds the price to a potion's button.
void ShowPrice(Object& button) {
  static constexpr Price kPrice = CastleHpMpController::kPotionPrice;
  Object& priceTag = kit::Group(button, "Price", place::At(place::Bottom, {0, -4}, {54, 22}));
  Image& plate =
      priceTag.Add<Image>(BoxStyle{Colour(0x7a2c62, 0.9f), Colour(0x55204a, 0.9f), 9}).Untouchable();
  kit::Icon(priceTag, "Gem", place::At(place::Left, {6, 0}, {16, 16}), PictureOf(kPrice.currency),
            Colour(0xff8fc4));
  Label& amount = kit::Text(priceTag, "Amount", place::Fill(24, 1, 6, 1), std::to_string(kPrice.amount),
                            text_size::Small);
  priceTag.Add<PriceIndicator>(
      amount.Outlined(), [] { return kPrice; }, &plate);
}

void BuildSideButtons(Object& battle) {
  Hud& ui = Hud::Instance();
  ui.PlaySpeed1 = kit::TextButton(battle, "Speed", place::At(place::TopRight, {-kEdge, -76}, {70, 48}), "x1");
  ui.ViewBtn1 = Translated(
      kit::TextButton(battle, "View", place::At(place::TopRight, {-90, -76}, {132, 48}), ""),
      [](const Lang& lang) { return CameraViews::Instance().viewType == 0 ? lang.view1() : lang.view2(); });
  BuildTooltipBelow(*ui.ViewBtn1->object, TextRef{"ViewAbout"}, {230, 44});
  BuildTooltipBelow(*ui.PlaySpeed1->object, TextRef{"SpeedAbout"}, {200, 44});
  Object& column = kit::Group(battle, "Side", place::At(place::Right, {-kEdge, 20}, {68, 310}));
  column.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = 8});
  const auto addButton = [&](const char* name, Picture picture, Colour colour) -> Button& {
    Button& button = kit::IconButton(column, name, place::At(place::Middle, {0, 0}, {68, 68}), picture);
    button.object->FindChild("Icon")->Get<Image>()->SetColour(colour);
    button.object->SetActive(false);
    return button;
  };
  ui.HpPotionBtn = addButton("HealthPotion", "health-potion", Colour(0xff8a80));
  ui.MpPotionBtn = addButton("ManaPotion", "round-potion", Colour(0x9fd0ff));
  ui.HealBtn = addButton("Heal", "medical-pack", Colour(0xb6f09c));
  for (const Button* potion : {ui.HpPotionBtn.Get(), ui.MpPotionBtn.Get(), ui.HealBtn.Get()})
    ShowPrice(*potion->object);
  Button& autoSkillButton = addButton("AutoSkill", "magic-swirl", kit::palette::Cream);
  Widget::Of(*autoSkillButton.object->FindChild("Icon")).SetPlacement(place::Fill(16, /*bottom=*/28, 16, 4));
  Translated(kit::Text(*autoSkillButton.object, "Caption", place::At(place::Bottom, {0, 3}, {64, 26}), "",
                       text_size::Small)
                 .Outlined(),
             &SkillPanels::AutoSkillText);
  BuildTooltip(*autoSkillButton.object,
               {place::Left, place::Left, /*pivot=*/place::Right, {-8, 0}, {280, 66}},
               TextRef{"AutoCastAbout"});
  SkillPanels::Instance().AutoSkillBtn = autoSkillButton;
}

void BuildOrders(Object& battle) {
  Hud& ui = Hud::Instance();
  Object& orders =
      BuildRowGroup(battle, "Orders", place::At(place::Bottom, {0, kEdge}, {300, 84}), place::Bottom);
  auto& highlight = orders.Add<OrderHighlight>();
  const auto addButton = [&](const char* name, Picture picture, const TranslatedText::Text& text,
                             Object*& frame) -> Button& {
    Button& button =
        kit::CaptionButton(orders, name, place::At(place::Middle, {0, 0}, {88, 80}), picture, "");
    button.SetInteractable(false);
    // A golden frame. OrderHighlight shows it while this button's order is active.
    frame = &kit::Group(*button.object, "ActiveOrderFrame", place::Fill(-3, -3, -3, -3));
    frame->Add<Image>(BoxStyle{.corner = 18, .border = 5, .borderColour = kit::palette::Gold}).Untouchable();
    return Translated(button, text);
  };
  ui.CommandGo = addButton("Advance", "fast-forward-button", &Lang::Attack, highlight.go);
  ui.CommandHold = addButton("Hold", "halt", &Lang::Hold, highlight.hold);
  ui.CommandBack = addButton("FallBack", "return-arrow", &Lang::Back, highlight.back);
  // A party that is led by joystick takes no orders.
  AddVisibilityRule({orders, in_view::Everywhere, Feature::Always,
                     [] { return !Battles::Instance().field().hasJoystick; }});
}

void BuildNewEnemyPanels(Object& hudLayer) {
  NewEnemyPanels& ui = NewEnemyPanels::Instance();
  ui.enemyDatas = content::EnemyDataList();
  ui.bossDatas = content::BossDataList();
  // On the left, beside the new enemies, which walk towards the camera.
  Object& enemy = kit::RaisedBox(hudLayer, place::At(place::Left, {kEdge, -10}, {370, 226}));
  ui.EnemyInfoPanel = enemy;
  ui.EnemyNameText = kit::Text(enemy, "Name", place::Box(20, 14, 270, 44), "", text_size::Title, Align::Left,
                               kit::palette::Gold)
                         .Outlined(2);
  ui.EnemyClassText =
      kit::Text(enemy, "Class", place::Box(296, 6, 60, 60), "", 48, Align::Middle, kit::palette::Bad)
          .Outlined(2);
  ui.EnemyTypeTitle = kit::Text(enemy, "TypeTitle", place::Box(20, 66, 120, 28), "", text_size::Small,
                                Align::Left, kit::palette::Muted);
  ui.EnemyTypeText =
      kit::Text(enemy, "Type", place::Box(146, 66, 210, 28), "", text_size::Normal, Align::Left);
  ui.EnemyTraitsText =
      kit::Text(enemy, "Traits", place::Box(20, 104, 330, 108), "", text_size::Normal, Align::Left)
          .ExpectSeveralLines();
  enemy.SetActive(false);

  Object& boss = kit::Group(hudLayer, "King", place::At(place::Bottom, {0, 130}, {760, 96}));
  boss.Add<Image>(BoxStyle{Colour(0x7c2230, 0.92f), Colour(0x45101c, 0.92f), /*corner=*/18, /*border=*/3,
                           kit::palette::Frame, /*shadow=*/10});
  kit::Icon(boss, "Icon", place::At(place::Left, {20, 0}, {64, 64}), "crown", kit::palette::Gold);
  ui.KingInfoPanel = boss;
  ui.KingNameText =
      kit::Text(boss, "Name", place::Fill(96, 10, 96, 10), "", 44, Align::Middle, kit::palette::Gold)
          .Outlined(2);
  boss.SetActive(false);
}

// The message that the Drask have become stronger.
void BuildDraskAlert(Object& hudLayer) {
  EnemySpawner& spawner = EnemySpawner::Instance();
  Object& alert = kit::RaisedBox(hudLayer, place::At(place::Middle, {0, -85}, {640, 190}));
  alert.Get<Image>()->Untouchable();  // so that skills can be aimed at the field behind it
  spawner.DraskTitle = kit::Text(alert, "Title", place::Box(20, 14, 600, 44), "", text_size::Title,
                                 Align::Middle, kit::palette::Bad)
                           .Outlined(2);
  spawner.DraskDesc = kit::Text(alert, "Text", place::Box(30, 62, 580, 64), "").ExpectSeveralLines();
  spawner.DraskLevel = kit::Text(alert, "Level", place::Box(20, 132, 600, 44), "", text_size::Large,
                                 Align::Middle, kit::palette::Gold)
                           .Outlined();
  alert.SetActive(false);
  spawner.DraskAlert = alert;
}

}  // namespace

void BuildBattleHud(Object& hudLayer) {
  SkillPanels& ui = SkillPanels::Instance();
  // Dims the field while a skill is aimed. The mask doesn't count as interface, so clicks on it reach the
  // field and aim the skill.
  Object& mask = kit::Group(hudLayer, "SkillMask", place::Fill());
  Image& dimImage = mask.Add<Image>(BoxStyle{Colour(0x1a1440, 0.2f), Colour(0x1a1440, 0.2f)});
  dimImage.blocksTouchesToWorld = false;
  Object& aimedSkill = DarkPlate(mask, "Aimed", place::At(place::Bottom, {0, 112}, {330, 52}));
  ui.AimedIcon = &kit::Icon(aimedSkill, "Icon", place::At(place::Left, {10, 0}, {40, 40}), "magic-swirl",
                            kit::palette::Gold);
  ui.AimedName = &kit::Text(aimedSkill, "Name", place::Fill(58, 4, 12, 4), "").Outlined();
  mask.SetActive(false);
  ui.SkillMask = mask;

  BuildStick(hudLayer);
  Object& battle = kit::Group(hudLayer, "Battle", place::Fill());
  // Out of sight while "defense" is false, that is, unless a battle runs. "defense" is a bool of the animator
  // Hud::CanvasDefaultUIAnim.
  battle.Add<SlideAway>(std::vector<SlideAway::Condition>{{"defense", false}}, glm::vec2(0, -160));
  BuildSkills(battle, ui);
  BuildOrders(battle);
  BuildSideButtons(battle);
  BuildEnemyLevel(hudLayer);
  BuildNewEnemyPanels(hudLayer);
  BuildDraskAlert(hudLayer);
}

}  // namespace drask
