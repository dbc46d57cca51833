// Draws the world that a camera sees: hundreds of flat-coloured meshes, lit by one sun, with shadows, fog,
// outlines, particles and ribbons.
#pragma once

#include "engine/look/DrawList.h"
#include "engine/look/Paint.h"
#include "engine/render/Shader.h"

namespace engine {

class SceneRenderer {
 public:
  // `shadowSize` is the width and height of the shadow map in pixels; 0 draws no shadows. Hard shadows are
  // for slow drivers.
  SceneRenderer(int shadowSize, bool hasSoftShadows);
  ~SceneRenderer();

  // Draws into the camera's viewport of the bound frame buffer. In `hiddenAreas`, opaque parts of the
  // interface hide the scene: nothing is drawn there.
  void Draw(const DrawList& list, glm::ivec2 targetSize, std::span<const PaintRect> hiddenAreas = {});
  // The same with smooth edges, for windows without multisampling.
  void DrawAndSmoothEdges(const DrawList& list, glm::ivec2 targetSize,
                          std::span<const PaintRect> hiddenAreas = {});

 private:
  // Where a mesh is stored.
  struct StoredMesh {
    GLuint vertexArray = 0;
    GLint firstVertex = 0;
    GLsizei indexCount = 0;
    size_t indexOffset = 0;
  };
  // A mesh in full detail, and one with few triangles for far objects.
  struct DetailLevels {
    StoredMesh near, far;
    bool isGround = false;
  };
  // Where the instances of a list begin in the instance buffer.
  struct InstanceStarts {
    size_t near = 0, far = 0, outlined = 0, farOutlined = 0;
  };

  // Vertex and index buffers for many meshes. A full one is followed by another: stored meshes never move.
  struct MeshBuffer {
    GLuint vertexArray = 0, vertexBuffer = 0, indexBuffer = 0;
    size_t freeVertices = 0, freeIndices = 0;  // how many still fit
    size_t nextVertex = 0, nextIndex = 0;
  };

  enum class Ground { Include, Exclude, Only };
  // Meshes with translucent instances take a slower shader.
  enum class Fading { Include, Exclude, Only };

  MeshBuffer MakeMeshBuffer(size_t vertices, size_t indices);
  StoredMesh Append(const Mesh& mesh);
  void Store(MeshId id);
  void Upload(const DrawList& list);
  glm::mat4 SunView(const DrawList& list) const;
  bool HasShadows(const DrawList& list) const { return shadowSize_ > 0 && list.light.shadowRange > 0; }
  void DrawShadows(const DrawList& list, const glm::mat4& sunView);
  void SetLight(Shader& shader, const DrawList& list, const glm::mat4& sunView) const;
  void DrawSky(const DrawList& list);
  void DrawMeshes(const DrawList::Instances& meshes, size_t firstInstance, StoredMesh DetailLevels::*detail,
                  Ground ground = Ground::Include, Fading fading = Fading::Include);
  void FlushIfManyDrawn(size_t drawnTriangles);
  void DrawOutlines(const DrawList& list, glm::vec2 size);
  void DrawRibbons(const DrawList& list);
  void DrawParticles(const DrawList& list);
  bool PrepareOffscreen(glm::ivec2 size);

  Shader meshShader_, fadingMeshShader_, shadowShader_, outlineShader_, skyShader_, ribbonShader_,
      particleShader_, smoothingShader_;
  GLuint emptyArray_ = 0, ribbonArray_ = 0, particleArray_ = 0;
  StreamBuffer instances_, joints_, ribbons_, particles_;
  GLuint jointTexture_ = 0, shadowTexture_ = 0, shadowFrameBuffer_ = 0;
  // For the picture before its edges are smoothed.
  GLuint offscreenColour_ = 0, offscreenDepth_ = 0, offscreenFrameBuffer_ = 0;
  glm::ivec2 offscreenSize_{0};
  bool isOffscreenReady_ = false;
  int shadowSize_;
  bool hasSoftShadows_;

  std::vector<MeshBuffer> meshBuffers_;
  std::vector<std::optional<DetailLevels>> storedMeshes_;
  std::vector<MeshInstance> allInstances_;
  InstanceStarts instanceStarts_;
  size_t unflushedTriangles_ = 0;
};

}  // namespace engine
