// Human-like bodies, what figures carry on their backs, and their mounts.
#include "content/figures/Costume.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kLeather{0x4a3426};

// Arms and legs: modelled on the left, then mirrored.
Shape Limbs(Colour sleeve, Colour hand, Colour leg, Colour boot, float thickness = 1) {
  Shape armPart = BevelledBox({0.17f * thickness, 0.42f, 0.18f * thickness}, 0.03f)
                      .Move({0, -0.4f, 0})
                      .Paint(sleeve)
                      .On(Joint::ArmL);
  armPart += BevelledBox({0.21f * thickness, 0.2f, 0.23f * thickness}, 0.04f)
                 .Move({0, -0.52f, 0.01f})
                 .Paint(hand)
                 .On(Joint::ArmL);
  Shape legPart = BevelledBox({0.2f * thickness, 0.4f, 0.22f * thickness}, 0.03f)
                      .Move({0, -0.36f, 0})
                      .Paint(leg)
                      .On(Joint::LegL);
  legPart += BevelledBox({0.22f * thickness, 0.3f, 0.3f * thickness}, 0.04f)
                 .Move({0, -0.62f, 0.035f})
                 .Paint(boot)
                 .On(Joint::LegL);
  return (armPart + legPart).AddMirrorImage();
}

Shape ShoulderPads(Colour colour, Colour trim, float size) {
  Shape pad = Ball(0.17f * size, 6, 4).Scale({1.1f, 0.8f, 1.1f}).Move({-0.02f, 0.0f, 0}).Paint(colour);
  pad += Cylinder(0.17f * size, 0.04f, 6).Move({-0.02f, -0.07f, 0}).Paint(trim);
  return pad.On(Joint::ArmL).AddMirrorImage();
}

// Chest and hips, wider at the shoulders.
Shape Torso(const FigureLook& look, Colour chest, Colour hips, float width = 1) {
  const float w = look.bulk * width;
  Shape torso = BevelledBox({0.36f * w, 0.48f, 0.27f * w}, 0.04f).Taper(1.28f).Paint(chest).On(Joint::Chest);
  torso += BevelledBox({0.4f * w, 0.2f, 0.3f * w}, 0.03f).Move({0, -0.08f, 0}).Paint(hips).On(Joint::Hips);
  return torso;
}

Shape Belt(const FigureLook& look, float width = 1) {
  const float w = look.bulk * width;
  Shape belt = Box({0.41f * w, 0.07f, 0.31f * w}).Move({0, 0.0f, 0}).Paint(kLeather).On(Joint::Chest);
  belt += Box({0.1f, 0.09f, 0.03f}).Move({0, -0.01f, 0.16f * w}).Paint(look.trim).On(Joint::Chest);
  return belt;
}

Shape Skirt(const FigureLook& look, Colour colour, float length) {
  return Cylinder(0.36f * look.bulk, length, 8, 0.62f)
      .Scale({1, 1, 0.85f})
      .Move({0, 0.1f - length, 0})
      .Paint(colour)
      .On(Joint::Hips);
}

Shape HumanBody(const FigureLook& look) {
  Shape body = Torso(look, look.cloth, look.cloth.Darker(0.15f)) + Belt(look);
  body += Limbs(look.sleeves, look.skin, look.cloth.Mix(kLeather, 0.6f), kLeather);
  // A breastplate and shoulder pieces in the armor's colour.
  body += BevelledBox({0.26f * look.bulk, 0.18f, 0.06f}, 0.02f)
              .Move({0, 0.24f, 0.15f * look.bulk})
              .Paint(look.armor)
              .On(Joint::Chest);
  body += ShoulderPads(look.armor, look.trim, 0.85f);
  return body;
}

