#include "engine/services/WebClient.h"

#include <curl/curl.h>

namespace engine {
namespace {

constexpr long kTimeoutSeconds = 10;
constexpr size_t kMaxReplyBytes = 1 << 20;

size_t Append(const char* data, size_t size, size_t count, void* text) {
  auto& replyText = *static_cast<std::string*>(text);
  if (replyText.size() + size * count > kMaxReplyBytes) return 0;
  replyText.append(data, size * count);
  return size * count;
}

}  // namespace

struct WebClient::Transfer {
  std::string address;
  ReplyCallback onReply;
  std::string text;
  CURL* handle = nullptr;
  bool isFinished = false;
  bool hasSucceeded = false;
};

WebClient::WebClient() = default;

WebClient::~WebClient() {
  for (const auto& transfer : transfers_) {
    if (!transfer->handle) continue;
    curl_multi_remove_handle(curlMulti_, transfer->handle);
    curl_easy_cleanup(transfer->handle);
  }
  if (curlMulti_) curl_multi_cleanup(curlMulti_);
}

void WebClient::Get(const std::string& address, ReplyCallback onReply) {
  Transfer& transfer = *transfers_.emplace_back(std::make_unique<Transfer>());
  transfer.address = address;
  transfer.onReply = std::move(onReply);
  if (testReply) {
    const std::optional<std::string> text = testReply(address);
    transfer.hasSucceeded = text.has_value();
    transfer.text = text.value_or("");
  }
  transfer.isFinished = testReply || !online;
  if (!transfer.isFinished) Begin(transfer);
}

void WebClient::Begin(Transfer& transfer) {
  if (!curlMulti_) curlMulti_ = curl_multi_init();
  transfer.handle = curl_easy_init();
  curl_easy_setopt(transfer.handle, CURLOPT_URL, transfer.address.c_str());
  curl_easy_setopt(transfer.handle, CURLOPT_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(transfer.handle, CURLOPT_TIMEOUT, kTimeoutSeconds);
  curl_easy_setopt(transfer.handle, CURLOPT_FAILONERROR, 1L);
  curl_easy_setopt(transfer.handle, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(transfer.handle, CURLOPT_WRITEFUNCTION, Append);
  curl_easy_setopt(transfer.handle, CURLOPT_WRITEDATA, &transfer.text);
  curl_easy_setopt(transfer.handle, CURLOPT_PRIVATE, &transfer);
  curl_multi_add_handle(curlMulti_, transfer.handle);
}

void WebClient::Update() {
  if (transfers_.empty()) return;
  if (curlMulti_) {
    int running = 0, waiting = 0;
    curl_multi_perform(curlMulti_, &running);
    while (const CURLMsg* message = curl_multi_info_read(curlMulti_, &waiting)) {
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      transfer->hasSucceeded = message->data.result == CURLE_OK;
      transfer->isFinished = true;
      curl_multi_remove_handle(curlMulti_, transfer->handle);
      curl_easy_cleanup(transfer->handle);
      transfer->handle = nullptr;
    }
  }
  std::vector<std::unique_ptr<Transfer>> finishedTransfers;
  for (auto& transfer : transfers_)
    if (transfer->isFinished) finishedTransfers.push_back(std::move(transfer));
  std::erase(transfers_, nullptr);
  for (const auto& transfer : finishedTransfers)
    transfer->onReply(transfer->hasSucceeded ? std::optional(transfer->text) : std::nullopt);
}

}  // namespace engine
