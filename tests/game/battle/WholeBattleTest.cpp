// A wave from its first step to the blows at the wall.
#include "game/battle/ArmyTest.h"
#include "game/core/Wallet.h"

namespace drask {
namespace {

struct WholeBattle : ArmyTest {
  using ArmyTest::Run;
  void TestBody() override {}

  static constexpr float kMithrilPerHit = 3;
  static constexpr int kManaPerKill = 2;
  static constexpr int kSmall[] = {enemy::Conster, enemy::Gant, enemy::Crank}, kLarge = enemy::Fat;

  explicit WholeBattle(uint64_t seed = 7) {
    world->random.Seed(seed);
    levels->day2 = 1;            // on the first day, the castle can't fall
    levels->userLevel = 10'000;  // no level-up reduces the experience
    team->manaTowerValue = kManaPerKill;
    castle->hmController->maxMp = 1'000'000;
    castle->hmController->currentMp = 0;
  }

  // Soldiers and heroes in front of the gate, archers and a mage on the wall; one hero steals mithril.
  void Defend() {
    for (int i = 0; i < 6; ++i) {
      FrontSoldier(i % 3, {3 * i - 8, 0, 10});
      WallSoldier(i, {4 * i - 10, 5, -1});
    }
    constexpr int kAxeye = 1, kKenshin = 16, kFlash = 48;
    Hero(kKenshin, {5, 0, 16});
    Hero(kFlash, {-9, 5, 0});
    Object& thief = Hero(kAxeye, {-5, 0, 16});
    Run(2);  // until the game has applied all items
    thief.Get<Attack>()->hitMithril = kMithrilPerHit;
    thief.Get<engine::Animator>()->onEnter.push_back([this](const engine::Tag& state) {
      swings += state == UnitNames::ANIM_ATTACK_A || state == UnitNames::ANIM_ATTACK_B;
    });
  }
  void SendWave() {
    for (int i = 0; i < 30; ++i)
      enemies.push_back(
          Drask(i % 5 == 4 ? kLarge : kSmall[i % 3], {-24 + 5 * (i % 10), 0, 82 + 3 * (i / 10)}, 3));
  }

  float Dealt() const { return Sum(StatisticsManager::Instance()->SumDmg); }
  float Taken() const { return Sum(StatisticsManager::Instance()->SumDef); }
  std::string Outcome() const {
    return fmt::format("{} left, {} dealt, {} taken, castle {}, exp {}, mithril {}",
                       targets->spawnedMobList.size(), Dealt(), Taken(), castle->hmController->currentHp,
                       levels->userExp, Wallet::Instance().mithril);
  }

  std::vector<engine::Ref<Object>> enemies;
  int swings = 0;

 private:
  template <class Sums>
  static float Sum(const Sums& sums) {
    return std::accumulate(std::begin(sums), std::end(sums), 0.0f);
  }
};

TEST(WholeBattleTest, DamageAndRewardsMatchTheHitsAndKillsOfAWave) {
  struct Battle : WholeBattle {
    void Check() {
      Defend();
      SendWave();
      std::vector<std::pair<uint64_t, float>> worth;  // hit points and experience of each
      for (const auto& enemy : enemies)
        worth.push_back({HpOf(*enemy), enemy->Get<StatController>()->finalExp});
      const float mithril = Wallet::Instance().mithril;
      const auto isFirstBlow = [&] { return Taken() > 0; };
      ASSERT_TRUE(RunUntil(isFirstBlow, 30));
      EXPECT_GT(Dealt(), 0) << "the units on the wall shoot before the first enemy strikes";
      Run(60);

      int fallen = 0;
      float exp = 0;
      uint64_t lost = 0;
      for (size_t i = 0; i < enemies.size(); ++i) {
        const uint64_t hpLeft = enemies[i] ? HpOf(*enemies[i]) : 0;
        lost += worth[i].first - hpLeft;
        if (hpLeft > 0) continue;
        ++fallen;
        exp += worth[i].second;
      }
      EXPECT_GT(fallen, 3) << Outcome();
      EXPECT_LT(fallen, 27) << Outcome();
      EXPECT_LT(castle->hmController->currentHp, castle->hmController->maxHp)
          << "the other enemies attack the wall";
      EXPECT_EQ(levels->userExp, exp);
      EXPECT_EQ(castle->hmController->currentMp, fallen * kManaPerKill);
      EXPECT_GT(swings, 0);
      EXPECT_EQ(Wallet::Instance().mithril, mithril + static_cast<float>(swings) * kMithrilPerHit);
      EXPECT_GE(Dealt(), static_cast<float>(lost));
      EXPECT_LT(Dealt(), static_cast<float>(lost) * 1.1f)
          << "only the last hit on an enemy may count more than it takes";
      Run(2.1f);
      EXPECT_GE(spawner->NumDeathEnemy, fallen);
    }
  };
  Battle().Check();
}

TEST(WholeBattleTest, TheSameSeedGivesTheSameBattle) {
  const auto play = [](uint64_t seed) {
    WholeBattle battle(seed);
    battle.Defend();
    battle.SendWave();
    battle.Run(60);
    return battle.Outcome();
  };
  const std::string first = play(7);
  EXPECT_EQ(play(7), first);
  EXPECT_NE(play(8), first);
}

}  // namespace
}  // namespace drask
