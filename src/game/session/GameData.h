// The save record: the lasting values of the game, and those that a new game begins with. The members' names
// are the keys of the stored text. GameFields.cpp has each value's limits, and the member that holds
// it while the game runs, in a class such as Wallet or Mine; most values are explained at that member.
#pragma once

#include <nlohmann/json.hpp>

#include "game/core/ValueRecords.h"

namespace drask {

class GameData {
 public:
  using HeroData = drask::HeroData;
  using TowerData = drask::TowerData;
  using ItemData = drask::ItemData;
  using BuildingData = drask::BuildingData;

  // Reads a stored record. What is missing or of the wrong kind keeps its default, numbers are brought into
  // their limits, and impossible entries are dropped: the rest of the game trusts a record.
  static std::optional<GameData> FromText(const std::string& text);  // none for a text without a day
  static GameData FromJson(const nlohmann::ordered_json& stored);
  nlohmann::ordered_json ToJson() const;
  GameData Snapshot() const;  // shares nothing with the running game: another thread may write it to the disk
  bool operator==(const GameData&) const = default;

  // What a new game begins with.
  static SharedList<HeroData> NewHeroes();
  static SharedList<TowerData> NewTowers();
  static SharedList<BuildingData> NewBuildings();

  int day = 1;   // the day reached in the first ranking season, which is over
  int day2 = 1;  // the next day to defend
  float mithril = 1000;
  int enemyOrder = 0, KingEnemyOrder = 0;  // unused, but kept in the save record
  int isKorean = -1;                       // unused
  int isSoundOn = 1, isShakeOption = 1, isBGMOn = 1, isDmgDisplay = 1, isCoinEff = 1, is30FPS = 1;
  int isHealthGauge = 1;
  bool isJsRight = false;
  int FormType = 0;
  int infinityCriteria = 0, infinityCriteria2 = 0;  // the first one is unused
  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  bool isAutoHarvestPurchased = false, isAutoHarvest = false;
  bool isNewAccount = false;
  bool isNoAds = false;
  std::array<int, 22> randMon{}, exRandMon{};
  bool isRandMon = true;
  int numOfLegendBox = 0, numOfUniqueBox = 1, numOfNormalBox = 1, numOfWeaponBox = 0, numOfLweaponBox = 0;
  int gem = 0;
  int scalerEndAt = 0;
  int typeArrow = 0;
  int castleLevel = 1, castleTroopLevel = 1, frontTroopLevel = 1;
  int soulTroopLevel1 = 0, soulTroopLevel2 = 0, soulTroopLevel3 = 0, soulTroopLevel4 = 0;
  int StorageLevel = 0, MinerLevel = 0;
  int storageMithril = 0;
  int NumMiner = 1, NumGemMiner = 0;
  int MaxInfStage = 0, MaxInfStage2 = 0;  // best in the infinity mode: in the first ranking season, and since
  float userExp = 0;
  int userLevel = 1, userStatPoints = 0;

  // Bought with stat points.
  int ExpUpLv = 0, ManaRegenLv = 0, HpRegenLv = 0, GoldEarnLv = 0, ArcherAtkSpeedLv = 0, SkillCoolDownLv = 0;
  int FrontTroopDefenseUpLv = 0, CastleHpRegenLv = 0, BossDamageUpLv = 0, EnergyVolumeLv = 0,
      MageAtkSpeedLv = 0;
  int CastleDefenseLv = 0, MaxManaLv = 0, MaxCastleHpLv = 0, ArcherAtkDmgLv = 0, MageAtkDmgLv = 0;
  int FrontTroopAttackUpLv = 0, TowerAttackUpLv = 0, FlyEnemyAttackUpLv = 0, GolemSoulLv = 0, SlowEnemyLv = 0;
  int SuperGolemSoulLv = 0, WeakenDLv = 0, WeakenDxLv = 0, WeakenSmLv = 0, SuperImplingSoulLv = 0;
  int TowerAttackSpeedLv = 0, TankerHeroCriticalLv = 0, CastleHeroCriticalLv = 0, HeroHpLv = 0,
      HeroSpeedLv = 0;
  int TankerHpLv = 0, ImplingSoulLv = 0, SpearAtkSpeedLv = 0, ShieldAtkSpeedLv = 0, CavalryAtkSpeedLv = 0;
  int ItemCostSaveLv = 0, FrontUpSaveLv = 0, CastleTroopUpSaveLv = 0, CastleUpSaveLv = 0, HeroUpSaveLv = 0;
  int AntiToxicLv = 0, SummonSkeletonLv = 0, DeArmorLv = 0, RangeAtkPercentLv = 0, TankerAtkPercentLv = 0;
  int TankerHpPercentLv = 0, TankerArmorPercentLv = 0;

  // Bought with gems in the guilds and camps.
  int TcavalryAtkDmgUpLv = 0, TcavalryAtkSpeedUpLv = 0, TcavalryDefenseUpLv = 0;
  int TshieldDefenseUpLv = 0, TshieldAtkSpeedUpLv = 0, TshieldAtkDmgUpLv = 0;
  int TspearDefenseUpLv = 0, TspearAtkDmgUpLv = 0, TspearAtkSpeedUpLv = 0;
  int TmageAtkRangeUpLv = 0, TmageAtkSpeedUpLv = 0, TmageAtkDmgUpLv = 0;
  int TarcherAtkRangeUpLv = 0, TarcherAtkSpeedUpLV = 0, TarcherAtkDmgUpLv = 0;
  int purchaseRegenMpLv = 0, purchaseMpLv = 0;

