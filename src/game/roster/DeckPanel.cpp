#include "game/roster/DeckPanel.h"

#include "engine/look/ObjectHider.h"
#include "engine/object/Show.h"
#include "engine/ui/Dropdown.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/core/DraskNames.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/roster/Arrangement.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckSlots.h"
#include "game/roster/Decks.h"
#include "game/roster/LevelUps.h"
#include "game/roster/SetHeroDetail.h"
#include "game/roster/SetSoulDetail.h"
#include "game/roster/SetTowerDetail.h"
#include "game/roster/UnitFaces.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/troops/SetUnitDetailPanel.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

bool IsHeroSlot(int slot) { return slot >= 0 && slot < kHeroSlots; }
bool IsTowerSlot(int slot) { return slot >= kHeroSlots && slot < kHeroAndTowerSlots; }

}  // namespace

// ---- Buttons and signals

void DeckPanel::OnCreate() {
  Panel::OnCreate();
  const auto bindWithSound = [](Button* button, std::function<void()> action) {
    button->Bind([action = std::move(action)] {
      SoundManager::Instance()->SPlayUI();
      action();
    });
  };
  for (int slot = 0; slot < kDeckPanelSlots; slot++)
    slots[slot]->button->Bind([this, slot] {
      SoundManager::Instance()->SHeroPosion();
      ChooseSlot(slot);
    });
  for (int heroType = 0; heroType < 3; heroType++)
    bindWithSound(classButtons[heroType], [this, heroType] { FilterClass(heroType); });
  bindWithSound(closeBtn, [this] { Close(); });
  bindWithSound(closeHeroButton, [this] { HeroDetailPanelClose(); });
  bindWithSound(closeTowerButton, [this] { TowerDetailPanelClose(); });
  bindWithSound(closeSoulButton, [this] { SoulDetailPanelClose(); });
  if (Object* openButton = Hud::Instance().TroopArrangementBtn)
    bindWithSound(openButton->Get<Button>(), [this] { TroopArrangementPanelOpen(); });
  SetUpLists();

  GameSignals& signals = GameSignals::Instance();
  for (Signal<>* signal : {&signals.heroesChanged, &signals.towersChanged, &signals.soulsChanged,
                           &signals.itemsChanged, &signals.upgradesChanged})
    RefreshAfter(*signal);
  Arrangement::Instance().onUnarranged.Add(object, [this] { CloseDetails(); });
  Roster::Instance().onDeckSpawned.Add(object, [this] { RefreshAfterDeckChange(); });
}

void DeckPanel::SetUpLists() {
  heroes->items = [this] { return HeroesForSlot(); };
  heroes->face = [](int hero) {
    const HeroData& record = HeroRecord(hero);
    CardFace face = CardFaceOf(record);
    if (record.placedIdx[Decks::Instance().currentDeck] != -1) face.mark = CardFace::Mark::Ticked;
    return face;
  };
  heroes->onChoose = [this](int hero) { HeroDetailPanelOpen(hero); };
  heroes->emptyText = [] { return Lang::Get().SummonHero(); };

  towers->items = [] {
    std::vector<int> owned;
    for (const TowerData& tower : Roster::Instance().towerDatas)
      if (tower.isHave) owned.push_back(tower.towerIdx);
    return owned;
  };
  towers->face = [](int tower) {
    const TowerData& record = TowerRecord(tower);
    CardFace face = CardFaceOf(record);
    if (record.placedIdx[Decks::Instance().currentDeck] != -1) face.mark = CardFace::Mark::Ticked;
    return face;
  };
  towers->onChoose = [this](int tower) { TowerDetailPanelOpen(tower); };
  towers->emptyText = [] { return Lang::Get().BuildingName(building::TowerShop); };
}

void DeckPanel::OnEnable() {
  CombatPower::Instance().ExCalCombatPowFTroop();  // remembers the army's strength before a change
  Hud::Instance().CanvasDefaultUIAnim->SetBool("arrange", true);
  slot_ = class_ = -1;
  heroes->ShowTab(0);  // all heroes, whatever was shown last time
  Hide(heroListFrame, towerListFrame);
  CloseDetails();
  Panel::OnEnable();
}

