#include "engine/object/Tag.h"

using engine::Tag;

TEST(TagTest, TagsWithTheSameNameAreEqual) {
  const std::string word = "TankerHero";
  EXPECT_EQ(Tag(word), Tag("TankerHero"));
  EXPECT_NE(Tag("Castle"), Tag("CastleHero"));
  EXPECT_EQ(Tag("Castle").Name(), "Castle");
  EXPECT_FALSE(Tag());
}
