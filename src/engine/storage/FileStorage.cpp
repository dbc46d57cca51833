#include "engine/storage/FileStorage.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <condition_variable>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <mutex>
#include <sstream>
#include <thread>

#include "engine/storage/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

constexpr const char* kNew = ".new";
constexpr const char* kPrevious = ".previous";

fs::path WithEnding(const fs::path& file, const std::string& ending) { return file.string() + ending; }

// Always returns false.
bool LogError(const char* what, const fs::path& file) {
  Log("{} \"{}\": {}", what, file.string(), std::strerror(errno));
  return false;
}

bool WriteAll(int file, std::string_view text) {
  while (!text.empty()) {
    const ssize_t writtenBytes = write(file, text.data(), text.size());
    if (writtenBytes < 0 && errno == EINTR) continue;
    if (writtenBytes <= 0) return false;
    text.remove_prefix(static_cast<size_t>(writtenBytes));
  }
  return fsync(file) == 0;
}

// Opens the file without blocking: a pipe of that name would wait for a reader for ever.
bool WriteNewFile(const fs::path& path, std::string_view text) {
  const int file = open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC | O_NONBLOCK, 0644);
  if (file < 0) return false;
  const bool isWritten = WriteAll(file, text);
  return close(file) == 0 && isWritten;
}

void FlushFolder(const fs::path& folder) {
  const int handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (handle < 0) return;
  fsync(handle);
  close(handle);
}

// Gives `file` a second name, `previous`: a hard link, which replaces the older one in one step.
void KeepAs(const fs::path& previous, const fs::path& file) {
  const fs::path link = WithEnding(previous, kNew);
  std::error_code problem;
  fs::remove(link, problem);
  fs::create_hard_link(file, link, problem);
  if (!problem) fs::rename(link, previous, problem);
}

// Identifies one version of a file: earlier and later ones with the same name have different stamps.
struct Stamp {
  dev_t disk = 0;  // 0: no file is there
  ino_t file = 0;
  off_t size = 0;
  int64_t second = 0, nanosecond = 0;
  bool operator==(const Stamp&) const = default;

  // nullopt if the disk fails: whether there is a file is then unknown.
  static std::optional<Stamp> Of(const fs::path& path) {
    struct stat info {};
    if (stat(path.c_str(), &info) != 0)
      return errno == ENOENT || errno == ENOTDIR ? std::optional(Stamp()) : std::nullopt;
    return Stamp{info.st_dev, info.st_ino, info.st_size, info.st_mtim.tv_sec, info.st_mtim.tv_nsec};
  }
  // A disk that is mounted again may have another number, but has the same files.
  bool HasSameSizeAndTime(const Stamp& other) const {
    return size == other.size && second == other.second && nanosecond == other.nanosecond;
  }
};
constexpr Stamp kNoFile;

// The last known stamp of one file name on each disk that was mounted in this run, the newest last.
using Stamps = std::vector<Stamp>;

bool Contains(const Stamps& knownStamps, const Stamp& current) {
  return std::ranges::any_of(knownStamps,
                             [&current](const Stamp& stamp) { return stamp.HasSameSizeAndTime(current); });
}

// True if another disk has brought a file that this run has never seen.
bool IsNewOnAnotherDisk(const Stamps& knownStamps, const Stamp& current) {
  return current.disk != 0 && !knownStamps.empty() && knownStamps.back().disk != current.disk &&
         !Contains(knownStamps, current);
}

constexpr int kMaxTries = 41;  // to read from a failing disk; a file and its `.previous` version share them
constexpr std::chrono::milliseconds kRetryDelay{20};
constexpr uintmax_t kMaxBytes = 32 << 20;  // far more than any text has

std::optional<std::string> ReadFile(const fs::path& path) {
  std::error_code problem;
  const uintmax_t bytes = fs::file_size(path, problem);
  if (!fs::is_regular_file(path, problem) || bytes > kMaxBytes) return std::nullopt;
  if (bytes == 0) return std::string();
  std::ifstream in(path, std::ios::binary);
  std::ostringstream text;
  if (!in || !(text << in.rdbuf())) return std::nullopt;
  return text.str();
}

}  // namespace

class FileStorage::FolderOnDisk {
 public:
  struct WriteJob {
    std::string name;
    TextMaker makeText;
    std::vector<WriteCallback> onWritten = {};
    Check isValid = {}, mayReplace = {};  // set only by Replace
  };