void DeckPanel::OnFrame() {
  Panel::OnFrame();
  FadeUnitsInFront(slot_);
}

void DeckPanel::OnDisable() {
  Panel::OnDisable();
  if (World::Current().IsQuitting()) return;
  FadeUnitsInFront(-1);
  Arrangement::Instance().RemovePreviewUnits();
  Hud::Instance().CanvasDefaultUIAnim->SetBool("arrange", false);
  CameraViews::Instance().InitMoveToCastle(CastleManager::Instance()->castleCameraLevel);
}

void DeckPanel::Back() {
  if (Dropdown* deckList = Decks::Instance().deckDropDown; deckList && deckList->IsOpen())
    return deckList->Close();
  if (soldierStats->object->IsActive()) return Close();  // no details of a unit are open
  SoundManager::Instance()->SPlayUI();
  CloseDetails();
}

// ---- Slots

void DeckPanel::TroopArrangementPanelDirectOpen(int i) {
  if (GameFlow::Instance().isTownMode()) return;
  Open();
  ChooseSlot(i);
}

void DeckPanel::TowerArrangementPanelDirectOpen(int posIdx) {
  Open();
  ChooseSlot(kHeroSlots + posIdx);
}

void DeckPanel::SoulUpgradeDirectOpen(int i) {
  Open();
  ChooseSlot(kHeroAndTowerSlots + i);
}

void DeckPanel::ChooseSlot(int slot) {
  if (slot < kHeroAndTowerSlots && !CastleDeck::Instance().IsSlotUnlocked(slot)) {
    if (const auto lockedText = kDeckSlotTable[slot].lockedText)
      Dialogs::Instance().AlertTextShow(lockedText());
    return;
  }
  if (IsHeroSlot(slot)) return HeroListPanelOpen(slot, slot < kFirstFieldSlot ? kRanged : kTankers);
  if (IsTowerSlot(slot)) return TowerListPanelOpen(slot - kHeroSlots);
  const int soul = slot - kHeroAndTowerSlots;
  if (CastleDeck::Instance().HasSoul(soul)) return SoulDetailPanelOpen(soul);
  // The raid in which each soul is won.
  constexpr int kSoulRaids[] = {raid::StoneGolem, raid::WaterGolem, raid::IceGolem, raid::EmperorImpling};
  Dialogs::Instance().AlertTextShow(
      fmt::format("{}: {}", TextRef{"Raid"}(), Lang::Get().RaidAddInfo(kSoulRaids[soul] - 1)));
}

int DeckPanel::UnitNumberOn(int slot) const {
  if (slot >= kHeroAndTowerSlots)
    return CastleDeck::Instance().HasSoul(slot - kHeroAndTowerSlots) ? slot - kHeroAndTowerSlots : -1;
  const auto& unit = CastleDeck::Instance().UnitOn(slot);
  if (!unit) return -1;
  return IsHeroSlot(slot) ? unit->Get<HeroInfo>()->m_heroIdx : unit->Get<TowerInfo>()->m_towerIdx;
}

void DeckPanel::FocusSlot(int slot) {
  Arrangement::Instance().RemovePreviewUnits();
  Hide(LevelUps::Instance().HeroLevelup10Btn, LevelUps::Instance().SoulLevelup10Btn);
  slot_ = slot;
  Show(heroListFrame, IsHeroSlot(slot));
  Show(towerListFrame, IsTowerSlot(slot));
  CameraViews::Instance().MoveToArrangeCam(slot);
}

// Called every frame, as soldiers may still walk to their places.
void DeckPanel::FadeUnitsInFront(int slot) {
  const FieldUnits& units = FieldUnits::Instance();
  for (const Ref<Object>& container : {units.HeroContainer, units.TroopContainer})
    for (Object* unit : container ? container->Children() : std::vector<Object*>()) {
      auto* hider = unit->Get<ObjectHider>();
      if (CameraViews::IsSlotHiddenByUnitAt(slot, unit->Position()))
        (hider ? *hider : unit->Add<ObjectHider>(/*initialTransparency=*/0.0f)).FadeOut();
      else if (hider) hider->FadeIn();
    }
}

