// Plays the real game automatically, on a save of its own:
//   playtest picture FILE.png [steps…]     `playtest picture` lists the steps
//   PLAYTEST_SIZE=1920x1080 sets the window's size, LANG=ko_KR the language
//   PLAYTEST_SAVES=FOLDER keeps the save there, and goes on where the last run ended
//   PLAYTEST_PLAIN=1 draws as a machine without a graphics card does
//   PLAYTEST_SANITIZED=1 makes the script ./playtest use a build with the sanitizers: several times slower
//   playtest skills [PART OF A NAME]       casts every active skill at the same crowd; fails if one has no
//                                          effect, or leaves anything behind
//   playtest looks FOLDER [PART OF A NAME] pictures of every active skill in the same scene
//   playtest passives [PART OF A NAME]     the same fight with and without each hero's passive skill;
//                                          fails if one makes no difference
//   playtest presses SECONDS [DAY [LUCK]]  presses random buttons, and sometimes restarts the game; LUCK is
//                                          the random seed. The script ./playtest always uses the build with
//                                          the sanitizers for this
//   playtest parade FILE.png WHO [STATE [SECONDS]]
//                                          a picture of all figures of a group: heroes, enemies, roles,
//                                          kings, dungeons, giants, soldiers or towers
//   playtest dungeon FILE.png KIND [FLOOR [LEVEL [PLACE]]]
//                                          a picture inside the dungeon KIND; see DungeonPicture.h
//   playtest days FROM TO [PLAYER [LUCK]]  plays these days and prints a row for each. PLAYER "all", the
//                                          default, opens boxes, raises stars, equips found items, and fights
//                                          away from the castle, too. These do less, and most of them are
//                                          beaten sooner: "bare" equips nothing; "home" stays at the castle;
//                                          "even" only spends mithril, evenly; "wall", "soldiers" and
//                                          "castle" spend it only on that; "miser" stops spending after day
//                                          8; "wild" buys at random; "quests" is "even" with all quests.
//                                          "sleeper" is "all", but sleeps a night after every ten battles,
//                                          while the mine goes on, and takes the daily gifts; "viewer" also
//                                          watches some ads. For these two players, a table tells what
//                                          battles, modes, nights and gifts bring
//   playtest sounds FOLDER [DAY]           writes every sound to a file, and a minute of a day's battle
//   playtest modes [KIND [STAGE [DAY]]]    how many of ten battles away from the castle are won by a party of
//                                          the right strength, and by one that comes too early.
//                                          A kind is town, crypt, desert, trial, fortress or bonus
//   playtest modes KIND [STAGE [LAST]]     the same for the army's battles, from STAGE to LAST. A kind is
//                                          conquest, raid, event or siege
//   playtest infinity DAY                  plays the infinity mode with the army of DAY
//   playtest texts LANGUAGE                names each label that does not fit, is covered or is not
//                                          translated, in any panel. LANGUAGE is a text file's name, such as
//                                          "de", or "made-up": English with accents, and a third longer
#include <unistd.h>

#include <ctime>
#include <filesystem>

#include "DungeonPicture.h"
#include "EvenPlayer.h"
#include "Frame.h"
#include "LandSteps.h"
#include "ModeTrial.h"
#include "Parade.h"
#include "PassiveTrial.h"
#include "Presses.h"
#include "SkillSteps.h"
#include "SkillTrial.h"
#include "SoundLog.h"
#include "SoundRecorder.h"
#include "StageTrial.h"
#include "TextTrial.h"
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/sound/AudioOutput.h"
#include "game/Title.h"
#include "game/castle/CastleManager.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/intro/TutorialManager.h"
#include "game/items/BagPanel.h"
#include "game/modes/BattlePanels.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/session/DebugCommands.h"
#include "game/session/UIManager.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/town/TownBuildings.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

using namespace engine;

