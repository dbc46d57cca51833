// Draws small scenes and panels off-screen, and checks single pixels of the picture.
#include <epoxy/gl.h>

#include "engine/app/Window.h"
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "engine/render/FlatRenderer.h"

namespace engine {
namespace {

constexpr Colour kRed{0xd02020}, kBlue{0x2020d0}, kNight{0x000000};

MeshId Cube(Colour colour) {
  return MeshLibrary::Declare(fmt::format("picture cube {:x}", colour.r), [colour] {
    return Box({2, 2, 2}).Paint(colour);
  });
}

int Brightness(Colour colour) { return colour.r + colour.g + colour.b; }

class PictureTest : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    window =
        Window::Open({.title = "Picture test", .size = {960, 540}, .hidden = true, .vsync = false}).release();
  }
  static void TearDownTestSuite() { delete std::exchange(window, nullptr); }
  void SetUp() override {
    if (!window) GTEST_SKIP() << "This computer has no OpenGL 3.3, not even in software.";
    size = window->SizeInPixels();
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDisable(GL_SCISSOR_TEST);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  void TearDown() override {
    if (window) {
      EXPECT_EQ(glGetError(), static_cast<GLenum>(GL_NO_ERROR));
    }
  }

  // The colour at a point, given in fractions of the picture's size from its upper left corner.
  Colour ColourAt(float x, float y) const {
    Colour seen;
    glReadPixels(static_cast<int>(x * size.x), static_cast<int>((1 - y) * size.y), 1, 1, GL_RGBA,
                 GL_UNSIGNED_BYTE, &seen);
    return seen;
  }

  static inline Window* window = nullptr;
  glm::ivec2 size{0};
};

class ScenePictureTest : public PictureTest {
 protected:
  void SetUp() override {
    PictureTest::SetUp();
    if (!window) return;
    eye = &AddObject("eye", {0, 0, -10}).Add<Camera>();
    eye->hasSky = false;
    eye->clearColour = kNight;
    AddObject("sun", {}).Add<Sunlight>();
  }
  Object& AddObject(const char* name, glm::vec3 position) {
    Object& object = world.Root().AddChild(name);
    object.SetPosition(position);
    return object;
  }
  Model& Add(Colour colour, glm::vec3 position) {
    return AddObject("cube", position).Add<Model>(Cube(colour));
  }
  void Draw(int shadowPixels = 0, bool hasSoftShadows = true) {
    DrawList list;
    GatherScene(world, *eye, size, 0, list);
    SceneRenderer(shadowPixels, hasSoftShadows).Draw(list, size);
  }

