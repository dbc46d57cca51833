#include "game/troops/SetUnitDetailPanel.h"

#include "engine/object/Show.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"

namespace drask {

using namespace engine;

namespace {

struct Kind {
  Tag tag;
  Words name;
  const char* picture;
};
const std::array kKinds{Kind{UnitNames::TAG_SPEARMAN, &Lang::Spearman, "spears"},
                        Kind{UnitNames::TAG_SHIELDMAN, &Lang::Shieldman, "checked-shield"},
                        Kind{UnitNames::TAG_CAVALRY, &Lang::Cavalry, "cavalry"},
                        Kind{UnitNames::TAG_ARCHER, &Lang::Archer, "bow-arrow"},
                        Kind{UnitNames::TAG_MAGE, &Lang::Mage, "wizard-staff"}};

void Fill(const SetUnitDetailPanel::Row& row, const Kind& kind, StatController& stat) {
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
  std::array<bool, kKinds.size()> isShown{};
  size_t used = 0;
  const FieldUnits& field = FieldUnits::Instance();
  for (const Ref<Object>& troop : {field.TroopContainer, field.CastleTroopContainer})
    for (Object* soldier : troop ? troop->Children() : std::vector<Object*>()) {
      const auto kind = std::ranges::find(kKinds, soldier->tag, &Kind::tag);
      auto* stat = soldier->Get<StatController>();
      if (kind == kKinds.end() || !stat || std::exchange(isShown[kind - kKinds.begin()], true)) continue;
      Fill(rows[used++], *kind, *stat);
    }
  for (size_t i = 0; i < rows.size(); ++i) Show(rows[i].row, i < used);
  Widget& panel = Widget::Of(*object);
  panel.SetSize({panel.GetPlacement().size.x, headerHeight + rowHeight * static_cast<float>(used)});
}

}  // namespace drask
