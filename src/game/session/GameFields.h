// The one table of the save record: for each of its values the key, the limits, the manager that works with
// it, and how it goes from the one to the other. Storing, checking, gathering and handing out all follow this
// table.
#pragma once

#include "game/session/GameData.h"

namespace drask {

// Which of DataController's partial loaders hands a value out.
enum class Keeper {
  Nobody,
  Game,
  Interface,
  Roster,
  Battles,
  Boxes,
  Tutorial,
  Rewards,
  Quests,
  Town,
  Dungeons,
  Timers,
  Notices
};

struct GameField {
  std::string_view key;
  nlohmann::ordered_json (*write)(const GameData&) = nullptr;
  bool (*read)(GameData&, const nlohmann::ordered_json&) = nullptr;
  Keeper keeper = Keeper::Nobody;
  void (*gather)(GameData&) = nullptr;  // from the manager; none where the manager's value is the record's
  void (*handOut)(const GameData&) = nullptr;         // to the manager
  void (*handOutQuietly)(const GameData&) = nullptr;  // … without touching the display, where that differs
};

// In the order of the stored text.
std::span<const GameField> GameFields();

}  // namespace drask
