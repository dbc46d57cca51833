// Every family of active skills.
#include "game/skills/catalogue/AidSkills.h"
#include "game/skills/catalogue/FireSkills.h"
#include "game/skills/catalogue/IceSkills.h"
#include "game/skills/catalogue/MeteorSkills.h"
#include "game/skills/catalogue/ThunderSkills.h"
#include "game/skills/catalogue/VenomSkills.h"

namespace drask {

std::span<const SkillRows> SkillFamilies() {
  static const SkillRows families[] = {
      AidSkills(),      //
      FireSkills(),     //
      IceSkills(),      //
      MeteorSkills(),   //
      ThunderSkills(),  //
      VenomSkills(),    //
  };
  return families;
}

}  // namespace drask
