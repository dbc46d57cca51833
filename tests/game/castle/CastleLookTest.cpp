#include "game/castle/CastleLook.h"

using namespace drask;
using ::testing::ElementsAreArray;

namespace {

std::vector<int> VisibleParts(const CastleLook& look) {
  std::vector<int> parts;
  for (int i = 0; i < kCastleParts; i++)
    if (look.parts[i]) parts.push_back(i);
  return parts;
}

TEST(CastleLookTest, EveryLevelHasItsParts) {
  const std::pair<int, std::vector<int>> kLooks[] = {
      {1, {2}},
      {2, {0, 1, 3}},
      {39, {0, 1, 11, 12, 13, 14, 15}},
      {40, {11, 12, 13, 14, 15, 16, 17}},
      {43, {11, 12, 13, 14, 15, 16, 17, 18}},
      {46, {16, 17, 19}},
      {190, {16, 17, 60, 61}},
      {200, {16, 17, 63}},
      {208, {16, 17, 64}},
      {209, {16, 17, 65}},
      {273, {76, 77, 78}},
      {283, {77, 78, 80}},
      {338, {77, 78, 81, 82, 83, 84, 85, 86, 87, 88, 89, 90, 91}},
      {408, {77, 78, 105}},
      {409, {77, 78, 106}},
      {434, {77, 78, 106, 107, 108, 109, 110, 111}},
      {508, {77, 78, 118, 119, 120, 121, 122, 123, 124, 125}},
      {1998, {77, 78, 118, 119, 120, 121, 122, 123, 124, 125, 126}},
      {2000, {77, 78, 118, 128}},
      {2489, {77, 78, 118, 134}},
      {2490, {77, 78, 118, 135}},
      {2497, {77, 78, 118, 135, 136, 137, 138, 139, 140, 141, 142}},
      {5000, {77, 78, 143}},
      {-1, {77, 78, 118, 119, 120, 121, 122, 123, 124, 125, 126}},
  };
  for (const auto& [level, parts] : kLooks)
    EXPECT_THAT(VisibleParts(CastleLookAt(level)), ElementsAreArray(parts)) << "level " << level;
}

// The newest part decides the castle's ornaments, so it must not be the ground or the chapel.
TEST(CastleLookTest, TheNewestPartIsNeitherTheGroundNorTheChapel) {
  const std::pair<int, int> kNewest[] = {{2, 3},     {39, 15},    {40, 15},    {43, 15},
                                         {46, 19},   {268, 76},   {269, 76},   {274, 79},
                                         {509, 126}, {1999, 127}, {2497, 142}, {2498, 143}};
  for (const auto& [level, part] : kNewest) EXPECT_EQ(CastleLookAt(level).NewestPart(), part) << level;
}

TEST(CastleLookTest, TheCameraStepsBackAsTheCastleGrows) {
  const std::pair<int, int> kCameras[] = {{1, 0},   {48, 0},  {49, 1},  {69, 1},  {70, 3},   {96, 3}, {97, 4},
                                          {117, 4}, {118, 5}, {141, 5}, {142, 6}, {3000, 6}, {-1, 6}};
  for (const auto& [level, camera] : kCameras) EXPECT_EQ(CastleLookAt(level).cameraLevel, camera) << level;
}

}  // namespace
