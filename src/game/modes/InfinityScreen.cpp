#include "game/modes/InfinityScreen.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {

void InfinityScreen::SetInfinityDay(int value) {
  ShowText(InfinityWaveText, fmt::format("{} <size=32>{}</size>", value, Lang::Get().DayText()));
}

}  // namespace drask
