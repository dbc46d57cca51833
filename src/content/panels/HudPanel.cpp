// The interface of the castle view and of the town: level, castle bars and balances at the top, buttons at
// the edges.
#include "content/panels/Captions.h"
#include "content/panels/CurrencyPlates.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "content/panels/Tooltips.h"
#include "engine/ui/Pulse.h"
#include "engine/ui/SlideAway.h"
#include "game/battle/Battles.h"
#include "game/castle/CastleManager.h"
#include "game/core/NumberFormats.h"
#include "game/core/PlayerProgress.h"
#include "game/market/GemGift.h"
#include "game/market/MithrilGift.h"
#include "game/roster/DeckButton.h"
#include "game/roster/ToolTipLang.h"
#include "game/skills/AdBonuses.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/troops/UpgradeCard.h"
#include "game/ui/CameraViews.h"
#include "game/ui/DespawnUpgradeBtn.h"
#include "game/ui/EdgeButtons.h"
#include "game/ui/Hints.h"
#include "game/ui/Hud.h"
#include "game/ui/PowerDisplay.h"
#include "game/ui/PriceIndicator.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kHeroes{"Heroes"}, kFormation{"Formation"}, kTown{"Town"};

constexpr Colour kMithrilColour{0x8fd4f5}, kGemColour{0xff8fc4}, kManaColour{0x4f9cf0},
    kHealthColour{0xe2574c};

// Enlarges its object for a moment: in three pulses when health or mana is lacking, in one when a level
// rises.
class ZoomPulse : public Component {
 public:
  explicit ZoomPulse(float amplitude) : amplitude_(amplitude) {}
  void OnCreate() override { animator_ = object->Get<Animator>(); }
  void OnFrame() override {
    const float progress = animator_->StateProgress();
    const float pulses = animator_->IsInState("Lack") ? 3 : animator_->IsInState("Grow") ? 1 : 0;
    Widget::Of(*object).SetZoom(1 + amplitude_ * std::abs(std::sin(progress * pulses * 3.14159f)));
  }

 private:
  float amplitude_;
  Animator* animator_ = nullptr;
};

Animator& AddZoomPulse(Object& group, float amplitude) {
  static const AnimatorPlan plan{
      .triggers = {"isLack", "Upgrade", "LevelUp"},
      .states = {{.name = "Rest"},
                 {.name = "Lack", .length = 1.1f, .nextState = "Rest"},
                 {.name = "Grow", .length = 0.35f, .nextState = "Rest"}},
      .transitions = {{"Rest", "Lack", "isLack"}, {"", "Grow", "Upgrade"}, {"", "Grow", "LevelUp"}}};
  Animator& animator = group.Add<Animator>(plan);
  animator.realTime = true;
  group.Add<ZoomPulse>(amplitude);
  return animator;
}

// Shows the new level and its reward for a moment, below the number of the day.
class LevelUpBanner : public Component {
 public:
  Label *level = nullptr, *mithril = nullptr;

  void OnEnable() override {
    const int newLevel = PlayerProgress::Instance().userLevel;
    level->SetText(fmt::format("Lv {}", newLevel));
    mithril->SetText("+" + NumberFormats::DisplayNumberShort(PlayerProgress::LevelUpMithril(newLevel)));
    startTime_ = object->world.clock.realNow;
    OnFrame();  // sets the size: the banner may be drawn before its first OnFrame
  }
  void OnFrame() override {
    constexpr double kGrowSeconds = 0.35;
    const auto progress =
        static_cast<float>(std::min((object->world.clock.realNow - startTime_) / kGrowSeconds, 1.0));
    Widget::Of(*object).SetZoom(0.4f + 0.6f * progress + 0.35f * std::sin(progress * 3.14159f));
  }

 private:
  double startTime_ = 0;
};

