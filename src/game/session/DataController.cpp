#include "game/session/DataController.h"

#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/services/GamesServiceManager.h"
#include "game/session/GameManager.h"
#include "game/session/OwedRewards.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/town/OfflinePanel.h"
#include "game/ui/Dialogs.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

using Json = nlohmann::ordered_json;
using CloudText = GamesServiceManager::CloudText;

const std::string kOlderSlot = "gameDataawefsdvz";  // an older save slot, read once for each installation
const std::string kOlderSlotReadKey = "tempTrigger";
constexpr TextRef kNoBackup{"NoBackup"}, kAskSecondCloudSave{"AskSecondCloudSave"},
    kSavingFailed{"DiskRefuses"}, kDamagedSave{"DamagedSave"}, kDamagedSaves{"DamagedSaves"};
constexpr int kTapsToAsk = 5;
constexpr float kTapSeconds = 3;

SaveSlots& LocalSlots() { return World::Current().services->slots; }

// The text is made on the writing thread.
FileStorage::TextMaker TextMakerFor(const GameData& data) {
  return [record = data.Snapshot()] {
    return record.ToJson().dump(-1, ' ', false, Json::error_handler_t::replace);
  };
}

// Each save record contains the day; other texts are no records.
bool IsRecord(const Json& json) {
  const auto day = json.find("day2");
  return day != json.end() && day->is_number();
}

// None for a text that is no record.
std::optional<int> DayIn(const std::string& text) {
  const Json json = ParseRecord(text);
  if (!json.is_object() || !IsRecord(json)) return std::nullopt;
  return SaturatingCast<int>(json["day2"].get<double>());
}

bool IsRecordText(const std::string& text) { return DayIn(text).has_value(); }

// Lets a long path break into lines after each folder, but not at hyphens.
std::string WithLineBreaks(const std::string& path) {
  constexpr const char* kNonBreakingHyphen = "\u2011";
  std::string text;
  for (const char character : path) {
    if (character == '-') text += kNonBreakingHyphen;
    else text += character;
    if (character == '/') text += "\u200B";
  }
  return text;
}

// The day counter without temporary changes: a repeated day lowers it during the battle, and a paid skip
// raises it before the battle is won.
int SettledDay() {
  const Battle* battle = Battles::Instance().Running();
  return std::max(PlayerProgress::Instance().GetDay() + (battle ? battle->DayCounterRollback() : 0), 1);
}

std::span<const Reward> PendingRewards() {
  const Battle* battle = Battles::Instance().Running();
  return battle ? battle->PendingRewards() : std::span<const Reward>();
}
int GemsWithPendingRewards() {
  int64_t gems = Wallet::Instance().GetGem();
  for (const Reward& reward : PendingRewards())
    if (reward.kind == RewardKind::Gem) gems += reward.amount;
  return SaturatingCast<int>(gems);
}

// Allows replacing a cloud save unless its day is higher than `day`.
GamesServiceManager::MayReplace MayReplaceUpTo(int day) {
  return [day](const std::string& cloudText) { return DayIn(cloudText).value_or(0) <= day; };
}

}  // namespace

void DataController::OnCreate() {
  World::Current().KeepAcrossScenes(*object);
  Load();
}

// If the game starts from an older save or anew, tells the player where his unreadable save file is.
void DataController::OnStart() {
  const std::vector<std::string> unreadable = LocalSlots().UnreadableFiles();
  if (unreadable.empty()) return;
  const std::filesystem::path file = unreadable.front();
  // An invalid file has been renamed. If the main slot's file still has its name, the disk failed to read it.
  mustRecoverMainSlot_ = file.stem() == identifier;
  Dialogs::Instance().PopOkPanel(
      Lang::Get().CloudLoadFailTitle(),
      isNewGame_ ? FillPattern(kDamagedSaves(), {{"folder", WithLineBreaks(file.parent_path())}})
                 : FillPattern(kDamagedSave(), {{"file", WithLineBreaks(file)}}));
}

// ---- Loading, and copying to the managers

std::optional<GameData> DataController::ReadSlot(const std::string& slot) {
  const SaveSlots::RecordPointer storedRecord = LocalSlots().Load(slot, IsRecord);
  return storedRecord ? std::optional(GameData::FromJson(*storedRecord)) : std::nullopt;
}

