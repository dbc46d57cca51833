#include "game/roster/ResetPlacement.h"

#include "game/roster/TroopManager.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

void ResetPlacement::AskReset() {
  const Lang& lang = Lang::Get();
  UIManager::Instance()->PopOkCancelPanel(lang.ResetHeroTitle(), lang.ResetHeroContent(),
                                          [this] { Reset(); });
}

void ResetPlacement::Reset() { TroopManager::Instance()->ResetPlacements(); }

}  // namespace drask
