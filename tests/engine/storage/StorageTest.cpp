// Saves and preferences survive a power failure, a full disk and damaged files.
#include <fcntl.h>
#include <pwd.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <fstream>
#include <future>
#include <nlohmann/json.hpp>
#include <thread>

#include "TemporaryFolder.h"
#include "engine/storage/FolderLock.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/SaveSlots.h"

using namespace engine;
namespace fs = std::filesystem;

namespace {

// Simulates a faulty disk: after `answers` more calls of stat, the next `errors` calls fail.
std::atomic<int> answers = 0, errors = 0;

bool Errs() { return errors > 0 && answers-- <= 0 && errors-- > 0; }

nlohmann::ordered_json Record(int day) {
  return {{"day", day}, {"heroes", std::string(200000, static_cast<char>('a' + day % 26))}, {"end", day}};
}

}  // namespace

// Replaces the system's function, also for std::filesystem.
extern "C" int stat(const char* path, struct stat* status) noexcept {
  if (Errs()) return errno = EIO, -1;
  return fstatat(AT_FDCWD, path, status, 0);
}

namespace {

class StorageTest : public ::testing::Test {
 protected:
  // Each call is a new run of the game.
  nlohmann::ordered_json Load() {
    SaveSlots slots{FileStorage(home.path)};
    const SaveSlots::RecordPointer record = slots.Load("main");
    return record ? *record : nlohmann::ordered_json();
  }
  bool Save(const nlohmann::ordered_json& record) {
    SaveSlots slots{FileStorage(home.path)};
    bool saved = false;
    slots.Save(
        "main", [record] { return record; }, [&](bool written) { saved = written; });
    slots.Flush();
    slots.Update();
    return saved;
  }
  fs::path File() { return home.path / "main.json"; }
  size_t FilesNamed(std::string_view part) {
    size_t count = 0;
    for (const auto& entry : fs::directory_iterator(home.path))
      count += entry.path().filename().string().find(part) != std::string::npos;
    return count;
  }
  // Calls `run` in a child process and returns the process's exit status.
  template <class F>
  int InChild(F&& run) {
    const pid_t child = fork();
    if (child == 0) _exit(run());
    int status = 0;
    waitpid(child, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  }

  TemporaryFolder home;
};

TEST_F(StorageTest, TheLastRecordSurvivesAProcessKilledInTheMiddleOfASave) {
  ASSERT_TRUE(Save(Record(1)));
  const auto before = fs::last_write_time(File());
  int lastDay = 1;
  for (int round = 0; round < 25; ++round) {
    const pid_t child = fork();
    if (child == 0) {
      for (int day = lastDay + 1;; ++day) Save(Record(day));
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(5 + 7 * round));
    // A busy machine may need longer for the first save than all these waits together.
    std::error_code renamed;
    for (int wait = 0; round == 0 && wait < 3000 && fs::last_write_time(File(), renamed) == before; ++wait)
      std::this_thread::sleep_for(std::chrono::milliseconds(10));
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);

    const nlohmann::ordered_json loaded = Load();
    ASSERT_GE(loaded["day"], lastDay);
    ASSERT_EQ(loaded, Record(loaded["day"]));
    lastDay = loaded["day"];
  }
  EXPECT_GT(lastDay, 1) << "some save was finished";
  EXPECT_EQ(FilesNamed("unreadable"), 0u);
}

// The game starts before the disk is mounted: its folder is a broken link, or the empty mount point.
TEST_F(StorageTest, ADiskMountedAfterTheStartKeepsItsSaveRecord) {
  const TemporaryFolder disk("/dev/shm"), empty;
  fs::remove_all(home.path);
  enum { Unnoticed, SavedAgain, Read };
  for (const bool isLinkToNowhere : {true, false})
    for (const int then : {Unnoticed, SavedAgain, Read}) {
      fs::remove(home.path);
      fs::create_symlink(isLinkToNowhere ? "nowhere" : empty.path, home.path);
      SaveSlots slots{FileStorage(home.path)};
      EXPECT_FALSE(slots.Load("main"));
      slots.Save("main", [] { return Record(1); });
      EXPECT_EQ(slots.Flush(), !isLinkToNowhere);
      fs::remove(empty.path / "main.json");

      fs::remove(home.path);
      fs::create_symlink(disk.path, home.path);
      ASSERT_TRUE(Save(Record(60)));
      if (then == SavedAgain) slots.Save("main", [] { return Record(2); });
      if (then == Read) {
        EXPECT_EQ((*slots.LoadAnew("main"))["day"], 60);
      }
      EXPECT_TRUE(slots.RetryWriting());
      EXPECT_EQ(Load()["day"], 60) << isLinkToNowhere << then;
      fs::remove(File());
    }
}

TEST_F(StorageTest, SavesMadeWhileTheDiskWasMissingAreWrittenLater) {
  ASSERT_TRUE(Save(Record(60)));
  SaveSlots slots{FileStorage(home.path)};
  ASSERT_TRUE(slots.Load("main"));
  const fs::path away = home.path.string() + "-away";
  fs::rename(home.path, away);
  std::ofstream{home.path};  // a file, so that no folder can be created
  EXPECT_FALSE(slots.LoadAnew("main"));
  slots.Save("main", [] { return Record(61); });
  EXPECT_FALSE(slots.RetryWriting());
  fs::remove(home.path);
  fs::rename(away, home.path);
  EXPECT_TRUE(slots.RetryWriting());
  EXPECT_EQ(Load()["day"], 61);
}

// While the disk is away, a save goes into the empty mount point.
TEST_F(StorageTest, SavingContinuesOnADiskThatReturns) {
  const TemporaryFolder disk("/dev/shm");
  const auto mount = [this](const fs::path& folder) {
    fs::remove_all(home.path);
    fs::create_symlink(folder, home.path);
  };
  mount(disk.path);
  ASSERT_TRUE(Save(Record(1)));
  for (const bool wasSavedBefore : {true, false}) {
    const TemporaryFolder below;
    SaveSlots slots{FileStorage(home.path)};
    const auto save = [&](int day) {
      slots.Save("main", [day] { return Record(day); });
      EXPECT_TRUE(slots.Flush());
      EXPECT_EQ(Load()["day"], day) << wasSavedBefore;
    };
    if (wasSavedBefore) save(60);
    mount(below.path);
    save(61);
    mount(disk.path);
    save(62);
  }
}

TEST_F(StorageTest, ASingleDiskErrorLosesNothing) {
  for (int first = 0; first < 24; ++first) {
    fs::remove_all(home.path);
    ASSERT_TRUE(Save(Record(60)));
    Preferences(FileStorage(home.path)).SetInt("volume", first);
    {
      answers = first, errors = 1;
      Preferences preferences{FileStorage(home.path)};
      SaveSlots slots{FileStorage(home.path)};
      slots.Load("main");
      for (const int day : {61, 62}) {
        slots.Save("main", [day] { return Record(day); });
        slots.Flush();
      }
      preferences.SetInt("speed", first);
      preferences.Flush();
      errors = 0;
      EXPECT_TRUE(slots.RetryWriting() && preferences.RetryWriting()) << first;
    }
    EXPECT_EQ(Load()["day"], 62) << first;
    const Preferences kept{FileStorage(home.path)};
    EXPECT_EQ(kept.GetInt("volume", -1), first);
    EXPECT_EQ(kept.GetInt("speed", -1), first);
  }
}

// The disk fails while the game starts, and works again at some moment while the new game is saved.
TEST_F(StorageTest, ANewGameAfterAReadErrorDoesNotOverwriteTheSaveRecord) {
  ASSERT_TRUE(Save(Record(60)));
  errors = INT_MAX;
  SaveSlots slots{FileStorage(home.path)};
  EXPECT_FALSE(slots.Load("main"));
  for (int length = 0; length < 9; ++length) {
    errors = length;
    slots.Save("main", [] { return Record(1); });
    EXPECT_FALSE(slots.Flush()) << length;
    errors = 0;
    EXPECT_EQ(Load()["day"], 60) << length;
  }
  answers = errors = 1;  // once more, while the record is read
  EXPECT_FALSE(slots.LoadAnew("main"));
  EXPECT_EQ((*slots.LoadAnew("main"))["day"], 60);
  EXPECT_TRUE(slots.RetryWriting());
  EXPECT_EQ(Load()["day"], 60);
}

TEST_F(StorageTest, UnreadPreferencesAreReadWhenTheDiskWorksAgain) {
  Preferences(FileStorage(home.path)).SetInt("energy", 90);
  for (const bool isChangedAgain : {true, false}) {
    errors = INT_MAX;
    Preferences preferences{FileStorage(home.path)};
    preferences.SetInt("energy", 5);
    preferences.SetInt("speed", 1);
    EXPECT_FALSE(preferences.Flush());
    errors = 0;
    if (isChangedAgain) preferences.SetInt("speed", 2);
    EXPECT_TRUE(preferences.RetryWriting());
    const Preferences kept{FileStorage(home.path)};
    EXPECT_EQ(kept.GetInt("energy"), 90) << "the new game's value must not replace it";
    EXPECT_EQ(kept.GetInt("speed"), 2);
  }
}

TEST_F(StorageTest, AFullDiskRefusesTheSaveAndKeepsTheRecord) {
  ASSERT_TRUE(Save(Record(7)));
  const int refused = InChild([&] {
    signal(SIGXFSZ, SIG_IGN);
    const rlimit tiny{4096, 4096};
    setrlimit(RLIMIT_FSIZE, &tiny);
    return Save(Record(8)) ? 1 : 0;
  });
  EXPECT_EQ(refused, 0);
  EXPECT_EQ(Load(), Record(7));
  EXPECT_EQ(FilesNamed(".new"), 0u);
}

TEST_F(StorageTest, OnlyTheNewestWaitingTextIsWritten) {
  FileStorage folder(home.path);
  std::promise<void> isFree;
  folder.Write("first", [&] { return isFree.get_future().wait(), std::string(); });
  int made = 0, answers = 0;
  for (const char* text : {"old", "newer", "newest"})
    folder.Write(
        "second", [&, text] { return ++made, std::string(text); }, [&](bool written) { answers += written; });
  isFree.set_value();
  EXPECT_EQ(folder.Read("second", [](const std::string&) { return true; }), "newest");
  folder.Update();
  EXPECT_EQ(made, 1);
  EXPECT_EQ(answers, 3) << "every caller must get an answer";
}

// While the disk is slow, a waiting copy is skipped if one with a higher day waits behind it, but not for one
// with a lower day.
TEST_F(StorageTest, OfSeveralWaitingCopiesTheOneWithTheHighestDayIsWritten) {
  const auto isValid = [](const std::string&) { return true; };
  FileStorage folder(home.path);
  std::promise<void> isFree;
  folder.Write("first", [&] { return isFree.get_future().wait(), std::string(); });
  std::vector<std::string> compared;
  folder.Write("copy", [] { return std::string("2"); });
  for (const char* day : {"5", "6", "7", "3"})
    folder.Replace(
        "copy", [day] { return std::string(day); }, isValid,
        [&, day](const std::string& stored) {
          compared.push_back(stored);
          return stored <= day;
        });
  isFree.set_value();
  EXPECT_EQ(folder.Read("copy", isValid), "7");
  EXPECT_THAT(compared, testing::ElementsAre("5", "6", "7", "2", "7"));
}

TEST_F(StorageTest, LoadingASaveDoesNotHangOnAPipeOrAHugeRecord) {
  const auto quickly = [](const std::function<void()>& act) {
    const auto start = std::chrono::steady_clock::now();
    act();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(5));
  };
  ASSERT_TRUE(Save(Record(7)));
  ASSERT_TRUE(Save(Record(8)));
  fs::remove(File());
  ASSERT_EQ(mkfifo(File().c_str(), 0644), 0);
  testing::internal::CaptureStderr();
  quickly([&] { EXPECT_EQ(Load(), Record(7)); });
  testing::internal::GetCapturedStderr();

