#include "game/skills/Summons.h"

#include "engine/look/Figure.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/Effects.h"

namespace drask {

using namespace engine;

namespace {

Routine BeginToFight(Ref<TankerMoveController> unit) {
  constexpr float kDelaySeconds = 0.3f;
  co_await Seconds(kDelaySeconds);
  if (!unit) co_return;
  unit->isSetComplete = true;
  TroopOrders::Instance().RepeatLastOrder(*unit);
}

}  // namespace

void SummonedBase::InitSummoned(float seconds) {
  lifeTime = seconds;
  isLifeTimeRunning = true;
  if (lifeTime <= 0) Leave();
}

void SummonedBase::OnStep() {
  if (!isLifeTimeRunning) return;
  lifeTime -= object->world.clock.delta;
  const Battle::State state = Battles::Instance().state();
  const bool isOver = state == Battle::State::Clear || state == Battle::State::Die;
  if (lifeTime <= 0 || isOver) Leave();
}

void SummonedBase::Leave() {
  isLifeTimeRunning = false;
  ShowEffect(DespawnEffect, object->Position());
  object->world.pool.Despawn(object);
}

Object* Summon(const Cast& cast, const SummonOptions& options) {
  Object* parent = options.parent ? options.parent : Battles::Instance().SummonedContainer.Get();
  if (!options.unit || !parent) return nullptr;
  Object& unit = World::Current().pool.Spawn(*options.unit, parent, [&](Object& o) {
    o.SetPosition(options.position);
    auto* stat = o.Get<StatController>();
    stat->level = cast.level + options.bonusLevels;
    stat->star = cast.star;
  });
  unit.Get<StatController>()->statControllerUpdate();
  unit.Get<HPController>()->HPreset();
  unit.Get<Figure>()->Appear();
  if (auto* mover = unit.Get<TankerMoveController>()) {
    mover->originPos = options.position;
    mover->AttackPosCal();
    mover->SetAtkPos();
    mover->heroState = MoveBase::HeroState::Idle;
    Routines::Run(BeginToFight(mover), {.owner = cast.hero});
  }
  if (auto* summoned = unit.Get<SummonedBase>()) {
    summoned->summoner = cast.hero;
    summoned->skill = cast.skill;
    summoned->InitSummoned(options.seconds);
  }
  return &unit;
}

void DespawnEarlierUnits(const Cast& cast) {
  const Object* container = Battles::Instance().SummonedContainer;
  if (!container) return;
  std::vector<SummonedBase*> earlierUnits;
  for (const Object* unit : container->Children())
    if (auto* summoned = unit->Get<SummonedBase>();
        summoned && summoned->isLifeTimeRunning && summoned->skill == cast.skill)
      if (summoned->summoner == cast.hero) earlierUnits.push_back(summoned);
  for (SummonedBase* summoned : earlierUnits) summoned->Leave();
}

}  // namespace drask
