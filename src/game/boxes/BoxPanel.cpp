#include "game/boxes/BoxPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "engine/ui/Selectable.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/boxes/BoxHall.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/core/SaveGame.h"
#include "game/core/ShowText.h"
#include "game/items/ItemTexts.h"
#include "game/items/RewardManager.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/BuyPanel.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kRattleSeconds = 2, kSecondsToFirstCard = 0.7f, kSecondsBetweenCards = 1.15f,
                kTurnSeconds = 0.28f;
constexpr float kTurnGrowth = 0.16f;   // how much a card grows while it turns
constexpr float kMinSaveInterval = 3;  // seconds

BoxHall& Hall() { return BoxHall::Instance(); }

std::string TimesText(int amount) { return fmt::format("X {}", amount); }

CardFace CardFaceOfPick(const HeroPick& pick) {
  const HeroData& hero = Roster::Instance().heroDatas[pick.hero];
  CardFace face{.picture = UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, pick.hero),
                .frameColour = ColourOfRareness(hero.rareness),
                .text = TimesText(pick.cards)};
  if (!hero.isHave) face.mark = CardFace::Mark::New;
  return face;
}

CardFace CardFaceOfItem(const ItemData& item) {
  return {.picture = RewardManager::Instance()->NewItemImage(item.itemClass),
          .frameColour = ColourOfRareness(item.rareness),
          .isSingleColourIcon = true};
}

std::string OptionLines(const ItemData& item) {
  std::string lines;
  for (int index = 0; index < static_cast<int>(item.optionTypes.size()); ++index) {
    const OptionText option = OptionOf(item, index);
    if (option.value.empty()) continue;
    // The main option has another colour than the extra ones.
    lines += fmt::format("{}{} <color={}>+{}</color>", lines.empty() ? "" : "\n", option.name,
                         index == 0 ? "#A9FFA0" : "#8FD4F5", option.shortValue);
  }
  return lines;
}

// `names` lists what a box may hold, one name on each line. Adds the odds to each line.
std::string WithOdds(const std::string& names, const std::array<float, 3>& odds) {
  std::string text;
  size_t start = 0;
  for (const float percent : odds) {
    if (percent == 0) continue;
    const size_t end = std::min(names.find('\n', start), names.size());
    text += fmt::format("{} <color=#F4C34F>{:.3g}%</color>\n", names.substr(start, end - start), percent);
    start = std::min(end + 1, names.size());
  }
  return text;
}

std::string OddsText(int kind) {
  const BoxOdds odds = OddsOf(kind);
  std::string text = WithOdds(kBoxes[kind].heroes(), odds.heroesByRareness) +
                     WithOdds(kBoxes[kind].items(), odds.itemsByRareness);
  text.pop_back();  // the last line break
  return text;
}

int MaxRarenessOf(const OpenedBox& box) {
  int maxRareness = 0;
  for (const HeroPick& pick : box.heroes)
    maxRareness = std::max(maxRareness, Roster::Instance().heroDatas[pick.hero].rareness);
  for (const ItemData& item : box.items) maxRareness = std::max(maxRareness, item.rareness);
  return maxRareness;
}

}  // namespace

// ---- A card

void BoxCard::ShowSide(bool isFront) {
  Show(front, isFront);
  Show(back, !isFront);
}

void BoxCard::Deal(const CardFace& cardFace, std::string_view title, const ItemData* item) {
  if (width_ == 0) width_ = Widget::Of(*object).GetPlacement().size.x;
  BoxStyle backStyle = backFrame->Box();
  backStyle.borderColour = cardFace.frameColour;
  backFrame->SetBox(backStyle);
  backIcon->SetColour(cardFace.frameColour);
  face->Show(cardFace);
  Widget::Of(*face->picture->object).SetPlacement(picturePlacements[item != nullptr]);
  ShowOptionIcons(options, item);
  name->SetText(title);
  isTurned_ = false;
  turnProgress_ = 1;  // the card isn't turning
  Widget::Of(*object).SetSize({width_, Widget::Of(*object).GetPlacement().size.y});
  ShowSide(false);
}

void BoxCard::Turn(bool atOnce) {
  if (isTurned_) return;
  isTurned_ = true;
  turnProgress_ = atOnce ? 1 : 0;
  if (atOnce) ShowSide(true);
}

