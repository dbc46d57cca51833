#include "content/valley/Ways.h"

#include "content/valley/Terrain.h"

namespace content {

using namespace engine;

glm::vec2 TurnedLeft(glm::vec2 direction) { return glm::normalize(glm::vec2(-direction.y, direction.x)); }

namespace {

// Where a road fades out, patches of bare earth lie around its end; those farther on are smaller.
Shape Patches(std::span<const glm::vec2> path, float width, float lift, int seed, float fadeLength) {
  const glm::vec2 end = path.back(), direction = glm::normalize(end - path[path.size() - 2]);
  Shape patches;
  for (int i = 0; i < static_cast<int>(fadeLength * width * 0.45f); ++i) {
    const int patchSeed = seed + 7 * i;
    const float distanceFraction = SeededRandom(patchSeed), sideFactor = SeededRandom(patchSeed + 1) - 0.5f;
    const glm::vec2 position = end + direction * fadeLength * (distanceFraction * 0.7f - 0.45f) +
                               TurnedLeft(direction) * sideFactor * width * 1.15f;
    patches += Cylinder(width * (0.05f + 0.1f * (1 - distanceFraction) * SeededRandom(patchSeed + 2)), lift,
                        5 + i % 3)
                   .Scale({1 + SeededRandom(patchSeed + 3), 1, 1})
                   .Turn({0, 360 * SeededRandom(patchSeed + 4), 0})
                   .Move({position.x, 0, position.y});
  }
  return patches;
}

}  // namespace

Shape RaggedBand(std::span<const glm::vec2> path, float width, float raggedness, float lift, int seed,
                 float fadeLength) {
  Shape band;
  std::array<glm::vec3, 2> previousEdge;
  for (size_t i = 0; i < path.size(); ++i) {
    const glm::vec2 direction = path[std::min(i + 1, path.size() - 1)] - path[i == 0 ? 0 : i - 1];
    const glm::vec2 sideways = TurnedLeft(direction);
    const float distanceToEnd = glm::distance(path[i], path.back());
    const float widthFactor = distanceToEnd < fadeLength ? std::sqrt(distanceToEnd / fadeLength) : 1;
    std::array<glm::vec3, 2> edge;
    for (int k = 0; k < 2; ++k) {
      const float offset =
          widthFactor * (width / 2 + (SeededRandom(seed + static_cast<int>(i) * 2 + k) - 0.5f) * raggedness);
      const glm::vec2 position = path[i] + sideways * (k ? -offset : offset);
      edge[k] = {position.x, lift, position.y};
    }
    if (i > 0) band.AddQuad(previousEdge[0], edge[0], edge[1], previousEdge[1]);
    previousEdge = edge;
  }
  if (fadeLength > 0) band += Patches(path, width, lift, seed, fadeLength);
  return band;
}

Shape Road(std::span<const glm::vec2> path, float width, Colour colour, int seed, float fadeLength) {
  Shape road = RaggedBand(path, width + 1.3f, 1.3f, 0.02f, seed, fadeLength)
                   .Paint(colour.Mix(Colour(0x9c8c5e), 0.5f)) +
               RaggedBand(path, width, 0.8f, 0.04f, seed + 500, fadeLength * 1.2f)
                   .Paint(colour)
                   .VaryBrightness(0.035f);
  for (float sideFactor : {-0.21f, 0.21f}) {
    std::vector<glm::vec2> wheelTrack;
    for (const glm::vec2& point : path)
      if (fadeLength == 0 || glm::distance(point, path.back()) > fadeLength * 0.6f)
        wheelTrack.push_back(point + glm::vec2(width * sideFactor, 0));
    road += RaggedBand(wheelTrack, width * 0.09f, 0.2f, 0.055f, seed + 900, fadeLength * 0.5f)
                .Paint(colour.Darker(0.13f));
  }
  return road;
}

}  // namespace content
