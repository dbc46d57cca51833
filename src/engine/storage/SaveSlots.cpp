#include "engine/storage/SaveSlots.h"

#include <nlohmann/json.hpp>

namespace engine {
namespace {

// The checksum is the object's last member, and covers all the text before it.
constexpr std::string_view kChecksumStart = ",\"checksum\":\"", kChecksumEnd = "\"}";

std::string Checksum(std::string_view text) {
  uint64_t sum = 0xcbf29ce484222325;
  for (const char letter : text) sum = (sum ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
  return fmt::format("{:016x}", sum);
}

std::string WithChecksum(std::string text) {
  if (text.size() < 3) return text;  // an empty object
  text.pop_back();
  const std::string sum = Checksum(text);
  return text.append(kChecksumStart).append(sum).append(kChecksumEnd);
}

bool HasValidChecksum(std::string_view text) {
  const size_t start = text.rfind(kChecksumStart);
  return start == text.npos || text.substr(start + kChecksumStart.size()) ==
                                   Checksum(text.substr(0, start)) + std::string(kChecksumEnd);
}

}  // namespace

nlohmann::ordered_json ParseRecord(const std::string& text) {
  using Event = nlohmann::ordered_json::parse_event_t;
  constexpr int kMaxMembers = 2000;
  std::vector<int> members;  // members read so far in each enclosing object, by depth
  const auto keepsMember = [&](int depth, Event event, const nlohmann::ordered_json&) {
    if (event == Event::object_start) {
      members.resize(static_cast<size_t>(depth) + 2);
      members.back() = 0;
    }
    return event != Event::key || ++members[static_cast<size_t>(depth)] <= kMaxMembers;
  };
  return nlohmann::ordered_json::parse(text, keepsMember, false);
}

SaveSlots::Record SaveSlots::Load(const std::string& identifier, const Check& isRecord,
                                  TextFolder::Retries retries) {
  folder_.Flush();
  if (const auto known = known_.find(identifier); known != known_.end()) return *known->second;
  nlohmann::ordered_json record;
  const auto parse = [&](const std::string& text) {
    if (!HasValidChecksum(text)) return false;
    record = ParseRecord(text);
    if (record.is_object()) record.erase("checksum");
    return record.is_object() && (!isRecord || isRecord(record));
  };
  if (!folder_.Read(identifier + ".json", parse, retries)) return nullptr;
  const auto found = std::make_shared<const nlohmann::ordered_json>(std::move(record));
  known_[identifier] = std::make_shared<Record>(found);
  return found;
}

SaveSlots::Record SaveSlots::LoadAnew(const std::string& identifier, const Check& isRecord) {
  folder_.Flush();
  known_.erase(identifier);
  return Load(identifier, isRecord, TextFolder::Retries::None);
}

void SaveSlots::Save(const std::string& identifier, Make record, TextFolder::Done done) {
  const auto saved = std::make_shared<Record>();
  const auto before = std::exchange(known_[identifier], saved);
  const auto text = [saved, before, record = std::move(record)] {
    if (before) before->reset();  // destroyed on this thread: a large one takes time
    *saved = std::make_shared<const nlohmann::ordered_json>(record());
    return WithChecksum((*saved)->dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
  };
  folder_.Write(identifier + ".json", text, [this, identifier, saved, done = std::move(done)](bool written) {
    const auto known = known_.find(identifier);
    if (!written && known != known_.end() && known->second == saved)
      known_.erase(known);  // the disk still holds the old one
    if (done) done(written);
  });
}

}  // namespace engine