Object& BuildLevelUp(Object& overlay) {
  Object& banner = kit::Group(overlay, "LevelUp", place::At(place::Top, {0, -112}, {390, 62}));
  banner
      .Add<Image>(BoxStyle{Colour(0xf7c552, 0.96f), Colour(0xc98427, 0.96f), /*corner=*/31, /*border=*/3,
                           Colour(0x5a3410), /*shadow=*/8})
      .Untouchable();
  kit::Icon(banner, "Star", place::At(place::Left, {14, 0}, {40, 40}), "upgrade");
  auto& levelUp = banner.Add<LevelUpBanner>();
  levelUp.level = &kit::Text(banner, "Level", place::Fill(60, 6, 220, 6), "", 32).Outlined(2);
  kit::Icon(banner, "Mithril", place::At(place::Right, {-184, 0}, {30, 30}), "crystal-shine",
            kMithrilColour.Lighter(0.4f));
  levelUp.mithril =
      &kit::Text(banner, "MithrilAmount", place::At(place::Right, {-100, 0}, {80, 40}), "").Outlined();
  kit::Icon(banner, "Gem", place::At(place::Right, {-56, 0}, {30, 30}), "cut-diamond",
            kGemColour.Lighter(0.3f));
  kit::Text(banner, "Gems", place::At(place::Right, {-12, 0}, {42, 40}),
            fmt::format("+{}", PlayerProgress::kLevelUpGems))
      .Outlined();
  banner.SetActive(false);
  return banner;
}

void BuildPlayerLevel(Object& overlay, Hud& ui) {
  Object& level = kit::Group(overlay, "UserLevel", place::At(place::TopLeft, {kEdge, -kEdge}, {236, 62}));
  ui.UserLevel = level;
  Object& bar = DarkPlate(level, "Experience", place::Box(36, 8, 200, 46));
  ui.UserExpBar = kit::Bar(bar, "Bar", place::Box(36, 26, 154, 12), Colour(0x9be15d));
  ui.UserExpText = kit::Text(bar, "Exp", place::Box(36, 5, 70, 18), "0", text_size::Small, Align::Right);
  kit::Text(bar, "Of", place::Box(106, 5, 14, 18), "/", text_size::Small);
  ui.NeedExpText = kit::Text(bar, "Need", place::Box(120, 5, 70, 18), "0", text_size::Small, Align::Left);

  Object& badge = kit::Group(level, "Badge", place::Box(0, 0, 62, 62));
  badge
      .Add<Image>(BoxStyle{Colour(0xf7c552), Colour(0xc98427), /*corner=*/31, /*border=*/3, Colour(0x5a3410),
                           /*shadow=*/4})
      .Untouchable();
  ui.UserLevelText = kit::Text(badge, "Level", place::Fill(8, 8, 8, 8), "1", text_size::Large).Outlined(2);
  ui.UserLevelAnim = AddZoomPulse(badge, 0.14f);
  ui.LevelUpIndicator = BuildLevelUp(overlay);
}

struct CastleBar {
  const char* name;
  Picture picture;
  Colour colour;
  float y;
};

void BuildCastleBars(Object& overlay, Hud& ui, CastleManager& castle) {
  Object& plate = DarkPlate(overlay, "CastleBars", place::At(place::TopLeft, {256, -kEdge + 4}, {242, 68}));
  const auto build = [&](const CastleBar& row, Ref<Slider>& bar, Ref<Label>& text,
                         Ref<Animator>& animator) -> Object& {
    Object& group = kit::Group(overlay, row.name, place::At(place::TopLeft, {262, row.y}, {226, 28}));
    bar = kit::Bar(group, "Bar", place::Fill(30, 2, 0, 2), row.colour);
    Image& icon = kit::Icon(group, "Icon", place::At(place::Middle, {-99, 0}, {28, 28}), row.picture,
                            row.colour.Lighter(0.35f));
    animator = AddZoomPulse(*icon.object, 0.3f);  // only the icon grows: the bar is as wide as its plate
    text = kit::Text(group, "Text", place::Fill(34, 3, 6, 3), "", text_size::Small).Outlined();
    return group;
  };
  ui.Health = build({"Health", "hearts", kHealthColour, -kEdge}, castle.hpbar, castle.HpText, castle.HpAnim);
  ui.Mana =
      build({"Mana", "water-drop", kManaColour, -kEdge - 32}, castle.mpbar, castle.MpText, castle.MpAnim);

  // In battles away from the castle, nothing can damage the castle: only its mana is shown.
  CameraViews::Instance().onShown.Add(plate, [&plate, &ui](View view) {
    const bool showsHealth =
        view != View::Battle || Battles::Instance().field().goal == Battlefield::EnemyGoal::Wall;
    ui.Health->SetActive(showsHealth);
    const auto placement = [](float x, float y, const glm::vec2& size) {
      return place::At(place::TopLeft, {x, -kEdge - y}, size);
    };
    Widget::Of(plate).SetPlacement(showsHealth ? placement(256, -4, {242, 68})
                                               : placement(256, 4, {242, 44}));
    Widget::Of(*ui.Mana).SetPlacement(placement(262, showsHealth ? 32 : 12, {226, 28}));
  });
}

