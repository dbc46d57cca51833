#include "game/skills/SkillController.h"

#include "game/battle/units/HPController.h"
#include "game/battle/units/HeroInfo.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"
#include "game/skills/SkillTable.h"
#include "game/stats/StatController.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

using S = SkillData;
using T = TeamValues;
using U = UnitStats;

// Whom a passive reaches.
enum Group : uint8_t { None = 0, FieldHeroes = 1, CastleHeroes = 2, Troops = 4, WallTroops = 8 };
constexpr uint8_t kHeroes = FieldHeroes | CastleHeroes, kMelee = FieldHeroes | Troops,
                  kRanged = CastleHeroes | WallTroops, kEveryone = kHeroes | Troops | WallTroops;

struct TeamPassive {
  int skill;
  float T::*value;
  uint8_t reaches = None;  // those units carry a copy
  float U::*copy = nullptr;
  PerStar<float> S::*from = &S::values;
};
constexpr int kBodyBomb = 116, kLordOfDarkness = 83;
constexpr TeamPassive kPassives[] = {
    {12, &T::BonusExpValue},
    {13, &T::BoxProbabilityValue},
    {20, &T::AllCoolDownValue},
    {27, &T::BonusGoldValue},
    {32, &T::AllDamageUpValue, kEveryone, &U::AllDamageUpValue},
    {33, &T::BonusExp1Value},
    {35, &T::ArcherAsUpValue2, kRanged, &U::ArcherAsUpValue2},
    {37, &T::ArcherDamageUpValue, kRanged, &U::ArcherDamageUpValue},
    {48, &T::TankerBonusDamageValue, kMelee, &U::TankerBonusDamageValue},
    {57, &T::BonusMithrilValue},
    {67, &T::TankerBonusHPValue, kMelee, &U::bonusHpPercent1},
    {69, &T::ArcherAsUpValue, WallTroops, &U::ArcherAsUpPercent},
    {77, &T::ShieldOfNatureHp, kHeroes | Troops, &U::ShieldOfNatureHp},
    {77, &T::ShieldOfNatureArmor, kHeroes | Troops, &U::ShieldOfNatureArmor, &S::values2},
    {kLordOfDarkness, &T::LordOfDarknessValue, kHeroes, &U::LordOfDarknessValue, &S::values2},
    {88, &T::ArcherDamageUpValue2, kRanged, &U::ArcherDamageUpValue2},
    {90, &T::BlessOfChillValue, kEveryone, &U::BlessOfChillValue},
    {92, &T::BonusSkillDamage},
    {92, &T::SplashThunderRange, None, nullptr, &S::ranges},
    {96, &T::ManaShieldValueHp, kEveryone, &U::ManaShieldValueHp},
    {96, &T::ManaShieldValueArmor, kEveryone, &U::ManaShieldValueArmor, &S::values2},
    {98, &T::VesselValue, kMelee, &U::Vessel},
    {104, &T::RecitationValue, kEveryone, &U::Recitation},
    {106, &T::MageMasterValue},
    {110, &T::DiscernmentValue, kEveryone, &U::DiscernmentValue},
    {112, &T::InspirationValue, kMelee, &U::InspirationValue},
    {118, &T::PoisonMasteryValue},
    {120, &T::PhysicalTrainingValue, kMelee, &U::PhysicalTrainingValue},
};

// What the player sees in a battle of the passives that work in it.
struct PassiveIcon {
  int skill;
  const char* picture;
};
constexpr PassiveIcon kIcons[] = {
    {12, "star-formation"},   {20, "stopwatch"},   {27, "two-coins"},      {32, "sword-array"},
    {33, "star-swirl"},       {35, "bow-arrow"},   {37, "arrow-cluster"},  {48, "muscle-up"},
    {57, "crystal-shine"},    {67, "heart-plus"},  {69, "bowman"},         {77, "oak-leaf"},
    {83, "evil-wings"},       {88, "archer"},      {90, "snowflake-2"},    {92, "lightning-arc"},
    {96, "magic-shield"},     {98, "cauldron"},    {104, "prayer"},        {106, "wizard-staff"},
    {110, "third-eye"},       {112, "light-bulb"}, {118, "poison-bottle"}, {120, "biceps"},
    {kBodyBomb, "unlit-bomb"}};

