// References that the scene must set. Each knows its name, so that one left empty is reported when the scene
// is built and not when a player taps it.
#pragma once

#include "engine/object/Show.h"

namespace drask {

class FieldList {
 public:
  FieldList() = default;
  FieldList(const FieldList&) = delete;

  // The names of the fields that nothing was put into.
  std::vector<std::string> EmptyFields() const {
    std::vector<std::string> names;
    for (const auto& [name, isSet] : fields_)
      if (!isSet()) names.emplace_back(name);
    return names;
  }

 private:
  template <class T>
  friend class Field;
  struct Entry {
    const char* name;
    std::function<bool()> isSet;
  };
  std::vector<Entry> fields_;
};

template <class T>
class Field : public engine::Ref<T> {
 public:
  Field(FieldList* list, const char* name) {
    list->fields_.push_back({name, [this] { return this->Get() != nullptr; }});
  }
  Field(const Field&) = delete;
  Field& operator=(T* item) {
    engine::Ref<T>::operator=(engine::Ref<T>(item));
    return *this;
  }
  Field& operator=(T& item) { return *this = &item; }
};

}  // namespace drask
