#include "game/boxes/HeroCardsPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/TextMeasure.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/boxes/BoxHall.h"
#include "game/boxes/FusionPanel.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/core/Unlocks.h"
#include "game/core/Wallet.h"
#include "game/market/Wares.h"  // upwards: sells joker cards
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/roster/DeckSlots.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kSoldiersNeeded{"SoldiersNeeded"}, kNoPlaceOnWall{"NoPlaceOnWall"},
    kMythicByFusion{"MythicByFusion"}, kNoPlaceOnField{"NoPlaceOnField"}, kNoPlaceLeft{"NoPlaceLeft"},
    kSummonAnyway{"SummonAnyway"};

enum Tab { All, Normal, Unique, Legendary, Mythic, Have };  // Have: the heroes that the player owns

// Whether the hero can get a star now, or be summoned and placed at once.
bool IsReadyForStep(const HeroData& hero) {
  return CanTakeNextStepWithoutJokers(hero) && (hero.isHave || CastleDeck::Instance().HasRoomFor(hero));
}

// The warning that a summoned hero couldn't be placed yet; empty if he could, or if the summon is free.
std::string SlotWarning(const HeroData& hero) {
  const CastleDeck& deck = CastleDeck::Instance();
  if (hero.isHave || PriceOfNextStep(hero).amount == 0 || deck.HasRoomFor(hero)) return {};
  const DeckSlot* nextSlot = deck.NextSlotToUnlockFor(hero);
  if (!nextSlot) return kNoPlaceLeft();
  return FillPattern(hero.heroType == 0 ? kNoPlaceOnField() : kNoPlaceOnWall(),
                     {{"level", std::to_string(nextSlot->neededLevel)}});
}

// The panel opens with the hero of the highest rank: 4 if he is ready for his next step, 3 if the step may
// need joker cards or more mithril or gems, 2 if he is free but awaits stronger soldiers, 1 if the player
// owns him.
int RankOf(const HeroData& hero) {
  if (IsReadyForStep(hero)) return 4;
  const bool hasCards = !HasAllStars(hero) && !IsUndiscoveredHiddenHero(hero) && HasCardsForNextStep(hero);
  if (IsTroopLevelTooLowToSummon(hero)) return hasCards && PriceOfNextStep(hero).amount == 0 ? 2 : 0;
  return hasCards && SlotWarning(hero).empty() ? 3 : hero.isHave;
}

std::string CardCountText(const HeroData& hero) {
  const int needed = CardsNeeded(hero);
  const char* pattern = hero.amountCard < needed ? "<color=#FF8A7A>{}</color> / {}" : "{} / {}";
  return fmt::format(fmt::runtime(pattern), hero.amountCard, needed);
}

CardFace CardFaceOf(const HeroData& hero) {
  CardFace face{.picture = UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, hero.heroIdx),
                .frameColour = ColourOfRareness(hero.rareness),
                .text = HasAllStars(hero) ? std::string() : CardCountText(hero),
                .name = Lang::Get().HeroName(hero.heroIdx),
                .cornerText = hero.isHave ? std::to_string(hero.level) : std::string(),
                .stars = hero.isHave ? hero.star : 0,
                .isDim = !hero.isHave};
  if (IsReadyForStep(hero)) face.mark = CardFace::Mark::New;
  else if (!hero.isHave) face.mark = CardFace::Mark::Locked;
  if (IsUndiscoveredHiddenHero(hero)) face.picture = "uncertainty", face.isSingleColourIcon = true;
  return face;
}

void ShowBar(const Object& cell, const HeroData& hero) {
  constexpr float kMinFill = 0.15f;  // without a card, the bar still shows its colour
  Slider* bar = cell.Get<HeroCardCell>()->bar;
  Show(bar, !HasAllStars(hero));
  bar->SetValue(kMinFill +
                (1 - kMinFill) * static_cast<float>(hero.amountCard) / static_cast<float>(CardsNeeded(hero)));
}

}  // namespace

void HeroCardsPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().heroesChanged);
  RefreshAfter(GameSignals::Instance().balancesChanged);
  const auto hasRareness = [](int rareness) {
    return [=](int hero) { return HeroRecord(hero).rareness == rareness; };
  };
  // Mythic heroes are listed only if the player owns them.
  list->tabs[All].itemFilter = [](int hero) {
    return HeroRecord(hero).rareness < 3 || HeroRecord(hero).isHave;
  };
  for (int i = 0; i < 3; ++i) list->tabs[Normal + i].itemFilter = hasRareness(i);
  list->tabs[Mythic].itemFilter = [](int hero) {
    return HeroRecord(hero).rareness == 3 && HeroRecord(hero).isHave;
  };
  list->tabs[Have].itemFilter = [](int hero) { return HeroRecord(hero).isHave; };
  list->emptyText = [this] {
    return list->ShownTab() == Mythic ? kMythicByFusion() : Lang::Get().SummonHero();
  };
  list->items = [] {
    std::vector<int> heroes(Roster::Instance().heroDatas.size());
    std::iota(heroes.begin(), heroes.end(), 0);
    return heroes;
  };
  list->face = [](int hero) { return CardFaceOf(HeroRecord(hero)); };
  list->onShow = [](Object& cell, int hero) { ShowBar(cell, HeroRecord(hero)); };
  list->onChoose = [this](int hero) { ShowHero(hero); };
  UpgradeStarBtn->Bind([this] { ConfirmNextStep(); });
  BuyJokerBtn->Bind([] { BuyProduct(ProductId::JokerPack0); });
  ArrangeBtn->Bind([this] { OpenDeckForHero(); });
  FusionPanelBtn->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Close();
    PanelOf<FusionPanel>()->Open();
  });
}

void HeroCardsPanel::OnEnable() {
  BoxHall& hall = BoxHall::Instance();
  hall.Enter();
  hall.LookAtPedestal();
  Panel::OnEnable();
  // Selects a hero of the highest rank; keeps the last selected one if he has it, too.
  const auto& heroes = Roster::Instance().heroDatas.Items();
  const auto best = std::ranges::max_element(heroes, {}, RankOf);
  if (RankOf(*best) > RankOf(HeroRecord(hero_))) hero_ = best->heroIdx;
  list->ShowTab(HeroRecord(hero_).rareness < 3 ? Normal + HeroRecord(hero_).rareness : Mythic);
  list->Choose(hero_);
  Refresh();
}

void HeroCardsPanel::OnDisable() {
  Panel::OnDisable();
  if (!World::Exists()) return;
  BoxHall::Instance().Leave();
  if (std::exchange(haveStarsChanged_, false)) CastleDeck::Instance().RefreshHeroes();
}

bool HeroCardsPanel::IsAnyHeroReady() {
  return std::ranges::any_of(Roster::Instance().heroDatas.Items(), IsReadyForStep);
}

// The other panels must close, since this one needs the view of the boxes' hall.
void HeroCardsPanel::OpenForHero(int hero) {
  panelsToReopen_ = PanelStack::Instance()->CloseAndList();
  Open();
  ShowHero(hero);
  list->ShowTab(All);
  list->Choose(hero);
}

void HeroCardsPanel::Back() {
  Close();
  PanelStack::Reopen(std::exchange(panelsToReopen_, {}));
}

void HeroCardsPanel::ShowHero(int hero) {
  hero_ = hero;
  Refresh();
}

void HeroCardsPanel::Refresh() {
  const HeroData& hero = HeroRecord(hero_);
  list->DataChanged();
  description->Show(hero);
  BoxHall::Instance().ShowHeroOnPedestal(IsUndiscoveredHiddenHero(hero) ? -1 : hero_, hero.star);
  ShowNextStep(hero);
  JokerAmount->SetText(GroupedNumber(Wallet::Instance().heroJokerCard));
}

// For the hidden hero, returns 0 gems until the player finds him, so that the panel doesn't reveal his price.
Price HeroCardsPanel::NextPrice() const {
  const HeroData& hero = HeroRecord(hero_);
  return IsUndiscoveredHiddenHero(hero) ? Price{Currency::Gem} : PriceOfNextStep(hero);
}