Shape ArmoredBody(const FigureLook& look) {
  Shape body = Torso(look, look.armor, look.cloth, 1.06f) + Belt(look, 1.06f);
  // A strip of cloth over the armor, in front and behind.
  body += Box({0.24f, 0.44f, 0.4f * look.bulk}).Move({0, 0.05f, 0}).Paint(look.cloth).On(Joint::Chest);
  body += Limbs(look.armor.Darker(0.18f), look.armor, look.armor.Darker(0.25f), look.armor, 1.08f);
  body += ShoulderPads(look.armor.Lighter(0.15f), look.trim, 1.2f);
  // Cloth that hangs from the belt.
  body += Box({0.24f, 0.34f, 0.36f * look.bulk}).Move({0, -0.3f, 0}).Paint(look.cloth).On(Joint::Hips);
  return body;
}

Shape BruteBody(const FigureLook& look) {
  const float w = look.bulk;
  Shape body = BevelledBox({0.44f * w, 0.5f, 0.36f * w}, 0.05f).Taper(1.3f).Paint(look.skin).On(Joint::Chest);
  body +=
      BevelledBox({0.45f * w, 0.24f, 0.38f * w}, 0.04f).Move({0, -0.1f, 0}).Paint(look.cloth).On(Joint::Hips);
  body += Belt(look, 1.22f);
  // A strap across the bare chest.
  body += Box({0.1f, 0.66f, 0.04f})
              .Turn({0, 0, 38})
              .Move({0.2f * w, 0.02f, 0.2f * w})
              .Paint(look.armor)
              .On(Joint::Chest);
  body += Limbs(look.skin.Darker(0.06f), look.armor, look.cloth.Darker(0.2f), kLeather, 1.28f);
  body += ShoulderPads(look.armor, look.trim, 1.15f);
  return body;
}

Shape RobedBody(const FigureLook& look) {
  Shape body = Torso(look, look.cloth, look.cloth, 0.95f) + Belt(look, 0.96f);
  body += Skirt(look, look.cloth, 0.62f);
  body += Cylinder(0.375f * look.bulk, 0.07f, 8, 0.97f)
              .Scale({1, 1, 0.85f})
              .Move({0, -0.54f, 0})
              .Paint(look.trim)
              .On(Joint::Hips);
  Shape sleeve = Cylinder(0.13f, 0.42f, 6, 0.6f).Move({0, -0.42f, 0}).Paint(look.cloth.Lighter(0.08f));
  sleeve += Cylinder(0.135f, 0.05f, 6).Move({0, -0.43f, 0}).Paint(look.trim);
  sleeve += Ball(0.08f, 5, 3).Move({0, -0.46f, 0}).Paint(look.skin);
  body += sleeve.On(Joint::ArmL).AddMirrorImage();
  body += Cylinder(0.25f * look.bulk, 0.14f, 7, 0.6f).Move({0, 0.4f, 0}).Paint(look.armor).On(Joint::Chest);
  body += Box({0.09f, 0.42f, 0.03f}).Move({0, 0.02f, 0.15f * look.bulk}).Paint(look.trim).On(Joint::Chest);
  Shape shoe =
      BevelledBox({0.16f, 0.12f, 0.26f}, 0.03f).Move({0, -0.62f, 0.06f}).Paint(kLeather).On(Joint::LegL);
  return body += shoe.AddMirrorImage();
}

Shape BonesBody(const FigureLook& look) {
  const Colour bone = look.skin;
  Shape body = Box({0.08f, 0.56f, 0.08f}).Move({0, -0.06f, -0.03f}).Paint(bone).On(Joint::Chest);
  for (int rib = 0; rib < 3; ++rib)
    body += Box({0.42f - rib * 0.05f, 0.06f, 0.26f})
                .Move({0, 0.38f - rib * 0.12f, 0})
                .Paint(bone.Darker(rib * 0.06f))
                .On(Joint::Chest);
  body += BevelledBox({0.36f, 0.14f, 0.22f}, 0.03f).Paint(bone).On(Joint::Hips);
  body += Box({0.26f, 0.36f, 0.05f}).Move({0, -0.32f, 0.1f}).Paint(look.cloth).On(Joint::Hips);
  body += Box({0.26f, 0.3f, 0.05f}).Move({0, -0.28f, -0.1f}).Paint(look.cloth.Darker(0.2f)).On(Joint::Hips);
  Shape limb = Box({0.09f, 0.44f, 0.09f}).Move({0, -0.44f, 0}).Paint(bone).On(Joint::ArmL);
  limb += Ball(0.08f, 5, 3).Move({0, -0.44f, 0}).Paint(bone).On(Joint::ArmL);
  limb += Box({0.1f, 0.56f, 0.1f}).Move({0, -0.58f, 0}).Paint(bone).On(Joint::LegL);
  limb += Box({0.13f, 0.08f, 0.24f}).Move({0, -0.62f, 0.05f}).Paint(bone.Darker(0.1f)).On(Joint::LegL);
  body += limb.AddMirrorImage();
  return body += ShoulderPads(look.armor, look.trim, 1.0f);
}

