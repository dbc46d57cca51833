#include "game/core/NumberFormats.h"

#include "game/core/Numbers.h"
#include "game/text/TextPattern.h"

namespace drask {
namespace {

constexpr float kThousandth = 0.001f, kMillionth = 1e-6f, kBillionth = 1e-9f, kTrillionth = 1e-12f;

// A number of at least `minNumber` is multiplied by `factor` and followed by `unit`.
template <class Number>
struct Step {
  Number minNumber;
  float factor;
  const char* unit;
};

// `steps` from the largest to the smallest; a number below them is written in full.
template <class Number, size_t Count, class Shorten>
std::string Format(Number number, const Step<Number> (&steps)[Count], Shorten shorten) {
  for (const Step<Number>& step : steps)
    if (number >= step.minNumber) return shorten(static_cast<float>(number) * step.factor) + step.unit;
  return GroupedNumber(SaturatingCast<int64_t>(number));
}

template <class Number>
constexpr Step<Number> kShortSteps[] = {{1'000'000'000, kMillionth, "M"}, {1'000'000, kThousandth, "K"}};

std::string WholeText(float number) { return std::to_string(SaturatingCast<int64_t>(number)); }
std::string GroupedText(float number) { return GroupedNumber(SaturatingCast<int64_t>(number)); }

std::string DecimalText(float number) {
  const int64_t hundredths = std::llround(static_cast<double>(number) * 100);
  return fmt::format("{}.{:02}", GroupedNumber(hundredths / 100), hundredths % 100);
}

template <class Number>
std::string MithrilText(Number number) {
  static constexpr Step<Number> kSteps[] = {{static_cast<Number>(1e14), kTrillionth, "T"},
                                            {static_cast<Number>(1e11), kBillionth, "B"},
                                            {static_cast<Number>(1e7), kMillionth, "M"}};
  return Format(number, kSteps, DecimalText);
}

}  // namespace

std::string NumberFormats::DisplayNumberShort(int number) {
  return Format(number, kShortSteps<int>, WholeText);
}

std::string NumberFormats::DisplayNumberShort(uint64_t number) {
  return Format(number, kShortSteps<uint64_t>, GroupedText);
}

std::string NumberFormats::DisplayNumberShort(float number) {
  return DisplayNumberShort(static_cast<double>(number));
}

// Unlike above, a step applies only to numbers greater than its `minNumber`, and the shortened number keeps
// its decimals.
std::string NumberFormats::DisplayNumberShort(double number) {
  for (const Step<double>& step : kShortSteps<double>)
    if (number > step.minNumber) return PlainNumber(static_cast<float>(number * step.factor)) + step.unit;
  return GroupedNumber(SaturatingCast<int64_t>(std::round(number)));
}

std::string NumberFormats::DisplayNumberShort2(uint64_t number) {
  static constexpr Step<uint64_t> kSteps[] = {
      {10'000'000'000, kBillionth, "B"}, {10'000'000, kMillionth, "M"}, {10'000, kThousandth, "K"}};
  return Format(number, kSteps, GroupedText);
}

std::string NumberFormats::DisplayCurrency(int number) {
  return Format(number, kShortSteps<int>, GroupedText);
}
std::string NumberFormats::DisplayCurrency(int64_t number) {
  return Format(number, kShortSteps<int64_t>, GroupedText);
}

std::string NumberFormats::DisplayMithrilFormat(float number) {
  return number < 1e7f ? GroupedNumber(SaturatingCast<int64_t>(std::round(number))) : MithrilText(number);
}
std::string NumberFormats::DisplayMithrilFormat(uint64_t number) { return MithrilText(number); }

}  // namespace drask
