#include "engine/services/GamesService.h"

#include <charconv>

namespace engine {
namespace {

std::optional<int64_t> ScoreOf(const std::string& text) {
  int64_t score = 0;
  const char* end = text.data() + text.size();
  const auto [stop, problem] = std::from_chars(text.data(), end, score);
  if (problem != std::errc() || stop != end) return std::nullopt;
  return score;
}

bool IsScore(const std::string& text) { return ScoreOf(text).has_value(); }

}  // namespace

void GamesService::SignIn(std::function<void(bool)> onSignedIn) {
  AnswerNextFrame([this, onSignedIn = std::move(onSignedIn)] {
    signedIn_ = allowsSignIn;
    if (onSignedIn) onSignedIn(signedIn_);
  });
}

void GamesService::Read(const std::string& savedGame, std::function<void(const ReadResult&)> onRead,
                        Check isValid) {
  AnswerNextFrame([this, savedGame, onRead = std::move(onRead), isValid = std::move(isValid)] {
    const bool succeeds = signedIn_ && allowsRequests;
    onRead(
        {succeeds, succeeds ? folder_.Read(savedGame, isValid, FileStorage::Retries::None) : std::nullopt});
  });
}

void GamesService::Write(const std::string& savedGame, FileStorage::TextMaker makeText,
                         FileStorage::WriteCallback onWritten) {
  AnswerNextFrame([this, savedGame, makeText = std::move(makeText), onWritten = std::move(onWritten)] {
    if (signedIn_ && allowsRequests) return folder_.Write(savedGame, makeText, onWritten);
    if (onWritten) onWritten(false);
  });
}

void GamesService::Replace(const std::string& savedGame, FileStorage::TextMaker makeText, Check isValid,
                           Check mayReplace, std::function<void(bool)> onAnswer) {
  AnswerNextFrame([this, savedGame, makeText = std::move(makeText), isValid = std::move(isValid),
                   mayReplace = std::move(mayReplace), onAnswer = std::move(onAnswer)] {
    const bool succeeds = signedIn_ && allowsRequests;
    if (succeeds) folder_.Replace(savedGame, makeText, isValid, mayReplace);
    onAnswer(succeeds);
  });
}

void GamesService::ReportScore(const std::string& board, int64_t score) {
  int64_t& best = reportedScores_[board];
  if (!signedIn_ || score <= best) return;
  best = score;
  folder_.Replace(
      "board-" + board, [score] { return std::to_string(score); }, IsScore,
      [score](const std::string& storedText) { return ScoreOf(storedText) < score; });
}

int64_t GamesService::BestScore(const std::string& board) {
  const auto text = folder_.Read("board-" + board, IsScore, FileStorage::Retries::None);
  return text ? *ScoreOf(*text) : 0;
}

void GamesService::Update() {
  folder_.Update();
  for (size_t count = pendingAnswers_.size(); count > 0; --count) {
    const auto answer = std::move(pendingAnswers_.front());
    pendingAnswers_.pop_front();
    answer();
  }
}

void GamesService::RunPendingRequests() {
  while (!pendingAnswers_.empty()) Update();
}

}  // namespace engine
