#include "game/economy/Mine.h"

#include "game/core/GameManager.h"
#include "game/core/Numbers.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

Routine Dig() {
  while (true) {
    co_await RealSeconds(Mine::MITHRIL_MINE_TERM);
    GameManager* game = GameManager::Instance();
    if (game->Owns(building::Mine)) game->EarnMithril2(game->OutputMithril());
  }
}

}  // namespace

void Mine::StartMining() { Routines::Keep(mining_, Dig(), {.owner = GameManager::Instance()->object}); }

int64_t Mine::OfflineMithril(int64_t seconds) const {
  return std::min<int64_t>(std::max<int64_t>(seconds, 0) * OutputMithril() / MITHRIL_MINE_TERM, StorageLimit());
}

void Mine::OfferOfflineMithril() {
  GameManager* game = GameManager::Instance();
  const int64_t amount = OfflineMithril(game->passedTimeInSeconds);
  if (!game->Owns(building::Vault) || amount <= 0) return;
  const Lang& lang = Lang::Get();
  UIManager::Instance()->PopOkPanelImg(lang.OfflineRewardTitle(), lang.OfflineTip(), Truncated<int>(amount), "crystal-shine",
                                       [game, amount] { game->EarnMithril2(amount); });
}

}  // namespace drask
