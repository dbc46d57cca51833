// The panels after a battle: reward or defeat on the left, statistics of the units on the right.
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "content/panels/ResultKit.h"
#include "content/town/Statues.h"
#include "content/units/SoldierGear.h"
#include "content/units/UnitTemplates.h"
#include "engine/ui/Layout.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/core/Formations.h"
#include "game/items/Reward.h"
#include "game/items/RewardManager.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/offers/MithrilOffer.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;
using result::BuildClaimButtons;
using result::BuildLine;

namespace {

// A line for one kind of reward, with its usual picture, colour and name.
Label* BuildNamedLine(Object& list, RewardKind rewardKind) {
  const Reward reward{rewardKind};
  const Colour colour = ColourOf(reward);
  return BuildLine(list,
                   {PictureOf(reward), colour, [reward](const Lang&) { return NameOf(reward); }, colour});
}

// The level that the player has reached in the battle, and the reward for it.
void BuildLevelUpLine(Object& list, SetRewardPanel& reward) {
  Object& row = kit::SunkenBox(list, place::At(place::Middle, {0, 0}, {400, 54}));
  kit::Icon(row, "Icon", place::At(place::Left, {16, 0}, {38, 38}), "upgrade", kit::palette::Good);
  reward.levelUp = &kit::Text(row, "Level", place::Box(66, 6, 100, 42), "", text_size::Normal, Align::Left);
  const auto addAmount = [&](float rightMargin, float width, Picture picture, Colour colour) {
    kit::Icon(row, "Icon", place::At(place::Right, {-rightMargin - width - 6, 0}, {26, 26}), picture, colour);
    return &kit::Text(row, "Amount", place::At(place::Right, {-rightMargin, 0}, {width, 42}), "",
                      text_size::Normal, Align::Left)
                .Outlined();
  };
  reward.levelUpMithril = addAmount(102, 90, "crystal-shine", Colour(0x8fd4f5));
  reward.levelUpGems = addAmount(14, 50, "cut-diamond", Colour(0xff8fc4));
}

SetRewardPanel::ItemCards BuildItemCards(Object& body) {
  SetRewardPanel::ItemCards items;
  // {anchorMin, anchorMax, pivot, position, size}: in the lower half, narrower than the panel.
  items.row = &kit::SunkenBox(body, {{0, 0}, {1, 0}, {0.5f, 0}, {0, 106}, {-120, 96}});
  for (size_t i = 0; i < items.cards.size(); ++i) {
    const float x = 10 + 92 * static_cast<float>(i);
    items.cards[i] = &BuildItemCard(kit::Group(*items.row, "Card", place::At(place::Left, {x, 0}, {76, 84})));
  }
  items.name = &kit::Text(*items.row, "Name", place::Fill(100, 8, 16, 8), "", text_size::Large, Align::Left)
                    .Outlined()
                    .ExpectSeveralLines();
  items.row->SetActive(false);
  return items;
}

void BuildReward(Object& canvas, BattlePanels& ui) {
  const kit::PanelParts parts = result::Panel(canvas, "Reward");
  auto& reward = parts.root->Add<SetRewardPanel>();
  ui.ConquerRewardPanel = reward;
  ui.ConquerRewardTitle = reward.Title = parts.title;
  kit::Icon(*parts.body, "Laurel", place::At(place::Top, {0, -44}, {84, 84}), "laurel-crown",
            kit::palette::Gold);
  Object& list = kit::Group(*parts.body, "Amounts", place::Fill(20, /*bottom=*/104, 20, 134));
  reward.lines = &list.Add<Layout>(Layout::Plan{});
  reward.Mythril = BuildLine(list, {"crystal-shine", Colour(0x8fd4f5)});
  reward.Diamond = BuildLine(list, {"cut-diamond", Colour(0xff8fc4)});
  BuildLevelUpLine(list, reward);
  reward.MythicStone = BuildNamedLine(list, RewardKind::MythicStone);
  reward.JokerCard = BuildNamedLine(list, RewardKind::JokerCard);
  reward.BonusDgCard = BuildNamedLine(list, RewardKind::BonusTicket);
  constexpr std::array kBoxes{RewardKind::NormalBox, RewardKind::UniqueBox, RewardKind::LegendBox};
  for (size_t i = 0; i < reward.Boxes.size(); ++i) reward.Boxes[i] = BuildNamedLine(list, kBoxes[i]);
  reward.RewardItem1 = BuildItemCards(*parts.body);
  std::tie(reward.CloseBtn, reward.AdsBtn) = BuildClaimButtons(*parts.body);
  SetEscapeButton(parts, *reward.CloseBtn);
}

// The pictures of dialogs that announce a reward.
void SetRewardPictures() {
  RewardManager& rewards = *RewardManager::Instance();
  rewards.MythicStoneImg = "rune-stone";
  rewards.JokerCardImg = "card-joker";
}

void BuildDefeat(Object& canvas, BattlePanels& ui) {
  const kit::PanelParts parts = result::Panel(canvas, "Defeat");
  auto& defeat = parts.root->Add<SetGameOverUI>();
  ui.GameOverUI = defeat;
  defeat.Title = parts.title;
  kit::Icon(*parts.body, "Ruin", place::At(place::Middle, {0, 70}, {170, 170}), "damaged-house",
            Colour(0xb8a8d8));
  Translated(kit::Text(*parts.body, "Advice", place::At(place::Middle, {0, -68}, {440, 70}), "",
                       text_size::Normal, Align::Middle, kit::palette::Muted)
                 .ExpectSeveralLines(),
             [](const Lang& lang) {
               const Battlefield& field = Battles::Instance().field();
               if (!field.hasSoldiers) return lang.TextNamed("PartyDefeatAdvice");
               return lang.TextNamed(field.isAwayFromCastleAndTown ? "ArmyDefeatAdvice" : "DefeatAdvice");
             });
  Object& buttons = kit::Group(*parts.body, "Buttons", place::At(place::Bottom, {0, 30}, {470, 68}));
  buttons.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Row, .gap = 14});
  const auto placementOfWidth = [](float width) { return place::At(place::Middle, {0, 0}, {width, 68}); };
  defeat.packageButton =
      &kit::IconButton(buttons, "ToMarket", placementOfWidth(68), "shop", kit::ButtonColour::Buy);
  defeat.RestartBtn =
      &Translated(kit::TextButton(buttons, "Restart", placementOfWidth(200), "", kit::ButtonColour::Go, 28),
                  &Lang::Continue);
  // Continues like RestartBtn, and pays mithril for watching an advertisement.
  defeat.ADRestartBtn =
      &kit::IconTextButton(buttons, "RestartWithGift", placementOfWidth(174), "clapperboard", "");
  defeat.ADgameOverRewardValue = kit::LabelOf(*defeat.ADRestartBtn);
  SetEscapeButton(parts, *defeat.RestartBtn);
}

