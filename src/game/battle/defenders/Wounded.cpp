#include "game/battle/defenders/Wounded.h"

#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

bool IsWounded(const Object& unit) {
  const auto* hp = unit.Get<HPController>();
  return unit.IsActive() && hp && hp->currentHp > 0 && hp->currentHp < hp->totalHp;
}

Object* FirstWoundedAlly(AllyKinds allyKinds) {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  const auto findWounded = [](const Object* container, auto&& isCandidate) -> Object* {
    if (!container) return nullptr;
    for (Object* unit : container->Children())
      if (isCandidate(*unit) && IsWounded(*unit)) return unit;
    return nullptr;
  };
  // The container of the heroes also holds souls or the town's guards.
  if (Object* wounded = findWounded(fieldUnits.PartyContainer(), [&](const Object& unit) {
        return allyKinds == AllyKinds::HeroesSoldiersSoulsAndGuards || unit.tag == UnitNames::TAG_TANKER_HERO;
      }))
    return wounded;
  if (!Battles::Instance().field().hasSoldiers) return nullptr;
  return findWounded(fieldUnits.TroopContainer, [](const Object&) { return true; });
}

}  // namespace drask
