#include "game/roster/DeckSlots.h"

#include "game/text/Lang.h"

namespace drask {

const std::array<DeckSlot, kHeroAndTowerSlots> kDeckSlotRows{{
    {&Levels::castleLevel, 2, nullptr},
    {&Levels::castleLevel, 46, &Lang::T2Tooltip},
    {&Levels::castleLevel, 118, &Lang::T3Tooltip},
    {&Levels::castleLevel, 142, &Lang::T4Tooltip},
    {&Levels::frontTroopLevel, 7, &Lang::F1Tooltip},
    {&Levels::frontTroopLevel, 103, &Lang::F2Tooltip},
    {&Levels::frontTroopLevel, 250, &Lang::F3Tooltip},
    {&Levels::frontTroopLevel, 400, &Lang::F4Tooltip},
    {&Levels::castleLevel, 168, &Lang::TW1Tooltip},
    {&Levels::castleLevel, 199, &Lang::TW2Tooltip},
    {&Levels::castleLevel, 250, &Lang::TW3Tooltip},
}};

}  // namespace drask
