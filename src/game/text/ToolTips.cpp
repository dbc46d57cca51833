#include "game/text/ToolTips.h"

#include "game/roster/Roster.h"
#include "game/text/Lang.h"

namespace drask {

void TooltipController::OnStart() {
  auto* control = object->Get<engine::Button>();
  if (!control) control = &object->Add<engine::Button>();
  const auto show = [this](bool on) {
    if (Tooltip) Tooltip->SetActive(on);
  };
  control->onPressBegin.Add(object, [=] { show(true); });
  control->onHover.Add(object, show);
  control->onPressEnd.Add(object, [=] { show(false); });
}

std::string ToolTipLang::BoldString2(std::string_view text) {
  return fmt::format("<color=#28984A>{}</color>", text);
}

void ToolTipLang::OnEnable() {
  const Lang& lang = Lang::Get();
  const auto write = [&](engine::Label* label, std::string_view heroes, int count, std::string_view stat,
                         int bonus) {
    if (!label) return;
    label->SetText(fmt::format("{} {} X {} : {} {} + {} %", lang.Stars7(), heroes,
                               BoldString2(std::to_string(count)), stat, lang.Buff(),
                               BoldString2(std::to_string(bonus))));
  };
  Roster& roster = Roster::Instance();
  write(Normal, lang.NormalHero(), roster.NumSevenNormal, lang.Health(), roster.NumSevenNormal);
  write(Unique, lang.UniqueHero(), roster.NumSevenUnique, lang.Armor(), roster.NumSevenUnique);
  write(Legendary, lang.LegendaryHero(), roster.NumSevenLegendary, lang.AttackDamage(),
        roster.NumSevenLegendary);
  write(Mythic, lang.MythicHero(), roster.NumSevenMythic, lang.ItemOptionNameNew(15),
        roster.NumSevenMythic * 10);
}

}  // namespace drask
