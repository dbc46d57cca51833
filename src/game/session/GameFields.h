// The table of the save record: for each value its key, its limits, its manager (the class that holds it
// while the game runs), and the functions that copy it between record and manager. Saving and loading the
// record use this table, and so does copying it from and to the managers.
#pragma once

#include "game/session/GameData.h"

namespace drask {

// The parts of the record. For most of them, DataController has a GetGameData… function that copies only this
// part to the managers.
enum class RecordPart {
  None,           // values that no manager has
  Other,          // values of the managers that have no part of their own
  ItemsAndStats,  // also the levels bought with gems, and a few values of panels
  Roster,
  Battles,
  Boxes,
  Tutorial,
  Rewards,
  Quests,
  TownDefense,
  Dungeons,
  Timers,
  Notices
};

struct GameField {
  std::string_view key;
  nlohmann::ordered_json (*write)(const GameData&) = nullptr;
  bool (*read)(GameData&, const nlohmann::ordered_json&) = nullptr;
  RecordPart part = RecordPart::None;
  void (*copyFromManager)(GameData&) = nullptr;      // null if the record is always up to date
  void (*copyToManager)(const GameData&) = nullptr;  // null if no manager has the value
  // The same without updating the display; null: like copyToManager.
  void (*copyToManagerWithoutRefresh)(const GameData&) = nullptr;
};

// In the order of the stored text.
std::span<const GameField> GameFields();

}  // namespace drask
