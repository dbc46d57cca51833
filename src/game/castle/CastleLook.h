// What the castle looks like at a level: which of its numbered parts show, what stands behind and before it,
// and how far back the camera must stand.
#pragma once

#include <bitset>

namespace drask {

constexpr int kCastleParts = 144;

struct CastleLook {
  std::bitset<kCastleParts> parts;
  int cameraLevel = 0;  // 0 to 6
  int backCastle = 0;   // which of its six variants
  bool barrierA = true, barrierB = true;

  bool operator==(const CastleLook&) const = default;
  int NewestPart() const;  // the ground and the chapel aside
};

// The castle built for a level at once.
CastleLook CastleLookAt(int level);

// When a numbered part first shows. A whole part stands for the complete castle of its level, the others join
// what the last whole one shows.
struct CastlePartOrigin {
  int level = 0;
  int wholeLevel = 0;  // of the last whole part
  bool isWhole() const { return level == wholeLevel; }
};
// Of the parts 3 to 126, without the chapel.
CastlePartOrigin OriginOfPart(int part);

// Where the building dust of a level-up rises; nowhere at some levels.
enum class CastleEffect { Main, North, South, T1, T2, T3, T4 };
std::vector<CastleEffect> CastleEffectsAt(int level);

}  // namespace drask
