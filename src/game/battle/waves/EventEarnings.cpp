#include "game/battle/waves/EventEarnings.h"

#include "engine/ui/Label.h"
#include "game/core/Effects.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/ShowText.h"
#include "game/text/TextPattern.h"

namespace drask {

using namespace engine;

namespace {

// Values above `start` are reduced to `base`, plus `factor` times what is above `start`.
struct Band {
  float start, base, factor;
};

template <size_t N>
float ApplyBands(const std::array<Band, N>& bands, float value) {
  for (size_t i = N; i-- > 0;)
    if (value >= bands[i].start) return bands[i].base + (value - bands[i].start) * bands[i].factor;
  return value;
}

constexpr std::array<Band, 3> kMithril{
    {{500'000, 500'000, 0.8f}, {1'000'000, 1'000'000, 0.4f}, {3'000'000, 3'000'000, 0.02f}}};
constexpr std::array<Band, 3> kGems{{{100, 100, 0.6f}, {300, 220, 0.4f}, {500, 300, 0.02f}}};

}  // namespace

float EventEarnings::MithrilFor(uint64_t damage) {
  return ApplyBands(kMithril, static_cast<float>(damage) * 0.15f);
}
float EventEarnings::GemsFor(uint64_t damage) {
  return ApplyBands(kGems, static_cast<float>(damage) * 0.00001f);
}

void EventEarnings::Begin() {
  eventMithrilAmount = eventGemAmount = 0;
  for (Label* text : {eventDamageText.Get(), eventMithrilText.Get(), eventGemText.Get()}) ShowText(text, "0");
}

void EventEarnings::UpdateEventEarnings(uint64_t totalDamage, int eventStage, const glm::vec3& position) {
  if (eventDamageText)
    eventDamageText->SetText(NumberFormats::DisplayNumberShort(SaturatingCast<int>(totalDamage)));
  const bool paysGems = eventStage == 2;
  ShowEffect(paysGems ? diaEff : mithrilEff, position);
  float& amount = paysGems ? eventGemAmount : eventMithrilAmount;
  amount = paysGems ? GemsFor(totalDamage) : MithrilFor(totalDamage);
  if (Label* text = paysGems ? eventGemText : eventMithrilText)
    text->SetText(GroupedNumber(SaturatingCast<int>(amount)));
}

}  // namespace drask