void BoxCard::OnFrame() {
  if (turnProgress_ >= 1) return;
  const float lastTurnProgress = turnProgress_;
  turnProgress_ = std::min(turnProgress_ + World::Current().clock.realDelta / kTurnSeconds, 1.0f);
  if (lastTurnProgress < 0.5f && turnProgress_ >= 0.5f) ShowSide(true);
  const float width = std::max(std::abs(std::cos(turnProgress_ * glm::pi<float>())), 0.04f) * width_;
  Widget::Of(*object).SetSize({width, Widget::Of(*object).GetPlacement().size.y});
  Widget::Of(*object).SetZoom(1 + kTurnGrowth * std::sin(turnProgress_ * glm::pi<float>()));
}

// ---- The panel

void BoxPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().boxesChanged);
  for (int kind = 0; kind < kBoxKinds; ++kind) {
    offers[kind].open->Bind([this, kind] { OpenBox(kind); });
    offers[kind].buy->Bind([this, kind] { OpenBox(kind); });
    offers[kind].openTen->Bind([this, kind] { OpenBox(kind, kBoxesAtOnce); });
    if (const Ref<Object>& chest = Hall().chests[kind].body)
      chest->Get<Selectable>()->onSelect.Add([this, kind] {
        if (phase_ == Phase::Choosing) OpenBox(kind);
      });
  }
  skipStepBtn->Bind([this] { SkipStep(); });
  turnAllBtn->Bind([this] { TurnAll(); });
  againBtn->Bind([this] { OpenBox(kind_, boxCount_); });
  doneBtn->Bind([this] { BackToChoice(); });
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->button->Bind([this, i] { Present(0, static_cast<int>(i)); });
  for (size_t box = 0; box < rows.size(); ++box)
    for (size_t i = 0; i < rows[box].cards.size(); ++i)
      rows[box].cards[i]->button->Bind(
          [this, box, i] { Present(static_cast<int>(box), static_cast<int>(i)); });
  oddsBtn->Bind([this] {
    const bool isShown = !offers[0].odds->object->Parent()->IsActiveSelf();
    for (const Offer& offer : offers) Show(offer.odds->object->Parent(), isShown);
  });
}

void BoxPanel::OnEnable() {
  Panel::OnEnable();
  Hall().Enter();
  Enter(Phase::Choosing);
  Hall().LookAtBoxes();
}

void BoxPanel::OnDisable() {
  Panel::OnDisable();
  if (World::Exists() && World::Single<BoxHall>("BoxHall")) Hall().Leave();
  BoxManager::Instance()->isOpening = false;
  opened_.clear();
}

void BoxPanel::Enter(Phase phase) {
  phase_ = phase;
  time_ = 0;
  BoxManager::Instance()->isOpening = phase != Phase::Choosing;
  Show(choicePage, phase == Phase::Choosing);
  Show(closeBtn, phase == Phase::Choosing);
  Show(skipStepBtn, phase == Phase::Rattling || phase == Phase::Turning);
  const bool isUnpacked = phase >= Phase::Turning, isMany = boxCount_ > 1;
  Show(cardRow, isUnpacked && !isMany);
  Show(turnAllBtn, phase == Phase::Turning && !isMany);
  if (phase != Phase::Showing) Hide(caption, itemPicture);  // until the first card turns
  Show(list, isUnpacked && isMany);
  Show(doneBtn, phase == Phase::Showing);
  Show(againBtn, phase == Phase::Showing && BoxManager::Instance()->NumOf(kind_) >= boxCount_);
}

void BoxPanel::Refresh() {
  const BoxManager& boxManager = *BoxManager::Instance();
  const Lang& lang = Lang::Get();
  for (int kind = 0; kind < kBoxKinds; ++kind) {
    const int count = boxManager.NumOf(kind);
    offers[kind].name->SetText(kBoxes[kind].name());
    offers[kind].count->SetText(TimesText(count));
    Show(offers[kind].open, count > 0);
    Show(offers[kind].buy, count == 0);
    kit::LabelOf(*offers[kind].buy)->SetText(std::to_string(kBoxes[kind].gems));
    offers[kind].odds->SetText(OddsText(kind));
  }
  kit::LabelOf(*againBtn)->SetText(
      fmt::format("{}  {}", lang.ContinueOpen(), TimesText(boxManager.NumOf(kind_))));
}

