// What weapon, accessory and guardian stone add to a hero's stats, and what heroes add to the whole team's.
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/core/Inventory.h"
#include "game/items/ItemTables.h"
#include "game/roster/DeckTest.h"
#include "game/skills/SkillController.h"
#include "game/stats/SkillTable.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

class WornItemsTest : public DeckTest {
 protected:
  void SetUp() override {
    Begin();
    world->Build([&](engine::Object& root) {
      engine::Object& unit = root.AddChild("Hero");
      unit.tag = "TankerHero";
      unit.Add<HeroInfo>(7);
      unit.Add<Attack>();
      stat = &unit.Add<StatController>(UnitStats{.baseDamage = 100, .baseHp = 1000, .level = 1, .star = 1});
      items = &unit.Add<ItemHandler>();
    });
  }
  // Gives the hero an item: slot 0 is the weapon, 1 the accessory, 2 the stone.
  void Equip(int slot, ItemData item) {
    item.itemIdx = 50 + slot;
    (slot == 2 ? Inventory::Instance()->stoneDatas : Inventory::Instance()->itemDatas).push_back(item);
    roster->heroDatas[7].items[slot] = item.itemIdx;
    stat->statControllerUpdate();
  }

  StatController* stat = nullptr;
  ItemHandler* items = nullptr;
};

TEST_F(WornItemsTest, TheMeaningOfAnOptionTypeDependsOnSlotAndClass) {
  struct Row {
    int slot, itemClass;
    float ItemBonuses::*raised;
  };
  for (const Row& row : {Row{0, 0, &ItemBonuses::buildingDmgPercent},
                         Row{0, 1, &ItemBonuses::atkSpeedPercent}, Row{0, 150, &ItemBonuses::hpPerHit},
                         Row{1, 0, &ItemBonuses::expPerHit}, Row{2, 1, &ItemBonuses::hpPerHit}}) {
    Inventory::Instance()->itemDatas.clear();
    Inventory::Instance()->stoneDatas.clear();
    roster->heroDatas[7].items = {-1, -1, -1};
    Equip(row.slot, {.itemClass = row.itemClass,
                     .optionTypes = {3, -1, 3},
                     .optionValues = {5, 99, 1},
                     .optionBonusValues = {2, 0, 0}});
    EXPECT_EQ(items->*row.raised, 8) << "slot " << row.slot << ", class " << row.itemClass;
  }
}

TEST_F(WornItemsTest, EveryOptionRaisesWhatItsNameSays) {
  levels->userLevel = 0;  // or mithril would grow by more
  static_cast<UnitStats&>(*stat) = {.baseDamage = 200,
                                    .baseAp = 200,
                                    .baseHp = 200,
                                    .baseMoveSpeed = 5,
                                    .baseAttackSpeed = 2,
                                    .baseArmor = 200,
                                    .level = 1,
                                    .star = 1};
  stat->statControllerUpdate();
  const Attack& attack = *stat->object->Get<Attack>();
  const auto of = [](const auto& owner, auto member) {
    return [&owner, member] { return static_cast<float>(owner.*member); };
  };
  struct Row {
    std::function<float()> value;
    float growth;  // by 10 points or percent
    float before = value();
  };
  using U = UnitStats;
  const Row rows[] = {
      {of(*stat, &U::finalDamage), 10},
      {of(*stat, &U::criticalProbability), 10},
      {of(*stat, &U::finalAttackSpeed), 0.2f},
      {of(attack, &Attack::hitHpItem), 10},
      {of(*stat, &U::finalAp), 10},
      {of(*stat, &U::finalAttackRange), 0.5f},
      {of(*stat, &U::healEfficiency), 10},
      {of(*items, &ItemBonuses::costDownPercent), 10},
      {of(*items, &ItemBonuses::coolDownPercent), 10},
      {of(attack, &Attack::hitMithril), 10},
      {of(attack, &Attack::hitExp), 10},
      {of(*stat, &U::finalHp), 10},
      {of(*stat, &U::finalArmor), 10},
      {of(*stat, &U::finalMoveSpeed), 0.5f},
      {of(*stat, &U::finalDamage), 20},
      {of(*stat, &U::criticalCoefficent), 0.1f},
      {of(*stat, &U::finalHp), 20},
      {of(*stat, &U::finalArmor), 20},
      {of(*stat, &U::itemDamageReduction), 10},
      {of(*stat, &U::finalAp), 20},
      {of(*stat, &U::itemBonusSpellDamage), 10},
      {of(*stat, &U::itemRdOffset), 10},
  };
  static_assert(std::size(rows) == kOptionKinds, "A new option needs a row here.");
  for (int option = 0; option < kOptionKinds; option++) {
    Inventory::Instance()->itemDatas.clear();
    Equip(0, {.itemClass = 100, .optionTypes = {option}, .optionValues = {10}});
    EXPECT_NEAR(rows[option].value() - rows[option].before, rows[option].growth, 1e-3f)
        << Lang::Get().ItemOptionNameNew(option);
  }
}

