// Where the player lines up the castle's deck while the castle stands live behind it. Below, a strip of
// slots: eight heroes, three towers, the souls. To the left, who could stand on the chosen one; to the right
// the sheet of whoever is looked at, or what the soldiers are worth.
#pragma once

#include "game/roster/DeckSlots.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class SetHeroDetail;
class SetSoulDetail;
class SetTowerDetail;
class SetUnitDetailPanel;
struct HeroData;

constexpr int kRosterSlots = kDeckSlots + kSouls;  // the souls' come last

class DeckPanel : public Panel {
 public:
  // Set by the builder.
  std::array<Card*, kRosterSlots> slots{};
  CardList *heroes = nullptr, *towers = nullptr;
  engine::Object *heroList = nullptr, *towerList = nullptr;  // what they stand on
  std::array<engine::Button*, 3> classes{};                  // filter the heroes: tankers, archers, mages
  SetHeroDetail* heroSheet = nullptr;
  SetTowerDetail* towerSheet = nullptr;
  SetSoulDetail* soulSheet = nullptr;
  SetUnitDetailPanel* soldiers = nullptr;
  engine::Button *closeHero = nullptr, *closeTower = nullptr, *closeSoul = nullptr;

  // As the buttons of the castle view and taps on the field's places open it.
  void TroopArrangementPanelOpen() { Open(); }
  void TroopArrangementPanelDirectOpen(int i);  // hero slots
  void TowerArrangementPanelDirectOpen(int posIdx);
  void SoulUpgradeDirectOpen(int i);
  void TroopArrangementPanelClose() { Close(); }
  void ChooseSlot(int slot);  // in the strip's order; a locked one tells what it needs

  enum Filter { kTankers, kRanged, kEveryone };
  void HeroListPanelOpen(int posNum, int filter);
  void HeroDetailPanelOpen(int heroIdx);
  void ProposeHero(int heroIdx);  // on the best place for him
  void HeroDetailPanelClose();
  void TowerListPanelOpen(int i);
  void TowerDetailPanelOpen(int towerIdx);
  void TowerDetailPanelClose();
  void SoulDetailPanelOpen(int soulIdx);
  void SoulDetailPanelClose();

  void Refresh() override;
  void Back() override;  // first the sheet, then the panel
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  int StandsOn(int slot) const;  // the unit's number, or -1
  CardFace FaceOfSlot(int slot) const;
  CardFace FaceOfEmptySlot(int slot) const;
  bool Suits(const HeroData& hero) const;
  std::vector<int> HeroesForSlot() const;
  void FilterClass(int heroType);
  void SetUpLists();
  void Mark(int slot);
  static void ClearSight(int slot);  // nobody stands before whoever is looked at, nor takes his taps
  void ShowSheet(const engine::Component* sheet);  // or the soldiers, with none
  void CloseSheets();
  void ShowNewDeck();

  int slot_ = -1;
  int filter_ = kEveryone, class_ = -1;
};

// The deck is open. As it opens, the buttons of the castle view slide away, and a quick hand still finds
// them.
bool IsLiningUp();

}  // namespace drask
