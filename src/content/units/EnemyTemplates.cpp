#include "content/figures/Looks.h"
#include "content/sounds/UnitSounds.h"
#include "content/units/DungeonRows.h"
#include "content/units/TintedEffects.h"
#include "content/units/UnitBody.h"
#include "content/units/UnitTemplates.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/enemies/EnemyCasters.h"
#include "game/battle/enemies/EnemyCatapultMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/SuicideBomb.h"
#include "game/battle/units/StatController.h"
#include "game/sound/PlaySound.h"

namespace content {
namespace {

using namespace drask;
using engine::Object;
using engine::Tag;

Tag TagOf(const EnemyRow& row, bool isBoss) {
  if (isBoss) return UnitNames::TAG_BOSS_ENEMY;
  return Flies(row.behaviour) ? UnitNames::TAG_FLY_ENEMY : UnitNames::TAG_ENEMY;
}

void AddStrike(Object& enemy, const EnemyRow& row, const FigureLook& look) {
  if (row.behaviour == EnemyBehaviour::Bomber) {
    auto& bomb = enemy.Add<SuicideBomb>();
    bomb.mobAtkSound = "Blast";
    bomb.SuicideEffect = &BurstEffect(look.trim, bomb.range);
    return;
  }
  auto& attack = enemy.Add<Attack>();
  attack.Bullet = ShotTemplate(row.shot);
  attack.mobAtkSound = attack.Bullet ? ShotSound(row.shot) : MeleeSound(look);
  attack.splashRange = row.splash;
  attack.poisonDamagePercent = row.poison;
  attack.deArmorPercent = row.deArmor;
}

void BuildEnemy(Object& enemy, UnitStats stats, const EnemyRow& row, const FigureLook& look, bool isBoss) {
  stats.enemyIdx = row.weakeningStatNumber;  // which of the player's stats weakens this enemy
  if (Flies(row.behaviour)) stats.flyHeight = kHoverHeight;
  AddBody(enemy, look, stats, TagOf(row, isBoss), kEnemyLayer);
  enemy.Add<EnemyHpController>().EnemyDeathAudio = isBoss ? BossDeathSound(look) : DeathSound(look);
  AddStrike(enemy, row, look);
  if (row.behaviour == EnemyBehaviour::StraightToCastle ||
      row.behaviour == EnemyBehaviour::FlyingStraightToCastle)
    enemy.Add<EnemyCatapultMoveController>();
  else enemy.Add<EnemyMoveController>().AroundFirst = row.behaviour == EnemyBehaviour::HeroHunter;
}

void BuildEnemy(Object& enemy, const EnemyRow& row, const FigureLook& look, bool isBoss) {
  BuildEnemy(enemy, EnemyStats(row.stats), row, look, isBoss);
}

// The sounds of a boss: four loud steps when it begins to walk, and a roar when it begins to cast.
void AddBossSounds(Object& enemy, const EnemyRow& row) {
  if (!Flies(row.behaviour)) {
    constexpr float kFootstepDelay = 0.35f;
    auto& steps = enemy.Add<PlaySound>("Move");
    steps.a = steps.b = steps.c = steps.d = "KingStep";
    steps.delayB = kFootstepDelay, steps.delayC = 2 * kFootstepDelay, steps.delayD = 3 * kFootstepDelay;
  }
  if (row.skill != BossSkill::None) enemy.Add<PlaySound>("Skill").a = "DragonRoar";
}

// A quarter of the hit points that a hero has on the boss's day.
float SkillDamage(int boss) { return 200 + 11 * static_cast<float>(BossDataList()[boss].day); }
constexpr float kSlamRange = 7;

void AddSkill(Object& enemy, BossSkill skill, float damage) {
  if (skill == BossSkill::None) return;
  EnemyCaster* caster = nullptr;
  if (skill == BossSkill::Volley) {
    auto& volley = enemy.Add<EnemySixWayFire>();
    volley.Bullet = &BossVolleyBullet();
    volley.BulletDamage = damage;
    caster = &volley;
  } else {
    caster = &enemy.Add<EnemyClap>();
  }
  caster->clapDamage = damage;
  caster->clapRange = kSlamRange;
}

// Bosses of the daily battles that also appear in raids. They have no army there, so factors change their
// strength.
struct ReturningBossRow {
  int raid, boss;
  float hpFactor, damageFactor = 1;
};
constexpr float kGolemDamageFactor = 0.7f;  // golems hit many units at once
constexpr ReturningBossRow kReturningBossRows[] = {
    {raid::FerociousDestroyer, boss::FerociousDestroyer, 1},
    {raid::CruelHunter, boss::CruelHunter, 1},
    {raid::StoneGolem, boss::StoneGolem, 0.7f, kGolemDamageFactor},
    {raid::WaterGolem, boss::WaterGolem, 0.5f, kGolemDamageFactor},
    {raid::IceGolem, boss::IceGolem, 0.45f, kGolemDamageFactor},
    {raid::FireDragon, boss::FireDragon, 0.7f},
    {raid::BlackDragon, boss::BlackDragonKing, 3},
    {raid::EmperorImpling, boss::ImplingKing, 1.8f},
    {raid::LegendaryTrio, boss::Kaal, 1.8f},
    {raid::LegendaryTrio, boss::Das, 1.8f},
    {raid::LegendaryTrio, boss::Mott, 1.8f}};

// Makes golems larger, so that they can be seen above the soldiers around them.
FigureLook RaidBossLook(FigureLook look) {
  constexpr float kGolemSizeFactor = 1.45f;
  if (look.body == Body::Stone) look.size *= kGolemSizeFactor;
  return look;
}

void BuildReturningBoss(Object& enemy, int number) {
  const ReturningBossRow& returningBoss = kReturningBossRows[number];
  EnemyRow row = BossRowOf(returningBoss.boss);
  row.stats.hpFactor *= returningBoss.hpFactor;
  row.stats.damageFactor *= returningBoss.damageFactor;
  BuildEnemy(enemy, row, RaidBossLook(BossLooks()[returningBoss.boss]), /*isBoss=*/true);
  AddSkill(enemy, row.skill, SkillDamage(returningBoss.boss) * returningBoss.damageFactor);
}

void BuildDungeonMonster(Object& enemy, int number) {
  constexpr float kBossSkillDamage = 500;
  const DungeonMonster& monster = DungeonMonsters()[static_cast<size_t>(number)];
  BuildEnemy(enemy, monster.row, monster.look, monster.isBoss);
  AddSkill(enemy, monster.row.skill, kBossSkillDamage);
}

// A boss of a raid, an event or the fortress that never comes in the daily battles. Its strength doesn't
// depend on its level.
void BuildStageBoss(Object& enemy, int number) {
  const StageBossKind& boss = StageBossKindOf(static_cast<StageBoss>(number));
  UnitStats stats = EnemyStats(boss.row.stats);
  stats.baseHp = boss.hp;
  stats.baseDamage = boss.damage;
  stats.termHp = 0;
  stats.termDamage = stats.maxDamage = 0;
  stats.termArmor = stats.termAp = 0;
  stats.DraskCommanderPassive = boss.resistance;
  BuildEnemy(enemy, stats, boss.row, RaidBossLook(boss.look), /*isBoss=*/true);
  AddSkill(enemy, boss.row.skill, static_cast<float>(boss.damage));
}

}  // namespace

const engine::Template& EnemyTemplate(int kind, EnemyRole role) {
  static const auto looks = [] {
    std::vector<FigureLook> result;
    for (int number = 0; number < kEnemyRoles * kEnemyKinds; ++number)
      result.push_back(EnemyLookOf(number % kEnemyKinds, static_cast<EnemyRole>(number / kEnemyKinds)));
    return result;
  }();
  static const auto templates = MakeTemplates(looks.size(), "enemy", [](Object& enemy, int number) {
    const auto role = static_cast<EnemyRole>(number / kEnemyKinds);
    BuildEnemy(enemy, EnemyRowOf(number % kEnemyKinds, role), looks[static_cast<size_t>(number)],
               /*isBoss=*/false);
  });
  return templates[static_cast<int>(role) * kEnemyKinds + kind];
}

const engine::Template& BossTemplate(int boss) {
  static const auto templates = MakeTemplates(BossLooks().size(), "boss", [](Object& enemy, int number) {
    const EnemyRow row = BossRowOf(number);
    BuildEnemy(enemy, row, BossLooks()[number], /*isBoss=*/true);
    AddSkill(enemy, row.skill, SkillDamage(number));
    AddBossSounds(enemy, row);
  });
  return templates[boss];
}

std::vector<const engine::Template*> ReturningBossTemplates(int raid) {
  static const auto templates =
      MakeTemplates(std::size(kReturningBossRows), "returning boss", BuildReturningBoss);
  std::vector<const engine::Template*> bosses;
  for (size_t i = 0; i < templates.size(); ++i)
    if (kReturningBossRows[i].raid == raid) bosses.push_back(&templates[i]);
  return bosses;
}

int FirstReturningBossOf(int raid) {
  const ReturningBossRow* row = std::ranges::find(kReturningBossRows, raid, &ReturningBossRow::raid);
  return row == std::end(kReturningBossRows) ? -1 : row->boss;
}

const engine::Template& DungeonMonsterTemplate(int monster) {
  static const auto templates = MakeTemplates(kAllDungeonMonsters, "dungeon monster", BuildDungeonMonster);
  return templates[monster];
}

const engine::Template& StageBossTemplate(StageBoss boss) {
  static const auto templates =
      MakeTemplates(static_cast<size_t>(StageBoss::Count), "stage boss", BuildStageBoss);
  return templates[static_cast<size_t>(boss)];
}

}  // namespace content
