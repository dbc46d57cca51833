// No battle has effects on the next one: after every kind of battle and every end, all defenders are at home
// with full hit points, and without effects or orders.
#include "content/units/Shots.h"
#include "content/units/UnitTemplates.h"
#include "engine/look/Camera.h"
#include "engine/sound/AudioOutput.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/ProjectileBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/enemies/ExpSparks.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/modes/Expedition.h"
#include "game/modes/TownDefense.h"
#include "game/roster/Parties.h"
#include "game/skills/HeroSkills.h"
#include "game/sound/SoundManager.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/CombatText.h"
#include "game/views/ViewChanges.h"

namespace drask {
namespace {

using engine::Object;

constexpr int kWallHero = 43, kFieldHero = 0;

class SoundRecorder : public engine::AudioOutput {
 public:
  explicit SoundRecorder(std::vector<std::string>& heard) : heard_(heard) {}
  void Play(const engine::AudioChannel&, const engine::SoundDefinition& score, bool, float) override {
    heard_.push_back(score.name);
  }
  void PlayOneShot(const engine::AudioChannel&, const engine::SoundDefinition& score, float) override {
    heard_.push_back(score.name);
  }
  void Stop(const engine::AudioChannel&) override {}
  void Pause(bool) override {}

 private:
  std::vector<std::string>& heard_;
};

class AfterBattleTest : public WholeGame {
 protected:
  void SetUp() override {
    GameData record = Day(200);
    record.OnIntroTd = 0;
    record.userLevel = 500;
    record.frontTroopLevel = record.castleTroopLevel = record.castleLevel = 60;
    record.isGetSoul1 = true;
    for (const auto& [hero, slot] : {std::pair(kWallHero, 0), std::pair(kFieldHero, 4)}) {
      record.heroDataList[hero].isHave = true;
      for (const Party* party : {&kCastleParty, &kDungeonParty, &kTownParty})
        record.heroDataList[hero].placedIdx[party->firstDeck] = slot;
    }
    Open(record);
    units = &FieldUnits::Instance();
    Pass(5);
    ForEachDefender([this](Object&, StatController&) { ++defenders; });
  }
  template <class F>
  void ForEachDefender(F&& visit) {
    for (const auto& group : {units->HeroContainer, units->TroopContainer, units->CastleTroopContainer,
                              units->TownGuardContainer})
      for (Object* unit : std::vector<Object*>(group->Children()))
        if (unit->IsActive()) visit(*unit, *unit->Get<StatController>());
  }
  // Gives the defenders every effect that a fight can have on them, in its last moment.
  void GiveAllEffects() {
    ForEachDefender([](Object& unit, StatController& stat) {
      unit.Get<EnemyStateController>()->DecreasedArmor();
      stat.deArmorPercent = 20;
      TimedEffects::Of(unit).Give(
          {.kind = "Boost", .seconds = 600, .statChanges = {{&UnitStats::AsUpPercent, 50}}});
      auto& health = *unit.Get<HPController>();
      health.Poisoning(3);
      health.SetInv(true, 600);
    });
    ForEachDefender([](Object& unit, const StatController&) {  // an arrow that is still on its way
      ProjectileBase::Launch(
          *content::ShotTemplate(content::EnemyShot::Acid),
          {.from = unit.Position() + glm::vec3(0, 1, 60), .target = unit, .hit = {.damage = 1e4f}});
    });
    TroopOrders::Instance().CommandTanker(TroopOrder::Go);
    const auto kill = [](const FieldUnits::ObjectRef& unit) {
      auto* health = unit && unit->IsActive() ? unit->Get<HPController>() : nullptr;
      if (health && health->enabled()) health->ForceDeath();
    };
    std::ranges::for_each(units->Party(), kill);
    kill(FrontTroop::Instance().frontTroop[0][0]);
    kill(units->soulTroop[0]);
  }
  void ExpectFresh() {
    int seen = 0;
    ForEachDefender([&](Object& unit, StatController& stat) {
      SCOPED_TRACE(unit.name);
      const auto& health = *unit.Get<HPController>();
      EXPECT_GT(health.currentHp, 0u);
      EXPECT_EQ(health.currentHp, stat.finalHp);
      EXPECT_FALSE(health.isDead || health.isInvincibility);
      EXPECT_EQ(stat.deArmorPercent + stat.AsUpPercent, 0);
      EXPECT_EQ(TimedEffects::Of(unit).Count(), 0u);
      const auto* mover = unit.Get<TankerMoveController>();
      EXPECT_FALSE(mover && mover->isGo);
      ++seen;
    });
    EXPECT_GT(seen, 20);
    EXPECT_EQ(seen, defenders) << "a fallen defender has not come back";
  }
  EnemyHpController& Enemy(const glm::vec3& position,
                           const engine::Template& kind = content::EnemyTemplate(enemy::Conster)) {
    Object& enemy =
        world->pool.Spawn(kind, spawner->EnemyContainer, [&](Object& o) { o.SetPosition(position); });
    enemy.Get<StatController>()->level = 1;
    enemy.Get<StatController>()->statControllerUpdate();
    targets->AddEnemy(enemy);
    return *enemy.Get<EnemyHpController>();
  }

