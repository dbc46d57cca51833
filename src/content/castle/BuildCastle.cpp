#include "content/castle/BuildCastle.h"

#include "content/castle/CastleShape.h"
#include "content/castle/CastleSmoke.h"
#include "content/units/TintedEffects.h"
#include "engine/look/Drawable.h"
#include "engine/look/Particles.h"
#include "game/battle/units/DespawnAfter.h"
#include "game/castle/CastleManager.h"
#include "game/ui/CameraViews.h"

namespace content {
namespace {

using namespace engine;
using drask::CastleManager;

// Numbers of castle parts (see CastlePartShape).
constexpr int kGroundParts[] = {0, 1, 16, 17, 77, 78}, kFirstParadeGround = 1, kFirstCastle = 2;

// Shows the parts that a CastleLook lists. A part is built when it is first shown. The ground parts belong to
// the parent object: they stay when a lost castle sinks.
class CastleModel : public Component {
 public:
  explicit CastleModel(const drask::CastleLook& look) : look_(look) {}

  void OnFrame() override {
    if (hasLook_ && shownLook_ == look_) return;
    shownLook_ = look_;
    hasLook_ = true;
    const int newestPart = shownLook_.NewestPart();
    for (int i = 0; i < drask::kCastleParts; i++) {
      Object& parent = std::ranges::count(kGroundParts, i) ? *object->Parent() : *object;
      // The first castle's look lists no parade ground, but units already need one.
      const bool isVisible =
          shownLook_.parts[i] || (i == kFirstParadeGround && shownLook_.parts[kFirstCastle]);
      ShowPart(parent, parts_[i], isVisible, "castle part", i, [i] { return CastlePartShape(i); });
      // One mesh with all older ornaments that no part up to i has replaced.
      ShowPart(*object, olderOrnaments_[i], i == newestPart, "older ornaments", i,
               [i] { return OlderOrnamentsShape(i); });
    }
    for (int i = 0; i < static_cast<int>(backCastles_.size()); i++)
      ShowPart(*object, backCastles_[i], shownLook_.backCastleVariant == i, "back castle", i,
               [i] { return BackCastleShape(i); });
    ShowPart(*object, barriers_[0], shownLook_.hasWestBarrier, "barrier", 0,
             [] { return BarrierShape(/*isWest=*/true); });
    ShowPart(*object, barriers_[1], shownLook_.hasEastBarrier, "barrier", 1,
             [] { return BarrierShape(/*isWest=*/false); });
  }

 private:
  static void ShowPart(Object& parent, Object*& part, bool isVisible, const char* name, int number,
                       MeshLibrary::ShapeMaker makeShape) {
    if (!part && isVisible) {
      part = &parent.AddChild(fmt::format("{} {}", name, number));
      part->Add<Model>(MeshLibrary::Declare(part->name, std::move(makeShape)));
    }
    if (part) part->SetActive(isVisible);
  }

  const drask::CastleLook& look_;
  drask::CastleLook shownLook_;
  bool hasLook_ = false;
  // By part number. olderOrnaments_[i] is shown while part i is the newest.
  std::array<Object*, drask::kCastleParts> parts_{}, olderOrnaments_{};
  std::array<Object*, 6> backCastles_{};  // the buildings behind the castle, in six variants
  std::array<Object*, 2> barriers_{};     // the palisades at its sides
};

// Two doors that swing inwards while the gate's animator says "Open".
class GateDoors : public Component {
 public:
  std::array<Object*, 2> doors{};

  void OnFrame() override {
    constexpr float kOpenAngle = 84, kSeconds = 0.5f;
    const float goal = object->Get<Animator>()->GetBool("Open") ? 1.0f : 0.0f;
    if (openFraction_ == goal) return;
    const float step = object->world.clock.delta / kSeconds;
    openFraction_ += std::clamp(goal - openFraction_, -step, step);
    Turn(glm::radians(kOpenAngle * openFraction_));
  }
  void Turn(float angle) const {
    doors[0]->SetLocalRotation(glm::angleAxis(angle, glm::vec3(0, 1, 0)));
    doors[1]->SetLocalRotation(glm::angleAxis(glm::pi<float>() - angle, glm::vec3(0, 1, 0)));
  }

