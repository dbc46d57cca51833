#include "game/boxes/HeroCards.h"

#include "game/battle/TdManager.h"
#include "game/core/GameConstants.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

constexpr int kFreeHero = 7;  // summoning this hero costs no mithril
constexpr int kCardsToSummon = 2;

constexpr Fusion kFusions[] = {
    {66, {31, 20, 50}, 150}, {67, {32, 21, 51}, 150}, {68, {33, 22, 48}, 150}, {69, {38, 24, 49}, 150},
    {70, {41, 25, 9}, 150},  {71, {40, 23, 34}, 150}, {72, {27, 18, 43}, 150}, {73, {35, 19, 47}, 150},
    {74, {42, 26, 14}, 150}, {75, {31, 32, 33}, 200}, {76, {63, 38, 64}, 200}, {77, {28, 29, 30}, 200},
    {78, {41, 37, 65}, 180}, {79, {61, 36, 60}, 200}, {80, {58, 81, 82}, 180},
};

// Takes the hero's own cards first, then joker cards.
void TakeCards(HeroData& hero, int cards) {
  const int ownCards = std::min(hero.amountCard, cards);
  hero.amountCard -= ownCards;
  if (ownCards < cards) Wallet::Instance().UseJc(cards - ownCards);
}

bool SummonOrAddStar(int heroIdx, bool usesJokerCards, const OnHeroGrown& onSuccess) {
  HeroData& hero = HeroRecord(heroIdx);
  const int cards = CardsNeeded(hero);
  if (!Pay(PriceOfNextStep(hero), ShortageNotice::Question)) return false;
  TakeCards(hero, cards);
  hero.star = hero.isHave ? hero.star + 1 : 1;
  const bool isSummoned = !std::exchange(hero.isHave, true);
  if (hero.star == GameConstants::SEVEN_HERO_STAR) Roster::Instance().CalSevenStarHeroes();
  Roster::Instance().onHeroChanged.Call(heroIdx);
  GameSignals::Instance().heroesChanged.Call();
  if (onSuccess)
    onSuccess(/*isCelebratedLikeMythicHero=*/!isSummoned &&
              hero.star >= GameConstants::SEVEN_HERO_STAR - (usesJokerCards ? 1 : 0));
  return true;
}

void TakeOffItems(const HeroData& hero) {
  for (int slot = 0; slot < static_cast<int>(hero.items.size()); ++slot)
    if (ItemData* item = Inventory::Instance()->Find(slot, hero.items[slot])) item->heroIdx = -1;
}

// Removes a source hero from the player's heroes after a fusion.
void RemoveHeroFusion(int heroIdx) {
  HeroData& hero = HeroRecord(heroIdx);
  TakeOffItems(hero);
  hero.isHave = false;
  hero.star = hero.level = 1;
  hero.items = {-1, -1, -1};
  hero.placedIdx = HeroData().placedIdx;
}

}  // namespace

bool IsUndiscoveredHiddenHero(const HeroData& hero) {
  return hero.heroIdx == kHiddenHero && TdManager::Instance()->getHiddenHero1 != 1;
}

bool HasAllStars(const HeroData& hero) { return hero.isHave && hero.star >= GameConstants::MAX_HERO_STAR; }

const std::string& RarenessName(int rareness) {
  const Lang& lang = Lang::Get();
  switch (rareness) {
    case 0:
      return lang.Normal();
    case 1:
      return lang.Unique();
    case 2:
      return lang.Legendary();
    case 3:
      return lang.Mythic();
    default:
      return lang.Unknown();
  }
}

const std::string& ClassName(int heroType) {
  const Lang& lang = Lang::Get();
  return heroType == 0 ? lang.Tanker() : heroType == 1 ? lang.Archer() : lang.Mage();
}

bool IsTroopLevelTooLowToSummon(const HeroData& hero) {
  return !hero.isHave && hero.heroType == 0 &&
         PlayerProgress::Instance().frontTroopLevel < kMinTroopLevelForTankers;
}

int CardsNeeded(const HeroData& hero) {
  return hero.isHave ? (hero.star + 1) * (hero.star + 1) : kCardsToSummon;
}

