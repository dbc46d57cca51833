// Every family of active skills.
#include "game/skills/catalogue/ArrowBuffs.h"
#include "game/skills/catalogue/FireSkills.h"
#include "game/skills/catalogue/HeroBuffs.h"
#include "game/skills/catalogue/OlderSkills.h"
#include "game/skills/catalogue/StatBuffs.h"
#include "game/skills/catalogue/TeamBuffs.h"

namespace drask {

std::span<const SkillRows> SkillFamilies() {
  static const SkillRows families[] = {
      FireSkills(), TeamBuffs(), HeroBuffs(), StatBuffs(), ArrowBuffs(), OlderSkills(),
  };
  return families;
}

}  // namespace drask
