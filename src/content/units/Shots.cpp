#include "content/units/Shots.h"

#include "content/units/TintedEffects.h"
#include "engine/look/Drawable.h"
#include "engine/physics/Physics.h"
#include "game/battle/blows/Projectiles.h"
#include "game/battle/enemies/EnemyCasters.h"
#include "game/battle/units/DespawnAfter.h"

namespace content {
namespace {

using namespace engine;
using Shot = PlayerShot;

enum class ShotModel : uint8_t { Arrow, Ball, Shard, Rock, Lightning, Thorn };

template <class Kind>
struct ShotRow {
  Kind shot;
  std::string_view name;
  drask::ProjectileBase& (*addProjectile)(Object& shot);  // adds the component that flies and hits
  ShotModel model;
  Colour colour;
  float size = 1;
  float speed = 50;
  float burst = 0;          // radius of the visible blast; 0: none
  bool marksImpact = true;  // false: no effect where it arrives, only on the units that it hits
};

template <class T>
drask::ProjectileBase& AddProjectile(Object& shot) {
  return shot.Add<T>();
}

template <class Kind, size_t N>
constexpr bool AreInEnumOrder(const ShotRow<Kind> (&rows)[N]) {
  for (size_t i = 0; i < N; ++i)
    if (rows[i].shot != static_cast<Kind>(i)) return false;
  return N == static_cast<size_t>(Kind::Count);
}

// clang-format off
constexpr ShotRow<PlayerShot> kPlayerRows[] = {
    {Shot::None, "none", nullptr, ShotModel::Arrow, Colour(0xffffff)},
    {Shot::Arrow, "arrow", AddProjectile<drask::Arrow>, ShotModel::Arrow, Colour(0xf2e6c8)},
    {Shot::SteelArrow, "steel arrow", AddProjectile<drask::Arrow>, ShotModel::Arrow, Colour(0x9ad0ff), 1.1f},
    {Shot::GoldArrow, "gold arrow", AddProjectile<drask::Arrow>, ShotModel::Arrow, Colour(0xffc84a), 1.25f},
    {Shot::CrossbowBolt, "bolt", AddProjectile<drask::ArrowLinear>, ShotModel::Arrow, Colour(0xe8d0a0), 1.1f, 58},
    {Shot::Bullet, "bullet", AddProjectile<drask::ArrowLinear>, ShotModel::Ball, Colour(0xffe08a), 0.5f, 60},
    {Shot::Flame, "flame", AddProjectile<drask::FireBall>, ShotModel::Ball, Colour(0xff8a30), 1.1f, 42, 4},
    {Shot::Frost, "frost", AddProjectile<drask::ArrowLinear>, ShotModel::Shard, Colour(0x9ae4ff), 1.1f, 50},
    {Shot::Spark, "spark", AddProjectile<drask::ArrowLinear>, ShotModel::Lightning, Colour(0xffe45c), 1, 60},
    {Shot::Shadow, "shadow", AddProjectile<drask::FireBall>, ShotModel::Ball, Colour(0xb46cff), 1, 44, 4},
    {Shot::Leaf, "leaf", AddProjectile<drask::ArrowLinear>, ShotModel::Shard, Colour(0xa6e05a), 1, 46},
    {Shot::Light, "light", AddProjectile<drask::ArrowLinear>, ShotModel::Ball, Colour(0xfff0b0), 0.8f, 48},
    {Shot::Railgun, "rail", AddProjectile<drask::TrueAttack>, ShotModel::Lightning, Colour(0xff6ab0), 1.6f, 60},
    {Shot::Heal, "heal", AddProjectile<drask::HealBall>, ShotModel::Ball, Colour(0x9affa0), 0.9f, 40},
    {Shot::Holy, "holy", AddProjectile<drask::HealAndAttackBall>, ShotModel::Ball, Colour(0xfff0a0), 1.1f, 40, 4},
    {Shot::Shell, "shell", AddProjectile<drask::SplashArrowBase>, ShotModel::Rock, Colour(0x4a4048), 0.8f, 50, 4},
    {Shot::Blast, "blast bolt", AddProjectile<drask::SplashArrowBase>, ShotModel::Arrow, Colour(0xffb060), 1.1f, 50, 4},
    {Shot::Thunder, "thunder", AddProjectile<drask::ThunderSplashBall>, ShotModel::Lightning, Colour(0x8ae0ff), 1.4f, 60, 0, false},
    {Shot::Banish, "banish", AddProjectile<drask::TeleportBallHero>, ShotModel::Ball, Colour(0x8aff6a), 1, 44},
    {Shot::Mystic, "mystic arrow", AddProjectile<drask::TrueAttack>, ShotModel::Arrow, Colour(0x7affea), 1.3f, 58, 1.5f},
    {Shot::Phoenix, "phoenix", AddProjectile<drask::PheonixArrowBase>, ShotModel::Arrow, Colour(0xff9a3a), 1.4f, 55, 2},
    {Shot::Snow, "snow", AddProjectile<drask::SlowBall>, ShotModel::Ball, Colour(0xe8f8ff), 1.2f, 46, 4},
    {Shot::DarkArrow, "arrow of the dead", AddProjectile<drask::ArrowLinear>, ShotModel::Arrow, Colour(0xb04a6a), 1, 48},
    {Shot::DarkBolt, "bolt of the dead", AddProjectile<drask::ArrowLinear>, ShotModel::Ball, Colour(0xc07aff), 0.9f, 42},
    {Shot::BurstingBolt, "bursting bolt", AddProjectile<drask::SplashArrowBase>, ShotModel::Arrow, Colour(0xff7a30), 1.2f, 50, 6},
    {Shot::BurstingArrow, "bursting arrow", AddProjectile<drask::SplashArrowBase>, ShotModel::Arrow, Colour(0xffa030), 1.5f, 52, 5},
    {Shot::GreatPhoenix, "great phoenix", AddProjectile<drask::PheonixArrowBase>, ShotModel::Arrow, Colour(0xff5a20), 2.4f, 58, 5},
    {Shot::PowerArrow, "power arrow", AddProjectile<drask::Arrow>, ShotModel::Arrow, Colour(0xff5a8a), 1.7f, 58, 2},
    {Shot::Demonic, "demonic arrow", AddProjectile<drask::TrueAttack>, ShotModel::Arrow, Colour(0xb04aff), 1.5f, 55, 2},
    {Shot::TowerArrow, "tower arrow", AddProjectile<drask::ArrowTowerLinear>, ShotModel::Arrow, Colour(0xf2e6c8), 1.3f, 60},
    {Shot::Ballista, "ballista", AddProjectile<drask::BallistaArrow>, ShotModel::Arrow, Colour(0xe8f8ff), 2, 60},
    {Shot::IceBall, "ice ball", AddProjectile<drask::MagicBall>, ShotModel::Ball, Colour(0x8fd8ff), 1.2f, 44},
    {Shot::TeleportBall, "teleport ball", AddProjectile<drask::TeleportBall>, ShotModel::Ball, Colour(0xe46cff), 1.2f, 44},
};

constexpr ShotRow<EnemyShot> kEnemyRows[] = {
    {EnemyShot::None, "none", nullptr, ShotModel::Arrow, Colour(0xffffff)},
    {EnemyShot::Acid, "acid", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0xa8e04a), 0.8f, 40},
    {EnemyShot::DarkArrow, "dark arrow", AddProjectile<drask::EnemyArrow>, ShotModel::Arrow, Colour(0xb04a6a), 1, 48},
    {EnemyShot::DarkBolt, "dark bolt", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0xc07aff), 0.9f, 42},
    {EnemyShot::DragonFire, "dragon fire", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0xff7a2a), 1.5f, 40},
    {EnemyShot::DragonAcid, "dragon acid", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0x9ae04a), 1.5f, 40},
    {EnemyShot::DragonIce, "dragon ice", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0x8fd8ff), 1.5f, 40},
    {EnemyShot::DragonVoid, "dragon void", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0xb060ff), 1.6f, 40},
    {EnemyShot::Boulder, "boulder", AddProjectile<drask::EnemyArrow>, ShotModel::Rock, Colour(0x6d7078), 1.4f, 42},
    {EnemyShot::Harpoon, "harpoon", AddProjectile<drask::EnemyArrowPara>, ShotModel::Arrow, Colour(0xff6a5a), 2.4f, 45},
    {EnemyShot::Knife, "knife", AddProjectile<drask::EnemyArrow>, ShotModel::Shard, Colour(0xd8dce8), 0.7f, 44},
    {EnemyShot::Spark, "lightning", AddProjectile<drask::EnemyArrow>, ShotModel::Lightning, Colour(0xffe45c), 1, 60},
    {EnemyShot::Bullet, "gunshot", AddProjectile<drask::EnemyArrow>, ShotModel::Ball, Colour(0xffe08a), 0.5f, 60},
    {EnemyShot::TowerBolt, "tower bolt", AddProjectile<drask::EnemyArrowTowerLinear>, ShotModel::Ball, Colour(0xc07aff), 1.4f, 45},
    {EnemyShot::Thorn, "thorn", AddProjectile<drask::SunkenThornBase>, ShotModel::Thorn, Colour(0xa8e04a), 1.2f},
};
// clang-format on
static_assert(AreInEnumOrder(kPlayerRows) && AreInEnumOrder(kEnemyRows),
              "The rows must be in the order of the enumerators.");

