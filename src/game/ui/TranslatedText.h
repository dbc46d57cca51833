// Keeps a caption in the player's language: written when it appears, and again when he chooses another one.
// Stands on the object of the label, or of a text in the world.
#pragma once

#include "engine/look/WorldText.h"
#include "engine/ui/Label.h"
#include "game/text/Lang.h"

namespace drask {

class TranslatedText : public engine::Component {
 public:
  // A member of the catalogue, or what is put together from several.
  using Text = std::function<std::string(const Lang&)>;
  explicit TranslatedText(Text text) : text_(std::move(text)) {}

  void Write() {
    if (auto* sign = object->Get<engine::WorldText>()) sign->text = text_(Lang::Get());
    else object->Get<engine::Label>()->SetText(text_(Lang::Get()));
  }
  void OnEnable() override { Write(); }

 private:
  Text text_;
};

}  // namespace drask
