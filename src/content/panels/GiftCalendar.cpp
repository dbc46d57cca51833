#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/Panels.h"
#include "engine/ui/Pulse.h"
#include "game/market/SetDailyRewardPanel.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/EdgeButtons.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kCalendar{"GiftCalendar"}, kCalendarTip{"GiftCalendarTip"};

void BuildRewardDay(Object& body, SetDailyRewardPanel& panel, int slot) {
  Object& day = kit::RaisedBox(body, place::Box(24 + static_cast<float>(slot) * 176, 66, 168, 214));
  panel.Days[slot] = &kit::Text(day, "Day", place::Box(8, 8, 152, 30), "").Outlined();
  panel.gifts[slot] = &BuildCard(kit::Group(day, "Gift", place::Box(32, 42, 104, 104)));
  panel.gifts[slot]->button->SetEnabled(false);
  panel.ClaimButtons[slot] =
      &Translated(kit::TextButton(day, fmt::format("ClaimDay{}", slot), place::Box(14, 156, 140, 48), "",
                                  kit::ButtonColour::Go),
                  &Lang::Claim2);
  panel.ClaimButtons[slot]->object->Add<Pulse>(0.03f);
  panel.Checks[slot] =
      kit::Icon(day, "Check", place::Box(64, 160, 40, 40), "check-mark", kit::palette::Good).object;
}

}  // namespace

void BuildGiftCalendar(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Rewards", {920, 334}, " ");  // placeholder for the title
  auto& panel = parts.root->Add<SetDailyRewardPanel>();
  panel.closeBtn = parts.close;
  Translated(*parts.title, kCalendar);
  for (int slot = 0; slot < SetDailyRewardPanel::kDaysPerPage; ++slot)
    BuildRewardDay(*parts.body, panel, slot);
  Translated(kit::Text(*parts.body, "Tip", place::Box(24, 286, 872, 30), "", text_size::Small, Align::Middle,
                       kit::palette::Muted),
             kCalendarTip);
  AddEdgeButton({.name = "RewardsEntry",
                 .picture = "calendar",
                 .caption = kCalendar,
                 .neededFeature = Feature::DailyPrize,
                 .open = [] { PanelOf<SetDailyRewardPanel>()->Open(); },
                 .hasNews = [] { return SetDailyRewardPanel::IsClaimable(); },
                 .side = EdgeButton::Side::Right,
                 .view = EdgeButton::View::Town});
}

}  // namespace drask
