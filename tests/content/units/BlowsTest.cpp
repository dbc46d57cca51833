// Every fighting unit against each kind of target that it attacks: its normal hits or shots take hit points.
#include <map>

#include "content/town/Statues.h"
#include "content/units/DungeonRows.h"
#include "game/battle/ArmyTest.h"
#include "game/battle/defenders/MultishotTankerMoveController.h"
#include "game/battle/defenders/RangeTankerMoveController.h"
#include "game/battle/defenders/TowerBase.h"
#include "game/battle/enemies/EnemyCatapultMoveController.h"
#include "game/modes/Fields.h"
#include "game/skills/Strike.h"
#include "game/stages/StageTables.h"

namespace drask {
namespace {

using content::EnemyRole;
using engine::Template;
using Rows = std::vector<const Template*>;

template <class Make>
void Append(Rows& rows, int count, Make&& make) {
  for (int i = 0; i < count; ++i) rows.push_back(&make(i));
}

Rows Defenders() {
  Rows rows;
  Append(rows, kHeroKinds, content::HeroTemplate);
  Append(rows, 3, content::SoldierTemplate);
  for (const int archerOrMage : {0, 33}) rows.push_back(&content::WallSoldierTemplate(archerOrMage));
  Append(rows, 5, content::TownGuardTemplate);
  Append(
      rows, 8, [](int soul) -> auto& { return content::SoulTemplate(soul % 4, soul >= 4); });
  Append(
      rows, static_cast<int>(content::SummonedUnit::Count),
      [](int kind) -> auto& { return content::SummonedTemplate(static_cast<content::SummonedUnit>(kind)); });
  return rows;
}

// The enemies that attack the castle.
Rows Invaders() {
  Rows rows;
  for (int i = 0; i < content::kEnemyKinds * content::kEnemyRoles; ++i) {
    const int kind = i % content::kEnemyKinds;
    const auto role = static_cast<EnemyRole>(i / content::kEnemyKinds);
    if (content::HasRole(kind, role)) rows.push_back(&content::EnemyTemplate(kind, role));
  }
  Append(rows, content::kBosses, content::BossTemplate);
  return rows;
}

// The enemies of raids and dungeons, and the stage bosses.
Rows OtherEnemies() {
  Rows rows;
  for (int raid = 1; raid <= kRaids; ++raid)
    std::ranges::copy(content::ReturningBossTemplates(raid), back_inserter(rows));
  Append(rows, content::kAllDungeonMonsters, content::DungeonMonsterTemplate);
  Append(
      rows, static_cast<int>(content::StageBoss::Count),
      [](int boss) -> auto& { return content::StageBossTemplate(static_cast<content::StageBoss>(boss)); });
  return rows;
}

class BlowsTest : public ArmyTest {
 protected:
  static constexpr int kLevel = 50;  // at level 1, the weakest do less than one point of damage

  struct Duel {
    const Template *striker, *victim;
    engine::Ref<Object> struck{};
  };

  // Each pair stands alone on its piece of a wide plain, and the victim doesn't fight back.
  void Fight(std::vector<Duel> duels) {
    constexpr size_t kAcross = 22;
    constexpr float kApart = 16, kWidth = kApart * kAcross;
    const engine::NavBox plain[] = {{{0, -1, 0}, {kWidth, 0, kWidth}}};
    battles->Prepare<Battle>(Battle::State::Conquer, fields::Conquest());
    world->navigation->Build(plain, 1);
    std::map<std::string, std::string> harmless;
    for (size_t first = 0; first < duels.size(); first += kAcross * kAcross) {
      const std::span round =
          std::span(duels).subspan(first, std::min(kAcross * kAcross, duels.size() - first));
      for (size_t i = 0; i < round.size(); ++i)
        Begin(round[i], glm::vec3(i % kAcross, 0, i / kAcross) * kApart + glm::vec3(8, 0, 4));
      Run(0.1f);
      constexpr uint64_t kWhole = 1'000'000'000;
      for (const Duel& duel : round)
        duel.struck->Get<HitPoints>()->totalHp = duel.struck->Get<HitPoints>()->currentHp = kWhole;
      Run(7);
      for (const Duel& duel : round)
        if (duel.struck && HpOf(*duel.struck) == kWhole)
          harmless[duel.striker->name] += duel.victim->name + "; ";
      for (Object* container : {units->HeroContainer.Get(), spawner->EnemyContainer.Get()})
        for (Object* unit : std::vector<Object*>(container->Children())) world->pool.Despawn(unit);
    }
    for (const auto& [striker, victims] : harmless) ADD_FAILURE() << striker << " never hurts " << victims;
  }

