// The market gives the player what he buys, once, and saves it.
#include "content/waves/StageGroups.h"
#include "game/WholeGame.h"
#include "game/boxes/BoxManager.h"
#include "game/core/GameConstants.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/items/GuardianStones.h"
#include "game/items/ItemTexts.h"
#include "game/market/LuckyBox.h"
#include "game/market/MarketPanel.h"
#include "game/market/ReceivedRewardsPanel.h"
#include "game/quests/QuestManager.h"
#include "game/services/OnlineServices.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/town/BuildingOptions.h"
#include "game/town/BuildingPanel.h"
#include "game/town/Mine.h"
#include "game/ui/BuyPanel.h"
#include "game/ui/EdgeButtons.h"

namespace drask {
namespace {

class MarketTest : public WholeGame {
 protected:
  void Enter(MarketTab tab, int gems = 0) {
    Open(5, gems);
    market = PanelOf<MarketPanel>();
    market->OpenTab(tab);
    Pass(0.1f);
  }
  OfferTile* Tile(std::string_view name) {
    std::vector<OfferTile*> tiles;
    market->tiles->object->CollectInChildren(tiles);
    for (OfferTile* tile : tiles)
      if (tile->name->Text() == name) return tile;
    return nullptr;
  }
  void Accept() {
    Press(PanelOf<BuyPanel>()->BuyAcceptBtn);
    Pass(0.1f);
  }
  // After a lost day, the mithril offer is due.
  void LoseADay() {
    Open(600);
    Press(hud->WaveStartBtn);
    Pass(1);
    battles->GameOver();
    Pass(3);
    Press(*world->FindByName("Restart"));
  }

