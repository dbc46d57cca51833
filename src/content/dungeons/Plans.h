// The ground plans of all dungeons.
#pragma once

#include "content/dungeons/GroundPlan.h"

namespace content {

constexpr int kCryptOrDesertPlanCount = 6;  // for each of these two; the other dungeons have one plan each

GroundPlan::Rows CryptPlan(int plan);   // chambers, corridors and chasms
GroundPlan::Rows DesertPlan(int plan);  // courts, canyons and pools
GroundPlan::Rows ArenaPlan();
GroundPlan::Rows ThronePlan();
GroundPlan::Rows TreasurePlan();

}  // namespace content
