#include "game/troops/UpgradeCard.h"

#include "engine/object/Show.h"
#include "engine/ui/Button.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/PlayerProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/troops/GrowthSchedule.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char* kPartPictures[] = {"visored-helm", "breastplate", "crossed-swords", "checked-shield",
                                         "horse-head"};  // by TroopPart
constexpr TextRef kSoldier{"Soldier"}, kBetterGear{"BetterGear"}, kStronger{"Stronger"};

struct Gain {
  Picture picture;
  std::string text;  // "+1 Soldier"
};

Gain GainOf(const GrowthSchedule& schedule, int level, Picture soldierPicture) {
  for (const LevelUpAction& action : schedule.ActionsOfNextLevelUp(level)) {
    if (action.kind == LevelUpAction::Kind::Add) return {soldierPicture, "+1 " + kSoldier()};
    if (action.kind == LevelUpAction::Kind::Change)
      return {kPartPictures[static_cast<size_t>(action.part)], kBetterGear()};
  }
  return {"crossed-swords", kStronger()};
}

Gain NextGain(UpgradeTarget target) {
  const PlayerProgress& levels = PlayerProgress::Instance();
  if (target == UpgradeTarget::CastleTroop)
    return GainOf(CastleTroopGrowth(), levels.castleTroopLevel, "bowman");
  if (target == UpgradeTarget::FrontTroop)
    return GainOf(FrontTroopGrowth(), levels.frontTroopLevel, "swordman");
  const CastleHpMpController& castle = *CastleManager::Instance()->hmController;
  const auto hpGain = castle.MaxHpAt(levels.castleLevel + 1) - castle.MaxHpAt(levels.castleLevel);
  return {"hearts", fmt::format("+{} {}", NumberFormats::DisplayNumberShort(static_cast<uint64_t>(hpGain)),
                                Lang::Get().Health())};
}

}  // namespace

void UpgradeCard::OnCreate() {
  object->Get<Button>()->AddListener([this] { TroopUpgrades::Instance().Upgrade(target_); });
  TroopUpgrades::Instance().onRepeatedPurchase.Add(object, [this](UpgradeTarget target) {
    if (target == target_) OfferTenLevels();
  });
  GameSignals& signals = GameSignals::Instance();
  for (Signal<>* signal : {&signals.upgradesChanged, &signals.languageChanged})
    signal->Add(object, [this] { Refresh(); });
}

void UpgradeCard::Refresh() {
  if (!object->IsActive()) return;
  const TroopUpgrades& upgrades = TroopUpgrades::Instance();
  level->SetText(std::to_string(upgrades.LevelOf(target_)));
  price->SetText(NumberFormats::DisplayNumberShort(upgrades.NextPrice(target_).amount));
  const Gain nextGain = NextGain(target_);
  gainPicture->SetSprite(nextGain.picture);
  gain->SetText(nextGain.text);
}

void UpgradeCard::OfferTenLevels() {
  Show(tenLevelsButton);
  const auto price = [this]() -> std::optional<Price> {
    const TroopUpgrades& upgrades = TroopUpgrades::Instance();
    if (!upgrades.IsWithinLimit(target_, TroopUpgrades::kBatchLevels)) return {};
    return upgrades.NextPrice(target_, TroopUpgrades::kBatchLevels);
  };
  tenLevelsButton->SetOffer(price, [this] {
    tenLevelsButton->ResetCounter();  // the button stays on screen a while longer
    TroopUpgrades::Instance().Upgrade(target_, TroopUpgrades::kBatchLevels);
  });
}

}  // namespace drask
