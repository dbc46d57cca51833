#include "game/skills/SkillPictures.h"
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

// Also fails for a new skill that is neither in the catalogue nor among the passives: it shows the
// placeholder.
TEST(SkillPicturesTest, EverySkillHasItsOwnPicture) {
  std::map<std::string_view, int> owners{{PictureOfSkill(kSkillCount).Name(), -1}};
  for (int id = 0; id < kSkillCount; ++id) {
    const auto [owner, isNew] = owners.emplace(PictureOfSkill(id).Name(), id);
    EXPECT_TRUE(isNew) << "skill " << id << " shows " << owner->first
                       << (owner->second < 0 ? ", the placeholder"
                                             : fmt::format(", like skill {}", owner->second));
  }
}

}  // namespace
}  // namespace drask
