#include "game/battle/waves/EnemySpawner.h"

#include "engine/animation/Animator.h"
#include "engine/look/Visible.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"
#include "game/stats/StatController.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kLateDays = 400;        // from here on groups come a second further apart
constexpr int kThirdGateCastle = 85;  // above this castle level they come from three sides
constexpr float kLoopExtraSeconds = 1.5f;
constexpr int kDaysARage = 50;  // random days between two stronger armies

void Pose(Object& group, const Tag& trigger) {
  for (Object* enemy : group.Children())
    if (auto* animator = enemy->Get<Animator>()) animator->SetTrigger(trigger);
}

const Tag kOnShow{"OnShow"};

void BeginShow(Object& group) {
  Pose(group, GameManager::ANIM_ATTACK_A);
  for (Object* enemy : group.Children())
    TimedEffects::Of(*enemy).Give(
        {.kind = kOnShow, .seconds = TimedEffects::kForEver, .stops = TimedEffects::Everything});
}

void EndShow(Object* group) {
  if (!group) return;
  Pose(*group, GameManager::ANIM_ATTACK_B);
  for (Object* enemy : group->Children()) TimedEffects::Of(*enemy).End(kOnShow);
}

}  // namespace

int EnemySpawner::ScriptedLevel(int day) { return static_cast<int>(static_cast<float>(day) * 0.25f) + 1; }

int EnemySpawner::LoopLevel(int day) {
  struct Band {
    int until;
    int factor;
    int offset;
  };
  constexpr Band kBands[] = {{1000, 1, -390}, {3000, 2, -1389}, {9000, 3, -4389}, {20000, 4, -13388}};
  Band band{0, 5, -33388};
  for (const Band& candidate : kBands) {
    if (day >= candidate.until) continue;
    band = candidate;
    break;
  }
  return band.factor * day + band.offset + 1;
}

void EnemySpawner::WaveProgressBar(int a, int b) {
  amountWave = b > 0 ? static_cast<float>(a) / static_cast<float>(b) : 1;
  if (wBar) wBar->SetValue(amountWave);
}

void EnemySpawner::DrawRandomDay() {
  const auto& pool = WaveManager::Instance()->waveDataLoop->waves;
  const int groups = pool.empty() ? 0 : static_cast<int>(pool[0].phases.size());
  for (int i = 0; i < randMonLeng; ++i) randMon[i] = World::Current().random.Int(groups);
}

const EnemyGroup* EnemySpawner::LoopGroup(int drawn) const {
  const auto& pool = WaveManager::Instance()->waveDataLoop->waves;
  if (pool.empty() || pool[0].phases.empty()) return nullptr;
  return &pool[0].phases[std::clamp<int>(drawn, 0, static_cast<int>(pool[0].phases.size()) - 1)];
}

int EnemySpawner::EnemiesOf(int day) const {
  const auto& days = WaveManager::Instance()->waveData->waves;
  size_t enemies = 0;
  if (day < static_cast<int>(days.size()))
    for (const EnemyGroup& group : days[day].phases) enemies += group.members.size();
  else
    for (int i = 0; i < randMonLeng; ++i)
      if (const EnemyGroup* group = LoopGroup(exRandMon[i])) enemies += group->members.size();
  return static_cast<int>(enemies);
}

Object* EnemySpawner::SpawnGroup(const EnemyGroup& group, const glm::vec3& point, const SpawnRule& rule) {
  if (!EnemyContainer) return nullptr;
  World& world = World::Current();
  Object& holder = EnemyContainer->AddChild("Group");
  holder.SetPosition(point);
  for (const EnemyGroup::Member& member : group.members) {
    Object& enemy = world.pool.Spawn(*member.unit, &holder, [&](Object& unit) {
      unit.SetLocalPosition(member.offset);
      unit.SetRotation(glm::quat(0, 0, 1, 0));  // they come from afar and look at the castle
      if (auto* stats = unit.Get<StatController>()) {
        stats->level = enemyLv;
        stats->baseDetectinRange = rule.detectionRange;
        stats->calculateStat();
      }
    });
    WaveManager::Instance()->AddEnemy(enemy);
    if (auto* figure = enemy.GetInChildren<Visible>())
      figure->look.outline = enemy.tag == GameManager::TAG_FLY_ENEMY ||
                             (enemy.tag == GameManager::TAG_BOSS_ENEMY && rule.outlinesBosses);
  }
  if (rule.poses) BeginShow(holder);
  return &holder;
}

glm::vec3 EnemySpawner::DrawSpawnPoint(int points) const {
  const int count = std::min<int>(points, static_cast<int>(SpawnGroundPosition.size()));
  return count > 0 ? SpawnGroundPosition[World::Current().random.Int(count)] : glm::vec3(0, 0, 88);
}

void EnemySpawner::BeginDay(int level) {
  enemyLv = level;
  if (EnemyLvText) EnemyLvText->SetText(std::to_string(enemyLv));
  WaveManager::Instance()->state = WaveManager::State::Spawning;
  phaseIdx = 0;
}

