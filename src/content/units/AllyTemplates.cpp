#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/sounds/UnitSounds.h"
#include "content/units/HeroPassives.h"
#include "content/units/HeroRows.h"
#include "content/units/SoldierGear.h"
#include "content/units/TintedEffects.h"
#include "content/units/UnitBody.h"
#include "content/units/UnitTemplates.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/blows/HealAttack.h"
#include "game/battle/defenders/HealerBase.h"
#include "game/battle/defenders/HealerMoveController.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/battle/defenders/MultiShotHeroBase.h"
#include "game/battle/defenders/MultishotTankerMoveController.h"
#include "game/battle/defenders/RangeTankerMoveController.h"
#include "game/battle/defenders/SoulLevels.h"
#include "game/battle/units/HPController.h"
#include "game/core/HeroKinds.h"
#include "game/skills/ActiveSkill.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/Summons.h"
#include "game/skills/UnitPassives.h"
#include "game/troops/ShapeData.h"

namespace content {
namespace {

using namespace drask;
using engine::Object;
using engine::Tag;

constexpr Colour kDust{0xe0c8a0}, kFlames{0xff8a30}, kSummoning{0xb06cff};

constexpr std::array kRarenessPower{1.0f, 1.25f, 1.6f, 2.1f};

// A unit on the wall has two controllers. The one for the field is disabled until a battle away from the
// castle.
template <class Wall, class Field>
void AddControllers(Object& unit, bool onWall) {
  auto& field = unit.Add<Field>();
  if (!onWall) return;
  unit.Add<Wall>();
  field.SetEnabled(false);
  unit.Get<engine::NavAgent>()->SetEnabled(false);
  unit.Get<HPController>()->SetEnabled(false);
}

void AddCombatComponents(Object& unit, const FigureLook& look, Role role, PlayerShot shot) {
  const bool onWall = StandsOnWall(role);
  if (role == Role::Healer) {
    unit.Add<HealAttack>().Bullet = ShotTemplate(shot);
    return AddControllers<HealerBase, HealerMoveController>(unit, onWall);
  }
  Attack& attack = shot == PlayerShot::Railgun ? unit.Add<DirivaAttack>() : unit.Add<Attack>();
  attack.Bullet = ShotTemplate(shot);
  attack.arrowSoundClip = ShotSound(shot);
  attack.attackSound = MeleeSound(look);
  attack.SplashEffect = &BurstEffect(kDust, 1.5f);
  if (role == Role::Volley)
    return AddControllers<MultiShotHeroBase, MultishotTankerMoveController>(unit, onWall);
  if (role == Role::Shooter || onWall)
    return AddControllers<HeroBase, RangeTankerMoveController>(unit, onWall);
  // With onWall=false, only the second controller is added.
  AddControllers<HeroBase, TankerMoveController>(unit, /*onWall=*/false);
}

void AddAlly(Object& unit, const FigureLook& look, const UnitStats& stats, const Tag& tag,
             int statisticsSlot) {
  AddBody(unit, look, stats, tag, kPlayerUnitLayer);
  unit.Add<HeroInfo>(statisticsSlot);
  auto& hp = unit.Add<HPController>();
  hp.BodyBombEffect = &BurstEffect(kFlames, 6);
  if (tag == UnitNames::TAG_SUMMONED) hp.MirrorDieEffect = &LightPillarEffect(kSummoning);
}

void BuildHero(Object& hero, int number) {
  const HeroRow& row = HeroRows()[number];
  const HeroKind& kind = HeroKindOf(number);
  AddAlly(hero, HeroLooks()[number], AllyStats(row.role, row.power * kRarenessPower[kind.rareness]),
          StandsOnWall(row.role) ? UnitNames::TAG_CASTLE_HERO : UnitNames::TAG_TANKER_HERO, number);
  hero.Add<ItemHandler>();
  hero.Add<HeroSkills>();
  AddCombatComponents(hero, HeroLooks()[number], row.role, row.shot);
  hero.Add<UnitPassives>();
  for (int skill = 0; skill < kind.skills; ++skill) AddTimedPassive(hero, FirstSkillOf(number) + skill);
}

// ---- Soldiers

struct SoldierRow {
  Tag tag;
  Role role;
  PlayerShot shot;
  float power;
};

const SoldierRow& RowOf(Soldier kind) {
  static const SoldierRow rows[] = {
      {UnitNames::TAG_SPEARMAN, Role::Fighter, PlayerShot::None, 0.6f},
      {UnitNames::TAG_SHIELDMAN, Role::Guard, PlayerShot::None, 0.7f},
      {UnitNames::TAG_CAVALRY, Role::Rider, PlayerShot::None, 0.9f},
      {UnitNames::TAG_ARCHER, Role::Archer, PlayerShot::Arrow, 0.4f},
      {UnitNames::TAG_MAGE, Role::Mage, PlayerShot::Flame, 0.4f},
  };
  return rows[static_cast<size_t>(kind)];
}

void BuildSoldier(Object& soldier, Soldier kind) {
  const SoldierRow& row = RowOf(kind);
  const FigureLook look = SoldierLook(kind, {});
  AddAlly(soldier, look, AllyStats(row.role, row.power), row.tag,
          kFirstSoldierStatisticsSlot + static_cast<int>(kind));
  AddCombatComponents(soldier, look, row.role, row.shot);
  soldier.Add<ShapeData>().attachModels = [kind](Object& unit, const TroopGear& gear) {
    DressFigure(*unit.Get<engine::Figure>(), SoldierLook(kind, gear));
  };
  if (kind == Soldier::Archer)
    soldier.Get<Attack>()->Bullets = {ShotTemplate(PlayerShot::Arrow), ShotTemplate(PlayerShot::SteelArrow),
                                      ShotTemplate(PlayerShot::GoldArrow)};
}

// In the town, the archers and mages fight on the ground, too.
void BuildTownGuard(Object& guard, Soldier kind) {
  BuildSoldier(guard, kind);
  if (auto* wallController = guard.Get<HeroBase>()) wallController->SetEnabled(false);
  guard.Get<TankerMoveController>()->SetEnabled(true);
  guard.Get<engine::NavAgent>()->SetEnabled(true);
  guard.Get<HPController>()->SetEnabled(true);
}

constexpr int kFirstMageSlot = 26;  // the first wall slot with a mage

// ---- Souls of beaten bosses, which fight for the player now

struct SoulRow {
  int boss;  // whose soul it is
  Role role;
  float power;
  float size;
};
constexpr SoulRow kSoulRows[] = {
    {boss::StoneGolem, Role::Guard, 2.2f, 1.5f},
    {boss::WaterGolem, Role::Fighter, 2.4f, 1.5f},
    {boss::IceGolem, Role::Bruiser, 2.4f, 1.5f},
    {boss::ImplingKing, Role::Bruiser, 2.8f, 1.5f},
};
constexpr int kSoulKinds = std::size(kSoulRows);
constexpr float kSuperPower = 1.8f, kSuperSize = 1.25f;

// Adds the component that derives the soul's level. Kinds 0 to 2 are the golems, 3 is the impling.
void AddSoulLevelKeeper(Object& soul, int kind, bool isSuper) {
  if (kind == 3) {
    if (isSuper) soul.Add<sImplingSoulBase>();
    else soul.Add<ImplingSoulBase>();
  } else {
    if (isSuper) soul.Add<SsoulBase>(kind);
    else soul.Add<GolemBase>(kind);
  }
}

// `number` counts the plain souls first, then the super ones.
FigureLook SoulLook(int number) {
  const int kind = number % kSoulKinds;
  const bool isSuper = number >= kSoulKinds;
  static std::array<std::string, 2 * kSoulKinds> names;
  names[number] = fmt::format("{}soul {}", isSuper ? "super " : "", kind);
  FigureLook look = BossLooks()[kSoulRows[kind].boss];
  look.name = names[number];
  look.hasCrown = isSuper;
  look.cloth = Colour(0x3f78c0);  // the player's colour
  look.rimLight = Colour(0xffe9a0, 0.45f);
  look.size = kSoulRows[kind].size * (isSuper ? kSuperSize : 1);
  return look;
}

void BuildSoul(Object& soul, int number) {
  const int kind = number % kSoulKinds;
  const bool isSuper = number >= kSoulKinds;
  const SoulRow& row = kSoulRows[kind];
  const FigureLook look = SoulLook(number);
  UnitStats stats = AllyStats(row.role, row.power * (isSuper ? kSuperPower : 1));
  stats.baseAttackRange += look.size;  // larger figures have longer arms
  AddAlly(soul, look, stats, UnitNames::TAG_SUMMONED, kFirstSoulStatisticsSlot + number);
  AddCombatComponents(soul, look, row.role, PlayerShot::None);
  soul.Get<TankerMoveController>()->isSetComplete = true;  // may act as soon as it appears
  AddSoulLevelKeeper(soul, kind, isSuper);
}

// ---- Units that skills summon

// The look of the hero who has the skill MirrorImage.
FigureLook MirroredLook() {
  FigureLook look = HeroLooks()[HeroWithSkill(FindActiveSkill("MirrorImage")->id)];
  look.name = "Mirror Image";
  return look;
}

struct SummonedRow {
  FigureLook look;
  Role role;
  float power;            // 1 is a normal hero
  float splashRange = 0;  // how far around its target the unit strikes
  PlayerShot shot = PlayerShot::None;
};
const SummonedRow& RowOf(SummonedUnit kind) {
  static const SummonedRow rows[] = {
      {{.name = "Skeleton",
        .body = Body::Bones,
        .hat = Hat::Helm,
        .face = Face::Skull,
        .offhand = Offhand::RoundShield,
        .cloth = Colour(0x8a3a30),
        .armor = Colour(0x9a8a70),
        .skin = Colour(0xe6dcc0)},
       Role::Fighter,
       0.7f},
      {{.name = "Death Knight",
        .body = Body::Armored,
        .hat = Hat::HornedHelm,
        .face = Face::GlowingEyes,
        .weapon = Weapon::GreatSword,
        .mount = Mount::ArmoredHorse,
        .cloth = Colour(0x8050a8),
        .armor = Colour(0x5a5468),
        .trim = Colour(0xb46cff)},
       Role::Rider,
       3.1f,
       3},
      {{.name = "Treant",
        .body = Body::Wood,
        .hat = Hat::Leaves,
        .face = Face::GlowingEyes,
        .weapon = Weapon::Fists,
        .cloth = Colour(0x5a9442),
        .armor = Colour(0x8a5c38),
        .trim = Colour(0xa6e05a),
        .size = 1.5f,
        .bulk = 1.2f},
       Role::Guard,
       3.6f,
       3.5f},
      {{.name = "Ancient Golem",
        .body = Body::Stone,
        .hat = Hat::Crown,
        .face = Face::GlowingEyes,
        .weapon = Weapon::None,
        .armor = Colour(0xb8a070),
        .trim = Colour(0x6fe0d0),
        .size = 2.2f,
        .bulk = 1.2f},
       Role::Bruiser,
       3},
      {{.name = "Bone Warrior",
        .body = Body::Bones,
        .hat = Hat::HornedHelm,
        .face = Face::Skull,
        .weapon = Weapon::GreatSword,
        .cloth = Colour(0x3a5a8a),
        .armor = Colour(0x6a7488),
        .skin = Colour(0xd8e0d0),
        .size = 1.25f},
       Role::Bruiser,
       1},
      {.look = MirroredLook(), .role = Role::Fighter, .power = 1},
      {{.name = "Death Archer",
        .body = Body::Armored,
        .hat = Hat::Hood,
        .face = Face::GlowingEyes,
        .weapon = Weapon::Bow,
        .back = Back::Quiver,
        .cloth = Colour(0x8050a8),
        .armor = Colour(0x5a5468),
        .trim = Colour(0xb46cff)},
       Role::Shooter,
       3.1f,
       0,
       PlayerShot::DarkArrow},
      {{.name = "Death Mage",
        .body = Body::Robed,
        .hat = Hat::Hood,
        .face = Face::Skull,
        .weapon = Weapon::OrbStaff,
        .back = Back::Cape,
        .cloth = Colour(0x8050a8),
        .armor = Colour(0x5a5468),
        .trim = Colour(0xb46cff)},
       Role::Shooter,
       3.1f,
       0,
       PlayerShot::DarkBolt},
  };
  static_assert(std::size(rows) == static_cast<size_t>(SummonedUnit::Count));
  return rows[static_cast<size_t>(kind)];
}

void BuildSummoned(Object& unit, int number) {
  const SummonedRow& row = RowOf(static_cast<SummonedUnit>(number));
  AddAlly(unit, row.look, AllyStats(row.role, row.power), UnitNames::TAG_SUMMONED,
          kFirstSummonedStatisticsSlot + number);
  AddCombatComponents(unit, row.look, row.role, row.shot);
  unit.Get<Attack>()->splashRange = row.splashRange;
  unit.Add<SummonedBase>().DespawnEffect = &LightPillarEffect(kSummoning);
  if (number == static_cast<int>(SummonedUnit::MirrorImage))
    unit.Get<engine::Figure>()->appearance.tint = Colour(0x9fd8ff, 0.8f);
}

}  // namespace

const engine::Template& SoulTemplate(int soul, bool isSuper) {
  static const auto templates = MakeTemplates(2 * kSoulKinds, "soul", BuildSoul);
  return templates[soul + (isSuper ? kSoulKinds : 0)];
}

engine::Picture SoulPortrait(int soul, bool isSuper) {
  return FigurePortrait(SoulLook(isSuper ? kSoulKinds + soul : soul));
}

const engine::Template& SummonedTemplate(SummonedUnit kind) {
  static const auto templates =
      MakeTemplates(static_cast<size_t>(SummonedUnit::Count), "summoned", BuildSummoned);
  return templates[static_cast<size_t>(kind)];
}

engine::Picture SummonedPortrait(SummonedUnit kind) { return FigurePortrait(RowOf(kind).look); }

const engine::Template& TownGuardTemplate(int guard) {
  static const auto templates = MakeTemplates(
      5, "town guard", [](Object& unit, int kind) { BuildTownGuard(unit, static_cast<Soldier>(kind)); });
  return templates[guard];
}

const engine::Template& HeroTemplate(int heroIdx) {
  static const auto templates = MakeTemplates(HeroRows().size(), "hero", BuildHero);
  return templates[heroIdx];
}

const engine::Template& SoldierTemplate(int soldierKind) {
  static const auto templates = MakeTemplates(
      3, "soldier", [](Object& unit, int kind) { BuildSoldier(unit, static_cast<Soldier>(kind)); });
  return templates[soldierKind];
}

// Archers in the first slots, then mages.
const engine::Template& WallSoldierTemplate(int slot) {
  static const engine::Template archer{"wall archer",
                                       [](Object& unit) { BuildSoldier(unit, Soldier::Archer); }};
  static const engine::Template mage{"wall mage", [](Object& unit) { BuildSoldier(unit, Soldier::Mage); }};
  return slot >= kFirstMageSlot ? mage : archer;
}

}  // namespace content
