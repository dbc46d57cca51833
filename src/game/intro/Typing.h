// Writes a text letter by letter, as if somebody spoke it.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/TimeToRead.h"

namespace drask {

// The first `count` characters of a UTF-8 text.
inline std::string_view FirstLetters(std::string_view text, size_t count) {
  size_t end = 0;
  for (; end < text.size(); ++end) {
    const bool startsLetter = (static_cast<unsigned char>(text[end]) & 0xC0) != 0x80;
    if (startsLetter && count-- == 0) break;
  }
  return text.substr(0, end);
}

// Ends when the text is complete. As soon as `isHurried` returns true, shows the rest at once.
inline engine::Routine Type(engine::Ref<engine::Label> label, std::string text, float secondsPerLetter,
                            std::function<bool()> isHurried) {
  if (!label) co_return;
  label->SetText("");
  for (float elapsed = 0; !isHurried(); elapsed += RealDeltaUnlessPaused()) {
    const std::string_view visibleText = FirstLetters(text, static_cast<size_t>(elapsed / secondsPerLetter));
    label->SetText(visibleText);
    if (visibleText.size() == text.size()) co_return;
    co_await engine::NextFrame();
  }
  label->SetText(text);
}

}  // namespace drask
