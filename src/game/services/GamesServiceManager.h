// The player's account at the games service: sign-in, two saved games and two score boards.
#pragma once

#include "engine/object/World.h"
#include "engine/storage/FileStorage.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class GamesServiceManager : public engine::Component {
 public:
  static GamesServiceManager* Instance() {
    return engine::World::Single<GamesServiceManager>("GamesServiceManager");
  }

  struct CloudText {
    bool wasRead = false;  // false: the cloud's content is unknown and must not be overwritten
    std::string text;      // empty when nothing is saved
  };
  using AfterLoad = std::function<void(const CloudText&)>;
  using AfterSave = std::function<void(bool written)>;

  engine::Ref<engine::Label> IdText;
  bool isAuthenticated() const;

  // There are two saved games: the main one, which LoadFromCloudB and SaveToCloudB use, and its backup, which
  // LoadFromCloud and SaveToCloud use. Loading calls `afterLoad` in a later frame; never if the player isn't
  // signed in or the same saved game is being read. If `isValid` rejects the text, its file is renamed, and
  // the previously saved text is loaded.
  using ValidityCheck = bool (*)(const std::string& text);
  void LoadFromCloud(ValidityCheck isValid, AfterLoad afterLoad) {
    Load(backupSlot_, isValid, std::move(afterLoad));
  }
  void LoadFromCloudB(ValidityCheck isValid, AfterLoad afterLoad) {
    Load(mainSlot_, isValid, std::move(afterLoad));
  }
  using TextMaker = engine::FileStorage::TextMaker;
  void SaveToCloud(TextMaker makeText, AfterSave afterSave = {}) {
    Save(backupSlot_, std::move(makeText), std::move(afterSave));
  }
  void SaveToCloudB(TextMaker makeText, AfterSave afterSave = {}) {
    Save(mainSlot_, std::move(makeText), std::move(afterSave));
  }
  // Saves, unless the cloud has a valid text for which `mayReplace` returns false. `mayReplace` runs on
  // another thread.
  using MayReplace = engine::FileStorage::Check;
  void UpdateBackupSlot(TextMaker makeText, ValidityCheck isValid, MayReplace mayReplace) {
    Update(backupSlot_, std::move(makeText), isValid, std::move(mayReplace));
  }
  void UpdateMainSlot(TextMaker makeText, ValidityCheck isValid, MayReplace mayReplace) {
    Update(mainSlot_, std::move(makeText), isValid, std::move(mayReplace));
  }

  // The score boards; Lb: leaderboard.
  void ReportLbDay(int day);
  void ReportLbInfinity(int wave);
  // The player's best score; 0 for none.
  int64_t BestDayOnLeaderboard() const;
  int64_t BestWaveOnLeaderboard() const;

  void OnStart() override;

 private:
  struct Slot {
    const char* savedGame;
    const char* errorText;
    bool isReading = false;
  };
  void Load(Slot& slot, ValidityCheck isValid, AfterLoad afterLoad);
  void Save(Slot& slot, TextMaker makeText, AfterSave afterSave);
  void Update(Slot& slot, TextMaker makeText, ValidityCheck isValid, MayReplace mayReplace);

  Slot mainSlot_{"main_game_save_data", "Error occured on restore game"};
  Slot backupSlot_{"game_save_data", "Error occured on restore game 2"};
};

}  // namespace drask
