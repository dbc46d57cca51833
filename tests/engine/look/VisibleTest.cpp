#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "engine/look/ObjectHider.h"
#include "engine/look/Particles.h"
#include "engine/look/WorldText.h"
#include "engine/object/World.h"

namespace engine {
namespace {

const MeshId kCube = MeshLibrary::Declare("test cube", [] { return Box({1, 1, 1}); });

class VisibleTest : public testing::Test {
 protected:
  VisibleTest() {
    world.renderLists.isWorldDrawn = true;
    eye = &world.Root().AddChild("eye").Add<Camera>();
    eye->object->SetPosition({0, 5, -10});
    eye->object->LookAt({0, 0, 0});
  }

  const DrawList& DrawFrame() {
    GatherScene(world, *eye, kScreen, 0.02f, list);
    return list;
  }
  size_t Cubes() { return DrawFrame().meshes.size() > kCube ? list.meshes[kCube].size() : 0; }

  static constexpr glm::vec2 kScreen{1280, 720};
  World world;
  Camera* eye;
  DrawList list;
};

TEST_F(VisibleTest, OnlyEnabledModelsInViewAreDrawn) {
  Object& near = world.Root().AddChild("near");
  Model& model = near.Add<Model>(kCube);
  world.Root().AddChild("behind").Add<Model>(kCube).object->SetPosition({0, 0, -60});
  EXPECT_EQ(Cubes(), 1);
  model.SetEnabled(false);
  EXPECT_EQ(Cubes(), 0);
  model.SetEnabled(true);
  near.SetActive(false);
  EXPECT_EQ(Cubes(), 0);
}

TEST_F(VisibleTest, AWorldTextIsDrawnUnlessTheCameraIsTooFarOrTooNear) {
  WorldText& sign = world.Root().AddChild("sign").Add<WorldText>("Market");
  for (const auto& [away, lines] : {std::pair(400.0f, 0), {12.0f, 1}, {0.05f, 0}}) {
    sign.object->SetPosition(eye->object->Position() + eye->object->Forward() * away);
    PaintList painted;
    GatherTexts(world, *eye, kScreen, painted);
    EXPECT_EQ(painted.texts.size(), lines) << away;
  }
}

TEST_F(VisibleTest, TwoWorldsDrawOnlyTheirOwnObjects) {
  world.Root().AddChild("near").Add<Model>(kCube);
  {
    World message;
    message.Root().AddChild("button").Add<Model>(kCube);
    EXPECT_THAT(ActiveCameras(message), testing::IsEmpty());
    EXPECT_EQ(Cubes(), 1);
  }
  EXPECT_EQ(Cubes(), 1);
}

TEST_F(VisibleTest, AnObjectHiderHidesAllChildren) {
  Object& army = world.Root().AddChild("army");
  army.AddChild("soldier").Add<Model>(kCube);
  world.Root().AddChild("house").Add<Model>(kCube);
  ObjectHider& hider = army.Add<ObjectHider>();
  EXPECT_EQ(Cubes(), 1);
  hider.SetEnabled(false);
  EXPECT_EQ(Cubes(), 2);
}

// Units fade out: they don't vanish from one frame to the next.
TEST_F(VisibleTest, AnObjectHiderFadesItsObjectOutAndIn) {
  Object& soldier = world.Root().AddChild("soldier");
  Model& model = soldier.Add<Model>(kCube);
  Line& reach = soldier.AddChild("reach").Add<Line>();
  reach.colour = Colour(0xffffff);
  reach.points = {{0, 0, 0}, {1, 0, 0}};
  ObjectHider& hider = soldier.Add<ObjectHider>(0.0f);
  const auto seen = [&] { return Cubes() ? list.meshes[kCube][0].tint.a : 0; };
  EXPECT_EQ(seen(), 255);
  hider.FadeOut();
  world.Advance(0.1f);
  EXPECT_GT(seen(), 100);
  EXPECT_LT(seen(), 255);
  EXPECT_LT(list.ribbons.at(0).colour.a, 255) << "the circle around the soldier fades, too";
  EXPECT_EQ(model.appearance.tint.a, 255) << "the model's own appearance must not change";
  for (int i = 0; i < 5; ++i) world.Advance(0.1f);
  EXPECT_EQ(Cubes(), 0);
  hider.FadeIn();
  for (int i = 0; i < 5; ++i) world.Advance(0.1f);
  EXPECT_EQ(seen(), 255);
  EXPECT_FALSE(hider.enabled());
}

TEST_F(VisibleTest, AModelsDetailDependsOnItsScaledSize) {
  Object& ring = world.Root().AddChild("ring");
  ring.SetPosition({0, 0, 60});
  ring.Add<Model>(kCube);
  EXPECT_EQ(Cubes(), 0) << "so small a thing is drawn with fewer triangles";
  ring.SetLocalScale({12, 1, 12});
  EXPECT_EQ(Cubes(), 1);
}

TEST_F(VisibleTest, ModelsAreInterpolatedBetweenStepsButNotAcrossAJump) {
  Object& cart = world.Root().AddChild("cart");
  Model& model = cart.Add<Model>(kCube, true);
  for (const float speed : {1.0f, 2.5f}) {  // at 2.5, steps follow each other faster
    world.clock.SetScale(speed);
    cart.SetPosition({0, 0, 0});
    world.Advance(0.02f / speed);
    cart.SetPosition({2, 0, 0});
    world.Advance(0.02f / speed);
    EXPECT_FLOAT_EQ(model.TransformAt(0.25f)[3].x, 0.5f);
    cart.SetPosition({50, 0, 0});
    world.Advance(0.02f / speed);
    EXPECT_FLOAT_EQ(model.TransformAt(0.25f)[3].x, 50);
  }
}

TEST_F(VisibleTest, InterpolatedRotationsKeepTheModelsSize) {
  Object& guard = world.Root().AddChild("guard");
  Model& model = guard.Add<Model>(kCube, true);
  float facing = 0;
  for (const float angle : {40.0f, 120.0f, 180.0f}) {
    world.Advance(0.02f);
    guard.SetLocalRotation(glm::angleAxis(glm::radians(facing += angle), glm::vec3(0, 1, 0)));
    world.Advance(0.02f);
    for (const float stepFraction : {0.2f, 0.5f, 0.9f})
      EXPECT_NEAR(glm::determinant(model.TransformAt(stepFraction)), 1, 1e-3f)
          << angle << " degrees, " << stepFraction;
  }
}

TEST_F(VisibleTest, AnEffectEndsByItselfAndAnEndlessOneWhenStopped) {
  const ParticleEffect puff{"puff", {{.burst = 8, .life = 0.5f}}};
  const ParticleEffect fire{"fire", {{.rate = 40, .emitSeconds = 0, .life = 0.5f}}};
  Particles& once = world.Root().AddChild("once").Add<Particles>(puff);
  Particles& endless = world.Root().AddChild("endless").Add<Particles>(fire);
  world.Advance(0.1f);
  EXPECT_TRUE(once.IsAlive());
  EXPECT_GT(DrawFrame().particles.size(), 8);
  for (int i = 0; i < 30; ++i) world.Advance(0.1f);
  EXPECT_FALSE(once.IsAlive());
  EXPECT_TRUE(endless.IsAlive());
  endless.Stop();
  EXPECT_TRUE(endless.IsAlive()) << "the last particles still burn";
  for (int i = 0; i < 6; ++i) world.Advance(0.1f);
  EXPECT_FALSE(endless.IsAlive());
  EXPECT_TRUE(DrawFrame().particles.empty());
}

TEST_F(VisibleTest, AnEffectPlayedAgainElsewhereIsNotInterpolated) {
  const ParticleEffect flash{"flash", {{.burst = 1, .speed = 0, .acceleration = {0, 0, 0}, .radius = 0}}};
  Particles& light = world.Root().AddChild("light").Add<Particles>(flash);
  world.Advance(0.02f);
  light.object->SetPosition({2, 0, 0});
  light.Play();
  ASSERT_EQ(DrawFrame().particles.size(), 1);
  EXPECT_FLOAT_EQ(list.particles[0].position.x, 2);
}

TEST_F(VisibleTest, ParticlesThatIgnoreTheScaleSpreadButDoNotGrow) {
  const ParticleEffect flames{"flames",
                              {{.sizeFrom = 0.4f,
                                .sizeTo = 0.4f,
                                .burst = 30,
                                .speed = 0,
                                .acceleration = {0, 0, 0},
                                .radius = 1,
                                .height = 0.5f,
                                .particlesIgnoreScale = true}}};
  Object& spell = world.Root().AddChild("spell");
  spell.Add<Particles>(flames);
  spell.SetLocalScale(6);
  world.Advance(0.02f);
  float farthest = 0;
  for (const ParticleSprite& flame : DrawFrame().particles) {
    EXPECT_FLOAT_EQ(flame.size, 0.4f);
    EXPECT_FLOAT_EQ(flame.position.y, 0.5f);
    farthest = std::max(farthest, glm::length(flame.position));
  }
  EXPECT_GT(farthest, 4);
}

TEST_F(VisibleTest, ATrailAlwaysNarrowsToItsEnd) {
  Trail& tail = world.Root().AddChild("meteor").Add<Trail>();
  tail.width = 2;
  tail.life = 10;
  for (int i = 0; i < 4; ++i) {
    tail.object->SetPosition({i, 0, 0});
    world.Advance(0.02f);
    DrawFrame();
  }
  ASSERT_GE(list.ribbons.size(), 6);
  EXPECT_LT(glm::distance(list.ribbons[0].position, list.ribbons[1].position), 0.01f)
      << "the trail must be narrow at its end";
  const RibbonPoint* last = &list.ribbons.back();
  EXPECT_GT(glm::distance(last[-1].position, last[0].position), 1) << "the trail must be wide at the meteor";
}

TEST_F(VisibleTest, ARayThroughAPointOfTheScreenMeetsWhatIsSeenThere) {
  for (const bool flat : {false, true}) {
    eye->isOrthographic = flat;
    const glm::vec3 thing(2, 0, 3);
    const glm::vec3 seen = eye->ToViewport(thing, kScreen);
    EXPECT_GT(seen.x, 0.5f) << "what stands to the right is seen on the right";
    const Ray ray = eye->RayThrough({seen.x * kScreen.x, (1 - seen.y) * kScreen.y}, kScreen);
    const glm::vec3 way = thing - ray.origin;
    EXPECT_LT(glm::length(way - ray.direction * glm::dot(way, ray.direction)), 0.01f);
  }
}

}  // namespace
}  // namespace engine
