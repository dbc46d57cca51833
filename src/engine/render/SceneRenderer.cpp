#include "engine/render/SceneRenderer.h"

#include "engine/render/Cover.h"
#include "engine/render/SceneShaders.h"

namespace engine {
namespace {

// The usual size, for some dozen figures. A larger mesh gets buffers of its own.
constexpr size_t kBufferVertices = 1 << 15, kBufferIndices = 1 << 17;

// A software driver transforms triangles on one core and fills them on all. Flushed in portions, it does both
// at once.
constexpr size_t kFlushTriangles = 20'000;

glm::vec3 Linear(Colour colour, float power = 1) {
  const glm::vec3 seen(colour.ToVec4());
  return seen * seen * power;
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
  Attribute(6, 4, GL_UNSIGNED_BYTE, true, stride, start + offsetof(MeshInstance, states), 1);
  Attribute(7, 4, GL_UNSIGNED_BYTE, true, stride, start + offsetof(MeshInstance, glow), 1);
}

// Where the camera's corner rays meet the ground, no farther than `reach`.
std::array<glm::vec3, 4> VisibleGroundCorners(const CameraView& camera, float reach) {
  const glm::mat4 back = glm::inverse(camera.projection * camera.view);
  std::array<glm::vec3, 4> corners;
  for (int i = 0; i < 4; ++i) {
    const glm::vec2 at(i & 1 ? 1 : -1, i & 2 ? 1 : -1);
    const glm::vec4 near = back * glm::vec4(at, -1, 1), far = back * glm::vec4(at, 1, 1);
    const glm::vec3 from = glm::vec3(near) / near.w;
    const glm::vec3 direction = glm::normalize(glm::vec3(far) / far.w - from);
    const float toGround = direction.y < -0.01f ? from.y / -direction.y : 1e6f;
    corners[i] = from + direction * toGround;
    if (toGround > 1e5f || glm::distance(corners[i], camera.position) > reach) {
      const glm::vec3 flat = glm::normalize(glm::vec3(direction.x, 0, direction.z) + glm::vec3(0, 0, 1e-5f));
      corners[i] = glm::vec3(camera.position.x, 0, camera.position.z) + flat * reach;
    }
  }
  return corners;
}

// Where the middle of the picture meets the ground.
glm::vec3 GroundAtViewCentre(const CameraView& camera) {
  const glm::vec3 ahead(camera.view[0][2], camera.view[1][2], camera.view[2][2]);
  return camera.position + ahead * (camera.position.y / std::max(0.1f, -ahead.y));
}

}  // namespace

SceneRenderer::SceneRenderer(int shadowSize, bool hasSoftShadows)
    : mesh_("mesh", MeshShader(shaders::kMeshVertex).c_str(),
            MeshFragment(hasSoftShadows, shaders::kWhole).c_str()),
      fadingMesh_("fading mesh", MeshShader(shaders::kMeshVertex).c_str(),
                  MeshFragment(hasSoftShadows, shaders::kFading).c_str()),
      shadow_("shadow", MeshShader(shaders::kShadowVertex).c_str(), shaders::kShadowFragment),
      outline_("outline", MeshShader(shaders::kOutlineVertex).c_str(), shaders::kOutlineFragment),
      sky_("sky", shaders::kSkyVertex, shaders::kSkyFragment),
      ribbon_("ribbon", shaders::kRibbonVertex, shaders::kRibbonFragment),
      particle_("particle", shaders::kParticleVertex, shaders::kParticleFragment),
      smooth_("smooth", shaders::kSmoothVertex, shaders::kSmoothFragment),
      shadowSize_(shadowSize),
      hasSoftShadows_(hasSoftShadows) {
  glGenVertexArrays(1, &plainArray_);

  glGenVertexArrays(1, &ribbonArray_);
  glBindVertexArray(ribbonArray_);
  glBindBuffer(GL_ARRAY_BUFFER, ribbons_.id);
  Attribute(0, 3, GL_FLOAT, false, sizeof(RibbonPoint), offsetof(RibbonPoint, position), 0);
  Attribute(1, 4, GL_UNSIGNED_BYTE, true, sizeof(RibbonPoint), offsetof(RibbonPoint, colour), 0);

  glGenVertexArrays(1, &particleArray_);
  glBindVertexArray(particleArray_);
  glBindBuffer(GL_ARRAY_BUFFER, particles_.id);
  const size_t sprite = sizeof(ParticleSprite);
  Attribute(0, 4, GL_FLOAT, false, sprite, offsetof(ParticleSprite, position), 1);
  Attribute(1, 3, GL_FLOAT, false, sprite, offsetof(ParticleSprite, stretch), 1);
  Attribute(2, 4, GL_UNSIGNED_BYTE, true, sprite, offsetof(ParticleSprite, colour), 1);
  IntegerAttribute(3, 2, GL_UNSIGNED_BYTE, sprite, offsetof(ParticleSprite, shape), 1);
  glBindVertexArray(0);

  glGenTextures(1, &jointTexture_);
  glGenTextures(1, &offscreenColour_);
  glGenRenderbuffers(1, &offscreenDepth_);
  glGenFramebuffers(1, &offscreenFrame_);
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
  GLint before = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &before);
  glGenFramebuffers(1, &shadowFrame_);
  glBindFramebuffer(GL_FRAMEBUFFER, shadowFrame_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, shadowTexture_, 0);
  glDrawBuffer(GL_NONE);
  glReadBuffer(GL_NONE);
  CheckFrameBuffer("shadows");
  glBindFramebuffer(GL_FRAMEBUFFER, before);
}

