// The damage numbers that rise over struck units and over the castle.
#pragma once

#include "engine/object/Object.h"

namespace drask {

// The kind of damage, which sets a number's colour and size. "True" damage ignores armor.
enum class NumberStyle { OnEnemy, TrueOnAlly, OnAlly, OnBoss, Critical, OnCastle };

class CombatText : public engine::Component {
 public:
  static CombatText* Instance();

  struct Number {
    std::string text;
    glm::vec3 position{0};
    NumberStyle style{};
    double startTime = 0;  // game seconds
    float sideOffset = 0;  // -1 to 1, so that numbers of many hits at one place stay readable
  };
  static constexpr float kLifeSeconds = 0.9f;  // game seconds
  static constexpr size_t kMaxNumbers = 60;    // beyond them, the oldest are removed

  // Does nothing if the player has switched the numbers off.
  void Show(NumberStyle style, const glm::vec3& position, uint64_t amount);
  const std::deque<Number>& Numbers() const { return numbers_; }
  void Clear() { numbers_.clear(); }

  void OnFrame() override;

 private:
  std::deque<Number> numbers_;
  float lastSideOffset_ = 0;
};

}  // namespace drask
