// A temporary folder for a test, deleted at the test's end.
#pragma once

#include <cstdlib>
#include <filesystem>

class TemporaryFolder {
 public:
  explicit TemporaryFolder(const std::filesystem::path& disk = std::filesystem::temp_directory_path()) {
    std::string name = (disk / "drask-test-XXXXXX").string();
    path = mkdtemp(name.data());
  }
  ~TemporaryFolder() { std::filesystem::remove_all(path); }

  std::filesystem::path path;
};
