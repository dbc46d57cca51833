// Conversations: a speaker's name and portrait, and a line that is typed out. A tap completes the line, the
// next one goes on.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class DialogManager : public engine::Component {
 public:
  static DialogManager* Instance() { return engine::World::Single<DialogManager>("DialogManager"); }

  enum class State : uint8_t { NotInitialized, Playing, PlayingSkipping, Completed };
  // Which script a number means. A lesson's first talk waits for a tap after each line; the others go on by
  // themselves after a while.
  enum Case : uint8_t { kConquestStart, kConquestEnd, kFirstLesson, kLesson };

  // Set by the scene.
  engine::Ref<engine::Object> DialoguePanel, ContinueIcon;
  engine::Ref<engine::Object> sheet, foot;  // what is said, and the shade around it
  engine::Ref<engine::Button> QuitDialogBtn;
  engine::Ref<engine::Label> HeroName, uiText;
  engine::Ref<engine::Image> HeroFig;
  std::array<engine::Picture, 6> talkerImg, guideImg;  // of the conquests' scripts, and of the lessons'
  std::function<void()> onConquerClear;                // the last words of a conquest were heard

  State state = State::NotInitialized;

  int line = 0;  // that is being said

  // In the place of whatever was being said. A lesson's talk ends with the panel closed; a conquest's stays
  // until its button is pressed.
  engine::RoutineHandle DialogStarter(int dNum, int dCase);
  void Skip();  // a tap on the panel
  void Back();  // Escape: also leaves what is said to its end
  // Until the next dialog: leaves the lower edge free for what is talked about.
  void StandAbove();
  void QuitDialog();

  void OnStart() override;

 private:
  void StandBelow();
  engine::Routine DialogStart(int dNum, int dCase);
  engine::Routine Rest(bool waitsForTap);  // with the whole line in sight
  bool TakeTap();

  engine::RoutineHandle dialogueCor_;
  bool isConquerClear_ = false;
};

}  // namespace drask
