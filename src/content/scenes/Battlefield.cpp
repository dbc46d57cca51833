#include "content/scenes/Battlefield.h"

#include "content/dungeons/DungeonWaves.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/skills/SkillTemplates.h"
#include "content/units/TintedEffects.h"
#include "content/units/UnitEffects.h"
#include "content/units/UnitMotion.h"
#include "content/units/UnitTemplates.h"
#include "content/waves/StageGroups.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/DgManager.h"
#include "game/battle/RunForLive.h"
#include "game/battle/enemies/DiePos.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/skills/SkillsInBattle.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

// Walkable: from the town through the gate to the field's end. Not walkable: the castle's walls on both sides
// of the gate.
constexpr NavBox kGround[] = {
    {{-36, -1, -75}, {37, 0, 98}},
    {{-36, 0, -13}, {-3, 8, 0}, false},
    {{3, 0, -13}, {37, 8, 0}, false},
};

constexpr glm::vec3 kSpawnPoints[] = {{-1, 0, 57}, {1, 0, 57}, {0, 0, 56}};

// Dead archers and mages beside the broken supply carts that they guarded, away from the path of the armies.
void AddDeadCartGuards(Object& field) {
  constexpr glm::vec3 kPositions[] = {
      {-30, 0, 38}, {-34, 0, 44}, {-29.5f, 0, 43.5f}, {38.5f, 0, 35}, {34, 0, 30}};
  for (size_t i = 0; i < std::size(kPositions); ++i) {
    Object& guard = field.AddChild("Fallen");
    guard.SetPosition(kPositions[i]);
    guard.LookAt(kPositions[(i + 2) % std::size(kPositions)]);
    content::BuildFigure(guard, content::TownPeopleLooks()[i % 2]);  // an archer or a mage
    guard.Add<Animator>(content::FighterMotion());
    guard.Add<DiePos>().isDirectAction = true;
    // Hidden during battles in other lands.
    AddVisibilityRule({.object = guard, .isWanted = [] { return !Battles::Instance().field().land; }});
  }
}

// A Drask that flees after a won day.
void AddRunaway(Object& field) {
  Object& runaway = field.AddChild("Runaway");
  runaway.SetActive(false);
  runaway.SetPosition({7.2f, 0, 14});  // where no unit stands in any formation
  content::BuildFigure(runaway, content::EnemyLooks()[enemy::Crank]);
  runaway.Add<Animator>(content::FighterMotion());
  runaway.Add<RunForLive>();
}

}  // namespace

void BuildBattlefield(Object& root) {
  root.world.navigation->Build(kGround);
  content::InstallUnitEffects();

  const EnemyLookup lookup{
      .enemy = [](int kind, content::EnemyRole role) { return &content::EnemyTemplate(kind, role); },
      .boss = [](int boss) { return &content::BossTemplate(boss); }};
  FillDays(WaveData::Instance(), lookup);
  FillRandomDays(WaveDataLoop::Instance(), lookup);
  FillInfinity(InfinityWaveData::Instance(), lookup);
  FillRandomInfinityStages(InfinityWaveDataLoop::Instance(), lookup);
  FillStages(root.AddChild("LandAndEnemiesTable").Add<LandAndEnemiesTable>(), lookup);
  FillTownDefense(*LandAndEnemiesTable::Instance(), lookup);
  content::FillDungeons(*LandAndEnemiesTable::Instance());
  DgManager::Instance()->DgBoxPrefab = &content::TreasureChest();

  root.AddChild("SkillsInBattle").Add<SkillsInBattle>();
  EventEarnings::Instance().mithrilEff = &content::LootEffect(Colour(0x6fd8e8));
  EventEarnings::Instance().diaEff = &content::LootEffect(Colour(0xff6ab8));
  EnemySpawner& spawner = EnemySpawner::Instance();
  spawner.SpawnGroundPosition.assign(std::begin(kSpawnPoints), std::end(kSpawnPoints));
  Object& field = root.AddChild("Battlefield");
  spawner.EnemyContainer = field.AddChild("Enemies");
  Battles& battles = Battles::Instance();
  battles.SummonedContainer = field.AddChild("Summoned");
  battles.SkillEffectContainer = field.AddChild("SkillEffects");
  battles.BackbuildContainer = field.AddChild("Background");
  content::InstallSkillTemplates();
  AddDeadCartGuards(field);
  AddRunaway(field);
}

}  // namespace drask
