// The interface as a player uses it: what a finger hits, what a button does, what a list shows, on every
// screen.
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "engine/look/ObjectHider.h"
#include "engine/look/WorldText.h"
#include "engine/sound/AudioChannel.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Kit.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Selectable.h"
#include "engine/ui/TextMeasure.h"

using namespace engine;
using ::testing::ElementsAre;

namespace {

class InterfaceTest : public ::testing::Test {
 protected:
  InterfaceTest() {
    world.Build([&](Object& root) {
      canvas = &root.AddChild("Canvas");
      canvas->Add<Canvas>();
    });
    interface = Interface::Instance();
  }
  void Tap(glm::vec2 point) {
    interface->FingerDown(0, interface->ToScreen(point));
    interface->FingerUp(0, interface->ToScreen(point));
  }
  void Tap(const WidgetPart& part) { Tap(part.OwnWidget().Bounds().Middle()); }
  void Drag(glm::vec2 from, glm::vec2 to) {
    interface->FingerDown(0, interface->ToScreen(from));
    interface->FingerMove(0, interface->ToScreen((from + to) / 2.0f));
    interface->FingerMove(0, interface->ToScreen(to));
  }
  void LiftAt(glm::vec2 point) { interface->FingerUp(0, interface->ToScreen(point)); }

