#include "engine/animation/Animator.h"

#include "engine/object/World.h"
#include "engine/storage/Log.h"

namespace engine {

constexpr float kTimeTolerance = 1e-4f;  // due to rounding, the sum of the steps may end just before an event

struct Animator::CompiledPlan {
  struct Event {
    float time;
    Tag name;
  };
  struct State {
    Tag name;
    float length;
    bool loops;
    int nextState;       // -1: stays in this state
    int speedParameter;  // index of the parameter that scales the speed, or -1
    std::vector<Event> events;
  };
  struct Transition {
    int from, to, parameter;
    bool value;
  };
  std::vector<ParameterValue> parameters;
  std::vector<State> states;
  std::vector<Transition> transitions;

  int StateIndex(const Tag& name) const {
    for (size_t i = 0; i < states.size(); ++i)
      if (states[i].name == name) return static_cast<int>(i);
    return -1;
  }
  int ParameterIndex(const Tag& name) const {
    for (size_t i = 0; i < parameters.size(); ++i)
      if (parameters[i].name == name) return static_cast<int>(i);
    return -1;
  }
};

const Animator::CompiledPlan* Animator::Compile(const AnimatorPlan& plan) {
  static std::unordered_map<const AnimatorPlan*, std::unique_ptr<CompiledPlan>> compiledPlans;
  std::unique_ptr<CompiledPlan>& compiledPlan = compiledPlans[&plan];
  if (compiledPlan) return compiledPlan.get();
  compiledPlan = std::make_unique<CompiledPlan>();
  for (const std::string& name : plan.bools) compiledPlan->parameters.push_back({name, 0, false});
  for (const std::string& name : plan.triggers) compiledPlan->parameters.push_back({name, 0, true});
  for (const std::string& name : plan.floats) compiledPlan->parameters.push_back({name, 1, false});
  for (const AnimatorState& state : plan.states)
    compiledPlan->states.push_back({state.name, std::max(state.length, 0.001f), state.loops, -1, -1, {}});
  for (size_t i = 0; i < plan.states.size(); ++i) {
    const AnimatorState& state = plan.states[i];
    CompiledPlan::State& compiledState = compiledPlan->states[i];
    if (!state.nextState.empty()) compiledState.nextState = compiledPlan->StateIndex(state.nextState);
    if (!state.speedParameter.empty())
      compiledState.speedParameter = compiledPlan->ParameterIndex(state.speedParameter);
    for (const AnimatorState::Event& event : state.events)
      compiledState.events.push_back({event.progress * compiledState.length, event.name});
    std::stable_sort(
        compiledState.events.begin(), compiledState.events.end(),
        [](const CompiledPlan::Event& a, const CompiledPlan::Event& b) { return a.time < b.time; });
  }
  for (const AnimatorTransition& transition : plan.transitions) {
    const int from = transition.from.empty() ? -1 : compiledPlan->StateIndex(transition.from);
    const int to = compiledPlan->StateIndex(transition.to),
              parameter = compiledPlan->ParameterIndex(transition.parameter);
    if (to >= 0 && parameter >= 0 && (transition.from.empty() || from >= 0))
      compiledPlan->transitions.push_back({from, to, parameter, transition.value});
    else
      Log("An animator's way from \"{}\" to \"{}\" by \"{}\" names what is not there.", transition.from,
          transition.to, transition.parameter);
  }
  return compiledPlan.get();
}

void Animator::SetPlan(const AnimatorPlan& plan) {
  plan_ = Compile(plan);
  Reset();
}

void Animator::Reset() {
  speed = 1;
  parameters_ = plan_ ? plan_->parameters : std::vector<ParameterValue>{};
  Begin(0);
}

// Without a plan, a parameter is created when it is first set.
Animator::ParameterValue& Animator::Parameter(const Tag& name) {
  for (ParameterValue& value : parameters_)
    if (value.name == name) return value;
  static ParameterValue unknown;
  return plan_ ? (unknown = {}) : parameters_.emplace_back(ParameterValue{name});
}

void Animator::SetBool(const Tag& name, bool value) { Parameter(name).value = value; }
void Animator::SetFloat(const Tag& name, float value) { Parameter(name).value = value; }
void Animator::SetTrigger(const Tag& name) { Parameter(name).value = 1; }
void Animator::ResetTrigger(const Tag& name) { Parameter(name).value = 0; }

float Animator::GetFloat(const Tag& name) const {
  for (const ParameterValue& value : parameters_)
    if (value.name == name) return value.value;
  return 0;
}
bool Animator::GetBool(const Tag& name) const { return GetFloat(name) != 0; }

void Animator::Play(const Tag& state) {
  const int index = plan_ ? plan_->StateIndex(state) : -1;
  if (index >= 0) Enter(index);
}

const Tag& Animator::State() const {
  static const Tag noState;
  return plan_ && !plan_->states.empty() ? plan_->states[state_].name : noState;
}

float Animator::StateProgress() const {
  if (!plan_ || plan_->states.empty()) return 0;
  return static_cast<float>(finishedLoops_) + loopTime_ / plan_->states[state_].length;
}

void Animator::OnEnable() {
  for (ParameterValue& value : parameters_)
    if (value.isTrigger) value.value = 0;
  Begin(0);
}

// An animator advances either by steps or by frames: Component::OnStep makes the world stop calling OnStep
// for it, and Component::OnFrame does the same for OnFrame.
void Animator::OnStep() {
  if (realTime) return Component::OnStep();
  Advance(object->world.clock.delta);
}

void Animator::OnFrame() {
  if (!realTime) return Component::OnFrame();
  Advance(object->world.clock.realDelta);
}

void Animator::Begin(int state) {
  state_ = state;
  nextEvent_ = 0;
  loopTime_ = 0;
  finishedLoops_ = 0;
  ++enteredStates_;
}

void Animator::Enter(int state) {
  Begin(state);
  for (size_t i = 0; i < onEnter.size(); ++i) onEnter[i](plan_->states[state].name);
}

bool Animator::TakeTransition() {
  for (const CompiledPlan::Transition& transition : plan_->transitions) {
    if (transition.from >= 0 && transition.from != state_) continue;
    ParameterValue& value = parameters_[transition.parameter];
    if (value.isTrigger) {
      if (value.value == 0) continue;
      value.value = 0;
    } else if ((value.value != 0) != transition.value || transition.to == state_) {
      continue;
    }
    Enter(transition.to);
    return true;
  }
  return false;
}

// False if a listener has changed the state.
bool Animator::CallEventListeners() {
  const CompiledPlan::State& state = plan_->states[state_];
  const uint32_t enteredBefore = enteredStates_;
  while (nextEvent_ < state.events.size() && state.events[nextEvent_].time <= loopTime_ + kTimeTolerance) {
    const Tag name = state.events[nextEvent_++].name;
    for (size_t i = 0; i < onEvent.size() && enteredStates_ == enteredBefore; ++i) onEvent[i](name);
    if (enteredStates_ != enteredBefore) return false;
  }
  return true;
}

void Animator::Advance(float seconds) {
  if (!plan_ || plan_->states.empty() || speed <= 0) return;
  // Limits the states that are entered in one step: a cycle of transitions must not hang the game.
  constexpr int kMaxStatesAtOnce = 8;
  for (int i = 0; i < kMaxStatesAtOnce && TakeTransition();) ++i;
  float remaining = seconds * speed;
  for (int i = 0; i < kMaxStatesAtOnce; ++i) {
    const CompiledPlan::State& state = plan_->states[state_];
    const float pace = state.speedParameter >= 0 ? parameters_[state.speedParameter].value : 1;
    if (pace <= 0) return;
    const float end = loopTime_ + remaining * pace;
    loopTime_ = std::min(end, state.length);
    if (!CallEventListeners() || end < state.length || (!state.loops && state.nextState < 0)) return;
    remaining = (end - state.length) / pace;
    if (state.loops) {
      ++finishedLoops_;
      nextEvent_ = 0;
      loopTime_ = 0;
    } else {
      Enter(state.nextState);
    }
  }
}

}  // namespace engine
