#include "PassiveTrial.h"

#include <fmt/ranges.h>

#include "EvenPlayer.h"
#include "Frame.h"
#include "SkillSteps.h"
#include "content/scenes/Scenes.h"
#include "content/units/Shots.h"
#include "engine/ui/Button.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/HeroKinds.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/catalogue/WaveAndBeamSkills.h"
#include "game/stats/PassiveSkills.h"
#include "game/stats/SkillTable.h"
#include "game/stats/TeamValues.h"
#include "game/text/Lang.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kTrialDay = 60, kTries = 10;
constexpr int kTestTanker = 0, kTestArcher = 43, kTestMage = 20;  // fight beside the hero with the passive
constexpr int kRaidBoxPassive = 13;                               // better box rewards, but only in raids

bool IsOneOf(int skill, std::initializer_list<int> skills) {
  return std::ranges::find(skills, skill) != skills.end();
}
// Passives that change the hero's shot. Without them, the hero fires an ordinary one.
bool ChangesShot(int skill) { return IsOneOf(skill, {passive::MysticShot, passive::PrimordialForce}); }
// Passives that replace the hero's ordinary attack. Without them, the hero doesn't attack.
bool ReplacesAttack(int skill) { return IsOneOf(skill, {passive::Heal, passive::Multishot}); }
// Passives that only work when the hero dies.
bool WaitsForDeath(int skill) {
  return IsOneOf(skill, {passive::BombDeath, passive::LastPower, passive::LastBreath});
}

struct FightResult {
  float damageDealt = 0, damageTaken = 0, health = 0, exp = 0, mithril = 0, coolDown = 0, mana = 0;
  float buildingDamage = 0;  // computed for one hit: heroes attack all other enemies first

  // Compares this fight with one without the passive.
  std::string Difference(const FightResult& resultWithout) const {
    struct Column {
      const char* name;
      float FightResult::*value;
    };
    constexpr Column kColumns[] = {
        {"damage", &FightResult::damageDealt}, {"taken", &FightResult::damageTaken},
        {"health", &FightResult::health},      {"exp", &FightResult::exp},
        {"mithril", &FightResult::mithril},    {"cool-down", &FightResult::coolDown},
        {"mana", &FightResult::mana},          {"on buildings", &FightResult::buildingDamage}};
    std::vector<std::string> parts;
    for (const Column& column : kColumns) {
      const float valueWith = this->*column.value, valueWithout = resultWithout.*column.value;
      if (std::abs(valueWith - valueWithout) <= 1e-3f * std::max(1.0f, std::abs(valueWithout))) continue;
      parts.push_back(valueWithout == 0 ? fmt::format("{} from none", column.name)
                                        : fmt::format("{} {:+.0f}%", column.name,
                                                      100 * (valueWith - valueWithout) / valueWithout));
    }
    return fmt::to_string(fmt::join(parts, ", "));
  }
};