  std::ofstream many(File());
  many << "{\"day\":9";
  for (int i = 0; i < 100'000; ++i) many << ",\"unknown" << i << "\":1";
  many << "}";
  many.close();
  quickly([&] { EXPECT_EQ(Load()["day"], 9); });
}

TEST_F(StorageTest, ChangesByOtherProgramsAreNoticed) {
  SaveSlots slots{FileStorage(home.path)};
  const auto save = [](SaveSlots& by, int day) {
    by.Save("main", [day] { return Record(day); });
    by.Flush();
  };
  save(slots, 1);
  EXPECT_FALSE(slots.WasChangedOutside("main"));
  save(slots, 2);
  EXPECT_FALSE(slots.WasChangedOutside("main"));
  SaveSlots other{FileStorage(home.path)};
  save(other, 3);
  EXPECT_TRUE(slots.WasChangedOutside("main"));
  EXPECT_EQ((*slots.LoadAnew("main"))["day"], 3);
  EXPECT_FALSE(slots.WasChangedOutside("main"));
}

TEST_F(StorageTest, ATruncatedFileIsSetAsideAndThePreviousRecordIsLoaded) {
  ASSERT_TRUE(Save(Record(7)));
  ASSERT_TRUE(Save(Record(8)));
  fs::resize_file(File(), 1000);

  testing::internal::CaptureStderr();
  EXPECT_EQ(Load(), Record(7));
  EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::HasSubstr("main.json.unreadable-1"));
  ASSERT_TRUE(Save(Record(9)));
  EXPECT_EQ(Load(), Record(9));
  EXPECT_EQ(fs::file_size(home.path / "main.json.unreadable-1"), 1000u) << "the spoiled file is kept";
}

