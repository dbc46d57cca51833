// The game's save records: one JSON text per identifier, with a checksum that reveals a damaged file. A text
// without a checksum is read, too.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include "engine/storage/FileStorage.h"

namespace engine {

// For invalid JSON, is_discarded() of the result is true. Reads at most 2000 members of each object, more
// than any record has: the more members an object has, the longer it takes to add one, so a file with very
// many could block the game.
nlohmann::ordered_json ParseRecord(const std::string& text);

class SaveSlots {
 public:
  using RecordPointer = std::shared_ptr<const nlohmann::ordered_json>;
  // Runs on the writing thread: it must own what it reads.
  using RecordMaker = std::function<nlohmann::ordered_json()>;
  using Check = std::function<bool(const nlohmann::ordered_json&)>;

  SaveSlots() = default;  // in memory only
  explicit SaveSlots(FileStorage folder) : folder_(std::move(folder)) {}

  // Null if no valid record is stored there. Waits for a save that is still being written.
  RecordPointer Load(const std::string& identifier, const Check& isValid = {},
                     FileStorage::Retries retries = FileStorage::Retries::WithinASecond);
  // Reads the file again: another program may have changed it.
  RecordPointer LoadAnew(const std::string& identifier, const Check& isValid = {});
  // A later Update calls `onWritten`, and tells it whether the record was written to the disk.
  void Save(const std::string& identifier, RecordMaker makeRecord, FileStorage::WriteCallback onWritten = {});
  // Whether another program has changed the file since it was last written or read here.
  bool WasChangedOutside(const std::string& identifier) const {
    return folder_.WasChangedOutside(identifier + ".json");
  }
  bool IsWriting(const std::string& identifier) const { return folder_.IsWriting(identifier + ".json"); }
  bool Flush() { return folder_.Flush(); }
  bool RetryWriting() { return folder_.RetryWriting(); }
  std::vector<std::string> UnreadableFiles() const { return folder_.UnreadableFiles(); }
  void Update() { folder_.Update(); }

 private:
  FileStorage folder_;
  // The records by identifier. Load reads a record's file only if the record isn't here. A record that is
  // being saved is null until the writing thread has made it.
  std::map<std::string, std::shared_ptr<RecordPointer>> records_;
};

}  // namespace engine
