#include "SkillTrial.h"

#include <filesystem>

#include "Frame.h"
#include "content/skills/SkillTemplates.h"
#include "content/units/UnitTemplates.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/HeroKinds.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"
#include "game/core/Wallet.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/TimedPassives.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kStep = 0.02f;         // seconds
constexpr float kCleanupTimeout = 60;  // seconds until everything must be as it was before the cast
constexpr int kLevel = 100;
// The first casts the skills that no hero has, the second is one of the allies on the wall.
constexpr int kTestHero = 0, kWallHero = 43;
constexpr float kToughness = 300;  // an enemy's hit points, as a multiple of the caster's damage
const Tag kStandstill{"Standstill"};
// These have no effect in the test scene: no enemy stands on the ice, the golem has no template here, and the
// old god disappears at once. No hero has them.
constexpr std::array<std::string_view, 3> kSkillsWithoutEffect{"IceField", "SummonGolem", "SummonOldGod"};

// What a skill may change on a unit, and must restore.
struct UnitState {
  UnitStats stats;
  size_t effects = 0;
  glm::vec3 scale{1};
  float animationSpeed = 1;
  float walkSpeed = 0, radius = 0;
  const Template* bullet = nullptr;
  float splash = 0, shotRange = 0, thorns = 0;
  bool isInvincible = false;

  static UnitState Of(const Object& unit) {
    UnitState state;
    state.stats = *unit.Get<StatController>();
    state.scale = unit.LocalScale();
    if (const auto* list = unit.Get<TimedEffects>()) state.effects = list->Count();
    if (const auto* animator = unit.Get<Animator>()) state.animationSpeed = animator->speed;
    if (const auto* agent = unit.Get<NavAgent>())
      state.walkSpeed = agent->speed, state.radius = agent->radius;
    if (const auto* attack = unit.Get<Attack>())
      state.bullet = attack->Bullet, state.splash = attack->splashRange,
      state.shotRange = attack->shotTraits.range;
    if (const auto* hp = unit.Get<HPController>())
      state.thorns = hp->thornDamagePercent, state.isInvincible = hp->isInvincibility;
    return state;
  }
  std::string Difference(const UnitState& before) const {
    if (!(stats == before.stats)) return "stats";
    if (effects != before.effects) return "effects";
    if (scale != before.scale) return "size";
    if (animationSpeed != before.animationSpeed || walkSpeed != before.walkSpeed || radius != before.radius)
      return "pace";
    if (bullet != before.bullet || splash != before.splash || shotRange != before.shotRange) return "arrows";
    return thorns != before.thorns || isInvincible != before.isInvincible ? "armor" : "";
  }
};

// A test scene: a castle, some defenders, and a crowd of enemies that stands still before them.
class TestScene {
 public:
  TestScene() {
    constexpr NavBox ground[] = {{{-36, -1, -60}, {37, 0, 98}}};
    world_.navigation->Build(ground);
    UIManager::Instance();
    GameManager::Instance();  // these two calls start the game
    PlayerProgress::Instance().day2 = 1;
    const auto container = [&](const char* name) { return &world_.Root().AddChild(name); };
    playerUnits_->HeroContainer = container("Heroes");
    playerUnits_->TroopContainer = container("Troop");
    playerUnits_->CastleTroopContainer = container("Wall");
    spawner_.EnemyContainer = container("Enemies");
    battles_.SummonedContainer = container("Summoned");
    battles_.SkillEffectContainer = container("Effects");
    world_.Build([&](Object& root) {
      content::InstallSkillTemplates();
      Object& castle = root.AddChild("Castle");
      castle.tag = UnitNames::TAG_CASTLE;
      castle.Add<CastleManager>();
      castle.Add<CastleHpMpController>();
    });
    battles_.Prepare<Battle>().state = Battle::State::Spawning;
    GameFlow::Instance().isGaming = true;
  }

  // Saves pictures of the skill while it is cast, as the battle's camera shows it.
  void TakePictures(const ActiveSkill& skill, int star, const std::filesystem::path& folder) {
    if (!app_) SetUpPictures();
    Object& hero = Prepare(skill, star);
    Aim(hero);
    app_->Frame(0);
    hero.Get<HeroSkills>()->Skills().front()->AutoCast();
    float elapsedSeconds = 0;
    for (const float pictureTime : {0.2f, 0.5f, 0.9f, 1.4f, 2.2f, 5.5f}) {
      for (; elapsedSeconds < pictureTime - kFrame; elapsedSeconds += kStep) world_.Advance(kStep);
      app_->Frame(kFrame), elapsedSeconds += kFrame;
      app_->SavePicture(folder / fmt::format("{} {:.1f}.png", skill.name, pictureTime));
    }
    Wait(kCleanupTimeout / 4);
    Clear();
  }

