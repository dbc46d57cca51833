// The camera away from the castle: it stands where the battle's field says, and goes along with the party.
#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kClosest = 40, kWidest = 53;  // field of view

struct Company {
  glm::vec2 middle{0};  // x and z
  float depth = 0;      // from its last to its first
};

// Nobody there: none.
std::optional<Company> Measure(const Battlefield& field) {
  const FieldUnits& units = FieldUnits::Instance();
  const Object* soldiers = field.hasSoldiers && !field.eye.heroesOnly ? units.TroopContainer.Get() : nullptr;
  glm::vec2 sum{0};
  float first = std::numeric_limits<float>::lowest(), last = std::numeric_limits<float>::max();
  int count = 0;
  for (const Object* container : {soldiers, static_cast<const Object*>(units.PartyContainer().Get())}) {
    if (!container) continue;
    for (const Object* unit : container->Children()) {
      if (!unit->IsActive()) continue;
      const glm::vec3 place = unit->Position();
      sum += glm::vec2(place.x, place.z);
      first = std::max(first, place.z);
      last = std::min(last, place.z);
      ++count;
    }
  }
  if (count == 0) return std::nullopt;
  return Company{sum / static_cast<float>(count), first - last};
}

}  // namespace

void ViewChanges::TrackField() {
  StopTrackingTroop();
  Routines::Run(FollowParty(), {.tag = "trackCoroutine", .owner = Battles::Instance().Running()->object});
}

// A steered party is followed at every step. A marching one is approached at an even pace, a second at a
// time.
Routine ViewChanges::FollowParty() {
  if (!MainCamera) co_return;
  const Battlefield& field = Battles::Instance().field();
  const Battlefield::Eye eye = field.eye;
  const glm::quat turn = glm::quatLookAtLH(glm::normalize(eye.at - eye.from), glm::vec3(0, 1, 0));
  Object& camera = *MainCamera->object;
  TroopOrders& orders = TroopOrders::Instance();
  MainCamera->isOrthographic = false;
  for (bool isFirst = true;; isFirst = false) {
    float depth = 0;
    if (const std::optional<Company> company = Measure(field)) {
      orders.c2 = company->middle.x;
      orders.c = company->middle.y;
      depth = company->depth;
    }
    const glm::vec3 place =
        eye.from + (eye.follows ? glm::vec3(orders.c2, 0, orders.c) + field.landPlace * glm::vec3(0, 1, 0)
                                : glm::vec3(0));
    const float view =
        FovCo * (eye.fieldOfView > 0 ? eye.fieldOfView : std::clamp(1.5f * depth, kClosest, kWidest));
    if (!isFirst && !field.isSteered && eye.follows) {
      const glm::vec3 from = camera.Position();
      const glm::quat fromTurn = camera.Rotation();
      const float fromView = MainCamera->fieldOfView;
      for (float passed = 0; passed < 1; passed += World::Current().clock.delta) {
        camera.SetPosition(glm::mix(from, place, passed));
        camera.SetRotation(glm::slerp(fromTurn, turn, passed));
        MainCamera->fieldOfView = glm::mix(fromView, view, passed);
        co_await NextFrame();
      }
    }
    camera.SetPosition(place);
    camera.SetRotation(turn);
    MainCamera->fieldOfView = view;
    if (isFirst || field.isSteered || !eye.follows) co_await NextFrame();
  }
}

}  // namespace drask
