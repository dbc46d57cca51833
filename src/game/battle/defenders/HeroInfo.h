// Identifies a unit of the player by its index, which the roster and the damage statistics use, and holds its
// level and stars.
#pragma once

#include "engine/object/Object.h"
#include "game/core/SharedList.h"

namespace drask {

class HeroInfo : public engine::Component {
 public:
  HeroInfo() = default;
  explicit HeroInfo(int heroIdx, int heroType = 0) : m_heroIdx(heroIdx), m_heroType(heroType) {}

  int m_heroIdx = 0;  // 0 … 99: a hero; 200 … 222: a soldier, summoned unit, soul or guardian statue
  std::string m_heroName;
  int m_heroType = 0;     // 0 tanker, 1 archer, 2 mage
  bool m_isHave = false;  // the player owns the unit
  int m_level = 0;
  int m_star = 0;
  int m_rareness = 0;  // 0 normal, 1 unique, 2 legendary, 3 mythic
  int m_mode = 0;      // copied from the save record, but without effect
  // Shared with the save record. m_placedIdx: the unit's slot in each deck, or -1.
  SharedList<int> m_items, m_skills, m_placedIdx;

  // Whether the unit has the skill that makes most enemies ignore it.
  bool HasShadowGuard() const;

  // Gives the figure the glow of its stars.
  void OnEnable() override;
  static void ShowStarGlow(engine::Object& figure, int rareness, int star);
};

}  // namespace drask
