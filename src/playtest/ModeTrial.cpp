#include "ModeTrial.h"

#include "EvenPlayer.h"
#include "Frame.h"
#include "SeedTrial.h"
#include "WayFinder.h"
#include "content/scenes/Scenes.h"
#include "content/waves/StageGroups.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/modes/Expedition.h"
#include "game/modes/TownDefense.h"
#include "game/roster/Parties.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMaxBattleSeconds = 700;  // game seconds

// To add a kind of battle, add a row to kModes.
struct Mode {
  const char* name;
  std::array<int, 3> stages;         // the first, one in the middle and the last; 0 where there are fewer
  int (*recommendedDay)(int stage);  // the day of the main game on which a player can win it
  void (*prepare)(int day);          // gives the player what he owns on that day
  void (*start)(int stage);
};

bool HasStage(const Mode& mode, int stage) { return stage >= 1 && stage <= std::ranges::max(mode.stages); }

// Fills the party with common heroes of all classes, as strong as on that day, but without items.
void FillParty(const Party& party, int day) {
  constexpr float kLevelsPerDay = 0.45f;
  constexpr int kDaysPerStar = 110;
  int slot = 0;
  for (int indexInClass = 0; indexInClass < party.slotCount && slot < party.slotCount; ++indexInClass)
    for (int heroType = 0; heroType < 3 && slot < party.slotCount; ++heroType) {
      int heroesToSkip = indexInClass;
      for (HeroData& hero : Roster::Instance().heroDatas.Items()) {
        if (hero.rareness != 0 || hero.heroType != heroType || heroesToSkip-- > 0) continue;
        hero.isHave = true;
        hero.level = std::max(1, static_cast<int>(kLevelsPerDay * static_cast<float>(day)));
        hero.star = std::min(5, 1 + day / kDaysPerStar);
        hero.placedIdx[party.deck()] = slot++;
        break;
      }
    }
}

void PrepareTown(int day) {
  FillParty(kTownParty, day);
  TdManager& town = *TdManager::Instance();
  const int level = TownDayOf(day);
  town.TdSpearLv = town.TdShieldLv = town.TdCavalryLv = town.TdArcherLv = town.TdMageLv = level;
  town.guardianStatueLv.fill(level);
}
void StartTown(int stage) {
  StageProgress::Instance()->currentTnum = StageProgress::Instance()->lastTnum = stage - 1;
  TownDefense::TDefenseStart();
}

void PrepareDungeon(int day) { FillParty(kDungeonParty, day); }

template <StageKind kind>
void StartFloor(int floor) {
  StageProgress& progress = *StageProgress::Instance();
  progress.dgStage = DungeonOf(kind);
  progress.SetDgFloor(floor - 1 + (kind == StageKind::Bonus ? StageProgress::kFirstBonusFloor : 0));
  PrepareStage({kind, floor});
  Battles::Instance().Running()->Start();
}

constexpr Mode kModes[] = {
    {"town", {1, 100, 200}, CastleDayOf, PrepareTown, StartTown},
    {"crypt",
     {1, 10, 20},
     [](int floor) { return 108 + 42 * floor; },
     PrepareDungeon,
     StartFloor<StageKind::Crypt>},
    {"desert",
     {1, 10, 20},
     [](int floor) { return 160 + 40 * floor; },
     PrepareDungeon,
     StartFloor<StageKind::Desert>},
    {"trial",
     {1, 2, 3},
     [](int floor) { return 150 + 100 * floor; },
     PrepareDungeon,
     StartFloor<StageKind::Trial>},
    {"fortress",
     {1, 2, 3},
     [](int floor) {
       constexpr std::array kDays{350, 500, 700};
       static_assert(kDays.size() == kDungeonFloors[3]);
       return kDays[floor - 1];
     },
     PrepareDungeon,
     StartFloor<StageKind::Fortress>},
    {"bonus", {1, 2}, [](int) { return 150; }, PrepareDungeon, StartFloor<StageKind::Bonus>}};

int CountPartyMembers() {
  const Object* party = FieldUnits::Instance().PartyContainer();
  return static_cast<int>(std::ranges::count_if(party->Children(), &Object::IsActive));
}

// The first straight part of the party's way around corners. `offset` leads from the party to the nearest
// enemy; if it is 0, there is none, and the way goes to the exit.
glm::vec3 WayThroughRooms(const glm::vec3& partyMiddle, glm::vec3 offset) {
  static Ref<const Battle> lastBattle;
  static std::optional<WayFinder> wayFinder;
  const Battle* battle = Battles::Instance().Running();
  const Battlefield& field = battle->field;
  if (lastBattle.Get() != battle || !wayFinder) wayFinder.emplace(field.landOrigin);
  lastBattle = battle;
  if (offset == glm::vec3(0)) {
    constexpr int kExitsChild = 2;
    const Object& exits = *World::Current().pool.Prototype(*field.land).Child(kExitsChild);
    if (exits.ChildCount() == 0) return {};                   // the party has to hold its position
    if (battle->remainTime > field.timeLimit - 4) return {};  // the first enemies are still to come
    offset = exits.Child(0)->Position() + field.landOrigin - partyMiddle;
  }
  return wayFinder->NextPoint(partyMiddle, partyMiddle + offset) - partyMiddle;
}

