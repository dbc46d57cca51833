#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <set>

#include "engine/storage/AssetPath.h"
#include "game/text/TextFile.h"

using namespace drask;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {
const std::string kTexts = engine::AssetPath("text");

// Numbers that a language writes as a word where English has digits, or the other way round.
const std::set<std::string> kOtherwiseWritten{"zh-hans EventVicReq[0]",
                                              "zh-hans EventVicReq[1]",
                                              "zh-hans AfterClaim",
                                              "zh-hans TutorialTooltip[26]",
                                              "zh-hant SpecialOffer",
                                              "zh-hant SeasonReward",
                                              "zh-hant TutorialTooltip[34]",
                                              "de NotiS2[3]",
                                              "es NotiS2[0]",
                                              "es NotiS2[3]",
                                              "it NotiS2[0]",
                                              "it NotiS2[1]",
                                              "it NotiS2[3]",
                                              "it SeasonReward",
                                              "it ThanksToSeason",
                                              "ko SpecialOffer",
                                              "ko TutorialTooltip[26]",
                                              "ko TutorialTooltip[34]",
                                              "ja MithrilOutput",
                                              "ja GemOutput",
                                              "ja TutorialTooltip[26]",
                                              "ja TutorialTooltip[34]"};

bool IsOnlyOtherwiseWritten(const std::string& fault) {
  constexpr std::string_view kKind = ": numbers differ";
  return fault.ends_with(kKind) && kOtherwiseWritten.contains(fault.substr(0, fault.size() - kKind.size()));
}
}  // namespace

TEST(TextFileTest, EveryTextIdHasAnEnglishText) {
  const TextFile english = TextFile::Load(kTexts + "/en.json").value();
  for (size_t i = 0; i < static_cast<size_t>(TextId::Count); i++) {
    EXPECT_TRUE(english.Has(static_cast<TextId>(i))) << NameOf(static_cast<TextId>(i));
  }
}

// The names of all texts that the source code declares as a TextRef.
std::set<std::string> DeclaredNames() {
  const std::regex name(R"-(\{"(\w+)"\})-");
  std::set<std::string> names;
  for (const auto& file : std::filesystem::recursive_directory_iterator(kTexts + "/../../src")) {
    if (!file.is_regular_file()) continue;
    std::ifstream source(file.path());
    std::string code;
    for (std::string line; std::getline(source, line);) code += line.substr(0, line.find("//")) + " ";
    for (size_t from = 0; (from = code.find("TextRef", from)) != code.npos; ++from) {
      const std::string declared = code.substr(from, code.find_first_of(";()", from) - from);
      for (std::sregex_iterator found(declared.begin(), declared.end(), name), end; found != end; ++found)
        names.insert((*found)[1]);
    }
  }
  return names;
}

TEST(TextFileTest, EveryTextRefHasAnEnglishText) {
  const TextFile english = TextFile::Load(kTexts + "/en.json").value();
  const std::set<std::string> names = DeclaredNames();
  EXPECT_GT(names.size(), 50);
  testing::internal::CaptureStderr();
  for (const std::string& name : names) english.TextNamed(name);
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
}

TEST(TextFileTest, EveryLanguageIsComplete) {
  const TextFile english = TextFile::Load(kTexts + "/en.json").value();
  for (const auto& file : std::filesystem::directory_iterator(kTexts)) {
    if (file.path().extension() != ".json") continue;
    const auto language = TextFile::Load(file.path());
    ASSERT_TRUE(language) << file.path();
    const std::string name = file.path().stem();
    for (const std::string& fault : language->FaultsAgainst(english)) {
      const std::string named = name + " " + fault;
      if (!IsOnlyOtherwiseWritten(named)) ADD_FAILURE() << named;
    }
  }
}

TEST(TextFileTest, TranslationFaultsAreReportedAndMissingTextsFilledIn) {
  const auto english = TextFile(nlohmann::json::parse(R"({"Topic": {
      "Buy": "Purchase", "Sell": "Sell", "Arrow1d": "Damage <color=#B71717>+5%</color>",
      "YouGot": "You got {count} {item}!", "HeroName": {"0": "Mangchi", "1": "Axeye"},
      "SkillDescription": {"0": "{passive} [{value}][%] more"}, "PassiveMark": "<b>(Passive)</b>",
      "OneSubject": "{day} days", "OtherSubject": "Twice?", "NrmDes": "1 hero\n1,500 gems",
      "TutorialDialog": {"0": ["Guide 0: Hello.", "Guide 1: Go."]}}})"));
  const auto german = TextFile(nlohmann::json::parse(R"({"Thema": {
      "Buy": "Kaufen", "Sel": "Verkaufen", "Arrow1d": "Schaden <color=#B71717>+6%",
      "YouGot": "{item}: {anzahl}!", "HeroName": {"0": "Mangchi", "2": "Axeye"},
      "SkillDescription": {"0": "<b>(Passiv)</b> [{value}%] mehr"}, "PassiveMark": "<b>(Passiv)</b>",
      "OneSubject": "Tage", "NrmDes": "Held",
      "TutorialDialog": {"0": ["Hallo."]}}})"));
  EXPECT_THAT(
      german.FaultsAgainst(english),
      UnorderedElementsAre("OneSubject: placeholders differ", "OtherSubject: missing", "Sel: unknown member",
                           "Sell: missing", "Arrow1d: a colour has no end", "Arrow1d: numbers differ",
                           "YouGot: placeholders differ", "NrmDes: numbers differ", "NrmDes: needs 2 lines",
                           "HeroName[1]: missing", "HeroName[2]: unknown index",
                           "TutorialDialog[0]: a line without speaker and portrait"));

  TextFile completed = german;
  completed.CompleteFrom(english);
  EXPECT_EQ(completed.Text(TextId::Buy), "Kaufen");
  EXPECT_EQ(completed.Text(TextId::Sell), "Sell");
  EXPECT_EQ(completed.TextNamed("OtherSubject"), "Twice?");
  EXPECT_THAT(*completed.Find(TextId::HeroName, 1), ElementsAre("Axeye"));
}
