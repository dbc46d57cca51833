// Everyone whom the player has on the field, the parents they hang under, and the templates they are made
// from.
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

  using Unit = engine::Ref<engine::Object>;
  using Made = const engine::Template*;

  // Parents of the units. The views switch the castle's groups on and off.
  Unit HeroContainer;  // castle heroes or the dungeon's party, and the souls
  Unit TowerContainer, TroopContainer, CastleTroopContainer;
  Unit TownGuardContainer;   // the town's party and its guards
  Unit EvacuationContainer;  // townsfolk who flee
  // The same objects, as the views know them.
  Unit &gHeroContainer = HeroContainer, &gTowerContainer = TowerContainer, &gTroopContainer = TroopContainer,
       &gCastleTroopContainer = CastleTroopContainer, &gTownGuardContainer = TownGuardContainer;

  // Who stands where; empty places read as none.
  std::array<Unit, kHeroSlots> heroTroop;
  std::array<Unit, kTowerSlots> towerTroop;
  std::array<Unit, kSouls> soulTroop;
  std::array<Unit, kDungeonSlots> dungeonTroop;
  std::array<Unit, kTownSlots> tdTroop;
  std::vector<Unit> townTroop;  // guards, one a template

  static constexpr int kFinestArrow = 2;
  int typeArrow = 0;  // up to the finest: the arrows of the wall's archers; saved

  engine::Ref<engine::Joystick> floatingJoystick;  // steers the party in dungeons and the town

  // Set by the scene.
  std::array<Made, kHeroKinds> AllHeroList{};
  std::array<Made, kTowerKinds> AllTowerList{};
  std::array<Made, kSouls> souls{}, sSouls{};  // normal and super form
  std::vector<Made> townGuarder;
  Made Teleport = nullptr, LevelUpEffect = nullptr;

  // The heroes of the running battle, and the parent of everyone who fights beside them.
  std::span<const Unit> Party() const;
  const Unit& PartyContainer() const;

  // Switch the units' wits on for a battle and off after it.
  void ToggleHeroesScript(bool isEnable);
  void ToggleMoveScript(bool isEnable);
  void OffHpBar();
  void EndEffects();         // what a battle has laid on those who live on: poison, boosts, broken armor
  void UseHealUnitPotion();  // bought with gems in the middle of a battle
  void Cheer();              // everybody, when a day is won

  // Puts a unit on the field, asleep, with its identity and stats.
  Unit SpawnHero(const HeroData& hero, const Unit& parent, const glm::vec3& place,
                 const glm::quat& turn = {1, 0, 0, 0});
  // Home is where it stands now.
  static void SettleAt(engine::Object& unit, const glm::vec3& place);
  static void UpdateStats(const Unit& container);     // of everybody in it
  static void PlayAt(Made effect, const Unit& unit);  // where it stands
  // A flash where somebody has just arrived from home.
  engine::Routine TeleportEffect(glm::vec3 place);
};

}  // namespace drask
