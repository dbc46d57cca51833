// Stands in for a sound server that hangs: SDL writes the samples into a pipe that is never read, and blocks.
#include <SDL.h>
#include <fcntl.h>
#include <signal.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/audio/Loudspeakers.h"
#include "engine/sound/AudioChannel.h"

using namespace engine;

namespace {

class LoudspeakersTest : public testing::Test {
 protected:
  void SetUp() override {
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "disk");
  }
  void TearDown() override { std::filesystem::remove(pipe); }

  static void ExpectNoDelay() {
    const auto start = std::chrono::steady_clock::now();
    std::unique_ptr<AudioOutput> loudspeakers = OpenLoudspeakers();
    ASSERT_TRUE(loudspeakers);
    loudspeakers->Stop(AudioChannel());
    loudspeakers.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
  }

  const std::filesystem::path pipe =
      std::filesystem::temp_directory_path() / fmt::format("drask-sound-{}", getpid());
};

TEST_F(LoudspeakersTest, ASoundServerThatHangsAtTheStartDoesNotDelayTheGame) { ExpectNoDelay(); }

TEST_F(LoudspeakersTest, ASoundServerThatHangsLaterDoesNotDelayTheGame) {
  const int reader = open(pipe.c_str(), O_RDWR | O_NONBLOCK);
  ASSERT_GT(fcntl(reader, F_SETPIPE_SZ, 4096), 0);  // a buffer smaller than the first samples
  ExpectNoDelay();
  // At the program's end, the C library waits for threads that still write into a file.
  signal(SIGPIPE, SIG_IGN);
  close(reader);
}

}  // namespace
