// The game's saved records: one JSON text an identifier, sealed with a checksum, so that a file in which a
// single letter has turned is not taken for the player's record. A text without a seal, from elsewhere, is
// read as it is.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include "engine/storage/TextFolder.h"

namespace engine {

// A discarded value for invalid JSON. Members of an object beyond a limit that no record reaches are left
// out: each takes longer than the one before.
nlohmann::ordered_json ParseRecord(const std::string& text);

class SaveSlots {
 public:
  using Record = std::shared_ptr<const nlohmann::ordered_json>;
  using Make =
      std::function<nlohmann::ordered_json()>;  // runs on the writing thread: it must own what it reads
  using Check = std::function<bool(const nlohmann::ordered_json&)>;

  SaveSlots() = default;  // forgotten when the program ends
  explicit SaveSlots(TextFolder folder) : folder_(std::move(folder)) {}

  // None when nothing sound is stored there. A record that was saved is found at once, also while the disk is
  // at work on it.
  Record Load(const std::string& identifier, const Check& isRecord = {},
              TextFolder::Patience patience = TextFolder::Patience::AtStart);
  // As the disk has it now, whoever wrote it.
  Record LoadAnew(const std::string& identifier, const Check& isRecord = {});
  // `done` hears in a later Update whether the record is safe on the disk.
  void Save(const std::string& identifier, Make record, TextFolder::Done done = {});
  // The file is not as this folder wrote or read it last.
  bool WasChangedOutside(const std::string& identifier) const {
    return folder_.WasChangedOutside(identifier + ".json");
  }
  bool IsWriting() const { return folder_.IsWriting(); }
  bool Flush() { return folder_.Flush(); }
  bool TryAgain() { return folder_.TryAgain(); }
  std::vector<std::string> SetAside() const { return folder_.SetAside(); }
  void Update() { folder_.Update(); }

 private:
  TextFolder folder_;
  // What each slot holds, so that nothing is read twice. A record that is being saved gets its value there.
  std::map<std::string, std::shared_ptr<Record>> known_;
};

}  // namespace engine
