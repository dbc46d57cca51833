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

constexpr float kShownSeconds = 2;

// Positions to the side of the middle, from the inside to the outside.
constexpr float kSideOffsets[] = {2, -2, 4, -4, 6, -6, 8, -8};
constexpr float kWideSideOffsets[] = {3, -3, 6, -6, 9, -9};
constexpr float kRowOffsets[] = {0, 2.2f, -2.2f, 4.4f, -4.4f};

// Moves `position` towards the hero until it is on the navigation mesh, not behind a wall.
glm::vec3 NearestWalkable(const glm::vec3& hero, const glm::vec3& position) {
  constexpr float kReach = 2;
  for (float share = 1; share > 0; share -= 0.1f)
    if (const std::optional<glm::vec3> floor =
            World::Current().navigation->Nearest(glm::mix(hero, position, share), kReach))
      return *floor;
  return position;
}

// Where a summoned unit appears: in a row before the gate at the castle, ahead of the hero in battles away,
// and beside him in dungeons and the town.
glm::vec3 SummonPosition(const Cast& cast, float sideOffset, float ahead) {
  const Battlefield::SummonAt summonAt = Battles::Instance().field().summonAt;
  const glm::vec3 hero = cast.hero->Position();
  if (summonAt == Battlefield::SummonAt::BesideHero)
    return NearestWalkable(hero, {hero.x + sideOffset, 0, hero.z});
  const float middle = summonAt == Battlefield::SummonAt::BeforeGate ? 0 : hero.x;
  return {middle + sideOffset, 0, hero.z + ahead};
}

int LevelsFromStats() { return 5 * StatLevels::Instance().SummonSkeletonLv; }

void SummonInRow(const Cast& cast, std::span<const Template* const> units, std::span<const float> row,
                 float ahead, const Template* look, SoundEffect sound, int bonusLevels = 0) {
  for (size_t i = 0; i < std::min(units.size(), row.size()); ++i) {
    const glm::vec3 position = SummonPosition(cast, row[i], ahead);
    (SoundManager::Instance()->*sound)();
    Summon(cast,
           {.unit = units[i], .position = position, .seconds = cast.duration, .bonusLevels = bonusLevels});
    ShowFor(look, position, kShownSeconds);
  }
}

std::vector<const Template*> Copies(const Template* unit, float count) {
  return std::vector<const Template*>(static_cast<size_t>(std::max(count, 0.0f)), unit);
}

Routine SummonSkeleton(Cast cast) {
  SummonInRow(cast, Copies(SummonLooks::Skeleton, cast.value), kSideOffsets, 12, SummonLooks::Grave,
              &SoundEffects::SummonSound, LevelsFromStats());
  co_return;
}
Routine SummonSkeleton2(Cast cast) {
  SummonInRow(cast, Copies(SummonLooks::Warrior, 2), kSideOffsets, 15, SummonLooks::Grave,
              &SoundEffects::Summon2Sound, LevelsFromStats());
  co_return;
}
Routine ForceOfNature(Cast cast) {
  SummonInRow(cast, Copies(SummonLooks::Treant, std::nearbyint(cast.value)), kWideSideOffsets, 15,
              SummonLooks::Roots, &SoundEffects::Summon2Sound);
  co_return;
}

// This skill and the next one first remove the units of their last cast.
Routine SummonOldGod(Cast cast) {
  DespawnEarlier(cast);
  const float ahead = Battles::Instance().field().summonAt == Battlefield::SummonAt::BeforeGate ? 20 : 15;
  constexpr float kSideOffset[] = {2};
  SummonInRow(cast, Copies(SummonLooks::OldGod, 1), kSideOffset, ahead, SummonLooks::Gate,
              &SoundEffects::SummonOldGodSound, LevelsFromStats());
  co_return;
}
Routine KnightsOfDeath(Cast cast) {
  DespawnEarlier(cast);
  SummonInRow(cast, SummonLooks::DeathKnights, kRowOffsets, 12, SummonLooks::Gate,
              &SoundEffects::SummonSound);
  co_return;
}

// The hero and two images strike together. Doesn't hit flyers.
Routine MirrorImage(Cast cast) {
  constexpr float kSideOffset = 3, kStrikeSeconds = 1;
  SoundManager::Instance()->MirrorImageSound();
  DespawnEarlier(cast);
  const glm::vec3 here = cast.hero->Position();
  for (const float sideOffset : {kSideOffset, -kSideOffset}) {
    const glm::vec3 position = NearestWalkable(here, here + glm::vec3(sideOffset, 0, 0));
    ShowFor(SummonLooks::Flash, position, kShownSeconds);
    const Object* image =
        Summon(cast, {.unit = SummonLooks::Mirror, .position = position, .seconds = cast.duration});
    if (!image) continue;
    HoldForSkill(*image->Get<TankerMoveController>(), kStrikeSeconds, true);
    if (auto* animator = image->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  }
  ShowFor(SummonLooks::MirrorBlow, here, kShownSeconds, cast.range);
  StrikeAround(cast, here, cast.range, cast.PercentOfDamage(std::nearbyint(cast.value)).WithoutFlyers());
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
     .isRetired = true},
    {.id = 108, .name = "KnightsOfDeath", .icon = "mounted-knight", .cast = KnightsOfDeath},
    {.id = 84,
     .name = "MirrorImage",
     .icon = "mirror-mirror",
     .cast = MirrorImage,
     .standSeconds = 1,
     .isPinned = true},
};

}  // namespace

SkillRows SummonSkills() { return kSummonSkills; }

}  // namespace drask
