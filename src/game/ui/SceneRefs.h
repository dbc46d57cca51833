// References that the scene must set. Each knows its name, so that a forgotten reference is reported when the
// scene is built and not only when a player clicks something.
#pragma once

#include "engine/object/Show.h"

namespace engine {
class Button;
}

namespace drask {

class SceneRefList {
 public:
  SceneRefList() = default;
  SceneRefList(const SceneRefList&) = delete;

  // The names of all references, of any class, that the scene has not set.
  static std::vector<std::string> EmptyRefs() {
    return NamesOf([](const Entry& ref) { return !ref.isSet(); });
  }
  // The names of the referenced buttons that do nothing when they are pressed.
  static std::vector<std::string> IdleButtons() {
    return NamesOf([](const Entry& ref) { return ref.isIdle(); });
  }

 protected:
  using ListGetter = const SceneRefList& (*)();
  static std::vector<ListGetter>& ListGetters() {
    static std::vector<ListGetter> getters;
    return getters;
  }

 private:
  template <class T>
  friend class SceneRef;
  struct Entry {
    const char* name;
    std::function<bool()> isSet, isIdle;
  };
  static std::vector<std::string> NamesOf(bool (*matches)(const Entry&)) {
    std::vector<std::string> names;
    for (const ListGetter getList : ListGetters())
      for (const Entry& ref : getList().refs_)
        if (matches(ref)) names.emplace_back(ref.name);
    return names;
  }

  std::vector<Entry> refs_;
};

// The base of a class that has such references. All of these classes are listed when the program starts, so
// that a class whose references the scene never sets is reported, too.
template <class Owner>
class SceneRefs : public SceneRefList {
 protected:
  SceneRefs() { static_cast<void>(kIsListed); }  // a template's static member is created only if it is used

 private:
  static bool Register() {
    ListGetters().push_back([]() -> const SceneRefList& { return Owner::Instance(); });
    return true;
  }
  static inline const bool kIsListed = Register();
};

template <class T>
class SceneRef : public engine::Ref<T> {
 public:
  SceneRef(SceneRefList* list, const char* name) {
    list->refs_.push_back({name, [this] { return this->Get() != nullptr; }, [this] { return IsIdle(); }});
  }
  SceneRef(const SceneRef&) = delete;
  SceneRef& operator=(T* target) {
    engine::Ref<T>::operator=(engine::Ref<T>(target));
    return *this;
  }
  SceneRef& operator=(T& target) { return *this = &target; }

 private:
  bool IsIdle() const {
    if constexpr (std::is_same_v<T, engine::Button>) return this->Get() && this->Get()->onClick.IsEmpty();
    return false;
  }
};

}  // namespace drask