Shape StoneBody(const FigureLook& look) {
  const float w = look.bulk;
  Shape body =
      Rock(0.44f * w, 3).Scale({1, 1.05f, 0.8f}).Move({0, 0.0f, 0}).Paint(look.armor).On(Joint::Chest);
  body += Rock(0.25f * w, 5).Move({0, -0.12f, 0}).Paint(look.armor.Darker(0.2f)).On(Joint::Hips);
  body += Ball(0.1f, 5, 3).Move({0, 0.3f, 0.3f * w}).Paint(look.trim).Glow(0.9f).On(Joint::Chest);
  Shape limb = Rock(0.2f * w, 7).Move({-0.06f, -0.12f, 0}).Paint(look.armor.Lighter(0.08f)).On(Joint::ArmL);
  limb += Rock(0.21f * w, 9).Scale({1, 1.3f, 1}).Move({-0.04f, -0.56f, 0}).Paint(look.armor).On(Joint::ArmL);
  limb += Rock(0.17f * w, 11)
              .Scale({1, 1.4f, 1})
              .Move({0, -0.36f, 0})
              .Paint(look.armor.Darker(0.15f))
              .On(Joint::LegL);
  limb += BevelledBox({0.3f * w, 0.26f, 0.36f * w}, 0.06f)
              .Move({0, -0.62f, 0.03f})
              .Paint(look.armor)
              .On(Joint::LegL);
  body += limb.AddMirrorImage();
  return body.VaryBrightness(0.07f);
}

Shape ReptileBody(const FigureLook& look) {
  Shape body = Torso(look, look.skin, look.cloth, 1.05f) + Belt(look, 1.06f);
  body += BevelledBox({0.28f * look.bulk, 0.4f, 0.05f}, 0.02f)
              .Move({0, 0.06f, 0.16f * look.bulk})
              .Paint(look.skin.Lighter(0.35f))
              .On(Joint::Chest);
  body += Limbs(look.skin, look.skin.Darker(0.2f), look.skin.Darker(0.08f), look.skin.Darker(0.25f), 1.12f);
  body += ShoulderPads(look.armor, look.trim, 0.95f);
  Shape tail = Cone(0.13f, 0.7f, 5).Turn({-115, 0, 0}).Paint(look.skin).On(Joint::Tail);
  return body += tail;
}

Shape WoodBody(const FigureLook& look) {
  const Colour bark = look.armor;
  Shape body = Cylinder(0.25f * look.bulk, 0.52f, 7, 1.15f).Paint(bark).On(Joint::Chest);
  body += Cylinder(0.23f * look.bulk, 0.24f, 7).Move({0, -0.1f, 0}).Paint(bark.Darker(0.15f)).On(Joint::Hips);
  body += Ball(0.24f * look.bulk, 6, 4)
              .Scale({1.2f, 0.6f, 1})
              .Move({0, 0.5f, 0})
              .Paint(look.cloth)
              .On(Joint::Chest);
  Shape limb = Cylinder(0.07f, 0.5f, 5, 1.3f).Move({0, -0.5f, 0}).Paint(bark).On(Joint::ArmL);
  limb += Ball(0.16f, 5, 4).Move({-0.02f, 0.03f, 0}).Paint(look.cloth.Lighter(0.1f)).On(Joint::ArmL);
  limb += Cylinder(0.13f, 0.62f, 5, 0.75f).Move({0, -0.62f, 0}).Paint(bark.Darker(0.1f)).On(Joint::LegL);
  return (body += limb.AddMirrorImage()).VaryBrightness(0.06f);
}

