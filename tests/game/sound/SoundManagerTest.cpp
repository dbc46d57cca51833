// Which sounds a player hears when much happens at once.
#include "engine/sound/AudioOutput.h"
#include "game/core/Options.h"
#include "game/session/SessionTest.h"
#include "game/sound/SoundManager.h"

using namespace drask;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// Records the sounds that a player would hear.
class Listener : public engine::AudioOutput {
 public:
  void Play(const engine::AudioChannel&, const engine::SoundDefinition& score, bool isLooping,
            float volume) override {
    heard.push_back(fmt::format("{}{} {:g}", score.name, isLooping ? " loop" : "", volume));
  }
  void PlayOneShot(const engine::AudioChannel&, const engine::SoundDefinition& score, float volume) override {
    heard.push_back(fmt::format("{} {:g}", score.name, volume));
  }
  void Stop(const engine::AudioChannel&) override {}
  void Pause(bool isPaused) override { heard.push_back(isPaused ? "held" : "on"); }

  std::vector<std::string> heard;
};

class SoundManagerTest : public SessionTest {
 protected:
  void SetUp() override {
    auto device = std::make_unique<Listener>();
    listener = device.get();
    engine::AudioOutput::SetDevice(std::move(device));
    Start();
    sound = SoundManager::Instance();
    Pass(0.1f);
    Heard();
  }
  void TearDown() override {
    world.reset();
    engine::AudioOutput::SetDevice(nullptr);
  }

  std::vector<std::string> Heard() { return std::exchange(listener->heard, {}); }

  Listener* listener = nullptr;
  SoundManager* sound = nullptr;
};

TEST_F(SoundManagerTest, AThirdDeathInOneMomentIsSilent) {
  for (int i = 0; i < 3; ++i) sound->SPlayEnemyDeath1();
  EXPECT_THAT(Heard(), ElementsAre("enemyDeath1 1", "enemyDeath1 1"));
  Pass(3);
  sound->SPlayEnemyDeath1();
  EXPECT_THAT(Heard(), ElementsAre("enemyDeath1 1"));
}

TEST_F(SoundManagerTest, ADeathSoundOnTheSecondChannelUsesTheSecondVolume) {
  sound->SPlayPortal();
  sound->EnemyDeathSound("manDeath", 0.25f);
  EXPECT_THAT(Heard(), ElementsAre("Portal loop 1", "manDeath 0.25"));
}

TEST_F(SoundManagerTest, EachButtonPressPlaysOneSound) {
  auto& button = world->Root().AddChild("Button").Add<engine::Button>();
  const auto press = [&] {
    button.OnPress({});
    button.OnRelease({}, true);
  };
  press();
  EXPECT_THAT(Heard(), IsEmpty()) << "a button without an action must be silent";
  button.Bind([] {});
  press();
  EXPECT_THAT(Heard(), ElementsAre("UI1 0.5"));
  button.Bind([this] { sound->SChangeDeck(); });
  press();
  EXPECT_THAT(Heard(), ElementsAre("ChangeDeck 1"));
}

TEST_F(SoundManagerTest, OnlyTroopUpgradeSoundsStopThePortalLoop) {
  sound->SPlayPortal();
  Heard();
  sound->SPlayCastleUp();
  EXPECT_THAT(Heard(), IsEmpty());
  sound->SPlayFrontTroopUp();
  EXPECT_THAT(Heard(), ElementsAre("FrontTroopUp 1"));
  Pass(5);
  EXPECT_FALSE(sound->efxSource3.IsPlaying());

  sound->SPlayPortal();
  sound->SPlayArhcerUp();
  Pass(5);
  EXPECT_FALSE(sound->efxSource3.IsPlaying());
}

TEST_F(SoundManagerTest, TwelveArrowShotsPlayOneSound) {
  for (int shot = 0; shot < 12; ++shot) {
    EXPECT_THAT(Heard(), IsEmpty());
    sound->SPlayArrow();
    Pass(0.5f);
  }
  EXPECT_THAT(Heard(), ElementsAre("Arrows 0.1"));
}

