// A line that the player types into.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Signal.h"

namespace engine {

class InputField : public WidgetPart {
 public:
  InputField() { catchesTouches = true; }

  Signal<const std::string&> onChanged, onEnd;
  Label* label = nullptr;        // shows the text
  Label* placeholder = nullptr;  // shown while there is none
  int characterLimit = 0;        // in 16-bit units, 0 for none

  void SetText(std::string_view text);
  const std::string& Text() const { return text_; }

  void Insert(std::string_view text);
  void Erase();
  void Finish();

  bool TakesPress() const override { return true; }
  void OnRelease(glm::vec2 point, bool inside) override;
  void OnDisable() override;

 private:
  void Show();
  std::string text_;
};

}  // namespace engine
