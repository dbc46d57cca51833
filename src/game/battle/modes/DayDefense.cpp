/*
 * Runs a day's battle at the castle, from the start button to the view back home. WaveStart plays
 * the day on the slider and RepeatStart plays yesterday; both go through BeginHomeBattle, RunDay
 * and ArrayTroops. CheckClear, once called, polls until no enemy is active and then calls
 * WaveClear, whose reward waits in fields until its panel closes. WaveFailed and QuitWave end a
 * battle without a reward. All three endings call StopBattle first, so spawning and polling can't
 * go on into the castle view. Flags in WaveManager, such as isRepeatPlay, isRandMon and canClear,
 * carry what the endings must know about the start.
 */
#include "game/battle/modes/DayDefense.h"

#include <ranges>

#include "game/battle/units/HPController.h"
#include "game/battle/units/TankerMoveController.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/core/Numbers.h"
#include "game/quests/QuestManager.h"
#include "game/roster/TroopManager.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/SoundManager.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/SkillController.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

// QuitWave uses the same bound for the defense mode button and the two ad buttons.
constexpr int kPotionDay = 50;   // above it the potions are at hand
constexpr int kProgressDay = 5;  // above it the progress bar shows
constexpr int kBackupDay = 20;
// Compared with the counter after a win has raised it, so winning day 10 (counter 11) is what
// first shows the button.
constexpr int kAutoSkillDay = 10;
constexpr int kDoubleRewardDay = 6;

// RunDay and CheckClear keep no handles; StopBattle finds their routines again by these tags.
const Tag kSpawnTag = "MonsterSpawn";
const Tag kClearTag = "checkClearCoroutine";

WaveManager& Wave() { return *WaveManager::Instance(); }
GameManager& Game() { return *GameManager::Instance(); }
UIManager& Ui() { return *UIManager::Instance(); }
SoundManager& Sound() { return *SoundManager::Instance(); }
TroopManager& Troops() { return *TroopManager::Instance(); }

// The parent itself stays, so the same container can take the enemies of the next battle.
void DestroyChildren(Object* parent) {
  if (!parent) return;
  for (Object* child : parent->Children()) World::Current().Destroy(child);
}

// Nobody would end such a battle while the castle of a newcomer can't fall.
bool IsUndefended() {
  const auto stands = [](int slot) { return Troops().UnitOn(slot) != nullptr; };
  // All of these must hold: a single unit on a slot, or one troop level of 2, is enough to let the
  // battle start.
  return Game().GetDay() <= CastleHpMpController::kSafeDays && Game().castleTroopLevel <= 1 &&
         Game().frontTroopLevel <= 1 && std::ranges::none_of(std::views::iota(0, kDeckSlots), stands);
}

// The day counter and the slider that shows it.
void ChangeDay(int by) {
  Game().SetDayWithUIUpdate(Game().GetDay() + by);
  Ui().UpdateDifficultySlider();
}

}  // namespace

// The percentage includes the base, so 100 means no bonus: day 20 at 110 percent pays 20 * 250 *
// 1.1 = 5500.
int ClearMithril(int day, float bonusPercent) {
  return Rounded<int>(bonusPercent * static_cast<float>(day * 250) * 0.01f);
}

// Integer division gives one gem more per hundred days: 3 at counter 99, 5 at 250, and 7 from 400
// on.
int ClearGems(int dayCounter) { return std::min(dayCounter / 100 + 3, 7); }

void DayDefense::LeaveCastleView() {
  UIManager& ui = Ui();
  for (Button* potion : {ui.HpPotionBtn.Get(), ui.MpPotionBtn.Get(), ui.HealBtn.Get()})
    Show(potion, Game().GetDay() > kPotionDay);
  Sound().SPlayWaveStart();
  Hide(ui.LineUpPanel, ui.HeroDetailPanel, ui.DefenseModeBtn, Game().AdMithrilButton, Game().AdDamageButton,
       ui.TimeJumpBtn, ui.DifficultySlider, Wave().WaveSkipPanel, Wave().WaveSkipBlockPanel,
       Wave().WaveSkipBtn);
  Show(ui.ViewBtn1);
  Show(Wave().EnemyLv);
  if (ui.WaveBtnRaycast) ui.WaveBtnRaycast->catchesTouches = false;
  CastleManager::Instance()->OpenDoor(false);
  Game().isCastleMode = false;
  Game().isGaming = true;
}

