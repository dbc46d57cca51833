// A reference to a text, for constants and tables; a call gives the text in the current language. It names a
// member of `Lang`, `&Lang::Buy`, or a text for which `Lang` has no member:
//
//   constexpr TextRef kAskTwice{"AskTwice"};
//
// The text files have the text under that name. Adding such a text doesn't change Lang.h, which many files
// include, so little has to be rebuilt.
#pragma once

#include <string>

namespace drask {

class Lang;

class TextRef {
 public:
  using Member = const std::string& (Lang::*)() const;

  constexpr TextRef() = default;
  constexpr TextRef(std::nullptr_t) {}
  constexpr explicit TextRef(const char* name) : name_(name) {}
  constexpr TextRef(Member member) : member_(member) {}

  const std::string& operator()() const;  // in the current language
  const std::string& operator()(const Lang& lang) const;
  constexpr explicit operator bool() const { return name_ || member_; }

 private:
  const char* name_ = nullptr;
  Member member_ = nullptr;
};

std::string DayNumberText(int day);  // "Day 5"

}  // namespace drask
