#include "engine/navigation/Navigation.h"

#include <DetourCommon.h>

#include "engine/navigation/NavMesh.h"
#include "engine/object/World.h"

namespace engine {
namespace {

const dtQueryFilter kAllPolygons;
constexpr int kInitialSlots = 128;  // the crowd visits every slot in each step, so it starts small
constexpr int kMaxSlots = 1024;
constexpr float kJoinReach = 2;     // how far beside the mesh a unit may stand and still step onto it
constexpr float kTargetReach = 20;  // a destination inside an obstacle is approached from its nearest side
constexpr float kPositionTolerance = 0.01f;  // positions that are nearer to each other count as equal
constexpr float kShortMove = 3;              // a target that moves less is followed without a new search
constexpr float kMinSpeedToTurn = 0.1f;

glm::vec3 Vec(const float* v) { return {v[0], v[1], v[2]}; }

}  // namespace

// A navigation mesh with the crowd that walks on it.
struct NavField::Ground {
  NavMesh mesh;
  NavCrowd crowd;
  int slots = kInitialSlots;
  std::unique_ptr<dtNavMeshQuery, DetourDeleter> query;
  std::vector<float> groundHeights;  // the ground's exact heights; the mesh's heights are only approximate

  const dtCrowdAgent& AgentInCrowd(const NavAgent& agent) const {
    return *crowd->getAgent(agent.crowdIndex_);
  }
  dtCrowdAgent& EditableAgent(const NavAgent& agent) const {
    return *crowd->getEditableAgent(agent.crowdIndex_);
  }

