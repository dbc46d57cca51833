// The ten landscapes of the conquest: their light, colours and objects. Each heading lists the stages that
// are fought there; some stages add objects from their story.
#include "content/lands/Landscape.h"

namespace content {
namespace {

using namespace props;
using drask::StageKind;
using engine::Colour;
using engine::Object;

Colour SmokeColour() { return Colour(0x4a4248); }

// ---- Farmland: 1 the farm, 4 the cornfield, 9 the horses, 12 the captives

void Farmland(Object& root, int stage) {
  static const LandStyle kSummer{"farmland",
                                 /*ground=*/Colour(0xa8b04c),
                                 /*patches=*/Colour(0xc8bc5c),
                                 /*path=*/Colour(0xc89e62),
                                 /*highGround=*/Colour(0x8aa048),
                                 /*rock=*/Colour(0x9aa07c),
                                 Landform::Plain,
                                 {.toSun = {0.62f, 0.55f, 0.2f},
                                  .sun = Colour(0xffe2a8),
                                  .sky = Colour(0x9cb8dc),
                                  .ground = Colour(0x94764c),
                                  .sunPower = 1.35f,
                                  .skyTop = Colour(0x5f9ad0),
                                  .horizon = Colour(0xf6e2b4),
                                  .fogStart = 80,
                                  .fogEnd = 240,
                                  .shadowRange = 80}};
  // The spring is late this year: snow falls on the corn.
  static const LandStyle kLateSpring{"late spring",
                                     Colour(0xa4a878),
                                     Colour(0xc6cabc),
                                     Colour(0xa08a6a),
                                     Colour(0xd8dcd8),
                                     Colour(0x8d98a4),
                                     Landform::Plain,
                                     {.toSun = {0.5f, 0.6f, -0.4f},
                                      .sun = Colour(0xf4ecdc),
                                      .sky = Colour(0xa8c0d8),
                                      .ground = Colour(0x8c8878),
                                      .sunPower = 1.0f,
                                      .skyPower = 0.7f,
                                      .skyTop = Colour(0x86a8c8),
                                      .horizon = Colour(0xdde6ea),
                                      .fogStart = 60,
                                      .fogEnd = 200,
                                      .shadowRange = 80},
                                     Weather::Snow};
  static const LandStyle kEvening{"dark farmland",
                                  Colour(0x8c8448),
                                  Colour(0xa48c50),
                                  Colour(0x8a6a50),
                                  Colour(0x6e6c48),
                                  Colour(0x745c64),
                                  Landform::Plain,
                                  {.toSun = {0.8f, 0.42f, 0.3f},
                                   .sun = Colour(0xffb88a),
                                   .sky = Colour(0x9088c0),
                                   .ground = Colour(0x6c5058),
                                   .sunPower = 1.15f,
                                   .skyTop = Colour(0x4a4078),
                                   .horizon = Colour(0xe89a78),
                                   .fogStart = 70,
                                   .fogEnd = 210,
                                   .shadowRange = 80},
                                  Weather::Embers};
  const bool isLateSpring = stage == 4, hasHorses = stage == 9, hasCaptives = stage == 12;
  Landscape land(root, {StageKind::Conquest, stage},
                 isLateSpring  ? kLateSpring
                 : hasCaptives ? kEvening
                               : kSummer);
  land.AddRoad(/*x=*/2, /*width=*/5, Colour(isLateSpring ? 0xa89478 : 0xc8a06a));
  land.Put(GreatBarn, {-34, 22}, 70);
  land.Put(GreatBarn, {-40, 92}, 110);
  const Prop& crop = isLateSpring ? WitheredCorn : stage == 1 ? Wheat : Corn;
  for (float z : {-8.0f, 46.0f, 62.0f, 120.0f})
    for (float x : {-33.0f, -47.0f, -61.0f}) {
      const bool isOnFire = isLateSpring && x > -40;
      if (!hasHorses || z > 100 || x < -50)
        land.Put(isOnFire ? FieldOnFire : crop, {x - 2, z}, 4, 1, /*variant=*/z > 50);
      if (isOnFire) land.AddSmoke({x - 2, 2, z}, SmokeColour(), 3);
    }
  land.Put(Cottage, {-44, 34}, 80, 1.1f, 0);
  land.Put(Cottage, {-32, 106}, 100, 1.1f, 1);
  land.Put(Well, {-29, 34});
  if (hasHorses)
    for (float z : {2.0f, 50.0f, 68.0f}) {
      land.Put(Paddock, {-34, z});
      for (int i = 0; i < 4; ++i)
        land.Put(Horse, {-37.5f + static_cast<float>(i % 2) * 5, z - 3 + static_cast<float>(i / 2) * 5.5f},
                 static_cast<float>(i) * 70 + z, 1.15f, i);
    }
  if (hasCaptives) {
    for (float z : {12.0f, 42.0f, 78.0f})
      land.Put(Cage, {-25.5f, z}, 20), land.Put(Bonfire, {-26, z + 6}, 0, 1.8f);
    land.Put(Ribs, {-27, 58}, 60, 0.6f);
    land.PutRow(Banner, {-24.5f, 4}, {-24.5f, 112}, 5, 90, 1.2f);
  }
  if (stage == 1)
    land.PutRow(DraskTent, {-27, 72}, {-27, 84}, 2, 90, 1.1f), land.Put(Banner, {-24.5f, 78}, 90, 1.3f);
  land.Scatter({&Hay, &Hay, &Flock, &Shrub}, 46, kWestZone);
  land.Scatter({&Oak, isLateSpring ? &DeadWood : &Oak, &Shrub}, 90, kFarWestZone, 1.5f);
  land.Scatter({isLateSpring ? &YellowGrass : &GreenGrass, &YellowGrass, isLateSpring ? &Stone : &Flowers},
               240, kFieldZone, 0.9f);
  land.Scatter({&YellowGrass, &Hay, &Stone}, 34, kEastZone);
  land.Scatter({&Oak, &Shrub}, 24, kNorthZone, 1.4f);
}

// ---- Mine: 2 the captured miners, 3 the mine itself, 19 the treasure, 23 the field full of thorn nests

void MineLand(Object& root, int stage) {
  static const LandStyle kQuarry{"mine",
                                 Colour(0xb08a66),
                                 Colour(0x9a785c),
                                 Colour(0xc8a47c),
                                 Colour(0xa08068),
                                 Colour(0x8a6c5c),
                                 Landform::Cliffs,
                                 {.toSun = {0.7f, 0.6f, -0.1f},
                                  .sun = Colour(0xffe6c4),
                                  .sky = Colour(0x94acd0),
                                  .ground = Colour(0x8c6850),
                                  .sunPower = 1.3f,
                                  .skyTop = Colour(0x6ca0cc),
                                  .horizon = Colour(0xecd4b8),
                                  .fogStart = 75,
                                  .fogEnd = 230,
                                  .shadowRange = 80}};
  static const LandStyle kTreasure{"hoard",
                                   Colour(0x5c6070),
                                   Colour(0x6c6a78),
                                   Colour(0x837c80),
                                   Colour(0x4e5468),
                                   Colour(0x485068),
                                   Landform::Cliffs,
                                   {.toSun = {0.6f, 0.7f, 0.3f},
                                    .sun = Colour(0xd8e8ff),
                                    .sky = Colour(0x78a8d0),
                                    .ground = Colour(0x50607c),
                                    .sunPower = 1.0f,
                                    .skyPower = 0.75f,
                                    .skyTop = Colour(0x2c4870),
                                    .horizon = Colour(0x7fb4c4),
                                    .fogStart = 65,
                                    .fogEnd = 190,
                                    .shadowRange = 80},
                                   Weather::Fireflies};
  const bool hasTreasure = stage >= 19;  // also in stage 23, which has the same landscape
  Landscape land(root, {StageKind::Conquest, stage}, hasTreasure ? kTreasure : kQuarry);
  for (float z : {26.0f, 88.0f}) {
    land.Put(MineEntrance, {land.FlatGroundWestEdgeAt(z) - 11, z}, 90, 1.2f);
    for (float x : {-20.0f, -23.0f, -26.0f, -29.0f}) land.Put(Rails, {x, z}, 90, 0.9f);
  }
  land.PutRow(Rails, {-13, -30}, {-13, 152}, 14);
  for (float z : {4.0f, 34.0f, 39.0f, 71.0f, 108.0f}) land.Put(Cart, {-13, z}, 0, 1.1f, /*variant=*/z > 36);
  land.Put(MineShaftTower, {-30, 4}, 20, 1.2f);
  land.Put(MineShaftTower, {-31, 62}, 60, 1.2f);
  land.Put(MineShaftTower, {-29, 118}, 60, 1.2f);
  for (float z : {14.0f, 46.0f, 76.0f}) land.Put(Pit, {-26, z + 1}, 30, 0.8f);
  if (hasTreasure) land.Scatter({&Ore}, 50, {{-30, -10}, {-22.5f, 138}}, 1.5f);
  if (stage == 2) land.PutRow(Cage, {-24.5f, 52}, {-24.5f, 72}, 4, 12), land.Put(Banner, {-23, 55}, 90, 1.2f);
  land.Scatter({&Ore, &Ore, &Goods, &Stone}, hasTreasure ? 90 : 44, kWestZone, hasTreasure ? 1.3f : 1);
  land.Scatter({hasTreasure ? &Diamond : &Fir, &Crag, &Stone}, 60, kFarWestZone, 1.3f);
  land.Scatter({&Stone, &YellowGrass, &YellowGrass, &YellowGrass}, 144, kFieldZone, 0.6f);
  land.Scatter({&Stone, &Ore, &YellowGrass}, 34, kEastZone, 0.8f);
  land.Scatter({&Crag}, 12, kNorthZone, 1.3f);
}

// ---- Green forest: 5 the woodcutters, 26 the fog

void ForestLand(Object& root, int stage) {
  static const LandStyle kGreen{"forest",
                                Colour(0x4a7a3c),
                                Colour(0x5f8f40),
                                Colour(0x86794c),
                                Colour(0x3c6c3c),
                                Colour(0x5c7468),
                                Landform::Hills,
                                {.toSun = {0.5f, 0.75f, -0.35f},
                                 .sun = Colour(0xf8f4c0),
                                 .sky = Colour(0x8cc4a8),
                                 .ground = Colour(0x4c6c40),
                                 .sunPower = 1.2f,
                                 .skyTop = Colour(0x6cb4b8),
                                 .horizon = Colour(0xc4e4c0),
                                 .fogStart = 55,
                                 .fogEnd = 170,
                                 .cloudShadows = 0.5f,
                                 .shadowRange = 80},
                                Weather::Leaves};
  static const LandStyle kPoisoned{"poisoned forest",
                                   Colour(0x526a3c),
                                   Colour(0x6a8038),
                                   Colour(0x6e6a48),
                                   Colour(0x3f5c3c),
                                   Colour(0x4c6450),
                                   Landform::Hills,
                                   {.toSun = {0.4f, 0.8f, -0.2f},
                                    .sun = Colour(0xd4ec94),
                                    .sky = Colour(0x84b070),
                                    .ground = Colour(0x506838),
                                    .sunPower = 0.85f,
                                    .skyPower = 0.8f,
                                    .skyTop = Colour(0x5c8454),
                                    .horizon = Colour(0x9cc470),
                                    .fogStart = 34,
                                    .fogEnd = 120,
                                    .shadowRange = 80},
                                   Weather::Fireflies};
  const bool isPoisoned = stage == 26;
  Landscape land(root, {StageKind::Conquest, stage}, isPoisoned ? kPoisoned : kGreen);
  if (isPoisoned) {
    for (float z = 6; z < 140; z += 18)
      land.AddSmoke({-22 + 6 * std::sin(z), 0.6f, z}, Colour(0xa8e04a), 2.4f);
    land.Scatter({&Toadstool, &Toadstool, &Egg}, 40, kWestZone, 1.3f);
  } else {
    for (float z : {8.0f, 38.0f, 72.0f, 104.0f}) {
      land.Put(Logs, {-26, z}, 84, 1.2f);
      land.Put(FallenTree, {-27, z + 11}, 40 + z, 1.5f, static_cast<int>(z));
      land.Put(FallenTree, {-31, z + 17}, 75 + z, 1.5f, 1);
    }
    land.Put(DraskTent, {-28, 63}, 90, 1.2f);
    land.Put(Bonfire, {-24, 66}, 0, 1.6f);
    land.Scatter({&Stump}, 54, {{-32, -20}, {-23, 140}}, 1.2f);
  }
  land.Put(isPoisoned ? Menhir : Cottage, {-36, 33}, 70, 1.3f, 1);  // the woodcutters' cottage
  land.Scatter({&Fir, &Fir, isPoisoned ? &DeadWood : &Oak}, 170, {{-58, -40}, {-32, 160}}, 1.9f);
  land.Scatter({&Fir, &Oak}, 170, kFarWestZone, 2.2f);
  land.Scatter({&GreenGrass, &Shrub, &GreenGrass, &GreenGrass, &Stump}, 240, kFieldZone, 0.8f);
  land.Scatter({&Shrub, &Stump, &GreenGrass}, 46, kEastZone, 0.9f);
  land.Scatter({&Fir, &Oak}, 46, kNorthZone, 1.9f);
}

// ---- Road in the open: 6 the supplies, 7 the refugees, 14 the trap, 17 the wagons, 18 the railway

void OpenRoad(Object& root, int stage) {
  static const LandStyle kSteppe{"steppe",
                                 Colour(0xc8b070),
                                 Colour(0xd8c488),
                                 Colour(0xb48c5c),
                                 Colour(0xb4a068),
                                 Colour(0xb08c78),
                                 Landform::Plain,
                                 {.toSun = {0.45f, 0.75f, -0.45f},
                                  .sun = Colour(0xfff0cc),
                                  .sky = Colour(0x9cc0e4),
                                  .ground = Colour(0xa88c60),
                                  .sunPower = 1.3f,
                                  .skyTop = Colour(0x4c9cd8),
                                  .horizon = Colour(0xf2e6cc),
                                  .fogStart = 95,
                                  .fogEnd = 290,
                                  .cloudShadows = 0.35f,
                                  .shadowRange = 80}};
  static const LandStyle kDust{"dusty road",
                               Colour(0xb88c60),
                               Colour(0xc89c6c),
                               Colour(0x9a7050),
                               Colour(0xa47c58),
                               Colour(0x94645c),
                               Landform::Plain,
                               {.toSun = {0.8f, 0.45f, 0.15f},
                                .sun = Colour(0xffcc94),
                                .sky = Colour(0xa09cc8),
                                .ground = Colour(0x8c6450),
                                .sunPower = 1.3f,
                                .skyTop = Colour(0x6c7cb0),
                                .horizon = Colour(0xf4c094),
                                .fogStart = 70,
                                .fogEnd = 220,
                                .shadowRange = 80}};
  Landscape land(root, {StageKind::Conquest, stage},
                 stage == 14 || stage == 17 || stage == 7 ? kDust : kSteppe);
  if (stage == 18) {
    land.PutRow(Rails, {-4, -30}, {-4, 152}, 14);
    land.PutRow(Rails, {-27, -30}, {-27, 152}, 14);
    land.Put(Train, {-27, 34}, 0, 1.25f);
    land.Put(Train, {-27, 96}, 0, 1.25f);
    for (float z : {52.0f, 110.0f}) land.Put(GreatBarn, {-38, z}, 90, 0.9f);
    for (float x : {-27.0f, -4.0f}) land.Put(GreatBarn, {x, 164}, 180);  // where the tracks end
    land.Scatter({&Goods, &Goods, &Cart}, 30, {{-36, -20}, {-30, 140}}, 1.2f);
  } else {
    land.AddRoad(/*x=*/-2, /*width=*/7, Colour(0xd0ac7c));
    land.Put(stage == 14 ? Lookout : GreatBarn, {-41, 40}, 80, stage == 14 ? 1.4f : 0.9f);
  }
  if (stage == 6 || stage == 17) {
    for (int i = 0; i < 8; ++i) {
      const float z = 8 + static_cast<float>(i) * 13;
      land.Put(i % 3 == 2 ? CartWreck : Wagon, {-24.5f - static_cast<float>(i % 2) * 3, z}, i * 50.0f - 30,
               1.3f, i);
    }
    land.Scatter({&Goods}, 26, {{-32, -10}, {-23, 130}}, 1.1f);
  }
  if (stage == 7) {
    for (int i = 0; i < 10; ++i)
      land.Put(RefugeeTent, {-26 - static_cast<float>(i % 3) * 5, 4 + static_cast<float>(i) * 9},
               70 + i * 14.0f, 1.2f, i);
    land.Scatter({&CartWreck, &Goods, &Goods}, 24, {{-42, 0}, {-23, 120}});
  }
  if (stage == 14) {
    land.Scatter({&DraskTent, &Bonfire, &Banner}, 50, {{-48, 36}, {-25, 140}}, 1.3f);
    land.PutRow(Spikes, {-24, 6}, {-24, 36}, 5, 0, 1.3f);
  }
  land.Scatter({&Shrub, &Stone, &YellowGrass}, 60, kWestZone);
  land.Scatter({&Palm, &Shrub, &Menhir, &Crag}, 60, kFarWestZone, 1.3f);
  land.Scatter({&YellowGrass, &YellowGrass, &Stone}, 208, kFieldZone, 0.8f);
  land.Scatter({&YellowGrass, &Stone}, 34, kEastZone);
  land.Scatter({&Stone, &Shrub}, 20, kNorthZone, 1.6f);
}

// ---- Ruined village: 11 the larvae, 16 the mages' mistake, 21 the small villages, 28 the city of Lemnos

void VillageLand(Object& root, int stage) {
  static const LandStyle kAshes{"village",
                                Colour(0x8a8468),
                                Colour(0x9a9070),
                                Colour(0x70645c),
                                Colour(0x7a7a68),
                                Colour(0x6c6870),
                                Landform::Hills,
                                {.toSun = {0.7f, 0.5f, 0.25f},
                                 .sun = Colour(0xffd4a4),
                                 .sky = Colour(0x98a0b8),
                                 .ground = Colour(0x74645c),
                                 .sunPower = 1.1f,
                                 .skyTop = Colour(0x707c94),
                                 .horizon = Colour(0xdcb898),
                                 .fogStart = 55,
                                 .fogEnd = 180,
                                 .shadowRange = 80},
                                Weather::Embers};
  static const LandStyle kCity{"silent city",
                               Colour(0x8ea08c),
                               Colour(0xa4b098),
                               Colour(0xc8bca0),
                               Colour(0x7c9488),
                               Colour(0x7894a0),
                               Landform::Plain,
                               {.toSun = {0.6f, 0.6f, -0.3f},
                                .sun = Colour(0xf4f0e0),
                                .sky = Colour(0xa0c4d0),
                                .ground = Colour(0x84948c),
                                .sunPower = 1.1f,
                                .skyPower = 0.72f,
                                .skyTop = Colour(0x74a8bc),
                                .horizon = Colour(0xdce8e0),
                                .fogStart = 50,
                                .fogEnd = 170,
                                .shadowRange = 80}};
  const bool isCity = stage == 28;
  Landscape land(root, {StageKind::Conquest, stage}, isCity ? kCity : kAshes);
  land.AddRoad(0, 7, isCity ? Colour(0xcfc3a8) : Colour(0x8c7a68));
  if (isCity) {
    land.Put(CityGate, {-30, 30}, 90);
    land.Put(CityGate, {-30, 96}, 90);
    for (int i = 0; i < 26; ++i)
      land.Put(Cottage, {-40 - static_cast<float>(i % 3) * 9, -6 + static_cast<float>(i / 3) * 15}, 90, 1.5f,
               2);
  } else {
    for (int i = 0; i < 12; ++i) {
      const float z = -6 + static_cast<float>(i) * 12.5f;
      // In the small villages of stage 21 some cottages still stand.
      land.Put(stage == 21 && i % 3 == 0 ? Cottage : HouseRuin, {-29 - static_cast<float>(i % 2) * 3, z},
               84 + i * 9.0f, 1.2f, i);
      if (i % 2) land.Put(HouseRuin, {-43, z + 4}, 100 + i * 20.0f, 1.2f, i + 1);
      if (i % 3 == 1) land.AddSmoke({-29, 2, z}, SmokeColour(), 1.6f);
    }
    land.Put(TowerRuin, {-42, 48}, 30, 1.8f);
    land.Put(Well, {-23.5f, 50}, 90, 1.2f);
  }
  if (stage == 11) {
    land.Scatter({&Egg}, 26, {{-27, 20}, {-22.5f, 130}}, 1.1f);
  }
  if (stage == 16) land.Put(DraskPortal, {-40, 66}, -90, 2.8f);
  land.Scatter({&Rubble, &CartWreck, &Rubble, &Goods}, 50, kWestZone);
  land.Scatter({isCity ? &Oak : &DeadWood, isCity ? &Fir : &DeadWood, &Stone}, 80, kFarWestZone, 1.5f);
  land.Scatter({&Rubble, &YellowGrass, &YellowGrass, &YellowGrass, &YellowGrass}, 176, kFieldZone, 0.5f);
  land.Scatter({&Rubble, &YellowGrass, &Stone}, 36, kEastZone, 0.7f);
  land.Scatter({&HouseRuin, &DeadWood}, 12, kNorthZone);
}

// ---- Drask land: 8 the scouted camp, 13 the base, 15 the towers, 20 the main base

void DraskLand(Object& root, int stage) {
  static const LandStyle kDraskStyle{"Drask land",
                                     Colour(0x584c66),
                                     Colour(0x6a5674),
                                     Colour(0x7a6270),
                                     Colour(0x4a3f5c),
                                     Colour(0x3f3650),
                                     Landform::Hills,
                                     {.toSun = {0.65f, 0.6f, 0.2f},
                                      .sun = Colour(0xffc4b4),
                                      .sky = Colour(0x9a84dc),
                                      .ground = Colour(0x5c4474),
                                      .sunPower = 1.15f,
                                      .skyPower = 0.75f,
                                      .skyTop = Colour(0x2c1c48),
                                      .horizon = Colour(0xb05a78),
                                      .fogStart = 65,
                                      .fogEnd = 210,
                                      .shadowRange = 80},
                                     Weather::Embers};
  Landscape land(root, {StageKind::Conquest, stage}, kDraskStyle);
  land.Put(DraskPortal, {-42, stage == 20 ? 60.0f : 92.0f}, -90, 2.8f);
  if (stage == 20) land.Put(DraskPortal, {0, 154}, 0, 3.6f);
  land.Scatter({&DraskTent, &Banner, &DraskTent, &Bonfire, &Spikes, &Cage}, 90, kWestZone, 1.3f);
  land.Scatter({&VioletShard, &VioletShard, &Egg, &Ribs, &DeadWood}, 60, kWestZone, 1);
  land.Scatter({&VioletShard, &DeadWood, &Crag, &DeadWood}, 110, kFarWestZone, 2);
  land.Scatter({&Stone, &VioletShard, &Rubble}, 80, kFieldZone, 0.4f);
  land.Scatter({&Stone, &VioletShard}, 34, kEastZone, 0.6f);
  land.Scatter({&VioletShard, &Crag}, 20, kNorthZone, 1.6f);
}

// ---- Castle ruin: 10 the gap in the wall, 22 the king's hiding place, 31 Agra Fort

void CastleRuin(Object& root, int stage) {
  static const LandStyle kRuin{"castle ruin",
                               Colour(0x7c9058),
                               Colour(0x8fa066),
                               Colour(0xa09478),
                               Colour(0x6c8458),
                               Colour(0x7c8078),
                               Landform::Hills,
                               {.toSun = {0.55f, 0.55f, -0.5f},
                                .sun = Colour(0xe8ecf0),
                                .sky = Colour(0xa0b4cc),
                                .ground = Colour(0x747c6c),
                                .sunPower = 0.95f,
                                .skyPower = 0.8f,
                                .skyTop = Colour(0x7890ac),
                                .horizon = Colour(0xc8d2d4),
                                .fogStart = 50,
                                .fogEnd = 170,
                                .cloudShadows = 0.4f,
                                .shadowRange = 80},
                               Weather::Rain};
  static const LandStyle kFort{"Agra Fort",
                               Colour(0xc08c64),
                               Colour(0xcc9c70),
                               Colour(0xd8b488),
                               Colour(0xa87454),
                               Colour(0x9c5c48),
                               Landform::Hills,
                               {.toSun = {0.75f, 0.5f, 0.1f},
                                .sun = Colour(0xffd8a0),
                                .sky = Colour(0xa8a8d0),
                                .ground = Colour(0x9c6c54),
                                .sunPower = 1.35f,
                                .skyTop = Colour(0x5c84c0),
                                .horizon = Colour(0xf8ccA0),
                                .fogStart = 80,
                                .fogEnd = 240,
                                .shadowRange = 80}};
  const bool isFort = stage == 31;
  Landscape land(root, {StageKind::Conquest, stage}, isFort ? kFort : kRuin);
  land.Put(KeepRuin, {-38, 84}, 90, 1.2f);
  if (!isFort) {
    // A great wall once crossed the field. It still blocks the west side; in the east, only rubble is left.
    constexpr float kWallZ = 52, kHalfGap = 11;
    for (int i = 0; i < 8; ++i)
      land.Put(WallRuin, {-kHalfGap - 5 - static_cast<float>(i) * 10, kWallZ}, 0, 1, i);
    land.Put(Rubble, {kHalfGap + 4, kWallZ}, 30, 1.4f),
        land.Put(Rubble, {kHalfGap + 9, kWallZ + 1}, 80, 1.4f, 1);
    land.Put(TowerRuin, {-26, kWallZ - 5}, 40, 1.6f);
  } else {
    for (int i = 0; i < 15; ++i) land.Put(WallRuin, {-33, -14 + static_cast<float>(i) * 10.4f}, 90, 1, i);
  }
  for (float z : {8.0f, 22.0f, 36.0f, 68.0f, 82.0f, 100.0f, 114.0f})
    if (isFort) land.Put(Cannon, {-25.5f, z}, 80 + std::sin(z) * 30, 1.3f);
  if (stage == 22) {
    land.PutRow(RefugeeTent, {-28.5f, 74}, {-28.5f, 96}, 4, 90, 1.2f);
    land.Put(Wagon, {-25, 64}, 20, 1.3f);
    land.PutRow(SpikedFence, {-24, 74}, {-24, 96}, 3, 90, 0.8f);
  }
  land.Scatter({&WallRuin, &Rubble, &TowerRuin, &Shrub, &Rubble, &Column}, 50, kWestZone);
  land.Scatter({isFort ? &Palm : &Oak, &WallRuin, isFort ? &Shrub : &Fir}, 110, kFarWestZone, 1.5f);
  land.Scatter({&Stone, isFort ? &YellowGrass : &GreenGrass, &Rubble, isFort ? &YellowGrass : &GreenGrass},
               176, kFieldZone, 0.55f);
  land.Scatter({&Rubble, &Stone, &YellowGrass}, 34, kEastZone, 0.8f);
  land.Scatter({&WallRuin, &TowerRuin}, 10, kNorthZone, 1.2f);
}

// ---- Bandits' camp: 24 the thieves, 25 their kings

void BanditCamp(Object& root, int stage) {
  static const LandStyle kAutumn{"bandits' camp",
                                 Colour(0xa87c40),
                                 Colour(0xbc8c44),
                                 Colour(0x94704c),
                                 Colour(0xa06838),
                                 Colour(0x8c6450),
                                 Landform::Hills,
                                 {.toSun = {0.75f, 0.5f, 0.2f},
                                  .sun = Colour(0xffd090),
                                  .sky = Colour(0x94a0cc),
                                  .ground = Colour(0x8c6444),
                                  .sunPower = 1.3f,
                                  .skyTop = Colour(0x5478b4),
                                  .horizon = Colour(0xf8c888),
                                  .fogStart = 65,
                                  .fogEnd = 200,
                                  .shadowRange = 80},
                                 Weather::Leaves};
  const bool hasKings = stage == 25;
  Landscape land(root, {StageKind::Conquest, stage}, kAutumn);
  land.AddRoad(/*x=*/0, /*width=*/4.5f, Colour(0xb08c60));
  for (int i = 0; i < 11; ++i) {
    const float z = -4 + static_cast<float>(i) * 13;
    if (hasKings && i == 5) continue;  // the kings' tent stands there
    land.Put(BanditTent, {-28 - static_cast<float>(i % 2) * 4, z}, 80 + i * 8.0f, 1.2f, i);
    if (i % 2) land.Put(BanditTent, {-40, z + 5}, 90, 1.3f, i + 1);
    if (i % 4 == 1) land.Put(Bonfire, {-23.5f, z + 5}, 0, 1.8f);
  }
  land.Put(Lookout, {-25, 30}, 90, 1.4f);
  land.Put(Lookout, {-25, 94}, 90, 1.4f);
  if (hasKings) {
    land.Put(BanditTent, {-42, 62}, 90, 2.8f);
    land.Scatter({&Gold, &Loot}, 40, {{-36, 40}, {-23.5f, 84}}, 1.2f);
  }
  land.Scatter({&Loot, &Goods, &Cage, &Wagon, &Loot}, 44, {{-38, -20}, {-23.5f, 140}}, 1.1f);
  land.Scatter({&GoldenOak, &GoldenOak, &Fir}, 190, {{-90, -50}, {-42, 170}}, 1.8f);
  land.Scatter({&YellowGrass, &YellowGrass, &Stump, &Shrub}, 176, kFieldZone, 0.7f);
  land.Scatter({&Stump, &YellowGrass, &Stone}, 40, kEastZone, 0.8f);
  land.Scatter({&GoldenOak, &Fir}, 40, kNorthZone, 1.8f);
}

// ---- Tomb and snow: 27 the excavations, 29 the nests, 30 the tomb

void TombAndSnow(Object& root, int stage) {
  static const LandStyle kSand{"excavations",
                               Colour(0xe0c08c),
                               Colour(0xecd0a0),
                               Colour(0xcca470),
                               Colour(0xd8b07c),
                               Colour(0xc08c68),
                               Landform::Plain,
                               {.toSun = {0.6f, 0.7f, -0.2f},
                                .sun = Colour(0xfff0d0),
                                .sky = Colour(0x9cc4e0),
                                .ground = Colour(0xb89468),
                                .sunPower = 1.2f,
                                .skyTop = Colour(0x3c94c8),
                                .horizon = Colour(0xf8e8c8),
                                .fogStart = 85,
                                .fogEnd = 250,
                                .shadowRange = 80}};
  static const LandStyle kSnow{"snow field",
                               Colour(0xdce6f0),
                               Colour(0xeef4fa),
                               Colour(0xbccad8),
                               Colour(0xe8f0f8),
                               Colour(0x8498b4),
                               Landform::Hills,
                               {.toSun = {0.65f, 0.5f, 0.15f},
                                .sun = Colour(0xffe8d0),
                                .sky = Colour(0x8cb0e8),
                                .ground = Colour(0x8ca0c4),
                                .sunPower = 0.92f,
                                .skyPower = 0.62f,
                                .skyTop = Colour(0x4c88cc),
                                .horizon = Colour(0xdceaf6),
                                .fogStart = 60,
                                .fogEnd = 200,
                                .snow = 1,
                                .shadowRange = 80},
                               Weather::Snow};
  const bool isSnow = stage == 29, isTomb = stage == 30;
  Landscape land(root, {StageKind::Conquest, stage}, isSnow ? kSnow : kSand);
  if (isSnow) {
    land.Put(Ribs, {-29, 40}, 40, 1.4f);
    land.Scatter({&Egg, &IceSpike, &IceSpike, &DraskTent, &Stone}, 70, kWestZone, 1.3f);
    land.Scatter({&Fir, &Fir, &IceSpike}, 150, kFarWestZone, 1.9f);
    land.Scatter({&Fir}, 30, {{-44, -30}, {-30, 152}}, 1.6f);
    land.Scatter({&Stone, &IceSpike}, 57, kFieldZone, 0.4f);
    land.Scatter({&Stone, &IceSpike}, 26, kEastZone, 0.6f);
    land.Scatter({&Fir}, 30, kNorthZone, 1.7f);
    return;
  }
  land.Put(TombFront, {-38, isTomb ? 52.0f : 108.0f}, 90, isTomb ? 1.5f : 1);
  if (isTomb) land.PutRow(Column, {-25, 22}, {-25, 84}, 8, 0, 1.2f);
  for (int i = 0; i < (isTomb ? 2 : 9); ++i)
    land.Put(Excavation,
             {-28 - static_cast<float>(i % 2) * 5, 4 + static_cast<float>(i) * (isTomb ? 90.0f : 13.0f)},
             90 + i * 12.0f, 1.2f, i);
  land.Put(RefugeeTent, {-25, 12}, 60, 1.2f, 1), land.Put(Wagon, {-26, 18.5f}, 30, 1.2f);
  land.Scatter({&Column, &Rubble, &Goods, &Menhir}, 60, kWestZone, 1.1f);
  land.Scatter({&Palm, &Column, &Crag, &Palm}, 70, kFarWestZone, 1.5f);
  land.Scatter({&Stone, &YellowGrass, &Rubble}, 96, kFieldZone, 0.5f);
  land.Scatter({&Stone, &Rubble}, 34, kEastZone, 0.7f);
  land.Scatter({&Column, &Palm}, 16, kNorthZone, 1.3f);
}

// ---- Gorge and coast: 32 Bellin Gorge, 33 the landing, 34 the fanatics' front line, 35 their main force

void GorgeAndCoast(Object& root, int stage) {
  static const LandStyle kGorge{"gorge",
                                Colour(0x9c7868),
                                Colour(0xac8674),
                                Colour(0xc49c80),
                                Colour(0xa06c58),
                                Colour(0xb4664c),
                                Landform::Cliffs,
                                {.toSun = {0.7f, 0.65f, -0.15f},
                                 .sun = Colour(0xffe0bc),
                                 .sky = Colour(0x98b0dc),
                                 .ground = Colour(0x945c4c),
                                 .sunPower = 1.3f,
                                 .skyTop = Colour(0x4484cc),
                                 .horizon = Colour(0xf0cca8),
                                 .fogStart = 70,
                                 .fogEnd = 220,
                                 .shadowRange = 80}};
  static const LandStyle kCoast{"coast",
                                Colour(0xecd8a4),
                                Colour(0xf4e4b8),
                                Colour(0xd8bc84),
                                Colour(0xb8b478),
                                Colour(0x98a08c),
                                Landform::Sea,
                                {.toSun = {0.5f, 0.7f, -0.35f},
                                 .sun = Colour(0xfff4d8),
                                 .sky = Colour(0x94cce4),
                                 .ground = Colour(0xb8a47c),
                                 .sunPower = 1.2f,
                                 .skyTop = Colour(0x3c98d4),
                                 .horizon = Colour(0xcfeef0),
                                 .fogStart = 100,
                                 .fogEnd = 330,
                                 .shadowRange = 80}};
  static const LandStyle kDarkCoast{"fanatics' coast",
                                    Colour(0x847888),
                                    Colour(0x94849a),
                                    Colour(0xa4949a),
                                    Colour(0x6c6078),
                                    Colour(0x5c5070),
                                    Landform::Sea,
                                    {.toSun = {0.8f, 0.42f, 0.25f},
                                     .sun = Colour(0xffc4a8),
                                     .sky = Colour(0x9090d4),
                                     .ground = Colour(0x6c5c80),
                                     .sunPower = 1.15f,
                                     .skyPower = 0.72f,
                                     .skyTop = Colour(0x403c80),
                                     .horizon = Colour(0xe09c9c),
                                     .fogStart = 80,
                                     .fogEnd = 280,
                                     .shadowRange = 80}};
  const bool hasFanatics = stage >= 34;
  Landscape land(root, {StageKind::Conquest, stage},
                 stage == 32   ? kGorge
                 : hasFanatics ? kDarkCoast
                               : kCoast);
  if (stage == 32) {
    land.Put(Lookout, {-26, 36}, 90, 1.5f);
    land.Put(Lookout, {-26, 100}, 90, 1.5f);
    land.PutRow(SpikedFence, {-25, 52}, {-25, 84}, 4, 90, 1.1f);
    land.Scatter({&Wagon, &RefugeeTent, &Goods}, 30, {{-36, 0}, {-25, 130}}, 1.2f);
    land.Scatter({&Crag, &Stone, &Shrub, &Fir}, 90, {{-40, -30}, {-24, 152}});
    land.Scatter({&Fir, &Crag}, 130, {{-90, -40}, {-40, 180}}, 1.6f);
  } else {
    for (int i = 0; i < 4; ++i)
      land.Put(Ship, {-34 - static_cast<float>(i % 2) * 5, 8 + static_cast<float>(i) * 36}, 35 + i * 20.0f,
               1.25f, hasFanatics);
    if (hasFanatics) {
      land.PutRow(SpikedFence, {-24.5f, 34}, {-24.5f, 124}, 9, 90);
      land.PutRow(Banner, {-23, 28}, {-23, 130}, 8, 90, 1.3f);
    }
    land.Scatter({&Goods, &Stone, hasFanatics ? &Banner : &Palm, &Rubble}, 60, {{-29, -24}, {-23, 150}},
                 1.1f);
    if (stage == 35) land.Scatter({&BanditTent, &Bonfire, &DraskTent}, 20, {{-30, 50}, {-25, 150}});
  }
  land.Scatter({&Stone, &YellowGrass, &YellowGrass}, 160, kFieldZone, 0.6f);
  land.Scatter({&Stone, &YellowGrass}, 34, kEastZone, 0.8f);
  land.Scatter({&Crag, &Palm}, 20, kNorthZone, 1.2f);
}

struct LandBuilder {
  void (*build)(Object& root, int stage);
  std::vector<int> stages;
};

}  // namespace

void BuildConquestLand(Object& land, int stage) {
  static const LandBuilder kLandBuilders[] = {
      {Farmland, {1, 4, 9, 12}},        {MineLand, {2, 3, 19, 23}},      {ForestLand, {5, 26}},
      {OpenRoad, {6, 7, 14, 17, 18}},   {VillageLand, {11, 16, 21, 28}}, {DraskLand, {8, 13, 15, 20}},
      {CastleRuin, {10, 22, 31}},       {BanditCamp, {24, 25}},          {TombAndSnow, {27, 29, 30}},
      {GorgeAndCoast, {32, 33, 34, 35}}};
  for (const LandBuilder& builder : kLandBuilders)
    if (std::ranges::count(builder.stages, stage)) return builder.build(land, stage);
}

}  // namespace content
