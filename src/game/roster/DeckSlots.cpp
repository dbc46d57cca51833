#include "game/roster/DeckSlots.h"

#include "game/text/Lang.h"

namespace drask {

const std::array<DeckSlot, kHeroAndTowerSlots> kDeckSlotTable{{
    {&PlayerProgress::castleLevel, 2, nullptr},
    {&PlayerProgress::castleLevel, 46, &Lang::T2Tooltip},
    {&PlayerProgress::castleLevel, 118, &Lang::T3Tooltip},
    {&PlayerProgress::castleLevel, 142, &Lang::T4Tooltip},
    {&PlayerProgress::frontTroopLevel, 7, &Lang::F1Tooltip},
    {&PlayerProgress::frontTroopLevel, 103, &Lang::F2Tooltip},
    {&PlayerProgress::frontTroopLevel, 250, &Lang::F3Tooltip},
    {&PlayerProgress::frontTroopLevel, 400, &Lang::F4Tooltip},
    {&PlayerProgress::castleLevel, 168, &Lang::TW1Tooltip},
    {&PlayerProgress::castleLevel, 199, &Lang::TW2Tooltip},
    {&PlayerProgress::castleLevel, 250, &Lang::TW3Tooltip},
}};

}  // namespace drask
