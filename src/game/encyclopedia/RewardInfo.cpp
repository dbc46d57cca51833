#include "game/encyclopedia/RewardInfo.h"

#include "engine/object/Show.h"
#include "game/core/Unlocks.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"

namespace drask {

using namespace engine;

namespace {

enum Good { Mithril, Gems, MythicStone, JokerCard, Stones, LegendBox, GoldTicket, Relics };

// A kind of battle: the feature that opens it, and what it pays. By button.
struct Mode {
  Feature neededFeature;
  std::vector<int> goods;
};
const Mode kModeRows[RewardInfo::kModes] = {
    {Feature::Always, {Mithril, Gems, MythicStone}},         // the days
    {Feature::Modes, {Mithril, Gems, JokerCard}},            // the infinity mode
    {Feature::TownDefense, {Mithril, Stones}},               //
    {Feature::Dungeon, {Mithril, GoldTicket, Relics}},       //
    {Feature::Conquest, {Mithril, Gems, LegendBox}},         //
    {Feature::Dungeon, {Mithril, MythicStone, GoldTicket}},  // the Chamber of Trial
};

struct Origin {
  Words good;
  bool isFromQuests = false;
  Words use{};  // what it is for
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

void RewardInfo::OnEnable() {
  for (int mode = 0; mode < kModes; ++mode) Show(ModeBtn[mode], IsOpen(kModeRows[mode].neededFeature));
  DisplayReward(0);
}

void RewardInfo::DisplayReward(int mode) {
  for (Button* button : RewardBtn) Hide(button);
  for (const int good : kModeRows[mode].goods) Show(RewardBtn[good]);
  ModeBtn[mode]->Select();
  ClearToolTip();
}

void RewardInfo::ClearToolTip() { ToolTipText->SetText(""); }

void RewardInfo::DisplayToolTip(int good) {
  const Lang& lang = Lang::Get();
  const Origin& origin = kOrigins[good];
  std::string text = lang.StageCleaReward();
  if (origin.isFromQuests) text += " & " + lang.QuestReward();
  text += ": " + origin.good();
  if (origin.use) text += "\n" + origin.use();
  ToolTipText->SetText(text);
}

}  // namespace drask
