#include "game/ui/BuyPanel.h"

#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void BuildBuyPanel(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "Purchase", {600, 330}, " ");  // placeholder for the title
  Translated(*parts.title, &Lang::Store);
  auto& panel = parts.root->Add<BuyPanel>();
  panel.closeBtn = parts.close;
  Object& body = *parts.body;
  panel.BuyContents = &kit::Text(body, "Question", place::Box(36, 60, 528, 150), "", text_size::Normal + 4)
                           .ExpectSeveralLines();
  const auto button = [&](const char* name, float x, kit::ButtonColour buttonColour,
                          TranslatedText::Text text) {
    return &Translated(
        kit::TextButton(body, name,
                        {place::Bottom, place::Bottom, /*pivot=*/place::Bottom, {x, 26}, {210, 64}}, "",
                        buttonColour, 24),
        std::move(text));
  };
  panel.BuyDenyBtn = button("Deny", -122, kit::ButtonColour::Stop, &Lang::Cancel);
  panel.BuyAcceptBtn = button("Accept", 122, kit::ButtonColour::Buy, &Lang::Accept);
}

}  // namespace drask
