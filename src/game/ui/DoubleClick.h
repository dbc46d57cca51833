// Many people click everything twice. Buttons that mean something else once they were pressed take the click
// by one of these; false where it is only a double click's second half.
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

// For a button that does the same to the next thing, as "Sell": of a quick row of clicks only the second one
// doesn't count. Whoever clicks on means it, but nothing that is worth more than what he began with.
class ClickRow {
 public:
  bool Accept(int worth);

 private:
  int clicks_ = 0, worth_ = 0;
  double at_ = -1;  // real seconds
};

}  // namespace drask
