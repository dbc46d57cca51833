#include "game/modes/InfinityScreen.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

constexpr TextRef kOneDay{"OneDay"};

void InfinityScreen::SetInfinityDay(int value) {
  day_ = value;
  ShowText(InfinityWaveText, DayText(Lang::Get()));
}

std::string InfinityScreen::DayText(const Lang& lang) const {
  return fmt::format("{} <size=32>{}</size>", day_, day_ == 1 ? kOneDay(lang) : lang.DayText());
}

}  // namespace drask
