#include "engine/render/FlatRenderer.h"

#include "engine/render/FlatShaders.h"
#include "engine/render/OpaqueArea.h"
#include "engine/storage/Log.h"

namespace engine {
namespace {

constexpr glm::ivec2 kCameraViewPixels{256, 144};

// The atlas of letters and icons. The smaller size is enough for most windows. At 3840x2160, a panel with
// many items may need the larger one.
constexpr glm::ivec2 kAtlasSize{2048, 2048}, kLargeAtlasSize{4096, 4096};
constexpr int kMaxLetterSize = 200;  // pixels in the atlas; larger letters are drawn enlarged

// When it is used up, the remaining portraits are drawn in later frames.
constexpr std::chrono::milliseconds kPortraitTimePerFrame{20};
// Added to kPortraitTimePerFrame after the portrait atlas had no more room and was cleared, so that all
// visible portraits are drawn anew in one frame.
constexpr std::chrono::seconds kExtraPortraitTime{1};

// From this many pixels on, a plain box is worth a change of shaders.
constexpr float kLargeBox = 4000;

// `declaration` defines `isPlain`, a constant that the shader reads.
std::string FlatFragment(const char* declaration) {
  return fmt::format("{}{}", declaration, shaders::kFlatFragment);
}

uint64_t AtlasKey(uint32_t id, int pixels, int outline, bool bold) {
  return static_cast<uint64_t>(id) << 32 | static_cast<uint64_t>(pixels) << 8 | outline << 1 | bold;
}

glm::vec4 Corners(const PaintRect& rect) {
  return {rect.x, rect.y, rect.x + rect.width, rect.y + rect.height};
}

glm::vec2 Rotate(glm::vec2 offset, float angle) {
  const float c = std::cos(angle), s = std::sin(angle);
  return {offset.x * c - offset.y * s, offset.x * s + offset.y * c};
}

// "crossed-swords" becomes "CS".
std::string Initials(const std::string& name) {
  std::string initials;
  for (size_t i = 0; i < name.size() && initials.size() < 2; ++i)
    if (i == 0 || name[i - 1] == '-' || name[i - 1] == ' ')
      initials += static_cast<char>(std::toupper(name[i]));
  return initials;
}

}  // namespace

FlatRenderer::FlatRenderer(const Fonts& fonts, const Icons& icons, SceneRenderer& scene, bool hasGraphicsCard)
    : fonts_(fonts),
      icons_(icons),
      scene_(scene),
      shader_("interface", shaders::kFlatVertex, FlatFragment(shaders::kAnyQuadDeclaration).c_str()),
      plainShader_("plain interface", shaders::kFlatVertex,
                   FlatFragment(shaders::kPlainBoxDeclaration).c_str()),
      hasGraphicsCard_(hasGraphicsCard),
      maskAtlas_(kAtlasSize, GL_R8, GL_RED),
      portraitAtlas_({4096, 3072}, GL_RGBA8, GL_RGBA) {
  glGenVertexArrays(1, &vertexArray_);
  glBindVertexArray(vertexArray_);
  SetAttributes(0);
  for (GLuint location = 0; location < 9; ++location)
    glEnableVertexAttribArray(location), glVertexAttribDivisor(location, 1);
}

void FlatRenderer::SetAttributes(size_t firstQuad) const {
  glBindBuffer(GL_ARRAY_BUFFER, buffer_.id);
  const size_t start = firstQuad * sizeof(Quad);
  const auto pointerTo = [start](size_t offset) { return reinterpret_cast<void*>(start + offset); };
  GLuint location = 0;
  for (size_t offset :
       {offsetof(Quad, place), offsetof(Quad, shape), offsetof(Quad, source), offsetof(Quad, clip)})
    glVertexAttribPointer(location++, 4, GL_FLOAT, false, sizeof(Quad), pointerTo(offset));
  for (size_t offset : {offsetof(Quad, top), offsetof(Quad, bottom), offsetof(Quad, border)})
    glVertexAttribPointer(location++, 4, GL_UNSIGNED_BYTE, true, sizeof(Quad), pointerTo(offset));
  glVertexAttribPointer(location++, 1, GL_FLOAT, false, sizeof(Quad), pointerTo(offsetof(Quad, fill)));
  glVertexAttribIPointer(location++, 2, GL_UNSIGNED_INT, sizeof(Quad), pointerTo(offsetof(Quad, fillMode)));
}

FlatRenderer::~FlatRenderer() { glDeleteVertexArrays(1, &vertexArray_); }

glm::vec4 FlatRenderer::AtlasCorners(const Atlas& atlas, glm::ivec2 position, glm::ivec2 size) const {
  return glm::vec4(position, position + size) / glm::vec4(atlas.Size(), atlas.Size());
}

const FlatRenderer::StoredPicture& FlatRenderer::FindLetter(char32_t letter, int pixels, bool bold,
                                                            int outline) {
  // Chinese characters differ with each country's style.
  const uint64_t style = static_cast<uint64_t>(PaintText::hanStyle) << 24;
  auto [entry, isNew] = letters_.try_emplace(AtlasKey(letter, pixels, outline, bold) | style);
  if (!isNew) return entry->second;
  const GlyphPicture glyph = fonts_.Draw(letter, pixels, bold, outline);
  if (glyph.coverage.empty()) return entry->second;
  const auto position = maskAtlas_.Reserve(glyph.size);
  if (!position) return entry->second;
  maskAtlas_.Fill(*position, glyph.size, glyph.coverage.data());
  return entry->second = {AtlasCorners(maskAtlas_, *position, glyph.size), glyph.size, glyph.offset};
}

const FlatRenderer::StoredPicture& FlatRenderer::FindIcon(const Picture& picture, int pixels) {
  auto [entry, isNew] =
      storedIcons_.try_emplace(AtlasKey(picture.Id(), pixels, /*outline=*/0, /*bold=*/false));
  if (!isNew) return entry->second;
  const auto coverage = icons_.Draw(picture.Name(), pixels);
  if (!coverage) {
    if (icons_.HasIcons()) Log("There is no icon \"{}\".", picture.Name());
    missingIcons_[picture.Id()] = true;
    return entry->second;
  }
  const auto position = maskAtlas_.Reserve(glm::ivec2(pixels));
  if (!position) return entry->second;
  maskAtlas_.Fill(*position, glm::ivec2(pixels), coverage->data());
  return entry->second = {AtlasCorners(maskAtlas_, *position, glm::ivec2(pixels)), glm::ivec2(pixels), {}};
}

const FlatRenderer::StoredPicture& FlatRenderer::FindPortrait(const Picture& picture,
                                                              const Portrait::Declaration& declaration) {
  StoredPicture& portrait = portraitsAndCameraViews_[picture.Id()];
  if (portrait.size.x > 0) return portrait;
  if (portraitTime_ >= kPortraitTimePerFrame) return isIncomplete_ = true, portrait;
  glFinish();  // so that only the portrait's own time is measured
  const auto start = std::chrono::steady_clock::now();
  portraitScene_.Clear();
  portraitScene_.camera = CameraView{.hasSky = false, .clearColour = colours::Clear};
  portraitScene_.light = Daylight();
  declaration.buildScene(portraitScene_);
  DrawPicture(portraitScene_, declaration.pixels, portrait);
  glFinish();  // waits until it is drawn
  portraitTime_ += std::chrono::steady_clock::now() - start;
  return portrait;
}

void FlatRenderer::StoreCameraView(const Picture& picture, const DrawList& drawList) {
  StoredPicture& view = portraitsAndCameraViews_[picture.Id()];
  if (view.size.x == 0) revision_ = 0;  // the quads that show it must be built again
  DrawPicture(drawList, kCameraViewPixels, view);
  if (ClearFullAtlases()) DrawPicture(drawList, kCameraViewPixels, view);
}

void FlatRenderer::DrawPicture(const DrawList& drawList, glm::ivec2 size, StoredPicture& storedPicture) {
  if (storedPicture.size.x == 0) {
    const auto position = portraitAtlas_.Reserve(size);
    if (!position) return;
    storedPicture = {AtlasCorners(portraitAtlas_, *position, size), size, *position};
  }
  const glm::ivec2 doubleSize = size * 2;  // drawn larger, then shrunk: smooth edges
  GLint previousTarget = 0;
  glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &previousTarget);
  GLuint frameBuffers[2], colourBuffer, depth;
  glGenFramebuffers(2, frameBuffers);
  glGenRenderbuffers(1, &colourBuffer);
  glGenRenderbuffers(1, &depth);
  glBindRenderbuffer(GL_RENDERBUFFER, colourBuffer);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, doubleSize.x, doubleSize.y);
  glBindRenderbuffer(GL_RENDERBUFFER, depth);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, doubleSize.x, doubleSize.y);
  glBindFramebuffer(GL_FRAMEBUFFER, frameBuffers[0]);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colourBuffer);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
  CheckFrameBuffer("portraits");
  scene_.Draw(drawList, doubleSize);

  // Copies the picture into the atlas and flips it: OpenGL counts rows from below, the interface from above.
  const glm::ivec2 atlasStart = storedPicture.offset, atlasEnd = atlasStart + size;
  glBindFramebuffer(GL_READ_FRAMEBUFFER, frameBuffers[0]);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frameBuffers[1]);
  glFramebufferTexture2D(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, portraitAtlas_.Texture(),
                         0);
  glBlitFramebuffer(0, doubleSize.y, doubleSize.x, 0, atlasStart.x, atlasStart.y, atlasEnd.x, atlasEnd.y,
                    GL_COLOR_BUFFER_BIT, GL_LINEAR);
  glBindFramebuffer(GL_FRAMEBUFFER, previousTarget);
  glDeleteFramebuffers(2, frameBuffers);
  glDeleteRenderbuffers(1, &colourBuffer);
  glDeleteRenderbuffers(1, &depth);
}

