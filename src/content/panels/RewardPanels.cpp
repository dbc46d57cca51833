// The calendar of gifts, and below it the guide to what every kind of battle pays.
#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "engine/ui/Pulse.h"
#include "game/market/RewardInfo.h"
#include "game/market/SetDailyRewardPanel.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"
#include "game/ui/Entries.h"

namespace drask {

using namespace engine;

namespace {

constexpr Words kCalendar{"GiftCalendar"}, kCalendarTip{"GiftCalendarTip"};

void BuildDay(Object& body, SetDailyRewardPanel& panel, int slot) {
  Object& day = kit::Card(body, place::Box(24 + static_cast<float>(slot) * 176, 66, 168, 214));
  panel.Days[slot] = &kit::Text(day, "Day", place::Box(8, 8, 152, 30), "").Outlined();
  panel.gifts[slot] = &BuildCard(kit::Group(day, "Gift", place::Box(32, 42, 104, 104)));
  panel.gifts[slot]->button->SetEnabled(false);
  panel.ClaimButtons[slot] = &Translated(
      kit::TextButton(day, fmt::format("ClaimDay{}", slot), place::Box(14, 156, 140, 48), "", kit::Tone::Go),
      &Lang::Claim2);
  panel.ClaimButtons[slot]->object->Add<Pulse>(0.03f);
  panel.Checks[slot] =
      kit::Icon(day, "Check", place::Box(64, 160, 40, 40), "check-mark", kit::hue::Good).object;
}

Object& BuildGuide(Object& body) {
  const struct {
    Picture picture;
    TranslatedText::Text name;
  } modes[RewardInfo::kModes] = {
      {"castle-ruins", &Lang::ConquerMode}, {"trebuchet", &Lang::SiegeModeText},
      {"watchtower", &Lang::TownDefense},   {"dungeon-gate", &Lang::Dungeon},
      {"dragon-head", &Lang::RaidReward},   {"scales", [](const Lang& lang) { return lang.DungeonName(2); }},
  };
  const struct {
    Picture picture;
    Colour hue;
  } goods[RewardInfo::kGoods] = {
      {"crystal-shine", Colour(0x8fd4f5)}, {"cut-diamond", Colour(0xff8fc4)},
      {"rune-stone", Colour(0xd79bff)},    {"card-joker", Colour(0xf4c34f)},
      {"gems", Colour(0x8fe07a)},          {"chest", Colour(0xff7d6b)},
      {"ticket", Colour(0xf4c34f)},        {"relic-blade", Colour(0xff9a5c)},
  };
  Object& guide = kit::Card(body, place::Box(24, 322, 872, 254));
  auto& info = guide.Add<RewardInfo>();
  Translated(kit::Text(guide, "Title", place::Box(20, 8, 832, 26), "", text_size::Normal, Align::Left),
             &Lang::ListRewards);
  for (int mode = 0; mode < RewardInfo::kModes; ++mode) {
    const float x = 12 + static_cast<float>(mode) * 142;
    Button& button = kit::PriceButton(guide, fmt::format("RewardsOf{}", mode), place::Box(x, 40, 138, 52),
                                      modes[mode].picture, "", kit::Tone::Quiet);
    button.isTab = true;
    kit::LabelOf(button)->Wrapped().SetSize(text_size::Small);
    info.ModeBtn[mode] = &Translated(button, modes[mode].name);
  }
  Object& row = kit::Group(guide, "Goods", place::Box(20, 104, 300, 84));
  for (int good = 0; good < RewardInfo::kGoods; ++good) {
    info.RewardBtn[good] = &kit::IconButton(row, fmt::format("Good{}", good),
                                            place::At(place::TopLeft, {0, 0}, {84, 84}), goods[good].picture);
    info.RewardBtn[good]->object->FindChild("Icon")->Get<Image>()->SetColour(goods[good].hue);
  }
  info.ToolTipText = &kit::Text(guide, "Origin", place::Box(330, 100, 526, 146), "", text_size::Normal,
                                Align::Left, kit::hue::Cream)
                          .Wrapped();
  return guide;
}

}  // namespace

void BuildRewardPanel(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Rewards", {920, 600}, " ");
  auto& panel = parts.root->Add<SetDailyRewardPanel>();
  panel.closeBtn = parts.close;
  Translated(*parts.title, kCalendar);
  for (int slot = 0; slot < SetDailyRewardPanel::kDays; ++slot) BuildDay(*parts.body, panel, slot);
  Translated(kit::Text(*parts.body, "Tip", place::Box(24, 286, 872, 30), "", text_size::Small, Align::Middle,
                       kit::hue::Muted),
             kCalendarTip);
  panel.body = parts.body;
  panel.guide = &BuildGuide(*parts.body);
  AddEntry({.name = "RewardsEntry",
            .picture = "calendar",
            .caption = kCalendar,
            .opens = Feature::DailyPrize,
            .open = [] { PanelOf<SetDailyRewardPanel>()->Open(); },
            .hasNews = [] { return SetDailyRewardPanel::IsClaimable(); },
            .side = Entry::Side::Right,
            .view = Entry::View::Town});
}

}  // namespace drask
