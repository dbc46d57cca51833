#include "game/modes/DungeonBattle.h"

#include "engine/look/Camera.h"
#include "game/battle/Battles.h"
#include "game/battle/DgManager.h"
#include "game/battle/defenders/FieldDuty.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/waves/Arrival.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/News.h"
#include "game/modes/Fields.h"
#include "game/modes/MarchScreen.h"
#include "game/roster/SideParties.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Curtain.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFirstSeconds = 1.5f;  // before anybody comes
constexpr int kSpawnPoints = 12;       // that lots are drawn for; the commander's is the next
constexpr int kMostThieves = 99;       // alive on a bonus floor
constexpr float kExitReach = 16;

// How the enemies of each dungeon come.
struct Rhythm {
  float pause;  // seconds between two groups
  float sight;
};
constexpr Rhythm kRhythms[] = {{0.3f, 30}, {0.3f, 30}, {2, 60}, {8, 60}, {3, 30}};

const Rhythm& RhythmOf(StageKind kind) {
  return kRhythms[static_cast<size_t>(kind) - static_cast<size_t>(StageKind::Crypt)];
}

EnemySpawner& Spawner() { return EnemySpawner::Instance(); }

// A land's children: the party's entries, the enemies' places, the way on, the place's own eye.
enum Mark { kSpawns = 1, kWayOn = 2, kEye = 3 };

Object* MarksOf(const Battlefield& field, Mark kind) {
  return field.land ? World::Current().pool.Prototype(*field.land).Child(kind) : nullptr;
}

glm::vec3 PlaceOf(const Battlefield& field, Mark kind, int index) {
  return MarksOf(field, kind)->Child(index)->Position() + field.landPlace;
}

// The lens and the light of a place; above the ground there is the sky again.
void SeeLike(const Camera& place) {
  Camera* camera = CameraViews::Instance().MainCamera;
  if (!camera) return;
  camera->isOrthographic = place.isOrthographic;
  camera->orthographicSize = place.orthographicSize;
  camera->hasSky = place.hasSky;
  camera->clear = place.clear;
  camera->lamps = place.lamps;
}

void PlaceChest(const glm::vec3& exit) {
  const Template* chest = DgManager::Instance()->DgBoxPrefab;
  if (!chest) return;
  World::Current().pool.Spawn(*chest, Battles::Instance().BackbuildContainer, [&](Object& box) {
    box.SetPosition(exit - glm::vec3(0, 0, 1.8f));  // before the steps of the gate
    box.SetLocalScale(2);
  });
}

}  // namespace

DungeonBattle::DungeonBattle(StageId stage, int level)
    : StageBattle(State::Dungeon, fields::Dungeon(), stage, StageFields::Instance()->At(stage, level)),
      level(level) {}

bool DungeonBattle::IsDeep() const {
  return stage.kind == StageKind::Crypt || stage.kind == StageKind::Desert;
}

// ---- The way in

void DungeonBattle::Arrive() {
  StageProgress& progress = *StageProgress::Instance();
  progress.fought = stage;
  progress.dgLevel = level;
  SideParties& party = SideParties::Instance();
  FieldUnits& units = FieldUnits::Instance();
  TroopOrders& orders = TroopOrders::Instance();
  Hide(units.CastleTroopContainer);
  Hide(units.TroopContainer);
  if (level == 1) {
    party.ResetHeroesD();
    FightOnFoot(units.dungeonTroop);
  } else {
    party.MoveHeroesD();
  }
  orders.UnitIndexing();
  AwayBattle::Arrive();
  if (const Object* eye = MarksOf(field, kEye)) SeeLike(*eye->Get<Camera>());
  if (stage.kind == StageKind::Crypt && level == StageOf(stage).levels) PlaceChest(PlaceOf(field, kWayOn, 0));

  ShowPlace([this] { return PlaceName(' '); });
  ShowUntilEnd(MarchScreen::Instance()->clock);
  MarchScreen::Instance()->time->SetText(SecondToTime(field.limit));
  SoundManager::Instance()->DgEnterSound();
  SoundManager::Instance()->DgBGMSound(DungeonOf(stage.kind));
}

std::string DungeonBattle::PlaceName(char gap) const {
  if (stage.kind == StageKind::Bonus)
    return fmt::format("{}{}{}", Lang::Get().BonusZone(), gap, stage.number);
  return fmt::format("{}{}{} - {}", StageOf(stage).Title(), gap, stage.number, level);
}

// ---- Who comes

void DungeonBattle::SetView() {
  StageBattle::SetView();
  Dialogs::Instance().InfoAlertDgTextShow(PlaceName('\n'), 2, 100);
  ShowUntilEnd(Spawner().MonsterNumDg);
  StartClock(MarchScreen::Instance()->time);
}

void DungeonBattle::TakePlaces() {
  AwayBattle::TakePlaces();
  FieldUnits::Instance().ToggleHeroesScript(true);
}

void DungeonBattle::Play() {
  Spawner().ShowEnemyLevel(EnemyLevel(stage, level));
  Spawner().AddToRemaining({});  // nobody so far: the run before is still on the board
  if (IsDeep())
    for (const EnemyGroup& group : place.phases) Spawner().AddToRemaining(group);
  RunSpawner(Spawn());
}

