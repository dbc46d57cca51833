#include "game/session/QuitController.h"

#include "engine/object/Show.h"
#include "engine/ui/Interface.h"
#include "game/core/ShowText.h"
#include "game/session/DataController.h"
#include "game/skills/SkillAiming.h"
#include "game/text/Lang.h"
#include "game/ui/Panel.h"
#include "game/ui/ScreenFade.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

// The next press within this time quits. Real seconds, not counted while the game is paused.
constexpr float kQuitQuestionSeconds = 3;
constexpr double kFastPressSeconds = 0.6;  // two presses closer together than this never quit

}  // namespace

void QuitController::OnStart() {
  if (quitBtn) quitBtn->Bind([this] { Quit(); });
  if (cancelBtn) cancelBtn->Bind([this] { CancelQuit(); });
  Interface::Instance()->onBack.Add(object, [this] { Back(); });
  // Each repeat of a held key counts as a press, so that a press right after it is a fast one.
  Interface::Instance()->onBackHeld.Add(object, [this] { NotePress(); });
  PanelStack::Instance()->quitQuestion = quitobject;
}

bool QuitController::NotePress() {
  const double now = object->world.clock.realNow;
  return now - std::exchange(lastPress_, now) < kFastPressSeconds;
}

void QuitController::Back() {
  const bool isFast = NotePress();
  if (ScreenFade::Instance()->IsCovering()) return;  // the fade would hide the question
  if (clickedBefore && isFast) return;
  if (clickedBefore) return Quit();
  // First closes the top panel, or cancels the aiming of a skill.
  if (!PanelStack::Instance()->Back() && !SkillAiming::Instance()->Cancel()) Ask();
}

void QuitController::Ask() {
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
  co_await RealSecondsWhileNotPaused(kQuitQuestionSeconds);
  Hide(quitobject);
  clickedBefore = false;
}

void QuitController::CancelQuit() {
  StopAll();
  clickedBefore = false;
  Hide(quitobject);
}

}  // namespace drask
