// All guardian stones by kind and grade. Stones that no hero wears can be sold, and ten equal ones can be
// fused into one of the next grade.
#pragma once

#include "engine/ui/Slider.h"
#include "game/core/Price.h"
#include "game/items/GuardianStones.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class StonePanel : public Panel {
 public:
  struct Cell {
    Card* card = nullptr;           // its text: how many stones no hero wears
    engine::Slider* bar = nullptr;  // the same number, as a fraction of the ten that a fusion needs
  };

  // Set by the builder.
  std::array<std::array<Cell, kStoneGrades>, kStoneKinds> cells;
  Card* stone = nullptr;
  // `option` is the bonus that the stone gives to its hero, `value` the bonus's size; `heroes` names the
  // heroes who wear such a stone.
  engine::Label *option = nullptr, *value = nullptr, *totalCount = nullptr, *unwornCount = nullptr,
                *heroes = nullptr, *heroesTitle = nullptr;
  engine::Button *upgrade = nullptr, *sell = nullptr;  // `upgrade` fuses ten stones
  engine::Object* effect = nullptr;                    // shown over the new stone

  void UpdateStoneDetail(int stoneClass, int rareness);
  Price FusionPrice() const;
  bool CanFuse() const { return CanFuseStones(kind_, grade_); }

  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;

 private:
  void Fuse();
  engine::Routine DespawnEffect();  // hides the effect after a second

  int kind_ = 0, grade_ = 0;
};

}  // namespace drask
