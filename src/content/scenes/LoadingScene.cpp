// The loading scene: the Drask gather in front of the castle in the evening. The interface shows the title, a
// tip and the progress bar.
#include "content/castle/BuildCastle.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/scenes/Scenes.h"
#include "content/valley/Land.h"
#include "engine/look/Camera.h"
#include "engine/ui/Kit.h"
#include "game/core/DraskNames.h"
#include "game/intro/LoadingSceneManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kCastleLevel = 160;

struct DraskFigure {
  int kind;
  glm::vec3 position;
};
constexpr DraskFigure kDraskFigures[] = {
    {enemy::Happo, {-6.2f, 0, 26}},        {enemy::Conster, {-2.4f, 0, 25.5f}},
    {enemy::Makinto, {-9.5f, 0, 22.5f}},   {enemy::Rassu, {0.6f, 0, 24}},
    {enemy::Fat, {3.6f, 0, 25.5f}},        {enemy::Conster, {6.4f, 0, 24}},
    {enemy::BlackDragon, {-19, 14.5f, 2}}, {enemy::Karaka, {-13, 0, 25.5f}},
    {enemy::Salum, {9.5f, 0, 25}},         {enemy::Makinto, {12.6f, 0, 22}},
};

void AddLightAndCamera(Object& root) {
  Daylight& light = root.GetInChildren<Sunlight>()->light;
  light.toSun = {-0.55f, 0.3f, -0.5f};
  light.sun = Colour(0xff9a5c);
  light.sky = Colour(0x7a6fb0);
  light.ground = Colour(0x5a3f52);
  light.skyTop = Colour(0x2b2350);
  light.horizon = Colour(0xe08a62);
  light.fogStart = 45;
  light.fogEnd = 190;
  Object& camera = root.AddChild("Eye");
  camera.Add<Camera>();
  camera.SetPosition({3, 6, 45});
  camera.LookAt({0, 5, 0});
}

}  // namespace

void BuildLoadingScene(Object& root) {
  static const CastleLook castle = CastleLookAt(kCastleLevel);
  content::BuildCastleValley(root);
  content::BuildCastleModel(root.AddChild("Castle"), castle);
  for (const DraskFigure& draskFigure : kDraskFigures) {
    Object& figure = root.AddChild("Warrior");
    content::BuildFigure(figure, content::EnemyLooks()[static_cast<size_t>(draskFigure.kind)]);
    figure.SetPosition(draskFigure.position);
    figure.LookAt({0, draskFigure.position.y, 0});
  }
  AddLightAndCamera(root);

  Object& canvas = root.AddChild("Loading");
  canvas.Add<Canvas>();
  auto& loading = canvas.Add<LoadingSceneManager>();
  loading.title = &kit::Text(canvas, "Title", place::At(place::Top, {0, -46}, {1000, 110}), "", 76,
                             Align::Middle, kit::palette::Gold)
                       .Outlined(4);
  Object& bottomShade = kit::Group(canvas, "BottomShade", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 124}});
  bottomShade.Add<Image>(BoxStyle{.top = Colour(0x170f20, 0), .bottom = Colour(0x170f20, 0.92f)});
  loading.progressBar =
      &kit::Bar(canvas, "Progress", place::At(place::Bottom, {0, 66}, {620, 22}), kit::palette::Gold);
  loading.tipMessage =
      &kit::Text(canvas, "Tip", place::At(place::Bottom, {0, 18}, {1100, 40}), "").Outlined();
}

}  // namespace drask
