// The camera away from the castle: the battlefield's settings place it, and it follows the party.
#include <numeric>

#include "engine/look/Figure.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/TargetLists.h"
#include "game/ui/CamShake.h"
#include "game/ui/CameraViews.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

// Fields of view, in degrees. Before the start the land ahead is shown; in the fight the units fill the view.
constexpr float kMinFieldOfView = 28, kMaxFieldOfView = 44, kWaitingFieldOfView = 40;
constexpr float kLookAheadInFight = 4;  // the camera looks ahead of the party by this much at most

struct PartyExtent {
  glm::vec2 mean{0};          // x and z of the units' positions
  glm::vec2 median{0};        // units far behind or ahead hardly change it
  float depth = 0;            // from the rear to the front, without the outermost units
  glm::vec2 low{0}, high{0};  // bounds of the steered units
};

// The value that is greater than the given fraction of all values (0.5: the median). Reorders `values`.
float ValueAt(std::vector<float>& values, float fraction) {
  const auto position = values.begin() + static_cast<std::ptrdiff_t>(fraction * (values.size() - 1) + 0.5f);
  std::ranges::nth_element(values, position);
  return *position;
}

// Whether the unit follows the joystick. In town defense some units don't; they would hold the camera back.
bool IsSteered(const Object& unit) {
  const auto* mover = unit.Get<TankerMoveController>();
  return mover && mover->FollowsStick() && mover->heroState != MoveBase::HeroState::Dead;
}

// The position that is drawn, between two simulation steps: a camera that follows the steps themselves jerks.
glm::vec3 DrawnPosition(const Object& unit) {
  const auto* body = unit.GetInChildren<Figure>();
  return body ? glm::vec3(body->TransformAt(unit.world.clock.stepFraction)[3]) : unit.Position();
}

// Empty if the party has no active unit.
std::optional<PartyExtent> MeasureParty(const Battlefield& field) {
  const FieldUnits& units = FieldUnits::Instance();
  const Object* soldiers =
      field.hasSoldiers && !field.camera.followsOnlyHeroes ? units.TroopContainer.Get() : nullptr;
  std::vector<float> xPositions, zPositions;
  std::vector<glm::vec2> steeredPositions;
  for (const Object* container : {soldiers, static_cast<const Object*>(units.PartyContainer().Get())}) {
    if (!container) continue;
    for (const Object* unit : container->Children()) {
      if (!unit->IsActive()) continue;
      const glm::vec3 position = field.hasJoystick ? DrawnPosition(*unit) : unit->Position();
      xPositions.push_back(position.x);
      zPositions.push_back(position.z);
      if (IsSteered(*unit)) steeredPositions.emplace_back(xPositions.back(), zPositions.back());
    }
  }
  if (zPositions.empty()) return std::nullopt;
  const auto mean = [](const std::vector<float>& values) {
    return std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
  };
  constexpr float kExcludedFraction = 0.2f;  // the fraction of units that is left out at either end
  PartyExtent party{
      .mean = {mean(xPositions), mean(zPositions)},
      .median = {ValueAt(xPositions, 0.5f), ValueAt(zPositions, 0.5f)},
      .depth = ValueAt(zPositions, 1 - kExcludedFraction) - ValueAt(zPositions, kExcludedFraction)};
  if (steeredPositions.empty()) steeredPositions.push_back(party.mean);
  party.low = party.high = steeredPositions.front();
  for (const glm::vec2 position : steeredPositions)
    party.low = glm::min(party.low, position), party.high = glm::max(party.high, position);
  return party;
}

// The middle between the party's bounds and the enemies, of which the nearest ones count most. The party
// itself stays above the picture's lower edge, and between the buttons at the sides. Only for a camera that
// looks along -x: a greater x is lower in the picture, and z runs sideways.
glm::vec2 MiddleOfFight(const PartyExtent& party, float maxEnemyCentreDistance) {
  constexpr float kNearDistance = 6;
  // How far the party may be below, and beside, the picture's middle.
  constexpr float kBelow = 4, kBeside = 12;
  const glm::vec2 partyCentre = (party.low + party.high) / 2.0f;
  const TargetLists& enemies = TargetLists::Instance();
  glm::vec2 enemyCentre{0};
  float weightSum = 0;
  for (const EnemyList* list : {&enemies.spawnedMobList, &enemies.spawnedBossMobList})
    for (const Ref<Object>& enemy : *list) {
      if (!enemy) continue;
      const glm::vec2 enemyPosition(enemy->Position().x, enemy->Position().z),
          offset = enemyPosition - party.mean;
      const float weight = 1 / (kNearDistance * kNearDistance + glm::dot(offset, offset));
      enemyCentre += enemyPosition * weight;
      weightSum += weight;
    }
  enemyCentre = weightSum == 0 ? partyCentre
                               : glm::clamp(enemyCentre / weightSum, party.low - maxEnemyCentreDistance,
                                            party.high + maxEnemyCentreDistance);
  const glm::vec2 middle = (glm::min(party.low, enemyCentre) + glm::max(party.high, enemyCentre)) / 2.0f;
  const float maxOffset = std::max(kBeside - (party.high.y - party.low.y) / 2, 0.0f);
  return {std::max(middle.x, party.high.x - kBelow),
          std::clamp(middle.y, partyCentre.y - maxOffset, partyCentre.y + maxOffset)};
}