  // True if the skill had an effect and nothing is left behind.
  bool Try(const ActiveSkill& skill, int star) {
    Object& hero = Prepare(skill, star);
    const SkillBase& heroSkill = *hero.Get<HeroSkills>()->Skills().front();
    const auto& castle = *CastleManager::Instance()->hmController;
    const size_t nonUnitsBefore = CountSpawnedNonUnits(world_.Root());
    Measures measures;
    Aim(hero);
    hero.Get<HeroSkills>()->Skills().front()->AutoCast();
    const int cost =
        skill.costsMithril ? static_cast<int>(1e6f - Wallet::Instance().mithril) : 100'000 - castle.currentMp;
    std::string fault = "never paid";
    for (float elapsed = 0; elapsed < kCleanupTimeout && !(fault.empty() && elapsed > 1); elapsed += kStep) {
      Watch(measures);
      world_.Advance(kStep);
      if (cost > 0 || heroSkill.manaCost == 0) fault = LeftBehind(nonUnitsBefore);
    }
    if (fault.empty() && !measures.hasEffect && std::ranges::count(kSkillsWithoutEffect, skill.name) == 0)
      fault = "nothing: it had no effect";
    float damage = 0;
    for (const float sum : StatisticsManager::Instance()->SumDmg) damage += sum;
    fmt::print("{:<22}{:>2}{:>7}{:>7.1f}{:>7}{:>10.1f}{:>7}{:>7}{:>6}{:>7}  {}\n", skill.name, star, cost,
               heroSkill.coolTime, measures.hits, damage / hero.Get<StatController>()->finalDamage,
               measures.killed, measures.healed, measures.affectedEnemies, measures.affectedAllies,
               fault.empty() ? "-" : fault);
    Clear();
    return fault.empty();
  }

 private:
  struct Measures {
    int hits = 0, killed = 0, healed = 0;
    int affectedEnemies = 0, affectedAllies = 0;  // the most at once
    bool hasEffect = false;
  };
  struct TrackedUnit {
    Ref<Object> unit;
    UnitState before;
    uint64_t hp = 0;
    bool isEnemy = false;
  };

  // Places a hero with the skill, other defenders and enemies. None of them moves or attacks by itself.
  Object& Prepare(const ActiveSkill& skill, int star) {
    Object& hero = PlaceHero(skill, star);
    PlaceAllies();
    PlaceCrowd(hero.Get<StatController>()->finalDamage);
    StopUnits();
    Wait(0.2f);
    SetHpAndStoreStates();
    auto& heroSkills = *hero.Get<HeroSkills>();
    heroSkills.Learn(skill);
    heroSkills.Skills().front()->UpdateSkillValue();
    auto& castle = *CastleManager::Instance()->hmController;
    castle.currentMp = castle.maxMp = 100'000;
    castle.currentHp = 1;  // a skill may heal the castle, too
    Wallet::Instance().mithril = 1e6f;
    StatisticsManager::Instance()->SumDmg.fill(0);
    world_.random.Seed(7);  // so that no other skill decides where this one's meteors fall
    return hero;
  }

  void SetUpPictures() {
    app_ = std::make_unique<App>(
        world_, WindowOptions{.title = "Skills", .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false});
    Object& scene = world_.Root();
    scene.AddChild("Sun").Add<Sunlight>().light.toSun = {0.75f, 0.72f, 0.07f};
    scene.AddChild("Ground").Add<Model>(MeshLibrary::Declare("skill ground", [] {
      return Box({300, 0.2f, 300}).Move({0, -0.2f, 0}).Paint(Colour(0x7da04e)) +
             Box({40, 5, 2}).Move({0, 0, -2}).Paint(Colour(0x9a9484));
    }));
    Object& cameraObject = scene.AddChild("Eye");
    cameraObject.Add<Camera>().fieldOfView = 38.2f;
    cameraObject.SetPosition({26.4f, 11.2f, 29});
    cameraObject.LookAt({0.5f, 2.6f, 12});
  }

  Object& Spawn(const Template& unitTemplate, Object* parent, const glm::vec3& position, int star = 1) {
    Object& unit = world_.pool.Spawn(unitTemplate, parent, [&](Object& o) {
      o.SetPosition(position);
      auto& stats = *o.Get<StatController>();
      stats.level = kLevel;
      stats.star = star;
      stats.calculateStat();
      if (auto* info = o.Get<HeroInfo>()) info->m_level = kLevel, info->m_star = star;
      if (auto* mover = o.Get<TankerMoveController>()) mover->originPos = position;
    });
    units_.push_back({unit, {}, 0, parent == spawner_.EnemyContainer});
    return unit;
  }

