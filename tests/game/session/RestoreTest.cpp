// Restoring backups, and gifts that only old saves get.
#include <fstream>
#include <regex>
#include <thread>

#include "engine/ui/Dropdown.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/GameConstants.h"
#include "game/core/Inventory.h"
#include "game/core/NumberFormats.h"
#include "game/core/Options.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Price.h"
#include "game/core/Roster.h"
#include "game/items/RewardManager.h"
#include "game/market/MithrilGift.h"
#include "game/offers/MithrilOffer.h"
#include "game/roster/DeckButton.h"
#include "game/roster/Decks.h"
#include "game/services/GamesServiceManager.h"
#include "game/text/Lang.h"
#include "game/town/Mine.h"
#include "game/ui/PowerDisplay.h"
#include "game/views/StartPanel.h"

namespace drask {
namespace {

// The path in a message, without the invisible characters that allow line breaks on the screen.
std::filesystem::path PathIn(std::string_view message) {
  const size_t start = message.find("\n/") + 1;
  const std::string line(message.substr(start, message.find('\n', start) - start));
  return std::regex_replace(std::regex_replace(line, std::regex("\u200B"), ""), std::regex("\u2011"), "-");
}

class RestoreTest : public PanelTest {
 protected:
  bool IsAsked() const { return dialogs->OkCancelDialog->object->IsActive(); }
};

TEST_F(RestoreTest, ABackupDialogOpensOnlyAfterFiveQuickTaps) {
  struct Case {
    const char* what;
    void (DataController::*tap)();
  };
  const Case cases[] = {{"first backup", &DataController::AskBackupLoad},
                        {"second backup", &DataController::AskBackupLoad2},
                        {"save to the second cloud slot", &DataController::AskSaveCloudBackup},
                        {"load from the second cloud slot", &DataController::AskLoadCloudBackup}};
  Play(Day(40));
  world->clock.SetScale(0);  // the option panel is open
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    const auto tap = [&](int times, float pause) {
      for (int i = 0; i < times; ++i) {
        std::invoke(c.tap, data);
        Pass(pause);
      }
    };
    tap(4, 0.9f);
    EXPECT_FALSE(IsAsked());
    tap(4, 0.2f);
    EXPECT_FALSE(IsAsked()) << "the slow taps are forgotten";
    tap(1, 0.1f);
    EXPECT_TRUE(IsAsked());
    Press(dialogs->OkCancelDialog->cancel);
    Pass(3);
    EXPECT_EQ(levels->GetDay(), 40);
  }
}

TEST_F(RestoreTest, LoadingTheSecondBackupSlotReplacesTheRunningGameAndTheMainSave) {
  Play(Day(40));
  levels->SetDay(25);
  Roster::Instance().heroDatas[0].star = GameConstants::SEVEN_HERO_STAR;
  data->BackupSave2();
  Roster::Instance().heroDatas[0].star = 1;
  levels->SetDay(40);
  wallet->EarnGem(9);
  wallet->EarnTicket(1), wallet->EarnExtraTicket(11), wallet->EarnBonusTicket(1), wallet->EarnSweepTicket(5);
  for (int i = 0; i < 5; ++i) data->AskBackupLoad2();
  Press(dialogs->OkCancelDialog->ok);
  EXPECT_EQ(levels->GetDay(), 25);
  EXPECT_EQ(wallet->GetGem(), 0);
  for (const Currency ticket : {Currency::DungeonTicket, Currency::BonusTicket, Currency::SweepTicket})
    EXPECT_EQ(BalanceOf(ticket), 0)
        << "a ticket bought after the backup must go, because its price in gems comes back";
  EXPECT_EQ(Roster::Instance().NumSevenNormal, 1) << "the seven-star heroes were not counted again";
  EXPECT_EQ(Stored().day2, 25);
  EXPECT_EQ(dialogs->OkDialog->title->Text(), Lang::Get().RestoreCompletePopTitle());
  EXPECT_EQ(hud->DifficultySlider->Value(), 25);
  EXPECT_EQ(Battles::Instance().state(), Battle::State::Wait);
}

// The player restores an old game in a new installation.
TEST_F(RestoreTest, LoadingABackupUpdatesTheUnlockedButtonsAndTheOptions) {
  Play();
  levels->SetDay(80);
  Options::Instance().isCoinEff = 0;
  data->BackupSave();
  levels->SetDay(1);
  ASSERT_FALSE(hud->TimeJumpBtn->object->IsActiveSelf());
  data->BackupLoad();
  EXPECT_TRUE(hud->TimeJumpBtn->object->IsActiveSelf());
  options->CoinEffOnOff();
  EXPECT_EQ(Options::Instance().isCoinEff, 1) << "the switch did not show the restored state, off";
}

class StartTest : public WholeGame {};

TEST_F(StartTest, EveryOptionSwitchKeepsItsStateAfterARestart) {
  using namespace engine;
  const auto forEachSwitch = [this](auto&& see) {
    Press(hud->OptionBtn);
    Press(options->GraphicsBtn);
    std::vector<Button*> buttons;
    for (const Object* panel : {options->OptionPanel.Get(), options->GraphicsPanel.Get()})
      panel->CollectInChildren(buttons);
    for (Button* button : buttons)
      if (const Object* state = button->object->FindChild("State")) see(*button, state->Get<Label>()->Text());
    see(*options->FPScontBtn, options->FPStext->Text());  // its only text is its state
  };
  std::map<std::string, std::string> before;
  Open(80);  // the joystick's switch is shown, too
  forEachSwitch([&](Button& button, const std::string& state) {
    before[button.object->name] = state;
    button.Click();
  });
  Reopen();
  forEachSwitch([&](const Button& button, const std::string& state) {
    EXPECT_NE(state, before[button.object->name]) << button.object->name;
  });
}

// Heroes must not be respawned after the battle has begun.
TEST_F(StartTest, ABattleStartedRightAfterLoadingKeepsTheHeroesOfTheDeck) {
  GameData record = Day(9);
  record.heroDataList[0].isHave = true;
  record.heroDataList[0].placedIdx[1] = 4;
  Open(record);
  Decks::Instance().ChangeDeck(1);
  Reopen(0.5f);
  Press(hud->WaveStartBtn);
  const engine::Ref<engine::Object> hero = FieldUnits::Instance().heroTroop[4];
  ASSERT_TRUE(flow->isGaming && hero);
  Pass(2);
  EXPECT_TRUE(hero);
  EXPECT_EQ(Decks::Instance().deckDropDown->Value(), 1);
}

TEST_F(StartTest, TheCombatPowerIsShownFromTheStart) {
  GameData record = Day(9);
  record.frontTroopLevel = record.castleTroopLevel = 9;
  Open(record);
  Pass(2);
  EXPECT_GT(CombatPower::Instance().ConquerCombatpower, 0);
  EXPECT_GT(CombatPower::Instance().FrontCombatpower2, CombatPower::Instance().ConquerCombatpower);
  EXPECT_EQ(PowerDisplay::Instance().DpowText->Text(),
            NumberFormats::DisplayNumberShort(CombatPower::Instance().FrontCombatpower2));
}

TEST_F(RestoreTest, ADialogShowsThePathOfADamagedSaveFile) {
  Play(Day(30));
  EXPECT_FALSE(dialogs->OkDialog->object->IsActive());
  world.reset();
  std::ofstream(home.path / "saves/gameData.json") << "{\"day2\": 3";
  testing::internal::CaptureStderr();
  Resume();
  testing::internal::GetCapturedStderr();
  ASSERT_TRUE(dialogs->OkDialog->object->IsActive());
  EXPECT_EQ(PathIn(dialogs->OkDialog->content->Text()), home.path / "saves/gameData.json.unreadable-1");
  EXPECT_EQ(levels->GetDay(), 30);
}

TEST_F(RestoreTest, ADialogAnnouncesANewGameWhenAllSaveFilesAreDamaged) {
  Play(Day(30));
  world.reset();
  for (const auto& file : std::filesystem::directory_iterator(home.path / "saves"))
    std::ofstream(file.path()) << "{\"day2\": 3";
  testing::internal::CaptureStderr();
  Resume();
  testing::internal::GetCapturedStderr();
  ASSERT_TRUE(dialogs->OkDialog->object->IsActive());
  EXPECT_THAT(std::string(dialogs->OkDialog->content->Text()), testing::HasSubstr("new game begins"));
  EXPECT_EQ(levels->GetDay(), 1);
}

TEST_F(RestoreTest, PlayersOfTheFirstSeasonGetTheirThreeGiftsOnce) {
  struct Case {
    int oldDay, oldStages, day;
    int stones, jokers, dayAfter;
  };
  const Case cases[] = {{600, 250, 30, 6, 3, 526}, {101, 0, 700, 2, 0, 700}, {3, 900, 30, 0, 0, 30}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.oldDay);
    GameData record = Day(c.day);
    record.day = c.oldDay;
    record.MaxInfStage = c.oldStages;
    Play(record);
    GamesServiceManager::Instance();  // signs in
    Pass(1);
    for (int gift = 0; gift < 3 && dialogs->OkDialogImg->object->IsActive(); ++gift) {
      Press(dialogs->OkDialogImg->ok);
      Pass(1.2f);
    }
    EXPECT_FALSE(dialogs->OkDialogImg->object->IsActive());
    EXPECT_EQ(wallet->MythicStoneNum, c.stones);
    EXPECT_EQ(wallet->heroJokerCard, c.jokers);
    EXPECT_EQ(levels->GetDay(), c.dayAfter);
    EXPECT_EQ(Inventory::Instance()->itemDatas.size(), c.stones > 0 ? 1u : 0u);
    EXPECT_EQ(Stored().isGetSeasonRankingReward, c.stones > 0);
    if (c.stones == 0) continue;
    Play(Stored());
    GamesServiceManager::Instance();
    Pass(1);
    EXPECT_FALSE(dialogs->OkDialogImg->object->IsActive()) << "the gifts were offered again";
  }
}

