// Conversations: a speaker's name and portrait, and a line that is typed out. A tap completes the line, the
// next tap shows the next line.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class DialogManager : public engine::Component {
 public:
  static DialogManager* Instance() { return engine::World::Single<DialogManager>("DialogManager"); }

  // PlayingSkipping: the player has tapped, and the dialog hasn't reacted yet.
  enum class State : uint8_t { NotInitialized, Playing, PlayingSkipping, Completed };
  // The kind of dialog, which selects the script. The very first lesson waits for a tap after each line;
  // other dialogs go on by themselves.
  enum Case : uint8_t { kConquestStart, kConquestEnd, kFirstLesson, kLesson };

  // Set by the scene.
  engine::Ref<engine::Object> DialoguePanel, ContinueIcon;
  // Parts of DialoguePanel: speechPanel is the box with the portrait and the text; the shade is a dark strip
  // behind it, shown while the box is at the bottom.
  engine::Ref<engine::Object> speechPanel, shade;
  engine::Ref<engine::Button> QuitDialogBtn;
  engine::Ref<engine::Label> HeroName, uiText;
  engine::Ref<engine::Image> HeroFig;
  std::array<engine::Picture, 6> talkerImg, guideImg;  // speakers in conquests, and in lessons
  std::function<void()> onConquerClear;  // called after a conquest and its dialog, if there is one

  State state = State::NotInitialized;

  int line = 0;  // index of the current line

  // Shows dialog number `dNum` of the kind `dCase` (a Case), and ends a running one. A lesson's dialog closes
  // by itself; a conquest's stays until its button is pressed.
  engine::RoutineHandle DialogStarter(int dNum, int dCase);
  void Skip();  // a tap on the panel
  void Back();  // Escape: like a tap, or closes a finished dialog
  // Puts speechPanel at the upper edge of the screen, where it doesn't cover what the dialog is about. The
  // next dialog starts at the lower edge again.
  void MoveToUpperEdge();
  void QuitDialog();

  void OnStart() override;

 private:
  void MoveToLowerEdge();
  engine::Routine DialogStart(int dNum, int dCase);
  engine::Routine PauseAfterLine(bool waitsForTap);  // ends at a tap, or by itself unless `waitsForTap`
  bool TakeTap();                                    // whether the player has tapped since the last call

  engine::RoutineHandle dialogueCor_;
  bool isConquerClear_ = false;  // the dialog after a conquest is open
};

}  // namespace drask
