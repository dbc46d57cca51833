// Fixed positions, limits and durations of the game, and the units' tags.
#pragma once

#include "game/core/UnitNames.h"

namespace drask {

class GameConstants : public UnitNames {
 public:
  static constexpr glm::vec3 castleFakePosition{0, 3, -25};  // where enemies walk to at the castle
  static constexpr glm::vec3 townCenterPos{0, 0, -52};       // where enemies walk to in town defense

  // Conquests and sieges are open from these levels of the front troop on.
  static constexpr int ConquerEntranceLevel = 50;
  static constexpr int SeigeEntranceLevel = 100;
  // Seconds. A longer absence is checked with the time from a web service.
  static constexpr int OFFLINE_MAX_TIME = 129600;
  static constexpr int MAX_HERO_STAR = 7, SEVEN_HERO_STAR = 7, SIX_HERO_STAR = 6;

  // Cameras at the reference aspect ratio.
  static constexpr float DefaultFov = 38.2f;
  static constexpr float DefaultHcSize = 5;       // orthographic size of BoxHall::camera
  static constexpr float DefaultRes = 1.777778f;  // width / height

  // Bonuses for watching an advertisement.
  static constexpr float BuffDuration = 900;  // seconds
  static constexpr float BuffDurationInv = 1.0f / 900;
  static constexpr float BonusAdDamage = 20, BonusAdMithril = 20;  // percent

  // Tags of the timers that set the counts of quick upgrades back to 0; see QuickPresses.h.
  static inline const engine::Tag CastleUpChkStr{"CastleUpChk"};
  static inline const engine::Tag CastleTrUpChkStr{"CastleTrUpChk"};
  static inline const engine::Tag FrontTrUpChk{"FrontTrUpChk"};
};

}  // namespace drask
