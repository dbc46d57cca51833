// Saturating number conversions: a value out of range becomes the nearest limit.
#pragma once

namespace drask {

// Rounds toward zero.
template <class To, class From>
To SaturatingCast(From value) {
  using Limits = std::numeric_limits<To>;
  if constexpr (std::is_floating_point_v<From>) {
    if (std::isnan(value)) return 0;
    // Converting the limit to From may round it up to a value out of range. So the limit itself counts as too
    // large.
    if (value >= static_cast<From>(Limits::max())) return Limits::max();
    if (value <= static_cast<From>(Limits::min())) return Limits::min();
    return static_cast<To>(value);
  } else {
    if (std::cmp_greater(value, Limits::max())) return Limits::max();
    if (std::cmp_less(value, Limits::min())) return Limits::min();
    return static_cast<To>(value);
  }
}

// Rounds to the nearest whole number, halves to the even one.
template <class To, class From>
To Rounded(From value) {
  return SaturatingCast<To>(std::nearbyint(value));
}

}  // namespace drask
