// The words of the story scene. The player has chosen no language yet, so they follow the system's.
#pragma once

#include <array>
#include <string_view>

namespace drask {

struct StoryTexts {
  std::string_view language;  // the system's name for it
  const char *goOn, *start;
  const char *skip, *skipQuestion, *yes, *no;
  std::array<const char*, 3> pages;
};

const StoryTexts& StoryTextsIn(std::string_view language);  // English for all that have none

}  // namespace drask
