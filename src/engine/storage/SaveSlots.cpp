#include "engine/storage/SaveSlots.h"

#include <nlohmann/json.hpp>

namespace engine {
namespace {

// The seal is the object's last member, over all the text before it.
constexpr std::string_view kSeal = ",\"checksum\":\"", kSealEnd = "\"}";

std::string Checksum(std::string_view text) {
  uint64_t sum = 0xcbf29ce484222325;
  for (const char letter : text) sum = (sum ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
  return fmt::format("{:016x}", sum);
}

std::string Sealed(std::string text) {
  if (text.size() < 3) return text;  // an empty object
  text.pop_back();
  const std::string sum = Checksum(text);
  return text.append(kSeal).append(sum).append(kSealEnd);
}

bool IsUntouched(std::string_view text) {
  const size_t seal = text.rfind(kSeal);
  return seal == text.npos ||
         text.substr(seal + kSeal.size()) == Checksum(text.substr(0, seal)) + std::string(kSealEnd);
}

}  // namespace

nlohmann::ordered_json ParseRecord(const std::string& text) {
  using Event = nlohmann::ordered_json::parse_event_t;
  constexpr int kMostNames = 2000;
  std::vector<int> names;  // in the objects around the one that is read, by depth
  const auto isWelcome = [&](int depth, Event event, const nlohmann::ordered_json&) {
    if (event == Event::object_start) {
      names.resize(static_cast<size_t>(depth) + 2);
      names.back() = 0;
    }
    return event != Event::key || ++names[static_cast<size_t>(depth)] <= kMostNames;
  };
  return nlohmann::ordered_json::parse(text, isWelcome, false);
}

SaveSlots::Record SaveSlots::Load(const std::string& identifier, const Check& isRecord,
                                  TextFolder::Patience patience) {
  folder_.Flush();
  if (const auto known = known_.find(identifier); known != known_.end()) return *known->second;
  nlohmann::ordered_json record;
  const auto parse = [&](const std::string& text) {
    if (!IsUntouched(text)) return false;
    record = ParseRecord(text);
    if (record.is_object()) record.erase("checksum");
    return record.is_object() && (!isRecord || isRecord(record));
  };
  if (!folder_.Read(identifier + ".json", parse, patience)) return nullptr;
  const auto found = std::make_shared<const nlohmann::ordered_json>(std::move(record));
  known_[identifier] = std::make_shared<Record>(found);
  return found;
}

SaveSlots::Record SaveSlots::LoadAnew(const std::string& identifier, const Check& isRecord) {
  folder_.Flush();
  known_.erase(identifier);
  return Load(identifier, isRecord, TextFolder::Patience::None);
}

void SaveSlots::Save(const std::string& identifier, Make record, TextFolder::Done done) {
  const auto saved = std::make_shared<Record>();
  const auto before = std::exchange(known_[identifier], saved);
  const auto text = [saved, before, record = std::move(record)] {
    if (before) before->reset();  // taking a big record apart is work as well
    *saved = std::make_shared<const nlohmann::ordered_json>(record());
    return Sealed((*saved)->dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
  };
  folder_.Write(identifier + ".json", text, [this, identifier, saved, done = std::move(done)](bool written) {
    const auto known = known_.find(identifier);
    if (!written && known != known_.end() && known->second == saved)
      known_.erase(known);  // the disk still holds the old one
    if (done) done(written);
  });
}

}  // namespace engine
