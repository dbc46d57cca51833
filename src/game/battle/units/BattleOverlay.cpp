#include "game/battle/units/BattleOverlay.h"

#include <numbers>

#include "engine/look/Camera.h"
#include "engine/ui/Slider.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/ExpSparks.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/units/StatController.h"
#include "game/core/Options.h"
#include "game/ui/CameraViews.h"
#include "game/ui/CombatText.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kBarSize{28, 4};  // in canvas units, over a fighter of kCommonHeight
constexpr float kCommonHeight = 2.6f,
                kMaxBarScale = 3.5f;  // larger units have larger bars, up to this factor
constexpr float kBarLift = 10;        // above the unit's head
constexpr float kRiseHeight = 46;     // how far a number rises
constexpr float kSideSpread = 34;     // how far numbers at one place move to either side
// Colours that colour-blind players can tell apart, too.
constexpr Colour kBackground{0x15121f, 0.8f}, kLostHp{0xffe2c8}, kEnemyHp{0xf05860}, kAllyHp{0x63c64b};

struct Style {
  Colour colour;
  float size;
};
// By NumberStyle.
constexpr Style kStyles[] = {{Colour(0xd7b3ff), 16}, {Colour(0xff9d7a), 15}, {Colour(0xff7d6b), 14},
                             {Colour(0xfff1d6), 15}, {Colour(0xffc23d), 22}, {Colour(0xff5a48), 22}};
// A critical hit's number starts larger by this fraction, and shrinks in this fraction of its life.
constexpr float kCriticalExtraSize = 0.8f, kCriticalShrinkFraction = 0.2f;
// Around a number, relative to its height, so that the battle stays visible.
constexpr float kFreeSpace = 1.2f;

// Reserves an area for a number. Returns false if it would cover a number that is drawn already: the new
// number must not be drawn.
bool ReserveArea(std::vector<PaintRect>& usedAreas, const PaintRect& area) {
  const auto covers = [&](const PaintRect& other) {
    return area.x < other.x + other.width && other.x < area.x + area.width &&
           area.y < other.y + other.height && other.y < area.y + area.height;
  };
  if (std::ranges::any_of(usedAreas, covers)) return false;
  usedAreas.push_back(area);
  return true;
}

// Draws a star that flies from a dead enemy to the experience bar, with a tail of dots that get smaller.
void PaintSpark(Painter& painter, glm::vec2 start, glm::vec2 target, float progress) {
  constexpr int kStarAndDots = 4;
  constexpr float kTailGap = 0.035f;  // as a fraction of the flight
  constexpr float kArcHeight = 70;    // in canvas units, like the sizes
  constexpr float kStarSize = 20, kTailSize = 11, kTailShrink = 2;
  for (int i = 0; i < kStarAndDots; ++i) {
    const auto index = static_cast<float>(i);
    const float dotProgress = std::max(progress - kTailGap * index, 0.0f);
    const glm::vec2 position =
        glm::mix(start, target, dotProgress * dotProgress * dotProgress) -
        glm::vec2(0, kArcHeight * painter.canvasUnit * std::sin(dotProgress * std::numbers::pi_v<float>));
    const float size = (i == 0 ? kStarSize : kTailSize - kTailShrink * index) * painter.canvasUnit;
    PaintBox box;
    box.rect = {position.x - size / 2, position.y - size / 2, size, size};
    box.top = box.bottom = Colour(0xd4ff9a, 1 - index / kStarAndDots);
    box.corner = size / 2;
    if (i == 0) {
      box.picture = Picture("round-star");
      box.rotation = 360 * progress;
    }
    painter.Box(std::move(box));
  }
}

}  // namespace

void BattleOverlay::OnFrame() {
  const std::vector<HpBars::Bar>& bars = HpBars::Instance()->Bars();
  const bool hasBarsOrNumbers = std::any_of(bars.begin(), bars.end(), std::mem_fn(&HpBars::Bar::IsShown)) ||
                                !CombatText::Instance()->Numbers().empty();
  const double now = object->world.clock.now;
  const bool hasSparks = std::ranges::any_of(
      ExpSparks::Instance().Sparks(),
      [&](const ExpSparks::Spark& spark) { return now < spark.startTime + ExpSparks::kFlightSeconds; });
  if (hasBarsOrNumbers || hasSparks || wasShowing_) Interface::MarkChanged();
  wasShowing_ = hasBarsOrNumbers || hasSparks;
}

void BattleOverlay::Paint(Painter& painter) {
  PaintBars(painter);
  PaintNumbers(painter);
  PaintExpSparks(painter);
}

