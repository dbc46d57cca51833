// The parties of the dungeons and the town: who is in the chosen deck stands at its entry, and leaves with
// the mode.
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
  void Enlist(int heroIdx, int deck, int entry) { troops->heroDatas[heroIdx].placedIdx[deck] = entry; }
};

TEST_F(SidePartiesTest, ADungeonPartyGoesFromLevelToLevel) {
  Begin();
  const auto enter = [](const Template& map) {
    Battlefield field = fields::Dungeon();
    field.land = &map;
    field.landPlace = {100, 0, 0};
    Battles::Instance().Prepare<Battle>(Battle::State::Dungeon, field);
  };
  troops->HeroPositionNum = 5;
  troops->UpdateHeroPlacement(43);
  Enlist(7, 3, 0);
  Enlist(21, 3, 4);
  Enlist(8, 4, 2);  // in another deck

  enter(Map<10>());
  troops->ResetHeroesD();
  EXPECT_FALSE(troops->heroTroop[5]) << "the castle's heroes stay at home";
  EXPECT_EQ(HeroOn(troops->dungeonTroop[0]), 7);
  EXPECT_EQ(HeroOn(troops->dungeonTroop[4]), 21);
  EXPECT_FALSE(troops->dungeonTroop[2]);
  EXPECT_EQ(troops->dungeonTroop[4]->Position(), glm::vec3(104, 0, 10));

  enter(Map<20>());
  troops->MoveHeroesD();
  EXPECT_EQ(troops->dungeonTroop[0]->Position(), glm::vec3(100, 0, 20));
  EXPECT_EQ(HeroOn(troops->dungeonTroop[4]), 21);
}

TEST_F(SidePartiesTest, TheTownIsHeldByItsPartyAndItsGuards) {
  Begin();
  TdManager& town = *TdManager::Instance();
  const glm::quat backwards(0, 0, 1, 0);
  town.tdPositions[2] = {{3, 0, -50}, backwards};
  town.TdSpearLv = 12;
  Battles::Instance().Prepare<Battle>(Battle::State::TownGuard, fields::Town());
  const Template* soldier = troops->troops[0][0];
  troops->townGuarder = {soldier, soldier};
  troops->townTroopPos = {{0, 0, -60}, {1, 0, -60}};
  troops->townTroopPosDest = {{0, 0, -40}, {1, 0, -40}};
  Enlist(7, 6, 2);

  troops->SetTownGuader();
  troops->ResetHeroesTd();
  EXPECT_EQ(HeroOn(troops->tdTroop[2]), 7);
  EXPECT_EQ(troops->tdTroop[2]->Position(), glm::vec3(3, 0, -50));
  EXPECT_EQ(troops->tdTroop[2]->Rotation(), backwards);
  EXPECT_EQ(troops->tdTroop[2]->LocalScale(), glm::vec3(2)) << "the town is seen from farther away";
  EXPECT_EQ(troops->townTroop[0]->Get<StatController>()->level, 12);

  troops->DespawnTownGuarder();
  troops->DespawnTownHeroes();
  EXPECT_EQ(troops->TownGuardContainer->ChildCount(), 0u);

  // The same hero at the castle has his own size again.
  troops->HeroPositionNum = 5;
  troops->UpdateHeroPlacement(7);
  EXPECT_EQ(troops->heroTroop[5]->LocalScale(), glm::vec3(1));
}

}  // namespace
}  // namespace drask