Outcome Play(const Mode& mode, int stage, int day, int seed) {
  World world;
  world.random.Seed(static_cast<uint64_t>(1000 * seed + stage));
  OpenGame(world);
  world.LoadScene(kPlayScene);
  for (int i = 0; i < 100; ++i) world.Advance(kFrame);
  ArriveAtDay(day);
  ViewChanges::Instance().MoveToTownDirect();
  mode.prepare(day);
  mode.start(stage);
  // A dungeon's floor can take several successive battles; only the last one leaves pending rewards.
  Ref<Battle> battle = Battles::Instance().Running();
  const auto isOver = [&] {
    return battle->state == Battle::State::Die ||
           (battle->state == Battle::State::Clear && !battle->PendingRewards().empty());
  };
  if (!battle) return fmt::print("{} {} does not begin\n", mode.name, stage), Outcome();
  const int membersAtStart = CountPartyMembers();
  float seconds = 0;
  int membersLeft = membersAtStart;
  for (; seconds < kMaxBattleSeconds && !isOver(); seconds += kFrame) {
    membersLeft = CountPartyMembers();
    Steer();
    world.Advance(kFrame);
    battle = Battles::Instance().Running();
  }
  Outcome outcome{.isWon = isOver() && battle->state == Battle::State::Clear,
                  .seconds = seconds,
                  .defendersLeft = membersLeft,
                  .defendersAtStart = membersAtStart};
  outcome.AddRewards(battle->PendingRewards());
  return outcome;
}

bool TryStage(const Mode& mode, int stage, int day) {
  return TrySeeds(fmt::format("{} {}", mode.name, stage), day,
                  [&](int seed) { return Play(mode, stage, day, seed); });
}

}  // namespace

// The party moves on as soon as at most a third of it fights.
void Steer() {
  const Object* party = FieldUnits::Instance().PartyContainer();
  glm::vec3 middle{0};
  int fightingCount = 0, count = 0;
  for (const Object* unit : party->Children()) {
    const auto* mover = unit->Get<TankerMoveController>();
    if (!unit->IsActive() || !mover) continue;
    middle += unit->Position(), ++count;
    fightingCount += mover->heroState == MoveBase::HeroState::Attacking;
  }
  glm::vec2& directionKeys = Interface::Instance()->directionKeys;
  directionKeys = {};
  if (count == 0 || 3 * fightingCount > count) return;
  middle /= static_cast<float>(count);
  glm::vec3 offset{0};
  float nearest = std::numeric_limits<float>::max();
  const TargetLists& enemies = TargetLists::Instance();
  for (const EnemyList* list : {&enemies.spawnedMobList, &enemies.spawnedBossMobList})
    for (const auto& enemy : *list) {
      if (!enemy) continue;  // the battle has ended, and its enemies are gone
      if (const float distance = glm::distance(enemy->Position(), middle); distance < nearest)
        nearest = distance, offset = enemy->Position() - middle;
    }
  constexpr float kAttackDistance = 9;  // the party attacks nearer enemies by itself
  const Battlefield& field = Battles::Instance().field();
  if (field.hasDungeonRules) offset = WayThroughRooms(middle, offset);
  if (offset == glm::vec3(0) || nearest < kAttackDistance) return;
  offset = glm::normalize(offset);
  // In the town, the camera looks from the side.
  const bool inTown = field.party == Battlefield::Party::TownDefenders;
  directionKeys = inTown ? glm::vec2(offset.z, -offset.x) : glm::vec2(offset.x, offset.z);
}

int RecommendedDayForDungeonOrTown(const std::string& kind, int stage) {
  const auto* mode = std::ranges::find(kModes, kind, &Mode::name);
  return mode == std::end(kModes) ? 0 : mode->recommendedDay(stage);
}

bool BeginMode(const std::string& kind, int stage) {
  const auto* mode = std::ranges::find(kModes, kind, &Mode::name);
  if (mode == std::end(kModes) || !HasStage(*mode, stage)) return false;
  mode->prepare(mode->recommendedDay(stage));
  mode->start(stage);
  return Battles::Instance().Running();
}

int TryModes(const std::vector<std::string>& args) {
  const auto number = [&](size_t index) { return args.size() > index ? std::stoi(args[index]) : 0; };
  if (!args.empty() && std::ranges::find(kModes, args[0], &Mode::name) == std::end(kModes))
    return fmt::print("{} does not exist\n", args[0]), 2;
  bool allWon = true;
  for (const Mode& mode : kModes) {
    if (!args.empty() && args[0] != mode.name) continue;
    for (const int stage :
         number(1) ? std::vector{number(1)} : std::vector<int>(mode.stages.begin(), mode.stages.end())) {
      if (stage == 0) continue;
      if (!HasStage(mode, stage)) return fmt::print("{} {} does not exist\n", mode.name, stage), 2;
      const int day = number(2) ? number(2) : mode.recommendedDay(stage);
      allWon = TryStage(mode, stage, day) && allWon;
      // How a weaker party fares is printed for comparison only.
      if (!number(2)) TryStage(mode, stage, day * 2 / 3);
    }
  }
  return allWon ? 0 : 1;
}

}  // namespace drask
