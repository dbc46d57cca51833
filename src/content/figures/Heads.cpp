#include "content/figures/Costume.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kEye{0x2a2026};

// The highlight in an eye.
Shape Glint() {
  Shape spot;
  spot.AddQuad({-0.11f, 0.22f, 0.235f}, {-0.08f, 0.22f, 0.235f}, {-0.08f, 0.27f, 0.235f},
               {-0.11f, 0.27f, 0.235f});
  return spot.Paint(colours::White).Glow(1);
}

// An imp's large ears.
Shape Ears(const FigureLook& look) {
  const glm::vec2 ear[] = {{0, 0}, {-0.12f, 0.16f}, {-0.46f, 0.12f}, {-0.08f, -0.14f}};
  return (Plate(ear, 0.09f).Paint(look.skin) + Plate(ear, 0.06f)
                                                   .Scale({0.7f, 0.6f, 1})
                                                   .Move({-0.03f, 0.01f, 0.03f})
                                                   .Paint(look.skin.Lighter(0.3f)))
      .Turn({0, 24, 0})
      .Move({-0.2f, 0.2f, 0})
      .AddMirrorImage();
}

// The joint is at the head's lower end.
Shape BareHead(const FigureLook& look) {
  Shape head = BevelledBox({0.46f, 0.44f, 0.42f}, 0.07f).Move({0, 0.02f, 0.01f}).Paint(look.skin);
  // Dark eyes, except for faces that cover them or have other eyes instead. A skull has them in its sockets.
  if (look.face != Face::GlowingEyes && look.face != Face::OneEye && look.face != Face::Visor &&
      look.face != Face::Mask && look.face != Face::Asleep)
    head += (Box({0.085f, 0.14f, 0.02f}).Move({-0.11f, 0.14f, 0.22f}).Paint(kEye) + Glint()).AddMirrorImage();
  // The nose of a human face.
  if (look.face <= Face::Moustache || look.face == Face::Asleep)
    head += Cone(0.06f, 0.1f, 3)
                .Turn({0, 180, 0})
                .Move({0, 0.1f, 0.23f})
                .Paint(look.skin.Mix(Colour(0xc05a40), 0.25f));
  if (look.body == Body::Imp) head += Ears(look);
  return head;
}

Shape FaceShape(const FigureLook& look) {
  Shape face;
  switch (look.face) {
    case Face::Plain:
      break;
    case Face::Beard:
      face = BevelledBox({0.4f, 0.2f, 0.12f}, 0.04f).Move({0, -0.06f, 0.19f}).Paint(look.hair);
      break;
    case Face::LongBeard: {
      const glm::vec2 beard[] = {
          {-0.2f, 0.14f}, {-0.15f, -0.22f}, {0, -0.44f}, {0.15f, -0.22f}, {0.2f, 0.14f}};
      face = Plate(beard, 0.14f).Move({0, 0, 0.22f}).Paint(look.hair);
      break;
    }
    case Face::Moustache:
      face = Box({0.28f, 0.06f, 0.06f}).Move({0, 0.08f, 0.23f}).Paint(look.hair);
      break;
    case Face::Visor:
      face = Box({0.38f, 0.06f, 0.03f}).Move({0, 0.2f, 0.23f}).Paint(look.trim).Glow(0.6f);
      break;
    case Face::Mask:
      face = BevelledBox({0.4f, 0.24f, 0.06f}, 0.02f).Move({0, 0.0f, 0.2f}).Paint(look.cloth) +
             Box({0.06f, 0.06f, 0.02f}).Move({-0.1f, 0.27f, 0.23f}).AddMirrorImage().Paint(kEye);
      break;
    case Face::Skull:
      face = Box({0.12f, 0.12f, 0.02f}).Move({-0.1f, 0.18f, 0.22f}).AddMirrorImage().Paint(Colour(0x1a1418)) +
             Box({0.3f, 0.08f, 0.02f}).Move({0, 0.03f, 0.22f}).Paint(Colour(0x5a5044));
      break;
    case Face::Asleep:
      face = Box({0.12f, 0.025f, 0.02f}).Move({-0.11f, 0.18f, 0.22f}).AddMirrorImage().Paint(kEye);
      break;
    case Face::GlowingEyes:
      face = Box({0.14f, 0.1f, 0.03f})
                 .Turn({0, 0, -16})
                 .Move({-0.11f, 0.2f, 0.22f})
                 .AddMirrorImage()
                 .Paint(look.trim)
                 .Glow(1);
      break;
    case Face::OneEye:
      face = Ball(0.17f, 8, 5).Scale({1, 1, 0.6f}).Move({0, 0.24f, 0.2f}).Paint(Colour(0xfff4dc)) +
             Cylinder(0.095f, 0.03f, 6).Turn({90, 0, 0}).Move({0, 0.24f, 0.285f}).Paint(look.trim) +
             Box({0.08f, 0.09f, 0.02f}).Move({0, 0.195f, 0.32f}).Paint(kEye) +
             Box({0.34f, 0.06f, 0.08f}).Move({0, 0.38f, 0.23f}).Paint(look.hair);
      break;
    case Face::Tusks:
      face = Cone(0.045f, 0.18f, 4).Move({-0.13f, 0.03f, 0.23f}).AddMirrorImage().Paint(kHorn) +
             Box({0.38f, 0.1f, 0.08f}).Move({0, -0.01f, 0.2f}).Paint(look.skin.Darker(0.12f));
      break;
    case Face::Snout:
      face = BevelledBox({0.26f, 0.2f, 0.28f}, 0.05f).Move({0, 0.0f, 0.28f}).Paint(look.skin.Lighter(0.08f)) +
             Box({0.2f, 0.03f, 0.26f}).Move({0, 0.05f, 0.31f}).Paint(kHorn);
      break;
  }
  return face;
}

