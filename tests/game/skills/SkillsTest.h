// A hero who can cast any skill, and enemies that neither move nor fight.
#pragma once

#include "game/battle/ArmyTest.h"
#include "game/skills/HeroSkills.h"

namespace drask {

class SkillsTest : public ArmyTest {
 protected:
  static constexpr int kHunter = 0;

  SkillsTest() {
    castle->hmController->maxMp = castle->hmController->currentMp = 10'000;
    hero_ = &Hero(kHunter, {0, 0, 6});
    MoverOf(*hero_).SetEnabled(false);
    hero_->Get<HeroInfo>()->m_star = 1;
    Run(0.1f);
  }
  SkillBase& Skill(const char* name) {
    auto& skills = *hero_->Get<HeroSkills>();
    const ActiveSkill& row = *FindActiveSkill(name);
    if (!skills.Find(row)) skills.Learn(row);
    return *skills.Find(row);
  }
  // An enemy that neither moves nor fights.
  Object& Target(const engine::Tag& tag, glm::vec3 position) {
    Object& enemy = Drask(enemy::Conster, position);
    enemy.tag = tag;
    auto& stats = *enemy.Get<StatController>();
    stats.baseHp = 1'000'000;
    stats.termHp = 0;
    stats.calculateStat();
    auto& hp = *enemy.Get<EnemyHpController>();
    hp.totalHp = hp.currentHp = stats.finalHp;
    WalkerOf(enemy).SetEnabled(false);
    return enemy;
  }
  // The seconds at which the unit loses hit points.
  std::vector<int> HitsOn(Object& enemy, float seconds) {
    std::vector<int> hits;
    uint64_t before = HpOf(enemy);
    for (int step = 0; static_cast<float>(step) < seconds * 50; ++step) {
      if (HpOf(enemy) < before) hits.push_back((step + 10) / 50);
      before = HpOf(enemy);
      world->Advance(0.02f);
    }
    return hits;
  }

  Object* hero_ = nullptr;
};

}  // namespace drask
