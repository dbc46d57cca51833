// The choice of the first hero: four heroes on pedestals in a hall, of whom three can be chosen, and beside
// them the story and skill of the selected one.
#include "content/boxes/ChestShapes.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/panels/Captions.h"
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "engine/look/Drawable.h"
#include "game/intro/TutoSelectHeroPanelBase.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec3 kHeroHallPosition{900, 0, -600};      // far from everything else
constexpr float kHeroDistance = 1.98f, kSlotWidth = 196;  // between two heroes, in the hall and on the screen
// The pedestal's shape is made for the larger hall where boxes are opened.
constexpr float kPedestalScale = 0.52f;

Shape HeroHallShape() {
  const Colour stone(0x4b4262), dark(0x37304c);
  Shape hall = Terrain({-16, -6}, {16, 12}, 24, [](float, float) {
                 return 0.0f;
               }).PaintBy([](const glm::vec3& position, const glm::vec3&) {
    const int tile =
        static_cast<int>(std::floor(position.x / 1.6f)) + static_cast<int>(std::floor(position.z / 1.6f));
    return tile % 2 ? Colour(0x5d5474) : Colour(0x574e6d);
  });
  hall += Box({36, 16, 1}).Move({0, 0, -5}).Paint(stone);
  for (int i = -4; i <= 4; ++i) {
    const float x = (static_cast<float>(i) + 0.5f) * 3.3f - 2;
    hall += Box({0.7f, 15, 0.7f}).Move({x, 0, -4.2f}).Paint(dark) +
            Box({1, 0.5f, 1}).Move({x, 0, -4.2f}).Paint(stone.Lighter(0.1f)) +
            content::TorchShape().Move({x, 2.7f, -3.65f});
  }
  return hall;
}

// On the pedestal, around the selected hero's feet.
Shape GlowingRings() {
  return Ring(1.46f, 0.07f, 24).Move({0, 0.56f, 0}).Paint(Colour(0xffe9a0)).Glow() +
         Ring(1.1f, 0.04f, 24).Move({0, 0.56f, 0}).Paint(Colour(0xffe9a0)).Glow();
}

Object& BuildHeroHall(Object& canvas, TutoSelectHeroPanelBase& panel) {
  Object& heroHall = canvas.world.Root().AddChild("StarterHall");
  heroHall.SetPosition(kHeroHallPosition);
  heroHall.AddChild("Hall").Add<Model>(MeshLibrary::Declare("starter hall", HeroHallShape));
  for (int i = 0; i < TutoSelectHeroPanelBase::kSlots; ++i) {
    Object& pedestal = heroHall.AddChild("Pedestal");
    pedestal.SetLocalPosition({(1.5f - static_cast<float>(i)) * kHeroDistance, 0, 0});
    Object& stone = pedestal.AddChild("Stone");
    stone.SetLocalScale(kPedestalScale);
    stone.Add<Model>(MeshLibrary::Declare("box hall pedestal", content::PedestalShape));
    Object& glowingRings = stone.AddChild("Light");
    glowingRings.Add<Model>(MeshLibrary::Declare("starter light", GlowingRings));
    Object& figure = pedestal.AddChild("Hero");
    figure.SetLocalPosition({0, content::kPedestalHeight * kPedestalScale, 0});
    const auto hero = static_cast<size_t>(TutoSelectHeroPanelBase::HeroOf(i));
    panel.slots[i].figure = &content::BuildFigure(figure, content::HeroLooks()[hero]);
    panel.slots[i].glowingRings = &glowingRings;
  }
  Object& camera = heroHall.AddChild("Eye");
  panel.HeroCardCamera = camera.Add<Camera>();
  panel.HeroCardCamera->hasSky = false;
  panel.HeroCardCamera->clearColour = Colour(0x1b1428);
  panel.HeroCardCamera->SetEnabled(false);
  // Aims to the right (-x in this view), to leave room for the details there.
  camera.SetLocalPosition({-2.12f, 2.5f, 9.8f});
  camera.LookAt(kHeroHallPosition + glm::vec3(-2.12f, 1.35f, 0));
  heroHall.SetActive(false);
  return heroHall;
}

