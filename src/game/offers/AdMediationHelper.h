// Shows an advertisement that the player chose to watch, and pays its reward. With the no-ads package, the
// reward is paid at once.
#pragma once

#include "engine/object/World.h"
#include "game/core/GameSignals.h"
#include "game/services/HeroAd.h"

namespace drask {

class AdMediationHelper : public engine::Component {
 public:
  static AdMediationHelper* Instance() {
    return engine::World::Single<AdMediationHelper>("AdMediationHelper");
  }

  engine::Ref<HeroAd> Screen;  // shows the advertisement

  void UserChoseOfflineAd() { Choose(Ad::Offline); }        // the mine's yield during an absence, tripled
  void UserChoseVictoryAd() { Choose(Ad::Victory); }        // some mithril after a won day
  void UserChoseVictoryAd2() { Choose(Ad::Victory2); }      // a won day's reward, doubled
  void UserChoseGameoverAd() { Choose(Ad::Gameover); }      // mithril after a defeat
  void UserChoseLuckyboxAd() { Choose(Ad::Luckybox); }      // the lucky box
  void UserChoseEnergyAd() { Choose(Ad::Energy); }          // one raid energy
  void UserChoseDungeonAd() { Choose(Ad::Dungeon); }        // a dungeon ticket
  void UserChoseTdRewardedAd() { Choose(Ad::TdRewarded); }  // a town defense's reward, doubled
  void UserChoseTdSweepAd() { Choose(Ad::TdSweep); }        // a town defense won without a battle
  void UserChoseDamageAd() { Choose(Ad::Damage); }          // more damage for a while
  void UserChoseMithrilAd() { Choose(Ad::Mithril); }        // more mithril for a while
  void UserChoseSeigeAd() { Choose(Ad::Seige); }            // a siege's reward, doubled
  void UserChoseRandomGemAd() { Choose(Ad::RandomGem); }    // ten gems
  void UserChoseInfinityAd(uint64_t mith, int dia);         // an infinity run's reward, doubled

  void OnCreate() override;
  void OnStart() override;

 private:
  // What happens before the advertisement, after it was watched, and when the player left it early.
  struct AdActions {
    Ad ad;
    void (*beforeAd)();
    void (*payReward)();
    void (*onEndedEarly)();
  };
  static const AdActions& ActionsOf(Ad ad);

  void Choose(Ad ad);
  void ReportNoAd(Ad ad);
  engine::Routine SafeCoroutine();  // sets `prevent` for some seconds

  bool prevent = false;  // after a failed try, no advertisement is requested for some seconds
  int offlineCount = 0;  // failed tries to show the ad for the offline reward; the second one pays without it
  uint64_t _infinityMith = 0;
  int _infinityDia = 0;
};

}  // namespace drask
