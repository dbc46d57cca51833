// One language's texts as its translators write them: a JSON file of named texts ("members"), grouped by
// topic. A member has one text, or a text for each index; the text under "else" is for all other indexes. A
// text of several parts is written as a list.
#pragma once

#include <nlohmann/json_fwd.hpp>

namespace drask {

// The members that every translation needs, as listed in LangMembers.inc.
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

  static std::optional<DialogLine> Read(const std::string& part);
};

class TextFile {
 public:
  using Parts = std::vector<std::string>;

  TextFile() = default;
  explicit TextFile(const nlohmann::json& topics);
  // No texts when the file cannot be read.
  static std::optional<TextFile> Load(const std::string& path);

  // The member's parts at an index, else those under "else", else none.
  const Parts* Find(TextId id, int index) const;
  const Parts* FindAt(TextId id, int index) const;  // without those under "else"
  const std::string& Text(TextId id) const;
  // A text that LangMembers.inc does not list. If English lacks it, too, this logs a message and returns
  // `name`.
  const std::string& TextNamed(std::string_view name) const;
  bool Has(TextId id) const { return !MemberOf(id).defaultParts.empty() || !MemberOf(id).byIndex.empty(); }

  // Copies from the reference every member and every index that this file lacks.
  void CompleteFrom(const TextFile& reference);

  // What a translator still has to mend, each beginning with the member's name: members and indexes that are
  // missing or unknown, and placeholders, numbers, colours or speakers that differ from the reference.
  std::vector<std::string> FaultsAgainst(const TextFile& reference) const;

 private:
  struct Member {
    Parts defaultParts;  // the text under "else", or of a member without indexes
    std::unordered_map<int, Parts> byIndex;
  };

  void Read(const std::string& name, const nlohmann::json& value);
  const Member& MemberOf(TextId id) const { return members_[static_cast<size_t>(id)]; }

  std::array<Member, static_cast<size_t>(TextId::Count)> members_;
  std::map<std::string, std::string, std::less<>> unlistedTexts_;  // texts that LangMembers.inc does not list
};

}  // namespace drask