 private:
  float openFraction_ = 0;  // closed
};

Animator& BuildGate(Object& castle) {
  constexpr float kHalfWidth = 1.34f;
  Object& gate = castle.AddChild("Gate");
  Animator& animator = gate.Add<Animator>();
  auto& gateDoors = gate.Add<GateDoors>();
  // At every level of the castle, the doors have the colours of level 1.
  const MeshId mesh = MeshLibrary::Declare("castle door", [] { return CastleDoorShape(1); });
  for (size_t i = 0; i < gateDoors.doors.size(); i++) {
    Object& door = *(gateDoors.doors[i] = &gate.AddChild("Wing"));
    door.SetLocalPosition({i == 0 ? -kHalfWidth : kHalfWidth, 0, 0.7f});
    door.Add<Model>(mesh, /*isMoving=*/true);
  }
  gateDoors.Turn(0);
  return animator;
}

// Dust and a few sparks where the castle grows.
const ParticleEffect kBuildingDust{"building dust",
                                   {{.shape = ParticleShape::Puff,
                                     .from = Colour(0xe8dcc0, 0.8f),
                                     .to = Colour(0xe8dcc0, 0),
                                     .sizeFrom = 0.7f,
                                     .sizeTo = 1.9f,
                                     .burst = 26,
                                     .life = 1.3f,
                                     .speed = 2.6f,
                                     .spread = 80,
                                     .acceleration = {0, 0.6f, 0},
                                     .drag = 1.5f,
                                     .radius = 3,
                                     .isAdditive = false},
                                    {.shape = ParticleShape::Star,
                                     .from = Colour(0xffe08a),
                                     .to = Colour(0xffc04a, 0),
                                     .sizeFrom = 0.4f,
                                     .burst = 18,
                                     .life = 1.1f,
                                     .speed = 5,
                                     .spread = 60,
                                     .radius = 2.5f}}};

std::vector<Template> DustTemplates() {
  constexpr glm::vec3 kPositions[] = {{0, 5, 0},   {14, 3, 0},   {-14, 3, 0},  {0, 9, -9},
                                      {20, 6, -1}, {-20, 6, -1}, {13, 10, -10}};
  std::vector<Template> templates;
  for (const glm::vec3& position : kPositions)
    templates.push_back({"BuildingDust", [position](Object& dust) {
                           dust.SetLocalPosition(position);
                           dust.Add<Particles>(kBuildingDust);
                           dust.Add<drask::DespawnAfter>(2.0f);
                         }});
  return templates;
}

}  // namespace

Animator& BuildCastleModel(Object& container, const drask::CastleLook& look) {
  container.Add<CastleModel>(look);
  return BuildGate(container);
}

CastleManager& BuildCastle(Object& root) {
  static const std::vector<Template> dust = DustTemplates();
  Object& object = root.AddChild("Castle");
  object.tag = "Castle";
  object.Add<drask::CastleHpMpController>();
  auto& castle = object.Add<CastleManager>();
  Object& container = object.AddChild("CastleSite").AddChild("CastleContainer");
  castle.CastleContainer = container;
  castle.Gate = BuildCastleModel(container, castle.look);
  AddCastleSmoke(container);
  for (size_t i = 0; i < dust.size(); i++) castle.UpgradeEffects[i] = &dust[i];
  castle.PotionParticle = {&PotionEffect(Colour(0xff6a6a)), &PotionEffect(Colour(0x6ab4ff)),
                           &PotionEffect(Colour(0x7aea7a))};
  return castle;
}

void AddCastleCameraAnchors(Object& root) {
  drask::CameraViews& views = drask::CameraViews::Instance();
  // The factor on the camera's distance for each size of the castle.
  constexpr float kDistanceFactors[] = {1, 1.15f, 1.2f, 1.3f, 1.5f, 1.7f, 2};
  const auto addPose = [&](const char* name, glm::vec3 eye, glm::vec3 focus) {
    Object& anchor = root.AddChild(name);
    anchor.SetPosition(eye);
    anchor.LookAt(focus);
    return Ref<Object>(anchor);
  };
  for (size_t i = 0; i < std::size(kDistanceFactors); i++) {
    const float factor = kDistanceFactors[i];
    views.CastleZoomPos[i] =
        addPose("CastleZoomPos", glm::vec3(-14, 9.4f, 29) * factor, {0.8f, 3.4f * factor - 2.1f, 0});
    // The fight in front of the gate fills the picture. For larger castles the camera moves back only a
    // little.
    const float nearFactor = 0.8f + 0.2f * factor;
    views.FightZoomPos[i] =
        addPose("FightZoomPos", glm::vec3(24, 10.2f, 26.5f) * nearFactor, {0.5f, 2.6f, 12});
    // FightZoomPos_2 is for the orthographic view, which shows the road down to the Drask's camp from the
    // first day on; FightZoomPos_3 is for the wide one.
    const float farFactor = 0.75f + 0.25f * factor;
    views.FightZoomPos_2[i] = addPose("FightZoomPos_2", glm::vec3(26, 34.5f, 20.5f) * farFactor, {0, 0, 23});
    views.FightZoomPos_3[i] = addPose("FightZoomPos_3", glm::vec3(45.5f, 18, 26) * farFactor, {-6, 4.5f, 26});
  }
}

}  // namespace content
