#include "game/modes/BossBoard.h"

#include "content/panels/ModePanels.h"

namespace drask {

using namespace engine;

void BuildBossBoard(const ModeLayers& layers) {
  BossBoard& screen = *BossBoard::Instance();
  Object& board = kit::Group(layers.field, "BossBoard", place::At(place::Top, {0, 0}, {520, 110}));
  Label& time = mode::ClockLabel(board, "Time");
  time.object->Parent()->SetActive(true);
  screen.RaidTime = &time;
  const Placement where = place::At(place::Top, {-60, -67}, {380, 28});  // left of the enemies' level
  screen.RaidBossHealth = &kit::Bar(board, "Health", where, Colour(0xe2574c));
  screen.RaidBossHealthText = &kit::Text(board, "Amount", where, "", text_size::Normal).Outlined();
  board.SetActive(false);
  screen.board = &board;
}

}  // namespace drask
