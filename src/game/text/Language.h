// Writes the current language into the labels of the fixed panels: the main screen at its start and after a
// switch, every other panel when it opens. Who builds a panel hands its labels over:
// Language::Instance()->VaultTip1 = &label.
#pragma once

#include "engine/ui/Label.h"
#include "game/text/Lang.h"
#include "game/ui/FieldList.h"

namespace drask {

class Language : public engine::Component, public FieldList {
 public:
  static Language* Instance() { return engine::World::Single<Language>("Language"); }

#define LABEL(name, text) Field<engine::Label> name{this, #name};
#include "game/text/PanelLabels.inc"

  // On the panels of the town's buildings, by building; smithy and market show none.
  std::array<engine::Ref<engine::Label>, 10> BuildingNames;
  std::vector<engine::Ref<engine::Label>> DgFloors;

  void UpdateLanguage();
  void UpdateStatPanel();
  void UpdateMarketPanel();
  void UpdateOptionPanel();
  void UpdateDgPanel();
#define PANEL(updater) \
  void updater() { Write(#updater); }
#define LABEL(name, text)
#include "game/text/PanelLabels.inc"
  void UpdateEarnSoulInfoPanelCommon() { UpdateEarnSoulInfoPanel(); }

  void OnStart() override { UpdateLanguage(); }

 private:
  void Write(std::string_view panel);

  bool isInitMarket = false;  // the market keeps the language it was first opened in
};

}  // namespace drask
