#include <filesystem>
#include <fstream>

#include "engine/render/Fonts.h"
#include "engine/storage/AssetPath.h"

namespace engine {
namespace {

TEST(FontsTest, TheFontsHaveEveryCharacterOfEveryTranslation) {
  const Fonts fonts;
  std::string missing;
  int files = 0;
  for (const auto& file : std::filesystem::directory_iterator(AssetPath("text"))) {
    if (file.path().extension() != ".json") continue;
    ++files;
    std::ifstream in(file.path());
    const std::string text(std::istreambuf_iterator<char>(in), {});
    for (size_t index = 0; index < text.size();) {
      const size_t start = index;
      const char32_t letter = NextCharacter(text, index);
      if (letter >= ' ' && !(fonts.Has(letter, false) && fonts.Has(letter, true)))
        missing += text.substr(start, index - start);
    }
  }
  EXPECT_GT(files, 0);
  EXPECT_EQ(missing, "");
}

TEST(FontsTest, AChineseCharacterIsDrawnDifferentlyInJapaneseText) {
  const Fonts fonts;
  PaintText::hanStyle = HanStyle::Japanese;
  const GlyphPicture japanese = fonts.Draw(U'直', 40, true, 0);
  PaintText::hanStyle = HanStyle::Simplified;
  const GlyphPicture chinese = fonts.Draw(U'直', 40, true, 0);
  PaintText::hanStyle = HanStyle::Japanese;
  EXPECT_FALSE(japanese.coverage.empty());
  EXPECT_NE(japanese.coverage, chinese.coverage);
}

// An outline of n pixels stands n pixels out on every side, so that it lies evenly around its letter.
TEST(FontsTest, OutlinesAreCentredOnTheirLetters) {
  const Fonts fonts;
  for (const char32_t letter : U"Agj한語") {
    if (letter == 0) continue;
    const GlyphPicture plain = fonts.Draw(letter, 30, true, 0), outlined = fonts.Draw(letter, 30, true, 2);
    const glm::vec2 middle = glm::vec2(plain.offset) + glm::vec2(plain.size) / 2.0f;
    const glm::vec2 outer = glm::vec2(outlined.offset) + glm::vec2(outlined.size) / 2.0f;
    EXPECT_LE(glm::distance(middle, outer), 1.5f) << static_cast<uint32_t>(letter);
  }
}

}  // namespace
}  // namespace engine
