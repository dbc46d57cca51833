// The tutorial's two tips: a modal one, which blocks all clicks except the one that it asks for, and one
// that only points at things.
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "engine/ui/Pulse.h"
#include "game/intro/DialogManager.h"
#include "game/intro/TutoSelectHeroPanelBase.h"
#include "game/intro/TutorialManager.h"
#include "game/skills/SkillAiming.h"

namespace drask {

using namespace engine;

namespace {

LessonTip& BuildLessonTip(Object& canvas, const char* name, bool isModal) {
  Object& container = kit::Group(canvas, name, place::Fill());
  container.SetActive(false);
  auto& tip = canvas.AddChild(std::string(name) + "Guide").Add<LessonTip>();
  tip.container = &container;
  if (isModal) {
    // Escape cancels the aiming of a skill, continues a tip that accepts a press anywhere, or closes the
    // panel behind it. In the last case, the tip is shown again once the object that it points at is visible.
    container.Add<PanelWithBackAction>().onBack = [&container, &tip] {
      if (SkillAiming::Instance()->Cancel()) return;
      if (tip.anywhereButton->object->IsActive()) return tip.anywhereButton->Click();
      container.SetActive(false);
      if (!PanelStack::Instance()->Back()) container.SetActive(true);
    };
    // LessonTip later moves the shades to the four sides of the thing that it points at.
    for (Object*& shade : tip.shades) {
      shade = &kit::Group(container, "Shade", place::Fill());
      shade->Add<Image>(BoxStyle{Colour(0x120c1c, 0.6f), Colour(0x120c1c, 0.6f)});
    }
    Object& anywhere = kit::Group(container, "Anywhere", place::Fill());
    anywhere.Add<Image>(BoxStyle{Colour(0xffffff, 0), Colour(0xffffff, 0)});
    tip.anywhereButton = &anywhere.Add<Button>();
  }
  // The modal tip's ring is also a button. Tests and the playtest press it by its name, to follow the
  // tutorial.
  tip.ring = &kit::Group(container, isModal ? "Follow" : "Ring", place::Fill());
  auto& ring =
      tip.ring->Add<Image>(BoxStyle{Colour(0xffffff, 0), Colour(0xffffff, 0), 13, 4, kit::palette::Gold});
  tip.bubble = &kit::Group(container, "Bubble", place::Fill());
  auto& bubble = tip.bubble->Add<Image>(BoxStyle{kit::palette::Cream, Colour(0xe8d8b8), /*corner=*/18,
                                                 /*border=*/3, kit::palette::Frame, /*shadow=*/8});
  tip.text =
      &kit::Text(*tip.bubble, "Text", place::Fill(18, 14, 18, 14), "", 23, Align::Middle, kit::palette::Ink)
           .ExpectSeveralLines();
  tip.hand = &kit::Group(container, "Hand", place::Fill());
  kit::Icon(*tip.hand, "Icon", place::Fill(), "pointing", kit::palette::Gold).object->Add<Pulse>(0.16f);
  if (isModal) {
    tip.targetButton = &tip.ring->Add<Button>();
    tip.bubbleButton = &tip.bubble->Add<Button>();
  } else {
    ring.Untouchable();
    bubble.Untouchable();
  }
  return tip;
}

}  // namespace

void BuildLessons(Object& root) {
  Object& canvas = *root.FindChild("Guide");
  auto& lessons = canvas.Add<TutorialManager>();
  lessons.TutorialCanvasNoMask = &BuildLessonTip(canvas, "Tip", /*isModal=*/false);
  BuildFirstHeroPanel(canvas);
  lessons.TutoHeroSelectPanel = canvas.GetInChildren<TutoSelectHeroPanelBase>();
  lessons.TutorialCanvas = &BuildLessonTip(canvas, "MaskedTip", /*isModal=*/true);
  // Dialogues are drawn in front of the tips.
  DialogManager::Instance()->DialoguePanel->SetSiblingIndex(static_cast<int>(canvas.ChildCount()));
}

}  // namespace drask