TEST_F(WornItemsTest, AnOldWeaponHitsItsKindOfEnemyHarder) {
  struct Row {
    int itemClass, option;
    engine::Tag strongAgainst;
  };
  const Row rows[] = {{0, 2, UnitNames::TAG_BOSS_ENEMY}, {0, 3, UnitNames::TAG_BUILDING_ENEMY},
                      {1, 6, UnitNames::TAG_FLY_ENEMY},  {1, 7, UnitNames::TAG_ENEMY},
                      {2, 1, UnitNames::TAG_BOSS_ENEMY}, {2, 7, UnitNames::TAG_FLY_ENEMY},
                      {2, 8, UnitNames::TAG_ENEMY}};
  engine::Object& enemy = world->Root().AddChild("Enemy");
  for (const Row& row : rows) {
    Inventory::Instance()->itemDatas.clear();
    Equip(0, {.itemClass = row.itemClass, .optionTypes = {row.option}, .optionValues = {50}});
    for (const Row& other : rows) {
      enemy.tag = other.strongAgainst;
      EXPECT_EQ(stat->object->Get<Attack>()->SetDamage(enemy).damage,
                other.strongAgainst == row.strongAgainst ? 150 : 100)
          << "class " << row.itemClass << ", option " << row.option << ", " << enemy.tag.Name();
    }
  }
}

TEST_F(WornItemsTest, PerHitBonusesOfItemsReachTheAttack) {
  levels->userLevel = 40;
  Equip(0, {.itemClass = 100,
            .rareness = 3,
            .optionTypes = {9, 3, 14},
            .optionValues = {10, 2.9f, 50},
            .optionBonusValues = {2, 0, 0}});
  const Attack& attack = *stat->object->Get<Attack>();
  EXPECT_EQ(attack.hitMithril, 52) << "the mithril bonus grows with the player's level";
  EXPECT_EQ(attack.hitHpItem, 2);
  EXPECT_EQ(stat->finalDamage, 150);
}

TEST_F(WornItemsTest, AnItemMissingFromTheInventoryKeepsItsBonus) {
  Equip(0, {.itemClass = 100, .optionTypes = {0}, .optionValues = {30}, .optionBonusValues = {0}});
  EXPECT_EQ(stat->finalDamage, 130);
  Inventory::Instance()->itemDatas.clear();
  stat->statControllerUpdate();
  EXPECT_EQ(stat->finalDamage, 130);
}

TEST_F(WornItemsTest, AHeroOnTheFieldStrengthensTheTeam) {
  constexpr int kAllDamageUp = 32, kTankerBonusHp = 67;
  levels->frontTroopLevel = 2;
  soldiers->SetSavedFrontTroop2(2);
  const auto& soldier = *soldiers->frontTroop[0][0]->Get<StatController>();
  roster->heroDatas.Items()[21].skills = {kAllDamageUp, kTankerBonusHp};
  roster->heroDatas.Items()[21].star = 3;
  arrangement->HeroPositionNum = 4;
  arrangement->UpdateHeroPlacement(21);
  EXPECT_FLOAT_EQ(soldier.AllDamageUpValue, SkillTable()[kAllDamageUp].values[2]);
  EXPECT_FLOAT_EQ(soldier.bonusHpPercent1, SkillTable()[kTankerBonusHp].values[2]);
  arrangement->UnarrangeHero();
  EXPECT_EQ(soldier.AllDamageUpValue, 0);
}

// A higher maximum heals the unit by the difference; a lower one limits its hit points to the new maximum.
TEST_F(WornItemsTest, HitPointsFollowTheirMaximum) {
  levels->frontTroopLevel = 2;
  soldiers->SetSavedFrontTroop2(2);
  auto& soldier = *soldiers->frontTroop[0][0]->Get<StatController>();
  soldier.statControllerUpdate();
  const uint64_t full = soldier.hpController->totalHp;
  ASSERT_EQ(full, 110u);
  soldier.hpController->currentHp = 50;
  soldier.bonusHpPercent1 = 100;
  soldier.statControllerUpdate();
  EXPECT_EQ(soldier.hpController->currentHp, 160u);
  soldier.bonusHpPercent1 = 0;
  soldier.statControllerUpdate();
  EXPECT_EQ(soldier.hpController->currentHp, full);
}

}  // namespace
}  // namespace drask
