// Writes a label that may not exist: a manager works the same in a game without panels.
#pragma once

#include "engine/ui/Label.h"

namespace drask {

inline void ShowText(engine::Label* label, std::string_view text) {
  if (label) label->SetText(text);
}

}  // namespace drask
