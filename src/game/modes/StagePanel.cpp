#include "game/modes/StagePanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/items/ItemTexts.h"
#include "game/items/Reward.h"
#include "game/market/GainPanel.h"
#include "game/modes/Expedition.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"
#include "game/ui/CardList.h"

namespace drask {

using namespace engine;

namespace {

struct KindRow {
  Words firstReward, laterReward;
  bool comesBack = false;  // opens again with the map after the battle
};
// In the order of StageKind.
constexpr KindRow kKinds[] = {
    {&Lang::FirstRewardDescription, &Lang::ContinueRewardDescription},
    {&Lang::RaidReward, &Lang::RaidReward, true},
    {&Lang::EventReward, &Lang::EventReward},
    {&Lang::SiegeReward, &Lang::SiegeReward},
};

const KindRow& RowOf(const Stage& stage) { return kKinds[static_cast<size_t>(stage.id.kind)]; }

CardFace FaceOf(const Reward& reward, std::string text) {
  if (reward.good == Good::Item)  // which item, is decided at random after the win
    return {.picture = "battle-gear",
            .hue = HueOf(reward),
            .text = GetRareness(reward.rareness),
            .isSilhouette = true};
  CardFace face = drask::FaceOf(reward);
  face.text = std::move(text);
  return face;
}

std::string PercentText(float percent) { return fmt::format("{:g} %", percent); }

// Guaranteed rewards, then one of the boxes, then random extras.
std::vector<CardFace> GainsOf(const Stage& stage) {
  std::vector<CardFace> faces;
  for (const Reward& reward : stage.Pays()) faces.push_back(FaceOf(reward, GroupedNumber(reward.amount)));
  constexpr std::array kBoxes{Good::NormalBox, Good::UniqueBox, Good::LegendBox};
  for (size_t box = 0; box < kBoxes.size(); ++box)
    if (const int percent = stage.boxProbability[box]; percent > 0)
      faces.push_back(FaceOf({kBoxes[box]}, PercentText(static_cast<float>(percent))));
  for (const Chance& chance : stage.chances) {
    faces.push_back(FaceOf(chance.reward, chance.maxAmount > 1
                                              ? fmt::format("{} ~ {}", chance.reward.amount, chance.maxAmount)
                                              : PercentText(chance.percent)));
    if (IsOwned(chance.reward)) faces.back().text.clear(), faces.back().mark = CardFace::Mark::Done;
  }
  if (stage.id.kind == StageKind::Event)  // the amount depends on the damage dealt
    faces.push_back(FaceOf({stage.id.number == 1 ? Good::Mithril : Good::Gem}, ""));
  return faces;
}

// What the cards alone don't tell.
std::string ChanceText(const Stage& stage) {
  const Lang& lang = Lang::Get();
  if (stage.id.kind == StageKind::Event) return lang.EventRewardDesc(stage.id.number - 1);
  if (stage.chances.empty() || IsOwned(stage.chances.front().reward)) return {};
  const Chance& chance = stage.chances.front();
  return chance.reward.good == Good::Soul
             ? lang.RaidAddInfo(stage.id.number - 1)
             : fmt::format("{} {} ~ {}", lang.SoulStone(), chance.reward.amount, chance.maxAmount);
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
  enter->Bind([this] { EnterStage(); });
}

void StagePanel::Refresh() {
  const Stage shown = StageOf(stage);
  title->SetText(shown.Title());
  story->SetText(shown.Story());
  ShowRequirement(toOpen, shown.OpenRequirement());
  ShowRequirement(toWin, shown.VictoryRequirement());

  const bool isOpen = drask::IsOpen(stage);
  toOpen.text->SetColour(isOpen ? kit::hue::Good : kit::hue::Bad);
  const KindRow& row = RowOf(shown);
  const bool isWon = StageProgress::Instance()->IsWon(stage);
  rewardTitle->SetText((isWon ? row.laterReward : row.firstReward)());
  const std::vector<CardFace> faces = GainsOf(shown);
  constexpr int kOneRow = 4;
  gainRows->SetPlan({.kind = Layout::Kind::Grid, .columns = std::ssize(faces) > kOneRow ? 3 : kOneRow});
  for (size_t i = 0; i < gains.size(); ++i) {
    engine::Show(gains[i], i < faces.size());
    if (i < faces.size()) gains[i]->Show(faces[i]);
  }
  chance->SetText(ChanceText(shown));

  price->SetText(fmt::format("x {}", shown.price.amount));
  enter->SetInteractable(isOpen);
  showOnMap(stage);
  fitToTexts();
}

// Without enough energy the player stays on the map and is offered more.
void StagePanel::EnterStage() {
  SoundManager::Instance()->SPlayUI();
  const bool comesBack = RowOf(StageOf(stage)).comesBack;
  if (!comesBack) Close();
  BeginStage(stage);
  if (comesBack) Close();
}

}  // namespace drask
