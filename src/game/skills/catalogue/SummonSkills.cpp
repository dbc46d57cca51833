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

constexpr float kSeen = 2;  // seconds

// The first in the middle or at the right hand, the others outwards by turns.
constexpr float kPairs[] = {2, -2, 4, -4, 6, -6, 8, -8};
constexpr float kWidePairs[] = {3, -3, 6, -6, 9, -9};
constexpr float kRow[] = {0, 2.2f, -2.2f, 4.4f, -4.4f};

// Beside the hero as far as the floor reaches: nobody comes out of the rock behind a wall.
glm::vec3 OnFloor(const glm::vec3& hero, const glm::vec3& place) {
  constexpr float kReach = 2;
  for (float share = 1; share > 0; share -= 0.1f)
    if (const std::optional<glm::vec3> floor =
            World::Current().navigation->Nearest(glm::mix(hero, place, share), kReach))
      return *floor;
  return place;
}

// In line before the gate at home, before their hero in the field, and beside him where there is no front.
glm::vec3 PlaceOf(const Cast& cast, float aside, float ahead) {
  const Battlefield::SummonAt summonAt = Battles::Instance().field().summonAt;
  const glm::vec3 hero = cast.hero->Position();
  if (summonAt == Battlefield::SummonAt::BesideHero) return OnFloor(hero, {hero.x + aside, 0, hero.z});
  const float middle = summonAt == Battlefield::SummonAt::BeforeGate ? 0 : hero.x;
  return {middle + aside, 0, hero.z + ahead};
}

int AccountLevels() { return 5 * StatLevels::Instance().SummonSkeletonLv; }

void Call(const Cast& cast, std::span<const Template* const> units, std::span<const float> row, float ahead,
          const Template* look, SoundEffect sound, int bonusLevels = 0) {
  for (size_t i = 0; i < std::min(units.size(), row.size()); ++i) {
    const glm::vec3 place = PlaceOf(cast, row[i], ahead);
    (SoundManager::Instance()->*sound)();
    Summon(cast, {.unit = units[i], .place = place, .seconds = cast.duration, .bonusLevels = bonusLevels});
    ShowFor(look, place, kSeen);
  }
}

std::vector<const Template*> Many(const Template* unit, float count) {
  return std::vector<const Template*>(static_cast<size_t>(std::max(count, 0.0f)), unit);
}

Routine SummonSkeleton(Cast cast) {
  Call(cast, Many(SummonLooks::Skeleton, cast.value), kPairs, 12, SummonLooks::Grave,
       &SoundEffects::SummonSound, AccountLevels());
  co_return;
}
Routine SummonSkeleton2(Cast cast) {
  Call(cast, Many(SummonLooks::Warrior, 2), kPairs, 15, SummonLooks::Grave, &SoundEffects::Summon2Sound,
       AccountLevels());
  co_return;
}
Routine ForceOfNature(Cast cast) {
  Call(cast, Many(SummonLooks::Treant, std::nearbyint(cast.value)), kWidePairs, 15, SummonLooks::Roots,
       &SoundEffects::Summon2Sound);
  co_return;
}

// One god at a time, and one troop of knights.
Routine SummonOldGod(Cast cast) {
  SendAway(cast);
  const float ahead = Battles::Instance().field().summonAt == Battlefield::SummonAt::BeforeGate ? 20 : 15;
  constexpr float kAside[] = {2};
  Call(cast, Many(SummonLooks::OldGod, 1), kAside, ahead, SummonLooks::Gate, &SoundEffects::SummonOldGodSound,
       AccountLevels());
  co_return;
}
Routine KnightsOfDeath(Cast cast) {
  SendAway(cast);
  Call(cast, SummonLooks::DeathKnights, kRow, 12, SummonLooks::Gate, &SoundEffects::SummonSound);
  co_return;
}

// He and two of his images strike together. What flies is above them.
Routine MirrorImage(Cast cast) {
  constexpr float kAside = 3, kStrikes = 1;
  SoundManager::Instance()->MirrorImageSound();
  SendAway(cast);
  const glm::vec3 here = cast.hero->Position();
  for (const float aside : {kAside, -kAside}) {
    const glm::vec3 place = OnFloor(here, here + glm::vec3(aside, 0, 0));
    ShowFor(SummonLooks::Flash, place, kSeen);
    const Object* image =
        Summon(cast, {.unit = SummonLooks::Mirror, .place = place, .seconds = cast.duration});
    if (!image) continue;
    HoldForSkill(*image->Get<TankerMoveController>(), kStrikes, true);
    if (auto* animator = image->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  }
  ShowFor(SummonLooks::MirrorBlow, here, kSeen, cast.range);
  StrikeAround(cast, here, cast.range, cast.Share(std::nearbyint(cast.value)).Low());
  co_return;
}

constexpr ActiveSkill kSummonSkills[] = {
    {.id = 25, .name = "SummonSkeleton", .icon = "raise-skeleton", .cast = SummonSkeleton},
    {.id = 64, .name = "SummonSkeleton2", .icon = "raise-zombie", .cast = SummonSkeleton2, .swings = false},
    {.id = 76, .name = "ForceOfNature", .icon = "tree-face", .cast = ForceOfNature, .swings = false},
    {.id = 94,
     .name = "SummonOldGod",
     .icon = "rock-golem",
     .cast = SummonOldGod,
     .swings = false,
     .isRetired = true},
    {.id = 108, .name = "KnightsOfDeath", .icon = "mounted-knight", .cast = KnightsOfDeath},
    {.id = 84,
     .name = "MirrorImage",
     .icon = "mirror-mirror",
     .cast = MirrorImage,
     .holds = 1,
     .isPinned = true},
};

}  // namespace

SkillRows SummonSkills() { return kSummonSkills; }

}  // namespace drask
