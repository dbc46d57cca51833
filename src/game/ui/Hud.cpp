#include "game/ui/Hud.h"

#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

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
  const GameManager* game = GameManager::Instance();
  ShowText(WaveNumText, fmt::format("{} <size=32>{}</size>", game->day2, Lang::Get().DayText()));
  ShowText(MithrilText, GameManager::DisplayMithrilFormat(game->mithril));
  ShowText(GemText, GameManager::DisplayMithrilFormat(static_cast<float>(game->gem)));
  ShowText(CastleLevelText, std::to_string(game->castleLevel));
  ShowText(CastleTroopLevelText, std::to_string(game->castleTroopLevel));
  ShowText(FrontTroopLevelText, std::to_string(game->frontTroopLevel));
}

void Hud::ShowCanvases(bool on) {
  for (Canvas* canvas : {CanvasDefaultUI.Get(), CanvasMain.Get(), CanvasFirst.Get()})
    if (canvas) canvas->SetEnabled(on);
}

void Hud::ShowHud(bool on) {
  const UIManager& ui = *UIManager::Instance();
  const WaveManager& wave = *WaveManager::Instance();
  for (const Button* button : {HpPotionBtn.Get(), MpPotionBtn.Get(), HealBtn.Get(), ui.AutoSkillBtn.Get(),
                               OptionBtn.Get(), CommandHold.Get(), PlaySpeed1.Get(), ViewBtn1.Get()})
    Show(button, on);
  for (Object* group : {wave.WaveProgress.Get(), wave.EnemyLv.Get(), WaveNumBack.Get(), Health.Get(),
                        Mana.Get(), UserLevel.Get(), ui.SkillIconContainer.Get()})
    Show(group, on);
  Show(CanvasFirst, on);
  if (HPBarCanvas) HPBarCanvas->SetEnabled(on);
}

void Hud::EnableStartButtons() {
  const bool isInfinity = WaveManager::Instance()->isInfinityButtonMode;
  const UIManager* ui = UIManager::Instance();
  if (WaveStartBtn) WaveStartBtn->SetInteractable(!isInfinity);
  if (ui->InfinityStartBtn) ui->InfinityStartBtn->SetInteractable(isInfinity);
  if (ui->DefenseModeBtn)  // shows where it leads
    ui->DefenseModeBtn->object->FindChild("Icon")->Get<Image>()->SetSprite(isInfinity ? "checked-shield"
                                                                                      : "infinity");
  if (WaveBtnRaycast) WaveBtnRaycast->catchesTouches = !isInfinity;
  if (ui->InfinityWaveBtnRaycast) ui->InfinityWaveBtnRaycast->catchesTouches = isInfinity;
}

void Hud::SetDefenseLayout(bool on) { Set(CanvasDefaultUIAnim, kDefense, on); }

void Hud::CheckCanvasBool() { isTownAnim = CanvasDefaultUIAnim && CanvasDefaultUIAnim->GetBool(kTown); }

void Hud::ChangeCanvasBool() {
  if (!isTownAnim) return Set(CanvasDefaultUIAnim, kCastle, true);
  Set(CanvasDefaultUIAnim, kTown, true);
  Set(CanvasDefaultUIAnim, kBox, false);
}

}  // namespace drask