// No legs: the robe narrows to a point above the ground.
Shape SpiritBody(const FigureLook& look) {
  Shape body = Torso(look, look.cloth, look.cloth, 1.0f);
  const glm::vec2 profile[] = {{0, -0.55f}, {0.1f, -0.4f}, {0.3f, -0.1f}, {0.24f, 0.12f}, {0, 0.12f}};
  body += SolidOfRevolution(profile, 7).Paint(look.cloth.Lighter(0.1f)).On(Joint::Hips);
  body += Cylinder(0.3f * look.bulk, 0.16f, 7, 0.55f).Move({0, 0.38f, 0}).Paint(look.armor).On(Joint::Chest);
  Shape sleeve = Cylinder(0.14f, 0.44f, 6, 0.55f).Move({0, -0.44f, 0}).Paint(look.cloth.Lighter(0.12f));
  sleeve += Ball(0.08f, 5, 3).Move({0, -0.47f, 0}).Paint(look.skin).Glow(0.4f);
  return body += sleeve.On(Joint::ArmL).AddMirrorImage();
}

// A round belly, thin limbs and big hands.
Shape ImpBody(const FigureLook& look) {
  const float w = look.bulk;
  Shape body =
      Ball(0.34f * w, 7, 5).Scale({1, 1.05f, 0.95f}).Move({0, 0.2f, 0.02f}).Paint(look.skin).On(Joint::Chest);
  body += Ball(0.25f * w, 6, 4).Move({0, 0.14f, 0.14f * w}).Paint(look.skin.Lighter(0.35f)).On(Joint::Chest);
  body += Cylinder(0.32f * w, 0.1f, 7).Move({0, -0.02f, 0}).Paint(look.trim).On(Joint::Hips);
  body += Cylinder(0.34f * w, 0.2f, 7, 0.9f).Move({0, -0.2f, 0}).Paint(look.cloth).On(Joint::Hips);
  Shape limb = Cylinder(0.09f, 0.44f, 5).Move({0, -0.42f, 0}).Paint(look.skin).On(Joint::ArmL);
  limb += Cylinder(0.12f, 0.16f, 6).Move({0, -0.36f, 0}).Paint(look.armor).On(Joint::ArmL);
  limb += Ball(0.15f, 5, 4).Move({0, -0.48f, 0}).Paint(look.skin.Lighter(0.1f)).On(Joint::ArmL);
  limb += Cylinder(0.11f, 0.5f, 5).Move({0, -0.54f, 0}).Paint(look.skin.Darker(0.1f)).On(Joint::LegL);
  limb += BevelledBox({0.25f, 0.16f, 0.4f}, 0.04f).Move({0, -0.62f, 0.08f}).Paint(look.armor).On(Joint::LegL);
  return body += limb.AddMirrorImage();
}

