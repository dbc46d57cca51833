#include "engine/object/Tag.h"

namespace engine {
namespace {

struct TagTable {
  std::deque<std::string> names{""};
  std::unordered_map<std::string_view, uint16_t> ids{{names.front(), 0}};
};

TagTable& AllTags() {
  static TagTable table;
  return table;
}

}  // namespace

Tag::Tag(std::string_view name) {
  TagTable& table = AllTags();
  const auto found = table.ids.find(name);
  if (found != table.ids.end()) {
    id_ = found->second;
    return;
  }
  id_ = static_cast<uint16_t>(table.names.size());
  table.ids.emplace(table.names.emplace_back(name), id_);
}

const std::string& Tag::Name() const { return AllTags().names[id_]; }

}  // namespace engine