// The flag swallows a second tap while a battle is starting. It is set only after the check for
// defenders, since a refused start has no routine that would release it again.
void DayDefense::WaveStart() {
  WaveManager& wave = Wave();
  if (wave.isAlreadyStart) return;
  if (IsUndefended()) return Ui().AlertTextShow(Lang::Get().TutorialTooltip(0).value_or(""));
  wave.isAlreadyStart = true;
  LeaveCastleView();
  DefenseStart();
}

// What every battle at the castle begins with.
void DayDefense::BeginHomeBattle() {
  WaveManager& wave = Wave();
  wave.MobListClear();
  wave.NumDeathEnemy = wave.NumBossEnemy = 0;
  Sound().StopBGM();
  Game().isTownMode = false;
  CastleManager::Instance()->RegenerateHpMp();
}

// Expects isRepeatPlay to be set already: it decides both whether groups are drawn and whether the
// progress bar shows.
void DayDefense::RunDay(int day) {
  WaveManager& wave = Wave();
  // Days beyond the wave table use drawn groups: with 100 entries, 0 to 99 are fixed and day 100
  // is the first drawn one.
  isRandomDay_ = day >= static_cast<int>(wave.waveData->waves.size());
  const bool wasNeverDrawn = std::ranges::count(wave.randMon, 0) == std::ssize(wave.randMon);
  // A draw is due after a win, or when randMon still holds nothing but zeros. After a loss
  // isRandMon is false and a repeat never draws, so both meet the groups that are already there.
  if (isRandomDay_ && !wave.isRepeatPlay && (wave.isRandMon || wasNeverDrawn)) wave.DrawRandomDay();
  Routines::Run(isRandomDay_ ? wave.MonsterGeneratorLoop(day) : wave.MonsterGenerator(day, 0),
                {.tag = kSpawnTag});
  if (Game().isAutoSkillOn) AutoSkillHelper::Instance()->AutoSkillOn(2);
  // At counter 6 a repeat runs day 5, and 5 + 1 exceeds the limit, so the bar shows. Day 5 started
  // from the slider stays at 5 and returns here.
  if (day + wave.isRepeatPlay <= kProgressDay) return;  // yesterday counts as today
  Show(wave.WaveProgress);
  wave.WaveProgressBar(0, 1);
}

// Everyone takes his place, alive and free to move.
void DayDefense::ArrayTroops() {
  TroopManager& troops = Troops();
  troops.SetTroop();
  troops.ResetSoulTroop();
  Game().UnitIndexing();
  troops.ToggleMoveScript(true);
  Wave().isWaiting = false;
  // Replacing the handle keeps a single release routine, the one that StopBattle can kill.
  Routines::Replace(startRelease_, WaveStartBtnHide());
}

void DayDefense::DefenseStart() {
  WaveManager& wave = Wave();
  BeginHomeBattle();
  wave.isRepeatPlay = false;
  Ui().WaveStartSettingUI();
  // May be older than the day counter; WaveClear then raises no counter and pays no gems, only
  // mithril.
  tempDay = static_cast<int>(Ui().DifficultySlider->Value());
  RunDay(tempDay);
  wave.isTD = wave.isDg = false;
  Troops().ResetHeroes();
  ArrayTroops();

  // One day ahead of callWaveClearFunc, which shows the review when a win has moved the counter to
  // 60 or 150.
  if (tempDay == 59 || tempDay == 149) Game().RequestReview();
  if (tempDay > kBackupDay) DataController::Instance()->BackupSave();
}

// Unlike WaveStart, it takes its day from the counter instead of the slider and doesn't ask
// whether anyone defends the castle.
void DayDefense::RepeatStart() {
  WaveManager& wave = Wave();
  if (wave.isAlreadyStart) return;
  wave.isAlreadyStart = true;
  BeginHomeBattle();
  wave.isRepeatPlay = true;
  LeaveCastleView();
  UIManager& ui = Ui();
  Hide(ui.HeroPosition, ui.TroopArrangementBtn);
  ui.SkillPanelSet(1);
  Show(ui.SkillIconContainer);
  ui.HideDeckWidgets();
  ui.MoveToFight(CastleManager::Instance()->castleCameraLevel);
  // Read before the counter is lowered below; afterwards the same expression would give the day
  // before yesterday.
  const int yesterday = Game().GetDay() - 1;
  wave.numOfSpawn = wave.EnemiesOf(yesterday);
  RunDay(yesterday);
  ArrayTroops();
  // At counter 40 this runs day 39 and lowers the counter to 39. WaveClear(39) then finds day and
  // counter equal and adds one, while a loss or a quit gets back to 40 through ReturnBorrowedDays.
  ChangeDay(-1);  // borrowed: the end of the battle gives it back
}