// Wrapped in old linen, with a kilt and a collar.
Shape MummyBody(const FigureLook& look) {
  const Colour linen = look.skin, fold = look.skin.Darker(0.28f);
  Shape body = Torso(look, linen, linen.Darker(0.1f));
  for (int i = 0; i < 3; ++i)
    body += Box({0.47f * look.bulk, 0.05f, 0.33f * look.bulk})
                .Turn({0, 0, i % 2 ? -13.0f : 13.0f})
                .Move({0, 0.05f + 0.14f * i, 0})
                .Paint(fold)
                .On(Joint::Chest);
  body += Cylinder(0.27f * look.bulk, 0.1f, 8, 0.75f).Move({0, 0.42f, 0}).Paint(look.armor).On(Joint::Chest);
  body += Skirt(look, look.cloth, 0.3f);
  body += Box({0.16f, 0.4f, 0.04f}).Move({0, -0.34f, 0.24f * look.bulk}).Paint(look.trim).On(Joint::Hips);
  Shape limbs = Limbs(linen, linen.Lighter(0.08f), linen, linen.Darker(0.12f));
  Shape folds = Box({0.2f, 0.05f, 0.21f}).Turn({0, 0, 14}).Move({0, -0.18f, 0}).Paint(fold).On(Joint::ArmL);
  folds += Box({0.2f, 0.05f, 0.21f}).Turn({0, 0, -14}).Move({0, -0.34f, 0}).Paint(fold).On(Joint::ArmL);
  folds += Box({0.23f, 0.05f, 0.25f}).Turn({0, 0, 12}).Move({0, -0.26f, 0}).Paint(fold).On(Joint::LegL);
  // Loose ends trail from the wrists.
  folds +=
      Box({0.06f, 0.34f, 0.03f}).Turn({-16, 0, 0}).Move({-0.08f, -0.86f, -0.1f}).Paint(linen).On(Joint::ArmL);
  return body += limbs + folds.AddMirrorImage();
}

}  // namespace

Shape CrystalCluster(Colour colour) {
  Shape cluster;
  constexpr glm::vec3 kRotations[] = {{0, 0, 0}, {-24, 0, 34}, {-20, 0, -36}, {26, 0, 20}, {24, 0, -22}};
  float height = 0.85f;
  for (const glm::vec3& rotation : kRotations) {
    cluster +=
        (Cylinder(0.1f, height * 0.7f, 5, 1.15f) + Cone(0.115f, height * 0.3f, 5).Move({0, height * 0.7f, 0}))
            .Turn(rotation)
            .Paint(colour.Lighter(height * 0.3f))
            .Glow(0.45f);
    height -= 0.1f;
  }
  return cluster;
}

Shape BodyShape(const FigureLook& look) {
  switch (look.body) {
    case Body::Human:
      return HumanBody(look);
    case Body::Armored:
      return ArmoredBody(look);
    case Body::Brute:
      return BruteBody(look);
    case Body::Robed:
      return RobedBody(look);
    case Body::Bones:
      return BonesBody(look);
    case Body::Stone:
      return StoneBody(look);
    case Body::Reptile:
      return ReptileBody(look);
    case Body::Wood:
      return WoodBody(look);
    case Body::Spirit:
      return SpiritBody(look);
    case Body::Imp:
      return ImpBody(look);
    case Body::Mummy:
      return MummyBody(look);
    default:
      return {};
  }
  return {};
}

// A wing of skin, stretched from the shoulder to three tips. The arm and the first finger are seen as bones.
Shape BatWing(Colour skin, Colour bone) {
  constexpr glm::vec2 kShoulder{0, 0.1f}, kWrist{-0.45f, 0.72f}, kTip{-1.4f, 0.66f};
  constexpr glm::vec2 outline[] = {kWrist,           kTip,           {-0.98f, 0.2f}, {-1.12f, -0.3f},
                                   {-0.64f, -0.05f}, {-0.5f, -0.6f}, {0, -0.2f},     kShoulder};
  const Shape flat = Plate(outline, 0.04f).Paint(skin);
  // Moves the corners between the tips back, so that the skin has folds.
  Shape wing;
  for (Facet facet : flat.Facets()) {
    for (glm::vec3& corner : facet.corners)
      if (glm::vec2(corner) == outline[2] || glm::vec2(corner) == outline[4]) corner.z -= 0.16f;
    wing.Add(facet);
  }
  const auto limb = [&](glm::vec2 from, glm::vec2 to, float thickness) {
    const glm::vec2 direction = to - from;
    return Cone(thickness, glm::length(direction), 3)
        .Turn({0, 0, glm::degrees(std::atan2(-direction.x, direction.y))})
        .Move({from, 0})
        .Paint(bone);
  };
  return wing + limb(kShoulder, kWrist * 1.12f, 0.09f) + limb(kWrist, kTip, 0.07f);
}

