// Drives the real game without hands, on a save of its own:
//   playtest picture FILE.png [steps…], where a step is one of
//     press NAME          open NAME (a hidden panel)        until NAME (is shown)
//     back (as Escape does)
//     tap X Y (shares of the window)
//     wait SECONDS        speed N
//     shot FILE.png       bare (without the interface)
//     from DAY (as a player who spent evenly until then)
//     day N (fails on another)
//     growth (the castle passes through all its levels, one a frame)
//     army N (owns N heroes, and towers, souls and stat points)
//     hero N SLOT STAR (stands there, at level 50; slots 0-3 on the castle, 4-7 on the field)
//     debug NAME VALUE (a developer's gift, see DebugCommands.cpp)
//     bag HERO (what he could wear)
//     hold NAME (the finger stays)         building N (given away, and its panel opened)
//     heroes 0,5,43 (in the deck)          crowd (of enemies, before the gate)
//     warband KIND (two of each of its roles, before the gate)
//     cast NAME (a skill, among the enemies)
//     eye X Y Z, X Y Z (the camera stands here and looks there)
//     frames N (prints what one takes)
//     finger X Y (goes down and stays)     mouse X Y (rests there)
//     guided (anywhere: the game begins with the story, and its lessons are given)
//     learn STEP|NAME (does what it is told, as fast as it can, until the lessons have come so far or NAME is
//     shown)
//     taught (the guided days lie behind him: what comes later is explained in the next run on this save)
//     album FOLDER (from now on `learn` keeps a picture there of each thing that it is shown)
//   PLAYTEST_SIZE=1920x1080 sets the window's size, LANG=ko_KR the language
//   PLAYTEST_PLAIN=1 draws as a machine without a graphics card does
//   playtest skills [PART OF A NAME]       every active skill once, against the same crowd; fails if one
//                                          leaves anything behind
//   playtest parade FILE.png WHO [STATE [SECONDS]]
//                                          heroes, enemies, roles, kings or soldiers, side by side
//   playtest days FROM TO [PLAYER [LUCK]]  a player who spends evenly, or on the wall, soldiers or castle
//                                          alone, a miser who stops on day 8, or a wild one who buys at
//                                          random; a row a day. Another LUCK
//                                          throws other dice
//   playtest infinity DAY                  … in the infinity mode, until the castle falls
#include <filesystem>

#include "EvenPlayer.h"
#include "Parade.h"
#include "SkillSteps.h"
#include "SkillTrial.h"
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/ui/Button.h"
#include "game/Title.h"
#include "game/castle/CastleManager.h"
#include "game/intro/TutorialManager.h"
#include "game/items/BagPanel.h"
#include "game/roster/TroopManager.h"
#include "game/session/DebugCommands.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"

using namespace engine;

namespace {

constexpr float kFrame = 1 / 30.0f;
constexpr float kPatience = 240;  // real seconds of the game for one `until`

class Hands {
 public:
  Hands(World& world, App& app) : world_(world), app_(app) {}

