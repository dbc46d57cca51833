#include "game/text/TextFile.h"

#include <fstream>
#include <nlohmann/json.hpp>
#include <regex>
#include <set>

#include "engine/storage/Log.h"
#include "game/text/TextPattern.h"

namespace drask {
namespace {

constexpr std::string_view kNames[] = {
#define TEXT(name) #name,
#include "game/text/LangMembers.inc"
};

const std::string kNoText;

TextFile::Parts PartsOf(const nlohmann::json& value) {
  if (value.is_array()) return value.get<TextFile::Parts>();
  return {value.get<std::string>()};
}

// What every translation must carry, in whatever order: placeholders, colours and highlights. The passive
// mark counts as what it stands for, since a language may write it out.
std::multiset<std::string> MarksOf(const TextFile::Parts& parts, const TextFile& file) {
  static const std::regex mark(R"(\{\w+\}|<[^>]+>)");
  std::multiset<std::string> marks;
  for (std::string part : parts) {
    if (part.find('{') != part.npos) part = FillPattern(part, {{"passive", file.Text(TextId::PassiveMark)}});
    for (std::sregex_iterator it(part.begin(), part.end(), mark), end; it != end; ++it)
      marks.insert(it->str());
  }
  marks.erase("{next}");  // the value after the next point: a language may leave it out
  return marks;
}

}  // namespace

std::optional<DialogLine> DialogLine::Read(const std::string& part) {
  static const std::regex head(R"(^([^:]+) ([0-5]): )");
  std::smatch found;
  if (!std::regex_search(part, found, head)) return std::nullopt;
  return DialogLine{found[1], found[2], found.suffix()};
}

std::string_view NameOf(TextId id) { return kNames[static_cast<size_t>(id)]; }

TextFile::TextFile(const nlohmann::json& topics) {
  for (const auto& [topic, texts] : topics.items()) {
    for (const auto& [name, value] : texts.items()) {
      const auto* known = std::ranges::find(kNames, name);
      if (known == std::end(kNames)) {
        named_[name] = PartsOf(value).front();
        continue;
      }
      Member& member = members_[known - kNames];
      if (!value.is_object()) {
        member.otherwise = PartsOf(value);
        continue;
      }
      for (const auto& [index, text] : value.items()) {
        (index == "else" ? member.otherwise : member.byIndex[std::stoi(index)]) = PartsOf(text);
      }
    }
  }
}

std::optional<TextFile> TextFile::Load(const std::string& path) {
  std::ifstream file(path);
  if (!file) return std::nullopt;
  try {
    return TextFile(nlohmann::json::parse(file));
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}: {}\n", path, error.what());
    return std::nullopt;
  }
}

const TextFile::Parts* TextFile::FindAt(TextId id, int index) const {
  const auto& byIndex = At(id).byIndex;
  const auto found = byIndex.find(index);
  return found == byIndex.end() ? nullptr : &found->second;
}

const TextFile::Parts* TextFile::Find(TextId id, int index) const {
  if (const Parts* parts = FindAt(id, index)) return parts;
  return At(id).otherwise.empty() ? nullptr : &At(id).otherwise;
}

const std::string& TextFile::Text(TextId id) const {
  const Parts& parts = At(id).otherwise;
  return parts.empty() ? kNoText : parts.front();
}

const std::string& TextFile::Named(std::string_view name) const {
  const auto found = named_.find(name);
  if (found != named_.end()) return found->second;
  engine::Log("There is no text \"{}\".", name);
  return kNoText;
}

void TextFile::CompleteFrom(const TextFile& reference) {
  named_.insert(reference.named_.begin(), reference.named_.end());
  for (size_t i = 0; i < members_.size(); i++) {
    if (members_[i].otherwise.empty()) members_[i].otherwise = reference.members_[i].otherwise;
    members_[i].byIndex.insert(reference.members_[i].byIndex.begin(), reference.members_[i].byIndex.end());
  }
}

std::vector<std::string> TextFile::FaultsAgainst(const TextFile& reference) const {
  std::vector<std::string> faults;
  for (const auto& [name, text] : named_)
    if (!reference.named_.contains(name)) faults.push_back(name + ": unknown member");
  for (const auto& [name, text] : reference.named_) {
    const auto mine = named_.find(name);
    if (mine == named_.end()) faults.push_back(name + ": missing");
    else if (MarksOf({mine->second}, *this) != MarksOf({text}, reference))
      faults.push_back(name + ": placeholders or colours differ");
  }

  for (size_t i = 0; i < members_.size(); i++) {
    const auto id = static_cast<TextId>(i);
    const auto compare = [&](const Parts* mine, const Parts& theirs, const std::string& where) {
      const auto report = [&](std::string_view fault) {
        faults.push_back(fmt::format("{}{}: {}", NameOf(id), where, fault));
      };
      if (!mine || mine->empty()) return report("missing");
      if (DialogLine::Read(theirs.front())) {  // a language may tell a dialog in more or fewer lines
        const auto readable = [](const std::string& line) { return DialogLine::Read(line).has_value(); };
        if (!std::ranges::all_of(*mine, readable)) report("a line without speaker and portrait");
        return;
      }
      if (mine->size() != theirs.size()) return report(fmt::format("needs {} parts", theirs.size()));
      if (MarksOf(*mine, *this) != MarksOf(theirs, reference)) report("placeholders or colours differ");
    };
    const Member& wanted = reference.members_[i];
    if (!wanted.otherwise.empty()) compare(&members_[i].otherwise, wanted.otherwise, "");
    for (const auto& [index, parts] : wanted.byIndex)
      compare(FindAt(id, index), parts, fmt::format("[{}]", index));
    for (const auto& [index, parts] : members_[i].byIndex) {
      if (!reference.FindAt(id, index))
        faults.push_back(fmt::format("{}[{}]: unknown index", NameOf(id), index));
    }
  }
  return faults;
}

}  // namespace drask
