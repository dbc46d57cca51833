// A message in a window of its own, before the game starts or after it has ended. It shows the letters
// of every language, which the system's message boxes don't.
#pragma once

#include <string>

namespace engine {

enum class Answer { None, Ok, Other };

// Waits until the player has pressed OK or the other button, which exists only if it has a label. Escape
// counts as OK. The answer is None if the player closes the window, or if no window can be shown: the text is
// then only written to the console.
Answer ShowMessage(const std::string& title, const std::string& text, const std::string& okLabel,
                   const std::string& otherLabel = {});

}  // namespace engine
