#include "game/roster/DeckPanel.h"

#include "engine/object/Show.h"
#include "game/battle/units/HeroInfo.h"
#include "game/battle/units/TowerInfo.h"
#include "game/castle/CastleManager.h"
#include "game/core/Decks.h"
#include "game/core/NumberFormats.h"
#include "game/roster/TroopManager.h"
#include "game/services/SoundManager.h"
#include "game/stats/CombatPower.h"
#include "game/stats/SoulLevels.h"
#include "game/stats/StatController.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

// A tower's next level costs its level times this much.
struct TowerPrice {
  int perLevel;
  int lastLevel;
};
constexpr TowerPrice kTowerPrices[kTowerKinds] = {{3500, 999},  {4000, 999}, {4000, 999},  {50'000, 20},
                                                  {50'000, 20}, {4500, 999}, {60'000, 20}, {60'000, 20},
                                                  {60'000, 20}, {5000, 999}, {600'000, 5}};
constexpr int kMaxSoulLevel = 200;

constexpr std::array kRarenessHues{Colour(0xc9a06a), Colour(0x4f9cf0), Colour(0xb05cf0), Colour(0xf0503c)};
constexpr Colour kPlainHue{0x7d6ca3}, kChosenHue{0xfff0a0};
constexpr int kImplingKing = 26;

TroopManager& Troops() { return *TroopManager::Instance(); }

}  // namespace

DeckPanel::Kind DeckPanel::KindOf(int slot) {
  return slot < kHeroSlots ? Kind::Hero : slot < kDeckSlots ? Kind::Tower : Kind::Soul;
}

void DeckPanel::OnCreate() {
  Panel::OnCreate();
  for (int slot = 0; slot < kRosterSlots; slot++)
    slots[slot]->button->Bind([this, slot] {
      SoundManager::Instance()->SHeroPosion();
      ChooseSlot(slot);
    });
  candidates->SetAdapter({.count = [this] { return static_cast<int>(shown_.size()); },
                          .make = makeCard,
                          .bind =
                              [this](Object& cell, int index) {
                                const UnitCard& card = *cell.Get<UnitCard>();
                                const int unit = shown_[index];
                                ShowCard(card, KindOf(slot_), unit, unit == unit_);
                                Show(card.placed, WorthOf(KindOf(slot_), unit).isPlaced);
                                card.button->Bind([this, unit] { Consider(unit); });
                              }});
  if (Object* open = UIManager::Instance()->TroopArrangementBtn)
    open->Get<Button>()->Bind([this] {
      SoundManager::Instance()->SPlayUI();
      Open();
    });
  levelUp->Bind([this] { LevelUp(); });
  arrange->Bind([this] { Arrange(); });
  priority->Bind([this] { Troops().ToggleTowerMode(unit_); });
  for (Signal<int>* changed : {&Troops().onHeroChanged, &Troops().onTowerChanged, &Troops().onSoulChanged})
    changed->Add(object, [this](int) { Refresh(); });
  Troops().onDeckSpawned.Add(object, [this] { ShowNewDeck(); });
}

void DeckPanel::OnEnable() {
  UIManager& ui = *UIManager::Instance();
  CombatPower::Instance().ExCalCombatPowFTroop();
  Hide(ui.TroopArrangementBtn, sheet);
  ui.CanvasDefaultUIAnim->SetBool("arrange", true);
  slot_ = unit_ = -1;
  Panel::OnEnable();
}

void DeckPanel::OnDisable() {
  Panel::OnDisable();
  UIManager* ui = UIManager::Instance();
  if (!ui) return;  // the game ends
  Troops().EndPreviews();
  Hide(sheet);
  Show(ui->TroopArrangementBtn);
  ui->CanvasDefaultUIAnim->SetBool("arrange", false);
  ui->InitMoveToCastle(CastleManager::Instance()->castleCameraLevel);
}

int DeckPanel::StandsOn(int slot) const {
  if (KindOf(slot) == Kind::Soul) return Troops().HasSoul(slot - kDeckSlots) ? slot - kDeckSlots : -1;
  const auto& unit = Troops().UnitOn(slot);
  if (!unit) return -1;
  return KindOf(slot) == Kind::Hero ? unit->Get<HeroInfo>()->m_heroIdx : unit->Get<TowerInfo>()->m_towerIdx;
}

void DeckPanel::ChooseSlot(int slot) {
  TroopManager& troops = Troops();
  if (slot < kDeckSlots && !troops.IsSlotOpen(slot)) {
    if (const auto need = kDeckPlaces[slot].need) UIManager::Instance()->AlertTextShow((Lang::Get().*need)());
    return;
  }
  troops.EndPreviews();
  slot_ = slot;
  if (KindOf(slot) == Kind::Hero) troops.HeroPositionNum = slot;
  if (KindOf(slot) == Kind::Tower) troops.selectedTowerPositionIdx = slot - kHeroSlots;
  Hide(troops.HeroLevelup10Btn, troops.SoulLevelup10Btn);
  unit_ = StandsOn(slot);
  UIManager::Instance()->MoveToArrangeCam(slot);
  Show(sheet);
  Refresh();
}

void DeckPanel::Consider(int unit) {
  TroopManager& troops = Troops();
  if (unit != unit_) Hide(troops.HeroLevelup10Btn);  // it would still sell the other hero's levels
  unit_ = unit;
  troops.EndPreviews();
  if (!IsArranged()) KindOf(slot_) == Kind::Hero ? troops.SetHeroInPlace(unit) : troops.SetTowerInPlace(unit);
  Refresh();
}

void DeckPanel::Arrange() {
  TroopManager& troops = Troops();
  if (unit_ == -1) return;
  const bool isHero = KindOf(slot_) == Kind::Hero;
  if (IsArranged()) {
    isHero ? troops.UnarrangeHero() : troops.UnarrangeTower();
    unit_ = -1;
  } else if (isHero) {
    troops.UpdateHeroPlacement(unit_);
    SoundManager::Instance()->SPlayHeroArrange();
  } else {
    troops.UpdateTowerPlacement(unit_);
    SoundManager::Instance()->SetTowerSound();
  }
  Show(sheet);  // whoever leaves a slot takes the sheet along
  Refresh();
}

void DeckPanel::LevelUp() {
  TroopManager& troops = Troops();
  if (unit_ == -1) return;
  const Worth worth = WorthOf(KindOf(slot_), unit_);
  switch (KindOf(slot_)) {
    case Kind::Hero:
      return troops.UpgradeHeroLevel(unit_);
    case Kind::Soul:
      return troops.UpgradeSoulLevel(unit_);
    case Kind::Tower:
      if (!worth.isGrown) troops.UpgradeTowerLevel(unit_, worth.price);
  }
}

// ---- What it shows

DeckPanel::Worth DeckPanel::WorthOf(Kind kind, int unit) const {
  const Lang& lang = Lang::Get();
  const TroopManager& troops = Troops();
  const int deck = Decks::Instance().currentDeck;
  if (kind == Kind::Hero) {
    const HeroData& hero = troops.heroDatas[unit];
    return {lang.HeroName(unit),
            hero.level,
            hero.level >= TroopManager::HERO_MAX_LEVEL,
            troops.HeroUpgradeCost(unit, 1),
            UIManager::Instance()->thumnail[unit],
            kRarenessHues[std::clamp(hero.rareness, 0, 3)],
            hero.placedIdx[deck] != -1};
  }
  if (kind == Kind::Tower) {
    const TowerData& tower = troops.towerDatas[unit];
    const int level = tower.level;
    const auto [perLevel, lastLevel] = kTowerPrices[unit];
    return {lang.TowerName(unit), level,     level >= lastLevel,         level * perLevel,
            towerThumnail[unit],  kPlainHue, tower.placedIdx[deck] != -1};
  }
  const std::array names{lang.StoneGolem(), lang.WaterGolem(), lang.IceGolem(),
                         lang.DraskBossName(kImplingKing)};
  return {names[unit],
          SoulLevel(unit, troops.IsSuperSoul(unit)),
          troops.SoulLevelOf(unit) >= kMaxSoulLevel,
          troops.SoulUpgradeCost(unit),
          soulThumnail[unit],
          kPlainHue};
}

// Heroes come finest first.
std::vector<int> DeckPanel::Candidates() const {
  std::vector<int> units;
  if (slot_ == -1 || KindOf(slot_) == Kind::Soul) return units;
  if (KindOf(slot_) == Kind::Tower) {
    for (const TowerData& tower : Troops().towerDatas)
      if (tower.isHave) units.push_back(tower.towerIdx);
    return units;
  }
  const auto& heroes = Troops().heroDatas;
  for (const HeroData& hero : heroes)
    if (hero.isHave && CastleDeck::Suits(hero, slot_)) units.push_back(hero.heroIdx);
  std::ranges::stable_sort(units, std::greater(), [&](int hero) { return heroes[hero].rareness; });
  return units;
}

void DeckPanel::Refresh() {
  if (!object->IsActive()) return;
  for (int slot = 0; slot < kRosterSlots; slot++) ShowSlot(slot);
  if (slot_ == -1) return;
  shown_ = Candidates();
  candidates->object->Parent()->SetActive(!shown_.empty());
  candidates->DataChanged();
  ShowSheet();
}

void DeckPanel::ShowNewDeck() {
  if (!object->IsActive()) return;
  Troops().EndPreviews();
  if (slot_ != -1) unit_ = StandsOn(slot_);
  Refresh();
}

void DeckPanel::ShowCard(const UnitCard& card, Kind kind, int unit, bool isChosen) const {
  BoxStyle frame = card.frame->Box();
  frame.borderColour = kPlainHue;
  Show(card.portrait, unit != -1);
  Show(card.level, unit != -1);
  if (unit != -1) {
    const Worth worth = WorthOf(kind, unit);
    frame.borderColour = worth.hue;
    card.portrait->SetSprite(worth.portrait);
    card.level->SetText(std::to_string(worth.level));
  }
  if (isChosen) frame.borderColour = kChosenHue;
  card.frame->SetBox(frame);
}

void DeckPanel::ShowSlot(int slot) const {
  const UnitCard& card = *slots[slot];
  const int unit = StandsOn(slot);
  const bool isOpen = KindOf(slot) == Kind::Soul ? unit != -1 : Troops().IsSlotOpen(slot);
  ShowCard(card, KindOf(slot), unit, slot == slot_);
  Show(card.free, isOpen && unit == -1);
  Show(card.lock, !isOpen);
}

Object* DeckPanel::Field() const {
  const TroopManager& troops = Troops();
  if (KindOf(slot_) == Kind::Soul) return troops.soulTroop[unit_];
  if (IsArranged()) return troops.UnitOn(slot_);
  return KindOf(slot_) == Kind::Hero ? troops.TempHeroTroop : troops.TempTowerTroop;
}

void DeckPanel::ShowStats() const {
  const Lang& lang = Lang::Get();
  const Object* unit = Field();
  const auto* stat = unit ? unit->Get<StatController>() : nullptr;
  std::string text;
  if (KindOf(slot_) == Kind::Tower) {
    text = lang.TowerDescription(unit_, Troops().towerDatas[unit_].level);
    if (const auto captions = lang.TowerStatName(unit_); stat && captions.size() == 2)
      text += fmt::format("\n{}  {:.0f}\n{}  {:.3f}", captions[0], stat->finalDamage, captions[1],
                          stat->finalAttackSpeed);
  } else if (stat)
    text = fmt::format("{}  {:.0f}\n{}  {:.2f}\n{}  {:.0f}\n{}  {}", lang.AttackDamage(), stat->finalDamage,
                       lang.AttackSpeed(), stat->finalAttackSpeed, lang.Armor(), stat->finalArmor,
                       lang.Health(), stat->finalHp);
  stats->SetText(text);
}

void DeckPanel::ShowSheet() {
  const Lang& lang = Lang::Get();
  const Kind kind = KindOf(slot_);
  const bool hasUnit = unit_ != -1;
  Show(hint, !hasUnit);
  for (Component* part : std::initializer_list<Component*>{name, level, stats, levelUp}) Show(part, hasUnit);
  Show(arrange, hasUnit && kind != Kind::Soul);
  hint->SetText(kind == Kind::Tower ? lang.Arrange()
                : shown_.empty()    ? lang.SummonHero()
                                    : lang.SelectHero());
  // Towers that shoot have a damage and a pace; the others only help.
  Show(priority, hasUnit && kind == Kind::Tower && lang.TowerStatName(unit_).size() == 2);
  if (!hasUnit) return;
  if (kind == Kind::Tower)
    priorityText->SetText(Troops().towerDatas[unit_].mode == 1 ? lang.Boss() : lang.Default());

  const Worth worth = WorthOf(kind, unit_);
  name->SetText(worth.name);
  level->SetText(fmt::format("Lv {}", worth.level));
  price->SetText(worth.isGrown ? lang.Max() : NumberFormats::DisplayNumberShort(worth.price));
  arrangeText->SetText(IsArranged() ? lang.Release() : lang.Arrange());
  ShowStats();
}

}  // namespace drask
