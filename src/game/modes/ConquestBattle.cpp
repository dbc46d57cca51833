#include "game/modes/ConquestBattle.h"

#include "game/battle/waves/GroupSpawn.h"
#include "game/intro/DialogManager.h"  // upwards: the talks before and after the battle
#include "game/modes/Fields.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

ConquestBattle::ConquestBattle(StageId stage)
    : StageBattle(State::Conquer, fields::Conquest(), stage), groupsLeft_(landAndEnemies.phases.size()) {}

void ConquestBattle::OnCameraArrived() {
  StageBattle::OnCameraArrived();
  Dialogs::Instance().InfoAlertConquerTextShow(StageOf(stage).Title(), /*duration=*/1.5f, /*fontSize=*/100);
  DialogManager::Instance()->DialogStarter(stage.number, DialogManager::kConquestStart);
}

// ---- Enemies

void ConquestBattle::StartSpawning() {
  for (const EnemyGroup& group : landAndEnemies.phases) EnemySpawner::Instance().AddToRemaining(group);
  RunSpawner(SpawnEnemies());
}

Routine ConquestBattle::SpawnEnemies() {
  constexpr float kFirstGroupDelay = 1.5f;
  co_await Seconds(kFirstGroupDelay);
  EnterState(State::Spawning);
  co_await SpawnGroups([this] { return NextGroup(); });
}

GroupSpawn ConquestBattle::NextGroup() {
  constexpr float kGroupPause = 0.3f;
  GroupSpawn spawn{
      .position = field.landOrigin,
      .rule = {.detectionRange = DetectionRange(), .levelForStats = landAndEnemies.levelForStats},
      .pause = kGroupPause};
  if (groupsLeft_ > 0) spawn.group = &landAndEnemies.phases[--groupsLeft_];
  if (groupsLeft_ == 0) spawn.nextSpawnTime = GroupSpawn::NextSpawnTime::Never;
  return spawn;
}

// In the castle ruin, the enemies see farther: through the gap in its wall.
float ConquestBattle::DetectionRange() const {
  constexpr int kCastleRuin = 10;
  return stage.number == kCastleRuin ? 100 : 50;
}

// ---- The win

void ConquestBattle::Celebrate() { Run(PlayEndConversation(), /*tag=*/"Thanks"); }

Routine ConquestBattle::PlayEndConversation() {
  co_await PanelStack::WaitUntilQuitQuestionCloses();
  DialogManager& conversations = *DialogManager::Instance();
  conversations.onConquerClear = [battle = Ref<ConquestBattle>(this)] {
    if (battle) battle->ShowRewardSoon();
  };
  conversations.DialogStarter(stage.number, DialogManager::kConquestEnd);
}

std::string ConquestBattle::ResultTitle() const { return Lang::Get().ConquerReward(); }

}  // namespace drask