void BuildSlot(Object& root, TutoSelectHeroPanelBase::Slot& slot, int number) {
  const float x = -504 + static_cast<float>(number) * kSlotWidth;
  Object& column = kit::Group(root, fmt::format("Starter{}", number),
                              place::At(place::Middle, {x, -30}, {kSlotWidth, 470}));
  column.Add<Image>(BoxStyle{});
  slot.button = &column.Add<Button>();
  Object& selection = kit::Group(column, "Chosen", place::Fill(6, 0, 6, 0));
  slot.selectImage =
      &selection.Add<Image>(BoxStyle{Colour(0xfff0a0, 0), Colour(0xfff0a0, 0.16f), 18, 3, kit::palette::Gold})
           .Untouchable();
  Object& plate = kit::Group(column, "Plate", place::At(place::Bottom, {0, 10}, {kSlotWidth - 32, 96}));
  plate.Add<Image>(kPlate).Untouchable();
  slot.name =
      &kit::Text(plate, "Name", place::Box(6, 4, kSlotWidth - 44, 38), "", text_size::Large).Outlined();
  slot.rareness = &kit::Text(plate, "Rareness", place::Box(6, 42, kSlotWidth - 44, 24), "", text_size::Small);
  slot.heroClass = &kit::Text(plate, "Class", place::Box(6, 66, kSlotWidth - 44, 24), "", text_size::Small);
  if (!TutoSelectHeroPanelBase::IsOffered(number))
    kit::Icon(plate, "Lock", place::At(place::BottomRight, {-8, 8}, {24, 24}), "padlock",
              kit::palette::Muted);
}

}  // namespace

void BuildFirstHeroPanel(Object& canvas) {
  Object& root = kit::Group(canvas, "StarterHeroes", place::Fill());
  root.SetActive(false);
  auto& panel = root.Add<TutoSelectHeroPanelBase>();
  panel.heroHall = BuildHeroHall(canvas, panel);
  for (int i = 0; i < TutoSelectHeroPanelBase::kSlots; ++i) BuildSlot(root, panel.slots[i], i);

  constexpr BoxStyle kPanelStyle{Colour(0x453a5e, 0.96f), Colour(0x2c2542, 0.96f),
                                 /*corner=*/18,           /*border=*/3,
                                 kit::palette::Frame,     /*shadow=*/14};
  Object& advice = kit::Group(root, "Advice", place::At(place::Middle, {428, 40}, {384, 76}));
  advice.Add<Image>(kPanelStyle);
  Translated(kit::Text(advice, "Text", place::Fill(20, 8, 20, 8), "", text_size::Title).Outlined(2),
             &Lang::SelectHero);
  panel.advice = &advice;

  Object& details = kit::Group(root, "Details", place::At(place::Middle, {428, 0}, {384, 500}));
  details.Add<Image>(kPanelStyle);
  panel.details = &details;
  panel.HeroStory =
      &kit::Text(details, "Story", place::Box(24, 20, 336, 150), "", text_size::Normal, Align::Left)
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  Object& skill = kit::SunkenBox(details, place::Box(16, 178, 352, 208));
  panel.SkillIcon = &kit::Icon(skill, "Icon", place::Box(14, 10, 50, 50), "magic-swirl", kit::palette::Sky);
  panel.SkillName = &kit::Text(skill, "Name", place::Box(76, 10, 262, 50), "", text_size::Large, Align::Left,
                               kit::palette::Gold);
  panel.SkillDescription =
      &kit::Text(skill, "Text", place::Box(16, 66, 322, 134), "", text_size::Normal, Align::Left)
           .Aligned(Align::Left, Align::Top)
           .ExpectSeveralLines();
  panel.whereToFindHero =
      &Translated(kit::Text(details, "NotOffered", place::At(place::Bottom, {0, 12}, {340, 40}), "",
                            text_size::Large, Align::Middle, kit::palette::Muted),
                  &Lang::UniqueBox);
  kit::Icon(*panel.whereToFindHero->object, "Chest", place::At(place::Top, {0, 44}, {44, 44}), "locked-chest",
            kit::palette::Muted);
  panel.SelectComplete =
      &Translated(kit::TextButton(details, "ChooseHero", place::At(place::Bottom, {0, 18}, {340, 78}), "",
                                  kit::ButtonColour::Go, 30),
                  &Lang::ConfirmSelect);
}

}  // namespace drask
