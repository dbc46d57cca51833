#include "content/town/Statues.h"

#include "content/buildings/Blocks.h"
#include "content/figures/BuildFigure.h"
#include "content/units/Shots.h"
#include "content/units/Strength.h"
#include "content/units/UnitBody.h"
#include "content/units/UnitMotion.h"
#include "engine/look/Drawable.h"
#include "engine/physics/Physics.h"
#include "game/battle/TdManager.h"
#include "game/battle/defenders/AttackTower.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TowerBase.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/core/UnitNames.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kMarble{0xe4dccb}, kMarbleShade{0xb9b0a0}, kStatueBase{0xa79c88};

struct StatueRow {
  FigureLook look;
  PlayerShot shot;
  float damage, hp, armor;  // factors on the stats of a normal hero with Role::Guard
  float size = 2.1f;
};
// The trim is the colour of the statue's element.
// clang-format off
constexpr StatueRow kStatueRows[] = {
    {{.hat = Hat::Crown, .face = Face::LongBeard, .weapon = Weapon::OrbStaff, .back = Back::FeatherWings, .trim = Colour(0xffd76a)},
     PlayerShot::Light, 2.4f, 6, 2, 2.8f},
    {{.body = Body::Armored, .hat = Hat::Flame, .weapon = Weapon::GreatSword, .trim = Colour(0xff7a2a)},
     PlayerShot::Flame, 3, 3, 1},
    {{.body = Body::Armored, .hat = Hat::HornedHelm, .weapon = Weapon::Spear, .trim = Colour(0xc79aff)},
     PlayerShot::Spark, 2.6f, 3, 1},
    {{.body = Body::Armored, .hat = Hat::Crest, .weapon = Weapon::Sword, .offhand = Offhand::TowerShield, .trim = Colour(0x58b8f0)},
     PlayerShot::Frost, 2, 4.5f, 3},
};
// clang-format on
static_assert(std::size(kStatueRows) == drask::kStatues);

constexpr float kStatueBaseHeight = 1.1f, kReach = 20;

Shape StatueWithBase(const StatueRow& row) {
  FigureLook look = row.look;
  const Colour accent = look.trim;
  look.cloth = look.skin = look.hair = look.sleeves = kMarble;
  look.armor = kMarbleShade;
  look.blade = accent;
  look.size = row.size;
  return Cylinder(1.7f, 0.35f, 8).Paint(kStatueBase.Darker(0.15f)) +
         Cylinder(1.35f, kStatueBaseHeight, 8, 1.1f).Paint(kStatueBase).VaryBrightness(0.06f) +
         Cylinder(1.47f, 0.16f, 8).Move({0, 0.55f, 0}).Paint(accent).Glow(0.7f) +
         StatueShape(look).Move({0, kStatueBaseHeight, 0});
}

float HeightOf(const StatueRow& row) { return kStatueBaseHeight + 1.9f * row.size; }

void BuildStatue(Object& unit, int number) {
  const StatueRow& row = kStatueRows[number];
  drask::UnitStats stats = AllyStats(Role::Guard, 1);
  const auto scale = [](auto& value, float factor) {
    value = static_cast<std::remove_reference_t<decltype(value)>>(static_cast<float>(value) * factor);
  };
  scale(stats.baseDamage, row.damage);
  scale(stats.termDamage, row.damage);
  scale(stats.baseHp, row.hp);
  scale(stats.termHp, row.hp);
  scale(stats.baseArmor, row.armor);
  scale(stats.termArmor, row.armor);
  stats.baseAttackRange = stats.baseDetectinRange = kReach;
  stats.height = HeightOf(row);
  unit.tag = drask::UnitNames::TAG_TOWER;
  unit.layer = drask::kPlayerUnitLayer;
  unit.Add<Model>(StatueModel(number));
  unit.Add<Animator>(FighterMotion());
  unit.Add<Collider>().AsBox({2.6f, stats.height, 2.6f}, {0, stats.height / 2, 0});
  unit.Add<drask::StatController>(stats);
  unit.Add<drask::TimedEffects>();
  unit.Add<drask::HeroInfo>(/*heroIdx=*/kFirstStatueStatisticsSlot + number);
  unit.Add<drask::HPController>();
  unit.Add<drask::AttackTower>().Bullet = ShotTemplate(row.shot);
  unit.Add<drask::TowerBase>();
}

}  // namespace

MeshId StatueModel(int statue) {
  return MeshLibrary::Declare(fmt::format("guardian statue {}", statue),
                              [statue] { return StatueWithBase(kStatueRows[statue]); });
}

Picture StatuePortrait(int statue) {
  return Portrait::Declare(fmt::format("portrait statue {}", statue), [statue](DrawList& list) {
    const float middle = HeightOf(kStatueRows[statue]) * 0.55f;
    Portrait::SetCameraAndLight(list, {2, middle + 1.5f, 7}, {0, middle, 0}, middle * 1.12f);
    const JointRows rows = ToRows(glm::mat4(1));
    list.AddMesh(StatueModel(statue), list.AddJoints({&rows, 1}), {});
  });
}

const Template& StatueTemplate(int statue) {
  static const auto templates = MakeTemplates(drask::kStatues, "guardian statue", BuildStatue);
  return templates[statue];
}

}  // namespace content