void BoxPanel::AskToBuy(int kind) {
  const Lang& lang = Lang::Get();
  const Price price{Currency::Gem, kBoxes[kind].gems};
  PanelOf<BuyPanel>()->Ask(lang.AskPurchaseItemWithGem(kBoxes[kind].name(), price.amount), [=] {
    if (Pay(price, ShortageNotice::MarketSuggestion)) Grant({kBoxes[kind].rewardKind});
  });
}

void BoxPanel::OpenBox(int kind, int boxCount) {
  if (phase_ == Phase::Rattling || phase_ == Phase::Turning) return;
  const BoxManager& boxManager = *BoxManager::Instance();
  Sound().SPlayUI();
  const bool hasTooFew = boxManager.NumOf(kind) < boxCount;
  if (hasTooFew && boxCount > 1) return Dialogs::Instance().AlertTextShow(Lang::Get().NotEnoughChest());
  if (!boxManager.CheckPossibleContents(kind)) return;
  if (hasTooFew) return AskToBuy(kind);

  GameSignals::Instance().boxOpened.Call();
  kind_ = kind;
  boxCount_ = boxCount;
  Enter(Phase::Rattling);
  Hall().ShowHeroBeside(kind, /*hero=*/-1);
  Hall().LookAtBox(kind, /*leavesSpaceForResults=*/boxCount > 1);
  Hall().Rattle(kind);
  Widget::Of(*caption).SetPlacement(captionPlacements[boxCount > 1]);
  Widget::Of(*itemPicture->object).SetPlacement(itemPicturePlacements[boxCount > 1]);
}

void BoxPanel::Unpack() {
  opened_ = BoxManager::Instance()->OpenBoxes(kind_, boxCount_);
  if (opened_.empty()) return BackToChoice();
  int maxRareness = 0;
  for (const OpenedBox& box : opened_) maxRareness = std::max(maxRareness, MaxRarenessOf(box));
  Hall().OpenLid(kind_, maxRareness);
  Sound().SBoxOpen(/*delay=*/0);
  nextCardOrRow_ = 0;
  boxCount_ > 1 ? DealRows() : DealCards();
  Enter(Phase::Turning);
  time_ = kSecondsBetweenCards - kSecondsToFirstCard;
}

void BoxPanel::DealCards() {
  const OpenedBox& box = opened_.front();
  size_t card = 0;
  for (const HeroPick& pick : box.heroes)
    cards[card++]->Deal(CardFaceOfPick(pick), Lang::Get().HeroName(pick.hero));
  for (const ItemData& item : box.items)
    cards[card++]->Deal(CardFaceOfItem(item), Lang::Get().ItemNameNew(item.itemClass), &item);
}

void BoxPanel::DealRows() {
  for (size_t i = 0; i < rows.size(); ++i) {
    const OpenedBox& box = opened_[i];
    size_t card = 0;
    for (const ItemOptionIcons& icons : rows[i].options) ShowOptionIcons(icons, /*item=*/nullptr);
    for (const HeroPick& pick : box.heroes) rows[i].cards[card++]->Show(CardFaceOfPick(pick));
    for (const ItemData& item : box.items) {
      ShowOptionIcons(rows[i].options[card], &item);
      rows[i].cards[card++]->Show(CardFaceOfItem(item));
    }
    for (const Card* hiddenCard : rows[i].cards) Hide(hiddenCard);  // until TurnNext reaches this row
  }
}

void BoxPanel::TurnNext() {
  time_ = 0;
  if (boxCount_ > 1) {
    for (const Card* card : rows[nextCardOrRow_++].cards) Show(card);
    Sound().SPlayUI();
    if (nextCardOrRow_ < static_cast<int>(rows.size())) return;
    Enter(Phase::Showing);
    return PresentRarest();
  }
  cards[nextCardOrRow_]->Turn();
  Present(0, nextCardOrRow_);
  Hall().PlayRevealEffect(kind_, RarenessOf(0, nextCardOrRow_));
  Sound().SBoxResultOpen();
  if (++nextCardOrRow_ == static_cast<int>(cards.size())) Enter(Phase::Showing);
}

