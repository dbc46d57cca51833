// What stands about in the lands away from the castle. Each thing looks along +z and has a few kinds.
#pragma once

#include "engine/look/Shape.h"
#include "engine/object/Object.h"

namespace content {

struct Thing {
  const char* name;
  engine::Shape (*shape)(int kind);
  int kinds = 1;
  float radius = 1.5f;                               // of the ground that it needs
  void (*furnish)(engine::Object& thing) = nullptr;  // adds what moves or has other colours
  bool isRock = false;                               // has the colour of the land's cliffs
};

namespace things {

// Plants, stones and other nature
extern const Thing Oak, GoldenOak, Fir, Shrub, Tuft, DryTuft, Flowers, Stone, Crag, DeadWood, Palm;
extern const Thing Stump, Felled, Logs, Toadstool, VioletShard, IceSpike, Diamond, Lava, Ribs, Egg;
// Farms and villages
extern const Thing Cottage, GreatBarn, Wheat, Corn, LateCorn, Blaze, Hay, Paddock, Flock, Horse, Well, Ruin, Rubble;
// Work and supplies
extern const Thing MineMouth, HeadFrame, Ore, Rails, Cart, Pit, Goods, Wagon, Wreck, Train, Refuge, Cage;
// Ruins and graves
extern const Thing WallRuin, TowerRuin, KeepRuin, CityGate, Cannon, Column, TombFront, Dig, Menhir, Grave;
// Camps of bandits and Drask
extern const Thing BanditTent, Lookout, Loot, Gold, HideTent, Banner, Bonfire, Spikes, RiftGate, Ship,
    Stockade;

}  // namespace things
}  // namespace content
