// Spawns the heroes and towers of the chosen castle deck, and the souls that the player owns.
#pragma once

#include "game/battle/units/FieldUnits.h"

namespace drask {

struct DeckSlot;

class CastleDeck {
 public:
  static CastleDeck& Instance() { return engine::World::Value<CastleDeck>(); }

  // The souls that the player owns: three golems, and the impling as the fourth.
  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  std::array<bool, 3> isGetSSoul{};  // the golems' super forms
  bool isGetSImpling = false;        // the impling's super form

  // The heroes' slots are numbered first, then the towers'.
  bool IsSlotUnlocked(int slot) const;
  glm::vec3 PositionOfSlot(int slot) const;
  const FieldUnits::ObjectRef& UnitOn(int slot) const;
  // Whether the slot is unlocked and free, and the player owns a fitting unit that is not in the deck yet.
  bool CanFillSlot(int slot) const;
  // A free slot for this hero, else a taken one; -1 if none is unlocked.
  int SlotFor(const HeroData& hero) const;
  bool HasRoomFor(const HeroData& hero) const;
  const DeckSlot* NextSlotToUnlockFor(const HeroData& hero) const;  // null if all are unlocked
  bool IsInDeck(const HeroData& hero) const;
  // Archers and mages stand on the wall, tankers on the field.
  static bool FitsSlot(const HeroData& hero, int slot) {
    return (hero.heroType == 0) == (slot >= kFirstFieldSlot);
  }

  void InitHeroes();     // spawns the deck's heroes
  void RefreshHeroes();  // for a changed or removed hero: calls ResetHeroes and updates the combat power
  void ResetHeroes();    // respawns all at their positions, with full health
  void SetHero(const HeroData& hero);  // spawns this hero again, if it is in the deck

  // The same for towers.
  void InitTowers();
  void ResetTowers();
  void SetTower(const TowerData& tower);

  void SetEarnedSoulTroop();          // spawns all owned souls
  void ResetSoulTroop();              // revives them at their positions
  void SoulTroopArrange(int soul);    // spawns a new unit, in the form that is owned now
  void SoulTroopRearrange(int soul);  // revives the same unit at its position
  void UpdateSoulStat(int soul);      // recalculates the soul's stats from its levels and the stat points
  void NavFalseSoul();                // switches off the souls' navigation, so that they stay where they are
  bool HasSoul(int soul) const;
  void GainSoul(int soul);  // its unit appears the next time that the souls are placed
  bool IsSuperSoul(int soul) const;

  void FormationChangeTroop();  // puts the units at their positions in the formation
  // After this time, respawns heroes and towers unless a battle runs, and updates the combat power.
  void PostCalCombatPowFTroopDelay(float seconds);
  void UpdateArmyStat();  // recalculates the stats of all units at the castle
};

}  // namespace drask
