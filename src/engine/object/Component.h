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

  // Within a scene or template, OnCreate is called for the lowest number first; for equal numbers, in the
  // order in which the components were added.
  virtual int CreationOrder() const { return 0; }

  virtual void OnCreate() {}  // once; all objects and components of the scene exist already
  // At each activation, also after leaving the pool; the first comes before OnStart.
  virtual void OnEnable() {}
  virtual void OnStart() {}  // once, before the first step or frame
  // OnStep is called in each simulation step, OnFrame once per frame, after the steps. When one of these base
  // versions runs, the world stops calling that function for this component.
  virtual void OnStep() { wantsSteps_ = false; }
  virtual void OnFrame() { wantsFrames_ = false; }
  virtual void OnDisable() {}
  virtual void OnDestroy() {}
  virtual void OnPause(bool /*isMinimized*/) {}  // the window is minimized or restored
  virtual void OnFocus(bool /*focused*/) {}
  virtual void OnQuit() {}
  virtual void OnTriggerEnter(Object& /*other*/) {}  // once per entry
  virtual void OnTriggerExit(Object& /*other*/) {}   // once per exit
  // For pooled objects: after an object is built, OnStoreInitialValues stores its values. OnReuse restores
  // them before each further use.
  virtual void OnStoreInitialValues() {}
  virtual void OnReuse() {}

  // Starts a routine, unless the object is inactive. The routine runs to its first wait at once, and ends
  // when the object is deactivated or destroyed.
  RoutineHandle Start(Routine routine);
  void StopAll();  // ends all routines that this component has started
  // Calls `callback` once after some game time, also if the object is inactive then, but not if it was
  // destroyed or returned to the pool.
  void After(float seconds, std::function<void()> callback);

  uint32_t LifeSlot() const;  // the object's index in ObjectSlots, for references

 private:
  friend class Object;
  friend class World;

  bool enabled_ = true;
  bool initiallyEnabled_ = true;  // `enabled_` when the object was built
  bool isCreated_ = false;
  bool isStarted_ = false;
  bool isRunning_ = false;   // from OnEnable until OnDisable
  bool wantsSteps_ = true;   // false once Component::OnStep has run
  bool wantsFrames_ = true;  // the same for OnFrame
  int stepIndex_ = -1;       // in World::stepCalls_; -1: not in it
  int frameIndex_ = -1;      // in World::frameCalls_
};

}  // namespace engine
