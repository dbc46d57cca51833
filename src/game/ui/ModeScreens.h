// Widgets of the screens besides castle, town and day battle: away battles, boxes, cards, market. The views
// and the game's flow switch them; a reference is empty until its screen exists.
#pragma once

#include "engine/look/Camera.h"
#include "engine/object/Show.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace drask {

class SetInfinityRewardUI;

class ModeScreens {
 public:
  static ModeScreens& Instance();

  template <class T>
  using Ref = engine::Ref<T>;
  using Object = engine::Object;

  // Decks and placing
  Ref<Object> HeroPosition, TroopArrangementBtn, LineUpPanel;
  Ref<engine::Button> LineUpBtn;

  // The infinity mode
  Ref<engine::Button> InfinityStartBtn, DefenseModeBtn;
  Ref<engine::Image> InfinityWaveBtnRaycast;
  Ref<Object> InfinityNumBack, DefenseModeTitle, InfinityModeTitle;
  Ref<SetInfinityRewardUI> InfinityRewardPanel;
  Ref<engine::Label> InfinityWaveText, DefenseModeTitleText, InfinityModeTitleText;

  // Cards and boxes
  Ref<engine::Camera> BoxCamera, HeroCardCamera;
  Ref<Object> Chest;

  // Town defense, and the way into it
  Ref<Object> TDpanel, TDpanelBtn, TdBuilding, TdBuildingShadow;

  // Away battles, dungeons, the world map
  Ref<Object> Portal, PortalMage, EventSign, RaidTimeFrame;
  Ref<engine::Slider> RaidBossHealth;
  Ref<engine::Label> RaidBossHealthText;
};

}  // namespace drask
