#include "game/skills/SkillPictures.h"

#include "game/skills/ActiveSkill.h"

namespace drask {
namespace {

struct PassivePicture {
  int skillIdx;
  const char* picture;
};

// Active skills bring their own with them.
constexpr PassivePicture kPassives[] = {
    {0, "armor-vest"},
    {2, "time-bomb"},
    {3, "enrage"},
    {5, "crossed-slashes"},
    {8, "shining-sword"},
    {10, "hammer-nails"},
    {11, "spiked-mace"},
    {13, "top-hat"},
    {15, "poison-bottle"},
    {17, "sword-spin"},
    {20, "hourglass"},
    {27, "two-coins"},
    {29, "bowman"},
    {31, "hawk-emblem"},
    {32, "laurel-crown"},
    {33, "rolling-dices"},
    {35, "lyre"},
    {37, "wind-slap"},
    {39, "frozen-arrow"},
    {41, "water-drop"},
    {42, "spinning-blades"},
    {46, "bleeding-heart"},
    {48, "crown"},
    {50, "portal"},
    {53, "gladius"},
    {54, "shouting"},
    {57, "ore"},
    {59, "sharp-axe"},
    {67, "biceps"},
    {68, "hammer-drop"},
    {69, "gauntlet"},
    {71, "dark-squad"},
    {72, "cracked-shield"},
    {75, "crystal-shine"},
    {77, "oak-leaf"},
    {78, "sunbeams"},
    {79, "holy-hand-grenade"},
    {81, "bird-claw"},
    {83, "evil-wings"},
    {84, "mirror-mirror"},
    {85, "heart-wings"},
    {88, "flame"},
    {90, "snowflake-1"},
    {92, "thunder-struck"},
    {94, "rock-golem"},
    {96, "magic-shield"},
    {98, "heart-shield"},
    {100, "arrows-shield"},
    {102, "fire-silhouette"},
    {104, "spell-book"},
    {106, "burning-embers"},
    {107, "death-zone"},
    {110, "all-seeing-eye"},
    {112, "light-bulb"},
    {113, "laser-blast"},
    {116, "skull-crack"},
    {118, "poison-gas"},
    {120, "weight-lifting-up"},
};

}  // namespace

engine::Picture PictureOfSkill(int skillIdx) {
  const ActiveSkill* active = FindActiveSkill(skillIdx);
  if (active && *active->icon) return active->icon;
  const auto* passive = std::ranges::find(kPassives, skillIdx, &PassivePicture::skillIdx);
  return passive == std::end(kPassives) ? "magic-swirl" : passive->picture;
}

}  // namespace drask
