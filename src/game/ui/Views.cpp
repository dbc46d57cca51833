#include "game/ui/Views.h"

#include "game/battle/modes/TdManager.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/core/Unlocks.h"
#include "game/market/GemGift.h"
#include "game/ui/UIManager.h"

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
  UIManager& ui = *UIManager::Instance();
  GameManager& game = *GameManager::Instance();
  WaveManager& wave = *WaveManager::Instance();
  TdManager& townDefense = *TdManager::Instance();
  const bool isDayMode = !wave.isInfinityButtonMode && !wave.isInfinityMode();
  return {
      // The world
      {ui.CastleTotal, kCastle | kBattle},
      {ui.gCastleContainer, kCastle | kBattle},
      {ui.TownTotal, kTown},
      {ui.ground_town, kEverywhere},
      {ui.EventSign, kTown},
      {ui.PortalMage, kTown},
      {ui.Portal, kEverywhere, Feature::Conquest},
      {townDefense.TdBuilding, kEverywhere, Feature::TownDefense},
      {townDefense.TdBuildingShadow, kEverywhere, Feature::TownDefense},
      // What is fought for next
      {ui.WaveNumBack, isDayMode ? kEverywhere : kTown},
      {ui.InfinityNumBack, isDayMode ? kNowhere : kCastle | kBattle},
      // The castle view
      {ui.CastleUpgradeBtnObj, kCastle},
      {ui.CastleTroopUpgradeBtnObj, kCastle},
      {ui.FrontTroopUpgradeBtnObj, kCastle},
      {ui.TroopArrangementBtn, kCastle},
      {ui.HeroPosition, kCastle},
      {ui.gPointer, kCastle},
      {ui.LineUpBtn, kCastle, Feature::LineUp},
      {ui.GoTownBtn, kCastle},
      {ui.WaveStartBtn, kCastle, Feature::Always, isDayMode},
      {ui.InfinityStartBtn, kCastle, Feature::Modes, !isDayMode},
      {ui.WaveNumBack, isDayMode ? kEverywhere : kTown},
      {ui.InfinityNumBack, kCastle | kBattle, Feature::Modes, !isDayMode},
      {ui.RepeatDefenseBtn, kCastle, Feature::Repeat, isDayMode},
      {wave.WaveSkipBtn, kCastle, Feature::Always, isDayMode},
      {ui.TimeJumpBtn, kCastle, Feature::TimeJump, isDayMode},
      {ui.DefenseModeBtn, kCastle, Feature::Modes},
      {game.AdMithrilButton, kCastle, Feature::Modes},
      {game.AdDamageButton, kCastle, Feature::Modes},
      {GemGift::Instance()->RandomGemBtn, kCastle, Feature::Always, GemGift::Instance()->IsOffered()},
      // The town
      {ui.GoCastleBtn, kTown},
      {ui.BoxOpenBtn, kTown},
      {townDefense.TDpanelBtn, kTown, Feature::TownDefense},
      {ui.hcPanelBtn, kHome},
      {ui.DeckDropdown, kHome},
      // A battle at the castle
      {ui.SkillPanelLeft, kBattle},
      {ui.SkillPanelLeft2, kBattle},
      {ui.SkillPanelRight, kBattle},
      {ui.SkillIconContainer, kBattle},
      {ui.AutoSkillBtn, kBattle, Feature::AutoSkill, ui.HasSkills()},
      {ui.HpPotionBtn, kBattle, Feature::Potions},
      {ui.MpPotionBtn, kBattle, Feature::Potions},
      {ui.HealBtn, kBattle, Feature::Potions},
      {ui.ViewBtn1, kBattle},
      {wave.EnemyLv, kBattle},
      {wave.MonsterNum, kBattle, Feature::Always, wave.isInfinityMode()},
      // What the player opened in the view that he leaves
      {ui.DifficultySlider, kNowhere},
      {ui.LineUpPanel, kNowhere},
      {wave.WaveSkipPanel, kNowhere},
      {wave.WaveSkipBlockPanel, kNowhere},
      {ui.CastleUpgradeBtnObj10, kNowhere},
      {ui.CastleTroopUpgradeBtnObj10, kNowhere},
      {ui.FrontTroopUpgradeBtnObj10, kNowhere},
  };
}

}  // namespace

void ShowView(View view) {
  UIManager& ui = *UIManager::Instance();
  ui.shownView = view;
  for (const Row& row : Rows())
    Show(row.item.object, (row.views & static_cast<int>(view)) && row.isWanted && IsOpen(row.opens));

  // The groups that slide in and out.
  const auto set = [](Animator* animator, const char* name, bool on) {
    if (animator) animator->SetBool(name, on);
  };
  Animator* sheet = ui.CanvasDefaultUIAnim;
  const bool isTown = view == View::Town, isBattle = view == View::Battle;
  set(sheet, "defense", isBattle);
  set(sheet, "arrange", isTown);
  if (!isBattle) set(sheet, "town", isTown), set(sheet, "castle", !isTown);
  set(ui.Pow, "isDisappear", view != View::Castle);
  set(ui.DeckDropdown, "isDisappear", view != View::Castle);
}

void ShowNewlyOpen() {
  const UIManager& ui = *UIManager::Instance();
  for (const Row& row : Rows())
    if (row.opens != Feature::Always)
      Show(row.item.object,
           (row.views & static_cast<int>(ui.shownView)) && row.isWanted && IsOpen(row.opens));
}

}  // namespace drask
