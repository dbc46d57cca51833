// Keeps a folder to one program at a time: two games on one save would each write over the other's progress.
// The system frees it when the program ends, however it ends.
#pragma once

#include <filesystem>

namespace engine {

class FolderLock {
 public:
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;

  bool IsTaken() const { return isTaken_; }  // by another program

 private:
  int file_ = -1;
  bool isTaken_ = false;
};

}  // namespace engine
