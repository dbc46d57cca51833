// SessionTest with an army of simple units in place of the game's own. Tests recognise a hero by its number.
#pragma once

#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/Roster.h"
#include "game/roster/Arrangement.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/LevelUps.h"
#include "game/roster/SideParties.h"
#include "game/roster/TroopManager.h"
#include "game/session/SessionTest.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/troops/ShapeData.h"

namespace drask {

class DeckTest : public SessionTest {
 protected:
  using Object = engine::Object;

  // Starts the game from the last saved record, with all units in place.
  void Begin() {
    Start();
    TroopManager::Instance();  // places all units
    roster = &Roster::Instance();
    units = &FieldUnits::Instance();
    soldiers = &FrontTroop::Instance();
    wall = &CastleTroop::Instance();
    deck = &CastleDeck::Instance();
    parties = &SideParties::Instance();
    arrangement = &Arrangement::Instance();
    levelUps = &LevelUps::Instance();
    Object& root = world->Root();
    units->HeroContainer = root.AddChild("Heroes");
    units->TowerContainer = root.AddChild("Towers");
    units->TroopContainer = root.AddChild("Soldiers");
    units->CastleTroopContainer = root.AddChild("Wall");
    units->TownGuardContainer = root.AddChild("Town");
    for (auto& hero : units->AllHeroList) hero = &Unit("TankerHero");
    for (auto& tower : units->AllTowerList) tower = &Unit("Tower");
    for (int soul = 0; soul < kSouls; soul++) units->souls[soul] = units->sSouls[soul] = &Unit("Summoned");
    constexpr const char* kRows[] = {"Spearman", "Shieldman", "Cavalry"};
    for (int row = 0; row < kSoldierRows; row++) soldiers->troops[row].fill(&Unit(kRows[row]));
    for (auto& wallSlot : wall->castleTroops) wallSlot.unitTemplate = &Unit("Archer");
    for (int i = 0; i < 4; i++) Spread(Formations::Instance().formations[i], static_cast<float>(i));
    Pass(0.1f);
  }

  static int HeroOn(const engine::Ref<Object>& unit) { return unit ? unit->Get<HeroInfo>()->m_heroIdx : -1; }

  Roster* roster = nullptr;
  FieldUnits* units = nullptr;
  FrontTroop* soldiers = nullptr;
  CastleTroop* wall = nullptr;
  CastleDeck* deck = nullptr;
  SideParties* parties = nullptr;
  Arrangement* arrangement = nullptr;
  LevelUps* levelUps = nullptr;

 private:
  static const engine::Template& Unit(const char* tag) {
    static std::map<std::string, engine::Template> made;
    engine::Template& unit = made[tag];
    if (unit.build) return unit;
    unit = {
        tag, [tag](Object& o) {
          o.tag = tag;
          o.Add<HeroInfo>();
          o.Add<HPController>();
          o.Add<StatController>(UnitStats{.baseDamage = 10, .termDamage = 1, .baseHp = 100, .termHp = 10});
          o.Add<TankerMoveController>();
          o.Add<ShapeData>();
        }};
    return unit;
  }
  // Gives each slot of each formation a different position.
  static void Spread(Formation& formation, float number) {
    for (int i = 0; i < kHeroSlots; i++)
      formation.atCastle.heroes[i] = {static_cast<float>(i), 0, 10 + number};
    for (int row = 0; row < kSoldierRows; row++)
      for (int column = 0; column < kSoldierColumns; column++)
        formation.atCastle.soldiers[row][column] = {static_cast<float>(column), 0,
                                                    20 + static_cast<float>(row)};
  }
};

}  // namespace drask