class PassiveFight {
 public:
  PassiveFight(int hero, int skill, bool isOn, int seed) : skill_(skill) {
    world_.random.Seed(static_cast<uint64_t>(seed));
    OpenGame(world_);
    world_.LoadScene(kPlayScene);
    Wait(3);
    ArriveAtDay(kTrialDay);
    // Opens all slots.
    PlayerProgress::Instance().castleLevel = PlayerProgress::Instance().frontTroopLevel = 260;
    Wallet::Instance().EarnGem(20'000);
    HeroData& record = Roster::Instance().heroDatas[hero];
    if (!isOn) std::erase(record.skills.Items(), skill);
    for (HeroData& other : Roster::Instance().heroDatas) other.placedIdx.Items().assign(kDecks, -1);
    std::string party = std::to_string(hero);
    for (const int companion : {kTestTanker, kTestArcher, kTestMage})
      if (companion != hero) party += fmt::format(",{}", companion);
    PlaceHeroes(party);
    Hud::Instance().WaveStartBtn->Click();  // starting the day places all units anew
    Wait(4);
    for (Object* unit : FieldUnits::Instance().heroTroop)
      if (unit && unit->Get<HeroInfo>()->m_heroIdx == hero) hero_ = unit;
    if (auto* timedPassive = hero_ ? hero_->Get<TimedPassive>() : nullptr) {
      timedPassive->SetEnabled(isOn);
      // Starts the hero again, which ends the effects that the passive has begun. The fight with the passive
      // needs it, too: otherwise, the restart alone would make a difference.
      hero_->SetActive(false);
      hero_->SetActive(true);
    }
    if (!isOn) RemovePassive();
  }

  FightResult Fight() {
    SendMixedGroupOfLevel(kTrialDay / 3);
    for (const EnemyList* list :
         {&TargetLists::Instance().spawnedMobList, &TargetLists::Instance().spawnedBossMobList,
          &TargetLists::Instance().spawnedFlyMobList})
      for (const Object* enemy : *list) AddArmor(*enemy);
    for (const Object* hero : FieldUnits::Instance().HeroContainer->Children())
      if (auto* hp = hero->Get<HPController>()) hp->currentHp = hp->totalHp / 2;
    const float buildingDamage = DamageOnBuilding();  // before the enemy's building is destroyed
    CastNow("CallMeteor");
    CastleManager::Instance()->hmController->currentMp = 0;
    const double exp = Experience();
    Wait(6);
    if (WaitsForDeath(skill_) && hero_) Kill(*hero_);
    if (skill_ == passive::BodyBomb)  // makes soldiers explode when they die
      for (Object* soldier : FieldUnits::Instance().TroopContainer->Children()) Kill(*soldier);
    Wait(14);
    FightResult result = Measure(exp);
    result.buildingDamage = buildingDamage;
    return result;
  }

 private:
  float DamageOnBuilding() const {
    const EnemyList& buildings = TargetLists::Instance().spawnedBuildingList;
    const auto* attack = hero_ ? hero_->Get<Attack>() : nullptr;
    return attack && !buildings.empty() ? attack->SetDamage(*buildings.front()).damage : 0;
  }
  void RemovePassive() {
    if (!hero_) return;
    if (auto* gun = hero_->Get<DirivaAttack>()) gun->onShot = {};  // ends the passive Railgun
    if (auto* attack = hero_->Get<Attack>(); attack && ChangesShot(skill_))
      attack->Bullet = content::ShotTemplate(content::PlayerShot::Light);
    if (ReplacesAttack(skill_)) hero_->SetActive(false);
  }
  static void AddArmor(const Object& enemy) {
    constexpr float kArmor = 800;
    auto& stats = *enemy.Get<StatController>();
    stats.bonusArmor = kArmor;
    stats.calculateStat();
  }
  static void Kill(const Object& unit) {
    if (auto* hp = unit.Get<HPController>(); hp && unit.IsActive())
      hp->GetTrueDamage(2 * static_cast<float>(hp->totalHp));
  }
  FightResult Measure(double expBefore) const {
    FightResult result;
    const StatisticsManager& statistics = *StatisticsManager::Instance();
    result.damageDealt = std::accumulate(statistics.SumDmg.begin(), statistics.SumDmg.end(), 0.0f);
    result.damageTaken = std::accumulate(statistics.SumDef.begin(), statistics.SumDef.end(), 0.0f);
    const FieldUnits& units = FieldUnits::Instance();
    for (const Object* group : {units.HeroContainer.Get(), units.TroopContainer.Get()})
      for (const Object* unit : group->Children()) {
        if (const auto* hp = unit->Get<HPController>()) result.health += static_cast<float>(hp->currentHp);
        if (const auto* skills = unit->Get<HeroSkills>())
          for (const auto& skill : skills->Skills()) result.coolDown += skill->coolTime;
      }
    result.exp = static_cast<float>(Experience() - expBefore);
    result.mana = static_cast<float>(CastleManager::Instance()->hmController->currentMp);
    const TeamValues& team = TeamValues::Instance();
    result.mithril = 100 + team.BonusGoldValue + team.BonusMithrilValue;  // percent of what the won day pays
    return result;
  }
  void Wait(float seconds) {
    for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) world_.Advance(kFrame);
  }

  World world_;
  int skill_;
  Ref<Object> hero_;
};

// Some skills that heroes cast are marked as passive in the skill table, too.
bool IsActiveSkill(int skill) {
  return std::ranges::any_of(SkillFamilies(), [=](const SkillFamily& family) {
    return std::ranges::any_of(family,
                               [=](const ActiveSkill& row) { return row.id == skill && !row.noHeroHasIt; });
  });
}

}  // namespace

int TryPassives(const std::string& namePart) {
  bool allMakeDifference = true;
  for (const SkillData& skill : SkillTable()) {
    const int id = skill.skillIdx, hero = HeroWithSkill(id);
    const std::string name = Lang::Get().SkillName(id);
    if (!skill.isPassive || IsActiveSkill(id) || name.find(namePart) == std::string::npos) continue;
    const auto fight = [=](bool isOn, int seed) { return PassiveFight(hero, id, isOn, seed).Fight(); };
    std::string change;
    for (int seed = 1; change.empty() && seed <= kTries; ++seed)  // some passives work only by chance
      change = fight(true, seed).Difference(fight(false, seed));
    const bool countsInRaids = change.empty() && id == kRaidBoxPassive;
    allMakeDifference &= countsInRaids || !change.empty();
    fmt::print("{:>3} {:<24}{:<12} {}\n", id, name, Lang::Get().HeroName(hero),
               countsInRaids    ? "counts in raids"
               : change.empty() ? "NO DIFFERENCE"
                                : change);
  }
  return allMakeDifference ? 0 : 1;
}

}  // namespace drask
