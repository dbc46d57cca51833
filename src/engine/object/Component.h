// One behaviour of an object. The world calls the On… functions; a game class overrides those it needs.
#pragma once

#include "engine/object/Ref.h"
#include "engine/routine/Routine.h"

namespace engine {

class Object;
class World;

class Component {
 public:
  Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;
  virtual ~Component() = default;

  // The object that carries this component; set before any call-back.
  Object* object = nullptr;

  // The component's own switch. Its object may be active while the component is off, and the other way round.
  bool enabled() const { return enabled_; }
  void SetEnabled(bool on);
  bool IsActiveAndEnabled() const;

  // Creation steps of one scene or template run in this order, lowest first; equal ones as they were added.
  virtual int CreationOrder() const { return 0; }

  virtual void OnCreate() {}  // once; siblings may be looked up, the whole scene exists
  virtual void OnEnable() {}  // at each activation, also out of the pool; the first comes before OnStart
  virtual void OnStart() {}   // once, before the first step or frame
  virtual void OnStep() { steps_ = false; }    // each simulation step, if overridden
  virtual void OnFrame() { frames_ = false; }  // once per drawn frame, after the steps
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  virtual void OnPause(bool /*paused*/) {}
  virtual void OnFocus(bool /*focused*/) {}
  virtual void OnQuit() {}
  virtual void OnTriggerEnter(Object& /*other*/) {}  // once per entry
  virtual void OnTriggerExit(Object& /*other*/) {}   // once per exit
  // For pooled objects: OnRemember stores what the template set, OnReuse restores it before the next use.
  virtual void OnRemember() {}
  virtual void OnReuse() {}

  // Runs to the first co_await at once. Ends when the object is deactivated or destroyed.
  RoutineHandle Start(Routine routine);
  void StopAll();
  // Calls `call` once after some game time, also while the object is inactive, but not after its life.
  void After(float seconds, std::function<void()> call);

  uint32_t LifeSlot() const;

 private:
  friend class Object;
  friend class World;

  bool enabled_ = true;
  bool authoredEnabled_ = true;
  bool created_ = false;
  bool started_ = false;
  bool running_ = false;  // has been enabled and not disabled since
  bool steps_ = true;     // false once the base's OnStep has run: the class doesn't override it
  bool frames_ = true;    // the same for OnFrame
  int stepIndex_ = -1;
  int frameIndex_ = -1;
};

}  // namespace engine
