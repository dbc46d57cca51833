#include "engine/routine/Worker.h"

namespace engine {

void Worker::Add(Job job, bool isUrgent) {
  {
    const std::lock_guard lock(mutex_);
    jobs_.insert(isUrgent ? jobs_.begin() : jobs_.end(), std::move(job));
  }
  if (!thread_.joinable()) thread_ = std::jthread([this](std::stop_token stop) { Work(stop); });
  wakeUp_.notify_one();
}

void Worker::Work(std::stop_token stop) {
  std::unique_lock lock(mutex_);
  while (wakeUp_.wait(lock, stop, [&] { return !jobs_.empty(); }) && !stop.stop_requested()) {
    Job job = std::move(jobs_.front());
    jobs_.pop_front();
    lock.unlock();
    const bool hasMore = job();
    if (!hasMore) job = {};  // destroyed without the lock: it may be large
    lock.lock();
    if (hasMore) jobs_.push_back(std::move(job));
  }
}

}  // namespace engine
