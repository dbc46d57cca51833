// A thread of its own for work that would hold up a frame. It does its jobs piece by piece, in turn.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

class Worker {
 public:
  using Job =
      std::function<bool()>;  // does a piece, and tells whether more is left; it must own what it reads

  // The thread starts with the first job. Who lets go of a worker waits for the end of one piece, not of all
  // jobs.
  void Add(Job job, bool isUrgent = false);

 private:
  void Work(std::stop_token stop);

  std::mutex mutex_;
  std::condition_variable_any news_;
  std::deque<Job> jobs_;
  std::jthread thread_;
};

}  // namespace engine
