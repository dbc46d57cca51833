#include "game/boxes/FusionPanel.h"

#include "engine/object/Show.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/boxes/BoxHall.h"
#include "game/boxes/HeroCardsPanel.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/roster/CastleDeck.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

CardFace PlainCardFaceOf(const HeroData& hero) {
  return {.picture = UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, hero.heroIdx),
          .frameColour = ColourOfRareness(hero.rareness),
          .name = Lang::Get().HeroName(hero.heroIdx),
          .stars = hero.isHave ? hero.star : 0,
          .isDim = !hero.isHave};
}

}  // namespace

void FusionPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().heroesChanged);
  RefreshAfter(GameSignals::Instance().balancesChanged);
  list->items = [] {
    std::vector<int> heroes;
    for (const Fusion& fusion : Fusions()) heroes.push_back(fusion.hero);
    return heroes;
  };
  list->face = [](int hero) { return PlainCardFaceOf(HeroRecord(hero)); };
  list->onChoose = [this](int hero) { ShowHero(hero); };
  FusionBtn->Bind([this] { Fuse(); });
  GoMsMarket->Bind([] { Dialogs::Instance().goToMarket(Currency::MythicStone); });
}

void FusionPanel::OnEnable() {
  BoxHall& hall = BoxHall::Instance();
  hall.Enter();
  hall.LookAtPedestal();
  Panel::OnEnable();
  list->Choose(shownHero_);
}

void FusionPanel::OnDisable() {
  Panel::OnDisable();
  if (World::Exists()) BoxHall::Instance().Leave();
}

void FusionPanel::Back() {
  Close();
  PanelOf<HeroCardsPanel>()->Open();
}

void FusionPanel::ShowHero(int hero) {
  shownHero_ = hero;
  Refresh();
}

Price FusionPanel::HeroPrice() const { return {Currency::MythicStone, FusionOf(shownHero_)->mythicStones}; }

bool FusionPanel::IsReady() const {
  return std::ranges::all_of(FusionOf(shownHero_)->sources, CheckHeroFusionAvailable);
}

void FusionPanel::Refresh() {
  const HeroData& hero = HeroRecord(shownHero_);
  const Fusion& fusion = *FusionOf(shownHero_);
  list->DataChanged();
  description->Show(hero);
  BoxHall::Instance().ShowHeroOnPedestal(shownHero_, hero.star);
  int readyCount = 0;
  for (size_t i = 0; i < ingredients.size(); ++i) {
    const HeroData& source = HeroRecord(fusion.sources[i]);
    const bool isReady = CheckHeroFusionAvailable(source.heroIdx);
    readyCount += isReady;
    CardFace face = PlainCardFaceOf(source);
    face.mark = isReady ? CardFace::Mark::Ticked : CardFace::Mark::Locked;
    ingredients[i].card->Show(face);
    ingredients[i].name->SetText(Lang::Get().HeroName(source.heroIdx));
  }
  FusionSlider->SetValue(static_cast<float>(readyCount) / 3);
  Show(FusionBtn, !hero.isHave);
  Show(HaveText, hero.isHave);
  FusionPrice->SetText(std::to_string(fusion.mythicStones));
  MythicStoneAmount->SetText(GroupedNumber(Wallet::Instance().MythicStoneNum));
}

void FusionPanel::Fuse() {
  if (!FusionHero(shownHero_)) return;
  CastleDeck::Instance().RefreshHeroes();  // the three fused heroes leave the castle
  BoxHall::Instance().Celebrate(3);        // 3: the rareness of mythic heroes
  SoundManager::Instance()->SBoxOpen(/*delay=*/0.1f);
  Start(ShowMessageLater(shownHero_));
}

// Waits, because the message's dark background would cover the new hero.
Routine FusionPanel::ShowMessageLater(int hero) {
  co_await Seconds(3.7f);
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkPanel(lang.SummonComplete(), lang.SummonHeroComplete(lang.HeroName(hero)));
}

}  // namespace drask