// A tooltip that explains the army's defense power and conquest power, and the bonus of heroes with seven
// stars.
void ExplainPower(Object& power) {
  power.Get<Image>()->isTouchable = true;
  constexpr glm::vec2 kTooltipSize{540, 262};
  Object& tooltip = BuildTooltipPanel(
      power, {place::BottomLeft, place::BottomLeft, /*pivot=*/place::TopLeft, {0, -8}, kTooltipSize});
  Translated(kit::Text(tooltip, "Meaning", place::Box(16, 10, kTooltipSize.x - 32, 130), "", text_size::Small,
                       Align::Left)
                 .ExpectSeveralLines(),
             &Lang::PowDesc);
  auto& lines = tooltip.Add<ToolTipLang>();
  float y = 146;
  for (Ref<Label> ToolTipLang::*line :
       {&ToolTipLang::Normal, &ToolTipLang::Unique, &ToolTipLang::Legendary, &ToolTipLang::Mythic}) {
    lines.*line = kit::Text(tooltip, "Stars", place::Box(16, y, kTooltipSize.x - 32, 24), "",
                            text_size::Small, Align::Left);
    y += 26;
  }
}

void BuildPower(Object& overlay) {
  PowerDisplay& display = PowerDisplay::Instance();
  Object& power = DarkPlate(overlay, "Power", place::At(place::TopLeft, {kEdge, -84}, {236, 44}));
  display.Pow = power.Add<Animator>();
  power.Add<SlideAway>(std::vector<SlideAway::Condition>{{"isDisappear"}}, glm::vec2(-260, 0));
  kit::Icon(power, "Defense", place::Box(10, 9, 26, 26), "checked-shield", Colour(0xf0a04b));
  display.DpowText = kit::Text(power, "DefenseNumber", place::Box(40, 6, 74, 32), "0", 20, Align::Left);
  kit::Icon(power, "Conquest", place::Box(122, 9, 26, 26), "crossed-swords", Colour(0xf0605a));
  display.CpowText = kit::Text(power, "ConquestNumber", place::Box(152, 6, 76, 32), "0", 20, Align::Left);
  ExplainPower(power);
}

// The upgrade cards of the castle, the wall's soldiers and the field's soldiers.
struct UpgradeCardRow {
  UpgradeTarget target;
  const char* name;
  Picture picture;
  SceneRef<Object> Hud::*button;
  SceneRef<Object> Hud::*tenLevelButton;
  SceneRef<Label> Hud::*level;
  SceneRef<Label> Hud::*price;
};

const UpgradeCardRow kUpgradeCards[] = {
    {UpgradeTarget::Castle, "Castle", "castle", &Hud::CastleUpgradeBtnObj, &Hud::CastleUpgradeBtnObj10,
     &Hud::CastleLevelText, &Hud::CastleUpgradeCost},
    {UpgradeTarget::CastleTroop, "CastleTroop", "bowman", &Hud::CastleTroopUpgradeBtnObj,
     &Hud::CastleTroopUpgradeBtnObj10, &Hud::CastleTroopLevelText, &Hud::CastleTroopUpgradeCost},
    {UpgradeTarget::FrontTroop, "FrontTroop", "swordman", &Hud::FrontTroopUpgradeBtnObj,
     &Hud::FrontTroopUpgradeBtnObj10, &Hud::FrontTroopLevelText, &Hud::FrontTroopUpgradeCost},
};

constexpr glm::vec2 kUpgradeCardSize{150, 116};

Placement UpgradeCardPlacement(size_t index) {
  return place::At(place::BottomLeft, {kEdge + static_cast<float>(index) * (kUpgradeCardSize.x + 10), kEdge},
                   kUpgradeCardSize);
}

