#include "engine/object/World.h"

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"

namespace engine {
namespace {

World* current = nullptr;
constexpr float kLongestFrame = 0.1f;  // seconds; a longer delay slows the game down, so that it doesn't jump
// SceneLoad::progress while a loaded scene waits to replace the current one.
constexpr float kProgressWhileSceneWaits = 0.9f;
// How many classes can be used with World::Single (the only component of a class) or World::Value (the only
// object of a class that is no component). Fixed, because a reference to one slot must stay valid while other
// slots are filled.
constexpr size_t kMaxClasses = 1024;

}  // namespace

World& World::Current() { return *current; }
bool World::Exists() { return current != nullptr; }

World::World()
    : services(std::make_unique<Services>()),
      singles_(kMaxClasses),
      values_(kMaxClasses),
      previousWorld_(std::exchange(current, this)) {
  physics = std::make_unique<PhysicsSpace>();
  navigation = std::make_unique<NavField>();
  root_ = std::make_unique<Object>(*this, "World");
  root_->isActive_ = true;
}

World::~World() {
  current = this;
  if (!isQuitting_) Quit();
  root_->SetActive(false);  // OnDisable runs while all objects still exist
  while (root_->ChildCount() > 0) DestroyNow(*root_->Child(root_->ChildCount() - 1));
  for (auto& [source, idle] : pool.idle_)
    for (Object* object : idle) DestroyNow(*object);
  for (auto& [source, prototype] : pool.prototypes_) delete prototype;
  root_.reset();
  values_.clear();
  current = previousWorld_;
}

size_t World::NextClassIndex() {
  static size_t classCount = 0;
  return classCount++;
}

Ref<Component>& World::SingleSlot(size_t classIndex) { return singles_.at(classIndex); }

std::shared_ptr<void>& World::ValueSlot(size_t classIndex) { return values_.at(classIndex); }

Object& World::NewSingle(const char* name) {
  Object& object = root_->AddChild(name);
  object.survivesScenes_ = true;
  return object;
}

void World::Build(const std::function<void(Object&)>& build) {
  ++buildDepth_;
  build(*root_);
  --buildDepth_;
  CallPendingOnCreate();
}

void World::ScheduleOnCreate(Component& component) {
  componentsAwaitingOnCreate_.push_back(&component);
  if (buildDepth_ == 0) CallPendingOnCreate();
}

void World::CallPendingOnCreate() {
  if (buildDepth_ > 0) return;
  std::vector<Component*> components = std::exchange(componentsAwaitingOnCreate_, {});
  std::stable_sort(components.begin(), components.end(), [](const Component* a, const Component* b) {
    return a->CreationOrder() < b->CreationOrder();
  });
  for (Component* component : components) {
    component->isCreated_ = true;
    component->OnCreate();
  }
  for (Component* component : components)
    if (component->IsActiveAndEnabled()) Enable(*component);
}

void World::Enable(Component& component) {
  if (component.isRunning_) return;
  component.isRunning_ = true;
  component.OnEnable();
  if (!component.isRunning_) return;
  if (component.isStarted_) return AddToCallLists(component);
  componentsAwaitingOnStart_.push_back(&component);
}

void World::AddToCallLists(Component& component) {
  const auto add = [&](CallList& list, bool isWanted, int Component::*index) {
    if (!isWanted || component.*index >= 0) return;
    component.*index = static_cast<int>(list.items.size());
    list.items.push_back(&component);
  };
  add(stepCalls_, component.wantsSteps_, &Component::stepIndex_);
  add(frameCalls_, component.wantsFrames_, &Component::frameIndex_);
}

void World::CallList::Remove(Component& component, int Component::*index) {
  if (component.*index < 0) return;
  items[component.*index] = nullptr;
  hasGaps = true;
  component.*index = -1;
}

void World::Disable(Component& component) {
  if (!component.isRunning_) return;
  component.isRunning_ = false;
  stepCalls_.Remove(component, &Component::stepIndex_);
  frameCalls_.Remove(component, &Component::frameIndex_);
  component.OnDisable();
}

void World::CallList::Compact(int Component::*index) {
  if (!hasGaps) return;
  hasGaps = false;
  std::erase(items, nullptr);
  for (size_t i = 0; i < items.size(); ++i) items[i]->*index = static_cast<int>(i);
}

void World::CallPendingOnStart() {
  while (!componentsAwaitingOnStart_.empty()) {
    const std::vector<Ref<Component>> components = std::exchange(componentsAwaitingOnStart_, {});
    for (const Ref<Component>& reference : components) {
      Component* component = reference;
      if (!component || component->isStarted_ || !component->isRunning_) continue;
      component->isStarted_ = true;
      component->OnStart();
      if (component->isRunning_) AddToCallLists(*component);
    }
  }
}

void World::Step() {
  routines.Step();
  CallPendingOnStart();
  stepCalls_.Compact(&Component::stepIndex_);
  const size_t count = stepCalls_.items.size();  // components that are added now begin with the next step
  for (size_t i = 0; i < count; ++i) {
    Component* component = stepCalls_.items[i];
    if (!component) continue;
    component->OnStep();
    // Component::OnStep has cleared `wantsSteps_` if the class doesn't override OnStep, or if its override
    // has called Component::OnStep to get no more steps.
    if (!component->wantsSteps_) stepCalls_.Remove(*component, &Component::stepIndex_);
  }
  physics->Step(Clock::kStepSeconds);
  navigation->Step(Clock::kStepSeconds);
}

void World::Advance(float realSeconds) {
  SwapScenes();  // first of all: a new scene gets OnStart and OnFrame before it is drawn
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
  clock.stepFraction = std::clamp(unsteppedSeconds_ / Clock::kStepSeconds, 0.0f, 1.0f);
  clock.delta = frameDelta;

  CallPendingOnStart();
  frameCalls_.Compact(&Component::frameIndex_);
  const size_t count = frameCalls_.items.size();
  for (size_t i = 0; i < count; ++i) {
    Component* component = frameCalls_.items[i];
    if (!component) continue;
    component->OnFrame();
    if (!component->wantsFrames_) frameCalls_.Remove(*component, &Component::frameIndex_);
  }
  routines.Advance(clock);

  for (const Ref<Object>& object : std::exchange(objectsToDestroy_, {}))
    if (object) DestroyNow(*object);
}

void World::Destroy(Ref<Object> object) {
  if (object) objectsToDestroy_.push_back(object);
}

void World::DestroyNow(Object& object) {
  if (object.isDying_) return;
  object.isDying_ = true;
  object.isActiveSelf_ = false;
  object.RefreshActive();
  object.ForEachInTree([](Object& node) {
    for (auto& component : node.components_)
      if (component->isCreated_) component->OnDestroy();
  });
  object.InvalidateReferences();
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
    const bool wasReady = load->progress >= kProgressWhileSceneWaits;
    load->progress = std::max(load->progress, kProgressWhileSceneWaits);
    if (!wasReady || !load->allowActivation) continue;
    loads_.erase(loads_.begin() + static_cast<long>(i));
    const auto scene = scenes_.find(load->scene);
    if (scene == scenes_.end()) {
      Log("There is no scene \"{}\".", load->scene);
      return;
    }
    const std::vector<Object*> oldObjects = root_->Children();
    for (Object* object : oldObjects)
      if (!object->survivesScenes_) DestroyNow(*object);
    sceneName_ = load->scene;
    Build(scene->second);
    load->progress = 1;
    load->isDone = true;
    return;
  }
}