std::optional<glm::vec2> BattleOverlay::ToScreen(const Painter& painter, const glm::vec3& point) const {
  const glm::vec2 size(painter.rect.width, painter.rect.height);
  const Camera* camera = CameraViews::Instance().MainCamera.Get();
  const glm::vec3 viewportPoint = camera ? camera->ToViewport(point, size) : glm::vec3(0);
  if (viewportPoint.z <= 0) return {};  // behind the camera
  return glm::vec2(painter.rect.x + viewportPoint.x * size.x,
                   painter.rect.y + (1 - viewportPoint.y) * size.y);
}

void BattleOverlay::PaintBars(Painter& painter) const {
  if (Options::Instance().isHealthGauge != 1) return;
  for (const HpBars::Bar& bar : HpBars::Instance()->Bars()) {
    if (!bar.unit || !bar.IsShown()) continue;
    const Object& unit = *bar.unit;
    const auto* stats = unit.Get<StatController>();
    const float headHeight = stats ? stats->height + stats->flyHeight : 2;
    const auto screenPosition = ToScreen(painter, unit.Position() + glm::vec3(0, headHeight, 0));
    if (!screenPosition) continue;
    const float scale = std::clamp((stats ? stats->height : 0) / kCommonHeight, 1.0f, kMaxBarScale);
    const glm::vec2 size = kBarSize * painter.canvasUnit * glm::vec2(scale, std::sqrt(scale));
    const PaintRect barArea{screenPosition->x - size.x / 2, screenPosition->y - kBarLift * painter.canvasUnit,
                            size.x, size.y};
    const auto paintPart = [&](Colour colour, float widthFraction) {
      PaintBox box;
      box.rect = {barArea.x, barArea.y, barArea.width * widthFraction, barArea.height};
      box.top = colour.Lighter(0.15f);
      box.bottom = colour;
      box.corner = std::min(barArea.height, box.rect.width) / 2;
      painter.Box(std::move(box));
    };
    paintPart(kBackground, 1);
    if (bar.lostHpRightEdge > bar.hpFraction) paintPart(kLostHp, bar.lostHpRightEdge);
    if (bar.hpFraction > 0) paintPart(unit.Get<EnemyHpController>() ? kEnemyHp : kAllyHp, bar.hpFraction);
  }
}

void BattleOverlay::PaintNumbers(Painter& painter) const {
  const double now = object->world.clock.now;
  std::vector<PaintRect> usedAreas;
  for (const CombatText::Number& number : CombatText::Instance()->Numbers()) {
    const float ageFraction =
        std::clamp(static_cast<float>(now - number.startTime) / CombatText::kLifeSeconds, 0.0f, 1.0f);
    const auto screenPosition = ToScreen(painter, number.position + glm::vec3(0, 1.5f, 0));
    if (!screenPosition) continue;
    const Style& style = kStyles[static_cast<size_t>(number.style)];
    PaintText text;
    text.text = number.text;
    const float criticalSize =
        1 + kCriticalExtraSize * std::max(0.0f, 1 - ageFraction / kCriticalShrinkFraction);
    text.size = style.size * painter.canvasUnit * (number.style == NumberStyle::Critical ? criticalSize : 1);
    const float width = static_cast<float>(number.text.size()) * text.size * 0.56f;
    text.x = screenPosition->x + kSideSpread * painter.canvasUnit * number.sideOffset - width / 2;
    text.y =
        screenPosition->y - kRiseHeight * painter.canvasUnit * (1 - (1 - ageFraction) * (1 - ageFraction));
    const float freeSpace = kFreeSpace * text.size;
    if (!ReserveArea(usedAreas, {text.x - freeSpace / 2, text.y - freeSpace / 2, width + freeSpace,
                                 text.size * 0.8f + freeSpace}))
      continue;
    text.colour = style.colour.WithAlpha(1 - ageFraction * ageFraction);
    text.outline = 1.5f * painter.canvasUnit;
    text.outlineColour = Colour(0x1a1420, 1 - ageFraction * ageFraction);
    painter.Text(std::move(text));
  }
}

void BattleOverlay::PaintExpSparks(Painter& painter) const {
  const Slider* bar = Hud::Instance().UserExpBar;
  if (!bar || !bar->object->IsActive()) return;
  const Interface& interface = *Interface::Instance();
  const glm::vec2 size(painter.rect.width, painter.rect.height);
  const glm::vec2 target =
      glm::vec2(painter.rect.x, painter.rect.y) +
      interface.ToScreen(Widget::Of(*bar->object).Bounds().Middle()) / interface.Screen() * size;
  const double now = object->world.clock.now;
  for (const ExpSparks::Spark& spark : ExpSparks::Instance().Sparks()) {
    const float progress = static_cast<float>(now - spark.startTime) / ExpSparks::kFlightSeconds;
    if (progress < 0 || progress > 1) continue;
    const auto start = ToScreen(painter, spark.from);
    if (!start) continue;
    PaintSpark(painter, *start, target, progress);
  }
}

}  // namespace drask
