// The running game as the engine sees it: the object tree, its clocks, random numbers, routines, pool,
// render lists, physics and navigation. Each test creates a world of its own.
#pragma once

#include "engine/clock/Clock.h"
#include "engine/clock/Random.h"
#include "engine/look/RenderLists.h"
#include "engine/object/Template.h"

namespace engine {

class PhysicsSpace;
class NavField;
class Services;

// A scene that is being loaded. Its progress stays at 0.9 until `allowActivation` is true.
struct SceneLoad {
  std::string scene;
  float progress = 0;
  bool allowActivation = true;
  bool isDone = false;
};

class World {
 public:
  World();
  ~World();
  World(const World&) = delete;
  World& operator=(const World&) = delete;

  static World& Current();  // a world must exist
  static bool Exists();
  bool IsQuitting() const { return isQuitting_; }

  Clock clock;
  Random random;
  Routines routines;
  Pool pool{*this};
  RenderLists renderLists;
  std::unique_ptr<PhysicsSpace> physics;
  std::unique_ptr<NavField> navigation;
  const std::unique_ptr<Services> services;  // without files and web until ConnectToFilesAndWeb is called

  // Builds objects together: all of them, and their components, exist before the first OnCreate runs.
  void Build(const std::function<void(Object& root)>& build);
  Object& Root() { return *root_; }

  // Scenes by name. A load replaces every object that does not survive scene loads.
  void AddScene(std::string name, std::function<void(Object& root)> build);
  void LoadScene(const std::string& name);
  std::shared_ptr<SceneLoad> LoadSceneAsync(const std::string& name);
  const std::string& SceneName() const { return sceneName_; }
  void KeepAcrossScenes(Object& object);

  void Destroy(Ref<Object> object);  // at the end of the frame

  // All search in the tree's order. FindByTag and FindByName skip inactive objects, Find<T> doesn't.
  std::vector<Object*> FindByTag(const Tag& tag);
  Object* FindByName(std::string_view name);
  template <class T>
  T* Find() const {
    return root_->GetInChildren<T>();
  }

  // The only component of its class: the one that an earlier call returned, else the scene's, else a new one
  // on an object of the given name. None is created while the game shuts down.
  template <class T>
  static T* Single(const char* objectName) {
    if (!Exists()) return nullptr;
    World& world = Current();
    Ref<Component>& slot = world.SingleSlot(ClassIndexOf<T>());
    if (Component* component = slot.Get()) return static_cast<T*>(component);
    T* component = world.Find<T>();
    if (!component && !world.isQuitting_) component = &world.NewSingle(objectName).template Add<T>();
    slot = Ref<Component>(component);
    return component;
  }

  // The only T of this world, for classes that are no components. Created at the first call, destroyed after
  // all objects.
  template <class T>
  static T& Value() {
    std::shared_ptr<void>& value = Current().ValueSlot(ClassIndexOf<T>());
    if (!value) value = std::make_shared<T>();
    return *static_cast<T*>(value.get());
  }

  // One frame of the game: the steps that are due, OnFrame, the routines, and the destruction of objects.
  void Advance(float realSeconds);

  void SetWindowMinimized(bool isMinimized);  // stores it and tells all components
  bool IsWindowMinimized() const { return isWindowMinimized_; }
  void SetWindowFocused(bool focused);
  void Quit();  // tells all components that the game ends; to end it, call RequestQuit
  bool IsQuitRequested() const { return isQuitRequested_; }
  void RequestQuit() { isQuitRequested_ = true; }  // the window closes after this frame

 private:
  friend class Component;
  friend class Object;
  friend class Pool;

  template <class T>
  static size_t ClassIndexOf() {
    static const size_t classIndex = NextClassIndex();
    return classIndex;
  }
  static size_t NextClassIndex();
  Ref<Component>& SingleSlot(size_t classIndex);
  std::shared_ptr<void>& ValueSlot(size_t classIndex);
  Object& NewSingle(const char* name);

  void ScheduleOnCreate(Component& component);
  void CallPendingOnCreate();
  void Enable(Component& component);
  void AddToCallLists(Component& component);
  void Disable(Component& component);
  void CallPendingOnStart();
  void Step();
  void DestroyNow(Object& object);
  void SwapScenes();

  // The components whose OnStep, or OnFrame, is called. `index` is the member of Component that stores its
  // position in the list.
  struct CallList {
    std::vector<Component*> items;
    bool hasGaps = false;
    void Remove(Component& component, int Component::*index);
    void Compact(int Component::*index);
  };
  void CallAll(const std::function<void(Component&)>& call);

  std::unique_ptr<Object> root_;
  std::string sceneName_;
  std::map<std::string, std::function<void(Object&)>, std::less<>> scenes_;
  std::vector<std::shared_ptr<SceneLoad>> loads_;
  std::vector<Ref<Component>> singles_;        // by class index
  std::vector<std::shared_ptr<void>> values_;  // by class index
  int buildDepth_ = 0;
  std::vector<Component*> componentsAwaitingOnCreate_;
  std::vector<Ref<Component>> componentsAwaitingOnStart_;
  CallList stepCalls_, frameCalls_;
  std::vector<Ref<Object>> objectsToDestroy_;
  float unsteppedSeconds_ = 0;
  bool isQuitting_ = false;
  bool isQuitRequested_ = false;
  bool isWindowMinimized_ = false;
  World* const previousWorld_;  // current again after this one. ShowMessage creates a second world
};

}  // namespace engine
