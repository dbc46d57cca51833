#include "game/stages/StageProgress.h"

#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

constexpr std::array<const char*, kDungeons> kFloorKeys{"DgFloor", "DgFloor2", "DgFloor3", "DgFloor4"};
constexpr std::array kHighestOpenFloors{&StageProgress::clearedDg, &StageProgress::clearedDg2,
                                        &StageProgress::clearedDgInfi, &StageProgress::clearedDgCommander};

}  // namespace

void StageProgress::OnCreate() {
  for (size_t dungeon = 0; dungeon < dgFloor.size(); ++dungeon)
    dgFloor[dungeon] = LocalPreferences().GetInt(kFloorKeys[dungeon]);
}

void StageProgress::SetDgFloor(int floor) {
  dgFloor[dgStage] = floor;
  LocalPreferences().SetInt(kFloorKeys[dgStage], floor);
}

StageId StageProgress::ChosenFloor() const {
  const bool isBonus = dgStage == 0 && dgFloor[dgStage] >= kFirstBonusFloor;
  const StageKind kind = isBonus ? StageKind::Bonus : KindOfDungeon(dgStage);
  const int floor = dgFloor[dgStage] - (isBonus ? kFirstBonusFloor : 0);
  return {kind, std::clamp(floor + 1, 1, StageCount(kind))};
}

int StageProgress::HighestOpenFloor(StageKind dungeon) const {
  return dungeon == StageKind::Bonus ? StageCount(dungeon) : this->*kHighestOpenFloors[DungeonOf(dungeon)];
}

bool StageProgress::IsWon(StageId stage) const {
  switch (stage.kind) {
    case StageKind::Conquest:
      return stage.number <= conquerClearedAt;
    case StageKind::Siege:
      return stage.number <= seigeClearedAt;
    case StageKind::Town:
      return stage.number <= lastTnum;
    case StageKind::Raid:
    case StageKind::Event:
    case StageKind::Bonus:
      return false;  // their wins are not counted
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
      break;
  }
  return stage.number < HighestOpenFloor(stage.kind);
}

void StageProgress::CountWin(StageId stage) {
  switch (stage.kind) {
    case StageKind::Conquest:
      conquerClearedAt = std::max(conquerClearedAt, stage.number);
      return;
    case StageKind::Siege:
      seigeClearedAt = std::max(seigeClearedAt, stage.number);
      return;
    case StageKind::Town:
      return WinTownDay();
    case StageKind::Raid:
    case StageKind::Event:
    case StageKind::Bonus:
      return;
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
      return OpenDgFloor(stage);
  }
}

void StageProgress::OpenDgFloor(StageId wonFloor) {
  int& openFloor = this->*kHighestOpenFloors[DungeonOf(wonFloor.kind)];
  if (openFloor > wonFloor.number) return;
  openFloor = wonFloor.number + 1;
  GameSignals::Instance().questActionDone.Call(QuestAction::OpenedFloor, 1);
}

int StageProgress::TownDayIndexAfterWin() const {
  return isTdNumLock || currentTnum + 1 >= StageCount(StageKind::Town) ? currentTnum : currentTnum + 1;
}

void StageProgress::WinTownDay() {
  const int wonDay = currentTnum + 1;
  currentTnum = TownDayIndexAfterWin();
  lastTnum = std::max(lastTnum, wonDay);
  if (wonDay >= StageCount(StageKind::Town)) Dialogs::Instance().AlertTextShow(Lang::Get().LastStage());
}

}  // namespace drask
