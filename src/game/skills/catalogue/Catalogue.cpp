// Every family of active skills.
#include "game/skills/catalogue/AidSkills.h"
#include "game/skills/catalogue/ArrowBuffs.h"
#include "game/skills/catalogue/ClapSkills.h"
#include "game/skills/catalogue/FireSkills.h"
#include "game/skills/catalogue/HeroBuffs.h"
#include "game/skills/catalogue/IceSkills.h"
#include "game/skills/catalogue/MeteorSkills.h"
#include "game/skills/catalogue/RetiredSkills.h"
#include "game/skills/catalogue/ReviveSkills.h"
#include "game/skills/catalogue/StatBuffs.h"
#include "game/skills/catalogue/SummonSkills.h"
#include "game/skills/catalogue/TeamBuffs.h"
#include "game/skills/catalogue/ThunderSkills.h"
#include "game/skills/catalogue/VenomSkills.h"
#include "game/skills/catalogue/WaveAndBeamSkills.h"
#include "game/skills/catalogue/WhirlSkills.h"

namespace drask {

std::span<const SkillFamily> SkillFamilies() {
  static const SkillFamily families[] = {
      AidSkills(),          //
      ArrowBuffs(),         //
      ClapSkills(),         //
      FireSkills(),         //
      HeroBuffs(),          //
      IceSkills(),          //
      MeteorSkills(),       //
      RetiredSkills(),      //
      ReviveSkills(),       //
      StatBuffs(),          //
      SummonSkills(),       //
      TeamBuffs(),          //
      ThunderSkills(),      //
      VenomSkills(),        //
      WaveAndBeamSkills(),  //
      WhirlSkills(),        //
  };
  return families;
}

}  // namespace drask
