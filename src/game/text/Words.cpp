#include "game/text/Words.h"

#include "game/text/Lang.h"

namespace drask {

const std::string& Words::operator()() const { return (*this)(Lang::Get()); }
const std::string& Words::operator()(const Lang& lang) const { return lang.Named(name); }

}  // namespace drask