void BuildUpgradeCard(Object& castleView, Hud& ui, size_t index) {
  const UpgradeCardRow& row = kUpgradeCards[index];
  const auto isForSale = [target = row.target](int levels) {
    return [=] { return TroopUpgrades::Instance().IsForSale(target, levels); };
  };
  Object& card = kit::Group(castleView, row.name, UpgradeCardPlacement(index));
  card.Add<Image>(BoxStyle{Colour(0x5a4d78), Colour(0x3b3156), /*corner=*/14, /*border=*/2,
                           kit::palette::Frame, /*shadow=*/5});
  card.Add<Button>();
  auto& upgradeCard = card.Add<UpgradeCard>(row.target);
  kit::Icon(card, "Icon", place::Box(8, 8, 48, 48), row.picture, kit::palette::Cream);
  kit::Text(card, "Lv", place::Box(60, 8, 34, 20), "Lv", text_size::Small, Align::Left, kit::palette::Muted);
  upgradeCard.level =
      &kit::Text(card, "Level", place::Box(60, 24, 82, 32), "", text_size::Large, Align::Left).Outlined();
  Object& nextLevel = kit::Group(card, "Next", place::Box(6, 58, kUpgradeCardSize.x - 12, 22));
  upgradeCard.gainPicture = &kit::Icon(nextLevel, "Gain", place::Box(4, 0, 22, 22), "", kit::palette::Good);
  upgradeCard.gain = &kit::Text(nextLevel, "Amount", place::Fill(30, 0, 2, 0), "", text_size::Small,
                                Align::Left, kit::palette::Good);

  Object& price = kit::Group(card, "Price", place::Box(6, 82, kUpgradeCardSize.x - 12, 28));
  Image& plate = price.Add<Image>(kit::StyleOf(kit::ButtonColour::Buy)).Untouchable();
  kit::Icon(price, "Icon", place::At(place::Left, {8, 0}, {20, 20}), "crystal-shine");
  upgradeCard.price = &kit::Text(price, "Amount", place::Fill(32, 2, 8, 2), "", 19).Outlined();
  const auto nextPrice = [target = row.target] { return TroopUpgrades::Instance().NextPrice(target); };
  price.Add<PriceIndicator>(*upgradeCard.price, nextPrice, &plate).isAllowed = isForSale(1);

  const Placement above = place::At(
      place::BottomLeft, UpgradeCardPlacement(index).position + glm::vec2(0, kUpgradeCardSize.y + 8),
      {kUpgradeCardSize.x, 42});
  Button& tenLevelButton = kit::IconTextButton(castleView, std::string(row.name) + "10", above, "upgrade", "",
                                               kit::ButtonColour::Go);
  kit::Text(*tenLevelButton.object, "Ten", place::At(place::TopRight, {4, 8}, {40, 20}), "x10",
            text_size::Small)
      .Outlined();
  upgradeCard.tenLevelsButton = &MakeTenLevelButton(tenLevelButton);
  tenLevelButton.object->Get<PriceIndicator>()->isAllowed = isForSale(TroopUpgrades::kBatchLevels);

  ui.*row.button = card;
  ui.*row.tenLevelButton = tenLevelButton.object;
  ui.*row.level = upgradeCard.level;
  ui.*row.price = upgradeCard.price;
}

void BuildHints(Object& hudLayer) {
  Hints& hints = Hints::Instance();
  Object& hand = kit::Group(hudLayer, "ButtonIndicator", place::At(place::Middle, {0, 0}, {64, 64}));
  Image& image = kit::Icon(hand, "Hand", place::Fill(), "pointing", kit::palette::Gold);
  image.SetRotation(180);
  image.object->Add<Pulse>(0.16f);
  hand.SetActive(false);
  hints.ButtonIndicator = hand;

  const auto buildHint = [&](const char* name, const Placement& placement, SceneRef<Object>& group,
                             SceneRef<Label>& text) {
    Object& plate = DarkPlate(hudLayer, name, placement);
    text = kit::Text(plate, "Text", place::Fill(16, 6, 16, 6), "");
    plate.SetActive(false);
    group = plate;
  };
  buildHint("TroopHint", place::At(place::BottomLeft, {kEdge, 194}, {470, 44}), hints.TroopUpTextAlertObj,
            hints.TroopUpTextAlert);
  buildHint("PlacementHint", place::At(place::Middle, {0, -60}, {520, 48}), hints.HeroArrangeAlertTextObj,
            hints.HeroArrangeAlertText);
}

