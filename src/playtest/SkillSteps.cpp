#include "SkillSteps.h"

#include "content/units/UnitTemplates.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/HeroKinds.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/skills/HeroSkills.h"

namespace drask {

using namespace engine;

namespace {

// The position of one of the foremost ground enemies and bosses.
glm::vec3 FrontOfEnemies() {
  std::vector<glm::vec3> positions;
  for (const EnemyList* list :
       {&TargetLists::Instance().spawnedMobList, &TargetLists::Instance().spawnedBossMobList})
    for (const Object* enemy : *list)
      if (enemy) positions.push_back(enemy->Position());
  if (positions.empty()) return {0, 0, 45};
  std::ranges::sort(positions, {}, &glm::vec3::z);
  return positions[std::min<size_t>(positions.size() / 4, 3)];
}

void SpawnEnemy(const Template& unit, const glm::vec3& position, int level = 2000) {
  Object& enemy = World::Current().pool.Spawn(unit, EnemySpawner::Instance().EnemyContainer, [&](Object& o) {
    o.SetPosition(position);
    o.SetRotation(glm::quat(0, 0, 1, 0));
    StatController& stats = *o.Get<StatController>();
    stats.level = level;
    if (level == 2000) stats.baseMoveSpeed = 1;  // the default level: slow targets, which stay in view
    stats.calculateStat();
  });
  TargetLists::Instance().AddEnemy(enemy);
}

}  // namespace

void PlaceHeroes(const std::string& list) {
  const int deck = Decks::Instance().currentDeck;
  int wallSlot = 0, fieldSlot = kFirstFieldSlot;
  std::stringstream numbers(list);
  for (std::string number; std::getline(numbers, number, ',');) {
    HeroData& hero = Roster::Instance().heroDatas[std::stoi(number)];
    hero.isHave = true;
    hero.star = 7;
    hero.level = PlayerProgress::Instance().castleLevel;
    hero.placedIdx[deck] = hero.heroType == 0 ? fieldSlot++ : wallSlot++;
  }
  CastleDeck::Instance().ResetHeroes();
}

void SendCrowd() {
  for (int i = 0; i < 24; ++i)
    SpawnEnemy(content::EnemyTemplate(i % 8), {3 * (i % 6) - 7 + i / 6 % 2, 0, 32 + 3 * (i / 6)});
}

void SendMixedGroupOfLevel(int level) {
  for (int i = 0; i < 6; ++i) {
    const float x = 3 * static_cast<float>(i) - 7;
    SpawnEnemy(content::EnemyTemplate(enemy::GreenMetalon), {x, 0, 30}, level);
    SpawnEnemy(content::EnemyTemplate(enemy::Conster, content::EnemyRole::Flyer), {x, 0, 36}, level);
  }
  SpawnEnemy(content::BossTemplate(boss::GantKing), {0, 0, 34}, level);
  SpawnEnemy(content::EnemyBuildingTemplate(content::EnemyBuilding::WarTower), {3, 0, 26}, level);
}

void SendWarband(int kind) {
  for (int i = 0; i < 2 * content::kEnemyRoles; ++i)
    SpawnEnemy(content::EnemyTemplate(kind, static_cast<content::EnemyRole>(i / 2)),
               {2.2f * static_cast<float>(i % 2) + 7, 0, 26 - 2.6f * static_cast<float>(i / 2)});
}

bool CastNow(const std::string& name) {
  const ActiveSkill* skill = FindActiveSkill(name);
  if (!skill) return false;
  const auto heroes = FieldUnits::Instance().Party();
  std::vector<Object*> party(heroes.begin(), heroes.end());
  std::ranges::stable_partition(party, [&](const Object* hero) {
    const auto* info = hero ? hero->Get<HeroInfo>() : nullptr;
    return info && info->m_heroIdx == HeroWithSkill(skill->id);
  });
  for (Object* hero : party) {
    auto* skills = hero && hero->IsActive() ? hero->Get<HeroSkills>() : nullptr;
    if (!skills) continue;
    CastleManager::Instance()->hmController->currentMp = 10'000;
    SkillBase* heroSkill = skills->Find(*skill);
    if (!heroSkill) skills->Learn(*skill), heroSkill = skills->Find(*skill);
    heroSkill->ResetSkill();
    return heroSkill->CastAt(skill->aim == Aim::Ground ? FrontOfEnemies() : hero->Position());
  }
  return false;
}

}  // namespace drask
