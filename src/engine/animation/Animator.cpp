#include "engine/animation/Animator.h"

#include "engine/object/World.h"
#include "engine/storage/Log.h"

namespace engine {

constexpr float kSameMoment = 1e-4f;  // rounding: the sum of the steps may end just before an event

struct Animator::Runtime {
  struct Event {
    float time;
    Tag name;
  };
  struct State {
    Tag name;
    float length;
    bool loops;
    int next;   // -1 stays
    int speed;  // the parameter that scales it, or -1
    std::vector<Event> events;
  };
  struct Transition {
    int from, to, parameter;
    bool value;
  };
  std::vector<Value> values;
  std::vector<State> states;
  std::vector<Transition> transitions;

  int StateNumber(const Tag& name) const {
    for (size_t i = 0; i < states.size(); ++i)
      if (states[i].name == name) return static_cast<int>(i);
    return -1;
  }
  int ValueNumber(const Tag& name) const {
    for (size_t i = 0; i < values.size(); ++i)
      if (values[i].name == name) return static_cast<int>(i);
    return -1;
  }
};

const Animator::Runtime* Animator::Compile(const AnimatorPlan& plan) {
  static std::unordered_map<const AnimatorPlan*, std::unique_ptr<Runtime>> compiled;
  std::unique_ptr<Runtime>& runtime = compiled[&plan];
  if (runtime) return runtime.get();
  runtime = std::make_unique<Runtime>();
  for (const std::string& name : plan.bools) runtime->values.push_back({name, 0, false});
  for (const std::string& name : plan.triggers) runtime->values.push_back({name, 0, true});
  for (const std::string& name : plan.floats) runtime->values.push_back({name, 1, false});
  for (const AnimatorState& state : plan.states)
    runtime->states.push_back({state.name, std::max(state.length, 0.001f), state.loops, -1, -1, {}});
  for (size_t i = 0; i < plan.states.size(); ++i) {
    const AnimatorState& state = plan.states[i];
    Runtime::State& made = runtime->states[i];
    if (!state.next.empty()) made.next = runtime->StateNumber(state.next);
    if (!state.speedParameter.empty()) made.speed = runtime->ValueNumber(state.speedParameter);
    for (const AnimatorState::Event& event : state.events)
      made.events.push_back({event.share * made.length, event.name});
    std::stable_sort(made.events.begin(), made.events.end(),
                     [](const Runtime::Event& a, const Runtime::Event& b) { return a.time < b.time; });
  }
  for (const AnimatorTransition& transition : plan.transitions) {
    const int from = transition.from.empty() ? -1 : runtime->StateNumber(transition.from);
    const int to = runtime->StateNumber(transition.to),
              parameter = runtime->ValueNumber(transition.parameter);
    if (to >= 0 && parameter >= 0 && (transition.from.empty() || from >= 0))
      runtime->transitions.push_back({from, to, parameter, transition.value});
    else
      Log("An animator's way from \"{}\" to \"{}\" by \"{}\" names what is not there.", transition.from,
          transition.to, transition.parameter);
  }
  return runtime.get();
}

void Animator::SwapPlan(const AnimatorPlan& plan) {
  runtime_ = Compile(plan);
  Rebind();
}

void Animator::Rebind() {
  speed = 1;
  values_ = runtime_ ? runtime_->values : std::vector<Value>{};
  Begin(0);
}

// Without a plan, a parameter is created when it is first set.
Animator::Value& Animator::Parameter(const Tag& name) {
  for (Value& value : values_)
    if (value.name == name) return value;
  static Value unknown;
  return runtime_ ? (unknown = {}) : values_.emplace_back(Value{name});
}

void Animator::SetBool(const Tag& name, bool value) { Parameter(name).value = value; }
void Animator::SetFloat(const Tag& name, float value) { Parameter(name).value = value; }
void Animator::SetTrigger(const Tag& name) { Parameter(name).value = 1; }
void Animator::ResetTrigger(const Tag& name) { Parameter(name).value = 0; }

float Animator::GetFloat(const Tag& name) const {
  for (const Value& value : values_)
    if (value.name == name) return value.value;
  return 0;
}
bool Animator::GetBool(const Tag& name) const { return GetFloat(name) != 0; }

void Animator::Play(const Tag& state) {
  const int number = runtime_ ? runtime_->StateNumber(state) : -1;
  if (number >= 0) Enter(number);
}

const Tag& Animator::State() const {
  static const Tag none;
  return runtime_ && !runtime_->states.empty() ? runtime_->states[state_].name : none;
}

float Animator::StateShare() const {
  if (!runtime_ || runtime_->states.empty()) return 0;
  return static_cast<float>(rounds_) + time_ / runtime_->states[state_].length;
}

void Animator::OnEnable() {
  for (Value& value : values_)
    if (value.isTrigger) value.value = 0;
  Begin(0);
}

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
  time_ = 0;
  rounds_ = 0;
  ++entries_;
}

void Animator::Enter(int state) {
  Begin(state);
  for (size_t i = 0; i < onEnter.size(); ++i) onEnter[i](runtime_->states[state].name);
}

bool Animator::TakeTransition() {
  for (const Runtime::Transition& transition : runtime_->transitions) {
    if (transition.from >= 0 && transition.from != state_) continue;
    Value& value = values_[transition.parameter];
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
  const Runtime::State& state = runtime_->states[state_];
  const uint32_t entry = entries_;
  while (nextEvent_ < state.events.size() && state.events[nextEvent_].time <= time_ + kSameMoment) {
    const Tag name = state.events[nextEvent_++].name;
    for (size_t i = 0; i < onEvent.size() && entries_ == entry; ++i) onEvent[i](name);
    if (entries_ != entry) return false;
  }
  return true;
}

void Animator::Advance(float seconds) {
  if (!runtime_ || runtime_->states.empty() || speed <= 0) return;
  constexpr int kMaxAtOnce = 8;  // states passed in one step: a cycle of transitions must not hang the game
  for (int i = 0; i < kMaxAtOnce && TakeTransition();) ++i;
  float left = seconds * speed;
  for (int i = 0; i < kMaxAtOnce; ++i) {
    const Runtime::State& state = runtime_->states[state_];
    const float pace = state.speed >= 0 ? values_[state.speed].value : 1;
    if (pace <= 0) return;
    const float end = time_ + left * pace;
    time_ = std::min(end, state.length);
    if (!CallEventListeners() || end < state.length || (!state.loops && state.next < 0)) return;
    left = (end - state.length) / pace;
    if (state.loops) {
      ++rounds_;
      nextEvent_ = 0;
      time_ = 0;
    } else {
      Enter(state.next);
    }
  }
}

}  // namespace engine
