/*
 * Turns the castle's level and the upgrades into maximums, armor and recovery speeds, and shows
 * the controller's hit points and mana on the bars. Two recovery routines are created at the start
 * and kept paused until one is resumed. The look is only a value computed from the level, while
 * the dust, the camera and the sinking act on the scene directly.
 */
#include "game/castle/CastleManager.h"

#include "engine/object/Show.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/core/Effects.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/stats/GemUpgradeLevels.h"
#include "game/stats/StatLevels.h"
#include "game/ui/CamShake.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

const Tag kSinkTag{"SinkCastle"};
constexpr float kSinkPause = 1, kSinkSeconds = 2.5f, kSinkSpeed = 2;  // units a second

}  // namespace

void CastleManager::OnCreate() {
  // The controller must be there before OnStart, since the stats and the bars use it without a
  // check.
  hmController = object->Get<CastleHpMpController>();
  if (!hmController) hmController = &object->Add<CastleHpMpController>();
}

void CastleManager::OnStart() {
  calculateCastleStat();
  InitCastle(PlayerProgress::Instance().castleLevel);
  // Both routines start here and are paused at once, because RegenerateHpMp and RegenerateMp only
  // resume them.
  Routines::Replace(regenHpMpCoroutine_, _Regenerate(true));
  Routines::Replace(regenMpCoroutine_, _Regenerate(false));
  StopRegenHpMpCoroutine();
}

void CastleManager::calculateCastleStat() {
  StatLevels& statLevels = StatLevels::Instance();
  GemUpgradeLevels& gemUpgrades = GemUpgradeLevels::Instance();
  const auto level = static_cast<float>(PlayerProgress::Instance().castleLevel);
  hmController->ResetMaxHpMp();
  // With castle level 10 and CastleDefenseLv 5, this is 5 + 1.1 * 10 = 16.
  hmController->castleArmor =
      CastleHpMpController::baseArmor + (1 + 0.02f * static_cast<float>(statLevels.CastleDefenseLv)) *
                                            std::trunc(CastleHpMpController::termArmor * level);
  hpRegenSpeed = static_cast<float>(gemUpgrades.purchaseRegenHp) +
                 (10 + 0.4f * level) * static_cast<float>(1 + 0.03 * statLevels.CastleHpRegenLv);
  gemUpgrades.purchaseRegenMp = 2 * gemUpgrades.purchaseRegenMpLv;
  mpRegenSpeed = static_cast<float>(gemUpgrades.purchaseRegenMp) +
                 (5 + 0.02f * level) * static_cast<float>(1 + 0.01 * statLevels.ManaRegenLv);
  // The bars come last because they divide by the maximums that ResetMaxHpMp has just set.
  CastleHPbar();
  CastleMPbar();
}

void CastleManager::CastleHPbar() {
  if (hpbar)
    hpbar->SetValue(static_cast<float>(hmController->currentHp) / static_cast<float>(hmController->maxHp));
  if (HpText) HpText->SetText(DisplayNumberShort2(hmController->currentHp));
}

void CastleManager::CastleMPbar() {
  if (mpbar)
    mpbar->SetValue(static_cast<float>(hmController->currentMp) / static_cast<float>(hmController->maxMp));
  if (MpText)
    MpText->SetText(NumberFormats::DisplayMithrilFormat(static_cast<uint64_t>(hmController->currentMp)));
}

std::string CastleManager::DisplayNumberShort2(uint64_t number) {
  return NumberFormats::DisplayMithrilFormat(number);
}

void CastleManager::ShowPotionEffect(size_t kind) { ShowEffectOn(PotionParticle[kind], *object); }

// ---- Recovery

Routine CastleManager::_Regenerate(bool withHp) {
  while (true) {
    // The wait comes first, so resuming gives no immediate points. The speeds are read after the
    // wait, so new stats count from the next recovery on.
    co_await Seconds(regenTerm);
    if (withHp) hmController->RecoverHp(SaturatingCast<uint64_t>(hpRegenSpeed));
    hmController->RecoverMp(SaturatingCast<int>(mpRegenSpeed));
  }
}