  int purchaseStep = 0;
  bool isStartDirectHeroPurchase = false;
  int candidateHeroIdx1 = 0, candidateHeroIdx2 = 0, RandomTypeDirect = 0;
  bool canClaimLuckybox = true;
  int conquerClearedAt = 0, seigeClearedAt = 0;
  SharedList<HeroData> heroDataList = NewHeroes(), restoreHeroDataList;  // the second one is unused
  SharedList<ItemData> itemDataList, stoneDataList;
  SharedList<BuildingData> buildingDataList = NewBuildings();
  SharedList<TowerData> towerDatas = NewTowers();
  int LastClaimDay = 1;
  int LastExitTime = 0;  // Unix seconds, for the income during an absence
  int TutorialStep = 1;
  double TimeItemRemainTime = 0;  // unused
  int nextItemIdx = 0, nextStoneIdx = 0;
  bool firstBoxPanelOpen = false;
  int firstGetHeroCard = 0, firstGameOver = 0;
  int isPotionTutoShow = 0, isFormationTutoShow = 0, isDungeonTutoShow = 0, isCombineMythicTutoShow = 0;
  int isTdTutoShow = 0, isJumpTutoShow = 0, isQuestTutoShow = 0;
  bool purchasedStarter = false, purchasedBeginner = false, purchasedUnique = false, purchasedLegend = false;
  bool purchasedMythic = false, purchasedDungeon = false;
  std::string DungeonTicketClaimDate;
  int dungeonTicket = 0, dungeonTicketExtra = 0, bonusDungeonTicket = 0, sweepTicket = 0;
  int heroJokerCard = 0;
  int clearedDg = 1, clearedDg2 = 1, clearedDgInfi = 1, clearedDgCommander = 1;
  int lastMithPromoDay = 500;
  int playSpeed = 0;
  int lastTnum = 0, currentTnum = 0;
  int OnIntroTd = 1;
  int TdSpearLv = 1, TdShieldLv = 1, TdCavalryLv = 1, TdArcherLv = 1, TdMageLv = 1;
  std::array<int, 4> guardianStatueLv2{1, 1, 1, 1};
  std::array<int, 3> NumSoulStone{};
  int NumImplingStone = 0;
  std::array<bool, 3> isGetSSoul{};
  bool isGetSImpling = false;
  std::array<int, 3> sSoulTroopLevel{};
  int sSoulTroopLevel4 = 0;
  int getHiddenHero1 = 0;
  int isOpened = 0;  // a number that stands for the news that the player has read
  int checkedPlaceIdx = 0;
  int MythicStoneNum = 0;
  float REMAIN_COUNTER_TIME = 0, REMAIN_COUNTER_TIME_MITHRIL = 60, REMAIN_COUNTER_TIME_GEM = 3600;
  float REMAIN_COUNTER_TIME_MITHRIL_RAID = 86400, REMAIN_COUNTER_TIME_GEM_RAID = 86400;
  float REMAIN_COUNTER_TIME_DUNGEON = 43200, REMAIN_COUNTER_TIME_SWEEP = 1800;
  int LAST_EXIT_TIME = 0;  // Unix seconds, for the countdowns above

  int dQuestNormalWave = 0, dQuestNormalWave2 = 0, dQuestInfinityWave = 0;
  int dQuestDgRepeatClear = 0, dQuestDgRepeatClearCount = 0, dQuestDg1Clear = 0, dQuestDg2Clear = 0;
  int dQuestTrialClear = 0, dQuestTankerLevel = 0, dQuestArcherLevel = 0, dQuestCastleLevel = 0;
  int dQuestTdRepeatClear = 0, dQuestTdRepeatClearCount = 0, dQuestTdClear = 0;
  int dQuestRaidRepeatClear = 0, dQuestRaidRepeatClearCount = 0;
  int dQuestRockGolem = 0, dQuestWaterGolem = 0, dQuestIceGolem = 0, dQuestImplingGolem = 0,
      dQuestAllGolem = 0;
  int dQuestDailyIndex = 0;
  bool dQuestDailyComplete = false;
  int dQuestDailyCount = 0, dQuestDaily2Count = 0, dQuestDaily3Count = 0, dQuestDaily2Index = 0;
  int dQuestDaily3Index = 0;
  bool dQuestDaily2Complete = false, dQuestDaily3Complete = false;
  // Rewards kept for a player who buys the quest pass later; StoredPassRewards explains the short names.
  int StoredPassMithril = 0, StoredPassMs = 0, StoredPassDia = 0, StoredPassLb = 0, StoredPassLwb = 0;
  int StoredPassJc = 0;
  SharedList<std::array<int, 2>> StoredPassGs;  // guardian stones: class and rareness

  bool isGetSeasonRankingReward = false, isGetLbRankingReward = false;
  bool isAutoSkillOn = false;
  bool isQuestPass = false;
  int randomGsIdx = 0;
  bool isStartRandomGsPurchase = false, purchasedRandomGs = false;
  float bonusDropChance1 = 0, bonusDropChance2 = 0, bonusDropChance3 = 0;
};

}  // namespace drask
