#include "game/roster/UnitFaces.h"

#include "game/battle/defenders/SoulLevels.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/roster/CastleDeck.h"
#include "game/text/Lang.h"

namespace drask {

const char* PictureOfHeroType(int heroType) {
  constexpr std::array kPictures{"checked-shield", "bow-arrow", "wizard-staff"};
  return kPictures[static_cast<size_t>(std::clamp(heroType, 0, 2))];
}

CardFace CardFaceOf(const HeroData& hero) {
  return {.picture = UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, hero.heroIdx),
          .frameColour = ColourOfRareness(hero.rareness),
          .text = std::to_string(hero.level),
          .name = Lang::Get().HeroName(hero.heroIdx),
          .stars = hero.star,
          .badge = PictureOfHeroType(hero.heroType)};
}

CardFace CardFaceOf(const TowerData& tower) {
  return {.picture = UnitRegistry::Instance()->PortraitOf(UnitCategory::Tower, tower.towerIdx),
          .text = std::to_string(tower.level),
          .name = Lang::Get().TowerName(tower.towerIdx)};
}

CardFace CardFaceOfFreeSlot(bool isPulsing) {
  constexpr engine::Colour kPulsingColour(0x8fe07a);
  return {.frameColour = isPulsing ? kPulsingColour : kDefaultBorderColour,
          .mark = CardFace::Mark::Plus,
          .isPulsing = isPulsing};
}

CardFace CardFaceOfSoul(int soul) {
  return {.picture = PictureOfSoul(soul),
          .text = std::to_string(SoulLevel(soul, CastleDeck::Instance().IsSuperSoul(soul)))};
}

engine::Picture PictureOfSoul(int soul) {
  const UnitCategory category =
      CastleDeck::Instance().IsSuperSoul(soul) ? UnitCategory::SuperSoul : UnitCategory::Soul;
  return UnitRegistry::Instance()->PortraitOf(category, soul);
}

}  // namespace drask
