// The props of the lands away from the castle: plants, buildings, ruins. Each faces +z and has one or more
// variants, numbered from 0.
#pragma once

#include "engine/look/Shape.h"
#include "engine/object/Object.h"

namespace content {

struct Prop {
  const char* name;
  engine::Shape (*shape)(int variant);
  int variants = 1;
  float radius = 1.5f;                                 // of the ground that it needs
  void (*addDetails)(engine::Object& prop) = nullptr;  // adds parts that move or are never tinted
  bool isRock = false;                                 // has the colour of the land's cliffs
};

namespace props {

// Plants, stones and other nature
extern const Prop Oak, GoldenOak, Fir, Shrub, GreenGrass, YellowGrass, Flowers, Stone, Crag, DeadWood, Palm;
extern const Prop Stump, FallenTree, Logs, Toadstool, VioletShard, IceSpike, Diamond, Lava, Ribs, Egg;
// Farms and villages
extern const Prop Cottage, GreatBarn, Wheat, Corn, WitheredCorn, FieldOnFire, Hay, Paddock, Flock, Horse,
    Well, HouseRuin, Rubble;
// Work and supplies
extern const Prop MineEntrance, MineShaftTower, Ore, Rails, Cart, Pit, Goods, Wagon, CartWreck, Train,
    RefugeeTent, Cage;
// Ruins and graves
extern const Prop WallRuin, TowerRuin, KeepRuin, CityGate, Cannon, Column, TombFront, Excavation, Menhir,
    Grave;
// Camps of bandits and Drask
extern const Prop BanditTent, Lookout, Loot, Gold, DraskTent, Banner, Bonfire, Spikes, DraskPortal, Ship,
    SpikedFence;

}  // namespace props
}  // namespace content
