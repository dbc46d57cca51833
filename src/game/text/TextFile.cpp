#include "game/text/TextFile.h"

#include <fmt/ranges.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <set>

#include "engine/storage/Log.h"
#include "game/text/TextPattern.h"

namespace drask {
namespace {

constexpr std::string_view kListedNames[] = {
#define TEXT(name) #name,
#include "game/text/LangMembers.inc"
};

const std::string kNoText;

TextFile::TextList TextListOf(const nlohmann::json& value) {
  if (value.is_array()) return value.get<TextFile::TextList>();
  return {value.get<std::string>()};
}

std::string Joined(const TextFile::TextList& texts) { return fmt::format("{}", fmt::join(texts, "\n")); }

std::multiset<std::string> FindAll(const std::string& text, const std::regex& pattern) {
  std::multiset<std::string> matches;
  for (std::sregex_iterator it(text.begin(), text.end(), pattern), end; it != end; ++it)
    matches.insert(it->str());
  return matches;
}

std::string WithoutTags(const std::string& text) {
  static const std::regex tag("<[^>]+>");
  return std::regex_replace(text, tag, "");
}

// All placeholders of a text, in any order. {passive} doesn't count: some translations write out its text.
std::multiset<std::string> PlaceholdersOf(const std::string& text) {
  static const std::regex placeholder(R"(\{\w+\})");
  std::multiset<std::string> placeholders = FindAll(text, placeholder);
  placeholders.erase("{passive}");
  return placeholders;
}

std::multiset<std::string> NumbersOf(const std::string& text) {
  static const std::regex number(R"(\d+(,\d{3})*(\.\d+)?)"), comma(",");
  std::multiset<std::string> numbers;
  for (const std::string& digits : FindAll(WithoutTags(text), number))
    numbers.insert(std::regex_replace(digits, comma, ""));
  return numbers;
}

// Counts tags, such as <b>, and square brackets, which mark highlighted text.
bool ClosesItsTags(const std::string& text) {
  static const std::regex opening("<(b|color=|size=)[^>]*>"), closing("</(b|color|size)>");
  return FindAll(text, opening).size() == FindAll(text, closing).size() &&
         std::ranges::count(text, '[') == std::ranges::count(text, ']');
}

// Texts that list one thing in each line, such as a box's contents: translations need as many lines.
bool NeedsSameLineCount(TextId id) {
  constexpr TextId kLists[] = {TextId::NrmDes,        TextId::UnqDes,          TextId::LgdDes,
                               TextId::NrmDes2,       TextId::UnqDes2,         TextId::LgdDes2,
                               TextId::TransmutedTip, TextId::MythicFusionTip, TextId::JokerTooltip};
  return std::ranges::find(kLists, id) != std::end(kLists);
}

// What differs between a text and the one that it translates.
std::vector<std::string> Differences(const std::string& translation, const std::string& original) {
  std::vector<std::string> faults;
  if (PlaceholdersOf(translation) != PlaceholdersOf(original)) faults.push_back("placeholders differ");
  if (!ClosesItsTags(translation)) faults.push_back("a colour has no end");  // or another tag, or a bracket
  if (NumbersOf(translation) != NumbersOf(original)) faults.push_back("numbers differ");
  return faults;
}

}  // namespace

std::optional<DialogLine> DialogLine::Read(const std::string& text) {
  static const std::regex speakerPrefix(R"(^([^:]+) ([0-5]): )");
  std::smatch match;
  if (!std::regex_search(text, match, speakerPrefix)) return std::nullopt;
  return DialogLine{match[1], match[2], match.suffix()};
}

std::string_view NameOf(TextId id) { return kListedNames[static_cast<size_t>(id)]; }

TextFile::TextFile(const nlohmann::json& topics) {
  for (const auto& [topic, texts] : topics.items()) {
    for (const auto& [name, value] : texts.items()) {
      try {
        Read(name, value);
      } catch (const std::exception&) {
        throw std::runtime_error(fmt::format("\"{}\" is neither a text nor texts by number", name));
      }
    }
  }
}

// An empty list is a missing text.
void TextFile::Read(const std::string& name, const nlohmann::json& value) {
  const auto* nameRow = std::ranges::find(kListedNames, name);
  if (nameRow == std::end(kListedNames)) {
    if (TextList texts = TextListOf(value); !texts.empty()) unlistedTexts_[name] = std::move(texts.front());
    return;
  }
  Entry& entry = entries_[nameRow - kListedNames];
  if (!value.is_object()) {
    entry.defaultTexts = TextListOf(value);
    return;
  }
  for (const auto& [index, valueAtIndex] : value.items()) {
    TextList texts = TextListOf(valueAtIndex);
    if (index == "else") entry.defaultTexts = std::move(texts);
    else if (!texts.empty()) entry.byIndex[std::stoi(index)] = std::move(texts);
  }
}

std::optional<TextFile> TextFile::Load(const std::string& path) {
  std::ifstream file(path);
  if (!file) return std::nullopt;
  try {
    return TextFile(nlohmann::json::parse(file));
  } catch (const std::exception& error) {
    engine::Log("{}: {}", path, error.what());
    return std::nullopt;
  }
}

const TextFile::TextList* TextFile::FindAt(TextId id, int index) const {
  const auto& byIndex = EntryOf(id).byIndex;
  const auto found = byIndex.find(index);
  return found == byIndex.end() ? nullptr : &found->second;
}

const TextFile::TextList* TextFile::Find(TextId id, int index) const {
  if (const TextList* texts = FindAt(id, index)) return texts;
  return EntryOf(id).defaultTexts.empty() ? nullptr : &EntryOf(id).defaultTexts;
}

const std::string& TextFile::Text(TextId id) const {
  const TextList& texts = EntryOf(id).defaultTexts;
  return texts.empty() ? kNoText : texts.front();
}

const std::string& TextFile::TextNamed(std::string_view name) const {
  const auto found = unlistedTexts_.find(name);
  if (found != unlistedTexts_.end()) return found->second;
  engine::Log("There is no text \"{}\".", name);
  static std::set<std::string, std::less<>> missing;
  return *missing.emplace(name).first;
}

void TextFile::CompleteFrom(const TextFile& reference) {
  unlistedTexts_.insert(reference.unlistedTexts_.begin(), reference.unlistedTexts_.end());
  for (size_t i = 0; i < entries_.size(); i++) {
    if (entries_[i].defaultTexts.empty()) entries_[i].defaultTexts = reference.entries_[i].defaultTexts;
    entries_[i].byIndex.insert(reference.entries_[i].byIndex.begin(), reference.entries_[i].byIndex.end());
  }
}

std::vector<std::string> TextFile::FaultsAgainst(const TextFile& reference) const {
  std::vector<std::string> faults;
  // "Member" is JSON's word for a named entry.
  for (const auto& [name, text] : unlistedTexts_)
    if (!reference.unlistedTexts_.contains(name)) faults.push_back(name + ": unknown member");
  for (const auto& [name, text] : reference.unlistedTexts_) {
    const auto translation = unlistedTexts_.find(name);
    if (translation == unlistedTexts_.end()) {
      faults.push_back(name + ": missing");
      continue;
    }
    for (const std::string& fault : Differences(translation->second, text))
      faults.push_back(name + ": " + fault);
  }

  for (size_t i = 0; i < entries_.size(); i++) {
    const auto id = static_cast<TextId>(i);
    const auto compare = [&](const TextList* translation, const TextList& original,
                             const std::string& indexText) {
      const auto report = [&](std::string_view fault) {
        faults.push_back(fmt::format("{}{}: {}", NameOf(id), indexText, fault));
      };
      if (!translation || translation->empty()) return report("missing");
      if (DialogLine::Read(original.front())) {  // a translated dialog may have more or fewer lines
        const auto readable = [](const std::string& line) { return DialogLine::Read(line).has_value(); };
        if (!std::ranges::all_of(*translation, readable)) report("a line without speaker and portrait");
        return;
      }
      // A translated list needs as many texts as the original.
      if (translation->size() != original.size())
        return report(fmt::format("needs {} parts", original.size()));
      for (const std::string& fault : Differences(Joined(*translation), Joined(original))) report(fault);
      const auto lines = std::ranges::count(original.front(), '\n');
      if (NeedsSameLineCount(id) && std::ranges::count(translation->front(), '\n') != lines)
        report(fmt::format("needs {} lines", lines + 1));
    };
    const Entry& originalEntry = reference.entries_[i];
    if (!originalEntry.defaultTexts.empty())
      compare(&entries_[i].defaultTexts, originalEntry.defaultTexts, "");
    for (const auto& [index, texts] : originalEntry.byIndex)
      compare(FindAt(id, index), texts, fmt::format("[{}]", index));
    for (const auto& [index, texts] : entries_[i].byIndex) {
      if (!reference.FindAt(id, index))
        faults.push_back(fmt::format("{}[{}]: unknown index", NameOf(id), index));
    }
  }
  return faults;
}

}  // namespace drask