SceneRenderer::~SceneRenderer() {
  for (const MeshBuffer& buffer : meshBuffers_) {
    const GLuint buffers[] = {buffer.vertexBuffer, buffer.indexBuffer};
    glDeleteVertexArrays(1, &buffer.array);
    glDeleteBuffers(std::size(buffers), buffers);
  }
  const GLuint arrays[] = {plainArray_, ribbonArray_, particleArray_};
  const GLuint textures[] = {jointTexture_, shadowTexture_, offscreenColour_};
  const GLuint frames[] = {shadowFrame_, offscreenFrame_};
  glDeleteVertexArrays(std::size(arrays), arrays);
  glDeleteTextures(std::size(textures), textures);
  glDeleteRenderbuffers(1, &offscreenDepth_);
  glDeleteFramebuffers(std::size(frames), frames);
}

SceneRenderer::MeshBuffer SceneRenderer::MakeMeshBuffer(size_t vertices, size_t indices) {
  MeshBuffer buffer{.vertices = vertices, .indices = indices};
  glGenVertexArrays(1, &buffer.array);
  glGenBuffers(1, &buffer.vertexBuffer);
  glGenBuffers(1, &buffer.indexBuffer);
  glBindVertexArray(buffer.array);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer.indexBuffer);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices * sizeof(uint32_t), nullptr, GL_STATIC_DRAW);
  glBindBuffer(GL_ARRAY_BUFFER, buffer.vertexBuffer);
  glBufferData(GL_ARRAY_BUFFER, vertices * sizeof(MeshVertex), nullptr, GL_STATIC_DRAW);
  const size_t stride = sizeof(MeshVertex);
  Attribute(0, 3, GL_FLOAT, false, stride, offsetof(MeshVertex, position), 0);
  Attribute(1, 3, GL_BYTE, true, stride, offsetof(MeshVertex, normal), 0);
  IntegerAttribute(2, 1, GL_UNSIGNED_BYTE, stride, offsetof(MeshVertex, joint), 0);
  Attribute(3, 4, GL_UNSIGNED_BYTE, true, stride, offsetof(MeshVertex, colour), 0);
  Attribute(8, 1, GL_FLOAT, false, stride, offsetof(MeshVertex, loose), 0);
  return buffer;
}