  explicit FolderOnDisk(fs::path folder) : folder_(std::move(folder)) {
    // These stamps identify the disk later, even if the files are never read.
    std::error_code problem;
    for (fs::directory_iterator file(folder_, problem), end; !problem && file != end; file.increment(problem))
      if (const auto stamp = Stamp::Of(file->path())) stamps_[file->path().filename()] = {*stamp};
  }
  ~FolderOnDisk() {
    if (!thread_.joinable()) return;
    {
      std::lock_guard lock(mutex_);
      isStopping_ = true;
    }
    wakeUp_.notify_all();
    thread_.join();
  }

  std::optional<std::string> Read(const std::string& name, const Check& isValid, Retries retries) {
    Flush();  // then the writing thread is idle until this call returns
    std::optional<std::string> text = ReadNow(name, isValid, retries == Retries::WithinASecond);
    if (!text) {  // noted as missing: a disk mounted later may bring it
      std::lock_guard lock(mutex_);
      stamps_.try_emplace(name, Stamps{kNoFile});
    }
    return text;
  }

  void Write(WriteJob job) {
    {
      std::lock_guard lock(mutex_);
      jobs_.push_back(std::move(job));
    }
    if (!thread_.joinable()) thread_ = std::thread([this] { WriteQueuedJobs(); });
    wakeUp_.notify_all();
  }

  bool WasChangedOutside(const std::string& name) {
    const std::optional<Stamp> current = Stamp::Of(folder_ / name);
    std::lock_guard lock(mutex_);
    const auto knownStamps = stamps_.find(name);
    return current && (knownStamps == stamps_.end() || knownStamps->second.back() != *current);
  }

  bool IsWriting(const std::string& name) {
    std::lock_guard lock(mutex_);
    return std::ranges::any_of(jobs_, [&name](const WriteJob& job) { return job.name == name; });
  }

  bool Flush() {
    std::unique_lock lock(mutex_);
    wakeUp_.wait(lock, [&] { return jobs_.empty(); });
    return failedJobs_.empty();
  }

  bool RetryWriting() {
    // Empties the queue first: a failed text must not be queued behind a newer one of the same file.
    if (Flush()) return true;
    std::unique_lock lock(mutex_);
    const auto jobs = failedJobs_;
    lock.unlock();
    for (const auto& [name, job] : jobs) Write(job);
    return Flush();
  }

  const fs::path& Path() const { return folder_; }
  std::vector<std::string> UnreadableFiles() {
    std::lock_guard lock(mutex_);
    return unreadableFiles_;
  }

  std::vector<std::function<void()>> TakeCallbacks() {
    std::lock_guard lock(mutex_);
    return std::exchange(callbacks_, {});
  }

 private:
  std::optional<std::string> ReadNow(const std::string& name, const Check& isValid, bool mayWait) {
    // False once an unreadable or invalid file could not be renamed: it must not be overwritten.
    bool mayOverwrite = true;
    int usedTries = mayWait ? 1 : kMaxTries;
    for (const fs::path& file : {folder_ / name, WithEnding(folder_ / name, kPrevious)}) {
      std::optional<Stamp> stamp = Stamp::Of(file);
      std::optional<std::string> text = ReadFile(file);
      for (; usedTries < kMaxTries && !text && stamp != kNoFile; ++usedTries) {
        std::this_thread::sleep_for(kRetryDelay);
        stamp = Stamp::Of(file);
        text = ReadFile(file);
      }
      if (text && isValid(*text)) {
        if (mayOverwrite) Remember(name, stamp);
        return text;
      }
      if (stamp == kNoFile) continue;
      // If the call may not wait, an unreadable file stays where it is, because a later call may be able to
      // read it. It is set aside only if another program has changed it.
      if (!text && !mayWait && (protectedNames_.contains(name) || !WasChangedOutside(name)))
        return std::nullopt;
      mayOverwrite = (text || stamp) && SetAside(file);
      if (!mayOverwrite) ProtectUnread(name, file);
    }
    return std::nullopt;
  }

  // Without a stamp (the disk has just failed), the name's known stamps are forgotten, so that any file of
  // that name may be overwritten.
  void Remember(const std::string& name, const std::optional<Stamp>& stamp) {
    std::lock_guard lock(mutex_);
    protectedNames_.erase(name);
    if (!stamp) {
      stamps_.erase(name);
      return;
    }
    Stamps& knownStamps = stamps_[name];
    if (!Contains(knownStamps, *stamp))
      failedJobs_.erase(name);  // its text was meant to replace an older version, not this one
    std::erase_if(knownStamps, [&stamp](const Stamp& other) { return other.disk == stamp->disk; });
    knownStamps.push_back(*stamp);
  }

