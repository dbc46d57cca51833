#include "engine/look/Paint.h"
#include "engine/services/Services.h"
#include "game/core/DraskNames.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Roster.h"
#include "game/items/ItemTables.h"
#include "game/stages/StageTables.h"
#include "game/stats/PlayerStats.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"

using namespace drask;
using testing::HasSubstr;
using testing::Not;

namespace {

struct LangTest : testing::Test {
  engine::World world;

  LangTest() { Lang::ForgetLanguage(); }
  ~LangTest() override { Lang::ForgetLanguage(); }
  const Lang& lang() { return Lang::Get(); }
  engine::Preferences& preferences() { return world.services->preferences; }
};

constexpr int kOutside[] = {-1, kSkillCount, 1025, INT_MIN, INT_MAX};

}  // namespace

TEST_F(LangTest, ALanguageCodeSelectsAndStoresItsLanguage) {
  const std::pair<const char*, LangId> codes[] = {
      {"KR", LangId::KR}, {"ES", LangId::ES}, {"IT", LangId::IT}, {"JP", LangId::JP},
      {"CH", LangId::CH}, {"DE", LangId::GM}, {"EN", LangId::EN}, {"CHT", LangId::CHT},
      {"GM", LangId::EN}, {"de", LangId::EN}, {"", LangId::EN},
  };
  for (const auto& [code, id] : codes) {
    Lang::changeLang(code);
    EXPECT_EQ(lang().Id(), id) << code;
    EXPECT_EQ(preferences().GetInt("Language"), static_cast<int>(id)) << code;
    EXPECT_FALSE(lang().NotEnoughGem().empty()) << code;
  }
}

TEST_F(LangTest, ChineseCharactersAreDrawnInTheStyleOfTheLanguage) {
  using engine::HanStyle;
  for (const auto& [code, style] : {std::pair{"CH", HanStyle::Simplified},
                                    {"KR", HanStyle::Korean},
                                    {"CHT", HanStyle::Traditional},
                                    {"JP", HanStyle::Japanese}}) {
    Lang::changeLang(code);
    EXPECT_EQ(engine::PaintText::hanStyle, style) << code;
  }
}

TEST_F(LangTest, TheSystemsLanguageIsUsedOnlyWithoutAStoredOne) {
  const auto languageFor = [&](int storedLanguage, const char* system) {
    preferences().SetInt("Language", storedLanguage);
    world.services->systemLanguage = system;
    Lang::ForgetLanguage();
    return lang().Id();
  };
  EXPECT_EQ(languageFor(-1, "Korean"), LangId::KR);
  EXPECT_EQ(languageFor(-1, "Chinese"), LangId::CH);
  EXPECT_EQ(languageFor(-1, "ChineseTraditional"), LangId::CHT);
  EXPECT_EQ(languageFor(-1, "French"), LangId::EN);
  EXPECT_EQ(preferences().GetInt("Language"), -1);  // the system's language is not stored
  EXPECT_EQ(languageFor(6, "Korean"), LangId::GM);
  for (int odd : {0, static_cast<int>(LangId::Count), -5})
    EXPECT_EQ(languageFor(odd, "Korean"), LangId::EN) << odd;
  EXPECT_EQ(preferences().GetInt("Language"), -5);
}

