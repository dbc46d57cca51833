#include "game/market/LuckyBox.h"

#include "game/boxes/BoxManager.h"
#include "game/core/GameSignals.h"
#include "game/market/CardOffer.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/text/Lang.h"

namespace drask {

Reward LuckyPrize(int roll, engine::Random& random) {
  if (roll < 3) return {RewardKind::NormalBox};
  if (roll < 6) return {RewardKind::UniqueBox};
  if (roll == 6) return {RewardKind::LegendBox};
  if (roll == 7) return {RewardKind::Mithril, random.Int(30'000, 100'000)};
  if (roll == 8) return {RewardKind::Mithril, random.Int(1'000, 30'000)};
  return {RewardKind::Gem, random.Int(5, 30)};
}

void OpenLuckyBox() {
  if (!std::exchange(BoxManager::Instance()->canClaimLuckybox, false)) return;
  engine::Random& random = engine::World::Current().random;
  const Reward prize = LuckyPrize(random.Int(10), random);
  Grant(prize);
  GameSignals::Instance().boxesChanged.Call();
  ShowSurprise(Lang::Get().LuckyBox(), prize);
}

void EnableLuckyBox() {
  BoxManager::Instance()->canClaimLuckybox = true;
  GameSignals::Instance().boxesChanged.Call();
}

void RenewDailyOffers() {
  CardOffer().Renew();  // changes the offer that is stored in BoxManager
  EnableLuckyBox();
}

}  // namespace drask