// Stands in for a missing icon: a plate with the initials of the icon's name.
void FlatRenderer::AddIconPlaceholder(const PaintBox& box, const PaintRect& clip) {
  PaintBox plate = box;
  plate.picture = {};
  plate.top = plate.bottom = Colour(0x6b5f57).WithAlpha(box.top.a / 255.0f);
  plate.corner = std::min(box.rect.width, box.rect.height) * 0.2f;
  const std::string initials = Initials(box.picture.Name());
  const float size = box.rect.height * 0.5f;
  const PaintRect& rect = box.rect;
  AddBox(plate, clip);
  AddText({.text = initials,
           .x = rect.x + (rect.width - fonts_.Width(initials, size, /*bold=*/true)) / 2,
           .y = rect.y + rect.height * 0.68f,
           .size = size,
           .colour = box.top},
          clip);
}

void FlatRenderer::AddBox(const PaintBox& box, const PaintRect& clip) {
  if (box.top.a == 0 && box.bottom.a == 0 && (box.border == 0 || box.borderColour.a == 0)) return;
  const PaintRect& rect = box.rect;
  const glm::vec2 halfSize = glm::vec2(rect.width, rect.height) / 2.0f;
  if (halfSize.x <= 0 || halfSize.y <= 0) return;
  if (const auto area = OpaqueAreaOf(box, clip)) opaqueAreas_.push_back({*area, quads_.size()});
  Quad quad;
  quad.place = {rect.x + halfSize.x, rect.y + halfSize.y, halfSize};
  quad.shape = {std::min(box.corner, std::min(halfSize.x, halfSize.y)), box.border, box.blur,
                glm::radians(box.rotation)};
  quad.clip = Corners(clip);
  quad.top = box.top, quad.bottom = box.bottom, quad.border = box.borderColour;
  quad.fill = box.fill, quad.fillMode = static_cast<uint32_t>(box.fillMode);
  if (box.picture) {
    const StoredPicture* storedPicture = nullptr;
    const Portrait::Declaration* declaration = Portrait::Find(box.picture);
    const auto view = portraitsAndCameraViews_.find(box.picture.Id());
    if (declaration || view != portraitsAndCameraViews_.end()) {
      storedPicture = declaration ? &FindPortrait(box.picture, *declaration) : &view->second;
      quad.kind = box.silhouette ? kSilhouette : kPortrait;
    } else {
      if (missingIcons_.contains(box.picture.Id())) return AddIconPlaceholder(box, clip);
      // Sizes in steps of 8 pixels: a growing button does not fill the atlas.
      const int pixels =
          std::clamp(static_cast<int>(std::ceil(std::min(halfSize.x, halfSize.y) / 4)) * 8, 16, 256);
      storedPicture = &FindIcon(box.picture, pixels);
      if (missingIcons_.contains(box.picture.Id())) return AddIconPlaceholder(box, clip);
      quad.kind = kMask;
    }
    if (storedPicture->size.x == 0) return;
    quad.source = storedPicture->source;
    // Square pictures keep their shape; others, such as a camera's view, fill their box.
    if (storedPicture->size.x == storedPicture->size.y)
      quad.place.z = quad.place.w = std::min(halfSize.x, halfSize.y);
  }
  quads_.push_back(quad);
}