Routine DungeonBattle::Spawn() {
  co_await Seconds(kFirstSeconds);
  if (stage.kind == StageKind::Fortress) SendCommander();
  co_await SendGroups([this] { return IsDeep() ? NextWaiting() : NextDrawn(); });
}

void DungeonBattle::SendCommander() {
  const Arrival arrival = Prepare(&place.phases.back(), kSpawnPoints);
  Spawner().SpawnGroup(*arrival.group, arrival.place, arrival.rule);
  EndSpawning();  // his escort makes no difference
}

Arrival DungeonBattle::Prepare(const EnemyGroup* group, int spawnPoint) {
  const Rhythm& rhythm = RhythmOf(stage.kind);
  Arrival arrival{.group = group, .place = PlaceOf(field, kSpawns, spawnPoint), .pause = rhythm.pause};
  arrival.rule = {.detectionRange = rhythm.sight,
                  .worth = place.worth + static_cast<int>(place.worthAGroup * static_cast<float>(sent_)),
                  .outlined = stage.kind == StageKind::Trial ? Outlined::Flyers : Outlined::BossesToo,
                  .wakes = stage.kind != StageKind::Bonus};
  Spawner().ShowEnemyLevel(EnemyLevel(stage, level, sent_));
  if (!IsDeep()) Spawner().AddToRemaining(*group);
  ++sent_;
  return arrival;
}

Arrival DungeonBattle::NextWaiting() {
  if (sent_ >= std::ssize(place.phases)) return {.then = Arrival::Then::Nobody};
  return Prepare(&place.phases[sent_], sent_);
}

Arrival DungeonBattle::NextDrawn() {
  const int alive = Spawner().numOfSpawn - Spawner().NumDeathEnemy - Spawner().NumBossEnemy;
  if (stage.kind == StageKind::Bonus && alive > kMostThieves) return {.pause = RhythmOf(stage.kind).pause};
  return Prepare(DrawGroup(), World::Current().random.Int(kSpawnPoints));
}

const EnemyGroup* DungeonBattle::DrawGroup() const {
  Random& random = World::Current().random;
  const int groups = static_cast<int>(place.phases.size());
  if (stage.kind == StageKind::Bonus) return &place.phases[random.Int(10) == 0 ? 1 : 0];  // a fat one
  return &place.phases[random.Int(stage.kind == StageKind::Fortress ? groups - 1 : groups)];
}

// ---- The end

bool DungeonBattle::IsWon() const {
  if (stage.kind == StageKind::Fortress) return TargetLists::Instance().spawnedBossMobList.empty();
  return StageBattle::IsWon() && IsAtExit();
}

bool DungeonBattle::IsAtExit() const {
  const TroopOrders& party = TroopOrders::Instance();
  return glm::distance(PlaceOf(field, kWayOn, 0), glm::vec3(party.c2, 0, party.c)) < kExitReach;
}

// The trial and the bonus floors have been endured. Anywhere else nobody comes back, unless the party stands
// at the exit and only waits until the last enemy, who has just fallen, is gone.
void DungeonBattle::TimeIsUp() {
  if (IsDeep() && TargetLists::Instance().IsEmpty() && IsAtExit()) return;
  if (!IsDeep() && stage.kind != StageKind::Fortress) return Win();
  for (const FieldUnits::Unit& hero : FieldUnits::Instance().dungeonTroop)
    if (auto* health = hero && hero->IsActive() ? hero->Get<HPController>() : nullptr) health->ForceDeath();
}

void DungeonBattle::Won() {
  if (level < StageOf(stage).levels) return GoOn();
  News::Instance().deeds.Call(Deed::ClearedDungeon, 1);
  StageBattle::Won();
  // The commander's escort falls with him; from those who were endured the winners are free.
  std::vector<EnemyHpController*> left;
  Spawner().EnemyContainer->CollectInChildren(left);
  for (EnemyHpController* enemy : left)
    stage.kind == StageKind::Fortress ? enemy->ForceDeath() : enemy->Vanish();
}

// A level is a battle of its own. The way home leads from the last one, whose result tells of the whole
// floor.
void DungeonBattle::GoOn() {
  Curtain::Instance()->Behind([before = Ref<DungeonBattle>(this)] {
    if (!before || Battles::Instance().Running() != before) return;  // left meanwhile
    const std::vector<Ref<Panel>> way = before->sheets;
    const int levelAtEntrance = before->levelBefore;
    auto& next = Battles::Instance().Prepare<DungeonBattle>(StageId(before->stage), before->level + 1);
    next.sheets = way;
    next.levelBefore = levelAtEntrance;
    next.Begin();
  });
}

// Whoever still lies there has fallen too.
Tally DungeonBattle::Earned() const {
  Tally tally{.enemies = Spawner().NumDeathEnemy, .bosses = Spawner().NumBossEnemy};
  std::vector<EnemyHpController*> enemies;
  Spawner().EnemyContainer->CollectInChildren(enemies);
  for (const EnemyHpController* enemy : enemies)
    if (enemy->isDead) ++(enemy->IsBoss() ? tally.bosses : tally.enemies);
  return tally;
}

std::string DungeonBattle::ResultTitle() const { return Lang::Get().DungeonRewards(); }

void DungeonBattle::Return() {
  SideParties::Instance().DespawnDungeonHeroes();
  SeeLike(Camera());
  StageBattle::Return();
}

}  // namespace drask
