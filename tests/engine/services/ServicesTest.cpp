// The services outside of the game: their desktop versions, and how a test controls them.
#include <thread>

#include "TemporaryFolder.h"
#include "engine/object/World.h"
#include "engine/services/Services.h"

using namespace engine;

namespace {

TEST(AdsTest, OnlyAnAdWatchedToItsEndPays) {
  RewardedAds ads;
  int paid = 0, closed = 0;
  const auto watch = [&](float seconds, bool leave) {
    ads.Load(1);
    ads.Show(
        1, [&] { ++paid; }, [&] { ++closed; });
    ads.Update(seconds);
    if (leave) ads.Close();
  };
  watch(ads.adSeconds - 1, true);
  EXPECT_EQ(paid, 0);
  watch(ads.adSeconds, true);
  EXPECT_EQ(paid, 1);
  EXPECT_EQ(closed, 2);
  EXPECT_FALSE(ads.CanShow(1)) << "an ad is shown only once";
  ads.loadingSucceeds = false;
  ads.Load(1);
  EXPECT_FALSE(ads.CanShow(1));
}

TEST(StoreTest, AConfirmedPurchaseIsGrantedOnce) {
  Store store;
  int granted = 0;
  store.confirm = [](const std::string& product, auto answer) {
    answer(product == "gems");
    answer(true);
  };
  store.Buy("gems", [&] { ++granted; });
  EXPECT_EQ(granted, 1);
  store.Buy("stones", [&] { ++granted; });
  EXPECT_EQ(granted, 1) << "the first answer counts";
}

TEST(GamesServiceTest, TheServiceAnswersInALaterFrameAndKeepsGamesAndScores) {
  TemporaryFolder home;
  World world;
  world.services->ConnectToFilesAndWeb(home.path);
  GamesService& gamesService = world.services->gamesService;
  gamesService.SignIn({});
  EXPECT_FALSE(gamesService.IsSignedIn());
  world.Advance(0.02f);
  ASSERT_TRUE(gamesService.IsSignedIn());

  bool written = false;
  std::string readText;
  gamesService.Write(
      "main", [] { return std::string("day 5"); }, [&](bool ok) { written = ok; });
  gamesService.Read("main",
                    [&](const GamesService::ReadResult& read) { readText = read.text.value_or("nothing"); });
  EXPECT_FALSE(written);
  world.Advance(0.02f);
  EXPECT_EQ(readText, "day 5");
  for (int frame = 0; frame < 1000 && !written; ++frame) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    world.Advance(0.001f);
  }
  EXPECT_TRUE(written);

  gamesService.ReportScore("days", 12);
  gamesService.ReportScore("days", 7);
  EXPECT_EQ(gamesService.BestScore("days"), 12);
  EXPECT_EQ(GamesService(FileStorage(home.path / "account")).BestScore("days"), 12);

  gamesService.allowsRequests = false;
  gamesService.Read("main", [&](const GamesService::ReadResult& read) { written = read.succeeded; });
  world.Advance(0.02f);
  EXPECT_FALSE(written);
}

TEST(WebClientTest, TheTestReplyReplacesTheWebsAnswer) {
  WebClient web;
  std::vector<std::string> replies;
  const auto note = [&](const std::optional<std::string>& text) {
    replies.push_back(text.value_or("failed"));
  };
  web.Get("https://time.example", note);
  web.testReply = [](const std::string& address) { return std::optional("from " + address); };
  web.Get("https://time.example", note);
  EXPECT_TRUE(replies.empty());
  web.Update();
  EXPECT_THAT(replies, testing::ElementsAre("failed", "from https://time.example"));
}

TEST(SystemLanguageTest, LocalesAreMappedToLanguagesOfTheGame) {
  const std::map<std::string, std::string> cases = {{"de_AT.UTF-8", "German"},
                                                    {"zh_CN.UTF-8", "Chinese"},
                                                    {"zh_SG", "Chinese"},
                                                    {"zh_HK.UTF-8", "ChineseTraditional"},
                                                    {"zh_TW", "ChineseTraditional"},
                                                    {"ja_JP.UTF-8", "Japanese"},
                                                    {"ko", "Korean"},
                                                    {"C", "English"},
                                                    {"fr_FR.UTF-8", "English"}};
  for (const auto& [locale, language] : cases) EXPECT_EQ(LanguageOfLocale(locale), language) << locale;
}

TEST(BrowserTest, OnlyWebAddressesAreOpened) {
  for (const char* address : {"file:///etc/passwd", "--help", "", "javascript:1", "; rm -rf ~"})
    EXPECT_FALSE(OpenInBrowser(address)) << address;
}

}  // namespace
