// The panel of dialogues, and the portraits of all speakers.
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "engine/ui/Pulse.h"
#include "game/intro/DialogManager.h"

namespace drask {

using namespace engine;

namespace {

using content::Back, content::Face, content::FigureLook, content::Hat, content::Offhand, content::Weapon;

// The royal archaeologist.
const FigureLook& Flinders() {
  static const FigureLook look{.name = "Flinders",
                               .hat = Hat::Broad,
                               .face = Face::Moustache,
                               .weapon = Weapon::Pick,
                               .offhand = Offhand::Lantern,
                               .cloth = Colour(0xb08850),
                               .armor = Colour(0x7a5636),
                               .hair = Colour(0x8a5a38)};
  return look;
}

// The castle's steward guides the player. The pictures differ in what she holds; the last one shows Flinders,
// too, and either may speak.
Picture GuidePortrait(int number) {
  struct HeldObjects {
    std::string_view name;
    Weapon weapon;
    Offhand offhand;
  };
  constexpr HeldObjects kHeldObjects[] = {
      {"Guide greets", Weapon::None, Offhand::Book},        {"Guide points", Weapon::Wand, Offhand::Book},
      {"Guide warns", Weapon::Spear, Offhand::None},        {"Guide gives", Weapon::None, Offhand::Lantern},
      {"Guide cheers", Weapon::None, Offhand::RoundShield}, {"Guide listens", Weapon::None, Offhand::None}};
  const HeldObjects& heldObjects = kHeldObjects[number];
  const FigureLook guide{.name = heldObjects.name,
                         .hat = Hat::LongHair,
                         .weapon = heldObjects.weapon,
                         .offhand = heldObjects.offhand,
                         .back = Back::Cape,
                         .cloth = Colour(0x3a6fb0),
                         .armor = Colour(0xf0e6d0),
                         .trim = Colour(0xe0b04a),
                         .hair = Colour(0xb4552d)};
  const bool isLast = number + 1 == static_cast<int>(std::size(kHeldObjects));
  return isLast ? content::SpeakersPortrait(guide, Flinders()) : content::SpeakerPortrait(guide);
}

// The speakers in conquests: Steam, who leads the troop, his soldiers, and the people whom they meet.
Picture TalkerPortrait(int number) {
  static const FigureLook kTalkers[] = {
      {.name = "Soldier speaks",
       .hat = Hat::Helm,
       .weapon = Weapon::Spear,
       .offhand = Offhand::RoundShield,
       .cloth = Colour(0xa8503a),
       .armor = Colour(0x9a9ca8),
       .trim = Colour(0xd8b050),
       .hair = Colour(0x5a3a24)},
      {.name = "Villager speaks",
       .hat = Hat::Broad,
       .face = Face::Beard,
       .cloth = Colour(0x7a8a4a),
       .armor = Colour(0x8a6a44),
       .trim = Colour(0xc8b080),
       .hair = Colour(0x6a4a2c)},
      {.name = "King speaks",
       .hat = Hat::Crown,
       .face = Face::LongBeard,
       .back = Back::Cape,
       .cloth = Colour(0x8a2c4a),
       .armor = Colour(0xf0e6d0),
       .trim = Colour(0xf0c04a),
       .hair = Colour(0xd8d4cc)},
  };
  // Steam's hero number, and the number of the picture that shows Flinders.
  constexpr int kSteamHero = 18, kFlindersPicture = 4;
  static const FigureLook kRefugee{.name = "Refugee speaks",
                                   .hat = Hat::Hood,
                                   .cloth = Colour(0x6a6478),
                                   .armor = Colour(0x55506a),
                                   .trim = Colour(0x8a8498),
                                   .hair = Colour(0x4a3a30)};
  if (number == 0) return content::SpeakerPortrait(content::HeroLooks()[kSteamHero]);
  if (number == kFlindersPicture) return content::SpeakerPortrait(Flinders());
  return content::SpeakerPortrait(number > kFlindersPicture ? kRefugee : kTalkers[number - 1]);
}

void BuildDialogue(Object& canvas) {
  auto& dialog = canvas.Add<DialogManager>();
  for (int i = 0; i < static_cast<int>(dialog.guideImg.size()); ++i) {
    dialog.guideImg[i] = GuidePortrait(i);
    dialog.talkerImg[i] = TalkerPortrait(i);
  }

  Object& panel = kit::Group(canvas, "Dialogue", place::Fill());
  panel.SetActive(false);
  panel.Add<Image>();
  panel.Add<Button>().AddListener([&dialog] { dialog.Skip(); });
  panel.Add<PanelWithBackAction>().onBack = [&dialog] { dialog.Back(); };
  dialog.DialoguePanel = panel;

  // {anchorMin, anchorMax, pivot, position, size}: along the lower edge of the screen.
  Object& shade = kit::Group(panel, "BottomShade", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 300}});
  shade.Add<Image>(BoxStyle{.top = Colour(0x170f20, 0), .bottom = Colour(0x170f20, 0.94f)}).Untouchable();
  Object& speechPanel = kit::Group(panel, "Sheet", place::At(place::Bottom, {0, 14}, {1244, 180}));
  speechPanel
      .Add<Image>(BoxStyle{Colour(0x453a5e), Colour(0x2c2542), /*corner=*/20, /*border=*/3,
                           kit::palette::Frame, /*shadow=*/16})
      .Untouchable();
  Object& frame = kit::Group(speechPanel, "Frame", place::At(place::BottomLeft, {18, 18}, {196, 196}));
  dialog.speechPanel = speechPanel;
  dialog.shade = shade;
  frame
      .Add<Image>(BoxStyle{Colour(0x86b7d8), Colour(0x4d6f9a), /*corner=*/22, /*border=*/4,
                           kit::palette::Frame, /*shadow=*/10})
      .Untouchable();
  dialog.HeroFig = kit::Icon(frame, "Portrait", place::Fill(5, 5, 5, 5), dialog.guideImg[0]).InOwnColours();
  dialog.HeroFig->SetBox({.corner = 17});
  Object& name = kit::Group(speechPanel, "Speaker", place::At(place::TopLeft, {232, 20}, {200, 42}));
  name.Add<Image>(BoxStyle{Colour(0xf7c552), Colour(0xc98427), /*corner=*/14, /*border=*/2, Colour(0x5a3410),
                           /*shadow=*/5})
      .Untouchable();
  dialog.HeroName = kit::Text(name, "Name", place::Fill(10, 2, 10, 2), "", text_size::Normal, Align::Middle,
                              kit::palette::Ink);
  dialog.uiText = kit::Text(speechPanel, "Line", place::Box(238, 36, 980, 126), "", 26, Align::Left)
                      .Aligned(Align::Left, Align::Top)
                      .ExpectSeveralLines();
  Image& continueIcon = kit::Icon(speechPanel, "Continue", place::At(place::BottomRight, {-18, 14}, {34, 34}),
                                  "play-button", kit::palette::Gold);
  continueIcon.object->Add<Pulse>(0.18f);
  dialog.ContinueIcon = continueIcon.object;
  dialog.QuitDialogBtn = Translated(
      kit::TextButton(speechPanel, "EndDialogue", place::At(place::BottomRight, {-18, 14}, {190, 54}), "",
                      kit::ButtonColour::Go, text_size::Large),
      &Lang::OK);
  dialog.QuitDialogBtn->object->SetActive(false);
}

}  // namespace

void BuildTalks(Object& root) {
  Object& canvas = root.AddChild("Guide");
  canvas.Add<Canvas>(5);  // in front of all panels, behind message boxes
  BuildDialogue(canvas);
}

}  // namespace drask