void FlatRenderer::AddText(const PaintText& text, const PaintRect& clip) {
  if (text.colour.a == 0) return;
  const int pixels = std::clamp(static_cast<int>(std::lround(text.size)), 6, kMaxLetterSize);
  const float zoom = std::max(1.0f, text.size / kMaxLetterSize);
  const int outline = text.outline > 0 ? std::max(1, static_cast<int>(std::lround(text.outline / zoom))) : 0;
  const float angle = glm::radians(text.rotation);
  const glm::vec2 start(text.x, text.y);
  // Two passes: first all outlines, then the letters over them.
  for (int outlineWidth = outline;; outlineWidth = 0) {
    float penX = 0;
    for (size_t nextByte = 0; nextByte < text.text.size();) {
      const char32_t letter = NextCharacter(text.text, nextByte);
      const StoredPicture& storedPicture = FindLetter(letter, pixels, text.bold, outlineWidth);
      if (storedPicture.size.x > 0) {
        const glm::vec2 halfSize = glm::vec2(storedPicture.size) * zoom / 2.0f;
        glm::vec2 corner = glm::vec2(penX, 0) + glm::vec2(storedPicture.offset) * zoom;
        if (angle == 0) corner = glm::round(start + corner) - start;
        Quad quad;
        quad.place = {start + Rotate(corner + halfSize, angle), halfSize};
        quad.shape = {0, 0, 0, angle};
        quad.source = storedPicture.source;
        quad.clip = Corners(clip);
        quad.top = quad.bottom = outlineWidth > 0 ? text.outlineColour : text.colour;
        quad.kind = kMask;
        quads_.push_back(quad);
      }
      penX += fonts_.Advance(letter, text.bold) * text.size;
    }
    if (outlineWidth == 0) return;
  }
}

