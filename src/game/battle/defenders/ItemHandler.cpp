#include "game/battle/defenders/ItemHandler.h"

#include "engine/storage/Log.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/blows/HealAttack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/Inventory.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"

namespace drask {
namespace {

using B = ItemBonuses;
using Option = float B::*;
using Options = std::span<const Option>;  // by option type

constexpr int kFirstClassWithSharedOptions = 100;  // stones use kSharedOptions, too

constexpr Option kSharedOptions[] = {
    &B::normalDmgBonus,   &B::criticalProb,      &B::atkSpeedPercent,   &B::hpPerHit,
    &B::penetrationBonus, &B::attackRangeBonus,  &B::healAmountPercent, &B::costDownPercent,
    &B::coolDownPercent,  &B::mithrilPerHit,     &B::expPerHit,         &B::hpBonus,
    &B::bonusArmor,       &B::moveSpeedPercent,  &B::normalDmgPercent,  &B::bonusCriticalDamage,
    &B::bonusHpPercent,   &B::bonusArmorPercent, &B::damageReduction,   &B::penetrationPercent,
    &B::bonusSpellDamage, &B::rdOffset,
};
constexpr Option kSword[] = {&B::normalDmgPercent,   &B::penetrationPercent, &B::bossDmgPercent,
                             &B::buildingDmgPercent, &B::mithrilPerHit,      &B::expPerHit,
                             &B::hpPerHit,           &B::coolDownPercent,    &B::moveSpeedPercent,
                             &B::atkSpeedPercent};
constexpr Option kBow[] = {&B::normalDmgPercent, &B::penetrationPercent, &B::bossDmgPercent,
                           &B::atkSpeedPercent,  &B::mithrilPerHit,      &B::expPerHit,
                           &B::flyDmgPercent,    &B::groundDmgPercent,   &B::castleHpPerHit,
                           &B::mpPerHit};
constexpr Option kStaff[] = {
    &B::normalDmgPercent, &B::bossDmgPercent,  &B::atkSpeedPercent, &B::mithrilPerHit,    &B::expPerHit,
    &B::coolDownPercent,  &B::costDownPercent, &B::flyDmgPercent,   &B::groundDmgPercent, &B::mpPerHit};
constexpr Option kHelm[] = {&B::bonusArmorPercent, &B::bonusHpPercent,  &B::mithrilPerHit,
                            &B::expPerHit,         &B::coolDownPercent, &B::hpPerHit};
constexpr Option kGlove[] = {&B::atkSpeedPercent, &B::mithrilPerHit, &B::expPerHit,
                             &B::coolDownPercent, &B::flyDmgPercent, &B::groundDmgPercent};
constexpr Option kRing[] = {&B::costDownPercent, &B::coolDownPercent, &B::mithrilPerHit,
                            &B::expPerHit,       &B::flyDmgPercent,   &B::mpPerHit};

// One of a hero's item slots, with the options of the item classes 0 to 2.
struct Slot {
  std::array<Options, 3> optionsByClass;
  bool isStone = false;
};
constexpr Slot kSlots[] = {{{kSword, kBow, kStaff}}, {{kHelm, kGlove, kRing}}, {{}, true}};

Options OptionsOf(const Slot& slot, int itemClass) {
  if (slot.isStone || itemClass >= kFirstClassWithSharedOptions) return kSharedOptions;
  if (itemClass < 0 || itemClass >= static_cast<int>(slot.optionsByClass.size())) return {};
  return slot.optionsByClass[itemClass];
}

void AddOptions(ItemBonuses& bonuses, const ItemData& item, Options options, int userLevel) {
  for (size_t i = 0; i < item.optionTypes.size(); i++) {
    const int type = item.optionTypes[i];
    if (type < 0 || type >= static_cast<int>(options.size())) continue;
    const Option option = options[type];
    bonuses.*option += item.optionValues[i] + item.optionBonusValues[i];
    // Mithril gains grow with the player's level.
    if (option == &B::mithrilPerHit)
      bonuses.*option += static_cast<float>(userLevel * (item.rareness + 1)) * 0.25f;
  }
}

}  // namespace

void ItemHandler::OnCreate() {
  stat_ = object->Get<StatController>();
  attack_ = object->Get<Attack>();
  healAttack_ = object->Get<HealAttack>();
  heroInfo_ = object->Get<HeroInfo>();
}

void ItemHandler::CalculateItemStat() {
  static_cast<ItemBonuses&>(*this) = {};
  if (!stat_ || !heroInfo_) return;
  const auto& heroes = Roster::Instance().heroDatas;
  if (heroInfo_->m_heroIdx < 0 || heroInfo_->m_heroIdx >= static_cast<int>(heroes.size())) return;

  const auto& wornItems = heroes[heroInfo_->m_heroIdx].items;
  const Inventory& inventory = *Inventory::Instance();
  const int userLevel = PlayerProgress::Instance().userLevel;
  for (size_t i = 0; i < std::size(kSlots) && i < wornItems.size(); i++) {
    if (wornItems[i] == -1) continue;
    const ItemData* item = inventory.Find(static_cast<int>(i), wornItems[i]);
    if (!item) {
      engine::Log("array idx is negative");
      return;  // without InitItemEffect: the hero's stats and attack keep the old bonuses
    }
    AddOptions(*this, *item, OptionsOf(kSlots[i], item->itemClass), userLevel);
  }
  InitItemEffect();
}

void ItemHandler::InitItemEffect() {
  using U = UnitStats;
  struct Copy {
    float U::*to;
    Option from;
  };
  static constexpr Copy kCopies[] = {
      {&U::itemNormalDmgPercent, &B::normalDmgPercent},
      {&U::itemBossDmgPercent, &B::bossDmgPercent},
      {&U::itemBuildingDmgPercent, &B::buildingDmgPercent},
      {&U::itemFlyDmgPercent, &B::flyDmgPercent},
      {&U::itemGroundDmgPercent, &B::groundDmgPercent},
      {&U::itemPenetrationPercent, &B::penetrationPercent},
      {&U::itemBonusArmorPercent, &B::bonusArmorPercent},
      {&U::itemBonusHpPercent, &B::bonusHpPercent},
      {&U::itemMoveSpeedPercent, &B::moveSpeedPercent},
      {&U::itemAtkSpeedPercent, &B::atkSpeedPercent},
      {&U::itemNormalDmg, &B::normalDmgBonus},
      {&U::itemCriticalProb, &B::criticalProb},
      {&U::itemPenetration, &B::penetrationBonus},
      {&U::itemAttackRange, &B::attackRangeBonus},
      {&U::itemHealAmountPercent, &B::healAmountPercent},
      {&U::itemBonusHp, &B::hpBonus},
      {&U::itemBonusArmor, &B::bonusArmor},
      {&U::itemBonusCriticalDamage, &B::bonusCriticalDamage},
      {&U::itemDamageReduction, &B::damageReduction},
      {&U::itemBonusSpellDamage, &B::bonusSpellDamage},
      {&U::itemRdOffset, &B::rdOffset},
  };
  for (const Copy& copy : kCopies) stat_->*copy.to = this->*copy.from;

  const int hp = SaturatingCast<int>(hpPerHit);
  const int castleHp = SaturatingCast<int>(std::ceil(castleHpPerHit));
  const int castleMp = SaturatingCast<int>(std::ceil(mpPerHit));
  if (attack_) {
    attack_->hitMithril = mithrilPerHit;
    attack_->hitExp = expPerHit;
    attack_->hitHpItem = hp;
    attack_->hitHpCastle = castleHp;
    attack_->hitMpCastleItem = castleMp;
  } else if (healAttack_) {
    healAttack_->hitMithril = mithrilPerHit;
    healAttack_->hitExp = expPerHit;
    healAttack_->hitHp = hp;
    healAttack_->hitHpCastle = castleHp;
    healAttack_->hitMpCastle = castleMp;
  }
}

}  // namespace drask
