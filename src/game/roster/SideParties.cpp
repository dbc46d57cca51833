#include "game/roster/SideParties.h"

#include "engine/look/Drawable.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/EnableComponent.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/core/UnitNames.h"
#include "game/roster/Decks.h"
#include "game/roster/Despawn.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillController.h"
#include "game/stats/TeamBonuses.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kTownScale = 2;  // of the town's defenders, relative to their container

// Where the hero of this slot starts in the present battle. The first child of the battle's land contains a
// marker for each slot.
std::optional<SlotPosition> DungeonSlotPosition(int slot) {
  const Battlefield& field = Battles::Instance().field();
  Object* markers = field.land ? World::Current().pool.Prototype(*field.land).Child(0) : nullptr;
  Object* marker = markers ? markers->Child(slot) : nullptr;
  if (!marker) return {};
  return SlotPosition{marker->Position() + field.landOrigin, marker->Rotation()};
}

bool HasHeroIn(const SharedList<HeroData>& heroes, int deck) {
  return std::ranges::any_of(heroes.Items(),
                             [&](const HeroData& hero) { return hero.placedIdx[deck] != -1; });
}

// An outline makes heroes easier to see against the ground.
void AddOutline(Object& unit) {
  std::vector<Drawable*> figures;
  unit.CollectInChildren(figures);
  for (Drawable* figure : figures) figure->appearance.outline = true;
}

}  // namespace

bool SideParties::CheckDgHeroArranged() const {
  return HasHeroIn(Roster::Instance().heroDatas, Decks::Instance().dungeonDeckIdx);
}

bool SideParties::CheckTdHeroArranged() const {
  return HasHeroIn(Roster::Instance().heroDatas, Decks::Instance().tdDeckIdx);
}

void SideParties::ResetHeroesD() {
  FieldUnits& units = FieldUnits::Instance();
  DespawnAll(units.dungeonTroop);
  DespawnAll(units.heroTroop);
  DespawnAll(units.soulTroop);
  for (const HeroData& hero : Roster::Instance().heroDatas) SetHeroD(hero);
  GameSignals::Instance().deployedHeroesChanged.Call();
}

void SideParties::SetHeroD(const HeroData& hero) {
  FieldUnits& units = FieldUnits::Instance();
  const int slot = hero.placedIdx[Decks::Instance().dungeonDeckIdx];
  if (slot < 0 || slot >= static_cast<int>(units.dungeonTroop.size())) return;
  const auto slotPosition = DungeonSlotPosition(slot);
  if (!slotPosition) return;
  Ref<Object>& unit = units.dungeonTroop[slot];
  Despawn(unit);
  unit = units.SpawnHero(hero, units.HeroContainer, slotPosition->position, slotPosition->rotation);
  if (!unit) return;
  EnableComponent<TankerMoveController>(*unit, false);
  AddOutline(*unit);
  if (auto* skills = unit->Get<HeroSkills>()) skills->LoadSkills();
}

void SideParties::MoveHeroesD() {
  FieldUnits& units = FieldUnits::Instance();
  for (size_t slot = 0; slot < units.dungeonTroop.size(); slot++) {
    const Ref<Object>& unit = units.dungeonTroop[slot];
    const auto slotPosition = DungeonSlotPosition(static_cast<int>(slot));
    if (!unit || !unit->IsActive() || !slotPosition) continue;
    FieldUnits::SettleAt(*unit, slotPosition->position);
    EnableComponent<TankerMoveController>(*unit, false);
  }
  // Summoned units don't come along.
  if (Object* summoned = Battles::Instance().SummonedContainer)
    for (Object* unit : summoned->Children()) World::Current().Destroy(unit);
  GameSignals::Instance().deployedHeroesChanged.Call();
}

void SideParties::DespawnDungeonHeroes() { DespawnAll(FieldUnits::Instance().dungeonTroop); }

void SideParties::ResetHeroesTd() {
  DespawnTownHeroes();
  DespawnAll(FieldUnits::Instance().heroTroop);
  for (const HeroData& hero : Roster::Instance().heroDatas) SetHeroTD(hero);
  GameSignals::Instance().deployedHeroesChanged.Call();
}

