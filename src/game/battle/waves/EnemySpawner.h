// Spawns enemies on the field, a group at a time. The battle decides which and when.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/battle/waves/WaveTables.h"

namespace drask {

// Which enemies of a group are drawn with an outline.
enum class Outlined : uint8_t { Flyers, FlyersAndBosses, AllEnemies };

class EnemySpawner {
 public:
  static EnemySpawner& Instance() { return engine::World::Value<EnemySpawner>(); }

  // Level, behaviour and look of the spawned enemies.
  struct SpawnRule {
    float detectionRange = 10;
    int level = 0;          // the enemies' level; 0: enemyLv
    int levelForStats = 0;  // their stats are computed from this level; 0: from `level`
    Outlined outlined = Outlined::FlyersAndBosses;
    bool isPresented = false;      // the enemies pose for the player and don't fight
    bool startsLyingDown = false;  // the enemies lie on the ground and get up first
  };

  float phaseTerm = 10;      // seconds between two groups
  float phaseTermAlpha = 0;  // added to phaseTerm on the later days with fixed enemies
  int phaseIdx = 0;          // the next group's index within the day, or within the infinity mode's stage
  int enemyLv = 1;
  float amountWave = 0;  // fraction of the day's groups that have been spawned

  // The first 525 days have fixed enemies. After them come random days, whose groups are chosen at random.
  int randMonLeng = 9;  // number of groups on a random day
  // The groups of the current random day, and of the last random day won: indices for GroupForRandomDays.
  std::array<int, 22> randMon{}, exRandMon{};
  bool isRandMon = true;  // the next random day gets new groups

  std::vector<glm::vec3> SpawnGroundPosition;

  // Enemies killed in this battle: the ordinary ones, and the bosses. Counted when the body disappears.
  int NumDeathEnemy = 0, NumBossEnemy = 0;
  int numOfSpawn = 0;  // the total in "enemies left/total", which MonsterNumDg shows
  void CountDeath(bool isBoss);
  void AddToRemaining(const EnemyGroup& group);  // to the number of enemies left, which some battles show
  // MonsterNum shows the killed enemies, MonsterNumDg the enemies left.
  engine::Ref<engine::Object> MonsterNum, MonsterNumDg;
  engine::Ref<engine::Label> MonsterNumText, MonsterNumDgText;

  engine::Ref<engine::Object> EnemyContainer;
  engine::Ref<engine::Object> WaveProgress, EnemyLv, DraskAlert;
  engine::Ref<engine::Slider> wBar;  // shows amountWave
  engine::Ref<engine::Label> EnemyLvText, DraskLevel, DraskTitle, DraskDesc;

  void BeginSpawning(int level);
  void SetEnemyLevel(int level);  // and shows it
  // The group is shown for a moment while a panel introduces it, then walks on.
  engine::Routine PresentGroup(EnemyGroup group, engine::Ref<engine::Object> panel);
  void MoveCameraToFight();
  // One of the first `pointCount` in SpawnGroundPosition.
  glm::vec3 RandomOfFirstSpawnPoints(int pointCount) const;
  void StartDraskAlertShow(int level);  // tells that the Drask have grown stronger
  void WaveProgressBar(int spawned, int total);

  // Fills `randMon` with new groups.
  void PickRandomGroups();
  // One of the groups from which random days are made. `groupIndex` is a value from randMon or exRandMon.
  const EnemyGroup* GroupForRandomDays(int groupIndex) const;
  // The number of enemies on a day; on a random day, that of the last random day won.
  int EnemiesOf(int day) const;
  // Spawns a group around a point, and adds its enemies to the target lists.
  engine::Object* SpawnGroup(const EnemyGroup& group, const glm::vec3& point, const SpawnRule& rule);

  // The enemies' level.
  static int LevelOnDayWithFixedEnemies(int day);
  static int LevelOnDayWithRandomEnemies(int day);

 private:
  void ShowRemaining();
};

}  // namespace drask
