// An hour of fighting without a pause, at the highest play speed: with every kind of enemy and every boss,
// under all effects of the skills. Objects and memory must not pile up, and no enemy may get stuck.
#include <malloc.h>

#include "content/skills/SkillTemplates.h"
#include "game/battle/ArmyTest.h"
#include "game/castle/CastleManager.h"
#include "game/skills/HeroSkills.h"

namespace drask {
namespace {

constexpr float kSpeed = 2.5f;
constexpr int kGroup = 7;
constexpr double kLongestLife = 120;  // seconds until an enemy must have reached the wall and died

class AnHour : public ArmyTest {
 protected:
  void Reinforce() {
    for (Object* container : {units->HeroContainer.Get(), units->TroopContainer.Get()})
      for (Object* unit : std::vector<Object*>(container->Children())) world->pool.Despawn(unit);
    for (int i = 0; i < 6; ++i) {
      FrontSoldier(i % 3, {3 * i - 8, 0, 10});
      Hero(world->random.Int(kHeroKinds), {5 * i - 12, 0, 16}, 60);
      constexpr int kEyes = 43;  // the first hero that stands on the wall
      Hero(kEyes + i, {4 * i - 10, 5, -1}, 150);
    }
  }

  void SpawnGroup(int number) {
    const glm::vec3 gate(world->random.Float(-30, 25), 0, 86);
    const bool isBoss = number % 5 == 0;
    for (int i = 0; i < (isBoss ? 1 : kGroup); ++i)
      enemies_.push_back(
          {isBoss ? Drask(content::BossTemplate(number / 5 % content::kBosses), gate)
                  : Drask(number % content::kEnemyKinds, gate + glm::vec3(2 * (i % 4), 0, 3 * (i / 4)), 6),
           world->clock.now});
  }

  // Puts a random effect on every third enemy.
  void ApplyRandomEffects() {
    for (engine::Ref<Object>& blocked : blocked_)
      if (blocked) WalkerOf(*blocked).Unblock();
    blocked_.clear();
    for (size_t i = 0; i < enemies_.size(); i += 3) {
      if (!enemies_[i].enemy || HpOf(*enemies_[i].enemy) == 0) continue;
      Object& enemy = *enemies_[i].enemy;
      auto& state = *enemy.Get<EnemyStateController>();
      switch (world->random.Int(7)) {
        case 0:
          WalkerOf(enemy).Freeze(1.5f);
          break;
        case 1:
          WalkerOf(enemy).Slow(40, 3);
          break;
        case 2:
          state.Stun(1);
          break;
        case 3:
          state.DecreasedArmor();
          break;
        case 4:
          enemy.Get<EnemyHpController>()->Poisoning(2, 1, 0);
          break;
        case 5:
          state.PoisonFieldStart(3, 1, 1, 1, 0);
          break;
        default:
          WalkerOf(enemy).Block(60, nullptr), blocked_.push_back(enemy);
      }
    }
  }

  // One of the heroes on the field casts the next skill of the game.
  void CastNext() {
    for (Object* hero : units->HeroContainer->Children()) {
      const auto* hp = hero->Get<HPController>();
      auto* skills = hero->Get<HeroSkills>();
      if (!hero->IsActive() || !skills || hp->currentHp == 0 || skills->heroInfo->m_heroIdx >= 200) continue;
      skills->heroInfo->m_star = 7;
      const ActiveSkill& skill = *allSkills_[casts_++ % allSkills_.size()];
      if (!skills->Find(skill)) skills->Learn(skill);
      SkillBase& spell = *skills->Find(skill);
      spell.ResetSkill();
      auto& castle = *CastleManager::Instance()->hmController;
      castle.currentMp = castle.maxMp = 10'000;
      castCount_ += spell.CastAt({0, 0, 40});
      return;
    }
  }

  void CheckForStuckEnemies() {
    std::erase_if(enemies_, [](const LivingEnemy& who) { return !who.enemy; });
    for (const LivingEnemy& who : enemies_)
      ASSERT_LT(world->clock.now - who.since, kLongestLife)
          << who.enemy->SpawnedFrom()->name << " is stuck at " << who.enemy->Position().x << ", "
          << who.enemy->Position().z << " in state " << static_cast<int>(WalkerOf(*who.enemy).heroState);
  }

  struct Load {
    size_t objects = 0, routines = 0, bytes = 0;
    void Raise(const Load& other) {
      objects = std::max(objects, other.objects);
      routines = std::max(routines, other.routines);
      bytes = std::max(bytes, other.bytes);
    }
  };
  Load Measure() const {
    return {CountBelow(world->Root()) + world->pool.IdleCount(), world->routines.Count(),
            mallinfo2().uordblks};
  }

  struct LivingEnemy {
    engine::Ref<Object> enemy;
    double since;
  };
  static size_t CountBelow(const Object& parent) {
    size_t count = 0;
    for (const Object* child : parent.Children()) count += 1 + CountBelow(*child);
    return count;
  }

  std::vector<LivingEnemy> enemies_;
  int castCount_ = 0;  // successful casts

 private:
  static std::vector<const ActiveSkill*> AllSkills() {
    std::vector<const ActiveSkill*> skills;
    for (const SkillFamily& family : SkillFamilies())
      for (const ActiveSkill& skill : family) skills.push_back(&skill);
    return skills;
  }

  const std::vector<const ActiveSkill*> allSkills_ = AllSkills();
  size_t casts_ = 0;
  std::vector<engine::Ref<Object>> blocked_;
};

TEST_F(AnHour, MemoryStaysBoundedAndNoEnemyGetsStuck) {
  levels->day2 = 1;  // on the first day, the castle can't fall
  content::InstallSkillTemplates();
  world->clock.SetScale(kSpeed);
  Load firstHalf, secondHalf;
  int groups = 0;
  for (int minute = 0; minute < 60; ++minute) {
    Reinforce();
    for (int second = 0; second < 60; second += 2) {
      if (second % 10 == 0) SpawnGroup(groups++);
      ApplyRandomEffects();
      CastNext();
      Run(2 / kSpeed);
      ASSERT_NO_FATAL_FAILURE(CheckForStuckEnemies());
    }
    (minute < 30 ? firstHalf : secondHalf).Raise(Measure());
  }
  EXPECT_GT(spawner->NumDeathEnemy, 1900);
  EXPECT_GT(castCount_, 1700);
  // Kinds that appear for the first time may add a little to the pool.
  EXPECT_LT(secondHalf.objects, firstHalf.objects * 115 / 100);
  EXPECT_LE(secondHalf.bytes, firstHalf.bytes * 108 / 100);
  EXPECT_LT(secondHalf.routines, 100u);
}

}  // namespace
}  // namespace drask
