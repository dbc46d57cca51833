#include "game/text/Lang.h"

#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "engine/storage/AssetPath.h"
#include "engine/ui/Interface.h"

namespace drask {
namespace {

struct LanguageRow {
  std::string_view code;
  std::string_view systemLanguage;
  const char* file;
  engine::HanStyle han = engine::HanStyle::Japanese;  // the form of Chinese characters
};

// In the order of LangId. The system reports mainland Chinese as "Chinese".
constexpr LanguageRow kLanguages[] = {
    {"EN", "English", "en"},  {"KR", "Korean", "ko", engine::HanStyle::Korean},
    {"ES", "Spanish", "es"},  {"IT", "Italian", "it"},
    {"JP", "Japanese", "ja"}, {"CH", "Chinese", "zh-hans", engine::HanStyle::Simplified},
    {"DE", "German", "de"},   {"CHT", "ChineseTraditional", "zh-hant", engine::HanStyle::Traditional},
};
static_assert(std::size(kLanguages) == static_cast<size_t>(LangId::Count));

const Lang* currentLang = nullptr;

void ApplyLanguage(const Lang& lang) {
  currentLang = &lang;
  engine::PaintText::hanStyle = kLanguages[static_cast<size_t>(lang.Id())].han;
  engine::Interface::RemeasureTexts();
}

std::filesystem::path PathOf(LangId id) {
  return engine::AssetPath(fmt::format("text/{}.json", kLanguages[static_cast<int>(id)].file));
}

// Also true on a disk error, so that the file is read and the error reported.
bool HasFile(LangId id) {
  std::error_code error;
  return std::filesystem::exists(PathOf(id), error) || error;
}

LangId LanguageBy(std::string_view LanguageRow::*column, std::string_view value) {
  const auto row = std::ranges::find(kLanguages, value, column);
  return row == std::end(kLanguages) ? LangId::EN : static_cast<LangId>(row - kLanguages);
}

const std::string kPreference = "Language";

LangId SystemLanguage() {
  return LanguageBy(&LanguageRow::systemLanguage, engine::World::Current().services->systemLanguage);
}

LangId ChosenLanguage() {
  if (!engine::World::Exists()) return LangId::EN;
  const engine::Services& services = *engine::World::Current().services;
  const int stored = services.preferences.GetInt(kPreference, -1);
  if (stored == -1) return SystemLanguage();
  return stored > 0 && stored < static_cast<int>(LangId::Count) ? static_cast<LangId>(stored) : LangId::EN;
}

}  // namespace

const Lang& Lang::Get() {
  if (!currentLang) ApplyLanguage(ForLanguage(ChosenLanguage()));
  return *currentLang;
}

const Lang& Lang::OfSystem() {
  ApplyLanguage(ForLanguage(SystemLanguage()));  // also sets the form of Chinese characters
  return *std::exchange(currentLang, nullptr);   // the next Get uses the player's language again
}

void Lang::UseTestTexts(TextFile texts) {
  static std::vector<std::unique_ptr<Lang>> testLangs;  // never freed, like those of ForLanguage
  texts.CompleteFrom(ForLanguage(LangId::EN).texts_);
  testLangs.emplace_back(new Lang(LangId::EN, std::move(texts)));
  ApplyLanguage(*testLangs.back());
}

void Lang::changeLang(std::string_view code) {
  const LangId id = LanguageBy(&LanguageRow::code, code);
  ApplyLanguage(ForLanguage(id));
  if (engine::World::Exists()) {
    engine::World::Current().services->preferences.SetInt(kPreference, static_cast<int>(id));
  }
}

void Lang::ForgetLanguage() { currentLang = nullptr; }

// The Lang of an unreadable file has the id EN.
bool Lang::HasTexts(LangId id) { return HasFile(id) && ForLanguage(id).Id() == id; }

// Never freed: callers may hold references to the texts while the language changes.
const Lang& Lang::ForLanguage(LangId id) {
  static std::array<std::unique_ptr<Lang>, static_cast<size_t>(LangId::Count)> langs;
  auto& lang = langs[static_cast<size_t>(id)];
  if (!lang) lang = Read(id);
  return *lang;
}

std::unique_ptr<Lang> Lang::Read(LangId id) {
  const bool hasFile = HasFile(id);
  std::optional<TextFile> texts = hasFile ? TextFile::Load(PathOf(id)) : std::nullopt;
  const LangId usedId = hasFile && !texts ? LangId::EN : id;  // tells HasTexts that the file is unreadable
  std::unique_ptr<Lang> lang(new Lang(usedId, std::move(texts).value_or(TextFile())));
  if (id != LangId::EN) lang->texts_.CompleteFrom(ForLanguage(LangId::EN).texts_);
  return lang;
}

const std::string& Lang::Row(TextId id, int index) const {
  const TextFile::TextList* textsAtIndex = texts_.Find(id, index);
  return textsAtIndex ? textsAtIndex->front() : texts_.Text(id);
}

std::optional<std::string> Lang::OptionalRow(TextId id, int index) const {
  const TextFile::TextList* textsAtIndex = texts_.Find(id, index);
  return textsAtIndex ? std::optional(textsAtIndex->front()) : std::nullopt;
}

std::optional<std::vector<std::string>> Lang::Dialog(TextId id, int number) const {
  const TextFile::TextList* lines = texts_.Find(id, number);
  if (!lines) return std::nullopt;
  std::vector<std::string> script;
  for (const std::string& text : *lines) {
    if (const auto line = DialogLine::Read(text)) {
      script.insert(script.end(), {line->speaker, line->portrait, line->line});
    }
  }
  return script;
}

std::string Lang::Fill(TextId id, std::initializer_list<NamedValue> values) const {
  return FillPattern(texts_.Text(id), values);
}

std::string Lang::Day(int day) const {
  return Fill(day > 1 ? TextId::DayPlural : TextId::Day, {{"days", std::to_string(day)}});
}

std::string Lang::SurvivalDay(int day) const {
  return Fill(TextId::SurvivalDay, {{"day", std::to_string(day)}});
}

std::string Lang::CastleLevelLimit(int num) const {
  return Fill(TextId::CastleLevelLimit, {{"level", std::to_string(num)}});
}

std::string Lang::Tickets(int num) const { return Fill(TextId::Tickets, {{"count", std::to_string(num)}}); }

std::string Lang::YouGot(int num, std::string_view item) const {
  return Fill(TextId::YouGot, {{"count", GroupedNumber(num)}, {"item", std::string(item)}});
}

std::string Lang::YouGotTitle(int num, std::string_view item) const {
  return Fill(TextId::YouGotTitle, {{"count", GroupedNumber(num)}, {"item", std::string(item)}});
}

std::string Lang::YouGotEnergy(int days, int hours, int minutes, int seconds) const {
  return Fill(TextId::YouGotEnergy, {{"days", TwoDigits(days)},
                                     {"hours", TwoDigits(hours)},
                                     {"minutes", TwoDigits(minutes)},
                                     {"seconds", TwoDigits(seconds)}});
}

std::string Lang::YouGotEnergyMinutes(int minutes, int seconds) const {
  return Fill(TextId::YouGotEnergyMinutes,
              {{"minutes", TwoDigits(minutes)}, {"seconds", TwoDigits(seconds)}});
}

std::string Lang::AfterClaimSeconds(std::string_view time) const {
  return Fill(TextId::AfterClaimSeconds, {{"time", std::string(time)}});
}

std::string Lang::RemainTimeText(std::string_view time) const {
  return Fill(TextId::RemainTimeText, {{"time", std::string(time)}});
}

std::string Lang::RemainTimeLuckyBoxText(std::string_view time) const {
  return Fill(TextId::RemainTimeLuckyBoxText, {{"time", std::string(time)}});
}

std::string Lang::RemainTimeQuestText(std::string_view time) const {
  return Fill(TextId::RemainTimeQuestText, {{"time", std::string(time)}});
}

std::string Lang::AskPurchaseItem(std::string_view itemName, std::string_view price) const {
  return Fill(TextId::AskPurchaseItem, {{"item", std::string(itemName)}, {"price", std::string(price)}});
}

std::string Lang::AskPurchaseItemWithGem(std::string_view itemName, int gemPrice) const {
  return Fill(TextId::AskPurchaseItemWithGem,
              {{"item", std::string(itemName)}, {"gems", std::to_string(gemPrice)}});
}

std::string Lang::PurchaseSuccessContent(std::string_view item) const {
  return Fill(TextId::PurchaseSuccessContent, {{"item", std::string(item)}});
}

std::string Lang::BuyTowerTitle(std::string_view towerName) const {
  return Fill(TextId::BuyTowerTitle, {{"tower", std::string(towerName)}});
}

std::string Lang::BuyTowerContent(std::string_view towerName) const {
  return Fill(TextId::BuyTowerContent, {{"tower", std::string(towerName)}});
}

std::string Lang::SummonHeroComplete(std::string_view heroName) const {
  return Fill(TextId::SummonHeroComplete, {{"hero", std::string(heroName)}});
}

// Only for legacy items, whose classes are 0 to 2: see kLegacyClassLimit. The digits of a text's index are
// type and class; for a description, rareness follows.
const std::string& Lang::ItemName(int itemType, int itemClass) const {
  const bool isKnown = itemType >= 0 && itemType <= 1 && itemClass >= 0 && itemClass <= 2;
  return Row(TextId::ItemName, isKnown ? itemType * 10 + itemClass : -1);
}

const std::string& Lang::ItemDescription(int itemType, int itemClass, int rareness) const {
  const bool isKnown =
      itemType >= 0 && itemType <= 1 && itemClass >= 0 && itemClass <= 2 && rareness >= 0 && rareness <= 2;
  return Row(TextId::ItemDescription, isKnown ? itemType * 100 + itemClass * 10 + rareness : -1);
}

std::vector<std::string> Lang::TowerStatName(int towerIdx) const {
  const TextFile::TextList* captions = texts_.Find(TextId::TowerStatName, towerIdx);
  return captions ? *captions : std::vector<std::string>();
}

std::string Lang::TowerDescription(int idx, int level) const {
  std::string value = std::to_string(level);
  if (idx == 6) value = std::to_string(10 * level);       // armor of the tankers
  if (idx == 9) value = PlainNumber(20 + 0.01f * level);  // percent: chance to remove an enemy
  return FillPattern(Row(TextId::TowerDescription, idx), {{"value", value}});
}

}  // namespace drask
