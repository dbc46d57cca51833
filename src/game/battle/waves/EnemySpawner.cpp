#include "game/battle/waves/EnemySpawner.h"

#include "engine/animation/Animator.h"
#include "engine/look/Figure.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Label.h"
#include "game/battle/Battles.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/UnitNames.h"
#include "game/text/Lang.h"
#include "game/ui/CameraViews.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

void PlayAnimation(Object& group, const Tag& trigger) {
  for (Object* enemy : group.Children())
    if (auto* animator = enemy->Get<Animator>()) animator->SetTrigger(trigger);
}

const Tag kPresented{"OnShow"}, kGettingUp{"Wakes"};

// The enemies pose with the animation of an attack.
void BeginPresentation(Object& group) {
  PlayAnimation(group, UnitNames::ANIM_ATTACK_A);
  for (Object* enemy : group.Children())
    TimedEffects::Of(*enemy).Give({.kind = kPresented,
                                   .seconds = TimedEffects::kForEver,
                                   .preventedActions = TimedEffects::Everything});
}

// The enemies can't fight until they have got up.
void GetUp(const Object& group) {
  for (Object* enemy : group.Children()) {
    if (auto* animator = enemy->Get<Animator>()) animator->Play(UnitNames::ANIM_REVIVE);
    TimedEffects::Of(*enemy).Give({.kind = kGettingUp,
                                   .seconds = HPController::kRiseSeconds,
                                   .preventedActions = TimedEffects::Everything});
  }
}

Routine HideWhenRead(Ref<Object> notice, float minSeconds) {
  std::vector<Label*> labels;
  notice->CollectInChildren(labels);
  std::string text;
  for (const Label* label : labels) text += label->Text();
  co_await RealSecondsWhileNotPaused(SecondsToRead(text, minSeconds));
  Hide(notice);
}

// Shows the notice until the player has had time to read it, at most until the end of the battle, which goes
// on meanwhile.
void ShowNotice(const Ref<Object>& notice, float minSeconds) {
  if (!notice) return;
  if (Battle* battle = Battles::Instance().Running()) battle->ShowUntilEnd(notice);
  Routines::Run(HideWhenRead(notice, minSeconds), {.owner = notice});
}

bool IsOutlined(const Object& enemy, Outlined outlined) {
  return outlined == Outlined::AllEnemies || enemy.tag == UnitNames::TAG_FLY_ENEMY ||
         (outlined == Outlined::FlyersAndBosses && enemy.tag == UnitNames::TAG_BOSS_ENEMY);
}

// Dozens of flyers in front of the wall would overlap: each flies at a height of its own, within the camera's
// view.
void SetFlightHeight(Object& flyer, StatController& stats, bool isPresented) {
  constexpr float kHighestRise = 2.2f;  // a higher flyer would hide the archers
  float rise = 0;
  if (!isPresented && Battles::Instance().field().goal == Battlefield::EnemyGoal::Wall) {
    const auto cameraLevel = static_cast<float>(CastleManager::Instance()->castleCameraLevel);
    // From 0.25 to 1, different for each flyer.
    const float riseFraction = static_cast<float>(25 + flyer.LifeSlot() * 61 % 76) / 100;
    rise = kHighestRise * riseFraction * cameraLevel / (CameraViews::kCameraLevels - 1);
  }
  stats.areaHitDownwardOffset += rise;  // area hits on the flyer stay at the height without `rise`
  stats.flyHeight += rise;
  if (auto* figure = flyer.Get<Figure>()) figure->flyHeight = stats.flyHeight;
  if (auto* collider = flyer.Get<Collider>()) collider->size.y += rise, collider->center.y += rise / 2;
}

void EndPresentation(Object* group) {
  if (!group) return;
  PlayAnimation(*group, UnitNames::ANIM_ATTACK_B);
  for (Object* enemy : group->Children()) TimedEffects::Of(*enemy).End(kPresented);
}

}  // namespace

int EnemySpawner::LevelOnDayWithFixedEnemies(int day) {
  return static_cast<int>(static_cast<float>(day) * 0.25f) + 1;
}

int EnemySpawner::LevelOnDayWithRandomEnemies(int day) {
  struct DayRange {
    int untilDay;
    int factor;
    int offset;
  };
  constexpr DayRange kDayRanges[] = {{1000, 1, -390}, {3000, 2, -1389}, {9000, 3, -4389}, {20000, 4, -13388}};
  DayRange dayRange{0, 5, -33388};
  for (const DayRange& candidate : kDayRanges) {
    if (day >= candidate.untilDay) continue;
    dayRange = candidate;
    break;
  }
  return dayRange.factor * day + dayRange.offset + 1;
}

void EnemySpawner::CountDeath(bool isBoss) {
  ++(isBoss ? NumBossEnemy : NumDeathEnemy);
  if (MonsterNumText) MonsterNumText->SetText(std::to_string(NumDeathEnemy + NumBossEnemy));
  ShowRemaining();
}

void EnemySpawner::AddToRemaining(const EnemyGroup& group) {
  numOfSpawn += static_cast<int>(group.members.size());
  ShowRemaining();
}