std::vector<Object*> World::FindByTag(const Tag& tag) {
  std::vector<Object*> matches;
  root_->ForEachInTree([&](Object& node) {
    if (node.isActive_ && node.tag == tag) matches.push_back(&node);
  });
  return matches;
}

Object* World::FindByName(std::string_view name) {
  Object* match = nullptr;
  root_->ForEachInTree([&](Object& node) {
    if (!match && node.isActive_ && node.name == name) match = &node;
  });
  return match;
}

// Calls every component, on inactive objects too.
void World::CallAll(const std::function<void(Component&)>& call) {
  std::vector<Component*> components;
  root_->CollectInChildren(components);
  std::vector<Ref<Component>> listeners(components.begin(), components.end());
  for (const Ref<Component>& listener : listeners)
    if (listener && listener->isCreated_) call(*listener);
}

void World::SetWindowMinimized(bool isMinimized) {
  isWindowMinimized_ = isMinimized;
  CallAll([&](Component& component) { component.OnPause(isMinimized); });
}

void World::SetWindowFocused(bool focused) {
  CallAll([&](Component& component) { component.OnFocus(focused); });
}

void World::Quit() {
  if (isQuitting_) return;
  isQuitting_ = true;
  CallAll([](Component& component) { component.OnQuit(); });
  services->gamesService.RunPendingRequests();
}

}  // namespace engine