void ShowIcons(std::span<const int> skills) {
  for (const int skill : skills)
    if (const auto* icon = std::ranges::find(kIcons, skill, &PassiveIcon::skill); icon != std::end(kIcons))
      UIManager::Instance()->AttachePicture(icon->picture);
}

struct BodyBomb {
  int heroIdx = 0;
  float damage = 0, range = 0;
};

template <class F>
void ForEachUnit(const Ref<Object>& container, F&& visit) {
  if (!container) return;
  for (Object* unit : container->Children())
    if (auto* stat = unit->Get<StatController>()) visit(*unit, *stat);
}

void CopyTo(StatController& stat, const TeamValues& team, uint8_t group) {
  for (const TeamPassive& passive : kPassives)
    if (passive.reaches & group) stat.*passive.copy = team.*passive.value;
  stat.AdDamage = team.AdDamageValue;
  stat.statControllerUpdate();
}

}  // namespace

void SkillController::CheckPassiveSkill() {
  static_cast<TeamValues&>(*this) = {};
  const GameManager& game = *GameManager::Instance();
  if (game.isAdDamage) AdDamageValue = GameManager::BonusAdDamage;
  if (game.isAdMithril) AdMithrilValue = GameManager::BonusAdMithril;
  UIManager* ui = UIManager::Instance();
  ui->DetacheSkillIconAll();

  const TroopManager& troops = *TroopManager::Instance();
  const WaveManager& wave = *WaveManager::Instance();
  std::optional<BodyBomb> bomb;
  ForEachUnit(
      wave.isTD ? troops.TownGuardContainer : troops.HeroContainer, [&](Object& unit, StatController&) {
        const auto* info = unit.Get<HeroInfo>();
        if (!info || !unit.IsActive() || info->m_heroIdx < 0) return;
        if (info->m_heroIdx >= static_cast<int>(troops.heroDatas.size())) return;
        const HeroData& hero = troops.heroDatas[info->m_heroIdx];
        const int star = std::clamp(hero.star, 1, kMaxStar) - 1;
        ShowIcons(hero.skills.Items());
        for (const int skill : hero.skills) {
          for (const TeamPassive& passive : kPassives) {
            if (passive.skill != skill) continue;
            const bool inDungeon = skill == kLordOfDarkness && wave.isDg;  // far stronger there
            this->*passive.value = (SkillTable()[skill].*(inDungeon ? &S::values : passive.from))[star];
          }
          if (skill == kBodyBomb)
            bomb = {hero.heroIdx, SkillTable()[skill].values[star], SkillTable()[skill].ranges[star]};
        }
      });

  if (game.isAdDamage) ui->AttachePicture("crossed-swords");
  if (game.isAdMithril) ui->AttachePicture("crystal-shine");

  if (wave.isTD)  // the party of the town has no one behind it
    return ForEachUnit(troops.TownGuardContainer,
                       [&](Object&, StatController& stat) { CopyTo(stat, *this, None); });

  ForEachUnit(troops.HeroContainer, [&](Object& unit, StatController& stat) {
    CopyTo(stat, *this, unit.tag == GameManager::TAG_CASTLE_HERO ? CastleHeroes : FieldHeroes);
  });
  ForEachUnit(troops.TroopContainer, [&](Object&, StatController& stat) {
    CopyTo(stat, *this, Troops);
    if (HPController* hp = stat.hpController) {
      hp->OnBodyBomb = bomb.has_value();
      if (bomb)
        std::tie(hp->BodyBombHeroIdx, hp->BodyBombMultiply, hp->BodyBombRange) =
            std::tie(bomb->heroIdx, bomb->damage, bomb->range);
    }
  });
  ForEachUnit(troops.CastleTroopContainer,
              [&](Object&, StatController& stat) { CopyTo(stat, *this, WallTroops); });
}

}  // namespace drask
