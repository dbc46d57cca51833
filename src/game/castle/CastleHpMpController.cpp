/*
 * Changes the castle's hit points and mana, and has CastleManager, a component of the same object,
 * redraw the bars. Both kinds of hit end in LoseHp, and both potions go through the ordinary
 * recovery methods after the payment. ResetMaxHpMp sets new maximums without redrawing, so its
 * caller must do that.
 */
#include "game/castle/CastleHpMpController.h"

#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/sound/SoundManager.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatCalculation.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/CombatText.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kLastNormalLevel = 249;  // each higher level adds twice as many hit points
constexpr int kManaPerPotion = 150;
constexpr glm::vec3 kDamageNumberPosition{0, 5, 0};

}  // namespace

void CastleHpMpController::OnCreate() { castleManager_ = object->Get<CastleManager>(); }

uint64_t CastleHpMpController::MaxHpAt(int level) const {
  // At level 250 the factor is 250 + 1, so hp is 300 + 140 * 251 = 35440, against 35160 at level
  // 249. Bought hit points are added before the percentage, so MaxCastleHpLv raises them too: its
  // level 10 gives 130 percent.
  const int64_t hp = baseHp + static_cast<int64_t>(termHp) * (level + std::max(level - kLastNormalLevel, 0));
  return SaturatingCast<uint64_t>(static_cast<float>((hp + GemUpgradeLevels::Instance().purchaseHp) *
                                                     (3 * StatLevels::Instance().MaxCastleHpLv + 100)) *
                                  0.01f);
}

void CastleHpMpController::ResetMaxHpMp() {
  const int level = PlayerProgress::Instance().castleLevel;
  GemUpgradeLevels& gemUpgrades = GemUpgradeLevels::Instance();
  // Widened to 64 bits so that the square can't overflow before the cast limits it. Level 3 gives
  // 45 mana.
  const int64_t manaLevel = gemUpgrades.purchaseMpLv;
  gemUpgrades.purchaseMp = SaturatingCast<int>(5 * manaLevel * manaLevel);
  maxHp = MaxHpAt(level);
  const int64_t mp = baseMp + static_cast<int64_t>(termMp) * level + gemUpgrades.purchaseMp;
  maxMp = SaturatingCast<int>(
      std::ceil(static_cast<float>(mp * (StatLevels::Instance().MaxManaLv + 100)) * 0.01f));
  currentHp = maxHp;
  currentMp = maxMp;
}

void CastleHpMpController::UpdateSkillButtons() const {
  if (onManaChanged) onManaChanged();
}

void CastleHpMpController::UseMp(int value) {
  if (currentMp < 1) return;
  // A cost above the remaining mana takes what is left: 20 minus 30 ends at 0.
  currentMp = std::clamp(currentMp - value, 0, maxMp);
  castleManager_->CastleMPbar();
  UpdateSkillButtons();
}

void CastleHpMpController::RecoverMp(int value) {
  if (value == 0) return;
  currentMp = SaturatingCast<int>(std::min<int64_t>(static_cast<int64_t>(currentMp) + value, maxMp));
  UpdateSkillButtons();
  castleManager_->CastleMPbar();
}

void CastleHpMpController::RecoverHp(uint64_t value) {
  // The subtraction is unsigned, so the inner min keeps it from wrapping around if currentHp is
  // above maxHp. With 290 of 300 hit points, a value of 50 adds 10.
  currentHp += std::min(value, maxHp - std::min(currentHp, maxHp));
  castleManager_->CastleHPbar();
}

void CastleHpMpController::RecoverHpPercent(uint64_t value) {
  RecoverHp(SaturatingCast<uint64_t>(static_cast<float>(value * maxHp) * 0.01f));
}

void CastleHpMpController::ResetHpMp() {
  currentHp = maxHp;
  currentMp = maxMp;
  castleManager_->CastleHPbar();
  castleManager_->CastleMPbar();
}

void CastleHpMpController::GetDamage(float damage, float armorPenetration) {
  LoseHp(SaturatingCast<uint64_t>(damage * ArmorFactor(castleArmor, armorPenetration)));
}

void CastleHpMpController::GetTrueDamage(int damage) { LoseHp(static_cast<uint64_t>(std::max(damage, 0))); }

void CastleHpMpController::LoseHp(uint64_t damage) {
  if (!GameFlow::Instance().isGaming) return;  // the battle is over, but a projectile was still flying
  // Damage equal to the remaining hit points counts as the last hit. The test also keeps the
  // unsigned subtraction from wrapping around.
  if (damage < currentHp) {
    currentHp -= damage;
  } else if (PlayerProgress::Instance().GetDay() > kSafeDays) {
    currentHp = 0;
    GameSignals::Instance().castleHpEmpty.Call();
  } else {
    currentHp = 1;
  }
  CombatText::Instance()->Show(NumberStyle::OnCastle, kDamageNumberPosition, damage);
  castleManager_->CastleHPbar();
}

void CastleHpMpController::UseHpPotion() {
  // At least 15 percent must be missing, so that none of the potion is wasted: with a maximum of
  // 300, it works at 255 but not at 256, and then nothing is paid.
  if (!CanPay(kPotionPrice, ShortageNotice::Toast) ||
      maxHp - currentHp < SaturatingCast<uint64_t>(static_cast<float>(maxHp) * 0.15f))
    return;
  Pay(kPotionPrice);
  SoundManager::Instance()->PotionSound();
  RecoverHpPercent(15);
  castleManager_->ShowPotionEffect(0);  // the hit points' potion
}

void CastleHpMpController::UseMpPotion() {
  if (!CanPay(kPotionPrice, ShortageNotice::Toast) || maxMp - currentMp < kManaPerPotion) return;
  Pay(kPotionPrice);
  SoundManager::Instance()->PotionSound();
  RecoverMp(kManaPerPotion);
  castleManager_->ShowPotionEffect(1);  // the mana potion
}

}  // namespace drask
