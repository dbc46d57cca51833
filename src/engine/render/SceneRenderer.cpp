#include "engine/render/SceneRenderer.h"

#include "engine/render/OpaqueArea.h"
#include "engine/render/SceneShaders.h"

namespace engine {
namespace {

// The usual size of a mesh buffer, for some dozen figures. A larger mesh gets a buffer of its own.
constexpr size_t kBufferVertices = 1 << 15, kBufferIndices = 1 << 17;

// A software driver transforms triangles on one core and fills them on all. If the triangles are flushed in
// portions, the driver does both at once.
constexpr size_t kFlushTriangles = 20'000;

glm::vec3 Linear(Colour colour, float brightness = 1) {
  const glm::vec3 gammaColour(colour.ToVec4());
  return gammaColour * gammaColour * brightness;
}

std::string MeshShader(const char* body) { return std::string(shaders::kMeshInputs) + body; }

std::string MeshFragment(bool hasSoftShadows, const char* fading) {
  return std::string(hasSoftShadows ? shaders::kSoftShadows : shaders::kHardShadows) + fading +
         shaders::kMeshFragment;
}

bool MayFade(const std::vector<MeshInstance>& instances) {
  return std::ranges::any_of(instances, [](const MeshInstance& instance) { return instance.tint.a < 255; });
}

void Attribute(GLuint location, GLint count, GLenum type, bool isNormalized, size_t stride, size_t offset,
               GLuint divisor) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, isNormalized, stride, reinterpret_cast<void*>(offset));
  glVertexAttribDivisor(location, divisor);
}

void IntegerAttribute(GLuint location, GLint count, GLenum type, size_t stride, size_t offset,
                      GLuint divisor) {
  glEnableVertexAttribArray(location);
  glVertexAttribIPointer(location, count, type, stride, reinterpret_cast<void*>(offset));
  glVertexAttribDivisor(location, divisor);
}

void BindInstances(size_t first) {
  const size_t stride = sizeof(MeshInstance), start = first * stride;
  IntegerAttribute(4, 1, GL_UNSIGNED_INT, stride, start, 1);
  Attribute(5, 4, GL_UNSIGNED_BYTE, true, stride, start + offsetof(MeshInstance, tint), 1);
  Attribute(6, 4, GL_UNSIGNED_BYTE, true, stride, start + offsetof(MeshInstance, statusEffects), 1);
  Attribute(7, 4, GL_UNSIGNED_BYTE, true, stride, start + offsetof(MeshInstance, rimLight), 1);
}

// Where the camera's corner rays meet the ground, no farther away than `maxDistance`.
std::array<glm::vec3, 4> VisibleGroundCorners(const CameraView& camera, float maxDistance) {
  const glm::mat4 toWorld = glm::inverse(camera.projection * camera.view);
  std::array<glm::vec3, 4> corners;
  for (int i = 0; i < 4; ++i) {
    const glm::vec2 screenCorner(i & 1 ? 1 : -1, i & 2 ? 1 : -1);
    const glm::vec4 near = toWorld * glm::vec4(screenCorner, -1, 1),
                    far = toWorld * glm::vec4(screenCorner, 1, 1);
    const glm::vec3 nearPoint = glm::vec3(near) / near.w;
    const glm::vec3 direction = glm::normalize(glm::vec3(far) / far.w - nearPoint);
    const float toGround = direction.y < -0.01f ? nearPoint.y / -direction.y : 1e6f;
    corners[i] = nearPoint + direction * toGround;
    if (toGround > 1e5f || glm::distance(corners[i], camera.position) > maxDistance) {
      const glm::vec3 horizontal =
          glm::normalize(glm::vec3(direction.x, 0, direction.z) + glm::vec3(0, 0, 1e-5f));
      corners[i] = glm::vec3(camera.position.x, 0, camera.position.z) + horizontal * maxDistance;
    }
  }
  return corners;
}

// Where the middle of the picture meets the ground.
glm::vec3 GroundAtViewCentre(const CameraView& camera) {
  const glm::vec3 forward(camera.view[0][2], camera.view[1][2], camera.view[2][2]);
  return camera.position + forward * (camera.position.y / std::max(0.1f, -forward.y));
}

}  // namespace

