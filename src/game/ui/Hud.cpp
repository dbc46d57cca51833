#include "game/ui/Hud.h"

#include "game/battle/modes/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/core/Levels.h"
#include "game/core/NumberFormats.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"
#include "game/skills/SkillPanels.h"
#include "game/text/Lang.h"
#include "game/ui/ModeScreens.h"

namespace drask {

using namespace engine;

namespace {

const Tag kTown = "town", kCastle = "castle", kBox = "box", kDefense = "defense";

void Set(Animator* animator, const Tag& name, bool on) {
  if (animator) animator->SetBool(name, on);
}

}  // namespace

void Hud::ShowPlaySpeed(int speed) {
  const auto index = static_cast<size_t>(std::clamp(speed, 0, 3));
  if (PlaySpeed1) ShowText(PlaySpeed1->object->GetInChildren<Label>(), playSpeedThum[index]);
}

void Hud::ShowBalances() {
  Levels& levels = Levels::Instance();
  Wallet& wallet = Wallet::Instance();
  ShowText(WaveNumText, DayName(levels.day2));
  ShowText(MithrilText, NumberFormats::DisplayMithrilFormat(wallet.mithril));
  ShowText(GemText, NumberFormats::DisplayMithrilFormat(static_cast<float>(wallet.gem)));
  ShowText(CastleLevelText, std::to_string(levels.castleLevel));
  ShowText(CastleTroopLevelText, std::to_string(levels.castleTroopLevel));
  ShowText(FrontTroopLevelText, std::to_string(levels.frontTroopLevel));
}

void Hud::ShowCanvases(bool on) {
  for (Canvas* canvas : {CanvasDefaultUI.Get(), CanvasMain.Get(), CanvasFirst.Get()})
    if (canvas) canvas->SetEnabled(on);
}

void Hud::ShowHud(bool on) {
  SkillPanels& skillPanels = SkillPanels::Instance();
  EnemySpawner& spawner = EnemySpawner::Instance();
  for (const Button* button :
       {HpPotionBtn.Get(), MpPotionBtn.Get(), HealBtn.Get(), skillPanels.AutoSkillBtn.Get(), OptionBtn.Get(),
        CommandHold.Get(), PlaySpeed1.Get(), ViewBtn1.Get()})
    Show(button, on);
  for (Object* group : {spawner.WaveProgress.Get(), spawner.EnemyLv.Get(), WaveNumBack.Get(), Health.Get(),
                        Mana.Get(), UserLevel.Get(), skillPanels.SkillIconContainer.Get()})
    Show(group, on);
  Show(CanvasFirst, on);
  if (HPBarCanvas) HPBarCanvas->SetEnabled(on);
}

void Hud::EnableStartButtons() {
  const bool isInfinity = Battles::Instance().isInfinityButtonMode;
  ModeScreens& screens = ModeScreens::Instance();
  if (WaveStartBtn) WaveStartBtn->SetInteractable(!isInfinity);
  if (screens.InfinityStartBtn) screens.InfinityStartBtn->SetInteractable(isInfinity);
  if (screens.DefenseModeBtn)  // shows where it leads
    screens.DefenseModeBtn->object->FindChild("Icon")->Get<Image>()->SetSprite(isInfinity ? "checked-shield"
                                                                                          : "infinity");
  if (WaveBtnRaycast) WaveBtnRaycast->catchesTouches = !isInfinity;
  if (screens.InfinityWaveBtnRaycast) screens.InfinityWaveBtnRaycast->catchesTouches = isInfinity;
}

void Hud::SetDefenseLayout(bool on) { Set(CanvasDefaultUIAnim, kDefense, on); }

void Hud::CheckCanvasBool() { isTownAnim = CanvasDefaultUIAnim && CanvasDefaultUIAnim->GetBool(kTown); }

void Hud::ChangeCanvasBool() {
  if (!isTownAnim) return Set(CanvasDefaultUIAnim, kCastle, true);
  Set(CanvasDefaultUIAnim, kTown, true);
  Set(CanvasDefaultUIAnim, kBox, false);
}

}  // namespace drask
