// The panel that fills the castle's deck, with the castle in view behind it. At the bottom, a strip of slots:
// eight heroes, three towers, the souls. On the left, the units that fit the chosen slot; on the right, the
// details of the selected unit, or the soldiers' stats.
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

constexpr int kDeckPanelSlots = kHeroAndTowerSlots + kSouls;  // the souls' slots come last

class DeckPanel : public Panel {
 public:
  // Set by the builder.
  std::array<Card*, kDeckPanelSlots> slots{};
  CardList *heroes = nullptr, *towers = nullptr;
  engine::Object *heroListFrame = nullptr, *towerListFrame = nullptr;  // the frames around the lists
  std::array<engine::Button*, 3> classButtons{};  // filter the heroes: tankers, archers, mages
  SetHeroDetail* heroDetail = nullptr;
  SetTowerDetail* towerDetail = nullptr;
  SetSoulDetail* soulDetail = nullptr;
  SetUnitDetailPanel* soldierStats = nullptr;
  engine::Button *closeHeroButton = nullptr, *closeTowerButton = nullptr, *closeSoulButton = nullptr;

  // For the buttons of the castle view, and for taps on the slots in the 3D scene.
  void TroopArrangementPanelOpen() { Open(); }
  void TroopArrangementPanelDirectOpen(int i);  // hero slots
  void TowerArrangementPanelDirectOpen(int posIdx);
  void SoulUpgradeDirectOpen(int i);
  void TroopArrangementPanelClose() { Close(); }
  void ChooseSlot(int slot);  // `slot` counts along the strip; a locked slot only shows what unlocks it

  enum Filter { kTankers, kRanged, kEveryone };
  void HeroListPanelOpen(int posNum, int filter);
  void HeroDetailPanelOpen(int heroIdx);
  // Opens the panel at a free slot for the hero, else at a taken one, and shows a preview of him there.
  void OpenWithPreview(int heroIdx);
  void HeroDetailPanelClose();
  void TowerListPanelOpen(int i);
  void TowerDetailPanelOpen(int towerIdx);
  void TowerDetailPanelClose();
  void SoulDetailPanelOpen(int soulIdx);
  void SoulDetailPanelClose();

  void Refresh() override;
  void Back() override;  // closes the list of decks or the details if they are open, else the panel
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void OnDisable() override;

 private:
  int UnitNumberOn(int slot) const;  // the index of the hero, tower or soul on the slot; -1 if it is empty
  CardFace CardFaceOfSlot(int slot) const;
  CardFace CardFaceOfEmptySlot(int slot) const;
  bool FitsSlotAndFilter(const HeroData& hero) const;
  std::vector<int> HeroesForSlot() const;
  void FilterClass(int heroType);
  void SetUpLists();
  void FocusSlot(int slot);
  // Fades the units that would hide the unit on this slot and take its taps.
  static void FadeUnitsInFront(int slot);
  void ShowDetails(const engine::Component* details);  // null: the soldiers' stats
  void CloseDetails();
  void RefreshAfterDeckChange();

  int slot_ = -1;               // the selected slot; -1: none
  int slotFilter_ = kEveryone,  // the heroes that fit the selected slot
      class_ = -1;              // the class that the player filters by; -1: all
};

// The buttons that start a battle or skip days ignore presses while this is true, because they can still be
// pressed while they slide away.
bool IsDeckPanelOpen();

}  // namespace drask
