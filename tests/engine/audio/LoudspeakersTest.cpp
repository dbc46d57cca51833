// A pipe stands in for the sound server: SDL writes the samples into it, and blocks while nobody reads them.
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
    for (SDL_Event event; SDL_PollEvent(&event);) {  // must not wait for the device, either
    }
    loudspeakers->Stop(AudioChannel());
    loudspeakers.reset();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(10));
  }

  const std::filesystem::path pipe =
      std::filesystem::temp_directory_path() / fmt::format("drask-sound-{}", getpid());
};

// Runs first: the devices of the other tests hang until the program ends.
TEST_F(LoudspeakersTest, TheSoundReturnsAfterTheSoundServerHasRestarted) {
  signal(SIGPIPE, SIG_IGN);
  int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  const std::unique_ptr<AudioOutput> loudspeakers = OpenLoudspeakers();
  close(reader);
  std::filesystem::remove(pipe);
  ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);

  reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
  char byte = 0;
  int tries = 100;
  while (read(reader, &byte, 1) != 1 && --tries > 0)
    std::this_thread::sleep_for(std::chrono::milliseconds(100));
  EXPECT_GT(tries, 0);
  close(reader);
}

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