// ---- Heroes

void DeckPanel::HeroListPanelOpen(int posNum, int filter) {
  CombatPower::Instance().ExCalCombatPowFTroop();
  FocusSlot(posNum);
  Arrangement::Instance().HeroPositionNum = posNum;
  if (std::exchange(slotFilter_, filter) != filter) {
    class_ = -1;
    heroes->grid->ShowItem(0);
  }
  for (int heroType = 0; heroType < 3; heroType++)
    Show(classButtons[heroType], filter == kEveryone || (filter == kRanged && heroType != 0));
  const int hero = UnitNumberOn(posNum);
  if (hero != -1) return HeroDetailPanelOpen(hero);
  CloseDetails();
  Refresh();
}

bool DeckPanel::FitsSlotAndFilter(const HeroData& hero) const {
  if (class_ != -1 && hero.heroType != class_) return false;
  return slotFilter_ == kEveryone || (hero.heroType == 0) == (slotFilter_ == kTankers);
}

// The owned heroes that fit the slot and the filter, the rarest first.
std::vector<int> DeckPanel::HeroesForSlot() const {
  std::vector<int> suitable;
  const auto& records = Roster::Instance().heroDatas;
  for (const HeroData& hero : records)
    if (hero.isHave && FitsSlotAndFilter(hero)) suitable.push_back(hero.heroIdx);
  std::ranges::stable_sort(suitable, std::greater(), [&](int hero) { return records[hero].rareness; });
  return suitable;
}

void DeckPanel::FilterClass(int heroType) {
  class_ = class_ == heroType ? -1 : heroType;
  heroes->grid->ShowItem(0);
  Refresh();
}

void DeckPanel::HeroDetailPanelOpen(int heroIdx) {
  if (!IsHeroSlot(slot_)) return OpenWithPreview(heroIdx);  // no hero slot is chosen
  if (heroIdx != heroDetail->Hero())
    Hide(LevelUps::Instance().HeroLevelup10Btn);  // it still offers levels of the hero shown before
  Arrangement::Instance().RemovePreviewUnits();
  if (UnitNumberOn(slot_) != heroIdx) Arrangement::Instance().SetHeroInPlace(heroIdx);  // only a preview
  heroDetail->UpdateDetailPanel(heroIdx);
  ShowDetails(heroDetail);
  Refresh();
  heroes->Choose(heroIdx);  // only after Refresh, which lists the heroes for this slot
}

void DeckPanel::OpenWithPreview(int heroIdx) {
  const int slot = CastleDeck::Instance().SlotFor(HeroRecord(heroIdx));
  if (slot < 0) return;
  Open();
  ChooseSlot(slot);
  HeroDetailPanelOpen(heroIdx);
}

void DeckPanel::HeroDetailPanelClose() { CloseDetails(); }

// ---- Towers

void DeckPanel::TowerListPanelOpen(int i) {
  CombatPower::Instance().ExCalCombatPowFTroop();
  FocusSlot(kHeroSlots + i);
  Arrangement::Instance().selectedTowerPositionIdx = i;
  const int tower = UnitNumberOn(slot_);
  if (tower != -1) return TowerDetailPanelOpen(tower);
  CloseDetails();
  Refresh();
}

void DeckPanel::TowerDetailPanelOpen(int towerIdx) {
  Arrangement::Instance().RemovePreviewUnits();
  if (UnitNumberOn(slot_) != towerIdx) Arrangement::Instance().SetTowerInPlace(towerIdx);  // only a preview
  towerDetail->UpdateDetailPanel(towerIdx);
  ShowDetails(towerDetail);
  Refresh();
  towers->Choose(towerIdx);
}

void DeckPanel::TowerDetailPanelClose() { CloseDetails(); }

// ---- Souls

