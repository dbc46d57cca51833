#include "game/skills/catalogue/SummonSkills.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/core/UnitNames.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/skills/Summons.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"

namespace drask {
namespace {

using namespace engine;

constexpr float kSummonEffectSeconds = 2;

// Where the units stand in their row: their distance to the right of its middle; negative: to the left.
constexpr float kSideOffsets[] = {2, -2, 4, -4, 6, -6, 8, -8};
constexpr float kWideSideOffsets[] = {3, -3, 6, -6, 9, -9};
constexpr float kKnightSideOffsets[] = {0, 2.2f, -2.2f, 4.4f, -4.4f};

// A point on the navigation mesh near `position` or, if there is none, nearer to the hero.
glm::vec3 NearestWalkable(const glm::vec3& hero, const glm::vec3& position) {
  constexpr float kSearchRadius = 2;
  for (float fraction = 1; fraction > 0; fraction -= 0.1f)
    if (const std::optional<glm::vec3> ground =
            World::Current().navigation->Nearest(glm::mix(hero, position, fraction), kSearchRadius))
      return *ground;
  return position;
}

// In battles at the castle, a summoned unit appears in front of the gate; in dungeons and the town, beside
// the hero; in other battles, ahead of him.
glm::vec3 SummonPosition(const Cast& cast, float sideOffset, float distanceAhead) {
  const Battlefield::SummonPlace summonPlace = Battles::Instance().field().summonPlace;
  const glm::vec3 hero = cast.hero->Position();
  if (summonPlace == Battlefield::SummonPlace::BesideHero)
    return NearestWalkable(hero, {hero.x + sideOffset, 0, hero.z});
  const float middleX = summonPlace == Battlefield::SummonPlace::BeforeGate ? 0 : hero.x;
  return {middleX + sideOffset, 0, hero.z + distanceAhead};
}

int BonusLevelsFromStatPoints() { return 5 * StatLevels::Instance().SummonSkeletonLv; }

void SummonInRow(const Cast& cast, std::span<const Template* const> units, std::span<const float> sideOffsets,
                 float distanceAhead, const Template* effect, SoundEffect sound, int bonusLevels = 0) {
  for (size_t i = 0; i < std::min(units.size(), sideOffsets.size()); ++i) {
    const glm::vec3 position = SummonPosition(cast, sideOffsets[i], distanceAhead);
    (SoundManager::Instance()->*sound)();
    Summon(cast,
           {.unit = units[i], .position = position, .seconds = cast.duration, .bonusLevels = bonusLevels});
    ShowFor(effect, position, kSummonEffectSeconds);
  }
}

std::vector<const Template*> Copies(const Template* unit, float count) {
  return std::vector<const Template*>(static_cast<size_t>(std::max(count, 0.0f)), unit);
}

Routine SummonSkeleton(Cast cast) {
  SummonInRow(cast, Copies(SummonTemplates::Skeleton, cast.value), kSideOffsets, 12, SummonTemplates::Grave,
              &SoundEffects::SummonSound, BonusLevelsFromStatPoints());
  co_return;
}
Routine SummonSkeleton2(Cast cast) {
  SummonInRow(cast, Copies(SummonTemplates::Warrior, 2), kSideOffsets, 15, SummonTemplates::Grave,
              &SoundEffects::Summon2Sound, BonusLevelsFromStatPoints());
  co_return;
}
Routine ForceOfNature(Cast cast) {
  SummonInRow(cast, Copies(SummonTemplates::Treant, std::nearbyint(cast.value)), kWideSideOffsets, 15,
              SummonTemplates::Roots, &SoundEffects::Summon2Sound);
  co_return;
}

Routine SummonOldGod(Cast cast) {
  DespawnEarlierUnits(cast);
  const float distanceAhead =
      Battles::Instance().field().summonPlace == Battlefield::SummonPlace::BeforeGate ? 20 : 15;
  constexpr float kSideOffset[] = {2};
  SummonInRow(cast, Copies(SummonTemplates::OldGod, 1), kSideOffset, distanceAhead,
              SummonTemplates::DarkPortal, &SoundEffects::SummonOldGodSound, BonusLevelsFromStatPoints());
  co_return;
}
Routine KnightsOfDeath(Cast cast) {
  DespawnEarlierUnits(cast);
  SummonInRow(cast, SummonTemplates::DeathKnights, kKnightSideOffsets, 12, SummonTemplates::DarkPortal,
              &SoundEffects::SummonSound);
  co_return;
}

// The hero and two images strike together. Doesn't hit flyers.
Routine MirrorImage(Cast cast) {
  constexpr float kSideOffset = 3, kStrikeSeconds = 1;
  SoundManager::Instance()->MirrorImageSound();
  DespawnEarlierUnits(cast);
  const glm::vec3 heroPosition = cast.hero->Position();
  for (const float sideOffset : {kSideOffset, -kSideOffset}) {
    const glm::vec3 position = NearestWalkable(heroPosition, heroPosition + glm::vec3(sideOffset, 0, 0));
    ShowFor(SummonTemplates::Flash, position, kSummonEffectSeconds);
    const Object* image =
        Summon(cast, {.unit = SummonTemplates::Mirror, .position = position, .seconds = cast.duration});
    if (!image) continue;
    StandStillFor(*image->Get<TankerMoveController>(), kStrikeSeconds, /*cantBePushed=*/true);
    if (auto* animator = image->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  }
  ShowFor(SummonTemplates::MirrorBlow, heroPosition, kSummonEffectSeconds, cast.range);
  StrikeAround(cast, heroPosition, cast.range,
               cast.BlowWithDamagePercent(std::nearbyint(cast.value)).WithoutFlyers());
  co_return;
}

constexpr ActiveSkill kSummonSkills[] = {
    {.id = 25, .name = "SummonSkeleton", .icon = "raise-skeleton", .cast = SummonSkeleton},
    {.id = 64,
     .name = "SummonSkeleton2",
     .icon = "raise-zombie",
     .cast = SummonSkeleton2,
     .playsAnimation = false},
    {.id = 76, .name = "ForceOfNature", .icon = "tree-face", .cast = ForceOfNature, .playsAnimation = false},
    {.id = 94,
     .name = "SummonOldGod",
     .icon = "rock-golem",
     .cast = SummonOldGod,
     .playsAnimation = false,
     .noHeroHasIt = true},
    {.id = 108, .name = "KnightsOfDeath", .icon = "mounted-knight", .cast = KnightsOfDeath},
    {.id = 84,
     .name = "MirrorImage",
     .icon = "mirror-mirror",
     .cast = MirrorImage,
     .heroStandTime = 1,
     .heroCantBePushed = true},
};

}  // namespace

SkillFamily SummonSkills() { return kSummonSkills; }

}  // namespace drask
