#include "game/stages/StageTables.h"

#include <ranges>

#include "game/stages/StageRewards.h"

namespace drask {
namespace {

struct ConquerRow {
  int mithril1, mithril2;                // of the first win, and of each later one
  int dia1;                              // gems of the first win; later ones bring none
  int sortsOfBox, itemRareness, numBox;  // sortsOfBox: 0 normal, 1 unique, 2 legendary
  int minCombatPow, minWaveNum;
};
// clang-format off
constexpr ConquerRow kConquerRows[] = {
    {10'000, 8'000, 10, 0, 1, 1, 4'000, 20},
    {12'000, 10'000, 15, 0, 1, 1, 6'000, 30},
    {15'000, 12'000, 15, 0, 1, 1, 7'000, 40},
    {18'000, 15'000, 20, 0, 1, 1, 10'000, 50},
    {20'000, 18'000, 20, 0, 1, 1, 15'000, 60},
    {22'000, 20'000, 20, 0, 1, 1, 20'000, 70},
    {24'000, 21'500, 25, 0, 1, 1, 24'000, 80},
    {26'000, 22'000, 25, 0, 1, 1, 30'000, 90},
    {28'000, 26'000, 25, 0, 1, 1, 35'000, 100},
    {30'000, 28'000, 25, 1, 1, 1, 40'000, 120},
    {33'000, 30'000, 30, 1, 1, 1, 50'000, 130},
    {35'000, 32'000, 30, 1, 1, 1, 55'000, 140},
    {38'000, 35'000, 30, 2, 1, 1, 60'000, 160},
    {40'000, 38'000, 35, 2, 1, 1, 70'000, 170},
    {42'000, 40'000, 35, 2, 1, 1, 75'000, 190},
    {45'000, 43'000, 35, 2, 1, 1, 80'000, 210},
    {48'000, 45'000, 40, 2, 1, 1, 86'000, 230},
    {50'000, 47'000, 40, 2, 2, 1, 94'000, 250},
    {52'000, 50'000, 40, 2, 2, 1, 110'000, 270},
    {54'000, 52'000, 45, 2, 2, 1, 120'000, 290},
    {55'000, 52'500, 45, 2, 2, 1, 124'000, 310},
    {58'000, 53'500, 45, 2, 2, 1, 130'000, 330},
    {60'000, 58'000, 50, 2, 2, 1, 135'000, 350},
    {62'000, 60'000, 50, 2, 2, 1, 140'000, 370},
    {65'000, 62'000, 50, 2, 2, 1, 145'000, 390},
    {80'000, 70'000, 50, 2, 2, 1, 160'000, 410},
    {100'000, 80'000, 50, 2, 2, 1, 190'000, 430},
    {120'000, 100'000, 50, 2, 2, 1, 230'000, 450},
    {150'000, 120'000, 50, 2, 2, 1, 270'000, 470},
    {180'000, 150'000, 50, 2, 2, 1, 300'000, 490},
    {200'000, 180'000, 50, 2, 2, 1, 330'000, 500},
    {220'000, 200'000, 50, 2, 2, 1, 370'000, 510},
    {240'000, 220'000, 50, 2, 2, 1, 410'000, 540},
    {260'000, 240'000, 50, 2, 2, 1, 480'000, 570},
    {300'000, 250'000, 50, 2, 2, 1, 580'000, 610},
};
static_assert(std::size(kConquerRows) == kConquests);

struct RaidRow {
  int raid;
  int RcombatPow, RwaveNum, Rtime;  // recommended combat power, day that opens the raid, seconds
  int mithril1, dia1;               // mithril and gems of each win
  int cost;                         // raid energy
  // In percent, for a normal, unique or legendary box.
  std::array<int, 3> boxProbability;
};
constexpr RaidRow kRaidRows[] = {
    {raid::FerociousDestroyer, 26'000, 100, 80, 40'000, 3, 2, {80, 15, 5}},
    {raid::CruelHunter, 35'000, 160, 100, 60'000, 4, 2, {60, 33, 7}},
    {raid::StoneGolem, 39'000, 220, 120, 80'000, 5, 3, {55, 36, 9}},
    {raid::WaterGolem, 43'000, 255, 120, 100'000, 6, 3, {55, 34, 11}},
    {raid::IceGolem, 48'000, 295, 120, 120'000, 7, 3, {50, 37, 13}},
    {raid::FireDragon, 52'000, 360, 140, 150'000, 8, 4, {45, 40, 15}},
    {raid::ThunderDragon, 63'000, 400, 150, 180'000, 9, 4, {30, 52, 18}},
    {raid::BlackDragon, 90'000, 450, 180, 200'000, 12, 4, {15, 60, 25}},
    {raid::EmperorImpling, 180'000, 500, 180, 300'000, 14, 4, {10, 60, 30}},
    {raid::LegendaryTrio, 250'000, 600, 180, 400'000, 16, 4, {0, 65, 35}},
    {raid::FanaticMercenaries, 400'000, 650, 180, 500'000, 20, 4, {0, 60, 40}},
    {raid::ImmortalExistence, 600'000, 750, 180, 700'000, 25, 4, {0, 55, 45}},
    {raid::SuperStoneGolem, 1'000'000, 850, 180, 1'000'000, 25, 4, {0, 50, 50}},
    {raid::SuperWaterGolem, 1'500'000, 950, 180, 1'200'000, 25, 4, {0, 45, 55}},
    {raid::SuperIceGolem, 2'000'000, 1'050, 180, 1'500'000, 25, 4, {0, 40, 60}},
    {raid::EliteImpling, 3'000'000, 1'200, 180, 2'000'000, 30, 4, {0, 35, 65}},
    {raid::DraskCommander, 5'000'000, 1'300, 180, 3'000'000, 40, 4, {0, 30, 70}},
};
static_assert(std::ranges::equal(kRaidRows, std::views::iota(1, kRaids + 1), {}, &RaidRow::raid),
              "The rows must be in the order of the enumerators.");
// clang-format on

// Random extra rewards of some raids: a boss's soul, or stones to upgrade it.
struct RaidGift {
  int raid;
  RandomReward reward;
};
constexpr int kImpling = 3;  // number of the Impling's soul
const std::array<RaidGift, 8>& RaidGifts() {
  const auto soul = [](int which, float percent) {
    return RandomReward{.reward = {.kind = RewardKind::Soul, .which = which}, .percent = percent};
  };
  const auto stones = [](int which, int64_t maxAmount) {
    return RandomReward{.reward = {.kind = RewardKind::SoulStone, .which = which}, .maxAmount = maxAmount};
  };
  static const std::array<RaidGift, 8> gifts{{{raid::StoneGolem, soul(0, 3)},
                                              {raid::WaterGolem, soul(1, 3)},
                                              {raid::IceGolem, soul(2, 3)},
                                              {raid::EmperorImpling, soul(kImpling, 2)},
                                              {raid::SuperStoneGolem, stones(0, 4)},
                                              {raid::SuperWaterGolem, stones(1, 4)},
                                              {raid::SuperIceGolem, stones(2, 4)},
                                              {raid::EliteImpling, stones(kImpling, 3)}}};
  return gifts;
}

RewardKind BoxOf(int sort) {
  return std::array{RewardKind::NormalBox, RewardKind::UniqueBox, RewardKind::LegendBox}[sort];
}

Price EnergyPrice(int cost) { return {Currency::RaidEnergy, cost}; }

// A value that applies from a level on.
struct Step {
  int fromLevel, value;
};
template <size_t N>
int ValueAt(const Step (&steps)[N], int level) {
  int value = 0;
  for (const Step& step : steps)
    if (level >= step.fromLevel) value = step.value;
  return value;
}

}  // namespace

void FillConquest(Stage& stage) {
  const ConquerRow& row = kConquerRows[stage.id.number - 1];
  stage.price = EnergyPrice(1);
  stage.minCombatPow = row.minCombatPow;
  stage.minWaveNum = row.minWaveNum;
  stage.firstRewards = {{RewardKind::Mithril, row.mithril1},
                        {RewardKind::Gem, row.dia1},
                        {BoxOf(row.sortsOfBox), row.numBox},
                        {.kind = RewardKind::Item, .rareness = row.itemRareness}};
  stage.laterRewards = {{RewardKind::Mithril, row.mithril2}};
}

void FillRaid(Stage& stage) {
  const RaidRow& row = kRaidRows[stage.id.number - 1];
  stage.price = EnergyPrice(row.cost);
  stage.fromDay = stage.minWaveNum = row.RwaveNum;
  stage.minCombatPow = row.RcombatPow;
  stage.seconds = row.Rtime;
  stage.firstRewards =
      stage.laterRewards = {{RewardKind::Mithril, row.mithril1}, {RewardKind::Gem, row.dia1}};
  stage.boxProbability = row.boxProbability;
  for (const RaidGift& gift : RaidGifts())
    if (gift.raid == stage.id.number) stage.randomRewards = {gift.reward};
}

// An event's rewards are earned by damage; see BattleResults.
void FillEvent(Stage& stage) {
  const bool paysGems = stage.id.number == 2;
  stage.price = EnergyPrice(paysGems ? 3 : 2);
  stage.fromDay = stage.minWaveNum = paysGems ? 300 : 200;
  stage.seconds = 60;
}

void FillSiege(Stage& stage) {
  // A siege pays 10,000 mithril times its level, plus this amount.
  constexpr Step kMithril[] = {{1, 90'000}, {35, 100'000}, {46, 140'000}, {60, 40'000}};
  constexpr Step kGems[] = {{1, 5}, {16, 10}, {86, 20}}, kCost[] = {{1, 1}, {11, 2}, {31, 3}};
  constexpr Step kJokerCards[] = {{1, 1}, {31, 0}, {46, 1}, {70, 2}, {86, 3}};
  constexpr Step kMythicStones[] = {{31, 3}, {86, 4}};
  const int level = stage.id.number;
  stage.price = EnergyPrice(ValueAt(kCost, level));
  stage.seconds = 180;
  stage.firstRewards = {{RewardKind::Mithril, 10'000 * level + ValueAt(kMithril, level)},
                        {RewardKind::Gem, ValueAt(kGems, level)}};
  if (const int cards = ValueAt(kJokerCards, level))
    stage.firstRewards.push_back({RewardKind::JokerCard, cards});
  if (const int stones = ValueAt(kMythicStones, level))
    stage.firstRewards.push_back({RewardKind::MythicStone, stones});
  stage.laterRewards = stage.firstRewards;
}

void FillDungeonFloor(Stage& stage) {
  const int dungeonNumber = DungeonOf(stage.id.kind) + 1;
  const int floor = stage.id.number - 1;
  stage.price = {Currency::DungeonTicket, 1};
  stage.seconds = 240;
  stage.battleCount = dungeonNumber <= 2 ? 3 : 1;
  stage.firstRewards =
      stage.laterRewards = {{RewardKind::Mithril, dungeonNumber * (50'000 * floor + 150'000)}};
  // Gems: DungeonFloorRewards pays 1, 2, 3, 4 or 5 times the minimum, no amount in between.
  stage.randomRewards = {{.reward = {RewardKind::Gem, dungeonNumber}, .maxAmount = 5 * dungeonNumber}};
}

// A bonus floor pays for each enemy killed; see BattleResults.
void FillBonusFloor(Stage& stage) {
  stage.price = {Currency::BonusTicket, 1};
  stage.seconds = 240;
}

void FillTownDay(Stage& stage) {
  stage.firstRewards = stage.laterRewards = {{RewardKind::Mithril, TownMithril(stage.id.number)}};
  const StoneChances stones = StonesOfDay(stage.id.number);
  for (int i = 0; i < std::ssize(stones.itemProb); ++i)
    stage.randomRewards.push_back(
        {.reward = {.kind = RewardKind::GuardianStone, .which = stones.GemType, .rareness = stones.Gterm + i},
         .maxAmount = 2,
         .percent = stones.itemProb[i]});
}

}  // namespace drask
