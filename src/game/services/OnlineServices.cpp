#include "game/services/OnlineServices.h"

#include "engine/object/Show.h"
#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "game/core/PlayerProgress.h"

namespace drask {

using namespace engine;

namespace {

const std::string kAutoSave = "AutoSave";

Services& EngineServices() { return *World::Current().services; }

}  // namespace

void OnlineServices::SetAutoSave(int value) {
  autoCloudSave = value;
  EngineServices().preferences.SetInt(kAutoSave, autoCloudSave);
}

void OnlineServices::ReadAutoSaveOption() { autoCloudSave = EngineServices().preferences.GetInt(kAutoSave); }

void OnlineServices::RequestReview() {
  EngineServices().review.Request([this](bool granted) { playReviewInfo = granted; });
}

void OnlineServices::ShowReview() {
  if (!std::exchange(playReviewInfo, false)) return;  // a permission is valid for one request
  EngineServices().review.Launch([](bool) {});
}

void OnlineServices::PurchaseNoAds() { isNoAds = true; }

void OnlineServices::TurnOffLight() { Hide(DirectionalLight); }

// ---- Analytics

void OnlineServices::StartAnalytics() {
  const std::string& availability = EngineServices().analytics.availability;
  analyticsInitialized = availability == "Available";
  if (!analyticsInitialized) Log("Could not resolve all analytics dependencies: {}", availability);
}

void OnlineServices::ListenToPushMessages() {
  EngineServices().push.onToken = [] { Log("Received Registration Token: "); };
  EngineServices().push.onMessage = [](const std::string& sender) {
    Log("Received a new message from: {}", sender);
  };
}

void OnlineServices::SetUserIdAnalytics(const std::string& id) { EngineServices().analytics.SetPlayer(id); }

void OnlineServices::AnalyticsLvUp(const std::string& character, int level) {
  EngineServices().analytics.Event("level_up", {{"character", character}, {"level", std::to_string(level)}});
}
void OnlineServices::AnalyticsHeroLvUp(const std::string& character, int level) {
  EngineServices().analytics.Event(character, {{"level", std::to_string(level)}});
}
void OnlineServices::AnalyticsBuyDia(const std::string& value) {
  EngineServices().analytics.Event("earn_virtual_currency",
                                   {{"value", value}, {"virtual_currency_name", "Dia"}});
}
void OnlineServices::AnalyticsUseDia(const std::string& itemName, const std::string& value) {
  EngineServices().analytics.Event(
      "earn_virtual_currency", {{"item_name", itemName}, {"value", value}, {"virtual_currency_name", "Dia"}});
}
void OnlineServices::AnalyticsUseHero(const std::string& character) {
  EngineServices().analytics.Event("UseHero", {{"HeroName", character}});
}
void OnlineServices::AnalyticsFirstQuit() {
  if (isFirst != 0 || !analyticsInitialized) return;
  EngineServices().analytics.Event("FirstQuit",
                                   {{"QuitDay", std::to_string(PlayerProgress::Instance().GetDay())}});
}
void OnlineServices::AnalyticsWaveClear(int day) {
  if (analyticsInitialized) EngineServices().analytics.Event(fmt::format("WaveAt{}", day));
}

}  // namespace drask