void DeckPanel::SoulDetailPanelOpen(int soulIdx) {
  if (!CastleDeck::Instance().HasSoul(soulIdx)) return;
  CombatPower::Instance().ExCalCombatPowFTroop();
  FocusSlot(kHeroAndTowerSlots + soulIdx);
  soulDetail->UpdateSoulPanel(soulIdx);
  ShowDetails(soulDetail);
  Refresh();
}

void DeckPanel::SoulDetailPanelClose() { CloseDetails(); }

// ---- Display

void DeckPanel::ShowDetails(const Component* details) {
  for (const Component* panel : std::initializer_list<const Component*>{heroDetail, towerDetail, soulDetail})
    panel->object->SetActive(panel == details);
  Show(soldierStats, !details);
}

// Called after another deck was chosen, or the same deck spawned again. The selected unit stays selected.
void DeckPanel::RefreshAfterDeckChange() {
  if (!IsOpen()) return;
  if (heroDetail->object->IsActive()) HeroDetailPanelOpen(heroDetail->Hero());
  else if (towerDetail->object->IsActive()) TowerDetailPanelOpen(towerDetail->Tower());
  else Refresh();
}

void DeckPanel::CloseDetails() {
  Arrangement::Instance().RemovePreviewUnits();
  heroDetail->ResetDetailPanel(/*hasHero=*/false);
  heroes->Choose(-1);
  towers->Choose(-1);
  ShowDetails(nullptr);
}

void DeckPanel::Refresh() {
  for (int slot = 0; slot < kDeckPanelSlots; slot++) slots[slot]->Show(CardFaceOfSlot(slot), slot == slot_);
  if (heroListFrame->IsActive()) heroes->DataChanged();
  if (towerListFrame->IsActive()) towers->DataChanged();
  // Selects this button and deselects the other two; Select(false) deselects all three.
  classButtons[std::max(class_, 0)]->Select(class_ != -1);
  if (heroDetail->object->IsActive()) heroDetail->UpdateDetailPanel2(heroDetail->Hero());
  if (towerDetail->object->IsActive()) towerDetail->UpdateDetailPanel(towerDetail->Tower());
  if (soulDetail->object->IsActive()) soulDetail->UpdateSoulPanel(soulDetail->Soul());
  if (soldierStats->object->IsActive()) soldierStats->SetUnitDetailItems();
}

CardFace DeckPanel::CardFaceOfSlot(int slot) const {
  const int unit = UnitNumberOn(slot);
  if (unit == -1) return CardFaceOfEmptySlot(slot);
  if (IsHeroSlot(slot)) return CardFaceOf(HeroRecord(unit));
  if (IsTowerSlot(slot)) return CardFaceOf(TowerRecord(unit));
  return CardFaceOfSoul(unit);
}

// The next locked slot of each kind names the level that unlocks it. The locked slots after it are blank.
CardFace DeckPanel::CardFaceOfEmptySlot(int slot) const {
  const CardFace blank{.frameColour = Colour(0x4d4268), .background = Colour(0x5a4d78)};
  if (slot >= kHeroAndTowerSlots) return blank;
  // Free slots pulse only when the selected slot is filled, or none is selected.
  const bool isSelectedSlotFilled = slot_ == -1 || UnitNumberOn(slot_) != -1;
  if (CastleDeck::Instance().IsSlotUnlocked(slot))
    return CardFaceOfFreeSlot(isSelectedSlotFilled && CastleDeck::Instance().CanFillSlot(slot));
  const bool isFirst = slot == 0 || slot == kFirstFieldSlot || slot == kHeroSlots;
  if (!isFirst && !CastleDeck::Instance().IsSlotUnlocked(slot - 1)) return blank;
  const DeckSlot& lockedSlot = kDeckSlotTable[slot];
  return {.text = fmt::format("Lv {}", lockedSlot.neededLevel),
          .mark = CardFace::Mark::Locked,
          .badge = lockedSlot.level == &PlayerProgress::castleLevel ? "castle" : "swordman"};
}

bool IsDeckPanelOpen() {
  const auto* deck = PanelOf<DeckPanel>();
  return deck && deck->IsOpen();
}

}  // namespace drask
