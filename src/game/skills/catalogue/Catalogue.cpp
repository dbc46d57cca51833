// Every family of active skills.
#include "game/skills/catalogue/AidSkills.h"
#include "game/skills/catalogue/ArrowBuffs.h"
#include "game/skills/catalogue/FireSkills.h"
#include "game/skills/catalogue/HeroBuffs.h"
#include "game/skills/catalogue/IceSkills.h"
#include "game/skills/catalogue/MeteorSkills.h"
#include "game/skills/catalogue/OlderSkills.h"
#include "game/skills/catalogue/StatBuffs.h"
#include "game/skills/catalogue/TeamBuffs.h"
#include "game/skills/catalogue/ThunderSkills.h"
#include "game/skills/catalogue/VenomSkills.h"

namespace drask {

std::span<const SkillRows> SkillFamilies() {
  static const SkillRows families[] = {
      AidSkills(),      //
      ArrowBuffs(),     //
      FireSkills(),     //
      HeroBuffs(),      //
      IceSkills(),      //
      MeteorSkills(),   //
      OlderSkills(),    //
      StatBuffs(),      //
      TeamBuffs(),      //
      ThunderSkills(),  //
      VenomSkills(),    //
  };
  return families;
}

}  // namespace drask
