// The lands of the raids, events and sieges.
#include "content/lands/Landscape.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace props;
using drask::StageKind;
using engine::Colour;
using engine::Daylight;
using engine::Object;

Daylight MakeDaylight(uint32_t sun, uint32_t skyTop, uint32_t horizon, float sunPower = 1.2f,
                      float fogEnd = 200) {
  return {.toSun = {0.65f, 0.58f, 0.1f},
          .sun = Colour(sun),
          .sky = Colour(skyTop).Mix(Colour(0xa8b8dc), 0.65f),
          .ground = Colour(horizon).Darker(0.4f),
          .sunPower = sunPower,
          .skyPower = 0.72f,
          .skyTop = Colour(skyTop),
          .horizon = Colour(horizon),
          .fogStart = fogEnd * 0.33f,
          .fogEnd = fogEnd,
          .shadowRange = 90};
}

// The land of a raid or an event, in which bosses wait, and the props that stand in it.
struct Den {
  LandStyle style;
  std::vector<const Prop*> nearProps;  // in kWestZone and kNorthZone
  std::vector<const Prop*> farProps;   // in kFarWestZone
  std::vector<const Prop*> lowProps;   // in kFieldZone and kEastZone
  const Prop* landmark;
  float landmarkSize = 1;
};

// clang-format off
const Den& DenOf(int raid) {
  // The colours of each style: ground, patches, path, highGround, rock.
  static const std::array<Den, 17> kDens{{
      {{"acid pits", Colour(0x6c7048), Colour(0x848a4c), Colour(0x8c7c5c), Colour(0x5c6448), Colour(0x5c5c54), Landform::Cliffs, MakeDaylight(0xf4f0b0, 0x5c7c60, 0xc4cc8c), Weather::Fireflies},
       {&Toadstool, &Ribs, &Egg, &Stone}, {&DeadWood, &Crag}, {&Stone, &YellowGrass}, &Ribs, 1.6f},
      {{"hunting ground", Colour(0x5c7844), Colour(0x74884a), Colour(0x8c7850), Colour(0x4c6c40), Colour(0x607464), Landform::Hills, MakeDaylight(0xffdca0, 0x5c80a0, 0xe8d4a0), Weather::Leaves},
       {&DraskTent, &Spikes, &Ribs, &FallenTree}, {&GoldenOak, &Fir}, {&GreenGrass, &Shrub}, &Lookout, 1.5f},
      {{"rocky mountain", Colour(0x948878), Colour(0xa49884), Colour(0xb4a48c), Colour(0x8c8478), Colour(0x7c7468), Landform::Cliffs, MakeDaylight(0xffe8c0, 0x5c94cc, 0xdcdccc)},
       {&Crag, &Stone, &Menhir}, {&Crag, &Fir}, {&Stone, &YellowGrass}, &Menhir, 2.6f},
      {{"lake shore", Colour(0x8cb088), Colour(0xa4c090), Colour(0xb4b48c), Colour(0x88a880), Colour(0x7c9494), Landform::Sea, MakeDaylight(0xe8f8f4, 0x3c9cc4, 0xb8e8e4, 1.1f, 280)},
       {&Stone, &Column, &Shrub}, {&Oak, &Shrub}, {&GreenGrass, &Stone}, &Column, 1.8f},
      {{"ice cave", Colour(0xb4d4e8), Colour(0xcce4f4), Colour(0x9cbcd4), Colour(0xd8ecf8), Colour(0x6c94bc), Landform::Cliffs, [] { Daylight light = MakeDaylight(0xe4f0ff, 0x3c78c0, 0xb8dcf4, 0.95f); light.snow = 0.6f; return light; }(), Weather::Snow},
       {&IceSpike, &IceSpike, &Stone}, {&IceSpike, &Fir}, {&IceSpike, &Stone}, &IceSpike, 4},
      {{"lava field", Colour(0x584448), Colour(0x6c4c48), Colour(0x78584c), Colour(0x4c3c40), Colour(0x483438), Landform::Cliffs, MakeDaylight(0xffb488, 0x481c28, 0xe07048), Weather::Embers},
       {&Lava, &Lava, &Ribs, &Crag}, {&Crag, &DeadWood}, {&Stone, &Rubble}, &Ribs, 1.8f},
      {{"thunder plateau", Colour(0x647484), Colour(0x748494), Colour(0x8c94a0), Colour(0x5c6c80), Colour(0x4c5c74), Landform::Hills, MakeDaylight(0xdce8ff, 0x2c3c64, 0x8ca4c0, 0.95f), Weather::Rain},
       {&Menhir, &Diamond, &Crag, &Menhir}, {&Menhir, &DeadWood}, {&Stone, &YellowGrass}, &TowerRuin, 1.8f},
      {{"black crater", Colour(0x484450), Colour(0x545060), Colour(0x68606c), Colour(0x3c3848), Colour(0x302c3c), Landform::Cliffs, MakeDaylight(0xffa0a0, 0x1c1428, 0x84384c), Weather::Embers},
       {&Ribs, &Gold, &Lava, &Crag}, {&Crag, &DeadWood}, {&Stone, &Rubble}, &Ribs, 2},
      {{"implings' court", Colour(0x8c4c44), Colour(0xa05c48), Colour(0xb07858), Colour(0x784040), Colour(0x6c3840), Landform::Hills, MakeDaylight(0xffc890, 0x6c2c48, 0xf0a070), Weather::Embers},
       {&DraskTent, &Banner, &Gold, &Bonfire, &Cage}, {&DeadWood, &Crag}, {&Stone, &YellowGrass}, &DraskPortal, 2.8f},
      {{"legends' graves", Colour(0x5c7068), Colour(0x6c8074), Colour(0x848878), Colour(0x50685f), Colour(0x4c6468), Landform::Plain, MakeDaylight(0xc8e8e0, 0x24505c, 0x88b8ac, 0.9f, 150), Weather::Fireflies},
       {&Grave, &Grave, &Column, &Grave, &DeadWood}, {&DeadWood, &Column}, {&Grave, &GreenGrass, &GreenGrass}, &TombFront, 1},
      {{"mercenaries' camp", Colour(0x7c7088), Colour(0x8c8094), Colour(0x9c9098), Colour(0x6c607c), Colour(0x5c5074), Landform::Plain, MakeDaylight(0xffd4c0, 0x54488c, 0xdca8a8)},
       {&BanditTent, &SpikedFence, &Banner, &Loot}, {&DraskTent, &DeadWood}, {&Stone, &YellowGrass}, &Lookout, 1.7f},
      {{"open tomb", Colour(0x686078), Colour(0x786c84), Colour(0x8c8090), Colour(0x584f6c), Colour(0x4c4464), Landform::Hills, MakeDaylight(0xd4c4ff, 0x201840, 0x7c64a8, 0.95f, 160), Weather::Fireflies},
       {&Grave, &VioletShard, &Grave, &Ribs}, {&DeadWood, &Menhir}, {&Grave, &Stone}, &TombFront, 1.3f},
      {{"mountain of old magic", Colour(0xa0805c), Colour(0xb48c5c), Colour(0xc4a070), Colour(0x947458), Colour(0x7c5c50), Landform::Cliffs, MakeDaylight(0xffd480, 0x6c4c84, 0xf8c478), Weather::Fireflies},
       {&Menhir, &Crag, &Gold}, {&Crag, &Menhir}, {&Stone, &YellowGrass}, &Menhir, 3},
      {{"realm of the nymphs", Colour(0x7cb8a4), Colour(0x94c8ac), Colour(0xb4ccac), Colour(0x74ac9c), Colour(0x649ca8), Landform::Sea, MakeDaylight(0xfce4f4, 0x6484d0, 0xe0c8ec, 1.1f, 280), Weather::Blossom},
       {&Diamond, &Column, &Flowers}, {&Oak, &Column}, {&Flowers, &GreenGrass}, &Column, 2},
      {{"crystal glacier", Colour(0x98a8dc), Colour(0xb0bcec), Colour(0x8c98cc), Colour(0xc0ccf4), Colour(0x5c64ac), Landform::Cliffs, MakeDaylight(0xf0dcff, 0x34288c, 0xa8a0ec, 0.95f), Weather::Snow},
       {&Diamond, &IceSpike, &VioletShard}, {&IceSpike, &Diamond}, {&IceSpike, &Stone}, &Diamond, 3.4f},
      {{"burning island", Colour(0x6c4848), Colour(0x7c5448), Colour(0x94685c), Colour(0x5c4044), Colour(0x4c3440), Landform::Sea, MakeDaylight(0xffb890, 0x5c2040, 0xf08860, 1.2f, 260), Weather::Embers},
       {&Lava, &DraskTent, &Cage, &Bonfire}, {&DeadWood}, {&Stone, &Rubble}, &DraskPortal, 2.8f},
      {{"the commander's field", Colour(0x4c4064), Colour(0x5c4870), Colour(0x70586c), Colour(0x40345c), Colour(0x302850), Landform::Cliffs, MakeDaylight(0xffb0a8, 0x180c30, 0xb03c5c), Weather::Embers},
       {&Banner, &VioletShard, &Cannon, &SpikedFence, &DraskTent}, {&VioletShard, &Crag}, {&Stone, &VioletShard}, &DraskPortal, 3.6f},
  }};
  static_assert(kDens.size() == drask::kRaids);
  return kDens[static_cast<size_t>(std::clamp(raid, 1, drask::kRaids) - 1)];
}
// clang-format on

