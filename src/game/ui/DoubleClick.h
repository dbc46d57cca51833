// For a button that means something else once it was pressed, as "Arrange" turns into "Release": of a double
// click only the first half counts.
#pragma once

namespace drask {

class DoubleClick {
 public:
  bool IsSecondHalf(int thing);  // of one on the same thing

 private:
  int thing_ = -1;
  double at_ = -1;  // real seconds
};

}  // namespace drask
