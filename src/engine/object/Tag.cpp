#include "engine/object/Tag.h"

namespace engine {
namespace {

struct Words {
  std::deque<std::string> names{""};
  std::unordered_map<std::string_view, uint16_t> ids{{names.front(), 0}};
};

Words& AllWords() {
  static Words words;
  return words;
}

}  // namespace

Tag::Tag(std::string_view name) {
  Words& words = AllWords();
  const auto found = words.ids.find(name);
  if (found != words.ids.end()) {
    id_ = found->second;
    return;
  }
  id_ = static_cast<uint16_t>(words.names.size());
  words.ids.emplace(words.names.emplace_back(name), id_);
}

const std::string& Tag::Name() const { return AllWords().names[id_]; }

}  // namespace engine
