#include "content/panels/PartyKit.h"

#include "content/panels/Captions.h"
#include "content/panels/CardKit.h"
#include "content/panels/DetailPanels.h"
#include "game/roster/LevelUps.h"
#include "game/roster/PartyPanel.h"
#include "game/roster/SetHeroDetail.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

PartyRow& BuildPartyRow(Object& parent, const engine::Placement& placement, PartyPanel& panel) {
  Object& container = kit::Group(parent, "Party", placement);
  auto& row = container.Add<PartyRow>();
  row.panel = panel;
  row.party = panel.party;
  for (int slot = 0; slot < panel.party->slotCount; ++slot)
    row.cards.push_back(&BuildSlotCard(kit::Group(
        container, fmt::format("Entry{}", slot),
        place::Box(kPartyStep * static_cast<float>(slot), 0, kPartyCardSize.x, kPartyCardSize.y))));
  return row;
}

PartyPanel& BuildPartyPanel(Object& canvas, const char* name, const Party& party) {
  constexpr float kTop = kit::kTitleHeight, kListWidth = 600;
  const kit::PanelParts parts = kit::Panel(canvas, name, {1070, 676}, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::SelectHero);
  Object& body = *parts.body;
  auto& panel = parts.root->Add<PartyPanel>();
  panel.closeBtn = parts.close;
  panel.party = &party;
  for (size_t i = 0; i < panel.deckButtons.size(); ++i) {
    panel.deckButtons[i] = &kit::TextButton(
        body, fmt::format("Deck{}", i), place::Box(20, kTop + 32 * static_cast<float>(i), 52, 30),
        std::string(1, static_cast<char>('A' + i)), kit::ButtonColour::Quiet);
    panel.deckButtons[i]->isTab = true;
  }
  panel.advice =
      &kit::Text(body, "Advice", place::Box(84, kTop - 28, 530, 24), "", text_size::Small, Align::Left)
           .Outlined();
  Translated(*panel.advice, TextRef{"ChoosePlace"});
  const float width = static_cast<float>(party.slotCount) * kPartyStep;
  panel.row = &BuildPartyRow(body, place::Box(84, kTop, width, kPartyCardSize.y), panel);
  panel.heroes = &BuildCardList(body, "HeroList", place::Box(20, kTop + 104, kListWidth, 494), {},
                                {.columns = 7, .card = {78, 90 + kNameLineHeight}, .gap = {5, 6}});
  panel.heroes->makeCard = [](Object& cell) { BuildNamedCard(cell); };
  const auto details = BuildHeroDetail(body, place::Box(626, kTop, kDetailSize.x, 598));
  details.close.object->SetActive(false);  // the panel has its own close button
  details.detail.party = &party;
  panel.heroDetail = &details.detail;
  panel.tenLevelButton = details.tenLevelButton;
  LevelUps& levelUps = LevelUps::Instance();
  (&party == &kTownParty ? levelUps.HeroLevelup10BtnTd : levelUps.HeroLevelup10BtnDg) =
      details.tenLevelButton;
  return panel;
}

}  // namespace drask
