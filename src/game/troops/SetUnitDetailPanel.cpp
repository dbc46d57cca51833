#include "game/troops/SetUnitDetailPanel.h"

#include "engine/object/Show.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

struct SoldierKind {
  Tag tag;
  TextRef name;
  const char* picture;
};
const std::array kSoldierKinds{SoldierKind{UnitNames::TAG_SPEARMAN, &Lang::Spearman, "spears"},
                               SoldierKind{UnitNames::TAG_SHIELDMAN, &Lang::Shieldman, "checked-shield"},
                               SoldierKind{UnitNames::TAG_CAVALRY, &Lang::Cavalry, "cavalry"},
                               SoldierKind{UnitNames::TAG_ARCHER, &Lang::Archer, "bow-arrow"},
                               SoldierKind{UnitNames::TAG_MAGE, &Lang::Mage, "wizard-staff"}};

void Fill(const SetUnitDetailPanel::Row& row, const SoldierKind& kind, StatController& stat) {
  stat.statControllerUpdate();
  row.picture->SetSprite(kind.picture);
  row.kind->SetText(kind.name());
  const auto* attack = stat.object->Get<Attack>();  // better arrows raise an archer's damage
  row.values[0]->SetText(fmt::format("{:.0f}", stat.finalDamage * (attack ? attack->arrowFactor : 1)));
  row.values[1]->SetText(fmt::format("{:.2f}", stat.finalAttackSpeed));
  row.values[2]->SetText(std::to_string(stat.finalHp));
  row.values[3]->SetText(fmt::format("{:.2f}", stat.finalArmor));
}

}  // namespace

void SetUnitDetailPanel::SetUnitDetailItems() {
  std::array<bool, kSoldierKinds.size()> isShown{};
  size_t shownRows = 0;
  const FieldUnits& field = FieldUnits::Instance();
  for (const Ref<Object>& container : {field.TroopContainer, field.CastleTroopContainer})
    for (Object* soldier : container ? container->Children() : std::vector<Object*>()) {
      const auto kind = std::ranges::find(kSoldierKinds, soldier->tag, &SoldierKind::tag);
      auto* stat = soldier->Get<StatController>();
      if (kind == kSoldierKinds.end() || !stat || std::exchange(isShown[kind - kSoldierKinds.begin()], true))
        continue;
      Fill(rows[shownRows++], *kind, *stat);
    }
  for (size_t i = 0; i < rows.size(); ++i) Show(rows[i].row, i < shownRows);
  Widget& panel = Widget::Of(*object);
  panel.SetSize({panel.GetPlacement().size.x, headerHeight + rowHeight * static_cast<float>(shownRows)});
}

}  // namespace drask