namespace {

using drask::kFrame;

// Seconds of game time after which steps that wait for something, such as `until`, give up. `learn` gives
// up after at least twice as long.
constexpr float kTimeout = 240;

// The arguments of the command line that haven't been read yet.
class Arguments {
 public:
  explicit Arguments(std::vector<std::string> args) : texts_(std::move(args)) {}
  bool IsEmpty() const { return nextIndex_ >= texts_.size(); }
  std::string Text() { return IsEmpty() ? std::string() : texts_[nextIndex_++]; }
  int Integer() { return std::stoi(Text()); }
  float Number() { return std::stof(Text()); }
  glm::vec2 Point() {
    const float x = Number();
    return {x, Number()};
  }
  glm::vec3 Position() {
    const glm::vec2 xy = Point();
    return {xy, Number()};
  }

 private:
  std::vector<std::string> texts_;
  size_t nextIndex_ = 0;
};

// Plays the game: runs the steps of `playtest picture`.
class Robot {
 public:
  Robot(World& world, App& app) : world_(world), app_(app) {}

  bool RunSteps(Arguments args) {
    while (!args.IsEmpty()) {
      const std::string stepName = args.Text();
      const auto step = std::ranges::find(Steps(), stepName, &Step::name);
      if (step == Steps().end()) {
        fmt::print(stderr, "{} is no step.\n", stepName);
        PrintSteps(stderr);
        return false;
      }
      const std::string failure = step->run(*this, args);
      if (failure.empty()) continue;
      fmt::print(stderr, "{} {}: not possible here.\n", stepName, failure);
      return false;
    }
    return true;
  }
  static void PrintSteps(std::FILE* stream) {
    fmt::print(stream, "playtest picture FILE.png [steps…], where a step is one of\n");
    for (const Step& step : Steps())
      fmt::print(stream, "  {:<22}{}\n", fmt::format("{} {}", step.name, step.parameters), step.description);
  }
  void Wait(float seconds) {
    for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) AdvanceFrame();
  }
  bool SaveScreenshot(const std::string& file) {
    for (int i = 0; i < 3; ++i) app_.Frame(kFrame);
    return app_.SavePicture(file);
  }

 private:
  static void PlaceHero(int heroIdx, int slot, int star) {
    drask::Roster& roster = drask::Roster::Instance();
    const int deck = drask::Decks::Instance().currentDeck;
    for (const drask::HeroData& other : roster.heroDatas)
      if (other.placedIdx[deck] == slot) other.placedIdx[deck] = -1;
    drask::HeroData& hero = roster.heroDatas.Items()[heroIdx];
    hero.isHave = true;
    hero.level = 50;
    hero.star = star;
    hero.placedIdx[deck] = slot;
    drask::CastleDeck::Instance().ResetHeroes();
  }
  static void GiveBuilding(int building) {
    drask::Wallet::Instance().mithril = 1e7f;
    drask::TownBuildings& town = drask::TownBuildings::Instance();
    town.PurchaseBuilding(building);
    town.SelectBuilding(building);
  }
  static void LookFrom(const glm::vec3& eye, const glm::vec3& focus) {
    Object& camera = *drask::CameraViews::Instance().MainCamera->object;
    camera.SetPosition(eye);
    camera.LookAt(focus);
  }
  static glm::vec2 ScreenPoint(glm::vec2 windowFraction) {
    return windowFraction * Interface::Instance()->Screen();
  }
  bool Open(const std::string& name) {
    Object* panel = world_.Root().FindChild(name);
    if (panel) panel->SetActive(true);
    return panel;
  }
  bool PressAndHold(const std::string& name) {
    Object* object = Find(name);
    Interface& interface = *Interface::Instance();
    if (object) interface.FingerDown(0, interface.ToScreen(Widget::Of(*object).Bounds().Middle()));
    return object;
  }
  // Prints how long a frame takes. Processor time counts all threads of this program, but no other programs.
  void PrintRealAndCpuTimePerFrame(int count) {
    std::vector<double> times, cpuTimes;
    for (int i = 0; i < count; ++i) {
      const auto start = std::chrono::steady_clock::now();
      const std::clock_t cpuStart = std::clock();
      app_.Frame(kFrame);
      glFinish();
      times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      cpuTimes.push_back(static_cast<double>(std::clock() - cpuStart) / CLOCKS_PER_SEC);
    }
    const double longest = times.empty() ? 0 : std::ranges::max(times);
    const auto medianMs = [](std::vector<double>& seconds) {
      std::ranges::sort(seconds);
      return seconds.empty() ? 0.0 : 1000 * seconds[seconds.size() / 2];
    };
    fmt::print("A frame takes {:.1f} ms, {:.1f} ms of processor time (medians); the longest {:.0f} ms.\n",
               medianMs(times), medianMs(cpuTimes), 1000 * longest);
  }