// The infinity mode is selected, which is not open yet on the day of the restored save.
TEST_F(StartTest, TheStartButtonWorksAfterRestoringAnOlderSave) {
  Store("localBackup1", Day(40));
  Open(Day(60));
  Press(StartPanel::Instance()->DefenseModeBtn);
  ASSERT_FALSE(hud->WaveStartBtn->object->IsActive());
  data->BackupLoad();
  Press(dialogs->OkDialog->ok);
  Press(hud->WaveStartBtn);
  EXPECT_TRUE(flow->isGaming);
}

TEST_F(StartTest, TheGameIsNotPausedAfterLoadingABackupDuringTheIntro) {
  Store("localBackup1", Day(40));
  Open(Day(60));
  Press(hud->OptionBtn);
  Press(options->WatchIntroBtn);
  data->BackupLoad();
  EXPECT_EQ(world->clock.Scale(), 1);
}

TEST_F(StartTest, LoadingABackupEndsThePreviousGamesOffersOfFreeMithril) {
  Store("localBackup1", Day(3));
  Open(Day(600));
  MithrilOffer::Instance().MithDiscountEventDelay();
  MithrilGift& gift = *MithrilGift::Instance();
  gift.AmountMithril = 16'900;
  gift.RewardPanel->SetActive(true);
  data->BackupLoad();
  const float before = wallet->mithril;
  EXPECT_FALSE(gift.RewardPanel->IsActive());
  gift.GetRandomRewardMithril();  // the advertisement was still running
  EXPECT_EQ(wallet->mithril, before);
  Press(dialogs->OkDialog->ok);
  Pass(1);
  EXPECT_FALSE(MithrilOffer::Instance().MithrilEvent->IsActive());
}

