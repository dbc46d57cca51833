// The camera away from the castle: it stands where the battle's field says, and goes along with the party.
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

// Fields of view: who waits for the start sees the land and what is ahead, and the fight fills the picture.
constexpr float kClosest = 28, kWidest = 44, kWaiting = 40;
constexpr float kAheadInFight = 4;  // the look leads the crowd by so much at most

struct Company {
  glm::vec2 middle{0};        // x and z
  glm::vec2 crowd{0};         // where most of them are: who shoots far or runs ahead counts little
  float depth = 0;            // of that crowd
  glm::vec2 low{0}, high{0};  // the outermost of those who are led
};

// The value that this share of them stays below; reorders them.
float ValueAt(std::vector<float>& values, float share) {
  const auto place = values.begin() + static_cast<std::ptrdiff_t>(share * (values.size() - 1) + 0.5f);
  std::ranges::nth_element(values, place);
  return *place;
}

// In town defense some keep to themselves, and would hold the picture back.
bool IsLed(const Object& unit) {
  const auto* mover = unit.Get<TankerMoveController>();
  return mover && mover->FollowsStick() && mover->heroState != MoveBase::HeroState::Dead;
}

// The position that is drawn, between two simulation steps: a camera that follows the steps themselves jerks.
glm::vec3 DrawnPlace(const Object& unit) {
  const auto* body = unit.GetInChildren<Figure>();
  return body ? glm::vec3(body->PlaceAt(unit.world.clock.stepShare)[3]) : unit.Position();
}

// Nobody there: none.
std::optional<Company> Measure(const Battlefield& field) {
  const FieldUnits& units = FieldUnits::Instance();
  const Object* soldiers = field.hasSoldiers && !field.eye.heroesOnly ? units.TroopContainer.Get() : nullptr;
  std::vector<float> across, along;
  std::vector<glm::vec2> led;
  for (const Object* container : {soldiers, static_cast<const Object*>(units.PartyContainer().Get())}) {
    if (!container) continue;
    for (const Object* unit : container->Children()) {
      if (!unit->IsActive()) continue;
      const glm::vec3 place = field.isSteered ? DrawnPlace(*unit) : unit->Position();
      across.push_back(place.x);
      along.push_back(place.z);
      if (IsLed(*unit)) led.emplace_back(across.back(), along.back());
    }
  }
  if (along.empty()) return std::nullopt;
  const auto mean = [](const std::vector<float>& values) {
    return std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
  };
  constexpr float kFew = 0.2f;  // at either end
  Company company{.middle = {mean(across), mean(along)},
                  .crowd = {ValueAt(across, 0.5f), ValueAt(along, 0.5f)},
                  .depth = ValueAt(along, 1 - kFew) - ValueAt(along, kFew)};
  if (led.empty()) led.push_back(company.middle);
  company.low = company.high = led.front();
  for (const glm::vec2 place : led)
    company.low = glm::min(company.low, place), company.high = glm::max(company.high, place);
  return company;
}

// The middle between the party's outermost and the enemies, of whom the near ones count most. The party
// itself stays above the lower edge and clear of the buttons at the sides.
glm::vec2 MiddleOfFight(const Company& party, float watched) {
  constexpr float kNear = 6;
  constexpr float kBelow = 4, kBeside = 12;  // so far from the middle at most
  const glm::vec2 own = (party.low + party.high) / 2.0f;
  const TargetLists& enemies = TargetLists::Instance();
  glm::vec2 foes{0};
  float weights = 0;
  for (const EnemyList* list : {&enemies.spawnedMobList, &enemies.spawnedBossMobList})
    for (const Ref<Object>& enemy : *list) {
      if (!enemy) continue;
      const glm::vec2 there(enemy->Position().x, enemy->Position().z), apart = there - party.middle;
      const float weight = 1 / (kNear * kNear + glm::dot(apart, apart));
      foes += there * weight;
      weights += weight;
    }
  foes = weights == 0 ? own : glm::clamp(foes / weights, party.low - watched, party.high + watched);
  const glm::vec2 middle = (glm::min(party.low, foes) + glm::max(party.high, foes)) / 2.0f;
  const float play = std::max(kBeside - (party.high.y - party.low.y) / 2, 0.0f);
  return {std::max(middle.x, party.high.x - kBelow), std::clamp(middle.y, own.y - play, own.y + play)};
}

