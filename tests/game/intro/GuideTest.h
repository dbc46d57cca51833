// The game with its lessons, and a player who listens to them.
#pragma once

#include "game/WholeGame.h"
#include "game/intro/DialogManager.h"
#include "game/intro/TutorialManager.h"

namespace drask {

class GuideTest : public WholeGame {
 protected:
  void Begin(int step, GameData record = {}) {
    isGuided = true;
    record.TutorialStep = step;
    Open(record);
  }
  static TutorialManager& Lessons() { return *TutorialManager::Instance(); }
  static LessonTip& Tip() { return *Lessons().TutorialCanvas; }
  static DialogManager& Dialog() { return *DialogManager::Instance(); }
  static bool IsTalking() { return Dialog().DialoguePanel->IsActive(); }

  void Tap(const char* name) {
    if (engine::Object* object = world->FindByName(name)) Press(*object);
  }
  // Taps through what is said, until the guide points at something.
  void Listen() {
    for (int i = 0; i < 200 && !Tip().IsShown(); ++i) {
      if (IsTalking()) Tap("Dialogue");
      Pass(0.1f);
    }
  }
  // Does what he is asked to, until the lessons have come to a step.
  bool Learn(int step) {
    constexpr const char* kAsked[] = {"Ok", "Follow", "Dialogue", "ChooseHero", "Starter0", "Buy", "Take"};
    return PassUntil(
        [&] {
          for (const char* name : kAsked)
            if (world->FindByName(name)) {
              Tap(name);
              break;
            }
          return Lessons().TutorialStep >= step;
        },
        400);
  }
};

}  // namespace drask
