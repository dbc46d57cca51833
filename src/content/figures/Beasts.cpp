// Figures without a human body: insects, dragons, siege engines and ordinary animals.
#include "content/figures/Costume.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kMetal{0x5b6069};

Shape GlowingEyes(Colour colour, float halfDistance, float size) {
  return Ball(size, 5, 3).Move({-halfDistance, 0, 0}).AddMirrorImage().Paint(colour).Glow(1);
}

// Animals and machines have the same joints as the mount of a rider. Only the dragon has others: those of
// Skeleton::Winged.
constexpr Joint kLegs[] = {Joint::BeastLegFL, Joint::BeastLegFR, Joint::BeastLegBL, Joint::BeastLegBR};

bool IsLeft(Joint leg) { return leg == Joint::BeastLegFL || leg == Joint::BeastLegBL; }

// An insect's bent leg: up and out, then down to the ground.
Shape BentLeg(Joint leg, Colour colour, float reach, float drop, float yaw) {
  Shape legShape = Box({reach, 0.1f, 0.1f}).Move({-reach / 2, 0, 0}).Turn({0, 0, -28}).Paint(colour);
  legShape += Cone(0.08f, drop + reach * 0.45f, 5)
                  .Turn({180, 0, 0})
                  .Turn({0, 0, -10})
                  .Move({-reach * 0.86f, reach * 0.5f, 0})
                  .Paint(colour.Darker(0.2f));
  legShape.Turn({0, yaw, 0});
  return (IsLeft(leg) ? legShape : legShape.Scale({-1, 1, 1})).On(leg);
}

// What an insect carries on its back shows how it fights.
Shape BackLoad(const FigureLook& look, glm::vec3 top) {
  Shape parts;
  switch (look.back) {
    case Back::Spikes:
      for (float angle : {-50.0f, -18.0f, 18.0f, 50.0f})
        for (float z : {-0.2f, 0.2f})
          parts += Cone(0.09f, 0.5f, 4).Turn({0, 0, angle}).Move({-angle * 0.006f, -0.05f, z}).Paint(kHorn);
      break;
    case Back::Bomb:
      parts = Ball(0.34f, 8, 5).Move({0, 0.2f, 0}).Paint(Colour(0x2c2a38)) +
              Cylinder(0.1f, 0.1f, 6).Move({0, 0.5f, 0}).Paint(look.trim) +
              Ball(0.11f, 5, 3).Move({0, 0.72f, 0}).Paint(Colour(0xffd040)).Glow(1);
      break;
    case Back::Crystals:
      parts = CrystalCluster(look.trim).Scale(1.25f) +
              CrystalCluster(look.trim.Lighter(0.15f)).Scale(0.8f).Move({0, -0.08f, -0.5f});
      break;
    case Back::Quiver:  // drawn as a sting that spits
      parts = Cone(0.16f, 0.6f, 5).Turn({-28, 0, 0}).Paint(look.armor.Lighter(0.2f)) +
              Cone(0.12f, 0.5f, 5).Turn({60, 0, 0}).Move({0, 0.5f, -0.26f}).Paint(look.trim).Glow(0.6f);
      break;
    default:
      break;
  }
  return parts.Move(top).On(Joint::Beast);
}

Shape Beetle(const FigureLook& look) {
  Shape body = Ball(0.62f, 8, 5)
                   .Scale({0.95f, 0.75f, 1.25f})
                   .Move({0, 0.12f, -0.1f})
                   .Paint(look.armor)
                   .VaryBrightness(0.04f);
  body += Ball(0.62f, 8, 5)  // the gap between its wings
              .Scale({0.045f, 0.79f, 1.29f})
              .Move({0, 0.12f, -0.1f})
              .Paint(look.armor.Darker(0.45f));
  body += Ball(0.42f, 7, 4).Scale({1.05f, 0.8f, 0.8f}).Move({0, 0.12f, 0.58f}).Paint(look.cloth);
  for (float z : {-0.45f, -0.1f, 0.25f})
    body += Cone(0.07f, 0.24f, 4).Move({-0.3f, 0.42f, z}).AddMirrorImage().Paint(look.trim);
  if (look.back == Back::Boiler)  // drawn as sacs that are about to burst
    for (const glm::vec3& sac : {glm::vec3(0, 0.62f, -0.35f), {-0.36f, 0.5f, -0.5f}, {0.34f, 0.52f, -0.02f}})
      body += Ball(0.24f, 6, 4).Move(sac).Paint(look.trim.Lighter(0.2f)).Glow(0.9f);
  body.On(Joint::Beast);
  Shape head = Ball(0.27f, 6, 4).Move({0, 0.05f, 0.34f}).Paint(look.cloth.Darker(0.2f));
  head += Cone(0.11f, 0.5f, 5).Turn({62, 0, 0}).Move({0, 0.16f, 0.5f}).Paint(look.trim);
  head += Cone(0.08f, 0.42f, 5).Turn({-14, 0, 0}).Move({0, 0.36f, 0.86f}).Paint(look.trim.Lighter(0.2f));
  head += Cone(0.05f, 0.26f, 4).Turn({80, 22, 0}).Move({-0.14f, -0.06f, 0.5f}).AddMirrorImage().Paint(kHorn);
  head += GlowingEyes(look.trim.Lighter(0.3f), 0.17f, 0.06f).Move({0, 0.12f, 0.52f});
  body += head.On(Joint::BeastHead);
  for (Joint leg : kLegs)
    body += BentLeg(leg, look.cloth.Darker(0.3f), 0.55f, 0.6f,
                    leg == Joint::BeastLegFL || leg == Joint::BeastLegFR ? -24 : 24);
  return body;
}

