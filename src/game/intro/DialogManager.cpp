#include "game/intro/DialogManager.h"

#include "engine/object/Show.h"
#include "game/core/ShowText.h"
#include "game/intro/Typing.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

// The two pause times are only used as a sum; a tap ends the whole pause.
constexpr float kLetterSeconds = 0.05f, kBasePauseSeconds = 0.5f, kExtraPauseSeconds = 2.5f;

// Name, portrait and text of every line, one after another. Called again for each line, since the player may
// have changed the language.
std::optional<std::vector<std::string>> ScriptOf(int dNum, int dCase) {
  const Lang& lang = Lang::Get();
  if (dCase == DialogManager::kConquestStart) return lang.ConquerStartDialog(dNum);
  if (dCase == DialogManager::kConquestEnd) return lang.ConquerEndDialog(dNum);
  return lang.TutorialDialog(dNum);
}

}  // namespace

void DialogManager::OnStart() {
  if (!QuitDialogBtn) return;
  QuitDialogBtn->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    QuitDialog();
  });
}

RoutineHandle DialogManager::DialogStarter(int dNum, int dCase) {
  if (!DialoguePanel || !ScriptOf(dNum, dCase)) {
    if (dCase == kConquestEnd && onConquerClear) onConquerClear();
    return {};
  }
  Routines::Kill(dialogueCor_);
  MoveToLowerEdge();
  return dialogueCor_ = Start(DialogStart(dNum, dCase));
}

Routine DialogManager::DialogStart(int dNum, int dCase) {
  Hide(QuitDialogBtn);
  Show(DialoguePanel);
  state = State::Playing;
  if (dCase == kConquestEnd) {
    isConquerClear_ = true;
    SoundManager::Instance()->TriumphSound();
  }
  const bool isConquestDialog = dCase <= kConquestEnd;
  const auto& portraits = isConquestDialog ? talkerImg : guideImg;
  for (line = 0;; ++line) {
    const auto script = ScriptOf(dNum, dCase);
    const size_t nameIndex = 3 * static_cast<size_t>(line);
    if (!script || nameIndex + 2 >= script->size()) break;
    ShowText(HeroName, (*script)[nameIndex]);
    const size_t portrait = std::strtoul((*script)[nameIndex + 1].c_str(), nullptr, 10);
    if (HeroFig) HeroFig->SetSprite(portraits[std::min(portrait, portraits.size() - 1)]);
    Hide(ContinueIcon);
    co_await Type(uiText, (*script)[nameIndex + 2], kLetterSeconds, [this] { return TakeTap(); });
    const bool isLast = nameIndex + 5 >= script->size();  // + 5: the next line's text
    if (isLast && isConquestDialog) break;
    Show(ContinueIcon);
    co_await PauseAfterLine(/*waitsForTap=*/dCase == kFirstLesson);
  }
  state = State::Completed;
  if (isConquestDialog) Show(QuitDialogBtn);
  else Hide(DialoguePanel);
}

bool DialogManager::TakeTap() {
  if (state != State::PlayingSkipping) return false;
  state = State::Playing;
  return true;
}

Routine DialogManager::PauseAfterLine(bool waitsForTap) {
  for (float elapsed = 0; waitsForTap || elapsed < kBasePauseSeconds + kExtraPauseSeconds;) {
    co_await NextFrame();
    elapsed += RealDeltaUnlessPaused();
    if (TakeTap()) co_return;
  }
}

void DialogManager::MoveToUpperEdge() {
  if (!speechPanel) return;
  Widget::Of(*speechPanel)
      .SetPlacement(place::At(place::Top, {0, -90}, Widget::Of(*speechPanel).Bounds().Size()));
  Hide(shade);
}

void DialogManager::MoveToLowerEdge() {
  if (!speechPanel) return;
  Widget::Of(*speechPanel)
      .SetPlacement(place::At(place::Bottom, {0, 14}, Widget::Of(*speechPanel).Bounds().Size()));
  Show(shade);
}

void DialogManager::Skip() { state = State::PlayingSkipping; }

void DialogManager::Back() {
  QuitDialogBtn && QuitDialogBtn->object->IsActive() ? QuitDialogBtn->Click() : Skip();
}

void DialogManager::QuitDialog() {
  Routines::Kill(dialogueCor_);
  Hide(DialoguePanel);
  ShowText(uiText, "");
  if (std::exchange(isConquerClear_, false) && onConquerClear) onConquerClear();
}

}  // namespace drask