 private:
  Object& Spawn(const Template& made, const glm::vec3& position) {
    const Object& kind = world->pool.Prototype(made);
    if (kind.layer == kEnemyLayer) return Drask(made, position, kLevel);
    if (!kind.Get<MoveBase>())  // a statue
      return world->pool.Spawn(made, units->HeroContainer, [&](Object& o) { o.SetPosition(position); });
    return Ally(made, units->HeroContainer, position, kLevel, 1);
  }
  void Begin(Duel& duel, const glm::vec3& position) {
    constexpr glm::vec3 kAhead{0, 0, 7};
    Object &striker = Spawn(*duel.striker, position), &victim = Spawn(*duel.victim, position + kAhead);
    if (auto* mover = victim.Get<MoveBase>()) mover->SetEnabled(false);
    if (auto* tower = victim.Get<TowerBase>()) tower->SetEnabled(false);
    duel.struck = victim;
    if (auto* enemy = striker.Get<EnemyMoveController>()) return enemy->Provoke(victim);
    if (auto* wall = striker.Get<HeroBase>())
      wall->SetEnabled(false);  // the hero fights on foot, as in dungeons
    MoverOf(striker).SetEnabled(true);
    MoverOf(striker).target = victim;
    MoverOf(striker).heroState = MoveBase::HeroState::Attacking;
  }
};

TEST_F(BlowsTest, EveryDefenderDamagesItsTargets) {
  constexpr int kEternal = 73;  // its light doesn't hurt buildings
  const Template &hatchery = content::EnemyBuildingTemplate(content::EnemyBuilding::Hatchery),
                 &flyer = content::EnemyTemplate(enemy::RedDragon);
  const Rows victims{&content::EnemyTemplate(enemy::Conster),
                     &content::EnemyTemplate(enemy::PurpleMetalon, EnemyRole::Brute),
                     &content::BossTemplate(boss::StoneGolem),
                     &content::BossTemplate(boss::RedDragonKing),
                     &hatchery,
                     &flyer};
  std::vector<Duel> duels;
  for (const Template* row : Defenders()) {
    const Object& unit = world->pool.Prototype(*row);
    const bool reachesFlyers =
        unit.Get<RangeTankerMoveController>() || unit.Get<MultishotTankerMoveController>();
    if (!unit.Get<Attack>()) continue;  // a healer
    for (const Template* victim : victims)
      if ((victim != &flyer || reachesFlyers) &&
          (victim != &hatchery || row != &content::HeroTemplate(kEternal)))
        duels.push_back({row, victim});
  }
  Fight(std::move(duels));
}

TEST_F(BlowsTest, EveryEnemyDamagesItsTargets) {
  constexpr int kAxeye = 1, kKaradin = 61;
  const Rows victims{
      &content::SoldierTemplate(0),    &content::SoldierTemplate(2),
      &content::HeroTemplate(kAxeye),  &content::HeroTemplate(kKaradin),
      &content::SoulTemplate(3, true), &content::SummonedTemplate(content::SummonedUnit::AncientGolem),
      &content::StatueTemplate(0)};
  std::vector<Duel> duels;
  for (const Rows& rows : {Invaders(), OtherEnemies()})
    for (const Template* row : rows)
      if (!world->pool.Prototype(*row).Get<EnemyCatapultMoveController>())  // they attack only the castle
        for (const Template* victim : victims) duels.push_back({row, victim});
  Fight(std::move(duels));
}

TEST_F(BlowsTest, EveryInvaderHurtsTheCastle) {
  uint64_t& hp = castle->hmController->currentHp;
  for (const Template* row : Invaders()) {
    const float range = world->pool.Prototype(*row).Get<StatController>()->baseAttackRange;
    const engine::Ref<Object> enemy = Drask(*row, {6, 0, range}, kLevel);
    hp = castle->hmController->maxHp;
    EXPECT_TRUE(RunUntil([&] { return hp < castle->hmController->maxHp; }, 6)) << row->name;
    world->pool.Despawn(enemy);
  }
}

TEST_F(BlowsTest, WhirlwindsAndMeteorsHitAFlyingBoss) {
  constexpr int kHector = 34;
  Object& boss = Drask(content::BossTemplate(boss::RedDragonKing), {0, 0, 44}, kLevel);
  WalkerOf(boss).SetEnabled(false);
  Run(0.1f);
  const uint64_t whole = HpOf(boss);
  StrikeAround({}, boss.Position(), 4, Blow{.boss = {.damage = 10}}.WithoutFlyers());
  EXPECT_LT(HpOf(boss), whole);

  Object& hero = Hero(kHector, {0, 0, 38}, kLevel, 7);  // its stars increase its range
  hero.Get<Attack>()->isWhirlWind2 = true;
  hero.Get<Attack>()->whirlWind2DmgPercent = 100;
  const uint64_t before = HpOf(boss);
  EXPECT_TRUE(RunUntil([&] { return HpOf(boss) < before; }, 3));
}

}  // namespace
}  // namespace drask
