#include "game/text/Lang.h"

using namespace drask;

namespace {

struct LangTest : testing::Test {
  LangSources before = Lang::sources;
  int stored = -1;

  LangTest() {
    Lang::sources.storeLanguage = [this](int id) { stored = id; };
    Lang::changeLang("EN");
  }
  ~LangTest() override {
    Lang::sources = before;
    Lang::changeLang("EN");
  }
};

}  // namespace

TEST_F(LangTest, TheCodeOfTheOptionPanelChoosesAndStoresTheLanguage) {
  const std::pair<const char*, LangId> codes[] = {
      {"KR", LangId::KR}, {"ES", LangId::ES}, {"IT", LangId::IT},   {"JP", LangId::JP},
      {"CH", LangId::CH}, {"DE", LangId::GM}, {"CHT", LangId::CHT}, {"EN", LangId::EN},
      {"GM", LangId::EN}, {"de", LangId::EN}, {"", LangId::EN},
  };
  for (const auto& [code, id] : codes) {
    Lang::changeLang(code);
    EXPECT_EQ(Lang::Get().Id(), id) << code;
    EXPECT_EQ(stored, static_cast<int>(id)) << code;
    EXPECT_FALSE(Lang::Get().NotEnoughGem().empty()) << code;
  }
}

TEST_F(LangTest, NumbersAndNamesStandInTheirSentences) {
  const Lang& lang = Lang::Get();
  EXPECT_EQ(lang.YouGot(150000, lang.Mithril()), "You got 150,000 Mithril!");
  EXPECT_EQ(lang.YouGotTitle(-1234567, "X"), "-1,234,567 X");
  EXPECT_EQ(lang.YouGotEnergy(1, 2, 3, 4), "Energy Ads will appear in 01 days 02:03:04");
  EXPECT_EQ(lang.Day(2), "2days");
  EXPECT_EQ(lang.Day(-5), "-5day");
  EXPECT_EQ(lang.AskPurchaseItemWithGem(lang.BundleBox(), 300),
            "Would you like to buy Bundle Box with 300gems?");
}