void DataController::Load() {
  Trace("DataController Load");
  std::optional<GameData> record = ReadSlot(identifier);
  storedDay_ = record ? record->day2 : 1;
  Preferences& preferences = World::Current().services->preferences;
  if (preferences.GetInt(kOlderSlotReadKey) == 0) {
    const GameData main = record.value_or(GameData());
    if (auto olderRecord = ReadSlot(kOlderSlot); olderRecord && olderRecord->day2 >= main.day2 &&
                                                 olderRecord->infinityCriteria2 >= main.infinityCriteria2)
      record = std::move(olderRecord);
    preferences.SetInt(kOlderSlotReadKey, 1);
  }
  // Uses a backup if no save was found, or if the save is back at the first day.
  for (const std::string& backup : {localBackup1, localBackup2}) {
    if (record && record->day2 > 1) break;
    if (auto backupRecord = ReadSlot(backup); backupRecord && (!record || backupRecord->day2 > 1))
      record = std::move(backupRecord);
  }
  isNewGame_ = !record;
  gameData = record ? std::move(*record) : GameData();
}

void DataController::InitTimesFromRecord() {
  const int64_t now = World::Current().clock.UnixSeconds();
  GameManager::Instance()->currentTime = SaturatingCast<int>(now);
  // A record without an exit time is new: there was no absence.
  GameFlow::Instance().passedTimeInSeconds =
      gameData.LastExitTime == 0 ? 0 : SaturatingCast<int>(now - gameData.LastExitTime);
  PlaySpeed::Instance().TimeScalerType = now < gameData.scalerEndAt ? 2 : 1;
}

void DataController::GetGameData() {
  Trace("GetGameData");
  for (const GameField& field : GameFields())
    if (field.copyToManager) field.copyToManager(gameData);
  InitTimesFromRecord();
}

void DataController::CopyPartToManagers(const char* logText, RecordPart part) {
  Log("{}", logText);
  for (const GameField& field : GameFields())
    if (field.part == part)
      (field.copyToManagerWithoutRefresh ? field.copyToManagerWithoutRefresh : field.copyToManager)(gameData);
}

void DataController::GetGameDataGM() {
  CopyPartToManagers("GetGameDataGM", RecordPart::Other);
  InitTimesFromRecord();
}

// ---- Saving

void DataController::SetGameData() {
  Trace("SetGameData");
  for (const GameField& field : GameFields())
    if (field.copyFromManager) field.copyFromManager(gameData);
  gameData.day2 = SettledDay();
  AddTo(gameData, PendingRewards());
  // Subtracts the time away for which the player hasn't received the mine's income yet, so that the next
  // start offers this income. If the clock was set back, the previous exit time stays, since otherwise the
  // same time would be paid twice. But an exit time more than two days in the future is reduced to two days:
  // it comes from a wrong clock.
  const int64_t now = World::Current().clock.UnixSeconds();
  const AdEnergyHandler* timers = AdEnergyHandler::Instance();
  const int64_t unpaidSeconds =
      Mine::Instance().unpaidAbsenceSeconds + (timers ? timers->ComputerSleepSeconds() : 0);
  gameData.LastExitTime = SaturatingCast<int>(
      std::max(now - unpaidSeconds,
               std::min<int64_t>(gameData.LastExitTime, now + AdEnergyHandler::kMaxClockSetBack)));
}

// Before a record is written: replaces these values with those of the running game, if they differ.
void DataController::CorrectGemsDayAndTroopLevel() {
  const auto correct = [](int& value, int currentValue, const char* warning) {
    if (value == currentValue) return;
    Log("{}", warning);
    value = currentValue;
  };
  correct(gameData.day2, SettledDay(), "Invalid day data");
  correct(gameData.gem, GemsWithPendingRewards(), "Invalid gem data");
  correct(gameData.frontTroopLevel, PlayerProgress::Instance().frontTroopLevel,
          "Invalid frontTroopLevel data");
}

// The day in the main slot. The file is read again only after another program has changed it, and not while
// our own record is being written there, since reading would wait for that. A main slot that couldn't be read
// at the start is left to RecoverMainSlot, which reads it only if WasChangedOutside is true. Reading it here
// would make that false again, and a save could overwrite the record.
int DataController::StoredDay() {
  SaveSlots& slots = LocalSlots();
  if (mustRecoverMainSlot_ || slots.IsWriting(identifier) || !slots.WasChangedOutside(identifier))
    return storedDay_;
  const SaveSlots::RecordPointer storedRecord = slots.LoadAnew(identifier, IsRecord);
  return storedDay_ = storedRecord ? GameData::FromJson(*storedRecord).day2 : 1;
}

