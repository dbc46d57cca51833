// One table of the buttons and the parts of the world that each view shows. Code that builds an object for a
// view adds it:
//
//   AddVisibilityRule(
//       {.object = button.object, .views = in_view::Castle, .neededFeature = Feature::InfinityMode});
#pragma once

#include "engine/object/World.h"
#include "game/core/Unlocks.h"
#include "game/ui/CameraViews.h"

namespace drask {

namespace in_view {
constexpr int Castle = static_cast<int>(View::Castle), Town = static_cast<int>(View::Town),
              Battle = static_cast<int>(View::Battle), CastleAndTown = Castle | Town,
              Everywhere = CastleAndTown | Battle,
              OnDemand = 0;  // opened by the player; a change of view closes it
}  // namespace in_view

struct VisibilityRule {
  engine::Ref<engine::Object> object;
  int views = in_view::Everywhere;
  Feature neededFeature = Feature::Always;
  std::function<bool()> isWanted{};  // a further condition, if any
};
void AddVisibilityRule(VisibilityRule rule);

// Shows what belongs to the view and is unlocked, and hides the rest.
void ShowView(View view);
// Updates the objects that need a feature, as it may have been unlocked. Does nothing in a battle.
void ShowUnlockedObjects();

}  // namespace drask