TEST_F(LangTest, EveryTextTableIsCompleteAndHasADefaultText) {
  struct Table {
    const std::string& (Lang::*text)(int) const;
    int first, last;
    const char* outside;
  };
  const Table tables[] = {
      {&Lang::PackageName, 0, 4, ""},
      {&Lang::BuildingName, 0, 9, ""},
      {&Lang::TowerName, 0, 10, ""},
      {&Lang::SwordOption, 0, 9, "unknown"},
      {&Lang::BowOption, 0, 9, "unknown"},
      {&Lang::StaffOption, 0, 9, "unknown"},
      {&Lang::HelmOption, 0, 5, "unknown"},
      {&Lang::GloveOption, 0, 5, "unknown"},
      {&Lang::RingOption, 0, 5, "unknown"},
      {&Lang::ItemNameNew, 100, 104, ""},
      {&Lang::ItemNameNew, kFirstRelic, kFirstRelic + kRelics - 1, ""},
      {&Lang::ItemDescriptionNew, 500, 505, ""},
      {&Lang::ItemDescriptionNew, kFirstRelic, kFirstRelic + kRelics - 1, ""},
      {&Lang::ItemOptionNameNew, 0, kOptionKinds - 1, ""},
      {&Lang::HeroName, 0, kHeroKinds - 1, ""},
      {&Lang::HeroStory, 0, kHeroKinds - 1, "Unknown"},
      {&Lang::SkillName, 0, kSkillCount - 1, "undefined"},
      {&Lang::DraskName, 0, enemy::Count - 1, ""},
      {&Lang::DraskCharacteristics, 0, enemy::Count - 1, "null"},
      {&Lang::DraskBossName, 0, boss::Count - 1, "King"},
      {&Lang::RaidTitle, 0, kRaids - 1, ""},
      {&Lang::RaidDescription, 0, kRaids - 1, ""},
      {&Lang::RaidOpenReq, 0, kRaids - 1, ""},
      {&Lang::RaidVicReq, 0, 6, "Destroy Enemy in 3 minutes"},
      {&Lang::RaidAddInfo, 2, 4, ""},
      {&Lang::EventTitle, 0, kEvents - 1, ""},
      {&Lang::EventDescription, 0, kEvents - 1, ""},
      {&Lang::EventOpenReq, 0, kEvents - 1, ""},
      {&Lang::EventVicReq, 0, kEvents - 1, ""},
      {&Lang::EventRewardDesc, 0, kEvents - 1, ""},
      {&Lang::DungeonName, 0, 3, ""},
      {&Lang::DungeonDescription, 0, 3, ""},
      {&Lang::Dg4BossDescription, 0, kDungeonFloors[3] - 1, ""},
      {&Lang::StatueName, 1, 3, "Guardian God Statue"},
      {&Lang::StatisticsSubtitle, 0, 1, ""},
      {&Lang::NotiS2, 0, 5, ""},
  };
  for (const Table& table : tables) {
    const auto text = [&](int index) { return (lang().*table.text)(index); };
    for (int i = table.first; i <= table.last; i++) {
      EXPECT_NE(text(i), table.outside) << text(table.first) << ", index " << i;
      EXPECT_FALSE(text(i).empty()) << text(table.first) << ", index " << i;
    }
    for (int i : kOutside) EXPECT_EQ(text(i), table.outside) << text(table.first) << ", index " << i;
  }
}

TEST_F(LangTest, EveryItemHasItsNameAndItsStory) {
  for (const ItemKind& kind : ItemKinds()) {
    EXPECT_FALSE(lang().ItemNameNew(kind.itemClass).empty()) << kind.itemClass;
    EXPECT_FALSE(lang().ItemDescriptionNew(kind.itemClass).empty()) << kind.itemClass;
  }
}

// In these languages, only the name differs from alert to alert.
TEST_F(LangTest, TheAlertForAMissingBuildingContainsItsName) {
  for (const char* code : {"KR", "JP", "CH", "CHT"}) {
    Lang::changeLang(code);
    const auto beforeName = [&](const std::string& alert, int building) {
      return alert.substr(0, alert.find(lang().BuildingName(building)));
    };
    const std::string start = beforeName(lang().TownAlertSpearmenCamp(), building::SpearCamp);
    EXPECT_EQ(beforeName(lang().TownAlertAdvancedArcherGuild(), building::Archery), start);
    EXPECT_EQ(beforeName(lang().TownAlertMageTower(), building::Mage), start);
    EXPECT_EQ(beforeName(lang().TownAlertCavalryCamp(), building::CavalryCamp), start);
  }
}