// Despite its name it hides nothing: after 1.3 seconds the start buttons are disabled and the
// orders enabled, and one second later isAlreadyStart is released.
Routine DayDefense::WaveStartBtnHide() {
  co_await Seconds(1.3f);
  UIManager& ui = Ui();
  for (Button* start : {ui.WaveStartBtn.Get(), ui.InfinityStartBtn.Get()})
    if (start) start->SetInteractable(false);
  for (Button* order : {ui.CommandGo.Get(), ui.CommandBack.Get(), ui.CommandHold.Get()})
    if (order) order->SetInteractable(true);
  co_await Seconds(1);
  Wave().isAlreadyStart = false;
}

// Stops an earlier watch first, so two of them can't both report the same win.
void DayDefense::CheckClear(int day) {
  StopCheckClear();
  Routines::Run(checkClearOver(day), {.tag = kClearTag});
}

void DayDefense::StopCheckClear() { Routines::Kill(kClearTag); }

Routine DayDefense::checkClearOver(int day) {
  // Enemies sit two levels down, inside groups. Inactive ones count as dead, and a missing
  // container counts as empty.
  const auto anyoneLives = [this] {
    const Object* container = Wave().EnemyContainer;
    if (!container) return false;
    for (const Object* group : container->Children())
      for (const Object* enemy : group->Children())
        if (enemy->IsActiveSelf()) return true;
    return false;
  };
  // Waits before the first look, so a win comes half a second after the call at the earliest. A
  // gap between two groups with nobody active would also end the day.
  do co_await Seconds(0.5f);
  while (anyoneLives());
  WaveClear(day);
}

// What must not outlive the battle, however it ends.
void DayDefense::StopBattle() {
  StopCheckClear();
  Routines::Kill(kSpawnTag);
  Routines::Kill(startRelease_);  // else it would lock the start button in the castle view
  Wave().isAlreadyStart = false;
  AutoSkillHelper::Instance()->AutoSkillOff();
  EndSkillEffects();
  Sound().StopArrowSound();
  // A changed game speed would otherwise carry over into the castle view.
  World::Current().clock.SetScale(1);
  CastleManager::Instance()->StopRegenHpMpCoroutine();
}

// Expects the day that was fought, not the counter: comparing the two tells a new day from an
// older one that was played again.
void DayDefense::WaveClear(int day) {
  WaveManager& wave = Wave();
  UIManager& ui = Ui();
  GameManager& game = Game();
  StopBattle();
  wave.canClear = false;  // a paid skip that led here stays

  // Must be taken before ChangeDay, which makes the two differ.
  const bool isFirstClear = day == game.GetDay();
  if (isFirstClear) {
    GamesServiceManager::Instance()->ReportLbDay(game.GetDay() + 1);
    ChangeDay(+1);
  }
  const int counter = game.GetDay();
  if (counter > kAutoSkillDay) Show(ui.AutoSkillBtn);
  QuestManager::Instance()->CheckNormalWaveQuest();
  // Keeps the beaten groups in exRandMon and lets the next random day draw new ones. A repeat
  // leaves both alone, so it doesn't use up the groups of the day still to come.
  if (!wave.isRepeatPlay) {
    wave.exRandMon = wave.randMon;
    wave.isRandMon = true;
  }

  wave.state = WaveManager::State::Clear;
  CastleManager::Instance()->ResetHpMp();
  Sound().TriumphSound();
  Sound().SPlayWaveClear();
  ui.ShowCanvases(false);
  game.isGaming = false;
  Troops().OffHpBar();

  const SkillController& team = *SkillController::Instance();
  // The bonuses are added up before they multiply: GoldEarnLv 10 and a bonus of 20 make 130
  // percent.
  waveClearMithril =
      ClearMithril(day, team.BonusGoldValue + static_cast<float>(ui.GoldEarnLv + 100) +
                            team.BonusMithrilValue + game.bonusGoldPercent3 + team.AdMithrilValue);
  // The counter has already moved on, so the first win of day 99 is paid as 100, which gives 4
  // gems. A repeat also looks like a first clear here, hence the second condition.
  earnGemNum = isFirstClear && !wave.isRepeatPlay ? ClearGems(counter) : 0;
  ui.OpenClearPanel(Lang::Get().Victory(), {.mithril = waveClearMithril, .gems = earnGemNum},
                    counter > kDoubleRewardDay, [this] { CloseRewardPanel(); });
  DestroyChildren(wave.EnemyContainer);
  DestroyChildren(SummonedContainer);
  StatisticsManager::Instance()->ShowStatistics();

  game.autoCloudSave == 1 ? DataController::Instance()->LocalAndCloudMainSave()
                          : DataController::Instance()->LocalMainSave();
  QuestManager* quests = QuestManager::Instance();
  if (quests->QuestDailyIndex == 1) {
    ++quests->QuestDailyCount;
    quests->CheckDailyQuest();
  }
  if (counter <= 300 && !wave.isRepeatPlay && counter % 10 == 0) game.AnalyticsWaveClear(counter);
}

