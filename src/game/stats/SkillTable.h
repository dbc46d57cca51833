// The strength, duration, cool-down, cost and range of every hero skill, for each of the hero's seven stars.
#pragma once

#include "game/core/GameConstants.h"
#include "game/core/HeroKinds.h"

namespace drask {

constexpr int kMaxStar = GameConstants::MAX_HERO_STAR;

// One number per star; star 1 comes first.
template <class T>
using PerStar = std::array<T, kMaxStar>;

// What a value means (a percentage, a count, a number of seconds) is up to the skill that reads it.
struct SkillData {
  int skillIdx = 0;
  bool isPassive = false;  // wrong for a few skills: a skill is active if FindActiveSkill finds it
  PerStar<float> values{};
  PerStar<float> values2{};
  PerStar<float> values3{};
  PerStar<float> durations{};  // seconds
  PerStar<float> coolTimes{};  // seconds
  PerStar<int> costs{};        // castle mana; for MithrilClap, mithril
  PerStar<float> ranges{};     // world units; the interface shows ten times as much
};

constexpr int kSkillCount = FirstSkillOf(kHeroKinds);  // the index after the last hero's last skill

// A skill's id is the index of its row.
std::span<const SkillData, kSkillCount> SkillTable();

}  // namespace drask
