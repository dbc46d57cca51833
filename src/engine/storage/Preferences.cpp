#include "engine/storage/Preferences.h"

namespace engine {
namespace {

const std::string kFile = "preferences.json";

}  // namespace

Preferences::Preferences(TextFolder folder) : folder_(std::move(folder)), values_(nlohmann::json::object()) {
  const auto parse = [&](const std::string& text) {
    nlohmann::json parsed = nlohmann::json::parse(text, nullptr, false);
    if (!parsed.is_object()) return false;
    values_ = std::move(parsed);
    return true;
  };
  folder_.Read(kFile, parse);
}

int Preferences::GetInt(const std::string& key, int fallback) const {
  const auto found = values_.find(key);
  if (found == values_.end() || !found->is_number_integer()) return fallback;
  const auto value = found->get<int64_t>();
  return value >= INT32_MIN && value <= INT32_MAX ? static_cast<int>(value) : fallback;
}

std::string Preferences::GetText(const std::string& key, const std::string& fallback) const {
  const auto found = values_.find(key);
  return found != values_.end() && found->is_string() ? found->get<std::string>() : fallback;
}

void Preferences::Remove(const std::string& key) {
  if (values_.erase(key) > 0) Store();
}

void Preferences::Set(const std::string& key, nlohmann::json value) {
  nlohmann::json& stored = values_[key];
  if (stored == value) return;
  stored = std::move(value);
  Store();
}

void Preferences::Store() {
  folder_.Write(
      kFile, [text = values_.dump(1, ' ', false, nlohmann::json::error_handler_t::replace)] { return text; });
}

}  // namespace engine
