#include "content/units/FillUnitRegistry.h"

#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/units/DungeonRows.h"
#include "content/units/HeroRows.h"
#include "content/units/SoldierGear.h"
#include "content/units/StageBossRows.h"
#include "content/units/UnitTemplates.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/Formations.h"
#include "game/core/ValueRecords.h"
#include "game/skills/ActiveSkill.h"
#include "game/stages/Stage.h"
#include "game/stats/PassiveSkills.h"
#include "game/text/Lang.h"

namespace content {
namespace {

using drask::Lang;
using drask::UnitCategory;
using engine::Picture;
using engine::Template;

constexpr int kSoldierKinds = 5;

template <const std::string& (Lang::*name)(int) const>
std::string NameOf(int number) {
  return (Lang::Get().*name)(number);
}

template <std::span<const FigureLook> (*looks)()>
Picture PortraitFrom(int number) {
  return FigurePortrait(looks()[number]);
}

std::string MonsterName(int number) { return DungeonMonsters()[number].name(); }

std::string StageBossName(int number) {
  return drask::StageOf(StageBossKindOf(static_cast<StageBoss>(number)).stageWithSameName).Title();
}

// The impling and the super souls are named after raids. Raids are counted from 1, their titles from 0.
std::string SoulName(int soul) {
  const Lang& lang = Lang::Get();
  return std::array{lang.StoneGolem(), lang.WaterGolem(), lang.IceGolem(),
                    lang.RaidTitle(drask::raid::EmperorImpling - 1)}[soul];
}

std::string SuperSoulName(int soul) {
  using namespace drask::raid;
  constexpr int kRaids[] = {SuperStoneGolem, SuperWaterGolem, SuperIceGolem, EliteImpling};
  return Lang::Get().RaidTitle(kRaids[soul] - 1);
}

// Summoned units are named after the skill that summons them, if the skill's name says what they are.
std::string SummonedName(int number) {
  const Lang& lang = Lang::Get();
  switch (static_cast<SummonedUnit>(number)) {
    case SummonedUnit::DeathKnight:
    case SummonedUnit::DeathArcher:
    case SummonedUnit::DeathMage:
      return lang.SkillName(drask::FindActiveSkill("KnightsOfDeath")->id);
    case SummonedUnit::Treant:
      return lang.SpiritofTree();
    case SummonedUnit::AncientGolem:
      return lang.SkillName(drask::passive::AncientGolem);
    case SummonedUnit::MirrorImage:
      return lang.SkillName(drask::FindActiveSkill("MirrorImage")->id);
    default:
      return lang.Skeleton();
  }
}

std::string SoldierName(int kind) {
  const Lang& lang = Lang::Get();
  return std::array{lang.Spearman(), lang.Shieldman(), lang.Cavalry(), lang.Archer(), lang.Mage()}[kind];
}

Picture SoldierPortrait(int kind) { return FigurePortrait(SoldierLook(static_cast<Soldier>(kind), {})); }

}  // namespace

void FillUnitRegistry() {
  drask::UnitRegistry& registry = *drask::UnitRegistry::Instance();
  registry.SetUnits(UnitCategory::Hero, {static_cast<int>(HeroRows().size()), NameOf<&Lang::HeroName>,
                                         PortraitFrom<HeroLooks>, HeroTemplate});
  registry.SetUnits(UnitCategory::Drask, {kEnemyKinds, NameOf<&Lang::DraskName>, PortraitFrom<EnemyLooks>,
                                          [](int kind) -> const Template& { return EnemyTemplate(kind); }});
  registry.SetUnits(UnitCategory::Boss,
                    {kBosses, NameOf<&Lang::DraskBossName>, PortraitFrom<BossLooks>, BossTemplate});
  registry.SetUnits(UnitCategory::Monster, {kEncyclopediaMonsters, MonsterName,
                                            PortraitFrom<DungeonMonsterLooks>, DungeonMonsterTemplate});
  registry.SetUnits(
      UnitCategory::StageBoss,
      {static_cast<int>(StageBoss::Count), StageBossName, PortraitFrom<StageBossLooks>,
       [](int number) -> const Template& { return StageBossTemplate(static_cast<StageBoss>(number)); }});
  registry.SetUnits(
      UnitCategory::Summoned,
      {static_cast<int>(SummonedUnit::Count), SummonedName,
       [](int number) { return SummonedPortrait(static_cast<SummonedUnit>(number)); },
       [](int number) -> const Template& { return SummonedTemplate(static_cast<SummonedUnit>(number)); }});
  registry.SetUnits(UnitCategory::Soul,
                    {drask::kSouls, SoulName, [](int soul) { return SoulPortrait(soul, /*isSuper=*/false); },
                     [](int soul) -> const Template& { return SoulTemplate(soul, /*isSuper=*/false); }});
  registry.SetUnits(
      UnitCategory::SuperSoul,
      {drask::kSouls, SuperSoulName, [](int soul) { return SoulPortrait(soul, /*isSuper=*/true); },
       [](int soul) -> const Template& { return SoulTemplate(soul, /*isSuper=*/true); }});
  registry.SetUnits(UnitCategory::Tower,
                    {drask::kTowerKinds, NameOf<&Lang::TowerName>, TowerPortrait, TowerTemplate});
  // Only TownGuardTemplate has all five kinds of soldiers.
  registry.SetUnits(UnitCategory::Soldier, {kSoldierKinds, SoldierName, SoldierPortrait, TownGuardTemplate});
}

}  // namespace content
