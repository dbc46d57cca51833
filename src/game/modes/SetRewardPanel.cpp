#include "game/modes/SetRewardPanel.h"

#include "engine/object/Show.h"
#include "game/battle/DgManager.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"
#include "game/core/SaveGame.h"
#include "game/items/DungeonDrop.h"
#include "game/items/ItemTexts.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCountSeconds = 0.9f;

std::string MithrilText(int amount) {
  return NumberFormats::DisplayMithrilFormat(static_cast<float>(amount));
}
std::string PlainText(int amount) { return std::to_string(amount); }

}  // namespace

void SetRewardPanel::ShowLine(Label* label, int amount) {
  if (!label) return;
  label->SetText(PlainText(amount));
  label->object->Parent()->SetActive(amount >= 1);
  counts_.push_back({label, amount, PlainText});
}

void SetRewardPanel::OnCreate() {
  News::Instance().dayBegins.Add(object, [this](int) { levelBefore_ = Levels::Instance().userLevel; });
}

// The fallen enemies' experience has paid already.
void SetRewardPanel::ShowLevelUp() {
  if (!levelUp) return;
  const int reached = Levels::Instance().userLevel, before = std::exchange(levelBefore_, reached);
  const bool isHigher = before > 0 && reached > before;
  levelUp->object->Parent()->SetActive(isHigher);
  if (!isHigher) return;
  float mithril = 0;
  for (int level = before + 1; level <= reached; ++level) mithril += Levels::LevelUpMithril(level);
  levelUp->SetText(fmt::format("Lv {}", reached));
  levelUpMithril->SetText("+" + NumberFormats::DisplayMithrilFormat(mithril));
  levelUpGems->SetText(fmt::format("+{}", (reached - before) * Levels::kLevelUpGems));
}

void SetRewardPanel::OnFrame() {
  if (counts_.empty()) return;
  seconds_ += object->world.clock.realDelta;
  const float rest = 1 - std::min(seconds_ / kCountSeconds, 1.0f);
  for (const Count& count : counts_)
    count.label->SetText(
        count.write(count.amount - static_cast<int>(static_cast<float>(count.amount) * rest * rest)));
  if (rest == 0) counts_.clear();
}

void SetRewardPanel::InitRewardPanel(const ClearReward& reward) {
  counts_.clear();
  seconds_ = 0;
  if (Mythril) {
    Mythril->SetText(MithrilText(reward.mithril));
    counts_.push_back({Mythril, reward.mithril, MithrilText});
  }
  ShowLine(Diamond, reward.gems);
  ShowLine(MythicStone, reward.mythicStones);
  ShowLine(JokerCard, reward.jokerCards);
  ShowLine(BonusDgCard, reward.bonusTickets);
  for (int type = 0; type < static_cast<int>(Boxes.size()); ++type)
    ShowLine(Boxes[type], type == reward.boxType ? reward.boxes : 0);
  ShowLevelUp();
  Hide(RewardItem1.row);
  MakeRoom();
}

void SetRewardPanel::InitRewardPanelDg(int myth, int dia) {
  InitRewardPanel({.mithril = myth, .gems = dia});
  if (Mythril) Mythril->SetText(NumberFormats::DisplayNumberShort(myth));
  if (Diamond) Show(Diamond->object->Parent());  // also when there are none
  DgReward();
  MakeRoom();
  SaveEverywhere();
}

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
