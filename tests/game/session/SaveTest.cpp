// Saving and loading the record: local slots, backups, the cloud, and damaged files.
#include <fstream>
#include <random>

#include "SessionTest.h"
#include "engine/storage/AssetPath.h"
#include "game/battle/Battles.h"
#include "game/core/HeroKinds.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/items/RewardManager.h"
#include "game/modes/DayDefense.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/OnlineServices.h"
#include "game/session/GameFields.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

class SaveTest : public SessionTest {
 protected:
  void SignIn() {
    GamesServiceManager::Instance();
    Pass(0.2f);
    ASSERT_TRUE(GamesServiceManager::Instance()->isAuthenticated());
  }
  int CloudDay(const std::string& savedGame) {
    int day = 0;
    world->services->gamesService.Read(savedGame, [&](const engine::GamesService::ReadResult& reading) {
      if (reading.text) day = GameData::FromText(*reading.text)->day2;
    });
    Pass(0.1f);
    return day;
  }
};

TEST_F(SaveTest, ASaveRecordIsTheSameAfterARestart) {
  std::ifstream file(engine::AssetPath("../tests/game/session/OldRecord.json"));
  GameData old = GameData::FromJson(Json::parse(file));  // its values differ from those of a new game
  old.storageMithril = 60;                               // missing in the file
  Start(old);
  data->gameData = GameData();  // to be filled by the managers; the loop adds what they never write
  for (const GameField& field : GameFields())
    if (!field.copyFromManager) field.read(data->gameData, field.write(old));
  data->LocalMainSave();
  old.LastExitTime = static_cast<int>(now);
  EXPECT_EQ(data->gameData, old) << "a value was lost on the way to the managers and back";

  levels->SetDay(31);
  wallet->EarnGem(77);
  OnlineServices::Instance().isNoAds = true;
  stats->HeroHpLv = 5;
  Roster::Instance().heroDatas.Items()[12].level = 9;
  Roster::Instance().heroDatas.Items()[12].placedIdx[1] = 6;
  Inventory::Instance()->itemDatas.push_back(
      {.itemIdx = RewardManager::Instance()->nextItemIdx++, .isHave = true});
  data->LocalMainSave();
  const GameData written = data->gameData;
  EXPECT_EQ(written.LastExitTime, now);

  world.reset();  // which saves once more
  now += 3600;
  Start();
  EXPECT_EQ(data->gameData, written);
  EXPECT_EQ(flow->passedTimeInSeconds, 3600);
  EXPECT_EQ(levels->GetDay(), 31);
  EXPECT_EQ(stats->HeroHpLv, 5);
  EXPECT_EQ(Roster::Instance().heroDatas[12].level, 9);
  data->LocalMainSave();
  GameData again = data->gameData;
  again.LastExitTime = written.LastExitTime;
  EXPECT_EQ(again, written) << "a value was lost on the way to the managers and back";
}

TEST_F(SaveTest, ClosingTheGameSaves) {
  Start();
  levels->SetDay(8);
  world.reset();
  Start();
  EXPECT_EQ(levels->GetDay(), 8);
}

TEST_F(SaveTest, ASaveNeverOverwritesARecordWithAHigherDay) {
  Start(Day(40));
  levels->SetDay(39);
  data->LocalMainSave();
  EXPECT_EQ(Stored().day2, 40);
  levels->SetDay(40);
  wallet->EarnGem(1);
  data->LocalMainSave();
  EXPECT_EQ(Stored().gem, 1);

  world->services->slots.Save("localBackup1", [] {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));  // a slow disk
    return Json();
  });
  Store("gameData", Day(50));  // another program writes it while the game runs
  data->LocalMainSave();
  EXPECT_EQ(Stored().day2, 50);
  SignIn();
  data->SaveToCloud();
  Pass(0.3f);
  EXPECT_EQ(Stored().day2, 50) << "the save button overwrote a higher day";
}

TEST_F(SaveTest, ASeriesOfFailedSavesIsReportedOnce) {
  Start(Day(40));
  auto& dialog = world->Root().AddChild("Ok").Add<DialogPanel>();
  dialogs->OkDialog = dialog;
  const auto isReported = [&] {
    engine::Hide(&dialog);
    data->LocalMainSave();
    world->services->slots.Flush();
    Pass(0.1f);
    return dialog.object->IsActive();
  };
  const std::filesystem::path obstacle = home.path / "saves/gameData.json.new";
  for (int series = 0; series < 2; ++series) {
    std::filesystem::create_directory(obstacle);
    EXPECT_TRUE(isReported());
    EXPECT_FALSE(isReported());
    std::filesystem::remove(obstacle);
    EXPECT_FALSE(isReported());
  }
}

