#include "game/skills/ActiveSkill.h"

#include "game/battle/units/StatController.h"

namespace drask {

CasterPower CasterPower::Of(const StatController& stat) {
  return {.damage = stat.finalDamage,
          .normal = stat.normalDamage,
          .ground = stat.groundDamage,
          .boss = stat.bossDamage,
          .fly = stat.flyDamage,
          .spellBonus = stat.itemBonusSpellDamage,
          .healBonus = stat.healEfficiency,
          .rdOffset = stat.itemRdOffset};
}

float Cast::SpellDamage(float base, float percent) const {
  return std::trunc(base * percent * 0.01f * (power.spellBonus + 100) * 0.01f);
}

Blow Cast::BlowWithDamagePercent(float percent) const {
  return {.ground = {.damage = SpellDamage(power.ground, percent)},
          .boss = {.damage = SpellDamage(power.boss, percent)},
          .fly = {.damage = SpellDamage(power.fly, percent)}};
}

const ActiveSkill* FindActiveSkill(int id) {
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& skill : family)
      if (skill.id == id && !skill.noHeroHasIt) return &skill;
  return nullptr;
}

const ActiveSkill* FindActiveSkill(std::string_view name) {
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& skill : family)
      if (name == skill.name) return &skill;
  return nullptr;
}

}  // namespace drask