void FlatRenderer::AddAll(const PaintList& list) {
  quads_.clear();
  opaqueAreas_.clear();
  isIncomplete_ = false;
  for (const PaintList::Item& item : list.items) {
    if (item.kind == PaintList::Item::Kind::Box) AddBox(list.boxes[item.index], item.clip);
    else AddText(list.texts[item.index], item.clip);
  }
}

void FlatRenderer::BuildQuads(const PaintList& list) {
  portraitTime_ = {};
  AddAll(list);
  if (!ClearFullAtlases()) return;
  AddAll(list);
  const bool lacksLetters = maskAtlas_.WasFullSinceLastCall(),
             lacksPortraits = portraitAtlas_.WasFullSinceLastCall();
  if (!lacksLetters && !lacksPortraits)
    isIncomplete_ = true;  // camera views that were cleared stay empty until the next frame
  else if (!std::exchange(hasWarned_, true))
    Log("There is no room for all {} on the screen: some are missing.",
        lacksLetters ? "letters and icons" : "portraits");
  if (!lacksLetters) return;
  // Forgets the letters and icons that found no room, so that the next BuildQuads tries to store them again.
  const auto foundNoRoom = [](const auto& entry) { return entry.second.size.x == 0; };
  std::erase_if(letters_, foundNoRoom);
  std::erase_if(storedIcons_, foundNoRoom);
}

