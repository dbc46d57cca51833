// The interface of battles in other lands: the start button, the clock, the number of enemies left, and in
// events the damage dealt and the reward for it.
#include "content/panels/HudPlate.h"
#include "content/panels/ModePanels.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/BattleStarts.h"

namespace drask {

using namespace engine;

namespace {

void BuildEnemiesLeft(Object& overlay) {
  Object& plate = DarkPlate(overlay, "Remaining", place::At(place::Top, {0, -64}, {150, 34}));
  kit::Icon(plate, "Icon", place::At(place::Left, {8, 0}, {24, 24}), "orc-head", kit::palette::Cream);
  EnemySpawner::Instance().MonsterNumDgText =
      kit::Text(plate, "Number", place::Fill(36, 3, 8, 3), "0").Outlined();
  plate.SetActive(false);
  EnemySpawner::Instance().MonsterNumDg = plate;
}

Object& BuildCounter(Object& overlay, const char* name, float x, Picture picture, Colour colour,
                     Ref<Label>& amount) {
  Object& plate = DarkPlate(overlay, name, place::At(place::Top, {x, -112}, {230, 44}));
  kit::Icon(plate, "Icon", place::At(place::Left, {12, 0}, {30, 30}), picture, colour);
  amount = kit::Text(plate, "Amount", place::Fill(50, 4, 14, 4), "0", text_size::Large).Outlined();
  plate.SetActive(false);
  return plate;
}

}  // namespace

void BuildAwayBattle(const ModeLayers& layers) {
  AwayBattleScreen& screen = *AwayBattleScreen::Instance();
  Button& startButton =
      mode::StartButton(layers.overlay, "MarchStart", "crossed-swords", kit::ButtonColour::Go);
  startButton.AddListener([] { BattleStarts::Instance().WaveStart(); });
  startButton.object->SetActive(false);
  screen.start = startButton.object;
  screen.clockText = &mode::ClockLabel(layers.overlay, "MarchClock");
  screen.clock = screen.clockText->object->Parent();
  BuildEnemiesLeft(layers.overlay);
  EventEarnings& earnings = EventEarnings::Instance();
  constexpr float kCounterOffset = 120;
  screen.damage = &BuildCounter(layers.overlay, "DamageDealt", -kCounterOffset, "crossed-swords",
                                Colour(0xf0605a), earnings.eventDamageText);
  screen.mithril = &BuildCounter(layers.overlay, "MithrilEarned", kCounterOffset, "crystal-shine",
                                 Colour(0x8fd4f5), earnings.eventMithrilText);
  screen.gems = &BuildCounter(layers.overlay, "GemsEarned", kCounterOffset, "cut-diamond", Colour(0xff8fc4),
                              earnings.eventGemText);
}

}  // namespace drask
