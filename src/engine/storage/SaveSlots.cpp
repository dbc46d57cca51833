#include "engine/storage/SaveSlots.h"

#include <nlohmann/json.hpp>

namespace engine {

SaveSlots::Record SaveSlots::Load(const std::string& identifier) {
  if (const auto known = known_.find(identifier); known != known_.end()) return known->second;
  nlohmann::ordered_json record;
  const auto parse = [&](const std::string& text) {
    record = nlohmann::ordered_json::parse(text, nullptr, false);
    return record.is_object();
  };
  if (!folder_.Read(identifier + ".json", parse)) return nullptr;
  return known_[identifier] = std::make_shared<const nlohmann::ordered_json>(std::move(record));
}

void SaveSlots::Save(const std::string& identifier, nlohmann::ordered_json record, TextFolder::Done done) {
  const Record saved = known_[identifier] = std::make_shared<const nlohmann::ordered_json>(std::move(record));
  const auto text = [saved] { return saved->dump(-1, ' ', false, nlohmann::json::error_handler_t::replace); };
  folder_.Write(identifier + ".json", text, [this, identifier, saved, done = std::move(done)](bool written) {
    if (!written && known_[identifier] == saved)
      known_.erase(identifier);  // the disk still holds the old one
    if (done) done(written);
  });
}

}  // namespace engine
