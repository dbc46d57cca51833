#include "game/text/Words.h"

#include "game/text/Lang.h"

namespace drask {

const std::string& Words::operator()() const { return (*this)(Lang::Get()); }
const std::string& Words::operator()(const Lang& lang) const { return lang.Named(name); }

std::string DayName(int day) {
  std::string name = Lang::Get().SurvivalDay(day);  // a banner of two lines
  std::ranges::replace(name, '\n', ' ');
  return name;
}

}  // namespace drask
