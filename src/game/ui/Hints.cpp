#include "game/ui/Hints.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"

namespace drask {

using namespace engine;

void Hints::TroopUpAlertFunc(int castleLevel) { RunInterfaceRoutine(TroopUpAlert(castleLevel)); }

void Hints::ButtonIncatorAct(glm::vec3 anchoredPosition, glm::vec2 anchorMin, glm::vec2 anchorMax,
                             glm::vec2 pivot) {
  engine::Placement placement =
      ButtonIndicator ? Widget::Of(*ButtonIndicator).GetPlacement() : engine::Placement{};
  placement.position = anchoredPosition;
  placement.anchorMin = anchorMin;
  placement.anchorMax = anchorMax;
  placement.pivot = pivot;
  RunInterfaceRoutine(buttonIncatorAct(placement));
}

void Hints::PointToTown() {
  const Button* townButton = Hud::Instance().GoTownBtn;
  if (!townButton) return;
  const engine::Placement& placement = Widget::Of(*townButton->object).GetPlacement();
  ButtonIncatorAct({placement.position, 0}, placement.anchorMin, placement.anchorMax, placement.pivot);
}

void Hints::HeroArrangementAlertFunc() { RunInterfaceRoutine(HeroArrangementAlert()); }

Routine Hints::TroopUpAlert(int castleLevel) {
  Object* target = Hud::Instance().CastleUpgradeBtnObj;
  if (!ButtonIndicator || !target) co_return;
  Widget& hand = Widget::Of(*ButtonIndicator);
  engine::Placement placement = Widget::Of(*target).GetPlacement();
  placement.size = hand.GetPlacement().size;
  hand.SetPlacement(placement);
  Show(ButtonIndicator);
  ShowText(TroopUpTextAlert, Lang::Get().CastleLevelLimit(castleLevel));
  Show(TroopUpTextAlertObj);
  co_await Seconds(1);
  Hide(TroopUpTextAlertObj);
  co_await Seconds(1);
  Hide(ButtonIndicator);
}

Routine Hints::buttonIncatorAct(engine::Placement placement) {
  if (!ButtonIndicator) co_return;
  Widget::Of(*ButtonIndicator).SetPlacement(placement);
  Show(ButtonIndicator);
  co_await Seconds(2);
  Hide(ButtonIndicator);
}

Routine Hints::HeroArrangementAlert() {
  Show(HeroArrangeAlertTextObj);
  co_await Seconds(1);
  Hide(HeroArrangeAlertTextObj);
}

}  // namespace drask
