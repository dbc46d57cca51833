// The interface as a whole: its start, the buttons and buildings that the player has unlocked, and its
// language. Each panel has a class of its own.
#pragma once

#include "engine/object/World.h"

namespace drask {

class UIManager : public engine::Component {
 public:
  static UIManager* Instance() { return engine::World::Single<UIManager>("UIManager"); }

  void OnCreate() override;
  void OnStart() override;

  // Shows the buttons and buildings that the player has unlocked, and whether automatic skills are on.
  void ShowUnlocked();

  // For screenshots without the interface.
  void TurnOffUIforDebug1() { ShowHud(false); }
  void TurnOnUIforDebug1() { ShowHud(true); }

  // Updates all fixed captions to the current language.
  void WriteTexts();

 private:
  void ShowHud(bool on);
  void InitUIButtons();  // connects the buttons over several frames; does nothing while that still runs
  engine::Routine _initButtons();

  engine::RoutineHandle _initButtonHandle;
};

}  // namespace drask
