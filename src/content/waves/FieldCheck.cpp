#include "content/waves/FieldCheck.h"

#include <set>

#include "content/units/UnitTemplates.h"
#include "game/stages/Stage.h"

namespace content {

using namespace drask;

namespace {

bool NeedsWall(EnemyBehaviour behaviour) {
  return behaviour == EnemyBehaviour::StraightToCastle || behaviour == EnemyBehaviour::FlyingStraightToCastle;
}

}  // namespace

bool CanFightAwayFromCastle(const engine::Template& unit) {
  static const auto unfitTemplates = [] {
    std::set<const engine::Template*> templates;
    for (int kind = 0; kind < kEnemyKinds; ++kind)
      for (int i = 0; i < kEnemyRoles; ++i) {
        const auto role = static_cast<EnemyRole>(i);
        const EnemyBehaviour behaviour = EnemyRowOf(kind, role).behaviour;
        if (NeedsWall(behaviour) || Flies(behaviour)) templates.insert(&EnemyTemplate(kind, role));
      }
    // Flying bosses are no problem: units on the ground can reach them.
    for (int boss = 0; boss < kBosses; ++boss)
      if (NeedsWall(BossRowOf(boss).behaviour)) templates.insert(&BossTemplate(boss));
    return templates;
  }();
  return !unfitTemplates.contains(&unit);
}

std::vector<std::string> FindEnemiesUnfitForTheirStage() {
  constexpr const char* kKindNames[kStageKinds] = {"Conquest", "Raid",  "Event",    "Siege", "Crypt",
                                                   "Desert",   "Trial", "Fortress", "Bonus", "Town"};
  std::vector<std::string> lines;
  const LandAndEnemiesTable& table = *LandAndEnemiesTable::Instance();
  for (int kind = 0; kind < kStageKinds; ++kind) {
    if (!table.makeLandsAndEnemies[kind]) continue;
    for (int number = 1; number <= StageCount(static_cast<StageKind>(kind)); ++number) {
      std::set<std::string> misplacedUnits;
      for (const LandAndEnemies& battle : table.makeLandsAndEnemies[kind](number))
        for (const EnemyGroup& group : battle.phases)
          for (const EnemyGroup::Member& member : group.members)
            if (!CanFightAwayFromCastle(*member.unit)) misplacedUnits.insert(member.unit->name);
      for (const std::string& unitName : misplacedUnits)
        lines.push_back(
            fmt::format("{} {} sends {}, who can't fight there.", kKindNames[kind], number, unitName));
    }
  }
  return lines;
}

}  // namespace content
