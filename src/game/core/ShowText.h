// Sets the text of a label, if there is one: the game logic also runs without panels.
#pragma once

#include "engine/ui/Label.h"

namespace drask {

inline void ShowText(engine::Label* label, std::string_view text) {
  if (label) label->SetText(text);
}

}  // namespace drask
