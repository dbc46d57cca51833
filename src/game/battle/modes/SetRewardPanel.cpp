/*
 * Fills the reward panel line by line and fits the layout to the number of visible lines.
 * InitRewardPanel only displays, while InitRewardPanelDg builds on it, then draws a dungeon drop,
 * grants it and saves.
 */
#include "game/battle/modes/SetRewardPanel.h"

#include "engine/object/Show.h"
#include "game/battle/modes/DgManager.h"
#include "game/core/DataController.h"
#include "game/core/NumberFormats.h"
#include "game/items/DungeonDrop.h"
#include "game/items/ItemTexts.h"

namespace drask {

using namespace engine;

namespace {

// The label's parent is the whole line, so an amount of 0 hides its icon too.
void ShowLine(Label* amount, int value) {
  if (!amount) return;
  amount->SetText(std::to_string(value));
  amount->object->Parent()->SetActive(value >= 1);
}

}  // namespace

// Also hides the drop row, so a drop from an earlier battle can't show again.
void SetRewardPanel::InitRewardPanel(const ClearReward& reward) {
  if (Mythril) Mythril->SetText(NumberFormats::DisplayMithrilFormat(static_cast<float>(reward.mithril)));
  ShowLine(Diamond, reward.gems);
  ShowLine(MythicStone, reward.mythicStones);
  ShowLine(JokerCard, reward.jokerCards);
  ShowLine(BonusDgCard, reward.bonusTickets);
  for (int type = 0; type < static_cast<int>(Boxes.size()); ++type)
    ShowLine(Boxes[type], type == reward.boxType ? reward.boxes : 0);
  Hide(RewardItem1.row);
  MakeRoom();
}

// Calls MakeRoom again because the gem line and the drop may have appeared since. Saving comes
// last, so the granted drop is included.
void SetRewardPanel::InitRewardPanelDg(int myth, int dia) {
  InitRewardPanel({.mithril = myth, .gems = dia});
  if (Mythril) Mythril->SetText(NumberFormats::DisplayNumberShort(myth));
  if (Diamond) Show(Diamond->object->Parent());  // also when there are none
  DgReward();
  MakeRoom();
  DataController::Instance()->LocalAndCloudMainSave();
}

// Every call draws and grants anew, so call it once per win. Granting precedes the row check: a
// panel without that row still gives the drop.
void SetRewardPanel::DgReward() {
  const DgManager& dungeons = *DgManager::Instance();
  const int dungeon = dungeons.dgStage;
  const bool isKnown = dungeon >= 0 && dungeon < 4;
  const std::optional<Reward> drop = DrawDungeonDrop(dungeon, isKnown ? dungeons.FloorOf(dungeon) : 0);
  if (!drop) return;
  Grant(*drop);
  if (!RewardItem1.row) return;
  RewardItem1.card->Show(FaceOf(*drop));
  RewardItem1.name->SetText(NameOf(*drop));
  Show(RewardItem1.row);
}

// A few lines stand below each other; many share their rows.
void SetRewardPanel::MakeRoom() {
  if (!lines) return;
  constexpr int kFew = 3;
  const auto isShown = [](Object* line) { return line->IsActiveSelf(); };
  // Three visible lines make one wide column; a fourth switches to two narrow ones.
  const bool areFew = std::ranges::count_if(lines->object->Children(), isShown) <= kFew;
  const glm::vec2 size = areFew ? glm::vec2(400, 58) : glm::vec2(226, 50);
  for (Object* line : lines->object->Children()) Widget::Of(*line).SetSize(size);
  const bool hasDrop = RewardItem1.row && RewardItem1.row->IsActiveSelf();
  lines->SetPlan({.way = Layout::Way::Grid,
                  .gap = 8,
                  .align = hasDrop ? place::Top : place::Middle,
                  .columns = areFew ? 1 : 2});
}

}  // namespace drask
