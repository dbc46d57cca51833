// An evening sky over the castle, the game's name, a tip, and the bar that fills.
#include "content/scenes/Scenes.h"
#include "engine/ui/Kit.h"
#include "game/core/LoadingSceneManager.h"

namespace drask {

using namespace engine;

namespace {

void AddSky(Object& canvas) {
  Object& sky = kit::Group(canvas, "Sky", place::Fill());
  sky.Add<Image>(BoxStyle{.top = Colour(0x2b2350), .bottom = Colour(0xd9785a)});
  kit::Icon(canvas, "Castle", place::At(place::Bottom, {0, 60}, {460, 460}), "castle", Colour(0x2a1b35));
  Object& ground = kit::Group(canvas, "Ground", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 130}});
  ground.Add<Image>(BoxStyle{.top = Colour(0x2a1b35), .bottom = Colour(0x170f20)});
}

}  // namespace

void BuildLoadingScene(Object& root) {
  Object& canvas = root.AddChild("Loading");
  canvas.Add<Canvas>();
  AddSky(canvas);
  auto& loading = canvas.Add<LoadingSceneManager>();
  loading.title = &kit::Text(canvas, "Title", place::At(place::Top, {0, -90}, {1000, 110}), "", 72,
                             Align::Middle, kit::hue::Gold)
                       .Outlined(3);
  loading.progressBar =
      &kit::Bar(canvas, "Progress", place::At(place::Bottom, {0, 78}, {620, 22}), kit::hue::Gold);
  loading.tipMessage = &kit::Text(canvas, "Tip", place::At(place::Bottom, {0, 24}, {1100, 40}), "");
}

}  // namespace drask
