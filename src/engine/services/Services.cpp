#include "engine/services/Services.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <random>

extern char** environ;

namespace engine {

void Store::Buy(const std::string& question, std::function<void()> onConfirmed) const {
  if (!confirm) return onConfirmed();
  confirm(question, [onConfirmed = std::move(onConfirmed), isAnswered = false](bool confirmed) mutable {
    if (std::exchange(isAnswered, true) || !confirmed) return;
    onConfirmed();
  });
}

void Services::ConnectToFilesAndWeb(const std::filesystem::path& dataFolder) {
  preferences = Preferences(FileStorage(dataFolder));
  slots = SaveSlots(FileStorage(SavesFolder(dataFolder)));
  gamesService = GamesService(FileStorage(dataFolder / "account"));  // saved games and score boards
  const std::string id = "PlayerId";
  if (!preferences.Has(id)) preferences.SetText(id, fmt::format("{:08X}", std::random_device()()));
  gamesService.playerId = preferences.GetText(id);
  store.allowsOnlyOneProductADay = true;
  web.online = true;
  openInBrowser = [](const std::string& address) { OpenInBrowser(address); };
}

void Services::Update(float realSeconds) {
  slots.Update();
  ads.Update(realSeconds);
  gamesService.Update();
  web.Update();
}

std::string LanguageOfLocale(std::string_view locale) {
  struct Row {
    std::string_view code, language;
  };
  static constexpr Row kRows[] = {
      {"zh_TW", "ChineseTraditional"},
      {"zh_HK", "ChineseTraditional"},
      {"zh_MO", "ChineseTraditional"},
      {"zh", "Chinese"},
      {"ko", "Korean"},
      {"ja", "Japanese"},
      {"de", "German"},
      {"es", "Spanish"},
      {"it", "Italian"},
  };
  for (const Row& row : kRows)
    if (locale.starts_with(row.code)) return std::string(row.language);
  return "English";
}

std::string SystemLanguage() {
  for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
    if (const char* locale = std::getenv(name); locale && *locale) return LanguageOfLocale(locale);
  return "English";
}

bool OpenInBrowser(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) return false;
  // The browser outlives the game, which must not wait for it: `setsid --fork` starts it and returns.
  std::string arguments[] = {"setsid", "--fork", "xdg-open", address};
  char* argv[] = {arguments[0].data(), arguments[1].data(), arguments[2].data(), arguments[3].data(),
                  nullptr};
  pid_t child = 0;
  if (posix_spawnp(&child, argv[0], nullptr, nullptr, argv, environ) != 0) return false;
  int status = 0;
  return waitpid(child, &status, 0) == child && status == 0;
}

}  // namespace engine
