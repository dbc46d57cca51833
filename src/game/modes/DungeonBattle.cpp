#include "game/modes/DungeonBattle.h"

#include "engine/look/Camera.h"
#include "game/battle/Battles.h"
#include "game/battle/DgManager.h"
#include "game/battle/defenders/FieldDuty.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/GameSignals.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/Fields.h"
#include "game/roster/SideParties.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFirstGroupDelay = 1.5f;  // seconds
constexpr int kSpawnPoints = 12;          // for random groups; the fortress's boss has the point after these
constexpr int kMaxGoblins = 99;           // while a bonus floor has more than these, no new ones are spawned
constexpr float kExitReach = 16;

// How the enemy groups of a dungeon spawn. One row for each StageKind from Crypt to Bonus.
struct GroupSettings {
  float pause;  // seconds between two groups
  float detectionRange;
};
constexpr GroupSettings kGroupSettings[] = {{0.3f, 30}, {0.3f, 30}, {2, 60}, {8, 60}, {3, 30}};

const GroupSettings& GroupSettingsOf(StageKind kind) {
  return kGroupSettings[static_cast<size_t>(kind) - static_cast<size_t>(StageKind::Crypt)];
}

EnemySpawner& Spawner() { return EnemySpawner::Instance(); }

// Children of a land's template. Child 0 holds the party's start positions.
enum LandPart { kSpawns = 1, kExit = 2, kCamera = 3 };

Object* LandPartOf(const Battlefield& field, LandPart part) {
  return field.land ? World::Current().pool.Prototype(*field.land).Child(part) : nullptr;
}

glm::vec3 PositionOf(const Battlefield& field, LandPart part, int index) {
  return LandPartOf(field, part)->Child(index)->Position() + field.landOrigin;
}

// Copies a dungeon's projection, background and lights to the main camera. A default camera brings back the
// sky.
void ApplyCamera(const Camera& source) {
  Camera* camera = CameraViews::Instance().MainCamera;
  if (!camera) return;
  camera->isOrthographic = source.isOrthographic;
  camera->orthographicSize = source.orthographicSize;
  camera->hasSky = source.hasSky;
  camera->clearColour = source.clearColour;
  camera->sceneLightOverride = source.sceneLightOverride;
}

void PlaceChest(const glm::vec3& exit) {
  const Template* chest = DgManager::Instance()->DgBoxPrefab;
  if (!chest) return;
  World::Current().pool.Spawn(*chest, Battles::Instance().BackbuildContainer, [&](Object& box) {
    box.SetPosition(exit - glm::vec3(0, 0, 1.8f));  // in front of the exit's steps
    box.SetLocalScale(2);
  });
}

}  // namespace

DungeonBattle::DungeonBattle(StageId stage, int battleInStage)
    : StageBattle(State::Dungeon, fields::Dungeon(), stage,
                  LandAndEnemiesTable::Instance()->At(stage, battleInStage)),
      battleInStage(battleInStage) {}

bool DungeonBattle::HasSeveralBattles() const {
  return stage.kind == StageKind::Crypt || stage.kind == StageKind::Desert;
}

// ---- Arrival

void DungeonBattle::SetUpField() {
  StageProgress& progress = *StageProgress::Instance();
  progress.lastEnteredStage = stage;
  progress.dgLevel = battleInStage;
  SideParties& party = SideParties::Instance();
  FieldUnits& units = FieldUnits::Instance();
  TroopOrders& orders = TroopOrders::Instance();
  Hide(units.CastleTroopContainer);
  Hide(units.TroopContainer);
  if (battleInStage == 1) {
    party.ResetHeroesD();
    ReviveForField(units.dungeonTroop);
  } else {
    party.MoveHeroesD();
  }
  orders.UnitIndexing();
  AwayBattle::SetUpField();
  if (const Object* camera = LandPartOf(field, kCamera)) ApplyCamera(*camera->Get<Camera>());
  if (stage.kind == StageKind::Crypt && battleInStage == StageOf(stage).battleCount)
    PlaceChest(PositionOf(field, kExit, 0));

  ShowStageName([this] { return StageName(' '); });
  ShowUntilEnd(AwayBattleScreen::Instance()->clock);
  AwayBattleScreen::Instance()->clockText->SetText(SecondToTime(field.timeLimit));
  SoundManager::Instance()->DgEnterSound();
  SoundManager::Instance()->DgBGMSound(DungeonOf(stage.kind));
}