  void WriteQueuedJobs() {
    std::unique_lock lock(mutex_);
    while (true) {
      wakeUp_.wait(lock, [&] { return isStopping_ || !jobs_.empty(); });
      if (jobs_.empty()) return;
      WriteJob& job = jobs_.front();  // stays in the queue until it is written
      WriteJob* const newer = NewerJobThan(job);
      lock.unlock();
      const bool isMerged = newer && MergeInto(*newer, job);
      const bool isSkipped = isMerged || !MayReplace(job);
      const bool isWritten = !isSkipped && WriteNow(job.name, job.makeText());
      if (isSkipped) job.makeText = {};  // destroyed without the lock: it may be large
      lock.lock();
      for (WriteCallback& callback : std::exchange(job.onWritten, {}))
        if (callback)
          callbacks_.push_back([callback = std::move(callback), isWritten] { callback(isWritten); });
      if (isWritten || isSkipped) failedJobs_.erase(job.name);
      else failedJobs_.insert_or_assign(job.name, std::move(job));
      jobs_.pop_front();
      wakeUp_.notify_all();
    }
  }

  // The first later job for the same file that comes from the same function of FileStorage: only Replace sets
  // `mayReplace`, Write doesn't.
  WriteJob* NewerJobThan(const WriteJob& job) {
    const auto newer = std::find_if(std::next(jobs_.begin()), jobs_.end(), [&](const WriteJob& other) {
      return other.name == job.name && !other.mayReplace == !job.mayReplace;
    });
    return newer == jobs_.end() ? nullptr : &*newer;
  }

  // Makes `newer` stand for both jobs: it takes over the callbacks of `job`, whose text is then not written.
  // False if `newer` may not replace the text of `job`, for example because it has less progress.
  static bool MergeInto(WriteJob& newer, WriteJob& job) {
    if (job.mayReplace && !newer.mayReplace(job.makeText())) return false;
    newer.onWritten.insert(newer.onWritten.begin(), job.onWritten.begin(), job.onWritten.end());
    job.onWritten.clear();
    return true;
  }

  bool MayReplace(const WriteJob& job) {
    // If IsFromAnotherDisk can't tell, the job is not skipped: RetryWriting can repeat a failed job, but the
    // text of a skipped one is lost.
    if (!job.mayReplace) return !IsFromAnotherDisk(job.name).value_or(false);
    const std::optional<std::string> stored = ReadNow(job.name, job.isValid, /*mayWait=*/true);
    return !stored || job.mayReplace(*stored);
  }

  // Whether the file came with a disk that was mounted after the game had started: it may be a save with
  // years of progress. nullopt: unknown, see ProtectUnread.
  std::optional<bool> IsFromAnotherDisk(const std::string& name) {
    const std::optional<Stamp> current = Stamp::Of(folder_ / name);
    std::lock_guard lock(mutex_);
    const auto knownStamps = stamps_.find(name);
    if (knownStamps == stamps_.end() || current == kNoFile) return false;
    if (protectedNames_.contains(name)) return std::nullopt;
    return current && IsNewOnAnotherDisk(knownStamps->second, *current);
  }

  bool WriteNow(const std::string& name, std::string_view text) {
    const fs::path file = folder_ / name, newFile = WithEnding(file, kNew),
                   previous = WithEnding(file, kPrevious);
    if (IsFromAnotherDisk(name).value_or(true)) return false;
    std::error_code problem;
    fs::create_directories(folder_, problem);
    if (!WriteNewFile(newFile, text)) {
      LogError("Cannot write", newFile);
      fs::remove(newFile, problem);
      return false;
    }
    // At no moment is the file itself missing.
    if (fs::exists(file, problem)) KeepAs(previous, file);
    const std::optional<Stamp> stamp = Stamp::Of(newFile);
    if (rename(newFile.c_str(), file.c_str()) != 0) return LogError("Cannot replace", file);
    Remember(name, stamp);
    FlushFolder(folder_);
    return true;
  }

  bool SetAside(const fs::path& file) {
    std::error_code problem;
    int number = 1;
    while (fs::exists(WithEnding(file, fmt::format(".unreadable-{}", number)), problem)) ++number;
    const fs::path asideFile = WithEnding(file, fmt::format(".unreadable-{}", number));
    if (!problem) fs::rename(file, asideFile, problem);
    if (problem) return false;
    Log("Cannot read \"{}\". It is kept as \"{}\".", file.string(), asideFile.string());
    std::lock_guard lock(mutex_);
    unreadableFiles_.push_back(asideFile.string());
    return true;
  }

