/*
 * Fills in the templates that the summoning skills use: the units they call up and the effects
 * shown with them. GroundOpening and Flash only describe an effect; MakeEffectTemplate stores the
 * description and returns the pointer that is kept in SummonTemplates. InstallSummonTemplates does
 * all the assignments and is called from InstallSkillTemplates, so the pointers are set only after
 * that has run.
 */
#include "content/skills/SkillTemplates.h"
#include "content/units/UnitTemplates.h"
#include "game/skills/catalogue/SummonSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::SummonTemplates;

// The ground opens, and the summoned unit rises from the light below.
SkillEffect GroundOpening(std::string_view name, Colour light, Colour earth, float size,
                          std::function<Shape()> rim) {
  // Light streams out for 0.9 seconds and each particle lives for 0.7, so the last ones end at 1.6
  // seconds, together with the mesh. `size` widens the opening and speeds up the particles, but
  // the shards of earth keep their own size. They are not additive, because dark earth would
  // hardly show if it were added to the background.
  return {.name = name,
          .emitters = {{.from = light,
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.35f * size,
                        .sizeTo = 0.1f,
                        .rate = 60,
                        .emitSeconds = 0.9f,
                        .life = 0.7f,
                        .speed = 5 * size,
                        .spread = 3,
                        .acceleration = {0, 0, 0},
                        .radius = 0.9f * size,
                        .velocityStretch = 0.12f},
                       {.shape = ParticleShape::Shard,
                        .from = earth,
                        .to = earth.WithAlpha(0),
                        .sizeFrom = 0.15f,
                        .sizeTo = 0.1f,
                        .burst = 30,
                        .life = 0.9f,
                        .speed = 5 * size,
                        .spread = 40,
                        .acceleration = {0, -11, 0},
                        .radius = 0.8f * size,
                        .velocityStretch = 0.02f,
                        .isAdditive = false}},
          .shape =
              [=] {
                // The captures are copies, since the shape is made after this function has
                // returned. `rim` comes in its final size and colours: neither `size` nor the
                // paint of the ring and the disc is applied to it.
                return Ring(1.2f * size, 0.12f * size, 20)
                           .Scale({1, 0.4f, 1})
                           .Move({0, 0.1f, 0})
                           .Paint(light)
                           .Glow(1) +
                       Cylinder(1.1f * size, 0.05f, 20).Paint(light.Darker(0.75f)).Glow(0.5f) + rim();
              },
          .growSeconds = 0.25f,
          .meshLifeSeconds = 1.6f};
}

// One large particle stands still and shrinks from 3 to 1 within 0.25 seconds, while 40 shards fly
// apart for 0.7. There is no mesh, so the template adds particles only.
SkillEffect Flash(std::string_view name, Colour light) {
  return {.name = name,
          .emitters = {{.from = light,
                        .to = light.WithAlpha(0),
                        .sizeFrom = 3,
                        .sizeTo = 1,
                        .burst = 1,
                        .life = 0.25f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 1},
                       {.shape = ParticleShape::Shard,
                        .from = light.Lighter(0.5f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.15f,
                        .sizeTo = 0.05f,
                        .burst = 40,
                        .life = 0.7f,
                        .speed = 5,
                        .acceleration = {0, -2, 0},
                        .height = 1,
                        .velocityStretch = 0.04f}}};
}

}  // namespace

void InstallSummonTemplates() {
  SummonTemplates::Skeleton = &SummonedTemplate(SummonedUnit::Skeleton);
  SummonTemplates::Warrior = &SummonedTemplate(SummonedUnit::BoneWarrior);
  SummonTemplates::Treant = &SummonedTemplate(SummonedUnit::Treant);
  SummonTemplates::OldGod =
      &SummonedTemplate(SummonedUnit::AncientGolem);  // "old god" is its name in the skill
  SummonTemplates::Mirror = &SummonedTemplate(SummonedUnit::MirrorImage);
  const auto& knight = SummonedTemplate(SummonedUnit::DeathKnight);
  // Five places with three kinds of unit; the three knights share one template.
  SummonTemplates::DeathKnights = {&knight, &knight, &SummonedTemplate(SummonedUnit::DeathArcher),
                                   &SummonedTemplate(SummonedUnit::DeathMage), &knight};

  constexpr Colour kGraveLight{0x8cff9a}, kRootsLight{0x8fe04a}, kPortalLight{0xb060ff},
      kMirrorLight{0x8fd0ff};
  // The slabs stand at 1.35, just outside the ring of light, whose radius is 1.2 at size 1. They
  // are tilted before Around spreads them, so all lean the same way relative to the middle.
  SummonTemplates::Grave = MakeEffectTemplate(GroundOpening("grave", kGraveLight, Colour(0x6a5640), 1, [] {
    return Around(BevelledBox({0.22f, 0.6f, 0.12f}, 0.04f).Turn({-12, 0, 0}).Move({0, 0.25f, 0}), 5, 1.35f)
        .Paint(Colour(0x9a968a));
  }));
  // At size 1.4 the ring has a radius of 1.68, so the roots at 1.7 grow out of it. If the size
  // changes, this radius has to be changed by hand.
  SummonTemplates::Roots = MakeEffectTemplate(GroundOpening("roots", kRootsLight, Colour(0x5a8a3a), 1.4f, [] {
    return Around(Cone(0.16f, 1.2f, 5).Turn({-28, 0, 0}), 9, 1.7f).Paint(Colour(0x7a5434));
  }));
  SummonTemplates::DarkPortal =
      MakeEffectTemplate(GroundOpening("dark gate", kPortalLight, Colour(0x3a2850), 1.5f, [] {
        // The spikes stand right on the ring, as 1.2 * 1.5 = 1.8. Their tilt has the opposite sign
        // to that of the graves and roots, so they lean the other way.
        return Around(Cone(0.14f, 1, 4).Turn({20, 0, 0}), 8, 1.8f).Paint(Colour(0x3a2850)).Glow(0.2f);
      }));
  SummonTemplates::Flash = MakeEffectTemplate(Flash("mirror flash", kMirrorLight));
  // Shown around the hero when he and his mirror images strike together.
  SummonTemplates::MirrorBlow =
      MakeEffectTemplate({.name = "mirror blow",
                          .shape =
                              [=] {
                                // The blades' outer edges reach 0.9, within the ring at 0.96, so
                                // the whole effect fits a reach of 1. At 260 degrees a second they
                                // turn by 208 degrees in their 0.8 seconds, and they start to fade
                                // after 0.52.
                                Shape blow = Around(Crescent(0.5f, 0.16f, 0.03f, 120), 3, 0.9f);
                                // Raised by 0.08, so that the flat blades and the ring do not lie
                                // in the ground.
                                return (blow + Ring(0.96f, 0.03f, 40).Scale({1, 0.4f, 1}))
                                    .Move({0, 0.08f, 0})
                                    .Paint(kMirrorLight)
                                    .Glow(1);
                              },
                          .growSeconds = 0.25f,
                          .meshLifeSeconds = 0.8f,
                          .angularSpeed = 260});
}

}  // namespace content
