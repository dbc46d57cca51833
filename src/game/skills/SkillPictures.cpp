#include "game/skills/SkillPictures.h"

#include "game/skills/ActiveSkill.h"
#include "game/stats/PassiveSkills.h"

namespace drask {
namespace {

struct PassivePicture {
  int skillIdx;
  const char* picture;
};

// Active skills have their icon in ActiveSkill.
constexpr PassivePicture kPassivePictures[] = {
    {passive::BonusArmor, "armor-vest"},
    {passive::BombDeath, "time-bomb"},
    {passive::LastPower, "enrage"},
    {passive::SplashMeleeAttack, "crossed-slashes"},
    {passive::SelfInvincibilityTerm, "shining-sword"},
    {passive::BuildingDamage, "hammer-nails"},
    {passive::DeArmorAttack, "spiked-mace"},
    {passive::BonusExp, "clover"},
    {passive::BoxProbabilityUp, "top-hat"},
    {passive::PoisonAttack, "poison-bottle"},
    {passive::AsUp, "sword-spin"},
    {passive::AllCoolDown, "hourglass"},
    {passive::BonusGold, "two-coins"},
    {passive::BonusDamage2, "bowman"},
    {passive::BonusAp, "hawk-emblem"},
    {passive::AllDamageUp, "laurel-crown"},
    {passive::BonusExp1, "rolling-dices"},
    {passive::ArcherSpeedUp, "lyre"},
    {passive::ArcherDamageUp, "winged-arrow"},
    {passive::IceShot, "frozen-arrow"},
    {passive::ManaLeech, "water-drop"},
    {passive::WhirlWind2, "dervish-swords"},
    {passive::Heal, "glowing-hands"},
    {passive::HpLeech, "bleeding-heart"},
    {passive::TankerBonusDamage, "crown"},
    {passive::RemoveEnemyAttack, "portal"},
    {passive::BonusAp2, "gladius"},
    {passive::BossArmor, "dragon-shield"},
    {passive::BonusMithril, "ore"},
    {passive::BonusAp3, "sharp-axe"},
    {passive::TankerBonusHp, "biceps"},
    {passive::ArcherAsUp, "gauntlet"},
    {passive::ShadowGuard, "dark-squad"},
    {passive::DeArmorAttack2, "cracked-shield"},
    {passive::MysticShot, "energy-arrow"},
    {passive::BonusMithrilDamage, "cut-diamond"},
    {passive::ShieldOfNature, "oak-leaf"},
    {passive::DevineAttack, "holy-hand-grenade"},
    {passive::BirdSlaughterer, "bird-claw"},
    {passive::LordOfDarkness, "evil-wings"},
    {passive::LastBreath, "heart-wings"},
    {passive::ArcherDamageUp2, "flame"},
    {passive::BlessOfChill, "snowflake-1"},
    {passive::SplashThunderAttack, "thunder-struck"},
    {passive::AncientGolem, "rock-golem"},
    {passive::ManaShield, "magic-shield"},
    {passive::Vessel, "templar-heart"},
    {passive::Multishot, "arrows-shield"},
    {passive::PrimordialForce, "fire-silhouette"},
    {passive::Recitation, "spell-book"},
    {passive::MageMaster, "burning-embers"},
    {passive::DeathlyLook, "death-zone"},
    {passive::Discernment, "all-seeing-eye"},
    {passive::Inspiration, "light-bulb"},
    {passive::Railgun, "laser-blast"},
    {passive::BodyBomb, "skull-crack"},
    {passive::PoisonMastery, "poison-gas"},
    {passive::PhysicalTraining, "weight-lifting-up"},
};

}  // namespace

engine::Picture PictureOfSkill(int skillIdx) {
  const ActiveSkill* active = FindActiveSkill(skillIdx);
  if (active && *active->icon) return active->icon;
  const auto* passive = std::ranges::find(kPassivePictures, skillIdx, &PassivePicture::skillIdx);
  return passive == std::end(kPassivePictures) ? "magic-swirl" : passive->picture;
}

}  // namespace drask