  World world;
  Camera* eye = nullptr;
};

TEST_F(ScenePictureTest, ObjectsAreDrawnInTheirPlaceAndHideWhatIsBehindThem) {
  Add(kRed, {2.5f, 0, 0});
  Add(kBlue, {2.5f, 0, 4});
  Add(kBlue, {-2.5f, 0, 0});
  Add(kRed, {-2.5f, 0, 4});
  Draw();
  const Colour right = ColourAt(0.7f, 0.5f), left = ColourAt(0.3f, 0.5f);
  EXPECT_GT(right.r, 2 * right.b);
  EXPECT_GT(left.b, 2 * left.r);
  EXPECT_EQ(ColourAt(0.5f, 0.5f), kNight);
}

TEST_F(ScenePictureTest, StatusEffectsChangeAUnitsColour) {
  struct Case {
    const char* state;
    std::function<void(Appearance&)> set;
    std::function<bool(Colour plain, Colour seen)> shows;
  };
  const Case cases[] = {
      {"frozen", [](Appearance& appearance) { appearance.freeze = 1; },
       [](Colour p, Colour s) { return s.b > p.b + 40; }},
      {"poisoned", [](Appearance& appearance) { appearance.poison = 1; },
       [](Colour p, Colour s) { return s.g > p.g + 40; }},
      {"without armor", [](Appearance& appearance) { appearance.armorBreak = 1; },
       [](Colour p, Colour s) { return s.r < p.r - 20; }},
      {"struck", [](Appearance& appearance) { appearance.flash = 1; },
       [](Colour p, Colour s) { return Brightness(s) > Brightness(p) + 200; }},
      {"gone", [](Appearance& appearance) { appearance.tint.a = 0; },
       [](Colour, Colour s) { return s == kNight; }},
  };
  Model& unit = Add(kRed, {0, 0, 0});
  Draw();
  const Colour plain = ColourAt(0.5f, 0.5f);
  for (const Case& c : cases) {
    unit.appearance = {};
    c.set(unit.appearance);
    Draw();
    EXPECT_TRUE(c.shows(plain, ColourAt(0.5f, 0.5f))) << c.state;
  }
}

TEST_F(ScenePictureTest, ASmoothedEdgeHasNoSteps) {
  Add(kRed, {0, 0, 0}).object->LookAt({2, 0, 4});  // its upper edge is almost horizontal
  DrawList list;
  GatherScene(world, *eye, size, 0, list);
  SceneRenderer scene(0, false);
  scene.Draw(list, size);
  const auto highestStep = [&] {
    int highest = 0;
    for (float y = 0.17f; y < 0.23f; y += 1.0f / size.y)
      for (float x = 0.48f; x < 0.52f; x += 1.0f / size.x)
        highest = std::max(highest,
                           std::abs(Brightness(ColourAt(x, y)) - Brightness(ColourAt(x + 1.0f / size.x, y))));
    return highest;
  };
  EXPECT_GT(highestStep(), 150);
  scene.DrawAndSmoothEdges(list, size);
  EXPECT_LT(highestStep(), 70);
}

TEST_F(ScenePictureTest, AnOutlineStandsAroundTheUnit) {
  Model& unit = Add(kRed, {0, 0, 0});
  const auto brightPoints = [&] {
    Draw();
    int count = 0;
    for (float x = 0.3f; x < 0.5f; x += 0.0005f) count += Brightness(ColourAt(x, 0.5f)) > 600;
    return count;
  };
  EXPECT_EQ(brightPoints(), 0);
  unit.appearance.outline = true;
  unit.appearance.outlineColour = colours::White;
  EXPECT_GT(brightPoints(), 1);
}

TEST_F(ScenePictureTest, AnOutlineLooksTheSameWithoutAGraphicsCard) {
  static const MeshId giant = MeshLibrary::Declare("picture giant", [] {  // drawn as a box from afar
    return BevelledBox({4, 4, 4}, 1.5f).Paint(kRed);
  });
  Model& unit = AddObject("giant", {0, -2, 0}).Add<Model>(giant);
  unit.appearance.outline = true;
  unit.appearance.outlineColour = colours::White;
  const auto whitePoints = [&](bool hasSoftShadows, float minScreenFractionForDetail = 0) {
    DrawList list;
    list.minScreenFractionForDetail = minScreenFractionForDetail;
    GatherScene(world, *eye, size, 0, list);
    SceneRenderer(0, hasSoftShadows).Draw(list, size);
    std::vector<Colour> seen(size.x * size.y);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, seen.data());
    return std::ranges::count_if(seen, [](Colour colour) { return Brightness(colour) > 600; });
  };
  EXPECT_GT(whitePoints(false), 500);
  EXPECT_EQ(whitePoints(false), whitePoints(true));
  EXPECT_NEAR(whitePoints(false, 1), whitePoints(true), 1000) << "the giant is drawn with fewer triangles";
}

