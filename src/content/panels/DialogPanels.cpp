// Questions, messages, the toast, the banners, and the question before leaving the game.
#include "content/panels/HudPlate.h"
#include "content/panels/Panels.h"
#include "game/session/QuitController.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kDialogSize{600, 330};

Placement ButtonPlacement(float x) {
  return {place::Bottom, place::Bottom, /*pivot=*/place::Bottom, {x, 26}, {210, 64}};
}

DialogPanel& BuildDialog(Object& canvas, const char* name, bool hasCancel, bool hasPicture) {
  const kit::PanelParts parts = kit::Panel(canvas, name, kDialogSize, " ");  // placeholder for the title
  parts.close->object->SetActive(false);
  auto& dialog = parts.root->Add<DialogPanel>();
  Object& body = *parts.body;
  dialog.title = parts.title;
  const float textTop = hasPicture ? 150.0f : 50.0f;
  dialog.content = &kit::Text(body, "Text", place::Box(36, textTop, kDialogSize.x - 72, 226 - textTop), "",
                              text_size::Normal + 2)
                        .ExpectSeveralLines();
  if (hasPicture) {
    dialog.picture =
        &kit::Icon(body, "Picture", place::At(place::Top, {0, -48}, {92, 92}), "gems", kit::palette::Gold);
    Object& frame = kit::Group(body, "Amount", place::At(place::Top, {98, -92}, {110, 36}));
    frame.Add<Image>(kPlate).Untouchable();
    dialog.amountFrame = &frame;
    dialog.amount = &kit::Text(frame, "Text", place::Fill(8, 4, 8, 4), "");
  }
  dialog.ok =
      &kit::TextButton(body, "Ok", ButtonPlacement(hasCancel ? 122 : 0), "", kit::ButtonColour::Go, 24);
  if (hasCancel)
    dialog.cancel = &kit::TextButton(body, "Cancel", ButtonPlacement(-122), "", kit::ButtonColour::Stop, 24);
  if (hasCancel) parts.root->Add<Panel>();  // Escape closes it without an answer
  else SetEscapeButton(parts, *dialog.ok);
  return dialog;
}

// A label without a frame: a frame would hide the wall and the troops. On the screen, it is below
// the message about a new level.
Label& BuildBanner(Object& canvas, const char* name, float width, float offsetY = 114) {
  Object& banner = kit::Group(canvas, name, place::At(place::Middle, {0, offsetY}, {width, 196}));
  Label& label = banner.Add<Label>("", text_size::Title).Coloured(kit::palette::Gold).Outlined(3);
  banner.SetActive(false);
  return label;
}

// Shows the key that presses the button, at the button's lower edge.
void AddKeycap(Button& button, const char* key) {
  Object& cap =
      kit::Group(*button.object, "Key",
                 {place::BottomRight, place::BottomRight, /*pivot=*/place::BottomRight, {-6, 6}, {38, 22}});
  cap.Add<Image>(BoxStyle{kit::palette::Cream, Colour(0xd9c6a5), 5, 1.5f, Colour(0x5e1c22)}).Untouchable();
  kit::Text(cap, "Text", place::Fill(2, 1, 2, 1), key, text_size::Small, Align::Middle, kit::palette::Ink);
}

void BuildQuitQuestion(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Quit", {520, 270}, " ");  // placeholder for the title
  parts.close->object->SetActive(false);
  auto& quit = canvas.Add<QuitController>();
  quit.quitobject = parts.root;
  quit.Title = parts.title;
  quit.Content = &kit::Text(*parts.body, "Text", place::Box(32, 52, 456, 110), "").ExpectSeveralLines();
  quit.quitBtn =
      &kit::TextButton(*parts.body, "Quit", ButtonPlacement(-122), "", kit::ButtonColour::Stop, 24);
  quit.cancelBtn =
      &kit::TextButton(*parts.body, "Cancel", ButtonPlacement(122), "", kit::ButtonColour::Plain, 24);
  quit.QuitText = kit::LabelOf(*quit.quitBtn);
  AddKeycap(*quit.quitBtn, "Esc");
  quit.CancelText = kit::LabelOf(*quit.cancelBtn);
}

}  // namespace

void BuildDialogs(Object& canvas) {
  Dialogs& dialogs = Dialogs::Instance();
  Object& hudCanvas =
      *Hud::Instance().CanvasFirst->object;  // behind the option panel, which may open over a banner
  dialogs.InfoAlertText = BuildBanner(hudCanvas, "DayBanner", 440);
  // Lower than the other banners: the message about a checkpoint is shown above it.
  dialogs.InfoAlertInfiText = BuildBanner(hudCanvas, "InfinityBanner", 440, 68);
  dialogs.InfoAlertConquerText = BuildBanner(hudCanvas, "ConquestBanner", 820);
  dialogs.InfoAlertDgText = BuildBanner(hudCanvas, "DungeonBanner", 960);
  // The question is built first: a message may open in front of it.
  dialogs.OkCancelDialog = BuildDialog(canvas, "Question", /*hasCancel=*/true, /*hasPicture=*/false);
  dialogs.OkDialog = BuildDialog(canvas, "Message", /*hasCancel=*/false, /*hasPicture=*/false);
  dialogs.OkDialogImg = BuildDialog(canvas, "PictureMessage", /*hasCancel=*/false, /*hasPicture=*/true);
  BuildQuitQuestion(canvas);

  Object& toast = kit::Group(canvas, "Toast", place::At(place::Top, {0, -126}, {640, 56}));
  toast
      .Add<Image>(BoxStyle{Colour(0x2b2036, 0.94f), Colour(0x1c1526, 0.94f), /*corner=*/16, /*border=*/2,
                           kit::palette::Bad, /*shadow=*/6})
      .Untouchable();
  dialogs.AlertText = kit::Text(toast, "Text", place::Fill(20, 6, 20, 6), "");
  toast.SetActive(false);
  dialogs.AlertObject = toast;
}

}  // namespace drask
