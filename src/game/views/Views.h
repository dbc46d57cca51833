// What shows in which view: one table of the interface's buttons and the world's parts, and nobody switches
// them one by one. Who builds something that belongs to a view says so:
//
//   AddToViews({.object = button.object, .views = in_view::Castle, .opens = Feature::Modes});
#pragma once

#include "engine/object/World.h"
#include "game/core/Unlocks.h"
#include "game/ui/CameraViews.h"

namespace drask {

namespace in_view {
constexpr int Castle = static_cast<int>(View::Castle), Town = static_cast<int>(View::Town),
              Battle = static_cast<int>(View::Battle), Home = Castle | Town, Everywhere = Home | Battle,
              Nowhere = 0;  // opened by the player, and gone with the view
}  // namespace in_view

struct ViewItem {
  engine::Ref<engine::Object> object;
  int views = in_view::Everywhere;
  Feature opens = Feature::Always;
  std::function<bool()> isWanted{};  // also asked, where there is one
};
void AddToViews(ViewItem item);

// Shows what belongs to the view and is open for the player, and hides the rest.
void ShowView(View view);
// In the same view, what has opened meanwhile.
void ShowNewlyOpen();

}  // namespace drask
