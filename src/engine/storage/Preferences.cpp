#include "engine/storage/Preferences.h"

#include <nlohmann/json.hpp>

namespace engine {
namespace {

const std::string kFile = "preferences.json";

}  // namespace

Preferences::Preferences(FileStorage folder) : folder_(std::move(folder)) {
  Read(FileStorage::Retries::WithinASecond);
}

void Preferences::Read(FileStorage::Retries retries) {
  const auto parse = [&](const std::string& text) {
    const nlohmann::json parsed = nlohmann::json::parse(text, nullptr, /*allow_exceptions=*/false);
    if (!parsed.is_object()) return false;
    for (const auto& [key, value] : parsed.items()) {
      if (value.is_string()) values_[key] = value.get<std::string>();
      if (!value.is_number_integer()) continue;
      const auto number = value.get<int64_t>();
      if (number >= INT32_MIN && number <= INT32_MAX) values_[key] = static_cast<int>(number);
    }
    return true;
  };
  wasFileRead_ = folder_.Read(kFile, parse, retries).has_value();
}

// Reads the file if that failed at the program's start, for example because its disk wasn't mounted yet. Its
// values replace those that were set since then, mostly a new game's defaults. WasChangedOutside is true if
// there is now a file that this run hasn't written.
void Preferences::RetryFailedRead() {
  if (!wasFileRead_ && !folder_.IsWriting(kFile) && folder_.WasChangedOutside(kFile))
    Read(FileStorage::Retries::None);
}

bool Preferences::RetryWriting() {
  if (folder_.RetryWriting()) return true;
  RetryFailedRead();
  Store();
  return folder_.Flush();
}

template <class T>
const T* Preferences::Find(const std::string& key) const {
  const auto found = values_.find(key);
  return found == values_.end() ? nullptr : std::get_if<T>(&found->second);
}

int Preferences::GetInt(const std::string& key, int fallback) const {
  const int* value = Find<int>(key);
  return value ? *value : fallback;
}

std::string Preferences::GetText(const std::string& key, const std::string& fallback) const {
  const std::string* value = Find<std::string>(key);
  return value ? *value : fallback;
}

void Preferences::Remove(const std::string& key) {
  RetryFailedRead();
  if (values_.erase(key) > 0) Store();
}

void Preferences::Set(const std::string& key, Value value) {
  const auto [stored, isNew] = values_.try_emplace(key, value);
  if (!isNew && stored->second == value) return;
  RetryFailedRead();
  stored->second = std::move(value);
  Store();
}

void Preferences::Store() {
  nlohmann::json record = nlohmann::json::object();
  for (const auto& [key, value] : values_)
    std::visit([&](const auto& typedValue) { record[key] = typedValue; }, value);
  folder_.Write(
      kFile, [text = record.dump(1, ' ', false, nlohmann::json::error_handler_t::replace)] { return text; });
}

}  // namespace engine