void BuildDen(Object& root, drask::StageId stage, const Den& den) {
  Landscape land(root, stage, den.style);
  land.Put(*den.landmark, {-34, 58}, den.landmark == &DraskPortal ? -90.0f : 90.0f, den.landmarkSize);
  const auto scatter = [&](const std::vector<const Prop*>& props, int count, const Zone& zone, float size) {
    for (size_t i = 0; i < props.size(); ++i)
      land.Scatter({props[i]}, count / static_cast<int>(props.size()), zone, size);
  };
  scatter(den.nearProps, 130, kWestZone, 1.4f);
  scatter(den.farProps, 120, kFarWestZone, 1.8f);
  scatter(den.lowProps, 140, kFieldZone, 0.6f);
  scatter(den.lowProps, 30, kEastZone, 0.7f);
  scatter(den.nearProps, 16, kNorthZone, 1.4f);
}

}  // namespace

void BuildRaidLand(Object& land, int raid) { BuildDen(land, {StageKind::Raid, raid}, DenOf(raid)); }

void BuildEventLand(Object& land, int event) {
  static const Den kGoldValley{
      {"gold digger's valley", Colour(0xb48444), Colour(0xc89850), Colour(0xdcb468), Colour(0xa07040),
       Colour(0x8c5c3c), Landform::Cliffs, MakeDaylight(0xffe09c, 0x6488c4, 0xfcdc9c)},
      {&Gold, &Gold, &Cart, &Pit},
      {&Crag, &Gold},
      {&Stone, &YellowGrass},
      &MineEntrance};
  static const Den kDiamondValley{
      {"diamond hollow", Colour(0x6c8c74), Colour(0x8ca878), Colour(0xc4ac90), Colour(0x607c80),
       Colour(0x746c94), Landform::Cliffs, MakeDaylight(0xffe8d0, 0x5478c0, 0xdcc4e4), Weather::Blossom},
      {&Diamond, &Diamond, &Flowers, &Shrub},
      {&Diamond, &Fir, &Crag},
      {&GreenGrass, &Diamond, &Flowers, &Stone},
      &Diamond,
      4};
  BuildDen(land, {StageKind::Event, event}, event == 2 ? kDiamondValley : kGoldValley);
}

