#include "game/skills/Buffs.h"

#include "game/battle/modes/Battles.h"
#include "game/battle/units/HPController.h"
#include "game/roster/FieldUnits.h"
#include "game/skills/SkillPanels.h"

namespace drask {

using namespace engine;

namespace {

Tag KindOf(const Cast& cast) { return cast.skill->name; }

}  // namespace

void GiveBuff(const Cast& cast, Object& unit, const TimedEffects::Gains& gains, std::function<void()> onEnd,
              float seconds) {
  TimedEffects::Of(unit).Give({.kind = KindOf(cast),
                               .seconds = seconds > 0 ? seconds : cast.duration,
                               .gains = gains,
                               .giver = cast.hero,
                               .onEnd = std::move(onEnd)});
}

bool HasBuff(const Cast& cast, const Object& unit) {
  const auto* effects = unit.Get<TimedEffects>();
  return effects && effects->Has(KindOf(cast));
}

void ShowBuffIcon(const Cast& cast, float seconds) {
  if (!cast.hero) return;
  TimedEffects::Of(*cast.hero)
      .Give({.kind = fmt::format("{} icon", cast.skill->name),
             .seconds = seconds > 0 ? seconds : cast.duration,
             .icon = SkillPanels::Instance().AttachePicture(cast.skill->icon)});
}

std::vector<Object*> Allies(std::initializer_list<Tag> tags) {
  const FieldUnits& units = FieldUnits::Instance();
  std::vector<Object*> found;
  for (const Object* container :
       {units.HeroContainer.Get(), units.TroopContainer.Get(), units.CastleTroopContainer.Get(),
        units.TownGuardContainer.Get(), Battles::Instance().SummonedContainer.Get()}) {
    if (!container) continue;
    for (Object* unit : container->Children()) {
      const auto* hp = unit->Get<HPController>();
      const bool isUp = unit->IsActive() && (!hp || !hp->enabled() || hp->currentHp > 0);
      if (isUp && std::ranges::find(tags, unit->tag) != tags.end()) found.push_back(unit);
    }
  }
  return found;
}

}  // namespace drask
