// Filters out the second press of a double click, for buttons whose next press does something else.
// `AcceptsClick` is false for a click that does not count.
#pragma once

namespace drask {

// For a button whose action changes, as from "Arrange" to "Release": for half a second after an accepted
// click, further ones are ignored.
class DoubleClickBlocker {
 public:
  bool AcceptsClick(int item);  // clicks on different things are no double click

 private:
  int item_ = -1;
  double lastClickTime_ = -1;  // real seconds
};

// For a button that repeats its action with the next item, as "Sell": in a quick series of clicks, the second
// one is ignored, and so is each click on an item that is worth more than the first one.
class ClickSeriesFilter {
 public:
  bool AcceptsClick(int itemValue);

 private:
  int clicks_ = 0, firstValue_ = 0;
  double lastClickTime_ = -1;  // real seconds
};

}  // namespace drask
