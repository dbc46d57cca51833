#include "game/roster/ToolTipLang.h"

#include "game/core/Roster.h"
#include "game/text/Lang.h"

namespace drask {

std::string ToolTipLang::BoldString2(std::string_view text) {
  return fmt::format("<color=#28984A>{}</color>", text);
}

void ToolTipLang::OnEnable() {
  const Lang& lang = Lang::Get();
  const auto showLine = [&](engine::Label* label, std::string_view heroKind, int count, std::string_view stat,
                            int bonus) {
    if (!label) return;
    label->SetText(fmt::format("{} {} X {} : {} {} + {} %", lang.Stars7(), heroKind,
                               BoldString2(std::to_string(count)), stat, lang.Buff(),
                               BoldString2(std::to_string(bonus))));
  };
  Roster& roster = Roster::Instance();
  showLine(Normal, lang.NormalHero(), roster.NumSevenNormal, lang.Health(), roster.NumSevenNormal);
  showLine(Unique, lang.UniqueHero(), roster.NumSevenUnique, lang.Armor(), roster.NumSevenUnique);
  showLine(Legendary, lang.LegendaryHero(), roster.NumSevenLegendary, lang.AttackDamage(),
           roster.NumSevenLegendary);
  // Item option 15 is critical damage.
  showLine(Mythic, lang.MythicHero(), roster.NumSevenMythic, lang.ItemOptionNameNew(15),
           roster.NumSevenMythic * 10);
}

}  // namespace drask