  dtPolyRef NearestPolygon(const glm::vec3& point, float reach, glm::vec3& nearest) const {
    const glm::vec3 halfSize(reach, reach + 2, reach);
    dtPolyRef polygon = 0;
    query->findNearestPoly(&point.x, &halfSize.x, &kAllPolygons, &polygon, &nearest.x);
    if (!polygon) return 0;
    const glm::vec2 offset(nearest.x - point.x, nearest.z - point.z);
    return glm::dot(offset, offset) <= reach * reach ? polygon : 0;
  }
  float SnapToGround(float height) const {
    const auto above = std::lower_bound(groundHeights.begin(), groundHeights.end(), height);
    if (above == groundHeights.begin()) return *above;
    if (above == groundHeights.end() || height - above[-1] < *above - height) return above[-1];
    return *above;
  }
};

NavField::NavField() = default;
NavField::~NavField() = default;

bool NavField::Build(std::span<const NavBox> boxes, float agentRadius) {
  ground_.reset();
  for (NavAgent* agent : agents_) agent->crowdIndex_ = -1;
  auto newGround = std::make_unique<Ground>();
  newGround->mesh = BuildNavMesh(boxes, agentRadius);
  if (!newGround->mesh) return false;
  newGround->crowd = BuildCrowd(*newGround->mesh, newGround->slots);
  newGround->query.reset(dtAllocNavMeshQuery());
  if (!newGround->crowd || dtStatusFailed(newGround->query->init(newGround->mesh.get(), 2048))) return false;
  for (const NavBox& box : boxes)
    if (box.walkable) newGround->groundHeights.push_back(box.high.y);
  std::sort(newGround->groundHeights.begin(), newGround->groundHeights.end());
  newGround->groundHeights.erase(
      std::unique(newGround->groundHeights.begin(), newGround->groundHeights.end()),
      newGround->groundHeights.end());
  ground_ = std::move(newGround);
  for (NavAgent* agent : agents_) Join(*agent);
  return true;
}

bool NavField::ReplaceField(std::span<const NavBox> boxes, float agentRadius) {
  RestoreField();
  for (NavAgent* agent : agents_) Leave(*agent);
  replacedGround_ = std::move(ground_);
  return Build(boxes, agentRadius);
}

void NavField::RestoreField() {
  if (!replacedGround_) return;
  ground_ = std::move(replacedGround_);
  for (NavAgent* agent : agents_) agent->crowdIndex_ = -1;
  for (NavAgent* agent : agents_) Join(*agent);
}

std::optional<glm::vec3> NavField::Nearest(const glm::vec3& point, float reach) const {
  glm::vec3 nearest;
  if (!ground_ || !ground_->NearestPolygon(point, reach, nearest)) return {};
  nearest.y = ground_->SnapToGround(nearest.y);
  return nearest;
}

void NavField::Join(NavAgent& agent) {
  agent.lastPosition_ = agent.object->Position();
  if (!ground_) return;
  glm::vec3 start;
  if (!ground_->NearestPolygon(agent.lastPosition_, kJoinReach, start)) return;
  const dtCrowdAgentParams params = CrowdParams(agent);
  agent.crowdIndex_ = ground_->crowd->addAgent(&start.x, &params);
  if (agent.crowdIndex_ < 0 && ground_->slots < kMaxSlots) return GrowCrowd();
  agent.sentSettings_ = agent.CurrentSettings();
  if (agent.isStopped) agent.sentSettings_.speed = 0;
  agent.destinationChanged_ = agent.hasDestination_;
}

// The crowd is full: all agents move into a larger one.
void NavField::GrowCrowd() {
  do ground_->slots *= 2;
  while (ground_->slots < std::min<int>(kMaxSlots, std::ssize(agents_)));
  ground_->crowd = BuildCrowd(*ground_->mesh, ground_->slots);
  for (NavAgent* agent : agents_) agent->crowdIndex_ = -1;
  for (NavAgent* agent : agents_) Join(*agent);
}

void NavField::Leave(NavAgent& agent) {
  if (agent.crowdIndex_ >= 0) ground_->crowd->removeAgent(agent.crowdIndex_);
  agent.crowdIndex_ = -1;
}

// Tells the crowd what has changed on the unit since the last step.
void NavField::SendChanges(NavAgent& agent) {
  const glm::vec3 movement = agent.object->Position() - agent.lastPosition_;
  if (glm::dot(movement, movement) > kPositionTolerance * kPositionTolerance) {  // other code has moved it
    Leave(agent);
    Join(agent);
  }
  if (agent.crowdIndex_ < 0) return;
  NavAgent::Settings settings = agent.CurrentSettings();
  if (agent.isStopped) settings.speed = 0;
  if (settings != agent.sentSettings_) {
    const dtCrowdAgentParams params = CrowdParams(agent);
    ground_->crowd->updateAgentParameters(agent.crowdIndex_, &params);
    agent.sentSettings_ = settings;
    // Without this, a stopped unit would slide on for a moment.
    if (agent.isStopped) dtVset(ground_->EditableAgent(agent).vel, 0, 0, 0);
  }
  if (agent.destinationChanged_) SendDestination(agent);
}

void NavField::SendDestination(NavAgent& agent) {
  agent.destinationChanged_ = false;
  if (!agent.hasDestination_) {
    ground_->crowd->resetMoveTarget(agent.crowdIndex_);
    return;
  }
  dtCrowdAgent& walker = ground_->EditableAgent(agent);
  const glm::vec3& destination = agent.destination_;
  const glm::vec3 movement = destination - Vec(walker.targetPos);
  if (walker.targetState == DT_CROWDAGENT_TARGET_VALID && !walker.partial &&
      glm::dot(movement, movement) < kShortMove * kShortMove &&
      walker.corridor.moveTargetPosition(&destination.x, ground_->query.get(), &kAllPolygons)) {
    const glm::vec3 newTarget = Vec(walker.corridor.getTarget());
    if (glm::distance(glm::vec2(newTarget.x, newTarget.z), glm::vec2(destination.x, destination.z)) <
        kPositionTolerance) {
      walker.targetRef = walker.corridor.getLastPoly();
      dtVcopy(walker.targetPos, &newTarget.x);
      return;
    }
  }
  glm::vec3 target;
  dtPolyRef polygon = ground_->NearestPolygon(destination, kJoinReach, target);
  if (!polygon) polygon = ground_->NearestPolygon(destination, kTargetReach, target);
  if (polygon) ground_->crowd->requestMoveTarget(agent.crowdIndex_, polygon, &target.x);
}

// Moves the object to its agent's position, and turns it to the walking direction.
void NavField::MoveObject(NavAgent& agent, float seconds) {
  const dtCrowdAgent& walker = ground_->AgentInCrowd(agent);
  const glm::vec3 position(walker.npos[0], ground_->SnapToGround(walker.npos[1]), walker.npos[2]);
  if (position != agent.lastPosition_) {
    agent.object->SetPosition(position);
    agent.lastPosition_ = position;
  }
  const glm::vec2 velocity(walker.vel[0], walker.vel[2]);
  if (agent.angularSpeed <= 0 || glm::dot(velocity, velocity) < kMinSpeedToTurn * kMinSpeedToTurn) return;
  const glm::quat rotation = agent.object->Rotation();
  const float angle = 2 * std::atan2(rotation.y, rotation.w);
  const float remainingAngle =
      std::remainder(std::atan2(velocity.x, velocity.y) - angle, glm::two_pi<float>());
  if (std::abs(remainingAngle) < 0.01f) return;
  const float maxAngle = glm::radians(agent.angularSpeed) * seconds;
  const float halfAngle = (angle + std::clamp(remainingAngle, -maxAngle, maxAngle)) / 2;
  agent.object->SetRotation(glm::quat(std::cos(halfAngle), 0, std::sin(halfAngle), 0));
}

void NavField::Step(float seconds) {
  if (!ground_ || agents_.empty()) return;
  for (NavAgent* agent : agents_) SendChanges(*agent);
  ground_->crowd->update(seconds, nullptr);
  for (NavAgent* agent : agents_)
    if (agent->crowdIndex_ >= 0) MoveObject(*agent, seconds);
}

void NavAgent::OnEnable() {
  NavField& field = *object->world.navigation;
  index_ = static_cast<int>(field.agents_.size());
  field.agents_.push_back(this);
  field.Join(*this);
}

void NavAgent::OnDisable() {
  NavField& field = *object->world.navigation;
  field.Leave(*this);
  field.agents_[index_] = field.agents_.back();
  field.agents_[index_]->index_ = index_;
  field.agents_.pop_back();
  hasDestination_ = false;
}

void NavAgent::OnReuse() {
  speed = initialValues_.speed;
  acceleration = initialValues_.acceleration;
  radius = initialValues_.radius;
  height = initialValues_.height;
  isStopped = false;
}

void NavAgent::SetDestination(const glm::vec3& point) {
  if (hasDestination_ && point == destination_) return;
  destination_ = point;
  hasDestination_ = destinationChanged_ = true;
}

void NavAgent::ResetPath() {
  if (!hasDestination_) return;
  hasDestination_ = false;
  destinationChanged_ = true;
}

bool NavAgent::PathPending() const {
  if (!hasDestination_ || crowdIndex_ < 0) return false;
  if (destinationChanged_) return true;
  const unsigned char state = object->world.navigation->ground_->AgentInCrowd(*this).targetState;
  return state >= DT_CROWDAGENT_TARGET_REQUESTING && state <= DT_CROWDAGENT_TARGET_WAITING_FOR_PATH;
}

bool NavAgent::IsOnNavMesh() const {
  if (crowdIndex_ >= 0) return true;
  return object->world.navigation->Nearest(object->Position(), kJoinReach).has_value();
}

glm::vec3 NavAgent::Velocity() const {
  return crowdIndex_ >= 0 ? Vec(object->world.navigation->ground_->AgentInCrowd(*this).vel) : glm::vec3(0);
}

void NavAgent::Warp(const glm::vec3& point) {
  object->SetPosition(point);
  if (index_ < 0 || !IsActiveAndEnabled()) return;
  NavField& field = *object->world.navigation;
  field.Leave(*this);
  field.Join(*this);
}

}  // namespace engine