Shape Spider(const FigureLook& look) {
  Shape body = Ball(0.48f, 7, 5)
                   .Scale({1, 0.95f, 1.1f})
                   .Move({0, 0.26f, -0.42f})
                   .Paint(look.armor)
                   .VaryBrightness(0.05f);
  body += Ball(0.3f, 6, 4).Move({0, 0.08f, 0.12f}).Paint(look.cloth);
  for (int i = 0; i < 3; ++i)
    body += Box({0.34f - i * 0.08f, 0.04f, 0.1f})
                .Move({0, 0.72f - i * 0.04f, -0.3f - i * 0.16f})
                .Paint(look.trim);
  body.On(Joint::Beast);
  Shape head = Ball(0.22f, 6, 4).Move({0, 0, 0.06f}).Paint(look.cloth.Darker(0.15f));
  head += GlowingEyes(look.trim, 0.09f, 0.05f).Move({0, 0.1f, 0.22f}) +
          GlowingEyes(look.trim, 0.17f, 0.035f).Move({0, 0.04f, 0.2f});
  head += Cone(0.05f, 0.24f, 4).Turn({160, 0, 0}).Move({-0.09f, -0.04f, 0.22f}).AddMirrorImage().Paint(kHorn);
  body += head.On(Joint::BeastHead);
  for (Joint leg : kLegs) {
    const bool isFrontLeg = leg == Joint::BeastLegFL || leg == Joint::BeastLegFR;
    body += BentLeg(leg, look.armor.Darker(0.25f), 0.72f, 0.6f, isFrontLeg ? -38 : 38) +
            BentLeg(leg, look.armor.Darker(0.35f), 0.72f, 0.6f, isFrontLeg ? -6 : 10);
  }
  return body;
}

Shape Ant(const FigureLook& look) {
  Shape body = Ball(0.34f, 7, 4).Scale({0.9f, 0.85f, 1.2f}).Move({0, 0.3f, -0.45f}).Paint(look.armor);
  body += Ball(0.24f, 6, 4).Move({0, 0.14f, 0.05f}).Paint(look.cloth);
  body += Ball(0.16f, 6, 4).Move({0, 0.48f, -0.55f}).Paint(look.trim).Glow(0.6f);
  body.On(Joint::Beast);
  Shape head =
      Ball(0.26f, 6, 4).Scale({1.05f, 0.95f, 1.1f}).Move({0, 0.16f, 0.08f}).Paint(look.armor.Lighter(0.08f));
  head += GlowingEyes(look.trim, 0.15f, 0.07f).Move({0, 0.24f, 0.24f});
  head += Cone(0.06f, 0.3f, 4).Turn({85, 30, 0}).Move({-0.12f, 0.05f, 0.3f}).AddMirrorImage().Paint(kHorn);
  head += Box({0.03f, 0.4f, 0.03f})
              .Turn({40, 0, 20})
              .Move({-0.08f, 0.34f, 0.14f})
              .AddMirrorImage()
              .Paint(look.cloth.Darker(0.3f));
  body += head.On(Joint::BeastHead);
  for (Joint leg : kLegs)
    body += BentLeg(leg, look.cloth.Darker(0.25f), 0.42f, 0.42f,
                    leg == Joint::BeastLegFL || leg == Joint::BeastLegFR ? -28 : 28);
  return body;
}

