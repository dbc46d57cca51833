// The game's saved records: one JSON text an identifier.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include "engine/storage/TextFolder.h"

namespace engine {

class SaveSlots {
 public:
  using Record = std::shared_ptr<const nlohmann::ordered_json>;

  SaveSlots() = default;  // forgotten when the program ends
  explicit SaveSlots(TextFolder folder) : folder_(std::move(folder)) {}

  // None when nothing sound is stored there. A record that was saved is found at once, also while the disk is
  // at work on it.
  Record Load(const std::string& identifier);
  // `done` hears in a later Update whether the record is safe on the disk.
  void Save(const std::string& identifier, nlohmann::ordered_json record, TextFolder::Done done = {});
  void Flush() { folder_.Flush(); }
  void Update() { folder_.Update(); }

 private:
  TextFolder folder_;
  std::map<std::string, Record> known_;
};

}  // namespace engine