SceneRenderer::Stored SceneRenderer::Append(const Mesh& mesh) {
  const size_t vertices = mesh.vertices.size(), indices = mesh.indices.size();
  auto buffer = std::ranges::find_if(
      meshBuffers_, [&](const MeshBuffer& s) { return s.vertices >= vertices && s.indices >= indices; });
  if (buffer == meshBuffers_.end())
    buffer = meshBuffers_.insert(
        buffer, MakeMeshBuffer(std::max(vertices, kBufferVertices), std::max(indices, kBufferIndices)));

  const Stored stored{buffer->array, static_cast<GLint>(buffer->nextVertex), static_cast<GLsizei>(indices),
                      buffer->nextIndex * sizeof(uint32_t)};
  glBindVertexArray(buffer->array);
  glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, stored.indexOffset, indices * sizeof(uint32_t),
                  mesh.indices.data());
  glBindBuffer(GL_ARRAY_BUFFER, buffer->vertexBuffer);
  glBufferSubData(GL_ARRAY_BUFFER, buffer->nextVertex * sizeof(MeshVertex), vertices * sizeof(MeshVertex),
                  mesh.vertices.data());
  buffer->vertices -= vertices, buffer->nextVertex += vertices;
  buffer->indices -= indices, buffer->nextIndex += indices;
  return stored;
}

void SceneRenderer::Store(MeshId id) {
  if (stored_.size() <= id) stored_.resize(id + 1);
  if (stored_[id]) return;
  const Mesh& mesh = MeshLibrary::Get(id);
  stored_[id] = {Append(mesh), Append(MeshLibrary::GetFar(id)), mesh.isGround};
}

void SceneRenderer::Upload(const DrawList& list) {
  gathered_.clear();
  const auto gather = [&](const DrawList::Instances& meshes) {
    const size_t start = gathered_.size();
    for (size_t id = 0; id < meshes.size(); ++id) {
      if (meshes[id].empty()) continue;
      Store(static_cast<MeshId>(id));
      gathered_.insert(gathered_.end(), meshes[id].begin(), meshes[id].end());
    }
    return start;
  };
  starts_.near = gather(list.meshes);
  starts_.far = gather(list.farMeshes);
  starts_.outlined = gather(list.outlined);
  starts_.farOutlined = gather(list.farOutlined);
  instances_.Fill(GL_ARRAY_BUFFER, gathered_);
  joints_.Fill(GL_TEXTURE_BUFFER, list.joints);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_BUFFER, jointTexture_);
  glTexBuffer(GL_TEXTURE_BUFFER, GL_RGBA32F, joints_.id);
}

glm::mat4 SceneRenderer::SunView(const DrawList& list) const {
  const glm::vec3 toSun = glm::normalize(list.light.toSun);
  glm::mat4 turn = glm::lookAtLH(toSun, glm::vec3(0), glm::vec3(0, 1, 0));
  // Upright edges lie along the shadow map's columns. The shear lays its rows along the castle's walls: the
  // shadows of ledges there have smooth edges.
  constexpr float kMaxShear = 1;
  const float shear = std::clamp(turn[0].y / turn[0].x, -kMaxShear, kMaxShear);
  for (int axis = 0; axis < 4; ++axis) turn[axis].y -= shear * turn[axis].x;
  glm::vec3 low(1e9f), high(-1e9f);
  for (const glm::vec3& corner : VisibleGroundCorners(list.camera, list.light.shadowRange))
    for (float height : {0.0f, 8.0f}) {
      const glm::vec3 at(turn * glm::vec4(corner + glm::vec3(0, height, 0), 1));
      low = glm::min(low, at);
      high = glm::max(high, at);
    }
  // Steps of whole map pixels and coarse sizes keep the shadows' edges still while the camera moves.
  const float edge = std::ceil(std::max(high.x - low.x, high.y - low.y) / 4) * 4;
  const float pixel = edge / shadowSize_;
  const glm::vec2 middle = glm::round((glm::vec2(low) + glm::vec2(high)) / 2.0f / pixel) * pixel;
  const glm::mat4 projection = glm::orthoLH_NO(middle.x - edge / 2, middle.x + edge / 2, middle.y - edge / 2,
                                               middle.y + edge / 2, low.z - 40, high.z + 20);
  return projection * turn;
}