TEST_F(StorageTest, AFailedSaveIsNotLoadedUntilARetryWritesIt) {
  SaveSlots slots{FileStorage(home.path)};
  slots.Save("main", [] { return Record(1); });
  EXPECT_EQ(*slots.Load("main"), Record(1));
  slots.Flush();
  const fs::path obstacle = home.path / "main.json.new";
  fs::create_directories(obstacle / "full");  // nothing can be written there now
  slots.Save("main", [] { return Record(2); });
  slots.Flush();
  slots.Update();
  EXPECT_EQ(*slots.Load("main"), Record(1));

  EXPECT_FALSE(slots.RetryWriting());
  fs::remove_all(obstacle);
  EXPECT_TRUE(slots.RetryWriting());
  EXPECT_EQ(Load(), Record(2)) << "the retry must write the failed save";

  fs::create_directories(obstacle / "full");
  slots.Save("main", [] { return Record(3); });
  EXPECT_FALSE(slots.Flush());
  fs::remove_all(obstacle);
  slots.Save("main", [] {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return Record(4);
  });
  EXPECT_TRUE(slots.RetryWriting());
  EXPECT_EQ(Load(), Record(4)) << "the retry must not replace a newer save";
}

TEST_F(StorageTest, AFolderLockExcludesOtherProgramsUntilItEnds) {
  const auto isTaken = [&] { return FolderLock(home.path / "new").IsLockedByOther() ? 1 : 0; };
  {
    const FolderLock first(home.path / "new");
    EXPECT_FALSE(first.IsLockedByOther());
    EXPECT_EQ(InChild(isTaken), 1);
  }
  EXPECT_EQ(InChild(isTaken), 0);
}