TEST_F(LangTest, AMissingTextOrDialogIsReturnedAsNullopt) {
  EXPECT_EQ(lang().ConquerTitle(kConquests), "Coming Soon!");
  EXPECT_TRUE(lang().TutorialTooltip(47) && lang().TutorialTooltip(52) && lang().StatDescription(47));
  EXPECT_FALSE(lang().TutorialTooltip(48));
  for (int i : kOutside) {
    EXPECT_FALSE(lang().ConquerTitle(i) || lang().ConquerDescription(i) || lang().TutorialTooltip(i) ||
                 lang().StatDescription(i) || lang().TutorialDialog(i))
        << i;
  }
  EXPECT_FALSE(lang().ConquerStartDialog(0) || lang().ConquerEndDialog(1));
  for (int stage = 1; stage <= kConquests; stage++) EXPECT_TRUE(lang().ConquerStartDialog(stage)) << stage;
  for (int stage = 2; stage <= kConquests; stage++) EXPECT_TRUE(lang().ConquerEndDialog(stage)) << stage;
}

TEST_F(LangTest, EveryTutorialLineHasASpeakerAPortraitAndAText) {
  for (int number = 0; number <= 28; number++) {
    const auto script = lang().TutorialDialog(number);
    ASSERT_TRUE(script) << number;
    ASSERT_EQ(script->size() % 3, 0);
    for (size_t i = 0; i < script->size(); i += 3) {
      EXPECT_THAT(script->at(i), testing::AnyOf("Guide", "Flinders"));
      EXPECT_LE(std::stoi(script->at(i + 1)), 5);
      EXPECT_GT(script->at(i + 2).size(), 10);
    }
  }
  EXPECT_EQ(lang().TutorialDialog(28)->size(), 9);  // the siege
}

TEST_F(LangTest, LegacyItemTextsDependOnTypeClassAndRareness) {
  EXPECT_EQ(lang().ItemName(1, 2), "Ring");
  EXPECT_EQ(lang().ItemName(2, 0), "");
  EXPECT_EQ(lang().ItemName(0, 10), "");
  EXPECT_EQ(lang().ItemDescription(0, 1, 2), "Ancient elf's magic bow.");
  EXPECT_EQ(lang().ItemDescription(0, 0, 10), "Unknown");
  EXPECT_EQ(lang().TowerStatName(9), (std::vector<std::string>{"Damage", "Atk Speed"}));
  EXPECT_EQ(lang().TowerStatName(-1), std::vector<std::string>{"Unknown"});
}

TEST_F(LangTest, NumbersAndNamesAreFilledIntoTheTexts) {
  EXPECT_EQ(lang().YouGot(150000, lang().Mithril()), "You got 150,000 Mithril!");
  EXPECT_EQ(lang().YouGotTitle(-234567, "X"), "-234,567 X");
  EXPECT_EQ(lang().YouGotEnergy(1, 2, 3, 4), "Energy Ads will appear in 01 days 02:03:04");
  EXPECT_EQ(lang().Day(2), "2days");
  EXPECT_EQ(lang().Day(-5), "-5day");
  EXPECT_EQ(lang().AskPurchaseItemWithGem("{gems}", 300), "Would you like to buy a {gems} for 300 gems?");
  EXPECT_THAT(lang().ConquerOpenDescription(), HasSubstr("to Lv. 50, the"));
}

