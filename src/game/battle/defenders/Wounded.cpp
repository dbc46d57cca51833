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

Object* FirstWounded(Healing whom) {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  const auto first = [](const Object* container, auto&& counts) -> Object* {
    if (!container) return nullptr;
    for (Object* unit : container->Children())
      if (counts(*unit) && IsWounded(*unit)) return unit;
    return nullptr;
  };
  if (Object* hero = first(fieldUnits.PartyContainer(), [&](const Object& unit) {
        return whom == Healing::EveryHero || unit.tag == UnitNames::TAG_TANKER_HERO;
      }))
    return hero;
  if (!Battles::Instance().field().hasSoldiers) return nullptr;
  return first(fieldUnits.TroopContainer, [](const Object&) { return true; });
}

}  // namespace drask