void EnemySpawner::EndOfPhases(int day) {
  WaveManager* wave = WaveManager::Instance();
  wave->CheckClear(day);
  wave->state = WaveManager::State::SpawnEnd;
}

void EnemySpawner::MoveToFightPosition() {
  UIManager* ui = UIManager::Instance();
  ui->MoveToTargetCamBasic(ui->FightAnchor(CastleManager::Instance()->castleCameraLevel));
}

// The battle stands still for a moment while the camera looks at who is new.
Routine EnemySpawner::ShowNewEnemy(int day) {
  UIManager* ui = UIManager::Instance();
  ui->SetEnemyInfoPanel(day);
  ui->WaveEnemyZoomCam();
  const Ref<Object> group = SpawnGroup(WaveManager::Instance()->waveData->waves[day].phases[phaseIdx],
                                       DrawSpawnPoint(1), {.poses = true});
  Show(ui->EnemyInfoPanel);
  co_await Seconds(1);
  EndShow(group);
  ++phaseIdx;
  co_await Seconds(2);
  MoveToFightPosition();
  Hide(ui->EnemyInfoPanel);
  co_await Seconds(1);
}

Routine EnemySpawner::ShowBoss(int day) {
  UIManager* ui = UIManager::Instance();
  co_await Seconds(1);
  ui->SetKingInfoPanel(day);
  ui->MoveToTargetCamBasic(ui->kingCamOrder == 0   ? ui->KingEnemyZoomPos
                           : ui->kingCamOrder == 1 ? ui->KingEnemyZoomPosAir
                                                   : ui->RaidEnemyZoomPos);
  const Ref<Object> group = SpawnGroup(WaveManager::Instance()->waveData->waves[day].phases[phaseIdx],
                                       DrawSpawnPoint(1), {.poses = true});
  Show(ui->KingInfoPanel);
  co_await Seconds(1);
  EndShow(group);
  ++phaseIdx;
  co_await Seconds(2);
  MoveToFightPosition();
  Hide(ui->KingInfoPanel);
}

Routine EnemySpawner::MonsterGenerator(int day, int D) {
  co_await NextFrame();  // the start lays out the battle first
  const WaveData& table = *WaveManager::Instance()->waveData;
  const WaveRow& row = table.waves[day];
  const int phases = static_cast<int>(row.phases.size());
  BeginDay(D == 0 ? ScriptedLevel(day) : (day + D * static_cast<int>(table.waves.size())) / 4 + 1);
  phaseTermAlpha = day < kLateDays ? 0 : 1;

  if (table.ShowsNewEnemy(day)) co_await ShowNewEnemy(day);
  if (table.ShowsBoss(day) && phaseIdx < phases) co_await ShowBoss(day);
  else co_await NextFrame();

  GameManager* game = GameManager::Instance();
  game->KeepTimeScaler();
  UIManager::Instance()->InfoAlertTextShow(Lang::Get().SurvivalDay(day), 2, 100);

  while (phaseIdx < phases) {
    const EnemyGroup& group = row.phases[phaseIdx];
    if (group.members.empty()) ++phaseIdx;
    else SpawnGroup(group, DrawSpawnPoint(game->castleLevel > kThirdGateCastle ? 3 : 2), {});
    WaveProgressBar(phaseIdx + 1, phases);
    ++phaseIdx;
    if (phaseIdx < phases) co_await Seconds(phaseTerm + phaseTermAlpha);
  }
  EndOfPhases(day);
}

Routine EnemySpawner::MonsterGeneratorLoop(int day) {
  co_await NextFrame();
  WaveManager* wave = WaveManager::Instance();
  BeginDay(LoopLevel(day));
  MoveToFightPosition();

  const int randomDays = day - static_cast<int>(wave->waveData->waves.size());
  if (randomDays % kDaysARage == 0) {
    if (DraskLevel) DraskLevel->SetText(fmt::format("Lv. {}", randomDays / kDaysARage + 1));
    StartDraskAlertShow();
  }
  UIManager::Instance()->InfoAlertTextShow(Lang::Get().SurvivalDay(day), 2, 100);
  GameManager::Instance()->KeepTimeScaler();

  while (phaseIdx < randMonLeng) {
    const int drawn = (wave->isRepeatPlay ? exRandMon : randMon)[phaseIdx];
    if (const EnemyGroup* group = LoopGroup(drawn))
      SpawnGroup(*group, DrawSpawnPoint(3), {.outlinesBosses = false});
    WaveProgressBar(phaseIdx + 1, randMonLeng);
    ++phaseIdx;
    if (phaseIdx < randMonLeng) co_await Seconds(phaseTerm + kLoopExtraSeconds);
  }
  EndOfPhases(day);
}

void EnemySpawner::StartDraskAlertShow() { Routines::Run(DraskAlertShow()); }

Routine EnemySpawner::DraskAlertShow() {
  if (DraskTitle) DraskTitle->SetText(Lang::Get().DraskTitle());
  if (DraskDesc) DraskDesc->SetText(Lang::Get().DraskDesc());
  Show(DraskAlert);
  co_await Seconds(2.5f);
  Hide(DraskAlert);
}

}  // namespace drask
