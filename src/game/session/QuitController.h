// Quits the game by the back key: the first press saves and asks, the next one within three seconds quits.
// Very quick presses never quit: the player only wants to close what is open.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class QuitController : public engine::Component {
 public:
  // Set by the builder.
  engine::Object* quitobject = nullptr;  // the question whether to quit
  engine::Button *quitBtn = nullptr, *cancelBtn = nullptr;
  engine::Label *Title = nullptr, *Content = nullptr, *QuitText = nullptr, *CancelText = nullptr;

  bool clickedBefore = false;  // the question is open

  void CancelQuit();  // closes the question
  void Quit() { engine::World::Current().RequestQuit(); }

  void OnStart() override;

 private:
  bool NotePress();  // true if this press follows the previous one very quickly
  void Back();
  void Ask();
  engine::Routine quitingTimer();

  double lastPress_ = -1;  // real seconds
};

}  // namespace drask
