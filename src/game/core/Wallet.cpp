#include "game/core/Wallet.h"

#include "engine/storage/Log.h"
#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/core/Numbers.h"

namespace drask {
namespace {

const std::string kEnergyKey = "RaidEnergy";

void Add(int& balance, int value) { balance = SaturatingCast<int>(int64_t{balance} + value); }

bool Earn(int& balance, int value) {
  if (value < 1) return false;
  Add(balance, value);
  GameSignals::Instance().balancesChanged.Call();
  return true;
}

bool TakeFrom(int& balance, int value) {
  if (value < 0 || balance < value) return false;
  balance -= value;
  GameSignals::Instance().balancesChanged.Call();
  return true;
}

// "An amount can't be negative."
void WarnOfNegative() { engine::Log("입력값이 음수 일 수 없습니다."); }

}  // namespace

void Wallet::EarnMithril(float value) {
  if (!(value > 0)) return WarnOfNegative();
  mithril = std::min(mithril + value, std::numeric_limits<float>::max());
  GameSignals::Instance().balancesChanged.Call();
}

void Wallet::EarnMithril2(float value) {
  if (!(value > 0)) return WarnOfNegative();
  EarnMithril(value);
  GameSignals::Instance().currencyEarned.Call(Currency::Mithril);
}

void Wallet::EarnMithril2(uint64_t value) { EarnMithril2(static_cast<float>(value)); }

bool Wallet::UseMithril(int value) {
  if (value < 0) {
    WarnOfNegative();
    return false;
  }
  if (mithril < static_cast<float>(value)) return false;
  mithril -= static_cast<float>(value);
  GameSignals::Instance().questActionDone.Call(QuestAction::SpentMithril, value);
  GameSignals::Instance().balancesChanged.Call();
  return true;
}

void Wallet::SetMithrilWithUIUpdate(float value) {
  mithril = value;
  GameSignals::Instance().balancesChanged.Call();
}

bool Wallet::EarnGem(int value) {
  if (value < 1) return false;
  EarnGemDebug(value);
  return true;
}

void Wallet::EarnGemDebug(int value) {
  Add(gem, value);
  GameSignals::Instance().currencyEarned.Call(Currency::Gem);
  GameSignals::Instance().balancesChanged.Call();
}

bool Wallet::UseGem(int value) {
  if (!TakeFrom(gem, value)) return false;
  GameSignals::Instance().questActionDone.Call(QuestAction::SpentGems, value);
  return true;
}

void Wallet::SetGemWithUIUpdate(int value) {
  gem = value;
  GameSignals::Instance().balancesChanged.Call();
}

bool Wallet::EarnMS(int value) {
  if (!Earn(MythicStoneNum, value)) return false;
  GameSignals::Instance().currencyEarned.Call(Currency::MythicStone);
  return true;
}
bool Wallet::UseMS(int value) { return TakeFrom(MythicStoneNum, value); }
bool Wallet::EarnJc(int value) { return Earn(heroJokerCard, value); }
bool Wallet::UseJc(int value) { return TakeFrom(heroJokerCard, value); }

void Wallet::EarnTicket(int value) { Earn(dungeonTicket, value); }
void Wallet::EarnExtraTicket(int value) { Earn(dungeonTicketExtra, value); }
void Wallet::EarnSweepTicket(int value) { Earn(sweepTicket, value); }
void Wallet::EarnBonusTicket(int value) { Earn(bonusDungeonTicket, value); }

// The whole amount is taken from one of the two balances.
bool Wallet::UseTicket(int value) {
  return TakeFrom(dungeonTicket, value) || TakeFrom(dungeonTicketExtra, value);
}
bool Wallet::UseBonusTicket(int value) { return TakeFrom(bonusDungeonTicket, value); }
bool Wallet::UseSweepTicket(int value) { return TakeFrom(sweepTicket, value); }

int Wallet::GetEnergy() const { return LocalPreferences().GetInt(kEnergyKey); }

void Wallet::EarnEnergy(int value) {
  int energy = GetEnergy();
  Add(energy, value);
  LocalPreferences().SetInt(kEnergyKey, energy);
  GameSignals::Instance().balancesChanged.Call();
}

bool Wallet::UseEnergy(int value) {
  const int energyBefore = GetEnergy();
  if (value < 0 || energyBefore < value) return false;
  LocalPreferences().SetInt(kEnergyKey, energyBefore - value);
  GameSignals::Instance().energyDecreased.Call(energyBefore);
  GameSignals::Instance().balancesChanged.Call();
  return true;
}

}  // namespace drask
