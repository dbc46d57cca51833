#include "game/ui/Panel.h"

#include "game/core/GameSignals.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

void Panel::Open() {
  if (Object* parent = object->Parent()) object->SetSiblingIndex(static_cast<int>(parent->ChildCount()));
  if (IsOpen()) Refresh();
  else object->SetActive(true);
}

void Panel::Close() { object->SetActive(false); }

void Panel::Back() { backBtn ? backBtn->Click() : Close(); }

bool Panel::IsOpen() const { return object->IsActive(); }

void Panel::OnCreate() {
  PanelStack::Instance()->panels_.push_back(Ref<Panel>(this));
  RefreshAfter(GameSignals::Instance().languageChanged);
  if (closeBtn)
    closeBtn->Bind([this] {
      SoundManager::Instance()->SPlayUI();
      Back();
    });
}

void Panel::OnEnable() {
  mustRefresh_ = false;
  PanelStack::Instance()->openPanels_.push_back(Ref<Panel>(this));
  Refresh();
  PanelStack::Instance()->onOpenedOrClosed.Call(*this, true);
}

void Panel::OnFrame() {
  if (std::exchange(mustRefresh_, false)) Refresh();
}

void Panel::OnDisable() {
  PanelStack* stack = PanelStack::Instance();
  if (!stack) return;  // the game ends
  std::erase_if(stack->openPanels_,
                [this](const Ref<Panel>& panel) { return !panel || panel.Get() == this; });
  stack->onOpenedOrClosed.Call(*this, false);
}

Panel* PanelStack::Top() {
  std::erase_if(openPanels_, [](const Ref<Panel>& panel) { return !panel; });
  return openPanels_.empty() ? nullptr : openPanels_.back().Get();
}

bool PanelStack::Back() {
  Panel* top = Top();
  if (top) top->Back();
  return top != nullptr;
}

Routine PanelStack::WaitUntilQuitQuestionCloses() {
  while (Instance()->IsQuitAsked()) co_await NextFrame();
}

std::vector<Ref<Panel>> PanelStack::CloseAndList() {
  const std::vector<Ref<Panel>> panels = openPanels_;
  CloseAll();
  return panels;
}

void PanelStack::Reopen(const std::vector<Ref<Panel>>& panels) {
  for (const Ref<Panel>& panel : panels)
    if (panel) panel->Open();
}

void PanelStack::CloseAll() {
  while (Panel* top = Top()) top->Close();
}

}  // namespace drask
