#include "game/encyclopedia/RewardInfo.h"

#include "engine/object/Show.h"
#include "game/core/Unlocks.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

enum RewardIndex { Mithril, Gems, MythicStone, JokerCard, Stones, LegendBox, BonusTicket, Relics };

// A kind of battle: the feature that unlocks it, and what it pays. In the order of the buttons.
struct Mode {
  Feature neededFeature;
  std::vector<int> rewards;
};
const Mode kModeRows[RewardInfo::kModes] = {
    {Feature::Always, {Mithril, Gems, MythicStone}},  // the castle's defense
    {Feature::InfinityMode, {Mithril, Gems, JokerCard}},
    {Feature::TownDefense, {Mithril, Stones}},
    {Feature::Dungeon, {Mithril, BonusTicket, Relics}},  // the dungeons
    {Feature::Conquest, {Mithril, Gems, LegendBox}},
    {Feature::Dungeon, {Mithril, MythicStone, BonusTicket}},  // the Chamber of Trial
};

// What the tooltip says about a reward. It names won battles as a source of all rewards, quests only of some.
struct RewardText {
  TextRef name;
  bool isFromQuests = false;
  TextRef useText{};  // what the reward is for
};
constexpr RewardText kRewardTexts[RewardInfo::kRewards] = {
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
  for (int reward = 0; reward < kRewards; ++reward)
    RewardBtn[reward]->Bind([this, reward] {
      SoundManager::Instance()->SPlayUI();
      DisplayToolTip(reward);
    });
}

void RewardInfo::OnEnable() {
  for (int mode = 0; mode < kModes; ++mode) Show(ModeBtn[mode], IsFeatureOpen(kModeRows[mode].neededFeature));
  DisplayReward(0);
}

void RewardInfo::DisplayReward(int mode) {
  for (Button* button : RewardBtn) Hide(button);
  for (const int reward : kModeRows[mode].rewards) Show(RewardBtn[reward]);
  ModeBtn[mode]->Select();
  ClearToolTip();
}

void RewardInfo::ClearToolTip() { ToolTipText->SetText(""); }

void RewardInfo::DisplayToolTip(int reward) {
  const Lang& lang = Lang::Get();
  const RewardText& info = kRewardTexts[reward];
  std::string text = lang.StageCleaReward();
  if (info.isFromQuests) text += " & " + lang.QuestReward();
  text += ": " + info.name();
  if (info.useText) text += "\n" + info.useText();
  ToolTipText->SetText(text);
}

}  // namespace drask