// Where the camera stands, how it is turned, and how much it sees.
struct Sight {
  glm::vec3 place;
  glm::quat turn;
  float fieldOfView;
};

Sight SightOf(const Camera& camera) {
  return {camera.object->Position(), camera.object->Rotation(), camera.fieldOfView};
}

void Take(Camera& camera, const Sight& sight) {
  camera.object->SetPosition(sight.place);
  camera.object->SetRotation(sight.turn);
  camera.fieldOfView = sight.fieldOfView;
}

Sight Mix(const Sight& from, const Sight& to, float share) {
  return {glm::mix(from.place, to.place, share), glm::slerp(from.turn, to.turn, share),
          glm::mix(from.fieldOfView, to.fieldOfView, share)};
}

// As the party stands now. `focus` is kept from one look to the next; `pace` is the share of the way to where
// the fight has moved.
Sight SightOfParty(glm::vec2& focus, float pace) {
  const Battlefield& field = Battles::Instance().field();
  const Battlefield::Eye& eye = field.eye;
  TroopOrders& orders = TroopOrders::Instance();
  float depth = 0;
  if (const std::optional<Company> company = Measure(field)) {
    orders.c2 = company->middle.x;
    orders.c = company->middle.y;
    depth = company->depth;
    if (eye.watched > 0) focus = glm::mix(focus, MiddleOfFight(*company, eye.watched), pace);
    else focus = field.isSteered ? company->middle : company->crowd;
  }
  const bool isWaiting = Battles::Instance().isWaiting();
  const float back = isWaiting || eye.heroesOnly ? 0 : std::max(0.0f, eye.at.z - kAheadInFight);
  const float fitting = std::clamp(depth, isWaiting ? kWaiting : kClosest, kWidest);
  return {eye.from + glm::vec3(focus.x, field.landPlace.y, focus.y - back),
          glm::quatLookAtLH(glm::normalize(eye.at - eye.from), glm::vec3(0, 1, 0)),
          CameraViews::Instance().FovCo * (eye.fieldOfView > 0 ? eye.fieldOfView : fitting)};
}

}  // namespace

void ViewChanges::TrackField(float seconds) {
  CameraViews::Instance().StopTrackingTroop();
  CamShake::Instance()->isCamShaking = Battles::Instance().field().eye.isSteady;
  Routines::Kill(CameraViews::kCloseUp);  // the camera may still be on its way back from a building
  Routines::Run(FollowParty(seconds),
                {.tag = "trackCoroutine", .owner = Battles::Instance().Running()->object});
}

// A steered party is followed in every picture. A marching one is approached at an even pace, a second at a
// time.
Routine ViewChanges::FollowParty(float arrival) {
  if (!CameraViews::Instance().MainCamera) co_return;
  const Clock& clock = World::Current().clock;
  const bool isSteered = Battles::Instance().field().isSteered;
  Camera& camera = *CameraViews::Instance().MainCamera;
  camera.isOrthographic = false;
  glm::vec2 focus{0};
  for (float passed = 0; passed < arrival; passed += clock.delta) {
    Take(camera, Mix(SightOf(camera), SightOfParty(focus, 1), passed / arrival));
    co_await NextFrame();
  }
  Take(camera, SightOfParty(focus, 1));
  co_await NextFrame();
  while (true) {
    constexpr float kHaste = 2.5f;  // nobody's coming or falling makes it jump
    const Sight from = SightOf(camera), to = SightOfParty(focus, 1 - std::exp(-kHaste * clock.delta));
    for (float passed = 0; !isSteered && passed < 1; passed += clock.delta) {
      Take(camera, Mix(from, to, passed));
      co_await NextFrame();
    }
    Take(camera, to);
    if (isSteered) co_await NextFrame();
  }
}

}  // namespace drask