int SummonHeroCost(int rareness, int heroIdx) {
  if (heroIdx == kFreeHero) return 0;
  constexpr std::array kPrices{5'000, 20'000, 50'000, 100'000};
  return kPrices[rareness > 0 && rareness < 4 ? rareness : 0];
}

int UpgradeHeroStarCost(int rareness, int star) {
  constexpr int kLastLegendaryStarCost = 100;
  return rareness == 2 && star == 6 ? kLastLegendaryStarCost : star * (rareness + 1) * 3;
}

Price PriceOfNextStep(const HeroData& hero) {
  if (hero.isHave) return {Currency::Gem, UpgradeHeroStarCost(hero.rareness, hero.star)};
  return {Currency::Mithril, SummonHeroCost(hero.rareness, hero.heroIdx)};
}

bool HasCardsForNextStep(const HeroData& hero) {
  // Some heroes can't be summoned with joker cards.
  const bool acceptsJokerCards = hero.isHave || (hero.heroIdx != kHiddenHero && hero.rareness != 3);
  const int jokerCards = acceptsJokerCards ? Wallet::Instance().heroJokerCard : 0;
  return int64_t{hero.amountCard} + jokerCards >= CardsNeeded(hero);
}

bool CanTakeNextStepWithoutJokers(const HeroData& hero) {
  return !HasAllStars(hero) && !IsUndiscoveredHiddenHero(hero) && !IsTroopLevelTooLowToSummon(hero) &&
         hero.amountCard >= CardsNeeded(hero) && CanPay(PriceOfNextStep(hero));
}

void UpgradeHeroStar(int heroIdx, OnHeroGrown onSuccess) {
  const HeroData& hero = HeroRecord(heroIdx);
  const Lang& lang = Lang::Get();
  if (HasAllStars(hero)) return;
  if (IsTroopLevelTooLowToSummon(hero))
    return Dialogs::Instance().PopOkPanel(lang.HeroSummonFailTitle(), lang.HeroSummonFailContent());
  if (!HasCardsForNextStep(hero)) return;
  if (hero.amountCard >= CardsNeeded(hero))
    return void(SummonOrAddStar(heroIdx, /*usesJokerCards=*/false, onSuccess));

  const Price price = PriceOfNextStep(hero);
  if (!CanPay(price)) return GameSignals::Instance().cannotPay.Call(price, ShortageNotice::Question);
  Dialogs::Instance().PopOkCancelPanel(lang.JokerCard(), lang.ContinueJokerCard(), [=] {
    // The record may have changed while the question was open.
    if (HasCardsForNextStep(HeroRecord(heroIdx)))
      SummonOrAddStar(heroIdx, /*usesJokerCards=*/true, onSuccess);
  });
}

std::span<const Fusion> Fusions() { return kFusions; }

const Fusion* FusionOf(int heroIdx) {
  const auto* fusion = std::ranges::find(kFusions, heroIdx, &Fusion::hero);
  return fusion == std::end(kFusions) ? nullptr : fusion;
}

bool CheckHeroFusionAvailable(int heroIdx) {
  return HeroRecord(heroIdx).star == GameConstants::MAX_HERO_STAR;
}

bool FusionHero(int heroIdx) {
  const Lang& lang = Lang::Get();
  const Fusion* fusion = FusionOf(heroIdx);
  if (!fusion || HeroRecord(heroIdx).isHave) return false;
  const Price price{Currency::MythicStone, fusion->mythicStones};
  if (!CanPay(price)) {
    GameSignals::Instance().cannotPay.Call(price, ShortageNotice::Question);
    return false;
  }
  if (!std::ranges::all_of(fusion->sources, CheckHeroFusionAvailable)) {
    Dialogs::Instance().PopOkPanel(lang.CantFusionTitle(), lang.CantFusionContent());
    return false;
  }
  Pay(price);
  for (const int source : fusion->sources) RemoveHeroFusion(source);
  HeroData& hero = HeroRecord(heroIdx);
  hero.isHave = true;
  hero.star = 1;
  Roster::Instance().CalSevenStarHeroes();
  GameSignals::Instance().heroesChanged.Call();
  GameSignals::Instance().itemsChanged.Call();
  return true;
}

}  // namespace drask
