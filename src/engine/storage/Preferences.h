// The player's small settings by name: whole numbers and texts, with a default for a name that was never set.
#pragma once

#include <variant>

#include "engine/storage/FileStorage.h"

namespace engine {

class Preferences {
 public:
  Preferences() : Preferences(FileStorage()) {}  // in memory only
  explicit Preferences(FileStorage folder);

  int GetInt(const std::string& key, int fallback = 0) const;
  std::string GetText(const std::string& key, const std::string& fallback = {}) const;
  void SetInt(const std::string& key, int value) { Set(key, value); }
  void SetText(const std::string& key, const std::string& value) { Set(key, value); }
  bool Has(const std::string& key) const { return values_.contains(key); }
  void Remove(const std::string& key);
  bool Flush() { return folder_.Flush(); }  // waits until all is on the disk
  // Writes again what could not be written, and reads what could not be read. True if all is on the disk now.
  bool RetryWriting();

 private:
  using Value = std::variant<int, std::string>;
  template <class T>
  const T* Find(const std::string& key) const;
  void Set(const std::string& key, Value value);
  void Read(FileStorage::Retries retries);
  void RetryFailedRead();
  void Store();

  FileStorage folder_;
  bool wasFileRead_ = false;
  std::map<std::string, Value> values_;
};

}  // namespace engine
