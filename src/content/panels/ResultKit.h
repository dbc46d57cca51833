// Parts of the result panels after a battle. The panels stand on the left, beside the statistics. A panel
// with a reward has a line for each amount.
#pragma once

#include "content/panels/Captions.h"

namespace drask::result {

// Without a close button: the player leaves by a button at the bottom.
engine::kit::PanelParts Panel(engine::Object& canvas, const char* name);

struct Line {
  engine::Picture picture;
  engine::Colour iconColour;
  TranslatedText::Text caption{};  // for what a picture alone doesn't tell
  engine::Colour captionColour = engine::kit::palette::Muted;
};
// Returns the label for the amount.
engine::Label* BuildLine(engine::Object& list, const Line& line);

// Two buttons: claim the reward, or double it by watching an advertisement.
std::pair<engine::Button*, engine::Button*> BuildClaimButtons(engine::Object& body);

}  // namespace drask::result
