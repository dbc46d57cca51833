#include "game/ui/PowerDisplay.h"

#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/ui/InterfaceRoutine.h"

namespace drask {

using namespace engine;

namespace {

struct CounterStepRow {
  float upTo;  // the largest difference with this step
  float step;
};
constexpr CounterStepRow kCounterSteps[] = {{15, 1},    {45, 4},     {75, 10},     {150, 25},    {225, 49},
                                            {500, 125}, {1000, 250}, {5000, 1000}, {20000, 2500}};
constexpr float kMaxStep = 10000;
constexpr float kMaxDistance = 300 * kMaxStep;  // so that counting takes a few seconds at most

constexpr Colour kRisingColour{0x57e05a}, kFallingColour{0xff5a4d}, kFinalColour{0xffffff};
constexpr float kCountingSize = 35 * kFontSizeScale, kFinalSize = 30 * kFontSizeScale;

void ShowNumber(Label* label, float value, Colour colour, float size) {
  if (!label) return;
  label->SetText(NumberFormats::DisplayNumberShort(SaturatingCast<uint64_t>(std::round(value))));
  label->SetColour(colour);
  label->SetSize(size);
}

}  // namespace

float PowerDisplay::CounterStep(float difference) {
  // At exactly `upTo`, a rising number still takes this step, a falling one the next.
  const bool isRising = difference > 0;
  const float distance = std::abs(difference);
  for (const CounterStepRow& row : kCounterSteps)
    if (isRising ? distance <= row.upTo : distance < row.upTo) return isRising ? row.step : -row.step;
  return isRising ? kMaxStep : -kMaxStep;
}

Routine PowerDisplay::CountTo(Ref<Label> label, float from, float to) {
  co_await NextFrame();
  if (std::isnan(to)) to = 0;
  float shownValue = std::clamp(from, to - kMaxDistance, to + kMaxDistance);
  while (std::isfinite(to - shownValue)) {
    const bool isRising = to > shownValue;
    const float nextValue = shownValue + CounterStep(to - shownValue);
    // Ends when `to` is reached, or when the number is too large to change by one step.
    if (nextValue == shownValue || (isRising ? nextValue >= to : nextValue <= to)) break;
    shownValue = nextValue;
    ShowNumber(label, shownValue, isRising ? kRisingColour : kFallingColour, kCountingSize);
    co_await NextFrame();
  }
  ShowNumber(label, to, kFinalColour, kFinalSize);
}

void PowerDisplay::ShowUpgradeStat2(float FrontCombatpower1, float FrontCombatpower2, float exConquer,
                                    float Conquer) {
  const Tag defense = "StatShow2", conquest = "StatShowConquer";
  Routines::Kill(defense);
  RunInterfaceRoutine(CountTo(DpowText, FrontCombatpower1, FrontCombatpower2), defense);
  Routines::Kill(conquest);
  RunInterfaceRoutine(CountTo(CpowText, exConquer, Conquer), conquest);
}

}  // namespace drask
