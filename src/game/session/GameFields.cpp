#include "game/session/GameFields.h"

#include "game/battle/DgManager.h"
#include "game/battle/TdManager.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/boxes/BoxManager.h"
#include "game/core/Formations.h"
#include "game/core/HeroKinds.h"
#include "game/core/Inventory.h"
#include "game/core/Numbers.h"
#include "game/core/Options.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/intro/TutorialManager.h"
#include "game/items/RewardManager.h"
#include "game/offers/MithrilOffer.h"
#include "game/quests/QuestManager.h"
#include "game/roster/CastleDeck.h"
#include "game/services/NoticeManager.h"
#include "game/services/OnlineServices.h"
#include "game/session/SeasonRewards.h"
#include "game/session/StoredValue.h"
#include "game/skills/SkillPanels.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatLevels.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/town/TownPanels.h"
#include "game/town/Vault.h"
#include "game/ui/PlaySpeed.h"

namespace drask {
namespace {

using stored::Limits;

// Most limits are generous: they only keep sums and prices from overflowing.
constexpr Limits kSwitch{0, 1}, kLevel{0, 100'000}, kFromOne{1, 100'000}, kCount{0, 1'000'000'000};
constexpr Limits kTime{0, INT32_MAX}, kSeconds{0, 10'000'000}, kAmount{0, 1e30},
    kAnything{INT32_MIN, INT32_MAX};
constexpr Limits kHero{0, kHeroKinds - 1};
constexpr Limits kQuestStep{-1, kCount.high};  // a negative step means that the quest is over

template <class Manager, class... Managers>
constexpr bool kIsOneOf = (std::is_same_v<Manager, Managers> || ...);

template <class Manager>
constexpr RecordPart PartOf() {
  if (kIsOneOf<Manager, StatLevels, GemUpgradeLevels, SkillPanels, TownPanels, Inventory>)
    return RecordPart::ItemsAndStats;
  if (kIsOneOf<Manager, Roster, Formations, FieldUnits, CastleDeck>) return RecordPart::Roster;
  if (kIsOneOf<Manager, EnemySpawner, MithrilOffer, StageProgress>) return RecordPart::Battles;
  if (kIsOneOf<Manager, BoxManager>) return RecordPart::Boxes;
  if (kIsOneOf<Manager, TutorialManager>) return RecordPart::Tutorial;
  if (kIsOneOf<Manager, RewardManager>) return RecordPart::Rewards;
  if (kIsOneOf<Manager, QuestManager>) return RecordPart::Quests;
  if (kIsOneOf<Manager, TdManager>) return RecordPart::TownDefense;
  if (kIsOneOf<Manager, DgManager>) return RecordPart::Dungeons;
  if (kIsOneOf<Manager, AdEnergyHandler>) return RecordPart::Timers;
  if (kIsOneOf<Manager, NoticeManager>) return RecordPart::Notices;
  return RecordPart::Other;
}
template <class Manager, class Member>
constexpr RecordPart PartOf(Member Manager::*) {
  return PartOf<Manager>();
}

// A value without a manager: the game reads it from the record, or it is unused but still saved.
template <auto Field, Limits Range>
constexpr GameField RecordOnly() {
  GameField row;
  row.key = stored::KeyOf<Field>();
  row.write = [](const GameData& data) { return stored::Write(data.*Field); };
  row.read = [](GameData& data, const stored::Json& in) { return stored::Read(data.*Field, in, Range); };
  return row;
}

// Whether a manager's member is named like the saved value; some members' names lack a few of its letters.
template <auto Field, auto ManagerMember>
constexpr bool kNamesAgree = [] {
  std::string_view lettersLeft = stored::KeyOf<ManagerMember>();
  constexpr char kCaseBit = 0x20;
  for (const char letter : stored::KeyOf<Field>())
    if (!lettersLeft.empty() && (letter | kCaseBit) == (lettersLeft[0] | kCaseBit))
      lettersLeft.remove_prefix(1);
  return lettersLeft.empty();
}();

// A value that the manager holds in a member. While the game shuts down, a manager may be missing; then the
// record keeps its value.
template <class Manager, auto Field, auto ManagerMember, Limits Range = kCount>
constexpr GameField InManager() {
  static_assert(kNamesAgree<Field, ManagerMember>, "A saved value and its member need the same name.");
  GameField row = RecordOnly<Field, Range>();
  row.part = PartOf<Manager>();
  row.copyFromManager = [](GameData& data) {
    if (const Manager* manager = Manager::Instance()) data.*Field = manager->*ManagerMember;
  };
  row.copyToManager = [](const GameData& data) {
    if (Manager* manager = Manager::Instance()) manager->*ManagerMember = data.*Field;
  };
  return row;
}

template <class Manager, class Member>
Manager& ManagerOf(Member Manager::*) {
  return Manager::Instance();
}

// The same for a manager whose Instance() returns a reference; its type follows from the member.
template <auto Field, auto ManagerMember, Limits Range = kCount>
constexpr GameField InManager() {
  static_assert(kNamesAgree<Field, ManagerMember>, "A saved value and its member need the same name.");
  GameField row = RecordOnly<Field, Range>();
  row.part = PartOf(ManagerMember);
  row.copyFromManager = [](GameData& data) { data.*Field = ManagerOf(ManagerMember).*ManagerMember; };
  row.copyToManager = [](const GameData& data) { ManagerOf(ManagerMember).*ManagerMember = data.*Field; };
  return row;
}

// The same for a manager with a setter.
template <auto Field, auto ManagerMember, auto Set, Limits Range = kCount>
constexpr GameField WithSetter() {
  GameField row = InManager<Field, ManagerMember, Range>();
  row.copyToManager = [](const GameData& data) { (ManagerOf(Set).*Set)(data.*Field); };
  return row;
}

// For a setter that also updates the display. It is called at the start and after another record was loaded;
// when only a part of the record is copied to the managers, the value alone changes.
template <auto Field, auto ManagerMember, auto Show, Limits Range = kCount>
constexpr GameField WithDisplay() {
  GameField row = WithSetter<Field, ManagerMember, Show, Range>();
  row.copyToManagerWithoutRefresh = InManager<Field, ManagerMember, Range>().copyToManager;
  return row;
}

// For a level whose getter returns at least 1.
template <auto Field, auto ManagerMember, auto Get>
constexpr GameField WithGetter() {
  GameField row = InManager<Field, ManagerMember, kLevel>();
  row.copyFromManager = [](GameData& data) { data.*Field = (ManagerOf(Get).*Get)(); };
  return row;
}

// A countdown: the record holds the seconds that are left when it is written; the manager holds the seconds
// that the loaded record had.
template <auto Field, auto ManagerMember, auto Timer>
constexpr GameField Countdown() {
  GameField row = InManager<AdEnergyHandler, Field, ManagerMember, kSeconds>();
  row.copyFromManager = [](GameData& data) {
    if (const auto* timers = AdEnergyHandler::Instance())
      data.*Field = static_cast<float>((timers->*Timer).SecondsLeft(timers->*ManagerMember));
  };
  return row;
}

constexpr GameField ExitTime() {
  GameField row = RecordOnly<&GameData::LAST_EXIT_TIME, kTime>();
  row.part = RecordPart::Timers;
  row.copyFromManager = [](GameData& data) {
    if (const auto* timers = AdEnergyHandler::Instance())
      data.LAST_EXIT_TIME = SaturatingCast<int>(timers->ExitTimeToSave());
  };
  row.copyToManager = [](const GameData& data) {
    if (auto* timers = AdEnergyHandler::Instance()) timers->LAST_EXIT_TIME = data.LAST_EXIT_TIME;
  };
  return row;
}

// For values that needn't be copied back: `towerDatas`, since the record shares this list with the manager,
// and `day`. That is the day reached in the first ranking season, which is over, so it never changes; the
// current day is `day2`.
constexpr GameField OnlyCopyToManager(GameField row) {
  row.copyFromManager = nullptr;
  return row;
}

using D = GameData;
using B = BoxManager;
using Tu = TutorialManager;
using R = RewardManager;
using Q = QuestManager;
using Td = TdManager;
using Dg = DgManager;
using P = StageProgress;
using A = AdEnergyHandler;

// clang-format off
constexpr GameField kFields[] = {
    OnlyCopyToManager(InManager<&D::day, &PlayerProgress::day, kFromOne>()),
    WithDisplay<&D::day2, &PlayerProgress::day2, &PlayerProgress::SetDayWithUIUpdate, kFromOne>(),
    WithDisplay<&D::mithril, &Wallet::mithril, &Wallet::SetMithrilWithUIUpdate, kAmount>(),
    RecordOnly<&D::enemyOrder, kAnything>(),
    RecordOnly<&D::KingEnemyOrder, kAnything>(),
    InManager<&D::isKorean, &Options::isKorean, kAnything>(),
    InManager<&D::isSoundOn, &Options::isSoundOn, kSwitch>(),
    InManager<&D::isShakeOption, &Options::isShakeOption, kSwitch>(),
    InManager<&D::isBGMOn, &Options::isBGMOn, kSwitch>(),
    InManager<&D::isDmgDisplay, &Options::isDmgDisplay, kSwitch>(),
    InManager<&D::isCoinEff, &Options::isCoinEff, kSwitch>(),
    InManager<&D::is30FPS, &Options::is30FPS, kSwitch>(),
    InManager<&D::isHealthGauge, &Options::isHealthGauge, kSwitch>(),
    InManager<&D::isJsRight, &SkillPanels::isJsRight>(),
    InManager<&D::FormType, &Formations::FormType, Limits{0, kFormations - 1}>(),
    RecordOnly<&D::infinityCriteria, kAnything>(),
    InManager<P, &D::infinityCriteria2, &P::infinityCriteria2, kLevel>(),
    InManager<&D::isGetSoul1, &CastleDeck::isGetSoul1>(),
    InManager<&D::isGetSoul2, &CastleDeck::isGetSoul2>(),
    InManager<&D::isGetSoul3, &CastleDeck::isGetSoul3>(),
    InManager<&D::isGetSoul4, &CastleDeck::isGetSoul4>(),
    InManager<&D::isAutoHarvestPurchased, &TownPanels::isAutoHarvestPurchased>(),
    InManager<&D::isAutoHarvest, &Mine::isAutoHarvest>(),
    InManager<&D::isNewAccount, &TownPanels::isNewAccount>(),
    InManager<&D::isNoAds, &OnlineServices::isNoAds>(),
    InManager<&D::randMon, &EnemySpawner::randMon, kLevel>(),
    InManager<&D::exRandMon, &EnemySpawner::exRandMon, kLevel>(),
    InManager<&D::isRandMon, &EnemySpawner::isRandMon>(),
    InManager<B, &D::numOfLegendBox, &B::numLegendBox>(),
    InManager<B, &D::numOfUniqueBox, &B::numUniqueBox>(),
    InManager<B, &D::numOfNormalBox, &B::numNormalBox>(),
    InManager<B, &D::numOfWeaponBox, &B::numWeaponBox>(),
    InManager<B, &D::numOfLweaponBox, &B::numLweaponBox>(),
    WithDisplay<&D::gem, &Wallet::gem, &Wallet::SetGemWithUIUpdate>(),
    InManager<&D::scalerEndAt, &PlaySpeed::scalerEndAt, kTime>(),
    InManager<&D::typeArrow, &FieldUnits::typeArrow, Limits{0, FieldUnits::kFinestArrow}>(),
    InManager<&D::castleLevel, &PlayerProgress::castleLevel, kLevel>(),
    WithGetter<&D::castleTroopLevel, &PlayerProgress::castleTroopLevel, &PlayerProgress::GetCastleTroopLv>(),
    WithGetter<&D::frontTroopLevel, &PlayerProgress::frontTroopLevel, &PlayerProgress::GetFrontTroopLv>(),
    InManager<&D::soulTroopLevel1, &PlayerProgress::soulTroopLevel1, kLevel>(),
    InManager<&D::soulTroopLevel2, &PlayerProgress::soulTroopLevel2, kLevel>(),
    InManager<&D::soulTroopLevel3, &PlayerProgress::soulTroopLevel3, kLevel>(),
    InManager<&D::soulTroopLevel4, &PlayerProgress::soulTroopLevel4, kLevel>(),
    InManager<&D::StorageLevel, &Mine::StorageLevel, kLevel>(),
    InManager<Vault, &D::storageMithril, &Vault::storageMithril>(),
    InManager<&D::MinerLevel, &Mine::MinerLevel, kLevel>(),
    InManager<&D::NumMiner, &Mine::NumMiner, Limits{0, Mine::kMaxMiners}>(),
    InManager<&D::NumGemMiner, &Mine::NumGemMiner, Limits{0, Mine::kMaxGemMiners}>(),
    RecordOnly<&D::MaxInfStage, kLevel>(),
    InManager<P, &D::MaxInfStage2, &P::MaxInfStage2, kLevel>(),
    InManager<&D::userExp, &PlayerProgress::userExp, kAmount>(),
    InManager<&D::userLevel, &PlayerProgress::userLevel, kLevel>(),
    InManager<&D::userStatPoints, &PlayerProgress::userStatPoints, kLevel>(),

    InManager<&D::ExpUpLv, &StatLevels::ExpUpLv, kLevel>(),
    InManager<&D::ManaRegenLv, &StatLevels::ManaRegenLv, kLevel>(),
    InManager<&D::HpRegenLv, &StatLevels::HpRegenLv, kLevel>(),
    InManager<&D::GoldEarnLv, &StatLevels::GoldEarnLv, kLevel>(),
    InManager<&D::ArcherAtkSpeedLv, &StatLevels::ArcherAtkSpeedLv, kLevel>(),
    InManager<&D::SkillCoolDownLv, &StatLevels::SkillCoolDownLv, kLevel>(),
    InManager<&D::FrontTroopDefenseUpLv, &StatLevels::FrontTroopDefenseUpLv, kLevel>(),
    InManager<&D::CastleHpRegenLv, &StatLevels::CastleHpRegenLv, kLevel>(),
    InManager<&D::BossDamageUpLv, &StatLevels::BossDamageUpLv, kLevel>(),
    InManager<&D::EnergyVolumeLv, &StatLevels::EnergyVolumeLv, kLevel>(),
    InManager<&D::MageAtkSpeedLv, &StatLevels::MageAtkSpeedLv, kLevel>(),
    InManager<&D::CastleDefenseLv, &StatLevels::CastleDefenseLv, kLevel>(),
    InManager<&D::MaxManaLv, &StatLevels::MaxManaLv, kLevel>(),
    InManager<&D::MaxCastleHpLv, &StatLevels::MaxCastleHpLv, kLevel>(),
    InManager<&D::ArcherAtkDmgLv, &StatLevels::ArcherAtkDmgLv, kLevel>(),
    InManager<&D::MageAtkDmgLv, &StatLevels::MageAtkDmgLv, kLevel>(),
    InManager<&D::FrontTroopAttackUpLv, &StatLevels::FrontTroopAttackUpLv, kLevel>(),
    InManager<&D::TowerAttackUpLv, &StatLevels::TowerAttackUpLv, kLevel>(),
    InManager<&D::FlyEnemyAttackUpLv, &StatLevels::FlyEnemyAttackUpLv, kLevel>(),
    InManager<&D::GolemSoulLv, &StatLevels::GolemSoulLv, kLevel>(),
    InManager<&D::SlowEnemyLv, &StatLevels::SlowEnemyLv, kLevel>(),
    InManager<&D::SuperGolemSoulLv, &StatLevels::SuperGolemSoulLv, kLevel>(),
    InManager<&D::WeakenDLv, &StatLevels::WeakenDLv, kLevel>(),
    InManager<&D::WeakenDxLv, &StatLevels::WeakenDxLv, kLevel>(),
    InManager<&D::WeakenSmLv, &StatLevels::WeakenSmLv, kLevel>(),
    InManager<&D::SuperImplingSoulLv, &StatLevels::SuperImplingSoulLv, kLevel>(),
    InManager<&D::TowerAttackSpeedLv, &StatLevels::TowerAttackSpeedLv, kLevel>(),
    InManager<&D::TankerHeroCriticalLv, &StatLevels::TankerHeroCriticalLv, kLevel>(),
    InManager<&D::CastleHeroCriticalLv, &StatLevels::CastleHeroCriticalLv, kLevel>(),
    InManager<&D::HeroHpLv, &StatLevels::HeroHpLv, kLevel>(),
    InManager<&D::HeroSpeedLv, &StatLevels::HeroSpeedLv, kLevel>(),
    InManager<&D::TankerHpLv, &StatLevels::TankerHpLv, kLevel>(),
    InManager<&D::ImplingSoulLv, &StatLevels::ImplingSoulLv, kLevel>(),
    InManager<&D::SpearAtkSpeedLv, &StatLevels::SpearAtkSpeedLv, kLevel>(),
    InManager<&D::ShieldAtkSpeedLv, &StatLevels::ShieldAtkSpeedLv, kLevel>(),
    InManager<&D::CavalryAtkSpeedLv, &StatLevels::CavalryAtkSpeedLv, kLevel>(),
    InManager<&D::ItemCostSaveLv, &StatLevels::ItemCostSaveLv, kLevel>(),
    InManager<&D::FrontUpSaveLv, &StatLevels::FrontUpSaveLv, kLevel>(),
    InManager<&D::CastleTroopUpSaveLv, &StatLevels::CastleTroopUpSaveLv, kLevel>(),
    InManager<&D::CastleUpSaveLv, &StatLevels::CastleUpSaveLv, kLevel>(),
    InManager<&D::HeroUpSaveLv, &StatLevels::HeroUpSaveLv, kLevel>(),
    InManager<&D::AntiToxicLv, &StatLevels::AntiToxicLv, kLevel>(),
    InManager<&D::SummonSkeletonLv, &StatLevels::SummonSkeletonLv, kLevel>(),
    InManager<&D::DeArmorLv, &StatLevels::DeArmorLv, kLevel>(),
    InManager<&D::RangeAtkPercentLv, &StatLevels::RangeAtkPercentLv, kLevel>(),
    InManager<&D::TankerAtkPercentLv, &StatLevels::TankerAtkPercentLv, kLevel>(),
    InManager<&D::TankerHpPercentLv, &StatLevels::TankerHpPercentLv, kLevel>(),
    InManager<&D::TankerArmorPercentLv, &StatLevels::TankerArmorPercentLv, kLevel>(),

    InManager<&D::TcavalryAtkDmgUpLv, &GemUpgradeLevels::TcavalryAtkDmgUpLv, kLevel>(),
    InManager<&D::TcavalryAtkSpeedUpLv, &GemUpgradeLevels::TcavalryAtkSpeedUpLv, kLevel>(),
    InManager<&D::TcavalryDefenseUpLv, &GemUpgradeLevels::TcavalryDefenseUpLv, kLevel>(),
    InManager<&D::TshieldDefenseUpLv, &GemUpgradeLevels::TshieldDefenseUpLv, kLevel>(),
    InManager<&D::TshieldAtkSpeedUpLv, &GemUpgradeLevels::TshieldAtkSpeedUpLv, kLevel>(),
    InManager<&D::TshieldAtkDmgUpLv, &GemUpgradeLevels::TshieldAtkDmgUpLv, kLevel>(),
    InManager<&D::TspearDefenseUpLv, &GemUpgradeLevels::TspearDefenseUpLv, kLevel>(),
    InManager<&D::TspearAtkDmgUpLv, &GemUpgradeLevels::TspearAtkDmgUpLv, kLevel>(),
    InManager<&D::TspearAtkSpeedUpLv, &GemUpgradeLevels::TspearAtkSpeedUpLv, kLevel>(),
    InManager<&D::TmageAtkRangeUpLv, &GemUpgradeLevels::TmageAtkRangeUpLv, kLevel>(),
    InManager<&D::TmageAtkSpeedUpLv, &GemUpgradeLevels::TmageAtkSpeedUpLv, kLevel>(),
    InManager<&D::TmageAtkDmgUpLv, &GemUpgradeLevels::TmageAtkDmgUpLv, kLevel>(),
    InManager<&D::TarcherAtkRangeUpLv, &GemUpgradeLevels::TarcherAtkRangeUpLv, kLevel>(),
    InManager<&D::TarcherAtkSpeedUpLV, &GemUpgradeLevels::TarcherAtkSpeedUpLv, kLevel>(),
    InManager<&D::TarcherAtkDmgUpLv, &GemUpgradeLevels::TarcherAtkDmgUpLv, kLevel>(),
    InManager<&D::purchaseRegenMpLv, &GemUpgradeLevels::purchaseRegenMpLv, kLevel>(),
    // The limit is lower, since the mana grows with the square of this level.
    InManager<&D::purchaseMpLv, &GemUpgradeLevels::purchaseMpLv, Limits{0, 10'000}>(),

    InManager<B, &D::purchaseStep, &B::purchaseStep, kLevel>(),
    InManager<B, &D::isStartDirectHeroPurchase, &B::isStartDirectHeroPurchase>(),
    InManager<B, &D::candidateHeroIdx1, &B::candidateHeroIdx1, kHero>(),
    InManager<B, &D::candidateHeroIdx2, &B::candidateHeroIdx2, kHero>(),
    InManager<B, &D::RandomTypeDirect, &B::RandomTypeDirect, kLevel>(),
    InManager<B, &D::canClaimLuckybox, &B::canClaimLuckybox>(),
    InManager<P, &D::conquerClearedAt, &P::conquerClearedAt, Limits{0, kConquests}>(),
    InManager<P, &D::seigeClearedAt, &P::seigeClearedAt, Limits{0, kSieges}>(),
    InManager<&D::heroDataList, &Roster::heroDatas, kAnything>(),
    RecordOnly<&D::restoreHeroDataList, kAnything>(),
    InManager<Inventory, &D::itemDataList, &Inventory::itemDatas, kAnything>(),
    InManager<Inventory, &D::stoneDataList, &Inventory::stoneDatas, kAnything>(),
    InManager<&D::buildingDataList, &OwnedBuildings::buildingData, kAnything>(),
    OnlyCopyToManager(InManager<&D::towerDatas, &Roster::towerDatas, kAnything>()),
    InManager<&D::LastClaimDay, &PlayerProgress::LastClaimDay, kLevel>(),
    RecordOnly<&D::LastExitTime, kTime>(),
    InManager<Tu, &D::TutorialStep, &Tu::TutorialStep, kLevel>(),
    RecordOnly<&D::TimeItemRemainTime, kSeconds>(),
    InManager<R, &D::nextItemIdx, &R::nextItemIdx>(),
    InManager<R, &D::nextStoneIdx, &R::nextStoneIdx>(),
    InManager<Tu, &D::firstBoxPanelOpen, &Tu::firstBoxPanelOpen>(),
    InManager<Tu, &D::firstGetHeroCard, &Tu::firstGetHeroCard, Limits{0, 2}>(),
    InManager<Tu, &D::firstGameOver, &Tu::firstGameOver, kSwitch>(),
    InManager<Tu, &D::isPotionTutoShow, &Tu::isPotionTutoShow, kSwitch>(),
    InManager<Tu, &D::isFormationTutoShow, &Tu::isFormationTutoShow, kSwitch>(),
    InManager<Tu, &D::isDungeonTutoShow, &Tu::isDungeonTutoShow, Limits{0, 2}>(),
    InManager<Tu, &D::isCombineMythicTutoShow, &Tu::isCombineMythicTutoShow, kSwitch>(),
    InManager<Tu, &D::isTdTutoShow, &Tu::isTdTutoShow, Limits{0, 2}>(),
    InManager<Tu, &D::isJumpTutoShow, &Tu::isJumpTutoShow, kSwitch>(),
    InManager<Tu, &D::isQuestTutoShow, &Tu::isQuestTutoShow, kSwitch>(),
    InManager<R, &D::purchasedStarter, &R::purchasedStarter>(),
    InManager<R, &D::purchasedBeginner, &R::purchasedBeginner>(),
    InManager<R, &D::purchasedUnique, &R::purchasedUnique>(),
    InManager<R, &D::purchasedLegend, &R::purchasedLegend>(),
    InManager<R, &D::purchasedMythic, &R::purchasedMythic>(),
    InManager<R, &D::purchasedDungeon, &R::purchasedDungeon>(),
    InManager<Dg, &D::DungeonTicketClaimDate, &Dg::ticketClaimDate>(),
    WithSetter<&D::dungeonTicket, &Wallet::dungeonTicket, &Wallet::SetTicket>(),
    WithSetter<&D::dungeonTicketExtra, &Wallet::dungeonTicketExtra, &Wallet::SetTicketExtra>(),
    WithSetter<&D::bonusDungeonTicket, &Wallet::bonusDungeonTicket, &Wallet::SetBonusTicket>(),
    WithSetter<&D::sweepTicket, &Wallet::sweepTicket, &Wallet::SetSweepTicket>(),
    InManager<&D::heroJokerCard, &Wallet::heroJokerCard>(),
    InManager<P, &D::clearedDg, &P::clearedDg, kFromOne>(),
    InManager<P, &D::clearedDg2, &P::clearedDg2, kFromOne>(),
    InManager<P, &D::clearedDgInfi, &P::clearedDgInfi, kFromOne>(),
    InManager<P, &D::clearedDgCommander, &P::clearedDgCommander, kFromOne>(),
    InManager<&D::lastMithPromoDay, &MithrilOffer::lastMithPromoDay, kLevel>(),
    InManager<&D::playSpeed, &PlaySpeed::playSpeed, Limits{0, PlaySpeed::kSpeeds - 1}>(),
    InManager<P, &D::lastTnum, &P::lastTnum, Limits{0, kTownDays}>(),
    InManager<P, &D::currentTnum, &P::currentTnum, Limits{0, kTownDays - 1}>(),
    InManager<P, &D::OnIntroTd, &P::OnIntroTd, kSwitch>(),
    InManager<Td, &D::TdSpearLv, &Td::TdSpearLv, Limits{1, TdManager::kMaxGuardLevel}>(),
    InManager<Td, &D::TdShieldLv, &Td::TdShieldLv, Limits{1, TdManager::kMaxGuardLevel}>(),
    InManager<Td, &D::TdCavalryLv, &Td::TdCavalryLv, Limits{1, TdManager::kMaxGuardLevel}>(),
    InManager<Td, &D::TdArcherLv, &Td::TdArcherLv, Limits{1, TdManager::kMaxGuardLevel}>(),
    InManager<Td, &D::TdMageLv, &Td::TdMageLv, Limits{1, TdManager::kMaxGuardLevel}>(),
    InManager<Td, &D::guardianStatueLv2, &Td::guardianStatueLv, Limits{1, TdManager::kMaxStatueLevel}>(),
    InManager<&D::NumSoulStone, &PlayerProgress::NumSoulStone>(),
    InManager<&D::NumImplingStone, &PlayerProgress::NumImplingStone>(),
    InManager<&D::isGetSSoul, &CastleDeck::isGetSSoul>(),
    InManager<&D::isGetSImpling, &CastleDeck::isGetSImpling>(),
    InManager<&D::sSoulTroopLevel, &PlayerProgress::sSoulTroopLevel, kLevel>(),
    InManager<&D::sSoulTroopLevel4, &PlayerProgress::sSoulTroopLevel4, kLevel>(),
    InManager<Td, &D::getHiddenHero1, &Td::getHiddenHero1, kSwitch>(),
    InManager<NoticeManager, &D::isOpened, &NoticeManager::isOpened, kAnything>(),
    InManager<&D::checkedPlaceIdx, &Roster::checkedPlaceIdx, kAnything>(),
    InManager<&D::MythicStoneNum, &Wallet::MythicStoneNum>(),
    Countdown<&D::REMAIN_COUNTER_TIME, &A::REMAIN_COUNTER_TIME, &A::energyAd>(),
    Countdown<&D::REMAIN_COUNTER_TIME_MITHRIL, &A::REMAIN_COUNTER_TIME_MITHRIL, &A::mithrilMineCountdown>(),
    Countdown<&D::REMAIN_COUNTER_TIME_GEM, &A::REMAIN_COUNTER_TIME_GEM, &A::gemMineCountdown>(),
    Countdown<&D::REMAIN_COUNTER_TIME_MITHRIL_RAID, &A::REMAIN_COUNTER_TIME_MITHRIL_RAID, &A::mithrilEventCountdown>(),
    Countdown<&D::REMAIN_COUNTER_TIME_GEM_RAID, &A::REMAIN_COUNTER_TIME_GEM_RAID, &A::gemEventCountdown>(),
    Countdown<&D::REMAIN_COUNTER_TIME_DUNGEON, &A::REMAIN_COUNTER_TIME_DUNGEON, &A::dungeonAd>(),
    Countdown<&D::REMAIN_COUNTER_TIME_SWEEP, &A::REMAIN_COUNTER_TIME_SWEEP, &A::sweepAd>(),
    ExitTime(),

    InManager<Q, &D::dQuestNormalWave, &Q::QuestNormalWave>(),
    InManager<Q, &D::dQuestNormalWave2, &Q::QuestNormalWave2, kQuestStep>(),
    InManager<Q, &D::dQuestInfinityWave, &Q::QuestInfinityWave, kQuestStep>(),
    InManager<Q, &D::dQuestDgRepeatClear, &Q::QuestDgRepeatClear, kQuestStep>(),
    InManager<Q, &D::dQuestDgRepeatClearCount, &Q::QuestDgRepeatClearCount>(),
    InManager<Q, &D::dQuestDg1Clear, &Q::QuestDg1Clear, kQuestStep>(),
    InManager<Q, &D::dQuestDg2Clear, &Q::QuestDg2Clear, kQuestStep>(),
    InManager<Q, &D::dQuestTrialClear, &Q::QuestTrialClear, kQuestStep>(),
    InManager<Q, &D::dQuestTankerLevel, &Q::QuestTankerLevel, kQuestStep>(),
    InManager<Q, &D::dQuestArcherLevel, &Q::QuestArcherLevel, kQuestStep>(),
    InManager<Q, &D::dQuestCastleLevel, &Q::QuestCastleLevel, kQuestStep>(),
    InManager<Q, &D::dQuestTdRepeatClear, &Q::QuestTdRepeatClear, kQuestStep>(),
    InManager<Q, &D::dQuestTdRepeatClearCount, &Q::QuestTdRepeatClearCount>(),
    InManager<Q, &D::dQuestTdClear, &Q::QuestTdClear, kQuestStep>(),
    InManager<Q, &D::dQuestRaidRepeatClear, &Q::QuestRaidRepeatClear, kQuestStep>(),
    InManager<Q, &D::dQuestRaidRepeatClearCount, &Q::QuestRaidRepeatClearCount>(),
    InManager<Q, &D::dQuestRockGolem, &Q::QuestRockGolem, kQuestStep>(),
    InManager<Q, &D::dQuestWaterGolem, &Q::QuestWaterGolem, kQuestStep>(),
    InManager<Q, &D::dQuestIceGolem, &Q::QuestIceGolem, kQuestStep>(),
    InManager<Q, &D::dQuestImplingGolem, &Q::QuestImplingGolem, kQuestStep>(),
    InManager<Q, &D::dQuestAllGolem, &Q::QuestAllGolem, kQuestStep>(),
    InManager<Q, &D::dQuestDailyIndex, &Q::QuestDailyIndex>(),
    InManager<Q, &D::dQuestDailyComplete, &Q::QuestDailyComplete>(),
    InManager<Q, &D::dQuestDailyCount, &Q::QuestDailyCount>(),
    InManager<Q, &D::dQuestDaily2Count, &Q::QuestDaily2Count>(),
    InManager<Q, &D::dQuestDaily3Count, &Q::QuestDaily3Count>(),
    InManager<Q, &D::dQuestDaily2Index, &Q::QuestDaily2Index>(),
    InManager<Q, &D::dQuestDaily3Index, &Q::QuestDaily3Index>(),
    InManager<Q, &D::dQuestDaily2Complete, &Q::QuestDaily2Complete>(),
    InManager<Q, &D::dQuestDaily3Complete, &Q::QuestDaily3Complete>(),
    InManager<Q, &D::StoredPassMithril, &Q::StoredPassMithril>(),
    InManager<Q, &D::StoredPassMs, &Q::StoredPassMs>(),
    InManager<Q, &D::StoredPassDia, &Q::StoredPassDia>(),
    InManager<Q, &D::StoredPassLb, &Q::StoredPassLb>(),
    InManager<Q, &D::StoredPassLwb, &Q::StoredPassLwb>(),
    InManager<Q, &D::StoredPassJc, &Q::StoredPassJc>(),
    InManager<Q, &D::StoredPassGs, &Q::StoredPassGs, kAnything>(),

    InManager<&D::isGetSeasonRankingReward, &SeasonRewards::isGetSeasonRankingReward>(),
    InManager<&D::isGetLbRankingReward, &SeasonRewards::isGetLbRankingReward>(),
    InManager<&D::isAutoSkillOn, &Options::isAutoSkillOn>(),
    InManager<&D::isQuestPass, &OnlineServices::isQuestPass>(),
    InManager<R, &D::randomGsIdx, &R::randomGsIdx>(),
    InManager<R, &D::isStartRandomGsPurchase, &R::isStartRandomGsPurchase>(),
    InManager<R, &D::purchasedRandomGs, &R::purchasedRandomGs>(),
    InManager<R, &D::bonusDropChance1, &R::bonusDropChance1, Limits{0, 1000}>(),
    InManager<R, &D::bonusDropChance2, &R::bonusDropChance2, Limits{0, 1000}>(),
    InManager<R, &D::bonusDropChance3, &R::bonusDropChance3, Limits{0, 1000}>(),
};
// clang-format on

// Converts to every type. The greatest number of these that GameData can be initialised with is the number of
// its members.
template <size_t>
struct AnyInitializer {
  template <class T>
  operator T() const;
};
template <size_t... Index>
constexpr bool HasMembers(std::index_sequence<Index...>) {
  return requires { D{AnyInitializer<Index>()...}; };
}
constexpr size_t kFieldCount = std::size(kFields);
static_assert(HasMembers(std::make_index_sequence<kFieldCount>()) &&
                  !HasMembers(std::make_index_sequence<kFieldCount + 1>()),
              "A member of GameData without a row here is never saved.");

}  // namespace

std::span<const GameField> GameFields() { return kFields; }

}  // namespace drask
