#include "game/session/QuitController.h"

#include "engine/object/Show.h"
#include "engine/ui/Interface.h"
#include "game/core/ShowText.h"
#include "game/session/DataController.h"
#include "game/text/Lang.h"
#include "game/ui/Curtain.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kSecondPressSeconds = 3;  // of game time: a paused game waits for an answer

}  // namespace

void QuitController::OnStart() {
  if (quitBtn) quitBtn->Bind([this] { Quit(); });
  if (cancelBtn) cancelBtn->Bind([this] { CancelQuit(); });
  Interface::Instance()->onBack.Add(object, [this] { Back(); });
}

void QuitController::Back() {
  if (Curtain::Instance()->IsDown()) return;  // the question would lie unseen below it
  if (!clickedBefore && PanelStack::Instance()->Back()) return;
  if (clickedBefore) return Quit();
  clickedBefore = true;
  const Lang& lang = Lang::Get();
  ShowText(Title, lang.Quit());
  ShowText(Content, lang.QuitContent());
  ShowText(QuitText, lang.Quit());
  ShowText(CancelText, lang.Cancel());
  Show(quitobject);
  DataController::Instance()->LocalMainSave();
  Start(quitingTimer());
}

Routine QuitController::quitingTimer() {
  co_await Seconds(kSecondPressSeconds);
  Hide(quitobject);
  clickedBefore = false;
}

void QuitController::CancelQuit() {
  StopAll();
  clickedBefore = false;
  Hide(quitobject);
}

}  // namespace drask