Shape BackShape(const FigureLook& look) {
  Shape item;
  switch (look.back) {
    case Back::None:
      break;
    case Back::Cape: {
      const glm::vec2 cloth[] = {{-0.22f, 0}, {-0.36f, -0.92f}, {0, -1.0f}, {0.36f, -0.92f}, {0.22f, 0}};
      return Plate(cloth, 0.05f).Turn({6, 0, 0}).Paint(look.cloth.Darker(0.12f)).On(Joint::Cape);
    }
    case Back::Quiver:
      item = Cylinder(0.09f, 0.5f, 6).Turn({0, 0, -25}).Move({0.12f, 0.05f, -0.22f}).Paint(kLeather);
      for (float x : {-0.04f, 0.03f})
        item += Box({0.03f, 0.2f, 0.03f}).Turn({0, 0, -25}).Move({0.33f + x, 0.46f, -0.22f}).Paint(look.trim);
      return item.On(Joint::Chest);
    case Back::FeatherWings: {
      const glm::vec2 outerFeathers[] = {{0, 0},           {-0.35f, 0.45f},  {-0.95f, 0.58f},
                                         {-1.35f, -0.08f}, {-0.92f, -0.1f},  {-0.9f, -0.54f},
                                         {-0.55f, -0.37f}, {-0.44f, -0.74f}, {-0.14f, -0.36f}};
      const glm::vec2 innerFeathers[] = {
          {0.02f, 0.02f}, {-0.33f, 0.5f}, {-0.98f, 0.63f}, {-0.82f, 0.2f}, {-0.3f, -0.08f}};
      item = Plate(outerFeathers, 0.05f).Paint(look.armor.Lighter(0.3f)) +
             Plate(innerFeathers, 0.12f).Paint(look.trim.Lighter(0.25f));
      return item.On(Joint::WingL).AddMirrorImage();
    }
    case Back::BatWings:
    case Back::DragonWings:
      return BatWing(look.cloth.Darker(0.15f), look.trim)
          .Scale(look.back == Back::DragonWings ? 1.45f : 1)
          .On(Joint::WingL)
          .AddMirrorImage();
    case Back::Banner: {
      const glm::vec2 flag[] = {{0, 1.55f}, {0, 0.95f}, {0.22f, 1.05f}, {0.46f, 0.95f}, {0.46f, 1.55f}};
      item = Cylinder(0.025f, 1.6f, 5).Paint(kLeather) + Plate(flag, 0.03f).Paint(look.trim);
      return item.Move({0, 0.05f, -0.24f}).On(Joint::Chest);
    }
    case Back::Boiler:
      item = Cylinder(0.2f, 0.5f, 7).Move({0, 0, -0.34f}).Paint(look.armor) +
             Cylinder(0.21f, 0.06f, 7).Move({0, 0.36f, -0.34f}).Paint(look.trim);
      item += Cylinder(0.06f, 0.4f, 5).Move({0.1f, 0.5f, -0.36f}).Paint(look.armor.Darker(0.3f)) +
              Cylinder(0.06f, 0.3f, 5).Move({-0.1f, 0.5f, -0.36f}).Paint(look.armor.Darker(0.3f));
      return item.On(Joint::Chest);
    case Back::Bomb:
      item = Ball(0.4f, 6, 4).Move({0, 0.34f, -0.52f}).Paint(Colour(0x2c2a38)) +
             Cylinder(0.12f, 0.12f, 6).Move({0, 0.7f, -0.52f}).Paint(look.trim) +
             Cylinder(0.035f, 0.2f, 4).Move({0, 0.8f, -0.52f}).Paint(Colour(0xece4d0)) +
             Ball(0.12f, 5, 3).Move({0, 1.04f, -0.52f}).Paint(Colour(0xffd040)).Glow(1);
      return item.On(Joint::Chest);
    case Back::Spikes:
      for (int i = 0; i < 4; ++i)
        item += Cone(0.07f, 0.3f, 4).Turn({-70, 0, 0}).Move({0, 0.08f + i * 0.12f, -0.14f}).Paint(look.trim);
      return item.On(Joint::Chest);
    case Back::Blades:
      for (float angle : {-40.0f, 40.0f})
        item += Box({0.09f, 1.0f, 0.04f})
                    .Move({0, -0.5f, 0})
                    .Turn({0, 0, angle})
                    .Move({0, 0.28f, -0.24f})
                    .Paint(Colour(0xc9d2da));
      return item.On(Joint::Chest);
    case Back::Crystals:
      return CrystalCluster(look.trim).Turn({-38, 0, 0}).Move({0, 0.2f, -0.2f * look.bulk}).On(Joint::Chest);
  }
  return item;
}

