// A text for constants and tables, in the player's language whenever it is asked for: a member of the
// catalogue, `&Lang::Buy`, or what one subject needs, declared beside it:
//
//   constexpr Words kAskTwice{"AskTwice"};
//
// The English stands under that name in the text file. The list of all members stays as it is, and with it
// whoever reads it.
#pragma once

#include <string>

namespace drask {

class Lang;

class Words {
 public:
  using Member = const std::string& (Lang::*)() const;

  constexpr Words() = default;
  constexpr Words(std::nullptr_t) {}
  constexpr explicit Words(const char* name) : name_(name) {}
  constexpr Words(Member member) : member_(member) {}

  const std::string& operator()() const;  // in the language of the moment
  const std::string& operator()(const Lang& lang) const;
  constexpr explicit operator bool() const { return name_ || member_; }

 private:
  const char* name_ = nullptr;
  Member member_ = nullptr;
};

std::string DayName(int day);  // "Day 5"

}  // namespace drask
