// Panels that end a battle: on the left, so that the statistics stand beside them, a line for each amount.
#pragma once

#include "content/panels/Captions.h"

namespace drask::result {

// Without a close button: the player leaves by what he claims.
engine::kit::PanelParts Panel(engine::Object& canvas, const char* name);

struct Line {
  const char* name;
  engine::Picture picture;
  engine::Colour hue;
  TranslatedText::Text caption{};  // for what a picture alone doesn't tell
  engine::Colour captionHue = engine::kit::hue::Muted;
};
engine::Label* BuildLine(engine::Object& list, const Line& line);

// Take it, or watch an advertisement and take it twice.
std::pair<engine::Button*, engine::Button*> BuildClaims(engine::Object& body);

}  // namespace drask::result