void BuildSiegeLand(Object& root, int siege) {
  // Later sieges lie deeper in the Drask's land.
  static const LandStyle kStyles[] = {
      {"outer siege", Colour(0x7c7454), Colour(0x8c8058), Colour(0x7c6858), Colour(0x68644c),
       Colour(0x645c5c), Landform::Hills, MakeDaylight(0xffe0b4, 0x6c84a8, 0xe0c8a8)},
      {"middle siege", Colour(0x6c5c64), Colour(0x7c686c), Colour(0x8c7470), Colour(0x584c5c),
       Colour(0x504458), Landform::Hills, MakeDaylight(0xffccb0, 0x4c3c68, 0xd08c84), Weather::Embers},
      {"inner siege", Colour(0x443c5c), Colour(0x54486c), Colour(0x685870), Colour(0x383054),
       Colour(0x2c2448), Landform::Cliffs, MakeDaylight(0xffb0b4, 0x180c30, 0x984468), Weather::Embers}};
  Landscape land(root, {StageKind::Siege, siege}, kStyles[siege <= 15 ? 0 : siege <= 45 ? 1 : 2]);
  land.Put(DraskPortal, {-38, 74}, -90, 2.8f);
  land.PutRow(SpikedFence, {-24.5f, 30}, {-24.5f, 110}, 8, 90, 1.1f);
  land.PutRow(Banner, {-23, 34}, {-23, 106}, 6, 90, 1.4f);
  land.Scatter({&Egg, &Egg, &DraskTent, &Cage, &Bonfire}, 80, kWestZone, 1.2f);
  land.Scatter({&DeadWood, &VioletShard, &Crag}, 120, kFarWestZone, 1.8f);
  land.Scatter({&Stone, &YellowGrass, &Egg}, 80, kFieldZone, 0.4f);
  land.Scatter({&Stone, &YellowGrass}, 34, kEastZone, 0.7f);
  land.Scatter({&Egg, &VioletShard}, 24, kNorthZone, 1.5f);
}

}  // namespace content
