// Silences the error stream while an object of this class exists: display and sound libraries print long
// messages when a device is missing, and the game's own line in the log is enough.
#pragma once

#include <fcntl.h>
#include <unistd.h>

namespace engine {

class QuietErrors {
 public:
  QuietErrors() : savedStderr_(dup(STDERR_FILENO)) {
    const int nullDevice = open("/dev/null", O_WRONLY | O_CLOEXEC);
    if (nullDevice >= 0) dup2(nullDevice, STDERR_FILENO), close(nullDevice);
  }
  ~QuietErrors() {
    if (savedStderr_ >= 0) dup2(savedStderr_, STDERR_FILENO), close(savedStderr_);
  }
  QuietErrors(const QuietErrors&) = delete;
  QuietErrors& operator=(const QuietErrors&) = delete;

 private:
  int savedStderr_;
};

}  // namespace engine
