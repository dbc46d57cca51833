#include "game/battle/defenders/HeroInfo.h"

#include "engine/look/Drawable.h"
#include "game/stats/PassiveSkills.h"

namespace drask {

using namespace engine;

namespace {

struct StarGlow {
  int rareness, star;
  Colour glow;
};
// Legendary and mythic heroes glow at their last two stars, weakly enough that their colours stay.
constexpr StarGlow kStarGlows[] = {
    {2, 6, Colour(0xb23cff, 0.6f)},
    {2, 7, Colour(0xffffff, 0.3f)},
    {3, 6, Colour(0x7a2a9a, 0.6f)},
    {3, 7, Colour(0xffe08a, 0.35f)},
};

}  // namespace

bool HeroInfo::HasShadowGuard() const {
  return std::find(m_skills.begin(), m_skills.end(), passive::ShadowGuard) != m_skills.end();
}

void HeroInfo::OnEnable() { ShowStarGlow(*object, m_rareness, m_star); }

void HeroInfo::ShowStarGlow(Object& figure, int rareness, int star) {
  for (const StarGlow& starGlow : kStarGlows) {
    if (starGlow.rareness != rareness || starGlow.star != star) continue;
    std::vector<Drawable*> parts;
    figure.CollectInChildren(parts);
    for (Drawable* part : parts) part->appearance.rimLight = starGlow.glow;
  }
}

}  // namespace drask
