// The hub of the running game: a base class, or "room", for each topic, all of which everyone can call here.
#pragma once

#include "engine/object/World.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/core/EffectTemplates.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/Levels.h"
#include "game/core/NumberFormats.h"
#include "game/core/Options.h"
#include "game/core/Wallet.h"
#include "game/roster/Decks.h"
#include "game/services/OutsideHooks.h"
#include "game/session/SeasonRewards.h"
#include "game/skills/AdBonuses.h"
#include "game/stats/TeamBonuses.h"
#include "game/town/Mine.h"
#include "game/town/TownBuildings.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

class DataController;

class GameManager : public engine::Component,
                    public GameConstants,
                    public EffectTemplates,
                    public NumberFormats,
                    public Wallet,
                    public Levels,
                    public PlaySpeed,
                    public AdBonuses,
                    public SeasonRewards,
                    public Decks,
                    public TroopOrders,
                    public GameFlow,
                    public OutsideHooks,
                    public Options,
                    public TeamBonuses,
                    public TownBuildings,
                    public TroopUpgrades,
                    public CombatPower,
                    public Mine {
 public:
  static GameManager* Instance() { return engine::World::Single<GameManager>("GameManager"); }
  int CreationOrder() const override { return -10; }  // after the save record is loaded, before everyone else

  DataController* dataController = nullptr;
  int currentTime = 0;  // Unix seconds when the record was handed out
  std::string LastClaimedDate;

  engine::Ref<engine::Object> MainCamera;

  engine::Ref<engine::Button> ResetUserStatBtn;

  // The part of the start that a restored record repeats.
  void Initialize();
  void RestartScene();   // the same scene with another save record
  void RestartScene2();  // … and with all placements reset
  void SaveGame();       // locally, and to the cloud where the player wants it

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;
  void OnQuit() override;

 private:
  void TakeOpenRewards();
  void FitCameras();
  void WireButtons();
  void RebuildScene();
  void RespawnUnits();

  glm::vec2 fittedScreen_{0};
};

}  // namespace drask
