// The soldiers' figures. Each wears a head, a body, a weapon, a shield and a mount by number: the higher the
// number, the finer the piece.
#pragma once

#include "engine/look/Figure.h"
#include "game/troops/ShapeData.h"

namespace content {

enum class SoldierKind : uint8_t { Spearman, Shieldman, Cavalry, Archer, Mage };

class SoldierGear : public drask::ShapeData {
 public:
  explicit SoldierGear(SoldierKind kind) : kind_(kind) {}

 protected:
  void Dress() override;

 private:
  friend SoldierGear& BuildSoldier(engine::Object& soldier, SoldierKind kind);
  SoldierKind kind_;
  std::array<engine::FigurePart*, drask::kTroopParts> parts_{};
};

// Puts the figure on a soldier's object, in its first gear.
SoldierGear& BuildSoldier(engine::Object& soldier, SoldierKind kind);

}  // namespace content
