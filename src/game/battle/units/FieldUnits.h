// The player's units on the field, on the wall and in the town, their parent objects, and the templates they
// are spawned from.
#pragma once

#include "engine/object/World.h"
#include "game/core/Formations.h"
#include "game/core/HeroKinds.h"
#include "game/core/ValueRecords.h"

namespace engine {
class Joystick;
}

namespace drask {

class FieldUnits {
 public:
  static FieldUnits& Instance() { return engine::World::Value<FieldUnits>(); }

  using ObjectRef = engine::Ref<engine::Object>;
  using TemplatePtr = const engine::Template*;

  // Parents of the units. The first four are hidden while the player looks at the town.
  ObjectRef HeroContainer;  // castle heroes or the dungeon's party, and the souls
  ObjectRef TowerContainer, TroopContainer, CastleTroopContainer;
  ObjectRef TownGuardContainer;   // the town's party and its guards
  ObjectRef EvacuationContainer;  // townsfolk who flee
  // Other names of the same objects.
  ObjectRef &gHeroContainer = HeroContainer, &gTowerContainer = TowerContainer,
            &gTroopContainer = TroopContainer, &gCastleTroopContainer = CastleTroopContainer,
            &gTownGuardContainer = TownGuardContainer;

  // The unit in each slot; null in an empty one.
  std::array<ObjectRef, kHeroSlots> heroTroop;
  std::array<ObjectRef, kTowerSlots> towerTroop;
  std::array<ObjectRef, kSouls> soulTroop;
  std::array<ObjectRef, kDungeonSlots> dungeonTroop;
  std::array<ObjectRef, kTownSlots> tdTroop;  // the party in town defense
  std::vector<ObjectRef> townTroop;           // guards, one of each template

  static constexpr int kFinestArrow = 2;
  int typeArrow = 0;  // the wall archers' arrows, from 0 to the finest; saved

  engine::Ref<engine::Joystick> floatingJoystick;  // steers the party in dungeons and the town

  // Set by the scene.
  std::array<TemplatePtr, kHeroKinds> AllHeroList{};
  std::array<TemplatePtr, kTowerKinds> AllTowerList{};
  std::array<TemplatePtr, kSouls> souls{}, sSouls{};  // normal and super form
  std::vector<TemplatePtr> townGuarder;
  TemplatePtr Teleport = nullptr, LevelUpEffect = nullptr;

  // The heroes of the running battle, and their parent object, which also contains souls or town guards.
  std::span<const ObjectRef> Party() const;
  const ObjectRef& PartyContainer() const;

  // Enable the components that move the units and let them fight, for a battle, and disable them after it.
  void ToggleHeroesScript(bool isEnable);  // of heroes and souls
  void ToggleMoveScript(bool isEnable);    // of heroes, souls and soldiers
  void OffHpBar();                         // removes all hit-point bars from the screen
  void EndEffects();         // on the units that survived a battle: poison, boosts, broken armor
  void UseHealUnitPotion();  // bought with gems in the middle of a battle
  void Cheer();              // heroes, souls and soldiers, when the last enemy is dead

  // Spawns a hero with the data and stats of its record. Its agent is disabled.
  ObjectRef SpawnHero(const HeroData& hero, const ObjectRef& parent, const glm::vec3& position,
                      const glm::quat& rotation = {1, 0, 0, 0});
  // Moves a unit to `position`, which becomes its originPos, and disables its agent.
  static void SettleAt(engine::Object& unit, const glm::vec3& position);
  static void UpdateStats(const ObjectRef& container);            // of all units in it
  static void PlayAt(TemplatePtr effect, const ObjectRef& unit);  // at the unit's position
  // A flash where a unit arrives at a battle away from the castle.
  engine::Routine TeleportEffect(glm::vec3 position);
};

}  // namespace drask
