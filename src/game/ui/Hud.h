// The widgets that lie directly over the castle, the town and the battle, not on a panel: balances, levels,
// the day, and buttons.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class Hud : public SceneRefs<Hud> {
 public:
  static Hud& Instance() { return engine::World::Value<Hud>(); }

  // The scene sets each SceneRef. Its name is only for the log and the tests: see SceneRefList.

  // The first three are hidden while a battle's result shows.
  SceneRef<engine::Canvas> CanvasDefaultUI{this, "CanvasDefaultUI"}, CanvasMain{this, "CanvasMain"},
      CanvasFirst{this, "CanvasFirst"}, HPBarCanvas{this, "HPBarCanvas"};
  // Groups of widgets slide away depending on the animator's bools (see SlideAway): "castle" and "town" are
  // true in these views, "defense" during a battle, "box" while the map or a close-up shows, and "arrange"
  // when the castle view's groups have to be hidden, such as while the deck is open.
  SceneRef<engine::Animator> CanvasDefaultUIAnim{this, "CanvasDefaultUIAnim"};

  SceneRef<engine::Label> MithrilText{this, "MithrilText"}, GemText{this, "GemText"},
      WaveNumText{this, "WaveNumText"};
  SceneRef<engine::Object> WaveNumBack{this, "WaveNumBack"};  // the plate behind the day's number

  // The player's own level.
  SceneRef<engine::Object> UserLevel{this, "UserLevel"}, LevelUpIndicator{this, "LevelUpIndicator"};
  SceneRef<engine::Label> UserLevelText{this, "UserLevelText"}, UserExpText{this, "UserExpText"},
      NeedExpText{this, "NeedExpText"};
  SceneRef<engine::Slider> UserExpBar{this, "UserExpBar"};

  // The castle's bars.
  SceneRef<engine::Object> Health{this, "Health"}, Mana{this, "Mana"};

  // The upgrades in the castle view: a button for each, and one for ten levels that appears after quick
  // presses.
  SceneRef<engine::Object> CastleUpgradeBtnObj{this, "CastleUpgradeBtnObj"},
      CastleTroopUpgradeBtnObj{this, "CastleTroopUpgradeBtnObj"},
      FrontTroopUpgradeBtnObj{this, "FrontTroopUpgradeBtnObj"},
      CastleUpgradeBtnObj10{this, "CastleUpgradeBtnObj10"},
      CastleTroopUpgradeBtnObj10{this, "CastleTroopUpgradeBtnObj10"},
      FrontTroopUpgradeBtnObj10{this, "FrontTroopUpgradeBtnObj10"};
  SceneRef<engine::Label> CastleLevelText{this, "CastleLevelText"},
      CastleTroopLevelText{this, "CastleTroopLevelText"}, FrontTroopLevelText{this, "FrontTroopLevelText"},
      CastleUpgradeCost{this, "CastleUpgradeCost"}, CastleTroopUpgradeCost{this, "CastleTroopUpgradeCost"},
      FrontTroopUpgradeCost{this, "FrontTroopUpgradeCost"};

  // Buttons that change the view or start something. LineUpBtn opens the battle formations, TimeJumpBtn shows
  // or hides DifficultySlider, and ViewBtn1 switches between two camera positions during a battle.
  SceneRef<engine::Button> GoTownBtn{this, "GoTownBtn"}, GoCastleBtn{this, "GoCastleBtn"},
      WaveStartBtn{this, "WaveStartBtn"}, RepeatDefenseBtn{this, "RepeatDefenseBtn"},
      TimeJumpBtn{this, "TimeJumpBtn"}, LineUpBtn{this, "LineUpBtn"}, OptionBtn{this, "OptionBtn"},
      ViewBtn1{this, "ViewBtn1"}, PlaySpeed1{this, "PlaySpeed1"};
  SceneRef<engine::Object> TroopArrangementBtn{this, "TroopArrangementBtn"};  // opens the deck
  SceneRef<engine::Slider> DifficultySlider{this, "DifficultySlider"};        // the day to play

  // In a battle.
  SceneRef<engine::Button> HpPotionBtn{this, "HpPotionBtn"}, MpPotionBtn{this, "MpPotionBtn"},
      HealBtn{this, "HealBtn"}, CommandGo{this, "CommandGo"}, CommandBack{this, "CommandBack"},
      CommandHold{this, "CommandHold"};
  // The picture on CommandHold: the first while the troops hold, else the second.
  std::array<engine::Picture, 2> HoldSprite{"cancel", "halt"};
  std::array<std::string, 4> playSpeedThum{"x1", "x1.5", "x2", "x2.5"};

  // The day to play: the game's current day, or an earlier one.
  void UpdateDifficultySlider();  // back to the current day
  void ChangeWaveNum();           // shows the day that the slider is set to
  void ChangeWaveNumPlus();
  void ChangeWaveNumMinus();
  void TimeJumpFunc();  // shows or hides the slider

  // Subscribes the widgets to the game's signals until `owner` is destroyed.
  void FollowSignals(engine::Ref<engine::Object> owner);
  void InitUserLevel();  // shows the current level and experience
  void ShowExperience();
  static engine::Routine ShowIndicator(engine::Ref<engine::Object> indicator, float seconds);
  // Of the level's badge, for a level-up. UserLevelAnim2 is never set.
  engine::Ref<engine::Animator> UserLevelAnim, UserLevelAnim2;

  void ShowPlaySpeed(int speed);
  void ShowMoney();
  void ShowCanvases(bool on);
  // On: shows the buttons for a battle. Off: shows those of the castle or the town.
  void SetDefenseLayout(bool on);

  void CheckCanvasBool();   // unused: remembers the view
  void ChangeCanvasBool();  // unused: restores the remembered view
  bool isTownAnim = false;  // the remembered view: the town, else the castle

 private:
  engine::RoutineHandle levelUp_;
};

}  // namespace drask
