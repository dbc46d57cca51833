// The shaders that draw the interface. Everything is a rectangle, which may be rounded, tinted, clipped and
// turned.
#pragma once

namespace engine::shaders {

inline constexpr const char* kFlatVertex = R"(
layout(location = 0) in vec4 place;
layout(location = 1) in vec4 shape;
layout(location = 2) in vec4 source;
layout(location = 3) in vec4 clip;
layout(location = 4) in vec4 top;
layout(location = 5) in vec4 bottom;
layout(location = 6) in vec4 border;
layout(location = 7) in float fill;
layout(location = 8) in uvec2 ways;
uniform vec2 screen;
uniform int firstQuad;
out vec2 at;       // from the middle, in pixels
out vec2 pixel;    // on the screen
out vec2 inSource;
out vec4 tint;
flat out vec2 halfSize;
flat out vec3 edge;  // corner, border, blur
flat out vec4 limits;
flat out vec4 borderTint;
flat out float share;
flat out uvec2 kind;
void main() {
  vec2 side = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
  float margin = ways.y == 0u ? shape.z + 1.0 : 0.0;
  at = side * (place.zw + margin);
  float c = cos(shape.w), s = sin(shape.w);
  pixel = place.xy + vec2(at.x * c - at.y * s, at.x * s + at.y * c);
  vec2 way = side * 0.5 + 0.5;
  inSource = mix(source.xy, source.zw, way);
  tint = mix(top, bottom, way.y);
  halfSize = place.zw;
  edge = shape.xyz;
  limits = clip;
  borderTint = border;
  share = fill;
  kind = ways;
  float depth = 1.0 - float(firstQuad + gl_InstanceID + 1) / 65536.0;
  gl_Position = vec4(pixel / screen * vec2(2, -2) + vec2(-1, 1), depth * 2.0 - 1.0, 1);
}
)";

// A software driver computes both sides of a branch: plain boxes have a shader of their own.
inline constexpr const char* kAllQuads = "const bool isPlain = false;\n";
inline constexpr const char* kPlainBoxes = "const bool isPlain = true;\n";
inline constexpr const char* kFlatFragment = R"(
uniform sampler2D masks, portraits;
in vec2 at;
in vec2 pixel;
in vec2 inSource;
in vec4 tint;
flat in vec2 halfSize;
flat in vec3 edge;
flat in vec4 limits;
flat in vec4 borderTint;
flat in float share;
flat in uvec2 kind;
out vec4 seen;

float Outside(float corner) {
  vec2 d = abs(at) - halfSize + corner;
  return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - corner;
}

bool IsCut() {
  vec2 way = at / halfSize * 0.5 + 0.5;
  if (kind.x == 1u) return way.x > share;
  if (kind.x == 2u) return atan(-at.x, at.y) / 6.2831853 + 0.5 > share;
  return false;
}

void main() {
  if (any(lessThan(pixel, limits.xy)) || any(greaterThan(pixel, limits.zw)) ||
      (!isPlain && kind.x != 0u && IsCut())) discard;
  if (!isPlain && kind.y == 1u) {
    float cover = texture(masks, inSource).r * tint.a;
    seen = vec4(tint.rgb * cover, cover);
    return;
  }
  float outside = Outside(edge.x);
  float cover = edge.z > 0.0 ? 1.0 - smoothstep(-edge.z, edge.z, outside) : clamp(0.5 - outside, 0.0, 1.0);
  vec4 paint = tint;
  if (!isPlain && kind.y >= 2u) {
    vec4 picture = texture(portraits, inSource);
    seen = kind.y == 2u ? vec4(picture.rgb * tint.rgb, picture.a) * tint.a * cover
                        : vec4(tint.rgb, 1) * picture.a * tint.a * cover;
    return;
  }
  if (edge.y > 0.0) paint = mix(paint, borderTint, clamp(outside + edge.y + 0.5, 0.0, 1.0));
  cover *= paint.a;
  seen = vec4(paint.rgb * cover, cover);
}
)";

}  // namespace engine::shaders
