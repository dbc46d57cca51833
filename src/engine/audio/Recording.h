// A score as samples. It can be heard from its beginning while the studio still plays its end.
#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/audio/Synth.h"

namespace engine {

class Recording {
 public:
  explicit Recording(const Score& score);

  size_t Size() const { return samples_.size(); }
  // Where a loop begins again; what rings on behind it sounds into the next round.
  size_t LoopSize() const { return loop_; }
  size_t Ready() const { return ready_.load(std::memory_order_acquire); }
  Frame At(size_t i) const { return {samples_[i].left * kScale, samples_[i].right * kScale}; }

  void Write(std::span<const Frame> next);

 private:
  static constexpr float kScale = 1 / 32767.0f;
  struct Sample {
    int16_t left, right;
  };
  std::vector<Sample> samples_;
  size_t loop_;
  std::atomic<size_t> ready_ = 0;
};

// Records scores on a thread of its own, each when it is first needed.
class Studio {
 public:
  Studio();
  ~Studio();
  std::shared_ptr<const Recording> Record(const Score& score);

 private:
  struct Job {
    std::unique_ptr<Synth> synth;
    std::weak_ptr<Recording> recording;
  };
  void Work(std::stop_token stop);
  static bool PlayOn(Job& job, std::span<Frame> stretch);

  // Effects are kept for good; a piece of music only while it plays.
  std::map<const Score*, std::shared_ptr<Recording>> effects_;
  std::map<const Score*, std::weak_ptr<Recording>> music_;
  std::mutex mutex_;
  std::condition_variable_any wake_;
  std::deque<Job> jobs_;
  std::jthread worker_;
};

}  // namespace engine
