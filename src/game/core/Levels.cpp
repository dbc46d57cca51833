#include "game/core/Levels.h"

#include "engine/object/Show.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/DataController.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/Price.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"
#include "game/intro/TutorialManager.h"
#include "game/services/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"

namespace drask {

using namespace engine;

namespace {

constexpr Price kResetPrice{Currency::Gem, 50};
constexpr int kStatLessonLevel = 5;

std::string DayLabel(int day) { return fmt::format("{} <size=32>{}</size>", day, Lang::Get().DayText()); }

std::string ExpText(float exp) { return NumberFormats::DisplayNumberShort2(Truncated<uint64_t>(exp)); }

}  // namespace

std::string DayName(int day) {
  std::string name = Lang::Get().SurvivalDay(day);  // a banner of two lines
  std::ranges::replace(name, '\n', ' ');
  return name;
}

float Levels::LevelUpMithril(int level) {
  return level <= 100 ? static_cast<float>(level * level * 100) : static_cast<float>(level) * 10'000;
}

void Levels::SetDayWithUIUpdate(int value) {
  day2 = value;
  ShowText(Hud::Instance().WaveNumText, DayName(value));
}

int Levels::GetOldDay() const { return DataController::Instance()->gameData.day; }

void Levels::SetTday(int value) {
  currentTnum = value;
  ShowText(WaveManager::Instance()->TdNumText, fmt::format("{} {}", value, Lang::Get().DayText()));
}

void Levels::SetInfinityDay(int value) {
  ShowText(ModeScreens::Instance().InfinityWaveText, DayLabel(value));
}

int64_t Levels::ExpToLeave(int level) { return 150 * int64_t{level} * level - 50; }

bool Levels::EarnExp(float value) {
  if (std::isnan(value)) return false;
  userExp += value;
  ShowText(Hud::Instance().UserExpText, ExpText(userExp));
  UserLevelCal();
  return true;
}

void Levels::UserLevelCal() {
  if (userLevel == 0) userLevel = 1;
  if (userExp > static_cast<float>(ExpToLeave(userLevel))) LevelUp();
  Hud& hud = Hud::Instance();
  if (hud.UserExpBar) hud.UserExpBar->SetValue(userExp / static_cast<float>(ExpToLeave(userLevel)));
}

void Levels::InitUserLevel() {
  Hud& hudRoom = Hud::Instance();
  ShowText(hudRoom.UserLevelText, std::to_string(userLevel));
  ShowText(hudRoom.UserExpText, ExpText(userExp));
  ShowText(hudRoom.NeedExpText,
           NumberFormats::DisplayNumberShort2(static_cast<uint64_t>(ExpToLeave(userLevel))));
  News::Instance().upgrades.Call();
}

void Levels::LevelUp() {
  Wallet& wallet = Wallet::Instance();
  SoundManager::Instance()->SPlayUserLevelUp();
  ++userLevel;
  ++userStatPoints;
  userExp = 0;

  InitUserLevel();

  wallet.EarnGem(kLevelUpGems);
  wallet.EarnMithril(LevelUpMithril(userLevel));
  Routines::Run(ShowIndicator(Hud::Instance().LevelUpIndicator, 2));
  for (const Ref<Animator>& badge : {UserLevelAnim, UserLevelAnim2})
    if (badge) badge->SetTrigger("LevelUp");
  if (userLevel == kStatLessonLevel) TutorialManager::Instance()->statTutoInit = true;
  News::Instance().upgrades.Call();
}

void Levels::ResetUserStat() {
  Dialogs& dialogs = Dialogs::Instance();
  const Lang& lang = Lang::Get();
  if (userLevel == userStatPoints + 1) return dialogs.AlertTextShow(lang.NotEnoughStatToReset());
  if (!Pay(kResetPrice)) return;

  dialogs.AlertTextShow(lang.StatInitComplete());
  userStatPoints = std::max(userLevel - 1, 0);
  StatLevels::Instance().ResetUserStatUI();
}

Routine Levels::ShowIndicator(Ref<Object> G, float t) {
  Show(G);
  co_await Seconds(t);
  Hide(G);
}

}  // namespace drask