// Clears each atlas that had no room for a picture, so that the caller can store the visible pictures anew.
// False if both had room.
bool FlatRenderer::ClearFullAtlases() {
  const bool lacksLetters = maskAtlas_.WasFullSinceLastCall(),
             lacksPortraits = portraitAtlas_.WasFullSinceLastCall();
  if (lacksLetters) {
    maskAtlas_.Clear(kLargeAtlasSize);
    letters_.clear();
    storedIcons_.clear();
  }
  if (lacksPortraits) {
    portraitAtlas_.Clear();
    // Emptied, not erased: AddBox recognises a camera's view by its entry.
    for (auto& [picture, entry] : portraitsAndCameraViews_) entry = {};
    portraitTime_ = -kExtraPortraitTime;
  }
  if (lacksLetters || lacksPortraits) revision_ = 0;  // the last list's quads refer to cleared pictures
  return lacksLetters || lacksPortraits;
}

void FlatRenderer::Draw(const PaintList& list, uint64_t revision, glm::ivec2 targetSize) {
  // Allocated in the second frame, while the game still loads, so that the first panel doesn't wait for it.
  if (std::exchange(hasDrawn_, true)) portraitAtlas_.Allocate();
  if (revision != revision_ || revision == 0) {
    BuildQuads(list);
    revision_ = isIncomplete_ ? 0 : revision;
  }
  Flush(targetSize);
}

void FlatRenderer::DrawUncached(const PaintList& list, glm::ivec2 targetSize) {
  std::vector<Quad> savedQuads = std::exchange(quads_, {});
  std::vector<OpaqueArea> savedAreas = std::exchange(opaqueAreas_, {});
  BuildQuads(list);
  Flush(targetSize);
  quads_ = std::move(savedQuads);
  opaqueAreas_ = std::move(savedAreas);
}

void FlatRenderer::Flush(glm::ivec2 targetSize) {
  if (quads_.empty()) return;
  buffer_.Fill(GL_ARRAY_BUFFER, quads_);
  glViewport(0, 0, targetSize.x, targetSize.y);
  glDisable(GL_CULL_FACE);
  glDisable(GL_SCISSOR_TEST);
  PrepareDepthTest(targetSize);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glActiveTexture(GL_TEXTURE1);
  glBindTexture(GL_TEXTURE_2D, portraitAtlas_.Texture());
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D, maskAtlas_.Texture());
  glBindVertexArray(vertexArray_);
  // Both shaders draw plain boxes alike: small boxes are not worth a change of shaders.
  const auto isPlain = [](const Quad& quad) { return quad.kind == kBox && quad.fillMode == 0; };
  const auto isLarge = [](const Quad& quad) { return quad.place.z * quad.place.w * 4 > kLargeBox; };
  for (size_t batchStart = 0, batchEnd = 0; batchStart < quads_.size(); batchStart = batchEnd) {
    const bool isPlainBatch = !hasGraphicsCard_ && isPlain(quads_[batchStart]);
    const auto isInBatch = [&](const Quad& quad) {
      return hasGraphicsCard_ || (isPlainBatch ? isPlain(quad) : !isPlain(quad) || !isLarge(quad));
    };
    while (batchEnd < quads_.size() && isInBatch(quads_[batchEnd])) ++batchEnd;
    DrawQuads(isPlainBatch ? plainShader_ : shader_, batchStart, batchEnd - batchStart, targetSize);
  }
  glBindVertexArray(0);
  glDepthMask(GL_TRUE);
}

// Each quad is nearer than those before it. In an opaque area, the depth buffer gets a depth just behind the
// area's quad, so that earlier quads are not drawn there.
void FlatRenderer::PrepareDepthTest(glm::ivec2 targetSize) const {
  glDisable(GL_DEPTH_TEST);
  if (opaqueAreas_.empty()) return;
  glDepthMask(GL_TRUE);
  glClear(GL_DEPTH_BUFFER_BIT);
  for (const OpaqueArea& area : opaqueAreas_) SetDepth(area.rect, 1 - (area.quad + 0.5f) / 65536, targetSize);
  glDisable(GL_SCISSOR_TEST);
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LESS);
  glDepthMask(GL_FALSE);
}

void FlatRenderer::DrawQuads(Shader& shader, size_t first, size_t count, glm::ivec2 targetSize) {
  shader.Use();
  shader.Set("masks", 0);
  shader.Set("portraits", 1);
  shader.Set("screen", glm::vec2(targetSize));
  shader.Set("firstQuad", static_cast<int>(first));
  SetAttributes(first);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, count);
}

}  // namespace engine
