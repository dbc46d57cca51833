// What the kinds of battle bring to the interface. Each has a builder of its own, which adds its start, what
// stands over its field, its sheets and its result; Modes.cpp lists them.
#pragma once

#include "content/panels/Captions.h"
#include "game/views/StartPanel.h"

namespace drask {

struct Sheets {
  engine::Object& castle;   // slides away with the castle view
  engine::Object& field;    // over everything below, in every view: clocks, counters, days
  engine::Object& panels;   // sheets that the player opens
  engine::Object& results;  // what a battle ends with, above all others
};
void BuildModes(const Sheets& sheets);

namespace mode {

// In one place for all: the switch of the castle view decides which shows.
engine::Button& StartButton(engine::Object& castle, const char* name, engine::Picture picture,
                            engine::kit::Tone tone);
// Which mode the castle view has switched to, for a moment.
engine::Object& Title(engine::Object& field, const char* name, engine::Picture picture,
                      TranslatedText::Text text);
// What is fought for next, above the middle of the field.
engine::Object& Plaque(engine::Object& field, const char* name, engine::Colour top, engine::Colour bottom);
engine::Label& PlaqueNumber(engine::Object& plaque, float left);
// The time that is left, hidden until the battle brings it.
engine::Label& Clock(engine::Object& field, const char* name);

}  // namespace mode
}  // namespace drask
