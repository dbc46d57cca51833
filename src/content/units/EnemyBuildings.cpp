// The Drask's buildings in their own land.
#include "content/buildings/Blocks.h"
#include "content/units/Shots.h"
#include "content/units/Strength.h"
#include "content/units/UnitBody.h"
#include "content/units/UnitTemplates.h"
#include "engine/animation/Animator.h"
#include "engine/look/Drawable.h"
#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "game/battle/defenders/AttackTower.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/enemies/EnemyTowerBase.h"
#include "game/battle/units/StatController.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/UnitNames.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kStone{0x3f3a52}, kDark{0x29253a};

// A claw of stone that grows out of the ground and bends inwards.
Shape Claw(float height, float angle, float distance = 1.5f) {
  return (Cone(0.42f, height * 0.62f, 5).Turn({-14, 0, 0}).Move({0, 0, distance}) +
          Cone(0.24f, height * 0.6f, 5).Turn({-30, 0, 0}).Move({0, height * 0.5f, distance - 0.25f}))
      .Turn({0, angle, 0})
      .Paint(kStone)
      .VaryBrightness(0.06f);
}

Shape Spire(Colour light, float height) {
  const glm::vec2 trunk[] = {{1.7f, 0},
                             {1.1f, height * 0.25f},
                             {0.75f, height * 0.6f},
                             {1.05f, height * 0.72f},
                             {0.3f, height * 0.8f}};
  Shape spire = SolidOfRevolution(trunk, 5).Paint(kDark).VaryBrightness(0.06f);
  for (int i = 0; i < 5; ++i) {
    const auto angle = static_cast<float>(i) * 72;
    spire += Claw(height * 0.45f, angle);
    spire += Cone(0.16f, 1.5f, 4)
                 .Turn({24, 0, 0})
                 .Move({0, height * 0.7f, 0.9f})
                 .Turn({0, angle + 36, 0})
                 .Paint(Colour(0xcfc4ae));
    spire += Box({0.2f, height * 0.17f, 0.1f})  // slits in its sides
                 .Turn({-5, 0, 0})
                 .Move({0, height * 0.42f, 0.76f})
                 .Turn({0, angle, 0})
                 .Paint(light)
                 .Glow(0.8f);
  }
  return spire + Crystal(light, height * 0.3f).Scale({1.3f, 1, 1.3f}).Move({0, height * 0.74f, 0});
}

Shape ThornNest(Colour light) {
  Shape nest = Rock(1.9f, 4).Scale({1, 0.5f, 1}).Paint(kDark);
  for (int i = 0; i < 9; ++i) {
    const auto step = static_cast<float>(i);
    const bool isGlowing = i == 0 || i == 2 || i == 4;  // on three sides
    nest += Cone(0.34f, 3.4f - 0.2f * step, 5)
                .Turn({18 + 4 * step, 0, 0})
                .Move({0, 0.4f, 0.25f + 0.1f * step})
                .Turn({0, step * 137, 0})
                .Paint(isGlowing ? light : kStone)
                .Glow(isGlowing ? 0.5f : 0);
  }
  return nest;
}

Shape HatcheryShape(Colour light) {
  Shape hatchery =
      Rock(3.2f, 8).Scale({1.1f, 0.35f, 1.1f}).Paint(kDark) +
      Ball(1.5f, 8, 6).Scale({1, 1.45f, 1}).Move({0, 2.3f, 0}).Paint(light).VaryBrightness(0.1f).Glow(0.45f);
  for (int i = 0; i < 6; ++i) {
    const auto angle = static_cast<float>(i) * 60;
    hatchery += Claw(5, angle, 2.5f);  // around the egg, not through it
    hatchery += Ball(0.62f, 6, 4)
                    .Scale({1, 1.35f, 1})
                    .Move({0, 0.9f, 2.7f})
                    .Turn({0, angle + 30, 0})
                    .Paint(light.Darker(0.12f * static_cast<float>(i % 3)))
                    .Glow(0.35f);
  }
  return hatchery;
}

struct BuildingRow {
  std::string_view name;
  Shape (*shape)(Colour light);
  Colour light;
  float width, height;
  EnemyKindStats stats;
  EnemyShot shot = EnemyShot::None;  // None: it doesn't fight
};

// The inner braces are EnemyKindStats: factors on hit points and damage, armor, move speed, range, attacks
// per second, experience.
// clang-format off
constexpr BuildingRow kBuildings[] = {
    {"war tower", [](Colour light) { return Spire(light, 8); }, Colour(0xc07aff), 3, 8,
     {12, 1.6f, 150, 0, 30, 0.7f, 6}, EnemyShot::TowerBolt},
    {"thorn nest", ThornNest, Colour(0xa8e04a), 3.4f, 3.5f, {9, 2.2f, 100, 0, 24, 0.4f, 6}, EnemyShot::Thorn},
    {"hatchery", HatcheryShape, Colour(0xff7a5a), 6, 5, {30, 0, 200, 0, 0, 0, 20}},
};
// clang-format on
static_assert(std::size(kBuildings) == static_cast<size_t>(EnemyBuilding::Count));

