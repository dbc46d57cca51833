#include "game/session/GameFields.h"

#include "game/battle/DgManager.h"
#include "game/battle/TdManager.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/boxes/BoxManager.h"
#include "game/core/Formations.h"
#include "game/core/HeroKinds.h"
#include "game/core/Inventory.h"
#include "game/core/Levels.h"
#include "game/core/Numbers.h"
#include "game/core/Options.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/intro/TutorialManager.h"
#include "game/items/RewardManager.h"
#include "game/offers/MithrilOffer.h"
#include "game/quests/QuestManager.h"
#include "game/roster/CastleDeck.h"
#include "game/services/NoticeManager.h"
#include "game/services/OutsideHooks.h"
#include "game/session/SeasonRewards.h"
#include "game/session/StoredValue.h"
#include "game/skills/SkillPanels.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/stats/GuildLevels.h"
#include "game/stats/StatLevels.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/Mine.h"
#include "game/town/TownPanels.h"
#include "game/town/Vault.h"
#include "game/ui/PlaySpeed.h"

namespace drask {
namespace {

using stored::Limits;

// Generous limits: they only keep sums and prices from overflowing.
constexpr Limits kSwitch{0, 1}, kLevel{0, 100'000}, kFromOne{1, 100'000}, kCount{0, 1'000'000'000};
constexpr Limits kTime{0, INT32_MAX}, kSeconds{0, 10'000'000}, kAmount{0, 1e30},
    kAnything{INT32_MIN, INT32_MAX};
constexpr Limits kHero{0, kHeroKinds - 1};
constexpr Limits kStep{-1, kCount.high};  // of a quest; -1 when it is over

template <class Manager, class... Managers>
constexpr bool kIsOneOf = (std::is_same_v<Manager, Managers> || ...);

template <class Manager>
constexpr RecordPart PartOf() {
  if (kIsOneOf<Manager, StatLevels, GuildLevels, SkillPanels, TownPanels, Inventory>)
    return RecordPart::Interface;
  if (kIsOneOf<Manager, Roster, Formations, FieldUnits, CastleDeck>) return RecordPart::Roster;
  if (kIsOneOf<Manager, EnemySpawner, MithrilOffer, StageProgress>) return RecordPart::Battles;
  if (kIsOneOf<Manager, BoxManager>) return RecordPart::Boxes;
  if (kIsOneOf<Manager, TutorialManager>) return RecordPart::Tutorial;
  if (kIsOneOf<Manager, RewardManager>) return RecordPart::Rewards;
  if (kIsOneOf<Manager, QuestManager>) return RecordPart::Quests;
  if (kIsOneOf<Manager, TdManager>) return RecordPart::Town;
  if (kIsOneOf<Manager, DgManager>) return RecordPart::Dungeons;
  if (kIsOneOf<Manager, AdEnergyHandler>) return RecordPart::Timers;
  if (kIsOneOf<Manager, NoticeManager>) return RecordPart::Notices;
  return RecordPart::Game;
}
template <class Manager, class Member>
constexpr RecordPart PartOf(Member Manager::*) {
  return PartOf<Manager>();
}

// A value that stays in the record and has no manager.
template <auto Field, Limits Within>
constexpr GameField RecordOnly() {
  GameField row;
  row.key = stored::KeyOf<Field>();
  row.write = [](const GameData& data) { return stored::Write(data.*Field); };
  row.read = [](GameData& data, const stored::Json& in) { return stored::Read(data.*Field, in, Within); };
  return row;
}

// A value that the manager holds in its member `Own`. While the game shuts down, a manager may be missing;
// then the record keeps its value.
template <class Manager, auto Field, auto Own, Limits Within = kCount>
constexpr GameField Kept() {
  GameField row = RecordOnly<Field, Within>();
  row.part = PartOf<Manager>();
  row.gather = [](GameData& data) {
    if (const Manager* manager = Manager::Instance()) data.*Field = manager->*Own;
  };
  row.handOut = [](const GameData& data) {
    if (Manager* manager = Manager::Instance()) manager->*Own = data.*Field;
  };
  return row;
}

template <class Manager, class Member>
Manager& ManagerOf(Member Manager::*) {
  return Manager::Instance();
}

// The same for a manager whose Instance() returns a reference; its type follows from `Own`.
template <auto Field, auto Own, Limits Within = kCount>
constexpr GameField Kept() {
  GameField row = RecordOnly<Field, Within>();
  row.part = PartOf(Own);
  row.gather = [](GameData& data) { data.*Field = ManagerOf(Own).*Own; };
  row.handOut = [](const GameData& data) { ManagerOf(Own).*Own = data.*Field; };
  return row;
}

// … for a manager with a setter.
template <auto Field, auto Own, auto Set, Limits Within = kCount>
constexpr GameField WithSetter() {
  GameField row = Kept<Field, Own, Within>();
  row.handOut = [](const GameData& data) { (ManagerOf(Set).*Set)(data.*Field); };
  return row;
}

// The setter also updates the display, at a start and a restore; the manager's partial loader only changes
// the value.
template <auto Field, auto Own, auto Show, Limits Within = kCount>
constexpr GameField WithDisplay() {
  GameField row = WithSetter<Field, Own, Show, Within>();
  row.handOutQuietly = Kept<Field, Own, Within>().handOut;
  return row;
}

// Gathered through a getter that corrects the value.
template <auto Field, auto Own, auto Get>
constexpr GameField WithGetter() {
  GameField row = Kept<Field, Own, kLevel>();
  row.gather = [](GameData& data) { data.*Field = (ManagerOf(Get).*Get)(); };
  return row;
}

// A countdown: the record holds the seconds left when it is written, the manager those left at the start.
template <auto Field, auto Own, auto Timer>
constexpr GameField Countdown() {
  GameField row = Kept<AdEnergyHandler, Field, Own, kSeconds>();
  row.gather = [](GameData& data) {
    if (const auto* timers = AdEnergyHandler::Instance())
      data.*Field = static_cast<float>((timers->*Timer).Left(timers->*Own));
  };
  return row;
}

constexpr GameField ExitTime() {
  GameField row = RecordOnly<&GameData::LAST_EXIT_TIME, kTime>();
  row.part = RecordPart::Timers;
  row.gather = [](GameData& data) {
    if (const auto* timers = AdEnergyHandler::Instance())
      data.LAST_EXIT_TIME = Truncated<int>(timers->ExitTime());
  };
  row.handOut = [](const GameData& data) {
    if (auto* timers = AdEnergyHandler::Instance()) timers->LAST_EXIT_TIME = data.LAST_EXIT_TIME;
  };
  return row;
}

// For a list that the record shares with the manager, or a value that never changes.
constexpr GameField OnlyHandedOut(GameField row) {
  row.gather = nullptr;
  return row;
}

using D = GameData;
using B = BoxManager;
using I = TutorialManager;
using R = RewardManager;
using Q = QuestManager;
using Td = TdManager;
using Dg = DgManager;
using P = StageProgress;
using A = AdEnergyHandler;

// clang-format off
constexpr GameField kFields[] = {
    OnlyHandedOut(Kept<&D::day, &Levels::day, kFromOne>()),
    WithDisplay<&D::day2, &Levels::day2, &Levels::SetDayWithUIUpdate, kFromOne>(),
    WithDisplay<&D::mithril, &Wallet::mithril, &Wallet::SetMithrilWithUIUpdate, kAmount>(),
    RecordOnly<&D::enemyOrder, kAnything>(),
    RecordOnly<&D::KingEnemyOrder, kAnything>(),
    Kept<&D::isKorean, &Options::isKorean, kAnything>(),
    Kept<&D::isSoundOn, &Options::isSoundOn, kSwitch>(),
    Kept<&D::isShakeOption, &Options::isShakeOption, kSwitch>(),
    Kept<&D::isBGMOn, &Options::isBGMOn, kSwitch>(),
    Kept<&D::isDmgDisplay, &Options::isDmgDisplay, kSwitch>(),
    Kept<&D::isCoinEff, &Options::isCoinEff, kSwitch>(),
    Kept<&D::is30FPS, &Options::is30FPS, kSwitch>(),
    Kept<&D::isHealthGauge, &Options::isHealthGauge, kSwitch>(),
    Kept<&D::isJsRight, &SkillPanels::isJsRight>(),
    Kept<&D::FormType, &Formations::FormType, Limits{0, kFormations - 1}>(),
    RecordOnly<&D::infinityCriteria, kAnything>(),
    Kept<P, &D::infinityCriteria2, &P::infinityCriteria2, kLevel>(),
    Kept<&D::isGetSoul1, &CastleDeck::isGetSoul1>(),
    Kept<&D::isGetSoul2, &CastleDeck::isGetSoul2>(),
    Kept<&D::isGetSoul3, &CastleDeck::isGetSoul3>(),
    Kept<&D::isGetSoul4, &CastleDeck::isGetSoul4>(),
    Kept<&D::isAutoHarvestPurchased, &TownPanels::isAutoHarvestPurchased>(),
    Kept<&D::isAutoHarvest, &Mine::isAutoHarvest>(),
    Kept<&D::isNewAccount, &TownPanels::isNewAccount>(),
    Kept<&D::isNoAds, &OutsideHooks::isNoAds>(),
    Kept<&D::randMon, &EnemySpawner::randMon, kLevel>(),
    Kept<&D::exRandMon, &EnemySpawner::exRandMon, kLevel>(),
    Kept<&D::isRandMon, &EnemySpawner::isRandMon>(),
    Kept<B, &D::numOfLegendBox, &B::numLegendBox>(),
    Kept<B, &D::numOfUniqueBox, &B::numUniqueBox>(),
    Kept<B, &D::numOfNormalBox, &B::numNormalBox>(),
    Kept<B, &D::numOfWeaponBox, &B::numWeaponBox>(),
    Kept<B, &D::numOfLweaponBox, &B::numLweaponBox>(),
    WithDisplay<&D::gem, &Wallet::gem, &Wallet::SetGemWithUIUpdate>(),
    Kept<&D::scalerEndAt, &PlaySpeed::scalerEndAt, kTime>(),
    Kept<&D::typeArrow, &FieldUnits::typeArrow, Limits{0, FieldUnits::kFinestArrow}>(),
    Kept<&D::castleLevel, &Levels::castleLevel, kLevel>(),
    WithGetter<&D::castleTroopLevel, &Levels::castleTroopLevel, &Levels::GetCastleTroopLv>(),
    WithGetter<&D::frontTroopLevel, &Levels::frontTroopLevel, &Levels::GetFrontTroopLv>(),
    Kept<&D::soulTroopLevel1, &Levels::soulTroopLevel1, kLevel>(),
    Kept<&D::soulTroopLevel2, &Levels::soulTroopLevel2, kLevel>(),
    Kept<&D::soulTroopLevel3, &Levels::soulTroopLevel3, kLevel>(),
    Kept<&D::soulTroopLevel4, &Levels::soulTroopLevel4, kLevel>(),
    Kept<&D::StorageLevel, &Mine::StorageLevel, kLevel>(),
    Kept<Vault, &D::storageMithril, &Vault::storageMithril>(),
    Kept<&D::MinerLevel, &Mine::MinerLevel, kLevel>(),
    Kept<&D::NumMiner, &Mine::NumMiner, Limits{0, Mine::kMostMiners}>(),
    Kept<&D::NumGemMiner, &Mine::NumGemMiner, Limits{0, Mine::kMostGemMiners}>(),
    RecordOnly<&D::MaxInfStage, kLevel>(),
    Kept<P, &D::MaxInfStage2, &P::MaxInfStage2, kLevel>(),
    Kept<&D::userExp, &Levels::userExp, kAmount>(),
    Kept<&D::userLevel, &Levels::userLevel, kLevel>(),
    Kept<&D::userStatPoints, &Levels::userStatPoints, kLevel>(),

    Kept<&D::ExpUpLv, &StatLevels::ExpUpLv, kLevel>(),
    Kept<&D::ManaRegenLv, &StatLevels::ManaRegenLv, kLevel>(),
    Kept<&D::HpRegenLv, &StatLevels::HpRegenLv, kLevel>(),
    Kept<&D::GoldEarnLv, &StatLevels::GoldEarnLv, kLevel>(),
    Kept<&D::ArcherAtkSpeedLv, &StatLevels::ArcherAtkSpeedLv, kLevel>(),
    Kept<&D::SkillCoolDownLv, &StatLevels::SkillCoolDownLv, kLevel>(),
    Kept<&D::FrontTroopDefenseUpLv, &StatLevels::FrontTroopDefenseUpLv, kLevel>(),
    Kept<&D::CastleHpRegenLv, &StatLevels::CastleHpRegenLv, kLevel>(),
    Kept<&D::BossDamageUpLv, &StatLevels::BossDamageUpLv, kLevel>(),
    Kept<&D::EnergyVolumeLv, &StatLevels::EnergyVolumeLv, kLevel>(),
    Kept<&D::MageAtkSpeedLv, &StatLevels::MageAtkSpeedLv, kLevel>(),
    Kept<&D::CastleDefenseLv, &StatLevels::CastleDefenseLv, kLevel>(),
    Kept<&D::MaxManaLv, &StatLevels::MaxManaLv, kLevel>(),
    Kept<&D::MaxCastleHpLv, &StatLevels::MaxCastleHpLv, kLevel>(),
    Kept<&D::ArcherAtkDmgLv, &StatLevels::ArcherAtkDmgLv, kLevel>(),
    Kept<&D::MageAtkDmgLv, &StatLevels::MageAtkDmgLv, kLevel>(),
    Kept<&D::FrontTroopAttackUpLv, &StatLevels::FrontTroopAttackUpLv, kLevel>(),
    Kept<&D::TowerAttackUpLv, &StatLevels::TowerAttackUpLv, kLevel>(),
    Kept<&D::FlyEnemyAttackUpLv, &StatLevels::FlyEnemyAttackUpLv, kLevel>(),
    Kept<&D::GolemSoulLv, &StatLevels::GolemSoulLv, kLevel>(),
    Kept<&D::SlowEnemyLv, &StatLevels::SlowEnemyLv, kLevel>(),
    Kept<&D::SuperGolemSoulLv, &StatLevels::SuperGolemSoulLv, kLevel>(),
    Kept<&D::WeakenDLv, &StatLevels::WeakenDLv, kLevel>(),
    Kept<&D::WeakenDxLv, &StatLevels::WeakenDxLv, kLevel>(),
    Kept<&D::WeakenSmLv, &StatLevels::WeakenSmLv, kLevel>(),
    Kept<&D::SuperImplingSoulLv, &StatLevels::SuperImplingSoulLv, kLevel>(),
    Kept<&D::TowerAttackSpeedLv, &StatLevels::TowerAttackSpeedLv, kLevel>(),
    Kept<&D::TankerHeroCriticalLv, &StatLevels::TankerHeroCriticalLv, kLevel>(),
    Kept<&D::CastleHeroCriticalLv, &StatLevels::CastleHeroCriticalLv, kLevel>(),
    Kept<&D::HeroHpLv, &StatLevels::HeroHpLv, kLevel>(),
    Kept<&D::HeroSpeedLv, &StatLevels::HeroSpeedLv, kLevel>(),
    Kept<&D::TankerHpLv, &StatLevels::TankerHpLv, kLevel>(),
    Kept<&D::ImplingSoulLv, &StatLevels::ImplingSoulLv, kLevel>(),
    Kept<&D::SpearAtkSpeedLv, &StatLevels::SpearAtkSpeedLv, kLevel>(),
    Kept<&D::ShieldAtkSpeedLv, &StatLevels::ShieldAtkSpeedLv, kLevel>(),
    Kept<&D::CavalryAtkSpeedLv, &StatLevels::CavalryAtkSpeedLv, kLevel>(),
    Kept<&D::ItemCostSaveLv, &StatLevels::ItemCostSaveLv, kLevel>(),
    Kept<&D::FrontUpSaveLv, &StatLevels::FrontUpSaveLv, kLevel>(),
    Kept<&D::CastleTroopUpSaveLv, &StatLevels::CastleTroopUpSaveLv, kLevel>(),
    Kept<&D::CastleUpSaveLv, &StatLevels::CastleUpSaveLv, kLevel>(),
    Kept<&D::HeroUpSaveLv, &StatLevels::HeroUpSaveLv, kLevel>(),
    Kept<&D::AntiToxicLv, &StatLevels::AntiToxicLv, kLevel>(),
    Kept<&D::SummonSkeletonLv, &StatLevels::SummonSkeletonLv, kLevel>(),
    Kept<&D::DeArmorLv, &StatLevels::DeArmorLv, kLevel>(),
    Kept<&D::RangeAtkPercentLv, &StatLevels::RangeAtkPercentLv, kLevel>(),
    Kept<&D::TankerAtkPercentLv, &StatLevels::TankerAtkPercentLv, kLevel>(),
    Kept<&D::TankerHpPercentLv, &StatLevels::TankerHpPercentLv, kLevel>(),
    Kept<&D::TankerArmorPercentLv, &StatLevels::TankerArmorPercentLv, kLevel>(),

    Kept<&D::TcavalryAtkDmgUpLv, &GuildLevels::TcavalryAtkDmgUpLv, kLevel>(),
    Kept<&D::TcavalryAtkSpeedUpLv, &GuildLevels::TcavalryAtkSpeedUpLv, kLevel>(),
    Kept<&D::TcavalryDefenseUpLv, &GuildLevels::TcavalryDefenseUpLv, kLevel>(),
    Kept<&D::TshieldDefenseUpLv, &GuildLevels::TshieldDefenseUpLv, kLevel>(),
    Kept<&D::TshieldAtkSpeedUpLv, &GuildLevels::TshieldAtkSpeedUpLv, kLevel>(),
    Kept<&D::TshieldAtkDmgUpLv, &GuildLevels::TshieldAtkDmgUpLv, kLevel>(),
    Kept<&D::TspearDefenseUpLv, &GuildLevels::TspearDefenseUpLv, kLevel>(),
    Kept<&D::TspearAtkDmgUpLv, &GuildLevels::TspearAtkDmgUpLv, kLevel>(),
    Kept<&D::TspearAtkSpeedUpLv, &GuildLevels::TspearAtkSpeedUpLv, kLevel>(),
    Kept<&D::TmageAtkRangeUpLv, &GuildLevels::TmageAtkRangeUpLv, kLevel>(),
    Kept<&D::TmageAtkSpeedUpLv, &GuildLevels::TmageAtkSpeedUpLv, kLevel>(),
    Kept<&D::TmageAtkDmgUpLv, &GuildLevels::TmageAtkDmgUpLv, kLevel>(),
    Kept<&D::TarcherAtkRangeUpLv, &GuildLevels::TarcherAtkRangeUpLv, kLevel>(),
    Kept<&D::TarcherAtkSpeedUpLV, &GuildLevels::TarcherAtkSpeedUpLv, kLevel>(),
    Kept<&D::TarcherAtkDmgUpLv, &GuildLevels::TarcherAtkDmgUpLv, kLevel>(),
    Kept<&D::purchaseRegenMpLv, &GuildLevels::purchaseRegenMpLv, kLevel>(),
    Kept<&D::purchaseMpLv, &GuildLevels::purchaseMpLv, Limits{0, 10'000}>(),  // its square is a price

    Kept<B, &D::purchaseStep, &B::purchaseStep, kLevel>(),
    Kept<B, &D::isStartDirectHeroPurchase, &B::isStartDirectHeroPurchase>(),
    Kept<B, &D::candidateHeroIdx1, &B::candidateHeroIdx1, kHero>(),
    Kept<B, &D::candidateHeroIdx2, &B::candidateHeroIdx2, kHero>(),
    Kept<B, &D::RandomTypeDirect, &B::RandomTypeDirect, kLevel>(),
    Kept<B, &D::canClaimLuckybox, &B::canClaimLuckybox>(),
    Kept<P, &D::conquerClearedAt, &P::conquerClearedAt, Limits{0, kConquests}>(),
    Kept<P, &D::seigeClearedAt, &P::seigeClearedAt, Limits{0, kSieges}>(),
    Kept<&D::heroDataList, &Roster::heroDatas, kAnything>(),
    RecordOnly<&D::restoreHeroDataList, kAnything>(),
    Kept<Inventory, &D::itemDataList, &Inventory::itemDatas, kAnything>(),
    Kept<Inventory, &D::stoneDataList, &Inventory::stoneDatas, kAnything>(),
    Kept<&D::buildingDataList, &OwnedBuildings::buildingData, kAnything>(),
    OnlyHandedOut(Kept<&D::towerDatas, &Roster::towerDatas, kAnything>()),
    Kept<&D::LastClaimDay, &Levels::LastClaimDay, kLevel>(),
    RecordOnly<&D::LastExitTime, kTime>(),
    Kept<I, &D::TutorialStep, &I::TutorialStep, kLevel>(),
    RecordOnly<&D::TimeItemRemainTime, kSeconds>(),
    Kept<R, &D::nextItemIdx, &R::nextItemIdx>(),
    Kept<R, &D::nextStoneIdx, &R::nextStoneIdx>(),
    Kept<I, &D::firstBoxPanelOpen, &I::firstBoxPanelOpen>(),
    Kept<I, &D::firstGetHeroCard, &I::firstGetHeroCard, Limits{0, 2}>(),
    Kept<I, &D::firstGameOver, &I::firstGameOver, kSwitch>(),
    Kept<I, &D::isPotionTutoShow, &I::isPotionTutoShow, kSwitch>(),
    Kept<I, &D::isFormationTutoShow, &I::isFormationTutoShow, kSwitch>(),
    Kept<I, &D::isDungeonTutoShow, &I::isDungeonTutoShow, Limits{0, 2}>(),
    Kept<I, &D::isCombineMythicTutoShow, &I::isCombineMythicTutoShow, kSwitch>(),
    Kept<I, &D::isTdTutoShow, &I::isTdTutoShow, Limits{0, 2}>(),
    Kept<I, &D::isJumpTutoShow, &I::isJumpTutoShow, kSwitch>(),
    Kept<I, &D::isQuestTutoShow, &I::isQuestTutoShow, kSwitch>(),
    Kept<R, &D::purchasedStarter, &R::purchasedStarter>(),
    Kept<R, &D::purchasedBeginner, &R::purchasedBeginner>(),
    Kept<R, &D::purchasedUnique, &R::purchasedUnique>(),
    Kept<R, &D::purchasedLegend, &R::purchasedLegend>(),
    Kept<R, &D::purchasedMythic, &R::purchasedMythic>(),
    Kept<R, &D::purchasedDungeon, &R::purchasedDungeon>(),
    Kept<Dg, &D::DungeonTicketClaimDate, &Dg::ticketClaimDate>(),
    WithSetter<&D::dungeonTicket, &Wallet::dungeonTicket, &Wallet::SetTicket>(),
    WithSetter<&D::dungeonTicketExtra, &Wallet::dungeonTicketExtra, &Wallet::SetTicketExtra>(),
    WithSetter<&D::bonusDungeonTicket, &Wallet::bonusDungeonTicket, &Wallet::SetBonusTicket>(),
    WithSetter<&D::sweepTicket, &Wallet::sweepTicket, &Wallet::SetSweepTicket>(),
    Kept<&D::heroJokerCard, &Wallet::heroJokerCard>(),
    Kept<P, &D::clearedDg, &P::clearedDg, kFromOne>(),
    Kept<P, &D::clearedDg2, &P::clearedDg2, kFromOne>(),
    Kept<P, &D::clearedDgInfi, &P::clearedDgInfi, kFromOne>(),
    Kept<P, &D::clearedDgCommander, &P::clearedDgCommander, kFromOne>(),
    Kept<&D::lastMithPromoDay, &MithrilOffer::lastMithPromoDay, kLevel>(),
    Kept<&D::playSpeed, &PlaySpeed::playSpeed, Limits{0, PlaySpeed::kSpeeds - 1}>(),
    Kept<P, &D::lastTnum, &P::lastTnum, Limits{0, kTownDays}>(),
    Kept<P, &D::currentTnum, &P::currentTnum, Limits{0, kTownDays - 1}>(),
    Kept<P, &D::OnIntroTd, &P::OnIntroTd, kSwitch>(),
    Kept<Td, &D::TdSpearLv, &Td::TdSpearLv, Limits{1, TdManager::kMostGuardLevel}>(),
    Kept<Td, &D::TdShieldLv, &Td::TdShieldLv, Limits{1, TdManager::kMostGuardLevel}>(),
    Kept<Td, &D::TdCavalryLv, &Td::TdCavalryLv, Limits{1, TdManager::kMostGuardLevel}>(),
    Kept<Td, &D::TdArcherLv, &Td::TdArcherLv, Limits{1, TdManager::kMostGuardLevel}>(),
    Kept<Td, &D::TdMageLv, &Td::TdMageLv, Limits{1, TdManager::kMostGuardLevel}>(),
    Kept<Td, &D::guardianStatueLv2, &Td::guardianStatueLv, Limits{1, TdManager::kMostStatueLevel}>(),
    Kept<&D::NumSoulStone, &Levels::NumSoulStone>(),
    Kept<&D::NumImplingStone, &Levels::NumImplingStone>(),
    Kept<&D::isGetSSoul, &CastleDeck::isGetSSoul>(),
    Kept<&D::isGetSImpling, &CastleDeck::isGetSImpling>(),
    Kept<&D::sSoulTroopLevel, &Levels::sSoulTroopLevel, kLevel>(),
    Kept<&D::sSoulTroopLevel4, &Levels::sSoulTroopLevel4, kLevel>(),
    Kept<Td, &D::getHiddenHero1, &Td::getHiddenHero1, kSwitch>(),
    Kept<NoticeManager, &D::isOpened, &NoticeManager::isOpened, kAnything>(),
    Kept<&D::checkedPlaceIdx, &Roster::checkedPlaceIdx, kAnything>(),
    Kept<&D::MythicStoneNum, &Wallet::MythicStoneNum>(),
    Countdown<&D::REMAIN_COUNTER_TIME, &A::REMAIN_COUNTER_TIME, &A::energyAd>(),
    Countdown<&D::REMAIN_COUNTER_TIME_MITHRIL, &A::REMAIN_COUNTER_TIME_MITHRIL, &A::mithrilMine>(),
    Countdown<&D::REMAIN_COUNTER_TIME_GEM, &A::REMAIN_COUNTER_TIME_GEM, &A::gemMine>(),
    Countdown<&D::REMAIN_COUNTER_TIME_MITHRIL_RAID, &A::REMAIN_COUNTER_TIME_MITHRIL_RAID, &A::mithrilRaid>(),
    Countdown<&D::REMAIN_COUNTER_TIME_GEM_RAID, &A::REMAIN_COUNTER_TIME_GEM_RAID, &A::gemRaid>(),
    Countdown<&D::REMAIN_COUNTER_TIME_DUNGEON, &A::REMAIN_COUNTER_TIME_DUNGEON, &A::dungeonAd>(),
    Countdown<&D::REMAIN_COUNTER_TIME_SWEEP, &A::REMAIN_COUNTER_TIME_SWEEP, &A::sweepAd>(),
    ExitTime(),

    Kept<Q, &D::dQuestNormalWave, &Q::QuestNormalWave>(),
    Kept<Q, &D::dQuestNormalWave2, &Q::QuestNormalWave2, kStep>(),
    Kept<Q, &D::dQuestInfinityWave, &Q::QuestInfinityWave, kStep>(),
    Kept<Q, &D::dQuestDgRepeatClear, &Q::QuestDgRepeatClear, kStep>(),
    Kept<Q, &D::dQuestDgRepeatClearCount, &Q::QuestDgRepeatClearCount>(),
    Kept<Q, &D::dQuestDg1Clear, &Q::QuestDg1Clear, kStep>(),
    Kept<Q, &D::dQuestDg2Clear, &Q::QuestDg2Clear, kStep>(),
    Kept<Q, &D::dQuestTrialClear, &Q::QuestTrialClear, kStep>(),
    Kept<Q, &D::dQuestTankerLevel, &Q::QuestTankerLevel, kStep>(),
    Kept<Q, &D::dQuestArcherLevel, &Q::QuestArcherLevel, kStep>(),
    Kept<Q, &D::dQuestCastleLevel, &Q::QuestCastleLevel, kStep>(),
    Kept<Q, &D::dQuestTdRepeatClear, &Q::QuestTdRepeatClear, kStep>(),
    Kept<Q, &D::dQuestTdRepeatClearCount, &Q::QuestTdRepeatClearCount>(),
    Kept<Q, &D::dQuestTdClear, &Q::QuestTdClear, kStep>(),
    Kept<Q, &D::dQuestRaidRepeatClear, &Q::QuestRaidRepeatClear, kStep>(),
    Kept<Q, &D::dQuestRaidRepeatClearCount, &Q::QuestRaidRepeatClearCount>(),
    Kept<Q, &D::dQuestRockGolem, &Q::QuestRockGolem, kStep>(),
    Kept<Q, &D::dQuestWaterGolem, &Q::QuestWaterGolem, kStep>(),
    Kept<Q, &D::dQuestIceGolem, &Q::QuestIceGolem, kStep>(),
    Kept<Q, &D::dQuestImplingGolem, &Q::QuestImplingGolem, kStep>(),
    Kept<Q, &D::dQuestAllGolem, &Q::QuestAllGolem, kStep>(),
    Kept<Q, &D::dQuestDailyIndex, &Q::QuestDailyIndex>(),
    Kept<Q, &D::dQuestDailyComplete, &Q::QuestDailyComplete>(),
    Kept<Q, &D::dQuestDailyCount, &Q::QuestDailyCount>(),
    Kept<Q, &D::dQuestDaily2Count, &Q::QuestDaily2Count>(),
    Kept<Q, &D::dQuestDaily3Count, &Q::QuestDaily3Count>(),
    Kept<Q, &D::dQuestDaily2Index, &Q::QuestDaily2Index>(),
    Kept<Q, &D::dQuestDaily3Index, &Q::QuestDaily3Index>(),
    Kept<Q, &D::dQuestDaily2Complete, &Q::QuestDaily2Complete>(),
    Kept<Q, &D::dQuestDaily3Complete, &Q::QuestDaily3Complete>(),
    Kept<Q, &D::StoredPassMithril, &Q::StoredPassMithril>(),
    Kept<Q, &D::StoredPassMs, &Q::StoredPassMs>(),
    Kept<Q, &D::StoredPassDia, &Q::StoredPassDia>(),
    Kept<Q, &D::StoredPassLb, &Q::StoredPassLb>(),
    Kept<Q, &D::StoredPassLwb, &Q::StoredPassLwb>(),
    Kept<Q, &D::StoredPassJc, &Q::StoredPassJc>(),
    Kept<Q, &D::StoredPassGs, &Q::StoredPassGs, kAnything>(),

    Kept<&D::isGetSeasonRankingReward, &SeasonRewards::isGetSeasonRankingReward>(),
    Kept<&D::isGetLbRankingReward, &SeasonRewards::isGetLbRankingReward>(),
    Kept<&D::isAutoSkillOn, &Options::isAutoSkillOn>(),
    Kept<&D::isQuestPass, &OutsideHooks::isQuestPass>(),
    Kept<R, &D::randomGsIdx, &R::randomGsIdx>(),
    Kept<R, &D::isStartRandomGsPurchase, &R::isStartRandomGsPurchase>(),
    Kept<R, &D::purchasedRandomGs, &R::purchasedRandomGs>(),
    Kept<R, &D::bonusDropChance1, &R::bonusDropChance1, Limits{0, 1000}>(),
    Kept<R, &D::bonusDropChance2, &R::bonusDropChance2, Limits{0, 1000}>(),
    Kept<R, &D::bonusDropChance3, &R::bonusDropChance3, Limits{0, 1000}>(),
};
// clang-format on

template <size_t>
struct Anything {
  template <class T>
  operator T() const;
};
template <size_t... Place>
constexpr bool HasMembers(std::index_sequence<Place...>) {
  return requires { D{Anything<Place>()...}; };
}
constexpr size_t kRows = std::size(kFields);
static_assert(HasMembers(std::make_index_sequence<kRows>()) &&
                  !HasMembers(std::make_index_sequence<kRows + 1>()),
              "A member of GameData without a row here is never saved.");

}  // namespace

std::span<const GameField> GameFields() { return kFields; }

}  // namespace drask
