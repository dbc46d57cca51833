// References that the scene must set. Each knows its name, so that one left empty is reported when the scene
// is built and not when a player taps it.
#pragma once

#include "engine/object/Show.h"

namespace engine {
class Button;
}

namespace drask {

class FieldList {
 public:
  FieldList() = default;
  FieldList(const FieldList&) = delete;

  // The names of the fields that nothing was put into.
  std::vector<std::string> EmptyFields() const {
    std::vector<std::string> names;
    for (const Entry& field : fields_)
      if (!field.isSet()) names.emplace_back(field.name);
    return names;
  }
  // … and those of the buttons that do nothing when they are pressed.
  std::vector<std::string> IdleButtons() const {
    std::vector<std::string> names;
    for (const Entry& field : fields_)
      if (field.isIdle()) names.emplace_back(field.name);
    return names;
  }

 private:
  template <class T>
  friend class Field;
  struct Entry {
    const char* name;
    std::function<bool()> isSet, isIdle;
  };
  std::vector<Entry> fields_;
};

template <class T>
class Field : public engine::Ref<T> {
 public:
  Field(FieldList* list, const char* name) {
    list->fields_.push_back({name, [this] { return this->Get() != nullptr; }, [this] { return IsIdle(); }});
  }
  Field(const Field&) = delete;
  Field& operator=(T* item) {
    engine::Ref<T>::operator=(engine::Ref<T>(item));
    return *this;
  }
  Field& operator=(T& item) { return *this = &item; }

 private:
  bool IsIdle() const {
    if constexpr (std::is_same_v<T, engine::Button>) return this->Get() && this->Get()->onClick.IsEmpty();
    return false;
  }
};

}  // namespace drask
