/*
 * Builds ready-made widgets: each builder adds a child object to a parent, gives it a Widget with
 * the given placement and puts the matching components on it. Group makes that object for all of
 * them, and EmptyButton adds the background and the Button for the button builders. These then
 * hang a label or an icon below the button's object as named children. Panel combines the same
 * pieces into a hidden window with a frame, a title and a close button. Nothing is remembered
 * between calls.
 */
#include "engine/ui/Kit.h"

#include "engine/ui/PopIn.h"

namespace engine::kit {
namespace {

constexpr BoxStyle kPanelStyle{Colour(0x453a5e), Colour(0x2c2542), 18, 3, palette::Frame, 14};
constexpr BoxStyle kTitleStyle{Colour(0x6b4f8f), Colour(0x4d3a6d), 14, 2, palette::Frame};
constexpr BoxStyle kRaisedBoxStyle{Colour(0x5a4d78), Colour(0x4a3f66), 12, 1.5f, Colour(0x7d6ca3)};
// The alpha of 0.85 in both fill colours lets a little of what lies behind the box show through.
constexpr BoxStyle kSunkenBoxStyle{Colour(0x1d1830, 0.85f), Colour(0x272040, 0.85f), 10, 1.5f,
                                   Colour(0x120e1e)};
constexpr Colour kScreenDimColour{0x0b0814, 0.62f};

Label& Caption(Object& parent, const Placement& placement, std::string_view text, float size) {
  Label& label = Text(parent, "Text", placement, text, size);
  label.Outlined();
  return label;
}

// The common start of the button builders, without any child yet. Callers add their label or icon
// to the returned button's object.
Button& EmptyButton(Object& parent, std::string_view name, const Placement& placement,
                    ButtonColour buttonColour) {
  Object& object = Group(parent, name, placement);
  object.Add<Image>(StyleOf(buttonColour));
  return object.Add<Button>();
}

}  // namespace

BoxStyle StyleOf(ButtonColour buttonColour) {
  const auto style = [](uint32_t top, uint32_t bottom, uint32_t edge) {
    return BoxStyle{Colour(top), Colour(bottom), 12, 2, Colour(edge), 4};
  };
  switch (buttonColour) {
    case ButtonColour::Go:
      return style(0x86cf55, 0x4f9a34, 0x2b5a1d);
    case ButtonColour::Stop:
      return style(0xe8695a, 0xb03a3a, 0x5e1c22);
    case ButtonColour::Buy:
      return style(0xf7c552, 0xd18f2b, 0x70440f);
    case ButtonColour::Navigate:
      return style(0x5d4d80, 0x3b3156, 0xd0a04a);
    // Doesn't use the lambda, because it differs in more than its colours: its three numbers are
    // 8, 0 and 0 instead of 12, 2 and 4.
    case ButtonColour::Quiet:
      return {Colour(0x4f4470), Colour(0x433a60), 8, 0, Colour(0x000000), 0};
    // Plain arrives here, and so would a new enumerator that has no case of its own.
    default:
      return style(0x6fa3dd, 0x3f6fae, 0x22406b);
  }
}

Object& Group(Object& parent, std::string_view name, const Placement& placement) {
  Object& object = parent.AddChild(std::string(name));
  object.Add<Widget>(placement);
  return object;
}

// The root is deactivated before its content is built; activating it later shows everything at
// once, and PopIn starts over. Content belongs in parts.body, which is the object that PopIn
// zooms.
PanelParts Panel(Object& parent, std::string_view name, glm::vec2 size, std::string_view title) {
  PanelParts parts;
  parts.root = &Group(parent, name, place::Fill());
  parts.root->Add<Image>(BoxStyle{kScreenDimColour, kScreenDimColour});
  parts.root->SetActive(false);

  parts.body = &Group(*parts.root, "Body", place::At(place::Middle, {0, 0}, size));
  parts.body->Add<Image>(kPanelStyle);
  parts.body->Add<PopIn>();

  // A panel 500 wide gets a ribbon of 404; from 576 on, the ribbon stays at 480.
  const float titleWidth = std::min(size.x - 96, 480.0f);  // leaves room for the close button
  Object& ribbon =
      Group(*parts.body, "Ribbon", {place::Top, place::Top, place::Middle, {0, -6}, {titleWidth, 54}});
  ribbon.Add<Image>(kTitleStyle).Untouchable();
  parts.title = &Text(ribbon, "Title", place::Fill(18, 8, 18, 8), title, text_size::Title).Outlined(2);
  // The ribbon and its label are built even without a title, so parts.title is never null; only
  // the ribbon's visibility depends on the text.
  ribbon.SetActive(!title.empty());

  const Placement closePlacement{place::TopRight, place::TopRight, place::Middle, {-12, -12}, {52, 52}};
  parts.close = &TextButton(*parts.body, "Close", closePlacement, "\u00d7", ButtonColour::Stop, 44);
  // The listener outlives this function, so it holds a Ref of its own instead of reaching into the
  // local parts, and tests it in case the panel is gone by then.
  Ref<Object> root = parts.root;
  parts.close->AddListener([root] {
    if (root) root->SetActive(false);
  });
  return parts;
}

Object& RaisedBox(Object& parent, const Placement& placement) {
  Object& object = Group(parent, "RaisedBox", placement);
  object.Add<Image>(kRaisedBoxStyle);
  return object;
}

Object& SunkenBox(Object& parent, const Placement& placement) {
  Object& object = Group(parent, "SunkenBox", placement);
  // Unlike the raised box's image, this one is made untouchable.
  object.Add<Image>(kSunkenBoxStyle).Untouchable();
  return object;
}

Label& Text(Object& parent, std::string_view name, const Placement& placement, std::string_view text,
            float size, Align align, Colour colour) {
  Label& label = Group(parent, name, placement).Add<Label>(std::string(text), size);
  return label.Aligned(align).Coloured(colour);
}

Image& Icon(Object& parent, std::string_view name, const Placement& placement, Picture picture, Colour tint) {
  return Group(parent, name, placement).Add<Image>(picture, tint);
}

Slider& Bar(Object& parent, std::string_view name, const Placement& placement, Colour fill) {
  return Group(parent, name, placement).Add<Slider>(fill);
}

Button& TextButton(Object& parent, std::string_view name, const Placement& placement, std::string_view text,
                   ButtonColour buttonColour, float size) {
  Button& button = EmptyButton(parent, name, placement, buttonColour);
  Caption(*button.object, place::Fill(10, 4, 10, 4), text, size);
  return button;
}

Button& IconButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                   ButtonColour buttonColour) {
  Button& button = EmptyButton(parent, name, placement, buttonColour);
  // Taken from the shorter side, so that the icon keeps clear of the edges in a wide button, too:
  // 100 by 60 gives 60 * 0.18 = 10.8 on every side.
  const float margin = std::min(placement.size.x, placement.size.y) * 0.18f;
  Icon(*button.object, "Icon", place::Fill(margin, margin, margin, margin), picture);
  return button;
}