const Template kStatisticsRow{
    "StatisticsRow", [](Object& object) {
      object.Add<Widget>(place::At(place::Middle, {0, 0}, {450, 58}));
      auto& row = object.Add<StatisticsRow>();
      Object& frame = kit::SunkenBox(object, place::At(place::Left, {0, 0}, {54, 54}));
      row.portrait = &kit::Icon(frame, "Portrait", place::Fill(3, 3, 3, 3), "swordman").InOwnColours();
      row.bar = &kit::Bar(object, "Bar", place::Fill(64, /*bottom=*/6, 0, 34), kit::palette::Gold);
      row.amount = &kit::Text(object, "Amount", place::Fill(64, /*bottom=*/26, 4, 4), "", text_size::Normal,
                              Align::Right);
    }};

// The portrait of a unit, by its slot in the statistics.
std::string StatisticsPicture(int slot) {
  using content::kFirstSoldierStatisticsSlot, content::kFirstSummonedStatisticsSlot,
      content::kFirstSoulStatisticsSlot;
  constexpr int kFirstSuperSoulStatisticsSlot = kFirstSoulStatisticsSlot + kSouls;
  if (slot < static_cast<int>(content::HeroLooks().size()))
    return content::FigurePortrait(content::HeroLooks()[slot]).Name();
  // In the town's defense, the statues use the souls' slots.
  if (slot >= kFirstSoulStatisticsSlot &&
      Battles::Instance().field().party == Battlefield::Party::TownDefenders)
    return content::StatuePortrait(slot - content::kFirstStatueStatisticsSlot).Name();
  if (slot >= kFirstSuperSoulStatisticsSlot)
    return content::SoulPortrait(slot - kFirstSuperSoulStatisticsSlot, /*isSuper=*/true).Name();
  if (slot >= kFirstSoulStatisticsSlot)
    return content::SoulPortrait(slot - kFirstSoulStatisticsSlot, /*isSuper=*/false).Name();
  const int summoned = slot - kFirstSummonedStatisticsSlot;
  if (summoned >= 0 && summoned < static_cast<int>(content::SummonedUnit::Count))
    return content::SummonedPortrait(static_cast<content::SummonedUnit>(summoned)).Name();
  if (slot < kFirstSoldierStatisticsSlot || summoned >= 0) return "rock-golem";  // no unit has such a slot
  return content::FigurePortrait(
             content::SoldierLook(static_cast<content::Soldier>(slot - kFirstSoldierStatisticsSlot), {}))
      .Name();
}

