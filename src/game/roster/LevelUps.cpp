#include "game/roster/LevelUps.h"

#include "engine/object/Show.h"
#include "game/battle/defenders/BonusTowers.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/Formations.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Price.h"
#include "game/core/Roster.h"
#include "game/roster/Arrangement.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/roster/Despawn.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/QuickPresses.h"

namespace drask {

using namespace engine;

namespace {

const Tag heroLevelupCheckerStr{"heroLevelupChecker"};
const Tag CheckSoulTripleStr{"CheckSoulTriple"};

int LevelPrice(int level, int rareness, int discountLevel) {
  const int perLevel = 100 * (rareness >= 0 && rareness < 4 ? rareness + 1 : 4);
  const float pricePercent = 100 - 0.5f * static_cast<float>(discountLevel);
  return Rounded<int>(pricePercent * static_cast<float>((level + 4) * perLevel) * 0.01f);
}

void ApplyLevel(const Object& unit, const HeroData& hero) {
  if (auto* info = unit.Get<HeroInfo>()) info->m_level = hero.level;
  auto* stat = unit.Get<StatController>();
  if (!stat) return;
  stat->level = hero.level;
  stat->star = hero.star;
  stat->statControllerUpdate();
}

void ApplyLevel(const Object& unit, const TowerData& tower) {
  if (auto* info = unit.Get<TowerInfo>()) info->m_level = tower.level;
  auto* stat = unit.Get<StatController>();
  if (!stat) return;
  stat->level = tower.level;
  stat->statControllerUpdate();
}

bool IsPanelOpen(const Ref<DespawnUpgradeBtn>& button) {
  const Object* panel = button ? button->object->Parent() : nullptr;
  return panel && panel->IsActive();
}

}  // namespace

void LevelUps::ShowLevelUp(const glm::vec3& position) {
  SoundManager::Instance()->SPlayHeroLevelUp();
  Despawn(LevelUpEffectInstance);
  const Template* effectTemplate = FieldUnits::Instance().LevelUpEffect;
  if (!effectTemplate) return;
  LevelUpEffectInstance = World::Current().pool.Spawn(*effectTemplate, nullptr,
                                                      [&](Object& effect) { effect.SetPosition(position); });
}

// ---- Heroes

int LevelUps::HeroUpgradeCost(int heroIdx, int amount) const {
  const HeroData& hero = HeroRecord(heroIdx);
  const int discountLevel = StatLevels::Instance().HeroUpSaveLv;
  int64_t cost = 0;
  for (int i = 0; i < amount; i++) cost += LevelPrice(hero.level + i, hero.rareness, discountLevel);
  return SaturatingCast<int>(cost);
}

void LevelUps::UpgradeHeroLevel(int heroIdx) {
  if (HeroRecord(heroIdx).level >= Roster::HERO_MAX_LEVEL ||
      !Pay({Currency::Mithril, HeroUpgradeCost(heroIdx, 1)}))
    return;
  RaiseHeroLevel(heroIdx, 1);
  for (const Ref<DespawnUpgradeBtn>& button : {HeroLevelup10Btn, HeroLevelup10BtnDg, HeroLevelup10BtnTd}) {
    if (!IsPanelOpen(button)) continue;
    // On the castle's panel only, each press restarts the time limit for quick presses.
    const bool restartsTimeLimit = button == HeroLevelup10Btn;
    if (CountPress(&LevelUps::HeroLevelupCount, heroLevelupCheckerStr, restartsTimeLimit) >= 2) Show(button);
    if (button->IsShown()) OfferTenLevels(button, heroIdx);
    return;
  }
}

void LevelUps::UpgradeHeroLevel(int heroIdx, int amount, int cost) {
  for (const Ref<DespawnUpgradeBtn>& button : {HeroLevelup10Btn, HeroLevelup10BtnDg, HeroLevelup10BtnTd})
    if (button) button->ResetCounter();
  // The last levels are bought one by one.
  if (HeroRecord(heroIdx).level >= Roster::HERO_MAX_LEVEL - amount || !Pay({Currency::Mithril, cost})) return;
  RaiseHeroLevel(heroIdx, amount);
}

void LevelUps::OfferTenLevels(Ref<DespawnUpgradeBtn> button, int heroIdx) {
  if (!button) return;
  const auto price = [this, heroIdx]() -> std::optional<Price> {
    if (HeroRecord(heroIdx).level >= Roster::HERO_MAX_LEVEL - kLevelsAtOnce) return {};
    return Price{Currency::Mithril, HeroUpgradeCost(heroIdx, kLevelsAtOnce)};
  };
  button->SetOffer(price,
                   [=, this] { UpgradeHeroLevel(heroIdx, kLevelsAtOnce, button->CurrentPrice().amount); });
}

void LevelUps::RaiseHeroLevel(int heroIdx, int amount) {
  HeroData& hero = HeroRecord(heroIdx);
  ShowLevelUp(Formations::Instance().Positions().heroes[Arrangement::Instance().HeroPositionNum]);
  hero.level += amount;

  const int slot = hero.placedIdx[Decks::Instance().currentDeck];
  if (const Ref<Object> unit = slot >= 0 ? FieldUnits::Instance().heroTroop[slot] : Ref<Object>()) {
    CombatPower::Instance().ExCalCombatPowFTroop();
    ApplyLevel(*unit, hero);
    CombatPower::Instance().PostCalCombatPowFTroop();
  }
  Roster::Instance().onHeroChanged.Call(heroIdx);
}

// ---- Souls

int& LevelUps::StoredSoulLevel(int soul) const {
  PlayerProgress& levels = PlayerProgress::Instance();
  if (CastleDeck::Instance().IsSuperSoul(soul))
    return soul < 3 ? levels.sSoulTroopLevel[soul] : levels.sSoulTroopLevel4;
  int PlayerProgress::*const normalSouls[] = {
      &PlayerProgress::soulTroopLevel1, &PlayerProgress::soulTroopLevel2, &PlayerProgress::soulTroopLevel3,
      &PlayerProgress::soulTroopLevel4};
  return levels.*normalSouls[soul];
}

int LevelUps::SoulUpgradeCost(int soul, int amount) const {
  const bool isSuper = CastleDeck::Instance().IsSuperSoul(soul);
  const int perLevel = isSuper ? 20'000 : 10'000;
  const int base = (isSuper ? 250'000 : 200'000) + 20'000 * soul;
  int cost = 0;
  for (int i = 0; i < amount; i++) cost += perLevel * (StoredSoulLevel(soul) + i) + base;
  return cost;
}

void LevelUps::UpgradeSoulLevel(int soul) {
  if (StoredSoulLevel(soul) >= kMaxSoulLevel)
    return Dialogs::Instance().AlertTextShow(Lang::Get().MaxLevel2());
  if (!Pay({Currency::Mithril, SoulUpgradeCost(soul)})) return;
  RaiseSoulLevel(soul, 1);
  if (CountPress(&LevelUps::SoulCount, CheckSoulTripleStr) >= 2) Show(SoulLevelup10Btn);
  if (SoulLevelup10Btn && SoulLevelup10Btn->IsShown()) OfferTenSoulLevels(soul);
}

void LevelUps::UpgradeSoulLevel(int soul, int amount) {
  if (StoredSoulLevel(soul) > kMaxSoulLevel - amount)
    return Dialogs::Instance().AlertTextShow(Lang::Get().MaxLevel2());
  if (!Pay({Currency::Mithril, SoulUpgradeCost(soul, amount)})) return;
  RaiseSoulLevel(soul, amount);
  if (!SoulLevelup10Btn) return;
  SoulLevelup10Btn->ResetCounter();
  OfferTenSoulLevels(soul);
}

void LevelUps::OfferTenSoulLevels(int soul) {
  const auto price = [=, this]() -> std::optional<Price> {
    if (StoredSoulLevel(soul) > kMaxSoulLevel - kLevelsAtOnce) return {};
    return Price{Currency::Mithril, SoulUpgradeCost(soul, kLevelsAtOnce)};
  };
  SoulLevelup10Btn->SetOffer(price, [=, this] { UpgradeSoulLevel(soul, kLevelsAtOnce); });
}

void LevelUps::RaiseSoulLevel(int soul, int amount) {
  StoredSoulLevel(soul) += amount;
  CastleDeck::Instance().UpdateSoulStat(soul);
  CombatPower::Instance().PostCalCombatPowFTroop();
  ShowLevelUp(Formations::Instance().Positions().souls[soul]);
  Roster::Instance().onSoulChanged.Call(soul);
}

// ---- Towers

void LevelUps::UpgradeTowerLevel(int towerIdx, int cost) {
  if (!Pay({Currency::Mithril, cost})) return;
  TowerData& tower = TowerRecord(towerIdx);
  tower.level++;
  const int slot = tower.placedIdx[Decks::Instance().currentDeck];
  if (const Ref<Object> unit = slot >= 0 ? FieldUnits::Instance().towerTroop[slot] : Ref<Object>()) {
    CombatPower::Instance().ExCalCombatPowFTroop();
    ApplyLevel(*unit, tower);
    if (auto* bonusTower = unit->Get<BonusTower>()) bonusTower->UpdateValue();
    CombatPower::Instance().PostCalCombatPowFTroop();
  }
  const Ref<Object>& preview = Arrangement::Instance().TempTowerTroop;
  const auto* previewInfo = preview ? preview->Get<TowerInfo>() : nullptr;
  if (previewInfo && previewInfo->m_towerIdx == towerIdx) ApplyLevel(*preview, tower);
  Roster::Instance().onTowerChanged.Call(towerIdx);
}

// The mana tower is free.
Price LevelUps::PurchasePriceOf(const TowerData& tower) {
  constexpr int kManaTower = 10;
  if (tower.towerIdx == kManaTower) return {Currency::Gem, 0};
  if (tower.mithrilPrice != 0) return {Currency::Mithril, tower.mithrilPrice};
  return {Currency::Gem, tower.gemPrice};
}

void LevelUps::BuyTower(int towerIdx) {
  TowerData& tower = TowerRecord(towerIdx);
  if (tower.isHave) return;
  const Price price = PurchasePriceOf(tower);
  if (!Pay(price, ShortageNotice::Silent)) {
    const Lang& lang = Lang::Get();
    Dialogs::Instance().PopOkPanel("", price.currency == Currency::Mithril ? lang.NotEnoughMithrilForTower()
                                                                           : lang.NotEnoughGemForTower());
    return;
  }
  tower.isHave = true;
  Roster::Instance().onTowerChanged.Call(towerIdx);
}

void LevelUps::ToggleTowerMode(int towerIdx) {
  TowerData& tower = TowerRecord(towerIdx);
  tower.mode = tower.mode == 1 ? 0 : 1;
  Roster::Instance().onTowerChanged.Call(towerIdx);
}

}  // namespace drask