  bool Do(const std::vector<std::string>& steps) {
    for (size_t i = 0; i < steps.size();) {
      const std::string& verb = steps[i++];
      const auto next = [&] { return i < steps.size() ? steps[i++] : std::string(); };
      if (verb == "wait") Wait(std::stof(next()));
      else if (verb == "shot") Shoot(next());
      else if (verb == "gems") drask::Wallet::Instance().EarnGem(std::stoi(next()));
      else if (verb == "speed") world_.clock.SetScale(std::stof(next()));
      else if (verb == "open") {
        const std::string name = next();
        Object* panel = world_.Root().FindChild(name);
        if (!panel) return Fail(verb, name);
        panel->SetActive(true);
      } else if (verb == "from") {
        if (!Until("WaveStart")) return Fail(verb, "WaveStart");
        drask::ArriveAtDay(std::stoi(next()));
        Wait(kFrame * 2);
      } else if (verb == "army") drask::OwnArmy(std::stoi(next()));
      else if (verb == "growth") drask::CastleManager::Instance()->CastleLevelDesingerVideo();
      else if (verb == "day") {
        const int day = drask::GameManager::Instance()->GetDay();
        if (const std::string wanted = next(); std::to_string(day) != wanted)
          return Fail("day " + wanted, fmt::format("it is day {}", day));
      } else if (verb == "debug") {
        const std::string name = next();
        if (!drask::RunDebugCommand(name, std::stoi(next()))) return Fail(verb, name);
      } else if (verb == "bag") drask::OpenInventory(std::stoi(next()), 0);
      else if (verb == "hero") {
        const int hero = std::stoi(next()), slot = std::stoi(next());
        PlaceHero(hero, slot, std::stoi(next()));
      } else if (verb == "building") {
        auto& game = *drask::GameManager::Instance();
        const int building = std::stoi(next());
        game.mithril = 1e7f;
        game.PurchaseBuilding(building);
        game.SelectBuilding(building);
      } else if (verb == "hold") {
        const std::string name = next();
        Object* object = Find(name);
        if (!object) return Fail(verb, name);
        Interface& fingers = *Interface::Instance();
        fingers.FingerDown(0, fingers.ToScreen(Widget::Of(*object).Bounds().Middle()));
      } else if (verb == "back") drask::PanelStack::Instance()->Back();
      else if (verb == "bare") drask::UIManager::Instance()->TurnOffUIforDebug1();
      else if (verb == "tap") {
        const float x = std::stof(next());
        Tap(x, std::stof(next()));
      } else if (verb == "finger") {
        const float x = std::stof(next());
        Interface::Instance()->FingerDown(0,
                                          glm::vec2(x, std::stof(next())) * Interface::Instance()->Screen());
        Wait(kFrame * 2);
      } else if (verb == "mouse") {
        const float x = std::stof(next());
        Interface::Instance()->Hover(glm::vec2(x, std::stof(next())) * Interface::Instance()->Screen());
      } else if (verb == "frames") {
        const int frames = std::stoi(next());
        const auto start = std::chrono::steady_clock::now();
        for (int i = 0; i < frames; ++i) app_.Frame(kFrame);
        const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - start;
        fmt::print("A frame takes {:.1f} ms.\n", took.count() / frames);
      } else if (verb == "eye") {
        std::array<glm::vec3, 2> places;
        for (glm::vec3& place : places)
          for (int axis = 0; axis < 3; ++axis) place[axis] = std::stof(next());
        Object& camera = *drask::CameraViews::Instance().MainCamera->object;
        camera.SetPosition(places[0]);
        camera.LookAt(places[1]);
      } else if (verb == "heroes") drask::PlaceHeroes(next());
      else if (verb == "crowd") drask::SendCrowd();
      else if (verb == "warband") drask::SendWarband(std::stoi(next()));
      else if (verb == "cast") {
        if (const std::string name = next(); !drask::CastNow(name)) return Fail(verb, name);
      } else if (verb == "learn") {
        if (const std::string step = next(); !Learn(step)) return Fail(verb, step);
      } else if (verb == "taught") {
        drask::TutorialManager::Instance()->TutorialStep = drask::TutorialManager::kFinished;
      } else if (verb == "album") {
        album_ = next();
        std::filesystem::create_directories(album_);
      } else if (verb == "guided") {
        // Was heard before the game began.
      } else if (verb == "press" || verb == "until") {
        const std::string name = next();
        if (!(verb == "press" ? Press(name) : Until(name))) return Fail(verb, name);
      } else {
        return Fail(verb, "is no step");
      }
    }
    return true;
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
    drask::TroopManager& troops = *drask::TroopManager::Instance();
    const int deck = drask::GameManager::Instance()->currentDeck;
    for (const drask::HeroData& other : troops.heroDatas)
      if (other.placedIdx[deck] == slot) other.placedIdx[deck] = -1;
    drask::HeroData& hero = troops.heroDatas.Items()[number];
    hero.isHave = true;
    hero.level = 50;
    hero.star = star;
    hero.placedIdx[deck] = slot;
    troops.ResetHeroes();
  }
  static bool Fail(const std::string& verb, const std::string& name) {
    fmt::print(stderr, "{} {}: not possible here.\n", verb, name);
    return false;
  }
  // The window follows at two pictures a second: a machine without a graphics card takes its time for each.
  void Pass() { ++frames_ % framesAPicture_ == 0 ? void(app_.Frame(kFrame)) : world_.Advance(kFrame); }
  Object* Find(const std::string& name) { return world_.FindByName(name); }
  bool Until(const std::string& name) {
    for (float at = 0; at < kPatience; at += kFrame) {
      if (Find(name)) return true;
      Pass();
    }
    return false;
  }
  // Presses whatever the game points at or asks for, until its lessons have come to a step or show a thing.
  bool Learn(const std::string& until) {
    constexpr const char* kAsked[] = {"EndStory", "ContinueStory", "StoryPage", "Ok",  "Follow",
                                      "Dialogue", "ChooseHero",    "Starter0",  "Buy", "Take"};
    constexpr float kLook = 0.2f;  // seconds of the game
    const int step = std::isdigit(until[0]) ? std::stoi(until) : INT_MAX;
    Ref<drask::TutorialManager> lessons;
    framesAPicture_ = 90;  // a whole day is played here, and nobody looks
    for (float at = 0; at < 2 * kPatience; at += kLook, Wait(kLook)) {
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
  void Tap(float x, float y) { Touch(glm::vec2(x, y) * Interface::Instance()->Screen()); }
  void Touch(glm::vec2 point) {
    Interface& fingers = *Interface::Instance();
    fingers.FingerDown(0, point);
    Wait(kFrame * 2);
    fingers.FingerUp(0, point);
    Wait(kFrame * 2);
  }

  World& world_;
  App& app_;
  int frames_ = 0, framesAPicture_ = 15;
  std::filesystem::path album_;  // of lessons; none is kept without it
  std::string lastSeen_;
  int pictures_ = 0;
};

int TakePicture(const std::filesystem::path& saves, const std::vector<std::string>& words) {
  World world;
  world.services->UseDesktop(saves);
  WindowOptions window{.title = drask::kGameTitle, .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false};
  if (const char* size = std::getenv("PLAYTEST_SIZE"))
    std::sscanf(size, "%dx%d", &window.size.x, &window.size.y);
  App app(world, window);
  const bool isGuided = std::ranges::count(words, "guided") > 0;
  if (!isGuided) world.services->preferences.SetInt("IsFirstOpen", 1);  // the story was told
  drask::OpenGame(world, isGuided);
  Hands hands(world, app);
  const bool done = hands.Do({words.begin() + 2, words.end()});
  return hands.Shoot(words[1]) && done ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
  const std::vector<std::string> words(arguments + 1, arguments + count);
  const char* kept = std::getenv("PLAYTEST_SAVES");  // to go on where the last run ended
  const std::filesystem::path saves =
      kept ? std::filesystem::path(kept)
           : std::filesystem::temp_directory_path() / fmt::format("drask-playtest-{}", getpid());
  int result = 2;
  if (words.size() >= 2 && words[0] == "picture") result = TakePicture(saves, words);
  else if (words.size() >= 3 && words[0] == "parade")
    result = drask::TakeParade(words[1], words[2], words.size() > 3 ? words[3] : "Idle",
                               words.size() > 4 ? std::stof(words[4]) : 0.2f);
  else if (words.size() >= 3 && words[0] == "days")
    result = drask::PlayDays(std::stoi(words[1]), std::stoi(words[2]), words.size() > 3 ? words[3] : "even",
                             words.size() > 4 ? std::stoi(words[4]) : 0);
  else if (words.size() == 2 && words[0] == "infinity") result = drask::PlayInfinity(std::stoi(words[1]));
  else if (!words.empty() && words[0] == "skills")
    result = drask::TrySkills(words.size() > 1 ? words[1] : "");
  else
    fmt::print(
        "playtest picture FILE.png [steps…] | parade FILE.png WHO | days FROM TO [PLAYER] | infinity DAY | "
        "skills [PART OF A "
        "NAME]\n");
  if (!kept) std::filesystem::remove_all(saves);
  return result;
}
