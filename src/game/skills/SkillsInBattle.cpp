#include "game/skills/SkillsInBattle.h"

#include "game/battle/Battles.h"
#include "game/core/Options.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/SkillEffects.h"

namespace drask {

void SkillsInBattle::OnCreate() {
  constexpr int kDelayAtCastle = 2;  // seconds before the first automatic cast: enemies are still far away
  Battles& battles = Battles::Instance();
  battles.onBegin.Add(object, [&battles] {
    if (Options::Instance().isAutoSkillOn)
      AutoSkillHelper::Instance()->AutoSkillOn(battles.field().IsAtCastle() ? kDelayAtCastle : 0);
  });
  battles.onEnd.Add(object, [] {
    AutoSkillHelper::Instance()->AutoSkillOff();
    EndSkillEffects();
  });
}

}  // namespace drask
