#include "game/modes/StagePanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/items/ItemTexts.h"
#include "game/items/Reward.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/modes/Expedition.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/CardList.h"

namespace drask {

using namespace engine;

namespace {

struct KindRow {
  TextRef firstReward, laterReward;
  bool reopensAfterBattle = false;  // whether the stage's panel opens again, not only the map
};
// In the order of StageKind.
constexpr KindRow kKinds[] = {
    {&Lang::FirstRewardDescription, &Lang::ContinueRewardDescription},
    {&Lang::RaidReward, &Lang::RaidReward, true},
    {&Lang::EventReward, &Lang::EventReward},
    {&Lang::SiegeReward, &Lang::SiegeReward},
};

const KindRow& RowOf(const Stage& stage) { return kKinds[static_cast<size_t>(stage.id.kind)]; }

CardFace CardFaceWithText(const Reward& reward, std::string text) {
  if (reward.kind == RewardKind::Item)  // the item itself is chosen at random after the win
    return {.picture = "battle-gear",
            .frameColour = ColourOf(reward),
            .text = GetRareness(reward.rareness),
            .isSingleColourIcon = true};
  CardFace face = drask::CardFaceOf(reward);
  face.text = std::move(text);
  return face;
}

std::string PercentText(float percent) { return fmt::format("{:g} %", percent); }

// Guaranteed rewards, then the boxes with their chances (the player gets one of them), then random extras.
std::vector<CardFace> RewardFaces(const Stage& stage) {
  std::vector<CardFace> faces;
  for (const Reward& reward : stage.FixedRewards())
    faces.push_back(CardFaceWithText(reward, GroupedNumber(reward.amount)));
  constexpr std::array kBoxes{RewardKind::NormalBox, RewardKind::UniqueBox, RewardKind::LegendBox};
  for (size_t box = 0; box < kBoxes.size(); ++box)
    if (const int percent = stage.boxProbability[box]; percent > 0)
      faces.push_back(CardFaceWithText({kBoxes[box]}, PercentText(static_cast<float>(percent))));
  for (const RandomReward& randomReward : stage.randomRewards) {
    faces.push_back(CardFaceWithText(
        randomReward.reward, randomReward.maxAmount > 1
                                 ? fmt::format("{} ~ {}", randomReward.reward.amount, randomReward.maxAmount)
                                 : PercentText(randomReward.percent)));
    if (IsOwned(randomReward.reward)) faces.back().text.clear(), faces.back().mark = CardFace::Mark::Ticked;
  }
  if (stage.id.kind == StageKind::Event)  // the amount depends on the damage dealt
    faces.push_back(CardFaceWithText({stage.id.number == 1 ? RewardKind::Mithril : RewardKind::Gem}, ""));
  return faces;
}

// What the reward cards don't show: how an event pays, or details of a random reward.
std::string RewardNote(const Stage& stage) {
  const Lang& lang = Lang::Get();
  if (stage.id.kind == StageKind::Event) return lang.EventRewardDesc(stage.id.number - 1);
  if (stage.randomRewards.empty() || IsOwned(stage.randomRewards.front().reward)) return {};
  const RandomReward& randomReward = stage.randomRewards.front();
  return randomReward.reward.kind == RewardKind::Soul
             ? lang.RaidAddInfo(stage.id.number - 1)
             : fmt::format("{} {} ~ {}", lang.SoulStone(), randomReward.reward.amount,
                           randomReward.maxAmount);
}

void ShowRequirement(const StagePanel::Requirement& requirement, const std::string& text) {
  Show(requirement.row, !text.empty());
  requirement.text->SetText(text);
}

}  // namespace

void OpenStagePanel(StageId stage) {
  auto* panel = PanelOf<StagePanel>();
  if (!panel) return;
  panel->stage = stage;
  panel->Open();
}

void StagePanel::OnCreate() {
  Panel::OnCreate();
  enterButton->Bind([this] { EnterStage(); });
}

void StagePanel::Refresh() {
  const Stage shownStage = StageOf(stage);
  title->SetText(shownStage.Title());
  story->SetText(shownStage.Story());
  ShowRequirement(unlockRequirement, shownStage.OpenRequirement());
  ShowRequirement(winRequirement, shownStage.VictoryRequirement());

  const bool isOpen = drask::IsOpen(stage);
  unlockRequirement.text->SetColour(isOpen ? kit::palette::Good : kit::palette::Bad);
  const KindRow& kindRow = RowOf(shownStage);
  const bool isWon = StageProgress::Instance()->IsWon(stage);
  rewardTitle->SetText((isWon ? kindRow.laterReward : kindRow.firstReward)());
  const std::vector<CardFace> faces = RewardFaces(shownStage);
  constexpr int kMaxCardsInOneRow = 4;
  rewardCardLayout->SetPlan(
      {.kind = Layout::Kind::Grid, .columns = std::ssize(faces) > kMaxCardsInOneRow ? 3 : kMaxCardsInOneRow});
  for (size_t i = 0; i < rewardCards.size(); ++i) {
    engine::Show(rewardCards[i], i < faces.size());
    if (i < faces.size()) rewardCards[i]->Show(faces[i]);
  }
  rewardNote->SetText(RewardNote(shownStage));

  price->SetText(fmt::format("x {}", shownStage.price.amount));
  enterButton->SetInteractable(isOpen);
  showOnMap(stage);
  fitToTexts();
}

// BeginStage closes the open panels, and the same panels open again after the battle. So a panel that
// `reopensAfterBattle` must still be open at that call, and any other must be closed before it.
void StagePanel::EnterStage() {
  SoundManager::Instance()->SPlayUI();
  const bool reopensAfterBattle = RowOf(StageOf(stage)).reopensAfterBattle;
  if (!reopensAfterBattle) Close();
  BeginStage(stage);
  // If the player lacks energy, the stage hasn't begun and the panel is still open. Closing it shows the map,
  // which offers energy.
  if (reopensAfterBattle) Close();
}

}  // namespace drask
