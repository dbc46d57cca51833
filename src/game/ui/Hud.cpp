#include "game/ui/Hud.h"

#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

const Tag kTown = "town", kCastle = "castle", kBox = "box", kDefense = "defense", kDisappear = "isDisappear";

void Set(Animator* animator, const Tag& name, bool on) {
  if (animator) animator->SetBool(name, on);
}

void Write(Label* label, std::string_view text) {
  if (label) label->SetText(text);
}

}  // namespace

void Hud::ShowPlaySpeed(int speed) {
  const auto index = static_cast<size_t>(std::clamp(speed, 0, 3));
  if (PlaySpeed1) Write(PlaySpeed1->object->GetInChildren<Label>(), playSpeedThum[index]);
}

void Hud::ShowBalances() {
  const GameManager* game = GameManager::Instance();
  Write(WaveNumText, fmt::format("{} <size=32>{}</size>", game->day2, Lang::Get().DayText()));
  Write(MithrilText, GameManager::DisplayMithrilFormat(game->mithril));
  Write(GemText, GameManager::DisplayMithrilFormat(static_cast<float>(game->gem)));
  Write(CastleLevelText, std::to_string(game->castleLevel));
  Write(CastleTroopLevelText, std::to_string(game->castleTroopLevel));
  Write(FrontTroopLevelText, std::to_string(game->frontTroopLevel));
}

void Hud::ShowCanvases(bool on) {
  for (Canvas* canvas : {CanvasDefaultUI.Get(), CanvasMain.Get(), CanvasFirst.Get()})
    if (canvas) canvas->SetEnabled(on);
}

void Hud::EnableStartButtons() {
  const bool isInfinity = WaveManager::Instance()->isInfinityButtonMode;
  const UIManager* ui = UIManager::Instance();
  if (WaveStartBtn) WaveStartBtn->SetInteractable(!isInfinity);
  if (ui->InfinityStartBtn) ui->InfinityStartBtn->SetInteractable(isInfinity);
  if (WaveBtnRaycast) WaveBtnRaycast->catchesTouches = !isInfinity;
  if (ui->InfinityWaveBtnRaycast) ui->InfinityWaveBtnRaycast->catchesTouches = isInfinity;
}

void Hud::SetDefenseLayout(bool on) { Set(CanvasDefaultUIAnim, kDefense, on); }

void Hud::HideDeckWidgets() {
  UIManager* ui = UIManager::Instance();
  Set(ui->Pow, kDisappear, true);
  Set(ui->DeckDropdown, kDisappear, true);
}

void Hud::CheckCanvasBool() { isTownAnim = CanvasDefaultUIAnim && CanvasDefaultUIAnim->GetBool(kTown); }

void Hud::ChangeCanvasBool() {
  if (!isTownAnim) return Set(CanvasDefaultUIAnim, kCastle, true);
  Set(CanvasDefaultUIAnim, kTown, true);
  Set(CanvasDefaultUIAnim, kBox, false);
}

}  // namespace drask