TEST_F(StartTest, TheDotOnTheDeckButtonIsUpdatedByDeckChangesAndLoadedBackups) {
  GameData record = Day(60);
  record.heroDataList[0].isHave = true;
  record.heroDataList[0].placedIdx[0] = 4;
  Store("localBackup1", record);
  record = GameData::FromJson(record.ToJson());  // a copy that shares no lists with the stored record
  record.itemDataList.push_back({.isHave = true});
  Open(record);
  const engine::Object& dot = *world->Find<DeckButton>()->newsDot;
  ASSERT_TRUE(dot.IsActiveSelf()) << "the hero can wear a weapon from the bag";
  for (const int deck : {1, 0}) {
    Decks::Instance().ChangeDeck(deck);
    Pass(0.1f);
    EXPECT_EQ(dot.IsActiveSelf(), deck == 0) << "the hero is only in the first deck";
  }
  data->BackupLoad();
  Pass(0.1f);
  EXPECT_FALSE(dot.IsActiveSelf());
}

using CloudButtonsTest = WholeGame;

TEST_F(CloudButtonsTest, TheLoadButtonRestoresWhatTheSaveButtonStored) {
  Open(Day(40));
  Press(hud->OptionBtn);
  Pass(0.5f);
  levels->SetDay(41);
  Press(options->SaveButton);
  for (int i = 0; i < 500 && !dialogs->OkDialog->object->IsActive(); ++i) {  // writing takes real time
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
    Pass(0.05f);
  }
  EXPECT_EQ(dialogs->OkDialog->title->Text(), Lang::Get().SaveCompleteTitle());
  const std::filesystem::path folder = PathIn(dialogs->OkDialog->content->Text());
  EXPECT_TRUE(std::filesystem::exists(folder / "main_game_save_data")) << folder;
  Press(dialogs->OkDialog->ok);
  levels->SetDay(42);
  Press(options->LoadButton);
  Pass(1);
  if (dialogs->OkCancelDialog->object->IsActive()) Press(dialogs->OkCancelDialog->ok);
  Pass(2);
  EXPECT_EQ(levels->GetDay(), 41);
}

// The save can't be read when the game starts, and can be read again when the player presses the save button.
TEST_F(CloudButtonsTest, ASaveThatIsReadableAgainIsRestoredInsteadOfOverwritten) {
  namespace fs = std::filesystem;
  const fs::path file = home.path / "saves/gameData.json", away = home.path / "gameData.json";
  GameData record = Day(40);
  record.buildingDataList[building::Vault].isHave = true;
  record.LastExitTime = static_cast<int>(now) - 3600;
  Store("gameData", record);
  fs::rename(file, away);
  fs::create_symlink("gameData.json", file);  // a link to itself can't be read
  Reopen();
  Press(dialogs->OkDialog->ok);
  fs::rename(away, file);
  Press(hud->OptionBtn);
  Press(options->SaveButton);
  Pass(0.5f);
  EXPECT_EQ(levels->GetDay(), 40);
  EXPECT_EQ(Mine::Instance().unpaidAbsenceSeconds, 3600) << "the mine's income for the time away was lost";
}

}  // namespace
}  // namespace drask