  FieldUnits* units = nullptr;
  int defenders = 0;  // before the first battle
};

TEST_F(AfterBattleTest, DefendersAreResetAfterEveryBattle) {
  const auto retreat = [] { Battles::Instance().QuitWave(); };
  const auto lose = [this] {
    Battles::Instance().GameOver();
    Pass(1);
    GiveAllEffects();
    Battles::Instance().Restart();
  };
  const auto win = [this] {
    const auto killAll = [this] {
      std::vector<EnemyHpController*> enemies;
      spawner->EnemyContainer->CollectInChildren(enemies);
      for (EnemyHpController* enemy : enemies) enemy->ForceDeath();
    };
    ASSERT_TRUE(PassUntil([&] { return killAll(), battles->state() == Battle::State::Clear; }, 400));
    GiveAllEffects();
    Battles::Instance().Restart();
  };
  constexpr StageId kDay{.number = 0};  // at the castle
  struct Case {
    const char* name;
    StageId stage;
    std::function<void()> end;
  };
  const Case cases[] = {
      {"a day, left", kDay, retreat},
      {"a day, lost", kDay, lose},
      {"a day, won", kDay, win},
      {"a conquest, left", {StageKind::Conquest, 1}, retreat},
      {"a conquest, won", {StageKind::Conquest, 1}, win},
      {"a raid, lost", {StageKind::Raid, 1}, lose},
      {"an event, left", {StageKind::Event, 1}, retreat},
      {"a siege, won", {StageKind::Siege, 1}, win},
      {"a dungeon, left", {StageKind::Crypt, 1}, retreat},
      {"the town, lost", {StageKind::Town, 1}, lose},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    hud->DifficultySlider->SetValue(150);
    if (c.stage == kDay) {
      Press(hud->WaveStartBtn);
    } else {
      if (c.stage.kind == StageKind::Town) battles->Prepare<TownDefense>(c.stage.number);
      else PrepareStage(c.stage);
      battles->Running()->Start();
    }
    ASSERT_TRUE(battles->Running());
    Pass(4);
    GiveAllEffects();
    Pass(0.5f);
    c.end();
    Pass(1);
    ASSERT_FALSE(battles->Running());
    ExpectFresh();
    EXPECT_EQ(hud->DifficultySlider->Value(), levels->GetDay());  // the slider shows the current day again
    ViewChanges::Instance().MoveToCastleDirectForPanel(0);
    Pass(8);
  }
}

// Also the sounds of attacks that have already begun.
TEST_F(AfterBattleTest, ARetreatCancelsPendingSoundsAndDamageNumbers) {
  std::vector<std::string> heard;
  engine::AudioOutput::SetDevice(std::make_unique<SoundRecorder>(heard));
  for (int round = 0; round < 3; ++round) {
    Press(hud->WaveStartBtn);
    Pass(1);
    for (const auto& line : FrontTroop::Instance().frontTroop)
      for (const auto& soldier : line)
        if (soldier) Enemy(soldier->Position() + glm::vec3(0, 0, 4)).currentHp = 1'000'000'000;
    EXPECT_TRUE(PassUntil([] { return !CombatText::Instance()->Numbers().empty(); }, 10));
    Pass(0.5f + 0.1f * static_cast<float>(round));
    Enemy({0, 0, 60}, content::BossTemplate(0));
    Pass(0.3f);
    EXPECT_THAT(heard, ::testing::Contains("KingStep"));
    SoundManager::Instance()->ArrowRainSound();
    battles->QuitWave();
    heard.clear();
    EXPECT_TRUE(CombatText::Instance()->Numbers().empty());
    Pass(1.5f);
    EXPECT_THAT(heard, ::testing::IsEmpty());
  }
  engine::AudioOutput::SetDevice(nullptr);
}

// Dust, crystals and stars come out of a dead enemy a moment later, and fly for longer than a retreat takes.
TEST_F(AfterBattleTest, ParticlesOfADeadEnemyEndWithARetreat) {
  constexpr glm::vec3 kPosition{0, 0, 60};
  Object& bird = world->Root().AddChild("Bird");
  bird.SetPosition(kPosition + glm::vec3(0, 15, -5));
  bird.LookAt(kPosition);
  const auto& camera = bird.Add<engine::Camera>();
  const auto countParticles = [&] {
    engine::DrawList seen;
    engine::GatherScene(*world, camera, {1280, 720}, 0, seen);
    return std::ranges::count_if(seen.particles, [&](const engine::ParticleSprite& sprite) {
      return glm::distance(sprite.position, kPosition) < 5;
    });
  };
  const auto countSparks = [&] {
    return std::ranges::count_if(ExpSparks::Instance().Sparks(), [&](const ExpSparks::Spark& spark) {
      return world->clock.now < spark.startTime + ExpSparks::kFlightSeconds;
    });
  };
  Press(hud->WaveStartBtn);
  Pass(1);
  Enemy(kPosition).ForceDeath();
  Pass(0.2f);
  EXPECT_GT(countParticles(), 0);
  EXPECT_GT(countSparks(), 0);
  battles->QuitWave();
  EXPECT_EQ(countSparks(), 0);
  EXPECT_FALSE(PassUntil([&] { return countParticles() > 0; }, 3));
}

TEST_F(AfterBattleTest, SoldiersStayAtTheCastleOnADayAfterAConquest) {
  PrepareStage({StageKind::Conquest, 1});
  battles->Running()->Start();
  Pass(3);
  battles->QuitWave();
  ViewChanges::Instance().MoveToCastleDirectForPanel(0);
  Pass(8);
  Press(hud->WaveStartBtn);
  ASSERT_TRUE(battles->Running());
  Pass(1);
  const Object& soldier = *FrontTroop::Instance().frontTroop[0][0];
  const glm::vec3 post = soldier.Get<TankerMoveController>()->originPos;
  const engine::Ref<EnemyHpController> enemy = Enemy(post + glm::vec3(0, 0, 6));
  ASSERT_TRUE(PassUntil([&] { return !enemy || enemy->isDead; }, 20));
  Pass(4);
  EXPECT_LT(glm::distance(soldier.Position(), post), 15);
}

}  // namespace
}  // namespace drask