SceneRenderer::SceneRenderer(int shadowSize, bool hasSoftShadows)
    : meshShader_("mesh", MeshShader(shaders::kMeshVertex).c_str(),
                  MeshFragment(hasSoftShadows, shaders::kOpaque).c_str()),
      fadingMeshShader_("fading mesh", MeshShader(shaders::kMeshVertex).c_str(),
                        MeshFragment(hasSoftShadows, shaders::kFading).c_str()),
      shadowShader_("shadow", MeshShader(shaders::kShadowVertex).c_str(), shaders::kShadowFragment),
      outlineShader_("outline", MeshShader(shaders::kOutlineVertex).c_str(), shaders::kOutlineFragment),
      skyShader_("sky", shaders::kSkyVertex, shaders::kSkyFragment),
      ribbonShader_("ribbon", shaders::kRibbonVertex, shaders::kRibbonFragment),
      particleShader_("particle", shaders::kParticleVertex, shaders::kParticleFragment),
      smoothingShader_("smooth", shaders::kSmoothVertex, shaders::kSmoothFragment),
      shadowSize_(shadowSize),
      hasSoftShadows_(hasSoftShadows) {
  glGenVertexArrays(1, &emptyArray_);

  glGenVertexArrays(1, &ribbonArray_);
  glBindVertexArray(ribbonArray_);
  glBindBuffer(GL_ARRAY_BUFFER, ribbons_.id);
  Attribute(0, 3, GL_FLOAT, false, sizeof(RibbonPoint), offsetof(RibbonPoint, position), 0);
  Attribute(1, 4, GL_UNSIGNED_BYTE, true, sizeof(RibbonPoint), offsetof(RibbonPoint, colour), 0);

  glGenVertexArrays(1, &particleArray_);
  glBindVertexArray(particleArray_);
  glBindBuffer(GL_ARRAY_BUFFER, particles_.id);
  const size_t spriteSize = sizeof(ParticleSprite);
  Attribute(0, 4, GL_FLOAT, false, spriteSize, offsetof(ParticleSprite, position), 1);
  Attribute(1, 3, GL_FLOAT, false, spriteSize, offsetof(ParticleSprite, stretch), 1);
  Attribute(2, 4, GL_UNSIGNED_BYTE, true, spriteSize, offsetof(ParticleSprite, colour), 1);
  IntegerAttribute(3, 2, GL_UNSIGNED_BYTE, spriteSize, offsetof(ParticleSprite, shape), 1);
  glBindVertexArray(0);

  glGenTextures(1, &jointTexture_);
  glGenTextures(1, &offscreenColour_);
  glGenRenderbuffers(1, &offscreenDepth_);
  glGenFramebuffers(1, &offscreenFrameBuffer_);
  if (shadowSize_ == 0) return;
  glGenTextures(1, &shadowTexture_);
  glBindTexture(GL_TEXTURE_2D, shadowTexture_);
  const GLint depth = hasSoftShadows_ ? GL_DEPTH_COMPONENT24 : GL_DEPTH_COMPONENT16;  // 16 bits are faster
  glTexImage2D(GL_TEXTURE_2D, 0, depth, shadowSize_, shadowSize_, 0, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT,
               nullptr);
  const GLint filter = hasSoftShadows_ ? GL_LINEAR : GL_NEAREST;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
  GLint previousFrameBuffer = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &previousFrameBuffer);
  glGenFramebuffers(1, &shadowFrameBuffer_);
  glBindFramebuffer(GL_FRAMEBUFFER, shadowFrameBuffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowTexture_, 0);
  glDrawBuffer(GL_NONE);
  glReadBuffer(GL_NONE);
  CheckFrameBuffer("shadows");
  glBindFramebuffer(GL_FRAMEBUFFER, previousFrameBuffer);
}

SceneRenderer::~SceneRenderer() {
  for (const MeshBuffer& buffer : meshBuffers_) {
    const GLuint buffers[] = {buffer.vertexBuffer, buffer.indexBuffer};
    glDeleteVertexArrays(1, &buffer.vertexArray);
    glDeleteBuffers(std::size(buffers), buffers);
  }
  const GLuint arrays[] = {emptyArray_, ribbonArray_, particleArray_};
  const GLuint textures[] = {jointTexture_, shadowTexture_, offscreenColour_};
  const GLuint frameBuffers[] = {shadowFrameBuffer_, offscreenFrameBuffer_};
  glDeleteVertexArrays(std::size(arrays), arrays);
  glDeleteTextures(std::size(textures), textures);
  glDeleteRenderbuffers(1, &offscreenDepth_);
  glDeleteFramebuffers(std::size(frameBuffers), frameBuffers);
}

