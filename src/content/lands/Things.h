// The props of the lands away from the castle: plants, buildings, ruins. Each faces +z and has variants.
#pragma once

#include "engine/look/Shape.h"
#include "engine/object/Object.h"

namespace content {

struct Prop {
  const char* name;
  engine::Shape (*shape)(int kind);
  int kinds = 1;
  float radius = 1.5f;                              // of the ground that it needs
  void (*furnish)(engine::Object& prop) = nullptr;  // adds what moves or has other colours
  bool isRock = false;                              // has the colour of the land's cliffs
};

namespace props {

// Plants, stones and other nature
extern const Prop Oak, GoldenOak, Fir, Shrub, Tuft, DryTuft, Flowers, Stone, Crag, DeadWood, Palm;
extern const Prop Stump, Felled, Logs, Toadstool, VioletShard, IceSpike, Diamond, Lava, Ribs, Egg;
// Farms and villages
extern const Prop Cottage, GreatBarn, Wheat, Corn, LateCorn, Blaze, Hay, Paddock, Flock, Horse, Well, Ruin,
    Rubble;
// Work and supplies
extern const Prop MineMouth, HeadFrame, Ore, Rails, Cart, Pit, Goods, Wagon, Wreck, Train, Refuge, Cage;
// Ruins and graves
extern const Prop WallRuin, TowerRuin, KeepRuin, CityGate, Cannon, Column, TombFront, Dig, Menhir, Grave;
// Camps of bandits and Drask
extern const Prop BanditTent, Lookout, Loot, Gold, HideTent, Banner, Bonfire, Spikes, RiftGate, Ship,
    Stockade;

}  // namespace props
}  // namespace content
