// A message in a window of its own, before the game starts or after it has ended. It shows every script,
// which the system's message boxes don't.
#pragma once

#include <string>

namespace engine {

enum class Answer { None, Ok, Leave };

// Waits until the player has pressed one of the two buttons; the second one is optional, and Escape presses
// the first. The answer is None when he closes the window, or where there is no display: the text then only
// goes to the console.
Answer ShowMessage(const std::string& title, const std::string& text, const std::string& okLabel,
                   const std::string& leaveLabel = {});

}  // namespace engine
