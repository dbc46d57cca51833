#include "engine/routine/Routine.h"

#include "engine/object/World.h"

namespace engine {

struct RoutineRun {
  Routine top;
  Routine::Frame leaf;  // the innermost routine: the one that waits or runs
  Tag tag;
  const Object* ownerObject = nullptr;
  const Component* component = nullptr;
  Wait wait;
  int64_t waitsSince = -1;  // the frame in which it last ran; it runs at most once per frame
  uint32_t slot = 0;
  uint32_t generation = 1;
  bool busy = false, paused = false, ended = false;
};

namespace {

// Every shot allocates and frees coroutine frames: freed ones are kept in lists by size.
constexpr size_t kSizeStep = 64, kSizeClasses = 32;
struct FrameStore {
  std::array<std::vector<void*>, kSizeClasses> idle;
  ~FrameStore() {
    for (auto& list : idle)
      for (void* memory : list) ::operator delete(memory);
  }
};
FrameStore& Store() {
  static FrameStore store;
  return store;
}

}  // namespace

void* Routine::promise_type::operator new(size_t size) {
  const size_t sizeClass = (size + kSizeStep - 1) / kSizeStep;
  if (sizeClass >= kSizeClasses) return ::operator new(size);
  auto& idle = Store().idle[sizeClass];
  if (idle.empty()) return ::operator new(sizeClass* kSizeStep);
  void* memory = idle.back();
  idle.pop_back();
  return memory;
}

void Routine::promise_type::operator delete(void* memory, size_t size) {
  const size_t sizeClass = (size + kSizeStep - 1) / kSizeStep;
  if (sizeClass >= kSizeClasses) return ::operator delete(memory);
  Store().idle[sizeClass].push_back(memory);
}

std::coroutine_handle<> Routine::promise_type::Finish::await_suspend(Frame ended) noexcept {
  const Frame caller = ended.promise().caller;
  if (!caller) return std::noop_coroutine();
  ended.promise().run->leaf = caller;
  return caller;
}

void Routine::promise_type::Pause::await_suspend(Frame waiting) {
  RoutineRun& run = *waiting.promise().run;
  // The rest of the last wait is added, so that repeated waits don't drift.
  const bool isRepeated = run.wait.kind == Wait::Kind::Game && wait.kind == Wait::Kind::Game;
  const float left = isRepeated ? run.wait.seconds : 0;
  run.wait = {wait.kind, wait.seconds + left};
  run.waitsSince = World::Current().clock.frame;
}

std::coroutine_handle<> Routine::promise_type::Call::await_suspend(Frame waiting) {
  callee.promise().caller = waiting;
  callee.promise().run = waiting.promise().run;
  waiting.promise().run->leaf = callee;
  return callee;
}

Routines::Routines() = default;
Routines::~Routines() = default;

RoutineHandle Routines::Launch(Routine routine, const RoutineOptions& options, Component* component) {
  RoutineHandle handle;
  if (!routine.frame_) return handle;
  Object* owner = options.owner;
  if (owner && !owner->IsActive()) return handle;  // an inactive object starts none
  if (free_.empty()) {
    free_.push_back(static_cast<uint32_t>(slots_.size()));
    slots_.push_back(std::make_unique<RoutineRun>());
  }
  RoutineRun& run = *slots_[free_.back()];
  run.slot = free_.back();
  free_.pop_back();
  run.leaf = routine.frame_;
  run.leaf.promise().run = &run;
  run.top = std::move(routine);
  run.tag = options.tag;
  run.ownerObject = owner;
  run.component = component;
  run.wait = {};
  run.paused = run.ended = false;
  if (owner) owner->hasRoutines_ = true;
  running_.push_back(&run);
  handle.slot_ = run.slot;
  handle.generation_ = run.generation;
  RunToNextWait(run);
  return handle;
}

void Routines::RunToNextWait(RoutineRun& run) {
  run.busy = true;
  run.leaf.resume();
  run.busy = false;
  if (run.ended || run.top.frame_.done()) End(run);
}

// A routine that ends itself first runs to its next co_await.
void Routines::End(RoutineRun& run) {
  run.ended = true;
  if (run.busy || !run.top.frame_) return;
  const Routine last = std::move(run.top);  // destroyed last: its locals may start or stop others
}

RoutineRun* Routines::Find(const RoutineHandle& handle) const {
  if (handle.generation_ == 0 || handle.slot_ >= slots_.size()) return nullptr;
  RoutineRun& run = *slots_[handle.slot_];
  return run.generation == handle.generation_ && !run.ended ? &run : nullptr;
}

// Game time passes in steps, at any frame rate. A routine resumes at the step nearest to the end of its wait.
void Routines::Step() {
  constexpr float kStep = Clock::kStepSeconds, kHalf = kStep / 2;
  for (size_t i = 0, count = running_.size(); i < count; ++i) {
    RoutineRun& run = *running_[i];
    if (run.ended || run.paused || !run.wait.EndsOnStep()) continue;
    run.wait.seconds = std::max(run.wait.seconds - kStep, -kHalf);
    if (run.wait.seconds < kHalf) RunToNextWait(run);
  }
}

void Routines::Advance(const Clock& clock) {
  const size_t count = running_.size();
  for (size_t i = 0; i < count; ++i) {
    RoutineRun& run = *running_[i];
    if (run.ended || run.paused || run.waitsSince == clock.frame || run.wait.EndsOnStep()) continue;
    if (run.wait.kind == Wait::Kind::Real) {
      run.wait.seconds -= clock.realDelta;
      if (run.wait.seconds > 0) continue;
    }
    RunToNextWait(run);
  }
  std::erase_if(running_, [&](RoutineRun* run) {
    if (!run->ended) return false;
    ++run->generation;
    free_.push_back(run->slot);
    return true;
  });

  for (size_t i = 0, calls = calls_.size(); i < calls; ++i) {
    if (calls_[i].due > clock.now || !calls_[i].run) continue;
    const auto run = std::exchange(calls_[i].run, nullptr);
    if (calls_[i].owner) run();
  }
  std::erase_if(calls_, [](const LaterCall& call) { return !call.run || !call.owner; });
}

template <class F>
void Routines::EndWhere(F&& matches) {
  for (size_t i = 0, count = running_.size(); i < count; ++i)
    if (!running_[i]->ended && matches(*running_[i])) End(*running_[i]);
}

void Routines::EndOwnedBy(const Object& owner) {
  EndWhere([&](const RoutineRun& run) { return run.ownerObject == &owner; });
}

void Routines::EndOwnedBy(const Component& component) {
  EndWhere([&](const RoutineRun& run) { return run.component == &component; });
}

RoutineHandle Routines::Run(Routine routine, const RoutineOptions& options) {
  return World::Current().routines.Launch(std::move(routine), options, nullptr);
}

void Routines::Keep(RoutineHandle& handle, Routine routine, const RoutineOptions& options) {
  if (!handle.IsRunning()) handle = Run(std::move(routine), options);
}

void Routines::Replace(RoutineHandle& handle, Routine routine, const RoutineOptions& options) {
  Kill(handle);
  handle = Run(std::move(routine), options);
}

void Routines::Kill(const Tag& tag) {
  World::Current().routines.EndWhere([&](const RoutineRun& run) { return run.tag == tag; });
}

void Routines::Kill(const RoutineHandle& handle) {
  Routines& routines = World::Current().routines;
  if (RoutineRun* run = routines.Find(handle)) routines.End(*run);
}

void Routines::After(float seconds, Ref<Object> owner, std::function<void()> call) {
  World& world = World::Current();
  world.routines.calls_.push_back({world.clock.now + seconds, owner, std::move(call)});
}

void Routines::Pause(const RoutineHandle& handle) {
  if (RoutineRun* run = World::Current().routines.Find(handle)) run->paused = true;
}

void Routines::Resume(const RoutineHandle& handle) {
  if (RoutineRun* run = World::Current().routines.Find(handle)) run->paused = false;
}

bool RoutineHandle::IsRunning() const {
  return World::Exists() && World::Current().routines.Find(*this) != nullptr;
}

}  // namespace engine