void EnemySpawner::ShowRemaining() {
  const int remaining = numOfSpawn - NumDeathEnemy - NumBossEnemy;
  if (MonsterNumDgText) MonsterNumDgText->SetText(fmt::format("{}/{}", remaining, numOfSpawn));
}

void EnemySpawner::WaveProgressBar(int spawned, int total) {
  amountWave = total > 0 ? static_cast<float>(spawned) / static_cast<float>(total) : 1;
  if (wBar) wBar->SetValue(amountWave);
}

void EnemySpawner::PickRandomGroups() {
  const auto& pool = WaveDataLoop::Instance().waves;
  const int groups = pool.empty() ? 0 : static_cast<int>(pool[0].phases.size());
  for (int i = 0; i < randMonLeng; ++i) randMon[i] = World::Current().random.Int(groups);
}

const EnemyGroup* EnemySpawner::GroupForRandomDays(int groupIndex) const {
  const auto& pool = WaveDataLoop::Instance().waves;
  if (pool.empty() || pool[0].phases.empty()) return nullptr;
  return &pool[0].phases[std::clamp<int>(groupIndex, 0, static_cast<int>(pool[0].phases.size()) - 1)];
}

int EnemySpawner::EnemiesOf(int day) const {
  const auto& days = WaveData::Instance().waves;
  size_t enemies = 0;
  if (day < static_cast<int>(days.size()))
    for (const EnemyGroup& group : days[day].phases) enemies += group.members.size();
  else
    for (int i = 0; i < randMonLeng; ++i)
      if (const EnemyGroup* group = GroupForRandomDays(exRandMon[i])) enemies += group->members.size();
  return static_cast<int>(enemies);
}

Object* EnemySpawner::SpawnGroup(const EnemyGroup& group, const glm::vec3& point, const SpawnRule& rule) {
  if (!EnemyContainer) return nullptr;
  World& world = World::Current();
  Object& groupObject = EnemyContainer->AddChild("Group");
  groupObject.SetPosition(point);
  for (const EnemyGroup::Member& member : group.members) {
    Object& enemy = world.pool.Spawn(*member.unit, &groupObject, [&](Object& unit) {
      unit.SetLocalPosition(member.offset);
      unit.SetRotation(glm::quat(0, 0, 1, 0));  // facing the castle
      if (auto* stats = unit.Get<StatController>()) {
        stats->level = rule.level > 0 ? rule.level : enemyLv;
        stats->levelForStats = rule.levelForStats;
        stats->baseDetectinRange = rule.detectionRange;
        stats->calculateStat();
        if (unit.tag == UnitNames::TAG_FLY_ENEMY) SetFlightHeight(unit, *stats, rule.isPresented);
      }
    });
    TargetLists::Instance().AddEnemy(enemy);
    if (auto* figure = enemy.Get<Figure>()) figure->Appear();
    if (auto* drawable = enemy.GetInChildren<Drawable>())
      drawable->appearance.outline = IsOutlined(enemy, rule.outlined);
  }
  if (rule.isPresented) BeginPresentation(groupObject);
  if (rule.startsLyingDown) GetUp(groupObject);
  return &groupObject;
}

glm::vec3 EnemySpawner::RandomOfFirstSpawnPoints(int pointCount) const {
  const int count = std::min<int>(pointCount, static_cast<int>(SpawnGroundPosition.size()));
  return count > 0 ? SpawnGroundPosition[World::Current().random.Int(count)] : glm::vec3(0, 0, 88);
}

void EnemySpawner::BeginSpawning(int level) {
  SetEnemyLevel(level);
  phaseIdx = 0;
  if (Battle* battle = Battles::Instance().Running()) battle->EnterState(Battle::State::Spawning);
}

void EnemySpawner::SetEnemyLevel(int level) {
  enemyLv = level;
  if (EnemyLvText) EnemyLvText->SetText(std::to_string(level));
}

void EnemySpawner::MoveCameraToFight() {
  CameraViews& views = CameraViews::Instance();
  views.MoveToTargetCamBasic(views.FightAnchor(CastleManager::Instance()->castleCameraLevel));
}

Routine EnemySpawner::PresentGroup(EnemyGroup group, Ref<Object> panel) {
  constexpr float kPoseSeconds = 1, kWalkOnSeconds = 2;
  const Ref<Object> presented = SpawnGroup(group, RandomOfFirstSpawnPoints(1), {.isPresented = true});
  ShowNotice(panel, kPoseSeconds + kWalkOnSeconds);
  co_await Seconds(kPoseSeconds);
  EndPresentation(presented);
  ++phaseIdx;
  co_await Seconds(kWalkOnSeconds);
  MoveCameraToFight();
}

void EnemySpawner::StartDraskAlertShow(int level) {
  const Lang& lang = Lang::Get();
  if (DraskTitle) DraskTitle->SetText(lang.DraskTitle());
  if (DraskDesc) DraskDesc->SetText(lang.DraskDesc());
  if (DraskLevel) DraskLevel->SetText(fmt::format("Lv. {}", level));
  ShowNotice(DraskAlert, 2.5f);
}

}  // namespace drask
