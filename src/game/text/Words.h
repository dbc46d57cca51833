// A text that one subject needs, declared beside it: `constexpr Words kAskTwice{"AskTwice"};`, with the
// English under the same name in the text file. The list of all members stays as it is, and with it whoever
// reads it.
#pragma once

#include <string>

namespace drask {

class Lang;

struct Words {
  const char* name;

  const std::string& operator()() const;  // in the language of the moment
  const std::string& operator()(const Lang& lang) const;
};

std::string DayName(int day);  // "Day 5"

}  // namespace drask
