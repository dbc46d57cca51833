#include "game/town/BuildingOptions.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/core/NumberFormats.h"
#include "game/core/Price.h"
#include "game/services/OnlineServices.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/town/Vault.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/Purchase.h"

namespace drask {

using namespace engine;

namespace {

using enum BuildingOption::Kind;
using L = Lang;
using G = GemUpgradeLevels;

constexpr TextRef kOneMiner{"OneMiner"}, kOneGemMiner{"OneGemMiner"}, kAutoHarvesting{"AutoHarvesting"};

// The number after the building is its level that opens the option. A building's options are in the order on
// its panel.
constexpr BuildingOption kOptions[] = {
    {building::Archery, 1, Training, /*maxLevel=*/29, "archery-target", &L::AttackRange,
     &G::TarcherAtkRangeUpLv, "tarcheratkrangeup"},
    {building::Archery, 2, Training, 14, "wingfoot", &L::AttackSpeed, &G::TarcherAtkSpeedUpLv,
     "tarcherspeedup"},
    {building::Archery, 3, Training, 99, "crossed-swords", &L::AttackDamage, &G::TarcherAtkDmgUpLv,
     "tarcheratkdmg"},
    {building::Archery, 3, BetterArrows, FieldUnits::kFinestArrow, "arrow-cluster", nullptr, nullptr,
     "tarcherarrowup"},
    {building::SpearCamp, 1, Training, 99, "checked-shield", &L::Armor, &G::TspearDefenseUpLv,
     "speardefense"},
    {building::SpearCamp, 2, Training, 99, "hearts", &L::Health, &G::TspearAtkSpeedUpLv, "spearatkspeed"},
    {building::SpearCamp, 3, Training, 99, "crossed-swords", &L::AttackDamage, &G::TspearAtkDmgUpLv,
     "spearatkdmg"},
    {building::ShieldCamp, 1, Training, 99, "hearts", &L::Health, &G::TshieldAtkSpeedUpLv, "shieldatkspeed"},
    {building::ShieldCamp, 2, Training, 99, "crossed-swords", &L::AttackDamage, &G::TshieldAtkDmgUpLv,
     "shieldatkdmg"},
    {building::ShieldCamp, 3, Training, 99, "checked-shield", &L::Armor, &G::TshieldDefenseUpLv,
     "shielddefense"},
    {building::CavalryCamp, 1, Training, 99, "checked-shield", &L::Armor, &G::TcavalryDefenseUpLv,
     "cavalrydefense"},
    {building::CavalryCamp, 2, Training, 99, "hearts", &L::Health, &G::TcavalryAtkSpeedUpLv,
     "cavalryattackspeed"},
    {building::CavalryCamp, 3, Training, 99, "crossed-swords", &L::AttackDamage, &G::TcavalryAtkDmgUpLv,
     "cavalryatkdmg"},
    {building::Mine, 1, HireMithrilMiner, Mine::kMaxMiners, "miner", &L::MinerNumD},
    {building::Mine, 1, HireGemMiner, Mine::kMaxGemMiners, "cut-diamond", &L::GemMinerNumD},
    {building::Mine, 2, MinerSpeed, 30, "mining", &L::MinerLD},
    {building::Vault, 1, Storage, 30, "locked-chest", &L::StorageLimit},
    {building::Vault, 1, Harvest, 1, "crystal-cluster", &L::StorageAmount},
    {building::Vault, 2, AutoHarvest, 1, "infinity", &L::PurchaseAutoHarvest},
    {building::Mage, 1, Training, 29, "archery-target", &L::AttackRange, &G::TmageAtkRangeUpLv,
     "tmageatkrange"},
    {building::Mage, 2, Training, 14, "wingfoot", &L::AttackSpeed, &G::TmageAtkSpeedUpLv, "tmageatkspeed"},
    {building::Mage, 3, Training, 99, "crossed-swords", &L::AttackDamage, &G::TmageAtkDmgUpLv, "tmageatkdmd"},
    {building::Mage, 3, ManaCapacity, 29, "round-potion", &L::ManaCapacity, &G::purchaseMpLv, "tmagemaxmana"},
    {building::Mage, 3, ManaRecovery, 14, "water-drop", &L::ManaRecovery, &G::purchaseRegenMpLv, "manaregen"},
};
static_assert(std::ranges::is_sorted(kOptions, {}, &BuildingOption::building),
              "The rows must be in the order of the buildings.");

// From this level on, mana capacity costs twice as much.
constexpr int kDoublePriceLevel = 15;

void GiveNewArrows() {
  const Object* wallTroop = FieldUnits::Instance().CastleTroopContainer;
  if (!wallTroop) return;
  for (Object* unit : wallTroop->Children())
    if (auto* attack = unit->Get<Attack>()) attack->ChangeArcherBullet();
}

}  // namespace

std::span<const BuildingOption> OptionsOf(int building) {
  return std::ranges::equal_range(kOptions, building, {}, &BuildingOption::building);
}

int& BuildingOption::StoredLevel() const {
  switch (kind) {
    case BetterArrows:
      return FieldUnits::Instance().typeArrow;
    case MinerSpeed:
      return Mine::Instance().MinerLevel;
    case Storage:
      return Mine::Instance().StorageLevel;
    case HireMithrilMiner:
      return Mine::Instance().NumMiner;
    case HireGemMiner:
      return Mine::Instance().NumGemMiner;
    default:
      return GemUpgradeLevels::Instance().*level;
  }
}

int BuildingOption::Level() const {
  if (kind == Harvest) return 0;  // the harvest has no levels: it can always be repeated
  if (kind == Storage && TownPanels::Instance().isAutoHarvestPurchased) return maxLevel;
  return kind == AutoHarvest ? TownPanels::Instance().isAutoHarvestPurchased : StoredLevel();
}

bool BuildingOption::IsOpen() const {
  const BuildingData& data = TownBuildings::Instance().buildingData[building];
  return data.isHave && data.level >= opensAt;
}

int BuildingOption::NextLevelPrice() const {
  const int currentLevel = Level();
  switch (kind) {
    case Training:
      return 2 * currentLevel + 5;
    case ManaCapacity:
      return (currentLevel < kDoublePriceLevel ? 5 : 10) * (currentLevel + 1);
    case ManaRecovery:
      return 5 * (currentLevel + 1);
    case BetterArrows:
      return 50 * (currentLevel + 1);
    case MinerSpeed:
      return 500 * currentLevel * currentLevel + 1000;
    default:
      return 1000 * currentLevel * currentLevel + 1000;
  }
}

// The harvest is free, and so is what the store gives, which is limited by StoreAvailability instead.
Price BuildingOption::CurrentPrice() const {
  return {CostsGems() ? Currency::Gem : Currency::Mithril,
          IsStoreProduct() || kind == Harvest ? 0 : NextLevelPrice()};
}

std::string BuildingOption::PriceOrWaitText() const {
  if (kind == Harvest) return Lang::Get().Claim2();
  if (IsStoreProduct())
    return StoreAvailability().IsAvailableNow() ? PriceTextOfStoreProducts() : StoreAvailability().WaitText();
  return NumberFormats::DisplayNumberShort(NextLevelPrice());
}

ProductAvailability BuildingOption::StoreAvailability() const {
  // The first day of AutoHarvest, the unlimited vault: earlier, it would leave nothing to work for.
  constexpr int kUnlimitedVaultDay = 700;
  if (kind == AutoHarvest) return {"vault", kUnlimitedVaultDay};
  return {kind == HireGemMiner ? "gemMiner" : "miner"};
}

std::string BuildingOption::Description() const {
  const Lang& lang = Lang::Get();
  const int currentLevel = Level();
  switch (kind) {
    case Training:
      return fmt::format("{} <color=#A9FFA0>+{}%</color>", name(), currentLevel + 1);
    case ManaCapacity:
      return fmt::format("{} <color=#7FC4F2>+{}</color>", name(), 5 * currentLevel * currentLevel);
    case ManaRecovery:
      return fmt::format("{} <color=#7FC4F2>+{}</color>", name(), 2 * currentLevel + 2);
    case BetterArrows:
      return currentLevel == 0 ? lang.Arrow1() : lang.Arrow2();
    case MinerSpeed:
      return fmt::format("{} <color=#A9FFA0>+{}%</color>", name(), 2 * currentLevel);
    case HireMithrilMiner:
    case HireGemMiner:
      return fmt::format("{} {}", name(), currentLevel);
    case Harvest:
      return fmt::format("{} <color=#A9FFA0>{}</color>", name(),
                         GroupedNumber(Vault::Instance()->storageMithril));
    case AutoHarvest:
      return name();
    default:
      Mine::Instance().StorageLimitCal();
      return fmt::format("{}  {}", name(),
                         TownPanels::Instance().isAutoHarvestPurchased
                             ? "<color=#FF8A7A>" + lang.Unlimited() + "</color>"
                             : GroupedNumber(Mine::Instance().storageLimit));
  }
}

std::string BuildingOption::StatusText() const {
  const Lang& lang = Lang::Get();
  if (kind == HireGemMiner) {
    Mine::Instance().OutputGemCal();
    return fmt::format("{}  <color=#A9FFA0>{}</color>", lang.GemOutput(), Mine::Instance().outputGem);
  }
  if (kind == Harvest) return lang.Harvest();
  if (kind == AutoHarvest) return Level() > 0 ? lang.OfflineHarvestState() : lang.Unlimited();
  if (Level() >= maxLevel) return lang.MaxLevel();
  if (kind == HireMithrilMiner) return fmt::format("{} / {}", Level(), maxLevel);
  if (kind == BetterArrows) return Level() == 0 ? lang.Arrow1d() : lang.Arrow2d();
  // Miners and vault start at level 1. Training and mana start at 0, shown as 1.
  return fmt::format("Lv. {}", kind == MinerSpeed || kind == Storage ? Level() : Level() + 1);
}

void BuildingOption::ApplyPurchase() const {
  if (kind == BetterArrows) return GiveNewArrows();
  if (kind == ManaCapacity || kind == ManaRecovery) return CastleManager::Instance()->calculateCastleStat();
  if (kind != Training) return;
  const bool isOnWall = building == building::Archery || building == building::Mage;
  isOnWall ? CastleTroop::Instance().UpdateCastleTroopStat() : FrontTroop::Instance().UpdateFrontTroopStat();
}

// Buys the unlimited vault, or one more miner.
void BuildingOption::BuyInStore() const {
  if (kind == AutoHarvest)
    return OfferFreeStoreProduct({kAutoHarvesting(), [] { Mine::Instance().AutoHarvestPurchase(); },
                                  StoreAvailability(), SaveLocallyAndToCloud});
  const bool isGemMiner = kind == HireGemMiner;
  OfferFreeStoreProduct({isGemMiner ? kOneGemMiner() : kOneMiner(),
                         [nextLevel = Level() + 1, isGemMiner] {
                           isGemMiner ? Mine::Instance().GemMinerNumUpgrade(nextLevel)
                                      : Mine::Instance().MinerNumUpgrade(nextLevel);
                         },
                         StoreAvailability(), SaveLocallyAndToCloud});
}

void BuildingOption::Buy() const {
  CombatPower& power = CombatPower::Instance();
  if (!IsOpen() || Level() >= maxLevel) return;
  if (kind == Harvest) return Vault::Instance()->HarvestMithril();
  if (IsStoreProduct()) return BuyInStore();
  if (!Pay(CurrentPrice())) return;
  if (kind == Training) power.ExCalCombatPowFTroop();
  ++StoredLevel();
  ApplyPurchase();
  if (kind == Training) power.PostCalCombatPowFTroop();
  if (CostsGems() && Level() < maxLevel)
    OnlineServices::Instance().AnalyticsUseDia(eventName, std::to_string(NextLevelPrice()));
}

}  // namespace drask
