// How heroes, towers and souls look on cards, wherever they are listed.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/ui/CardList.h"

namespace drask {

class UnitFaces : public engine::Component {
 public:
  static UnitFaces* Instance() { return engine::World::Single<UnitFaces>("UnitFaces"); }

  // Portraits by number; the heroes' are in the Roster. Set by the scene.
  std::array<engine::Picture, kTowerKinds> towerThumnail;
  std::array<engine::Picture, 4> soulThumnail, superSoulThumnail;

  CardFace OfHero(const HeroData& hero) const;
  CardFace OfTower(const TowerData& tower) const;
  CardFace OfSoul(int soul) const;
  engine::Picture PictureOfSoul(int soul) const;  // as it is now
};

const char* PictureOfClass(int heroType);  // tanker, archer, mage

}  // namespace drask
