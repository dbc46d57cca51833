#include "game/ui/PowerDisplay.h"

#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/ui/InterfaceRoutine.h"

namespace drask {

using namespace engine;

namespace {

struct Stride {
  float upTo;  // the largest difference with this step
  float step;
};
constexpr Stride kStrides[] = {{15, 1},    {45, 4},     {75, 10},     {150, 25},    {225, 49},
                               {500, 125}, {1000, 250}, {5000, 1000}, {20000, 2500}};
constexpr float kLongestStep = 10000;
constexpr float kMaxDistance = 300 * kLongestStep;  // so that counting takes a few seconds at most

constexpr Colour kRising{0x57e05a}, kFalling{0xff5a4d}, kResting{0xffffff};
constexpr float kMovingSize = 35 * kTaggedSizeScale, kRestingSize = 30 * kTaggedSizeScale;

void Write(Label* label, float value, Colour colour, float size) {
  if (!label) return;
  label->SetText(NumberFormats::DisplayNumberShort(Truncated<uint64_t>(std::round(value))));
  label->SetColour(colour);
  label->SetSize(size);
}

}  // namespace

float PowerDisplay::CounterStep(float difference) {
  // At exactly `upTo`, a rising number still takes this step, a falling one the next.
  const bool rises = difference > 0;
  const float distance = std::abs(difference);
  for (const Stride& stride : kStrides)
    if (rises ? distance <= stride.upTo : distance < stride.upTo) return rises ? stride.step : -stride.step;
  return rises ? kLongestStep : -kLongestStep;
}

Routine PowerDisplay::Count(Ref<Label> label, float from, float to) {
  co_await NextFrame();
  if (std::isnan(to)) to = 0;
  float shown = std::clamp(from, to - kMaxDistance, to + kMaxDistance);
  while (std::isfinite(to - shown)) {
    const bool rises = to > shown;
    const float next = shown + CounterStep(to - shown);
    if (next == shown || (rises ? next >= to : next <= to)) break;  // reached, or a float too large to change
    shown = next;
    Write(label, shown, rises ? kRising : kFalling, kMovingSize);
    co_await NextFrame();
  }
  Write(label, to, kResting, kRestingSize);
}

void PowerDisplay::ShowUpgradeStat2(float FrontCombatpower1, float FrontCombatpower2, float exConquer,
                                    float Conquer) {
  const Tag defense = "StatShow2", conquest = "StatShowConquer";
  Routines::Kill(defense);
  RunUntilInterfaceEnds(Count(DpowText, FrontCombatpower1, FrontCombatpower2), defense);
  Routines::Kill(conquest);
  RunUntilInterfaceEnds(Count(CpowText, exConquer, Conquer), conquest);
}

}  // namespace drask