// The tail comes over the back, and its sting shines.
Shape Scorpion(const FigureLook& look) {
  Shape body = Ball(0.42f, 8, 4).Scale({1, 0.6f, 1.15f}).Move({0, 0.12f, 0}).Paint(look.armor);
  for (int i = 0; i < 3; ++i)
    body += BevelledBox({0.72f - i * 0.12f, 0.12f, 0.2f}, 0.05f)
                .Move({0, 0.28f, 0.12f - i * 0.24f})
                .Paint(look.armor.Lighter(0.1f));
  constexpr glm::vec3 kTail[] = {
      {0, 0.28f, -0.62f}, {0, 0.62f, -0.86f}, {0, 1.02f, -0.86f}, {0, 1.34f, -0.62f}, {0, 1.46f, -0.26f}};
  float size = 0.21f;
  for (const glm::vec3& position : kTail) {
    body += Ball(size, 6, 4).Move(position).Paint(look.armor.Darker(0.1f));
    size -= 0.015f;
  }
  body += Cone(0.13f, 0.5f, 5).Turn({125, 0, 0}).Move({0, 1.44f, -0.08f}).Paint(look.trim).Glow(0.9f);
  body.On(Joint::Beast);
  Shape head = BevelledBox({0.42f, 0.24f, 0.3f}, 0.07f).Move({0, 0, 0.06f}).Paint(look.cloth);
  head += GlowingEyes(look.trim, 0.12f, 0.06f).Move({0, 0.22f, 0.2f});
  Shape claw = Cylinder(0.08f, 0.5f, 5).Turn({70, -40, 0}).Move({-0.2f, 0.04f, 0.1f}).Paint(look.cloth);
  claw += Ball(0.19f, 6, 4).Scale({0.8f, 0.7f, 1.2f}).Move({-0.5f, 0.22f, 0.56f}).Paint(look.armor);
  claw += Cone(0.09f, 0.4f, 4).Turn({84, 14, 0}).Move({-0.6f, 0.22f, 0.7f}).Paint(look.armor.Lighter(0.15f));
  claw +=
      Cone(0.07f, 0.34f, 4).Turn({84, -14, 0}).Move({-0.42f, 0.22f, 0.7f}).Paint(look.armor.Lighter(0.15f));
  body += (head + claw.AddMirrorImage()).On(Joint::BeastHead);
  for (Joint leg : kLegs) {
    const bool isFrontLeg = leg == Joint::BeastLegFL || leg == Joint::BeastLegFR;
    body += BentLeg(leg, look.cloth, 0.6f, 0.42f, isFrontLeg ? -22 : 34) +
            BentLeg(leg, look.cloth.Darker(0.15f), 0.6f, 0.42f, isFrontLeg ? 4 : 8);
  }
  return body;
}