struct CameraPose {
  glm::vec3 position;
  glm::quat rotation;
  float fieldOfView;
};

CameraPose PoseOf(const Camera& camera) {
  return {camera.object->Position(), camera.object->Rotation(), camera.fieldOfView};
}

void ApplyPose(Camera& camera, const CameraPose& pose) {
  camera.object->SetPosition(pose.position);
  camera.object->SetRotation(pose.rotation);
  camera.fieldOfView = pose.fieldOfView;
}

CameraPose Mix(const CameraPose& from, const CameraPose& to, float fraction) {
  return {glm::mix(from.position, to.position, fraction), glm::slerp(from.rotation, to.rotation, fraction),
          glm::mix(from.fieldOfView, to.fieldOfView, fraction)};
}

// The camera's pose for the party's current position. `focus` is kept between calls. It is the party's middle
// or, with `maxEnemyCentreDistance`, moves by the fraction `pace` towards the middle of the fight.
CameraPose PoseForParty(glm::vec2& focus, float pace) {
  const Battlefield& field = Battles::Instance().field();
  const Battlefield::CameraSettings& settings = field.camera;
  TroopOrders& orders = TroopOrders::Instance();
  float depth = 0;
  if (const std::optional<PartyExtent> party = MeasureParty(field)) {
    // c2 and c are the x and z of the party's middle.
    orders.c2 = party->mean.x;
    orders.c = party->mean.y;
    depth = party->depth;
    if (settings.maxEnemyCentreDistance > 0)
      focus = glm::mix(focus, MiddleOfFight(*party, settings.maxEnemyCentreDistance), pace);
    else focus = field.hasJoystick ? party->mean : party->median;
  }
  const bool isWaiting = Battles::Instance().isWaiting();
  // In a fight, the camera moves back until it looks at most kLookAheadInFight ahead of the party, but not if
  // it follows only heroes.
  const float excessLookAhead =
      isWaiting || settings.followsOnlyHeroes ? 0 : std::max(0.0f, settings.target.z - kLookAheadInFight);
  // One degree for each world unit from the party's rear to its front.
  const float fittingFieldOfView =
      std::clamp(depth, isWaiting ? kWaitingFieldOfView : kMinFieldOfView, kMaxFieldOfView);
  return {
      settings.position + glm::vec3(focus.x, field.landOrigin.y, focus.y - excessLookAhead),
      glm::quatLookAtLH(glm::normalize(settings.target - settings.position), glm::vec3(0, 1, 0)),
      CameraViews::Instance().FovCo * (settings.fieldOfView > 0 ? settings.fieldOfView : fittingFieldOfView)};
}

}  // namespace

void ViewChanges::TrackPartyWithCamera(float arrivalSeconds) {
  CameraViews::Instance().StopTrackingTroop();
  CamShake::Instance()->isCamShaking =
      Battles::Instance().field().camera.neverShakes;  // true prevents shakes
  Routines::Kill(CameraViews::kCloseUpMovement);  // the camera may still be on its way back from a building
  Routines::Run(FollowParty(arrivalSeconds),
                {.tag = "trackCoroutine", .owner = Battles::Instance().Running()->object});
}

// The camera follows a steered party in every frame. For a marching party, it takes a new pose each second,
// and moves there evenly.
Routine ViewChanges::FollowParty(float arrivalSeconds) {
  if (!CameraViews::Instance().MainCamera) co_return;
  const Clock& clock = World::Current().clock;
  const bool hasJoystick = Battles::Instance().field().hasJoystick;
  Camera& camera = *CameraViews::Instance().MainCamera;
  camera.isOrthographic = false;
  glm::vec2 focus{0};
  for (float elapsed = 0; elapsed < arrivalSeconds; elapsed += clock.delta) {
    ApplyPose(camera, Mix(PoseOf(camera), PoseForParty(focus, 1), elapsed / arrivalSeconds));
    co_await NextFrame();
  }
  ApplyPose(camera, PoseForParty(focus, 1));
  co_await NextFrame();
  while (true) {
    constexpr float kFollowRate = 2.5f;  // moves smoothly, also when a unit appears or dies
    const CameraPose from = PoseOf(camera),
                     to = PoseForParty(focus, 1 - std::exp(-kFollowRate * clock.delta));
    for (float elapsed = 0; !hasJoystick && elapsed < 1; elapsed += clock.delta) {
      ApplyPose(camera, Mix(from, to, elapsed));
      co_await NextFrame();
    }
    ApplyPose(camera, to);
    if (hasJoystick) co_await NextFrame();
  }
}

}  // namespace drask