// A failed save is repeated at exit, but by then another program may have written a later game.
TEST_F(SaveTest, ARetriedSaveNeverOverwritesAHigherDay) {
  for (const bool isLate : {false, true}) {
    Start(Day(40));
    const std::filesystem::path obstacle = home.path / "saves/gameData.json.new";
    std::filesystem::create_directory(obstacle);
    data->LocalMainSave();
    if (isLate) world->Quit();  // the file changes while the player is asked whether to try again
    world->services->slots.Flush();
    std::filesystem::remove(obstacle);
    Store("gameData", Day(50));
    if (isLate) engine::World();  // the window with the question has a world of its own
    isLate ? data->LocalMainSave() : world->Quit();
    EXPECT_TRUE(world->services->slots.RetryWriting());
    EXPECT_EQ(Stored().day2, 50);
  }
}

// A player who repairs his disk by copying the folder changes the date of the older save.
TEST_F(SaveTest, ANewerFileDateAloneDoesNotStopARetriedSave) {
  Start(Day(40));
  const std::filesystem::path file = home.path / "saves/gameData.json", obstacle = file.string() + ".new";
  std::filesystem::create_directory(obstacle);
  levels->SetDay(41);
  world->Quit();
  world->services->slots.Flush();
  std::filesystem::remove(obstacle);
  std::filesystem::last_write_time(file, std::filesystem::file_time_type::clock::now());
  EXPECT_TRUE(world->services->slots.RetryWriting());
  EXPECT_EQ(Stored().day2, 41);
}

TEST_F(SaveTest, TemporaryDayChangesAreNotSaved) {
  Start(Day(30));
  Battles::Instance().Prepare<DayDefense>(29, DayDefense::StartOptions{.isRepeatPlay = true});
  levels->SetDay(29);
  wallet->EarnGem(5);
  data->LocalMainSave();
  EXPECT_EQ(Stored().day2, 30);
  EXPECT_EQ(Stored().gem, 5);

  Battles::Instance().Prepare<DayDefense>(
      40, DayDefense::StartOptions{.skipDay = 10});  // the win is still to come
  levels->SetDay(40);
  data->LocalMainSave();
  EXPECT_EQ(Stored().day2, 30);
}

TEST_F(SaveTest, TheGameStartsFromABackupOnlyIfTheMainSaveIsNotPastDay1) {
  struct Case {
    const char* what;
    int main, backup1, backup2, older;  // days; 0 for no file
    int expected;
  };
  const Case cases[] = {
      {"no save", 0, 0, 0, 0, 1},
      {"a main slot on day 1", 1, 0, 0, 0, 1},
      {"a main slot on day 1 and a backup with a higher day", 1, 22, 0, 0, 22},
      {"a higher day only in the second backup", 1, 1, 3, 0, 3},
      {"no main slot", 0, 22, 30, 0, 22},
      {"a main slot past day 1 and backups with higher days", 30, 45, 45, 0, 30},
      {"a higher day in the slot of older versions", 30, 0, 0, 31, 31},
      {"a lower day in the slot of older versions", 30, 0, 0, 25, 30},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    world.reset();
    std::filesystem::remove_all(home.path);
    const std::pair<const char*, int> slots[] = {{"gameData", c.main},
                                                 {"localBackup1", c.backup1},
                                                 {"localBackup2", c.backup2},
                                                 {"gameDataawefsdvz", c.older}};
    for (const auto& [slot, day] : slots) {
      GameData record = Day(day);
      record.gem = 5;
      if (day > 0) Store(slot, record);
    }
    Start();
    EXPECT_EQ(levels->GetDay(), c.expected);
    EXPECT_EQ(wallet->GetGem(), c.expected > 1 || c.main > 0 ? 5 : 0);
  }
}

