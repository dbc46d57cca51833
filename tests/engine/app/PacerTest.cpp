// Simulates a screen and a clock, and measures how evenly and how soon pictures appear.
#include <random>

#include "engine/app/Pacer.h"

namespace engine {
namespace {

// What the graphics driver makes the game wait for.
enum class Wait { ForThePicture, ForTheOneBefore, WhenDrawingTheNext, Never };

struct Minute {
  double picturesPerSecond;
  int uneven;  // pictures that stayed longer or shorter than most
  double lag;  // seconds from a frame's begin to the screen
};

Minute Simulate(double realRate, int reportedRate, int frameCap, Wait wait, double drawing) {
  constexpr double kSettled = 10, kEnd = kSettled + 60;
  std::mt19937 random(7);
  std::exponential_distribution<double> jitter(1 / 100e-6);
  const auto span = [](double seconds) {
    return std::chrono::duration_cast<Pacer::Moment::duration>(std::chrono::duration<double>(seconds));
  };
  Pacer::Moment now{};
  Pacer pacer(now);
  double lag = 0;
  int pictures = 0;
  std::map<int64_t, int> stays;
  for (int64_t lastRefresh = 0, before = 0; lastRefresh < kEnd * realRate;) {
    const auto refreshTime = [&](int64_t refresh) {
      return std::max(now, Pacer::Moment(span(refresh / realRate)));
    };
    const Pacer::Moment begin = now, free = wait == Wait::WhenDrawingTheNext ? refreshTime(before) : now;
    now = free + span(drawing + jitter(random));
    pacer.SetRates(reportedRate, frameCap);
    now = std::max(now, pacer.WhenToShowFrame()) + span(jitter(random));
    const auto nextRefresh =
        std::ceil(std::chrono::duration<double>(now.time_since_epoch()).count() * realRate);
    before = std::exchange(lastRefresh, std::max(static_cast<int64_t>(nextRefresh), lastRefresh + 1));
    if (wait == Wait::ForThePicture) now = refreshTime(lastRefresh);
    if (wait == Wait::ForTheOneBefore) now = refreshTime(before);
    now = std::max(now, pacer.NextFrame(now, free - begin));
    if (before < kSettled * realRate) continue;
    ++pictures, ++stays[lastRefresh - before];
    lag += lastRefresh / realRate - std::chrono::duration<double>(begin.time_since_epoch()).count();
  }
  const auto fewer = [](const auto& a, const auto& b) { return a.second < b.second; };
  const int usual = std::max_element(stays.begin(), stays.end(), fewer)->second;
  return {pictures / 60.0, pictures - usual, lag / pictures};
}

TEST(PacerTest, FramesAreShownEvenlyAndWithLittleDelay) {
  struct Case {
    double realRate;
    int reportedRate, frameCap;
    Wait wait;
    double picturesPerSecond;
    int uneven;  // at most
  };
  for (const Case& c : {
           Case{60.06, 60, 60, Wait::ForThePicture, 60, 0},
           {59.94, 60, 60, Wait::ForTheOneBefore, 60, 0},
           {60.06, 60, 60, Wait::WhenDrawingTheNext, 60, 0},
           {59.94, 60, 30, Wait::ForThePicture, 30, 0},
           {60.003, 60, 30, Wait::ForTheOneBefore, 30, 20},
           {60.003, 0, 30, Wait::Never, 30, 20},
           {74.97, 75, 60, Wait::ForTheOneBefore, 75, 0},
           {74.97, 75, 30, Wait::ForThePicture, 37.5, 0},
           {143.98, 144, 60, Wait::ForThePicture, 72, 0},
           {143.98, 144, 30, Wait::WhenDrawingTheNext, 28.8, 50},
       }) {
    const Minute minute = Simulate(c.realRate, c.reportedRate, c.frameCap, c.wait, 0.003);
    const std::string name =
        fmt::format("frame cap {} at {} Hz, wait {}", c.frameCap, c.realRate, static_cast<int>(c.wait));
    EXPECT_NEAR(minute.picturesPerSecond, c.picturesPerSecond, 0.2) << name;
    EXPECT_LE(minute.uneven, c.uneven) << name;
    EXPECT_LT(minute.lag, 0.036) << name;
  }
}

TEST(PacerTest, ThePacerDoesNotDelaySlowFrames) {
  EXPECT_NEAR(Simulate(60, 60, 60, Wait::Never, 0.040).picturesPerSecond, 25, 0.2);
  EXPECT_NEAR(Simulate(60, 60, 30, Wait::Never, 0.030).picturesPerSecond, 30, 0.2)
      << "fast enough for a frame cap of 30";
}

}  // namespace
}  // namespace engine
