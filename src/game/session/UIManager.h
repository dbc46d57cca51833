// The hub of the interface: a base class for each panel or topic.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/NewcomerPanels.h"
#include "game/roster/TroopLayout.h"
#include "game/session/ButtonWiring.h"
#include "game/session/OptionPanel.h"
#include "game/skills/SkillPanels.h"
#include "game/stats/GuildLevels.h"
#include "game/stats/StatLevels.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownPanels.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hints.h"
#include "game/ui/Hud.h"
#include "game/ui/PowerDisplay.h"
#include "game/views/ViewChanges.h"

namespace drask {

class UIManager : public engine::Component,
                  public StatLevels,       // what the player's stat points bought
                  public GuildLevels,      // what the town's guilds sell
                  public Hud,              // balances, levels, buttons
                  public Dialogs,          // questions, messages, toasts
                  public OptionPanelRoom,  // switches, language, day selector
                  public OfflinePanel,     // what the mine brought while the player was away
                  public SkillPanels,      // skill buttons, aiming, buffs
                  public NewcomerPanels,   // new enemies and bosses
                  public PowerDisplay,     // combat power
                  public Hints,            // the pointing hand
                  public ViewChanges,      // castle, town, battle
                  public BattlePanels,     // reward and defeat
                  public TownPanels,       // buildings for sale
                  public TroopLayout,      // units back in their places
                  public ButtonWiring {
 public:
  static UIManager* Instance() { return engine::World::Single<UIManager>("UIManager"); }

  void OnCreate() override;
  void OnStart() override;

  // The buttons and buildings that the player has come far enough for.
  void ShowWhatIsOpen();

  // For pictures of the bare field.
  void TurnOffUIforDebug1() { ShowHud(false); }
  void TurnOnUIforDebug1() { ShowHud(true); }

  // Every fixed caption in the language of now.
  void WriteTexts();

 private:
  void ShowHud(bool on);
};

}  // namespace drask
