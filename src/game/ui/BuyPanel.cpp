#include "game/ui/BuyPanel.h"

#include "engine/services/Services.h"
#include "game/core/ShowText.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

void BuyPanel::OnCreate() {
  Panel::OnCreate();
  if (BuyDenyBtn)
    BuyDenyBtn->Bind([this] {
      SoundManager::Instance()->SPlayUI();
      Back();  // as the close button does
    });
  World::Current().services->store.confirm = [panel = Ref<BuyPanel>(this)](const std::string& question,
                                                                           std::function<void(bool)> answer) {
    if (panel) panel->Ask(question, [answer = std::move(answer)] { answer(true); });
  };
}

void BuyPanel::Ask(std::string_view question, std::function<void()> onAccept) {
  ShowText(BuyContents, question);
  BuyAcceptBtn->Bind([this, onAccept = std::move(onAccept)] {
    SoundManager::Instance()->SPlayUI();
    Close();
    onAccept();
  });
  Open();
}

}  // namespace drask
