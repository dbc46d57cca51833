// Every family of active skills.
#include "game/skills/catalogue/FireSkills.h"

namespace drask {

std::span<const SkillRows> SkillFamilies() {
  static const SkillRows families[] = {
      FireSkills(),
  };
  return families;
}

}  // namespace drask
