// Work that spreads over frames: a coroutine that waits with co_await and is resumed by the scheduler.
//
//   Routine Volley(Ref<Object> target, int shots) {     // parameters by value; never a capturing lambda
//     for (int i = 0; i < shots; ++i) { Fire(target); co_await Seconds(0.2f); }
//   }
//
// Awaitables: Seconds(s) in game time, NextStep() for game logic that checks repeatedly, NextFrame() for
// visuals, RealSeconds(s), or another Routine, which is stopped with its caller.
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

#include "engine/object/Ref.h"
#include "engine/object/Tag.h"

namespace engine {

class Clock;
class Component;
class Object;
class Routines;

struct Wait {
  enum class Kind : uint8_t { Frame, Step, Game, Real } kind = Kind::Frame;
  float seconds = 0;
  bool EndsOnStep() const { return kind == Kind::Step || kind == Kind::Game; }
};
inline Wait NextFrame() { return {}; }
inline Wait NextStep() { return {Wait::Kind::Step}; }
inline Wait Seconds(float seconds) { return {Wait::Kind::Game, seconds}; }
inline Wait RealSeconds(float seconds) { return {Wait::Kind::Real, seconds}; }

struct RoutineRun;  // one started routine with the routines it waits for

class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Coroutine = std::coroutine_handle<promise_type>;

  struct promise_type {
    RoutineRun* run = nullptr;
    Coroutine caller;  // the routine that waits for this one

    static void* operator new(size_t size);
    static void operator delete(void* memory, size_t size);

    struct FinalAwaiter {
      bool await_ready() noexcept { return false; }
      std::coroutine_handle<> await_suspend(Coroutine ended) noexcept;
      void await_resume() noexcept {}
    };
    struct WaitAwaiter {
      Wait wait;
      bool await_ready() { return false; }
      void await_suspend(Coroutine waiting);
      void await_resume() {}
    };
    struct RoutineAwaiter {
      Coroutine callee;
      bool await_ready() { return !callee || callee.done(); }
      std::coroutine_handle<> await_suspend(Coroutine waiting);
      void await_resume() {}
    };

    Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
    std::suspend_always initial_suspend() { return {}; }
    FinalAwaiter final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
    WaitAwaiter await_transform(Wait wait) { return {wait}; }
    RoutineAwaiter await_transform(const Routine& other) { return {other.coroutine_}; }
  };

  Routine() = default;
  explicit Routine(Coroutine coroutine) : coroutine_(coroutine) {}
  Routine(Routine&& other) noexcept : coroutine_(std::exchange(other.coroutine_, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(coroutine_, other.coroutine_);
    return *this;
  }
  ~Routine() {
    if (coroutine_) coroutine_.destroy();
  }

 private:
  friend class Routines;
  Coroutine coroutine_;
};

// Identifies a started routine, also after its end. The handle can be copied.
class RoutineHandle {
 public:
  bool IsRunning() const;

 private:
  friend class Routines;
  uint32_t slot_ = 0;
  uint32_t generation_ = 0;
};

struct RoutineOptions {
  Tag tag{};
  Ref<Object> owner{};  // the routine ends when this object is deactivated or destroyed
};

// The scheduler. The static functions act on the current world.
class Routines {
 public:
  Routines();
  ~Routines();

  // Starts the routine at once: it runs to its first wait before this function returns.
  static RoutineHandle Run(Routine routine, const RoutineOptions& options = {});
  // With these two functions, at most one routine runs under a handle: while it runs, RunUnlessRunning drops
  // the new one, and Replace stops the old one.
  static void RunUnlessRunning(RoutineHandle& handle, Routine routine, const RoutineOptions& options = {});
  static void Replace(RoutineHandle& handle, Routine routine, const RoutineOptions& options = {});

  // A routine may kill itself or its own tag: it runs to its next wait and never resumes.
  static void Kill(const Tag& tag);
  static void Kill(const RoutineHandle& handle);
  static void Pause(const RoutineHandle& handle);
  static void Resume(const RoutineHandle& handle);

  // Calls `callback` once after some game time, also if the owner is inactive then, but not if it was
  // destroyed or returned to the pool.
  static void After(float seconds, Ref<Object> owner, std::function<void()> callback);

  size_t Count() const { return runs_.size(); }

 private:
  friend class Component;
  friend class Object;
  friend class RoutineHandle;
  friend class World;
  struct LaterCall {
    double due;         // game seconds since the start
    Ref<Object> owner;  // the call is dropped once this is destroyed or returned to the pool
    std::function<void()> callback;
  };

  RoutineHandle Launch(Routine routine, const RoutineOptions& options, Component* component);
  RoutineRun* Find(const RoutineHandle& handle) const;
  void Step();
  void Advance(const Clock& clock);
  void RunToNextWait(RoutineRun& run);
  void End(RoutineRun& run);
  template <class F>
  void EndWhere(F&& matches);
  void EndOwnedBy(const Object& owner);
  void EndOwnedBy(const Component& component);

  std::vector<std::unique_ptr<RoutineRun>> slots_;
  std::vector<uint32_t> freeSlots_;
  std::vector<RoutineRun*> runs_;  // in the order of their start; ended ones are removed once a frame
  std::vector<LaterCall> laterCalls_;
};

}  // namespace engine
