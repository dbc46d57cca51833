#include "game/views/Views.h"

#include "engine/look/ObjectHider.h"
#include "engine/ui/Interface.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/GameFlow.h"
#include "game/market/GemGift.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/ui/Hud.h"
#include "game/ui/PowerDisplay.h"

namespace drask {

using namespace engine;

namespace {

class Views : public Component {
 public:
  static Views* Instance() { return World::Single<Views>("Views"); }
  std::vector<VisibilityRule> rules;
};

struct Row {
  Object* object = nullptr;  // null if it was not built
  int views;
  Feature neededFeature = Feature::Always;
  bool isWanted = true;
};

template <class T>
Object* ObjectOf(const Ref<T>& reference) {
  if constexpr (std::is_same_v<T, Object>) return reference;
  else return reference ? reference->object : nullptr;
}

std::vector<Row> Rows() {
  CameraViews& cameraViews = CameraViews::Instance();
  Hud& hud = Hud::Instance();
  SkillPanels& skillPanels = SkillPanels::Instance();
  AdBonuses& adBonuses = AdBonuses::Instance();
  const Battlefield& field = Battles::Instance().field();
  const bool isFight = GameFlow::Instance().shownView == View::Battle;
  const bool hasOwnLandscape = isFight && field.land,
             isTownBattle = isFight && field.goal == Battlefield::EnemyGoal::TownCentre,
             isAtTheWall = !isFight || field.goal == Battlefield::EnemyGoal::Wall;
  std::vector<Row> rows{
      // The world
      {ObjectOf(cameraViews.CastleTotal), in_view::Castle | in_view::Battle, Feature::Always,
       !hasOwnLandscape && !isTownBattle},
      {ObjectOf(cameraViews.gCastleContainer), in_view::Castle | in_view::Battle, Feature::Always,
       !hasOwnLandscape && !isTownBattle},
      {ObjectOf(cameraViews.TownTotal), isTownBattle ? in_view::Battle : in_view::Town},
      {ObjectOf(cameraViews.ground_town), in_view::Everywhere, Feature::Always, !hasOwnLandscape},
      // The castle view
      {ObjectOf(hud.CastleUpgradeBtnObj), in_view::Castle},
      {ObjectOf(hud.CastleTroopUpgradeBtnObj), in_view::Castle},
      {ObjectOf(hud.FrontTroopUpgradeBtnObj), in_view::Castle},
      {ObjectOf(hud.TroopArrangementBtn), in_view::Castle},
      {ObjectOf(hud.LineUpBtn), in_view::Castle, Feature::LineUp},
      {ObjectOf(hud.GoTownBtn), in_view::Castle},
      {ObjectOf(adBonuses.AdMithrilButton), in_view::Castle, Feature::InfinityMode},
      {ObjectOf(adBonuses.AdDamageButton), in_view::Castle, Feature::InfinityMode},
      {ObjectOf(GemGift::Instance()->RandomGemBtn), in_view::Castle, Feature::Always,
       GemGift::Instance()->IsOffered()},
      // The town
      {ObjectOf(hud.GoCastleBtn), in_view::Town},
      // A battle
      {ObjectOf(skillPanels.SkillPanelLeft), in_view::Battle},
      {ObjectOf(skillPanels.SkillPanelLeft2), in_view::Battle},
      {ObjectOf(skillPanels.SkillPanelRight), in_view::Battle},
      {ObjectOf(skillPanels.SkillIconContainer), in_view::Battle},
      {ObjectOf(skillPanels.AutoSkillBtn), in_view::Battle, Feature::AutoSkill, skillPanels.HasSkills()},
      {ObjectOf(hud.HpPotionBtn), in_view::Battle, Feature::Potions, isAtTheWall},
      {ObjectOf(hud.MpPotionBtn), in_view::Battle, Feature::Potions},
      {ObjectOf(hud.HealBtn), in_view::Battle, Feature::Potions},
      // Only battles at the castle have two camera positions.
      {ObjectOf(hud.ViewBtn1), in_view::Battle, Feature::Always,
       !field.isAwayFromCastleAndTown && !isTownBattle},
      // Opened by the player; a change of view closes them
      {ObjectOf(hud.CastleUpgradeBtnObj10), in_view::OnDemand},
      {ObjectOf(hud.CastleTroopUpgradeBtnObj10), in_view::OnDemand},
      {ObjectOf(hud.FrontTroopUpgradeBtnObj10), in_view::OnDemand},
  };
  for (const VisibilityRule& rule : Views::Instance()->rules)
    rows.push_back({rule.object, rule.views, rule.neededFeature, !rule.isWanted || rule.isWanted()});
  return rows;
}

// Hides the army in the town view. Otherwise a tall window would show it on the battlefield, without the
// castle.
void SetArmyHidden(bool isHidden) {
  const FieldUnits& units = FieldUnits::Instance();
  for (Object* container : {units.HeroContainer.Get(), units.TowerContainer.Get(), units.TroopContainer.Get(),
                            units.CastleTroopContainer.Get()}) {
    if (!container) continue;
    auto* hider = container->Get<ObjectHider>();
    (hider ? *hider : container->Add<ObjectHider>()).SetEnabled(isHidden);
  }
}

bool ShouldShow(const Row& row) {
  return (row.views & static_cast<int>(GameFlow::Instance().shownView)) && row.isWanted &&
         IsFeatureOpen(row.neededFeature);
}

}  // namespace

void AddVisibilityRule(VisibilityRule rule) { Views::Instance()->rules.push_back(std::move(rule)); }

void ShowView(View view) {
  GameFlow::Instance().shownView = view;
  SetArmyHidden(view == View::Town);
  // A unit that was tapped in the previous view no longer shows its range.
  Interface::Instance()->Select(nullptr);
  if (view != View::Town) SoundManager::Instance()->SbirdsStop();
  for (const Row& row : Rows()) Show(row.object, ShouldShow(row));

  // Groups of buttons slide in and out by these flags.
  const auto setFlag = [](Animator* animator, const char* name, bool isOn) {
    if (animator) animator->SetBool(name, isOn);
  };
  Animator* uiAnimator = Hud::Instance().CanvasDefaultUIAnim;
  const bool isTown = view == View::Town, isBattle = view == View::Battle;
  setFlag(uiAnimator, "defense", isBattle);
  // "arrange" hides the castle view's groups; "box" hides those of the castle view and the town view.
  setFlag(uiAnimator, "arrange", isTown);
  setFlag(uiAnimator, "box", false);
  if (!isBattle) setFlag(uiAnimator, "town", isTown), setFlag(uiAnimator, "castle", !isTown);
  setFlag(PowerDisplay::Instance().Pow, "isDisappear", view != View::Castle);
  CameraViews::Instance().onShown.Call(view);
}

// Not during a battle: while an earlier day is repeated, the day counter is lower, and features seem locked.
void ShowUnlockedObjects() {
  if (GameFlow::Instance().shownView == View::Battle) return;
  for (const Row& row : Rows())
    if (row.neededFeature != Feature::Always) Show(row.object, ShouldShow(row));
}

}  // namespace drask