// If the disk failed to read the main slot at the start, reads it again before the next save overwrites it.
// True if the slot's record will be restored instead, since its day isn't lower than the one to be saved.
bool DataController::RecoverMainSlot(int dayToSave) {
  SaveSlots& slots = LocalSlots();
  // After a failed read, WasChangedOutside is true as soon as the disk shows the file again.
  if (!mustRecoverMainSlot_ || !slots.WasChangedOutside(identifier)) return false;
  // Reads the backups, too: after a read error, a file can't be overwritten until it has been read.
  for (const std::string& backup : {localBackup1, localBackup2}) slots.LoadAnew(backup, IsRecord);
  const SaveSlots::RecordPointer storedRecord = slots.LoadAnew(identifier, IsRecord);
  mustRecoverMainSlot_ = !storedRecord || GameData::FromJson(*storedRecord).day2 >= dayToSave;
  if (!storedRecord || !mustRecoverMainSlot_) return false;
  storedDay_ = INT_MAX;  // so that nothing overwrites the slot until it is restored
  // In a later frame, since the caller is still saving.
  After(0, [this, storedRecord] {
    mustRecoverMainSlot_ = false;
    Restore(GameData::FromJson(*storedRecord));
    OfflinePanel::Instance().OfferOfflineIncome();
  });
  return true;
}

// False if nothing was saved: the stored record has a higher day, or is being restored.
bool DataController::SaveUnlessDayIsLower() {
  if (RecoverMainSlot(SettledDay())) return false;
  SetGameData();
  CorrectGemsDayAndTroopLevel();
  if (StoredDay() > gameData.day2) {
    Log("Higher data in saved file");
    ++refusedSaves;
    return false;
  }
  Write(identifier);
  return true;
}

void DataController::Write(const std::string& slot, FileStorage::WriteCallback onWritten) {
  if (slot == identifier) storedDay_ = gameData.day2;
  if (!onWritten) onWritten = [this](bool isWritten) { ReportIfFailed(isWritten); };
  LocalSlots().Save(
      slot, [record = gameData.Snapshot()] { return record.ToJson(); }, std::move(onWritten));
}

// Tells the player once for each series of failed saves.
void DataController::ReportIfFailed(bool isWritten) {
  if (!isWritten && !hasSaveFailed_) Dialogs::Instance().PopOkPanel(Lang::Get().SaveFail(), kSavingFailed());
  hasSaveFailed_ = !isWritten;
}

void DataController::LocalMainSave() { SaveUnlessDayIsLower(); }

void DataController::LocalAndCloudMainSave() {
  if (!SaveUnlessDayIsLower()) return;
  if (GamesServiceManager* cloud = GamesServiceManager::Instance())
    cloud->UpdateMainSlot(TextMakerFor(gameData), IsRecordText, MayReplaceUpTo(gameData.day2));
}

void DataController::BackupSave() {
  SetGameData();
  CorrectGemsDayAndTroopLevel();
  Write(localBackup1);
}

void DataController::BackupSave2() {
  SetGameData();
  CorrectGemsDayAndTroopLevel();
  Write(localBackup2);
}

// ---- Restoring

// Stores the restored record at once, so that it stays even if the player quits now.
void DataController::Restore(GameData record) {
  if (RecoverMainSlot(record.day2)) return;
  Battles::Instance().QuitWave();
  // If a record with a higher day was copied into the folder while the game runs, the player wants that one.
  if (StoredDay() > SettledDay()) record = ReadSlot(identifier).value_or(std::move(record));
  gameData = std::move(record);
  Write(identifier);
  GetGameData();
  GameManager::Instance()->RestartScene();
}

void DataController::RestoreFromText(const std::string& text) {
  if (std::optional<GameData> record = GameData::FromText(text)) return Restore(std::move(*record));
  Dialogs::Instance().PopOkPanel(Lang::Get().CloudLoadFailTitle(), Lang::Get().CloudLoadFailContent());
}

void DataController::RestoreFromBackup(const std::string& slot) {
  const SaveSlots::RecordPointer storedRecord = LocalSlots().Load(slot, IsRecord, FileStorage::Retries::None);
  GameData backup = storedRecord ? GameData::FromJson(*storedRecord) : GameData();
  if (backup.day2 > 1) return Restore(std::move(backup));
  Dialogs::Instance().PopOkPanel(Lang::Get().CloudLoadFailTitle(), kNoBackup());
}

void DataController::BackupLoad() { RestoreFromBackup(localBackup1); }
void DataController::BackupLoad2() { RestoreFromBackup(localBackup2); }

void DataController::LoadFromCloud() {
  // LoadFromCloudB reads the main slot. The backup is used only if that could be read and is empty.
  GamesServiceManager::Instance()->LoadFromCloudB(IsRecordText, [this](const CloudText& cloudSave) {
    if (cloudSave.wasRead && cloudSave.text.empty()) return LoadCloudBackup();
    RestoreFromText(cloudSave.wasRead ? cloudSave.text : "");
  });
}

