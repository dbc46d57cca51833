/*
 * Builds dungeon props by adding simple solids together and colouring them from the dungeon's
 * style. A builder is a plain function of the style and a variant number; it keeps no state and
 * draws no random numbers, so the same arguments describe the same prop. Steps in a chain act in
 * order on what stands before them, so brackets decide which parts move, turn or take paint
 * together. Props stand on y = 0 and turn their front to -z; those for walls have their origin at
 * the wall's foot. Remainders of the variant serve as indices and sizes, so it must not be
 * negative.
 */
#include "content/dungeons/DungeonProps.h"

#include "content/buildings/Blocks.h"

namespace content::props {
namespace {

using namespace engine;

constexpr Colour kBone{0xe6dcc0}, kWood{0x7a5636}, kDark{0x1c1820}, kGold{0xf2c13c};

// Wraps to whole degrees below 360: variant 5 with step 77 gives 385, so 25. A step that shares
// factors with 360 repeats sooner: 90 yields four angles, 77 yields 360.
float VariantAngle(int variant, int step) { return static_cast<float>(variant * step % 360); }

// The paler cone is moved forward so that its front, at z = -0.28, breaks through the outer cone's
// at -0.26; centred, it would be hidden inside.
Shape Flame(Colour light, float size) {
  return (Cone(0.26f, 0.85f, 6).Paint(light) +
          Cone(0.14f, 0.6f, 5).Move({0, 0.06f, -0.14f}).Paint(light.Lighter(0.6f)))
      .SwayEndInWind({0, 1, 0})
      .Scale(size)
      .Glow(1);
}

// The jaw reaches 0.1 * size below the origin, so a skull placed at the height of a surface sinks
// into it a little instead of hovering.
Shape Skull(float size) {
  return (BevelledBox({0.42f, 0.36f, 0.42f}, 0.1f).Paint(kBone) +
          Box({0.26f, 0.12f, 0.3f}).Move({0, -0.1f, -0.04f}).Paint(kBone) +
          Box({0.1f, 0.1f, 0.04f}).Move({-0.1f, 0.14f, -0.21f}).AddMirrorImage().Paint(kDark))
      .Scale(size);
}

Shape PillarShaft(StyleRef style, float height) {
  return Cylinder(0.85f, height, 8, 0.92f).Paint(style.wall.Lighter(0.16f)).VaryBrightness(0.05f);
}

}  // namespace

Shape Column(StyleRef style, int) {
  // The shaft ends at 5.4 and the top slab starts at 5.3, so no gap shows. Torch expects a wall
  // face at z = 0; moving it by the shaft's radius, 0.85, puts its bracket on the stone.
  return Box({2.2f, 0.5f, 2.2f}).Paint(style.stoneTrim) + PillarShaft(style, 5.4f) +
         Cylinder(0.95f, 0.3f, 8).Move({0, 2.7f, 0}).Paint(style.metal) +
         Box({2.1f, 0.5f, 2.1f}).Move({0, 5.3f, 0}).Paint(style.stoneTrim) +
         Torch(style, 0).Move({0, 0, -0.85f});
}

Shape BrokenColumn(StyleRef style, int variant) {
  // Gives 2.2, 3.5 or 4.8. The bowl and the flame are placed by this height, so they stay on top
  // of the stump.
  const float height = 2.2f + static_cast<float>(variant % 3) * 1.3f;
  return Box({2.2f, 0.5f, 2.2f}).Paint(style.stoneTrim) + PillarShaft(style, height) +
         Cylinder(0.6f, 0.3f, 7, 1.4f).Move({0, height, 0}).Paint(style.metal) +
         Flame(style.light, 1.4f).Move({0, height + 0.2f, 0}) +
         Cylinder(0.75f, 1.5f, 8)
             .Turn({0, VariantAngle(variant, 77), 90})
             .Move({1.9f, 0.7f, -0.8f})
             .Paint(style.wall.Lighter(0.1f));
}

// Timber that supports the ceiling.
Shape SupportBeam(StyleRef style, int) {
  // The mirror image is taken of the post alone, before the sum, so the slanting brace stays
  // single.
  return Box({0.5f, 4.6f, 0.5f}).Move({-0.8f, 0, 0}).AddMirrorImage().Paint(kWood) +
         Box({2.8f, 0.5f, 0.7f}).Move({0, 4.4f, 0}).Paint(kWood.Lighter(0.12f)) +
         Box({0.3f, 2.2f, 0.3f}).Turn({0, 0, 36}).Move({-0.1f, 2.7f, -0.05f}).Paint(kWood.Darker(0.15f)) +
         Box({1.9f, 0.22f, 0.72f}).Move({0, 1.4f, 0}).Paint(style.cloth) + Skull(1.2f).Move({0, 4.9f, 0}) +
         Torch(style, 0).Move({0.8f, 0, -0.25f});
}

Shape Obelisk(StyleRef style, int) {
  return Box({2.4f, 0.6f, 2.4f}).Paint(style.stoneTrim) +
         Box({1.5f, 5.6f, 1.5f}).Taper(0.62f).Move({0, 0.6f, 0}).Paint(style.wall.Lighter(0.18f)) +
         Box({1.42f, 0.35f, 1.42f}).Move({0, 2.2f, 0}).Paint(style.cloth) +
         Cone(0.7f, 0.9f, 4).Move({0, 6.2f, 0}).Paint(style.metal) +
         Box({0.34f, 1.4f, 0.1f}).Move({0, 3.1f, -0.68f}).Paint(style.light).Glow(0.8f);
}

Shape IronPillar(StyleRef style, int) {
  Shape pillar = Cylinder(1.15f, 0.8f, 6).Paint(style.stoneTrim) +
                 Cylinder(0.75f, 6.2f, 6).Paint(style.wall.Darker(0.1f));
  for (float y : {1.6f, 3.4f, 5.2f}) pillar += Cylinder(0.9f, 0.3f, 6).Move({0, y, 0}).Paint(style.metal);
  // The first turn tilts a spike at the origin, the move takes it to the shaft's surface at 0.75,
  // and the second turn swings it round the axis in steps of 60 degrees. With both turns before
  // the move, the spikes would share one spot.
  for (int i = 0; i < 6; ++i)
    pillar += Cone(0.16f, 0.9f, 4)
                  .Turn({-48, 0, 0})
                  .Move({0, 5.5f, -0.75f})
                  .Turn({0, static_cast<float>(i) * 60, 0})
                  .Paint(style.stoneTrim);
  return pillar + Flame(style.light, 1.7f).Move({0, 6.2f, 0});
}

Shape CrystalPillar(StyleRef style, int variant) {
  return Rock(1.2f, variant + 3).Scale({1, 0.5f, 1}).Paint(style.wall) +
         Crystal(style.light, 4.6f).Turn({0, VariantAngle(variant, 50), 5}) +
         Crystal(style.light.Lighter(0.25f), 2.6f)
             .Turn({18, VariantAngle(variant, 90), 12})
             .Move({0.7f, 0, -0.4f}) +
         Crystal(style.light, 1.9f).Turn({-14, 20, -22}).Move({-0.8f, 0, -0.2f});
}

Shape RuneStone(StyleRef style, int) {
  Shape stone = BevelledBox({1.9f, 5.2f, 1.1f}, 0.3f).Taper(0.8f).Paint(style.wall.Lighter(0.14f)) +
                Box({2.4f, 0.4f, 1.7f}).Paint(style.stoneTrim);
  for (int i = 0; i < 4; ++i)
    stone += (Box({0.6f, 0.14f, 0.08f}).Turn({0, 0, i % 2 ? 35.0f : -35.0f}) + Box({0.12f, 0.6f, 0.08f}))
                 .Move({0, 1.3f + static_cast<float>(i) * 0.85f, -0.54f})
                 .Paint(style.light)
                 .Glow(1);
  return stone;
}

Shape Sarcophagus(StyleRef style, int variant) {
  const float lidOffset = variant % 3 == 0 ? 0.5f : 0;
  // The dark plate ends at 1.38, just above the chest's rim at 1.3, and looks like the hollow when
  // the lid is pushed aside. A closed lid is wider and starts at 1.35, so it covers the plate. The
  // lid and its metal cross are summed first to turn and slide as one.
  return Box({2.2f, 0.3f, 3.6f}).Paint(style.stoneTrim) +
         Box({1.7f, 1.0f, 3.1f}).Move({0, 0.3f, 0}).Paint(style.wall.Lighter(0.2f)) +
         Box({1.4f, 0.1f, 2.8f}).Move({0, 1.28f, 0}).Paint(kDark) +
         (BevelledBox({1.9f, 0.35f, 3.3f}, 0.14f).Paint(style.wall.Lighter(0.28f)) +
          Box({0.3f, 0.1f, 2.3f}).Move({0, 0.33f, 0}).Paint(style.metal) +
          Box({1.2f, 0.1f, 0.3f}).Move({0, 0.33f, 0.6f}).Paint(style.metal))
             .Turn({0, lidOffset * 30, 0})
             .Move({lidOffset, 1.35f, 0}) +
         Box({1.78f, 0.25f, 3.18f}).Move({0, 0.7f, 0}).Paint(style.cloth);
}

Shape LootHeap(StyleRef style, int variant) {
  // The skull's place depends on the pole's tilt: 3.4 long and leaning 8 degrees, the pole ends
  // 0.47 to the side, near x = 0.2 - 0.47 = -0.27. Change them together.
  return Crate().Scale(1.5f).Move({-0.7f, 0, 0.6f}) + Barrel().Scale(1.5f).Move({0.9f, 0, 0.5f}) +
         Crate().Scale(1.1f).Turn({0, 25, 0}).Move({-0.5f, 1.5f, 0.6f}) +
         Coins(style, variant).Scale(2).Move({0.2f, 0, -0.9f}) +
         Cylinder(0.06f, 3.4f, 5).Turn({6, 0, 8}).Move({0.2f, 0.4f, 1}).Paint(kWood) +
         Skull(1.3f).Move({-0.3f, 3.7f, 1.3f});
}

Shape Altar(StyleRef style, int) {
  return Cylinder(1.9f, 0.4f, 8).Paint(style.stoneTrim) +
         BevelledBox({2.4f, 1.3f, 1.5f}, 0.15f)
             .Taper(1.15f)
             .Move({0, 0.4f, 0})
             .Paint(style.wall.Lighter(0.15f)) +
         Box({0.9f, 0.06f, 1.9f}).Move({0, 1.7f, 0}).Paint(style.cloth) +
         Ball(0.6f, 7, 5).Move({0, 2.6f, 0}).Paint(style.light).Glow(1) +
         Ring(0.95f, 0.09f, 12).Turn({20, 0, 14}).Move({0, 2.6f, 0}).Paint(style.metal) +
         Cone(0.16f, 1.1f, 4).Move({-1.0f, 1.6f, 0}).AddMirrorImage().Paint(style.stoneTrim);
}

// A lying jackal.
Shape JackalStatue(StyleRef style, int) {
  const Colour stone = style.wall.Darker(0.35f);
  // The head's front is at z = -0.8 - 0.35 = -1.15, so the eyes at -1.17 stand out from it.
  return Box({2, 0.7f, 3.5f}).Paint(style.wall.Lighter(0.2f)) +
         Box({2.05f, 0.2f, 3.55f}).Move({0, 0.4f, 0}).Paint(style.cloth) +
         (BevelledBox({1.1f, 0.9f, 2.4f}, 0.2f).Move({0, 0, 0.35f}) +
          BevelledBox({0.4f, 0.35f, 1.3f}, 0.08f).Move({-0.36f, 0, -1.1f}).AddMirrorImage() +
          BevelledBox({0.7f, 1.4f, 0.7f}, 0.12f).Move({0, 0.4f, -0.75f}))
             .Move({0, 0.7f, 0})
             .Paint(stone) +
         (BevelledBox({0.65f, 0.6f, 0.7f}, 0.1f) + Box({0.34f, 0.3f, 0.7f}).Move({0, 0.05f, -0.6f}) +
          Cone(0.16f, 0.9f, 4).Move({-0.2f, 0.5f, 0.1f}).AddMirrorImage())
             .Move({0, 2.4f, -0.8f})
             .Paint(stone) +
         Box({0.12f, 0.1f, 0.06f}).Move({-0.18f, 2.75f, -1.17f}).AddMirrorImage().Paint(style.light).Glow(1) +
         Cylinder(0.46f, 0.2f, 8).Move({0, 2.25f, -0.75f}).Paint(style.metal);
}

// The bones of a huge beast.
Shape GreatRibs(StyleRef, int variant) {
  Shape ribs = Box({0.4f, 0.4f, 4.2f}).Move({0, 0.1f, 0});
  for (int i = 0; i < 4; ++i) {
    const float z = -1.5f + static_cast<float>(i);
    // The second rib is the longest: i = 0 to 3 gives about 2.01, 2.31, 2.19 and 1.89.
    const float height = 2.4f - 0.3f * std::abs(static_cast<float>(i) - 1.3f);
    // Leaning out by 24 degrees, a rib of 2.31 ends 0.94 to the side, at x = -1.14. There the cone
    // takes over and bends back inwards, before the mirror image adds the opposite rib.
    ribs += (Cylinder(0.13f, height, 5, 0.8f).Turn({0, 0, 24}).Move({-0.2f, 0.2f, z}) +
             Cone(0.11f, height * 0.6f, 5).Turn({0, 0, -38}).Move({-1.15f, height * 0.9f, z}))
                .AddMirrorImage();
  }
  // The turn by -25, 0 or 25 degrees covers the ribs and spine; the skull is added after it and
  // keeps its place.
  return ribs.Paint(kBone).VaryBrightness(0.06f).Turn({0, static_cast<float>(variant % 3) * 25 - 25, 0}) +
         Skull(2.6f).Turn({0, 20, 0}).Move({0.3f, 0, -2.1f});
}

Shape Throne(StyleRef style, int) {
  Shape throne = Box({4, 0.5f, 3.4f}).Paint(style.stoneTrim) +
                 Box({3.2f, 0.5f, 2.6f}).Move({0, 0.5f, 0}).Paint(style.cloth) +
                 Box({2, 1, 1.6f}).Move({0, 1, 0}).Paint(style.wall) +
                 Box({2.2f, 4, 0.5f}).Taper(0.8f).Move({0, 1, 0.9f}).Paint(style.wall.Darker(0.2f)) +
                 Box({1.3f, 2.4f, 0.1f}).Move({0, 2, 0.6f}).Paint(style.cloth) +
                 Box({0.4f, 1.3f, 1.7f}).Move({-1.1f, 1, 0}).AddMirrorImage().Paint(style.metal);
  for (float x : {-0.9f, 0.0f, 0.9f})
    throne += Cone(0.24f, x == 0 ? 2.0f : 1.3f, 4).Move({x, 4.9f, 0.9f}).Paint(style.metal);
  return throne + Ball(0.3f, 6, 4).Move({0, 4.6f, 0.55f}).Paint(style.light).Glow(1);
}

Shape GemHeap(StyleRef style, int variant) {
  Shape heap = Rock(1.5f, variant + 2).Scale({1, 0.35f, 1}).Paint(style.wall);
  constexpr Colour kGems[] = {Colour(0xff6ab8), Colour(0x6ad8ff), Colour(0xb08aff), Colour(0x7affb8)};
  // Colour and height share an index, because i * 5 and i leave the same remainder by 4: a gem of
  // the first colour is 1.1 tall, one of the last 2.15. The lean comes before the move and the yaw
  // after it, which sets the gems in a ring, tilted outwards.
  for (int i = 0; i < 6; ++i)
    heap += Crystal(kGems[(i + variant) % 4], 1.1f + 0.35f * static_cast<float>((i * 5 + variant) % 4))
                .Turn({22, 0, 0})
                .Move({0, 0, 0.75f})
                .Turn({0, static_cast<float>(i) * 60 + VariantAngle(variant, 25), 0});
  return heap;
}

Shape Torch(StyleRef style, int) {
  // The bracket reaches back to z = 0.4, into the wall. The flame sits at the end of the leaning
  // handle: 0.9 long at 14 degrees, it ends near y = 2.3 + 0.87 and z = -0.2 - 0.22.
  return Box({0.16f, 0.16f, 0.6f}).Move({0, 2.5f, 0.1f}).Paint(style.stoneTrim) +
         Cylinder(0.1f, 0.9f, 5, 1.3f).Turn({-14, 0, 0}).Move({0, 2.3f, -0.2f}).Paint(kWood) +
         Flame(style.light, 1).Move({0, 3.15f, -0.4f});
}

Shape FireBowl(StyleRef style, int) {
  Shape bowl = Cylinder(0.42f, 0.5f, 7, 1.5f).Move({0, 1.2f, 0}).Paint(style.metal);
  for (int i = 0; i < 3; ++i)
    bowl += Cylinder(0.07f, 1.5f, 4)
                .Turn({-16, 0, 0})
                .Move({0, 0, 0.55f})
                .Turn({0, static_cast<float>(i) * 120, 0})
                .Paint(style.stoneTrim);
  // The tripod is built round its own axis, so this last move has to bring it off the wall;
  // without it the legs' circle would be half inside the stone.
  return (bowl + Flame(style.light, 1.5f).Move({0, 1.6f, 0})).Move({0, 0, -0.9f});
}

// A hanging lamp with a soul in it.
Shape SoulLamp(StyleRef style, int) {
  return Box({0.16f, 0.16f, 1.0f}).Move({0, 3.7f, -0.2f}).Paint(style.stoneTrim) +
         Cylinder(0.03f, 0.6f, 4).Move({0, 3.1f, -0.6f}).Paint(style.stoneTrim) +
         Ball(0.36f, 6, 5).Move({0, 2.8f, -0.6f}).Paint(style.light).Glow(1) +
         Cone(0.34f, 0.3f, 6).Move({0, 3.05f, -0.6f}).Paint(style.metal) +
         Cylinder(0.22f, 0.14f, 6).Move({0, 2.36f, -0.6f}).Paint(style.metal);
}

Shape Banner(StyleRef style, int variant) {
  // The point hangs to -0.7 here; after the move by 1.1 the cloth spans 0.4 to 4.4, and its upper
  // edge ends behind the rod, which starts at 4.35.
  const glm::vec2 outline[] = {{0, 3.3f}, {-0.85f, 3.3f}, {-0.85f, 0}, {0, -0.7f}, {0.85f, 0}, {0.85f, 3.3f}};
  return Plate(outline, 0.1f).Move({0, 1.1f, -0.14f}).Paint(style.cloth) +
         Box({2.1f, 0.14f, 0.2f}).Move({0, 4.35f, -0.16f}).Paint(style.metal) +
         (variant % 2 ? Cylinder(0.42f, 0.1f, 6).Turn({90, 0, 0}) : Cylinder(0.46f, 0.1f, 3).Turn({90, 0, 0}))
             .Move({0, 2.8f, -0.22f})
             .Paint(style.metal);
}

Shape SkullNiche(StyleRef style, int variant) {
  Shape niche = Box({2.6f, 1.1f, 0.1f}).Move({0, 1.6f, -0.03f}).Paint(kDark) +
                Box({3, 0.22f, 0.5f}).Move({0, 1.42f, -0.15f}).Paint(style.stoneTrim);
  // A place stays empty where i + variant is a multiple of 4: variant 0 lacks the first skull, 3
  // the second, 2 the third, and 1 has all three. The yaw stays within -25 to 24 degrees.
  for (int i = 0; i < 3; ++i)
    if ((i + variant) % 4)
      niche += Skull(1.1f)
                   .Turn({0, static_cast<float>((i * 40 + variant * 17) % 50) - 25, 0})
                   .Move({static_cast<float>(i - 1) * 0.8f, 1.64f, -0.22f});
  return niche;
}

// An eye that watches over the dead, as it is painted in tombs.
Shape PaintedEye(StyleRef style, int variant) {
  const Colour paint = variant % 2 ? style.cloth.Darker(0.2f) : style.metal.Darker(0.45f);
  const glm::vec2 lids[] = {{1.35f, 0}, {0.5f, 0.56f},   {-0.5f, 0.52f},
                            {-1.2f, 0}, {-0.5f, -0.44f}, {0.5f, -0.46f}};
  // The pale plate is smaller but thicker, 0.2 against 0.14, so it stands out from the dark one,
  // which remains as a rim. Scale works about the origin, so the eye is composed there and lifted
  // to 2.6 as a whole.
  Shape eye = Plate(lids, 0.14f).Paint(paint) +
              Plate(lids, 0.2f).Scale({0.72f, 0.68f, 1}).Paint(style.stoneTrim.Lighter(0.3f)) +
              Cylinder(0.32f, 0.1f, 7).Turn({90, 0, 0}).Move({0, 0.04f, -0.15f}).Paint(paint) +
              (Box({1.45f, 0.17f, 0.14f}).Turn({0, 0, -14}).Move({0.62f, 0.62f, 0}) +
               Box({1.3f, 0.17f, 0.14f}).Turn({0, 0, 10}).Move({-0.6f, 0.66f, 0}) +
               Box({0.17f, 0.7f, 0.14f}).Move({-0.3f, -1.05f, 0}) +
               Box({0.16f, 1.2f, 0.14f}).Turn({0, 0, -42}).Move({0.1f, -1.1f, 0.01f}))
                  .Paint(paint);
  return Box({3.4f, 2.6f, 0.12f}).Move({0, 1.2f, -0.04f}).Paint(style.wall.Lighter(0.22f)) +
         Box({3.6f, 0.2f, 0.22f}).Move({0, 3.8f, -0.06f}).Paint(style.cloth) +
         Box({3.6f, 0.2f, 0.22f}).Move({0, 1.05f, -0.06f}).Paint(style.cloth) + eye.Move({0, 2.6f, -0.14f});
}

Shape ShieldWithSwords(StyleRef style, int) {
  // A blade starts at its foot; lowering it by half its length, 1.6, puts its middle on the
  // origin, so the turns by 42 and -42 degrees make the swords cross at their middles, behind the
  // shield.
  return Cylinder(0.85f, 0.16f, 8).Turn({90, 0, 0}).Move({0, 2.7f, -0.14f}).Paint(style.cloth) +
         Cylinder(0.3f, 0.2f, 6).Turn({90, 0, 0}).Move({0, 2.7f, -0.24f}).Paint(style.metal) +
         Box({0.16f, 3.2f, 0.08f})
             .Move({0, -1.6f, 0})
             .Turn({0, 0, 42})
             .Move({0, 2.7f, -0.08f})
             .Paint(Colour(0xb8c2cc)) +
         Box({0.16f, 3.2f, 0.08f})
             .Move({0, -1.6f, 0})
             .Turn({0, 0, -42})
             .Move({0, 2.7f, -0.08f})
             .Paint(Colour(0xb8c2cc));
}

Shape Bones(StyleRef, int variant) {
  Shape heap = Skull(0.9f).Turn({0, VariantAngle(variant, 70), 0});
  // The bones lie in a slanting row, and one is turned 83 degrees further than the one before, so
  // that neighbours aren't parallel.
  for (int i = 0; i < 4; ++i)
    heap += Cylinder(0.06f, 0.9f, 4)
                .Turn({90, VariantAngle(variant + i, 83), 0})
                .Move({0.3f * static_cast<float>(i) - 0.4f, 0.08f, 0.4f - 0.2f * static_cast<float>(i)})
                .Paint(kBone);
  return heap;
}

Shape Urn(StyleRef style, int variant) {
  // Pairs of radius and height, from the bottom up; radius 0 at both ends closes the solid.
  const glm::vec2 profile[] = {{0, 0},       {0.28f, 0},   {0.5f, 0.5f}, {0.42f, 0.9f},
                               {0.2f, 1.1f}, {0.3f, 1.3f}, {0, 1.3f}};
  Shape urn = SolidOfRevolution(profile, 8)
                  .Paint(variant % 2 ? style.cloth.Lighter(0.15f) : style.wall.Lighter(0.3f)) +
              Cylinder(0.49f, 0.14f, 8).Move({0, 0.55f, 0}).Paint(style.metal);
  // Variants divisible by 3 lie on their side. The lift of 0.45 makes up for the belly's radius of
  // 0.5, which would otherwise be below the floor.
  return variant % 3 ? urn : urn.Turn({84, VariantAngle(variant, 60), 0}).Move({0, 0.45f, 0});
}

Shape Crates(StyleRef, int variant) {
  return variant % 2 ? Crate().Scale(1.2f).Turn({0, 20, 0}) + Barrel().Scale(1.1f).Move({1.3f, 0, 0.2f})
                     : Barrel().Scale(1.2f) + Crate().Scale(0.9f).Turn({0, 40, 0}).Move({-1.2f, 0, -0.1f});
}

Shape Coins(StyleRef style, int variant) {
  Shape heap = Cone(0.75f, 0.45f, 7).Paint(style.metal.Mix(kGold, 0.5f));
  for (int i = 0; i < 12; ++i) {
    // From one coin to the next the angle grows by 7 * 2.4 = 16.8 radians, about 243 degrees
    // beyond full turns, which scatters them round the heap.
    const float angle = static_cast<float>(i * 7 + variant) * 2.4f,
                radius = 0.3f + 0.09f * static_cast<float>(i % 6);
    // The height follows the slope of the cone: 0.255 at radius 0.3. At 0.75 the formula gives
    // 0.0075, and the lower limit of 0.02 takes over.
    heap += Cylinder(0.14f, 0.06f, 6)
                .Turn({static_cast<float>((i * 31 + variant) % 30), 0, 10})
                .Move({std::cos(angle) * radius, std::max(0.02f, 0.42f - radius * 0.55f),
                       std::sin(angle) * radius})
                .Paint(kGold);
  }
  return heap.VaryBrightness(0.1f);
}

Shape Rubble(StyleRef style, int variant) {
  return (Rock(0.5f, variant + 1).Move({0, 0.2f, 0}) + Rock(0.32f, variant + 4).Move({0.8f, 0.1f, 0.2f}) +
          Rock(0.25f, variant + 6).Move({-0.5f, 0.08f, -0.5f}))
      .Paint(style.wall.Lighter(0.12f))
      .VaryBrightness(0.07f);
}

Shape Shards(StyleRef style, int variant) {
  return Crystal(style.light, 1.1f).Turn({10, VariantAngle(variant, 40), 14}) +
         Crystal(style.light.Lighter(0.2f), 0.7f).Turn({-16, 0, -18}).Move({0.5f, 0, -0.2f}) +
         Crystal(style.light, 0.5f).Turn({20, 0, -6}).Move({-0.4f, 0, 0.4f});
}

Shape Candles(StyleRef style, int variant) {
  Shape candles;
  for (int i = 0; i < 5; ++i) {
    // The angle is in radians: a step of 3 is about 172 degrees, so successive candles stand on
    // nearly opposite sides.
    const float angle = static_cast<float>(i * 3 + variant),
                height = 0.25f + 0.14f * static_cast<float>((i + variant) % 4);
    const glm::vec3 position(std::cos(angle) * 0.4f, 0, std::sin(angle) * 0.35f);
    candles += Cylinder(0.1f, height, 5).Move(position).Paint(Colour(0xf0e4c8)) +
               Cone(0.07f, 0.22f, 4).Move(position + glm::vec3(0, height, 0)).Paint(style.light).Glow(1);
  }
  return candles;
}

Shape DryGrass(StyleRef, int variant) {
  Shape tuft;
  // The blades share one root, and the lean of 18 degrees fans them out as the yaw advances by 60.
  for (int i = 0; i < 6; ++i)
    tuft += Cone(0.1f, 0.7f + 0.15f * static_cast<float>(i % 3), 3)
                .Turn({18, static_cast<float>(i * 60 + variant * 13), 0})
                .Paint(i % 2 ? Colour(0x9a9a4a) : Colour(0x7a8a3c));
  return tuft;
}

Shape Weapons(StyleRef style, int variant) {
  // The spear's point must follow its shaft: 2.4 long, leaning 4 degrees sideways and 10 back, the
  // shaft ends near x = -0.57, y = 2.36, z = 0.12.
  return Box({1.8f, 0.12f, 0.3f}).Move({0, 1.1f, 0}).Paint(kWood) +
         Box({0.12f, 1.2f, 0.3f}).Move({-0.8f, 0, 0}).AddMirrorImage().Paint(kWood) +
         Cylinder(0.05f, 2.4f, 5).Turn({10, 0, 4}).Move({-0.4f, 0, -0.3f}).Paint(kWood) +
         Cone(0.13f, 0.5f, 4).Move({-0.56f, 2.35f, 0.1f}).Paint(Colour(0xc8d0d8)) +
         Box({0.14f, 1.7f, 0.06f})
             .Turn({12, 0, -5})
             .Move({0.3f, 0, -0.3f})
             .Paint(variant % 2 ? Colour(0xc8d0d8) : style.metal);
}

}  // namespace content::props
