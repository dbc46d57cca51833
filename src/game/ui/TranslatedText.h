// Shows a caption in the player's language; UIManager updates it when the language changes. Add this
// component to the object that has the Label or the WorldText.
#pragma once

#include "engine/look/WorldText.h"
#include "engine/ui/Label.h"
#include "game/text/Lang.h"

namespace drask {

class TranslatedText : public engine::Component {
 public:
  // A member of Lang, or a function that combines several.
  using Text = std::function<std::string(const Lang&)>;
  explicit TranslatedText(Text text) : text_(std::move(text)) {}

  void UpdateText() {
    if (auto* worldText = object->Get<engine::WorldText>()) worldText->text = text_(Lang::Get());
    else object->Get<engine::Label>()->SetText(text_(Lang::Get()));
  }
  void OnEnable() override { UpdateText(); }

 private:
  Text text_;
};

}  // namespace drask
