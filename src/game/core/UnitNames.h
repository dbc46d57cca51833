// The units' tags and the parameters of their animators.
#pragma once

#include "engine/object/Tag.h"

namespace drask {

class UnitNames {
 public:
  static inline const engine::Tag TAG_ENEMY{"Enemy"};  // on the ground
  static inline const engine::Tag TAG_FLY_ENEMY{"FlyEnemy"};
  static inline const engine::Tag TAG_BOSS_ENEMY{"BossEnemy"};
  static inline const engine::Tag TAG_BUILDING_ENEMY{"EnemyBuilding"};
  static inline const engine::Tag TAG_SUMMONED{"Summoned"};
  static inline const engine::Tag TAG_ARCHER{"Archer"};  // a soldier on the castle wall, like the mage
  static inline const engine::Tag TAG_MAGE{"Mage"};
  static inline const engine::Tag TAG_CAVALRY{"Cavalry"};  // a soldier of the front troop, like the next two
  static inline const engine::Tag TAG_SPEARMAN{"Spearman"};
  static inline const engine::Tag TAG_SHIELDMAN{"Shieldman"};
  static inline const engine::Tag TAG_SUMMONED_WALL{"SummonedWall"};
  static inline const engine::Tag TAG_TANKER_HERO{"TankerHero"};  // a hero on the field
  static inline const engine::Tag TAG_CASTLE_HERO{"CastleHero"};  // a hero on the castle
  static inline const engine::Tag TAG_CASTLE{"Castle"};
  static inline const engine::Tag TAG_TOWER{"Tower"};
  static inline const engine::Tag TAG_DEAD{"DeadObject"};

  static inline const engine::Tag ANIM_IDLE{"Idle"};
  static inline const engine::Tag ANIM_MOVE{"Move"};  // on while walking
  static inline const engine::Tag ANIM_RUN{"Run"};
  // The player's units play B for a critical hit; enemies play A or B at random.
  static inline const engine::Tag ANIM_ATTACK_A{"AttackA"};
  static inline const engine::Tag ANIM_ATTACK_B{"AttackB"};
  static inline const engine::Tag ANIM_ATTACK_C{"AttackC"};
  static inline const engine::Tag ANIM_DIE{"Die"};  // on while dead
  static inline const engine::Tag ANIM_REVIVE{"Revive"};
  static inline const engine::Tag ANIM_CHEER{"Cheer"};
  static inline const engine::Tag ANIM_ATTACK_SPEED{"attackSpeed"};
  static inline const engine::Tag ANIM_CHANNELING{"Channeling"};  // on while the hero casts a long skill
  static inline const engine::Tag ANIM_SKILL{"Skill"};
  static inline const engine::Tag ANIM_INTRO{"Intro"};  // on while a raid boss makes its entrance
};

// Physics layers, for area queries.
constexpr int kPlayerUnitLayer = 11;
constexpr int kEnemyLayer = 13;
constexpr int kPlayerUnitMask = 1 << kPlayerUnitLayer;
constexpr int kEnemyMask = 1 << kEnemyLayer;

}  // namespace drask
