// An animation state machine: it has parameters, named states with a length, transitions, and events at
// certain moments of a state. Figures and panels read their pose from its state. It runs without a window,
// too.
#pragma once

#include "engine/object/Object.h"

namespace engine {

struct AnimatorState {
  std::string name;
  float length = 1;  // seconds at speed 1
  bool loops = false;
  std::string nextState{};       // the state after this one; empty: stays on the last pose
  std::string speedParameter{};  // a float parameter that scales this state's speed, if any
  struct Event {
    float progress = 0;  // of the state's length, 0 … 1
    std::string name;    // passed to onEvent
  };
  std::vector<Event> events{};
};

// Leads from one state to another (an empty `from` means any state) while the bool parameter equals `value`,
// or when the trigger is set. The first transition that applies is taken, and resets its trigger.
struct AnimatorTransition {
  std::string from, to, parameter;
  bool value = true;
};

// Shared by every animator of a kind; lives as long as the program.
struct AnimatorPlan {
  std::vector<std::string> bools, triggers, floats;  // floats begin at 1
  std::vector<AnimatorState> states;                 // the first is the initial one
  std::vector<AnimatorTransition> transitions;
};

class Animator : public Component {
 public:
  explicit Animator(const AnimatorPlan& plan) { SetPlan(plan); }
  Animator() = default;  // without a plan: no states, and it stores any parameter

  float speed = 1;        // 0 freezes the pose
  bool realTime = false;  // for panels: runs on while the game is paused. Set it before the first frame

  // SetBool also sets a trigger, if `name` is one. An unknown name does nothing.
  void SetBool(const Tag& name, bool value);
  void SetTrigger(const Tag& name);
  void ResetTrigger(const Tag& name);
  void SetFloat(const Tag& name, float value);
  bool GetBool(const Tag& name) const;
  float GetFloat(const Tag& name) const;

  void Play(const Tag& state);  // at once, from its beginning
  void Reset();                 // resets the speed, all parameters and the state
  const Tag& State() const;
  bool IsInState(const Tag& state) const { return State() == state; }
  // How much of the state has passed, 0 … 1; each finished loop adds 1.
  float StateProgress() const;

  // Listeners stay when the object goes through the pool.
  std::vector<std::function<void(const Tag& event)>> onEvent;
  std::vector<std::function<void(const Tag& state)>> onEnter;

  void SetPlan(const AnimatorPlan& plan);

  void OnStep() override;  // units advance by steps: their hits don't depend on the frame rate
  void OnFrame() override;
  void OnEnable() override;  // restarts in the first state; resets triggers, but no other parameters
  void OnReuse() override { Reset(); }

 private:
  struct CompiledPlan;
  struct ParameterValue {
    Tag name;
    float value = 0;
    bool isTrigger = false;
  };
  static const CompiledPlan* Compile(const AnimatorPlan& plan);
  ParameterValue& Parameter(const Tag& name);
  void Begin(int state);
  void Enter(int state);  // as Begin, and calls onEnter
  bool TakeTransition();
  bool CallEventListeners();
  void Advance(float seconds);

  const CompiledPlan* plan_ = nullptr;  // with indices in place of names; shared by all animators of a kind
  std::vector<ParameterValue> parameters_;
  int state_ = 0;
  uint32_t enteredStates_ = 0;  // number of states entered so far: shows if a listener has changed the state
  size_t nextEvent_ = 0;
  float loopTime_ = 0;     // position in this loop of the state, in seconds at speed 1
  int finishedLoops_ = 0;  // of the current state
};

}  // namespace engine