// Restoring an older record must not keep the newer levels, nor give their points back twice.
TEST_F(SaveTest, StatLevelsAndFreePointsMatchThePlayersLevel) {
  struct Case {
    int userLevel, points, heroHp, weaken;
    int pointsAfter, heroHpAfter;
  };
  for (const Case& c : {Case{11, 10, 0, 0, 10, 0}, Case{11, 10, 4, 0, 6, 4}, Case{11, 0, 4, 2, 4, 4},
                        Case{3, 0, 4, 4, 2, 0}, Case{0, 0, 0, 0, 0, 0}}) {
    GameData record = Day(30);
    record.userLevel = c.userLevel;
    record.userStatPoints = c.points;
    record.HeroHpLv = c.heroHp;
    record.WeakenDLv = c.weaken;
    world.reset();  // saves once more
    Start(record);
    stats->WeakenDLv = 40;
    data->GetGameData();
    stats->InitStatPoint();
    EXPECT_EQ(levels->userStatPoints, c.pointsAfter);
    EXPECT_EQ(stats->HeroHpLv, c.heroHpAfter);
  }
}

TEST_F(SaveTest, ASaveReplacesTheCloudCopyUnlessTheCloudHasAHigherDay) {
  Start(Day(50));
  SignIn();
  data->LocalAndCloudMainSave();
  Pass(0.3f);
  EXPECT_EQ(CloudDay("main_game_save_data"), 50);

  levels->SetDay(51);
  world->services->gamesService.allowsRequests = false;  // the cloud's contents are unknown
  data->LocalAndCloudMainSave();
  Pass(0.3f);
  world->services->gamesService.allowsRequests = true;
  EXPECT_EQ(CloudDay("main_game_save_data"), 50);
  EXPECT_EQ(Stored().day2, 51);

  data->LocalAndCloudMainSave();
  Pass(0.3f);
  levels->SetDay(40);
  data->SaveToCloud();
  Pass(0.3f);
  EXPECT_EQ(CloudDay("main_game_save_data"), 51);
  EXPECT_EQ(Stored().day2, 51) << "the save button changed the local slot, though the cloud has a higher day";
}

// Another computer saves to the same account.
TEST_F(SaveTest, AHigherDayFromAnotherComputerIsKeptInTheCloud) {
  Start(Day(50));
  SignIn();
  engine::GamesService& gamesService = world->services->gamesService;
  const auto setSignedIn = [&](bool accepts) {
    gamesService.allowsSignIn = accepts;
    gamesService.SignIn({});
  };
  const std::filesystem::path copy = home.path / "account/main_game_save_data";
  const auto writeElsewhere = [&](int day) { std::ofstream(copy) << Day(day).ToJson().dump(); };
  const auto restore = [&](int day) {
    Store("localBackup1", Day(day));
    world->services->slots = engine::SaveSlots(engine::FileStorage(home.path / "saves"));
    data->BackupLoad();
  };
  const auto nothing = [] {};
  struct Case {
    const char* what;
    int day;                              // on this computer; 0 after a restore, which sets it
    std::function<void()> before, after;  // run before our save, and while it is being written
    int cloudDay;                         // 0 while signed out
  };
  const Case cases[] = {
      {"the first save", 50, nothing, nothing, 50},
      {"a save with a higher day", 51, nothing, nothing, 51},
      {"the other computer saves between two of our saves", 52, [&] { writeElsewhere(60); }, nothing, 60},
      {"another save of ours after that", 53, nothing, nothing, 60},
      {"the cloud copy was read before our save", 54, [&] { CloudDay("main_game_save_data"); }, nothing, 60},
      {"a restored backup with a lower day", 0, [&] { restore(30); }, nothing, 60},
      {"our day is higher again", 61, nothing, nothing, 61},
      {"the other computer saves at the same time", 62, nothing, [&] { writeElsewhere(70); }, 70},
      {"the player signs out during our save", 71, [&] { setSignedIn(false); }, nothing, 0},
      {"a backup restored after that failed save", 0, [&] { setSignedIn(true), Pass(0.1f), restore(30); },
       nothing, 70},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    c.before();
    if (c.day > 0) levels->SetDay(c.day);
    data->LocalAndCloudMainSave();
    c.after();
    Pass(0.3f);
    EXPECT_EQ(CloudDay("main_game_save_data"), c.cloudDay);
  }
}

