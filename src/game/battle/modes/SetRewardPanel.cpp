#include "game/battle/modes/SetRewardPanel.h"

#include "game/core/NumberFormats.h"

namespace drask {
namespace {

void ShowLine(engine::Label* amount, int value) {
  if (!amount) return;
  amount->SetText(std::to_string(value));
  amount->object->Parent()->SetActive(value >= 1);
}

}  // namespace

void SetRewardPanel::InitRewardPanel(const ClearReward& reward) {
  if (Mythril) Mythril->SetText(NumberFormats::DisplayMithrilFormat(static_cast<float>(reward.mithril)));
  ShowLine(Diamond, reward.gems);
  ShowLine(MythicStone, reward.mythicStones);
  ShowLine(JokerCard, reward.jokerCards);
  ShowLine(BonusDgCard, reward.bonusTickets);
  for (int type = 0; type < static_cast<int>(Boxes.size()); ++type)
    ShowLine(Boxes[type], type == reward.boxType ? reward.boxes : 0);
}

}  // namespace drask
