// What the base classes give to every kind of battle: a field and a land of its own, a clock, groups that
// wait for each other, and the return to the panel where it was started.
#include "content/units/UnitTemplates.h"
#include "content/waves/FieldCheck.h"
#include "engine/navigation/Navigation.h"
#include "game/WholeGame.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/GroupSpawn.h"
#include "game/core/Formations.h"
#include "game/modes/AwayBattle.h"
#include "game/modes/Fields.h"
#include "game/ui/Panel.h"
#include "game/ui/ScreenFade.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

const engine::Template kIsland{"Island", [](engine::Object& o) { o.AddChild("Palm"); }};
constexpr glm::vec3 kFar{500, 0, 500};

// Two groups of enemies on an island, the second one after the first is dead; the battle is lost if the time
// runs out.
class IslandBattle : public AwayBattle {
 public:
  explicit IslandBattle(int seconds) : AwayBattle(State::Raid, Island(seconds)) {}

  engine::Ref<engine::Object> spawnedBoss;  // spawned before the start
  int spawnedGroups = 0;
  bool isWon = false;

  void SetUpField() override {
    AwayBattle::SetUpField();
    spawnedBoss = SpawnBoss();
  }

 protected:
  void StartSpawning() override {
    RunSpawner(SpawnGroups([this] {
      group_.members = {{&content::EnemyTemplate(enemy::Conster)}};
      return GroupSpawn{.group = &group_,
                        .position = kFar,
                        .nextSpawnTime = ++spawnedGroups < 2 ? GroupSpawn::NextSpawnTime::WhenNoEnemyIsLeft
                                                             : GroupSpawn::NextSpawnTime::Never};
    }));
  }
  bool IsLost() const override { return false; }
  void OnWon() override { isWon = true; }

 private:
  static Battlefield Island(int seconds) {
    Battlefield field = fields::Raid(seconds);
    field.ground = {{kFar - glm::vec3(20, 1, 20), kFar + glm::vec3(20, 0, 20)}};
    field.land = &kIsland;
    field.landOrigin = kFar;
    return field;
  }
  engine::Object* SpawnBoss() {
    group_.members = {{&content::BossTemplate(boss::ConsterKing)}};
    return EnemySpawner::Instance().SpawnGroup(group_, kFar, {})->Child(0);
  }
  EnemyGroup group_;
};

class IslandPanel : public Panel {};

class NewModeTest : public WholeGame {
 protected:
  void Begin(int seconds) {
    Open(60);
    ViewChanges::Instance().MoveToTownDirect();
    engine::Object& object = hud->CanvasMain->object->AddChild("IslandSheet");
    object.SetActive(false);
    panel = &object.Add<IslandPanel>();
    panel->Open();
    ScreenFade::Instance()->RunWhileDark(
        [this, seconds] { battle = battles->Prepare<IslandBattle>(seconds); });
    Pass(2);
    ASSERT_TRUE(battle);
    EXPECT_FALSE(ScreenFade::Instance()->IsCovering());
  }
  void KillAll() {
    for (engine::Object* group : spawner->EnemyContainer->Children())
      for (engine::Object* enemy : group->Children())
        if (auto* health = enemy->Get<EnemyHpController>()) health->ForceDeath();
  }
  bool IsGround(const glm::vec3& position) { return world->navigation->Nearest(position, 1).has_value(); }

  IslandPanel* panel = nullptr;
  engine::Ref<IslandBattle> battle;
};

TEST_F(NewModeTest, ANewBattleModeUsesItsLandAndReturnsToItsPanel) {
  Begin(90);
  EXPECT_FALSE(panel->IsOpen());
  EXPECT_TRUE(IsGround(kFar));
  EXPECT_FALSE(IsGround({0, 0, 40}));
  EXPECT_FALSE(views->CastleTotal->IsActive());
  EXPECT_EQ(battles->BackbuildContainer->ChildCount(), 1u);
  EXPECT_EQ(Formations::Instance().frontTroopCase, kAwayFromCastle);

  battle->Start();
  EXPECT_EQ(targets->spawnedBossMobList.size(), 1u)
      << "the boss spawned before the start must still be there";
  Pass(2);
  EXPECT_EQ(battle->spawnedGroups, 1);
  EXPECT_EQ(battle->state, Battle::State::Raid);
  KillAll();
  EXPECT_TRUE(PassUntil([&] { return battle->spawnedGroups == 2; }, 5));
  EXPECT_FALSE(battle->isWon);
  Pass(0.5f);
  KillAll();
  EXPECT_TRUE(PassUntil([&] { return battle->isWon; }, 5));

  battles->Restart();
  Pass(0.5f);
  EXPECT_TRUE(panel->IsOpen());
  EXPECT_FALSE(IsGround(kFar));
  EXPECT_TRUE(IsGround({0, 0, 40}));
  EXPECT_EQ(battles->BackbuildContainer->ChildCount(), 0u);
  EXPECT_EQ(Formations::Instance().frontTroopCase, kAtCastle);
}

TEST_F(NewModeTest, ABattleIsLostWhenItsTimeIsUp) {
  Begin(5);
  battle->Start();
  Pass(3.5f);
  EXPECT_FALSE(flow->isGameOver);
  EXPECT_EQ(battle->remainTime, 2);
  Pass(2);
  EXPECT_TRUE(flow->isGameOver);
}

TEST_F(NewModeTest, TheContentCheckFindsEnemiesThatCannotFightInTheirStage) {
  using content::EnemyRole;
  EXPECT_TRUE(content::CanFightAwayFromCastle(content::EnemyTemplate(enemy::Conster)));
  for (const EnemyRole role : {EnemyRole::Runner, EnemyRole::Minion, EnemyRole::Flyer})
    EXPECT_FALSE(content::CanFightAwayFromCastle(content::EnemyTemplate(enemy::Conster, role)));
  Open(1);
  LandAndEnemiesTable::Instance()->makeLandsAndEnemies[static_cast<size_t>(StageKind::Raid)] =
      [](int number) {
        EnemyGroup group;
        group.members = {
            {&content::EnemyTemplate(enemy::Conster, number == 3 ? EnemyRole::Runner : EnemyRole::Archer)}};
        return std::vector{LandAndEnemies{.phases = {group}}};
      };
  const std::vector<std::string> misplaced = content::FindEnemiesUnfitForTheirStage();
  ASSERT_EQ(misplaced.size(), 1u);
  EXPECT_TRUE(misplaced[0].starts_with("Raid 3 ")) << misplaced[0];
}

}  // namespace
}  // namespace drask