  // For an unreadable or invalid file that could not be renamed: the file `name` is not overwritten until a
  // valid text has been read from it.
  void ProtectUnread(const std::string& name, const fs::path& file) {
    Log("Cannot read \"{}\" nor set it aside.", file.string());
    std::lock_guard lock(mutex_);
    unreadableFiles_.push_back(file.string());
    protectedNames_.insert(name);
    stamps_[name] = {kNoFile};
  }

  fs::path folder_;
  std::set<std::string> protectedNames_;      // see ProtectUnread
  std::vector<std::string> unreadableFiles_;  // paths, with the new name if a file was renamed
  std::mutex mutex_;
  std::condition_variable wakeUp_;
  std::deque<WriteJob> jobs_;
  std::map<std::string, WriteJob> failedJobs_;  // the newest text of each name that the disk refused
  std::map<std::string, Stamps> stamps_;        // by name
  std::vector<std::function<void()>> callbacks_;
  bool isStopping_ = false;
  std::thread thread_;
};

FileStorage::FileStorage() = default;
FileStorage::FileStorage(fs::path folder)
    : folderOnDisk_(std::make_unique<FolderOnDisk>(std::move(folder))) {}
FileStorage::FileStorage(FileStorage&&) noexcept = default;
FileStorage& FileStorage::operator=(FileStorage&&) noexcept = default;
FileStorage::~FileStorage() = default;

std::optional<std::string> FileStorage::Read(const std::string& name, const Check& isValid, Retries retries) {
  if (folderOnDisk_) return folderOnDisk_->Read(name, isValid, retries);
  if (auto text = textMakers_.extract(name)) memory_[name] = text.mapped()();
  const auto found = memory_.find(name);
  return found != memory_.end() && isValid(found->second) ? std::optional(found->second) : std::nullopt;
}

void FileStorage::Write(const std::string& name, TextMaker makeText, WriteCallback onWritten) {
  if (folderOnDisk_) return folderOnDisk_->Write({name, std::move(makeText), {std::move(onWritten)}});
  textMakers_[name] = std::move(makeText);
  if (onWritten) callbacks_.push_back([onWritten = std::move(onWritten)] { onWritten(true); });
}

void FileStorage::Replace(const std::string& name, TextMaker makeText, Check isValid, Check mayReplace) {
  if (folderOnDisk_)
    return folderOnDisk_->Write({name, std::move(makeText), {}, std::move(isValid), std::move(mayReplace)});
  const std::optional<std::string> stored = Read(name, isValid);
  if (!stored || mayReplace(*stored)) Write(name, std::move(makeText));
}

bool FileStorage::WasChangedOutside(const std::string& name) const {
  return folderOnDisk_ && folderOnDisk_->WasChangedOutside(name);
}
bool FileStorage::IsWriting(const std::string& name) const {
  return folderOnDisk_ && folderOnDisk_->IsWriting(name);
}

bool FileStorage::Flush() { return !folderOnDisk_ || folderOnDisk_->Flush(); }

bool FileStorage::RetryWriting() { return !folderOnDisk_ || folderOnDisk_->RetryWriting(); }

fs::path FileStorage::Path() const { return folderOnDisk_ ? folderOnDisk_->Path() : fs::path(); }

std::vector<std::string> FileStorage::UnreadableFiles() const {
  return folderOnDisk_ ? folderOnDisk_->UnreadableFiles() : std::vector<std::string>();
}

void FileStorage::Update() {
  for (const auto& callback : folderOnDisk_ ? folderOnDisk_->TakeCallbacks() : std::exchange(callbacks_, {}))
    callback();
}

bool PrepareFolder(const fs::path& folder) {
  std::error_code ignored;
  fs::create_directories(folder, ignored);
  return access(folder.c_str(), R_OK | X_OK) == 0;
}

fs::path UserDataFolder(std::string_view program) {
  // Relative paths are ignored: they would depend on the folder in which the game is started.
  const auto folder = [](const char* path) { return path && path[0] == '/' ? path : nullptr; };
  if (const char* data = folder(std::getenv("XDG_DATA_HOME"))) return fs::path(data) / program;
  const char* home = folder(std::getenv("HOME"));
  if (const passwd* user = home ? nullptr : getpwuid(getuid())) home = folder(user->pw_dir);
  if (!home) Log("This user has no home folder: what is kept goes into the current one.");
  return fs::path(home ? home : ".") / ".local/share" / program;
}

}  // namespace engine
