// A window inside the game that the player opens and closes. PanelStack knows the open ones: Escape and the
// close button go back one step, and only with no panel open does Escape ask to quit.
//
// A panel counts as open while its object is active, even if `Open` wasn't called.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

class Panel : public engine::Component {
 public:
  // Set by the scene; a panel has one of the two, or none.
  engine::Button* closeBtn = nullptr;  // closes it
  engine::Button* backBtn = nullptr;   // closes it with an action: takes the reward, refuses the offer

  void Open();  // in front of all other panels with the same parent
  void Close();
  bool IsOpen() const;

  // Updates everything that the panel shows. Runs when the panel opens, and in its next OnFrame after a
  // signal that it follows. Every panel follows a change of language.
  virtual void Refresh() {}
  // Called by Escape and the close button. Presses `backBtn`, or closes the panel if there is none.
  virtual void Back();

  // A panel that overrides one of these functions also calls Panel's own.
  void OnCreate() override;
  void OnEnable() override;
  void OnFrame() override;
  void OnDisable() override;

 protected:
  // Refreshes the panel after each call of the signal: RefreshAfter(GameSignals::Instance().itemsChanged).
  template <class... Args>
  void RefreshAfter(engine::Signal<Args...>& signal) {
    signal.Add(object, [this](Args...) { mustRefresh_ = true; });
  }

 private:
  bool mustRefresh_ = false;
};

// A panel for which Escape calls `onBack` instead of closing it.
class PanelWithBackAction : public Panel {
 public:
  std::function<void()> onBack;
  void Back() override {
    if (onBack) onBack();
  }
};

// All panels of the scene, and the open ones in the order in which they were opened.
class PanelStack : public engine::Component {
 public:
  static PanelStack* Instance() { return engine::World::Single<PanelStack>("PanelStack"); }

  engine::Signal<const Panel&, bool> onOpenedOrClosed;  // a panel was opened (true) or closed

  bool Back();  // one step; false when nothing is open
  Panel* Top();
  // The question whether to quit, which is no panel. While it is shown, Escape quits and closes no panel. So
  // panels that open by themselves first wait until the question is gone.
  engine::Ref<engine::Object> quitQuestion;
  bool IsQuitAsked() const { return quitQuestion && quitQuestion->IsActive(); }
  static engine::Routine WaitUntilQuitQuestionCloses();
  bool IsAnythingOpen() { return Top() || IsQuitAsked(); }
  void CloseAll();
  std::vector<engine::Ref<Panel>> CloseAndList();  // closes all and returns them, the top one last
  static void Reopen(const std::vector<engine::Ref<Panel>>& panels);
  template <class T>
  T* Find() {
    for (const engine::Ref<Panel>& panel : panels_)
      if (auto* found = dynamic_cast<T*>(panel.Get())) return found;
    return nullptr;
  }

 private:
  friend class Panel;
  std::vector<engine::Ref<Panel>> panels_;
  std::vector<engine::Ref<Panel>> openPanels_;
};

// The scene's panel of a class: PanelOf<BagPanel>()->Open(). Null in a game without panels.
template <class T>
T* PanelOf() {
  return PanelStack::Instance()->Find<T>();
}

}  // namespace drask
