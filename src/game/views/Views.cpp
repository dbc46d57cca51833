#include "game/views/Views.h"

#include "game/core/Unlocks.h"
#include "game/market/GemGift.h"
#include "game/modes/WaveManager.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/SkillPanels.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

struct Item {
  Object* object = nullptr;  // none where its screen does not exist
  template <class T>
  Item(const Ref<T>& reference) {
    if constexpr (std::is_same_v<T, Object>) object = reference.Get();
    else if (reference) object = reference->object;
  }
};

struct Row {
  Item item;
  int views;  // where it shows
  Feature opens = Feature::Always;
  bool isWanted = true;
};

constexpr int kCastle = static_cast<int>(View::Castle), kTown = static_cast<int>(View::Town),
              kBattle = static_cast<int>(View::Battle), kHome = kCastle | kTown,
              kEverywhere = kHome | kBattle, kNowhere = 0;

std::vector<Row> Rows() {
  CameraViews& views = CameraViews::Instance();
  ModeScreens& screens = ModeScreens::Instance();
  Hud& hud = Hud::Instance();
  SkillPanels& skillPanels = SkillPanels::Instance();
  AdBonuses& adBonuses = AdBonuses::Instance();
  WaveManager& wave = *WaveManager::Instance();
  const bool isDayMode = !wave.isInfinityButtonMode;
  return {
      // The world
      {views.CastleTotal, kCastle | kBattle},
      {views.gCastleContainer, kCastle | kBattle},
      {views.TownTotal, kTown},
      {views.ground_town, kEverywhere},
      {screens.EventSign, kTown},
      {screens.PortalMage, kTown},
      {screens.Portal, kEverywhere, Feature::Conquest},
      {screens.TdBuilding, kEverywhere, Feature::TownDefense},
      {screens.TdBuildingShadow, kEverywhere, Feature::TownDefense},
      // What is fought for next
      {hud.WaveNumBack, isDayMode ? kEverywhere : kTown},
      {screens.InfinityNumBack, kCastle | kBattle, Feature::Modes, !isDayMode},
      // The castle view
      {hud.CastleUpgradeBtnObj, kCastle},
      {hud.CastleTroopUpgradeBtnObj, kCastle},
      {hud.FrontTroopUpgradeBtnObj, kCastle},
      {screens.TroopArrangementBtn, kCastle},
      {screens.HeroPosition, kCastle},
      {screens.LineUpBtn, kCastle, Feature::LineUp},
      {hud.GoTownBtn, kCastle},
      {hud.WaveStartBtn, kCastle, Feature::Always, isDayMode},
      {screens.InfinityStartBtn, kCastle, Feature::Modes, !isDayMode},
      {hud.RepeatDefenseBtn, kCastle, Feature::Repeat, isDayMode},
      {wave.WaveSkipBtn, kCastle, Feature::DaySkip, isDayMode},
      {hud.TimeJumpBtn, kCastle, Feature::TimeJump, isDayMode},
      {screens.DefenseModeBtn, kCastle, Feature::Modes},
      {adBonuses.AdMithrilButton, kCastle, Feature::Modes},
      {adBonuses.AdDamageButton, kCastle, Feature::Modes},
      {AdEnergyHandler::Instance()->EnergyPanel, kCastle, Feature::Energy},
      {GemGift::Instance()->RandomGemBtn, kCastle, Feature::Always, GemGift::Instance()->IsOffered()},
      // The town
      {hud.GoCastleBtn, kTown},
      {screens.TDpanelBtn, kTown, Feature::TownDefense},
      // A battle at the castle
      {skillPanels.SkillPanelLeft, kBattle},
      {skillPanels.SkillPanelLeft2, kBattle},
      {skillPanels.SkillPanelRight, kBattle},
      {skillPanels.SkillIconContainer, kBattle},
      {skillPanels.AutoSkillBtn, kBattle, Feature::AutoSkill, skillPanels.HasSkills()},
      {hud.HpPotionBtn, kBattle, Feature::Potions},
      {hud.MpPotionBtn, kBattle, Feature::Potions},
      {hud.HealBtn, kBattle, Feature::Potions},
      {hud.ViewBtn1, kBattle},
      // What the player opened in the view that he leaves
      {hud.DifficultySlider, kNowhere},
      {screens.LineUpPanel, kNowhere},
      {wave.WaveSkipPanel, kNowhere},
      {wave.WaveSkipBlockPanel, kNowhere},
      {hud.CastleUpgradeBtnObj10, kNowhere},
      {hud.CastleTroopUpgradeBtnObj10, kNowhere},
      {hud.FrontTroopUpgradeBtnObj10, kNowhere},
  };
}

}  // namespace

void ShowView(View view) {
  CameraViews::Instance().shownView = view;
  for (const Row& row : Rows())
    Show(row.item.object, (row.views & static_cast<int>(view)) && row.isWanted && IsOpen(row.opens));

  // The groups that slide in and out.
  const auto set = [](Animator* animator, const char* name, bool on) {
    if (animator) animator->SetBool(name, on);
  };
  Animator* sheet = Hud::Instance().CanvasDefaultUIAnim;
  const bool isTown = view == View::Town, isBattle = view == View::Battle;
  set(sheet, "defense", isBattle);
  set(sheet, "arrange", isTown);
  if (!isBattle) set(sheet, "town", isTown), set(sheet, "castle", !isTown);
  set(PowerDisplay::Instance().Pow, "isDisappear", view != View::Castle);
}

void ShowNewlyOpen() {
  for (const Row& row : Rows())
    if (row.opens != Feature::Always)
      Show(row.item.object, (row.views & static_cast<int>(CameraViews::Instance().shownView)) &&
                                row.isWanted && IsOpen(row.opens));
}

}  // namespace drask
