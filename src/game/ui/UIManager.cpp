#include "game/ui/UIManager.h"

#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"
#include "game/core/ShowText.h"
#include "game/services/SoundManager.h"
#include "game/ui/TranslatedText.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kModesDay = 50, kAutoSkillDay = 9, kLineUpLevel = 180;

}  // namespace

void UIManager::OnCreate() {
  SkillMaskOff();
  Hide(DgNum);
}

void UIManager::OnStart() {
  const GameManager* game = GameManager::Instance();
  InitUIButtons();
  CastleManager::Instance()->calculateCastleStat();
  InitUserLevel();
  RerenderIconDmgDis();
  RerenderIconCoinEff();
  RerenderIcon30FPS();
  RerenderIconHealthGauge();
  ShowText(LRtxt, isJsRight ? "Right" : "Left");

  if (CanvasDefaultUIAnim) CanvasDefaultUIAnim->SetBool("castle", true);
  Hide(Chest, TownTotal);
  Show(ground_town);
  if (game->isNoAds) Hide(NoAdsButtonInShop, NoAdsButtonOnReward);
  Show(RepeatDefenseBtn, game->GetDay() > 1);
  Show(DefenseModeBtn, game->GetDay() > kModesDay);
  Show(game->AdMithrilButton, game->GetDay() > kModesDay);
  Show(game->AdDamageButton, game->GetDay() > kModesDay);
  Show(LineUpBtn, game->frontTroopLevel > kLineUpLevel);
  Show(AutoSkillBtn, game->GetDay() > kAutoSkillDay);
  ShowAutoSkill();
  ShowBalances();
  UpdateDifficultySlider();
  InitFrontTroop();
  ShowFirstStep();
  ShowLanguage();
  OfferOfflineIncome();
}

void UIManager::WriteTexts() {
  std::vector<TranslatedText*> captions;
  World::Current().Root().CollectInChildren(captions);
  for (TranslatedText* caption : captions) caption->Write();
  GameManager::Instance()->NameBuildings();
  ShowLanguage();
  ShowBalances();
  ChangeWaveNum();  // an older day may be chosen
  RerenderIconDmgDis();
  RerenderIconCoinEff();
  RerenderIconHealthGauge();
  SoundManager::Instance()->InitOptionPanel();
}

}  // namespace drask
