// Puts the chosen castle deck on the field: its heroes, its towers, and the souls that the player owns.
#pragma once

#include "game/troops/CastleTroop.h"

namespace drask {

class CastleDeck : public CastleTroop {
 public:
  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  std::array<bool, 3> isGetSSoul{};  // the golems' super forms
  bool isGetSImpling = false;

  void InitHeroes();
  void ResetHeroes();  // everyone fresh at his place
  void SetHero(const HeroData& hero);

  void InitTowers();
  void ResetTowers();
  void SetTower(const TowerData& tower);

  void SetEarnedSoulTroop();
  void ResetSoulTroop();
  void SoulTroopArrange(int soul);    // a new unit, in the form that is owned now
  void SoulTroopRearrange(int soul);  // the same one, revived at its place
  void NavFalseSoul();
  bool HasSoul(int soul) const;
  bool IsSuperSoul(int soul) const;

  void FormationChangeTroop();

 protected:
  // The hint over an empty slot: 0 to 7 heroes, then the towers.
  static void ShowArrangePoint(int slot, bool on);
};

}  // namespace drask
