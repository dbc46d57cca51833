// A bonus on a stat: the kinds of units that get it, and the source of its percentage points. A sum starts at
// 100 and adds the terms in their written order, in single precision, so that the same army always has the
// same numbers.
#pragma once

#include "game/core/Roster.h"
#include "game/stats/GuildLevels.h"
#include "game/stats/StatCalculation.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamBonuses.h"

namespace drask {

class StatTerm {
 public:
  constexpr StatTerm(uint32_t kinds, float UnitStats::*own, float each = 1)
      : kinds_(kinds), source_(Source::Own), each_(each), own_(own) {}
  constexpr StatTerm(uint32_t kinds, float TeamBonuses::*bonus)
      : kinds_(kinds), source_(Source::Team), team_(bonus) {}
  // Levels that the player bought, and the bonus of each.
  constexpr StatTerm(uint32_t kinds, int StatLevels::*level, float each = 1)
      : kinds_(kinds), source_(Source::StatLevel), each_(each), level_(level) {}
  constexpr StatTerm(uint32_t kinds, int GuildLevels::*level)
      : kinds_(kinds), source_(Source::GuildLevel), guild_(level) {}
  // A bonus for each hero of one rareness with seven stars.
  constexpr StatTerm(uint32_t kinds, int UnitStats::*each, int Roster::*heroes)
      : kinds_(kinds), source_(Source::SevenStars), sevenStars_{each, heroes} {}

  bool AppliesTo(uint32_t kind) const { return (kinds_ & kind) != 0; }

  float Read(const UnitStats& stats, const StatSources& sources) const {
    switch (source_) {
      case Source::Own:
        return each_ * stats.*own_;
      case Source::Team:
        return sources.bonuses.*team_;
      case Source::StatLevel:
        return each_ * static_cast<float>(sources.stats.*level_);
      case Source::GuildLevel:
        return static_cast<float>(sources.guilds.*guild_);
      case Source::SevenStars:
        return static_cast<float>(stats.*sevenStars_.each * sources.roster.*sevenStars_.heroes);
    }
    return 0;
  }

 private:
  enum class Source : uint8_t { Own, Team, StatLevel, GuildLevel, SevenStars };
  struct SevenStars {
    int UnitStats::*each;
    int Roster::*heroes;
  };

  uint32_t kinds_;
  Source source_;
  float each_ = 1;
  union {
    float UnitStats::*own_;
    float TeamBonuses::*team_;
    int StatLevels::*level_;
    int GuildLevels::*guild_;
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
