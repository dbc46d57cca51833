// Keeps the one save record: loads it, hands it to the managers, gathers it from them, and carries it between
// the local slots, their backups and the player's cloud.
#pragma once

#include "engine/object/World.h"
#include "game/session/GameData.h"
#include "game/session/GameFields.h"

namespace drask {

class DataController : public engine::Component {
 public:
  static DataController* Instance() { return engine::World::Single<DataController>("DataController"); }
  int CreationOrder() const override { return -20; }  // before everyone who reads the record

  const std::string identifier = "gameData", localBackup1 = "localBackup1", localBackup2 = "localBackup2";
  GameData gameData;  // the record in play

  void Load();         // from the local slots
  void GetGameData();  // hands it to the managers

  // Neither writes over a record with a higher day.
  void LocalMainSave();
  void LocalAndCloudMainSave();
  int refusedSaves = 0;  // for that reason, since the start

  void BackupSave();   // when a day past the twentieth begins
  void BackupSave2();  // when the box screen closes
  void BackupLoad();
  void BackupLoad2();

  void SaveCloudBackup();
  void LoadCloudBackup();
  void LoadFromCloud();
  void SaveToCloud();
  void ExSaveToCloud();

  // Asked for with five quick taps, or by a button.
  void AskBackupLoad();
  void AskBackupLoad2();
  void AskSaveCloudBackup();
  void AskLoadCloudBackup();
  void AskLoadFromCloud();
  void AskLoadFromCloud2();

  // One manager's part of the record.
  void GetGameDataGM();
  void GetGameDataBM() { HandOutTo("GetGameDataBM", Keeper::Boxes); }
  void GetGameDataTM() { HandOutTo("GetGameDataTM", Keeper::Roster); }
  void GetGameDataUM() { HandOutTo("GetGameDataUM", Keeper::Interface); }
  void GetGameDataWM() { HandOutTo("GetGameDataWM", Keeper::Battles); }
  void GetGameDataTutoM() { HandOutTo("GetGameDataTutoM", Keeper::Tutorial); }
  void GetGameDataRM() { HandOutTo("GetGameDataRM", Keeper::Rewards); }
  void GetGameDataQM() { HandOutTo("GetGameDataQM", Keeper::Quests); }
  void GetGameDataTdM() { HandOutTo("GetGameDataTdM", Keeper::Town); }
  void GetGameDataAEH() { HandOutTo("GetGameDataAEH", Keeper::Timers); }
  void GetGameDataDgM() { HandOutTo("GetGameDataDgM", Keeper::Dungeons); }

  void OnCreate() override;
  void OnStart() override;

 private:
  std::optional<GameData> ReadSlot(const std::string& slot);
  int StoredDay();
  void SetGameData();  // gathers the record
  void HandOutTo(const char* loader, Keeper keeper);
  void HandOutTimes();
  void CheckAgainstLiveValues();
  bool FindWithheld(int day);
  bool SaveUnlessBehind();
  void Write(const std::string& slot, std::function<void(bool written)> done = {});
  void Restore(GameData record);
  void RestoreFromText(const std::string& text);
  void RestoreFromBackup(const std::string& slot);
  void SaveToCloudAndSay(bool everywhere);
  void AskRestore(void (DataController::*restore)());
  void AfterFiveTaps(int& taps, std::function<void()> then);
  engine::Routine ForgetTaps(int& taps);

  void TellOfFailure(bool written);

  int storedDay_ = 1;  // of the main slot
  bool hasFailed_ = false;
  bool isNewGame_ = false;   // no record was found
  bool isWithheld_ = false;  // a disk error hid the main slot at the start, and it is not restored yet
  int isBackupActivated = 0, isBackupActivated2 = 0, isSaveCloudBackupActivated = 0,
      isLoadCloudBackupActivated = 0;
};

}  // namespace drask
