// A folder of text files that survives crashes and full disks: a new text is complete on the disk before it
// replaces the old one, and the old one is kept beside it. A separate thread writes the files, so that no
// frame waits for a text to be written; a text is skipped if a newer one waits in the queue. A file that
// could not be found at first, because its disk was mounted later, is overwritten only after it was read.
#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace engine {

class FileStorage {
 public:
  using TextMaker = std::function<std::string()>;  // called on the writing thread: it must own what it reads
  using WriteCallback = std::function<void(bool isWritten)>;
  using Check = std::function<bool(const std::string& text)>;

  FileStorage();  // keeps its texts in memory: nothing outlives the program
  explicit FileStorage(std::filesystem::path folder);
  FileStorage(FileStorage&&) noexcept;
  FileStorage& operator=(FileStorage&&) noexcept;
  ~FileStorage();  // finishes what is still to be written

  // Whether a failed read is tried again, for less than a second. The game waits meanwhile, so only calls at
  // the program's start may retry.
  enum class Retries { None, WithinASecond };
  // The newest text if `isValid` accepts it, else the one before it. A file that it refuses is renamed, with
  // a message, and is never overwritten.
  std::optional<std::string> Read(const std::string& name, const Check& isValid,
                                  Retries retries = Retries::WithinASecond);
  // `onWritten` is called in a later Update; with false if the text couldn't be written and the old one is
  // still there.
  void Write(const std::string& name, TextMaker makeText, WriteCallback onWritten = {});
  // The same, unless `mayReplace` refuses the valid text that is there. The writing thread reads that text
  // right before it writes: no frame waits, and a text that another program has just written is checked, too.
  void Replace(const std::string& name, TextMaker makeText, Check isValid, Check mayReplace);
  bool WasChangedOutside(const std::string& name) const;  // by another program, since the last read or write
  bool IsWriting(const std::string& name) const;
  bool Flush();  // returns when everything is written; false if the newest text of a name couldn't be written
  bool RetryWriting();                 // writes the failed texts again, then returns as Flush does
  std::filesystem::path Path() const;  // empty when the texts are kept in memory
  std::vector<std::string> UnreadableFiles() const;  // the paths of those found in this run
  void Update();

 private:
  class FolderOnDisk;
  std::unique_ptr<FolderOnDisk> folderOnDisk_;
  std::map<std::string, std::string> memory_;
  // Used only when the texts are kept in memory. Each is called when its text is first read.
  std::map<std::string, TextMaker> textMakers_;
  std::vector<std::function<void()>> callbacks_;
};

// Creates the folder if it is missing. False if it can't be read, for example while its disk isn't mounted.
bool PrepareFolder(const std::filesystem::path& folder);

// Where the player's own files of a program live: the XDG data folder.
std::filesystem::path UserDataFolder(std::string_view program);

}  // namespace engine