SceneRenderer::MeshBuffer SceneRenderer::MakeMeshBuffer(size_t vertices, size_t indices) {
  MeshBuffer buffer{.freeVertices = vertices, .freeIndices = indices};
  glGenVertexArrays(1, &buffer.vertexArray);
  glGenBuffers(1, &buffer.vertexBuffer);
  glGenBuffers(1, &buffer.indexBuffer);
  glBindVertexArray(buffer.vertexArray);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer.indexBuffer);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices * sizeof(uint32_t), nullptr, GL_STATIC_DRAW);
  glBindBuffer(GL_ARRAY_BUFFER, buffer.vertexBuffer);
  glBufferData(GL_ARRAY_BUFFER, vertices * sizeof(MeshVertex), nullptr, GL_STATIC_DRAW);
  const size_t stride = sizeof(MeshVertex);
  Attribute(0, 3, GL_FLOAT, false, stride, offsetof(MeshVertex, position), 0);
  Attribute(1, 3, GL_BYTE, true, stride, offsetof(MeshVertex, normal), 0);
  IntegerAttribute(2, 1, GL_UNSIGNED_BYTE, stride, offsetof(MeshVertex, joint), 0);
  Attribute(3, 4, GL_UNSIGNED_BYTE, true, stride, offsetof(MeshVertex, colour), 0);
  Attribute(8, 1, GL_FLOAT, false, stride, offsetof(MeshVertex, sway), 0);
  return buffer;
}

SceneRenderer::StoredMesh SceneRenderer::Append(const Mesh& mesh) {
  const size_t vertices = mesh.vertices.size(), indices = mesh.indices.size();
  auto buffer = std::ranges::find_if(meshBuffers_, [&](const MeshBuffer& candidate) {
    return candidate.freeVertices >= vertices && candidate.freeIndices >= indices;
  });
  if (buffer == meshBuffers_.end())
    buffer = meshBuffers_.insert(
        buffer, MakeMeshBuffer(std::max(vertices, kBufferVertices), std::max(indices, kBufferIndices)));

  const StoredMesh storedMesh{buffer->vertexArray, static_cast<GLint>(buffer->nextVertex),
                              static_cast<GLsizei>(indices), buffer->nextIndex * sizeof(uint32_t)};
  glBindVertexArray(buffer->vertexArray);
  glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, storedMesh.indexOffset, indices * sizeof(uint32_t),
                  mesh.indices.data());
  glBindBuffer(GL_ARRAY_BUFFER, buffer->vertexBuffer);
  glBufferSubData(GL_ARRAY_BUFFER, buffer->nextVertex * sizeof(MeshVertex), vertices * sizeof(MeshVertex),
                  mesh.vertices.data());
  buffer->freeVertices -= vertices, buffer->nextVertex += vertices;
  buffer->freeIndices -= indices, buffer->nextIndex += indices;
  return storedMesh;
}

void SceneRenderer::Store(MeshId id) {
  if (storedMeshes_.size() <= id) storedMeshes_.resize(id + 1);
  if (storedMeshes_[id]) return;
  const Mesh& mesh = MeshLibrary::Get(id);
  storedMeshes_[id] = {Append(mesh), Append(MeshLibrary::GetFar(id)), mesh.isGround};
}

void SceneRenderer::Upload(const DrawList& list) {
  allInstances_.clear();
  const auto gather = [&](const DrawList::Instances& meshes) {
    const size_t start = allInstances_.size();
    for (size_t id = 0; id < meshes.size(); ++id) {
      if (meshes[id].empty()) continue;
      Store(static_cast<MeshId>(id));
      allInstances_.insert(allInstances_.end(), meshes[id].begin(), meshes[id].end());
    }
    return start;
  };
  instanceStarts_.near = gather(list.meshes);
  instanceStarts_.far = gather(list.farMeshes);
  instanceStarts_.outlined = gather(list.outlined);
  instanceStarts_.farOutlined = gather(list.farOutlined);
  instances_.Fill(GL_ARRAY_BUFFER, allInstances_);
  joints_.Fill(GL_TEXTURE_BUFFER, list.joints);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_BUFFER, jointTexture_);
  glTexBuffer(GL_TEXTURE_BUFFER, GL_RGBA32F, joints_.id);
}