  Object& PlaceHero(const ActiveSkill& skill, int star) {
    const int skillOwner = skill.noHeroHasIt ? -1 : HeroWithSkill(skill.id);
    const int owner = skillOwner == -1 ? kTestHero : skillOwner;
    const Template& unitTemplate = content::HeroTemplate(owner);
    const bool isOnWall = world_.pool.Prototype(unitTemplate).tag == UnitNames::TAG_CASTLE_HERO;
    Object& hero = Spawn(unitTemplate, playerUnits_->HeroContainer,
                         isOnWall ? glm::vec3(0, 5, -2) : glm::vec3(0, 0, 6), star);
    hero.Get<HeroInfo>()->m_heroIdx = owner;
    return hero;
  }
  void PlaceAllies() {
    for (int i = 0; i < 3; ++i)
      Spawn(content::SoldierTemplate(i), playerUnits_->TroopContainer,
            {3.0f * static_cast<float>(i) - 3, 0, 6});
    Spawn(content::HeroTemplate(1), playerUnits_->HeroContainer, {4, 0, 5});
    Spawn(content::HeroTemplate(kWallHero), playerUnits_->HeroContainer, {5, 5, -2});
    Spawn(content::WallSoldierTemplate(/*slot=*/0), playerUnits_->CastleTroopContainer, {-5, 5, -2});
    Spawn(content::WallSoldierTemplate(/*slot=*/30), playerUnits_->CastleTroopContainer, {-7, 5, -2});
  }
  void PlaceCrowd(float casterDamage) {
    const auto add = [&](const Template& unitTemplate, const glm::vec3& position) {
      Object& enemy = Spawn(unitTemplate, spawner_.EnemyContainer, position);
      auto& stats = *enemy.Get<StatController>();
      stats.baseHp = static_cast<uint64_t>(kToughness * casterDamage);
      stats.termHp = 0;
      stats.calculateStat();
      TargetLists::Instance().AddEnemy(enemy);
      TimedEffects::Of(enemy).Give({.kind = kStandstill,
                                    .seconds = TimedEffects::kForEver,
                                    .preventedActions = TimedEffects::Everything});
    };
    for (int i = 0; i < 12; ++i)
      add(content::EnemyTemplate(enemy::Conster),
          {2.0f * static_cast<float>(i % 4) - 3, 0, 10 + 2 * (i / 4)});
    int flyer = 0;
    while (world_.pool.Prototype(content::EnemyTemplate(flyer)).tag != UnitNames::TAG_FLY_ENEMY) ++flyer;
    for (int i = 0; i < 4; ++i) add(content::EnemyTemplate(flyer), {3.0f * static_cast<float>(i) - 4, 0, 13});
    add(content::BossTemplate(boss::ConsterKing), {0, 0, 17});
  }

  // Stops all units, so that every later change is an effect of the skill.
  void StopUnits() {
    for (const TrackedUnit& trackedUnit : units_) {
      if (auto* mover = trackedUnit.unit->Get<TankerMoveController>()) mover->SetEnabled(false);
      if (auto* wallController = trackedUnit.unit->Get<HeroBase>()) wallController->SetEnabled(false);
      // A wall hero's HPController is disabled, but skills must affect him, too.
      if (auto* hp = trackedUnit.unit->Get<HPController>()) hp->SetEnabled(true);
      if (auto* passive = trackedUnit.unit->Get<TimedPassive>()) {
        passive->SetEnabled(false);
        trackedUnit.unit->SetActive(false);  // ends the effects that it has started
        trackedUnit.unit->SetActive(true);
      }
    }
  }
  // Allies get only half of their hit points, so that the skill can heal them.
  void SetHpAndStoreStates() {
    for (TrackedUnit& trackedUnit : units_) {
      Object& unit = *trackedUnit.unit;
      unit.Get<StatController>()->calculateStat();
      HitPoints& hp = *unit.Get<HitPoints>();
      hp.totalHp = unit.Get<StatController>()->finalHp;
      hp.currentHp = trackedUnit.isEnemy ? hp.totalHp : hp.totalHp / 2;
      trackedUnit.before = UnitState::Of(unit);
      trackedUnit.hp = unit.Get<HitPoints>()->currentHp;
    }
  }
  void Aim(Object& hero) {
    Object* target = TargetLists::Instance().spawnedMobList.front();
    if (auto* mover = hero.Get<TankerMoveController>()) mover->target = target;
    if (auto* wallController = hero.Get<HeroBase>()) wallController->target = target;
  }

