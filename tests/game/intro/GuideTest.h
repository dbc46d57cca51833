// The game with its tutorial, and a player who follows it.
#pragma once

#include "game/WholeGame.h"
#include "game/intro/DialogManager.h"
#include "game/intro/TutorialManager.h"
#include "game/text/Lang.h"

namespace drask {

class GuideTest : public WholeGame {
 protected:
  void Begin(int step, GameData record = {}) {
    hasTutorial = true;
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
  // Taps through the dialogues until a tip points at something.
  void Listen() {
    for (int i = 0; i < 200 && !Tip().IsShown(); ++i) {
      if (IsTalking()) Tap("Dialogue");
      Pass(0.1f);
    }
  }
  // Expects that this dialogue has just begun: its first words are being typed.
  void ExpectTalk(int dialog) {
    Pass(1);
    ASSERT_TRUE(IsTalking());
    const std::string& said = Dialog().uiText->Text();
    EXPECT_GT(said.size(), 8u);
    EXPECT_TRUE((*Lang::Get().TutorialDialog(dialog))[2].starts_with(said)) << said;
  }
  // Follows the tutorial until it has reached a step.
  bool Learn(int step) {
    return Obey([step] { return Lessons().TutorialStep >= step; });
  }
  template <class F>
  bool Obey(F&& isDone) {
    constexpr const char* kAsked[] = {"Ok", "Follow", "Dialogue", "ChooseHero", "Starter0", "Buy", "Take"};
    return PassUntil(
        [&] {
          if (isDone()) return true;
          for (const char* name : kAsked)
            if (world->FindByName(name)) {
              Tap(name);
              break;
            }
          return isDone();
        },
        400);
  }
};

}  // namespace drask
