// A background thread for work that would hold up a frame. Its jobs take turns, piece by piece.
#pragma once

#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

class Worker {
 public:
  using Job = std::function<bool()>;  // does one piece, returns whether more is left; must own what it reads

  // The thread starts with the first job. The destructor waits for the end of one piece, not of all jobs.
  // The first piece of an urgent job is the next to be done; its other pieces take turns with the other jobs.
  void Add(Job job, bool isUrgent = false);

 private:
  void Work(std::stop_token stop);

  std::mutex mutex_;
  std::condition_variable_any wakeUp_;
  std::deque<Job> jobs_;
  std::jthread thread_;
};

}  // namespace engine
