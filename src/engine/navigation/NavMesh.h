// Turns boxes of ground and obstacles into the mesh that walking units find their way on.
#pragma once

#include <DetourCrowd.h>
#include <DetourNavMesh.h>

#include "engine/navigation/Navigation.h"

namespace engine {

struct DetourDeleter {
  void operator()(dtNavMesh* mesh) const { dtFreeNavMesh(mesh); }
  void operator()(dtCrowd* crowd) const { dtFreeCrowd(crowd); }
  void operator()(dtNavMeshQuery* query) const { dtFreeNavMeshQuery(query); }
};
using NavMesh = std::unique_ptr<dtNavMesh, DetourDeleter>;
using NavCrowd = std::unique_ptr<dtCrowd, DetourDeleter>;

// Null if there is nothing to walk on.
NavMesh BuildNavMesh(std::span<const NavBox> boxes, float agentRadius);
NavCrowd BuildCrowd(dtNavMesh& mesh, int maxAgents = 512);
dtCrowdAgentParams CrowdParams(const NavAgent& agent);

}  // namespace engine