void BuildStatistics(Object& canvas) {
  auto& statistics = *StatisticsManager::Instance();
  Object& panel = kit::RaisedBox(canvas, place::At(place::Middle, {290, 0}, {500, 470}));
  statistics.StPanel = panel;
  statistics.rowTemplate = &kStatisticsRow;
  statistics.pictureOf = StatisticsPicture;
  statistics.Title = kit::Text(panel, "Title", place::Box(20, 12, 460, 38), "", text_size::Large).Outlined();
  statistics.Subtitle = kit::Text(panel, "Subtitle", place::Box(20, 50, 460, 24), "", text_size::Small,
                                  Align::Middle, kit::palette::Muted);
  const auto addTab = [&](const char* name, float x, Picture picture) -> Button& {
    Button& button = kit::IconButton(panel, name, place::Box(x, 14, 48, 48), picture);
    button.isTab = true;
    return button;
  };
  statistics.DmgBtn = addTab("Dealt", 16, "crossed-swords");
  statistics.DefenseBtn = addTab("Taken", 436, "checked-shield");

  const auto addList = [&](const char* name, Ref<Object>& content) -> ScrollView& {
    ScrollView& scroll = kit::Scroll(panel, name, place::Fill(20, /*bottom=*/18, 20, 84));
    Object& rows = *scroll.Content().object;
    rows.Add<Layout>(Layout::Plan{
        .kind = Layout::Kind::Column, .gap = 8, .align = place::TopLeft, .growsWithItems = true});
    content = rows;
    return scroll;
  };
  statistics.DmgScroll = addList("Dealt", statistics.ContentDmg);
  statistics.DefScroll = addList("Taken", statistics.ContentDef);
}

// Offers two packs of mithril after a defeat late in the game.
void BuildMithrilOffer(Object& canvas) {
  MithrilOffer& offer = MithrilOffer::Instance();
  const kit::PanelParts parts =
      kit::Panel(canvas, "MithrilOffer", {740, 480}, " ");  // placeholder for the title
  Object& body = *parts.body;
  offer.MithrilEvent = parts.root;
  offer.meTitle = parts.title;
  offer.mePromoCopy = kit::Text(body, "Promotion", place::Box(30, 60, 680, 34), "", text_size::Normal,
                                Align::Middle, kit::palette::Gold);

  struct Pack {
    Ref<Label>&amount, &percent, &discountCaption, &price;
    Ref<Button>& buy;
    const char* picture;
  };
  const Pack packs[] = {{offer.meAmount1, offer.meDiscountValue1, offer.meDiscount1, offer.mePrice1,
                         offer.mePurchaseBtn1, "crystal-shine"},
                        {offer.meAmount2, offer.meDiscountValue2, offer.meDiscount2, offer.mePrice2,
                         offer.mePurchaseBtn2, "crystal-cluster"}};
  float x = 30;
  for (const Pack& pack : packs) {
    Object& card = kit::SunkenBox(body, place::Box(x, 106, 330, 270));
    kit::Icon(card, "Picture", place::At(place::Top, {-70, -18}, {104, 104}), pack.picture, Colour(0x8fd4f5));
    pack.percent =
        kit::Text(card, "Share", place::Box(180, 26, 130, 52), "", 44, Align::Middle, kit::palette::Good)
            .Outlined(2);
    pack.discountCaption = kit::Text(card, "Discount", place::Box(180, 80, 130, 26), "", text_size::Small,
                                     Align::Middle, kit::palette::Muted);
    pack.amount = kit::Text(card, "Amount", place::Box(10, 136, 310, 44), "", text_size::Title).Outlined();
    Button& buy = kit::TextButton(card, "Buy", place::At(place::Bottom, {0, 16}, {220, 58}), "",
                                  kit::ButtonColour::Buy, 24);
    pack.buy = buy;
    pack.price = kit::LabelOf(buy);
    x += 350;
  }
  Button& close = kit::TextButton(body, "Leave", place::At(place::Bottom, {0, 24}, {240, 58}), "",
                                  kit::ButtonColour::Plain, 24);
  offer.meCloseBtn = close;
  offer.meCloseText = kit::LabelOf(close);
  SetEscapeButton(parts, close);
  parts.close->object->SetActive(false);
}

}  // namespace

void BuildBattleEndPanels(Object& canvas) {
  BattlePanels& ui = BattlePanels::Instance();
  BuildMithrilOffer(canvas);
  BuildReward(canvas, ui);
  BuildDefeat(canvas, ui);
  SetRewardPictures();
  BuildStatistics(canvas);
}

}  // namespace drask
