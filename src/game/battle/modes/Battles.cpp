#include "game/battle/modes/Battles.h"

#include <ranges>

#include "game/battle/modes/AwayBattle.h"
#include "game/battle/modes/DayDefense.h"
#include "game/battle/units/EnemyStateController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/TankerMoveController.h"
#include "game/battle/units/TroopOrders.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/Formations.h"
#include "game/core/GameFlow.h"
#include "game/core/Levels.h"
#include "game/roster/CastleDeck.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kHome = 0, kAway = 1;  // Formations::frontTroopCase

// Nobody would end such a battle while the castle of a newcomer can't fall.
bool IsUndefended() {
  const auto stands = [&](int slot) { return CastleDeck::Instance().UnitOn(slot) != nullptr; };
  const Levels& levels = Levels::Instance();
  return levels.GetDay() <= CastleHpMpController::kSafeDays && levels.castleTroopLevel <= 1 &&
         levels.frontTroopLevel <= 1 && std::ranges::none_of(std::views::iota(0, kDeckSlots), stands);
}

void DestroyChildren(Object* parent) {
  if (!parent) return;
  for (Object* child : parent->Children()) World::Current().Destroy(child);
}

template <class F>
void ForFieldUnits(F&& call) {
  TroopOrders& orders = TroopOrders::Instance();
  for (const auto* group :
       {&orders.TankHeroes1, &orders.TankHeroes2, &orders.TankHeroes3, &orders.TankHeroes4})
    for (const Ref<Object>& unit : *group)
      if (unit) call(*unit);
}

}  // namespace

Object& Battles::Stage() {
  Forget();
  return WaveManager::Instance()->object->AddChild("Battle");
}

void Battles::Forget() {
  if (const Battle* battle = std::exchange(running_, {})) World::Current().Destroy(battle->object);
}

void Battles::WaveStart() {
  if (running_) {
    if (running_->isWaiting) running_->Start();
    return;
  }
  if (IsUndefended()) return Dialogs::Instance().AlertTextShow(Lang::Get().TutorialTooltip(0).value_or(""));
  Prepare<DayDefense>(static_cast<int>(Hud::Instance().DifficultySlider->Value())).Start();
}

void Battles::RepeatStart() {
  if (!running_)
    Prepare<DayDefense>(Levels::Instance().GetDay() - 1, DayDefense::Terms{.isRepeatPlay = true}).Start();
}

void Battles::QuitWave() {
  if (running_) running_->Quit();
}

void Battles::GameController(std::string_view gameStat) {
  static const std::map<std::string_view, void (Battles::*)()> kCommands = {
      {"Restart", &Battles::Restart},         {"GameOver", &Battles::GameOver},
      {"DefenseMode", &Battles::DefenseMode}, {"TownMode", &Battles::TownMode},
      {"ConquerMode", &Battles::ConquerMode}, {"RaidMode", &Battles::RaidMode},
      {"EventMode", &Battles::EventMode},     {"SeigeMode", &Battles::SeigeMode}};
  if (const auto command = kCommands.find(gameStat); command != kCommands.end()) (this->*command->second)();
}

void Battles::DefenseMode() {
  GameFlow::Instance().isRaid = false;
  TownMode();
}

void Battles::TownMode() { Formations::Instance().frontTroopCase = kHome; }

void Battles::GoAway(bool isRaid, Battle::State state) {
  GameFlow::Instance().isRaid = isRaid;
  Formations::Instance().frontTroopCase = kAway;
  Prepare<AwayBattle>(Battle::Kind{.prepared = state});
}

void Battles::GameOver() {
  if (running_) running_->GameOver();
}

void Battles::Restart() {
  if (running_) running_->GoHome();
}

void Battles::DestroyEnemyFunc() {
  DestroyChildren(WaveManager::Instance()->EnemyContainer);
  DestroyChildren(SummonedContainer);
}

void Battles::SetPositionTroop() {
  ForFieldUnits([](Object& unit) {
    unit.SetActive(true);
    if (auto* mover = unit.Get<TankerMoveController>()) {
      mover->UserCommand(0);
      mover->ResetHero();
    }
    if (auto* state = unit.Get<EnemyStateController>()) state->MendArmor();
    if (auto* health = unit.Get<HPController>()) health->HPreset();
  });
}

void Battles::SavePositionTroop() {
  ForFieldUnits([](Object& unit) {
    if (auto* mover = unit.Get<TankerMoveController>()) mover->AttackPosCal();
  });
}

}  // namespace drask