  MarketPanel* market = nullptr;
};

TEST_F(MarketTest, APackageIsSoldOnce) {
  Enter(MarketTab::Packages);
  Press(Tile("Novice Package")->buy);
  EXPECT_EQ(PanelOf<BuyPanel>()->BuyContents->Text(), "Get Novice Package for free?");
  EXPECT_EQ(wallet->gem, 0) << "not before the player agrees";
  Accept();
  EXPECT_EQ(wallet->gem, 100);
  EXPECT_EQ(wallet->mithril, 51'000);
  EXPECT_EQ(BoxManager::Instance()->numLegendBox, 2);
  EXPECT_TRUE(PanelOf<ReceivedRewardsPanel>()->IsOpen());
  EXPECT_TRUE(Stored().purchasedStarter);
  EXPECT_EQ(Stored().numOfLegendBox, 2);
  Press(PanelOf<ReceivedRewardsPanel>()->ok);
  EXPECT_EQ(Tile("Novice Package"), nullptr);
}

TEST_F(MarketTest, APriceIsNamedBeforeItIsPaid) {
  Enter(MarketTab::Packages);
  world->services->store.priceText = "4.99";
  Press(Tile("Novice Package")->buy);
  EXPECT_EQ(PanelOf<BuyPanel>()->BuyContents->Text(), "Would you like to buy Novice Package for 4.99?");
}

TEST_F(MarketTest, ThePurchaseQuestionNamesTheAmount) {
  Open(300);
  for (const auto& [rewardKind, question] :
       {std::pair(Reward{RewardKind::Gem, 550}, "Get Gem x 550 for free?"),
        std::pair(Reward{RewardKind::GameSpeedDays, 1}, "Get 1 day of Accelerator for free?"),
        std::pair(Reward{RewardKind::GameSpeedDays, 3}, "Get 3 days of Accelerator for free?")}) {
    Buy(*std::ranges::find(Wares(), std::vector{rewardKind}, &Ware::goods));
    EXPECT_EQ(PanelOf<BuyPanel>()->BuyContents->Text(), question);
    Press(PanelOf<BuyPanel>()->BuyDenyBtn);
  }
}

// The next good of each tab is an exception.
TEST_F(MarketTest, GoodsForLockedModesOrDistantDaysAreNotListed) {
  Enter(MarketTab::Packages);
  EXPECT_NE(Tile("Novice Package"), nullptr);
  for (const char* name : {"Dungeon Ticket", "Sweeping Ticket", "Bundle"})
    EXPECT_EQ(Tile(name), nullptr) << name;
  const auto daysOf = [](MarketTab tab) {
    std::vector<int> days;
    for (const Ware& ware : Wares())
      if (ware.tab == tab && IsListed(ware)) days.push_back(ware.fromDay);
    return days;
  };
  EXPECT_THAT(daysOf(MarketTab::Stones), testing::ElementsAre(60));
  EXPECT_THAT(daysOf(MarketTab::Currencies), testing::UnorderedElementsAre(10, 30, 30));
  PlayerProgress::Instance().SetDay(25);
  EXPECT_THAT(daysOf(MarketTab::Currencies), testing::UnorderedElementsAre(10, 30, 30, 40))
      << "energy, from day 50 on, is of no use yet";
}

// The worth of a reward in mithril. Dungeon tickets count as 0: their floors have to be won first.
double SellsFor(const Reward& rewardKind, int day) {
  constexpr double kStones = 1.5;  // one or two of a kind
  const auto amount = static_cast<double>(rewardKind.amount);
  if (rewardKind.kind == RewardKind::Mithril) return amount;
  if (rewardKind.kind == RewardKind::GuardianStone) return amount * SellStonePrice(rewardKind.rareness);
  if (rewardKind.kind != RewardKind::SweepTicket) return 0;
  const Stage swept = StageOf({StageKind::Town, TownDayOf(day)});
  double worth = static_cast<double>(swept.FixedRewards().front().amount);
  for (const RandomReward& stone : swept.randomRewards)
    worth += kStones * SellsFor(stone.reward, day) * stone.percent / 100;
  return amount * worth;
}

// In one evening, a player wins about ten days.
TEST_F(MarketTest, NoFreeProductIsWorthMoreThanFifteenWonDays) {
  Open();
  constexpr double kMaxDays = 15;
  for (const Ware& ware : Wares()) {
    if (ware.gems > 0) continue;
    std::vector<Reward> goods = ware.goods;
    if (ware.dynamicGoods) std::ranges::move(ware.dynamicGoods(), std::back_inserter(goods));
    double mithril = 0;
    for (const Reward& rewardKind : goods) mithril += SellsFor(rewardKind, ware.fromDay);
    EXPECT_LT(mithril / (250 * ware.fromDay), kMaxDays) << FullNameOf(ware) << " on day " << ware.fromDay;
  }
}

// Goods are free: without limits, the player would have everything on the first day.
TEST_F(MarketTest, AFreeProductIsGivenOnceADayAndNotTooEarly) {
  Enter(MarketTab::Currencies);
  world->services->store.allowsOnlyOneProductADay = true;
  const auto now = std::make_shared<std::chrono::system_clock::time_point>(std::chrono::system_clock::now());
  world->clock.wall = [now] { return *now; };  // the world reads it once more when it ends
  const auto gems = std::ranges::find(Wares(), Reward{RewardKind::Gem, 100}, [](const Ware& ware) {
    return ware.goods.size() == 1 ? ware.goods.front() : Reward{};
  });
  const auto take = [&] {
    Buy(*gems);
    if (PanelOf<BuyPanel>()->IsOpen()) Accept();
    return wallet->gem;
  };
  EXPECT_EQ(take(), 0) << "day 5 is too early";
  PlayerProgress::Instance().SetDay(gems->fromDay);
  EXPECT_EQ(take(), 100);
  EXPECT_EQ(take(), 100);
  *now += std::chrono::hours(24);
  EXPECT_EQ(take(), 200);
  *now -= std::chrono::hours(72);
  EXPECT_EQ(take(), 300) << "a clock set back locks nothing";
}

TEST_F(MarketTest, ThePlayerCanTakeOnlyOneFreeStoreProductPerCalendarDay) {
  Enter(MarketTab::Boxes);
  world->services->store.allowsOnlyOneProductADay = true;
  const auto today =
      std::make_shared<std::chrono::system_clock::time_point>(std::chrono::system_clock::now());
  world->clock.wall = [today] { return *today; };  // the world reads it once more when it ends
  PlayerProgress::Instance().SetDay(CardOffer::kFromDay);
  const HeroData& record = Roster::Instance().heroDatas[market->cardOffer.Hero()];
  for (const int cards : {16, 46, 92}) {  // all steps of the offer are one product
    market->cardOffer.Buy();
    Accept();
    EXPECT_EQ(record.amountCard, cards);
  }
  const int hero = market->cardOffer.Hero();
  while (market->cardOffer.Hero() == hero) market->cardOffer.Renew();  // with the daily reward
  market->cardOffer.Buy();
  EXPECT_FALSE(PanelOf<BuyPanel>()->IsOpen()) << "another hero's cards are another product";
  EXPECT_FALSE(HasFreeProduct(MarketTab::Currencies));
  EXPECT_THAT(std::string(market->freeProductNote->Text()), testing::HasSubstr("tomorrow"));
  BuyProduct(ProductId::JokerPack0);
  EXPECT_FALSE(PanelOf<BuyPanel>()->IsOpen());

  Pass(0.1f);
  *today += std::chrono::hours(24);
  Pass(0.1f);
  EXPECT_THAT(std::string(market->freeProductNote->Text()), testing::HasSubstr("you choose"))
      << "the note must change at midnight";
  BuyProduct(ProductId::JokerPack0);
  Accept();
  EXPECT_EQ(wallet->heroJokerCard, 10);
  market->cardOffer.Renew();
  market->cardOffer.Buy();
  EXPECT_FALSE(PanelOf<BuyPanel>()->IsOpen());
}

TEST_F(MarketTest, AMarketTabAnnouncesAFreeProductOnlyIfItHasOne) {
  Enter(MarketTab::Boxes);
  world->services->store.allowsOnlyOneProductADay = true;
  const auto promises = [&](int day, MarketTab tab) {
    PlayerProgress::Instance().SetDay(day);
    market->OpenTab(tab);
    market->Refresh();
    return market->freeProductNote->object->IsActive();
  };
  for (int tab = 0; tab < kMarketTabs; ++tab)
    EXPECT_FALSE(promises(9, static_cast<MarketTab>(tab))) << "tab " << tab;
  EXPECT_TRUE(promises(10, MarketTab::Currencies));
  EXPECT_FALSE(promises(10, MarketTab::Stones));
  EXPECT_FALSE(promises(CardOffer::kFromDay - 1, MarketTab::Boxes));
  EXPECT_TRUE(promises(CardOffer::kFromDay, MarketTab::Boxes));
}

// The lucky box counts as free, too.
TEST_F(MarketTest, TheMarketButtonHasADotWhileAnythingIsFree) {
  Enter(MarketTab::Boxes);
  world->services->store.allowsOnlyOneProductADay = true;
  const auto today = std::make_shared<std::chrono::system_clock::time_point>(world->clock.wall());
  world->clock.wall = [today] { return *today; };  // the world reads it once more when it ends
  const auto takeCards = [this] { market->cardOffer.Buy(), Accept(); };
  struct Case {
    const char* name;
    int day;
    std::function<void()> before;
    bool isLit;
  };
  const Case cases[] = {
      {"the lucky box", 9, [] {}, true},
      {"only offers for later days", 9, [] { OpenLuckyBox(); }, false},
      {"a ware", 10, [] {}, true},
      {"anything", CardOffer::kFromDay, [] {}, true},
      {"more cards of the hero chosen", CardOffer::kFromDay, takeCards, true},
      {"all cards of the chosen hero were taken", CardOffer::kFromDay, [&] { takeCards(), takeCards(); },
       false},
      {"tomorrow", CardOffer::kFromDay, [&] { *today += std::chrono::hours(24); }, true},
      {"another gift was chosen", CardOffer::kFromDay,
       [this] {
         market->cardOffer.Renew();
         BuyProduct(ProductId::JokerPack0);
         Accept();
       },
       false},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.name);
    PlayerProgress::Instance().SetDay(c.day);
    c.before();
    EdgeButtons::Instance()->Refresh();
    EXPECT_EQ(world->FindByName("MarketEntry")->FindChild("News")->IsActiveSelf(), c.isLit);
  }
}

// An accelerator changes no balance: the panel must refresh because of the purchase itself.
TEST_F(MarketTest, TheDailyLimitIsAnnouncedAndClosesAllOtherOffers) {
  Enter(MarketTab::Currencies);
  world->services->store.allowsOnlyOneProductADay = true;
  PlayerProgress::Instance().SetDay(30);
  market->Refresh();
  const auto open = [&] {
    std::vector<OfferTile*> tiles;
    market->tiles->object->CollectInChildren(tiles);
    return std::ranges::count_if(tiles, [](const OfferTile* tile) { return tile->buy->object->IsActive(); });
  };
  ASSERT_GT(open(), 1);
  const auto accelerator = std::ranges::find_if(Wares(), [](const Ware& ware) {
    return ware.goods.size() == 1 && ware.goods.front().kind == RewardKind::GameSpeedDays &&
           !AvailabilityOf(ware).IsTooEarly();
  });
  ASSERT_NE(accelerator, Wares().end());
  Buy(*accelerator);
  EXPECT_THAT(PanelOf<BuyPanel>()->BuyContents->Text(), testing::HasSubstr("one gift for today"));
  Accept();
  EXPECT_EQ(open(), 0);
}

// The buttons do nothing while the market is locked, and in a battle.
TEST_F(MarketTest, PressingTheMithrilOrGemBalanceOpensTheMarket) {
  const auto opensStore = [&](const char* buttonName) {
    engine::Object* plate = world->FindByName(buttonName);
    if (!plate || !plate->IsActive()) return false;
    Press(*plate);
    const bool isThere = PanelOf<MarketPanel>()->IsOpen();
    PanelOf<MarketPanel>()->Close();
    return isThere;
  };
  for (const int day : {2, 3}) {
    GameData record = Day(day);
    record.frontTroopLevel = 2;  // without soldiers no battle would begin
    Open(record);
    for (const char* buttonName : {"BuyMithrilPageBtn", "BuyDiaPageBtn"})
      EXPECT_EQ(opensStore(buttonName), day == 3) << buttonName;
  }
  Press(hud->WaveStartBtn);
  Pass(1);
  ASSERT_TRUE(battles->Running());
  EXPECT_FALSE(opensStore("BuyDiaPageBtn")) << "the market opened in a battle";
}

// Also after today's product was taken. For tickets and energy, an offer that becomes available later is
// enough.
TEST_F(MarketTest, TheMarketIsSuggestedOnlyIfItOffersTheMissingCurrency) {
  constexpr std::pair<Currency, Feature> kUses[] = {
      {Currency::Mithril, Feature::Market},          {Currency::Gem, Feature::Market},
      {Currency::MythicStone, Feature::Fusion},      {Currency::JokerCard, Feature::Market},
      {Currency::SweepTicket, Feature::TownDefense}, {Currency::RaidEnergy, Feature::Energy},
      {Currency::DungeonTicket, Feature::Dungeon},   {Currency::BonusTicket, Feature::Dungeon}};
  const auto offers = [this](Currency currency) {
    std::vector<OfferTile*> tiles;
    market->tiles->object->CollectInChildren(tiles);
    return std::ranges::any_of(tiles, [currency](const OfferTile* tile) {
      const bool isOpen = tile->buy->object->IsActive();
      const bool isAnnounced = tile->waitText->object->IsActive() && currency >= Currency::SweepTicket;
      return (isOpen || isAnnounced) && std::ranges::any_of(Wares(), [&](const Ware& ware) {
               return Contains(ware, currency) && ware.name(Lang::Get()) == tile->name->Text();
             });
    });
  };
  for (const int day : {25, 35, 45, 60, 200, 1'000})
    for (const bool isProductTaken : {false, true}) {
      now += 24 * 3600;
      GameData record = Day(day);
      record.frontTroopLevel = 50;
      Open(record);
      world->services->store.allowsOnlyOneProductADay = true;
      market = PanelOf<MarketPanel>();
      if (isProductTaken) {
        Buy(*std::ranges::find(Wares(), std::vector{Reward{RewardKind::GameSpeedDays, 1}}, &Ware::goods));
        Accept();
        PanelStack::Instance()->CloseAll();
      }
      for (const auto& [currency, use] : kUses) {
        SCOPED_TRACE(fmt::format("day {}, currency {}, {}", day, static_cast<int>(currency), isProductTaken));
        if (!IsFeatureOpen(use)) continue;
        EXPECT_FALSE(Pay({currency, 1'000'000'000}));
        const bool isAsked = dialogs->OkCancelDialog->object->IsActive();
        if (currency == Currency::Mithril) {
          EXPECT_EQ(isAsked, !isProductTaken);
        }
        if (!isAsked) continue;
        Press(dialogs->OkCancelDialog->ok);
        Pass(0.1f);
        EXPECT_TRUE(offers(currency));
        market->Close();
      }
    }
}

TEST_F(MarketTest, RewardNamesArePluralForAmountsAboveOne) {
  Open();
  using enum RewardKind;
  for (const RewardKind rewardKind :
       {Gem, MythicStone, JokerCard, DungeonTicket, BonusTicket, SweepTicket, NormalBox, UniqueBox, LegendBox,
        WeaponBox, LegendWeaponBox, SoulStone}) {
    EXPECT_EQ(SingularOrPluralNameOf({rewardKind, 1}), NameOf({rewardKind}));
    EXPECT_THAT(SingularOrPluralNameOf({rewardKind, 2}), testing::EndsWith("s")) << NameOf({rewardKind});
  }
  EXPECT_EQ(SingularOrPluralNameOf({Mithril, 3'000}), "Mithril");
}

TEST_F(MarketTest, TheMarketOpensAtTheOfferOfAMissingCurrency) {
  GameData record = Day(400);
  record.frontTroopLevel = 100;  // energy is of use
  Open(record);
  market = PanelOf<MarketPanel>();
  struct Case {
    Currency currency;
    std::string_view offer;
  };
  const Case cases[] = {{Currency::RaidEnergy, "Energy"},
                        {Currency::Mithril, "Mithril"},
                        {Currency::Gem, "Gem"},
                        {Currency::MythicStone, "Mythic Stone"},
                        {Currency::JokerCard, "Wildcard"},
                        {Currency::SweepTicket, "Sweeping Ticket"},
                        {Currency::DungeonTicket, "Dungeon Ticket"}};
  const engine::Area shelf = engine::Widget::Of(*market->tiles->object).Bounds();
  for (const Case& c : cases) {
    SCOPED_TRACE(c.offer);
    market->OpenFor(c.currency);
    Pass(0.1f);
    OfferTile* tile = Tile(c.offer);
    ASSERT_TRUE(tile);
    const engine::Area seen = engine::Widget::Of(*tile->object).Bounds();
    EXPECT_GE(seen.min.y, shelf.min.y);
    EXPECT_LE(seen.max.y, shelf.max.y);
  }
}

// The message is the same after today's product was taken. Golden tickets are offered only late in the game.
TEST_F(MarketTest, TheNotEnoughMessageNamesTheMissingTicket) {
  Open(400);
  world->services->store.allowsOnlyOneProductADay = true;
  EXPECT_FALSE(Pay({Currency::BonusTicket, 1}));
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive()) << "the market has no golden tickets yet";
  EXPECT_THAT(std::string(dialogs->AlertText->Text()), testing::HasSubstr("found in the dungeons"));
  PlayerProgress::Instance().SetDay(999);
  EXPECT_FALSE(Pay({Currency::BonusTicket, 1}));
  EXPECT_FALSE(dialogs->OkCancelDialog->object->IsActive())
      << "the market has golden tickets only from the next day on";
  PlayerProgress::Instance().SetDay(1'000);
  BuyProduct(ProductId::JokerPack0);
  Accept();
  wallet->dungeonTicketExtra = 3;
  const Lang& lang = Lang::Get();
  for (const auto& [ticket, message] :
       {std::pair(Currency::SweepTicket, lang.NotEnoughSweepContents()),
        std::pair(Currency::BonusTicket, lang.NotEnoughBonusTicketContent())}) {
    EXPECT_FALSE(Pay({ticket, 1}));
    EXPECT_TRUE(dialogs->OkCancelDialog->object->IsActive());
    EXPECT_EQ(dialogs->OkCancelDialog->content->Text(), message);
    dialogs->OkCancelDialog->object->SetActive(false);
  }
}

TEST_F(MarketTest, TicketsForLockedModesAreNotListed) {
  Enter(MarketTab::Packages);
  EXPECT_NE(Tile("Novice Package"), nullptr);
  EXPECT_EQ(Tile("Sweeping Ticket"), nullptr);
  PlayerProgress::Instance().SetDay(74);  // the market lists what it sells within 30 days
  for (const Ware& ware : Wares())
    if (Contains(ware, Currency::DungeonTicket) || Contains(ware, Currency::SweepTicket)) {
      EXPECT_FALSE(IsListed(ware));
    }
}

TEST_F(MarketTest, BuyingTheQuestPassPaysTheStoredRewards) {
  Enter(MarketTab::Packages);
  QuestManager& passRewards = *QuestManager::Instance();
  passRewards.StoredPassDia = 70;
  for (int grade = 0; grade < 2; ++grade)
    for (int kind = 0; kind < kStoneKinds; ++kind) passRewards.StoredPassGs.push_back({kind, grade});
  BuyProduct(ProductId::QuestPass);
  Accept();
  EXPECT_TRUE(OnlineServices::Instance().isQuestPass);
  EXPECT_EQ(wallet->gem, 70);
  EXPECT_EQ(Inventory::Instance()->stoneDatas.size(), 12);
  ReceivedRewardsPanel& gains = *PanelOf<ReceivedRewardsPanel>();
  Press(gains.ok);
  Click(*gains.ok->object);  // many people click everything twice
  EXPECT_TRUE(gains.IsOpen()) << "three of the thirteen rewards are shown after the first ten";
  EXPECT_FALSE(gains.slots[3].container->IsActive());
  Press(gains.ok);
  EXPECT_FALSE(gains.IsOpen());
  EXPECT_EQ(passRewards.StoredPassDia, 0);
  EXPECT_TRUE(passRewards.StoredPassGs.empty());
}

// The cards of the three new items show the same options as the items in the bag.
TEST_F(MarketTest, TheWeaponPackageTellsWhatItsItemsDo) {
  Enter(MarketTab::Packages);
  Buy(*std::ranges::find_if(
      Wares(), [](const Ware& ware) { return ware.name(Lang::Get()) == Lang::Get().WeaponPackageName(); }));
  Accept();
  const auto& items = Inventory::Instance()->itemDatas.Items();
  ASSERT_EQ(items.size(), 3);
  for (size_t item = 0; item < items.size(); ++item) {
    const ItemOptionIcons& icons =
        PanelOf<ReceivedRewardsPanel>()->slots[item + 1].options;  // after the boxes
    for (int index = 0; index < 3; ++index)
      EXPECT_EQ(icons[index].value->Text(), OptionOf(items[item], index).shortValue);
    EXPECT_FALSE(icons.front().value->Text().empty());
  }
}

TEST_F(MarketTest, GemsBuyElevenBoxesForThePriceOfTen) {
  Enter(MarketTab::Boxes, 350);
  const auto wares = Wares();
  const auto eleven = std::ranges::find(wares, Reward{RewardKind::WeaponBox, 11}, [](const Ware& ware) {
    return ware.goods.empty() ? Reward{} : ware.goods.front();
  });
  Buy(*eleven);
  EXPECT_EQ(BoxManager::Instance()->numWeaponBox, 11);
  EXPECT_EQ(wallet->gem, 0);
  Buy(*eleven);
  EXPECT_EQ(BoxManager::Instance()->numWeaponBox, 11);
}

TEST_F(MarketTest, TheCardOfferGrowsInThreeSteps) {
  Enter(MarketTab::Boxes);
  const int hero = market->cardOffer.Hero();
  const HeroData& record = Roster::Instance().heroDatas[hero];
  EXPECT_EQ(record.rareness, 2);
  for (const int cards : {16, 46, 92}) {
    market->cardOffer.Buy();
    Accept();
    EXPECT_EQ(record.amountCard, cards);
  }
  EXPECT_TRUE(market->cardOffer.IsSoldOut());
  market->cardOffer.Renew();
  EXPECT_EQ(market->cardOffer.Cards(), 16);
}

TEST_F(MarketTest, TheCardOfferIsUnavailableForAHeroWithAllStars) {
  Enter(MarketTab::Boxes);
  const Lang& lang = Lang::Get();
  const std::string name = lang.HeroName(market->cardOffer.Hero());
  Roster::Instance().heroDatas[market->cardOffer.Hero()].star = GameConstants::MAX_HERO_STAR;
  market->Refresh();
  ASSERT_TRUE(Tile(name));
  EXPECT_EQ(Tile(name)->description->Text(), lang.HighestGrade());
  EXPECT_FALSE(Tile(name)->buy->object->IsActive());
  for (HeroData& hero : Roster::Instance().heroDatas) hero.star = GameConstants::MAX_HERO_STAR;
  market->Refresh();
  ASSERT_TRUE(Tile(lang.Unavailable()));
  EXPECT_EQ(Tile(lang.Unavailable())->description->Text(), lang.FullUniqueAndLegendaryDirect());
}

// The offer may change while the question is open.
TEST_F(MarketTest, AnAcceptedCardOfferGivesWhatTheQuestionNamed) {
  Enter(MarketTab::Boxes);
  BoxManager& saved = *BoxManager::Instance();
  saved.candidateHeroIdx1 = 27;
  saved.purchaseStep = 2;
  market->cardOffer.Buy();
  saved.candidateHeroIdx1 = 28;
  saved.purchaseStep = 0;
  Accept();
  EXPECT_EQ(Roster::Instance().heroDatas[27].amountCard, 46);
  EXPECT_EQ(Roster::Instance().heroDatas[28].amountCard, 0);
  EXPECT_EQ(saved.purchaseStep, 0);
}

TEST_F(MarketTest, TheLuckyBoxOpensOnceADay) {
  Enter(MarketTab::Boxes);
  world->random.SetNextInts({6, 9, 29});
  OpenLuckyBox();
  OpenLuckyBox();
  EXPECT_EQ(BoxManager::Instance()->numLegendBox, 1);
  EXPECT_EQ(wallet->gem, 0);
  EnableLuckyBox();
  OpenLuckyBox();
  EXPECT_EQ(wallet->gem, 29);
}

// While the list is scrolled, the same tile shows an expensive chest.
TEST_F(MarketTest, AFreeOffersPriceKeepsItsColourAfterScrolling) {
  Open(300);
  EnableLuckyBox();
  market = PanelOf<MarketPanel>();
  market->OpenTab(MarketTab::Boxes);
  Pass(0.1f);
  const engine::Colour payable = Tile("Lucky Box")->price->GetColour();
  for (const int tile : {13, 0}) market->tiles->ShowItem(tile), Pass(0.1f);
  EXPECT_EQ(Tile("Lucky Box")->price->GetColour(), payable);
}

TEST_F(MarketTest, EachBoughtMinerRaisesTheMinesOutput) {
  Open(30);
  buildings->buildingData[building::Mine].isHave = true;
  Mine::Instance().MinerLevel = 1;
  townPanels->OpenBuildingPanel(building::Mine);
  BuildingPanel& mine = *townPanels->BuildingPanels[building::Mine];
  const float before = wallet->mithril;
  for (int miners = 2; miners <= Mine::kMaxMiners; ++miners) {
    Press(mine.rows[0].buy);
    Accept();
    EXPECT_EQ(Mine::Instance().NumMiner, miners);
  }
  EXPECT_EQ(Mine::Instance().outputMithril, 10 * 408);
  EXPECT_EQ(wallet->mithril, before + 408 * (2 + 3 + 4 + 5 + 6 + 7 + 8 + 9 + 10))
      << "each new miner brings the mine's yield of a minute";
  EXPECT_FALSE(mine.rows[0].buy->object->IsActive());
  EXPECT_EQ(Stored().NumMiner, 10);
}

TEST_F(MarketTest, TheMithrilOfferWaitsUntilNoBattleRuns) {
  LoseADay();
  Press(hud->WaveStartBtn);
  Pass(2);
  ASSERT_TRUE(battles->Running());
  EXPECT_FALSE(world->FindByName("MithrilOffer"));
  game->SaveGame();
  EXPECT_EQ(Stored().lastMithPromoDay, 500) << "an offer that was not shown yet stays due after a restart";
  battles->QuitWave();
  Pass(1);
  EXPECT_TRUE(world->FindByName("MithrilOffer"));
}

TEST_F(MarketTest, TheMithrilOfferWaitsUntilTheMarketIsClosed) {
  LoseADay();
  PanelOf<MarketPanel>()->OpenTab(MarketTab::Packages);
  Pass(1);
  EXPECT_FALSE(world->FindByName("MithrilOffer"));
  PanelOf<MarketPanel>()->Back();
  Pass(0.6f);
  engine::Interface::Instance()->BackKey();  // pressed twice, it would close the offer unseen
  Pass(5);
  EXPECT_TRUE(world->FindByName("MithrilOffer"));
}

}  // namespace
}  // namespace drask
