// The castle's look at a level: its visible parts, the buildings behind it, the barriers before it, and the
// camera's distance.
#pragma once

#include <bitset>

namespace drask {

constexpr int kCastleParts = 144;

struct CastleLook {
  std::bitset<kCastleParts> parts;
  int cameraLevel = 0;  // 0 to 6
  int backCastle = 0;   // the buildings behind the castle: one of six variants
  bool barrierA = true, barrierB = true;

  bool operator==(const CastleLook&) const = default;
  int NewestPart() const;  // the highest part number; the ground and the chapel don't count
};

// The complete look of a level.
CastleLook CastleLookAt(int level);

// The level at which a part first appears. Some parts are models of the whole castle and replace all earlier
// parts; the others are added to the last of these.
struct CastlePartOrigin {
  int level = 0;
  int wholeLevel = 0;  // the level of the last part that is a whole castle
  bool isWhole() const { return level == wholeLevel; }
};
// For the parts 3 to 126, except the chapel.
CastlePartOrigin OriginOfPart(int part);

// The parts of the castle that are hidden in dust when it reaches a level; empty at some levels. T1 to T4 are
// the four towers.
enum class CastleEffect { Main, North, South, T1, T2, T3, T4 };
std::vector<CastleEffect> CastleEffectsAt(int level);

}  // namespace drask