  // Returns what was not possible, e.g. the name that wasn't found; empty on success.
  using StepFunction = std::function<std::string(Robot&, Arguments&)>;
  struct Step {
    std::string name, parameters, description;
    StepFunction run;
  };
  static const std::vector<Step>& Steps();

  // Advances one frame. Unless a film is recorded, draws only some frames, since drawing may take long
  // without a graphics card.
  void AdvanceFrame() {
    const bool isDrawn = ++frameCount_ % framesPerPicture_ == 0 || !filmFolder_.empty();
    isDrawn ? void(app_.Frame(kFrame)) : world_.Advance(kFrame);
    if (!filmFolder_.empty()) app_.SaveFrame(filmFolder_ / fmt::format("{:05}.png", ++filmFrames_));
  }
  void SetFilmFolder(const std::string& folder) {
    filmFolder_ = folder == "off" ? std::filesystem::path() : std::filesystem::path(folder);
    if (!filmFolder_.empty()) std::filesystem::create_directories(filmFolder_);
  }
  Object* Find(const std::string& name) { return world_.FindByName(name); }
  bool WaitFor(const std::string& name) {
    for (float elapsed = 0; elapsed < kTimeout; elapsed += kFrame) {
      if (Find(name)) return true;
      AdvanceFrame();
    }
    return false;
  }
  // Waits until the game is loaded. Returns false if the intro story is shown instead.
  bool WaitForGame() {
    const auto isLoading = [this] {
      return world_.SceneName().empty() || world_.SceneName() == drask::kLoadingScene;
    };
    if (isLoading()) {
      for (float elapsed = 0; elapsed < kTimeout && isLoading(); elapsed += kFrame) AdvanceFrame();
      Wait(kFrame * 3);  // until the saved army has been spawned
    }
    return world_.SceneName() == drask::kPlayScene;
  }
  // Presses whatever the tutorial asks for, until it reaches the step with the number `goal`, or until the
  // object named `goal` is shown.
  bool FollowTutorial(const std::string& goal) {
    constexpr const char* kNamesToPress[] = {"EndStory", "ContinueStory", "StoryPage", "Ok",  "Follow",
                                             "Dialogue", "ChooseHero",    "Starter0",  "Buy", "Take"};
    constexpr float kPressInterval = 0.2f;  // seconds of game time
    const int goalStep = std::isdigit(goal[0]) ? std::stoi(goal) : INT_MAX;
    Ref<drask::TutorialManager> tutorial;
    framesPerPicture_ = 90;  // whole days are played here, and drawing takes long
    for (float elapsed = 0; elapsed < 2 * kTimeout; elapsed += kPressInterval, Wait(kPressInterval)) {
      if (!tutorial) tutorial = world_.Find<drask::TutorialManager>();  // null during the intro story
      if ((tutorial && tutorial->TutorialStep >= goalStep) || Find(goal)) return true;
      if (tutorial && !lessonFolder_.empty()) SaveLessonPicture(*tutorial);
      for (const char* name : kNamesToPress)
        if (Press(name)) break;
    }
    return false;
  }
  // Saves a picture whenever the tutorial shows something new; "--" means that it shows nothing.
  void SaveLessonPicture(drask::TutorialManager& tutorial) {
    const auto tipText = [](const drask::LessonTip* tip) {
      return tip && tip->IsShown() ? fmt::format("{}/", tip->text->Text()) : std::string("-");
    };
    const std::string lesson = tipText(tutorial.TutorialCanvas) + tipText(tutorial.TutorialCanvasNoMask) +
                               (Find("Dialogue") ? "talk" : "") + (Find("StarterHeroes") ? "starter" : "");
    if (lesson != std::exchange(lastLesson_, lesson) && lesson != "--")
      SaveScreenshot(lessonFolder_ / fmt::format("{:02}.png", ++lessonPictures_));
  }
  // Touches the screen where the object is, so that an object that covers it gets the touch instead.
  bool Press(const std::string& name) {
    Object* object = Find(name);
    Widget* widget = object ? object->Get<Widget>() : nullptr;
    if (!widget) return false;
    Interface& interface = *Interface::Instance();
    Touch(interface.ToScreen(widget->Bounds().Middle()));
    return true;
  }
  void Touch(glm::vec2 point) {
    Interface& interface = *Interface::Instance();
    interface.FingerDown(0, point);
    Wait(kFrame * 2);
    interface.FingerUp(0, point);
    Wait(kFrame * 2);
  }

