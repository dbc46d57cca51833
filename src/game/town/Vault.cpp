#include "game/town/Vault.h"

#include "game/core/Numbers.h"
#include "game/core/SaveGame.h"
#include "game/core/Wallet.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"

namespace drask {

using namespace engine;

void Vault::StorageCal() { Routines::Replace(fillRoutine_, storageCal(), {.owner = object}); }

void Vault::StopStorageCal() { Routines::Kill(fillRoutine_); }

Routine Vault::storageCal() {
  constexpr float kMinutesPerSecond = 0.0167f;
  for (double elapsed = 0;; --elapsed) {
    // One real second, whatever the game's speed, and even if a hidden window draws few frames.
    // AdEnergyHandler also runs the mine's countdowns, and measures the real time for them.
    for (; elapsed < 1; elapsed += AdEnergyHandler::Instance()->realFrameSeconds) co_await NextFrame();
    if (!TownBuildings::Instance().Owns(building::Vault)) continue;
    Mine& mine = Mine::Instance();
    mine.OutputMithrilCal();
    mine.StorageLimitCal();
    const int yield = static_cast<int>(static_cast<float>(mine.outputMithril) * kMinutesPerSecond);
    storageMithril = SaturatingCast<int>(mine.LimitToVault(int64_t{storageMithril} + yield));
  }
}

void Vault::HarvestMithril() {
  if (const int harvest = std::exchange(storageMithril, 0); harvest > 0) {
    Wallet::Instance().EarnMithril2(harvest);
    SaveLocally();
  }
  StorageCal();
}

}  // namespace drask
