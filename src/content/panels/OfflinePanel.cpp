// The panel shows what the mine has earned while the player was away. It offers three times the mithril for
// watching an advertisement.
#include "game/town/OfflinePanel.h"

#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void BuildOfflinePanel(Object& canvas) {
  OfflinePanel& ui = OfflinePanel::Instance();
  const kit::PanelParts parts =
      kit::Panel(canvas, "OfflineIncome", {600, 400}, " ");  // placeholder for the title
  Object& body = *parts.body;
  parts.close->object->SetActive(false);
  Translated(*parts.title, &Lang::OfflineRewardTitle);
  ui.GetOfflineRewardPanel = parts.root;

  const auto buildAmount = [&](const char* name, float y, Picture picture, Colour colour,
                               Label*& text) -> Object& {
    Object& row = kit::SunkenBox(body, place::At(place::Top, {0, y}, {420, 66}));
    kit::Icon(row, "Icon", place::At(place::Left, {22, 0}, {44, 44}), picture, colour);
    text = &kit::Text(row, name, place::Fill(80, 6, 26, 6), "0", text_size::Title, Align::Right).Outlined(2);
    return row;
  };
  Label *mithril = nullptr, *gems = nullptr;
  buildAmount("Mithril", -58, "crystal-shine", Colour(0x8fd4f5), mithril);
  ui.OfflineGem = buildAmount("Gems", -134, "cut-diamond", Colour(0xff8fc4), gems);
  ui.rewardAmount = mithril;
  ui.rewardAmountGem = gems;
  Translated(kit::Text(body, "Tip", place::At(place::Bottom, {0, 116}, {540, 62}), "", text_size::Small,
                       Align::Middle, kit::palette::Muted)
                 .ExpectSeveralLines(),
             &Lang::OfflineTip);

  const auto buttonPlacement = [](float x) {
    return Placement{place::Bottom, place::Bottom, /*pivot=*/place::Bottom, {x, 28}, {250, 70}};
  };
  ui.OfflineCollectBtn = Translated(
      kit::TextButton(body, "Collect", buttonPlacement(-138), "", kit::ButtonColour::Go, 24), &Lang::Claim);
  ui.OfflineAdBtn =
      kit::IconTextButton(body, "Triple", buttonPlacement(138), "clapperboard", "", kit::ButtonColour::Buy);
  SetEscapeButton(parts, *ui.OfflineCollectBtn);
  ui.reward3Amount = kit::LabelOf(*ui.OfflineAdBtn);
}

}  // namespace drask
