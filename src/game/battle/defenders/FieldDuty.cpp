#include "game/battle/defenders/FieldDuty.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/EnableComponent.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameSignals.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

void SwitchFightingPlace(Object& hero, const Tag& tag) {
  const bool fightsOnField = tag == UnitNames::TAG_TANKER_HERO;
  hero.tag = tag;
  EnableComponent<HeroBase>(hero, !fightsOnField);
  if (auto* stats = hero.Get<StatController>()) stats->statControllerUpdate();
  EnableComponent<HPController>(hero, fightsOnField);
  EnableComponent<NavAgent>(hero, fightsOnField);
  EnableComponent<TankerMoveController>(hero, fightsOnField);
}

}  // namespace

void ReviveForField(std::span<const Ref<Object>> party) {
  for (const Ref<Object>& hero : party) {
    if (!hero) continue;
    SwitchFightingPlace(*hero, UnitNames::TAG_TANKER_HERO);
    EnableComponent<Collider>(*hero, true);
    if (auto* health = hero->Get<HPController>()) health->HPreset();
  }
  GameSignals::Instance().deployedHeroesChanged.Call();
}

void ReturnToTheWall(Object& hero) { SwitchFightingPlace(hero, UnitNames::TAG_CASTLE_HERO); }

}  // namespace drask
