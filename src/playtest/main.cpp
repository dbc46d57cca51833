// Plays the real game automatically, on a save of its own:
//   playtest picture FILE.png [steps…]     `playtest picture` lists the steps
//   PLAYTEST_SIZE=1920x1080 sets the window's size, LANG=ko_KR the language
//   PLAYTEST_SAVES=FOLDER keeps the save there, and goes on where the last run ended
//   PLAYTEST_PLAIN=1 draws as a machine without a graphics card does
//   PLAYTEST_SANITIZED=1 builds all this with the sanitizers, where it takes some times as long
//   playtest skills [PART OF A NAME]       every active skill once, against the same crowd; fails if one
//                                          leaves anything behind
//   playtest looks FOLDER [PART OF A NAME] pictures of every active skill in that yard
//   playtest passives [PART OF A NAME]     the same fight with and without each hero's passive skill;
//                                          fails if one makes no difference
//   playtest presses SECONDS [DAY [LUCK]]  presses at random whatever can be pressed, with restarts in
//                                          between; `./playtest` builds it with the sanitizers
//   playtest parade FILE.png WHO [STATE [SECONDS]]
//                                          heroes, enemies, roles, kings, dungeons, giants, soldiers
//                                          or towers
//   playtest dungeon FILE.png KIND [FLOOR [LEVEL [PLACE]]]
//                                          a look into it; see DungeonTour.h
//   playtest days FROM TO [PLAYER [LUCK]]  a player who spends evenly, or on the wall, soldiers or castle
//                                          alone, a miser who stops on day 8, a wild one who buys at
//                                          random, or one who fetches all quests; one row per day. "home"
//                                          also opens boxes, raises stars and wears what he finds; "all"
//                                          plays every other mode as well, and "bare" does it without items.
//                                          "sleeper" does all that ten days an evening, sleeps in between and
//                                          takes each day's gift; "viewer" watches every film, too. A table
//                                          tells what battles, modes, nights and gifts bring. Another LUCK
//                                          is another random seed
//   playtest sounds FOLDER [DAY]           writes every sound to a file, and a minute of a day's battle
//   playtest modes [KIND [STAGE [DAY]]]    battles away from the castle, by a party that fits each and by one
//                                          that comes too early: how many of ten battles are won.
//                                          A kind is town, crypt, desert, trial, fortress or bonus
//   playtest modes KIND [STAGE [LAST]]     … by the army: a conquest, raid, event or siege
//   playtest infinity DAY                  … in the infinity mode, until the castle falls
//   playtest texts LANGUAGE                names each label that does not fit, is covered or is not
//                                          translated, in any panel: of the file "de", or of "made-up",
//                                          English with accents and a third longer
#include <unistd.h>

#include <ctime>
#include <filesystem>

#include "DungeonTour.h"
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
#include "StageTrial.h"
#include "Tape.h"
#include "TextTrial.h"
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/sound/AudioOutput.h"
#include "game/Title.h"
#include "game/castle/CastleManager.h"
#include "game/core/Levels.h"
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

constexpr float kTimeout = 240;  // seconds of the game that `until` waits

// The rest of the command line.
class Words {
 public:
  explicit Words(std::vector<std::string> words) : words_(std::move(words)) {}
  bool IsEmpty() const { return next_ >= words_.size(); }
  std::string Text() { return IsEmpty() ? std::string() : words_[next_++]; }
  int Whole() { return std::stoi(Text()); }
  float Number() { return std::stof(Text()); }
  glm::vec2 Point() {
    const float x = Number();
    return {x, Number()};
  }
  glm::vec3 Place() {
    const glm::vec2 ground = Point();
    return {ground, Number()};
  }

 private:
  std::vector<std::string> words_;
  size_t next_ = 0;
};

class Robot {
 public:
  Robot(World& world, App& app) : world_(world), app_(app) {}

