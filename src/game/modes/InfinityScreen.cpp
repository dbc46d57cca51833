#include "game/modes/InfinityScreen.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {

void InfinityScreen::SetInfinityDay(int value) {
  day_ = value;
  ShowText(InfinityWaveText, DayText(Lang::Get()));
}

std::string InfinityScreen::DayText(const Lang& lang) const {
  return fmt::format("{} <size=32>{}</size>", day_, lang.DayText());
}

}  // namespace drask