// Buttons for watching an advertisement. Two give fifteen minutes of more damage or more mithril, with a bar
// for the time left; the third one gives gems.
void BuildBonuses(Object& castleView) {
  struct Bonus {
    const char* name;
    Picture picture;
    Ref<Button> AdBonuses::*button;
    Ref<Image> AdBonuses::*timeBar;
    TextRef about;
  };
  const Bonus bonuses[] = {{"DamageBonus", "crossed-swords", &AdBonuses::AdDamageButton,
                            &AdBonuses::AdDamageImage, TextRef{"DamageBonusAbout"}},
                           {"MithrilBonus", "crystal-shine", &AdBonuses::AdMithrilButton,
                            &AdBonuses::AdMithrilImage, TextRef{"MithrilBonusAbout"}}};
  AdBonuses& adBonuses = AdBonuses::Instance();
  float x = -kEdge;
  for (const Bonus& bonus : bonuses) {
    Button& button = kit::IconButton(castleView, bonus.name, place::At(place::TopRight, {x, -80}, {72, 72}),
                                     bonus.picture, kit::ButtonColour::Buy);
    Widget::Of(*button.object->FindChild("Icon")).SetPlacement(place::At(place::Top, {0, -8}, {34, 34}));
    kit::Text(*button.object, "Bonus", place::At(place::Bottom, {0, 4}, {68, 22}), "+20%", text_size::Small)
        .Outlined();
    Object& adIcon = DarkPlate(*button.object, "Film", place::At(place::TopLeft, {-8, 8}, {28, 28}));
    kit::Icon(adIcon, "Icon", place::Fill(5, 5, 5, 5), "clapperboard");
    // The time left, below the button and not on it: the button is dimmed while the bonus runs.
    Object& bar = kit::Group(castleView, "Left", place::At(place::TopRight, {x - 2, -156}, {68, 7}));
    adBonuses.*bonus.timeBar = bar.Add<Image>(BoxStyle{kit::palette::Good, kit::palette::Good, 3})
                                   .Filled(FillMode::Rightwards, 0)
                                   .Untouchable();
    BuildTooltipBelow(*button.object, bonus.about, {350, 44});
    adBonuses.*bonus.button = button;
    x -= 88;
  }
  Button& gems = kit::IconButton(castleView, "GemGift", place::At(place::TopRight, {x, -80}, {72, 72}),
                                 "cut-diamond", kit::ButtonColour::Buy);
  Widget::Of(*gems.object->FindChild("Icon")).SetPlacement(place::At(place::Top, {0, -8}, {34, 34}));
  kit::Text(*gems.object, "Amount", place::At(place::Bottom, {0, 4}, {68, 22}), "+10", text_size::Small)
      .Outlined();
  Object& adIcon = DarkPlate(*gems.object, "Film", place::At(place::TopLeft, {-8, 8}, {28, 28}));
  kit::Icon(adIcon, "Icon", place::Fill(5, 5, 5, 5), "clapperboard");
  GemGift::Instance()->RandomGemBtn = gems;
}

// A card that offers mithril for an advertisement. It lies above the start buttons, where it hides no unit:
// the player may leave it open.
void BuildMithrilGift(Object& castleView) {
  MithrilGift& gift = *MithrilGift::Instance();
  Object& card = kit::RaisedBox(castleView, place::At(place::BottomRight, {-kEdge, 168}, {264, 122}));
  card.name = "MithrilGift";
  card.SetActive(false);
  gift.RewardPanel = card;
  kit::Icon(card, "Icon", place::Box(12, 34, 34, 34), "crystal-shine", kMithrilColour);
  Translated(kit::Text(card, "Title", place::Box(12, 6, 200, 26), "", text_size::Normal, Align::Left),
             &Lang::AdReward);
  gift.AmountReward =
      kit::Text(card, "Amount", place::Box(54, 32, 160, 38), "", text_size::Large, Align::Left).Outlined();
  gift.watchBtn =
      kit::IconTextButton(card, "WatchForMithril", place::Box(12, 72, 240, 42), "clapperboard", "");
  Translated(*gift.watchBtn, &Lang::Claim2);
  gift.closeBtn =
      kit::IconButton(card, "RefuseMithril", place::At(place::TopRight, {-6, -6}, {36, 36}), "cancel");
}

// One of the large buttons in the lower right corner.
Button& CornerButton(Object& view, const char* name, float x, Picture picture, TranslatedText::Text text) {
  Button& button = kit::CaptionButton(view, name, place::At(place::BottomRight, {x, kEdge}, {104, 92}),
                                      picture, "", kit::ButtonColour::Navigate);
  Widget::Of(*button.object->FindChild("Icon")).SetPlacement(place::At(place::Top, {0, -8}, {56, 56}));
  return Translated(button, std::move(text));
}

// A group of widgets that slides away. Each condition in `hiddenBy` is a bool of Hud::CanvasDefaultUIAnim,
// and the value that hides the group.
Object& ViewGroup(Object& hudLayer, const char* name, std::vector<SlideAway::Condition> hiddenBy) {
  Object& group = kit::Group(hudLayer, name, place::Fill());
  group.Add<SlideAway>(std::move(hiddenBy), glm::vec2(0, -160));
  return group;
}

