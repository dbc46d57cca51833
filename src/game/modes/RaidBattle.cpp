#include "game/modes/RaidBattle.h"

#include "engine/animation/Animator.h"
#include "game/battle/Battles.h"
#include "game/battle/units/StatController.h"
#include "game/core/DraskNames.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/GameSignals.h"
#include "game/core/ShowText.h"
#include "game/core/UnitNames.h"
#include "game/modes/BossHud.h"
#include "game/modes/Fields.h"
#include "game/sound/SoundManager.h"
#include "game/stages/LandAndEnemies.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kDetectionRange = 50;  // how far a boss sees the player's units

// One raid is against nine bosses, the mercenaries. Seconds until each of them attacks: 8 for a
// shieldman, 5 for an archer, 0 for a mage. All at once would overrun an army.
constexpr float kMercenarySeconds[] = {8, 8, 8, 5, 5, 0, 0, 5, 0};

Battlefield FieldOfRaid(StageId stage) {
  Battlefield field = fields::Raid(StageOf(stage).seconds);
  const LandAndEnemies landAndEnemies = LandAndEnemiesTable::Instance()->At(stage);
  if (!landAndEnemies.phases.empty() && landAndEnemies.phases.front().members.size() > 1)
    field.camera = fields::kManyBossesCamera;
  return field;
}

}  // namespace

RaidBattle::RaidBattle(StageId stage) : RaidBattle(State::Raid, FieldOfRaid(stage), stage) {}

void RaidBattle::SetUpField() {
  StageBattle::SetUpField();
  if (!landAndEnemies.phases.empty()) bossContainer = SpawnStageGroup(landAndEnemies.phases.front(), 0);
  if (bossContainer)
    for (Object* boss : bossContainer->Children()) Run(introAnimator(boss), "Intro");
  BossHud& bossHud = *BossHud::Instance();
  ShowUntilEnd(bossHud.root);
  bossHud.ShowFullHealth(bossContainer);
  ShowText(bossHud.RaidTime, SecondToTime(field.timeLimit));
  if (stage.kind == StageKind::Raid && stage.number >= raid::FireDragon &&
      stage.number <= raid::BlackDragon && bossContainer)
    Run(PlayDragonLanding(bossContainer->Child(0)->Position()), "Entrance");
}

// Plays the boss's threatening animation until the start button is pressed, but at most for a few seconds.
Routine RaidBattle::introAnimator(Ref<Object> boss) {
  constexpr float kSeconds = 6;
  const auto setIntro = [&boss](bool on) {
    if (auto* animator = boss ? boss->Get<Animator>() : nullptr) animator->SetBool(UnitNames::ANIM_INTRO, on);
  };
  setIntro(true);
  for (float secondsLeft = kSeconds; secondsLeft > 0 && Battles::Instance().isWaiting();
       secondsLeft -= World::Current().clock.delta)
    co_await NextFrame();
  setIntro(false);
}

// A dragon is heard before it has landed.
Routine RaidBattle::PlayDragonLanding(glm::vec3 position) {
  SoundManager& sound = *SoundManager::Instance();
  co_await Seconds(1);
  sound.DragonRoarSound();
  ShowEffect(EffectTemplates::DebrisEffect2, position + glm::vec3(0, 1, 0));
  co_await Seconds(3);
  sound.DragonLandSound();
  ShowEffect(EffectTemplates::DebrisEffect2, position);
  co_await Seconds(3);
  sound.DragonRoarSound();
}

// SetUpField has already spawned the bosses: this lets them attack.
void RaidBattle::StartSpawning() {
  const bool isStaggered = stage == StageId{StageKind::Raid, raid::FanaticMercenaries};
  if (bossContainer)
    for (size_t i = 0; i < bossContainer->ChildCount(); ++i)
      Run(Wake(bossContainer->Child(i),
               isStaggered && i < std::size(kMercenarySeconds) ? kMercenarySeconds[i] : 0),
          "Wake");
  StartWinChecks();
}

Routine RaidBattle::Wake(Ref<Object> boss, float seconds) {
  if (seconds > 0) co_await Seconds(seconds);
  auto* stats = boss ? boss->Get<StatController>() : nullptr;
  if (!stats) co_return;
  // An event's boss can't walk: it attacks only what comes into its range.
  stats->baseDetectinRange = stage.kind == StageKind::Event ? stats->finalAttackRange : kDetectionRange;
  stats->statControllerUpdate();
}

void RaidBattle::OnWon() {
  GameSignals::Instance().questActionDone.Call(QuestAction::FinishedRaid, 1);
  StageBattle::OnWon();
}

std::string RaidBattle::ResultTitle() const { return Lang::Get().RaidReward(); }

}  // namespace drask
