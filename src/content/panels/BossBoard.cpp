#include "game/modes/BossBoard.h"

#include "content/panels/ModePanels.h"

namespace drask {

using namespace engine;

void BuildBossBoard(const ModeLayers& layers) {
  BossBoard& bossBoard = *BossBoard::Instance();
  Object& board = kit::Group(layers.overlay, "BossBoard", place::At(place::Top, {0, 0}, {520, 110}));
  Label& time = mode::ClockLabel(board, "Time");
  time.object->Parent()->SetActive(true);  // the clock is shown and hidden with the board
  bossBoard.RaidTime = &time;
  // To the left of the plate with the enemies' level.
  const Placement placement = place::At(place::Top, {-60, -67}, {380, 28});
  bossBoard.RaidBossHealth = &kit::Bar(board, "Health", placement, Colour(0xe2574c));
  bossBoard.RaidBossHealthText = &kit::Text(board, "Amount", placement, "", text_size::Normal).Outlined();
  board.SetActive(false);
  bossBoard.board = &board;
}

}  // namespace drask