TEST_F(SaveTest, ADamagedCloudCopyIsReplacedAndThePreviousOneLoaded) {
  Start(Day(50));
  SignIn();
  data->LocalAndCloudMainSave();
  Pass(0.3f);
  world->services->gamesService.Flush();  // else the next save may replace this one in the queue
  levels->SetDay(51);
  data->LocalAndCloudMainSave();
  Pass(0.3f);
  ASSERT_EQ(CloudDay("main_game_save_data"), 51);
  const std::filesystem::path account = home.path / "account";
  std::ofstream(account / "main_game_save_data") << "{\"day2\": 51";
  testing::internal::CaptureStderr();
  int loadedDay = 0;
  GamesServiceManager::Instance()->LoadFromCloudB(
      [](const std::string& text) { return GameData::FromText(text).has_value(); },
      [&](const GamesServiceManager::CloudText& cloud) { loadedDay = GameData::FromText(cloud.text)->day2; });
  Pass(0.3f);
  testing::internal::GetCapturedStderr();
  EXPECT_EQ(loadedDay, 50);
  data->LocalAndCloudMainSave();
  Pass(0.3f);
  EXPECT_EQ(CloudDay("main_game_save_data"), 51);
  EXPECT_TRUE(std::filesystem::exists(account / "main_game_save_data.unreadable-1"));
}

// It is missing after a full disk refused it, or after only the saves were copied to this computer.
TEST_F(SaveTest, ABestWaveMissingFromTheLeaderboardIsReportedAgain) {
  GameData record = Day(50);
  record.MaxInfStage2 = 40;
  Start(record);
  SignIn();
  EXPECT_EQ(GamesServiceManager::Instance()->BestWaveOnLeaderboard(), 40);
}

// The player copies the file into the folder while the game runs.
TEST_F(SaveTest, ACopiedSaveFileWithAHigherDayIsPreferredToTheCloudCopy) {
  Start(Day(30));
  SignIn();
  data->SaveToCloud();
  Pass(0.3f);
  world->services->slots.Flush();
  Store("gameData", Day(50));
  data->LoadFromCloud();
  Pass(0.3f);
  EXPECT_EQ(levels->GetDay(), 50);
  EXPECT_EQ(Stored().day2, 50);
}

TEST_F(SaveTest, ProgressAfterARestoredBackupIsSaved) {
  Start(Day(40));
  data->BackupLoad();
  EXPECT_EQ(levels->GetDay(), 40) << "there is no backup yet";
  Store("localBackup1", Day(25));
  world->services->slots = engine::SaveSlots(engine::FileStorage(home.path / "saves"));
  data->BackupLoad();
  EXPECT_EQ(Stored().day2, 25);
  levels->SetDay(26);
  data->LocalMainSave();
  EXPECT_EQ(Stored().day2, 26) << "the save was refused because of the higher day before the restore";
  Start();
  EXPECT_EQ(levels->GetDay(), 26);
}

// The disk fails while the records are read, and works again later.
TEST_F(SaveTest, ASaveIsRestoredWhenTheDiskCanReadItAgain) {
  const std::filesystem::path saves = home.path / "saves";
  for (const bool restores : {false, true}) {
    world.reset();
    std::filesystem::remove_all(saves);
    GameData record = Day(30);
    for (const char* backup : {"localBackup1", "localBackup2"}) Store(backup, record);
    record.gem = 500;
    Store("gameData", record);
    const char* const withheld[] = {"gameData.json", "localBackup1.json"};
    for (const char* file : withheld) {
      std::filesystem::rename(saves / file, home.path / file);
      std::filesystem::create_symlink(file, saves / file);  // a link to itself: reading it fails
    }
    Start();
    Pass(0.1f);
    EXPECT_EQ(wallet->GetGem(), 0);
    for (const char* file : withheld) std::filesystem::rename(home.path / file, saves / file);
    restores ? data->BackupLoad2() : data->LocalMainSave();
    std::filesystem::last_write_time(saves / "gameData.json", std::filesystem::file_time_type::clock::now());
    data->LocalMainSave();  // as at exit, without a frame in between
    EXPECT_EQ(Stored().gem, 500);
    Pass(0.1f);
    EXPECT_EQ(wallet->GetGem(), 500);
    data->BackupSave();
    EXPECT_TRUE(world->services->slots.RetryWriting());
    EXPECT_EQ(Stored().gem, 500);
  }
}

TEST_F(SaveTest, QuittingSavesToTheCloudToo) {
  Start(Day(50));
  SignIn();
  OnlineServices::Instance().autoCloudSave = 1;
  levels->SetDay(52);
  world->Quit();
  EXPECT_EQ(CloudDay("main_game_save_data"), 52);
}

