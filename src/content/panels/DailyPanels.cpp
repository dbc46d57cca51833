// The window of the daily reward: a week of tiles, the last one the largest.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "game/market/DailyRewardsInterface.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/EdgeButtons.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kStreakTip{"DailyRewardTip"}, kQuestsTip{"DailyRewardQuests"};
constexpr glm::vec2 kPrizeWindowSize{1010, 560};
constexpr float kTileWidth = 172, kTileHeight = 164, kTileGap = 12, kTilesTop = 78, kTilesX = 30;
constexpr BoxStyle kDayTile{Colour(0x5a4d78), Colour(0x4a3f66), 12, 1.5f, Colour(0x7d6ca3)},
    kLastTile{Colour(0x8a6a2c), Colour(0x5e4524), 12, 2, kit::palette::Gold},
    kTodayFrame{Colour(0xf4c34f, 0.16f), Colour(0xf4c34f, 0.05f), 14, 4, kit::palette::Gold};

// Six days stand in two rows, the seventh beside them.
DailyRewardUI BuildDayTile(Object& body, int index) {
  const bool isLast = index == DailyRewards::kDays - 1;
  const auto column = static_cast<float>(isLast ? 3 : index % 3),
             row = static_cast<float>(isLast ? 0 : index / 3);
  const float width = isLast ? kPrizeWindowSize.x - 2 * kTilesX - 3 * (kTileWidth + kTileGap) : kTileWidth;
  const float height = isLast ? 2 * kTileHeight + kTileGap : kTileHeight;
  Object& tile = kit::Group(body, fmt::format("Day{}", index + 1),
                            place::Box(kTilesX + column * (kTileWidth + kTileGap),
                                       kTilesTop + row * (kTileHeight + kTileGap), width, height));
  tile.Add<Image>(isLast ? kLastTile : kDayTile).Untouchable();
  DailyRewardUI parts;
  Object& frame = kit::Group(tile, "Today", place::Fill(-5, -5, -5, -5));
  frame.Add<Image>(kTodayFrame).Untouchable();
  parts.currentFrame = &frame;
  parts.textDay = &kit::Text(tile, "Day", place::Box(6, 6, width - 12, 30), "",
                             isLast ? text_size::Large : text_size::Normal)
                       .Outlined();
  const float pictureSize = isLast ? 190 : 78;
  parts.imageReward =
      &kit::Icon(tile, "Picture", place::At(place::Middle, {0, 4}, {pictureSize, pictureSize}), "present");
  // {anchorMin, anchorMax, pivot, position, size}: at the lower edge, a little narrower than the tile.
  parts.textReward =
      &kit::Text(tile, "Amount", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 6}, {-12, 34}}, "",
                 isLast ? text_size::Large : text_size::Normal, Align::Middle, kit::palette::Gold)
           .Outlined();
  Object& claimedMark = kit::Group(tile, "Claimed", place::Fill());
  claimedMark.Add<Image>(BoxStyle{Colour(0x1d1830, 0.55f), Colour(0x1d1830, 0.55f), 12}).Untouchable();
  kit::Icon(claimedMark, "Check", place::At(place::Middle, {0, 0}, {76, 76}), "check-mark",
            kit::palette::Good);
  parts.claimCheck = &claimedMark;
  return parts;
}

}  // namespace

void BuildDailyRewards(Object& canvas) {
  const kit::PanelParts parts =
      kit::Panel(canvas, "DailyPrize", kPrizeWindowSize, " ");  // placeholder for the title
  auto& window = parts.root->Add<DailyRewardsInterface>();
  window.closeBtn = parts.close;
  Translated(*parts.title, &Lang::DailyReward);
  for (int day = 0; day < DailyRewards::kDays; ++day)
    window.dailyRewardsUI[day] = BuildDayTile(*parts.body, day);
  window.textTimeDue =
      &kit::Text(*parts.body, "TimeDue", place::Box(kTilesX, 426, kPrizeWindowSize.x - 2 * kTilesX, 30), "",
                 text_size::Normal, Align::Left);
  Translated(kit::Text(*parts.body, "Tip", place::Box(kTilesX, 464, 655, 64), "", text_size::Small,
                       Align::Left, kit::palette::Muted),
             [](const Lang& lang) { return kStreakTip(lang) + "\n" + kQuestsTip(lang); });
  const Placement buttonPlacement = place::At(place::BottomRight, {-kTilesX, 30}, {280, 70});
  window.buttonClaim =
      &Translated(kit::TextButton(*parts.body, "ClaimPrize", buttonPlacement, "", kit::ButtonColour::Go, 28),
                  &Lang::Claim);
  window.buttonClose = &Translated(
      kit::TextButton(*parts.body, "LeavePrize", buttonPlacement, "", kit::ButtonColour::Plain, 28),
      &Lang::Close);

  DailyRewards::Instance();  // created now: it may open this window by itself once the web time is known
  AddEdgeButton({.name = "DailyEntry",
                 .picture = "present",
                 .caption = &Lang::DailyReward,
                 .neededFeature = Feature::DailyPrize,
                 .open = [] { PanelOf<DailyRewardsInterface>()->Open(); },
                 .hasNews = [] { return DailyRewards::Instance()->availableReward > 0; },
                 .side = EdgeButton::Side::Right});
}

}  // namespace drask
