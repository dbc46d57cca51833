#include "game/market/RewardInfo.h"

#include "engine/object/Show.h"
#include "game/core/Unlocks.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

enum Good { Mithril, Gems, MythicStone, JokerCard, Stones, LegendBox, GoldTicket, Relics };

// What each kind of battle pays, by its button.
std::span<const int> GoodsOf(int mode) {
  static constexpr int conquest[] = {Mithril, Gems, MythicStone}, siege[] = {Mithril, Gems, JokerCard},
                       defense[] = {Mithril, Stones}, dungeon[] = {Mithril, GoldTicket, Relics},
                       raid[] = {Mithril, Gems, LegendBox}, trial[] = {Mithril, MythicStone, GoldTicket};
  const std::array<std::span<const int>, RewardInfo::kModes> modes{conquest, siege, defense,
                                                                   dungeon,  raid,  trial};
  return modes[static_cast<size_t>(mode)];
}

// … and when the player can fight it.
constexpr Feature kOpens[RewardInfo::kModes] = {Feature::Conquest, Feature::Siege, Feature::TownDefense,
                                                Feature::Dungeon,  Feature::Raid,  Feature::Dungeon};

struct Origin {
  const std::string& (Lang::*good)() const;
  bool isFromQuests = false;
  const std::string& (Lang::*use)() const = nullptr;  // what it is for
};
constexpr Origin kOrigins[RewardInfo::kGoods] = {
    {&Lang::Mithril},
    {&Lang::Gem},
    {&Lang::MythicStone, true, &Lang::MythicStoneDes},
    {&Lang::JokerCard, true, &Lang::JokerTooltip},
    {&Lang::GuardianStone, true},
    {&Lang::LegendaryBox},
    {&Lang::GoldDgTicket},
    {&Lang::Relics},
};

}  // namespace

void RewardInfo::OnCreate() {
  for (int mode = 0; mode < kModes; ++mode)
    ModeBtn[mode]->Bind([this, mode] {
      SoundManager::Instance()->SPlayUI();
      DisplayReward(mode);
    });
  for (int good = 0; good < kGoods; ++good)
    RewardBtn[good]->Bind([this, good] {
      SoundManager::Instance()->SPlayUI();
      DisplayToolTip(good);
    });
}

bool RewardInfo::IsAnyOpen() { return std::ranges::any_of(kOpens, IsOpen); }

// The tabs of the open ones, side by side; a single one needs none.
void RewardInfo::OnEnable() {
  constexpr float kLeft = 12, kTop = -40, kBetween = 142;
  const bool areMany = std::ranges::count_if(kOpens, IsOpen) > 1;
  int shown = 0;
  for (int mode = 0; mode < kModes; ++mode) {
    Show(ModeBtn[mode], areMany && IsOpen(kOpens[mode]));
    if (IsOpen(kOpens[mode]))
      Widget::Of(*ModeBtn[mode]->object).SetPosition({kLeft + kBetween * static_cast<float>(shown++), kTop});
  }
  if (const auto* first = std::ranges::find_if(kOpens, IsOpen); first != std::end(kOpens))
    DisplayReward(static_cast<int>(first - kOpens));
}

// Side by side from the left.
void RewardInfo::DisplayReward(int mode) {
  constexpr float kBetween = 92;
  for (Button* button : RewardBtn) Hide(button);
  float x = 0;
  for (const int good : GoodsOf(mode)) {
    Widget::Of(*RewardBtn[good]->object).SetPosition({x, 0});
    Show(RewardBtn[good]);
    x += kBetween;
  }
  ModeBtn[mode]->Select();
  ClearToolTip();
}

void RewardInfo::ClearToolTip() { ToolTipText->SetText(""); }

void RewardInfo::DisplayToolTip(int good) {
  const Lang& lang = Lang::Get();
  const Origin& origin = kOrigins[good];
  std::string text = lang.StageCleaReward();
  if (origin.isFromQuests) text += " & " + lang.QuestReward();
  text += ": " + (lang.*origin.good)();
  if (origin.use) text += "\n" + (lang.*origin.use)();
  ToolTipText->SetText(text);
}

}  // namespace drask