// The record of a late game. The damaged files are made from it.
GameData LateGame() {
  GameData record;
  record.day2 = 412;
  record.castleLevel = 400;
  record.mithril = 3.5e8f;
  for (int i = 0; i < 12; ++i)
    record.itemDataList.push_back({.itemType = i % 2, .itemIdx = i, .isHave = true});
  record.nextItemIdx = 12;
  for (int i = 0; i < 8; ++i) {
    record.heroDataList[i].isHave = true;
    record.heroDataList[i].placedIdx[0] = i;
  }
  return record;
}

std::string Mutate(std::string text, std::mt19937& random) {
  const auto any = [&](size_t until) { return static_cast<size_t>(random() % std::max<size_t>(until, 1)); };
  const char* const strange[] = {"1e999", "-1", "\"x\"", "null", "[]", "{}", "99999999999999999999",
                                 "true",  "0.5"};
  switch (random() % 5) {
    case 0:
      return text.substr(0, any(text.size()));
    case 1:
      for (int i = 0; i < 3; ++i) text[any(text.size())] ^= static_cast<char>(1 << random() % 8);
      return text;
    case 2: {  // another value
      const size_t colon = text.find(':', any(text.size() - 100));
      const size_t end = text.find_first_of(",}", colon);
      return end == text.npos ? text
                              : text.replace(colon + 1, end - colon - 1, strange[any(std::size(strange))]);
    }
    case 3: {  // a part is lost
      const size_t from = any(text.size());
      return text.erase(from, any(200));
    }
    default: {  // a part is doubled
      const size_t from = any(text.size());
      return text.insert(from, text.substr(any(text.size()), any(200)));
    }
  }
}

// What all managers rely on.
void ExpectValid(const GameData& record) {
  ASSERT_EQ(record.heroDataList.size(), size_t{kHeroKinds});
  ASSERT_EQ(record.towerDatas.size(), 11u);
  ASSERT_EQ(record.buildingDataList.size(), 10u);
  ASSERT_GE(record.day2, 1);
  ASSERT_TRUE(record.mithril >= 0 && std::isfinite(record.mithril));
  for (const HeroData& hero : record.heroDataList) {
    ASSERT_TRUE(hero.star >= 1 && hero.star <= 7 && hero.level >= 1 && hero.level <= 1500);
    ASSERT_EQ(hero.items.size(), 3u);
    ASSERT_EQ(hero.placedIdx.size(), 9u);
    for (int slot : hero.placedIdx) ASSERT_TRUE(slot >= -1 && slot < 8);
  }
  for (const ItemData& item : record.itemDataList) ASSERT_EQ(item.optionValues.size(), 3u);
}

TEST_F(SaveTest, TheGameStartsWithAValidRecordDespiteADamagedSaveFile) {
  const std::filesystem::path saves = home.path / "saves";
  GameData before = LateGame();
  before.day2 = 411;
  Store("gameData", before);
  Store("gameData", LateGame());
  std::ifstream in(saves / "gameData.json");
  const std::string sealed(std::istreambuf_iterator<char>(in), {});
  const std::string open = LateGame().ToJson().dump();

  std::mt19937 random(7);
  testing::internal::CaptureStderr();
  for (int i = 0; i < 2'500; ++i) {
    const std::string& original = i % 2 == 0 ? sealed : open;
    const std::string broken = Mutate(original, random);
    if (i % 25 != 0) {  // only every 25th goes through the disk and a start of the game
      if (const auto record = GameData::FromText(broken)) ExpectValid(*record);
      if (HasFatalFailure()) FAIL() << "mutation " << i;
      continue;
    }
    std::ofstream(saves / "gameData.json", std::ios::trunc) << broken;
    Start();
    ExpectValid(data->gameData);
    EXPECT_EQ(GameData::FromJson(data->gameData.ToJson()), data->gameData)
        << "reading a valid record changed it";
    if (original == sealed && broken != sealed) {
      EXPECT_GE(levels->GetDay(), 411) << "the previous copy was not loaded; mutation " << i;
    }
    levels->SetDay(412);
    world.reset();
    std::filesystem::remove_all(saves);
    Store("gameData", before);
    Store("gameData", LateGame());
  }
  testing::internal::GetCapturedStderr();
}

}  // namespace
}  // namespace drask