  World world;
  Object* canvas;
  Interface* interface;
};

TEST_F(InterfaceTest, TheWholeLayoutFitsEveryWindow) {
  Button& corner = kit::TextButton(*canvas, "B", place::At(place::TopRight, {-10, -10}, {100, 50}), "x");
  int presses = 0;
  corner.AddListener([&] { ++presses; });
  const glm::vec2 screens[] = {{1280, 720}, {1920, 1080}, {3440, 1440}, {1280, 1024}, {800, 1280}};
  for (const glm::vec2 screen : screens) {
    interface->SetScreen(screen);
    EXPECT_GE(interface->CanvasSize().x, 1280 - 0.01f);
    EXPECT_GE(interface->CanvasSize().y, 720 - 0.01f);
    const glm::vec2 inCorner = glm::vec2(screen.x, 0) + glm::vec2(-15, 15) * interface->CanvasUnit();
    interface->FingerDown(0, inCorner);
    interface->FingerUp(0, inCorner);
  }
  EXPECT_EQ(presses, 5);
}

TEST_F(InterfaceTest, AListenerMayReplaceAllListenersOfItsButton) {
  Button& button = kit::TextButton(*canvas, "B", place::At(place::Middle, {0, 0}, {100, 50}), "x");
  std::vector<std::string> heard;
  const std::string first = "a text too long to live inside the closure itself";
  button.AddListener([&heard, &button, first] {
    button.RemoveAllListeners();
    button.AddListener([&heard] { heard.push_back("second"); });
    heard.push_back(first);
  });
  button.AddListener([&heard] { heard.push_back("beside"); });
  Tap(button);
  EXPECT_THAT(heard, ElementsAre(first, "beside"));
  Tap(button);
  EXPECT_THAT(heard, ElementsAre(first, "beside", "second"));
  button.SetInteractable(false);
  Tap(button);
  EXPECT_EQ(heard.size(), 3u);
}

// A pressed button shrinks towards its pivot.
TEST_F(InterfaceTest, AButtonTakesClicksUpToItsEdgesAndOnItsDot) {
  for (const glm::vec2 pivot : {place::TopLeft, place::BottomRight, place::Middle}) {
    Button& button =
        kit::TextButton(*canvas, "B", {place::Middle, place::Middle, pivot, {0, 0}, {200, 100}}, "x");
    kit::Group(*button.object, "Dot", place::At(place::TopRight, {12, 12}, {24, 24})).Add<Image>();
    int presses = 0;
    button.AddListener([&] { ++presses; });
    const Area area = button.OwnWidget().Bounds();
    for (const glm::vec2 point :
         {area.min + 1.0f, area.max - 1.0f, area.PointAt(place::TopLeft) + glm::vec2(1, -1),
          area.PointAt(place::BottomRight) + glm::vec2(-1, 1), area.max + 10.0f})
      Tap(point);
    EXPECT_EQ(presses, 5) << "pivot " << pivot.x << " " << pivot.y;
    Tap(area.min - 1.0f);
    Drag(area.Middle(), area.min - 1.0f);
    LiftAt(area.min - 1.0f);
    EXPECT_EQ(presses, 5);
    button.object->SetActive(false);
  }
}

TEST_F(InterfaceTest, ACoveredOrMovedButtonIsNotPressed) {
  Button& button = kit::TextButton(*canvas, "B", place::At(place::Middle, {0, 0}, {200, 100}), "x");
  int presses = 0;
  button.AddListener([&] { ++presses; });
  Object& mask = kit::Group(*canvas, "Mask", place::Fill());
  mask.Add<Image>();
  mask.SetActive(false);
  const glm::vec2 middle = button.OwnWidget().Bounds().Middle();

  Drag(middle, middle);
  mask.SetActive(true);
  LiftAt(middle);
  EXPECT_EQ(presses, 0);
  mask.SetActive(false);
  Drag(middle, middle);
  button.OwnWidget().SetAnimationOffset({0, 300});
  LiftAt(middle);
  EXPECT_EQ(presses, 0) << "the button has moved away";
  button.OwnWidget().SetAnimationOffset({4, 4});
  Tap(middle);
  EXPECT_EQ(presses, 1);
}

// A double click is meant for what was there at its first click, not for what that click has opened.
TEST_F(InterfaceTest, ADoubleClickHitsNothingThatItsFirstClickOpened) {
  const Placement middle = place::At(place::Middle, {0, 0}, {200, 100});
  int below = 0, answers = 0, selections = 0;
  const auto pause = [&] {
    for (int i = 0; i < 7; ++i) world.Advance(0.05f);
  };
  const auto click = [&](int times) {
    for (int i = 0; i < times; ++i) {
      Tap(glm::vec2(640 + 3 * i, 360));  // the mouse moves a little
      world.Advance(0.1f);
    }
  };
  world.Root().AddChild("Eye").Add<Camera>();
  Object& house = world.Root().AddChild("House");
  house.SetPosition({0, 0, 30});
  house.Add<Selectable>().onSelect.Add([&] { ++selections; });
  house.AddChild("Wall").Add<Collider>().AsBox({8, 8, 8});
  click(2);
  EXPECT_EQ(selections, 2) << "quick taps in the world";

  pause();
  Button& button = kit::TextButton(*canvas, "Below", middle, "x");
  button.AddListener([&] { ++below; });
  click(3);
  EXPECT_EQ(below, 3) << "quick presses of one button";

  Button& close = kit::TextButton(*canvas, "Close", middle, "x");
  close.AddListener([&] { close.object->SetActive(false); });
  pause();
  click(3);
  EXPECT_EQ(below, 3) << "the first click has only uncovered this button";
  pause();
  click(1);
  EXPECT_EQ(below, 4);
  close.object->SetActive(true);
  pause();
  click(8);
  EXPECT_EQ(below, 5) << "further clicks count after the reaction time";

  Button& question = kit::TextButton(*canvas, "Question", middle, "x");
  question.object->SetActive(false);
  question.AddListener([&] {
    question.object->SetActive(false);
    question.object->SetActive(++answers < 5);  // asks the next thing at once
  });
  button.Bind([&] { question.object->SetActive(true); });
  pause();
  click(2);
  EXPECT_EQ(answers, 0) << "the question has just appeared";
  pause();
  click(2);
  EXPECT_EQ(answers, 1) << "the next question has just appeared";

  for (Button* hidden : {&question, &close}) hidden->object->SetActive(false);
  button.Bind([&] { world.Destroy(*button.object); });
  pause();
  click(2);
  EXPECT_EQ(selections, 2) << "the house lies behind the destroyed button";
  house.Get<Selectable>()->onSelect.Add([&] { question.object->SetActive(true); });
  pause();
  click(2);
  EXPECT_EQ(selections, 3);
  EXPECT_EQ(answers, 1) << "the tap on the house has only opened this question";
}

TEST_F(InterfaceTest, OnlyDrawnAndTouchableWidgetsTakeTouches) {
  Object& panel = canvas->AddChild("Panel");
  auto& panelCanvas = panel.Add<Canvas>();
  auto& image = kit::Group(panel, "Image", place::At(place::Middle, {0, 0}, {200, 200})).Add<Image>();
  const glm::vec2 middle = interface->Screen() / 2.0f;
  EXPECT_TRUE(interface->IsOverInterface(middle));
  panelCanvas.SetEnabled(false);
  EXPECT_TRUE(panel.IsActive());
  EXPECT_FALSE(interface->IsOverInterface(middle));
  panelCanvas.SetEnabled(true);
  image.blocksTouchesToWorld = false;
  EXPECT_FALSE(interface->IsOverInterface(middle));
  EXPECT_EQ(interface->PartAt(middle), &image);
  image.isTouchable = false;
  EXPECT_EQ(interface->PartAt(middle), nullptr);
}

TEST_F(InterfaceTest, TheFingerUpSignalComesBeforeTheButtonsClick) {
  Button& button = kit::TextButton(*canvas, "B", place::At(place::Middle, {0, 0}, {100, 50}), "x");
  std::vector<std::string> heard;
  Object& skill = world.Root().AddChild("Skill");
  interface->onFingerUp.Add(&skill, [&](const Finger& finger) {
    heard.push_back(finger.startedOverInterface ? "up over interface" : "up");
  });
  button.AddListener([&] { heard.push_back("click"); });
  Tap(button);
  Tap(glm::vec2(5, 5));
  world.Destroy(skill);
  world.Advance(0.02f);
  Tap(glm::vec2(5, 5));
  EXPECT_THAT(heard, ElementsAre("up over interface", "click", "up"));
}

TEST_F(InterfaceTest, ATapInTheWorldChangesTheSelection) {
  auto& camera = world.Root().AddChild("Eye").Add<Camera>();
  std::vector<std::string> heard;
  int sounds = 0;
  interface->onClickSoundNeeded.Add([&] { ++sounds; });
  Object* buildings[2];
  glm::vec2 positions[2];
  for (int i = 0; i < 2; ++i) {
    buildings[i] = &world.Root().AddChild("Building");
    buildings[i]->SetPosition({i == 0 ? -6 : 6, 0, 30});
    auto& selectable = buildings[i]->Add<Selectable>();
    selectable.onSelect.Add([&heard, i] { heard.push_back(fmt::format("select {}", i)); });
    selectable.onDeselect.Add([&heard, i] { heard.push_back(fmt::format("leave {}", i)); });
    buildings[i]->AddChild("Wall").Add<Collider>().AsBox({4, 4, 4});
    positions[i] =
        glm::vec2(camera.ToViewport(buildings[i]->Position(), interface->Screen())) * interface->CanvasSize();
  }
  Tap(positions[0]);
  Tap(positions[1]);
  Drag(positions[0], positions[0] + glm::vec2(40, 0));
  LiftAt(positions[0] + glm::vec2(40, 0));
  Tap(glm::vec2(640, 700));
  EXPECT_THAT(heard, ElementsAre("select 0", "leave 0", "select 1", "leave 1"));

  Tap(positions[0]);
  for (int i = 0; i < 2; ++i) interface->Select(nullptr);  // another view
  Tap(glm::vec2(640, 700));
  EXPECT_THAT(heard, ElementsAre("select 0", "leave 0", "select 1", "leave 1", "select 0", "leave 0"));

  buildings[0]->Get<Selectable>()->SetEnabled(false);
  kit::TextButton(*canvas, "B", place::Fill(640), "x");
  Tap(positions[0]);
  Tap(positions[1]);
  EXPECT_EQ(heard.size(), 6u);
  EXPECT_EQ(sounds, 3) << "each selection makes one click sound";
}

TEST_F(InterfaceTest, ATapSelectsTheObjectDrawnAtThatPoint) {
  auto& camera = world.Root().AddChild("Eye").Add<Camera>();
  const auto add = [&](const char* name, glm::vec3 position, glm::vec3 size) -> Object& {
    Object& thing = world.Root().AddChild(name);
    thing.SetPosition(position);
    thing.Add<Selectable>();
    thing.Add<Model>(MeshLibrary::Declare(name, [size] { return Box(size); }));
    return thing;
  };
  Object& house = add("house", {0, 0, 30}, {4, 2, 4});
  house.AddChild("Plot").Add<Collider>().AsBox({12, 12, 4});  // wider than it looks
  Object& tower = add("tower", {0, 0, 40}, {1, 8, 1});
  Object& sign = tower.AddChild("Sign");
  sign.SetLocalPosition({0, 1, 0});
  sign.Add<WorldText>("Tower");
  Object& gate = add("gate", {-12, 0, 30}, {2, 1, 2});
  Object& guard = add("guard", {-12, 0, 30}, {1, 4, 1});
  gate.Get<Selectable>()->occupant = guard;
  Object& post = add("post", {-6, 0, 20}, {1, 1, 1});
  post.Add<Collider>().AsBox({3, 3, 3});
  Object& unseen = add("unseen", {-6, 0, 20}, {1, 4, 1});
  unseen.Add<ObjectHider>();
  post.Get<Selectable>()->occupant = unseen;
  Object& fallen = add("fallen", {12, 0, 30}, {2, 2, 2});
  fallen.Add<Collider>().SetEnabled(false);

  const std::tuple<const char*, glm::vec3, const Object*> cases[] = {
      {"what stands in front", {0.3f, 1.5f, 28}, &house},
      {"a roof above it", {0, 7, 40}, &tower},
      {"a sign that hangs before it", sign.Position(), &tower},
      {"the ground beside it", {4, 1, 28}, &house},
      {"a unit on a slot", {-12, 3, 30}, &gate},
      {"a hidden unit, and its slot", {-6, 1.2f, 20}, nullptr},
      {"a dead unit, whose collider is disabled", {12, 1, 30}, nullptr},
      {"nothing", {0, 12, 40}, nullptr},
  };
  for (const auto& [what, position, owner] : cases) {
    const glm::vec2 viewportPoint(camera.ToViewport(position, interface->Screen()));
    const Selectable* selectable = Selectable::At(
        camera, interface->Screen(), interface->ToScreen(viewportPoint * interface->CanvasSize()));
    EXPECT_EQ(selectable ? selectable->object : nullptr, owner) << what;
  }
}

TEST_F(InterfaceTest, TheInterfaceIsRepaintedOnlyAfterAVisibleChange) {
  Label& label = kit::Text(*canvas, "T", place::At(place::Middle, {0, 0}, {200, 40}), "Day 1");
  Object& hidden = kit::Group(*canvas, "Hidden", place::Fill());
  Label& unseen = kit::Text(hidden, "T", place::Fill(), "");
  hidden.SetActive(false);
  interface->Picture();
  const uint64_t first = interface->Revision();
  world.Advance(0.02f);
  label.SetText("Day 1");
  unseen.SetText("changed out of sight");
  interface->Picture();
  EXPECT_EQ(interface->Revision(), first);
  label.SetText("Day 2");
  ASSERT_EQ(interface->Picture().texts.size(), 1u);
  EXPECT_EQ(interface->Picture().texts[0].text, "Day 2");
}

TEST_F(InterfaceTest, ALabelShrinksAndWrapsItsTextUntilItFits) {
  const std::string texts[] = {"Short", "Donau\u200Bdampfschifffahrts\u200Bgesellschaft",
                               "城門の上の弓兵を強化して敵の侵攻を防ぎましょう",
                               "A sentence of many words that has to be broken into several lines"};
  Label& label = kit::Text(*canvas, "T", place::At(place::Middle, {0, 0}, {180, 70}), "");
  label.ExpectSeveralLines();
  for (const std::string& text : texts) {
    label.SetText(text);
    for (const PaintText& run : interface->Picture().texts) {
      EXPECT_GE(run.x, 550 - 0.5f) << text;
      EXPECT_LE(run.x + TextMeasure::Current().Width(run.text, run.size, run.bold), 730.5f) << text;
      EXPECT_GE(run.y, 325) << text;
      EXPECT_LE(run.y, 395.5f) << text;
    }
  }
}

TEST_F(InterfaceTest, ALongPanelTitleFitsIntoItsRibbon) {
  const kit::PanelParts panel =
      kit::Panel(*canvas, "P", {600, 330}, "A horse, a horse! My kingdom for a horse!");
  panel.root->SetActive(true);
  interface->Picture();
  EXPECT_TRUE(panel.title->LastFit().isInside);
}

// A full line has ten full-width characters. A zero-width space allows a line break and is never drawn.
TEST_F(InterfaceTest, LinesBreakWhereTheLanguageAllowsIt) {
  struct Case {
    const char* text;
    std::vector<std::string> lines;
  };
  const Case cases[] = {
      {"一二三四五六七八九十。二", {"一二三四五六七八九", "十。二"}},
      {"一二三四五六七八九「十」二", {"一二三四五六七八九", "「十」二"}},
      {"Donau\u200Bdampfschiff\u200Bfahrt", {"Donaudampfschiff-", "fahrt"}},
      {"Donaudampf-Schifffahrten", {"Donaudampf-", "Schifffahrten"}},
      {"Unterwegs Donau\u200Bfahrt\u200Ben", {"Unterwegs", "Donaufahrten"}},  // whole where a line has room
      {"デイリー\u200Bスタット\u200Bポイント", {"デイリースタット", "ポイント"}},
      {"奪われたトウモロコシ\u2060畑", {"奪われた", "トウモロコシ畑"}},  // held together
      {"地牢门票和一张金门票\u00A020", {"地牢门票和一张金门", "票\u00A020"}},
      {"持续冰冻所有的敌人8秒", {"持续冰冻所有的敌人", "8秒"}},
      {"このような敵との話し合い", {"このような敵との", "話し合い"}},
      {"兵士ともう一度挑戦しましょう。", {"兵士ともう", "一度挑戦しましょう。"}},
      {"다바자는 평화로웠습니다", {"다바자는", "평화로웠습니다"}},
      {"侵略者の名前はドラスクという", {"侵略者の名前は", "ドラスクという"}},      // a name stays whole
      {"ウルトラスーパーアップグレード", {"ウルトラスーパーアッ", "プグレード"}},  // unless no line has room
  };
  for (const Case& example : cases) {
    std::vector<std::string> lines;
    for (const TextLine& line : LayOut(example.text, 10, false, 100).lines) {
      lines.emplace_back();
      for (const TextRun& run : line.runs) lines.back() += run.text;
      EXPECT_LE(line.width, 100.5f) << example.text;
    }
    EXPECT_EQ(lines, example.lines);
  }
}

TEST_F(InterfaceTest, SlidersAndDropdownsReportOnlyRealChanges) {
  Slider& slider = kit::DraggableSlider(*canvas, "S", place::At(place::Middle, {0, 0}, {220, 20}));
  Dropdown& choice =
      kit::Choice(*canvas, "D", place::At(place::Top, {0, -20}, {200, 40}), {"one", "two", "three"});
  std::vector<float> heard;
  slider.onChanged.Add([&](float value) { heard.push_back(value); });
  choice.onChanged.Add([&](int value) { heard.push_back(static_cast<float>(value) * 100); });
  slider.SetRange(0, 10);
  slider.SetValue(0);
  slider.SetValue(32);
  slider.SetValue(11);
  slider.SetValue(NAN);
  choice.SetValue(0);
  choice.SetValue(7);
  EXPECT_THAT(heard, ElementsAre(10));
  Tap(slider);
  EXPECT_NEAR(slider.Value(), 5, 0.1f);

  heard.clear();
  Tap(choice);
  ASSERT_TRUE(choice.IsOpen());
  Tap(choice.OwnWidget().Bounds().Middle() - glm::vec2(0, 20 + 8 + 60));
  EXPECT_THAT(heard, ElementsAre(100));
  EXPECT_FALSE(choice.IsOpen());
}

TEST_F(InterfaceTest, APressMakesOneSound) {
  const auto placement = [](float x) { return place::At(place::Middle, {x, 0}, {100, 40}); };
  Button& button = kit::TextButton(*canvas, "B", placement(-300), "x");
  Toggle& toggle = kit::Switch(*canvas, "T", placement(-100));
  Dropdown& choice = kit::Choice(*canvas, "C", placement(100), {"one", "two"});
  Slider& slider = kit::DraggableSlider(*canvas, "S", placement(300));
  bool hasOwnSound = false;
  const auto act = [&] { AudioChannel::startedSounds += hasOwnSound; };
  int clicks = 0;
  interface->onClickSoundNeeded.Add([&] { ++clicks; });
  Tap(button);
  EXPECT_EQ(clicks, 0) << "a button without listeners makes no sound";
  button.AddListener(act);
  toggle.onChanged.Add([&](bool) { act(); });
  for (const WidgetPart* part :
       std::initializer_list<const WidgetPart*>{&button, &toggle, &slider, &choice}) {
    clicks = 0;
    Tap(*part);
    EXPECT_EQ(clicks, 1) << part->object->name;
  }
  choice.Close();
  hasOwnSound = true;
  clicks = 0;
  Tap(button);
  Tap(toggle);
  EXPECT_EQ(clicks, 0);
}

// A tooltip of a button in a list, over the list's neighbour.
TEST_F(InterfaceTest, ACanvasOnTopIsNeitherCoveredNorClipped) {
  Object& list = kit::Group(*canvas, "List", place::Box(0, 0, 200, 200));
  Widget::Of(list).clipsChildren = true;
  Object& button = kit::Group(list, "Button", place::Box(100, 100, 80, 80));
  Widget::Of(button).SetAnimationOffset({10, 0});
  Object& tip = kit::Group(button, "Tip", place::Box(0, 0, 300, 80));
  tip.Add<Canvas>().liesOnTop = true;
  auto& image = tip.Add<Image>();
  image.isTouchable = true;
  kit::TextButton(*canvas, "Neighbour", place::Box(200, 0, 200, 200), "x");
  EXPECT_EQ(interface->PartAt({300, 140}), &image);
  EXPECT_NE(interface->PartAt({105, 140}), &image);  // it moves with its button
}

TEST_F(InterfaceTest, AListReusesCellsAndKeepsItsScrollPosition) {
  Object& object = kit::Group(*canvas, "List", place::At(place::Middle, {0, 0}, {320, 300}));
  object.Add<ScrollView>();
  auto& list = object.Add<ListView>(ListView::Grid{{100, 100}, {0, 0}, 3, 0});
  int count = 900, made = 0, clicked = -1;
  list.SetAdapter({[&] { return count; },
                   [&](Object& cell) {
                     ++made;
                     kit::TextButton(cell, "B", place::Fill(), "");
                   },
                   [&](Object& cell, int index) {
                     auto* button = cell.GetInChildren<Button>();
                     button->Bind([&clicked, index] { clicked = index; });
                   }});
  Tap(glm::vec2(640, 360));
  EXPECT_EQ(clicked, 4);

  clicked = -1;
  Drag({640, 360}, {640, 560});  // begins on a button, which must not click
  LiftAt({640, 560});
  EXPECT_EQ(clicked, -1);
  Tap(glm::vec2(640, 360));
  EXPECT_EQ(clicked, 10);
  clicked = -1;
  list.DataChanged();
  Tap(glm::vec2(640, 360));
  EXPECT_EQ(clicked, 10);

  list.ShowItem(899);
  EXPECT_NE(list.CellOf(899), nullptr);
  EXPECT_EQ(list.CellOf(0), nullptr);
  EXPECT_LE(made, 15);
  count = 2;
  list.DataChanged();
  Tap(glm::vec2(640 - 100, 360 + 100));
  EXPECT_EQ(clicked, 0);
}

TEST_F(InterfaceTest, AScrollingListStopsWhenItIsHidden) {
  Object& object = kit::Group(*canvas, "List", place::At(place::Middle, {0, 0}, {300, 300}));
  auto& scroll = object.Add<ScrollView>();
  auto& list = object.Add<ListView>(ListView::Grid{{300, 100}, {0, 0}, 1, 0});
  list.SetAdapter({[] { return 100; }, [](Object&) {}, [](Object&, int) {}});
  const auto throwIt = [&] {
    interface->FingerDown(0, interface->ToScreen({640, 300}));
    for (int i = 1; i <= 5; ++i) {
      interface->FingerMove(0, interface->ToScreen({640, 300 + 20 * i}));
      world.Advance(0.016f);
    }
    LiftAt({640, 400});
  };
  throwIt();
  list.ShowItem(0);
  world.Advance(0.1f);
  EXPECT_EQ(scroll.NormalizedPosition(), 1);
  throwIt();
  const float positionBefore = scroll.NormalizedPosition();
  object.SetActive(false);
  object.SetActive(true);
  world.Advance(0.1f);
  EXPECT_EQ(scroll.NormalizedPosition(), positionBefore);
}

TEST_F(InterfaceTest, TheJoystickReportsZeroInItsDeadZoneAndAfterAReset) {
  auto& stick = kit::Group(*canvas, "Stick", place::Fill()).Add<Joystick>();
  Drag({300, 300}, {305, 302});
  EXPECT_EQ(stick.Direction(), glm::vec2(0));
  interface->FingerMove(0, interface->ToScreen({900, 300}));
  EXPECT_EQ(stick.Direction(), glm::vec2(1, 0));
  stick.HandleReset();
  interface->FingerMove(0, interface->ToScreen({300, 900}));
  EXPECT_EQ(stick.Direction(), glm::vec2(0));
  LiftAt({300, 900});
  interface->directionKeys = {1, 1};
  EXPECT_NEAR(glm::length(stick.Direction()), 1, 1e-5f);
  EXPECT_FALSE(interface->IsOverInterface({300, 300}));
}

TEST_F(InterfaceTest, AHeldWidgetIgnoresOtherFingers) {
  auto& stick = kit::Group(*canvas, "Stick", place::Box(0, 0, 400, 720)).Add<Joystick>();
  auto& list = kit::Scroll(*canvas, "List", place::Box(500, 0, 400, 720));
  list.Content().SetSize({400, 2000});
  kit::TextButton(*list.Content().object, "B", place::Box(0, 0, 400, 2000), "x");
  const auto second = [&](glm::vec2 from, glm::vec2 to) {
    interface->FingerDown(1, interface->ToScreen(from));
    interface->FingerMove(1, interface->ToScreen(to));
  };

  Drag({100, 300}, {100, 500});
  second({300, 600}, {390, 600});
  EXPECT_EQ(stick.Direction(), glm::vec2(0, 1));
  interface->FingerUp(1, interface->ToScreen({390, 600}));
  EXPECT_EQ(stick.Direction(), glm::vec2(0, 1));
  LiftAt({100, 500});
  EXPECT_EQ(stick.Direction(), glm::vec2(0));

  Drag({600, 200}, {600, 300});
  const float position = list.Content().Position().y;
  second({800, 500}, {800, 100});
  interface->FingerMove(0, interface->ToScreen({600, 310}));
  EXPECT_NEAR(list.Content().Position().y, position + 10, 0.1f);
}

TEST_F(InterfaceTest, HiddenChildrenLeaveNoGapInARow) {
  Object& row = kit::Group(*canvas, "Row", place::At(place::BottomLeft, {0, 0}, {400, 100}));
  row.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Row, .gap = 10, .align = place::Left});
  std::vector<Object*> items;
  for (int i = 0; i < 3; ++i)
    items.push_back(&kit::Group(row, "Item", place::At(place::Middle, {0, 0}, {100, 50})));
  EXPECT_EQ(Widget::Of(*items[2]).Bounds().min, glm::vec2(220, 25));
  items[0]->SetActive(false);
  EXPECT_EQ(Widget::Of(*items[2]).Bounds().min, glm::vec2(110, 25));
}

