#include "game/services/GamesServiceManager.h"

#include "engine/services/Services.h"
#include "game/core/GameSignals.h"
#include "game/core/ShowText.h"
#include "game/services/OnlineServices.h"

namespace drask {

using namespace engine;

namespace {

const std::string kDayBoard = "survival-day", kInfinityBoard = "infinity-wave";

GamesService& Service() { return World::Current().services->gamesService; }

}  // namespace

bool GamesServiceManager::isAuthenticated() const { return Service().IsSignedIn(); }

void GamesServiceManager::OnStart() {
  Service().SignIn([self = Ref<GamesServiceManager>(this)](bool signedIn) {
    if (!self || !signedIn) return;
    OnlineServices& onlineServices = OnlineServices::Instance();
    if (onlineServices.analyticsInitialized) onlineServices.SetUserIdAnalytics(Service().playerName);
    ShowText(self->IdText, "ID- " + Service().playerId);
    GameSignals::Instance().signedIn.Call();
  });
}

void GamesServiceManager::Load(Slot& slot, ValidityCheck isValid, AfterLoad afterLoad) {
  if (!isAuthenticated() || slot.isReading) return;
  slot.isReading = true;
  const auto onRead = [self = Ref<GamesServiceManager>(this), &slot,
                       afterLoad = std::move(afterLoad)](const GamesService::ReadResult& reading) {
    if (!self) return;
    slot.isReading = false;
    if (!reading.succeeded) GameSignals::Instance().errorMessage.Call(slot.errorText);
    afterLoad({reading.succeeded, reading.text.value_or("")});
  };
  Service().Read(slot.savedGame, onRead, isValid);
}

void GamesServiceManager::Save(Slot& slot, TextMaker makeText, AfterSave afterSave) {
  if (!isAuthenticated()) return;
  Service().Write(slot.savedGame, std::move(makeText), std::move(afterSave));
}

void GamesServiceManager::Update(Slot& slot, TextMaker makeText, ValidityCheck isValid,
                                 MayReplace mayReplace) {
  if (!isAuthenticated() || slot.isReading) return;
  const auto report = [self = Ref<GamesServiceManager>(this), &slot](bool succeeded) {
    if (self && !succeeded) GameSignals::Instance().errorMessage.Call(slot.errorText);
  };
  Service().Replace(slot.savedGame, std::move(makeText), isValid, std::move(mayReplace), report);
}

void GamesServiceManager::ReportLbDay(int day) { Service().ReportScore(kDayBoard, day); }
void GamesServiceManager::ReportLbInfinity(int wave) { Service().ReportScore(kInfinityBoard, wave); }
int64_t GamesServiceManager::BestDayOnLeaderboard() const { return Service().BestScore(kDayBoard); }
int64_t GamesServiceManager::BestWaveOnLeaderboard() const { return Service().BestScore(kInfinityBoard); }

}  // namespace drask
