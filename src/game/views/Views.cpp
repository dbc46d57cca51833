#include "game/views/Views.h"

#include "engine/look/Veil.h"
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
  std::vector<ViewItem> items;
};

struct Row {
  Object* object = nullptr;  // none where its screen does not exist
  int views;
  Feature opens = Feature::Always;
  bool isWanted = true;
};

template <class T>
Object* Of(const Ref<T>& reference) {
  if constexpr (std::is_same_v<T, Object>) return reference;
  else return reference ? reference->object : nullptr;
}

std::vector<Row> Rows() {
  CameraViews& views = CameraViews::Instance();
  Hud& hud = Hud::Instance();
  SkillPanels& skillPanels = SkillPanels::Instance();
  AdBonuses& adBonuses = AdBonuses::Instance();
  const Battlefield& field = Battles::Instance().field();
  const bool isFight = GameFlow::Instance().shownView == View::Battle;
  const bool isElsewhere = isFight && field.land,
             isInTown = isFight && field.goal == Battlefield::Goal::TownCentre,
             isAtTheWall = !isFight || field.goal == Battlefield::Goal::Wall;
  std::vector<Row> rows{
      // The world
      {Of(views.CastleTotal), in_view::Castle | in_view::Battle, Feature::Always, !isElsewhere && !isInTown},
      {Of(views.gCastleContainer), in_view::Castle | in_view::Battle, Feature::Always,
       !isElsewhere && !isInTown},
      {Of(views.TownTotal), isInTown ? in_view::Battle : in_view::Town},
      {Of(views.ground_town), in_view::Everywhere, Feature::Always, !isElsewhere},
      // The castle view
      {Of(hud.CastleUpgradeBtnObj), in_view::Castle},
      {Of(hud.CastleTroopUpgradeBtnObj), in_view::Castle},
      {Of(hud.FrontTroopUpgradeBtnObj), in_view::Castle},
      {Of(hud.TroopArrangementBtn), in_view::Castle},
      {Of(hud.LineUpBtn), in_view::Castle, Feature::LineUp},
      {Of(hud.GoTownBtn), in_view::Castle},
      {Of(adBonuses.AdMithrilButton), in_view::Castle, Feature::Modes},
      {Of(adBonuses.AdDamageButton), in_view::Castle, Feature::Modes},
      {Of(GemGift::Instance()->RandomGemBtn), in_view::Castle, Feature::Always,
       GemGift::Instance()->IsOffered()},
      // The town
      {Of(hud.GoCastleBtn), in_view::Town},
      // A battle
      {Of(skillPanels.SkillPanelLeft), in_view::Battle},
      {Of(skillPanels.SkillPanelLeft2), in_view::Battle},
      {Of(skillPanels.SkillPanelRight), in_view::Battle},
      {Of(skillPanels.SkillIconContainer), in_view::Battle},
      {Of(skillPanels.AutoSkillBtn), in_view::Battle, Feature::AutoSkill, skillPanels.HasSkills()},
      {Of(hud.HpPotionBtn), in_view::Battle, Feature::Potions, isAtTheWall},
      {Of(hud.MpPotionBtn), in_view::Battle, Feature::Potions},
      {Of(hud.HealBtn), in_view::Battle, Feature::Potions},
      {Of(hud.ViewBtn1), in_view::Battle, Feature::Always, !field.isAway && !isInTown},
      // Opened by the player in the last view
      {Of(hud.CastleUpgradeBtnObj10), in_view::Nowhere},
      {Of(hud.CastleTroopUpgradeBtnObj10), in_view::Nowhere},
      {Of(hud.FrontTroopUpgradeBtnObj10), in_view::Nowhere},
  };
  for (const ViewItem& item : Views::Instance()->items)
    rows.push_back({item.object, item.views, item.opens, !item.isWanted || item.isWanted()});
  return rows;
}

// While the player is in the town, the army stays at its posts, but is hidden: a tall window also shows that
// ground, without the castle.
void VeilArmy(bool isVeiled) {
  const FieldUnits& units = FieldUnits::Instance();
  for (Object* posts : {units.HeroContainer.Get(), units.TowerContainer.Get(), units.TroopContainer.Get(),
                        units.CastleTroopContainer.Get()}) {
    if (!posts) continue;
    auto* veil = posts->Get<Veil>();
    (veil ? *veil : posts->Add<Veil>()).SetEnabled(isVeiled);
  }
}

bool Shows(const Row& row) {
  return (row.views & static_cast<int>(GameFlow::Instance().shownView)) && row.isWanted && IsOpen(row.opens);
}

}  // namespace

void AddToViews(ViewItem item) { Views::Instance()->items.push_back(std::move(item)); }

void ShowView(View view) {
  GameFlow::Instance().shownView = view;
  VeilArmy(view == View::Town);
  // A unit that was tapped in the last view no longer shows its range.
  Interface::Instance()->Select(nullptr);
  if (view != View::Town) SoundManager::Instance()->SbirdsStop();
  for (const Row& row : Rows()) Show(row.object, Shows(row));

  // The groups that slide in and out.
  const auto set = [](Animator* animator, const char* name, bool on) {
    if (animator) animator->SetBool(name, on);
  };
  Animator* sheet = Hud::Instance().CanvasDefaultUIAnim;
  const bool isTown = view == View::Town, isBattle = view == View::Battle;
  set(sheet, "defense", isBattle);
  set(sheet, "arrange", isTown);
  set(sheet, "box", false);  // a close-up ends with its view
  if (!isBattle) set(sheet, "town", isTown), set(sheet, "castle", !isTown);
  set(PowerDisplay::Instance().Pow, "isDisappear", view != View::Castle);
  CameraViews::Instance().onShown.Call(view);
}

// Not during a battle: a repeated day lowers the day counter meanwhile.
void ShowNewlyUnlocked() {
  if (GameFlow::Instance().shownView == View::Battle) return;
  for (const Row& row : Rows())
    if (row.opens != Feature::Always) Show(row.object, Shows(row));
}

}  // namespace drask
