#include "game/ui/Hud.h"

#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

const Tag kTown = "town", kCastle = "castle", kBox = "box", kDefense = "defense";

void Set(Animator* animator, const Tag& name, bool on) {
  if (animator) animator->SetBool(name, on);
}

std::string ExpText(int64_t exp) { return NumberFormats::DisplayNumberShort2(static_cast<uint64_t>(exp)); }

}  // namespace

void Hud::FollowSignals(Ref<Object> owner) {
  GameSignals& signals = GameSignals::Instance();
  signals.balancesChanged.Add(owner, [this] { ShowMoney(); });
  for (Signal<>* signal : {&signals.dayToDefendChanged, &signals.playerLeftBattle})
    signal->Add(owner, [this] { UpdateDifficultySlider(); });
  signals.experienceChanged.Add(owner, [this] { ShowExperience(); });
  signals.playerLevelUp.Add(owner, [this] {
    InitUserLevel();
    Routines::Replace(levelUp_, ShowIndicator(LevelUpIndicator, 2));
    for (const Ref<Animator>& badge : {UserLevelAnim, UserLevelAnim2})
      if (badge) badge->SetTrigger("LevelUp");
  });
}

void Hud::InitUserLevel() {
  const int level = PlayerProgress::Instance().userLevel;
  ShowText(UserLevelText, std::to_string(level));
  ShowText(NeedExpText, ExpText(PlayerProgress::ExpForNextLevel(level)));
  ShowExperience();
}

void Hud::ShowExperience() {
  const PlayerProgress& progress = PlayerProgress::Instance();
  ShowText(UserExpText, ExpText(SaturatingCast<int64_t>(progress.userExp)));
  if (UserExpBar)
    UserExpBar->SetValue(progress.userExp /
                         static_cast<float>(PlayerProgress::ExpForNextLevel(progress.userLevel)));
}

Routine Hud::ShowIndicator(Ref<Object> indicator, float seconds) {
  Hide(indicator);  // the indicator may still show the previous level-up
  Show(indicator);
  co_await RealSecondsWhileNotPaused(seconds);
  Hide(indicator);
}

void Hud::UpdateDifficultySlider() {
  const int today = PlayerProgress::Instance().day2;
  ShowText(WaveNumText, DayNumberText(today));
  if (!DifficultySlider) return;
  DifficultySlider->SetRange(1, static_cast<float>(today));
  DifficultySlider->SetValue(static_cast<float>(today));
}

void Hud::ChangeWaveNum() {
  if (!DifficultySlider) return;
  ShowText(WaveNumText, DayNumberText(static_cast<int>(DifficultySlider->Value())));
}

void Hud::ChangeWaveNumPlus() {
  if (DifficultySlider) DifficultySlider->SetValue(DifficultySlider->Value() + 1);
  ChangeWaveNum();
}

void Hud::ChangeWaveNumMinus() {
  if (DifficultySlider) DifficultySlider->SetValue(DifficultySlider->Value() - 1);
  ChangeWaveNum();
}

void Hud::TimeJumpFunc() {
  if (DifficultySlider) Show(DifficultySlider, !DifficultySlider->object->IsActiveSelf());
}

void Hud::ShowPlaySpeed(int speed) {
  const auto index = static_cast<size_t>(std::clamp(speed, 0, 3));
  if (PlaySpeed1) ShowText(PlaySpeed1->object->GetInChildren<Label>(), playSpeedThum[index]);
}

void Hud::ShowMoney() {
  const Wallet& wallet = Wallet::Instance();
  ShowText(MithrilText, NumberFormats::DisplayMithrilFormat(wallet.mithril));
  ShowText(GemText, NumberFormats::DisplayMithrilFormat(static_cast<float>(wallet.gem)));
}

void Hud::ShowCanvases(bool on) {
  for (Canvas* canvas : {CanvasDefaultUI.Get(), CanvasMain.Get(), CanvasFirst.Get()})
    if (canvas) canvas->SetEnabled(on);
}

void Hud::SetDefenseLayout(bool on) { Set(CanvasDefaultUIAnim, kDefense, on); }

void Hud::CheckCanvasBool() { isTownAnim = CanvasDefaultUIAnim && CanvasDefaultUIAnim->GetBool(kTown); }

void Hud::ChangeCanvasBool() {
  if (!isTownAnim) return Set(CanvasDefaultUIAnim, kCastle, true);
  Set(CanvasDefaultUIAnim, kTown, true);
  Set(CanvasDefaultUIAnim, kBox, false);
}

}  // namespace drask
