#include "game/modes/BossBoard.h"

#include "content/panels/ModePanels.h"

namespace drask {

using namespace engine;

void BuildBossBoard(const Sheets& sheets) {
  BossBoard& screen = *BossBoard::Instance();
  Object& board = kit::Group(sheets.field, "BossBoard", place::At(place::Top, {0, 0}, {520, 110}));
  Label& time = mode::Clock(board, "Time");
  time.object->Parent()->SetActive(true);
  screen.RaidTime = &time;
  screen.RaidBossHealth =
      &kit::Bar(board, "Health", place::At(place::Top, {0, -72}, {480, 28}), Colour(0xe2574c));
  screen.RaidBossHealthText =
      &kit::Text(board, "Amount", place::At(place::Top, {0, -72}, {480, 28}), "", text_size::Normal)
           .Outlined();
  board.SetActive(false);
  screen.board = &board;
}

}  // namespace drask
