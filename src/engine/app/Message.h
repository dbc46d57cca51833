// A few sentences in a window of its own, for a program that has not begun yet or is over. It shows every
// script, which the system's message boxes don't.
#pragma once

#include <string>

namespace engine {

enum class Answer { None, Ok, Leave };

// Waits until the player has pressed a button: `ok`, as Escape does too, or `leave`, which there need not be.
// None when he closes the window, or where there is no display: the text then only goes to the console.
Answer ShowMessage(const std::string& title, const std::string& text, const std::string& ok,
                   const std::string& leave = {});

}  // namespace engine
