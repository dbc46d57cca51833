#include "game/core/NumberFormats.h"

namespace drask {
namespace {

using F = NumberFormats;

TEST(NumberFormatsTest, EachFormatShortensLargeNumbers) {
  const std::pair<std::string, const char*> cases[] = {
      {F::DisplayNumberShort(999'999), "999,999"},
      {F::DisplayNumberShort(1'000'000), "1000K"},
      {F::DisplayNumberShort(1'234'567'890), "1234M"},
      {F::DisplayNumberShort(INT32_MAX), "2147M"},
      {F::DisplayNumberShort(-5'000'000), "-5,000,000"},
      {F::DisplayNumberShort(2'500'000.0f), "2500K"},
      {F::DisplayNumberShort(1'000'001.0f), "1000.001K"},
      {F::DisplayNumberShort(1'234'567'890.0f), "1234.568M"},
      {F::DisplayNumberShort(1e9f), "1000000K"},
      {F::DisplayNumberShort(1e6), "1,000,000"},
      {F::DisplayNumberShort(uint64_t{1'234'567'890}), "1,234M"},
      {F::DisplayNumberShort2(9'999), "9,999"},
      {F::DisplayNumberShort2(10'000), "10K"},
      {F::DisplayNumberShort2(12'345'678), "12M"},
      {F::DisplayNumberShort2(987'654'321), "987M"},
      {F::DisplayNumberShort2(10'000'000'000), "10B"},
      {F::DisplayCurrency(1'234'567), "1,234K"},
      {F::DisplayCurrency(int64_t{1'234'567'890}), "1,234M"},
      {F::DisplayCurrency(int64_t{-1'234'567}), "-1,234,567"},
      {F::DisplayMithrilFormat(9'999'999.0f), "9,999,999"},
      {F::DisplayMithrilFormat(1e7f), "10.00M"},
      {F::DisplayMithrilFormat(12'345'678.0f), "12.35M"},
      {F::DisplayMithrilFormat(123'456'789'012.0f), "123.46B"},
      {F::DisplayMithrilFormat(2.5e14f), "250.00T"},
      {F::DisplayMithrilFormat(-1234.0f), "-1,234"},
      {F::DisplayMithrilFormat(uint64_t{12'000'000}), "12.00M"},
  };
  for (const auto& [shown, expected] : cases) EXPECT_EQ(shown, expected);
}

}  // namespace
}  // namespace drask