// Each amount is set to zero as it is paid, so a second call can't pay it again.
void DayDefense::TakeReward() {
  if (waveClearMithril > 0) Game().EarnMithril2(std::exchange(waveClearMithril, 0));
  Game().EarnGem(std::exchange(earnGemNum, 0));
}

// The reward is paid before the save, and the battle flags are reset before the castle view's
// buttons return 0.1 seconds later.
void DayDefense::CloseRewardPanel() {
  WaveManager& wave = Wave();
  Sound().StopBGM();
  TakeReward();
  wave.isRepeatPlay = false;  // else the next battle that is left would give back a day too many
  DataController::Instance()->LocalMainSave();  // what was won outlives a crash
  Game().CommandTanker(0);
  MoveToCastle();
  wave.IsGetClearAdReward = false;
  CallWaveClearFunc(0.1f);
  StatisticsManager::Instance()->CloseStat();
  Ui().ShowCanvases(true);
  Sound().SPlayUI();
}

void DayDefense::MoveToCastle() {
  UIManager& ui = Ui();
  ui.StopTrackingTroop();
  ui.FightFinishMoveToCastle(CastleManager::Instance()->castleCameraLevel);
  ui.UpdateDifficultySlider();  // who played an older day goes on with today's
  Hide(Wave().WaveProgress);
  Wave().state = WaveManager::State::Wait;
  Troops().ToggleHeroesScript(false);
  Troops().ToggleHeroBaseScript(false);
}

void DayDefense::CallWaveClearFunc(float delay) { Routines::Run(callWaveClearFunc(delay)); }

void DayDefense::ShowHomeButtons() {
  UIManager& ui = Ui();
  Hide(ui.SkillPanelLeft, ui.SkillPanelLeft2, ui.SkillPanelRight, ui.SkillIconContainer);
  for (Object* item : {ui.CastleUpgradeBtnObj.Get(), ui.FrontTroopUpgradeBtnObj.Get(),
                       ui.CastleTroopUpgradeBtnObj.Get(), ui.HeroPosition.Get()})
    Show(item);
  Show(ui.UserStatUpgradeObj, Game().userLevel > 4);
  Show(ui.TroopArrangementBtn);
  Show(ui.GoTownBtn);
  Show(ui.DeckDropdown);
  Show(ui.hcPanelBtn);
  Show(ui.WaveStartBtn);
  Show(ui.InfinityStartBtn);
  // RepeatStart plays the counter minus one, so on day 1 there is no yesterday to offer.
  Show(ui.RepeatDefenseBtn, Game().GetDay() > 1 && !Wave().isInfinityButtonMode);
}

Routine DayDefense::callWaveClearFunc(float delay) {
  co_await Seconds(delay);
  SetPositionTroop();
  ShowHomeButtons();
  const int day = Game().GetDay();
  if (day == 60 || day == 150) Game().ShowReview();
}

