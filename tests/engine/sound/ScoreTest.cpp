// The text files of music and sounds: notes, patterns, chords and sections.
#include <fstream>

#include "TemporaryFolder.h"
#include "engine/sound/SoundDefinition.h"

using namespace engine;
using ::testing::ElementsAre;
using ::testing::HasSubstr;

namespace {

struct Reading {
  explicit Reading(const std::string& text) : sounds(ReadSoundDefinitions(text, "song", instruments)) {}

  // Each note as "pitch@start".
  std::vector<std::string> Notes(size_t sound = 0) const {
    std::vector<std::string> notes;
    for (const Note& note : sounds.at(sound).notes)
      notes.push_back(fmt::format("{:g}@{:g}", note.pitch, note.start));
    return notes;
  }

  Instruments instruments;
  std::vector<SoundDefinition> sounds;
};

TEST(ScoreTest, ANoteWithoutALengthLastsAsLongAsTheNoteBefore) {
  const Reading song("instrument lute wave=pluck\nsound a tempo=120\nlute C4:1 Eb4+G4 - F#5:0.5 | x\n");
  EXPECT_THAT(song.Notes(), ElementsAre("60@0", "63@0.5", "67@0.5", "78@1.5", "60@1.75"));
  EXPECT_DOUBLE_EQ(song.sounds[0].loopSeconds, 2.0);
}

TEST(ScoreTest, PatternsRepeatAndFollowTheHarmony) {
  const Reading song(
      "instrument harp\nsound a tempo=60\nsection verse 4\nchords Am:2 G\nharp octave=3 1:1 8\nplay verse\n");
  EXPECT_THAT(song.Notes(), ElementsAre("57@0", "69@1", "55@2", "67@3"));
}

TEST(ScoreTest, ChordsMoveToTheNearestTones) {
  const Reading song("instrument pad\nsound a tempo=60\nsection verse 8\nchords C F\npad *:4\nplay verse\n");
  EXPECT_THAT(song.Notes(), ElementsAre("60@0", "64@0", "55@0", "65@4", "57@4", "60@4"));
}

TEST(ScoreTest, ASectionPlaysOnlyTheNamedInstruments) {
  const Reading song(
      "instrument harp\ninstrument drum\nsound a tempo=60\nsection verse 2\nharp C4:2\ndrum ( D4:0.5 )4\n"
      "play verse harp\nplay verse\n");
  EXPECT_THAT(song.Notes(), ElementsAre("60@0", "60@2", "62@2", "62@2.5", "62@3", "62@3.5"));
}

// A folder opens like a file, but can't be read, like a file on a faulty disk.
TEST(ScoreTest, AnUnreadableScoreFileDoesNotStopTheLoadingOfOtherSounds) {
  const TemporaryFolder home;
  for (const char* file : {"ensemble.score", "unreadable.score"})  // the ensemble is read first
    std::filesystem::create_directory(home.path / file);
  std::ofstream(home.path / "one.score") << "instrument harp\nsound a\nharp C4\n";
  EXPECT_EQ(LoadSoundDefinitions(home.path).size(), 1u);
}

// Otherwise a new sound could replace an older one unnoticed.
TEST(ScoreTest, ADuplicateSoundNameIsLogged) {
  const TemporaryFolder home;
  for (const char* file : {"one.score", "two.score"})
    std::ofstream(home.path / file) << "instrument harp\nsound a\nharp C4\n";
  testing::internal::CaptureStderr();
  EXPECT_EQ(LoadSoundDefinitions(home.path).size(), 1u);
  EXPECT_THAT(testing::internal::GetCapturedStderr(), HasSubstr("another \"a\""));
}

TEST(ScoreTest, AnInvalidScoreThrowsAnErrorWithTheReason) {
  const std::pair<const char*, const char*> cases[] = {
      {"instrument harp\nsound a\nharp H4\n", "song:3"},
      {"instrument harp\nsound a\nlyre C4\n", "unknown instrument \"lyre\""},
      {"instrument harp loud=2\n", "loud=2"},
      {"instrument harp\nsound a\nharp ( C4\n", "("},
      {"instrument harp\nsound a\nharp 1 5\n", "chords"},
      {"instrument harp\nsound a\nsection b 4\nharp C4:3\nplay b\n", "3 beats in a section of 4"},
      {"instrument harp volume=nan\n", "not a number"},
  };
  for (const auto& [text, complaint] : cases) {
    try {
      Reading reading(text);
      ADD_FAILURE() << "an invalid score was accepted: " << text;
    } catch (const ScoreError& error) {
      EXPECT_THAT(error.what(), HasSubstr(complaint));
    }
  }
}

}  // namespace
