// A drop-down list: shows the chosen entry, and opens over everything else when pressed.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace engine {

class Dropdown : public WidgetPart {
 public:
  Dropdown() { isTouchable = true; }

  Signal<int> onChanged;  // called only when another entry has been chosen
  Label* caption = nullptr;

  void SetOptions(std::vector<std::string> options);
  void SetValue(int value);
  int Value() const { return value_; }
  void Open();
  void Close();
  bool IsOpen() const { return list_ && list_->IsActiveSelf(); }

  bool HandlesPress() const override { return true; }
  void OnRelease(glm::vec2 point, bool inside) override;
  void OnDisable() override;

 private:
  void BuildList();
  void ShowCaption();

  std::vector<std::string> options_;
  int value_ = 0;
  Object* list_ = nullptr;
};

}  // namespace engine