Shape Dragon(const FigureLook& look) {
  const Colour skinColour = look.armor, belly = look.skin;
  Shape body = BevelledBox({0.62f, 0.56f, 1.05f}, 0.14f).Move({0, -0.26f, 0}).Paint(skinColour);
  body += BevelledBox({0.46f, 0.2f, 0.95f}, 0.05f).Move({0, -0.32f, 0.03f}).Paint(belly);
  for (int i = 0; i < 3; ++i)
    body += Cone(0.08f, 0.24f, 4).Turn({-25, 0, 0}).Move({0, 0.26f, 0.32f - i * 0.32f}).Paint(look.trim);
  body.On(Joint::Hips);
  Shape neck =
      BevelledBox({0.34f, 0.72f, 0.36f}, 0.08f).Turn({48, 0, 0}).Move({0, -0.1f, 0.0f}).Paint(skinColour);
  neck += BevelledBox({0.2f, 0.66f, 0.1f}, 0.03f).Turn({48, 0, 0}).Move({0, -0.18f, 0.16f}).Paint(belly);
  neck += Cone(0.07f, 0.2f, 4).Turn({-20, 0, 0}).Move({0, 0.28f, 0.16f}).Paint(look.trim);
  body += neck.On(Joint::Chest);
  Shape head = BevelledBox({0.42f, 0.34f, 0.44f}, 0.09f).Move({0, -0.08f, 0.04f}).Paint(skinColour);
  head += BevelledBox({0.3f, 0.2f, 0.42f}, 0.06f).Move({0, -0.04f, 0.4f}).Paint(skinColour.Lighter(0.08f));
  head += BevelledBox({0.26f, 0.09f, 0.4f}, 0.02f).Turn({10, 0, 0}).Move({0, -0.16f, 0.36f}).Paint(belly);
  head +=
      Cone(0.07f, 0.4f, 5).Turn({-58, 0, 0}).Move({-0.13f, 0.2f, -0.08f}).AddMirrorImage().Paint(look.trim);
  head += GlowingEyes(look.trim.Lighter(0.4f), 0.19f, 0.055f).Move({0, 0.13f, 0.22f});
  body += head.On(Joint::Head);
  const glm::vec2 wingOutline[] = {{0, 0},          {-0.4f, 0.3f},    {-1.7f, 0.5f},    {-1.5f, -0.1f},
                                   {-1.15f, -0.5f}, {-0.85f, -0.15f}, {-0.55f, -0.65f}, {-0.2f, -0.3f}};
  Shape wing =
      Plate(wingOutline, 0.05f).Paint(look.cloth) +
      Box({1.5f, 0.09f, 0.09f}).Move({-0.75f, 0, 0}).Turn({0, 0, -16}).Paint(skinColour.Darker(0.1f));
  wing += Box({0.06f, 0.85f, 0.07f})
              .Move({0, -0.85f, 0})
              .Turn({0, 0, -16})
              .Move({-0.85f, 0.3f, 0})
              .Paint(skinColour.Darker(0.1f));
  body += wing.Turn({74, 0, 0}).On(Joint::WingL).AddMirrorImage();
  Shape leg = BevelledBox({0.18f, 0.5f, 0.22f}, 0.04f).Move({0, -0.5f, 0}).Paint(skinColour.Darker(0.08f));
  for (float x : {-0.07f, 0.07f})
    leg += Cone(0.05f, 0.2f, 4).Turn({125, 0, 0}).Move({x, -0.46f, 0.06f}).Paint(kHorn);
  body += leg.On(Joint::LegL).AddMirrorImage();
  Shape tail = Cone(0.24f, 1.35f, 6).Turn({-98, 0, 0}).Paint(skinColour) +
               Cone(0.14f, 0.34f, 4).Turn({-98, 0, 0}).Move({0, -0.16f, -1.15f}).Paint(look.trim);
  return body += tail.On(Joint::Tail);
}

Shape Wheels(Colour wood, float radius) {
  Shape wheels;
  for (float z : {-0.55f, 0.55f})
    wheels += (Cylinder(radius, 0.16f, 9).Turn({0, 0, 90}).Paint(wood) +
               Cylinder(radius * 0.35f, 0.22f, 6).Turn({0, 0, 90}).Move({0.03f, 0, 0}).Paint(kMetal))
                  .Move({-0.52f, 0, z})
                  .AddMirrorImage();
  return wheels;
}

// Extra parts of stronger siege engines: shields at the sides. The strongest ones also have blades on the
// wheels and a horned skull.
Shape SiegeEngineGear(const FigureLook& look) {
  const bool isStrongest = look.back == Back::Blades;
  if (look.back != Back::Spikes && !isStrongest) return {};
  Shape gear = BevelledBox({0.1f, 0.5f, 0.62f}, 0.03f).Paint(look.armor.Lighter(0.12f));
  gear += Cone(0.08f, 0.26f, 4).Turn({0, 0, 90}).Move({-0.04f, 0.26f, 0}).Paint(look.trim);
  gear = Shape(gear).Move({-0.44f, -0.04f, 0.42f}) + Shape(gear).Move({-0.44f, -0.04f, -0.36f});
  if (isStrongest) {
    const glm::vec2 blade[] = {{0, 0.12f}, {-0.5f, -0.04f}, {0, -0.12f}};
    gear += Plate(blade, 0.05f).Move({-0.66f, -0.28f, 0.55f}).Paint(Colour(0xc9d2da));
    gear += Cone(0.09f, 0.5f, 5).Turn({20, 0, 55}).Move({-0.14f, 0.2f, 0.95f}).Paint(kHorn);
  }
  gear.AddMirrorImage();
  if (isStrongest)
    gear += BevelledBox({0.36f, 0.36f, 0.34f}, 0.07f).Move({0, -0.06f, 0.95f}).Paint(kHorn) +
            GlowingEyes(look.trim, 0.09f, 0.06f).Move({0, 0.14f, 1.12f});
  return gear;
}