TEST_F(ScenePictureTest, AnOutlineScalesWithTheWindow) {
  Model& unit = Add(kRed, {0, 0, 0});
  unit.appearance.outline = true;
  unit.appearance.outlineColour = colours::White;
  GLuint frame, parts[2];
  glGenFramebuffers(1, &frame);
  glGenRenderbuffers(2, parts);
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  const auto outlinedFraction = [&](glm::ivec2 pixels) {
    size = pixels;
    const GLenum formats[] = {GL_RGBA8, GL_DEPTH_COMPONENT24},
                 attachments[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
    for (int i = 0; i < 2; ++i) {
      glBindRenderbuffer(GL_RENDERBUFFER, parts[i]);
      glRenderbufferStorage(GL_RENDERBUFFER, formats[i], size.x, size.y);
      glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachments[i], GL_RENDERBUFFER, parts[i]);
    }
    Draw();
    std::vector<Colour> row(size.x);
    glReadPixels(0, size.y / 2, size.x, 1, GL_RGBA, GL_UNSIGNED_BYTE, row.data());
    const auto isWhite = [](Colour colour) { return Brightness(colour) > 600; };
    return static_cast<float>(std::ranges::count_if(row, isWhite)) / static_cast<float>(size.x);
  };
  const float small = outlinedFraction({1280, 720});
  EXPECT_GT(small, 0.002f);
  EXPECT_NEAR(outlinedFraction({3840, 2160}), small, 0.0005f);
  glDeleteFramebuffers(1, &frame);
  glDeleteRenderbuffers(2, parts);
}

TEST_F(ScenePictureTest, ABlockThrowsItsShadowAwayFromTheSun) {
  static const MeshId ground = MeshLibrary::Declare("picture ground", [] {
    return Terrain({-40, -40}, {40, 40}, 20, [](float, float) { return 0.0f; });
  });
  world.FindByName("sun")->Get<Sunlight>()->light.toSun = {1, 1, 0};
  eye->object->SetPosition({0, 20, 0});
  eye->object->LookAt({0, 0, 0.01f});
  AddObject("ground", {0, 0, 0}).Add<Model>(ground);
  Add(kRed, {0, 1, 0});
  Draw(1024);
  const Colour shaded = ColourAt(0.42f, 0.5f), open = ColourAt(0.58f, 0.5f);
  EXPECT_GT(Brightness(open), Brightness(shaded) + 100);
  EXPECT_NEAR(Brightness(open), Brightness(ColourAt(0.5f, 0.8f)), 12)
      << "the rest of the ground lies in the sun";
}

TEST_F(ScenePictureTest, AHardShadowOnAWallHasNoSpecks) {
  static const MeshId castle = MeshLibrary::Declare("picture castle", [] {  // the tower stands out a little
    return (Box({40, 20, 2}) + Box({2, 20, 2.4f})).Move({0, -10, 0}).Paint(kRed);
  });
  eye->object->SetPosition({-2, 8, -14});
  eye->object->LookAt({-2, 3, 0});
  AddObject("castle", {0, 0, 0}).Add<Model>(castle);
  const auto edgesAt = [&](float y) {
    int edges = 0, before = Brightness(ColourAt(0, y));
    for (int x = 1; x < size.x; ++x) {
      const int brightness = Brightness(ColourAt((x + 0.5f) / size.x, y));
      edges += std::abs(brightness - std::exchange(before, brightness)) > 6;
    }
    return edges;
  };
  glm::vec3& toSun = world.FindByName("sun")->Get<Sunlight>()->light.toSun;
  toSun = {0.6f, 0.7f, -0.4f};
  Draw(1024, false);
  for (float y : {0.3f, 0.5f, 0.7f}) EXPECT_EQ(edgesAt(y), 2) << y;
  for (float z : {0.0f, -1e-3f, -0.02f, -0.1f}) {
    toSun = {0.6f, 0.7f, z};
    Draw(1024, false);
    for (float y : {0.3f, 0.5f, 0.7f}) EXPECT_LE(edgesAt(y), 2) << "the sun shines along the wall, " << z;
  }
}

