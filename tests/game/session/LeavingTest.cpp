// The player quits the game, minimizes its window, or resizes it.
#include "game/ui/PanelTest.h"
#include "game/ui/PlaySpeed.h"
#include "game/ui/ScreenFade.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

class LeavingTest : public PanelTest {
 protected:
  void Back() { engine::Interface::Instance()->BackKey(); }
  bool IsAsked() { return world->FindByName("Quit") != nullptr; }
};

TEST_F(LeavingTest, TheBackKeySavesAsksAndQuitsTheSecondTime) {
  Play();
  levels->SetDay(7);
  Back();
  EXPECT_TRUE(IsAsked());
  EXPECT_EQ(Stored().day2, 7);
  world->clock.SetScale(2.5f);
  Pass(2.8f);
  EXPECT_TRUE(IsAsked()) << "the quit question closed early at a higher play speed";
  Pass(0.3f);
  EXPECT_FALSE(IsAsked()) << "the quit question must close by itself";

  Back();
  EXPECT_FALSE(world->IsQuitRequested());
  levels->SetDay(8);
  Pass(0.7f);
  Back();
  EXPECT_TRUE(world->IsQuitRequested());
  EXPECT_EQ(Stored().day2, 7) << "only the first press saves";
}

// Quick presses are meant to close panels and the question, not the game.
TEST_F(LeavingTest, QuickPressesOfTheBackKeyNeverQuit) {
  Play();
  dialogs->PopOkPanel("", "!");
  bool wasAsked = false;
  for (int press = 0; press < 30; ++press) {
    Back();
    wasAsked |= IsAsked();
    Pass(press % 2 ? 0.1f : 0.5f);
    ASSERT_FALSE(world->IsQuitRequested()) << press;
  }
  EXPECT_TRUE(wasAsked);
  Pass(4);

  Back();
  for (int i = 0; i < 20; ++i) Pass(0.05f), engine::Interface::Instance()->BackKeyHeld();
  Back();
  EXPECT_FALSE(world->IsQuitRequested()) << "a press right after a held key counts as a quick one";
  Pass(0.7f);
  Back();
  EXPECT_TRUE(world->IsQuitRequested());
}

// If the click on "Cancel" were ignored, a later press of Escape would quit the game.
TEST_F(LeavingTest, CancelClosesTheQuitQuestionRightAfterEscape) {
  Play();
  for (int i = 0; i < 3; ++i) {
    Back();
    ASSERT_TRUE(IsAsked());
    Pass(0.1f);
    Click(*world->FindByName("Cancel"));
    EXPECT_FALSE(IsAsked()) << i;
    Pass(0.1f);
  }
}

TEST_F(LeavingTest, TheQuitQuestionStaysOpenWhileTheGameIsPaused) {
  Play();
  world->clock.SetScale(0);
  Back();
  Pass(10);
  EXPECT_TRUE(IsAsked());
  Press(*world->FindByName("Cancel"));
  EXPECT_FALSE(IsAsked());
  Back();
  EXPECT_TRUE(IsAsked());
  EXPECT_FALSE(world->IsQuitRequested()) << "the cancelled press no longer counts";
}

TEST_F(LeavingTest, TheBackKeyDoesNotQuitDuringAScreenFade) {
  Play();
  ScreenFade::Instance()->RunWhileDark([] {});
  Pass(0.1f);
  Back();
  Pass(0.65f);  // a quicker second press never quits
  ASSERT_TRUE(ScreenFade::Instance()->IsCovering());
  Back();
  EXPECT_FALSE(world->IsQuitRequested());
  Pass(3);
  Back();
  EXPECT_TRUE(IsAsked());
}

// The options would stay open behind the dark overlay, where the player can't close them.
TEST_F(LeavingTest, TheOptionButtonIsIgnoredFromTheFirstFrameOfAScreenFade) {
  Play();
  ScreenFade::Instance()->FadeOut(1);
  Click(*hud->OptionBtn->object);
  EXPECT_FALSE(options->OptionPanel->IsActive());
}

TEST_F(LeavingTest, MinimizingTheWindowPausesTheBattleAndOpensTheOptions) {
  Play();
  flow->isGaming = true;
  flow->shownView = View::Battle;
  PlaySpeed::Instance().playSpeed = 1;
  levels->SetDay(9);
  world->SetWindowMinimized(true);
  EXPECT_TRUE(options->OptionPanel->IsActive());
  EXPECT_EQ(world->clock.Scale(), 0);
  EXPECT_EQ(Stored().day2, 1);
  world->SetWindowMinimized(false);
  Pass(0.3f);
  Press(options->OptionCloseBtn);
  EXPECT_EQ(world->clock.Scale(), 1.5f);

  world->clock.SetScale(0);  // as a lesson does
  for (int i = 0; i < 2; ++i) world->SetWindowMinimized(true), world->SetWindowMinimized(false);
  Pass(0.3f);
  Press(options->OptionCloseBtn);
  EXPECT_FALSE(options->OptionPanel->IsActive());
  EXPECT_EQ(world->clock.Scale(), 0) << "the game must stay paused for the lesson";

  world->clock.SetScale(1.5f);
  for (int i = 0; i < 2; ++i) world->SetWindowMinimized(true), world->SetWindowMinimized(false);
  Pass(0.3f);
  Press(options->OptionCloseBtn);
  EXPECT_EQ(world->clock.Scale(), 1.5f) << "the play speed was lost after the window was minimized twice";
}

TEST_F(LeavingTest, ATallWindowShowsAsMuchOfTheFieldAsAWideOne) {
  Play();
  struct Case {
    glm::vec2 screen;
    float fieldOfView;
  };
  for (const Case& c : {Case{{1280, 960}, 50.93f}, Case{{1280, 720}, 38.2f}, Case{{1950, 900}, 38.2f}}) {
    engine::Interface::Instance()->SetScreen(c.screen);
    Pass(0.1f);
    EXPECT_NEAR(views->MainCamera->fieldOfView, c.fieldOfView, 0.01f);
  }

  engine::Interface::Instance()->SetScreen({1280, 960});
  Pass(0.1f);
  ViewChanges::Instance().FightFinishMoveToCastle(1);
  EXPECT_NEAR(views->MainCamera->fieldOfView, 50.93f, 0.01f) << "a battle must not change the field of view";
  ViewChanges::Instance().ViewChangeFunc(2);
  engine::Interface::Instance()->SetScreen({1280, 720});
  Pass(0.1f);
  EXPECT_NEAR(views->MainCamera->fieldOfView, 48, 0.01f) << "the far view follows the window, too";
}

}  // namespace
}  // namespace drask
