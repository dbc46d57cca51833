#include "game/services/OutsideHooks.h"

#include "engine/object/Show.h"
#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "engine/storage/Log.h"
#include "game/core/Levels.h"

namespace drask {

using namespace engine;

namespace {

const std::string kAutoSave = "AutoSave";

Services& Outside() { return *World::Current().services; }

}  // namespace

void OutsideHooks::SetAutoSave(int value) {
  autoCloudSave = value;
  Outside().preferences.SetInt(kAutoSave, autoCloudSave);
}

void OutsideHooks::ReadAutoSave() { autoCloudSave = Outside().preferences.GetInt(kAutoSave); }

void OutsideHooks::RequestReview() {
  Outside().review.Request([this](bool granted) { playReviewInfo = granted; });
}

void OutsideHooks::ShowReview() {
  if (!std::exchange(playReviewInfo, false)) return;  // a permission is valid for one request
  Outside().review.Launch([](bool) {});
}

void OutsideHooks::PurchaseNoAds() { isNoAds = true; }

void OutsideHooks::TurnOffLight() { Hide(DirectionalLight); }

// ---- Analytics

void OutsideHooks::StartAnalytics() {
  const std::string& availability = Outside().analytics.availability;
  analyticsInitialized = availability == "Available";
  if (!analyticsInitialized) Log("Could not resolve all analytics dependencies: {}", availability);
}

void OutsideHooks::ListenToPushes() {
  Outside().push.onToken = [] { Log("Received Registration Token: "); };
  Outside().push.onMessage = [](const std::string& sender) {
    Log("Received a new message from: {}", sender);
  };
}

void OutsideHooks::SetUserIdAnalytics(const std::string& id) { Outside().analytics.SetPlayer(id); }

void OutsideHooks::AnalyticsLvUp(const std::string& character, int level) {
  Outside().analytics.Event("level_up", {{"character", character}, {"level", std::to_string(level)}});
}
void OutsideHooks::AnalyticsHeroLvUp(const std::string& character, int level) {
  Outside().analytics.Event(character, {{"level", std::to_string(level)}});
}
void OutsideHooks::AnalyticsBuyDia(const std::string& value) {
  Outside().analytics.Event("earn_virtual_currency", {{"value", value}, {"virtual_currency_name", "Dia"}});
}
void OutsideHooks::AnalyticsUseDia(const std::string& itemName, const std::string& value) {
  Outside().analytics.Event("earn_virtual_currency",
                            {{"item_name", itemName}, {"value", value}, {"virtual_currency_name", "Dia"}});
}
void OutsideHooks::AnalyticsUseHero(const std::string& character) {
  Outside().analytics.Event("UseHero", {{"HeroName", character}});
}
void OutsideHooks::AnalyticsFirstQuit() {
  if (isFirst != 0 || !analyticsInitialized) return;
  Outside().analytics.Event("FirstQuit", {{"QuitDay", std::to_string(Levels::Instance().GetDay())}});
}
void OutsideHooks::AnalyticsWaveClear(int day) {
  if (analyticsInitialized) Outside().analytics.Event(fmt::format("WaveAt{}", day));
}

}  // namespace drask
