#include "Presses.h"

#include <unistd.h>

#include <fstream>

#include "EvenPlayer.h"
#include "Frame.h"
#include "ModeTrial.h"
#include "StageTrial.h"
#include "content/scenes/Scenes.h"
#include "content/waves/StageGroups.h"
#include "engine/services/Services.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widget.h"
#include "game/battle/Battles.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/items/BagPanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/session/DataController.h"
#include "game/session/DebugCommands.h"
#include "game/session/QuitController.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/town/TownBuildings.h"
#include "game/ui/Panel.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kPressesPerRun = 600;    // after these, the game is closed and opened again
constexpr int kPressesPerVisit = 200;  // after these, the player may go to a place that is hard to reach
constexpr int kRunsPerGame = 4;        // after these, a new game begins
constexpr int kLongestFrame = 60;      // real seconds; a longer frame ends the program by an alarm
// From these days on, the player may visit stages beyond the portal, and dungeons.
constexpr int kPortalDay = 55, kDungeonDay = 150;

std::string WholePathOf(const Object& object) {
  const Object* parent = object.Parent();
  return parent && parent->Parent() ? fmt::format("{}/{}", WholePathOf(*parent), object.name) : object.name;
}

class RandomPresser {
 public:
  RandomPresser(std::filesystem::path saves, int day, int seed)
      : saves_(std::move(saves)), day_(day), random_(static_cast<uint64_t>(seed)), log_(LogPath()) {
    fmt::print("What is pressed stands in {}\n", LogPath().string());
  }

  std::filesystem::path LogPath() const { return saves_.string() + "-presses.txt"; }

  // One run of the game, from its start to the closed window. Returns false if it damaged the player's data.
  bool Run() {
    const bool isNewGame = runs_++ % kRunsPerGame == 0;
    if (isNewGame) std::filesystem::remove_all(saves_ / "game");
    World world;
    world.random.Seed(static_cast<uint64_t>(random_.Int(INT_MAX)));
    world.services->ConnectToFilesAndWeb(saves_ / "game");
    world.services->openInBrowser = [](const std::string&) {};
    world.services->web.online = false;
    world.services->store.allowsOnlyOneProductADay = false;  // free items can be taken at any time
    const bool hasTutorial = isNewGame && day_ == 0 && random_.Int(4) == 0;
    if (!hasTutorial) world.services->preferences.SetInt("IsFirstOpen", 1);
    WriteLog("---- {} {}", isNewGame ? "a new game" : "the game again",
             hasTutorial ? "with its lessons" : "");
    OpenGame(world, hasTutorial);
    for (int i = 0; i < 30 && !hasTutorial && !IsPlaying(world); ++i) RunFrames(world, 30);
    RunFrames(world, 60);
    if (isNewGame && IsPlaying(world)) PrepareGame();
    if (IsPlaying(world) && Roster::Instance().heroDatas[0].isHave) LookThroughBag(world);
    for (int i = 0; i < kPressesPerRun && !world.IsQuitRequested(); ++i) {
      if (i % kPressesPerVisit == 0 && IsPlaying(world) && random_.Int(3) > 0) VisitRarePlace();
      Act(world);
      if (IsPlaying(world) && !IsPlayerDataValid()) return false;
    }
    world.Quit();  // saves once more
    return !IsPlaying(world) || IsPlayerDataValid();
  }

 private:
  // There is nothing to check before the play scene: the player owns nothing.
  static bool IsPlaying(const World& world) { return world.SceneName() == kPlayScene; }

