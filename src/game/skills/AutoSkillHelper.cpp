#include "game/skills/AutoSkillHelper.h"

#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/skills/HeroSkills.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kPauseSeconds = 0.5f;

// For skills that cost mithril, CheckMpEnough compares only the mithril. They are cast automatically only if
// the castle has as much mana, too.
bool HasMana(const SkillBase& skill) {
  return CastleManager::Instance()->hmController->currentMp >= skill.manaCost;
}

bool TryToCast(const Object& hero) {
  const auto* skills = hero.Get<HeroSkills>();
  if (!skills || !skills->Target()) return false;
  for (const auto& skill : skills->Skills()) {
    if (skill->isCool || !skill->Definition().hasButton) continue;
    if (!skill->CheckMpEnough() || !HasMana(*skill)) continue;
    if (skill->AutoCast()) return true;
  }
  return false;
}

Routine _autoSkillCor(int delay) {
  if (delay > 0) co_await Seconds(static_cast<float>(delay));
  const std::span<const FieldUnits::ObjectRef> heroes = FieldUnits::Instance().Party();
  while (true) {
    for (const FieldUnits::ObjectRef& hero : heroes)
      if (hero && hero->IsActive() && TryToCast(*hero)) break;
    co_await Seconds(kPauseSeconds);
  }
}

}  // namespace

void AutoSkillHelper::AutoSkillOn(int delay) {
  Routines::Replace(autoSkillHandle, _autoSkillCor(delay), {.owner = object});
}

void AutoSkillHelper::AutoSkillOff() { Routines::Kill(autoSkillHandle); }

}  // namespace drask