TEST_F(LangTest, StatAndTowerDescriptionsContainTheirValues) {
  const auto stat = [&](int StatLevels::*field, int index, int level) {
    StatLevels::Instance().*field = level;
    return *lang().StatDescription(index);
  };
  EXPECT_THAT(stat(&StatLevels::MaxCastleHpLv, 13, 4), HasSubstr("<color=#F3C81D>12% > 15%</color>"));
  EXPECT_THAT(stat(&StatLevels::HpRegenLv, 2, 1), HasSubstr(">3% > 6%<"));
  EXPECT_THAT(stat(&StatLevels::CastleDefenseLv, 11, 10), HasSubstr(">20% > 22%<"));
  EXPECT_THAT(stat(&StatLevels::HeroHpLv, 24, 2), HasSubstr(">60 > 90<"));
  EXPECT_THAT(stat(&StatLevels::ItemCostSaveLv, 31, 3), HasSubstr(">1.5% > 2%<"));
  EXPECT_THAT(stat(&StatLevels::TankerHeroCriticalLv, 22, 2), HasSubstr(">0.2% > 0.3%<"));
  EXPECT_THAT(stat(&StatLevels::RangeAtkPercentLv, 44, 10),
              HasSubstr("<color=#F3C81D>1 > </color><color=#F3C81D>1.1%</color>"));
  EXPECT_THAT(stat(&StatLevels::MaxCastleHpLv, 13, PlayerStats()[13].cap), HasSubstr(">600%<"));
  EXPECT_THAT(stat(&StatLevels::RangeAtkPercentLv, 44, PlayerStats()[44].cap), HasSubstr("50%<"));
  EXPECT_THAT(lang().TowerDescription(9, 5), HasSubstr(">20.05%<"));
  EXPECT_THAT(lang().TowerDescription(6, 3), HasSubstr(">+30<"));
  EXPECT_EQ(lang().TowerDescription(11, 1), "");
}

TEST_F(LangTest, SkillDescriptionsContainTheValuesForTheHerosStar) {
  auto& heroes = Roster::Instance().heroDatas;
  heroes = SharedList<HeroData>(std::vector<HeroData>(kHeroKinds));
  heroes[21].star = 2;
  EXPECT_EQ(
      lang().SkillDescription(22, 21),
      "<color=#10a1e2>MP 45</color>  <color=#6AC852>Cooldown 20.0s</color>\n"
      "Casts a blizzard that deals <color=#F3C81D>45</color><color=#F3C81D>%</color> damage per second and "
      "slows enemies by <color=#F3C81D>50</color><color=#F3C81D>%</color>. "
      "(range <color=#F3C81D>120</color>)");
  heroes[0].star = heroes[59].star = 7;
  EXPECT_THAT(lang().SkillDescription(49, 0),
              HasSubstr("some enemies <color=#F3C81D>(min 7, max 10)</color> into"));
  EXPECT_THAT(lang().SkillDescription(74, 59), HasSubstr("Mithril 5000</color>"));
  for (int broken : {-3, 0, 99}) {
    heroes[0].star = broken;
    EXPECT_THAT(lang().SkillDescription(0, 0),
                testing::EndsWith(broken > 0 ? ">250</color><color=#F3C81D>%</color>."
                                             : ">50</color><color=#F3C81D>%</color>."));
  }
  EXPECT_EQ(lang().SkillDescription(kSkillCount, -1), fmt::format("Unknown Skill: {}", kSkillCount));
  EXPECT_EQ(lang().SkillDescription(5, -1), "Unknown Hero: -1");
  EXPECT_EQ(lang().SkillDescription(5, kHeroKinds), fmt::format("Unknown Hero: {}", kHeroKinds));
}

// A description may not contain a value that the skill leaves at zero, as in "deals 0% damage".
TEST_F(LangTest, NoSkillDescriptionContainsAZeroValue) {
  HeroData hero;
  for (hero.star = 1; hero.star <= kMaxStar; hero.star++) {
    Roster::Instance().heroDatas = {hero};
    for (int id = 0; id < kSkillCount; id++) {
      EXPECT_FALSE(lang().SkillDescription(id, 0).empty()) << id;
      EXPECT_THAT(lang().SkillDescription(id, 0), Not(HasSubstr(">0<"))) << id;
      EXPECT_THAT(lang().SkillDescription(id, 0), Not(HasSubstr("{"))) << id;
    }
  }
}
