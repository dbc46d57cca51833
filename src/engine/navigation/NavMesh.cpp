#include "engine/navigation/NavMesh.h"

#include <DetourNavMeshBuilder.h>
#include <Recast.h>

namespace engine {
namespace {

constexpr float kHeadroom = 2;   // free height that a unit needs
constexpr float kStepUp = 0.6f;  // the highest step that a unit climbs
constexpr float kCellHeight = 0.1f;
constexpr float kMaxCells = 1500;  // along the longer side of the ground
constexpr float kMaxAgentRadius = 2.5f;

template <class T>
auto ToUniquePtr(T* item, void (*free)(T*)) {
  return std::unique_ptr<T, void (*)(T*)>(item, free);
}

// The bounds of all walkable ground, which is the top of each walkable box.
std::pair<glm::vec3, glm::vec3> Bounds(std::span<const NavBox> boxes) {
  glm::vec3 low(std::numeric_limits<float>::max()), high(std::numeric_limits<float>::lowest());
  for (const NavBox& box : boxes) {
    if (!box.walkable) continue;
    low = glm::min(low, glm::vec3(box.low.x, box.high.y, box.low.z));
    high = glm::max(high, box.high);
  }
  low.y -= 1;
  high.y += kHeadroom + 1;
  return {low, high};
}

bool LayGround(rcContext& log, std::span<const NavBox> boxes, rcHeightfield& ground, int climb) {
  for (const NavBox& box : boxes) {
    if (!box.walkable) continue;
    const float y = box.high.y;
    const float corners[] = {box.low.x,  y, box.low.z,  box.low.x,  y, box.high.z,
                             box.high.x, y, box.high.z, box.high.x, y, box.low.z};
    const int triangles[] = {0, 1, 2, 0, 2, 3};
    const unsigned char areas[] = {RC_WALKABLE_AREA, RC_WALKABLE_AREA};
    if (!rcRasterizeTriangles(&log, corners, 4, triangles, areas, 2, ground, climb)) return false;
  }
  return true;
}

void CutObstacles(rcContext& log, std::span<const NavBox> boxes, rcCompactHeightfield& ground) {
  for (const NavBox& box : boxes) {
    if (box.walkable) continue;
    // Begins a little lower, so that rounding doesn't leave the ground under the obstacle walkable.
    const glm::vec3 low = box.low - glm::vec3(0, 2 * kCellHeight, 0);
    rcMarkBoxArea(&log, &low.x, &box.high.x, RC_NULL_AREA, ground);
  }
}

}  // namespace

NavMesh BuildNavMesh(std::span<const NavBox> boxes, float agentRadius) {
  const auto [low, high] = Bounds(boxes);
  if (low.x >= high.x || low.z >= high.z) return {};
  const float cellSize = std::max(agentRadius / 2, std::max(high.x - low.x, high.z - low.z) / kMaxCells);
  const int headroom = static_cast<int>(std::ceil(kHeadroom / kCellHeight));
  const int climb = static_cast<int>(kStepUp / kCellHeight);
  int width = 0, depth = 0;
  rcCalcGridSize(&low.x, &high.x, cellSize, &width, &depth);

  rcContext log(false);
  const auto ground = ToUniquePtr(rcAllocHeightfield(), rcFreeHeightField);
  const auto openSpace = ToUniquePtr(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
  const auto contours = ToUniquePtr(rcAllocContourSet(), rcFreeContourSet);
  const auto polygons = ToUniquePtr(rcAllocPolyMesh(), rcFreePolyMesh);
  const bool isBuilt =
      rcCreateHeightfield(&log, *ground, width, depth, &low.x, &high.x, cellSize, kCellHeight) &&
      LayGround(log, boxes, *ground, climb) &&
      rcBuildCompactHeightfield(&log, headroom, climb, *ground, *openSpace);
  if (!isBuilt) return {};
  CutObstacles(log, boxes, *openSpace);
  const int margin = static_cast<int>(std::ceil(agentRadius / cellSize));
  if (!rcErodeWalkableArea(&log, margin, *openSpace) || !rcBuildDistanceField(&log, *openSpace) ||
      !rcBuildRegions(&log, *openSpace, /*borderSize=*/0, /*minRegionArea=*/8, /*mergeRegionArea=*/400) ||
      !rcBuildContours(&log, *openSpace, /*maxError=*/1.3f, /*maxEdgeLen=*/0, *contours) ||
      !rcBuildPolyMesh(&log, *contours, DT_VERTS_PER_POLYGON, *polygons) || polygons->npolys == 0)
    return {};
  std::fill_n(polygons->flags, polygons->npolys, static_cast<unsigned short>(1));

  dtNavMeshCreateParams params{};
  params.verts = polygons->verts;
  params.vertCount = polygons->nverts;
  params.polys = polygons->polys;
  params.polyAreas = polygons->areas;
  params.polyFlags = polygons->flags;
  params.polyCount = polygons->npolys;
  params.nvp = polygons->nvp;
  params.walkableHeight = kHeadroom;
  params.walkableRadius = agentRadius;
  params.walkableClimb = kStepUp;
  rcVcopy(params.bmin, polygons->bmin);
  rcVcopy(params.bmax, polygons->bmax);
  params.cs = cellSize;
  params.ch = kCellHeight;
  params.buildBvTree = true;
  unsigned char* data = nullptr;
  int size = 0;
  if (!dtCreateNavMeshData(&params, &data, &size)) return {};
  NavMesh mesh(dtAllocNavMesh());
  if (dtStatusSucceed(mesh->init(data, size, DT_TILE_FREE_DATA))) return mesh;
  dtFree(data);
  return {};
}

NavCrowd BuildCrowd(dtNavMesh& mesh, int maxAgents) {
  NavCrowd crowd(dtAllocCrowd());
  if (!crowd->init(maxAgents, kMaxAgentRadius, &mesh)) return {};
  // Units compare few directions to avoid each other: good enough for a crowd that is seen from above.
  dtObstacleAvoidanceParams avoidance = *crowd->getObstacleAvoidanceParams(0);
  avoidance.velBias = 0.5f;
  avoidance.adaptiveDivs = 5;
  avoidance.adaptiveRings = 2;
  avoidance.adaptiveDepth = 1;
  crowd->setObstacleAvoidanceParams(0, &avoidance);
  return crowd;
}

dtCrowdAgentParams CrowdParams(const NavAgent& agent) {
  dtCrowdAgentParams params{};
  params.radius = std::clamp(agent.radius * agent.crowdRadiusFactor, 0.01f, kMaxAgentRadius);
  params.height = agent.height;
  params.maxAcceleration = agent.acceleration;
  params.maxSpeed = agent.isStopped ? 0 : std::max(agent.speed, 0.0f);
  params.collisionQueryRange = std::max(params.radius * 6, 1.5f);
  params.pathOptimizationRange = std::max(params.radius * 30, 10.0f);
  params.updateFlags = DT_CROWD_OPTIMIZE_VIS | DT_CROWD_OPTIMIZE_TOPO;
  // A stopped unit doesn't avoid others.
  if (params.maxSpeed > 0) params.updateFlags |= DT_CROWD_ANTICIPATE_TURNS | DT_CROWD_OBSTACLE_AVOIDANCE;
  return params;
}

}  // namespace engine
