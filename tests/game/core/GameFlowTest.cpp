// The commands of BattleStarts::GameController, which switch the game's mode.
#include "game/battle/Battles.h"
#include "game/core/Formations.h"
#include "game/modes/BattleStarts.h"
#include "game/session/SessionTest.h"

namespace drask {
namespace {

using State = Battle::State;

TEST_F(SessionTest, EachModeCommandPreparesItsMode) {
  Start();
  struct Case {
    const char* command;
    int frontTroopCase;
    State state;
  };
  // Each command is given after the one above it.
  const Case cases[] = {
      {"ConquerMode", 1, State::Conquer},
      {"RaidMode", 1, State::Raid},
      {"TownMode", 0, State::Raid},
      {"EventMode", 1, State::Event},
      {"eventmode", 1, State::Event},
      {"GameOver ", 1, State::Event},
      {"", 1, State::Event},
      {"GoHome", 1, State::Event},
      {"DefenseMode", 0, State::Event},
      {"SeigeMode", 1, State::Seige},
  };
  for (const Case& c : cases) {
    BattleStarts::Instance().GameController(c.command);
    EXPECT_EQ(Formations::Instance().frontTroopCase, c.frontTroopCase) << c.command;
    EXPECT_EQ(Battles::Instance().state(), c.state) << c.command;
    EXPECT_FALSE(flow->isGameOver) << c.command;
  }
}

TEST_F(SessionTest, LosingTheWindowFocusSavesOnlyOutsideABattle) {
  Start();
  levels->SetDay(9);
  flow->isGaming = true;
  world->SetWindowFocused(false);
  EXPECT_EQ(Stored().day2, 1);
  flow->isGaming = false;
  world->SetWindowFocused(true);
  EXPECT_EQ(Stored().day2, 1);
  world->SetWindowFocused(false);
  EXPECT_EQ(Stored().day2, 9);
}

}  // namespace
}  // namespace drask
