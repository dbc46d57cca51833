// Questions, messages, the toast, and the banners that name a battle or its day. Each exists once; a new call
// replaces its contents.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"
#include "game/ui/SceneRefs.h"

namespace drask {

// The widgets of one dialog. A message has no cancel button; only some show a picture.
class DialogPanel : public engine::Component {
 public:
  engine::Object* shade = nullptr;
  engine::Label *title = nullptr, *content = nullptr;
  engine::Button *ok = nullptr, *cancel = nullptr;
  engine::Image* picture = nullptr;
  engine::Object* amountFrame = nullptr;
  engine::Label* amount = nullptr;
};

class Dialogs : public SceneRefs<Dialogs> {
 public:
  static Dialogs& Instance() { return engine::World::Value<Dialogs>(); }

  using OkCancelDelegate = std::function<void()>;

  // OK calls `ok` and then hides the panel: a question that `ok` opens on the same panel is hidden, too. With
  // `dimeOff`, the dialog's `shade` is hidden.
  void PopOkCancelPanel(std::string_view title, std::string_view content, OkCancelDelegate ok);
  void PopOkCancelPanel(std::string_view title, std::string_view content, OkCancelDelegate ok,
                        OkCancelDelegate cancel, bool dimeOff);
  // Hides the panel before it calls `ok` or `cancel`, so that these can open the next question.
  void SimplePanel(std::string_view title, std::string_view content, OkCancelDelegate ok,
                   OkCancelDelegate cancel);
  void PopOkPanel(std::string_view title, std::string_view content);
  void PopOkPanelImg(std::string_view title, std::string_view content, int amount, engine::Picture img,
                     OkCancelDelegate ok = {});
  void PopPortrait(std::string_view title, std::string_view content, engine::Picture portrait);
  void PopAdLoadErrorDialog();
  void SayWhatIsMissing(Currency currency, ShortageNotice notice);
  // Set by the market: whether the message about a missing currency offers to open the market, and how it is
  // opened. A message without this offer is a toast.
  std::function<bool(Currency)> shouldSuggestMarket = [](Currency) { return false; };
  std::function<void(Currency)> goToMarket = [](Currency) {};

  void AlertTextShow(std::string_view contents);  // a new toast replaces the one that shows
  void EndAlert();
  // A toast half a second later, in this font size.
  void AlertTitleShow(std::string_view contents, int fontSize);
  void InfoAlertTextShow(std::string_view contents, float duration, int fontSize);
  void InfoAlertInfiTextShow(std::string_view contents, float duration, int fontSize);
  void InfoAlertConquerTextShow(std::string_view contents, float duration, int fontSize);
  void InfoAlertDgTextShow(std::string_view contents, float duration, int fontSize);
  void HideBanners();  // also those that haven't appeared yet

  static void PanelOpen(engine::Object* panel) { engine::Show(panel); }
  static void PanelClose(engine::Object* panel) { engine::Hide(panel); }
  void CloseUI(engine::Object* panel) { engine::Hide(OkDialog, panel); }

  // The scene sets each SceneRef. Its name is only for the report of missing references.
  SceneRef<DialogPanel> OkCancelDialog{this, "OkCancelDialog"}, OkDialog{this, "OkDialog"},
      OkDialogImg{this, "OkDialogImg"};
  SceneRef<engine::Object> AlertObject{this, "AlertObject"};
  SceneRef<engine::Label> AlertText{this, "AlertText"};
  // The banners of the days, the infinity mode, conquests and dungeons.
  SceneRef<engine::Label> InfoAlertText{this, "InfoAlertText"}, InfoAlertInfiText{this, "InfoAlertInfiText"},
      InfoAlertConquerText{this, "InfoAlertConquerText"}, InfoAlertDgText{this, "InfoAlertDgText"};

 private:
  void Ask(std::string_view title, std::string_view content, OkCancelDelegate ok, OkCancelDelegate cancel);
};

}  // namespace drask