TEST_F(InterfaceTest, TheFirstRowOfAGrowingListStaysAtTheTop) {
  ScrollView& list = kit::Scroll(*canvas, "List", place::At(place::Middle, {0, 0}, {300, 200}));
  Object& rows = *list.Content().object;
  rows.Add<Layout>(Layout::Plan{.kind = Layout::Kind::Column, .gap = 10, .growsWithItems = true});
  const float top = list.OwnWidget().Bounds().max.y;
  for (int count = 1; count <= 6; ++count) {
    kit::Group(rows, "Row", place::At(place::Middle, {0, 0}, {280, 60}))
        .Add<Image>(BoxStyle{colours::White, colours::White});
    ASSERT_EQ(interface->Picture().boxes.size(), static_cast<size_t>(count) + (count > 3 ? 1 : 0));
    EXPECT_FLOAT_EQ(interface->Picture().boxes[count > 3 ? 1 : 0].rect.y, 720 - top) << count;
    EXPECT_FLOAT_EQ(Widget::Of(*rows.Child(0)).Bounds().max.y, top) << count;
  }
}

// The map is scrolled to its upper right corner, where a larger window could show what lies beyond it.
TEST_F(InterfaceTest, AScrollViewsContentFillsAnEnlargedWindow) {
  auto& map = kit::Group(*canvas, "Map", place::Fill()).Add<ScrollView>(true, true);
  map.Content().SetPlacement(place::At(place::BottomLeft, {0, 0}, {2400, 1800}));
  map.SetContentPosition({-2400, -1800});
  for (const glm::vec2 screen : {glm::vec2(1280, 720), {1280, 1024}, {2560, 1080}, {1280, 720}}) {
    interface->SetScreen(screen);
    world.Advance(0.02f);
    const Area window = map.OwnWidget().Bounds(), content = map.Content().Bounds();
    EXPECT_GE(content.max.x, window.max.x - 0.01f) << screen.x << " x " << screen.y;
    EXPECT_GE(content.max.y, window.max.y - 0.01f) << screen.x << " x " << screen.y;
  }
}

