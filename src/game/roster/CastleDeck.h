// Puts the chosen castle deck on the field: its heroes, its towers, and the souls that the player owns.
#pragma once

#include "game/battle/units/FieldUnits.h"

namespace drask {

struct DeckSlot;

class CastleDeck {
 public:
  static CastleDeck& Instance() { return engine::World::Value<CastleDeck>(); }

  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  std::array<bool, 3> isGetSSoul{};  // the golems' super forms
  bool isGetSImpling = false;

  // Heroes come first, then towers.
  bool IsSlotOpen(int slot) const;
  glm::vec3 PlaceOfSlot(int slot) const;
  const FieldUnits::Unit& UnitOn(int slot) const;
  // Free, and somebody who could stand there is not yet in the deck.
  bool IsSlotWaiting(int slot) const;
  // A free one, else one that is taken; -1: none is open.
  int SlotFor(const HeroData& hero) const;
  bool HasRoomFor(const HeroData& hero) const;
  const DeckSlot* NextPlaceFor(const HeroData& hero) const;  // that is still closed; none: all are open
  bool IsInDeck(const HeroData& hero) const;
  // The wall is for those who shoot, the field for those who can take a blow.
  static bool Suits(const HeroData& hero, int slot) { return (hero.heroType == 0) == (slot >= kFieldSlot); }

  void InitHeroes();
  void MusterHeroes();  // after one of them has grown or gone: the combat power follows
  void ResetHeroes();   // everyone fresh at his place
  void SetHero(const HeroData& hero);

  void InitTowers();
  void ResetTowers();
  void SetTower(const TowerData& tower);

  void SetEarnedSoulTroop();
  void ResetSoulTroop();
  void SoulTroopArrange(int soul);    // a new unit, in the form that is owned now
  void SoulTroopRearrange(int soul);  // the same one, revived at its place
  void UpdateSoulStat(int soul);      // from its levels and the player's stat points
  void NavFalseSoul();
  bool HasSoul(int soul) const;
  void GainSoul(int soul);  // it stands with the others the next time they take their places
  bool IsSuperSoul(int soul) const;

  void FormationChangeTroop();
  void PostCalCombatPowFTroopDelay(float seconds);  // everybody fresh, and the combat power measured
  void UpdateArmyStat();  // everyone at the castle, after a change that concerns them all
};

}  // namespace drask