int BoxPanel::RarenessOf(int box, int card) const {
  const OpenedBox& opened = opened_[box];
  const int heroCount = static_cast<int>(opened.heroes.size());
  return card < heroCount ? Roster::Instance().heroDatas[opened.heroes[card].hero].rareness
                          : opened.items[card - heroCount].rareness;
}

// Presents the rarest card; of equally rare ones, the first.
void BoxPanel::PresentRarest() {
  int rarestBox = 0, rarestCard = 0;
  for (int box = 0; box < boxCount_; ++box)
    for (int card = 0; card < static_cast<int>(cards.size()); ++card)
      if (RarenessOf(box, card) > RarenessOf(rarestBox, rarestCard)) rarestBox = box, rarestCard = card;
  Present(rarestBox, rarestCard);
  Hall().PlayRevealEffect(kind_, RarenessOf(rarestBox, rarestCard));
  Sound().SBoxResultOpen();
}

bool BoxPanel::IsShown(int box, int card) const {
  if (box >= static_cast<int>(opened_.size())) return false;
  return boxCount_ > 1 ? phase_ == Phase::Showing : cards[card]->IsTurned();
}

void BoxPanel::Present(int boxNumber, int card) {
  if (!IsShown(boxNumber, card)) return;
  const OpenedBox& box = opened_[boxNumber];
  const Lang& lang = Lang::Get();
  const int heroCount = static_cast<int>(box.heroes.size());
  Show(cardBar, card < heroCount);
  Show(itemPicture, card >= heroCount);
  Show(caption);
  if (card >= heroCount) {
    const ItemData& item = box.items[card - heroCount];
    Hall().ShowHeroBeside(kind_, /*hero=*/-1);
    itemPicture->SetSprite(RewardManager::Instance()->NewItemImage(item.itemClass));
    itemPicture->SetColour(ColourOfRareness(item.rareness));
    ShowText(captionTitle, lang.ItemNameNew(item.itemClass));
    ShowText(captionText, OptionLines(item));
    return;
  }
  const HeroPick& pick = box.heroes[card];
  const HeroData& hero = Roster::Instance().heroDatas[pick.hero];
  Hall().ShowHeroBeside(kind_, pick.hero);
  ShowText(captionTitle, lang.HeroName(pick.hero));
  ShowText(captionText, fmt::format("{}  \u00b7  {}", RarenessName(hero.rareness), ClassName(hero.heroType)));
  const int needed = CardsNeeded(hero);
  cardCount->SetText(fmt::format("{} / {}", hero.amountCard, needed));
  cardBar->SetValue(static_cast<float>(hero.amountCard) / static_cast<float>(needed));
}

void BoxPanel::SkipStep() {
  if (phase_ == Phase::Rattling) Unpack();
  else if (phase_ == Phase::Turning) boxCount_ > 1 ? TurnAll() : TurnNext();
}

void BoxPanel::TurnAll() {
  while (phase_ == Phase::Turning) TurnNext();
}

void BoxPanel::BackToChoice() {
  opened_.clear();
  Enter(Phase::Choosing);
  Hall().CloseLids();
  Hall().ShowHeroBeside(kind_, /*hero=*/-1);
  Hall().LookAtBoxes();
  Refresh();
}

void BoxPanel::Back() {
  if (phase_ == Phase::Rattling) return SkipStep();
  if (phase_ == Phase::Turning) return TurnAll();
  if (phase_ == Phase::Showing) return BackToChoice();
  Close();
  SaveOnLeaving();
}

void BoxPanel::SaveOnLeaving() {
  const double now = World::Current().clock.realNow;
  if (now - savedAt_ < kMinSaveInterval) return;
  savedAt_ = now;
  SaveLocallyAndToCloud();
  BackUpAfterBoxes();
}

void BoxPanel::OnFrame() {
  Panel::OnFrame();
  time_ += World::Current().clock.realDelta;
  if (phase_ == Phase::Rattling && time_ >= kRattleSeconds) Unpack();
  else if (phase_ == Phase::Turning && time_ >= (boxCount_ > 1 ? 0.12f : kSecondsBetweenCards)) TurnNext();
}

}  // namespace drask
