// The interface of the game modes. Each mode has its own builder for its start button, the display over its
// field, its panels and its result; Modes.cpp lists them.
#pragma once

#include "content/panels/Captions.h"
#include "game/views/StartPanel.h"

namespace drask {

struct ModeLayers {
  engine::Object& castleView;  // the castle view's interface; slides away with it
  engine::Object& overlay;     // clocks, counters and days, in every view; behind the panels
  engine::Object& panels;      // panels that the player opens
  engine::Object& results;     // results of battles, in front of the panels
};
void BuildModes(const ModeLayers& layers);

namespace mode {

// A button that starts a battle, always at the same place.
engine::Button& StartButton(engine::Object& layer, const char* name, engine::Picture picture,
                            engine::kit::ButtonColour buttonColour);
// Names the mode for a moment when the castle view switches to it.
engine::Object& Title(engine::Object& overlay, const char* name, engine::Picture picture,
                      TranslatedText::Text text);
// The plate at the top with the number of the day.
engine::Object& TopPlate(engine::Object& overlay, const char* name, engine::Colour top,
                         engine::Colour bottom);
engine::Label& TopPlateNumber(engine::Object& plate, float leftMargin);
// The time left; hidden until the battle shows it.
engine::Label& ClockLabel(engine::Object& overlay, const char* name);

}  // namespace mode
}  // namespace drask