TEST_F(InterfaceTest, TheScrollBarsThumbFollowsTheFinger) {
  ScrollView& list = kit::Scroll(*canvas, "List", place::At(place::Middle, {0, 0}, {300, 200}));
  list.Content().SetSize({300, 1000});
  kit::TextButton(*list.Content().object, "Row", place::Fill(),
                  "");  // lies under the scroll bar's thumb, too
  const Area window = list.OwnWidget().Bounds();
  const float x = window.max.x - 4;  // the scroll bar's thumb has a fifth of the list's height
  Drag({x, window.max.y - 10}, {x, window.max.y - 90});
  EXPECT_NEAR(list.NormalizedPosition(), 0.5f, 0.01f);
  interface->FingerMove(0, interface->ToScreen({x + 200, window.min.y - 50}));
  EXPECT_NEAR(list.NormalizedPosition(), 0, 0.01f);
  LiftAt({x, window.min.y});
  Drag({x, window.Middle().y}, {x, window.Middle().y - 80});
  EXPECT_NEAR(list.NormalizedPosition(), 0.1f, 0.01f) << "beside the thumb, the list itself is dragged";
}

TEST_F(InterfaceTest, APooledWidgetComesBackAsNew) {
  static const Template row{"Row", [](Object& object) {
                              object.Add<Widget>(place::At(place::Middle, {0, 0}, {100, 40}));
                              object.Add<Image>(Picture("sword"));
                              object.Add<Button>();
                              kit::Text(object, "T", place::Fill(), "empty");
                            }};
  Object& first = world.pool.Spawn(row, canvas);
  int presses = 0;
  first.Get<Button>()->AddListener([&] { ++presses; });
  first.Get<Button>()->SetInteractable(false);
  first.Get<Image>()->SetSprite("axe");
  first.GetInChildren<Label>()->SetText("Rare axe");
  first.Get<Widget>()->SetPosition({50, 50});
  world.pool.Despawn(first);
  Object& again = world.pool.Spawn(row, canvas);
  ASSERT_EQ(&again, &first);
  EXPECT_EQ(again.Get<Image>()->Sprite(), Picture("sword"));
  EXPECT_EQ(again.GetInChildren<Label>()->Text(), "empty");
  EXPECT_EQ(again.Get<Widget>()->Position(), glm::vec2(0));
  EXPECT_TRUE(again.Get<Button>()->IsInteractable());
  again.Get<Button>()->Click();
  EXPECT_EQ(presses, 0);
}