bool HeroCardsPanel::NeedsStrongerSoldiers() const { return IsTroopLevelTooLowToSummon(HeroRecord(hero_)); }

void HeroCardsPanel::ShowNextStep(const HeroData& hero) {
  const Lang& lang = Lang::Get();
  const int needed = CardsNeeded(hero);
  const bool hasAllStars = HasAllStars(hero), isOffered = !hasAllStars && HasCardsForNextStep(hero);
  Show(UpgradeStarBtn, isOffered);
  Show(LackCardText, !isOffered);
  const CastleDeck& deck = CastleDeck::Instance();
  Show(FusionPanelBtn, drask::IsFeatureOpen(Feature::Fusion));
  Show(ArrangeBtn, hero.isHave && !deck.IsInDeck(hero) && deck.SlotFor(hero) != -1);
  LackCardText->SetText(hasAllStars ? lang.HighestGrade() : lang.LackCards());
  Show(cardBar, !hasAllStars);
  cardCount->SetText(CardCountText(hero));
  cardBar->SetValue(std::min(static_cast<float>(hero.amountCard) / static_cast<float>(needed), 1.0f));
  const Price price = NextPrice();
  CombineText->SetText(hero.isHave ? lang.Combine() : lang.SummonHero());
  const std::string amount = price.amount == 0 ? lang.Free() : GroupedNumber(price.amount);
  CombineValue->SetText(amount);
  Widget& valueWidget = Widget::Of(*CombineValue->object);
  valueWidget.SetSize(
      {TextMeasure::Current().Width(amount, text_size::Normal, true), valueWidget.GetPlacement().size.y});
  currency->SetSprite(PictureOf(price.currency));
  const bool needsStrongerSoldiers = NeedsStrongerSoldiers();
  Show(requiredTroopLevel, needsStrongerSoldiers);
  Show(CombineValue, !needsStrongerSoldiers);
  Show(currency, !needsStrongerSoldiers);
  requiredTroopLevel->SetText(
      FillPattern(kSoldiersNeeded(), {{"level", std::to_string(kMinTroopLevelForTankers)}}));
  const std::string slotWarning = isOffered && !needsStrongerSoldiers ? SlotWarning(hero) : std::string();
  Show(warning->object->Parent(), !slotWarning.empty());
  warning->SetText(slotWarning);
}

// Opens the deck's panel, where the hero can be placed.
void HeroCardsPanel::OpenDeckForHero() {
  Close();
  panelsToReopen_.clear();
  if (GameFlow::Instance().isTownMode()) Hud::Instance().GoCastleBtn->Click();
  PanelOf<DeckPanel>()->OpenWithPreview(hero_);
}

void HeroCardsPanel::ConfirmNextStep() {
  const HeroData& hero = HeroRecord(hero_);
  if (!doubleClickBlocker_.AcceptsClick(hero_) && hero.isHave && hero.star == 1)
    return;  // the first click has summoned him
  const std::string slotWarning = SlotWarning(hero);
  if (slotWarning.empty() || NeedsStrongerSoldiers() || !CanPay(PriceOfNextStep(hero))) return TryNextStep();
  Dialogs::Instance().SimplePanel(
      Lang::Get().HeroName(hero_), slotWarning + "\n\n" + kSummonAnyway(), [this] { TryNextStep(); }, [] {});
}

void HeroCardsPanel::TryNextStep() {
  UpgradeHeroStar(hero_, [this](bool isCelebratedLikeMythicHero) {
    haveStarsChanged_ = true;
    // Mythic heroes have rareness 3.
    BoxHall::Instance().Celebrate(isCelebratedLikeMythicHero ? 3 : HeroRecord(hero_).rareness);
    SoundManager& sound = *SoundManager::Instance();
    if (HeroRecord(hero_).star == 1) sound.SBoxOpen(/*delay=*/0.1f);
    else sound.PlayShotDelay(sound.ThunderEnd, 1);
  });
}

}  // namespace drask
