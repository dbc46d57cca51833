// Fetches texts from the web without holding up the game. The reply functions are called in a later frame.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class WebClient {
 public:
  using Reply = std::function<void(const std::optional<std::string>& text)>;  // none when the fetch failed

  WebClient();
  ~WebClient();

  // Replaces the web in tests. If neither `testReply` nor `online` is set, every fetch fails.
  std::function<std::optional<std::string>(const std::string& address)> testReply;
  bool online = false;

  void Get(const std::string& address, Reply reply);
  void Update();

 private:
  struct Transfer;
  void Begin(Transfer& transfer);
  void* curlMulti_ = nullptr;
  std::vector<std::unique_ptr<Transfer>> transfers_;
};

}  // namespace engine
