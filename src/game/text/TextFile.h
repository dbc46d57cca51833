// One language's texts as its translators write them: a JSON file of named entries, grouped by topic. An
// entry has one text, or a text for each index; the text under "else" is for all other indexes. Instead of a
// single text, there may be a list of texts, such as the lines of a dialog.
#pragma once

#include <nlohmann/json_fwd.hpp>

namespace drask {

// The entries that LangMembers.inc lists.
enum class TextId {
#define TEXT(name) name,
#include "game/text/LangMembers.inc"
  Count
};

std::string_view NameOf(TextId id);

// A line of a dialog, written "Guide 4: Well done." with the number of the speaker's portrait.
struct DialogLine {
  std::string speaker;
  std::string portrait;
  std::string line;

  static std::optional<DialogLine> Read(const std::string& text);
};

class TextFile {
 public:
  using TextList = std::vector<std::string>;  // the texts at one index, mostly a single one

  TextFile() = default;
  explicit TextFile(const nlohmann::json& topics);
  // No texts when the file cannot be read.
  static std::optional<TextFile> Load(const std::string& path);

  // The entry's texts at an index, else those under "else", else none.
  const TextList* Find(TextId id, int index) const;
  const TextList* FindAt(TextId id, int index) const;  // without those under "else"
  const std::string& Text(TextId id) const;
  // A text that LangMembers.inc does not list. If there is none with this name, logs a message and returns
  // `name`.
  const std::string& TextNamed(std::string_view name) const;
  bool Has(TextId id) const { return !EntryOf(id).defaultTexts.empty() || !EntryOf(id).byIndex.empty(); }

  // Copies every entry and every index that this file lacks from `reference`, the English texts.
  void CompleteFrom(const TextFile& reference);

  // What a translator still has to mend, each beginning with the entry's name: missing or unknown entries and
  // indexes, placeholders, numbers or line counts that differ from the reference, unclosed tags, missing
  // speakers.
  std::vector<std::string> FaultsAgainst(const TextFile& reference) const;

 private:
  struct Entry {
    TextList defaultTexts;  // the text under "else", or of an entry without indexes
    std::unordered_map<int, TextList> byIndex;
  };

  void Read(const std::string& name, const nlohmann::json& value);
  const Entry& EntryOf(TextId id) const { return entries_[static_cast<size_t>(id)]; }

  std::array<Entry, static_cast<size_t>(TextId::Count)> entries_;
  std::map<std::string, std::string, std::less<>> unlistedTexts_;  // texts that LangMembers.inc does not list
};

}  // namespace drask
