#include "game/battle/enemies/SuicideBomb.h"

#include "game/battle/Battles.h"
#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/core/Effects.h"
#include "game/core/Numbers.h"
#include "game/core/UnitNames.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

int SuicideBomb::BombDamage() const {
  return SaturatingCast<int>(std::ceil(object->Get<StatController>()->finalDamage));
}

void SuicideBomb::Fire(Object& target) {
  const auto state = Battles::Instance().state();
  if (state == Battle::State::Die || state == Battle::State::Wait) return;
  SoundManager::Instance()->EnemyAtkSound(mobAtkSound, mobAtkVolume);
  const glm::vec3 position = object->Position();
  ShowEffect(SuicideEffect, position + object->Forward());

  const int damage = BombDamage();
  if (target.tag == UnitNames::TAG_CASTLE) CastleManager::Instance()->hmController->GetTrueDamage(damage);
  for (HPController* defender : Nearby<HPController>(object->world, position, range, kPlayerUnitMask))
    defender->GetTrueDamage(static_cast<float>(damage));
  object->Get<EnemyHpController>()->Suicide();
}

}  // namespace drask
