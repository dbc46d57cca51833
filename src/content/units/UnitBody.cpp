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
constexpr float kSpare = 0.08f;
constexpr float kBodyLies = drask::HPController::kFallSeconds - Figure::kVanishSeconds - kSpare;
constexpr float kWidestAgent = 1.6f;  // giants squeeze through the gate
// Factors on a unit's space, so that units in a melee don't hide each other.
constexpr float kElbowRoom = 1.4f, kSoldiersRoom = 1.5f;
constexpr float kInFlock = 0.7f;  // of their size: dozens of large flyers would hide the fight
constexpr float kFlag = 1.2f;     // times the height: a king's engine has its crown on a pole

float TallOf(const FigureLook& look) {
  const float model = look.body == Body::Dragon || look.mount != Mount::None ? 2.6f
                      : look.body >= Body::Beetle                            ? 1.3f
                                                                             : 1.9f;
  return model * look.size * kFigureScale;
}

float RadiusOf(const FigureLook& look) {
  const bool isLong = look.body >= Body::Beetle || look.mount != Mount::None;
  return (isLong ? 0.7f : 0.4f) * look.size * look.bulk;
}

// A tap on a defender shows how far he reaches.
void AddRangeCircle(Object& unit) {
  unit.Add<Selectable>();
  Object& ground = unit.AddChild("Range");
  ground.SetLocalPosition({0, 0.12f, 0});
  Line& line = ground.Add<Line>();
  line.colour = Colour(0xfff1b0, 0.85f);
  unit.Add<drask::ShowAttackRange>().line = &line;
}

}  // namespace

void AddBody(Object& unit, const FigureLook& look, drask::UnitStats stats, Tag tag, int layer) {
  const float tall = TallOf(look), radius = RadiusOf(look);
  const bool isInFlock = tag == drask::UnitNames::TAG_FLY_ENEMY;
  const float shown = isInFlock && (look.body == Body::Dragon || look.size > 1) ? kInFlock : 1;
  stats.height = tall * shown;
  stats.rise = (stats.height - tall) / 2;
  if (look.isKing && (look.body == Body::Catapult || look.body == Body::Ballista)) stats.crest = tall * kFlag;
  unit.tag = tag;
  unit.layer = layer;
  Figure& figure = BuildFigure(unit, look);
  figure.size *= shown;
  figure.height = stats.flyHeight;
  figure.vanishesAfter = kBodyLies;
  if (layer == drask::kEnemyLayer) figure.look.outlineColour = Colour(0xff5a44, isInFlock ? 0.7f : 1);
  unit.Add<Animator>(FighterMotion());
  unit.Add<Collider>().AsBox({radius * 2, tall, radius * 2}, {0, stats.flyHeight + tall / 2, 0});
  auto& agent = unit.Add<NavAgent>();
  agent.crowdRadiusFactor = layer == drask::kAllyLayer ? kSoldiersRoom : 1;
  agent.radius = std::min(radius * (layer == drask::kAllyLayer ? 1 : kElbowRoom), kWidestAgent);
  agent.height = tall;
  unit.Add<drask::StatController>(stats);
  if (layer == drask::kAllyLayer) {
    unit.Add<drask::AllyStateController>();
    AddRangeCircle(unit);
  } else {
    unit.Add<drask::EnemyStateController>();
  }
  unit.Add<drask::TimedEffects>();
}

std::vector<Template> MakeTemplates(size_t count, std::string_view name, void (*build)(Object&, int)) {
  std::vector<Template> made;
  for (size_t i = 0; i < count; ++i) {
    const int number = static_cast<int>(i);
    made.push_back(
        {fmt::format("{} {}", name, number), [build, number](Object& unit) { build(unit, number); }});
  }
  return made;
}

}  // namespace content
