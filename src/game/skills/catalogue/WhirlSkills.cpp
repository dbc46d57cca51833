#include "game/skills/catalogue/WhirlSkills.h"

#include "engine/animation/Animator.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

// True once the battle is over or the hero is dead.
bool IsOver(const Cast& cast) {
  const Battle::State state = Battles::Instance().state();
  return state == Battle::State::Clear || state == Battle::State::Die ||
         cast.hero->Get<HPController>()->currentHp == 0;
}

// ---- Whirlwinds

// Lets the hero spin during the lifetime of this object: he follows his target without attacking it.
class Spinning {
 public:
  explicit Spinning(const Ref<Object>& hero) : hero_(hero) { SetSpinning(true); }
  ~Spinning() {
    if (hero_ && World::Exists()) SetSpinning(false);
  }
  Spinning(const Spinning&) = delete;
  Spinning& operator=(const Spinning&) = delete;

 private:
  void SetSpinning(bool isSpinning) const {
    if (auto* animator = hero_->Get<Animator>()) animator->SetBool(UnitNames::ANIM_CHANNELING, isSpinning);
    if (auto* mover = hero_->Get<TankerMoveController>()) mover->isWhirl = isSpinning;
  }
  Ref<Object> hero_;
};

struct WhirlSound {
  WhirlSound() { Sound().WheelWindSound(); }
  ~WhirlSound() {
    if (World::Exists() && !World::Current().IsQuitting()) Sound().StopefxSource11();
  }
};

// `value` is the damage of a hit in percent of the hero's, `value2` the seconds from one hit to the next.
Routine Whirl(Cast cast, const Template* effectTemplate) {
  constexpr float kWhirlwindDelaySeconds = 1;
  const Spinning spinning(cast.hero);
  co_await Seconds(kWhirlwindDelaySeconds);
  const WhirlSound sound;
  const ScopedEffect whirlwind(effectTemplate, cast.hero->Position(), cast.range);
  cast.power = CasterPower::Of(*cast.hero->Get<StatController>());  // with the buffs that he has now
  const Blow blow = cast.BlowWithDamagePercent(cast.value).WithoutFlyers();
  float timeSinceStrike = 0;
  for (float spinTime = 0; spinTime <= cast.duration && !IsOver(cast);) {
    const float elapsed = World::Current().clock.delta;
    const glm::vec3 position = cast.hero->Position();
    spinTime += elapsed;
    timeSinceStrike += elapsed;
    whirlwind.MoveTo(position);
    if (timeSinceStrike >= cast.value2) {
      timeSinceStrike -= cast.value2;
      StrikeAround(cast, position, cast.range, blow);
    }
    co_await NextStep();
  }
}
Routine Whirlwind(Cast cast) { return Whirl(cast, WhirlTemplates::Whirlwind); }
Routine WhirlWind3(Cast cast) { return Whirl(cast, WhirlTemplates::WhirlWind3); }

// ---- Effects that follow the hero

Routine HitAroundHero(Cast cast, const Template* effectTemplate, Blow blow, void (SoundEffects::*sound)()) {
  constexpr float kSecondsBetweenHits = 0.5f, kFadeSeconds = 0.5f;
  const ScopedEffect effectObject(effectTemplate, cast.hero->Position(), cast.range);
  float timeUntilStrike = 0;
  for (float elapsed = 0; elapsed <= cast.duration + kSecondsBetweenHits; elapsed += Clock::kStepSeconds) {
    const glm::vec3 position = cast.hero->Position();
    effectObject.MoveTo(position);
    timeUntilStrike -= Clock::kStepSeconds;
    if (timeUntilStrike <= 0 && elapsed <= cast.duration) {
      timeUntilStrike += kSecondsBetweenHits;
      (Sound().*sound)();
      StrikeIn(cast, Zone::Box(position, glm::vec3(cast.range)), blow);
    }
    co_await NextStep();
  }
  co_await Seconds(kFadeSeconds);
}

Routine Startail(Cast cast) {
  return HitAroundHero(cast, WhirlTemplates::Startail, cast.BlowWithDamagePercent(cast.value),
                       &SoundEffects::StartailSound);
}

// Takes a percentage of each enemy's hit points; half as much from bosses.
Routine DeathlyLook(Cast cast) {
  const float percent = std::trunc(cast.value * (cast.power.spellBonus + 100) * 0.01f);
  const SkillHit hit{.hpPercent = percent};
  return HitAroundHero(cast, WhirlTemplates::DeathlyLook,
                       {.ground = hit, .boss = {.hpPercent = percent * 0.5f}, .fly = hit},
                       &SoundEffects::DLookSound);
}

constexpr ActiveSkill kWhirlSkills[] = {
    {.id = 24,
     .name = "Whirlwind",
     .icon = "whirlwind",
     .targetKinds = targetKinds::WithoutFlyers,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = Whirlwind,
     .replacesPrevious = true,
     .playsAnimation = false},
    {.id = 52,
     .name = "WhirlWind3",
     .icon = "tornado",
     .targetKinds = targetKinds::WithoutFlyers,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = WhirlWind3,
     .replacesPrevious = true,
     .playsAnimation = false},
    {.id = 103,
     .name = "Startail",
     .icon = "falling-star",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = Startail,
     .replacesPrevious = true,
     .powerIncludesBuffs = true},
    {.id = 107,
     .name = "DeathlyLook",
     .icon = "evil-eyes",
     .cast = DeathlyLook,
     .replacesPrevious = true,
     .powerIncludesBuffs = true,
     .noHeroHasIt = true},
};

}  // namespace

SkillFamily WhirlSkills() { return kWhirlSkills; }

}  // namespace drask
