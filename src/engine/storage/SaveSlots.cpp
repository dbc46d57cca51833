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

bool IsChecksumValidOrMissing(std::string_view text) {
  const size_t start = text.rfind(kChecksumStart);
  return start == text.npos || text.substr(start + kChecksumStart.size()) ==
                                   Checksum(text.substr(0, start)) + std::string(kChecksumEnd);
}

}  // namespace

nlohmann::ordered_json ParseRecord(const std::string& text) {
  using Event = nlohmann::ordered_json::parse_event_t;
  constexpr int kMaxMembers = 2000;
  std::vector<int> members;  // members read so far in each enclosing object, by depth
  const auto isMemberKept = [&](int depth, Event event, const nlohmann::ordered_json&) {
    if (event == Event::object_start) {
      members.resize(static_cast<size_t>(depth) + 2);
      members.back() = 0;
    }
    return event != Event::key || ++members[static_cast<size_t>(depth)] <= kMaxMembers;
  };
  return nlohmann::ordered_json::parse(text, isMemberKept, /*allow_exceptions=*/false);
}

SaveSlots::RecordPointer SaveSlots::Load(const std::string& identifier, const Check& isValid,
                                         FileStorage::Retries retries) {
  folder_.Flush();
  if (const auto stored = records_.find(identifier); stored != records_.end()) return *stored->second;
  nlohmann::ordered_json record;
  const auto parse = [&](const std::string& text) {
    if (!IsChecksumValidOrMissing(text)) return false;
    record = ParseRecord(text);
    if (record.is_object()) record.erase("checksum");
    return record.is_object() && (!isValid || isValid(record));
  };
  if (!folder_.Read(identifier + ".json", parse, retries)) return nullptr;
  const auto loaded = std::make_shared<const nlohmann::ordered_json>(std::move(record));
  records_[identifier] = std::make_shared<RecordPointer>(loaded);
  return loaded;
}

SaveSlots::RecordPointer SaveSlots::LoadAnew(const std::string& identifier, const Check& isValid) {
  folder_.Flush();
  records_.erase(identifier);
  return Load(identifier, isValid, FileStorage::Retries::None);
}

void SaveSlots::Save(const std::string& identifier, RecordMaker makeRecord,
                     FileStorage::WriteCallback onWritten) {
  const auto newRecord = std::make_shared<RecordPointer>();
  const auto oldRecord = std::exchange(records_[identifier], newRecord);
  const auto makeText = [newRecord, oldRecord, makeRecord = std::move(makeRecord)] {
    if (oldRecord) oldRecord->reset();  // here, on the writing thread: destroying a large one takes time
    *newRecord = std::make_shared<const nlohmann::ordered_json>(makeRecord());
    return WithChecksum((*newRecord)->dump(-1, ' ', false, nlohmann::json::error_handler_t::replace));
  };
  folder_.Write(identifier + ".json", makeText,
                [this, identifier, newRecord, onWritten = std::move(onWritten)](bool wasWritten) {
                  const auto current = records_.find(identifier);
                  if (!wasWritten && current != records_.end() && current->second == newRecord)
                    records_.erase(current);  // the disk still holds the old record
                  if (onWritten) onWritten(wasWritten);
                });
}

}  // namespace engine