Shape Helm(Colour colour, Colour trim) {
  Shape helm = BevelledBox({0.54f, 0.28f, 0.52f}, 0.1f).Move({0, 0.24f, 0}).Paint(colour);
  helm += Box({0.56f, 0.06f, 0.54f}).Move({0, 0.24f, 0}).Paint(trim);
  helm += Box({0.06f, 0.2f, 0.06f}).Move({0, 0.1f, 0.25f}).Paint(colour);
  helm +=
      Box({0.06f, 0.24f, 0.36f}).Move({-0.245f, 0.04f, -0.06f}).AddMirrorImage().Paint(colour.Darker(0.12f));
  return helm;
}

Shape GreatHelm(Colour colour, Colour trim) {
  Shape helm = Cylinder(0.31f, 0.5f, 8, 0.92f).Move({0, -0.01f, 0}).Paint(colour);
  helm += Box({0.36f, 0.06f, 0.04f}).Move({0, 0.22f, 0.27f}).Paint(Colour(0x17141a));
  helm += Box({0.07f, 0.5f, 0.05f}).Move({0, 0.0f, 0.275f}).Paint(trim);
  return helm;
}

Shape HatShape(const FigureLook& look) {
  const Colour hair = look.hair, armor = look.armor, trim = look.trim, cloth = look.cloth;
  Shape shortHair = BevelledBox({0.5f, 0.24f, 0.52f}, 0.15f).Move({0, 0.32f, -0.02f}).Paint(hair) +
                    BevelledBox({0.5f, 0.3f, 0.18f}, 0.05f).Move({0, 0.12f, -0.18f}).Paint(hair.Darker(0.1f));
  switch (look.hat) {
    case Hat::None:
    case Hat::Bald:
      return {};
    case Hat::Hair:
      return shortHair;
    case Hat::LongHair:
      return shortHair +
             BevelledBox({0.5f, 0.6f, 0.14f}, 0.05f).Move({0, -0.26f, -0.22f}).Paint(hair.Darker(0.1f)) +
             Box({0.07f, 0.4f, 0.22f}).Move({-0.25f, -0.08f, -0.04f}).AddMirrorImage().Paint(hair);
    case Hat::Mohawk: {
      const glm::vec2 crest[] = {
          {-0.25f, 0.1f}, {0.24f, 0.34f}, {0.22f, 0.64f}, {-0.08f, 0.7f}, {-0.34f, 0.5f}};
      return Plate(crest, 0.1f).Turn({0, -90, 0}).Paint(hair);
    }
    case Hat::Helm:
      return Helm(armor, trim);
    case Hat::GreatHelm:
      return GreatHelm(armor, trim);
    case Hat::HornedHelm:
      return Helm(armor, trim) + (Cylinder(0.08f, 0.2f, 5, 0.8f).Turn({0, 0, 70}).Move({-0.25f, 0.38f, 0}) +
                                  Cone(0.065f, 0.34f, 5).Turn({0, 0, 12}).Move({-0.42f, 0.42f, 0}))
                                     .Paint(kHorn)
                                     .AddMirrorImage();
    case Hat::WingedHelm: {
      const glm::vec2 wing[] = {{0, 0}, {0.1f, 0.2f}, {-0.1f, 0.55f}, {-0.24f, 0.35f}, {-0.2f, 0.05f}};
      return Helm(armor, trim) + Plate(wing, 0.05f)
                                     .Turn({0, -90, 0})
                                     .Move({-0.29f, 0.3f, 0})
                                     .Paint(Colour(0xf6f1e2))
                                     .AddMirrorImage();
    }
    case Hat::Hood:  // covers the cheeks and has a tip that points back
      return BevelledBox({0.58f, 0.5f, 0.36f}, 0.12f).Move({0, 0.04f, -0.13f}).Paint(cloth) +
             BevelledBox({0.6f, 0.08f, 0.58f}, 0.02f).Move({0, 0.37f, 0}).Paint(cloth.Darker(0.22f)) +
             BevelledBox({0.56f, 0.2f, 0.54f}, 0.17f).Move({0, 0.43f, -0.02f}).Paint(cloth.Lighter(0.08f)) +
             Box({0.07f, 0.46f, 0.3f}).Move({-0.245f, 0, 0.1f}).AddMirrorImage().Paint(cloth.Darker(0.08f)) +
             Cone(0.17f, 0.42f, 5).Turn({-58, 0, 0}).Move({0, 0.5f, -0.12f}).Paint(cloth.Darker(0.12f));
    case Hat::WizardHat:
      return Cylinder(0.46f, 0.05f, 9).Move({0, 0.36f, 0}).Paint(cloth.Darker(0.1f)) +
             Cylinder(0.29f, 0.34f, 8, 0.6f).Move({0, 0.4f, 0}).Paint(cloth) +
             Cone(0.175f, 0.4f, 8).Turn({-22, 0, 0}).Move({0, 0.73f, 0}).Paint(cloth.Lighter(0.06f)) +
             Cylinder(0.3f, 0.07f, 8).Move({0, 0.41f, 0}).Paint(trim);
    case Hat::Crown: {
      Shape crown = shortHair + Cylinder(0.28f, 0.16f, 8, 1.08f).Move({0, 0.42f, 0}).Paint(trim);
      for (int i = 0; i < 6; ++i)
        crown +=
            Cone(0.07f, 0.18f, 4).Move({0, 0.54f, 0.25f}).Turn({0, i * 60.0f, 0}).Paint(trim.Lighter(0.15f));
      return crown + Ball(0.06f, 4, 3).Move({0, 0.5f, 0.29f}).Paint(Colour(0xe0403a)).Glow(0.5f);
    }
    case Hat::Mitre: {
      const glm::vec2 mitre[] = {{-0.24f, 0}, {0.24f, 0}, {0.28f, 0.3f}, {0, 0.66f}, {-0.28f, 0.3f}};
      return shortHair + Plate(mitre, 0.34f).Move({0, 0.38f, 0}).Paint(Colour(0xf4ecd8)) +
             Box({0.08f, 0.5f, 0.37f}).Move({0, 0.4f, 0}).Paint(trim) +
             Box({0.5f, 0.08f, 0.37f}).Move({0, 0.4f, 0}).Paint(trim);
    }
    case Hat::Feather: {
      const glm::vec2 feather[] = {{0, 0}, {0.08f, 0.14f}, {0.0f, 0.5f}, {-0.1f, 0.3f}};
      return shortHair + Cone(0.36f, 0.3f, 6).Scale({0.85f, 1, 1.2f}).Move({0, 0.38f, 0}).Paint(cloth) +
             Plate(feather, 0.03f).Turn({-30, -90, 0}).Move({0.2f, 0.5f, -0.05f}).Paint(trim);
    }
    case Hat::Turban:
      return Ball(0.34f, 8, 4).Scale({1, 0.62f, 1}).Move({0, 0.44f, 0}).Paint(cloth.Lighter(0.35f)) +
             Ball(0.07f, 5, 3).Move({0, 0.5f, 0.3f}).Paint(trim).Glow(0.4f) +
             Cone(0.05f, 0.3f, 4).Move({0, 0.56f, 0.27f}).Paint(trim);
    case Hat::TopHat:
      return shortHair + Cylinder(0.38f, 0.05f, 8).Move({0, 0.42f, 0}).Paint(cloth.Darker(0.4f)) +
             Cylinder(0.25f, 0.42f, 8, 1.08f).Move({0, 0.45f, 0}).Paint(cloth.Darker(0.4f)) +
             Cylinder(0.265f, 0.08f, 8).Move({0, 0.48f, 0}).Paint(trim);
    case Hat::Bandana:  // a kerchief over the hair, its ends flying
      return BevelledBox({0.53f, 0.24f, 0.51f}, 0.1f).Move({0, 0.28f, -0.02f}).Paint(trim) +
             BevelledBox({0.5f, 0.26f, 0.16f}, 0.05f).Move({0, 0.08f, -0.18f}).Paint(hair) +
             (Box({0.1f, 0.26f, 0.05f}).Turn({-30, 0, 24}).Move({0.06f, 0.06f, -0.34f}) +
              Box({0.09f, 0.2f, 0.05f}).Turn({-40, 0, -30}).Move({-0.06f, 0.1f, -0.36f}))
                 .Paint(trim.Darker(0.12f));
    case Hat::Kabuto: {
      const glm::vec2 horn[] = {{0.04f, 0}, {0.1f, 0}, {0.36f, 0.36f}, {0.3f, 0.5f}, {0.2f, 0.26f}};
      return Helm(armor, trim) +
             Cylinder(0.44f, 0.18f, 8, 0.68f).Move({0, 0.14f, -0.06f}).Paint(armor.Darker(0.2f)) +
             Plate(horn, 0.05f).Scale({-1, 1, 1}).Move({0, 0.42f, 0.27f}).Paint(trim).AddMirrorImage();
    }
    case Hat::Bicorne: {
      const glm::vec2 hat[] = {{-0.5f, 0}, {0.5f, 0}, {0.34f, 0.26f}, {0, 0.42f}, {-0.34f, 0.26f}};
      return shortHair + Plate(hat, 0.24f).Move({0, 0.36f, 0}).Paint(cloth.Darker(0.5f)) +
             Plate(hat, 0.27f).Scale({1, 0.25f, 1}).Move({0, 0.36f, 0}).Paint(trim) +
             Ball(0.07f, 6, 3).Move({0, 0.56f, 0.13f}).Paint(Colour(0xd8453a));
    }
    case Hat::Goggles:
      return shortHair + Box({0.54f, 0.07f, 0.52f}).Move({0, 0.3f, 0}).Paint(Colour(0x4a3426)) +
             Cylinder(0.1f, 0.08f, 7)
                 .Turn({90, 0, 0})
                 .Move({-0.12f, 0.34f, 0.24f})
                 .AddMirrorImage()
                 .Paint(trim) +
             Cylinder(0.07f, 0.09f, 7)
                 .Turn({90, 0, 0})
                 .Move({-0.12f, 0.34f, 0.245f})
                 .AddMirrorImage()
                 .Paint(Colour(0x8fe0f0))
                 .Glow(0.3f);
    case Hat::Halo:
      return shortHair +
             BevelledBox({0.5f, 0.5f, 0.14f}, 0.05f).Move({0, -0.16f, -0.22f}).Paint(hair.Darker(0.1f)) +
             Ring(0.3f, 0.07f, 10).Move({0, 0.72f, -0.05f}).Paint(Colour(0xffe680)).Glow(1);
    case Hat::Horns:
      return (Cylinder(0.1f, 0.25f, 5, 0.75f).Turn({-10, 0, 50}).Move({-0.17f, 0.36f, 0.02f}) +
              Cone(0.075f, 0.32f, 5).Turn({14, 0, 6}).Move({-0.36f, 0.48f, -0.02f}))
          .Paint(look.hair)
          .AddMirrorImage();
    case Hat::Crest: {
      Shape helm = Helm(armor, trim);
      const glm::vec2 crest[] = {{-0.3f, 0.3f}, {0.25f, 0.5f}, {0.24f, 0.66f},
                                 {0, 0.78f},    {-0.3f, 0.7f}, {-0.42f, 0.36f}};
      return helm + Plate(crest, 0.1f).Turn({0, -90, 0}).Paint(cloth);
    }
    case Hat::Leaves: {
      Shape leaves =
          Ball(0.36f, 7, 4).Scale({1, 0.6f, 1}).Move({0, 0.46f, 0}).Paint(cloth).VaryBrightness(0.12f);
      return leaves + (Cylinder(0.03f, 0.34f, 4).Turn({0, 0, 24}).Move({-0.14f, 0.56f, 0}) +  // twigs
                       Cylinder(0.025f, 0.2f, 4).Turn({0, 0, 70}).Move({-0.24f, 0.76f, 0}))
                          .Paint(armor)
                          .AddMirrorImage();
    }
    case Hat::Broad:
      return shortHair + Cylinder(0.5f, 0.05f, 9).Scale({1, 1, 0.86f}).Move({0, 0.42f, 0}).Paint(cloth) +
             Cylinder(0.27f, 0.26f, 8, 0.82f).Move({0, 0.44f, 0}).Paint(cloth) +
             Cylinder(0.285f, 0.07f, 8).Move({0, 0.47f, 0}).Paint(trim);
    case Hat::Bandages: {
      Shape wraps =
          BevelledBox({0.5f, 0.28f, 0.48f}, 0.14f).Move({0, 0.28f, -0.01f}).Paint(look.skin.Lighter(0.06f));
      for (float angle : {11.0f, -12.0f})
        wraps +=
            Box({0.52f, 0.05f, 0.52f}).Turn({0, 0, angle}).Move({0, 0.34f, 0}).Paint(look.skin.Darker(0.28f));
      return wraps +
             Box({0.5f, 0.07f, 0.47f}).Turn({0, 0, 9}).Move({0, 0.02f, 0}).Paint(look.skin.Darker(0.28f)) +
             Box({0.07f, 0.4f, 0.03f}).Turn({-22, 0, 14}).Move({0.12f, 0.0f, -0.32f}).Paint(look.skin);
    }
    case Hat::Headcloth: {
      Shape scarf = BevelledBox({0.56f, 0.26f, 0.54f}, 0.12f).Move({0, 0.3f, -0.02f}).Paint(cloth);
      scarf += BevelledBox({0.66f, 0.62f, 0.2f}, 0.04f).Move({0, -0.18f, -0.2f}).Paint(cloth);
      scarf += BevelledBox({0.14f, 0.62f, 0.16f}, 0.03f)
                   .Move({-0.3f, -0.26f, 0.06f})
                   .AddMirrorImage()
                   .Paint(cloth);
      for (float y : {-0.18f, -0.02f, 0.14f})
        scarf += Box({0.15f, 0.06f, 0.17f}).Move({-0.3f, y, 0.06f}).AddMirrorImage().Paint(trim) +
                 Box({0.67f, 0.06f, 0.21f}).Move({0, y, -0.2f}).Paint(trim);
      return scarf + Box({0.58f, 0.07f, 0.58f}).Move({0, 0.3f, -0.02f}).Paint(trim) +
             Cone(0.06f, 0.24f, 5)
                 .Turn({16, 0, 0})
                 .Move({0, 0.36f, 0.28f})
                 .Paint(trim.Lighter(0.2f))
                 .Glow(0.4f);
    }
    case Hat::Jackal:
      return BevelledBox({0.48f, 0.2f, 0.46f}, 0.12f).Move({0, 0.32f, -0.02f}).Paint(look.skin) +
             (Cone(0.12f, 0.5f, 4).Turn({0, 0, 10}).Move({-0.15f, 0.44f, -0.04f}).Paint(look.skin) +
              Cone(0.06f, 0.34f, 4).Turn({0, 0, 10}).Move({-0.15f, 0.46f, 0.03f}).Paint(trim))
                 .AddMirrorImage() +
             Cylinder(0.3f, 0.1f, 8, 0.85f).Move({0, -0.1f, 0}).Paint(trim);
    case Hat::Bull:
      return shortHair + (Cylinder(0.1f, 0.28f, 6, 0.85f).Turn({0, 0, 82}).Move({-0.22f, 0.4f, 0}) +
                          Cone(0.085f, 0.4f, 6).Turn({0, 0, 8}).Move({-0.5f, 0.42f, 0}))
                             .Paint(kHorn)
                             .AddMirrorImage();
    case Hat::Flame: {
      Shape flame = Cone(0.25f, 0.62f, 6).Move({0, 0.38f, 0}).Paint(Colour(0xff7a1e)).Glow(0.9f);
      flame += Cone(0.13f, 0.4f, 5)
                   .Turn({0, 0, 20})
                   .Move({-0.15f, 0.36f, 0.04f})
                   .AddMirrorImage()
                   .Paint(Colour(0xffb338))
                   .Glow(1);
      return flame + Cone(0.14f, 0.4f, 5).Move({0, 0.4f, 0.12f}).Paint(Colour(0xffe27a)).Glow(1);
    }
    case Hat::Ice: {
      Shape ice;
      for (int i = 0; i < 5; ++i)
        ice += Cone(0.09f, 0.42f + (i % 2) * 0.14f, 4)
                   .Turn({24, 0, 0})
                   .Move({0, 0.36f, 0.14f})
                   .Turn({0, i * 72.0f + 36, 0})
                   .Paint(Colour(0xa8e6ff))
                   .Glow(0.35f);
      return ice;
    }
  }
  return {};
}

}  // namespace

Shape HeadShape(const FigureLook& look) {
  return (BareHead(look) + FaceShape(look) + HatShape(look)).On(Joint::Head);
}

}  // namespace content
