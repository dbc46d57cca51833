// The parties of the dungeons and the town: each hero of the chosen deck is spawned at the hero's own place,
// and removed when the mode is left.
#include "DeckTest.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/modes/Fields.h"

namespace drask {
namespace {

using engine::Template;

// A level's map: five entries in a row, `far` away from its middle.
template <int far>
const Template& Map() {
  static const Template map{"Map", [](engine::Object& root) {
                              engine::Object& entries = root.AddChild("Entries");
                              for (int i = 0; i < 5; i++)
                                entries.AddChild("Entry").SetLocalPosition({static_cast<float>(i), 0, far});
                            }};
  return map;
}

class SidePartiesTest : public DeckTest {
 protected:
  void PlaceHero(int heroIdx, int deck, int entry) { roster->heroDatas[heroIdx].placedIdx[deck] = entry; }
};

TEST_F(SidePartiesTest, ADungeonPartyGoesFromLevelToLevel) {
  Begin();
  const auto enter = [](const Template& map) {
    Battlefield field = fields::Dungeon();
    field.land = &map;
    field.landOrigin = {100, 0, 0};
    Battles::Instance().Prepare<Battle>(Battle::State::Dungeon, field);
  };
  arrangement->HeroPositionNum = 5;
  arrangement->UpdateHeroPlacement(43);
  PlaceHero(7, 3, 0);
  PlaceHero(21, 3, 4);
  PlaceHero(8, 4, 2);  // in another deck

  enter(Map<10>());
  parties->ResetHeroesD();
  EXPECT_FALSE(units->heroTroop[5]) << "the castle's heroes must be removed";
  EXPECT_EQ(HeroOn(units->dungeonTroop[0]), 7);
  EXPECT_EQ(HeroOn(units->dungeonTroop[4]), 21);
  EXPECT_FALSE(units->dungeonTroop[2]);
  EXPECT_EQ(units->dungeonTroop[4]->Position(), glm::vec3(104, 0, 10));

  enter(Map<20>());
  parties->MoveHeroesD();
  EXPECT_EQ(units->dungeonTroop[0]->Position(), glm::vec3(100, 0, 20));
  EXPECT_EQ(HeroOn(units->dungeonTroop[4]), 21);
}

TEST_F(SidePartiesTest, TownDefenseSpawnsAndRemovesItsPartyAndGuards) {
  Begin();
  TdManager& town = *TdManager::Instance();
  const glm::quat backwards(0, 0, 1, 0);
  town.tdPositions[2] = {{3, 0, -50}, backwards};
  town.TdSpearLv = 12;
  Battles::Instance().Prepare<Battle>(Battle::State::TownGuard, fields::Town());
  const Template* soldier = soldiers->troops[0][0];
  units->townGuarder = {soldier, soldier};
  parties->townTroopPos = {{0, 0, -60}, {1, 0, -60}};
  parties->townTroopPosDest = {{0, 0, -40}, {1, 0, -40}};
  PlaceHero(7, 6, 2);

  parties->SetTownGuader();
  parties->ResetHeroesTd();
  EXPECT_EQ(HeroOn(units->tdTroop[2]), 7);
  EXPECT_EQ(units->tdTroop[2]->Position(), glm::vec3(3, 0, -50));
  EXPECT_EQ(units->tdTroop[2]->Rotation(), backwards);
  EXPECT_EQ(units->tdTroop[2]->LocalScale(), glm::vec3(2)) << "the town is seen from farther away";
  EXPECT_EQ(units->townTroop[0]->Get<StatController>()->level, 12);

  parties->DespawnTownGuarder();
  parties->DespawnTownHeroes();
  EXPECT_EQ(units->TownGuardContainer->ChildCount(), 0u);

  // The same hero at the castle has his own size again.
  arrangement->HeroPositionNum = 5;
  arrangement->UpdateHeroPlacement(7);
  EXPECT_EQ(units->heroTroop[5]->LocalScale(), glm::vec3(1));
}

}  // namespace
}  // namespace drask
