#include "game/ui/Hints.h"

#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"

namespace drask {

using namespace engine;

void Hints::TroopUpAlertFunc(int castleLevel) { RunWithInterface(TroopUpAlert(castleLevel)); }

void Hints::ButtonIncatorAct(glm::vec3 anchoredPosition, glm::vec2 anchorMin, glm::vec2 anchorMax,
                             glm::vec2 pivot) {
  engine::Placement place = ButtonIndicator ? Widget::Of(*ButtonIndicator).Place() : engine::Placement{};
  place.position = anchoredPosition;
  place.anchorMin = anchorMin;
  place.anchorMax = anchorMax;
  place.pivot = pivot;
  RunWithInterface(buttonIncatorAct(place));
}

void Hints::PointToTown() {
  const Button* townButton = Hud::Instance().GoTownBtn;
  if (!townButton) return;
  const engine::Placement& place = Widget::Of(*townButton->object).Place();
  ButtonIncatorAct({place.position, 0}, place.anchorMin, place.anchorMax, place.pivot);
}

void Hints::HeroArrangementAlertFunc() { RunWithInterface(HeroArrangementAlert()); }

Routine Hints::TroopUpAlert(int castleLevel) {
  Object* target = Hud::Instance().CastleUpgradeBtnObj;
  if (!ButtonIndicator || !target) co_return;
  Widget& hand = Widget::Of(*ButtonIndicator);
  engine::Placement place = Widget::Of(*target).Place();
  place.size = hand.Place().size;
  hand.SetPlace(place);
  Show(ButtonIndicator);
  ShowText(TroopUpTextAlert, Lang::Get().CastleLevelLimit(castleLevel));
  Show(TroopUpTextAlertObj);
  co_await Seconds(1);
  Hide(TroopUpTextAlertObj);
  co_await Seconds(1);
  Hide(ButtonIndicator);
}

Routine Hints::buttonIncatorAct(engine::Placement place) {
  if (!ButtonIndicator) co_return;
  Widget::Of(*ButtonIndicator).SetPlace(place);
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
