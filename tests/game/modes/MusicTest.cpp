// The castle, the town and each kind of battle have their own music, also after the return from a battle.
// Birds sing only in the town.
#include <set>

#include "engine/sound/AudioOutput.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/intro/DialogManager.h"
#include "game/intro/StoryHandler.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/Expedition.h"
#include "game/modes/InfinityDefense.h"
#include "game/modes/TownDefense.h"
#include "game/modes/WorldMapPanel.h"
#include "game/sound/SoundManager.h"
#include "game/ui/ScreenFade.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {
namespace {

using ::testing::ElementsAre;
using ::testing::IsEmpty;

// Knows which music is playing at the moment.
class AudioMonitor : public engine::AudioOutput {
 public:
  using Channel = engine::AudioChannel;
  void Play(const Channel& channel, const engine::SoundDefinition& score, bool isLooping, float) override {
    std::erase_if(sounds_,
                  [&](const Sound& sound) { return sound.channel == &channel && sound.isMainSound; });
    Add({&channel, score.name, true, isLooping ? 1e9 : Now() + score.secondsUntilSilence}, score);
  }
  void PlayOneShot(const Channel& channel, const engine::SoundDefinition& score, float) override {
    Add({&channel, score.name, false, Now() + score.secondsUntilSilence}, score);
  }
  void Stop(const Channel& channel) override {
    std::erase_if(sounds_, [&](const Sound& sound) { return sound.channel == &channel; });
  }
  void Pause(bool) override {}

  std::vector<std::string> Music() const {
    std::vector<std::string> names;
    for (const Sound& sound : sounds_)
      if (sound.end > Now()) names.push_back(sound.name);
    return names;
  }
  bool HasHeard(const std::string& effect) { return heardEffects_.erase(effect) > 0; }

 private:
  struct Sound {
    const Channel* channel;
    std::string name;
    bool isMainSound;  // started by Play, which replaces the channel's previous sound
    double end;
  };
  static double Now() { return engine::World::Current().clock.realNow; }
  void Add(Sound sound, const engine::SoundDefinition& score) {
    constexpr double kLongestEffect = 12;  // seconds
    if (score.secondsUntilSilence > kLongestEffect) sounds_.push_back(std::move(sound));
    heardEffects_.insert(score.name);
  }

  std::vector<Sound> sounds_;
  std::set<std::string> heardEffects_;
};

enum class End { Won, Lost, Left };

class MusicTest : public WholeGame {
 protected:
  void SetUp() override {
    auto device = std::make_unique<AudioMonitor>();
    monitor = device.get();
    engine::AudioOutput::SetDevice(std::move(device));
    GameData record = Day(200);
    record.frontTroopLevel = 60;
    Open(record);
  }
  void TearDown() override {
    world.reset();
    engine::AudioOutput::SetDevice(nullptr);
  }

  static constexpr float kBirdsPause = 16;  // seconds
  void ExpectHome(const char* music, bool hasBirds) {
    monitor->HasHeard("Birds");
    Pass(kBirdsPause);
    EXPECT_THAT(monitor->Music(), ElementsAre(music));
    EXPECT_EQ(monitor->HasHeard("Birds"), hasBirds);
  }
  void ExpectMusic(const std::string& piece) {
    if (piece.empty()) EXPECT_THAT(monitor->Music(), IsEmpty());
    else EXPECT_THAT(monitor->Music(), ElementsAre(piece));
  }
  void Travel(StageId stage) {
    PortalCameraFlight::Instance()->Fly(stage.kind, [stage] { PrepareStage(stage); });
    ASSERT_TRUE(PassUntil([] { return AwayBattleScreen::Instance()->start->IsActive(); }, 10));
    DialogManager::Instance()->QuitDialog();
  }
  // A floor's battles are won one after the other.
  void Win() {
    ASSERT_TRUE(PassUntil(
        [this] {
          if (!ScreenFade::Instance()->IsCovering()) GrantWin(*battles->Running());
          return !battles->Running()->PendingRewards().empty();
        },
        20));
  }
  void Finish(End end) {
    if (end == End::Left) return Battles::Instance().QuitWave();
    if (end == End::Won) Win();
    else Battles::Instance().GameOver();
    Pass(1);
    EXPECT_EQ(monitor->HasHeard("WaveClear"), end == End::Won);
    ExpectMusic(end == End::Won ? "" : "GameOver");
    Battles::Instance().Restart();
  }

  AudioMonitor* monitor = nullptr;
};

TEST_F(MusicTest, EveryPlaceAndBattlePlaysOnlyItsOwnMusic) {
  struct Case {
    const char* name;
    std::function<void()> begin;
    const char* music = "";
    std::vector<End> ends{End::Won, End::Lost, End::Left};
  };
  const auto fight = [this](const Case& c, const std::function<void()>& expectHome) {
    for (const End end : c.ends) {
      SCOPED_TRACE(fmt::format("{}, end {}", c.name, static_cast<int>(end)));
      monitor->HasHeard("Birds");
      c.begin();
      ASSERT_TRUE(battles->Running());
      if (battles->isWaiting()) {
        Pass(kBirdsPause);
        SoundManager::Instance()->BGMToggle();
        ExpectMusic("");
        SoundManager::Instance()->BGMToggle();
        battles->Running()->Start();
      }
      Pass(1);
      ExpectMusic(c.music);
      EXPECT_TRUE(monitor->HasHeard("WaveStart"));
      EXPECT_FALSE(monitor->HasHeard("Birds"));
      Finish(end);
      expectHome();
    }
  };

  const auto expectCastle = [this] { ExpectHome("ArrangeBGM", false); };
  expectCastle();
  fight({"day", [this] { Press(hud->WaveStartBtn); }}, expectCastle);
  fight({"infinity", [] { InfinityDefense::InfiStart(0); }, "", {End::Lost, End::Left}}, expectCastle);

  const auto expectTown = [this] { ExpectHome("TownBGM", true); };
  Press(hud->GoTownBtn);
  expectTown();
  fight({"town", [this] { battles->Prepare<TownDefense>(1).Start(); }}, expectTown);
  OpenWorldMap();
  expectTown();
  const auto march = [this](StageKind kind) { return [this, kind] { Travel({kind, 1}); }; };
  const Case cases[] = {
      {"conquest", march(StageKind::Conquest), "RaidBGM"},
      {"raid", march(StageKind::Raid), "RaidBGM"},
      {"event", march(StageKind::Event), "RaidBGM"},
      {"siege", march(StageKind::Siege), "RaidBGM"},
      {"crypt", march(StageKind::Crypt), "Crypt"},
      {"desert", march(StageKind::Desert), "Desert"},
      {"trial", march(StageKind::Trial), "Infinity"},
      {"fortress", march(StageKind::Fortress), "Fortress"},
      {"bonus floor", march(StageKind::Bonus), "Crypt"},
  };
  for (const Case& c : cases) fight(c, expectTown);
  PanelStack::Instance()->Back();
  Pass(1);  // the button slides in
  Press(hud->GoCastleBtn);
  expectCastle();
}

TEST_F(MusicTest, TheStorysMusicChangesWithItsSecondPage) {
  world->LoadScene(kStoryScene);
  Pass(0.2f);
  const auto* story = world->Find<StoryHandler>();
  ASSERT_TRUE(story);
  for (const char* music : {"MainBGM", "ArrangeBGM", "ArrangeBGM"}) {
    ExpectMusic(music);
    story->pages->ShowStoryContents();
  }
}

}  // namespace
}  // namespace drask
