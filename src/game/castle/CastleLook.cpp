#include "game/castle/CastleLook.h"

namespace drask {
namespace {

using Parts = std::bitset<kCastleParts>;

constexpr int kFullCastleLevel = 509;  // from this level to 1998, no part is added
constexpr int kFinalLookFrom = 2498;   // from this level on, the look never changes again

struct Surroundings {
  int lastLevel;
  int cameraLevel, backCastleVariant;
  bool hasWestBarrier, hasEastBarrier;  // the palisades at the castle's sides: at -x and at +x
};
constexpr Surroundings kSurroundings[] = {
    {48, 0, 0, true, true},
    {69, 1, 0, true, true},
    {93, 3, 0, true, true},
    {96, 3, 1, true, true},
    {117, 4, 1, false, true},
    {141, 5, 1, false, true},
    {208, 6, 1, false, false},
    {508, 6, 2, false, false},
    {1998, 6, 3, false, false},
    {2489, 6, 4, false, false},
    {std::numeric_limits<int>::max(), 6, 5, false, false},
};

// The ground under the castle's building stages. The first row isn't ground: it is the first castle,
// part 2, which levels 0 and 1 show instead of a stage.
struct Ground {
  int firstLevel, firstPart, lastPart;
};
constexpr Ground kGrounds[] = {{0, 2, 2}, {2, 0, 1}, {40, 16, 17}, {269, 77, 78}};

// The castle's building stages. A stage's first part replaces all earlier ones. Each further group of
// levels (see LevelGroupOf) adds a part, or replaces the last one.
struct Stage {
  enum Growth { AddsPart, ReplacesPart } growth;
  int firstLevel, firstPart, partCount;
};
constexpr Stage kStages[] = {
    {Stage::AddsPart, 2, 3, 5},         {Stage::AddsPart, 16, 8, 3},       {Stage::AddsPart, 25, 11, 5},
    {Stage::AddsPart, 46, 19, 5},       {Stage::AddsPart, 61, 24, 3},      {Stage::AddsPart, 70, 27, 4},
    {Stage::AddsPart, 82, 31, 4},       {Stage::AddsPart, 94, 35, 5},      {Stage::AddsPart, 109, 40, 3},
    {Stage::AddsPart, 118, 43, 4},      {Stage::AddsPart, 130, 47, 4},     {Stage::AddsPart, 142, 51, 4},
    {Stage::AddsPart, 160, 55, 5},      {Stage::AddsPart, 185, 60, 3},     {Stage::ReplacesPart, 200, 63, 2},
    {Stage::ReplacesPart, 209, 65, 12}, {Stage::ReplacesPart, 274, 79, 2}, {Stage::AddsPart, 284, 81, 11},
    {Stage::ReplacesPart, 339, 92, 14}, {Stage::AddsPart, 409, 106, 12},   {Stage::AddsPart, 469, 118, 9},
};
constexpr int kChapel = 18, kChapelFrom = 43, kChapelUntil = 45;  // a part, and the levels that show it

// The castle looks the same for three levels, later for five. These levels form a group.
int LevelGroupOf(int level) {
  if (level < 4) return 0;
  if (level < 145) return 1 + (level - 4) / 3;
  if (level < 205) return 48 + (level - 145) / 5;
  if (level < 209) return 60;
  return 61 + (level - 209) / 5;
}

int FirstLevelOf(int levelGroup) {
  if (levelGroup == 0) return 2;
  if (levelGroup < 48) return 4 + 3 * (levelGroup - 1);
  if (levelGroup < 60) return 145 + 5 * (levelGroup - 48);
  return levelGroup == 60 ? 205 : 209 + 5 * (levelGroup - 61);
}

Parts Range(int first, int last) {
  Parts parts;
  for (int part = first; part <= last; part++) parts.set(part);
  return parts;
}

Parts GroundParts(int level) {
  const Ground& ground = *std::prev(std::ranges::upper_bound(kGrounds, level, {}, &Ground::firstLevel));
  return Range(ground.firstPart, ground.lastPart);
}

Parts StageParts(int level) {
  if (level < kStages[0].firstLevel) return {};
  const Stage& stage = *std::prev(std::ranges::upper_bound(kStages, level, {}, &Stage::firstLevel));
  const int step = std::min(LevelGroupOf(level) - LevelGroupOf(stage.firstLevel), stage.partCount - 1);
  const int lastPart = stage.firstPart + step;
  Parts parts = Range(stage.growth == Stage::AddsPart ? stage.firstPart : lastPart, lastPart);
  if (level >= kChapelFrom && level <= kChapelUntil) parts.set(kChapel);
  return parts;
}

// From level 1999 on. Of the last building stage, only the first part (118) stays, until the final look. Up
// to level 2489, each new part replaces the one before; from level 2490 on, parts are added.
Parts LateParts(int level) {
  if (level >= kFinalLookFrom) return Range(143, 143);
  if (level >= 2490) return Range(118, 118) | Range(135, 135 + level - 2490);
  const int part = std::min(127 + level - 1999, 134);
  return Range(118, 118) | Range(part, part);
}

void Apply(const Surroundings& surroundings, CastleLook& look) {
  look.cameraLevel = surroundings.cameraLevel;
  look.backCastleVariant = surroundings.backCastleVariant;
  look.hasWestBarrier = surroundings.hasWestBarrier;
  look.hasEastBarrier = surroundings.hasEastBarrier;
}

}  // namespace

int CastleLook::NewestPart() const {
  Parts excluded = Range(kChapel, kChapel);
  for (const Ground& ground : kGrounds) excluded |= Range(ground.firstPart, ground.lastPart);
  int newest = 0;
  for (int part = 0; part < kCastleParts; part++)
    if (parts[part] && !excluded[part]) newest = part;
  return newest;
}

CastleLook CastleLookAt(int level) {
  if (level < 0) level = kFullCastleLevel;  // doesn't occur in play
  CastleLook look;
  look.parts = GroundParts(level) | (level < 1999 ? StageParts(level) : LateParts(level));
  Apply(*std::ranges::lower_bound(kSurroundings, level, {}, &Surroundings::lastLevel), look);
  return look;
}

CastlePartLevels LevelsOfPart(int part) {
  const Stage& stage = *std::prev(std::ranges::upper_bound(kStages, part, {}, &Stage::firstPart));
  const int level = FirstLevelOf(LevelGroupOf(stage.firstLevel) + part - stage.firstPart);
  // A stage that adds parts begins with the model of a whole castle. In the other stages, every part is
  // a model of a whole castle.
  return {level, /*baseModelLevel=*/stage.growth == Stage::AddsPart ? stage.firstLevel : level};
}

std::vector<CastleArea> LevelUpDustAreas(int level) {
  using enum CastleArea;
  struct DustRow {
    int lastLevel;
    CastleArea area;
  };
  static constexpr DustRow kDustRows[] = {
      {6, Main},     {9, Tower1},   {12, Main},   {15, Tower1},  {21, Main},    {24, Tower1},  {30, Main},
      {33, Tower1},  {36, Main},    {39, Tower1}, {42, Main},    {48, Tower1},  {69, North},   {81, Tower2},
      {84, Main},    {96, Tower2},  {117, South}, {141, Tower3}, {184, Tower4}, {189, Main},   {194, North},
      {199, South},  {204, Main},   {208, North}, {213, South},  {218, Tower1}, {223, Tower2}, {228, Tower3},
      {233, Tower4}, {238, Main},   {243, North}, {248, South},  {253, Tower1}, {258, Tower2}, {263, Tower3},
      {268, Tower4}, {278, Main},   {283, North}, {288, South},  {293, Main},   {298, North},  {303, South},
      {308, Main},   {313, Tower1}, {318, North}, {323, Tower2}, {328, South},  {333, Tower3}, {338, Tower4},
  };
  if (level < 0 || level > 518) return {Main, South, North, Tower3, Tower4};
  if (level < 2 || level > 338) return {};
  return {std::ranges::lower_bound(kDustRows, level, {}, &DustRow::lastLevel)->area};
}

}  // namespace drask