// The Drask's magic siege engines: a frame on wheels, and an arm with a glowing stone or a bow with a glowing
// bolt.
Shape SiegeEngine(const FigureLook& look, bool isCatapult) {
  Shape body =
      Box({0.16f, 0.26f, 1.8f}).Move({-0.38f, -0.22f, 0}).AddMirrorImage().Paint(look.cloth.Lighter(0.14f)) +
      Wheels(look.cloth.Darker(0.25f), 0.34f).Move({0, -0.28f, 0});
  for (float z : {-0.7f, -0.2f, 0.3f, 0.7f})
    body += Box({0.72f, 0.12f, 0.3f}).Move({0, -0.14f, z}).Paint(look.cloth);
  body +=
      Box({0.14f, 0.85f, 0.2f}).Turn({-8, 0, 0}).Move({-0.36f, 0, 0.1f}).AddMirrorImage().Paint(look.armor);
  body +=
      Cone(0.09f, 0.36f, 4).Turn({90, 0, 0}).Move({-0.3f, -0.08f, 0.82f}).AddMirrorImage().Paint(look.trim);
  body += Cone(0.13f, 0.3f, 4).Move({-0.36f, 0.82f, -0.02f}).AddMirrorImage().Paint(look.trim).Glow(0.8f);
  if (isCatapult)  // the bar that stops the arm
    body += Box({0.8f, 0.13f, 0.16f}).Move({0, 0.68f, 0.06f}).Paint(look.armor.Darker(0.2f)) +
            Box({0.34f, 0.2f, 0.24f}).Move({0, 0.65f, 0.04f}).Paint(kMetal);
  body += SiegeEngineGear(look);
  body.On(Joint::Beast);
  Shape arm;
  if (isCatapult) {
    arm = Box({0.14f, 0.14f, 1.6f}).Turn({24, 0, 0}).Move({0, 0.28f, -1.0f}).Paint(look.armor.Darker(0.15f));
    arm += Cylinder(0.2f, 0.16f, 7, 1.3f).Move({0, 0.64f, -1.75f}).Paint(kMetal) +
           (Box(glm::vec3(0.36f)).Turn({45, 0, 35}) + Cone(0.3f, 0.62f, 5))
               .Move({0, 0.8f, -1.75f})
               .Paint(look.trim)
               .Glow(0.9f);
  } else {
    arm = Box({0.2f, 0.16f, 1.7f}).Turn({-10, 0, 0}).Move({0, 0.45f, -0.5f}).Paint(look.armor.Darker(0.15f));
    arm += (Box({0.85f, 0.12f, 0.16f}).Move({-0.42f, 0, 0}).Turn({0, -24, 0}).Move({0, 0.6f, 0.3f}) +
            Box({0.9f, 0.04f, 0.04f}).Move({-0.45f, 0, 0}).Turn({0, 24, 0}).Move({0, 0.64f, -0.42f}))
               .AddMirrorImage()
               .Paint(kMetal);
    arm += Cylinder(0.06f, 1.5f, 5).Turn({80, 0, 0}).Move({0, 0.58f, -0.7f}).Paint(look.armor) +
           Cone(0.15f, 0.45f, 5).Turn({80, 0, 0}).Move({0, 0.86f, 0.75f}).Paint(look.trim).Glow(0.9f);
  }
  return body += arm.On(Joint::BeastHead);
}

// An ordinary animal: a body, a head and four legs.
Shape Animal(const FigureLook& look, glm::vec3 torsoSize, float legLength, float headSize) {
  Shape body = BevelledBox(torsoSize, 0.09f).Move({0, -torsoSize.y * 0.45f, 0}).Paint(look.armor);
  body += Box({0.08f, 0.18f, 0.08f}).Move({0, torsoSize.y * 0.2f, -torsoSize.z * 0.52f}).Paint(look.cloth);
  body.On(Joint::Beast);
  Shape head = BevelledBox({headSize, headSize, headSize * 1.3f}, headSize * 0.2f)
                   .Move({0, 0, headSize * 0.4f})
                   .Paint(look.cloth);
  head += Box({headSize * 0.2f, headSize * 0.35f, 0.06f})
              .Turn({0, 0, 30})
              .Move({-headSize * 0.45f, headSize * 0.85f, 0.02f})
              .AddMirrorImage()
              .Paint(look.cloth);
  head += Box({0.04f, 0.06f, 0.05f})
              .Move({-headSize * 0.48f, headSize * 0.5f, headSize * 0.65f})
              .AddMirrorImage()
              .Paint(Colour(0x2a2026));
  if (look.body == Body::Deer) {
    head.Move({0, 0.26f, 0.02f});
    head +=
        BevelledBox({0.16f, 0.5f, 0.18f}, 0.03f).Turn({20, 0, 0}).Move({0, -0.12f, -0.06f}).Paint(look.armor);
    head += (Box({0.04f, 0.42f, 0.04f}).Turn({-20, 0, 24}).Move({-0.07f, 0.5f, 0}) +
             Box({0.04f, 0.2f, 0.04f}).Turn({30, 0, 10}).Move({-0.15f, 0.68f, -0.04f}))
                .Paint(kHorn)
                .AddMirrorImage();
  }
  body += head.On(Joint::BeastHead);
  for (Joint joint : kLegs)
    body += Box({0.11f, legLength, 0.12f}).Move({0, -legLength, 0}).Paint(look.cloth.Darker(0.1f)).On(joint);
  return body;
}

