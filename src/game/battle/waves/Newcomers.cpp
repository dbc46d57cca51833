#include "game/battle/waves/Newcomers.h"

namespace drask {
namespace {

template <size_t N>
const Newcomer* On(const std::array<Newcomer, N>& newcomers, int day) {
  const auto found =
      std::find_if(newcomers.begin(), newcomers.end(), [&](const Newcomer& n) { return n.day == day; });
  return found == newcomers.end() ? nullptr : &*found;
}

}  // namespace

const std::array<Newcomer, kEnemyKinds> kNewEnemies{{
    {1, 0, 0},    {11, 1, 0},   {21, 2, 0},   {41, 3, 0},   {61, 4, 0},   {81, 5, 0},   {101, 6, 0},
    {121, 7, 0},  {141, 8, 0},  {161, 9, 0},  {181, 10, 0}, {201, 11, 0}, {221, 12, 1}, {241, 13, 1},
    {261, 14, 1}, {281, 15, 1}, {320, 16, 1}, {341, 17, 1}, {361, 18, 0}, {381, 19, 1}, {401, 20, 2},
    {421, 21, 0}, {441, 22, 0}, {461, 23, 0}, {471, 24, 2}, {481, 25, 2}, {496, 26, 2}, {501, 27, 2},
    {511, 28, 2}, {516, 29, 2}, {521, 30, 2},
}};

const std::array<Newcomer, kBosses> kNewBosses{{
    {10, 0, 0},   {20, 1, 0},   {30, 2, 0},   {50, 3, 0},   {70, 4, 0},   {90, 5, 0},   {100, 6, 2},
    {110, 7, 0},  {130, 8, 0},  {150, 9, 0},  {160, 10, 2}, {170, 11, 0}, {190, 12, 0}, {210, 13, 0},
    {215, 14, 2}, {230, 15, 1}, {250, 16, 1}, {255, 17, 2}, {270, 18, 1}, {290, 19, 1}, {295, 20, 2},
    {330, 21, 1}, {350, 22, 1}, {360, 23, 2}, {370, 24, 0}, {390, 25, 1}, {410, 26, 0}, {430, 27, 0},
    {450, 28, 0}, {470, 29, 0}, {480, 30, 2}, {490, 31, 2}, {500, 32, 2}, {510, 33, 2}, {515, 34, 2},
    {520, 35, 2}, {525, 36, 2},
}};

const Newcomer* NewEnemyOn(int day) { return On(kNewEnemies, day); }
const Newcomer* NewBossOn(int day) { return On(kNewBosses, day); }

}  // namespace drask
