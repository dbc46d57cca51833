// One sentence in a window of its own, for a program that has not begun yet or is over. It shows every
// script, which the system's message boxes don't.
#pragma once

#include <string>

namespace engine {

// Waits until the player has pressed the button, `ok`. Without a display it only goes to the console.
void ShowMessage(const std::string& title, const std::string& text, const std::string& ok);

}  // namespace engine