glm::mat4 SceneRenderer::SunView(const DrawList& list) const {
  const glm::vec3 toSun = glm::normalize(list.light.toSun);
  glm::mat4 sunRotation = glm::lookAtLH(toSun, glm::vec3(0), glm::vec3(0, 1, 0));
  // In the shadow map, vertical edges lie along the columns. The shear lays the horizontal edges of the
  // castle's walls along the rows, so that the shadows of their ledges aren't jagged.
  constexpr float kMaxShear = 1;
  const float shear = std::clamp(sunRotation[0].y / sunRotation[0].x, -kMaxShear, kMaxShear);
  for (int axis = 0; axis < 4; ++axis) sunRotation[axis].y -= shear * sunRotation[axis].x;
  glm::vec3 minCorner(1e9f), maxCorner(-1e9f);
  for (const glm::vec3& corner : VisibleGroundCorners(list.camera, list.light.shadowRange))
    for (float height : {0.0f, 8.0f}) {
      const glm::vec3 sunPoint(sunRotation * glm::vec4(corner + glm::vec3(0, height, 0), 1));
      minCorner = glm::min(minCorner, sunPoint);
      maxCorner = glm::max(maxCorner, sunPoint);
    }
  // The map moves by whole pixels and changes its size in coarse steps, so that the shadows' edges don't
  // flicker while the camera moves.
  const float mapSize = std::ceil(std::max(maxCorner.x - minCorner.x, maxCorner.y - minCorner.y) / 4) * 4;
  const float pixelSize = mapSize / shadowSize_;
  const glm::vec2 middle =
      glm::round((glm::vec2(minCorner) + glm::vec2(maxCorner)) / 2.0f / pixelSize) * pixelSize;
  // Objects outside the picture that are nearer to the sun cast shadows into it, too.
  const glm::mat4 projection =
      glm::orthoLH_NO(middle.x - mapSize / 2, middle.x + mapSize / 2, middle.y - mapSize / 2,
                      middle.y + mapSize / 2, minCorner.z - 40, maxCorner.z + 20);
  return projection * sunRotation;
}

void SceneRenderer::DrawMeshes(const DrawList::Instances& meshes, size_t firstInstance,
                               StoredMesh DetailLevels::*detail, Ground ground, Fading fading) {
  glBindBuffer(GL_ARRAY_BUFFER, instances_.id);
  GLuint boundArray = 0;
  for (size_t id = 0; id < meshes.size(); ++id) {
    const size_t count = meshes[id].size();
    if (count == 0) continue;
    const bool isIncluded =
        (ground == Ground::Include || (ground == Ground::Only) == storedMeshes_[id]->isGround) &&
        (fading == Fading::Include || (fading == Fading::Only) == MayFade(meshes[id]));
    if (isIncluded) {
      const StoredMesh& mesh = *storedMeshes_[id].*detail;
      if (std::exchange(boundArray, mesh.vertexArray) != mesh.vertexArray) glBindVertexArray(boundArray);
      BindInstances(firstInstance);
      glDrawElementsInstancedBaseVertex(GL_TRIANGLES, mesh.indexCount, GL_UNSIGNED_INT,
                                        reinterpret_cast<void*>(mesh.indexOffset), count, mesh.firstVertex);
      // Only software drivers get hard shadows.
      if (!hasSoftShadows_) FlushIfManyDrawn(mesh.indexCount / 3 * count);
    }
    firstInstance += count;
  }
}

void SceneRenderer::FlushIfManyDrawn(size_t drawnTriangles) {
  unflushedTriangles_ += drawnTriangles;
  if (unflushedTriangles_ < kFlushTriangles) return;
  glFlush();
  unflushedTriangles_ = 0;
}

void SceneRenderer::DrawShadows(const DrawList& list, const glm::mat4& sunView) {
  GLint targetFrameBuffer = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &targetFrameBuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, shadowFrameBuffer_);
  glViewport(0, 0, shadowSize_, shadowSize_);
  glClear(GL_DEPTH_BUFFER_BIT);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(2.5f, 8);
  shadowShader_.Use();
  shadowShader_.Set("joints", 0);
  shadowShader_.Set("toScreen", sunView);
  shadowShader_.Set("wind", list.wind);
  DrawMeshes(list.meshes, instanceStarts_.near, &DetailLevels::near, Ground::Exclude);
  DrawMeshes(list.farMeshes, instanceStarts_.far, &DetailLevels::far, Ground::Exclude);
  glDisable(GL_POLYGON_OFFSET_FILL);
  glBindFramebuffer(GL_FRAMEBUFFER, targetFrameBuffer);
}

