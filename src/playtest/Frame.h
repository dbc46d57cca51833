// The picture advances thirty times a second, however long the machine takes for it.
#pragma once

namespace drask {

constexpr float kFrame = 1 / 30.0f;  // seconds

}  // namespace drask
