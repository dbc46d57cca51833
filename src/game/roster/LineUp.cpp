#include "game/roster/LineUp.h"

#include "engine/object/Show.h"
#include "game/roster/CastleDeck.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void LineUp::OnCreate() {
  Panel::OnCreate();
  for (size_t i = 0; i < choices.size(); i++)
    if (Button* button = choices[i].button) button->Bind([this, i] { FormationChange(static_cast<int>(i)); });
  // Buttons around this panel can still be pressed, so it closes when another panel opens or closes.
  PanelStack::Instance()->onOpenedOrClosed.Add(object, [this](const Panel& panel, bool) {
    if (&panel != this) Close();
  });
}

void LineUp::FormationChange(int type) {
  Formations::Instance().FormType = type;
  CastleDeck::Instance().FormationChangeTroop();
  SwitchPos();
}

void LineUp::SwitchPos() {
  if (Title) Title->SetText(Lang::Get().BattleFormation());
  for (size_t i = 0; i < choices.size(); i++) {
    const bool isInUse = static_cast<int>(i) == Formations::Instance().FormType;
    Show(choices[i].frame, isInUse);
    Show(choices[i].checkMark, isInUse);
  }
}

}  // namespace drask
