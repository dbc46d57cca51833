// The five kinds of boxes: their names, contents and prices.
#pragma once

#include "game/boxes/BoxManager.h"
#include "game/core/Price.h"
#include "game/items/Reward.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

struct BoxKindRow {
  int BoxManager::*stock;  // the number of unopened boxes that the player has
  RewardKind rewardKind;
  TextRef name;
  TextRef allStarsReachedText;  // shown when every hero in this box has all his stars
  TextRef heroes;  // rarenesses of the heroes in the box, one in each line; not shown for item boxes
  TextRef items;   // rarenesses of its items, one in each line
  int gems;        // price of one box; eleven cost ten times as much
};

inline constexpr std::array<BoxKindRow, kBoxKinds> kBoxes{{
    {&BoxManager::numNormalBox, RewardKind::NormalBox, &Lang::NormalBox, &Lang::FullNormalAndUniqueBox,
     &Lang::NrmDes, &Lang::NrmDes2, 10},
    {&BoxManager::numUniqueBox, RewardKind::UniqueBox, &Lang::UniqueBox, &Lang::FullNormalAndUniqueBox,
     &Lang::UnqDes, &Lang::UnqDes2, 30},
    {&BoxManager::numLegendBox, RewardKind::LegendBox, &Lang::LegendaryBox, &Lang::FullUniqueAndLegendaryBox,
     &Lang::LgdDes, &Lang::LgdDes2, 50},
    {&BoxManager::numWeaponBox, RewardKind::WeaponBox, &Lang::ItemNormalBox, &Lang::Unavailable,
     &Lang::UnqDes, &Lang::UnqDes2, 35},
    {&BoxManager::numLweaponBox, RewardKind::LegendWeaponBox, &Lang::ItemPremiumBox, &Lang::Unavailable,
     &Lang::LgdDes, &Lang::LgdDes2, 70},
}};

}  // namespace drask
