// All projectiles of the player's heroes, troops and towers, and the heroes that fire them.
#include "content/units/Shots.h"
#include "game/battle/ArmyTest.h"
#include "game/ui/CombatText.h"

namespace drask {
namespace {

using content::PlayerShot;

using ShotsTest = ArmyTest;

// The target is a walking giant, shot at from the wall and from nearby.
TEST_F(ShotsTest, EveryShotMeetsItsTargetAtEveryPlaySpeed) {
  for (auto kind = PlayerShot::Arrow; kind < PlayerShot::Count;
       kind = static_cast<PlayerShot>(static_cast<int>(kind) + 1)) {
    if (kind == PlayerShot::Heal) continue;
    for (const float scale : {1.0f, 2.5f})
      for (const float frame : {0.02f, 0.1f})
        for (const glm::vec3 from : {glm::vec3(-10, 7, 0), glm::vec3(2, 1, 44)}) {
          world->clock.SetScale(scale);
          Object& giant = Drask(content::BossTemplate(boss::StoneGolem), {8, 0, 50}, 50);
          Run(0.2f, frame);
          ProjectileBase::Launch(
              *content::ShotTemplate(kind),
              {.from = from, .target = giant, .hit = {.damage = 1000, .targetHeight = 2, .heroIdx = 3}});
          const uint64_t before = HpOf(giant);
          Run(2.5f / scale, frame);
          EXPECT_LT(HpOf(giant), before) << content::ShotTemplate(kind)->name << " at speed " << scale
                                         << ", frames of " << frame << ", from z " << from.z;
          giant.Get<EnemyHpController>()->ForceDeath();
        }
  }
}

// The slowing itself shows the player that such a ball has hit.
TEST_F(ShotsTest, SlowingBallsShowNoNumberForCriticalHits) {
  const auto strike = [&](PlayerShot kind, bool isCritical) {
    CombatText::Instance()->Clear();
    Object& giant = Drask(content::BossTemplate(boss::StoneGolem), {8, 0, 30}, 50);
    WalkerOf(giant).SetEnabled(false);
    Run(0.2f);
    const uint64_t before = HpOf(giant);
    ProjectileBase::Launch(
        *content::ShotTemplate(kind),
        {.from = {8, 1, 20},
         .target = giant,
         .hit = {.damage = 1000, .targetHeight = 2, .isCritical = isCritical, .heroIdx = 3}});
    Run(0.5f);
    const uint64_t lost = before - HpOf(giant);
    giant.Get<EnemyHpController>()->Suicide();
    const bool isShown = std::ranges::any_of(
        CombatText::Instance()->Numbers(),
        [](const CombatText::Number& number) { return number.style == NumberStyle::Critical; });
    return std::pair(lost, isShown);
  };
  const auto [lost, isShown] = strike(PlayerShot::Snow, true);
  EXPECT_GT(lost, 0u);
  EXPECT_EQ(lost, strike(PlayerShot::Snow, false).first);
  EXPECT_FALSE(isShown);
  EXPECT_TRUE(strike(PlayerShot::CrossbowBolt, true).second);
}

TEST_F(ShotsTest, AShellDoesLessDamageFartherFromItsTarget) {
  std::vector<Object*> row;
  for (const float away : {0.0f, 2.5f, 3.5f}) {
    row.push_back(&Drask(enemy::Conster, {away, 0, 30}, 300));
    WalkerOf(*row.back()).SetEnabled(false);
  }
  const uint64_t before = HpOf(*row[0]);
  ProjectileBase::Launch(*content::ShotTemplate(PlayerShot::Shell),
                         {.from = {0, 1, 20}, .target = *row[0], .hit = {.damage = 1000}});
  Run(0.5f);
  EXPECT_LT(HpOf(*row[0]), HpOf(*row[1]));
  EXPECT_LT(HpOf(*row[1]), HpOf(*row[2]));
  EXPECT_LT(HpOf(*row[2]), before);
}

TEST_F(ShotsTest, ABanishingBallKillsAnyEnemyButABoss) {
  for (const bool isBoss : {false, true}) {
    Object& enemy =
        isBoss ? Drask(content::BossTemplate(boss::StoneGolem), {8, 0, 30}, 50) : Drask(0, {8, 0, 30}, 50);
    ProjectileBase::Launch(*content::ShotTemplate(PlayerShot::Banish), {.from = {8, 1, 20},
                                                                        .target = enemy,
                                                                        .hit = {.damage = 1, .heroIdx = 3},
                                                                        .traits = {.probability = 100}});
    Run(0.5f);
    EXPECT_EQ(HpOf(enemy) > 0, isBoss);
  }
}

TEST_F(ShotsTest, EveryHeroExceptHealersDamagesEnemies) {
  const auto positionOf = [](int hero) {
    return glm::vec3(static_cast<float>(hero % 12) * 5 - 28, 0, 12 + static_cast<float>(hero / 12) * 9);
  };
  for (int hero = 0; hero < kHeroKinds; ++hero) {
    Hero(hero, positionOf(hero));
    WalkerOf(Drask(content::BossTemplate(boss::StoneGolem), positionOf(hero) + glm::vec3(0, 0, 4), 900))
        .SetEnabled(false);
  }
  Run(12);
  for (int hero = 0; hero < kHeroKinds; ++hero)
    if (hero != kSaints && hero != kNature) {
      EXPECT_GT(StatisticsManager::Instance()->SumDmg[hero], 0) << "hero " << hero;
    }
}

}  // namespace
}  // namespace drask