// Every twelfth counted shot plays a sound.
TEST_F(SoundManagerTest, StopArrowSoundForgetsOnlyTheLatestShot) {
  for (int shot = 0; shot < 11; ++shot) sound->SPlayArrow();
  sound->StopArrowSound();
  Pass(0.5f);
  sound->SPlayArrow();
  Pass(0.5f);
  EXPECT_THAT(Heard(), IsEmpty());
  sound->SPlayArrow();
  EXPECT_THAT(Heard(), ElementsAre("Arrows 0.1"));
}

TEST_F(SoundManagerTest, EnteringTheTownAgainRestartsTheTimerOfTheBirdSounds) {
  sound->Sbirds();
  Pass(1.5f);
  sound->Sbirds();
  Pass(1.5f);
  EXPECT_THAT(Heard(), IsEmpty());
  Pass(16);
  EXPECT_THAT(Heard(), ElementsAre("Birds 0.3", "Birds 0.3"));
  sound->SbirdsStop();
  Pass(20);
  EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(SoundManagerTest, SoundSequencesRunOnTheGameClock) {
  sound->ArrowRainSound();
  world->clock.SetScale(0);
  Pass(2);
  EXPECT_THAT(Heard(), IsEmpty());
  world->clock.SetScale(2);
  Pass(0.6f);
  EXPECT_EQ(Heard().size(), 8u);
}

TEST_F(SoundManagerTest, MoneyAndPlayerLevelsAreHeard) {
  wallet->EarnMithril2(5.0f);
  wallet->EarnGem(5);
  levels->EarnExp(1000);  // a level, which pays gems, too
  EXPECT_THAT(Heard(), ElementsAre("GetCoin 1", "GetGem 1", "GetGem 1", "UserLevelUp 0.5"));
}

TEST_F(SoundManagerTest, VictoryIsHeardWithTheMusicOff) {
  SoundManager::isBGMOn = false;
  sound->PlayTownBGM();
  sound->DgBGMSound(1);
  sound->TriumphSound();
  SoundManager::isBGMOn = true;
  EXPECT_THAT(Heard(), ElementsAre("Triumph 0.3"));
  sound->DgBGMSound(7);
  EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(SoundManagerTest, SwitchingTheSoundOnResumesTheMusicButNotTheEffects) {
  sound->PlayTownBGM();
  sound->SoundToggle();
  EXPECT_EQ(Options::Instance().isSoundOn, 0);
  sound->WheelWindSound();
  Heard();
  sound->SoundToggle();
  EXPECT_THAT(Heard(), ElementsAre("on"));
  EXPECT_TRUE(sound->MainBGMSource.IsPlaying());
  EXPECT_FALSE(sound->efxSource11.IsPlaying());
}

TEST_F(SoundManagerTest, SwitchingTheMusicOnStartsItInTheTownButNotInABattle) {
  flow->shownView = View::Town;
  sound->BGMToggle();
  EXPECT_FALSE(sound->MainBGMSource.IsPlaying());
  sound->BGMToggle();
  EXPECT_THAT(Heard(), ElementsAre("TownBGM loop 0.7"));

  flow->shownView = View::Battle;  // a battle away from the castle that hasn't begun or is over
  sound->BGMToggle();
  sound->BGMToggle();
  EXPECT_TRUE(SoundManager::isBGMOn);
  EXPECT_THAT(Heard(), IsEmpty());
}

TEST_F(SoundManagerTest, TheOptionPanelOffersRetreatInBattlesOnly) {
  auto& retreat = world->Root().AddChild("Retreat").Add<engine::Button>();
  options->WaveQuitBtn = retreat;
  for (const View view : {View::Castle, View::Town, View::Battle}) {
    flow->shownView = view;
    options->InitOptionPanel();
    EXPECT_EQ(retreat.object->IsActive(), view == View::Battle);
  }
}

}  // namespace