// The triggers are set by AttackTower and DraskBuildingManager, but buildings have no motion for them.
const AnimatorPlan& BuildingMotion() {
  static const AnimatorPlan plan{
      .bools = {"Die"},
      .triggers = {"Attack", "Death"},
      .floats = {},
      .states = {{.name = "Idle", .loops = true}, {.name = "Die", .length = 2}},
      .transitions = {{"Idle", "Die", "Die"}, {"Die", "Idle", /*parameter=*/"Die", /*value=*/false}}};
  return plan;
}

// A destroyed building sinks into the ground in a cloud of dust. The cloud is small, because the army stands
// around the building.
class Collapse : public Component {
 public:
  explicit Collapse(float height) : speed_(height / 1.8f) {}

  void OnCreate() override {
    animator_ = object->Get<Animator>();
    animator_->onEnter.push_back([this](const Tag& state) {
      if (state == drask::UnitNames::ANIM_DIE)
        drask::ShowEffect(drask::EffectTemplates::DebrisEffect2, object->Position(), 0.5f);
    });
  }
  void OnStep() override {
    if (animator_->IsInState(drask::UnitNames::ANIM_DIE))
      object->SetPosition(object->Position() - glm::vec3(0, speed_ * object->world.clock.delta, 0));
  }

 private:
  Animator* animator_ = nullptr;
  float speed_;  // so fast that the building is below the ground when it is removed
};

void AddBuildingComponents(Object& building, const BuildingRow& row, float hpFactor) {
  building.tag = drask::UnitNames::TAG_BUILDING_ENEMY;
  building.layer = drask::kEnemyLayer;
  building.Add<Model>(MeshLibrary::Declare(row.name, [&row] { return row.shape(row.light); }));
  building.Add<Animator>(BuildingMotion());
  building.Add<Collider>().AsBox({row.width, row.height, row.width}, {0, row.height / 2, 0});
  EnemyKindStats kindStats = row.stats;
  kindStats.hpFactor *= hpFactor;
  drask::UnitStats stats = EnemyStats(kindStats);
  stats.height = row.height;
  stats.buildingThickness = row.width / 2;
  building.Add<drask::StatController>(stats);
  building.Add<drask::EnemyStateController>();
  building.Add<drask::EnemyHpController>().EnemyDeathAudio = "FallStone";
  building.Add<Collapse>(row.height);
  if (row.shot == EnemyShot::None) {
    building.Add<drask::DraskBuildingManager>();  // the hatchery's behaviour
    return;
  }
  auto& attackTower = building.Add<drask::AttackTower>();
  attackTower.Bullet = ShotTemplate(row.shot);
  // A thorn doesn't fly: it rises beside its target.
  if (row.shot == EnemyShot::Thorn) attackTower.towerAttackType = drask::AttackTower::TowerAttackType::sunken;
  building.Add<drask::EnemyTowerBase>();
}

// Builds one of a land's buildings. In a conquest, the army has to destroy all of them, so factors lower
// their hit points.
void BuildEnemyBuilding(Object& building, int number) {
  constexpr float kHpFactors[] = {0.25f, 0.25f, 0.12f};
  AddBuildingComponents(building, kBuildings[number], kHpFactors[number]);
}

// Factors on the hatchery's hit points. The first sieges are for a small army. From siege 16 to 30 only one
// thorn nest defends the hatchery, which has more hit points instead.
constexpr float kSiegeHpFactors[] = {0.3f, 0.44f, 0.58f, 0.72f, 0.86f, 1, 1.5f};

void BuildSiegeHatchery(Object& building, int factorIndex) {
  AddBuildingComponents(building, kBuildings[static_cast<size_t>(EnemyBuilding::Hatchery)],
                        kSiegeHpFactors[factorIndex]);
}

}  // namespace

const Template& EnemyBuildingTemplate(EnemyBuilding kind) {
  static const auto templates = MakeTemplates(std::size(kBuildings), "enemy building", BuildEnemyBuilding);
  return templates[static_cast<size_t>(kind)];
}

const Template& SiegeHatcheryTemplate(int siege) {
  constexpr int kFullFactor = 5, kOneNestFactor = 6;  // indexes into kSiegeHpFactors
  static const auto templates =
      MakeTemplates(std::size(kSiegeHpFactors), "siege hatchery", BuildSiegeHatchery);
  return templates[siege >= 16 && siege <= 30 ? kOneNestFactor : std::clamp(siege - 1, 0, kFullFactor)];
}

}  // namespace content