TEST(RichTextTest, TagsAreAppliedAndInvalidOnesAreShownAsText) {
  struct Case {
    const char *text, *plain;
    size_t lines, runs;
  };
  const Case cases[] = {
      {"Lv <color=#51F88A>12</color>!", "Lv 12!", 1, 3},
      {"<size=48>Big</size>\nsmall", "Big\nsmall", 2, 1},
      {"<color=#A9FFA080><b>x</b></color>", "x", 1, 1},
      {"1 < 2 <what> <size=x>", "1 < 2 <what> <size=x>", 1, 1},
      {"<color=#12>odd", "<color=#12>odd", 1, 1},
      {"open <color=#ffffff", "open <color=#ffffff", 1, 1},
      {"</size>stray", "stray", 1, 1},
  };
  for (const Case& example : cases) {
    EXPECT_EQ(PlainText(example.text), example.plain);
    const TextBlock block = LayOut(example.text, 20, false, 0);
    EXPECT_EQ(block.lines.size(), example.lines) << example.text;
    EXPECT_EQ(block.lines[0].runs.size(), example.runs) << example.text;
  }
  const TextRun run = LayOut("<color=#51F88A><size=48><b>a", 20, false, 0).lines[0].runs[0];
  EXPECT_EQ(run.colour, Colour(0x51F88A));
  EXPECT_EQ(run.size, 48 * kFontSizeScale);
  EXPECT_TRUE(run.bold);
}

}  // namespace
