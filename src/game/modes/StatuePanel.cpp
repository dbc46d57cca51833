#include "game/modes/StatuePanel.h"

#include "game/battle/TdManager.h"
#include "game/battle/units/HpBars.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

std::optional<Price> PriceOfTenLevels(int statue) {
  const TdManager& town = TownGuardsAndStatues();
  if (town.guardianStatueLv[statue] + kLevelsAtOnce > TdManager::kMaxStatueLevel) return {};
  return town.StatuePrice(statue, kLevelsAtOnce);
}

}  // namespace

void StatuePanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().upgradesChanged);
  StatueUpBtn->Bind([this] { Upgrade(); });
}

void StatuePanel::OnDisable() {
  Panel::OnDisable();
  HideHpBarOverStatue();
}

// The hit-point bar of the shown statue is visible only while the panel is open.
void StatuePanel::HideHpBarOverStatue() const {
  HpBars* bars = HpBars::Instance();
  if (const Object* statue = bars ? TownGuardsAndStatues().guardianStatue[statue_].Get() : nullptr)
    bars->Hide(*statue);
}

void StatuePanel::UpdateStatuePanel(int statueIdx) {
  HideHpBarOverStatue();
  if (statueIdx != std::exchange(statue_, statueIdx))
    Hide(tenLevelsOffer.button);  // it appeared after quick purchases for the previous statue
  CameraViews::Instance().MoveToTargetCam(TownGuardsAndStatues().statueCam[statue_]);
  Open();
  if (Object* statue = TownGuardsAndStatues().guardianStatue[statue_])
    HpBars::Instance()->ShowPermanently(*statue);
}

void StatuePanel::Back() {
  Hide(tenLevelsOffer.button);
  Dialogs::Instance().CloseUI(object);
  CameraViews::Instance().GlideToTown();
}

void StatuePanel::Upgrade() {
  if (!TownGuardsAndStatues().UpgradeStatueLevel(statue_)) return;
  SoundManager::Instance()->SPlayHeroLevelUp();
  tenLevelsOffer.ShowAfterQuickPurchases([this] { return PriceOfTenLevels(statue_); },
                                         [this] { UpgradeTen(); });
}

void StatuePanel::UpgradeTen() {
  if (!TownGuardsAndStatues().UpgradeStatueLevel(statue_, kLevelsAtOnce)) return;
  SoundManager::Instance()->SPlayHeroLevelUp();
  tenLevelsOffer.OfferTenAgain([this] { return PriceOfTenLevels(statue_); }, [this] { UpgradeTen(); });
}

void StatuePanel::Refresh() {
  const Lang& lang = Lang::Get();
  const int level = TownGuardsAndStatues().guardianStatueLv[statue_];
  StatueNameTxt->SetText(lang.StatueName(statue_));
  StatueDesTxt->SetText(lang.StatueDes(statue_));
  StatueLvTxt->SetText(fmt::format("Lv. {}", level));
  StatueImg->SetSprite(pictures[static_cast<size_t>(statue_)]);
  StatueUpCost->SetText(
      level >= TdManager::kMaxStatueLevel
          ? lang.Max()
          : NumberFormats::DisplayNumberShort(TownGuardsAndStatues().StatuePrice(statue_).amount));
  const UnitStats stats = TownGuardsAndStatues().StatsOfStatue(statue_);
  const auto roundedText = [](double value) { return GroupedNumber(std::llround(value)); };
  const std::string values[] = {roundedText(stats.finalDamage), fmt::format("{:.2f}", stats.finalAttackSpeed),
                                roundedText(stats.finalAp), roundedText(static_cast<double>(stats.finalHp)),
                                roundedText(stats.finalArmor)};
  for (size_t i = 0; i < StatueStatValue.size(); ++i) StatueStatValue[i]->SetText(values[i]);
}

}  // namespace drask
