#include "engine/routine/Routine.h"

#include "engine/object/World.h"

namespace engine {

struct RoutineRun {
  Routine outermost;             // the one that was started
  Routine::Coroutine innermost;  // the routine that waits or runs now
  Tag tag;
  const Object* ownerObject = nullptr;
  const Component* component = nullptr;
  Wait wait;                    // its seconds count down
  int64_t waitStartFrame = -1;  // NextFrame and RealSeconds end in a later frame
  uint32_t slot = 0;
  uint32_t generation = 1;
  bool isBusy = false, isPaused = false, isEnded = false;
};

namespace {

// Every shot allocates and frees coroutine frames: freed ones are kept in lists by size.
constexpr size_t kSizeStep = 64, kSizeClasses = 32;
struct MemoryStore {
  std::array<std::vector<void*>, kSizeClasses> freeBlocks;
  ~MemoryStore() {
    for (auto& list : freeBlocks)
      for (void* memory : list) ::operator delete(memory);
  }
};
MemoryStore& Store() {
  static MemoryStore store;
  return store;
}

}  // namespace

void* Routine::promise_type::operator new(size_t size) {
  const size_t sizeClass = (size + kSizeStep - 1) / kSizeStep;
  if (sizeClass >= kSizeClasses) return ::operator new(size);
  auto& freeBlocks = Store().freeBlocks[sizeClass];
  if (freeBlocks.empty()) return ::operator new(sizeClass* kSizeStep);
  void* memory = freeBlocks.back();
  freeBlocks.pop_back();
  return memory;
}

void Routine::promise_type::operator delete(void* memory, size_t size) {
  const size_t sizeClass = (size + kSizeStep - 1) / kSizeStep;
  if (sizeClass >= kSizeClasses) return ::operator delete(memory);
  Store().freeBlocks[sizeClass].push_back(memory);
}

std::coroutine_handle<> Routine::promise_type::FinalAwaiter::await_suspend(Coroutine ended) noexcept {
  const Coroutine caller = ended.promise().caller;
  if (!caller) return std::noop_coroutine();
  ended.promise().run->innermost = caller;
  return caller;
}

void Routine::promise_type::WaitAwaiter::await_suspend(Coroutine waiting) {
  RoutineRun& run = *waiting.promise().run;
  // A wait in game time ends at a step, up to half a step early or late. The next wait is longer or shorter
  // by that difference, so that repeated waits don't drift.
  const bool isRepeated = run.wait.kind == Wait::Kind::Game && wait.kind == Wait::Kind::Game;
  const float roundingError = isRepeated ? run.wait.seconds : 0;
  run.wait = {wait.kind, wait.seconds + roundingError};
  run.waitStartFrame = World::Current().clock.frame;
}

std::coroutine_handle<> Routine::promise_type::RoutineAwaiter::await_suspend(Coroutine waiting) {
  callee.promise().caller = waiting;
  callee.promise().run = waiting.promise().run;
  waiting.promise().run->innermost = callee;
  return callee;
}

Routines::Routines() = default;
Routines::~Routines() = default;

RoutineHandle Routines::Launch(Routine routine, const RoutineOptions& options, Component* component) {
  RoutineHandle handle;
  if (!routine.coroutine_) return handle;
  Object* owner = options.owner;
  if (owner && !owner->IsActive()) return handle;  // an inactive object starts no routines
  if (freeSlots_.empty()) {
    freeSlots_.push_back(static_cast<uint32_t>(slots_.size()));
    slots_.push_back(std::make_unique<RoutineRun>());
  }
  RoutineRun& run = *slots_[freeSlots_.back()];
  run.slot = freeSlots_.back();
  freeSlots_.pop_back();
  run.innermost = routine.coroutine_;
  run.innermost.promise().run = &run;
  run.outermost = std::move(routine);
  run.tag = options.tag;
  run.ownerObject = owner;
  run.component = component;
  run.wait = {};
  run.isPaused = run.isEnded = false;
  if (owner) owner->hasRoutines_ = true;
  runs_.push_back(&run);
  handle.slot_ = run.slot;
  handle.generation_ = run.generation;
  RunToNextWait(run);
  return handle;
}

void Routines::RunToNextWait(RoutineRun& run) {
  run.isBusy = true;
  run.innermost.resume();
  run.isBusy = false;
  if (run.isEnded || run.outermost.coroutine_.done()) End(run);
}

// If a routine ends itself, it still runs until its next wait, and is destroyed then.
void Routines::End(RoutineRun& run) {
  run.isEnded = true;
  if (run.isBusy || !run.outermost.coroutine_) return;
  // Destroys the coroutine on return. Destructors of its local variables may start or stop other routines.
  const Routine endedRoutine = std::move(run.outermost);
}

RoutineRun* Routines::Find(const RoutineHandle& handle) const {
  if (handle.generation_ == 0 || handle.slot_ >= slots_.size()) return nullptr;
  RoutineRun& run = *slots_[handle.slot_];
  return run.generation == handle.generation_ && !run.isEnded ? &run : nullptr;
}

// Game time passes in steps, at any frame rate. A routine resumes at the step nearest to the end of its wait.
void Routines::Step() {
  constexpr float kStep = Clock::kStepSeconds, kHalfStep = kStep / 2;
  for (size_t i = 0, count = runs_.size(); i < count; ++i) {
    RoutineRun& run = *runs_[i];
    if (run.isEnded || run.isPaused || !run.wait.EndsOnStep()) continue;
    run.wait.seconds = std::max(run.wait.seconds - kStep, -kHalfStep);
    if (run.wait.seconds < kHalfStep) RunToNextWait(run);
  }
}

void Routines::Advance(const Clock& clock) {
  const size_t count = runs_.size();
  for (size_t i = 0; i < count; ++i) {
    RoutineRun& run = *runs_[i];
    if (run.isEnded || run.isPaused || run.waitStartFrame == clock.frame || run.wait.EndsOnStep()) continue;
    if (run.wait.kind == Wait::Kind::Real) {
      run.wait.seconds -= clock.realDelta;
      if (run.wait.seconds > 0) continue;
    }
    RunToNextWait(run);
  }
  std::erase_if(runs_, [&](RoutineRun* run) {
    if (!run->isEnded) return false;
    ++run->generation;
    freeSlots_.push_back(run->slot);
    return true;
  });

  for (size_t i = 0, calls = laterCalls_.size(); i < calls; ++i) {
    if (laterCalls_[i].due > clock.now || !laterCalls_[i].callback) continue;
    const auto callback = std::exchange(laterCalls_[i].callback, nullptr);
    if (laterCalls_[i].owner) callback();
  }
  std::erase_if(laterCalls_, [](const LaterCall& call) { return !call.callback || !call.owner; });
}

template <class F>
void Routines::EndWhere(F&& matches) {
  for (size_t i = 0, count = runs_.size(); i < count; ++i)
    if (!runs_[i]->isEnded && matches(*runs_[i])) End(*runs_[i]);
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

void Routines::RunUnlessRunning(RoutineHandle& handle, Routine routine, const RoutineOptions& options) {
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

void Routines::After(float seconds, Ref<Object> owner, std::function<void()> callback) {
  World& world = World::Current();
  world.routines.laterCalls_.push_back({world.clock.now + seconds, owner, std::move(callback)});
}

void Routines::Pause(const RoutineHandle& handle) {
  if (RoutineRun* run = World::Current().routines.Find(handle)) run->isPaused = true;
}

void Routines::Resume(const RoutineHandle& handle) {
  if (RoutineRun* run = World::Current().routines.Find(handle)) run->isPaused = false;
}

bool RoutineHandle::IsRunning() const {
  return World::Exists() && World::Current().routines.Find(*this) != nullptr;
}

}  // namespace engine