void SceneRenderer::DrawSky(const DrawList& list) {
  skyShader_.Use();
  skyShader_.Set("toWorld", glm::inverse(list.camera.projection * list.camera.view));
  skyShader_.Set("skyTop", glm::vec3(list.light.skyTop.ToVec4()));
  skyShader_.Set("horizon", glm::vec3(list.light.horizon.ToVec4()));
  skyShader_.Set("toSun", glm::normalize(list.light.toSun));
  glDepthFunc(GL_LEQUAL);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(emptyArray_);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glEnable(GL_CULL_FACE);
  glDepthFunc(GL_LESS);
}

void SceneRenderer::DrawOutlines(const DrawList& list, glm::vec2 size) {
  if (instanceStarts_.outlined == allInstances_.size()) return;
  // The outline is two pixels thick in a small window, and in proportion in a larger one.
  const glm::vec2 windowScale = size / glm::vec2(1280, 720);
  const glm::vec2 thickness = 4.0f * std::max(1.0f, std::min(windowScale.x, windowScale.y)) / size;
  outlineShader_.Use();
  outlineShader_.Set("joints", 0);
  outlineShader_.Set("toScreen", list.camera.projection * list.camera.view);
  outlineShader_.Set("wind", list.wind);
  // How far the outline lies behind the figure, so that only its rim is visible. An orthographic view
  // measures depth in another unit.
  constexpr float kBehind = 1.2f, kBehindOrthographic = 0.7f;
  const glm::mat4& projection = list.camera.projection;
  outlineShader_.Set(
      "back", projection[3][3] == 1 ? kBehindOrthographic * projection[2][2] : -kBehind * projection[3][2]);
  const glm::vec2 shifts[] = {{1, 0.4f}, {-0.4f, 1}, {-1, -0.4f}, {0.4f, -1}};
  for (const glm::vec2& shift : shifts) {
    outlineShader_.Set("shift", shift * thickness);
    DrawMeshes(list.outlined, instanceStarts_.outlined, &DetailLevels::near);
    DrawMeshes(list.farOutlined, instanceStarts_.farOutlined, &DetailLevels::far);
  }
}

void SceneRenderer::DrawRibbons(const DrawList& list) {
  if (list.ribbons.empty()) return;
  ribbons_.Fill(GL_ARRAY_BUFFER, list.ribbons);
  ribbonShader_.Use();
  ribbonShader_.Set("toScreen", list.camera.projection * list.camera.view);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(ribbonArray_);
  glDrawArrays(GL_TRIANGLES, 0, list.ribbons.size());
  glEnable(GL_CULL_FACE);
}

void SceneRenderer::DrawParticles(const DrawList& list) {
  if (list.particles.empty()) return;
  particles_.Fill(GL_ARRAY_BUFFER, list.particles);
  const glm::mat4 pose = glm::inverse(list.camera.view);
  particleShader_.Use();
  particleShader_.Set("toScreen", list.camera.projection * list.camera.view);
  particleShader_.Set("right", glm::vec3(pose[0]));
  particleShader_.Set("up", glm::vec3(pose[1]));
  particleShader_.Set("ahead", glm::vec3(pose[2]));
  particleShader_.Set("eye", glm::vec3(pose[3]));
  glDisable(GL_CULL_FACE);
  glBindVertexArray(particleArray_);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, list.particles.size());
  glEnable(GL_CULL_FACE);
}

void SceneRenderer::SetLight(Shader& shader, const DrawList& list, const glm::mat4& sunView) const {
  const CameraView& camera = list.camera;
  const Daylight& light = list.light;
  shader.Use();
  shader.Set("joints", 0);
  shader.Set("shadowMap", 1);
  shader.Set("shadowMapPixel", HasShadows(list) ? 1.0f / shadowSize_ : 0.0f);
  shader.Set("toScreen", camera.projection * camera.view);
  shader.Set("toShadowMap", sunView);
  shader.Set("toSun", glm::normalize(light.toSun));
  shader.Set("sunLight", Linear(light.sun, light.sunPower));
  shader.Set("skyLight", Linear(light.sky, light.skyPower));
  shader.Set("groundLight", Linear(light.ground, light.skyPower));
  shader.Set("snow", light.snow);
  shader.Set("clouds", light.cloudShadows);
  shader.Set("wind", list.wind);
  shader.Set("eye", camera.position);
  shader.Set("hazeOrigin", light.isFogAroundViewCentre ? GroundAtViewCentre(camera) : camera.position);
  // The strength of an extra light around the point that the camera looks at, for dungeons. The shader places
  // this light at `hazeOrigin`, so it must be off if `hazeOrigin` is the camera's own position.
  shader.Set("lantern", light.isFogAroundViewCentre ? light.viewCentreLight : 0.0f);
  // The fog: its colour, and the distances from `hazeOrigin` at which it begins and is thickest.
  shader.Set("haze", glm::vec3(light.horizon.ToVec4()));
  shader.Set("fogRange", glm::vec2(light.fogStart, light.fogEnd));
}

