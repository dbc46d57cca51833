// The player's balance of each `Currency`. Apart from loading a saved game, balances change only here. A
// `Use…` function pays only if there is enough, and returns whether it paid. EarnGem, EarnMS and EarnJc add
// nothing and return false if `value` is below 1. The wallet never saves the game.
#pragma once

#include <cstdint>

#include "engine/object/World.h"

namespace drask {

class Wallet {
 public:
  static Wallet& Instance() { return engine::World::Value<Wallet>(); }

  float mithril = 0;  // single precision: whole numbers are exact up to 16,777,216
  int gem = 0;
  int MythicStoneNum = 0, heroJokerCard = 0;
  int dungeonTicket = 0,       // the day's tickets; unused ones are lost
      dungeonTicketExtra = 0,  // won or bought ones, which are kept
      bonusDungeonTicket = 0,  // golden ones, for the crypt's bonus floors
      sweepTicket = 0;         // wins a day of the town's defense without a battle

  void EarnMithril(float value);
  void EarnMithril2(float value);  // with the sound of coins
  void EarnMithril2(uint64_t value);
  void EarnMithril2(int64_t value) { EarnMithril2(static_cast<float>(value)); }
  void EarnMithril2(int value) { EarnMithril2(static_cast<float>(value)); }
  bool UseMithril(int value);
  void SetMithril(float value) { mithril = value; }
  void SetMithrilWithUIUpdate(float value);
  float GetMithril() const { return mithril; }

  bool EarnGem(int value);
  void EarnGemDebug(int value);  // takes a negative value too
  bool UseGem(int value);
  void SetGem(int value) { gem = value; }
  void SetGemWithUIUpdate(int value);
  int GetGem() const { return gem; }

  bool EarnMS(int value);  // mythic stones
  bool UseMS(int value);
  void SetMS(int value) { MythicStoneNum = value; }
  bool EarnJc(int value);  // joker cards, which replace missing hero cards
  bool UseJc(int value);
  void SetJc(int value) { heroJokerCard = value; }

  void EarnTicket(int value);
  void EarnExtraTicket(int value);
  void EarnBonusTicket(int value);
  void EarnSweepTicket(int value);
  void SetTicket(int value) { dungeonTicket = value; }
  void SetTicketExtra(int value) { dungeonTicketExtra = value; }
  void SetBonusTicket(int value) { bonusDungeonTicket = value; }
  void SetSweepTicket(int value) { sweepTicket = value; }
  int GetDungeonTicket() const { return dungeonTicket; }
  int GetDungeonTicketExtra() const { return dungeonTicketExtra; }
  int GetbonusDungeonTicket() const { return bonusDungeonTicket; }
  int GetSweepTicket() const { return sweepTicket; }
  bool UseTicket(int value);  // the day's tickets, else extra ones
  bool UseBonusTicket(int value);
  bool UseSweepTicket(int value);

  // Raid energy is stored on this computer, not in the save record. It refills with time.
  int GetEnergy() const;
  void EarnEnergy(int value);
  bool UseEnergy(int value);
  void GetEnergyAds() {}  // does nothing: AdEnergyHandler adds the energy after an advertisement
};

}  // namespace drask
