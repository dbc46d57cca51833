#include "game/text/Language.h"

#include "engine/ui/Kit.h"
#include "game/ui/UIManager.h"

namespace drask {
namespace {

struct Row {
  std::string_view panel;  // set where a panel's labels begin
  Field<engine::Label> Language::*label = nullptr;
  std::string (*text)(const Lang& lang) = nullptr;
};

constexpr Row kRows[] = {
#define PANEL(updater) Row{.panel = #updater},
#define GROUP(name) Row{.panel = #name},
#define LABEL(name, text) Row{{}, &Language::name, [](const Lang& lang) -> std::string { return text; }},
#define AGAIN(name, text) LABEL(name, text)
#include "game/text/PanelLabels.inc"
};

void Say(engine::Label* label, std::string_view text) {
  if (label) label->SetText(text);
}

void SayOn(engine::Button* button, std::string_view text) {
  if (button) Say(engine::kit::LabelOf(*button), text);
}

}  // namespace

void Language::Write(std::string_view panel) {
  const Lang& lang = Lang::Get();
  const Row* row = std::ranges::find(kRows, panel, &Row::panel);
  for (++row; row != std::end(kRows) && row->label; ++row) {
    Say(this->*row->label, row->text(lang));
  }
}

void Language::UpdateLanguage() {
  const Lang& lang = Lang::Get();
  Write("MainScreen");
  for (int i = 0; i < static_cast<int>(BuildingNames.size()); i++)
    Say(BuildingNames[i], lang.BuildingName(i));
  const UIManager* ui = UIManager::Instance();
  if (ui->LanguageFlag) ui->LanguageFlag->SetSprite(ui->LangThumnails[static_cast<size_t>(lang.Id())]);
}

void Language::UpdateOptionPanel() {
  const Lang& lang = Lang::Get();
  const UIManager* ui = UIManager::Instance();
  Write("OptionPanel");
  Say(ui->OptionTitle, lang.OptionTitle());
  Say(ui->RestoreTip, lang.RestoreTooltip());
  Say(ui->RestoreTip2, lang.RestoreTooltip2());
  Say(ui->SaveBtnText, lang.Save());
  Say(ui->AutosaveText, lang.AutoSave());
  SayOn(ui->GraphicsBtn, lang.Graphics());
  SayOn(ui->CoinEffBtn, lang.CombatEffect());
  SayOn(ui->HealthGaugeBtn, lang.HealthGauge());
  SayOn(ui->DamageDisplayBtn, lang.DamageDisplay());
  for (size_t id = 0; id < ui->LanguageBtns.size(); id++) {
    if (ui->LanguageBtns[id])
      ui->LanguageBtns[id]->object->SetActive(Lang::HasTexts(static_cast<LangId>(id)));
  }
}

void Language::UpdateStatPanel() { Write("StatPanel"); }

void Language::UpdateMarketPanel() {
  if (!std::exchange(isInitMarket, true)) Write("Market");
}

void Language::UpdateDgPanel() {
  Write("DungeonPanel");
  for (size_t i = 0; i < DgFloors.size(); i++) Say(DgFloors[i], fmt::format("{}F", i + 1));
}

}  // namespace drask
