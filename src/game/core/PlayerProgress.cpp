#include "game/core/PlayerProgress.h"

#include "game/core/GameSignals.h"
#include "game/core/Wallet.h"

namespace drask {

float PlayerProgress::LevelUpMithril(int level) {
  return level <= 100 ? static_cast<float>(level * level * 100) : static_cast<float>(level) * 10'000;
}

void PlayerProgress::SetDayWithUIUpdate(int value) {
  day2 = value;
  GameSignals::Instance().dayToDefendChanged.Call();
}

int64_t PlayerProgress::ExpForNextLevel(int level) { return 150 * int64_t{level} * level - 50; }

bool PlayerProgress::EarnExp(float value) {
  if (std::isnan(value)) return false;
  userExp += value;
  UserLevelCal();
  GameSignals::Instance().experienceChanged.Call();
  return true;
}

void PlayerProgress::UserLevelCal() {
  if (userLevel == 0) userLevel = 1;
  if (userExp > static_cast<float>(ExpForNextLevel(userLevel))) LevelUp();
}

void PlayerProgress::LevelUp() {
  ++userLevel;
  ++userStatPoints;
  userExp = 0;
  Wallet::Instance().EarnGem(kLevelUpGems);
  Wallet::Instance().EarnMithril(LevelUpMithril(userLevel));
  GameSignals::Instance().playerLevelUp.Call();
  GameSignals::Instance().upgradesChanged.Call();
}

}  // namespace drask
