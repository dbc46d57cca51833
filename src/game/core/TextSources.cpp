#include "game/core/TextSources.h"

#include "engine/services/Services.h"
#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {
namespace {

const std::string kLanguage = "Language";
constexpr int kUnchosen = -1;

engine::Services& Outside() { return *engine::World::Current().services; }

// In the order in which the stat panel numbers them.
constexpr int StatLevels::*kStats[] = {&StatLevels::ExpUpLv,
                                       &StatLevels::ManaRegenLv,
                                       &StatLevels::HpRegenLv,
                                       &StatLevels::GoldEarnLv,
                                       &StatLevels::ArcherAtkSpeedLv,
                                       &StatLevels::SkillCoolDownLv,
                                       &StatLevels::FrontTroopDefenseUpLv,
                                       &StatLevels::BossDamageUpLv,
                                       &StatLevels::EnergyVolumeLv,
                                       &StatLevels::CastleHpRegenLv,
                                       &StatLevels::MageAtkSpeedLv,
                                       &StatLevels::CastleDefenseLv,
                                       &StatLevels::MaxManaLv,
                                       &StatLevels::MaxCastleHpLv,
                                       &StatLevels::ArcherAtkDmgLv,
                                       &StatLevels::MageAtkDmgLv,
                                       &StatLevels::FrontTroopAttackUpLv,
                                       &StatLevels::TowerAttackUpLv,
                                       &StatLevels::FlyEnemyAttackUpLv,
                                       &StatLevels::GolemSoulLv,
                                       &StatLevels::SlowEnemyLv,
                                       &StatLevels::TowerAttackSpeedLv,
                                       &StatLevels::TankerHeroCriticalLv,
                                       &StatLevels::CastleHeroCriticalLv,
                                       &StatLevels::HeroHpLv,
                                       &StatLevels::HeroSpeedLv,
                                       &StatLevels::TankerHpLv,
                                       &StatLevels::ImplingSoulLv,
                                       &StatLevels::SpearAtkSpeedLv,
                                       &StatLevels::ShieldAtkSpeedLv,
                                       &StatLevels::CavalryAtkSpeedLv,
                                       &StatLevels::ItemCostSaveLv,
                                       &StatLevels::FrontUpSaveLv,
                                       &StatLevels::CastleTroopUpSaveLv,
                                       &StatLevels::HeroUpSaveLv,
                                       &StatLevels::AntiToxicLv,
                                       &StatLevels::CastleUpSaveLv,
                                       &StatLevels::SummonSkeletonLv,
                                       &StatLevels::DeArmorLv,
                                       &StatLevels::SuperGolemSoulLv,
                                       &StatLevels::WeakenDLv,
                                       &StatLevels::WeakenDxLv,
                                       &StatLevels::WeakenSmLv,
                                       &StatLevels::SuperImplingSoulLv,
                                       &StatLevels::RangeAtkPercentLv,
                                       &StatLevels::TankerAtkPercentLv,
                                       &StatLevels::TankerHpPercentLv,
                                       &StatLevels::TankerArmorPercentLv};

int StatLevel(int statIdx) {
  const bool isStat = statIdx >= 0 && statIdx < static_cast<int>(std::size(kStats));
  return isStat ? UIManager::Instance()->*kStats[statIdx] : 0;
}

std::optional<int> HeroStar(int heroIdx) {
  const SharedList<HeroData>& heroes = TroopManager::Instance()->heroDatas;
  if (heroIdx < 0 || heroIdx >= static_cast<int>(heroes.size())) return std::nullopt;
  return heroes[heroIdx].star;
}

}  // namespace

void ConnectTexts() {
  Lang::sources = {.storedLanguage = [] { return Outside().preferences.GetInt(kLanguage, kUnchosen); },
                   .storeLanguage = [](int language) { Outside().preferences.SetInt(kLanguage, language); },
                   .systemLanguage = [] { return Outside().systemLanguage; },
                   .conquerEntranceLevel = [] { return GameManager::ConquerEntranceLevel; },
                   .statLevel = StatLevel,
                   .heroStar = HeroStar};
}

}  // namespace drask
