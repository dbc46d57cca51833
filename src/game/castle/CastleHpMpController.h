// The castle's hit points, which enemies drain, and its mana, which pays for most skills.
#pragma once

#include "engine/object/Object.h"
#include "game/core/Price.h"

namespace drask {

class CastleManager;

class CastleHpMpController : public engine::Component {
 public:
  // At level 0, and for each level. From level 250 on, each level adds termHp twice.
  static constexpr int baseHp = 300, termHp = 140;
  static constexpr int baseMp = 100, termMp = 3;
  static constexpr float baseArmor = 5, termArmor = 1;
  static constexpr int kSafeDays = 4;  // on these first days, the castle can't be lost

  uint64_t maxHp = baseHp, currentHp = baseHp;
  int maxMp = baseMp, currentMp = baseMp;
  float castleArmor = baseArmor;

  static constexpr Price kPotionPrice{Currency::Gem, 2};

  std::function<void()> onManaChanged;  // the skill buttons show whether the mana is enough for their skills

  void UseMp(int value);  // the mana never falls below 0
  void RecoverMp(int value);
  void RecoverHp(uint64_t value);
  void RecoverHpPercent(uint64_t value);
  void ResetHpMp();  // fills both up

  // A hit that takes the last hit points ends the battle. On the safe days, one hit point is left.
  void GetDamage(float damage, float armorPenetration);
  void GetDamage(float damage) { GetDamage(damage, 0); }
  void GetTrueDamage(int damage);  // ignores the armor

  // Bought with gems in the middle of a battle.
  void UseHpPotion();
  void UseMpPotion();

  void OnCreate() override;
  uint64_t MaxHpAt(int level) const;
  void ResetMaxHpMp();  // computes the maximum hit points and mana from the levels, and fills both up

 private:
  void LoseHp(uint64_t damage);
  void UpdateSkillButtons() const;

  CastleManager* castleManager_ = nullptr;
};

}  // namespace drask
