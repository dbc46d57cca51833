#include "content/buildings/Blocks.h"
#include "content/units/Shots.h"
#include "content/units/TowerTops.h"
#include "content/units/UnitBody.h"
#include "content/units/UnitMotion.h"
#include "content/units/UnitTemplates.h"
#include "engine/look/Drawable.h"
#include "game/battle/defenders/AttackTower.h"
#include "game/battle/defenders/BonusTowers.h"
#include "game/battle/defenders/TowerBase.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/core/ValueRecords.h"

namespace content {
namespace {

using namespace drask;
using engine::Object;

// `addComponent` gives each kind of tower the component that makes it work.
struct TowerRow {
  void (*addComponent)(Object& tower);
  PlayerShot shot = PlayerShot::None;  // None: the tower only gives a bonus
  float damage = 1;                    // relative to an ordinary tower's
  float attackSpeed = 1, range = 45;
  Colour accent;
  Shape (*top)(Colour accent);
};

template <class T>
void AddComponent(Object& tower) {
  tower.Add<T>();
}

constexpr TowerRow kTowers[] = {
    // Arrows
    {AddComponent<TowerBase>, PlayerShot::TowerArrow, 1, 1.2f, 48, Colour(0xe3ae3f), tower_tops::Ballista},
    // Fire
    {AddComponent<TowerBase>, PlayerShot::Flame, 1.3f, 0.7f, 44, Colour(0xff8a30), tower_tops::FireBowl},
    // Ice
    {AddComponent<SmartIceTower>, PlayerShot::IceBall, 0.6f, 0.5f, 44, Colour(0x9ae4ff), tower_tops::Ice},
    // Gold
    {AddComponent<GoldTower>, PlayerShot::None, 0, 0, 0, Colour(0xf2bf45), tower_tops::Coins},
    // Experience
    {AddComponent<ExpTower>, PlayerShot::None, 0, 0, 0, Colour(0xffe45c), tower_tops::Star},
    // Air defense
    {AddComponent<SkyTurretTower>, PlayerShot::Ballista, 1.2f, 1, 60, Colour(0xe8f8ff),
     tower_tops::ArrowRack},
    // Towers with a statue on top: a tanker, an archer and a mage
    {AddComponent<TankerTower>, PlayerShot::None, 0, 0, 0, Colour(0xff9a5a), tower_tops::Shieldman},
    {AddComponent<ArcherTower>, PlayerShot::None, 0, 0, 0, Colour(0xa8e06a), tower_tops::Bowman},
    {AddComponent<MageTower>, PlayerShot::None, 0, 0, 0, Colour(0xd0a0ff), tower_tops::Wizard},
    // Teleport
    {AddComponent<TeleportTower>, PlayerShot::TeleportBall, 1, 0.6f, 46, Colour(0xe46cff),
     tower_tops::Portal},
    // Mana
    {AddComponent<ManaTower>, PlayerShot::None, 0, 0, 0, Colour(0x6ff0ff), tower_tops::Fountain},
};
static_assert(std::size(kTowers) == kTowerKinds);

constexpr float kPlatformHeight = 4, kShotHeight = 5.5f;  // shots leave from the weapon on the platform
// The damage of an ordinary tower at level 1, and what each further level adds.
constexpr int kDamage = 55, kDamagePerLevel = 22;

Shape TowerShape(const TowerRow& row) {
  const Shape top = row.top(row.accent);
  if (row.shot == PlayerShot::None)
    return SquareTower({}, 1.9f, 1.9f, /*hasRoof=*/false) + Shape(top).Move({0, 2.5f, 0});
  return RoundTower({}, 1.2f, kPlatformHeight, /*hasRoof=*/false) +
         Shape(top).Move({0, kPlatformHeight + 0.44f, 0});
}

engine::MeshId TowerMesh(int towerIdx) {
  return engine::MeshLibrary::Declare(fmt::format("tower {}", towerIdx),
                                      [towerIdx] { return TowerShape(kTowers[towerIdx]); });
}

UnitStats StatsOf(const TowerRow& row) {
  UnitStats stats;
  stats.baseDamage = static_cast<int>(kDamage * row.damage);
  stats.termDamage = static_cast<int>(kDamagePerLevel * row.damage);
  stats.baseAttackSpeed = row.attackSpeed;
  stats.baseAttackRange = stats.baseDetectinRange = row.range;
  stats.baseHp = 1000;
  stats.height = kShotHeight;  // AttackTower's shots start at this height
  stats.termAp = 0.5f;
  return stats;
}

void BuildTower(Object& tower, int towerIdx) {
  const TowerRow& row = kTowers[towerIdx];
  tower.tag = UnitNames::TAG_TOWER;
  tower.layer = kPlayerUnitLayer;
  tower.Add<engine::Model>(TowerMesh(towerIdx));
  tower.Add<engine::Animator>(FighterMotion());
  tower.Add<StatController>(StatsOf(row));
  tower.Add<TowerInfo>().m_towerIdx = towerIdx;
  if (row.shot != PlayerShot::None) tower.Add<AttackTower>().Bullet = ShotTemplate(row.shot);
  row.addComponent(tower);
}

}  // namespace

const engine::Template& TowerTemplate(int towerIdx) {
  static const auto templates = MakeTemplates(std::size(kTowers), "tower", BuildTower);
  return templates[towerIdx];
}

engine::MeshId TowerModel(int towerIdx) { return TowerMesh(towerIdx); }

// Shows only the top of the tower: the walls below are all alike.
engine::Picture TowerPortrait(int towerIdx) {
  return engine::Portrait::Declare(
      fmt::format("portrait tower {}", towerIdx), [towerIdx](engine::DrawList& list) {
        const float focusHeight = kTowers[towerIdx].shot == PlayerShot::None ? 3.95f : 4.95f;
        engine::Portrait::SetCameraAndLight(list, {3, focusHeight + 2.9f, 6}, {0, focusHeight, 0}, 2.3f);
        const engine::JointRows rows = engine::ToRows(glm::mat4(1));
        list.AddMesh(TowerMesh(towerIdx), list.AddJoints({&rows, 1}), {});
      });
}

}  // namespace content
