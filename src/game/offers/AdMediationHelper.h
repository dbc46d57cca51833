// Shows the player an advertisement he chose to watch, and pays what it promised. Owners of the no-ads state
// are paid at once.
#pragma once

#include "engine/object/World.h"
#include "game/core/News.h"
#include "game/services/HouseAd.h"

namespace drask {

class AdMediationHelper : public engine::Component {
 public:
  static AdMediationHelper* Instance() {
    return engine::World::Single<AdMediationHelper>("AdMediationHelper");
  }

  engine::Ref<HouseAd> Screen;

  void UserChoseOfflineAd() { Choose(Ad::Offline); }        // what an absence brought, three times
  void UserChoseVictoryAd() { Choose(Ad::Victory); }        // some mithril after a won day
  void UserChoseVictoryAd2() { Choose(Ad::Victory2); }      // a won day's reward, doubled
  void UserChoseGameoverAd() { Choose(Ad::Gameover); }      // mithril after a defeat
  void UserChoseLuckyboxAd() { Choose(Ad::Luckybox); }      // today's
  void UserChoseEnergyAd() { Choose(Ad::Energy); }          // a raid energy
  void UserChoseDungeonAd() { Choose(Ad::Dungeon); }        // a dungeon ticket
  void UserChoseTdRewardedAd() { Choose(Ad::TdRewarded); }  // a town defense's reward, doubled
  void UserChoseTdSweepAd() { Choose(Ad::TdSweep); }        // a town defense won without a battle
  void UserChoseDamageAd() { Choose(Ad::Damage); }          // more damage for a while
  void UserChoseMithrilAd() { Choose(Ad::Mithril); }        // … more mithril
  void UserChoseSeigeAd() { Choose(Ad::Seige); }            // a siege's reward, doubled
  void UserChoseRandomGemAd() { Choose(Ad::RandomGem); }    // ten gems
  void UserChoseInfinityAd(uint64_t mith, int dia);         // an infinity run's reward, doubled

  void OnCreate() override;
  void OnStart() override;

 private:
  // What happens before the film, what it pays, and how it goes on for who leaves early.
  struct Kind {
    Ad ad;
    void (*before)();
    void (*reward)();
    void (*endedEarly)();
  };
  static const Kind& KindOf(Ad ad);

  void Choose(Ad ad);
  void SayThereIsNone(Ad ad);
  engine::Routine SafeCoroutine();

  bool prevent = false;  // a moment after a vain try nothing new is asked for
  int offlineCount = 0;  // vain tries for an absence's reward: the second one is paid without a film
  uint64_t _infinityMith = 0;
  int _infinityDia = 0;
};

}  // namespace drask
