// Silences the error stream while an object of this class exists: display and sound libraries print pages
// when a device is missing, and the game's own line is enough.
#pragma once

#include <fcntl.h>
#include <unistd.h>

namespace engine {

class QuietErrors {
 public:
  QuietErrors() : stderr_(dup(STDERR_FILENO)) {
    const int nullDevice = open("/dev/null", O_WRONLY | O_CLOEXEC);
    if (nullDevice >= 0) dup2(nullDevice, STDERR_FILENO), close(nullDevice);
  }
  ~QuietErrors() {
    if (stderr_ >= 0) dup2(stderr_, STDERR_FILENO), close(stderr_);
  }
  QuietErrors(const QuietErrors&) = delete;
  QuietErrors& operator=(const QuietErrors&) = delete;

 private:
  int stderr_;
};

}  // namespace engine