// A ball of magic or fire: bright in front, with a long tail.
Shape Comet(Colour colour) {
  return Cone(0.24f, 0.2f, 6).Turn({90, 0, 0}).Paint(colour.Lighter(0.65f)).Glow(1) +
         Cone(0.24f, 0.85f, 6).Turn({-90, 0, 0}).Paint(colour).Glow(1);
}

// The projectile's mesh; it flies along +z.
Shape ShotShape(const auto& row) {
  Shape shape;
  switch (row.model) {
    case ShotModel::Arrow:
      shape = Cylinder(0.025f, 0.9f, 4).Turn({90, 0, 0}).Move({0, 0, -0.6f}).Paint(Colour(0x7a5230)) +
              Cone(0.07f, 0.24f, 4).Turn({90, 0, 0}).Move({0, 0, 0.3f}).Paint(row.colour).Glow(0.3f) +
              Box({0.18f, 0.02f, 0.22f}).Move({0, 0, -0.5f}).Paint(row.colour);
      break;
    case ShotModel::Ball:
      shape = Comet(row.colour);
      break;
    case ShotModel::Shard:
      shape = Cone(0.14f, 0.6f, 4).Turn({90, 0, 0}).Paint(row.colour).Glow(0.7f) +
              Cone(0.14f, 0.25f, 4).Turn({-90, 0, 0}).Paint(row.colour.Darker(0.2f)).Glow(0.5f);
      break;
    case ShotModel::Rock:
      shape = Rock(0.32f, 3).Paint(row.colour);
      break;
    case ShotModel::Lightning:
      for (const auto& [side, along, yaw] :
           {std::array{0.06f, 0.1f, -14.0f}, {0, -0.4f, 38}, {-0.06f, -0.9f, -14}})
        shape += Box({0.08f, 0.08f, 0.58f}).Turn({0, yaw, 0}).Move({side, 0, along});
      shape.Paint(row.colour).Glow(1);
      break;
    case ShotModel::Thorn:
      for (int i = 0; i < 5; ++i)
        shape += Cone(0.2f, 2.4f - 0.3f * static_cast<float>(i), 5)
                     .Turn({8.0f * static_cast<float>(i), 0, 0})
                     .Turn({0, 140.0f * static_cast<float>(i), 0})
                     .Paint(Colour(0x4a4258).Mix(row.colour, 0.2f * static_cast<float>(i)));
      break;
  }
  return shape.Scale(row.size);
}

