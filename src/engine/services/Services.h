// The services outside the game's window: files, accounts, the web, other programs. A new Services object
// works in memory only: it reaches no network and starts no program. Tests use it like that, and set its
// members. `ConnectToFilesAndWeb` connects it with the player's files and browser.
#pragma once

#include "engine/services/GamesService.h"
#include "engine/services/RewardedAds.h"
#include "engine/services/WebClient.h"
#include "engine/storage/Preferences.h"
#include "engine/storage/SaveSlots.h"

namespace engine {

// Counts what players do. The desktop game keeps nothing.
class Analytics {
 public:
  using Parameters = std::map<std::string, std::string>;
  std::function<void(const std::string& event, const Parameters& parameters)> onEvent;
  std::function<void(const std::string& player)> onPlayer;
  std::string availability = "Available";  // or the reason why the service can't be used

  void Event(const std::string& name, const Parameters& parameters = {}) const {
    if (onEvent) onEvent(name, parameters);
  }
  void SetPlayer(const std::string& player) const {
    if (onPlayer) onPlayer(player);
  }
};

// Push messages to the player's device. The desktop game receives none.
class PushMessages {
 public:
  std::function<void()> onToken;  // called when the device is registered for messages
  std::function<void(const std::string& sender)> onMessage;
};

// A social network that may cover the game with its own pages. The desktop game belongs to none.
class SocialNetwork {
 public:
  std::function<void(bool covered)> onGameCovered;
};

// Asks the player for a review: `Request` asks the store for permission, `Launch` then shows the prompt.
// There is no store page for the desktop game, so every request fails.
class ReviewPrompt {
 public:
  bool available = false;
  void Request(const std::function<void(bool granted)>& onAnswer) const { onAnswer(available); }
  void Launch(const std::function<void(bool wasShown)>& onAnswer) const { onAnswer(available); }
};

// Sells products. The desktop store takes no money: the player only has to confirm.
class Store {
 public:
  std::string priceText;                  // the price of every product; empty: free
  bool allowsOnlyOneProductADay = false;  // true for the desktop store, as it takes no money
  // Asks the player, who may never answer. If it isn't set, every purchase is confirmed.
  std::function<void(const std::string& question, std::function<void(bool confirmed)>)> confirm;

  // Calls `onConfirmed` once the player has confirmed the purchase.
  void Buy(const std::string& question, std::function<void()> onConfirmed) const;
};

class Services {
 public:
  Preferences preferences;
  SaveSlots slots;
  GamesService gamesService;
  RewardedAds ads;
  Store store;
  Analytics analytics;
  PushMessages push;
  SocialNetwork social;
  ReviewPrompt review;
  WebClient web;
  std::function<void(const std::string& address)> openInBrowser = [](const std::string&) {};
  std::string systemLanguage = "English";  // the game sets it to SystemLanguage()

  void ConnectToFilesAndWeb(const std::filesystem::path& dataFolder);
  static std::filesystem::path SavesFolder(const std::filesystem::path& dataFolder) {
    return dataFolder / "saves";
  }

  // Once a frame: runs the services' call-backs.
  void Update(float realSeconds);
};

// The language of a locale like "de_DE.UTF-8", by its English name. Simplified Chinese is "Chinese",
// traditional Chinese is "ChineseTraditional".
std::string LanguageOfLocale(std::string_view locale);
std::string SystemLanguage();

// Opens a web page in the player's browser. Anything but a web address is refused.
bool OpenInBrowser(const std::string& address);

}  // namespace engine