void SceneRenderer::DrawMeshes(const DrawList::Instances& meshes, size_t firstInstance,
                               Stored Detail::*detail, Ground ground, Fading fading) {
  glBindBuffer(GL_ARRAY_BUFFER, instances_.id);
  GLuint array = 0;
  for (size_t id = 0; id < meshes.size(); ++id) {
    const size_t count = meshes[id].size();
    if (count == 0) continue;
    const bool isIncluded =
        (ground == Ground::Include || (ground == Ground::Only) == stored_[id]->isGround) &&
        (fading == Fading::Include || (fading == Fading::Only) == MayFade(meshes[id]));
    if (isIncluded) {
      const Stored& mesh = *stored_[id].*detail;
      if (std::exchange(array, mesh.array) != mesh.array) glBindVertexArray(array);
      BindInstances(firstInstance);
      glDrawElementsInstancedBaseVertex(GL_TRIANGLES, mesh.indexCount, GL_UNSIGNED_INT,
                                        reinterpret_cast<void*>(mesh.indexOffset), count, mesh.firstVertex);
      if (!hasSoftShadows_) FlushInPortions(mesh.indexCount / 3 * count);
    }
    firstInstance += count;
  }
}

void SceneRenderer::FlushInPortions(size_t triangles) {
  unflushed_ += triangles;
  if (unflushed_ < kFlushTriangles) return;
  glFlush();
  unflushed_ = 0;
}

void SceneRenderer::DrawShadows(const DrawList& list, const glm::mat4& sunView) {
  GLint target = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
  glBindFramebuffer(GL_FRAMEBUFFER, shadowFrame_);
  glViewport(0, 0, shadowSize_, shadowSize_);
  glClear(GL_DEPTH_BUFFER_BIT);
  glEnable(GL_POLYGON_OFFSET_FILL);
  glPolygonOffset(2.5f, 8);
  shadow_.Use();
  shadow_.Set("joints", 0);
  shadow_.Set("toScreen", sunView);
  shadow_.Set("wind", list.wind);
  DrawMeshes(list.meshes, starts_.near, &Detail::near, Ground::Exclude);
  DrawMeshes(list.farMeshes, starts_.far, &Detail::far, Ground::Exclude);
  glDisable(GL_POLYGON_OFFSET_FILL);
  glBindFramebuffer(GL_FRAMEBUFFER, target);
}

void SceneRenderer::DrawSky(const DrawList& list) {
  sky_.Use();
  sky_.Set("toWorld", glm::inverse(list.camera.projection * list.camera.view));
  sky_.Set("skyTop", glm::vec3(list.light.skyTop.ToVec4()));
  sky_.Set("horizon", glm::vec3(list.light.horizon.ToVec4()));
  sky_.Set("toSun", glm::normalize(list.light.toSun));
  glDepthFunc(GL_LEQUAL);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(plainArray_);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glEnable(GL_CULL_FACE);
  glDepthFunc(GL_LESS);
}

void SceneRenderer::DrawOutlines(const DrawList& list, glm::vec2 size) {
  if (starts_.outlined == gathered_.size()) return;
  // Two pixels in a small window, and in proportion in a larger one.
  const glm::vec2 grown = size / glm::vec2(1280, 720);
  const glm::vec2 thickness = 4.0f * std::max(1.0f, std::min(grown.x, grown.y)) / size;
  outline_.Use();
  outline_.Set("joints", 0);
  outline_.Set("toScreen", list.camera.projection * list.camera.view);
  outline_.Set("wind", list.wind);
  // How far the outline lies behind the figure, so that only its rim is visible. An orthographic view
  // measures depth in another unit.
  constexpr float kBehind = 1.2f, kBehindOrthographic = 0.7f;
  const glm::mat4& projection = list.camera.projection;
  outline_.Set("back",
               projection[3][3] == 1 ? kBehindOrthographic * projection[2][2] : -kBehind * projection[3][2]);
  const glm::vec2 shifts[] = {{1, 0.4f}, {-0.4f, 1}, {-1, -0.4f}, {0.4f, -1}};
  for (const glm::vec2& shift : shifts) {
    outline_.Set("shift", shift * thickness);
    DrawMeshes(list.outlined, starts_.outlined, &Detail::near);
    DrawMeshes(list.farOutlined, starts_.farOutlined, &Detail::far);
  }
}