  // Moves the player to some day, with random items, and in half of the games with much money.
  void PrepareGame() {
    constexpr int kDays[] = {1, 4, 12, 30, 55, 80, 110, 180, 320, 500};
    const int day = day_ > 0 ? day_ : kDays[random_.Int(static_cast<int>(std::size(kDays)))];
    WriteLog("day {}", day);
    if (day > 1) ArriveAtDay(day);
    if (day > 20) OwnArmy(random_.Int(1, 84)), RunDebugCommand("FillBag", random_.Int(20));
    for (int weapon = random_.Int(day); weapon > 0; --weapon) RunDebugCommand("GenerateNewItemDebug", 0);
    if (random_.Int(2) == 0) {
      Wallet::Instance().SetMithril(1e8f);
      Wallet::Instance().EarnGem(100'000);
      Wallet::Instance().EarnEnergy(100);
    }
  }

  // Called before other panels cover the bag.
  void LookThroughBag(World& world) {
    constexpr int kScrolls = 8;
    WriteLog("to the bag");
    OpenInventory(0, random_.Int(kStoneSlot + 1));
    for (int i = 0; i < kScrolls; ++i) RunFrames(world, 10), Scroll(world);
  }

  // Goes to a place that random presses hardly ever reach.
  void VisitRarePlace() {
    constexpr std::array kDestinations{"map",    "conquest", "raid",     "event", "siege", "crypt",
                                       "desert", "trial",    "fortress", "bonus", "town"};
    constexpr int kDestinationsBeforeDungeons = 5;
    const int day = PlayerProgress::Instance().GetDay();
    if (day < kPortalDay || Battles::Instance().Running()) return;
    const int count =
        day < kDungeonDay ? kDestinationsBeforeDungeons : static_cast<int>(kDestinations.size());
    const std::string destination = kDestinations[static_cast<size_t>(random_.Int(count))];
    const auto stageKind = StageKindNamed(destination);
    const int stage = stageKind ? random_.Int(1, StagesFor(*stageKind, day) + 1) : 1;
    WriteLog("to {} {}", destination, stage);
    if (destination == "map") OpenMap(day);
    else if (stageKind) MarchInto(destination, stage);
    else BeginMode(destination, stage);
  }
  // With a random number of won stages.
  void OpenMap(int day) {
    StageProgress::Instance()->conquerClearedAt = random_.Int(StagesFor(StageKind::Conquest, day));
    StageProgress::Instance()->seigeClearedAt = random_.Int(StagesFor(StageKind::Siege, day));
    ViewChanges::Instance().MoveToTownDirect();
    OpenWorldMap();
  }
  // How many stages are made for a player of that day; at least one.
  static int StagesFor(StageKind kind, int day) {
    int stage = StageCount(kind);
    while (stage > 1 && RecommendedDay({kind, stage}) > day) --stage;
    return stage;
  }

  // If the game asks whether to quit, the player nearly always cancels.
  bool CancelQuitIfAsked(World& world) {
    const auto* quit = world.Find<QuitController>();
    if (!quit || !quit->clickedBefore || random_.Int(50) == 0) return false;
    WriteLog("stays");
    Tap(world, MiddleOf(*quit->cancelBtn));
    return true;
  }

  void Act(World& world) {
    if (CancelQuitIfAsked(world)) return RunFrames(world, 1);
    const int percent = random_.Int(100);
    if (percent < 72) PressSomething(world, world.Root());
    else if (percent < 80) Tap(world, RandomPoint());
    else if (percent < 86) Drag(world);
    else if (percent < 91) WriteLog("escape"), Interface::Instance()->BackKey();
    else if (percent < 98) Scroll(world);
    else if (percent < 99) world.SetWindowFocused(false), RunFrames(world, 2), world.SetWindowFocused(true);
    else RunFrames(world, 30 * random_.Int(5, 40));  // the player only watches for a while
    RunFrames(world, random_.Int(1, 25));
  }

  void PressSomething(World& world, const Object& container) {
    const auto* part = RandomReachable<WidgetPart>(container);
    if (!part) return Tap(world, RandomPoint());
    WriteLog("{}", WholePathOf(*part->object));
    Tap(world, MiddleOf(*part));
  }
  // Scrolls a list, then presses something in its panel: errors in lists show after scrolling.
  void Scroll(World& world) {
    const auto* list = RandomReachable<ScrollView>(world.Root());
    if (!list) return;
    const float notches = random_.Float(-9, 3);
    WriteLog("scrolls {} by {:.1f}", WholePathOf(*list->object), notches);
    Interface::Instance()->Wheel(MiddleOf(*list), notches);
    if (const auto* panel = list->object->GetInParents<Panel>()) PressSomething(world, *panel->object);
  }
  template <class Part>
  const Part* RandomReachable(const Object& container) {
    std::vector<Part*> parts;
    container.CollectInChildren(parts);
    std::erase_if(parts, [](const Part* part) {
      return !part->HandlesPress() || !part->IsActiveAndEnabled() || !Interface::Instance()->IsShown(*part) ||
             !IsReachable(*part);
    });
    return parts.empty() ? nullptr : parts[static_cast<size_t>(random_.Int(static_cast<int>(parts.size())))];
  }
  static glm::vec2 MiddleOf(const WidgetPart& part) {
    return Interface::Instance()->ToScreen(Widget::Of(*part.object).Bounds().Middle());
  }
  // Neither covered nor scrolled away.
  static bool IsReachable(const WidgetPart& part) {
    const WidgetPart* top = Interface::Instance()->PartAt(MiddleOf(part));
    const Object* object = top ? top->object : nullptr;
    while (object && object != part.object) object = object->Parent();
    return object;
  }
  void Tap(World& world, glm::vec2 point) {
    const int finger = random_.Int(2);  // the other finger may still be down
    Interface::Instance()->FingerDown(finger, point);
    if (random_.Int(3) == 0) RunFrames(world, 2);
    if (random_.Int(40) > 0) LiftFinger(finger, point);
  }
  void Drag(World& world) {
    const glm::vec2 from = RandomPoint(), to = RandomPoint();
    WriteLog("drag {:.0f} {:.0f} to {:.0f} {:.0f}", from.x, from.y, to.x, to.y);
    Interface::Instance()->FingerDown(0, from);
    for (int i = 1; i <= 5; ++i) {
      if (Interface* interface = Interface::Instance())
        interface->FingerMove(0, glm::mix(from, to, 0.2f * i));
      RunFrames(world, 1);
    }
    LiftFinger(0, to);
  }
  static void LiftFinger(int finger, glm::vec2 point) { Interface::Instance()->FingerUp(finger, point); }
  glm::vec2 RandomPoint() { return {random_.Float(0, 1280), random_.Float(0, 720)}; }

  static void RunFrames(World& world, int frames) {
    for (int i = 0; i < frames && !world.IsQuitRequested(); ++i) {
      alarm(kLongestFrame);
      world.Advance(kFrame);
      if (i % 8 == 0) Interface::Instance()->Picture();  // finds errors in drawing, too
    }
    alarm(0);
  }

  bool IsPlayerDataValid() {
    const Wallet& wallet = Wallet::Instance();
    const bool isValid = std::isfinite(wallet.mithril) && wallet.mithril >= 0 && wallet.gem >= 0 &&
                         PlayerProgress::Instance().userStatPoints >= 0 && wallet.heroJokerCard >= 0;
    if (!isValid)
      WriteLog("the player owns {} mithril, {} gems, {} wildcards and {} points", wallet.mithril, wallet.gem,
               wallet.heroJokerCard, PlayerProgress::Instance().userStatPoints);
    const int refused = DataController::Instance()->refusedSaves;
    if (refused > 0)
      WriteLog("a save was refused on day {}: the stored one is ahead", PlayerProgress::Instance().GetDay());
    return isValid && refused == 0;
  }

  // Written to the file at once, so that no line is lost in a crash.
  template <class... T>
  void WriteLog(fmt::format_string<T...> text, T&&... values) {
    log_ << fmt::format(text, std::forward<T>(values)...) << std::endl;
  }

  std::filesystem::path saves_;
  int day_;
  Random random_;
  std::ofstream log_;
  int runs_ = 0;
};

}  // namespace

int PressAtRandom(const std::filesystem::path& saves, float seconds, int day, int seed) {
  std::filesystem::create_directories(saves);
  RandomPresser player(saves, day, seed);
  const auto start = std::chrono::steady_clock::now();
  int runs = 0;
  while (std::chrono::duration<float>(std::chrono::steady_clock::now() - start).count() < seconds) {
    if (!player.Run()) return fmt::print("The player has lost something. His last presses tell how.\n"), 1;
    ++runs;
  }
  std::filesystem::remove(player.LogPath());
  fmt::print("{} runs of the game, up to {} presses each, and nothing broke.\n", runs, kPressesPerRun);
  return 0;
}

}  // namespace drask