// The borrowed day of a repeat and the days of a paid skip go back when a battle is not won.
void DayDefense::ReturnBorrowedDays() {
  WaveManager& wave = Wave();
  if (wave.isRepeatPlay) {
    wave.isRepeatPlay = false;
    ChangeDay(+1);
  } else if (isRandomDay_) {
    wave.isRandMon = false;  // the same groups come again
  }
  isRandomDay_ = false;
  if (!wave.canClear) return;
  wave.canClear = false;
  // With skipDay 5, a counter of 45 returns to 40.
  ChangeDay(-wave.skipDay);
}

// Leaves the enemies on the field and isGaming as it is; QuitWave clears both on the way home.
void DayDefense::WaveFailed() {
  WaveManager& wave = Wave();
  StopBattle();
  for (const Ref<Object>& obstacle : gateObstacles) Hide(obstacle);
  ReturnBorrowedDays();
  Sound().SPlayGameOver();
  Game().clearCount = 0;
  Game().CommandTanker(0);
  Ui().StopTrackingTroop();
  Ui().SetDefenseLayout(false);
  wave.state = WaveManager::State::Die;
  for (const auto* group : {&Game().ArcherTroop, &Game().MageTroop, &Game().CastleHeroes})
    for (const Ref<Object>& unit : *group) Routines::Run(DieDelayAction(unit));
}

// Each unit has its own routine and random delay, so they fall one after another. The unit may be
// gone after the wait, which is why it is checked only then.
Routine DayDefense::DieDelayAction(Ref<Object> unit) {
  co_await Seconds(World::Current().random.Float(0.2f, 1.5f));
  if (!unit) co_return;
  Sound().SPlayAllyDeath1();
  if (auto* animator = unit->Get<Animator>()) animator->SetBool(GameManager::ANIM_DIE, true);
}

// A running CheckClear would take the emptied container for a win, so stop it first, as QuitWave
// does through StopBattle.
void DayDefense::DestroyEnemyFunc() { DestroyChildren(Wave().EnemyContainer); }

// Empty places in the groups are skipped, and the fallen are activated before their movement and
// health are reset.
void DayDefense::SetPositionTroop() {
  GameManager& game = Game();
  for (const auto* group : {&game.TankHeroes1, &game.TankHeroes2, &game.TankHeroes3, &game.TankHeroes4}) {
    for (const Ref<Object>& unit : *group) {
      if (!unit) continue;
      unit->SetActive(true);
      if (auto* mover = unit->Get<TankerMoveController>()) {
        mover->UserCommand(0);
        mover->ResetHero();
      }
      if (auto* health = unit->Get<HPController>()) health->HPreset();
    }
  }
  // The fallen souls are back too, and the golem that a hero has called.
  Troops().ResetSoulTroop();
  SkillController::Instance()->CheckPassiveSkill();
}

void DayDefense::SavePositionTroop() {
  GameManager& game = Game();
  for (const auto* group : {&game.TankHeroes1, &game.TankHeroes2, &game.TankHeroes3, &game.TankHeroes4})
    for (const Ref<Object>& unit : *group)
      if (auto* mover = unit ? unit->Get<TankerMoveController>() : nullptr) mover->AttackPosCal();
}

// Serves a battle in progress as well as one already lost.
void DayDefense::QuitWave() {
  WaveManager& wave = Wave();
  UIManager& ui = Ui();
  GameManager& game = Game();
  StopBattle();
  game.StopCamShake();
  game.isGameOver = game.isGaming = false;
  Sound().SPlayUI();
  wave.isInfinityMode = false;
  ReturnBorrowedDays();
  Hide(wave.DraskAlert);

  ui.EnableStartButtons();
  // Needs the counter after ReturnBorrowedDays: a repeat begun at 51 fights at 50, and would
  // otherwise leave these buttons hidden.
  const bool hasModes = game.GetDay() > kPotionDay;
  Show(ui.DefenseModeBtn, hasModes);
  Show(game.AdMithrilButton, hasModes);
  Show(game.AdDamageButton, hasModes);
  game.clearCount = 0;
  Hide(ui.OptionPanel, ui.EnemyInfoPanel, ui.KingInfoPanel);
  ui.ShowCanvases(true);

  wave.numOfSpawn = 0;
  wave.MobListClear();
  CastleManager::Instance()->ResetHpMp();
  Troops().OffHpBar();
  DestroyChildren(wave.EnemyContainer);
  DestroyChildren(SummonedContainer);
  SetPositionTroop();
  MoveToCastle();
  ShowHomeButtons();
  ui.SetDefenseLayout(false);
}

}  // namespace drask
