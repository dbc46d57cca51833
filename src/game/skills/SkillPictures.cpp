#include "game/skills/SkillPictures.h"

#include "game/skills/ActiveSkill.h"

namespace drask {

namespace {

struct Row {
  int skill;
  const char* picture;
};

// Skills with a button bring their own picture.
constexpr Row kPassives[] = {{0, "armor-upgrade"},
                             {2, "unlit-bomb"},
                             {3, "enrage"},
                             {5, "sword-spin"},
                             {8, "magic-shield"},
                             {10, "flat-hammer"},
                             {11, "spiked-mace"},
                             {13, "top-hat"},
                             {15, "poison"},
                             {17, "quick-slash"},
                             {20, "hourglass"},
                             {27, "coins"},
                             {29, "arrow-cluster"},
                             {31, "hawk-emblem"},
                             {32, "laurel-crown"},
                             {33, "rolling-dices"},
                             {35, "lyre"},
                             {37, "wind-slap"},
                             {39, "ice-bolt"},
                             {41, "divided-spiral"},
                             {42, "whirlwind"},
                             {46, "bleeding-heart"},
                             {48, "rank-3"},
                             {50, "teleport"},
                             {53, "gladius"},
                             {57, "clover"},
                             {59, "sharp-axe"},
                             {67, "whistle"},
                             {69, "gloves"},
                             {71, "black-knight-helm"},
                             {72, "cracked-shield"},
                             {75, "gems"},
                             {77, "oak-leaf"},
                             {79, "winged-sword"},
                             {81, "falcon-moon"},
                             {83, "overlord-helm"},
                             {85, "explosion-rays"},
                             {88, "flame"},
                             {90, "snowflake-2"},
                             {92, "thunder-struck"},
                             {94, "rock-golem"},
                             {96, "heart-shield"},
                             {98, "lion"},
                             {100, "arrow-flights"},
                             {102, "orb-wand"},
                             {104, "spell-book"},
                             {106, "wizard-face"},
                             {107, "evil-eyes"},
                             {110, "third-eye"},
                             {112, "sunbeams"},
                             {113, "ray-gun"},
                             {116, "daemon-skull"},
                             {118, "bubbling-flask"},
                             {120, "biceps"}};

}  // namespace

engine::Picture PictureOfSkill(int id) {
  if (const ActiveSkill* active = FindActiveSkill(id)) return active->icon;
  const auto* row = std::ranges::find(kPassives, id, &Row::skill);
  return row == std::end(kPassives) ? "magic-swirl" : row->picture;
}

}  // namespace drask
