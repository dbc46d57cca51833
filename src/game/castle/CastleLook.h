// The castle's appearance at a level: its visible parts, the buildings behind it, the palisades at its sides,
// and the camera's distance.
#pragma once

#include <bitset>

namespace drask {

constexpr int kCastleParts = 144;

struct CastleLook {
  std::bitset<kCastleParts> parts;
  int cameraLevel = 0;                                // 0 to 6
  int backCastleVariant = 0;                          // the buildings behind the castle: one of six variants
  bool hasWestBarrier = true, hasEastBarrier = true;  // the palisades at -x and at +x

  bool operator==(const CastleLook&) const = default;
  int NewestPart() const;  // the highest part number; ground, first castle and chapel don't count
};

// The castle's complete appearance at a level.
CastleLook CastleLookAt(int level);

// Some parts are models of a whole castle, and replace all earlier parts except the ground. Each other part
// that isn't ground is added to the last of these models, its base model.
struct CastlePartLevels {
  int level = 0;  // the castle's level at which this part first appears
  // The level at which its base model first appears. A model of a whole castle is its own base model.
  int baseModelLevel = 0;
  bool isWholeCastle() const { return level == baseModelLevel; }
};
// For the parts 3 to 126, except the chapel. For the ground's parts 17 and 78, the returned level is too
// high: they appear together with the parts 16 and 77.
CastlePartLevels LevelsOfPart(int part);

// The names North and South are no directions: these wings extend to the east (+x) and to the west (-x).
enum class CastleArea { Main, North, South, Tower1, Tower2, Tower3, Tower4 };
// The areas where dust rises when the castle reaches a level; empty at some levels.
std::vector<CastleArea> LevelUpDustAreas(int level);

}  // namespace drask
