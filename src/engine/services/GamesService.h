// The player's account, with saved games and score boards. On the desktop the account is a folder: signing
// in always succeeds, nothing leaves the machine. Answers come in a later frame, as from a remote server.
#pragma once

#include <deque>

#include "engine/storage/FileStorage.h"

namespace engine {

class GamesService {
 public:
  GamesService() = default;
  explicit GamesService(FileStorage folder) : folder_(std::move(folder)) {}

  std::string playerId, playerName = "Player";
  // Only tests set these to false.
  bool allowsSignIn = true;    // whether the player signs in when asked
  bool allowsRequests = true;  // whether reads and writes succeed

  void SignIn(std::function<void(bool signedIn)> onSignedIn);
  bool IsSignedIn() const { return signedIn_; }

  std::filesystem::path Folder() const { return folder_.Path(); }  // of the saved games

  struct ReadResult {
    bool succeeded = false;
    std::optional<std::string> text;  // none when no valid text is saved under the name
  };
  using Check = FileStorage::Check;
  void Read(const std::string& savedGame, std::function<void(const ReadResult&)> onRead,
            Check isValid = AnyText);
  void Write(const std::string& savedGame, FileStorage::TextMaker makeText,
             FileStorage::WriteCallback onWritten = {});
  // Writes unless `mayReplace` refuses to replace the saved text; see FileStorage. `succeeded` is false only
  // if the request failed, not if `mayReplace` refused.
  void Replace(const std::string& savedGame, FileStorage::TextMaker makeText, Check isValid, Check mayReplace,
               std::function<void(bool succeeded)> onAnswer);

  // A board keeps the player's best score.
  void ReportScore(const std::string& board, int64_t score);
  int64_t BestScore(const std::string& board);

  void Update();
  void RunPendingRequests();                // at once, before the program ends
  bool Flush() { return folder_.Flush(); }  // waits until all is on the disk

 private:
  static bool AnyText(const std::string&) { return true; }
  void AnswerNextFrame(std::function<void()> answer) { pendingAnswers_.push_back(std::move(answer)); }

  FileStorage folder_;
  // By board, the highest in this run: lower ones needn't be written.
  std::map<std::string, int64_t> reportedScores_;
  bool signedIn_ = false;
  std::deque<std::function<void()>> pendingAnswers_;
};

}  // namespace engine