void SideParties::SetHeroTD(const HeroData& hero) {
  FieldUnits& units = FieldUnits::Instance();
  const int slot = hero.placedIdx[Decks::Instance().tdDeckIdx];
  if (slot < 0 || slot >= static_cast<int>(units.tdTroop.size())) return;
  const SlotPosition& slotPosition = TdManager::Instance()->tdPositions[slot];
  Ref<Object>& unit = units.tdTroop[slot];
  // False only if two heroes are saved for the same slot: the second replaces the first, and is smaller.
  const bool wasSlotEmpty = !unit;
  Despawn(unit);
  unit = units.SpawnHero(hero, units.TownGuardContainer, slotPosition.position, slotPosition.rotation);
  if (!unit) return;
  unit->SetLocalScale(wasSlotEmpty ? kTownScale : 1.5f);
  EnableComponent<TankerMoveController>(*unit, false);
  AddOutline(*unit);
  if (auto* skills = unit->Get<HeroSkills>()) skills->LoadSkills();
  // Never true in the game: during town defense, frontTroopCase is kAtCastle.
  if (wasSlotEmpty && Formations::Instance().frontTroopCase == kAwayFromCastle)
    Routines::Run(units.TeleportEffect(slotPosition.position));
}

void SideParties::DespawnTownHeroes() { DespawnAll(FieldUnits::Instance().tdTroop); }

// A slot holds only one hero: the hero who was in this slot is taken out of the deck.
void SideParties::PutIntoSlot(int deck, int slot, int heroIdx) {
  int& heroSlot = HeroRecord(heroIdx).placedIdx[deck];
  if (heroSlot == slot) return;
  for (const HeroData& hero : Roster::Instance().heroDatas)
    if (hero.placedIdx[deck] == slot) TakeOutOfDeck(deck, hero.heroIdx);
  heroSlot = slot;
  Roster::Instance().onHeroChanged.Call(heroIdx);
}

void SideParties::TakeOutOfDeck(int deck, int heroIdx) {
  if (std::exchange(HeroRecord(heroIdx).placedIdx[deck], -1) != -1)
    Roster::Instance().onHeroChanged.Call(heroIdx);
}

void SideParties::ArrangeDungeonHero(int heroIdx) {
  PutIntoSlot(Decks::Instance().dungeonDeckIdx, SelectedDungeonEntryIdx, heroIdx);
}
void SideParties::UnarrangeDungeonHero(int heroIdx) {
  TakeOutOfDeck(Decks::Instance().dungeonDeckIdx, heroIdx);
}
void SideParties::ArrangeTdHero(int heroIdx) {
  PutIntoSlot(Decks::Instance().tdDeckIdx, SelectedTdEntryIdx, heroIdx);
}
void SideParties::UnarrangeTdHero(int heroIdx) { TakeOutOfDeck(Decks::Instance().tdDeckIdx, heroIdx); }

UnitStats SideParties::StatsInSlot(int heroIdx, int deck, int slot) {
  Ref<Object> copy = FieldUnits::Instance().SpawnHero(HeroRecord(heroIdx), {}, {});
  if (!copy) return {};
  const Battlefield::Party party = PartyOf(deck);
  if (party != Battlefield::Party::CastleArmy)
    copy->tag = UnitNames::TAG_TANKER_HERO;  // in the side modes, no hero stands on the castle's wall
  SkillController::Instance()->PreviewPassives(*copy, deck, slot);
  auto& stat = *copy->Get<StatController>();
  if (party == Battlefield::Party::TownDefenders)
    stat.calculateStat({});  // the castle's towers give no bonus there
  const UnitStats stats = stat;
  Despawn(copy);
  return stats;
}

void SideParties::SetTownGuader() {
  const TdManager& town = *TdManager::Instance();
  const std::array levels{town.TdSpearLv, town.TdShieldLv, town.TdCavalryLv, town.TdArcherLv, town.TdMageLv};
  DespawnTownGuarder();
  FieldUnits& units = FieldUnits::Instance();
  units.townTroop.resize(units.townGuarder.size());
  for (size_t i = 0; i < units.townGuarder.size() && i < townTroopPos.size(); i++) {
    Object& guard =
        World::Current().pool.Spawn(*units.townGuarder[i], units.TownGuardContainer, [&](Object& unit) {
          unit.SetLocalScale(kTownScale);
          unit.SetPosition(townTroopPos[i]);
          if (auto* stat = unit.Get<StatController>()) stat->level = i < levels.size() ? levels[i] : 1;
        });
    units.townTroop[i] = guard;
    if (auto* stat = guard.Get<StatController>()) stat->statControllerUpdate();
    if (auto* hp = guard.Get<HPController>()) hp->HPreset();
    auto* mover = guard.Get<TankerMoveController>();
    if (!mover) continue;
    mover->isSetComplete = false;
    mover->Start(mover->commandPos(townTroopPosDest[i]));
  }
}

void SideParties::DespawnTownGuarder() { DespawnAll(FieldUnits::Instance().townTroop); }

}  // namespace drask