Shape MountShape(const FigureLook& look) {
  if (look.mount == Mount::None) return {};
  struct MountColours {
    Colour skin, dark;
  };
  const MountColours colours = look.mount == Mount::Wolf   ? MountColours{Colour(0x5c6270), Colour(0x3a3e4a)}
                               : look.mount == Mount::Boar ? MountColours{Colour(0x6b4a38), Colour(0x3d2a20)}
                               : look.mount == Mount::Lizard
                                   ? MountColours{Colour(0x4f7a4a), Colour(0x2f4f36)}
                                   : MountColours{look.mountColour, look.mountColour.Darker(0.55f)};
  const bool isArmored = look.mount == Mount::ArmoredHorse;
  Shape beast =
      BevelledBox({0.46f, 0.46f, 1.3f}, 0.1f).Move({0, -0.2f, 0}).Paint(colours.skin).On(Joint::Beast);
  beast +=
      BevelledBox({0.52f, 0.36f, 0.8f}, 0.06f).Move({0, -0.08f, -0.05f}).Paint(look.cloth).On(Joint::Beast);
  beast += BevelledBox({0.4f, 0.1f, 0.46f}, 0.03f).Move({0, 0.26f, -0.05f}).Paint(kLeather).On(Joint::Beast);
  beast +=
      Box({0.1f, 0.5f, 0.1f}).Turn({200, 0, 0}).Move({0, 0.2f, -0.66f}).Paint(colours.dark).On(Joint::Beast);
  // Neck and head.
  Shape head =
      BevelledBox({0.24f, 0.62f, 0.3f}, 0.05f).Turn({32, 0, 0}).Move({0, -0.15f, -0.06f}).Paint(colours.skin);
  head += BevelledBox({0.23f, 0.26f, 0.5f}, 0.05f)
              .Turn({18, 0, 0})
              .Move({0, 0.34f, 0.42f})
              .Paint(colours.skin.Lighter(0.08f));
  head += Box({0.08f, 0.6f, 0.1f}).Turn({32, 0, 0}).Move({0, -0.02f, -0.2f}).Paint(colours.dark);
  head += Cone(0.06f, 0.16f, 4).Move({-0.08f, 0.56f, 0.26f}).AddMirrorImage().Paint(colours.skin);
  if (isArmored)
    head +=
        BevelledBox({0.27f, 0.1f, 0.42f}, 0.02f).Turn({18, 0, 0}).Move({0, 0.54f, 0.46f}).Paint(look.armor);
  if (look.mount == Mount::Boar)
    head += Cone(0.04f, 0.22f, 4).Move({-0.13f, 0.32f, 0.64f}).AddMirrorImage().Paint(kHorn);
  beast += head.On(Joint::BeastHead);
  if (isArmored)
    beast +=
        BevelledBox({0.54f, 0.4f, 0.3f}, 0.05f).Move({0, -0.13f, 0.52f}).Paint(look.armor).On(Joint::Beast);
  for (Joint leg : {Joint::BeastLegFL, Joint::BeastLegFR, Joint::BeastLegBL, Joint::BeastLegBR}) {
    beast += BevelledBox({0.16f, 0.95f, 0.18f}, 0.03f)
                 .Move({0, -0.95f, 0})
                 .Paint(colours.skin.Darker(0.1f))
                 .On(leg);
    beast += BevelledBox({0.18f, 0.16f, 0.24f}, 0.03f).Move({0, -1.05f, 0.02f}).Paint(colours.dark).On(leg);
  }
  return beast;
}

}  // namespace content
