// The shaders that draw the interface. Everything is a rectangle, which may be rounded, tinted, clipped and
// rotated. In `shape` and `edge`, `corner` is the radius of the rounded corners, and `border` is a width. The
// depth of each rectangle is nearer than that of the earlier ones, see FlatRenderer::PrepareDepthTest.
#pragma once

namespace engine::shaders {

inline constexpr const char* kFlatVertex = R"(
layout(location = 0) in vec4 box;     // middle and half size
layout(location = 1) in vec4 shape;   // corner, border, blur, angle
layout(location = 2) in vec4 source;  // corners in the texture
layout(location = 3) in vec4 clip;    // corners on the screen
layout(location = 4) in vec4 top;     // colours
layout(location = 5) in vec4 bottom;
layout(location = 6) in vec4 border;
layout(location = 7) in float fill;
layout(location = 8) in uvec2 modes;  // FillMode, FlatRenderer::Kind
uniform vec2 screen;
uniform int firstQuad;
out vec2 fromMiddle;  // in pixels
out vec2 pixel;       // on the screen
out vec2 texturePoint;
out vec4 tint;
flat out vec2 halfSize;
flat out vec3 edge;  // corner, border, blur
flat out vec4 limits;
flat out vec4 borderTint;
flat out float fillFraction;
flat out uvec2 boxModes;
void main() {
  vec2 side = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
  float margin = modes.y == 0u ? shape.z + 1.0 : 0.0;
  fromMiddle = side * (box.zw + margin);
  float c = cos(shape.w), s = sin(shape.w);
  pixel = box.xy + vec2(fromMiddle.x * c - fromMiddle.y * s, fromMiddle.x * s + fromMiddle.y * c);
  vec2 positionInBox = side * 0.5 + 0.5;
  texturePoint = mix(source.xy, source.zw, positionInBox);
  tint = mix(top, bottom, positionInBox.y);
  halfSize = box.zw;
  edge = shape.xyz;
  limits = clip;
  borderTint = border;
  fillFraction = fill;
  boxModes = modes;
  float depth = 1.0 - float(firstQuad + gl_InstanceID + 1) / 65536.0;
  gl_Position = vec4(pixel / screen * vec2(2, -2) + vec2(-1, 1), depth * 2.0 - 1.0, 1);
}
)";

// A software driver computes both sides of a branch. So there is a simpler shader for plain boxes, which have
// FillMode::Whole and no picture.
inline constexpr const char* kAnyQuadDeclaration = "const bool isPlain = false;\n";
inline constexpr const char* kPlainBoxDeclaration = "const bool isPlain = true;\n";
// In `boxModes`, x is a FillMode (0 Whole, 1 Rightwards, 2 Clockwise), and y a FlatRenderer::Kind
// (0 kBox, 1 kMask, 2 kPortrait, 3 kSilhouette).
inline constexpr const char* kFlatFragment = R"(
uniform sampler2D masks, portraits;
in vec2 fromMiddle;
in vec2 pixel;
in vec2 texturePoint;
in vec4 tint;
flat in vec2 halfSize;
flat in vec3 edge;
flat in vec4 limits;
flat in vec4 borderTint;
flat in float fillFraction;
flat in uvec2 boxModes;
out vec4 result;

float DistanceOutside(float cornerRadius) {
  vec2 d = abs(fromMiddle) - halfSize + cornerRadius;
  return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - cornerRadius;
}

bool IsCut() {
  vec2 positionInBox = fromMiddle / halfSize * 0.5 + 0.5;
  if (boxModes.x == 1u) return positionInBox.x > fillFraction;
  if (boxModes.x == 2u) return atan(-fromMiddle.x, fromMiddle.y) / 6.2831853 + 0.5 > fillFraction;
  return false;
}

void main() {
  if (any(lessThan(pixel, limits.xy)) || any(greaterThan(pixel, limits.zw)) ||
      (!isPlain && boxModes.x != 0u && IsCut())) discard;
  if (!isPlain && boxModes.y == 1u) {
    float coverage = texture(masks, texturePoint).r * tint.a;
    result = vec4(tint.rgb * coverage, coverage);
    return;
  }
  float outside = DistanceOutside(edge.x);
  float coverage = edge.z > 0.0 ? 1.0 - smoothstep(-edge.z, edge.z, outside) : clamp(0.5 - outside, 0.0, 1.0);
  vec4 paint = tint;
  if (!isPlain && boxModes.y >= 2u) {
    vec4 picture = texture(portraits, texturePoint);
    result = boxModes.y == 2u ? vec4(picture.rgb * tint.rgb, picture.a) * tint.a * coverage
                        : vec4(tint.rgb, 1) * picture.a * tint.a * coverage;
    return;
  }
  if (edge.y > 0.0) paint = mix(paint, borderTint, clamp(outside + edge.y + 0.5, 0.0, 1.0));
  coverage *= paint.a;
  result = vec4(paint.rgb * coverage, coverage);
}
)";

}  // namespace engine::shaders
