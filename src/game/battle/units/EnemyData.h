// What the encyclopedia says of each of the invaders' kinds: how dangerous, and how it fights.
#pragma once

#include <array>
#include <string_view>

namespace drask {

struct EnemyData {
  enum Type : uint8_t { Melee, Ranged, Suicide };
  struct DraskData {
    std::string_view name;
    std::string_view Class;  // from G, the weakest, to S
    Type AttackType;
  };
  static constexpr std::array<DraskData, 31> draskDatas{{
      {"Coster", "G", Melee},        {"Gant", "F", Ranged},
      {"Crank", "F", Ranged},        {"Fat", "D", Melee},
      {"Salrum", "D", Melee},        {"Happo", "D", Melee},
      {"Rassu", "C", Melee},         {"RedMetalon", "B", Melee},
      {"GreenMetalon", "B", Melee},  {"PurpleMetalon", "A", Suicide},
      {"ThiefSpearman", "A", Melee}, {"ThiefCavalry", "S", Melee},
      {"Makinto", "A", Ranged},      {"RedDragon", "A", Ranged},
      {"GreenDragon", "A", Ranged},  {"BlueDragon", "A", Ranged},
      {"PurpleDragon", "A", Ranged}, {"BlackDragon", "B", Ranged},
      {"Zic", "S", Melee},           {"Karaka", "S", Melee},
      {"Impling", "S", Melee},       {"ThiefArcher", "A", Ranged},
      {"ThiefShield", "S", Melee},   {"ThiefMage", "S", Ranged},
      {"D1", "S", Ranged},           {"D2", "S", Ranged},
      {"D3", "S", Ranged},           {"SM", "S", Melee},
      {"DX1", "S", Ranged},          {"DX2", "S", Ranged},
      {"DX3", "S", Ranged},
  }};
};

}  // namespace drask
