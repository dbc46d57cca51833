#include "game/text/TextRef.h"

#include "game/text/Lang.h"

namespace drask {

const std::string& TextRef::operator()() const { return (*this)(Lang::Get()); }
const std::string& TextRef::operator()(const Lang& lang) const {
  return member_ ? (lang.*member_)() : lang.TextNamed(name_);
}

std::string DayNumberText(int day) {
  constexpr TextRef kDayName{"DayName"};
  return FillPattern(kDayName(), {{"day", std::to_string(day)}});
}

}  // namespace drask
