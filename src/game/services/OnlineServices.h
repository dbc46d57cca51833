// Connections to online services: reviews, analytics and push messages. Also the setting for automatic
// cloud saves, and what the player has bought: no advertisements, the quest pass.
#pragma once

#include <string>

#include "engine/object/World.h"

namespace drask {

class OnlineServices {
 public:
  static OnlineServices& Instance() { return engine::World::Value<OnlineServices>(); }

  int autoCloudSave = 0;  // 1: SaveGame() also saves to the cloud
  // The preference "IsFirstOpen": 1 after the game was started with its loading scene. AnalyticsFirstQuit
  // sends its event only while this is 0.
  int isFirst = 0;
  bool analyticsInitialized = false;
  bool isNoAds = false;                          // rewards come without watching advertisements
  bool isQuestPass = false;                      // doubles the rewards of quests
  bool playReviewInfo = false;                   // a review may be asked for
  engine::Ref<engine::Object> DirectionalLight;  // hidden by TurnOffLight; no scene sets it

  void SetAutoSave(int value);
  void RequestReview();
  void ShowReview();
  void PurchaseNoAds();
  void TurnOffLight();

  void SetUserIdAnalytics(const std::string& id);
  void AnalyticsLvUp(const std::string& character, int level);
  void AnalyticsHeroLvUp(const std::string& character, int level);
  void AnalyticsBuyDia(const std::string& value);  // "Dia" are gems; AnalyticsUseDia sends the same event
  void AnalyticsUseDia(const std::string& itemName, const std::string& value);
  void AnalyticsUseHero(const std::string& character);
  void AnalyticsFirstQuit();
  void AnalyticsWaveClear(int day);

  void ReadAutoSaveOption();
  void StartAnalytics();
  void ListenToPushMessages();
};

}  // namespace drask
