// Builds a figure on an object: its joints, its body and its animations.
#pragma once

#include "content/figures/FigureLook.h"
#include "engine/look/Figure.h"
#include "engine/look/Portrait.h"

namespace content {

// Figures have a larger scale than the buildings, so that the player can recognise each figure from far away.
constexpr float kFigureScale = 1.35f;

// The mesh is stored under the look's name: all figures of one look share it. An Animator on the same object
// or on a parent moves the figure; without one it stands idle until Play is called.
engine::Figure& BuildFigure(engine::Object& object, const FigureLook& look);

// Gives the figure another look, but keeps its rimLight.
void DressFigure(engine::Figure& figure, const FigureLook& look);

// The figure as a rigid shape in the look's colours, for statues.
engine::Shape StatueShape(const FigureLook& look);

// A picture of the figure for cards and lists, named "portrait " and the look's name.
engine::Picture FigurePortrait(const FigureLook& look);
// A closer picture, for dialogs.
engine::Picture SpeakerPortrait(const FigureLook& look);
// One picture of both speakers of a dialog.
engine::Picture SpeakersPortrait(const FigureLook& left, const FigureLook& right);

}  // namespace content
