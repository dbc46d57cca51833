// The interface's common look: builder functions for frames, titles, buttons and icons.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

namespace engine::kit {

namespace palette {
inline constexpr Colour Ink{0x2a1d14}, Cream{0xfff1d6}, Muted{0xbfb2a4}, Gold{0xf4c34f}, Good{0x8fe07a},
    Bad{0xff7d6b}, Edge{0x1a1420}, Frame{0xd0a04a}, Sky{0x7fc4f2};
}

// The colours of a button, by its purpose: to go on, a plain choice, to close or refuse, a purchase, an entry
// in a list, or to open another screen.
enum class ButtonColour : uint8_t { Go, Plain, Stop, Buy, Quiet, Navigate };

// An object with a widget that draws nothing, as the parent of others.
Object& Group(Object& parent, std::string_view name, const Placement& placement);

struct PanelParts {
  Object* root = nullptr;  // covers the screen and dims it; activate this one to show the panel
  Object* body = nullptr;  // the framed area that holds the content
  Label* title = nullptr;
  Button* close = nullptr;  // upper right corner; hides the panel
};
// A hidden panel in the middle of the screen. The content's area begins below the title, at kTitleHeight.
// Without a title there is no ribbon for one: " " keeps the ribbon for a text that is set later.
PanelParts Panel(Object& parent, std::string_view name, glm::vec2 size, std::string_view title = {});
inline constexpr float kTitleHeight = 60;

// Backgrounds for a group of widgets: a lighter box, and a darker one that looks sunken.
Object& RaisedBox(Object& parent, const Placement& placement);
Object& SunkenBox(Object& parent, const Placement& placement);

Label& Text(Object& parent, std::string_view name, const Placement& placement, std::string_view text,
            float size = text_size::Normal, Align align = Align::Middle, Colour colour = palette::Cream);
Image& Icon(Object& parent, std::string_view name, const Placement& placement, Picture picture,
            Colour tint = palette::Cream);
Slider& Bar(Object& parent, std::string_view name, const Placement& placement, Colour fill);

// The button's child "Text" has the label, its child "Icon" the icon.
Button& TextButton(Object& parent, std::string_view name, const Placement& placement, std::string_view text,
                   ButtonColour buttonColour = ButtonColour::Plain, float size = text_size::Normal);
Button& IconButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                   ButtonColour buttonColour = ButtonColour::Plain);
// A button with a caption below its icon.
Button& CaptionButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                      std::string_view caption, ButtonColour buttonColour = ButtonColour::Plain);
// An icon before the text: a price, an amount.
Button& IconTextButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                       std::string_view text, ButtonColour buttonColour = ButtonColour::Buy);
Slider& DraggableSlider(Object& parent, std::string_view name, const Placement& placement);
Toggle& Switch(Object& parent, std::string_view name, const Placement& placement);
Dropdown& Choice(Object& parent, std::string_view name, const Placement& placement,
                 std::vector<std::string> options);
ScrollView& Scroll(Object& parent, std::string_view name, const Placement& placement, bool isVertical = true);

BoxStyle StyleOf(ButtonColour buttonColour);
// The first label of the widget or its children; null if there is none.
Label* LabelOf(const Component& widget);

}  // namespace engine::kit
