// Labels and buttons whose text follows the chosen language.
#pragma once

#include "engine/ui/Kit.h"
#include "game/ui/TranslatedText.h"

namespace drask {

// Shows `text` in the current language from now on, and returns the label.
inline engine::Label& Translated(engine::Label& label, TranslatedText::Text text) {
  label.object->Add<TranslatedText>(std::move(text));
  return label;
}

inline engine::Button& Translated(engine::Button& button, TranslatedText::Text text) {
  Translated(*engine::kit::LabelOf(button), std::move(text));
  return button;
}

}  // namespace drask