  void Watch(Measures& measures) {
    int affectedEnemies = 0, affectedAllies = 0;
    for (TrackedUnit& trackedUnit : units_) {
      if (!trackedUnit.unit) continue;
      const uint64_t hp = trackedUnit.unit->Get<HitPoints>()->currentHp;
      if (trackedUnit.isEnemy && hp < trackedUnit.hp) ++measures.hits, measures.killed += hp == 0;
      if (!trackedUnit.isEnemy && hp > trackedUnit.hp) ++measures.healed;
      trackedUnit.hp = hp;
      const bool hasNewEffect = trackedUnit.unit->Get<TimedEffects>()->Count() > trackedUnit.before.effects;
      // The hero's pause during the cast is no effect of the skill.
      const bool isPausing = !trackedUnit.isEnemy && !trackedUnit.unit->Get<TimedEffects>()->MayStrike();
      if (!measures.hasEffect && !isPausing)
        measures.hasEffect = !UnitState::Of(*trackedUnit.unit).Difference(trackedUnit.before).empty();
      (trackedUnit.isEnemy ? affectedEnemies : affectedAllies) += hasNewEffect;
    }
    measures.affectedEnemies = std::max(measures.affectedEnemies, affectedEnemies);
    measures.affectedAllies = std::max(measures.affectedAllies, affectedAllies);
    measures.hasEffect |= measures.hits + measures.healed > 0 ||
                          battles_.SummonedContainer->ChildCount() > 0 ||
                          CastleManager::Instance()->hmController->currentHp > 1;
  }

  std::string LeftBehind(size_t nonUnitsBefore) {
    size_t despawnedUnits = 0;
    for (const TrackedUnit& trackedUnit : units_) {
      if (!trackedUnit.unit || trackedUnit.unit->Get<HitPoints>()->currentHp == 0) {
        if (trackedUnit.unit) return "a corpse";
        ++despawnedUnits;
        continue;
      }
      if (std::string difference = UnitState::Of(*trackedUnit.unit).Difference(trackedUnit.before);
          !difference.empty())
        return fmt::format("{} of {}", difference, trackedUnit.unit->SpawnedFrom()->name);
    }
    if (battles_.SkillEffectContainer->ChildCount() > 0)
      return fmt::format("effect {}", battles_.SkillEffectContainer->Child(0)->name);
    if (battles_.SummonedContainer->ChildCount() > 0) return "a summoned unit";
    return CountSpawnedNonUnits(world_.Root()) > nonUnitsBefore - despawnedUnits ? "objects" : "";
  }
  // Leaves out the child objects of units, too.
  static size_t CountSpawnedNonUnits(const Object& parent) {
    size_t count = 0;
    for (const Object* child : parent.Children())
      if (!child->Get<HitPoints>()) count += (child->SpawnedFrom() != nullptr) + CountSpawnedNonUnits(*child);
    return count;
  }

  void Clear() {
    for (const TrackedUnit& trackedUnit : units_) world_.pool.Despawn(trackedUnit.unit);
    units_.clear();
    TargetLists::Instance().MobListClear();
    Wait(0.2f);
  }
  void Wait(float seconds) {
    for (float elapsed = 0; elapsed < seconds; elapsed += kStep) world_.Advance(kStep);
  }

  World world_;
  Battles& battles_ = Battles::Instance();
  EnemySpawner& spawner_ = EnemySpawner::Instance();
  FieldUnits* playerUnits_ = &FieldUnits::Instance();
  std::vector<TrackedUnit> units_;
  std::unique_ptr<App> app_;  // for pictures only
};

}  // namespace

int TrySkills(const std::string& namePart) {
  TestScene scene;
  // "blows" is the total damage, as a multiple of the hero's damage. "held" and "boosted" count the enemies
  // and the allies with a new timed effect, the most at once.
  fmt::print("{:<22}{:>2}{:>7}{:>7}{:>7}{:>10}{:>7}{:>7}{:>6}{:>7}  left behind\n", "skill", "*", "mana",
             "cool", "hits", "blows", "killed", "healed", "held", "boosted");
  bool isClean = true;
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& skill : family)
      if (std::string_view(skill.name).find(namePart) != std::string_view::npos)
        for (const int star : {1, 7}) isClean &= scene.Try(skill, star);
  return isClean ? 0 : 1;
}

int TakeSkillPictures(const std::string& folder, const std::string& namePart) {
  std::filesystem::create_directories(folder);
  TestScene scene;
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& skill : family)
      if (std::string_view(skill.name).find(namePart) != std::string_view::npos)
        scene.TakePictures(skill, 7, folder);
  return 0;
}

}  // namespace drask