void SceneRenderer::DrawRibbons(const DrawList& list) {
  if (list.ribbons.empty()) return;
  ribbons_.Fill(GL_ARRAY_BUFFER, list.ribbons);
  ribbon_.Use();
  ribbon_.Set("toScreen", list.camera.projection * list.camera.view);
  glDisable(GL_CULL_FACE);
  glBindVertexArray(ribbonArray_);
  glDrawArrays(GL_TRIANGLES, 0, list.ribbons.size());
  glEnable(GL_CULL_FACE);
}

void SceneRenderer::DrawParticles(const DrawList& list) {
  if (list.particles.empty()) return;
  particles_.Fill(GL_ARRAY_BUFFER, list.particles);
  const glm::mat4 pose = glm::inverse(list.camera.view);
  particle_.Use();
  particle_.Set("toScreen", list.camera.projection * list.camera.view);
  particle_.Set("right", glm::vec3(pose[0]));
  particle_.Set("up", glm::vec3(pose[1]));
  particle_.Set("ahead", glm::vec3(pose[2]));
  particle_.Set("eye", glm::vec3(pose[3]));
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
  shader.Set("sunMap", 1);
  shader.Set("sunMapPixel", HasShadows(list) ? 1.0f / shadowSize_ : 0.0f);
  shader.Set("toScreen", camera.projection * camera.view);
  shader.Set("toSunMap", sunView);
  shader.Set("toSun", glm::normalize(light.toSun));
  shader.Set("sunLight", Linear(light.sun, light.sunPower));
  shader.Set("skyLight", Linear(light.sky, light.skyPower));
  shader.Set("groundLight", Linear(light.ground, light.skyPower));
  shader.Set("snow", light.snow);
  shader.Set("clouds", light.clouds);
  shader.Set("wind", list.wind);
  shader.Set("eye", camera.position);
  shader.Set("clearAir", light.fogsAroundFocus ? GroundAtViewCentre(camera) : camera.position);
  shader.Set("lantern", light.fogsAroundFocus ? light.lantern : 0.0f);
  shader.Set("haze", glm::vec3(light.horizon.ToVec4()));
  shader.Set("fogRange", glm::vec2(light.fogStart, light.fogEnd));
}

void SceneRenderer::Draw(const DrawList& list, glm::ivec2 targetSize, std::span<const PaintRect> covers) {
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
  const glm::vec4 clear = camera.clearColour.ToVec4();
  glClearColor(clear.r, clear.g, clear.b, clear.a);
  glClear(GL_DEPTH_BUFFER_BIT | (camera.hasSky ? 0 : GL_COLOR_BUFFER_BIT));
  for (const PaintRect& cover : covers) ClearDepth(cover, 0, targetSize);
  glScissor(from.x, from.y, size.x, size.y);

  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, shadowTexture_);
  for (const Fading fading : {Fading::Exclude, Fading::Only}) {
    SetLight(fading == Fading::Exclude ? mesh_ : fadingMesh_, list, sunView);
    // The ground comes last: it isn't drawn where something stands before it.
    DrawMeshes(list.meshes, starts_.near, &Detail::near, Ground::Exclude, fading);
    DrawMeshes(list.farMeshes, starts_.far, &Detail::far, Ground::Include, fading);
    DrawMeshes(list.meshes, starts_.near, &Detail::near, Ground::Only, fading);
  }
  DrawOutlines(list, size);
  if (camera.hasSky) DrawSky(list);

  // Premultiplied colours: covering and additive particles are drawn in one pass.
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

void SceneRenderer::DrawSmoothly(const DrawList& list, glm::ivec2 targetSize,
                                 std::span<const PaintRect> covers) {
  GLint target = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
  glBindFramebuffer(GL_FRAMEBUFFER, offscreenFrame_);
  const bool isOffscreen = PrepareOffscreen(targetSize);
  if (!isOffscreen) glBindFramebuffer(GL_FRAMEBUFFER, target);
  Draw(list, targetSize, covers);
  if (!isOffscreen) return;

  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_SCISSOR_TEST);  // still the camera's viewport
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, offscreenColour_);
  smooth_.Use();
  smooth_.Set("picture", 0);
  glBindVertexArray(plainArray_);
  glDrawArrays(GL_TRIANGLES, 0, 3);
  glDisable(GL_SCISSOR_TEST);
}

}  // namespace engine