void SceneRenderer::Draw(const DrawList& list, glm::ivec2 targetSize,
                         std::span<const PaintRect> hiddenAreas) {
  const CameraView& camera = list.camera;
  Upload(list);

  glEnable(GL_DEPTH_TEST);
  glDepthMask(GL_TRUE);
  glEnable(GL_CULL_FACE);
  glFrontFace(GL_CW);  // the world is left-handed: x right, y up, z ahead
  glDisable(GL_BLEND);
  glDisable(GL_SCISSOR_TEST);
  const glm::mat4 sunView = HasShadows(list) ? SunView(list) : glm::mat4(1);
  if (HasShadows(list)) DrawShadows(list, sunView);

  const glm::ivec2 from(glm::round(glm::vec2(camera.viewport.x, camera.viewport.y) * glm::vec2(targetSize)));
  const glm::ivec2 size(glm::round(glm::vec2(camera.viewport.z, camera.viewport.w) * glm::vec2(targetSize)));
  glViewport(from.x, from.y, size.x, size.y);
  glEnable(GL_SCISSOR_TEST);
  glScissor(from.x, from.y, size.x, size.y);
  const glm::vec4 clearColour = camera.clearColour.ToVec4();
  glClearColor(clearColour.r, clearColour.g, clearColour.b, clearColour.a);
  glClear(GL_DEPTH_BUFFER_BIT | (camera.hasSky ? 0 : GL_COLOR_BUFFER_BIT));
  // 0 is the nearest depth: nothing is drawn there.
  for (const PaintRect& area : hiddenAreas) SetDepth(area, 0, targetSize);
  glScissor(from.x, from.y, size.x, size.y);

  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, shadowTexture_);
  for (const Fading fading : {Fading::Exclude, Fading::Only}) {
    SetLight(fading == Fading::Exclude ? meshShader_ : fadingMeshShader_, list, sunView);
    // The ground comes last, so that it isn't drawn where something stands in front of it.
    DrawMeshes(list.meshes, instanceStarts_.near, &DetailLevels::near, Ground::Exclude, fading);
    DrawMeshes(list.farMeshes, instanceStarts_.far, &DetailLevels::far, Ground::Include, fading);
    DrawMeshes(list.meshes, instanceStarts_.near, &DetailLevels::near, Ground::Only, fading);
  }
  DrawOutlines(list, size);
  if (camera.hasSky) DrawSky(list);

  // Premultiplied colours: ordinary (alpha-blended) and additive particles are drawn in one pass.
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDepthMask(GL_FALSE);
  DrawRibbons(list);
  DrawParticles(list);
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
  glDisable(GL_SCISSOR_TEST);
}

bool SceneRenderer::PrepareOffscreen(glm::ivec2 size) {
  if (std::exchange(offscreenSize_, size) == size) return isOffscreenReady_;
  glBindTexture(GL_TEXTURE_2D, offscreenColour_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, offscreenColour_, 0);
  glBindRenderbuffer(GL_RENDERBUFFER, offscreenDepth_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, size.x, size.y);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, offscreenDepth_);
  return isOffscreenReady_ = CheckFrameBuffer("smooth edges");
}

void SceneRenderer::DrawAndSmoothEdges(const DrawList& list, glm::ivec2 targetSize,
                                       std::span<const PaintRect> hiddenAreas) {
  GLint targetFrameBuffer = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &targetFrameBuffer);
  glBindFramebuffer(GL_FRAMEBUFFER, offscreenFrameBuffer_);
  const bool isOffscreen = PrepareOffscreen(targetSize);
  if (!isOffscreen) glBindFramebuffer(GL_FRAMEBUFFER, targetFrameBuffer);
  Draw(list, targetSize, hiddenAreas);
  if (!isOffscreen) return;

  glBindFramebuffer(GL_FRAMEBUFFER, targetFrameBuffer);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_SCISSOR_TEST);  // the scissor box is still the camera's viewport
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, offscreenColour_);
  smoothingShader_.Use();
  smoothingShader_.Set("picture", 0);
  glBindVertexArray(emptyArray_);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glDisable(GL_SCISSOR_TEST);
}

}  // namespace engine
