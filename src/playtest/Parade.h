// Takes a picture of figures in rows, about as large as in a battle, to check that they can be told apart.
#pragma once

#include <string>

namespace drask {

// `group` is one of:
//   heroes, enemies, soldiers, towers
//   roles      each role of the first five kinds of enemies
//   kings      the bosses that attack the castle
//   giants     the bosses that appear only in raids, events and the fortress dungeon
//   dungeons   the monsters of dungeons
// The picture is taken after `seconds` of the animation `state`. Returns the program's exit code.
int TakeParade(const std::string& file, const std::string& group, const std::string& state, float seconds);

}  // namespace drask
