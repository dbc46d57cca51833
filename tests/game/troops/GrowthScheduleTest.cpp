#include "game/troops/GrowthSchedule.h"

using namespace drask;

namespace {

std::string Describe(const std::vector<LevelUpAction>& step) {
  std::string text;
  for (const LevelUpAction& action : step) {
    if (!text.empty()) text += ", ";
    switch (action.kind) {
      case LevelUpAction::Kind::Add:
        text += fmt::format("add {}", action.slot);
        break;
      case LevelUpAction::Kind::Effect:
        text += fmt::format("effect {}", action.slot);
        break;
      case LevelUpAction::Kind::WholeTroopEffects:
        text += "group effects";
        break;
      case LevelUpAction::Kind::Change:
        text += fmt::format("{} {} {}>{}", "HBWSM"[static_cast<int>(action.part)], action.slot,
                            action.oldModel, action.oldModel + 1);
    }
  }
  return text;
}

TEST(GrowthScheduleTest, TheFrontTroopGetsSoldiersAndGearAtTheScheduledLevels) {
  const std::pair<int, const char*> kSteps[] = {
      {1, "add 0"},
      {6, "add 5"},
      {7, "H 0 0>1"},
      {25, "H 0 1>2"},
      {61, "add 6"},
      {175, "add 12"},
      {180, "add 17"},
      {187, "effect 12"},
      {217, "effect 6"},
      {223, "effect 0"},
      {943, "B 0 10>11"},
      {1015, "effect 0"},
      {1021, "effect 6"},
      {1027, "effect 12"},
      {1033, "effect 0"},
      {1927, "H 0 10>11"},
      {1999, "effect 0"},
      {2467, "B 0 12>13"},
      {2491, "B 12 10>11, M 12 7>8"},
      {2497, "effect 6"},
      {2503, "effect 12"},
      {2509, "effect 0"},
      {9000, "effect 11"},
  };
  for (const auto& [level, expected] : kSteps)
    EXPECT_EQ(Describe(FrontTroopGrowth().ActionsOfNextLevelUp(level)), expected) << "step " << level;
}

TEST(GrowthScheduleTest, TheCastleTroopGetsSoldiersAndGearAtTheScheduledLevels) {
  const std::pair<int, const char*> kSteps[] = {
      {1, "add 0"},
      {19, "add 6"},
      {36, "B 11 1>2"},
      {37, "add 12"},
      {73, "H 0 1>2, B 0 2>3"},
      {91, "add 18"},
      {138, "add 33"},
      {155, "effect 26"},
      {227, "H 0 2>3"},
      {331, "H 26 3>4"},
      {771, "H 0 6>7"},
      {891, "B 26 7>8"},
      {906, "effect 33"},
      {907, "H 0 7>8"},
      {1063, "H 26 8>9"},
      {1087, "effect 26"},
      {1092, "effect 31"},
      {1093, "B 0 9>10"},
      {1573, "W 26 0>1"},
      {1692, "effect 25"},
      {1693, "group effects"},
      {1931, "group effects"},
      {1932, "H 0 14>15"},
      {1958, "B 0 14>15"},
      {2000, "group effects"},
      {2431, "group effects"},
      {2484, "H 26 12>13"},
      {2499, "B 33 12>13"},
      {2500, "group effects"},
      {5000, "group effects"},
  };
  for (const auto& [level, expected] : kSteps)
    EXPECT_EQ(Describe(CastleTroopGrowth().ActionsOfNextLevelUp(level)), expected) << "step " << level;
}

// After a restart, the player finds the same troop as before.
TEST(GrowthScheduleTest, ATroopBuiltForALevelLooksLikeOneUpgradedToIt) {
  for (const GrowthSchedule* schedule : {&FrontTroopGrowth(), &CastleTroopGrowth()}) {
    std::vector<GrowthSchedule::Soldier> grown = schedule->TroopAt(0);
    for (int level = 1; level <= 2600; level++) {
      const auto built = schedule->TroopAt(level);
      for (size_t i = 0; i < grown.size(); i++) {
        ASSERT_EQ(built[i].exists, grown[i].exists) << "soldier " << i << " at level " << level;
        ASSERT_EQ(built[i].gear, grown[i].gear) << "soldier " << i << " at level " << level;
      }
      for (const LevelUpAction& action : schedule->ActionsOfNextLevelUp(level)) {
        if (action.kind == LevelUpAction::Kind::WholeTroopEffects) continue;
        auto& soldier = grown[action.slot];
        if (action.kind == LevelUpAction::Kind::Add) soldier.exists = true;
        ASSERT_TRUE(soldier.exists) << "step " << level << " works on a soldier that is not there";
        if (action.kind != LevelUpAction::Kind::Change) continue;
        uint8_t& model = soldier.gear[static_cast<size_t>(action.part)];
        ASSERT_EQ(model, action.oldModel);
        model++;
      }
    }
  }
}

TEST(GrowthScheduleTest, SoldiersWearTheGearModelsOfTheirTroopLevel) {
  const auto front = FrontTroopGrowth().TroopAt(2497);
  EXPECT_EQ(front[0].gear, (TroopGear{12, 13, 4, 6, 0}));
  EXPECT_EQ(front[6].gear, (TroopGear{13, 13, 4, 7, 0}));
  EXPECT_EQ(front[12].gear, (TroopGear{11, 11, 5, 4, 8}));
  EXPECT_EQ(FrontTroopGrowth().TroopAt(62)[5].gear, (TroopGear{3, 3, 2, 1, 0}));

  const auto late = CastleTroopGrowth().TroopAt(2495);
  EXPECT_EQ(late[25].gear, (TroopGear{16, 16}));
  EXPECT_EQ(late[28].gear, (TroopGear{13, 13, 1}));
  EXPECT_EQ(late[29].gear, (TroopGear{13, 12, 1}));
  const auto early = CastleTroopGrowth().TroopAt(80);
  EXPECT_EQ(early[6].gear, (TroopGear{2, 3}));
  EXPECT_EQ(early[7].gear, (TroopGear{1, 2}));
  EXPECT_FALSE(early[18].exists);
}

}  // namespace
