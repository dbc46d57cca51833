// What each hero's passive skill changes in a fight.
#pragma once

#include <string>

namespace drask {

// The same twenty seconds with and without it, one row per skill. Fails if one of them makes no difference.
int TryPassives(const std::string& only);

}  // namespace drask
