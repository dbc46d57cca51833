#include "content/units/UnitMotion.h"

#include "game/battle/units/HPController.h"

namespace content {

const engine::AnimatorPlan& FighterMotion() {
  static const engine::AnimatorPlan plan{
      .bools = {"Move", "Die", "Channeling", "Intro"},
      .triggers = {"AttackA", "AttackB", "AttackC", "Skill", "Revive", "Cheer"},
      .floats = {"attackSpeed"},
      .states = {{.name = "Idle", .length = 2.4f, .loops = true},
                 {.name = "Move", .length = 0.7f, .loops = true},
                 {.name = "AttackA", .length = 0.75f, .nextState = "Idle", .speedParameter = "attackSpeed"},
                 {.name = "AttackB", .length = 0.75f, .nextState = "Idle", .speedParameter = "attackSpeed"},
                 {.name = "AttackC", .length = 0.75f, .nextState = "Idle", .speedParameter = "attackSpeed"},
                 {.name = "Skill", .length = 1.6f, .nextState = "Idle", .events = {{0.55f, kStrikeEvent}}},
                 {.name = "Channeling", .length = 0.9f, .loops = true},
                 {.name = "Die", .length = 1},
                 {.name = "Revive", .length = drask::HPController::kRiseSeconds, .nextState = "Idle"},
                 {.name = "Cheer", .length = 4.5f, .nextState = "Idle"},
                 {.name = "Intro", .length = 3, .loops = true}},
      // From which state (empty: any) to which one, and by which bool or trigger; false: when the bool
      // is off.
      .transitions = {{"Die", "Revive", "Revive"},
                      {"Die", "Idle", "Die", false},
                      {"", "Die", "Die"},
                      {"", "AttackA", "AttackA"},
                      {"", "AttackB", "AttackB"},
                      {"", "AttackC", "AttackC"},
                      {"", "Skill", "Skill"},
                      {"Idle", "Channeling", "Channeling"},
                      {"Move", "Channeling", "Channeling"},
                      {"Channeling", "Idle", "Channeling", false},
                      {"Idle", "Cheer", "Cheer"},
                      {"Move", "Cheer", "Cheer"},
                      {"Cheer", "Move", "Move"},
                      {"Intro", "Idle", "Intro", false},
                      {"Idle", "Intro", "Intro"},
                      {"Idle", "Move", "Move"},
                      {"Move", "Idle", "Move", false}},
  };
  return plan;
}

}  // namespace content
