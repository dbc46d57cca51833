#include "game/roster/ResetPlacement.h"

#include "game/roster/Placement.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

void ResetPlacement::AskReset() {
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkCancelPanel(lang.ResetHeroTitle(), lang.ResetHeroContent(), [this] { Reset(); });
}

void ResetPlacement::Reset() { Placement::Instance().ResetPlacements(); }

}  // namespace drask