// The areas at the left and right edges for the buttons of EdgeButtons.h.
void BuildEdgeButtonAreas(Object& hudLayer) {
  struct ButtonArea {
    const char* name;
    EdgeButton::Side side;
    EdgeButton::View view;
    std::vector<SlideAway::Condition> hiddenBy;
  };
  const ButtonArea areas[] = {
      {"CastleLeft",
       EdgeButton::Side::Left,
       EdgeButton::View::Castle,
       {{"castle", false}, {"defense"}, {"box"}, {"arrange"}}},
      {"CastleRight",
       EdgeButton::Side::Right,
       EdgeButton::View::Castle,
       {{"castle", false}, {"defense"}, {"box"}, {"arrange"}}},
      {"TownLeft", EdgeButton::Side::Left, EdgeButton::View::Town, {{"town", false}, {"defense"}, {"box"}}},
      {"TownRight", EdgeButton::Side::Right, EdgeButton::View::Town, {{"town", false}, {"defense"}, {"box"}}},
  };
  constexpr float kBelowPower = 142, kBelowBonuses = 172, kInTown = 82;  // from the screen's top
  for (const ButtonArea& area : areas) {
    const bool isLeft = area.side == EdgeButton::Side::Left;
    const float top = area.view == EdgeButton::View::Town ? kInTown : isLeft ? kBelowPower : kBelowBonuses;
    Object& group = kit::Group(hudLayer, area.name, place::Fill(kEdge, 0, kEdge, top));
    group.Add<SlideAway>(area.hiddenBy, glm::vec2(isLeft ? -220 : 220, 0));
    EdgeButtons::Instance()->areas.push_back({group, area.side, area.view});
  }
}

}  // namespace

HudGroups BuildHud(Object& hudLayer) {
  Hud& ui = Hud::Instance();
  Object& castleView =
      ViewGroup(hudLayer, "CastleView", {{"castle", false}, {"defense"}, {"box"}, {"arrange"}});
  for (size_t i = 0; i < std::size(kUpgradeCards); ++i) BuildUpgradeCard(castleView, ui, i);
  BuildBonuses(castleView);
  BuildMithrilGift(castleView);
  ui.GoTownBtn = CornerButton(castleView, "GoTown", -286, "village", kTown);
  EdgeButtons::Instance()->townNewsDot = BuildNewsDot(*ui.GoTownBtn->object);
  Object& deck = kit::Group(castleView, "Deck", place::Fill());
  // A group with only the Heroes button, which opens the deck panel. DeckButton hides the group until
  // there is a unit to place or to manage.
  Object& heroesButtonGroup = kit::Group(deck, "HeroesButtonGroup", place::Fill());
  ui.TroopArrangementBtn = CornerButton(heroesButtonGroup, "Heroes", -398, "visored-helm", kHeroes).object;
  auto& deckButton = deck.Add<DeckButton>();
  deckButton.button = &heroesButtonGroup;
  deckButton.newsDot = &BuildNewsDot(*ui.TroopArrangementBtn);
  ui.LineUpBtn = CornerButton(castleView, "Formation", -510, "rally-the-troops", kFormation);

  Object& town = ViewGroup(hudLayer, "TownView", {{"town", false}, {"defense"}, {"box"}});
  ui.GoCastleBtn = CornerButton(town, "GoCastle", -kEdge, "castle", &Lang::Castle);

  BuildEdgeButtonAreas(hudLayer);

  // Drawn in front of the groups of both views, and not part of them: those slide away as a whole.
  Object& overlay = kit::Group(hudLayer, "Top", place::Fill());
  BuildPower(overlay);
  BuildPlayerLevel(overlay, ui);
  BuildCastleBars(overlay, ui, *CastleManager::Instance());
  ui.MithrilText = BuildCurrencyPlate(
      overlay, "Mithril", place::At(place::TopRight, {-222, -kEdge - 4}, {190, 44}), Currency::Mithril);
  ui.GemText = BuildCurrencyPlate(overlay, "Gems", place::At(place::TopRight, {-72, -kEdge - 4}, {142, 44}),
                                  Currency::Gem);
  ui.OptionBtn =
      kit::IconButton(overlay, "Options", place::At(place::TopRight, {-kEdge, -kEdge}, {52, 52}), "cog");
  BuildHints(hudLayer);
  return {castleView, overlay};
}

}  // namespace drask
