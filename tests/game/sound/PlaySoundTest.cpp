// Sounds that animations and effects play.
#include "game/session/SessionTest.h"
#include "game/sound/ParticleSoundEffect.h"
#include "game/sound/PlaySound.h"

using namespace drask;

namespace {

const engine::AnimatorPlan kPlan{
    .triggers = {"cast"},
    .states = {{.name = "idle", .loops = true}, {.name = "cast", .length = 0.1f, .nextState = "idle"}},
    .transitions = {{"", "cast", "cast"}}};

TEST_F(SessionTest, AnAnimationStatePlaysItsSoundAfterItsDelay) {
  Start();
  Pass(0.1f);
  auto& figure = world->Root().AddChild("Figure");
  auto& animator = figure.Add<engine::Animator>(kPlan);
  auto& sounds = figure.Add<PlaySound>("cast");
  sounds.c = "Cast1";
  sounds.delayC = 0.3f;
  Pass(0.1f);
  const auto& skills = SoundManager::Instance()->efxSource11;

  animator.SetTrigger("cast");
  Pass(0.2f);
  EXPECT_FALSE(skills.IsPlaying());
  Pass(0.3f);
  EXPECT_TRUE(skills.IsPlaying());
}

TEST_F(SessionTest, AnEffectsSoundIsHeardTheFirstTimeOnly) {
  Start();
  Pass(0.1f);
  const auto& channel = SoundManager::Instance()->efxSource2;
  auto& effect = world->Root().AddChild("Effect");
  effect.Add<ParticleSoundEffect>().SoundEffect = "Splash";
  Pass(0.1f);
  EXPECT_TRUE(channel.IsPlaying());
  Pass(5);
  effect.SetActive(false);
  effect.SetActive(true);
  Pass(0.1f);
  EXPECT_FALSE(channel.IsPlaying());
}

}  // namespace
