// Filters out the second half of a double click, for buttons whose next press does something else. `Accept`
// is false for a click that does not count.
#pragma once

namespace drask {

// For a button that turns into its opposite, as "Arrange" into "Release": for half a second after a click
// that counted no other one counts.
class DoubleClick {
 public:
  bool Accept(int thing);  // clicks on different things are no double click

 private:
  int thing_ = -1;
  double at_ = -1;  // real seconds
};

// For a button that does the same to the next thing, as "Sell": of a quick row of clicks the second one
// doesn't count, nor any on a thing that is worth more than the first.
class ClickRow {
 public:
  bool Accept(int worth);

 private:
  int clicks_ = 0, worth_ = 0;
  double at_ = -1;  // real seconds
};

}  // namespace drask