void DataController::LoadCloudBackup() {
  GamesServiceManager::Instance()->LoadFromCloud(
      IsRecordText, [this](const CloudText& cloudSave) { RestoreFromText(cloudSave.text); });
}

// ---- The cloud

void DataController::SaveCloudBackup() {
  SetGameData();
  GamesServiceManager::Instance()->UpdateBackupSlot(TextMakerFor(gameData), IsRecordText,
                                                    MayReplaceUpTo(gameData.day2));
}

void DataController::SaveToCloud() { SaveToCloudAndReport(/*toAllCopies=*/true); }
void DataController::ExSaveToCloud() { SaveToCloudAndReport(/*toAllCopies=*/false); }

void DataController::SaveToCloudAndReport(bool toAllCopies) {
  GamesServiceManager* cloud = GamesServiceManager::Instance();
  const Lang& lang = Lang::Get();
  if (!cloud->isAuthenticated())
    return Dialogs::Instance().PopOkPanel(lang.SaveFail(), lang.NotSignedInGamesService());

  cloud->LoadFromCloudB(IsRecordText, [this, cloud, toAllCopies](const CloudText& cloudSave) {
    // A read error was already reported; if the local main slot is being restored, nothing is saved.
    if (!cloudSave.wasRead || RecoverMainSlot(SettledDay())) return;
    if (!MayReplaceUpTo(SettledDay())(cloudSave.text) || StoredDay() > SettledDay())
      return Dialogs::Instance().PopOkPanel(Lang::Get().SaveFail(), Lang::Get().SaveFailContent());
    SetGameData();

    // Reports success when everything is written, or the first failure.
    const auto pendingWrites = std::make_shared<int>(toAllCopies ? 5 : 2);
    const auto onWritten = [pendingWrites](bool isWritten) {
      const Lang& texts = Lang::Get();
      if (*pendingWrites <= 0) return;
      *pendingWrites = isWritten ? *pendingWrites - 1 : -1;
      if (*pendingWrites < 0) Dialogs::Instance().PopOkPanel(texts.SaveFail(), texts.Sorry());
      if (*pendingWrites == 0)
        Dialogs::Instance().PopOkPanel(
            texts.SaveCompleteTitle(),
            FillPattern(texts.SaveCompleteContent(),
                        {{"folder", WithLineBreaks(World::Current().services->gamesService.Folder())}}));
    };
    cloud->SaveToCloudB(TextMakerFor(gameData), onWritten);                  // the main slot
    if (toAllCopies) cloud->SaveToCloud(TextMakerFor(gameData), onWritten);  // the backup
    Write(identifier, onWritten);
    if (!toAllCopies) return;
    for (const std::string& backup : {localBackup1, localBackup2}) Write(backup, onWritten);
  });
}

// ---- Asking first

void DataController::AskRestore(void (DataController::*restore)()) {
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkCancelPanel(lang.RestorePopTitle(), lang.RestorePopContent(),
                                       [this, restore] { (this->*restore)(); });
}

Routine DataController::ForgetTaps(int& taps) {
  co_await RealSeconds(kTapSeconds);
  taps = 0;
}

void DataController::AfterFiveTaps(int& taps, std::function<void()> action) {
  if (++taps == 1) Start(ForgetTaps(taps));
  if (taps < kTapsToAsk) return;
  taps = 0;
  action();
}

void DataController::AskBackupLoad() {
  AfterFiveTaps(isBackupActivated, [this] { AskRestore(&DataController::BackupLoad); });
}
void DataController::AskBackupLoad2() {
  AfterFiveTaps(isBackupActivated2, [this] { AskRestore(&DataController::BackupLoad2); });
}
void DataController::AskLoadFromCloud() { AskRestore(&DataController::LoadFromCloud); }
void DataController::AskLoadFromCloud2() { AskRestore(&DataController::LoadCloudBackup); }

void DataController::AskSaveCloudBackup() {
  AfterFiveTaps(isSaveCloudBackupActivated, [this] {
    Dialogs::Instance().PopOkCancelPanel(Lang::Get().Save(), kAskSecondCloudSave(),
                                         [this] { SaveCloudBackup(); });
  });
}

void DataController::AskLoadCloudBackup() {
  AfterFiveTaps(isLoadCloudBackupActivated, [this] { AskRestore(&DataController::LoadCloudBackup); });
}

}  // namespace drask