Button& CaptionButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                      std::string_view caption, ButtonColour buttonColour) {
  Button& button = IconButton(parent, name, placement, picture, buttonColour);
  constexpr float captionHeight = 20;
  // Replaces the equal margins from IconButton, so that the icon ends above the caption. The
  // lookup depends on the name that IconButton gives its child: the two must stay the same.
  Widget::Of(*button.object->FindChild("Icon")).SetPlacement(place::Fill(12, captionHeight, 12, 6));
  // Anchored along the whole lower edge, so the caption follows the button's width.
  Caption(*button.object, {{0, 0}, {1, 0}, {0.5f, 0}, {0, 3}, {-6, captionHeight}}, caption,
          text_size::Small);
  return button;
}

Button& IconTextButton(Object& parent, std::string_view name, const Placement& placement, Picture picture,
                       std::string_view text, ButtonColour buttonColour) {
  Button& button = EmptyButton(parent, name, placement, buttonColour);
  // A button 40 high gets an icon of 26; from 48 on, the icon stays at 34. The text starts 16
  // further than the icon's size: 10 before the icon and a gap of 6 after it, so at 50 for an icon
  // of 34.
  const float iconSize = std::min(placement.size.y - 14, 34.0f);
  Icon(*button.object, "Icon", place::At(place::Left, {10, 0}, {iconSize, iconSize}), picture);
  Caption(*button.object, place::Fill(iconSize + 16, 4, 10, 4), text, text_size::Normal);
  return button;
}

Slider& DraggableSlider(Object& parent, std::string_view name, const Placement& placement) {
  return Group(parent, name, placement).Add<Slider>(palette::Gold, true);
}

Toggle& Switch(Object& parent, std::string_view name, const Placement& placement) {
  return Group(parent, name, placement).Add<Toggle>();
}

Dropdown& Choice(Object& parent, std::string_view name, const Placement& placement,
                 std::vector<std::string> options) {
  Object& object = Group(parent, name, placement);
  object.Add<Image>(StyleOf(ButtonColour::Plain));
  auto& dropdown = object.Add<Dropdown>();
  // The margin of 34 on the right keeps the text off the arrow, which takes 18 plus its distance
  // of 10 from the edge.
  dropdown.caption = &Caption(object, place::Fill(12, 4, 34, 4), "", text_size::Normal);
  Icon(object, "Arrow", place::At(place::Right, {-10, 0}, {18, 18}), "plain-arrow");
  dropdown.SetOptions(std::move(options));
  return dropdown;
}

ScrollView& Scroll(Object& parent, std::string_view name, const Placement& placement, bool isVertical) {
  // Exactly one of the two flags is true, so the view scrolls along one axis.
  return Group(parent, name, placement).Add<ScrollView>(isVertical, !isVertical);
}

Label* LabelOf(const Component& widget) { return widget.object->GetInChildren<Label>(); }

}  // namespace engine::kit
