#include "game/roster/ResetPlacement.h"

#include "game/roster/Arrangement.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

void ResetPlacement::AskReset() {
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkCancelPanel(lang.ResetHeroTitle(), lang.ResetHeroContent(), [this] { Reset(); });
}

void ResetPlacement::Reset() { Arrangement::Instance().ResetDecksAndItems(); }

}  // namespace drask
