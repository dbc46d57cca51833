// Every text that the player reads, in the current language: Lang::Get().NotEnoughGem(), HeroName(3). Don't
// store these texts; get them each time they are shown, because the language may have changed.
#pragma once

#include "game/text/TextFile.h"
#include "game/text/TextPattern.h"

namespace drask {

// The languages, numbered as the preference "Language" stores them. GM is German; CH and CHT are Chinese with
// simplified and with traditional characters.
enum class LangId { EN, KR, ES, IT, JP, CH, GM, CHT, Count };

class Lang {
 public:
  static const Lang& Get();
  // The texts in the system's language, whatever the player has chosen: for the scenes before the play scene.
  static const Lang& OfSystem();
  // "EN", "KR", "ES", "IT", "JP", "CH", "DE" or "CHT"; any other code means English.
  static void changeLang(std::string_view code);
  // Switches to the given texts, which no player can choose, to test the labels.
  static void UseTestTexts(TextFile texts);
  // Whether the language has a readable text file. If not, its texts are English and its button is hidden.
  static bool HasTexts(LangId id);
  // The next Get reads the preference and the system's language again, as at the program's start.
  static void ForgetLanguage();

  LangId Id() const { return id_; }
  const std::string& TextNamed(std::string_view name) const { return texts_.TextNamed(name); }  // for TextRef

#define TEXT(name) \
  const std::string& name() const { return texts_.Text(TextId::name); }
#define TABLE(name) \
  const std::string& name(int index) const { return Row(TextId::name, index); }
#define OPTIONAL(name) \
  std::optional<std::string> name(int index) const { return OptionalRow(TextId::name, index); }
#define SCRIPT(name) \
  std::optional<std::vector<std::string>> name(int number) const { return Dialog(TextId::name, number); }
#define COMPOSED(name)
#include "game/text/LangMembers.inc"

  // The texts that LangMembers.inc calls COMPOSED: each fills a pattern with its parameters.
  std::string Day(int day) const;
  std::string SurvivalDay(int day) const;
  std::string CastleLevelLimit(int num) const;
  std::string Tickets(int num) const;
  std::string YouGot(int num, std::string_view item) const;
  std::string YouGotTitle(int num, std::string_view item) const;
  std::string YouGotEnergy(int days, int hours, int minutes, int seconds) const;
  std::string YouGotEnergyMinutes(int minutes, int seconds) const;
  std::string AfterClaimSeconds(std::string_view time) const;
  std::string RemainTimeText(std::string_view time) const;
  std::string RemainTimeLuckyBoxText(std::string_view time) const;
  std::string RemainTimeQuestText(std::string_view time) const;
  std::string AskPurchaseItem(std::string_view itemName, std::string_view price) const;
  std::string AskPurchaseItemWithGem(std::string_view itemName, int gemPrice) const;
  std::string PurchaseSuccessContent(std::string_view item) const;
  std::string BuyTowerTitle(std::string_view towerName) const;
  std::string BuyTowerContent(std::string_view towerName) const;
  std::string SummonHeroComplete(std::string_view heroName) const;

  const std::string& ItemName(int itemType, int itemClass) const;
  const std::string& ItemDescription(int itemType, int itemClass, int rareness) const;
  std::vector<std::string> TowerStatName(int towerIdx) const;
  std::string TowerDescription(int idx, int level) const;

  // Defined in the files of their topics: game/core/Unlocks.cpp, game/stats/PlayerStats.cpp,
  // game/skills/SkillTexts.cpp.
  std::string ConquerOpenDescription() const;
  std::optional<std::string> StatDescription(int statIdx) const;
  std::string SkillDescription(int skillIdx, int heroIdx) const;

  static std::string BoldString(std::string_view text) { return drask::BoldString(text); }
  static std::string ManaString(int cost, float coolTime);

 private:
  Lang(LangId id, TextFile texts) : id_(id), texts_(std::move(texts)) {}
  static const Lang& ForLanguage(LangId id);
  static std::unique_ptr<Lang> Read(LangId id);

  const std::string& Row(TextId id, int index) const;
  std::optional<std::string> OptionalRow(TextId id, int index) const;
  // Three strings for each line of the dialog: speaker, portrait, text.
  std::optional<std::vector<std::string>> Dialog(TextId id, int number) const;
  std::string Fill(TextId id, std::initializer_list<NamedValue> values) const;

  LangId id_;
  TextFile texts_;
};

}  // namespace drask