// Both routines restore mana, so with both resumed it would come back twice as fast. Neither
// method pauses the other routine; to switch between them, call StopRegenHpMpCoroutine first.
void CastleManager::RegenerateHpMp() { Routines::Resume(regenHpMpCoroutine_); }
void CastleManager::RegenerateMp() { Routines::Resume(regenMpCoroutine_); }

void CastleManager::StopRegenHpMpCoroutine() {
  Routines::Pause(regenHpMpCoroutine_);
  Routines::Pause(regenMpCoroutine_);
}

// ---- The fall

void CastleManager::WarnOfLowHp() {
  if (HpAnim) HpAnim->SetTrigger("isLack");
  Hide(Hud::Instance().ViewBtn1);
  CamShake::Instance()->ShakeShot(0.3f, 0.1f);
}

void CastleManager::SinkCastle() { Routines::Run(_SinkCastle(), {.tag = kSinkTag}); }
// Leaves the castle as deep as it has sunk. ResetCastlePosition must come after this, or the
// routine would go on lowering the castle.
void CastleManager::StopSinkCastle() { Routines::Kill(kSinkTag); }

void CastleManager::ResetCastlePosition() {
  if (CastleContainer) CastleContainer->SetPosition(glm::vec3(0));
}

Routine CastleManager::_SinkCastle() {
  co_await Seconds(kSinkPause);
  const Ref<Object> castle = CastleContainer;
  // Steps are scaled by the frame's time, so the castle sinks about 5 units (2.5 seconds at 2
  // units a second) at any usual frame rate.
  for (float elapsed = 0; castle && elapsed < kSinkSeconds;) {
    const float delta = World::Current().clock.delta;
    elapsed += delta;
    castle->SetLocalPosition(castle->LocalPosition() - glm::vec3(0, kSinkSpeed * delta, 0));
    co_await NextFrame();
  }
}

// ---- The castle's appearance at each level

void CastleManager::InitCastle(int castleLevel) {
  look = CastleLookAt(castleLevel);
  castleCameraLevel = look.cameraLevel;
  CameraViews::Instance().InitMoveToCastle(castleCameraLevel);
  CameraViews::Instance().moveToCastleDirect(castleCameraLevel);  // there is no earlier view to move from
}

void CastleManager::CastleLevelDesigner3(int castleLevel) {
  look = CastleLookAt(castleLevel);
  castleCameraLevel = look.cameraLevel;
  // At a level without dust areas, the dust of an earlier level-up stays. Level 7 gives only
  // Tower1, which is index 3 of UpgradeEffects, so that array must keep the order of CastleArea.
  if (const std::vector<CastleArea> dustAreas = LevelUpDustAreas(castleLevel); !dustAreas.empty()) {
    Pool& pool = object->world.pool;
    for (const Ref<Object>& oldDust : std::exchange(levelUpDust_, {})) pool.Despawn(oldDust);
    for (const CastleArea area : dustAreas)
      if (const Template* dust = UpgradeEffects[static_cast<size_t>(area)])
        levelUpDust_.push_back(pool.Spawn(*dust, CastleContainer));
  }
  CameraViews::Instance().MoveToCastle(castleCameraLevel);
}

void CastleManager::CastleLevelDesingerVideo() { Routines::Replace(video_, castleLevelDesingerVideo()); }

Routine CastleManager::castleLevelDesingerVideo() {
  constexpr int kLastLevel = 2500;
  for (int level = 1; level <= kLastLevel; level++) {
    // Only the look changes here; castleCameraLevel, the camera and the dust stay as they are.
    look = CastleLookAt(level);
    co_await NextFrame();
  }
}

void CastleManager::SetGateOpen(bool isOpen) {
  if (Gate) Gate->SetBool("Open", isOpen);
}

}  // namespace drask
