#include "engine/storage/FolderLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

// A folder that can't be written to counts as not locked: no program can damage its files.
FolderLock::FolderLock(const std::filesystem::path& folder) {
  std::error_code ignoredError;
  std::filesystem::create_directories(folder, ignoredError);
  lockFile_ = open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
  isLockedByOther_ = lockFile_ >= 0 && flock(lockFile_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
  if (lockFile_ >= 0) close(lockFile_);
}

}  // namespace engine
