// Fetches texts from the web without holding up the game. The callbacks are called in a later frame.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class WebClient {
 public:
  // `text` is nullopt if the fetch failed.
  using ReplyCallback = std::function<void(const std::optional<std::string>& text)>;

  WebClient();
  ~WebClient();

  // Replaces the web in tests. If neither `testReply` nor `online` is set, every fetch fails.
  std::function<std::optional<std::string>(const std::string& address)> testReply;
  bool online = false;

  void Get(const std::string& address, ReplyCallback onReply);
  void Update();

 private:
  struct Transfer;
  void Begin(Transfer& transfer);
  void* curlMulti_ = nullptr;
  std::vector<std::unique_ptr<Transfer>> transfers_;
};

}  // namespace engine
