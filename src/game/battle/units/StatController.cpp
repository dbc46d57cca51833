#include "game/battle/units/StatController.h"

#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/blows/HealAttack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatCalculation.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/TeamValues.h"

namespace drask {
namespace {

// Ordinary ground enemies and enemy buildings are left out: they keep their template's attack delay and
// animation speed. `None` is only listed for completeness: it is 0 and changes nothing.
constexpr uint32_t kKindsWithAttackSpeed = ~(UnitKind::GroundEnemy | UnitKind::None);
constexpr uint32_t kKindsWithArmor =
    UnitKind::FrontTroop | UnitKind::WallTroop | UnitKind::Summon | UnitKind::Hero | UnitKind::Tower;

StatSources Sources(const HeroInfo* hero, const TeamBonuses& bonuses) {
  return {.levels = PlayerProgress::Instance(),
          .statLevels = StatLevels::Instance(),
          .gemUpgrades = GemUpgradeLevels::Instance(),
          .guardLevels = *TdManager::Instance(),  // derives from GuardAndStatueLevels
          .roster = Roster::Instance(),
          .wallet = Wallet::Instance(),
          .team = TeamValues::Instance(),
          .bonuses = bonuses,
          .isTD = Battles::Instance().field().party == Battlefield::Party::TownDefenders,
          .castleAttackRange = GameFlow::Instance().castleAttackRange,
          .heroIdx = hero ? hero->m_heroIdx : -1};
}

}  // namespace

void StatController::OnCreate() {
  hpController = object->Get<HPController>();
  enemyHpController = object->Get<EnemyHpController>();
  attack_ = object->Get<Attack>();
  healAttack_ = object->Get<HealAttack>();
  heroInfo_ = object->Get<HeroInfo>();
  itemHandler_ = object->Get<ItemHandler>();
  agent_ = object->Get<engine::NavAgent>();
}

void StatController::OnStart() { statControllerUpdate(); }

void StatController::OnReuse() {
  static_cast<UnitStats&>(*this) = initialValues_;
  isReused_ = true;
}

void StatController::OnEnable() {
  if (std::exchange(isReused_, false)) statControllerUpdate();
}

void StatController::calculateStat() { calculateStat(TeamBonuses::Instance()); }

void StatController::calculateStat(const TeamBonuses& bonuses) {
  const uint32_t unitKind = KindOf(object->tag, heroInfo_ ? heroInfo_->m_heroType : 0);
  if (!TryCalculateStats(*this, unitKind, Sources(heroInfo_, bonuses))) return;
  UpdateComponents(unitKind);
}

// Copies results to the unit's other components.
void StatController::UpdateComponents(uint32_t unitKind) {
  if (unitKind & kKindsWithAttackSpeed) {
    if (attack_) attack_->SetAttackSpeed(finalAttackSpeed);
    else if (healAttack_ && (unitKind & UnitKind::CastleHero)) healAttack_->SetAttackSpeed(finalAttackSpeed);
  }
  if (hpController && (unitKind & kKindsWithArmor)) hpController->armor = finalArmor;
  if (enemyHpController) enemyHpController->SetArmor(finalArmor);
  if (!agent_) return;
  UpdateWalkingSpeed();
  agent_->acceleration = 2 * finalMoveSpeed;
}

void StatController::UpdateWalkingSpeed() {
  if (agent_) agent_->speed = MayAct(*object, TimedEffects::MoveAction) ? finalMoveSpeed : 0;
}

void StatController::statControllerUpdate() {
  if (itemHandler_) itemHandler_->CalculateItemStat();
  calculateStat();
  if (!hpController) return;

  HPController& hp = *hpController;
  const uint64_t oldHp = std::exchange(hp.totalHp, finalHp);
  if (oldHp == 0) hp.currentHp = hp.totalHp;
  else if (oldHp < hp.totalHp) hp.GetHealCheck(hp.totalHp - oldHp);
  hp.currentHp = std::min(hp.currentHp, hp.totalHp);
  hp.SetInvTotalHp();
}

}  // namespace drask
