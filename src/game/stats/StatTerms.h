// A bonus on a stat: the kinds of units that get it, as UnitKind flags, and the source of its percentage
// points. A sum starts at 100 and adds the terms in their written order, in single precision, so that the
// same army always has the same numbers.
#pragma once

#include "game/core/Roster.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatCalculation.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"

namespace drask {

class StatTerm {
 public:
  // A bonus from the stats of the unit itself, such as that of a buff or an item.
  constexpr StatTerm(uint32_t kinds, float UnitStats::*unitBonus, float factor = 1)
      : kinds_(kinds), source_(Source::Own), factor_(factor), unitBonus_(unitBonus) {}
  constexpr StatTerm(uint32_t kinds, float TeamBonuses::*teamBonus)
      : kinds_(kinds), source_(Source::Team), teamBonus_(teamBonus) {}
  // Levels that the player bought, and the bonus of each level.
  constexpr StatTerm(uint32_t kinds, int StatLevels::*level, float bonusPerLevel = 1)
      : kinds_(kinds), source_(Source::StatLevel), factor_(bonusPerLevel), statLevel_(level) {}
  constexpr StatTerm(uint32_t kinds, int GemUpgradeLevels::*level)
      : kinds_(kinds), source_(Source::GemUpgradeLevel), gemUpgradeLevel_(level) {}
  // A bonus for each hero of one rareness with seven stars.
  constexpr StatTerm(uint32_t kinds, int UnitStats::*bonusPerHero, int Roster::*heroCount)
      : kinds_(kinds), source_(Source::SevenStars), sevenStars_{bonusPerHero, heroCount} {}

  bool AppliesTo(uint32_t kind) const { return (kinds_ & kind) != 0; }

  float Read(const UnitStats& stats, const StatSources& sources) const {
    switch (source_) {
      case Source::Own:
        return factor_ * stats.*unitBonus_;
      case Source::Team:
        return sources.bonuses.*teamBonus_;
      case Source::StatLevel:
        return factor_ * static_cast<float>(sources.statLevels.*statLevel_);
      case Source::GemUpgradeLevel:
        return static_cast<float>(sources.gemUpgrades.*gemUpgradeLevel_);
      case Source::SevenStars:
        return static_cast<float>(stats.*sevenStars_.bonusPerHero * sources.roster.*sevenStars_.heroCount);
    }
    return 0;
  }

 private:
  enum class Source : uint8_t { Own, Team, StatLevel, GemUpgradeLevel, SevenStars };
  struct SevenStars {
    int UnitStats::*bonusPerHero;
    int Roster::*heroCount;
  };

  uint32_t kinds_;
  Source source_;
  float factor_ = 1;
  union {
    float UnitStats::*unitBonus_;
    float TeamBonuses::*teamBonus_;
    int StatLevels::*statLevel_;
    int GemUpgradeLevels::*gemUpgradeLevel_;
    SevenStars sevenStars_;
  };
};

// The sum for one unit, of the terms that apply to its kind.
struct StatSum {
  const UnitStats& stats;
  const StatSources& sources;
  uint32_t kind;

  float Percent(std::span<const StatTerm> terms) const {
    float sum = 100;
    for (const StatTerm& term : terms)
      if (term.AppliesTo(kind)) sum += term.Read(stats, sources);
    return sum;
  }
  float Scale(float value, std::span<const StatTerm> terms) const { return value * Percent(terms) * 0.01f; }
};

}  // namespace drask