std::string DungeonBattle::StageName(char charAfterTitle) const {
  if (stage.kind == StageKind::Bonus)
    return fmt::format("{}{}{}", Lang::Get().BonusZone(), charAfterTitle, stage.number);
  return fmt::format("{}{}{} - {}", StageOf(stage).Title(), charAfterTitle, stage.number, battleInStage);
}

// ---- Enemies

void DungeonBattle::ShowBattleInterface() {
  StageBattle::ShowBattleInterface();
  Dialogs::Instance().InfoAlertDgTextShow(StageName('\n'), /*duration=*/2, /*fontSize=*/100);
  ShowUntilEnd(Spawner().MonsterNumDg);
  StartClock(AwayBattleScreen::Instance()->clockText);
}

void DungeonBattle::StartFight() {
  AwayBattle::StartFight();
  FieldUnits::Instance().ToggleHeroesScript(true);
}

void DungeonBattle::StartSpawning() {
  Spawner().SetEnemyLevel(EnemyLevel(stage, battleInStage));
  Spawner().AddToRemaining({});  // adds no enemies, only resets the counter on the screen
  if (HasSeveralBattles())
    for (const EnemyGroup& group : landAndEnemies.phases) Spawner().AddToRemaining(group);
  RunSpawner(Spawn());
}

Routine DungeonBattle::Spawn() {
  co_await Seconds(kFirstGroupDelay);
  if (stage.kind == StageKind::Fortress) SpawnFortressBoss();
  co_await SpawnGroups([this] { return HasSeveralBattles() ? NextGroupInOrder() : NextRandomGroup(); });
}

void DungeonBattle::SpawnFortressBoss() {
  const GroupSpawn spawn = PrepareSpawn(&landAndEnemies.phases.back(), kSpawnPoints);
  Spawner().SpawnGroup(*spawn.group, spawn.position, spawn.rule);
  StartWinChecks();  // more groups come, but the battle is won once the boss is dead
}

GroupSpawn DungeonBattle::PrepareSpawn(const EnemyGroup* group, int spawnPoint) {
  const GroupSettings& settings = GroupSettingsOf(stage.kind);
  GroupSpawn spawn{
      .group = group, .position = PositionOf(field, kSpawns, spawnPoint), .pause = settings.pause};
  spawn.rule = {.detectionRange = settings.detectionRange,
                .levelForStats =
                    landAndEnemies.levelForStats +
                    static_cast<int>(landAndEnemies.extraLevelsPerGroup * static_cast<float>(spawnedGroups_)),
                .outlined = stage.kind == StageKind::Trial ? Outlined::Flyers : Outlined::FlyersAndBosses,
                .startsLyingDown = stage.kind != StageKind::Bonus};
  // Only shown to the player: the enemies' stats are computed from `levelForStats`.
  Spawner().SetEnemyLevel(EnemyLevel(stage, battleInStage, spawnedGroups_));
  if (!HasSeveralBattles()) Spawner().AddToRemaining(*group);
  ++spawnedGroups_;
  return spawn;
}

GroupSpawn DungeonBattle::NextGroupInOrder() {
  if (spawnedGroups_ >= std::ssize(landAndEnemies.phases))
    return {.nextSpawnTime = GroupSpawn::NextSpawnTime::Never};
  return PrepareSpawn(&landAndEnemies.phases[spawnedGroups_], spawnedGroups_);
}

GroupSpawn DungeonBattle::NextRandomGroup() {
  // NumDeathEnemy and NumBossEnemy don't include killed enemies whose bodies are still on the field.
  const int enemiesOnField = Spawner().numOfSpawn - Spawner().NumDeathEnemy - Spawner().NumBossEnemy;
  if (stage.kind == StageKind::Bonus && enemiesOnField > kMaxGoblins)
    return {.pause = GroupSettingsOf(stage.kind).pause};  // nothing is spawned now
  return PrepareSpawn(RandomGroup(), World::Current().random.Int(kSpawnPoints));
}

