#include "CoveredTexts.h"

#include "engine/look/WorldText.h"
#include "engine/ui/TextMeasure.h"
#include "engine/ui/Widget.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kAllowedOverlap = 3;  // pixels
constexpr float kMinOpacity = 0.4f;   // a box less opaque than this covers nothing
constexpr float kIconEdge = 0.15f;    // the fraction of an icon's size that is mostly empty at each side
constexpr float kRoundEdge = 0.3f;    // the fraction of a round corner's radius that is cut off

// A text or a box on the screen.
struct DrawnItem {
  const Object* object;  // null for a sign: a text in the 3D world, or the box behind it
  const Object* layer;   // the nearest panel or canvas around it
  PaintRect rect;
  std::string text;  // empty for a box

  std::string Name() const {
    if (object) return PathOf(*object);
    return text.empty() ? "a sign" : fmt::format("the sign \"{}\"", text);
  }
};

const Object* LayerOf(const Object& object) {
  for (const Object* ancestor = &object; ancestor; ancestor = ancestor->Parent())
    if (ancestor->Get<Panel>() || ancestor->Get<Canvas>()) return ancestor;
  return nullptr;
}

PaintRect Overlap(const PaintRect& a, const PaintRect& b) {
  const float left = std::max(a.x, b.x), top = std::max(a.y, b.y);
  return {left, top, std::min(a.x + a.width, b.x + b.width) - left,
          std::min(a.y + a.height, b.y + b.height) - top};
}

bool IsNoticeable(const PaintRect& rect) {
  return rect.width > kAllowedOverlap && rect.height > kAllowedOverlap;
}

PaintRect TextArea(const PaintText& text) {
  const float height = text.size * kCapHeightFactor;
  return {text.x, text.y - height, TextMeasure::Current().Width(text.text, text.size, text.bold), height};
}

PaintRect OpaqueArea(const PaintBox& box) {
  if (std::max(box.top.a, box.bottom.a) < kMinOpacity * 255 || box.fill == 0) return {};
  const float edgeFraction = box.picture ? kIconEdge : 0, cornerCut = kRoundEdge * box.corner;
  const glm::vec2 edge(edgeFraction * box.rect.width + cornerCut, edgeFraction * box.rect.height + cornerCut);
  return {box.rect.x + edge.x, box.rect.y + edge.y, box.rect.width - 2 * edge.x,
          box.rect.height - 2 * edge.y};
}

DrawnItem ReadItem(const PaintList& paintList, size_t item) {
  const auto& [kind, index, clip] = paintList.items[item];
  if (kind == PaintList::Item::Kind::Box)
    return {nullptr, nullptr, Overlap(OpaqueArea(paintList.boxes[index]), clip), {}};
  const PaintText& text = paintList.texts[index];
  return {nullptr, nullptr, Overlap(TextArea(text), clip), text.text};
}

// In the order of drawing. Texts in the 3D world are drawn below the buttons around the view.
std::vector<DrawnItem> AllDrawnItems(World& world) {
  std::vector<DrawnItem> drawn;
  const std::vector<Camera*> cameras = ActiveCameras(world);
  Interface& interface = *Interface::Instance();
  if (!PanelStack::Instance()->Top() && !cameras.empty()) {
    PaintList worldTexts;
    GatherTexts(world, *cameras.front(), interface.Screen(), worldTexts);
    for (size_t i = 0; i < worldTexts.items.size(); ++i) {
      drawn.push_back(ReadItem(worldTexts, i));
      drawn.back().layer = Hud::Instance().CanvasDefaultUI->object;
    }
  }
  const PaintList& paintList = interface.Picture();
  for (size_t i = 0; i < paintList.items.size(); ++i) {
    DrawnItem item = ReadItem(paintList, i);
    if (!IsNoticeable(item.rect)) continue;
    item.object = interface.PartOfItem(i).object;
    item.layer = LayerOf(*item.object);
    drawn.push_back(std::move(item));
  }
  return drawn;
}

}  // namespace

std::string PathOf(const Object& object) {
  std::string path = object.name;
  const Object* ancestor = object.Parent();
  for (int i = 0; ancestor && i < 4; ++i, ancestor = ancestor->Parent())
    path = fmt::format("{}/{}", ancestor->name, path);
  return path;
}

std::vector<CoveredText> FindCoveredTexts(World& world) {
  const std::vector<DrawnItem> drawn = AllDrawnItems(world);
  std::vector<CoveredText> covered;
  for (auto below = drawn.begin(); below != drawn.end(); ++below) {
    if (below->text.empty()) continue;
    const auto cover = std::find_if(below + 1, drawn.end(), [&](const DrawnItem& above) {
      if (above.layer != below->layer || (above.object && above.object == below->object)) return false;
      return IsNoticeable(Overlap(below->rect, above.rect));
    });
    if (cover != drawn.end()) covered.push_back({below->Name(), below->text, cover->Name()});
  }
  return covered;
}

}  // namespace drask