Template MakeShot(const auto& row) {
  return {fmt::format("shot {}", row.name), [&row](Object& shot) {
            shot.Add<Model>(
                MeshLibrary::Declare(fmt::format("shot {}", row.name), [&row] { return ShotShape(row); }),
                /*isMoving=*/true);
            auto& trail = shot.Add<Trail>();
            trail.colour = row.colour.WithAlpha(0.55f);
            trail.width = (row.model == ShotModel::Ball ? 0.3f : 0.12f) * row.size;
            drask::ProjectileBase& flight = row.addProjectile(shot);
            flight.startSpeed = row.speed;
            if (row.marksImpact)
              flight.HitEffect =
                  row.burst > 0 ? &BurstEffect(row.colour, row.burst) : &ImpactEffect(row.colour, row.size);
            // Only three shots show this effect: Thunder on each enemy that it hits, Banish and TeleportBall
            // only when they kill the target at once.
            flight.UnitEffect = &LightPillarEffect(row.colour);
            flight.showDmgDisplay = true;
          }};
}

std::vector<Template> MakeShots(const auto& rows) {
  std::vector<Template> templates;
  for (const auto& row : rows) templates.push_back(MakeShot(row));
  return templates;
}

}  // namespace

const Template& BossVolleyBullet() {
  static const Template bullet{
      "volley bullet", [](Object& o) {
        static constexpr Colour kVoid{0xc07aff};
        // The bullet starts at the hands of a large enemy, but hits the units on the ground below.
        constexpr float kLowering = 2.6f;
        Object& ball = o.AddChild("ball");
        ball.SetLocalPosition({0, -kLowering, 0});
        ball.Add<Model>(MeshLibrary::Declare("volley bullet", [] { return Comet(kVoid).Scale(2.2f); }),
                        /*isMoving=*/true);
        ball.Add<Trail>().colour = kVoid.WithAlpha(0.6f);
        o.Add<Collider>().AsBox({2, 3, 2}, {0, -kLowering, 0}).isTrigger = true;
        o.Add<engine::Body>();
        o.Add<drask::EnemySixWayFireBullet>().HitEffect = &ImpactEffect(kVoid, 1.5f);
        o.Add<drask::DespawnAfter>(3.0f);  // if it hits nothing
      }};
  return bullet;
}

const Template* ShotTemplate(PlayerShot shot) {
  static const std::vector<Template> templates = MakeShots(kPlayerRows);
  return shot == PlayerShot::None ? nullptr : &templates[static_cast<size_t>(shot)];
}

const Template* ShotTemplate(EnemyShot shot) {
  static const std::vector<Template> templates = MakeShots(kEnemyRows);
  return shot == EnemyShot::None ? nullptr : &templates[static_cast<size_t>(shot)];
}

}  // namespace content
