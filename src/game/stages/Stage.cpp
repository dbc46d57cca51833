#include "game/stages/Stage.h"

#include "game/core/PlayerProgress.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageTables.h"
#include "game/text/Lang.h"
#include "game/town/AdEnergyHandler.h"  // upwards: the countdowns of events

namespace drask {
namespace {

struct KindRow {
  int stageCount;
  void (*fill)(Stage& stage);
};
// In the order of StageKind.
constexpr KindRow kKinds[] = {
    {kConquests, FillConquest},
    {kRaids, FillRaid},
    {kEvents, FillEvent},
    {kSieges, FillSiege},
    {kDungeonFloors[0], FillDungeonFloor},
    {kDungeonFloors[1], FillDungeonFloor},
    {kDungeonFloors[2], FillDungeonFloor},
    {kDungeonFloors[3], FillDungeonFloor},
    {kDungeonFloors[4], FillBonusFloor},
    {kTownDays, FillTownDay},
};
static_assert(std::size(kKinds) == kStageKinds);

const KindRow& RowOf(StageKind kind) { return kKinds[static_cast<size_t>(kind)]; }

// Only events have a cool-down: one day.
Countdown* CooldownOf(StageId id) {
  if (id.kind != StageKind::Event) return nullptr;
  AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  return id.number == 1 ? &timers.mithrilEventCountdown : &timers.gemEventCountdown;
}

// OnMithrilRaid and OnGemRaid start the cool-downs of the two events, not of raids.
void StartCooldown(StageId id) {
  if (id.kind != StageKind::Event) return;
  AdEnergyHandler& timers = *AdEnergyHandler::Instance();
  if (id.number == 1) timers.OnMithrilRaid();
  else timers.OnGemRaid();
}

bool Exists(StageId id) { return id.number >= 1 && id.number <= StageCount(id.kind); }

}  // namespace

int StageCount(StageKind kind) { return RowOf(kind).stageCount; }

Stage StageOf(StageId id) {
  Stage stage{.id = {id.kind, std::clamp(id.number, 1, StageCount(id.kind))}};
  RowOf(id.kind).fill(stage);
  return stage;
}

// ---- Texts

std::string Stage::Title() const {
  const Lang& lang = Lang::Get();
  const int index = id.number - 1;
  switch (id.kind) {
    case StageKind::Conquest:
      return lang.ConquerTitle(index).value_or("");
    case StageKind::Raid:
      return lang.RaidTitle(index);
    case StageKind::Event:
      return lang.EventTitle(index);
    case StageKind::Siege:
      return fmt::format("{} {}", lang.SiegeModeText(), id.number);
    case StageKind::Town:
      return lang.TownDefense();
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
    case StageKind::Bonus:
      break;
  }
  return lang.DungeonName(DungeonOf(id.kind));
}

std::string Stage::Story() const {
  const Lang& lang = Lang::Get();
  const int index = id.number - 1;
  switch (id.kind) {
    case StageKind::Conquest:
      return lang.ConquerDescription(index).value_or("");
    case StageKind::Raid:
      return lang.RaidDescription(index);
    case StageKind::Event:
      return lang.EventDescription(index);
    case StageKind::Siege:
      return {};
    case StageKind::Town:
      return lang.TownDes();
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
    case StageKind::Bonus:
      break;
  }
  return lang.DungeonDescription(DungeonOf(id.kind));
}

std::string Stage::OpenRequirement() const {
  if (id.kind == StageKind::Raid) return Lang::Get().RaidOpenReq(id.number - 1);
  return id.kind == StageKind::Event ? Lang::Get().EventOpenReq(id.number - 1) : std::string();
}

std::string Stage::VictoryRequirement() const {
  if (id.kind == StageKind::Raid) return Lang::Get().RaidVicReq(id.number - 1);
  return id.kind == StageKind::Event ? Lang::Get().EventVicReq(id.number - 1) : std::string();
}

const std::vector<Reward>& Stage::FixedRewards() const& {
  return StageProgress::Instance()->IsWon(id) ? laterRewards : firstRewards;
}

// ---- Enemies

int EnemyLevel(StageId id, int battleInStage, int sentGroups) {
  constexpr std::array kRaidLevels{40,  50,  60,  70,  80,  90,  100, 110, 120,
                                   130, 140, 145, 150, 155, 160, 165, 200};
  static_assert(std::size(kRaidLevels) == kRaids);
  constexpr std::array kFortressBossLevels{8000, 15'000, 17'000};
  static_assert(std::size(kFortressBossLevels) == kDungeonFloors[3]);
  const int number = id.number, index = number - 1;
  switch (id.kind) {
    case StageKind::Conquest:
      return 2 * number + 24;
    case StageKind::Raid:
      return kRaidLevels[index];
    case StageKind::Event:
      return 10 * number + 30;
    case StageKind::Siege:
      return (number > 50 ? 120 : 70) * number + 30;
    case StageKind::Crypt:
      return 45 * index + 4 * battleInStage + 45;
    case StageKind::Desert:
      return 60 * index + 6 * battleInStage + 60;
    case StageKind::Trial:
      return 70 * index + 10 * (sentGroups + 1) + 70;
    case StageKind::Fortress:  // the boss comes first
      return sentGroups == 0 ? kFortressBossLevels[index] : 8000 * index + 8000;
    case StageKind::Bonus:
      return 45 * index + 4 * (battleInStage + sentGroups);
    case StageKind::Town:
      break;
  }
  return index < 159 ? index + 1 : 3 * index - 310;
}

// ---- Entering

bool IsOpen(StageId id) {
  if (!Exists(id)) return false;
  const StageProgress& progress = *StageProgress::Instance();
  const PlayerProgress& playerProgress = PlayerProgress::Instance();
  switch (id.kind) {
    case StageKind::Conquest:
      return id.number <= progress.conquerClearedAt + 1;
    case StageKind::Siege:
      return id.number == progress.seigeClearedAt + 1;  // a won siege can't be repeated
    case StageKind::Raid:
      // `day` is the day that the player reached in the first season of the online ranking, which is over.
      // The raids that were open on that day stay open.
      return std::max(playerProgress.GetDay(), playerProgress.day) >= StageOf(id).fromDay;
    case StageKind::Event:
      return playerProgress.GetDay() >= StageOf(id).fromDay && !CooldownOf(id)->IsRunning();
    case StageKind::Town:
      return id.number <= progress.lastTnum + 1;
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
    case StageKind::Bonus:
      break;
  }
  return id.number <= progress.HighestOpenFloor(id.kind);
}

bool PayEntry(StageId id) {
  if (!Exists(id) || !Pay(StageOf(id).price)) return false;
  StartCooldown(id);
  return true;
}

}  // namespace drask
