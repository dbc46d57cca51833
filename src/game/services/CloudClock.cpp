#include "game/services/CloudClock.h"

#include <chrono>
#include <nlohmann/json.hpp>

#include "engine/services/Services.h"
#include "engine/storage/Log.h"

namespace drask {

using namespace engine;

namespace {

// Answers outside of these years are ignored.
constexpr int64_t kEarliest = 1'577'836'800, kLatest = 7'289'654'400;  // the years 2020 to 2200

std::optional<int64_t> TimeOfReply(const std::string& reply) {
  const auto record = nlohmann::json::parse(reply, nullptr, false);
  if (!record.is_object()) return std::nullopt;
  for (const char* key : {"currentDateTime", "datetime"})
    if (const auto found = record.find(key); found != record.end() && found->is_string() && *found != "") {
      const std::optional<int64_t> time = ReadTime(found->get<std::string>());
      return time >= kEarliest && time < kLatest ? time : std::nullopt;
    }
  return std::nullopt;
}

}  // namespace

int64_t CloudClock::Now() const {
  const Clock& clock = World::Current().clock;
  return webTime_ ? *webTime_ + static_cast<int64_t>(clock.realNow - referenceTime_) : clock.UnixSeconds();
}

void CloudClock::OnStart() {
  World::Current().KeepAcrossScenes(*object);
  referenceTime_ = World::Current().clock.realNow;
  Ask(0, 1);
}

void CloudClock::OnFrame() {
  if (!isInitialized && World::Current().clock.realNow - referenceTime_ > kTimeoutSeconds) Initialize();
}

void CloudClock::Ask(size_t source, int attempt) {
  if (source >= cloudClockList.size()) return Initialize();
  const std::string& url = cloudClockList[source];
  World::Current().services->web.Get(
      url, [self = Ref<CloudClock>(this), source, attempt](const std::optional<std::string>& reply) {
        if (!self || self->isInitialized) return;  // the answer came after the time limit
        const std::string& address = self->cloudClockList[source];
        if (!reply && attempt < maxRetries) {
          Log("Error Loading Cloud Clock {}. Retrying connection {}", address, attempt);
          return self->Ask(source, attempt + 1);
        }
        const std::optional<int64_t> time = reply ? TimeOfReply(*reply) : std::nullopt;
        if (!time) {
          Log("Error Loading Cloud Clock: {}", address);
          return self->Ask(source + 1, 1);
        }
        self->webTime_ = time;
        self->referenceTime_ = World::Current().clock.realNow;
        self->Initialize();
      });
}

void CloudClock::Initialize() {
  isInitialized = true;
  onInitialize.Call();
}

std::string TimeText(int64_t unixSeconds) {
  const std::time_t time = unixSeconds;
  std::tm utc{};
  gmtime_r(&time, &utc);
  return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.0000000Z", utc.tm_year + 1900, utc.tm_mon + 1,
                     utc.tm_mday, utc.tm_hour, utc.tm_min, utc.tm_sec);
}

std::optional<int64_t> ReadTime(const std::string& text) {
  using namespace std::chrono;
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, parsedLength = 0;
  if (std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d%n", &year, &month, &day, &hour, &minute,
                  &parsedLength) != 5)
    return std::nullopt;
  std::string_view unparsed = std::string_view(text).substr(static_cast<size_t>(parsedLength));
  if (int length = 0; std::sscanf(unparsed.data(), ":%2d%n", &second, &length) == 1)
    unparsed.remove_prefix(length);
  if (unparsed.starts_with('.'))
    unparsed.remove_prefix(std::min(unparsed.find_first_not_of("0123456789", 1), unparsed.size()));
  const year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
  const auto isWithin = [](int value, int limit) { return value >= 0 && value < limit; };
  if (!date.ok() || !isWithin(hour, 24) || !isWithin(minute, 60) || !isWithin(second, 60))
    return std::nullopt;

  int offsetHours = 0, offsetMinutes = 0, length = 0;
  if (unparsed != "Z") {
    if (unparsed.empty() || (unparsed[0] != '+' && unparsed[0] != '-') ||
        std::sscanf(unparsed.data() + 1, "%2d:%2d%n", &offsetHours, &offsetMinutes, &length) != 2 ||
        unparsed.size() != static_cast<size_t>(length) + 1 || !isWithin(offsetHours, 15) ||
        !isWithin(offsetMinutes, 60))
      return std::nullopt;
    if (unparsed[0] == '-') offsetHours = -offsetHours, offsetMinutes = -offsetMinutes;
  }
  const int64_t days = sys_days(date).time_since_epoch().count();
  return ((days * 24 + hour - offsetHours) * 60 + minute - offsetMinutes) * 60 + second;
}

std::string GetFormattedTime(int64_t seconds) {
  seconds = std::max<int64_t>(seconds, 0);
  return fmt::format("{:02}:{:02}:{:02}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace drask