Shape Hen(const FigureLook& look) {
  Shape body = Ball(0.2f, 6, 4).Scale({0.9f, 0.9f, 1.2f}).Paint(look.armor) +
               Cone(0.1f, 0.24f, 4).Turn({-50, 0, 0}).Move({0, 0.06f, -0.18f}).Paint(look.armor.Darker(0.1f));
  body.On(Joint::Beast);
  Shape head = Ball(0.11f, 5, 4).Move({0, 0.14f, 0.0f}).Paint(look.armor) +
               Cone(0.04f, 0.1f, 4).Turn({90, 0, 0}).Move({0, 0.13f, 0.09f}).Paint(Colour(0xe8a030)) +
               Box({0.03f, 0.09f, 0.12f}).Move({0, 0.22f, 0}).Paint(Colour(0xd03a30));
  body += head.On(Joint::BeastHead);
  for (Joint leg : {Joint::BeastLegFL, Joint::BeastLegFR})
    body += Box({0.03f, 0.2f, 0.05f}).Move({0, -0.2f, -0.1f}).Paint(Colour(0xe8a030)).On(leg);
  return body;
}

}  // namespace

Shape AnimalOrMachineShape(const FigureLook& look) {
  switch (look.body) {
    case Body::Beetle:
      return Beetle(look) + BackLoad(look, {0, 0.5f, -0.1f});
    case Body::Spider:
      return Spider(look) + BackLoad(look, {0, 0.66f, -0.42f});
    case Body::Ant:
      return Ant(look) + BackLoad(look, {0, 0.52f, -0.45f});
    case Body::Scorpion:
      return Scorpion(look);
    case Body::Dragon:
      return Dragon(look);
    case Body::Catapult:
      return SiegeEngine(look, /*isCatapult=*/true);
    case Body::Ballista:
      return SiegeEngine(look, /*isCatapult=*/false);
    case Body::Sheep:
      return Animal(look, {0.5f, 0.46f, 0.75f}, 0.3f, 0.24f);
    case Body::Deer:
      return Animal(look, {0.32f, 0.38f, 0.85f}, 0.6f, 0.22f);
    case Body::Hound:
      return Animal(look, {0.28f, 0.32f, 0.75f}, 0.4f, 0.26f);
    case Body::Hen:
      return Hen(look);
    default:
      return {};
  }
}

Skeleton AnimalOrMachineSkeleton(const FigureLook& look) {
  switch (look.body) {
    case Body::Dragon:
      return Skeleton::Winged();
    case Body::Beetle:
      return Skeleton::Beast(/*backHeight=*/0.72f, /*length=*/1.2f, /*width=*/0.8f);
    case Body::Spider:
      return Skeleton::Beast(0.7f, 0.8f, 0.5f);
    case Body::Ant:
      return Skeleton::Beast(0.5f, 0.6f, 0.4f);
    case Body::Scorpion:
      return Skeleton::Beast(0.5f, 0.7f, 0.55f);
    case Body::Catapult:
    case Body::Ballista:
      return Skeleton::Beast(0.64f, 0.3f, 0.6f);
    case Body::Sheep:
      return Skeleton::Beast(0.5f, 0.75f, 0.3f);
    case Body::Deer:
      return Skeleton::Beast(0.75f, 0.85f, 0.2f);
    case Body::Hound:
      return Skeleton::Beast(0.5f, 0.75f, 0.18f);
    default:
      return Skeleton::Beast(0.3f, 0.3f, 0.14f);
  }
}

}  // namespace content
