// Locks a folder for one program: two running games would overwrite each other's saves. The system releases
// the lock when the program ends, also after a crash.
#pragma once

#include <filesystem>

namespace engine {

class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool IsLockedByOther() const { return isLockedByOther_; }

 private:
  int lockFile_ = -1;
  bool isLockedByOther_ = false;
};

}  // namespace engine
