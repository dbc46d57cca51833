#include "game/roster/SetSoulDetail.h"

#include "engine/object/Show.h"
#include "engine/object/World.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Price.h"
#include "game/core/Roster.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/LevelUps.h"
#include "game/roster/UnitFaces.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatGrowth.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr const char* kRaisedValueColour = "#64dd17";
constexpr int kImpling = 3;

int& Stones(int soul) {
  PlayerProgress& progress = PlayerProgress::Instance();
  return soul == kImpling ? progress.NumImplingStone : progress.NumSoulStone[soul];
}

// The part of a soul's level that the player's stat points give.
int LevelFromStats(int soul, bool isSuper) {
  const StatLevels& stats = StatLevels::Instance();
  if (soul == kImpling) return isSuper ? 2 * stats.SuperImplingSoulLv : 3 * stats.ImplingSoulLv;
  return 3 * (isSuper ? stats.SuperGolemSoulLv : stats.GolemSoulLv);
}

}  // namespace

void SetSoulDetail::OnCreate() {
  UpgradeBtn->Bind([this] { LevelUps::Instance().UpgradeSoulLevel(soul_); });
  fusionBtn->Bind([this] { SoulStoneFusion(soul_); });
}

void SetSoulDetail::UpdateSoulPanel(int soul) {
  soul_ = soul;
  const bool isSuper = CastleDeck::Instance().IsSuperSoul(soul);
  Name->SetText(
      UnitRegistry::Instance()->NameOf(isSuper ? UnitCategory::SuperSoul : UnitCategory::Soul, soul));
  portrait->SetSprite(PictureOfSoul(soul));
  const LevelUps& levels = LevelUps::Instance();
  ShowPrice(levels.SoulUpgradeCost(soul), levels.SoulLevelOf(soul) >= kMaxSoulLevel);
  ShowFusion();
  ShowStats();
}

Price SetSoulDetail::FusionPrice() const { return {Currency::Gem, soul_ < 0 ? 0 : fusionCost[soul_]}; }

bool SetSoulDetail::HasStones() const { return soul_ >= 0 && Stones(soul_) >= NumCriteria[soul_]; }

void SetSoulDetail::ShowFusion() {
  Show(SoulStoneUp, !CastleDeck::Instance().IsSuperSoul(soul_));
  const int stones = Stones(soul_), neededStones = NumCriteria[soul_];
  stoneNum->SetText(fmt::format("{} / {}", stones, neededStones));
  stoneRatio->SetValue(std::min(1.0f, static_cast<float>(stones) / static_cast<float>(neededStones)));
  fusionCostText->SetText(std::to_string(fusionCost[soul_]));
}

void SetSoulDetail::ShowStats() {
  const Ref<Object>& unit = FieldUnits::Instance().soulTroop[soul_];
  auto* stat = unit ? unit->Get<StatController>() : nullptr;
  if (!stat) return;
  stat->statControllerUpdate();
  Level->SetText(fmt::format("{} <color=#F1EB5C>(+ {})</color>", stat->level,
                             LevelFromStats(soul_, CastleDeck::Instance().IsSuperSoul(soul_))));
  const Lang& lang = Lang::Get();
  // A value is green if bonuses raise it above the value of the level alone.
  const auto showStat = [&](size_t index, const std::string& caption, std::string value, double result,
                            double levelValue) {
    ShowNumber(index, caption, std::move(value), result - levelValue > kMinHighlightedBonus,
               kRaisedValueColour);
  };
  const auto hp = static_cast<double>(stat->finalHp);
  showStat(0, lang.AttackDamage(), WholeNumber(stat->finalDamage), stat->finalDamage, DamageAtLevel(*stat));
  showStat(1, lang.AttackSpeed(), DisplayNumber(stat->finalAttackSpeed), stat->finalAttackSpeed,
           AttackSpeedAtLevel(*stat));
  showStat(2, lang.Health(), WholeNumber(hp), hp, static_cast<double>(HpAtLevel(*stat)));
  showStat(3, lang.Armor(), WholeNumber(stat->finalArmor), stat->finalArmor, ArmorAtLevel(*stat));
  showStat(4, lang.Penetration(), WholeNumber(stat->finalAp), stat->finalAp, ArmorPenetrationAtLevel(*stat));
  showStat(5, lang.Speed(), DisplayNumber(stat->finalMoveSpeed), stat->finalMoveSpeed,
           MoveSpeedAtLevel(*stat));
}

void SetSoulDetail::SoulStoneFusion(int soulIdx) {
  CastleDeck& deck = CastleDeck::Instance();
  if (deck.IsSuperSoul(soulIdx)) return;
  if (Stones(soulIdx) < NumCriteria[soulIdx])
    return Dialogs::Instance().AlertTextShow(Lang::Get().NotEnoughSoulStone());
  if (!Pay({Currency::Gem, fusionCost[soulIdx]})) return;
  Stones(soulIdx) -= NumCriteria[soulIdx];
  (soulIdx == kImpling ? deck.isGetSImpling : deck.isGetSSoul[soulIdx]) = true;

  const Ref<Object> oldSoul = FieldUnits::Instance().soulTroop[soulIdx];
  if (GolemFusionEff && oldSoul)
    World::Current().pool.Spawn(*GolemFusionEff, nullptr,
                                [&](Object& effect) { effect.SetPosition(oldSoul->Position()); });
  deck.SoulTroopArrange(soulIdx);
  GameSignals::Instance().deployedHeroesChanged.Call();
  SoundManager& sound = *SoundManager::Instance();
  sound.PlayShotDelay(sound.ThunderEnd, 0.1f);
  Roster::Instance().onSoulChanged.Call(soulIdx);
}

}  // namespace drask
