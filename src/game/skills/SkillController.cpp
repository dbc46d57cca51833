#include "game/skills/SkillController.h"

#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/Formations.h"
#include "game/core/GameConstants.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/core/UnitNames.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillPanels.h"
#include "game/skills/SkillPictures.h"
#include "game/skills/UnitPassives.h"
#include "game/stats/PassiveSkills.h"
#include "game/stats/SkillTable.h"

namespace drask {

using namespace engine;

namespace {

using S = SkillData;
using T = TeamValues;
using U = UnitStats;

// Units that a passive affects. A unit may be in several groups; souls (golems and the impling) are only
// in `Heroes`.
enum Group : uint8_t {
  None = 0,
  Heroes = 1,
  TankerHeroes = 2,
  CastleHeroes = 4,
  Troops = 8,
  WallTroops = 16
};
constexpr uint8_t kMelee = TankerHeroes | Troops, kRanged = CastleHeroes | WallTroops,
                  kEveryone = Heroes | Troops | WallTroops;

struct TeamPassive {
  int skill;
  float T::*value;
  bool isShown = false;           // has an icon in the battle's row of buffs
  uint8_t affectedGroups = None;  // the units whose stats contain a copy of the value
  float U::*unitValue = nullptr;
  PerStar<float> S::*source = &S::values;
};
// A skill with two values has two rows; at most the first one shows an icon.
constexpr TeamPassive kTeamPassives[] = {
    {passive::BonusExp, &T::BonusExpValue, true},
    {passive::BoxProbabilityUp, &T::BoxProbabilityValue},
    {passive::AllCoolDown, &T::AllCoolDownValue, true},
    {passive::BonusGold, &T::BonusGoldValue, true},
    {passive::AllDamageUp, &T::AllDamageUpValue, true, kEveryone, &U::AllDamageUpValue},
    {passive::BonusExp1, &T::BonusExp1Value, true},
    {passive::ArcherSpeedUp, &T::ArcherAsUpValue2, true, kRanged, &U::ArcherAsUpValue2},
    {passive::ArcherDamageUp, &T::ArcherDamageUpValue, true, kRanged, &U::ArcherDamageUpValue},
    {passive::TankerBonusDamage, &T::TankerBonusDamageValue, true, kMelee, &U::TankerBonusDamageValue},
    {passive::BonusMithril, &T::BonusMithrilValue, true},
    {passive::TankerBonusHp, &T::TankerBonusHPValue, true, kMelee, &U::bonusHpPercent1},
    {passive::ArcherAsUp, &T::ArcherAsUpValue, true, WallTroops, &U::ArcherAsUpPercent},
    {passive::ShieldOfNature, &T::ShieldOfNatureHp, true, Heroes | Troops, &U::ShieldOfNatureHp},
    {passive::ShieldOfNature, &T::ShieldOfNatureArmor, false, Heroes | Troops, &U::ShieldOfNatureArmor,
     &S::values2},
    {passive::LordOfDarkness, &T::LordOfDarknessValue, true, Heroes, &U::LordOfDarknessValue, &S::values2},
    {passive::ArcherDamageUp2, &T::ArcherDamageUpValue2, true, kRanged, &U::ArcherDamageUpValue2},
    {passive::BlessOfChill, &T::BlessOfChillValue, true, kEveryone, &U::BlessOfChillValue},
    {passive::SplashThunderAttack, &T::BonusSkillDamage, true},
    {passive::SplashThunderAttack, &T::SplashThunderRange, false, None, nullptr, &S::ranges},
    {passive::ManaShield, &T::ManaShieldValueHp, false, kEveryone, &U::ManaShieldValueHp},
    {passive::ManaShield, &T::ManaShieldValueArmor, false, kEveryone, &U::ManaShieldValueArmor, &S::values2},
    {passive::Vessel, &T::VesselValue, true, kMelee, &U::Vessel},
    {passive::Recitation, &T::RecitationValue, true, kEveryone, &U::Recitation},
    {passive::MageMaster, &T::MageMasterValue, true},
    {passive::Discernment, &T::DiscernmentValue, true, kEveryone, &U::DiscernmentValue},
    {passive::Inspiration, &T::InspirationValue, true, kMelee, &U::InspirationValue},
    {passive::BodyBomb, &T::BodyBombMultiply, true},
    {passive::BodyBomb, &T::BodyBombRange, false, None, nullptr, &S::ranges},
    {passive::PoisonMastery, &T::PoisonMasteryValue, true},
    {passive::PhysicalTraining, &T::PhysicalTrainingValue, true, kMelee, &U::PhysicalTrainingValue},
};

constexpr const char* kGolemIcon = "rock-golem";
constexpr float kGolemDelay = 0.3f;  // seconds until the summoned golem fights

template <class F>
void ForEachUnit(const Ref<Object>& container, F&& visit) {
  if (!container) return;
  for (Object* unit : container->Children())
    if (auto* stat = unit->Get<StatController>()) visit(*unit, *stat);
}

void CopyTo(StatController& stat, const TeamValues& team, uint8_t group) {
  for (const TeamPassive& passive : kTeamPassives)
    if (passive.affectedGroups & group) stat.*passive.unitValue = team.*passive.value;
  stat.AdDamage = team.AdDamageValue;
  stat.statControllerUpdate();
  if (auto* skills = stat.object->Get<HeroSkills>()) skills->UpdateSkillValues();
}

uint8_t GroupsOf(const Object& hero) {
  return Heroes | (hero.tag == UnitNames::TAG_TANKER_HERO   ? TankerHeroes
                   : hero.tag == UnitNames::TAG_CASTLE_HERO ? CastleHeroes
                                                            : None);
}

void AddPassives(const HeroData& hero, bool isInDungeon, TeamValues& team) {
  const int star = std::clamp(hero.star, 1, kMaxStar) - 1;
  for (const int skill : hero.skills)
    for (const TeamPassive& passive : kTeamPassives) {
      if (passive.skill != skill) continue;
      const bool hasDungeonValue = skill == passive::LordOfDarkness && isInDungeon;
      team.*passive.value = (SkillTable()[skill].*(hasDungeonValue ? &S::values : passive.source))[star];
    }
}

}  // namespace

void SkillController::OnCreate() {
  GameSignals::Instance().deployedHeroesChanged.Add(object, [this] { CheckPassiveSkill(); });
}

TeamValues& TeamValues::Instance() { return *SkillController::Instance(); }

void SkillController::CheckPassiveSkill() {
  static_cast<TeamValues&>(*this) = {};
  SkillPanels::Instance().DetacheSkillIconAll();
  SummonAncientGolemOff();

  FieldUnits& fieldUnits = FieldUnits::Instance();
  Roster& roster = Roster::Instance();
  const Object* summoner = nullptr;
  ForEachUnit(fieldUnits.PartyContainer(), [&](Object& unit, StatController&) {
    const auto* info = unit.Get<HeroInfo>();
    if (!info || !unit.IsActive() || info->m_heroIdx < 0) return;
    if (info->m_heroIdx >= static_cast<int>(roster.heroDatas.size())) return;
    const HeroData& hero = roster.heroDatas[info->m_heroIdx];
    TurnOnPassiveSkill(hero);
    if (std::ranges::count(hero.skills.Items(), passive::AncientGolem) > 0) summoner = &unit;
  });
  if (summoner) SummonAncientGolem(*summoner);
  ReadAdBonuses();
  CopyToUnits();
}

void SkillController::ReadAdBonuses() {
  const AdBonuses& bonuses = AdBonuses::Instance();
  AdDamageValue = bonuses.isAdDamage ? GameConstants::BonusAdDamage : 0;
  AdMithrilValue = bonuses.isAdMithril ? GameConstants::BonusAdMithril : 0;
  SkillPanels& buffRow = SkillPanels::Instance();
  for (Ref<Object>& icon : adIcons_) buffRow.DetacheSkillIcon(std::exchange(icon, {}));
  if (bonuses.isAdDamage) adIcons_[0] = buffRow.AddBuffIcon("crossed-swords");
  if (bonuses.isAdMithril) adIcons_[1] = buffRow.AddBuffIcon("crystal-shine");
}

void SkillController::ApplyAdBonuses() {
  ReadAdBonuses();
  const FieldUnits& units = FieldUnits::Instance();
  for (const Ref<Object>& container :
       {units.HeroContainer, units.TroopContainer, units.CastleTroopContainer, units.TownGuardContainer})
    ForEachUnit(container, [this](Object& unit, StatController& stat) {
      stat.AdDamage = AdDamageValue;
      stat.calculateStat();
      if (auto* skills = unit.Get<HeroSkills>()) skills->UpdateSkillValues();
    });
}

void SkillController::PreviewPassives(Object& unit, int deck, int slot) const {
  const auto* info = unit.Get<HeroInfo>();
  auto* stat = unit.Get<StatController>();
  if (!info || !stat) return;
  const Battlefield::Party party = PartyOf(deck);
  TeamValues team;
  team.AdDamageValue = AdDamageValue;
  for (const HeroData& hero : Roster::Instance().heroDatas) {
    const int heroSlot = hero.placedIdx[deck];
    if (hero.heroIdx == info->m_heroIdx || (heroSlot != -1 && heroSlot != slot))
      AddPassives(hero, party == Battlefield::Party::DungeonHeroes, team);
  }
  // In town defense, the team's passives aren't copied to the units' stats.
  CopyTo(*stat, team, party == Battlefield::Party::TownDefenders ? uint8_t{None} : GroupsOf(unit));
}

void SkillController::TurnOnPassiveSkill(const HeroData& hero) {
  AddPassives(hero, Battles::Instance().field().hasDungeonRules, *this);
  for (const int skill : hero.skills) {
    for (const TeamPassive& passive : kTeamPassives)
      if (passive.skill == skill && passive.isShown)
        SkillPanels::Instance().AddBuffIcon(PictureOfSkill(skill));
    if (skill == passive::BodyBomb) BodyBombHeroIdx = hero.heroIdx;
  }
}

void SkillController::CopyToUnits() const {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  // In town defense, the team's passives aren't copied to the units' stats.
  if (Battles::Instance().field().party == Battlefield::Party::TownDefenders)
    return ForEachUnit(fieldUnits.TownGuardContainer, [&](Object& unit, StatController& stat) {
      if (auto* passives = unit.Get<UnitPassives>()) passives->UpdateSkillValue();
      CopyTo(stat, *this, None);
    });

  ForEachUnit(fieldUnits.HeroContainer, [&](Object& unit, StatController& stat) {
    if (auto* passives = unit.Get<UnitPassives>()) passives->UpdateSkillValue();
    CopyTo(stat, *this, GroupsOf(unit));
  });
  ForEachUnit(fieldUnits.TroopContainer, [&](Object&, StatController& stat) {
    CopyTo(stat, *this, Troops);
    if (HPController* hp = stat.hpController) {
      hp->OnBodyBomb = BodyBombMultiply > 0;
      hp->BodyBombHeroIdx = BodyBombHeroIdx;
      hp->BodyBombMultiply = BodyBombMultiply;
      hp->BodyBombRange = BodyBombRange;
    }
  });
  ForEachUnit(fieldUnits.CastleTroopContainer,
              [&](Object&, StatController& stat) { CopyTo(stat, *this, WallTroops); });
}

// At the castle, the golem appears in front of the gate; in dungeons and the town beside the hero who summons
// it; in other battles in front of him.
void SkillController::SummonAncientGolem(const Object& hero) {
  FieldUnits& fieldUnits = FieldUnits::Instance();
  const Battlefield::SummonPlace summonPlace = Battles::Instance().field().summonPlace;
  const auto* heroStats = hero.Get<StatController>();
  if (!AncientGolemPref || !fieldUnits.HeroContainer) return;
  const glm::vec3 heroPosition = hero.Position();
  const glm::vec3 position = summonPlace == Battlefield::SummonPlace::BesideHero
                                 ? glm::vec3(heroPosition.x + 2, 0, heroPosition.z)
                             : summonPlace == Battlefield::SummonPlace::AheadOfHero
                                 ? glm::vec3(heroPosition.x + 2, 0, heroPosition.z + 15)
                                 : glm::vec3(0, 0, heroPosition.z + 20);
  Object& golem = World::Current().pool.Spawn(*AncientGolemPref, fieldUnits.HeroContainer, [&](Object& o) {
    o.SetPosition(position);
    auto* stat = o.Get<StatController>();
    stat->level = heroStats->level;
    stat->star = heroStats->star;
  });
  ancientGolem = golem;
  if (auto* agent = golem.Get<NavAgent>()) agent->SetEnabled(false);
  golem.Get<StatController>()->statControllerUpdate();
  golem.Get<HPController>()->HPreset();
  if (auto* mover = golem.Get<TankerMoveController>()) {
    mover->originPos = position;
    mover->AttackPosCal();
    mover->SetAtkPos();
    mover->heroState = MoveBase::HeroState::Idle;
    Routines::Run(setCompleteTrue(mover), {.owner = golem});
  }
  SkillPanels::Instance().AddBuffIcon(kGolemIcon);
}

Routine SkillController::setCompleteTrue(TankerMoveController* golem) {
  co_await Seconds(kGolemDelay);
  golem->isSetComplete = true;
}

void SkillController::SummonAncientGolemOff() {
  World::Current().pool.Despawn(ancientGolem);
  ancientGolem = {};
}

}  // namespace drask
