// The save record: how a new game writes it, and how old, newer and damaged ones are read.
#include <fstream>

#include "engine/storage/AssetPath.h"
#include "game/core/HeroKinds.h"
#include "game/session/GameData.h"
#include "game/session/GameFields.h"

namespace drask {
namespace {

using Json = nlohmann::ordered_json;
using ::testing::Each;
using ::testing::ElementsAre;

TEST(GameDataTest, EveryFieldIsStoredUnderItsOwnKey) {
  const Json stored = GameData().ToJson();
  EXPECT_EQ(stored.items().begin().key(), "day");
  EXPECT_EQ(stored["mithril"], 1000);
  EXPECT_EQ(stored["TarcherAtkSpeedUpLV"], 0);
  EXPECT_EQ(stored["guardianStatueLv2"], Json({1, 1, 1, 1}));
  EXPECT_EQ(stored["heroDataList"][19]["skills"], Json({19, 20}));
  EXPECT_EQ(stored["heroDataList"][82]["skills"], Json({119, 120}));
  EXPECT_EQ(stored["towerDatas"][10]["gemPrice"], 1000);
  EXPECT_EQ(stored["buildingDataList"][8]["isHave"], true);
  std::set<std::string_view> keys;
  for (const GameField& field : GameFields()) keys.insert(field.key);
  EXPECT_EQ(keys.size(), GameFields().size()) << "two fields have the same key";
}

// An old player's record. If a member of GameData is renamed, the value stored under its old name is lost.
TEST(GameDataTest, EveryKeyOfAnOldSaveRecordIsStillRead) {
  std::ifstream file(engine::AssetPath("../tests/game/session/OldRecord.json"));
  const Json old = Json::parse(file), rewritten = GameData::FromJson(old).ToJson();
  for (const auto& [key, value] : old.items()) {
    Json read = rewritten.value(key, Json());
    // Heroes, towers and buildings that are new since then come behind the old ones.
    if (read.is_array() && read.size() > value.size()) read.get_ref<Json::array_t&>().resize(value.size());
    EXPECT_EQ(Json::diff(value, read), Json::array()) << key;
  }
}

TEST(GameDataTest, ASaveRecordIsTheSameAfterWritingAndReading) {
  GameData data;
  EXPECT_EQ(GameData::FromJson(data.ToJson()).ToJson(), data.ToJson());
  EXPECT_EQ(GameData::FromJson(data.ToJson()), data);

  data.day2 = 312;
  data.mithril = 16'777'219.0f;
  data.DungeonTicketClaimDate = "20240229";
  data.heroDataList[30].isHave = true;
  data.heroDataList[30].items[0] = 7;
  data.heroDataList[30].placedIdx[4] = 2;
  data.itemDataList.push_back({.itemIdx = 7, .heroIdx = 30, .optionValues{0.1f, 2, 3}});
  data.nextItemIdx = 8;
  data.isTdTutoShow = data.isDungeonTutoShow = 2;  // these lessons are finished
  data.StoredPassGs.push_back({3, 2});
  EXPECT_EQ(GameData::FromText(data.ToJson().dump()), data);
}

TEST(GameDataTest, CopiesOfAHeroShareItsArraysOnly) {
  const GameData data;
  HeroData copy = data.heroDataList[5];
  copy.items[0] = 12;
  copy.level = 9;
  EXPECT_EQ(data.heroDataList[5].items[0], 12);
  EXPECT_EQ(data.heroDataList[5].level, 1);
  EXPECT_EQ(data.heroDataList[6].items[0], -1);
  EXPECT_EQ(GameData().heroDataList[5].items[0], -1);
}

TEST(GameDataTest, MissingAndInvalidFieldsGetTheirDefaultValues) {
  Json stored = GameData().ToJson();
  stored.erase("guardianStatueLv2");
  stored.erase("heroDataList");
  stored["gem"] = "many";
  stored["isNoAds"] = 3;
  stored["a key of tomorrow"] = {1, 2};
  EXPECT_EQ(GameData::FromJson(stored), GameData());
  EXPECT_EQ(GameData::FromJson(Json::object()), GameData());
}

TEST(GameDataTest, SavedValuesOutsideTheirLimitsAreCorrectedOnLoading) {
  Json stored = GameData().ToJson();
  stored["day2"] = -4;
  stored["castleLevel"] = 1e300;
  stored["gem"] = -5;
  stored["playSpeed"] = 9;
  stored["NumMiner"] = stored["NumGemMiner"] = 99;
  stored["mithril"] = nullptr;
  stored["randMon"] = {1, 2};
  stored["DungeonTicketClaimDate"] = "tomorrow";
  auto& heroes = stored["heroDataList"];
  heroes[3]["star"] = 900;
  heroes[3]["heroIdx"] = 4000;
  heroes[3]["skills"] = {5000};
  heroes[3]["placedIdx"] = {8, 2};
  heroes[4]["placedIdx"] = {7, 2, 1, 4, 5, 6, 5, 6, -9, 77};
  heroes.erase(50);
  const GameData data = GameData::FromJson(stored);
  EXPECT_EQ(data.day2, 1);
  EXPECT_EQ(data.castleLevel, 100'000);
  EXPECT_EQ(data.gem, 0);
  EXPECT_EQ(data.playSpeed, 3);
  EXPECT_EQ(data.NumMiner, 10);
  EXPECT_EQ(data.NumGemMiner, 15);
  EXPECT_EQ(data.mithril, 1000);
  EXPECT_EQ(data.randMon[1], 2);
  EXPECT_EQ(data.DungeonTicketClaimDate, "");
  ASSERT_EQ(data.heroDataList.size(), size_t{kHeroKinds});
  EXPECT_EQ(data.heroDataList[82].heroIdx, 82);
  EXPECT_EQ(data.heroDataList[3].star, 7);
  EXPECT_THAT(data.heroDataList[3].skills.Items(), ElementsAre(3));
  EXPECT_THAT(data.heroDataList[3].placedIdx.Items(), ElementsAre(-1, 2, -1, -1, -1, -1, -1, -1, -1));
  EXPECT_THAT(data.heroDataList[4].placedIdx.Items(), ElementsAre(7, -1, 1, 4, -1, -1, 5, -1, -1));
}

TEST(GameDataTest, InvalidItemsAreRemovedAndTheirWearersCorrected) {
  GameData data;
  data.itemDataList.push_back({.itemType = 0, .itemIdx = 1, .heroIdx = 9});
  data.itemDataList.push_back({.itemType = 0, .itemIdx = 1});  // a number given twice
  data.itemDataList.push_back({.itemType = 2, .itemIdx = 3});  // a stone among the items
  data.itemDataList.push_back({.itemType = 1, .itemIdx = 40});
  data.heroDataList[2].items[0] = 1;
  data.heroDataList[3].items[0] = 1;   // worn already
  data.heroDataList[3].items[1] = 99;  // lost
  data.heroDataList[4].items[0] = 40;  // no weapon
  const GameData read = GameData::FromJson(data.ToJson());
  ASSERT_EQ(read.itemDataList.size(), 2u);
  EXPECT_EQ(read.itemDataList[0].heroIdx, 2);
  EXPECT_EQ(read.itemDataList[1].heroIdx, -1);
  EXPECT_EQ(read.heroDataList[2].items[0], 1);
  for (int hero : {3, 4}) EXPECT_THAT(read.heroDataList[hero].items.Items(), Each(-1));
  EXPECT_EQ(read.nextItemIdx, 41);
}

}  // namespace
}  // namespace drask
