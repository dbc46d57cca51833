// Puts a figure on an object: its joints, its body, and what it does with its hands.
#pragma once

#include "content/figures/FigureLook.h"
#include "engine/look/Figure.h"
#include "engine/look/Portrait.h"

namespace content {

// Fighters stand larger than the walls would have it, so that they are told apart from the battle's first
// view.
constexpr float kLargerThanLife = 1.35f;

// The look's name is its mesh's name: one look, one mesh, however many wear it. An Animator on the same
// object or above it moves the figure; without one it stands idle until told to Play.
engine::Figure& BuildFigure(engine::Object& object, const FigureLook& look);

// The same figure in other clothes.
void DressFigure(engine::Figure& figure, const FigureLook& look);

// The figure cast in stone, for pedestals.
engine::Shape StatueShape(const FigureLook& look);

// A picture of the figure for cards and lists, named "portrait " and the look's name.
engine::Picture FigurePortrait(const FigureLook& look);
// … closer, for who speaks.
engine::Picture SpeakerPortrait(const FigureLook& look);
// … for two who speak in turn.
engine::Picture SpeakersPortrait(const FigureLook& left, const FigureLook& right);

}  // namespace content