  bool Do(Words words) {
    while (!words.IsEmpty()) {
      const std::string verb = words.Text();
      const auto step = std::ranges::find(Steps(), verb, &Step::name);
      if (step == Steps().end()) {
        fmt::print(stderr, "{} is no step.\n", verb);
        PrintSteps(stderr);
        return false;
      }
      const std::string trouble = step->act(*this, words);
      if (trouble.empty()) continue;
      fmt::print(stderr, "{} {}: not possible here.\n", verb, trouble);
      return false;
    }
    return true;
  }
  static void PrintSteps(std::FILE* out) {
    fmt::print(out, "playtest picture FILE.png [steps…], where a step is one of\n");
    for (const Step& step : Steps())
      fmt::print(out, "  {:<22}{}\n", fmt::format("{} {}", step.name, step.values), step.about);
  }
  void Wait(float seconds) {
    for (float at = 0; at < seconds; at += kFrame) Pass();
  }
  bool Shoot(const std::string& file) {
    for (int i = 0; i < 3; ++i) app_.Frame(kFrame);
    return app_.SavePicture(file);
  }

 private:
  static void PlaceHero(int number, int slot, int star) {
    drask::Roster& roster = drask::Roster::Instance();
    const int deck = drask::Decks::Instance().currentDeck;
    for (const drask::HeroData& other : roster.heroDatas)
      if (other.placedIdx[deck] == slot) other.placedIdx[deck] = -1;
    drask::HeroData& hero = roster.heroDatas.Items()[number];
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
  static glm::vec2 OnScreen(glm::vec2 share) { return share * Interface::Instance()->Screen(); }
  bool Open(const std::string& name) {
    Object* panel = world_.Root().FindChild(name);
    if (panel) panel->SetActive(true);
    return panel;
  }
  bool Hold(const std::string& name) {
    Object* object = Find(name);
    Interface& fingers = *Interface::Instance();
    if (object) fingers.FingerDown(0, fingers.ToScreen(Widget::Of(*object).Bounds().Middle()));
    return object;
  }
  // The processor's time counts all threads and, unlike the clock, not what other programs take.
  void TimeFrames(int count) {
    std::vector<double> times, works;
    for (int i = 0; i < count; ++i) {
      const auto start = std::chrono::steady_clock::now();
      const std::clock_t work = std::clock();
      app_.Frame(kFrame);
      glFinish();
      times.push_back(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      works.push_back(static_cast<double>(std::clock() - work) / CLOCKS_PER_SEC);
    }
    const double longest = times.empty() ? 0 : std::ranges::max(times);
    const auto median = [](std::vector<double>& seconds) {
      std::ranges::sort(seconds);
      return seconds.empty() ? 0.0 : 1000 * seconds[seconds.size() / 2];
    };
    fmt::print("A frame takes {:.1f} ms, {:.1f} ms of processor time (medians); the longest {:.0f} ms.\n",
               median(times), median(works), 1000 * longest);
  }

  // What was not possible; nothing when all went well.
  using Act = std::function<std::string(Robot&, Words&)>;
  struct Step {
    std::string name, values, about;
    Act act;
  };
  static const std::vector<Step>& Steps();

  // Draws only two pictures a second: on a machine without a graphics card each takes long.
  void Pass() {
    const bool isDrawn = ++frames_ % framesPerPicture_ == 0 || !film_.empty();
    isDrawn ? void(app_.Frame(kFrame)) : world_.Advance(kFrame);
    if (!film_.empty()) app_.SaveFrame(film_ / fmt::format("{:05}.png", ++filmed_));
  }
  void Film(const std::string& folder) {
    film_ = folder == "off" ? std::filesystem::path() : std::filesystem::path(folder);
    if (!film_.empty()) std::filesystem::create_directories(film_);
  }
  Object* Find(const std::string& name) { return world_.FindByName(name); }
  bool Until(const std::string& name) {
    for (float at = 0; at < kTimeout; at += kFrame) {
      if (Find(name)) return true;
      Pass();
    }
    return false;
  }
  // False while the story is told.
  bool AwaitGame() {
    const auto isLoading = [this] {
      return world_.SceneName().empty() || world_.SceneName() == drask::kLoadingScene;
    };
    if (isLoading()) {
      for (float at = 0; at < kTimeout && isLoading(); at += kFrame) Pass();
      Wait(kFrame * 3);  // until the saved army stands there
    }
    return world_.SceneName() == drask::kPlayScene;
  }
  // Presses whatever the game points at or asks for, until its lessons have come to a step or show a thing.
  bool Learn(const std::string& until) {
    constexpr const char* kAsked[] = {"EndStory", "ContinueStory", "StoryPage", "Ok",  "Follow",
                                      "Dialogue", "ChooseHero",    "Starter0",  "Buy", "Take"};
    constexpr float kLook = 0.2f;  // seconds of the game
    const int step = std::isdigit(until[0]) ? std::stoi(until) : INT_MAX;
    Ref<drask::TutorialManager> lessons;
    framesPerPicture_ = 90;  // a whole day is played here, and nobody looks
    for (float at = 0; at < 2 * kTimeout; at += kLook, Wait(kLook)) {
      if (!lessons) lessons = world_.Find<drask::TutorialManager>();  // the story comes before them
      if ((lessons && lessons->TutorialStep >= step) || Find(until)) return true;
      if (lessons && !album_.empty()) KeepPicture(*lessons);
      for (const char* name : kAsked)
        if (Press(name)) break;
    }
    return false;
  }
  void KeepPicture(drask::TutorialManager& lessons) {
    const auto shown = [](const drask::LessonTip* tip) {
      return tip && tip->IsShown() ? fmt::format("{}/", tip->text->Text()) : std::string("-");
    };
    const std::string now = shown(lessons.TutorialCanvas) + shown(lessons.TutorialCanvasNoMask) +
                            (Find("Dialogue") ? "talk" : "") + (Find("StarterHeroes") ? "starter" : "");
    if (now != std::exchange(lastSeen_, now) && now != "--")
      Shoot(album_ / fmt::format("{:02}.png", ++pictures_));
  }
  // As a finger would: through the screen, so that what lies above it gets the touch.
  bool Press(const std::string& name) {
    Object* object = Find(name);
    Widget* place = object ? object->Get<Widget>() : nullptr;
    if (!place) return false;
    Interface& fingers = *Interface::Instance();
    Touch(fingers.ToScreen(place->Bounds().Middle()));
    return true;
  }
  void Touch(glm::vec2 point) {
    Interface& fingers = *Interface::Instance();
    fingers.FingerDown(0, point);
    Wait(kFrame * 2);
    fingers.FingerUp(0, point);
    Wait(kFrame * 2);
  }

  World& world_;
  App& app_;
  int frames_ = 0, framesPerPicture_ = 15;
  std::filesystem::path film_;  // empty: no film is kept
  int filmed_ = 0;
  std::filesystem::path album_;  // of lessons; none is kept without it
  std::string lastSeen_;
  int pictures_ = 0;
};

const std::vector<Robot::Step>& Robot::Steps() {
  const auto always = [](auto act) {
    return [act](Robot& robot, Words& words) {
      act(robot, words);
      return std::string();
    };
  };
  // These may find nothing of the name that follows.
  const auto named = [](auto act) {
    return [act](Robot& robot, Words& words) {
      const std::string name = words.Text();
      return act(robot, name, words) ? std::string() : name;
    };
  };
  using H = Robot;
  using W = Words;
  using Name = std::string;
  // These ask the game itself for something.
  const auto inGame = [](const Act& act) {
    return [act](H& robot, W& words) {
      return robot.AwaitGame() ? act(robot, words) : "before the game has begun";
    };
  };
  const auto ask = [&](auto act) { return inGame(always(act)); };
  const auto askFor = [&](auto act) { return inGame(named(act)); };
  static const std::vector<Step> steps{
      {"press", "NAME", "as a finger would",
       named([](H& robot, const Name& name, W&) { return robot.Press(name); })},
      {"hold", "NAME", "the finger stays",
       named([](H& robot, const Name& name, W&) { return robot.Hold(name); })},
      {"open", "NAME", "a hidden panel",
       named([](H& robot, const Name& name, W&) { return robot.Open(name); })},
      {"until", "NAME", "is shown", named([](H& robot, const Name& name, W&) { return robot.Until(name); })},
      {"back", "", "as Escape does", always([](H&, W&) { drask::PanelStack::Instance()->Back(); })},
      {"tap", "X Y", "shares of the window",
       always([](H& robot, W& words) { robot.Touch(OnScreen(words.Point())); })},
      {"finger", "X Y", "goes down and stays", always([](H& robot, W& words) {
         Interface::Instance()->FingerDown(0, OnScreen(words.Point()));
         robot.Wait(kFrame * 2);
       })},
      {"mouse", "X Y", "rests there",
       always([](H&, W& words) { Interface::Instance()->Hover(OnScreen(words.Point())); })},

      {"wait", "SECONDS", "of the game", always([](H& robot, W& words) { robot.Wait(words.Number()); })},
      {"speed", "N", "times as fast",
       always([](H& robot, W& words) { robot.world_.clock.SetScale(words.Number()); })},
      {"shot", "FILE.png", "a picture on the way",
       always([](H& robot, W& words) { robot.Shoot(words.Text()); })},
      {"film", "FOLDER",
       "from now on keeps every frame there; \"film off\" ends it. Small with PLAYTEST_SIZE=640x360",
       always([](H& robot, W& words) { robot.Film(words.Text()); })},
      {"bare", "", "without gauges, potions and options; panels and orders stay",
       ask([](H&, W&) { drask::UIManager::Instance()->TurnOffUIforDebug1(); })},
      {"eye", "X Y Z, X Y Z", "the camera stands here and looks there", ask([](H&, W& words) {
         const glm::vec3 eye = words.Place();
         LookFrom(eye, words.Place());
       })},
      {"map", "SHEET", "continent or sieges, with dots on its places",
       askFor([](H&, const Name& sheet, W&) { return drask::ShowMap(sheet); })},
      {"listen", "", "from now on prints each sound that is asked for; music that plays already is not named",
       always([](H& robot, W&) { AudioOutput::SetDevice(std::make_unique<drask::SoundLog>(robot.world_)); })},
      {"frames", "N", "prints what one takes, by the clock and of all cores",
       always([](H& robot, W& words) { robot.TimeFrames(words.Whole()); })},

      {"from", "DAY", "as a player who spent evenly until then",
       [](H& robot, W& words) -> Name {
         if (!robot.Until("WaveStart")) return "WaveStart";
         robot.Wait(kFrame * 3);  // until the saved army stands there
         drask::ArriveAtDay(words.Whole());
         robot.Wait(kFrame * 2);
         return {};
       }},
      {"day", "N", "fails on another", inGame([](H&, W& words) {
         const int wanted = words.Whole(), day = drask::Levels::Instance().GetDay();
         return day == wanted ? Name() : fmt::format("{}, as it is day {}", wanted, day);
       })},
      {"army", "N", "owns N heroes, and towers, souls and stat points",
       ask([](H&, W& words) { drask::OwnArmy(words.Whole()); })},
      {"gems", "N", "to spend", ask([](H&, W& words) { drask::Wallet::Instance().EarnGem(words.Whole()); })},
      {"energy", "N", "to march with",
       ask([](H&, W& words) { drask::Wallet::Instance().EarnEnergy(words.Whole()); })},
      {"debug", "NAME VALUE", "a developer's gift, see DebugCommands.cpp",
       askFor([](H&, const Name& name, W& words) { return drask::RunDebugCommand(name, words.Whole()); })},
      {"hero", "N SLOT STAR", "stands there, at level 50; slots 0-3 on the castle, 4-7 on the field",
       ask([](H&, W& words) {
         const int hero = words.Whole(), slot = words.Whole();
         PlaceHero(hero, slot, words.Whole());
       })},
      {"heroes", "0,5,43", "in the deck", ask([](H&, W& words) { drask::PlaceHeroes(words.Text()); })},
      {"bag", "HERO", "what he could wear",
       ask([](H&, W& words) { drask::OpenInventory(words.Whole(), 0); })},
      {"building", "N", "given away, and its panel opened",
       ask([](H&, W& words) { GiveBuilding(words.Whole()); })},
      {"castle", "LEVEL DAY", "looks as at that level, in the land of that day", ask([](H&, W& words) {
         drask::CastleManager::Instance()->InitCastle(words.Whole());
         drask::Levels::Instance().SetDayWithUIUpdate(words.Whole());
       })},
      {"growth", "", "the castle passes through all its levels, one a frame",
       ask([](H&, W&) { drask::CastleManager::Instance()->CastleLevelDesingerVideo(); })},

      {"crowd", "", "of enemies, before the gate", ask([](H&, W&) { drask::SendCrowd(); })},
      {"warband", "KIND", "two of each of its roles, before the gate",
       ask([](H&, W& words) { drask::SendWarband(words.Whole()); })},
      {"cast", "NAME", "a skill, among the enemies",
       askFor([](H&, const Name& name, W&) { return drask::CastNow(name); })},
      {"march", "KIND STAGE", "through the portal into that conquest, raid, event or siege, free",
       askFor([](H&, const Name& kind, W& words) { return drask::MarchInto(kind, words.Whole()); })},
      {"land", "KIND STAGE Z",
       "away from home, beside an army that has come as far as Z; kinds as for `march`",
       askFor([](H&, const Name& kind, W& words) {
         const int stage = words.Whole();
         return drask::ShowLand(kind, stage, words.Number());
       })},
      {"mode", "KIND STAGE", "begins, with a party that fits: see `playtest modes`",
       askFor([](H&, const Name& kind, W& words) { return drask::BeginMode(kind, words.Whole()); })},
      {"lead", "SECONDS", "the party, with the stick, through a dungeon or the town",
       ask([](H& robot, W& words) {
         const float seconds = words.Number();
         for (float at = 0; at < seconds; at += kFrame) drask::Steer(), robot.Pass();
         Interface::Instance()->arrows = {};
       })},
      {"arrows", "X Y SECONDS", "the arrow keys, held; up and right are 1", always([](H& robot, W& words) {
         const glm::vec2 keys = words.Point();
         const float seconds = words.Number();
         for (float at = 0; at < seconds; at += kFrame) Interface::Instance()->arrows = keys, robot.Pass();
         Interface::Instance()->arrows = {};
       })},
      {"won", "KIND N",
       "that stage and those before it count as won; 0 conquest, 1 raid, and so on as in StageKind",
       ask([](H&, W& words) {
         const auto kind = static_cast<drask::StageKind>(words.Whole());
         drask::StageProgress::Instance()->CountWin({kind, words.Whole()});
       })},
      {"pays", "KIND N", "the result panel of a won stage; kinds as for `won`", ask([](H&, W& words) {
         const auto kind = static_cast<drask::StageKind>(words.Whole());
         const std::vector<drask::Reward> pays = drask::StageReward({kind, words.Whole()});
         drask::BattlePanels::Instance().OpenClearPanel(drask::Lang::Get().Victory(), pays, [] {}, {});
       })},

      {"guided", "", "anywhere: the game begins with the story, and its lessons are given",
       always([](H&, W&) {})},  // TakePicture has read it
      {"learn", "STEP|NAME",
       "does what it is told, as fast as it can, until that step or until NAME is shown",
       named([](H& robot, const Name& name, W&) { return robot.Learn(name); })},
      {"album", "FOLDER", "from now on `learn` keeps a picture there of each thing that it is shown",
       always([](H& robot, W& words) {
         robot.album_ = words.Text();
         std::filesystem::create_directories(robot.album_);
       })},
      {"taught", "",
       "the guided days lie behind him: what comes later is explained in the next run on this save",
       ask([](H&, W&) {
         drask::TutorialManager::Instance()->TutorialStep = drask::TutorialManager::kFinished;
       })},
      {"speak", "LANGUAGE", "goes on in the language of a text file, or in \"made-up\"",
       askFor([](H&, const Name& name, W&) { return drask::SpeakLanguage(name); })},
  };
  return steps;
}

int TakePicture(const std::filesystem::path& saves, const std::vector<std::string>& words) {
  World world;
  world.services->UseDesktop(saves);
  world.services->systemLanguage = SystemLanguage();
  WindowOptions window{.title = drask::kGameTitle, .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false};
  if (const char* size = std::getenv("PLAYTEST_SIZE"))
    std::sscanf(size, "%dx%d", &window.size.x, &window.size.y);
  App app(world, window);
  const bool isGuided = std::ranges::count(words, "guided") > 0;
  if (!isGuided) world.services->preferences.SetInt("IsFirstOpen", 1);  // the story was told
  drask::OpenGame(world, isGuided);
  Robot robot(world, app);
  const bool done = robot.Do(Words({words.begin() + 2, words.end()}));
  return robot.Shoot(words[1]) && done ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
  const std::vector<std::string> words(arguments + 1, arguments + count);
  const char* kept = std::getenv("PLAYTEST_SAVES");
  const std::filesystem::path saves =
      kept ? std::filesystem::path(kept)
           : std::filesystem::temp_directory_path() / fmt::format("drask-playtest-{}", getpid());
  int result = 2;
  if (words.size() >= 2 && words[0] == "picture") result = TakePicture(saves, words);
  else if (words.size() == 1 && words[0] == "picture") Robot::PrintSteps(stdout);
  else if (words.size() >= 3 && words[0] == "parade")
    result = drask::TakeParade(words[1], words[2], words.size() > 3 ? words[3] : "Idle",
                               words.size() > 4 ? std::stof(words[4]) : 0.2f);
  else if (words.size() >= 3 && words[0] == "dungeon") {
    const auto number = [&](size_t word, int other) {
      return words.size() > word ? std::stoi(words[word]) : other;
    };
    result = drask::TakeDungeonPicture(words[1], words[2], number(3, 1), number(4, 1), number(5, 0));
  } else if (words.size() >= 3 && words[0] == "days")
    result = drask::PlayDays(std::stoi(words[1]), std::stoi(words[2]), words.size() > 3 ? words[3] : "even",
                             words.size() > 4 ? std::stoi(words[4]) : 0);
  else if (words.size() >= 2 && words[0] == "sounds")
    result = drask::RecordSounds(words[1], words.size() > 2 ? std::stoi(words[2]) : 100);
  else if (words.size() >= 2 && words[0] == "modes" && drask::MarchKind(words[1]))
    result = drask::TryStages(words[1], words.size() > 2 ? std::stoi(words[2]) : 0,
                              words.size() > 3 ? std::stoi(words[3]) : 0);
  else if (!words.empty() && words[0] == "modes") result = drask::TryModes({words.begin() + 1, words.end()});
  else if (words.size() == 2 && words[0] == "infinity") result = drask::PlayInfinity(std::stoi(words[1]));
  else if (words.size() == 2 && words[0] == "texts") result = drask::TryTexts(saves, words[1]);
  else if (!words.empty() && words[0] == "skills")
    result = drask::TrySkills(words.size() > 1 ? words[1] : "");
  else if (words.size() >= 2 && words[0] == "looks")
    result = drask::FilmSkills(words[1], words.size() > 2 ? words[2] : "");
  else if (!words.empty() && words[0] == "passives")
    result = drask::TryPassives(words.size() > 1 ? words[1] : "");
  else if (words.size() >= 2 && words[0] == "presses")
    result = drask::PressAtRandom(saves, std::stof(words[1]), words.size() > 2 ? std::stoi(words[2]) : 0,
                                  words.size() > 3 ? std::stoi(words[3]) : 1);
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
  if (!kept) std::filesystem::remove_all(saves);
  return result;
}