  World& world_;
  App& app_;
  int frameCount_ = 0, framesPerPicture_ = 15;
  std::filesystem::path filmFolder_;  // empty: no film is kept
  int filmFrames_ = 0;
  std::filesystem::path lessonFolder_;  // for pictures of the tutorial; empty: none are kept
  std::string lastLesson_;
  int lessonPictures_ = 0;
};

const std::vector<Robot::Step>& Robot::Steps() {
  // For steps that can't fail.
  const auto neverFails = [](auto action) {
    return [action](Robot& robot, Arguments& args) {
      action(robot, args);
      return std::string();
    };
  };
  // For steps whose first parameter is a name: they fail if nothing has that name.
  const auto namedStep = [](auto action) {
    return [action](Robot& robot, Arguments& args) {
      const std::string name = args.Text();
      return action(robot, name, args) ? std::string() : name;
    };
  };
  using R = Robot;
  using A = Arguments;
  using String = std::string;
  // For steps that need the loaded game.
  const auto afterLoading = [](const StepFunction& run) {
    return [run](R& robot, A& args) {
      return robot.WaitForGame() ? run(robot, args) : "before the game has begun";
    };
  };
  const auto inGameStep = [&](auto action) { return afterLoading(neverFails(action)); };
  const auto inGameNamed = [&](auto action) { return afterLoading(namedStep(action)); };
  static const std::vector<Step> steps{
      {"press", "NAME", "as a finger would",
       namedStep([](R& robot, const String& name, A&) { return robot.Press(name); })},
      {"hold", "NAME", "the finger stays",
       namedStep([](R& robot, const String& name, A&) { return robot.PressAndHold(name); })},
      {"open", "NAME", "a hidden panel",
       namedStep([](R& robot, const String& name, A&) { return robot.Open(name); })},
      {"until", "NAME", "is shown",
       namedStep([](R& robot, const String& name, A&) { return robot.WaitFor(name); })},
      {"back", "", "as Escape does", neverFails([](R&, A&) { drask::PanelStack::Instance()->Back(); })},
      {"tap", "X Y", "shares of the window",
       neverFails([](R& robot, A& args) { robot.Touch(ScreenPoint(args.Point())); })},
      {"finger", "X Y", "goes down and stays", neverFails([](R& robot, A& args) {
         Interface::Instance()->FingerDown(0, ScreenPoint(args.Point()));
         robot.Wait(kFrame * 2);
       })},
      {"mouse", "X Y", "rests there",
       neverFails([](R&, A& args) { Interface::Instance()->Hover(ScreenPoint(args.Point())); })},

      {"wait", "SECONDS", "of the game", neverFails([](R& robot, A& args) { robot.Wait(args.Number()); })},
      {"speed", "N", "times as fast",
       neverFails([](R& robot, A& args) { robot.world_.clock.SetScale(args.Number()); })},
      {"shot", "FILE.png", "a picture on the way",
       neverFails([](R& robot, A& args) { robot.SaveScreenshot(args.Text()); })},
      {"film", "FOLDER",
       "from now on keeps every frame there; \"film off\" ends it. Small with PLAYTEST_SIZE=640x360",
       neverFails([](R& robot, A& args) { robot.SetFilmFolder(args.Text()); })},
      {"bare", "", "hides most of the interface, but no panels",
       inGameStep([](R&, A&) { drask::UIManager::Instance()->TurnOffUIforDebug1(); })},
      {"eye", "X Y Z, X Y Z", "the camera stands here and looks there", inGameStep([](R&, A& args) {
         const glm::vec3 eye = args.Position();
         LookFrom(eye, args.Position());
       })},
      {"map", "SHEET", "continent or sieges, with dots on its places",
       inGameNamed([](R&, const String& name, A&) { return drask::ShowMap(name); })},
      {"listen", "", "from now on prints each sound that is asked for; music that plays already is not named",
       neverFails(
           [](R& robot, A&) { AudioOutput::SetDevice(std::make_unique<drask::SoundLog>(robot.world_)); })},
      {"frames", "N", "prints the real time and the processor time of one frame",
       neverFails([](R& robot, A& args) { robot.PrintRealAndCpuTimePerFrame(args.Integer()); })},

      {"from", "DAY", "as a player who spent evenly until then",
       [](R& robot, A& args) -> String {
         if (!robot.WaitFor("WaveStart")) return "WaveStart";
         robot.Wait(kFrame * 3);  // until the saved army has been spawned
         drask::ArriveAtDay(args.Integer());
         robot.Wait(kFrame * 2);
         return {};
       }},
      {"day", "N", "fails on another", afterLoading([](R&, A& args) {
         const int expectedDay = args.Integer(), currentDay = drask::PlayerProgress::Instance().GetDay();
         return currentDay == expectedDay ? String()
                                          : fmt::format("{}, as it is day {}", expectedDay, currentDay);
       })},
      {"army", "N", "owns N heroes, and towers, souls and stat points",
       inGameStep([](R&, A& args) { drask::OwnArmy(args.Integer()); })},
      {"gems", "N", "to spend",
       inGameStep([](R&, A& args) { drask::Wallet::Instance().EarnGem(args.Integer()); })},
      {"energy", "N", "to march with",
       inGameStep([](R&, A& args) { drask::Wallet::Instance().EarnEnergy(args.Integer()); })},
      {"debug", "NAME VALUE", "a developer's gift, see DebugCommands.cpp",
       inGameNamed(
           [](R&, const String& name, A& args) { return drask::RunDebugCommand(name, args.Integer()); })},
      {"hero", "N SLOT STAR", "stands there, at level 50; slots 0-3 on the castle, 4-7 on the field",
       inGameStep([](R&, A& args) {
         const int hero = args.Integer(), slot = args.Integer();
         PlaceHero(hero, slot, args.Integer());
       })},
      {"heroes", "0,5,43", "in the deck", inGameStep([](R&, A& args) { drask::PlaceHeroes(args.Text()); })},
      {"bag", "HERO", "what he could wear",
       inGameStep([](R&, A& args) { drask::OpenInventory(args.Integer(), 0); })},
      {"building", "N", "given away, and its panel opened",
       inGameStep([](R&, A& args) { GiveBuilding(args.Integer()); })},
      {"castle", "LEVEL DAY", "looks as at that level, in the land of that day", inGameStep([](R&, A& args) {
         drask::CastleManager::Instance()->InitCastle(args.Integer());
         drask::PlayerProgress::Instance().SetDayWithUIUpdate(args.Integer());
       })},
      {"growth", "", "the castle passes through all its levels, one a frame",
       inGameStep([](R&, A&) { drask::CastleManager::Instance()->CastleLevelDesingerVideo(); })},

      {"crowd", "", "of enemies, before the gate", inGameStep([](R&, A&) { drask::SendCrowd(); })},
      {"warband", "KIND", "two of each of its roles, before the gate",
       inGameStep([](R&, A& args) { drask::SendWarband(args.Integer()); })},
      {"cast", "NAME", "a skill, among the enemies",
       inGameNamed([](R&, const String& name, A&) { return drask::CastNow(name); })},
      {"march", "KIND STAGE", "through the portal into that conquest, raid, event or siege, free",
       inGameNamed([](R&, const String& kind, A& args) { return drask::MarchInto(kind, args.Integer()); })},
      {"land", "KIND STAGE Z",
       "away from home, beside an army that has come as far as Z; kinds as for `march`",
       inGameNamed([](R&, const String& kind, A& args) {
         const int stage = args.Integer();
         return drask::ShowLand(kind, stage, args.Number());
       })},
      {"mode", "KIND STAGE", "begins, with a party that fits: see `playtest modes`",
       inGameNamed([](R&, const String& kind, A& args) { return drask::BeginMode(kind, args.Integer()); })},
      {"lead", "SECONDS", "the party, with the stick, through a dungeon or the town",
       inGameStep([](R& robot, A& args) {
         const float seconds = args.Number();
         for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) drask::Steer(), robot.AdvanceFrame();
         Interface::Instance()->directionKeys = {};
       })},
      {"arrows", "X Y SECONDS", "the arrow keys, held; up and right are 1", neverFails([](R& robot, A& args) {
         const glm::vec2 keys = args.Point();
         const float seconds = args.Number();
         for (float elapsed = 0; elapsed < seconds; elapsed += kFrame)
           Interface::Instance()->directionKeys = keys, robot.AdvanceFrame();
         Interface::Instance()->directionKeys = {};
       })},
      {"won", "KIND N",
       "that stage and those before it count as won; 0 conquest, 1 raid, and so on as in StageKind",
       inGameStep([](R&, A& args) {
         const auto kind = static_cast<drask::StageKind>(args.Integer());
         drask::StageProgress::Instance()->CountWin({kind, args.Integer()});
       })},
      {"pays", "KIND N", "the result panel of a won stage; kinds as for `won`", inGameStep([](R&, A& args) {
         const auto kind = static_cast<drask::StageKind>(args.Integer());
         const std::vector<drask::Reward> rewards = drask::StageReward({kind, args.Integer()});
         drask::BattlePanels::Instance().OpenVictory(drask::Lang::Get().Victory(), rewards, [] {}, {});
       })},

      // May stand anywhere among the steps: TakePicture looks for it before the game begins.
      {"guided", "", "anywhere: the game begins with the story, and its lessons are given",
       neverFails([](R&, A&) {})},
      {"learn", "STEP|NAME",
       "does what it is told, as fast as it can, until that step or until NAME is shown",
       namedStep([](R& robot, const String& name, A&) { return robot.FollowTutorial(name); })},
      {"album", "FOLDER", "from now on `learn` keeps a picture there of each thing that it is shown",
       neverFails([](R& robot, A& args) {
         robot.lessonFolder_ = args.Text();
         std::filesystem::create_directories(robot.lessonFolder_);
       })},
      // Marks the tutorial of the first days as finished. The next run on the same save, with `guided`, then
      // shows only the later lessons.
      {"taught", "",
       "the guided days lie behind him: what comes later is explained in the next run on this save",
       inGameStep([](R&, A&) {
         drask::TutorialManager::Instance()->TutorialStep = drask::TutorialManager::kFinished;
       })},
      {"speak", "LANGUAGE", "goes on in the language of a text file, or in \"made-up\"",
       inGameNamed([](R&, const String& name, A&) { return drask::SpeakLanguage(name); })},
  };
  return steps;
}

