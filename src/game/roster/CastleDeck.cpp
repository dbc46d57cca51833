#include "game/roster/CastleDeck.h"

#include "engine/look/Figure.h"
#include "engine/physics/Physics.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/SoulLevels.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/Formations.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/roster/DeckSlots.h"
#include "game/roster/Decks.h"
#include "game/roster/Despawn.h"
#include "game/skills/HeroSkills.h"
#include "game/text/Lang.h"
#include "game/troops/FrontTroop.h"

namespace drask {

using namespace engine;

namespace {

void FillInfo(TowerInfo& info, const TowerData& tower) {
  info.m_towerIdx = tower.towerIdx;
  info.m_towerName = Lang::Get().TowerName(tower.towerIdx);
  info.m_isHave = tower.isHave;
  info.m_level = tower.level;
  info.m_placedIdx = tower.placedIdx;
  info.m_mode = tower.mode;
}

}  // namespace

bool CastleDeck::IsSlotUnlocked(int slot) const {
  const DeckSlot& row = kDeckSlotTable[slot];
  return PlayerProgress::Instance().*row.level >= row.neededLevel;
}

glm::vec3 CastleDeck::PositionOfSlot(int slot) const {
  const Formations& formations = Formations::Instance();
  return slot < kHeroSlots ? formations.Positions().heroes[slot]
                           : formations.towerPositions[slot - kHeroSlots];
}

const FieldUnits::ObjectRef& CastleDeck::UnitOn(int slot) const {
  const FieldUnits& units = FieldUnits::Instance();
  return slot < kHeroSlots ? units.heroTroop[slot] : units.towerTroop[slot - kHeroSlots];
}

bool CastleDeck::CanFillSlot(int slot) const {
  if (!IsSlotUnlocked(slot) || UnitOn(slot)) return false;
  const int deck = Decks::Instance().currentDeck;
  const auto isFree = [&](const auto& record) { return record.isHave && record.placedIdx[deck] == -1; };
  if (slot >= kHeroSlots) return std::ranges::any_of(Roster::Instance().towerDatas.Items(), isFree);
  return std::ranges::any_of(Roster::Instance().heroDatas.Items(),
                             [&](const HeroData& hero) { return isFree(hero) && FitsSlot(hero, slot); });
}

int CastleDeck::SlotFor(const HeroData& hero) const {
  int takenSlot = -1;
  for (int slot = 0; slot < kHeroSlots; ++slot) {
    if (!IsSlotUnlocked(slot) || !FitsSlot(hero, slot)) continue;
    if (!UnitOn(slot)) return slot;
    if (takenSlot == -1) takenSlot = slot;
  }
  return takenSlot;
}

bool CastleDeck::HasRoomFor(const HeroData& hero) const {
  const int slot = SlotFor(hero);
  return slot != -1 && !UnitOn(slot);
}

const DeckSlot* CastleDeck::NextSlotToUnlockFor(const HeroData& hero) const {
  for (int slot = 0; slot < kHeroSlots; ++slot)
    if (!IsSlotUnlocked(slot) && FitsSlot(hero, slot)) return &kDeckSlotTable[slot];
  return nullptr;
}

bool CastleDeck::IsInDeck(const HeroData& hero) const {
  return hero.placedIdx[Decks::Instance().currentDeck] != -1;
}

void CastleDeck::InitHeroes() {
  for (const HeroData& hero : Roster::Instance().heroDatas) SetHero(hero);
  GameSignals::Instance().deployedHeroesChanged.Call();
  Roster::Instance().onDeckSpawned.Call();
}

void CastleDeck::ResetHeroes() {
  auto& heroTroop = FieldUnits::Instance().heroTroop;
  std::vector<size_t> fallenSlots;
  for (size_t slot = 0; slot < heroTroop.size(); ++slot)
    if (heroTroop[slot] && !heroTroop[slot]->IsActiveSelf()) fallenSlots.push_back(slot);
  DespawnAll(heroTroop);
  InitHeroes();
  // Only heroes who had fallen grow from nothing; the others are replaced in full size.
  for (const size_t slot : fallenSlots)
    if (auto* figure = heroTroop[slot] ? heroTroop[slot]->Get<Figure>() : nullptr) figure->Appear();
}

void CastleDeck::RefreshHeroes() {
  ResetHeroes();
  CombatPower::Instance().PostCalCombatPowFTroop();
}

void CastleDeck::SetHero(const HeroData& hero) {
  FieldUnits& units = FieldUnits::Instance();
  const int slot = hero.placedIdx[Decks::Instance().currentDeck];
  if (slot < 0 || slot >= kHeroSlots) return;
  Ref<Object>& unit = units.heroTroop[slot];
  const bool wasEmpty = !unit;
  Despawn(unit);
  const glm::vec3 position = Formations::Instance().Positions().heroes[slot];
  unit = units.SpawnHero(hero, units.HeroContainer, position);
  if (!unit) return;
  if (auto* collider = unit->Get<Collider>()) collider->SetEnabled(false);
  if (auto* skills = unit->Get<HeroSkills>()) skills->LoadSkills();
  // In battles away from the castle, heroes arrive by teleport.
  if (wasEmpty && Formations::Instance().frontTroopCase == kAwayFromCastle)
    Routines::Run(units.TeleportEffect(position));
}

void CastleDeck::InitTowers() {
  for (const TowerData& tower : Roster::Instance().towerDatas) SetTower(tower);
  Roster::Instance().onDeckSpawned.Call();
}

void CastleDeck::ResetTowers() {
  DespawnAll(FieldUnits::Instance().towerTroop);
  InitTowers();
}

void CastleDeck::SetTower(const TowerData& tower) {
  FieldUnits& units = FieldUnits::Instance();
  const int slot = tower.placedIdx[Decks::Instance().currentDeck];
  const Template* towerTemplate = units.AllTowerList[tower.towerIdx];
  if (slot < 0 || slot >= kTowerSlots || !towerTemplate) return;
  Despawn(units.towerTroop[slot]);
  Object& unit = World::Current().pool.Spawn(*towerTemplate, units.TowerContainer, [&](Object& spawned) {
    spawned.SetPosition(Formations::Instance().towerPositions[slot]);
    if (auto* info = spawned.Get<TowerInfo>()) FillInfo(*info, tower);
    if (auto* stat = spawned.Get<StatController>()) stat->level = tower.level;
  });
  units.towerTroop[slot] = unit;
  if (auto* stat = unit.Get<StatController>()) stat->statControllerUpdate();
}

bool CastleDeck::HasSoul(int soul) const {
  return std::array{isGetSoul1, isGetSoul2, isGetSoul3, isGetSoul4}[soul];
}

void CastleDeck::GainSoul(int soul) {
  const std::array hasSoulFlags{&isGetSoul1, &isGetSoul2, &isGetSoul3, &isGetSoul4};
  if (!std::exchange(*hasSoulFlags[static_cast<size_t>(soul)], true))
    GameSignals::Instance().soulsChanged.Call();
}

bool CastleDeck::IsSuperSoul(int soul) const { return soul < 3 ? isGetSSoul[soul] : isGetSImpling; }

void CastleDeck::SetEarnedSoulTroop() {
  DespawnAll(FieldUnits::Instance().soulTroop);  // another save record may own fewer souls
  for (int soul = 0; soul < kSouls; soul++)
    if (HasSoul(soul)) SoulTroopArrange(soul);
}

void CastleDeck::ResetSoulTroop() {
  for (int soul = 0; soul < kSouls; soul++)
    if (HasSoul(soul)) SoulTroopRearrange(soul);
}

void CastleDeck::SoulTroopArrange(int soul) {
  FieldUnits& units = FieldUnits::Instance();
  Despawn(units.soulTroop[soul]);
  const Template* soulTemplate = (IsSuperSoul(soul) ? units.sSouls : units.souls)[soul];
  if (!soulTemplate) return;
  const glm::vec3 position = Formations::Instance().Positions().souls[soul];
  Object& unit = World::Current().pool.Spawn(*soulTemplate, units.HeroContainer, [&](Object& spawned) {
    spawned.SetPosition(position);
    if (auto* stat = spawned.Get<StatController>()) SetSoulLevel(*stat, soul, IsSuperSoul(soul));
  });
  units.soulTroop[soul] = unit;
  FieldUnits::SettleAt(unit, position);
  UpdateSoulStat(soul);
}

void CastleDeck::UpdateSoulStat(int soul) {
  FieldUnits& units = FieldUnits::Instance();
  auto* stat = units.soulTroop[soul] ? units.soulTroop[soul]->Get<StatController>() : nullptr;
  if (!stat) return;
  SetSoulLevel(*stat, soul, IsSuperSoul(soul));
  stat->calculateStat();
}

void CastleDeck::UpdateArmyStat() {
  FieldUnits& units = FieldUnits::Instance();
  for (const Ref<Object>& container :
       {units.TroopContainer, units.CastleTroopContainer, units.TowerContainer, units.HeroContainer})
    FieldUnits::UpdateStats(container);
  for (int soul = 0; soul < kSouls; soul++) UpdateSoulStat(soul);
}

void CastleDeck::SoulTroopRearrange(int soul) {
  FieldUnits& units = FieldUnits::Instance();
  if (!units.soulTroop[soul]) SoulTroopArrange(soul);
  Object* unit = units.soulTroop[soul];
  if (!unit) return;
  if (auto* hp = unit->Get<HPController>()) hp->HPreset();
  unit->SetRotation({1, 0, 0, 0});
  FieldUnits::SettleAt(*unit, Formations::Instance().Positions().souls[soul]);
  if (auto* mover = unit->Get<TankerMoveController>()) {
    mover->heroState = MoveBase::HeroState::Idle;
    if (mover->animator) {
      mover->animator->SetBool(UnitNames::ANIM_DIE, false);
      mover->animator->SetBool(UnitNames::ANIM_MOVE, false);
    }
  }
  unit->SetActive(true);
}

void CastleDeck::NavFalseSoul() {
  for (const Ref<Object>& soul : FieldUnits::Instance().soulTroop)
    if (NavAgent* agent = soul ? soul->Get<NavAgent>() : nullptr) agent->SetEnabled(false);
}

void CastleDeck::FormationChangeTroop() {
  FrontTroop::Instance().SetTroop();
  ResetHeroes();
  ResetSoulTroop();
  if (Formations::Instance().frontTroopCase == kAtCastle) ResetTowers();
}

void CastleDeck::PostCalCombatPowFTroopDelay(float seconds) {
  Routines::After(seconds, FieldUnits::Instance().HeroContainer, [] {
    if (!Battles::Instance().Running()) {  // else units would leave the fight
      CastleDeck::Instance().ResetHeroes();
      CastleDeck::Instance().ResetTowers();
    }
    CombatPower::Instance().PostCalCombatPowFTroop();
  });
}

}  // namespace drask