const EnemyGroup* DungeonBattle::RandomGroup() const {
  Random& random = World::Current().random;
  const int groups = static_cast<int>(landAndEnemies.phases.size());
  if (stage.kind == StageKind::Bonus)
    return &landAndEnemies.phases[random.Int(10) == 0 ? 1 : 0];  // 1: a fat goblin
  // The last group of the fortress is its boss, who is spawned only once.
  return &landAndEnemies.phases[random.Int(stage.kind == StageKind::Fortress ? groups - 1 : groups)];
}

// ---- The end

bool DungeonBattle::IsWon() const {
  if (stage.kind == StageKind::Fortress) return TargetLists::Instance().spawnedBossMobList.empty();
  return StageBattle::IsWon() && IsAtExit();
}

bool DungeonBattle::IsAtExit() const {
  const TroopOrders& party = TroopOrders::Instance();  // c2 and c: x and z of the party's middle
  return glm::distance(PositionOf(field, kExit, 0), glm::vec3(party.c2, 0, party.c)) < kExitReach;
}

// Wins trial and bonus floors. Elsewhere the party dies, unless it stands at the exit and only waits until
// the last enemy's body has vanished.
void DungeonBattle::OnTimeLimit() {
  if (HasSeveralBattles() && TargetLists::Instance().IsEmpty() && IsAtExit()) return;
  if (!HasSeveralBattles() && stage.kind != StageKind::Fortress) return Win();
  for (const FieldUnits::ObjectRef& hero : FieldUnits::Instance().dungeonTroop)
    if (auto* health = hero && hero->IsActive() ? hero->Get<HPController>() : nullptr) health->ForceDeath();
}

void DungeonBattle::OnWon() {
  if (battleInStage < StageOf(stage).battleCount) return StartNextBattle();
  GameSignals::Instance().questActionDone.Call(QuestAction::ClearedDungeon, 1);
  StageBattle::OnWon();
  // In the fortress the remaining enemies die with their boss; on other floors they vanish.
  std::vector<EnemyHpController*> remaining;
  Spawner().EnemyContainer->CollectInChildren(remaining);
  for (EnemyHpController* enemy : remaining)
    stage.kind == StageKind::Fortress ? enemy->ForceDeath() : enemy->Vanish();
}

// The next battle gets the panels that open again after the floor's last battle. It also gets the player's
// level from before the floor's first battle, because the result panel shows all levels that the player has
// gained on the floor.
void DungeonBattle::StartNextBattle() {
  ScreenFade::Instance()->RunWhileDark([current = Ref<DungeonBattle>(this)] {
    if (!current || Battles::Instance().Running() != current) return;  // the player has left the dungeon
    const std::vector<Ref<Panel>> panels = current->panelsBefore;
    const int playerLevelAtEntrance = current->playerLevelBefore;
    auto& nextBattle =
        Battles::Instance().Prepare<DungeonBattle>(StageId(current->stage), current->battleInStage + 1);
    nextBattle.panelsBefore = panels;
    nextBattle.playerLevelBefore = playerLevelAtEntrance;
    nextBattle.Begin();
  });
}

// The killed enemies, including those whose bodies are still on the field.
BattleResults DungeonBattle::GetBattleResults() const {
  BattleResults results{.enemies = Spawner().NumDeathEnemy, .bosses = Spawner().NumBossEnemy};
  std::vector<EnemyHpController*> enemies;
  Spawner().EnemyContainer->CollectInChildren(enemies);
  for (const EnemyHpController* enemy : enemies)
    if (enemy->isDead) ++(enemy->IsBoss() ? results.bosses : results.enemies);
  return results;
}

std::string DungeonBattle::ResultTitle() const { return Lang::Get().DungeonRewards(); }

void DungeonBattle::RestoreAfterBattle() {
  SideParties::Instance().DespawnDungeonHeroes();
  ApplyCamera(Camera());
  StageBattle::RestoreAfterBattle();
}

}  // namespace drask