int TakePicture(const std::filesystem::path& saves, const std::vector<std::string>& args) {
  World world;
  world.services->ConnectToFilesAndWeb(saves);
  world.services->systemLanguage = SystemLanguage();
  WindowOptions window{.title = drask::kGameTitle, .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false};
  if (const char* size = std::getenv("PLAYTEST_SIZE"))
    std::sscanf(size, "%dx%d", &window.size.x, &window.size.y);
  App app(world, window);
  const bool hasTutorial = std::ranges::count(args, "guided") > 0;
  if (!hasTutorial) world.services->preferences.SetInt("IsFirstOpen", 1);  // skips the intro story
  drask::OpenGame(world, hasTutorial);
  Robot robot(world, app);
  const bool succeeded = robot.RunSteps(Arguments({args.begin() + 2, args.end()}));
  return robot.SaveScreenshot(args[1]) && succeeded ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
  const std::vector<std::string> args(argv + 1, argv + argc);
  const char* keptSaves = std::getenv("PLAYTEST_SAVES");
  const std::filesystem::path saves =
      keptSaves ? std::filesystem::path(keptSaves)
                : std::filesystem::temp_directory_path() / fmt::format("drask-playtest-{}", getpid());
  int result = 2;
  if (args.size() >= 2 && args[0] == "picture") result = TakePicture(saves, args);
  else if (args.size() == 1 && args[0] == "picture") Robot::PrintSteps(stdout);
  else if (args.size() >= 3 && args[0] == "parade")
    result = drask::TakeParade(args[1], args[2], args.size() > 3 ? args[3] : "Idle",
                               args.size() > 4 ? std::stof(args[4]) : 0.2f);
  else if (args.size() >= 3 && args[0] == "dungeon") {
    const auto number = [&](size_t index, int fallback) {
      return args.size() > index ? std::stoi(args[index]) : fallback;
    };
    result = drask::TakeDungeonPicture(args[1], args[2], number(3, 1), number(4, 1), number(5, 0));
  } else if (args.size() >= 3 && args[0] == "days")
    result = drask::PlayDays(std::stoi(args[1]), std::stoi(args[2]), args.size() > 3 ? args[3] : "all",
                             args.size() > 4 ? std::stoi(args[4]) : 0);
  else if (args.size() >= 2 && args[0] == "sounds")
    result = drask::RecordSounds(args[1], args.size() > 2 ? std::stoi(args[2]) : 100);
  else if (args.size() >= 2 && args[0] == "modes" && drask::StageKindNamed(args[1]))
    result = drask::TryStages(args[1], args.size() > 2 ? std::stoi(args[2]) : 0,
                              args.size() > 3 ? std::stoi(args[3]) : 0);
  else if (!args.empty() && args[0] == "modes") result = drask::TryModes({args.begin() + 1, args.end()});
  else if (args.size() == 2 && args[0] == "infinity") result = drask::PlayInfinity(std::stoi(args[1]));
  else if (args.size() == 2 && args[0] == "texts") result = drask::TryTexts(saves, args[1]);
  else if (!args.empty() && args[0] == "skills") result = drask::TrySkills(args.size() > 1 ? args[1] : "");
  else if (args.size() >= 2 && args[0] == "looks")
    result = drask::TakeSkillPictures(args[1], args.size() > 2 ? args[2] : "");
  else if (!args.empty() && args[0] == "passives")
    result = drask::TryPassives(args.size() > 1 ? args[1] : "");
  else if (args.size() >= 2 && args[0] == "presses")
    result = drask::PressAtRandom(saves, std::stof(args[1]), args.size() > 2 ? std::stoi(args[2]) : 0,
                                  args.size() > 3 ? std::stoi(args[3]) : 1);
  else
    fmt::print(
        "playtest picture FILE.png [steps…]\n"
        "         parade FILE.png WHO [STATE [SECONDS]]\n"
        "         dungeon FILE.png KIND [FLOOR [LEVEL [PLACE]]]\n"
        "         days FROM TO [PLAYER [LUCK]]\n"
        "         infinity DAY\n"
        "         modes [KIND [STAGE [DAY]]]\n"
        "         skills [PART OF A NAME]\n"
        "         passives [PART OF A NAME]\n"
        "         presses SECONDS [DAY [LUCK]]\n"
        "         sounds FOLDER [DAY]\n"
        "         texts LANGUAGE\n"
        "`playtest picture` lists the steps; the top of src/playtest/main.cpp tells more of the rest.\n");
  if (!keptSaves) std::filesystem::remove_all(saves);
  return result;
}
