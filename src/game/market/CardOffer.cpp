#include "game/market/CardOffer.h"

#include "game/boxes/BoxManager.h"
#include "game/core/GameConstants.h"
#include "game/core/GameSignals.h"
#include "game/core/HeroKinds.h"
#include "game/core/Roster.h"
#include "game/items/Reward.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/text/Lang.h"
#include "game/ui/Purchase.h"

namespace drask {
namespace {

BoxManager& SavedValues() { return *BoxManager::Instance(); }

bool NeedsCards(int hero) { return Roster::Instance().heroDatas[hero].star < GameConstants::MAX_HERO_STAR; }

std::vector<int> Candidates() {
  std::vector<int> candidates;
  for (const HeroData& hero : Roster::Instance().heroDatas)
    if (hero.rareness == HeroKind::Legendary && NeedsCards(hero.heroIdx)) candidates.push_back(hero.heroIdx);
  return candidates;
}

}  // namespace

void CardOffer::InitializeDPH() {
  if (!SavedValues().isStartDirectHeroPurchase) Renew();
}

void CardOffer::Renew() {
  SavedValues().purchaseStep = 0;
  InitDirectPurchaseHero();
}

void CardOffer::InitDirectPurchaseHero() {
  SavedValues().isStartDirectHeroPurchase = true;
  const std::vector<int> candidates = Candidates();
  if (candidates.empty()) return;
  SavedValues().RandomTypeDirect = 0;
  SavedValues().candidateHeroIdx1 =
      candidates[engine::World::Current().random.Int(static_cast<int>(candidates.size()))];
  GameSignals::Instance().boxesChanged.Call();
}

// `RandomTypeDirect` tells which of the two saved candidates is offered: always the first one in new
// offers, but an old save may still offer the second one.
int CardOffer::Hero() const {
  const BoxManager& saved = SavedValues();
  return saved.RandomTypeDirect == 0 ? saved.candidateHeroIdx1 : saved.candidateHeroIdx2;
}

bool CardOffer::HasAllStars() const { return !NeedsCards(Hero()); }

bool CardOffer::HasNoCandidates() { return Candidates().empty(); }

int CardOffer::Cards() const {
  const auto step = static_cast<size_t>(SavedValues().purchaseStep);
  return !HasAllStars() && step < purchaseStepCardNum.size() ? purchaseStepCardNum[step] : 0;
}

ProductAvailability CardOffer::Availability() const {
  return {fmt::format("cards{}", Hero()), kFromDay, /*canBeTakenAgainToday=*/true};
}

// The store takes no money: the player only confirms a question. He gets the cards that it names, even if a
// new day's offer comes meanwhile.
void CardOffer::Buy() const {
  if (IsSoldOut()) return;
  const Reward cards{RewardKind::HeroCards, Cards(), Hero()};
  const int step = SavedValues().purchaseStep;
  const std::string name = Lang::Get().HeroName(cards.which);
  OfferFreeStoreProduct({fmt::format("{} x {}", name, cards.amount),
                         [=, offeredHero = SavedValues().candidateHeroIdx1] {
                           Give(cards);
                           if (SavedValues().purchaseStep == step &&
                               SavedValues().candidateHeroIdx1 == offeredHero)
                             ++SavedValues().purchaseStep;
                           GameSignals::Instance().boxesChanged.Call();
                           ShowReceivedRewards(name, {&cards, 1});
                         },
                         Availability(), SaveLocallyAndToCloud});
}

}  // namespace drask
