#include "content/units/UnitBody.h"

#include "content/figures/BuildFigure.h"
#include "content/units/UnitMotion.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Selectable.h"
#include "game/battle/defenders/AllyStateController.h"
#include "game/battle/defenders/ShowAttackRange.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/UnitNames.h"

namespace content {

using namespace engine;

namespace {

// Seconds to spare, so that a body has vanished before it is removed, even on a slow computer.
constexpr float kSpareSeconds = 0.08f;
constexpr float kSecondsUntilVanishing =
    drask::HPController::kSecondsUntilRemoval - Figure::kVanishSeconds - kSpareSeconds;
constexpr float kMaxAgentRadius = 1.6f;  // so that the largest units fit through the gate
// Factors on the distance that units keep, so that they don't hide each other in a melee.
constexpr float kEnemySpacing = 1.4f, kDefenderSpacing = 1.5f;
constexpr float kLargeFlyerScale = 0.7f;  // dozens of large flyers would hide the fight
constexpr float kCrownPoleFactor = 1.2f;  // times the height: a siege engine's pole with a king's crown

float BodyHeight(const FigureLook& look) {
  const float modelHeight = look.body == Body::Dragon || look.mount != Mount::None ? 2.6f
                            : look.body >= Body::Beetle                            ? 1.3f
                                                                                   : 1.9f;
  return modelHeight * look.size * kFigureScale;
}

float RadiusOf(const FigureLook& look) {
  const bool isLong = look.body >= Body::Beetle || look.mount != Mount::None;  // animals, machines, riders
  return (isLong ? 0.7f : 0.4f) * look.size * look.bulk;
}

// A tap on a defender shows its attack range.
void AddRangeCircle(Object& unit) {
  unit.Add<Selectable>();
  Object& circle = unit.AddChild("Range");
  circle.SetLocalPosition({0, 0.12f, 0});
  Line& line = circle.Add<Line>();
  line.colour = Colour(0xfff1b0, 0.85f);
  unit.Add<drask::ShowAttackRange>().line = &line;
}

}  // namespace

void AddBody(Object& unit, const FigureLook& look, drask::UnitStats stats, Tag tag, int layer) {
  const float height = BodyHeight(look), radius = RadiusOf(look);
  const bool isFlyer = tag == drask::UnitNames::TAG_FLY_ENEMY;
  const float scale = isFlyer && (look.body == Body::Dragon || look.size > 1) ? kLargeFlyerScale : 1;
  stats.height = height * scale;
  // If a flyer is drawn smaller, area hits on it are centred where its middle would be at full size. That is
  // above its real middle, so the downward offset is negative.
  stats.areaHitDownwardOffset = (stats.height - height) / 2;
  if (look.hasCrown && (look.body == Body::Catapult || look.body == Body::Ballista))
    stats.extraHeightForCamera = height * kCrownPoleFactor;
  unit.tag = tag;
  unit.layer = layer;
  Figure& figure = BuildFigure(unit, look);
  figure.size *= scale;
  figure.flyHeight = stats.flyHeight;
  figure.vanishesAfter = kSecondsUntilVanishing;
  if (layer == drask::kEnemyLayer) figure.appearance.outlineColour = Colour(0xff5a44, isFlyer ? 0.7f : 1);
  unit.Add<Animator>(FighterMotion());
  unit.Add<Collider>().AsBox({radius * 2, height, radius * 2}, {0, stats.flyHeight + height / 2, 0});
  auto& agent = unit.Add<NavAgent>();
  // TankerMoveController changes a defender's radius, so its spacing is a separate factor.
  agent.crowdRadiusFactor = layer == drask::kPlayerUnitLayer ? kDefenderSpacing : 1;
  agent.radius = std::min(radius * (layer == drask::kPlayerUnitLayer ? 1 : kEnemySpacing), kMaxAgentRadius);
  agent.height = height;
  unit.Add<drask::StatController>(stats);
  if (layer == drask::kPlayerUnitLayer) {
    unit.Add<drask::AllyStateController>();
    AddRangeCircle(unit);
  } else {
    unit.Add<drask::EnemyStateController>();
  }
  unit.Add<drask::TimedEffects>();
}

std::vector<Template> MakeTemplates(size_t count, std::string_view name, void (*build)(Object&, int)) {
  std::vector<Template> templates;
  for (size_t i = 0; i < count; ++i) {
    const int number = static_cast<int>(i);
    templates.push_back(
        {fmt::format("{} {}", name, number), [build, number](Object& unit) { build(unit, number); }});
  }
  return templates;
}

}  // namespace content
