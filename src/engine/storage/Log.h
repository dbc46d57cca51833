// A line for whoever reads the console. Never fails, also where the console is a file on a full disk.
#pragma once

#include <fmt/format.h>

#include <cstdio>

namespace engine {

template <class... Args>
void Log(fmt::format_string<Args...> text, Args&&... args) {
  std::fputs((fmt::format(text, std::forward<Args>(args)...) + "\n").c_str(), stderr);
}

}  // namespace engine
