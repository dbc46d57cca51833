// A message in a window of its own, before the game starts or after it has ended. It shows every script,
// which the system's message boxes don't.
#pragma once

#include <string>

namespace engine {

enum class Answer { None, Ok, Leave };

// Waits until the player has pressed a button: `ok`, as Escape does too, or `leave`, which is optional. None
// when he closes the window, or where there is no display: the text then only goes to the console.
Answer ShowMessage(const std::string& title, const std::string& text, const std::string& ok,
                   const std::string& leave = {});

}  // namespace engine
