// Keeps the one save record: loads it from the local slots or the player's cloud, saves it there, and copies
// its values to the managers and back.
#pragma once

#include "engine/object/World.h"
#include "game/session/GameData.h"
#include "game/session/GameFields.h"

namespace drask {

class DataController : public engine::Component {
 public:
  static DataController* Instance() { return engine::World::Single<DataController>("DataController"); }
  int CreationOrder() const override { return -20; }  // before all objects that read the record

  // The names of the local slots: the main one and its backups.
  const std::string identifier = "gameData", localBackup1 = "localBackup1", localBackup2 = "localBackup2";
  GameData gameData;  // the record of the running game

  void Load();         // from the local slots
  void GetGameData();  // copies the record's values to the managers

  // Neither overwrites a record with a higher day.
  void LocalMainSave();
  void LocalAndCloudMainSave();
  int refusedSaves = 0;  // since the start; refused because the stored record has a higher day

  void BackupSave();   // called when the battle of a new day begins, from day 21 on
  void BackupSave2();  // called when the box screen closes
  void BackupLoad();
  void BackupLoad2();

  // The player's cloud has a main slot and a second one, the backup.
  void SaveCloudBackup();
  void LoadCloudBackup();
  void LoadFromCloud();  // from the main slot; if that is empty, from the backup
  void SaveToCloud();    // writes both cloud slots and all local ones, and tells the player the result
  void ExSaveToCloud();  // writes only the main slot of the cloud and the local one

  // Each asks the player first. The first four functions do so only at the fifth quick tap.
  void AskBackupLoad();
  void AskBackupLoad2();
  void AskSaveCloudBackup();
  void AskLoadCloudBackup();
  void AskLoadFromCloud();
  void AskLoadFromCloud2();  // loads the cloud's backup

  // Each copies one part of the record to the managers.
  void GetGameDataGM();
  void GetGameDataBM() { CopyPartToManagers("GetGameDataBM", RecordPart::Boxes); }
  void GetGameDataTM() { CopyPartToManagers("GetGameDataTM", RecordPart::Roster); }
  void GetGameDataUM() { CopyPartToManagers("GetGameDataUM", RecordPart::ItemsAndStats); }
  void GetGameDataWM() { CopyPartToManagers("GetGameDataWM", RecordPart::Battles); }
  void GetGameDataTutoM() { CopyPartToManagers("GetGameDataTutoM", RecordPart::Tutorial); }
  void GetGameDataRM() { CopyPartToManagers("GetGameDataRM", RecordPart::Rewards); }
  void GetGameDataQM() { CopyPartToManagers("GetGameDataQM", RecordPart::Quests); }
  void GetGameDataTdM() { CopyPartToManagers("GetGameDataTdM", RecordPart::TownDefense); }
  void GetGameDataAEH() { CopyPartToManagers("GetGameDataAEH", RecordPart::Timers); }
  void GetGameDataDgM() { CopyPartToManagers("GetGameDataDgM", RecordPart::Dungeons); }

  void OnCreate() override;
  void OnStart() override;

 private:
  std::optional<GameData> ReadSlot(const std::string& slot);
  int StoredDay();
  void SetGameData();  // copies the managers' values to the record
  void CopyPartToManagers(const char* logText, RecordPart part);
  void InitTimesFromRecord();
  void CorrectGemsDayAndTroopLevel();
  bool RecoverMainSlot(int dayToSave);
  bool SaveUnlessDayIsLower();
  void Write(const std::string& slot, std::function<void(bool isWritten)> onWritten = {});
  void Restore(GameData record);
  void RestoreFromText(const std::string& text);
  void RestoreFromBackup(const std::string& slot);
  void SaveToCloudAndReport(bool toAllCopies);
  void AskRestore(void (DataController::*restore)());
  void AfterFiveTaps(int& taps, std::function<void()> action);
  engine::Routine ForgetTaps(int& taps);

  void ReportIfFailed(bool isWritten);

  int storedDay_ = 1;  // of the main slot
  bool hasSaveFailed_ = false;
  bool isNewGame_ = false;  // no record was found
  // The disk failed to read the main slot at the start, and its record hasn't been restored yet.
  bool mustRecoverMainSlot_ = false;
  // The quick taps so far, for each function that waits for the fifth.
  int isBackupActivated = 0, isBackupActivated2 = 0, isSaveCloudBackupActivated = 0,
      isLoadCloudBackupActivated = 0;
};

}  // namespace drask
