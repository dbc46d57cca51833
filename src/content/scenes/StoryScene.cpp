// The story's interface: pictures that fill the screen, with a text box at the bottom. Used by the scene of
// the first start, and by the replay in the options.
#include "content/panels/Captions.h"
#include "content/scenes/Scenes.h"
#include "content/scenes/StoryPictures.h"
#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/intro/StoryHandler.h"
#include "game/intro/StoryReplay.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec3 kFarAway{2500, 0, 0};  // where the play scene has nothing
const Placement kNextButton = place::At(place::Right, {-20, 0}, {240, 78});
const Placement kSkipButton = place::At(place::TopRight, {-16, -16}, {170, 50});

struct StoryView {
  StoryPages& pages;
  Object& textBox;
};

StoryView BuildStoryView(Object& canvas) {
  Object& page = kit::Group(canvas, "StoryPage", place::Fill());
  page.Add<Image>();
  Button& tap = page.Add<Button>();
  // A strip along the lower edge of the screen, 268 units high.
  Object& shade = kit::Group(canvas, "BottomShade", {{0, 0}, {1, 0}, {0.5f, 0}, {0, 0}, {0, 268}});
  shade.Add<Image>(BoxStyle{.top = Colour(0x170f20, 0), .bottom = Colour(0x170f20, 0.96f)}).Untouchable();
  Object& textBox = kit::Group(canvas, "Sheet", place::At(place::Bottom, {0, 14}, {1240, 216}));
  textBox
      .Add<Image>(BoxStyle{Colour(0x2c2542, 0.88f), Colour(0x1d1830, 0.92f), /*corner=*/18, /*border=*/2,
                           kit::palette::Frame, /*shadow=*/10})
      .Untouchable();
  auto& pages = textBox.Add<StoryPages>();
  pages.tapArea = tap;
  pages.StoryText = kit::Text(textBox, "Text", place::Box(26, 20, 940, 190), "", 20, Align::Left)
                        // At the top, so that the lines stay in place while letters are added.
                        .Aligned(Align::Left, Align::Top)
                        .ExpectSeveralLines();
  pages.ContinueBtn = kit::TextButton(textBox, "ContinueStory", kNextButton, "", kit::ButtonColour::Go, 28);
  Hide(pages.ContinueBtn);
  return {pages, textBox};
}

void BuildSkipQuestion(Object& canvas, StoryHandler& story) {
  story.SkipStoryBtn = kit::TextButton(canvas, "SkipStory", kSkipButton, " ");
  const kit::PanelParts question = kit::Panel(canvas, "SkipQuestion", {560, 250}, " ");
  Hide(question.close);
  story.skipTitle = question.title;
  story.skipQuestion = kit::Text(*question.body, "Text", place::Box(32, 60, 496, 80), "", text_size::Large)
                           .ExpectSeveralLines();
  story.STCancenBtn = kit::TextButton(*question.body, "No", place::At(place::Bottom, {-122, 24}, {210, 64}),
                                      " ", kit::ButtonColour::Stop, 24);
  story.STOkBtn = kit::TextButton(*question.body, "Yes", place::At(place::Bottom, {122, 24}, {210, 64}), " ",
                                  kit::ButtonColour::Go, 24);
  story.SkipTutorialPopup = question.root;
}

}  // namespace

void BuildStoryScene(Object& root) {
  Object& canvas = root.AddChild("Page");
  canvas.Add<Canvas>();
  auto& story = canvas.Add<StoryHandler>();
  const StoryView view = BuildStoryView(canvas);
  story.pages = view.pages;
  std::ranges::copy(content::BuildStoryPictures(root), view.pages.StoryScenes.begin());
  story.StartGameBtn = kit::TextButton(view.textBox, "EndStory", kNextButton, "", kit::ButtonColour::Go, 28);
  Hide(story.StartGameBtn);
  BuildSkipQuestion(canvas, story);

  Image& loadingIcon = kit::Icon(canvas, "Progress", place::At(place::Middle, {0, 0}, {90, 90}), "hourglass",
                                 kit::palette::Gold);
  Hide(&loadingIcon);
  story.ProgressCircle = loadingIcon.object;
}

void BuildStoryReplay(Object& root, Button& watchButton) {
  Object& canvas = root.AddChild("StoryReplay");
  canvas.SetActive(false);
  canvas.Add<Canvas>(8);  // drawn in front of all panels
  auto& replay = canvas.Add<StoryReplay>();
  replay.pages = BuildStoryView(canvas).pages;
  replay.WatchIntroBtn = watchButton;
  replay.QuitBtn =
      kit::TextButton(canvas, "QuitStory", place::At(place::TopRight, {-16, -16}, {230, 50}), " ");
  replay.buildPictures = [](StoryPages& pages) -> Object& {
    Object& pictures = World::Current().Root().AddChild("StoryPictures");
    std::ranges::copy(content::BuildStoryPictures(pictures), pages.StoryScenes.begin());
    pictures.SetPosition(kFarAway);
    return pictures;
  };
}

}  // namespace drask
