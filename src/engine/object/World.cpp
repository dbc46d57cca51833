#include "engine/object/World.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"

namespace engine {
namespace {

World* current = nullptr;
constexpr float kLongestFrame = 0.1f;  // a hitch slows the game down instead of making it jump
constexpr float kLoadedShare = 0.9f;
constexpr size_t kMaxKinds = 1024;  // fixed: references must stay valid while one creates another

}  // namespace

World& World::Current() { return *current; }
bool World::Exists() { return current != nullptr; }

World::World()
    : services(std::make_unique<Services>()),
      singles_(kMaxKinds),
      values_(kMaxKinds),
      covered_(std::exchange(current, this)) {
  physics = std::make_unique<PhysicsSpace>();
  navigation = std::make_unique<NavField>();
  root_ = std::make_unique<Object>(*this, "World");
  root_->isActive_ = true;
}

World::~World() {
  current = this;
  if (!quitting_) Quit();
  root_->SetActive(false);  // OnDisable runs while all objects still exist
  while (root_->ChildCount() > 0) DestroyNow(*root_->Child(root_->ChildCount() - 1));
  for (auto& [source, idle] : pool.idle_)
    for (Object* object : idle) DestroyNow(*object);
  for (auto& [source, prototype] : pool.prototypes_) delete prototype;
  root_.reset();
  values_.clear();
  current = covered_;
}

size_t World::NextKind() {
  static size_t kinds = 0;
  return kinds++;
}

Ref<Component>& World::SingleSlot(size_t kind) { return singles_.at(kind); }

std::shared_ptr<void>& World::ValueSlot(size_t kind) { return values_.at(kind); }

Object& World::NewSingle(const char* name) {
  Object& object = root_->AddChild(name);
  object.survivesScenes_ = true;
  return object;
}

void World::Build(const std::function<void(Object&)>& build) {
  ++building_;
  build(*root_);
  --building_;
  CreateAll();
}

void World::Created(Component& component) {
  uncreated_.push_back(&component);
  if (building_ == 0) CreateAll();
}

void World::CreateAll() {
  if (building_ > 0) return;
  std::vector<Component*> components = std::exchange(uncreated_, {});
  std::stable_sort(components.begin(), components.end(), [](const Component* a, const Component* b) {
    return a->CreationOrder() < b->CreationOrder();
  });
  for (Component* component : components) {
    component->created_ = true;
    component->OnCreate();
  }
  for (Component* component : components)
    if (component->IsActiveAndEnabled()) Enable(*component);
}

void World::Enable(Component& component) {
  if (component.running_) return;
  component.running_ = true;
  component.OnEnable();
  if (!component.running_) return;
  if (component.started_) return AddToCallLists(component);
  unstarted_.push_back(&component);
}

void World::AddToCallLists(Component& component) {
  const auto join = [&](CallList& list, bool wanted, int Component::*index) {
    if (!wanted || component.*index >= 0) return;
    component.*index = static_cast<int>(list.items.size());
    list.items.push_back(&component);
  };
  join(steps_, component.steps_, &Component::stepIndex_);
  join(frames_, component.frames_, &Component::frameIndex_);
}

void World::CallList::Remove(Component& component, int Component::*index) {
  if (component.*index < 0) return;
  items[component.*index] = nullptr;
  hasGaps = true;
  component.*index = -1;
}

void World::Disable(Component& component) {
  if (!component.running_) return;
  component.running_ = false;
  steps_.Remove(component, &Component::stepIndex_);
  frames_.Remove(component, &Component::frameIndex_);
  component.OnDisable();
}

void World::CallList::Compact(int Component::*index) {
  if (!hasGaps) return;
  hasGaps = false;
  std::erase(items, nullptr);
  for (size_t i = 0; i < items.size(); ++i) items[i]->*index = static_cast<int>(i);
}

void World::StartPending() {
  while (!unstarted_.empty()) {
    const std::vector<Ref<Component>> components = std::exchange(unstarted_, {});
    for (const Ref<Component>& waiting : components) {
      Component* component = waiting;
      if (!component || component->started_ || !component->running_) continue;
      component->started_ = true;
      component->OnStart();
      if (component->running_) AddToCallLists(*component);
    }
  }
}

void World::Step() {
  routines.Step();
  StartPending();
  steps_.Compact(&Component::stepIndex_);
  const size_t count = steps_.items.size();  // components that are added now begin with the next step
  for (size_t i = 0; i < count; ++i) {
    Component* component = steps_.items[i];
    if (!component) continue;
    component->OnStep();
    if (!component->steps_) steps_.Remove(*component, &Component::stepIndex_);
  }
  physics->Step(Clock::kStepSeconds);
  navigation->Step(Clock::kStepSeconds);
}

void World::Advance(float realSeconds) {
  SwapScenes();  // first of all: a new scene has its first steps before it is drawn
  clock.unlimitedRealDelta = std::max(realSeconds, 0.0f);
  clock.realDelta = std::min(clock.unlimitedRealDelta, kLongestFrame);
  clock.realNow += clock.realDelta;
  ++clock.frame;

  services->Update(clock.realDelta);

  const float frameDelta = clock.realDelta * clock.Scale();
  clock.now += frameDelta;
  clock.delta = Clock::kStepSeconds;
  unsteppedSeconds_ += frameDelta;
  while (unsteppedSeconds_ >= Clock::kStepSeconds - 1e-5f && clock.Scale() > 0) {
    unsteppedSeconds_ -= Clock::kStepSeconds;
    Step();
  }
  clock.stepShare = std::clamp(unsteppedSeconds_ / Clock::kStepSeconds, 0.0f, 1.0f);
  clock.delta = frameDelta;

  StartPending();
  frames_.Compact(&Component::frameIndex_);
  const size_t count = frames_.items.size();
  for (size_t i = 0; i < count; ++i) {
    Component* component = frames_.items[i];
    if (!component) continue;
    component->OnFrame();
    if (!component->frames_) frames_.Remove(*component, &Component::frameIndex_);
  }
  routines.Advance(clock);

  for (const Ref<Object>& object : std::exchange(toDestroy_, {}))
    if (object) DestroyNow(*object);
}

void World::Destroy(Ref<Object> object) {
  if (object) toDestroy_.push_back(object);
}

void World::DestroyNow(Object& object) {
  if (object.isDying_) return;
  object.isDying_ = true;
  object.isActiveSelf_ = false;
  object.RefreshActive();
  object.ForEachInTree([](Object& at) {
    for (auto& component : at.components_)
      if (component->created_) component->OnDestroy();
  });
  object.EndLife();
  object.DetachFromParent();
  delete &object;
}

void World::AddScene(std::string name, std::function<void(Object&)> build) {
  scenes_[std::move(name)] = std::move(build);
}

std::shared_ptr<SceneLoad> World::LoadSceneAsync(const std::string& name) {
  return loads_.emplace_back(std::make_shared<SceneLoad>(SceneLoad{.scene = name}));
}

void World::LoadScene(const std::string& name) { LoadSceneAsync(name); }

void World::KeepAcrossScenes(Object& object) {
  Object* top = &object;
  while (top->Parent() && top->Parent() != root_.get()) top = top->Parent();
  top->survivesScenes_ = true;
}

void World::SwapScenes() {
  for (size_t i = 0; i < loads_.size(); ++i) {
    const std::shared_ptr<SceneLoad> load = loads_[i];
    const bool wasReady = load->progress >= kLoadedShare;
    load->progress = std::max(load->progress, kLoadedShare);
    if (!wasReady || !load->allowActivation) continue;
    loads_.erase(loads_.begin() + static_cast<long>(i));
    const auto scene = scenes_.find(load->scene);
    if (scene == scenes_.end()) {
      Log("There is no scene \"{}\".", load->scene);
      return;
    }
    const std::vector<Object*> old = root_->Children();
    for (Object* object : old)
      if (!object->survivesScenes_) DestroyNow(*object);
    sceneName_ = load->scene;
    Build(scene->second);
    load->progress = 1;
    load->isDone = true;
    return;
  }
}

std::vector<Object*> World::FindByTag(const Tag& tag) {
  std::vector<Object*> found;
  root_->ForEachInTree([&](Object& at) {
    if (at.isActive_ && at.tag == tag) found.push_back(&at);
  });
  return found;
}

Object* World::FindByName(std::string_view name) {
  Object* found = nullptr;
  root_->ForEachInTree([&](Object& at) {
    if (!found && at.isActive_ && at.name == name) found = &at;
  });
  return found;
}

// Calls every component, on inactive objects too.
void World::CallAll(const std::function<void(Component&)>& call) {
  std::vector<Component*> all;
  root_->CollectInChildren(all);
  std::vector<Ref<Component>> listeners(all.begin(), all.end());
  for (const Ref<Component>& listener : listeners)
    if (listener && listener->created_) call(*listener);
}

void World::Pause(bool paused) {
  paused_ = paused;
  CallAll([&](Component& component) { component.OnPause(paused); });
}

void World::Focus(bool focused) {
  CallAll([&](Component& component) { component.OnFocus(focused); });
}

void World::Quit() {
  if (quitting_) return;
  quitting_ = true;
  CallAll([](Component& component) { component.OnQuit(); });
  services->games.Finish();
}

}  // namespace engine
