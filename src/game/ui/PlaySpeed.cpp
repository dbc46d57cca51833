#include "game/ui/PlaySpeed.h"

#include "engine/object/Show.h"
#include "game/core/Numbers.h"
#include "game/core/SaveGame.h"
#include "game/ui/AccDisplayer.h"
#include "game/ui/Hud.h"

namespace drask {
namespace {

constexpr std::array<float, PlaySpeed::kSpeeds> kFactors = {1.0f, 1.5f, 2.0f, 2.5f};
// Values of TimeScalerType.
constexpr int kNormalSpeedOnly = 0, kBasicSpeeds = 1, kBoughtSpeeds = 2;
constexpr int kDaySeconds = 86400;

}  // namespace

void PlaySpeed::InitTimeScaler() {
  engine::Show(Hud::Instance().PlaySpeed1, TimeScalerType != kNormalSpeedOnly);
  Hud::Instance().ShowPlaySpeed(ValidSpeed(playSpeed));
}

// How many speeds the player may choose from. An unknown type gives 1, and is replaced by the basic one for
// later calls.
int PlaySpeed::SpeedCount() {
  if (TimeScalerType == kBoughtSpeeds) return kSpeeds;
  if (TimeScalerType == kBasicSpeeds) return 2;
  if (TimeScalerType != kNormalSpeedOnly) TimeScalerType = kBasicSpeeds;
  return 1;
}

int PlaySpeed::ValidSpeed(int speed) { return speed >= 0 && speed < SpeedCount() ? speed : 0; }

void PlaySpeed::Apply(int speed) {
  playSpeed = ValidSpeed(speed);
  engine::World::Current().clock.SetScale(kFactors[playSpeed]);
  Hud::Instance().ShowPlaySpeed(playSpeed);
}

void PlaySpeed::KeepTimeScaler() { Apply(playSpeed); }
void PlaySpeed::ReapplyUnlessPaused() {
  if (engine::World::Current().clock.Scale() > 0) KeepTimeScaler();
}
void PlaySpeed::TimeScaler() { Apply(playSpeed + 1); }

void PlaySpeed::EarnTimescaler(int days) {
  const int64_t now = engine::World::Current().clock.UnixSeconds();
  scalerEndAt = SaturatingCast<int>(std::max<int64_t>(scalerEndAt, now) + int64_t{days} * kDaySeconds);
  TimeScalerType = kBoughtSpeeds;
  if (accDisplayer) accDisplayer->UpdateTime();
  SaveLocallyAndToCloud();
}

}  // namespace drask
