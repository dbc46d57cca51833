// Draws the interface over the world: boxes, icons, portraits and letters.
#pragma once

#include "engine/look/Paint.h"
#include "engine/look/Portrait.h"
#include "engine/render/Atlas.h"
#include "engine/render/Fonts.h"
#include "engine/render/Icons.h"
#include "engine/render/SceneRenderer.h"

namespace engine {

class FlatRenderer {
 public:
  // `scene` draws the portraits. `hasGraphicsCard`: a graphics card draws everything in one go; a software
  // driver is faster with a simpler shader for plain boxes.
  FlatRenderer(const Fonts& fonts, const Icons& icons, SceneRenderer& scene, bool hasGraphicsCard);
  ~FlatRenderer();

  // If `revision` is the same as in the last call, the last list is drawn again and `list` is not read,
  // unless some of its pictures were missing.
  void Draw(const PaintList& list, uint64_t revision, glm::ivec2 targetSize);
  // Whether portraits or camera views may still be missing. Only a few portraits are drawn in each frame, so
  // that a long list opens at once.
  bool IsIncomplete() const { return isIncomplete_; }
  // Draws what a camera sees into a small picture. Images with the name of `picture` then show it.
  void StoreCameraView(const Picture& picture, const DrawList& drawList);
  // For lists that change every frame, such as texts in the world. Doesn't replace the list stored by `Draw`.
  void DrawUncached(const PaintList& list, glm::ivec2 targetSize);

 private:
  // What a quad shows. kMask: a letter or an icon.
  enum Kind : uint32_t { kBox, kMask, kPortrait, kSilhouette };

  struct Quad {
    glm::vec4 place;      // middle and half size
    glm::vec4 shape;      // corner radius, border width, blur, rotation in radians
    glm::vec4 source{0};  // corners in the atlas
    glm::vec4 clip;       // corners on the screen
    Colour top, bottom, border;
    float fill = 1;  // the fraction that is shown; below 1 in progress bars
    uint32_t fillMode = 0, kind = kBox;
  };
  struct StoredPicture {
    glm::vec4 source{0};
    // `offset`: a letter's distance from the pen, or the position of a portrait or camera view in the atlas.
    glm::ivec2 size{0}, offset{0};
  };

  // An opaque area that hides the quads drawn before it.
  struct OpaqueArea {
    PaintRect rect;
    size_t quad;  // index of the quad with this area
  };

  void BuildQuads(const PaintList& list);
  void AddAll(const PaintList& list);
  void AddBox(const PaintBox& box, const PaintRect& clip);
  void AddText(const PaintText& text, const PaintRect& clip);
  void AddIconPlaceholder(const PaintBox& box, const PaintRect& clip);
  // A result without a size: the picture is missing or empty, isn't drawn yet, or didn't fit into the atlas.
  const StoredPicture& FindLetter(char32_t letter, int pixels, bool bold, int outline);
  const StoredPicture& FindIcon(const Picture& picture, int pixels);
  const StoredPicture& FindPortrait(const Picture& picture, const Portrait::Declaration& declaration);
  void DrawPicture(const DrawList& drawList, glm::ivec2 size, StoredPicture& storedPicture);
  bool ClearFullAtlases();
  glm::vec4 AtlasCorners(const Atlas& atlas, glm::ivec2 position, glm::ivec2 size) const;
  void Flush(glm::ivec2 targetSize);
  void DrawQuads(Shader& shader, size_t first, size_t count, glm::ivec2 targetSize);
  void PrepareDepthTest(glm::ivec2 targetSize) const;
  void SetAttributes(size_t firstQuad) const;

  const Fonts& fonts_;
  const Icons& icons_;
  SceneRenderer& scene_;
  Shader shader_, plainShader_;
  bool hasGraphicsCard_;
  Atlas maskAtlas_, portraitAtlas_;  // maskAtlas_: letters and icons
  StreamBuffer buffer_;
  GLuint vertexArray_ = 0;
  std::vector<Quad> quads_;
  std::vector<OpaqueArea> opaqueAreas_;
  uint64_t revision_ = 0;
  bool hasDrawn_ = false, isIncomplete_ = false, hasWarned_ = false;
  std::chrono::steady_clock::duration portraitTime_{0};  // spent on the portraits of this frame
  std::unordered_map<uint64_t, StoredPicture> letters_, storedIcons_;
  std::unordered_map<uint16_t, StoredPicture> portraitsAndCameraViews_;
  std::unordered_map<uint16_t, bool> missingIcons_;
  DrawList portraitScene_;
};

}  // namespace engine