TEST_F(StorageTest, TheUsersDataFolderIsFoundDespiteInvalidEnvironmentVariables) {
  const fs::path system = getpwuid(getuid())->pw_dir;
  struct Case {
    const char *data, *home;
    fs::path folder;
  };
  const Case cases[] = {
      {"/data", "/anna", "/data"},
      {"data", "/anna", "/anna/.local/share"},
      {"", "", system / ".local/share"},
      {nullptr, nullptr, system / ".local/share"},
      {nullptr, "anna", system / ".local/share"},
  };
  const auto set = [](const char* name, const char* value) {
    if (value) setenv(name, value, 1);
    else unsetenv(name);
  };
  for (const Case& c : cases) {
    const int isThere = InChild([&] {
      set("XDG_DATA_HOME", c.data), set("HOME", c.home);
      return UserDataFolder("game") == c.folder / "game";
    });
    EXPECT_EQ(isThere, 1) << c.folder;
  }
}

TEST_F(StorageTest, PreferencesKeepTheirValuesAndTypesAcrossRuns) {
  {
    Preferences first{FileStorage(home.path)};
    first.SetInt("CurrentDeck", 2);
    first.SetText("LastRewardTime", "2024-02-29T23:59:59");
  }
  {
    Preferences second{FileStorage(home.path)};
    EXPECT_EQ(second.GetInt("CurrentDeck"), 2);
    EXPECT_EQ(second.GetText("LastRewardTime"), "2024-02-29T23:59:59");
    EXPECT_EQ(second.GetInt("DungeonDeckIdx", 3), 3);
    EXPECT_EQ(second.GetInt("LastRewardTime", 4), 4) << "a text is no number";
    second.Remove("CurrentDeck");
  }
  EXPECT_FALSE(Preferences(FileStorage(home.path)).Has("CurrentDeck"));
}

// An invalid file that can't be renamed is protected from overwriting. That happens on a disk that fails for
// a moment; here the name is too long.
TEST_F(StorageTest, AProtectedFileMayBeOverwrittenAfterASuccessfulRead) {
  const std::string name(250, 'x');
  const auto isValid = [](const std::string& text) { return text != "noise"; };
  FileStorage folder(home.path);
  std::ofstream(home.path / name) << "noise";
  EXPECT_FALSE(folder.Read(name, isValid));
  std::ofstream(home.path / name) << "day 1";
  EXPECT_EQ(folder.Read(name, isValid), "day 1");
  folder.Write(name, [] { return std::string("day 2"); });
  EXPECT_TRUE(folder.Flush());
  EXPECT_EQ(folder.Read(name, isValid), "day 2");
}

TEST_F(StorageTest, DamagedPreferencesAreSetAside) {
  for (const char* text : {"", "{\"a\":", "[1]", "\xff\xfe"}) {
    std::ofstream(home.path / "preferences.json") << text;
    Preferences preferences{FileStorage(home.path)};
    EXPECT_EQ(preferences.GetInt("a", 5), 5);
    preferences.SetInt("a", 1);
  }
  EXPECT_EQ(FilesNamed("unreadable"), 4u);
}

}  // namespace
