// The player's guardian stones by kind and grade: counts them, fuses ten into one of the next grade, and
// sells them.
#pragma once

#include "game/core/ValueRecords.h"

namespace drask {

struct StoneCount {
  int total = 0, unworn = 0;  // unworn: no hero wears them
  std::string heroes;         // the names of the heroes that wear one
};
using StoneCounts = std::array<std::array<StoneCount, kStoneGrades>, kStoneKinds>;
StoneCounts CountStones();

// The stones that a hero may choose from: every worn stone, and one unworn stone of each kind and grade.
// Sorted by kind, the best grade first.
std::vector<ItemData> DisplayedStoneList();

// This many unworn stones of one kind and grade become one of the next grade.
constexpr int kStonesPerFusion = 10;
constexpr int UpgradeStonePrice(int grade) { return 3 * (grade + 1) * (grade + 1); }  // in gems
constexpr int SellStonePrice(int grade) { return 7800 * (grade + 1) * (grade + 1); }  // in mithril

// `stoneClass` is the stone's kind.
bool CanFuseStones(int stoneClass, int grade);  // whether there are enough stones; doesn't check gems
bool UpgradeStone(int stoneClass, int grade);   // fuses kStonesPerFusion of them, for gems
bool SellStone(int stoneClass, int grade);      // sells a single one

}  // namespace drask
