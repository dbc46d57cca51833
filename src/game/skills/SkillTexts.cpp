// Skill descriptions, with the values for the hero's stars.
#include "game/core/Roster.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"

namespace drask {

std::string Lang::ManaString(int cost, float coolTime) {
  return fmt::format("<color=#10a1e2>MP {}</color>  <color=#6AC852>Cooldown {:.1f}s</color>\n", cost,
                     coolTime);
}

std::string Lang::SkillDescription(int skillIdx, int heroIdx) const {
  if (skillIdx < 0 || skillIdx >= kSkillCount) return fmt::format("Unknown Skill: {}", skillIdx);
  const auto& heroes = Roster::Instance().heroDatas;
  if (heroIdx < 0 || heroIdx >= static_cast<int>(heroes.size()))
    return fmt::format("Unknown Hero: {}", heroIdx);

  const SkillData& skill = SkillTable()[skillIdx];
  const int starIndex = std::clamp(heroes[heroIdx].star, 1, kMaxStar) - 1;
  const int cost = skill.costs[starIndex];
  const float coolTime = skill.coolTimes[starIndex];
  return FillPattern(Row(TextId::SkillDescription, skillIdx),
                     {{"mana", ManaString(cost, coolTime)},
                      {"passive", texts_.Text(TextId::PassiveMark)},
                      {"cost", std::to_string(cost)},
                      {"cooldown", fmt::format("{:.1f}", coolTime)},
                      {"value", PlainNumber(skill.values[starIndex])},
                      {"value2", PlainNumber(skill.values2[starIndex])},
                      {"value3", PlainNumber(skill.values3[starIndex])},
                      {"duration", PlainNumber(skill.durations[starIndex])},
                      // Texts show a skill's range in tenths of the world's unit of length.
                      {"range", PlainNumber(skill.ranges[starIndex] * 10)}});
}

}  // namespace drask