TEST_F(ScenePictureTest, MeshesStoredLaterLeaveTheOthersIntact) {
  static const MeshId carpet = MeshLibrary::Declare("picture carpet", [] {  // larger than hundreds of cubes
    return Terrain({-2, -2}, {2, 2}, 200, [](float, float) { return 0.0f; }).Paint(kBlue);
  });
  eye->object->SetPosition({0, 20, 0});
  eye->object->LookAt({0, 0, 0.01f});
  SceneRenderer renderer(0, true);
  const auto draw = [&] {
    DrawList list;
    GatherScene(world, *eye, size, 0, list);
    renderer.Draw(list, size);
  };
  Add(kRed, {5, 0, 0});
  draw();
  AddObject("carpet", {0, 0, 0}).Add<Model>(carpet);
  draw();
  Add(kBlue, {-5, 0, 0});
  draw();
  const Colour first = ColourAt(0.7f, 0.5f), second = ColourAt(0.5f, 0.5f), third = ColourAt(0.3f, 0.5f);
  EXPECT_GT(first.r, 2 * first.b);
  EXPECT_GT(second.b, 2 * second.r);
  EXPECT_GT(third.b, 2 * third.r);
}

TEST_F(ScenePictureTest, ASecondCameraKeepsToItsPartOfTheWindow) {
  Add(kRed, {0, 0, 0});
  eye->viewport = {0, 0, 0.25f, 0.25f};
  eye->clearColour = kBlue;
  DrawList list;
  GatherScene(world, *eye, size, 0, list);
  SceneRenderer scene(0, false);
  for (const auto draw : {&SceneRenderer::Draw, &SceneRenderer::DrawAndSmoothEdges}) {
    glClearColor(0, 1, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    (scene.*draw)(list, size, {});
    EXPECT_EQ(ColourAt(0.02f, 0.98f), kBlue);
    EXPECT_GT(ColourAt(0.125f, 0.875f).r, 60) << "the small picture shows the cube, too";
    EXPECT_EQ(ColourAt(0.5f, 0.5f), Colour(0x00ff00)) << "what the first camera saw is still there";
  }
}

TEST_F(ScenePictureTest, AParticleIsDrawnOverTheObjectsBehindIt) {
  static const ParticleEffect flash{"picture flash",
                                    {{.shape = ParticleShape::Disc,
                                      .from = colours::White,
                                      .to = colours::White,
                                      .sizeFrom = 2,
                                      .sizeTo = 2,
                                      .burst = 1,
                                      .life = 9,
                                      .speed = 0}}};
  Add(kRed, {0, 0, 3});
  AddObject("flash", {0, 0, 0}).Add<Particles>(flash);
  world.Advance(0.02f);
  Draw();
  EXPECT_GT(Brightness(ColourAt(0.5f, 0.5f)), 700);
}

TEST_F(ScenePictureTest, AWaveParticleLiesFlatAndARingParticleFacesTheCamera) {
  static const auto effect = [](ParticleShape shape) {
    return ParticleEffect{"picture ring",
                          {{.shape = shape,
                            .to = colours::White,
                            .sizeFrom = 3,
                            .sizeTo = 3,
                            .burst = 1,
                            .life = 9,
                            .speed = 0,
                            .acceleration = {0, 0, 0},
                            .radius = 0}}};
  };
  static const ParticleEffect ring = effect(ParticleShape::Ring), wave = effect(ParticleShape::Wave);
  Particles& particles = AddObject("ring", {0, 0, 0}).Add<Particles>(ring);
  const auto isSeenAboveTheMiddle = [&] {
    glClear(GL_COLOR_BUFFER_BIT);
    particles.Play();
    world.Advance(0.02f);
    Draw();
    return Brightness(ColourAt(0.5f, 0.13f)) > 300;
  };
  EXPECT_TRUE(isSeenAboveTheMiddle());
  particles.effect = &wave;
  EXPECT_FALSE(isSeenAboveTheMiddle());
  eye->object->SetPosition({0, 10, 0});
  eye->object->LookAt({0, 0, 0.01f});
  EXPECT_TRUE(isSeenAboveTheMiddle());
}

class PanelPictureTest : public PictureTest {
 protected:
  void SetUp() override {
    PictureTest::SetUp();
    if (!window) return;
    scene = std::make_unique<SceneRenderer>(0, false);
    flatRenderer = std::make_unique<FlatRenderer>(fonts, icons, *scene, false);
  }
  PaintRect Rect(float x, float y, float width, float height) const {
    return {x * size.x, y * size.y, width * size.x, height * size.y};
  }
  void Draw() { flatRenderer->Draw(list, ++revision, size); }
  // Counts the bright points in a part of the picture.
  int CountBright(const PaintRect& area) const {
    int count = 0;
    for (float y = area.y; y < area.y + area.height; y += 2)
      for (float x = area.x; x < area.x + area.width; x += 2)
        count += Brightness(ColourAt(x / size.x, y / size.y)) > 100;
    return count;
  }

  Fonts fonts;
  Icons icons{"nowhere"};
  std::unique_ptr<SceneRenderer> scene;
  std::unique_ptr<FlatRenderer> flatRenderer;
  PaintList list;
  uint64_t revision = 0;
};

TEST_F(PanelPictureTest, BoxesRespectTheirClipAreaAndFillAmount) {
  const PaintRect wholePicture = Rect(0, 0, 1, 1);
  PaintBox box{.rect = Rect(0.1f, 0.1f, 0.2f, 0.2f), .top = kRed, .bottom = kRed};
  list.Add(box, wholePicture);
  box.rect = Rect(0.4f, 0.1f, 0.2f, 0.2f);
  list.Add(box, Rect(0.4f, 0.1f, 0.1f, 0.2f));
  box.rect = Rect(0.7f, 0.1f, 0.2f, 0.2f);
  box.fillMode = FillMode::Rightwards;
  box.fill = 0.5f;
  list.Add(box, wholePicture);
  Draw();
  EXPECT_EQ(ColourAt(0.2f, 0.2f), kRed);
  EXPECT_EQ(ColourAt(0.05f, 0.2f), kNight);
  for (const float left : {0.4f, 0.7f}) {
    EXPECT_EQ(ColourAt(left + 0.05f, 0.2f), kRed) << left;
    EXPECT_EQ(ColourAt(left + 0.15f, 0.2f), kNight) << left;
  }
}

TEST_F(PanelPictureTest, ALargeSolidBoxHidesOnlyWhatLiesBelowIt) {
  const PaintRect wholePicture = Rect(0, 0, 1, 1);
  const PaintBox below{.rect = wholePicture, .top = kRed, .bottom = kRed};
  const PaintBox panel{.rect = Rect(0.1f, 0.1f, 0.8f, 0.8f), .top = kBlue, .bottom = kBlue, .corner = 40};
  const PaintBox above{.rect = Rect(0.4f, 0.4f, 0.2f, 0.2f), .top = kRed, .bottom = kRed};
  for (const PaintBox& box : {below, panel, above}) list.Add(box, wholePicture);
  list.Add(panel, Rect(0.1f, 0.7f, 0.8f, 0.1f));
  Draw();
  EXPECT_EQ(ColourAt(0.05f, 0.5f), kRed);
  EXPECT_EQ(ColourAt(0.101f, 0.102f), kRed) << "beside the rounded corner";
  EXPECT_EQ(ColourAt(0.2f, 0.5f), kBlue);
  EXPECT_EQ(ColourAt(0.5f, 0.5f), kRed);
  EXPECT_EQ(ColourAt(0.5f, 0.75f), kBlue);
}

TEST_F(PanelPictureTest, TextOfEveryLanguageIsDrawnAsWideAsMeasured) {
  const char* const lines[] = {"Defend the castle", "성을 지켜라", "城を守れ", "保卫城堡", "保衛城堡"};
  for (int i = 0; i < 5; ++i)
    list.Add(PaintText{.text = lines[i], .x = 40, .y = 60.0f + 60 * i, .size = 32}, Rect(0, 0, 1, 1));
  Draw();
  for (int i = 0; i < 5; ++i) {
    const float width = fonts.Width(lines[i], 32, true);
    EXPECT_GT(CountBright({40, 30.0f + 60 * i, width, 36}), 100) << lines[i];
    EXPECT_EQ(CountBright({40 + width + 4, 30.0f + 60 * i, 60, 36}), 0)
        << "longer than measured: " << lines[i];
    EXPECT_GT(CountBright({40 + width - 8, 30.0f + 60 * i, 8, 36}), 0)
        << "shorter than measured: " << lines[i];
  }
}

TEST_F(PanelPictureTest, APortraitIsDrawnInColourAndAMissingIconAsAPlaceholder) {
  const Picture portrait = Portrait::Declare("picture portrait", [](DrawList& scene) {
    const JointRows transform = ToRows(glm::mat4(1));
    scene.camera.view = glm::lookAtLH(glm::vec3(0, 0, -6), glm::vec3(0), glm::vec3(0, 1, 0));
    scene.camera.projection = glm::perspectiveLH_NO(0.6f, 1.0f, 0.1f, 50.0f);
    scene.AddMesh(Cube(kRed), scene.AddJoints({&transform, 1}), {});
  });
  const PaintRect left{50, 50, 200, 200}, right{300, 50, 200, 200};
  list.Add(PaintBox{.rect = left, .picture = portrait, .silhouette = false}, Rect(0, 0, 1, 1));
  list.Add(PaintBox{.rect = right, .picture = "no-such-icon"}, Rect(0, 0, 1, 1));
  Draw();
  const Colour portraitColour = ColourAt(150.0f / size.x, 150.0f / size.y);
  EXPECT_GT(portraitColour.r, 2 * portraitColour.b);
  EXPECT_EQ(ColourAt(55.0f / size.x, 55.0f / size.y), kNight) << "the background of the portrait stays clear";
  EXPECT_GT(CountBright(right), 1000);
}

TEST_F(PanelPictureTest, ACamerasViewFillsAnImageTheRightWayUp) {
  World world;
  Camera& eye = world.Root().AddChild("eye").Add<Camera>();
  eye.object->SetPosition({0, 0, -10});
  eye.hasSky = false;
  eye.clearColour = kNight;
  Object& cube = world.Root().AddChild("cube");
  cube.SetPosition({-3, 1.5f, 0});
  cube.Add<Model>(Cube(kRed));
  DrawList seen;
  GatherScene(world, eye, size, 0, seen);
  flatRenderer->StoreCameraView("picture view", seen);
  list.Add(PaintBox{.rect = Rect(0, 0, 1, 1), .picture = "picture view", .silhouette = false},
           Rect(0, 0, 1, 1));
  Draw();
  const glm::vec3 position = eye.ToViewport(cube.Position(), size);
  EXPECT_GT(ColourAt(position.x, 1 - position.y).r, 60);
  EXPECT_EQ(ColourAt(position.x, position.y).r, 0);
}

// More portraits than the graphics card's atlas holds: the present one is drawn, and a camera's view beside
// it.
TEST_F(PanelPictureTest, AFullPortraitAtlasIsFilledAnew) {
  constexpr glm::ivec2 kLarge{1000, 1000};
  const auto drawCube = [](DrawList& scene) {
    Portrait::SetCameraAndLight(scene, {0, 0, -10}, {0, 0, 0}, 1);
    const JointRows transform = ToRows(glm::mat4(1));
    scene.AddMesh(Cube(kRed), scene.AddJoints({&transform, 1}), {});
  };
  DrawList seen;
  seen.camera.hasSky = false;
  seen.camera.clearColour = kBlue;
  const PaintRect left{50, 50, 200, 200}, right{300, 50, 200, 200};
  for (int i = 0; i < 16; ++i) {
    const Picture face = Portrait::Declare(fmt::format("face {}", i), drawCube, kLarge);
    list.Clear();
    list.Add(PaintBox{.rect = left, .picture = face, .silhouette = false}, Rect(0, 0, 1, 1));
    list.Add(PaintBox{.rect = right, .picture = "view", .silhouette = false}, Rect(0, 0, 1, 1));
    ++revision;
    do {
      glClear(GL_COLOR_BUFFER_BIT);
      flatRenderer->StoreCameraView("view", seen);
      flatRenderer->Draw(list, revision, size);
    } while (flatRenderer->IsIncomplete());
    ASSERT_GT(ColourAt(150.0f / size.x, 150.0f / size.y).r, 60) << i;
    ASSERT_GT(ColourAt(400.0f / size.x, 150.0f / size.y).b, 60) << i;
  }
}

// More letters than the atlas holds: the present text is still drawn.
TEST_F(PanelPictureTest, AFullLetterAtlasIsFilledAnew) {
  for (int size = 60; size <= 200; size += 2) {
    list.Clear();
    list.Add(PaintText{.text = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789",
                       .x = 0,
                       .y = 300,
                       .size = static_cast<float>(size)},
             Rect(0, 0, 1, 1));
    glClear(GL_COLOR_BUFFER_BIT);
    Draw();
    EXPECT_GT(CountBright({0, 150, 900, 160}), 3000) << size;
  }
}

// Many font sizes, as a full inventory needs in a window of 3840x2160. Only the largest text is on screen.
TEST_F(PanelPictureTest, LettersMissingFromAFullAtlasAreDrawnInTheNextFrame) {
  const auto draw = [&](int smallest, int largest) {
    list.Clear();
    for (int letter = smallest; letter <= largest; letter += 4)
      list.Add(PaintText{.text = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789",
                         .x = 0,
                         .y = letter < largest ? -1000.0f : 300.0f,
                         .size = static_cast<float>(letter)},
               Rect(0, 0, 1, 1));
    glClear(GL_COLOR_BUFFER_BIT);
    Draw();
    return CountBright({0, 150, 900, 160});
  };
  EXPECT_GT(draw(60, 140), 3000);
  ASSERT_EQ(draw(20, 200), 0) << "more letters than any atlas holds";
  EXPECT_GT(draw(200, 200), 3000) << "the letters that were missing in the last frame";
}

// The loading screen's title has such letters in a window of 3840x2160.
TEST_F(PanelPictureTest, LettersTooLargeForTheAtlasAreDrawnAtFullSize) {
  const auto painted = [&](float letter) {
    list.Clear();
    list.Add(PaintText{.text = "H", .x = 10, .y = size.y - 10.0f, .size = letter}, Rect(0, 0, 1, 1));
    Draw();
    return CountBright(Rect(0, 0, 1, 1));
  };
  const int half = painted(200);
  EXPECT_NEAR(painted(400), 4 * half, half * 0.2f);
}

TEST_F(PictureTest, AShaderThatDoesNotLinkIsLogged) {
  const char* vertex = "out vec2 way; void main() { way = vec2(1); gl_Position = vec4(1); }";
  testing::internal::CaptureStderr();
  { const Shader fits("fitting", vertex, "in vec2 way; out vec4 seen; void main() { seen = way.xyxy; }"); }
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
  testing::internal::CaptureStderr();
  { const Shader odd("odd", vertex, "in vec3 way; out vec4 seen; void main() { seen = way.xyzx; }"); }
  EXPECT_THAT(testing::internal::GetCapturedStderr(), testing::StartsWith("The odd shader does not link: "));
}

// Texture filtering mixes the gaps between an atlas's pictures into their edges, so the gaps must be empty.
TEST_F(PictureTest, AClearedAtlasIsEmpty) {
  Atlas atlas({32, 32}, GL_R8, GL_RED);
  const std::vector<uint8_t> full(20 * 20, 255);
  atlas.Fill(*atlas.Reserve({20, 20}), {20, 20}, full.data());
  atlas.Clear();
  atlas.Reserve({4, 4});
  std::vector<uint8_t> kept(32 * 32, 1);
  glBindTexture(GL_TEXTURE_2D, atlas.Texture());
  glGetTexImage(GL_TEXTURE_2D, 0, GL_RED, GL_UNSIGNED_BYTE, kept.data());
  EXPECT_THAT(kept, testing::Each(0));
}

}  // namespace
}  // namespace engine
