#include "game/roster/UnitFaces.h"

#include "game/battle/defenders/SoulLevels.h"
#include "game/core/Roster.h"
#include "game/roster/CastleDeck.h"

namespace drask {

const char* PictureOfClass(int heroType) {
  constexpr std::array kPictures{"checked-shield", "bow-arrow", "wizard-staff"};
  return kPictures[static_cast<size_t>(std::clamp(heroType, 0, 2))];
}

CardFace UnitFaces::OfHero(const HeroData& hero) const {
  return {.picture = Roster::Instance().thumnail[hero.heroIdx],
          .hue = HueOfRareness(hero.rareness),
          .text = std::to_string(hero.level),
          .stars = hero.star,
          .badge = PictureOfClass(hero.heroType)};
}

CardFace UnitFaces::OfTower(const TowerData& tower) const {
  return {.picture = towerThumnail[tower.towerIdx], .text = std::to_string(tower.level)};
}

CardFace UnitFaces::OfSoul(int soul) const {
  return {.picture = PictureOfSoul(soul),
          .text = std::to_string(SoulLevel(soul, CastleDeck::Instance().IsSuperSoul(soul)))};
}

engine::Picture UnitFaces::PictureOfSoul(int soul) const {
  return (CastleDeck::Instance().IsSuperSoul(soul) ? superSoulThumnail : soulThumnail)[soul];
}

}  // namespace drask
