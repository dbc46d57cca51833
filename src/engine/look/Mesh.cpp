#include "engine/look/Mesh.h"

#include <mutex>

namespace engine {
namespace {

using Normal = std::array<int8_t, 3>;

Normal FacetNormal(const Facet& facet) {
  const glm::vec3 n = facet.Normal() * 127.0f;
  return {static_cast<int8_t>(std::lround(n.x)), static_cast<int8_t>(std::lround(n.y)),
          static_cast<int8_t>(std::lround(n.z))};
}

// Facets that glow fully have an alpha near 0. They cast no shadow: the shadow shader moves their vertices
// far away. If another facet shared such a vertex, its shadow would be a line across the field.
bool IsGlowing(const Facet& facet) { return facet.colour.a < 0.1f * 255; }

struct VertexKey {
  glm::vec3 position;
  Joint joint;
  float sway;
  bool isGlowing;
  bool operator==(const VertexKey&) const = default;
};

struct VertexKeyHash {
  size_t operator()(const VertexKey& key) const {
    size_t hash = static_cast<size_t>(key.joint);
    for (int axis = 0; axis < 3; ++axis) hash = hash * 1000003 ^ std::hash<float>{}(key.position[axis]);
    return hash;
  }
};

VertexKey VertexKeyOf(const Facet& facet, int corner) {
  return {facet.corners[corner], facet.joint, facet.sway[corner], IsGlowing(facet)};
}

// Merges the vertices with equal keys. The shader takes a facet's normal and colour from its last vertex
// only, so every facet owns one of its corners, which comes last.
class Baker {
 public:
  void Add(const Facet& facet) {
    const Normal normal = FacetNormal(facet);
    const int ownCorner = FindOwnCorner(facet, normal);
    std::array<uint32_t, 3> corner;
    for (int i = 0; i < 3; ++i)
      corner[i] = i == ownCorner ? OwnedVertex(facet, i, normal) : AnyVertexAt(facet, i);
    for (int i = 1; i <= 3; ++i) mesh.indices.push_back(corner[(ownCorner + i) % 3]);
  }

  Mesh mesh;

 private:
  bool HasColourAndNormal(uint32_t vertex, const Facet& facet, const Normal& normal) const {
    return mesh.vertices[vertex].colour == facet.colour && mesh.vertices[vertex].normal == normal;
  }

  // Prefers a corner whose vertex already has this normal and colour, then one that no facet owns yet.
  // Otherwise returns corner 0, where OwnedVertex then adds another vertex.
  int FindOwnCorner(const Facet& facet, const Normal& normal) {
    int freeCorner = 0;
    for (int i = 2; i >= 0; --i) {
      const auto& sameKeyVertices = verticesByKey_[VertexKeyOf(facet, i)];
      if (sameKeyVertices.empty()) freeCorner = i;
      for (uint32_t vertex : sameKeyVertices) {
        if (!isOwned_[vertex]) freeCorner = i;
        else if (HasColourAndNormal(vertex, facet, normal)) return i;
      }
    }
    return freeCorner;
  }

  uint32_t OwnedVertex(const Facet& facet, int corner, const Normal& normal) {
    auto& sameKeyVertices = verticesByKey_[VertexKeyOf(facet, corner)];
    for (uint32_t vertex : sameKeyVertices)
      if (isOwned_[vertex] && HasColourAndNormal(vertex, facet, normal)) return vertex;
    auto unowned = std::find_if(sameKeyVertices.begin(), sameKeyVertices.end(),
                                [&](uint32_t vertex) { return !isOwned_[vertex]; });
    const uint32_t vertex = unowned != sameKeyVertices.end() ? *unowned : AddVertex(facet, corner);
    mesh.vertices[vertex].normal = normal;
    mesh.vertices[vertex].colour = facet.colour;
    isOwned_[vertex] = true;
    return vertex;
  }

  uint32_t AnyVertexAt(const Facet& facet, int corner) {
    auto& sameKeyVertices = verticesByKey_[VertexKeyOf(facet, corner)];
    return sameKeyVertices.empty() ? AddVertex(facet, corner) : sameKeyVertices.front();
  }

  uint32_t AddVertex(const Facet& facet, int corner) {
    const uint32_t vertex = mesh.vertices.size();
    mesh.vertices.push_back(
        {facet.corners[corner], {0, 127, 0}, facet.joint, facet.colour, facet.sway[corner]});
    isOwned_.push_back(false);
    verticesByKey_[VertexKeyOf(facet, corner)].push_back(vertex);
    return vertex;
  }

  std::unordered_map<VertexKey, std::vector<uint32_t>, VertexKeyHash> verticesByKey_;
  std::vector<bool> isOwned_;
};

struct Entry {
  std::string name;
  MeshLibrary::ShapeMaker makeShape;
  std::unique_ptr<Mesh> fullMesh, farMesh;
  std::once_flag makeOnce;
};

// Never destroyed: if the display is lost, the program exits while another thread makes meshes.
std::deque<Entry>& Entries() {
  static auto& entries = *new std::deque<Entry>(1);
  return entries;
}

void MakeMeshes(Entry& entry) {
  const Shape shape = entry.makeShape ? entry.makeShape() : Shape();
  entry.fullMesh = std::make_unique<Mesh>(BakeMesh(shape));
  // The ground needs no far mesh, because it is never small on the screen.
  entry.farMesh = std::make_unique<Mesh>(entry.fullMesh->isGround ? Mesh() : BakeMesh(shape.Simplified()));
}

// Makes the entry's meshes if they don't exist yet. If two threads need them at once, the second one waits.
const Entry& MadeEntry(Entry& entry) {
  std::call_once(entry.makeOnce, MakeMeshes, std::ref(entry));
  return entry;
}

}  // namespace

Mesh BakeMesh(const Shape& shape) {
  Baker baker;
  for (const Facet& facet : shape.Facets()) baker.Add(facet);
  Mesh mesh = std::move(baker.mesh);
  if (mesh.vertices.empty()) return mesh;

  glm::vec3 minCorner = mesh.vertices[0].position, maxCorner = minCorner;
  for (const MeshVertex& vertex : mesh.vertices) {
    minCorner = glm::min(minCorner, vertex.position);
    maxCorner = glm::max(maxCorner, vertex.position);
  }
  const glm::vec3 size = maxCorner - minCorner;
  mesh.isGround = std::min(size.x, size.z) > 30 && size.y < 0.5f * std::min(size.x, size.z);
  mesh.centre = (minCorner + maxCorner) / 2.0f;
  for (const MeshVertex& vertex : mesh.vertices)
    mesh.radius = std::max(mesh.radius, glm::distance(mesh.centre, vertex.position));
  return mesh;
}

MeshId MeshLibrary::Declare(std::string_view name, ShapeMaker makeShape) {
  static std::unordered_map<std::string, MeshId> ids;
  auto [entry, isNew] = ids.try_emplace(std::string(name), static_cast<MeshId>(Entries().size()));
  if (isNew) Entries().emplace_back(std::string(name), std::move(makeShape));
  return entry->second;
}

const Mesh& MeshLibrary::Get(MeshId id) { return *MadeEntry(Entries().at(id)).fullMesh; }
const Mesh& MeshLibrary::GetFar(MeshId id) { return *MadeEntry(Entries().at(id)).farMesh; }

const std::string& MeshLibrary::NameOf(MeshId id) { return Entries().at(id).name; }

std::function<void()> MeshLibrary::Maker(MeshId id) {
  // The reference to the entry stays valid while the library grows.
  return [&entry = Entries().at(id)] { MadeEntry(entry); };
}

}  // namespace engine
