// The shaders that draw the 3D world. Colours are given as seen on the screen. Light is computed in nearly
// linear space: colours are squared first, and the square root of the result is shown.
#pragma once

namespace engine::shaders {

// In a figure, every vertex belongs to the joint of its body part, and each joint has a matrix. A rigid mesh,
// such as a wall or a tree, has no joints but a single matrix: there, `joint` is always 0. One long texture
// holds all matrices, three rows each. `loose` is how much the wind moves a vertex. It moves in a circle in
// the mesh's x-y plane. A banner hangs in that plane, so it never moves into the wall behind it.
inline constexpr const char* kMeshInputs = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in uint joint;
layout(location = 3) in vec4 colour;
layout(location = 4) in uint firstJoint;
layout(location = 5) in vec4 tint;
layout(location = 6) in vec4 states;
layout(location = 7) in vec4 glow;
layout(location = 8) in float loose;
uniform samplerBuffer joints;
uniform mat4 toScreen;
uniform float wind;  // distance that the air has moved

void FindJoint(out vec4 x, out vec4 y, out vec4 z) {
  int row = int(firstJoint + joint) * 3;
  x = texelFetch(joints, row);
  y = texelFetch(joints, row + 1);
  z = texelFetch(joints, row + 2);
}

// Lets the wind move loose vertices in circles, beside the wall or pole that holds them and never into it.
// Vertices farther downwind move a little later.
vec3 WorldPosition(vec4 x, vec4 y, vec4 z) {
  float phase = dot(position + vec3(x.w, y.w, z.w), vec3(1)) - wind * 2.5;
  vec4 local = vec4(position + loose * 0.22 * vec3(cos(phase), sin(phase), 0), 1);
  return vec3(dot(x, local), dot(y, local), dot(z, local));
}
)";

// `states`: how much the instance is frozen and poisoned, has lost armor, and flashes. `glow`:
// MeshInstance::rimLight, coloured light along a figure's edges. `colour.a`: 1 for ordinary surfaces; lower
// for those that shine by themselves, and the lower the brighter they shine. The fog (also called haze)
// grows with the distance from `hazeOrigin`, between the two distances in `fogRange`. `lantern` is the
// strength of an extra light around `hazeOrigin`. `shadeColour` is the surface's colour without sunlight,
// `sunColour` its colour with it.
inline constexpr const char* kMeshVertex = R"(
uniform mat4 toShadowMap;
uniform vec3 toSun, sunLight, skyLight, groundLight, eye, hazeOrigin;
uniform vec2 fogRange;
uniform float snow, lantern, clouds;
flat out vec3 shadeColour;
flat out vec3 sunColour;
flat out float opacity;
out vec4 inShadowMap;  // position in the shadow map; w: fraction of haze

// Reduces very bright light, so that bright walls keep their colour.
vec3 ScreenColour(vec3 light) { return sqrt(light * (1.0 + light * 0.12) / (1.0 + light * 0.28)); }

// The fraction of the sunlight that comes through the clouds.
float SunThroughClouds(vec2 point) {
  point.x -= wind;
  float cloud = sin(point.x * 0.085 + sin(point.y * 0.05) * 1.6) * sin(point.y * 0.07 + point.x * 0.031);
  return 1.0 - clouds * smoothstep(0.05, 0.55, cloud);
}

void main() {
  vec4 x, y, z;
  FindJoint(x, y, z);
  vec3 world = WorldPosition(x, y, z);
  vec3 worldNormal = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
  gl_Position = toScreen * vec4(world, 1);

  vec3 surface = colour.rgb * tint.rgb;
  // Snow lies on roofs, walls and trees, but not on figures, whose parts belong to joints, nor on glowing
  // parts.
  float snowCover = joint == 0u ? snow * smoothstep(0.2, 0.6, worldNormal.y) * step(0.15, world.y) : 0.0;
  snowCover *= smoothstep(0.8, 0.9, colour.a);
  surface = mix(surface, vec3(0.93, 0.96, 1.0), snowCover * 0.92);
  float brightness = dot(surface, vec3(0.3, 0.55, 0.15));
  surface = mix(surface, vec3(0.45, 0.78, 1.0) * (0.45 + 0.75 * brightness), states.x * 0.8);
  surface = mix(surface, vec3(0.45, 0.85, 0.22) * (0.35 + 0.8 * brightness), states.y * 0.7);
  surface = mix(surface, vec3(0.85, 0.4, 0.3) * (0.35 + 0.8 * brightness), states.z * 0.6);
  surface *= surface;

  // Surfaces almost parallel to the sunlight get none: the shadow map is not exact enough there.
  float facing = max(dot(worldNormal, toSun), 0.0);
  facing *= smoothstep(0.0, 0.15, facing);
  float hazeDistance = distance(hazeOrigin, world);
  // The lantern lights the ground around the fighters; figures get less of it, as they are bright enough.
  float lanternStrength = max(0.0, 1.0 - hazeDistance / 17.0) * (joint == 0u ? 1.0 : 0.25);
  vec3 softLight = mix(groundLight, skyLight, worldNormal.y * 0.5 + 0.5) + sunLight * lantern * lanternStrength;
  vec3 toEye = normalize(eye - world);
  float rim = 1.0 - max(dot(worldNormal, toEye), 0.0);
  vec3 inSun = surface * sunLight * facing * colour.a * SunThroughClouds(world.xz);
  vec3 inShade = surface * mix(vec3(1.6), softLight, colour.a);
  inShade += glow.rgb * glow.rgb * glow.a * (0.08 + rim * rim);
  inShade = mix(inShade, vec3(1.0), states.w * 0.8);
  shadeColour = ScreenColour(inShade);
  sunColour = ScreenColour(inShade + inSun);
  opacity = tint.a;
  inShadowMap.xyz = (toShadowMap * vec4(world + worldNormal * 0.07, 1)).xyz * 0.5 + 0.5;
  inShadowMap.w = clamp((hazeDistance - fogRange.x) / (fogRange.y - fogRange.x), 0.0, 1.0);
}
)";

// A software driver computes both sides of a branch, so settings that never change are constants.
inline constexpr const char* kSoftShadows = "const bool hasSoftShadows = true;\n";
inline constexpr const char* kHardShadows = "const bool hasSoftShadows = false;\n";
inline constexpr const char* kFading = "const bool mayFade = true;\n";
inline constexpr const char* kOpaque = "const bool mayFade = false;\n";
// While an object fades out, the shadow that it casts stays whole. Below an opacity of 0.3, kShadowVertex
// drops that shadow at once.
inline constexpr const char* kMeshFragment = R"(
uniform sampler2DShadow shadowMap;
uniform float shadowMapPixel;
uniform vec3 haze;
flat in vec3 shadeColour;
flat in vec3 sunColour;
flat in float opacity;
in vec4 inShadowMap;
out vec4 pixelColour;

float Sunlit() {
  if (shadowMapPixel == 0.0 || any(greaterThan(abs(inShadowMap.xyz - 0.5), vec3(0.499)))) return 1.0;
  if (!hasSoftShadows) {
    // The map has one depth per pixel. It is compared with the surface's depth at the middle of that pixel.
    vec3 a = dFdx(inShadowMap.xyz), b = dFdy(inShadowMap.xyz);
    vec2 depthSlope = vec2(a.z * b.y - b.z * a.y, b.z * a.x - a.z * b.x) / (a.x * b.y - a.y * b.x);
    vec2 middle = (floor(inShadowMap.xy / shadowMapPixel) + 0.5) * shadowMapPixel;
    return texture(shadowMap, vec3(middle, inShadowMap.z + dot(depthSlope, middle - inShadowMap.xy)));
  }
  vec2 p = vec2(shadowMapPixel * 0.75, -shadowMapPixel * 0.75);
  float lit = texture(shadowMap, inShadowMap.xyz + vec3(p.xx, 0)) +
              texture(shadowMap, inShadowMap.xyz + vec3(p.xy, 0)) +
              texture(shadowMap, inShadowMap.xyz + vec3(p.yx, 0)) +
              texture(shadowMap, inShadowMap.xyz + vec3(p.yy, 0));
  return lit * 0.25;
}

void main() {
  // Fading objects are drawn with fewer and fewer pixels: they need no sorting, and their shadows stay right.
  if (mayFade && opacity < 0.99) {
    ivec2 pixel = ivec2(gl_FragCoord.xy) & 3;
    int differing = pixel.x ^ pixel.y;  // spreads the remaining pixels evenly, without stripes
    int order = (differing & 1) * 8 + (pixel.y & 1) * 4 + (differing & 2) + (pixel.y >> 1);
    if (opacity <= float(order) / 16.0) discard;
  }
  pixelColour =
      vec4(mix(mix(shadeColour, sunColour, Sunlit()), haze, inShadowMap.w * inShadowMap.w * 0.9), 1);
}
)";

inline constexpr const char* kShadowVertex = R"(
void main() {
  vec4 x, y, z;
  FindJoint(x, y, z);
  gl_Position = toScreen * vec4(WorldPosition(x, y, z), 1);
  if (tint.a < 0.3 || colour.a < 0.1) gl_Position = vec4(2, 2, 2, 1);  // faded out, or glowing
}
)";
inline constexpr const char* kShadowFragment = "void main() {}";

// Draws a figure in the outline's colour, moved on the screen by `shift` and behind the figure itself by
// `back`, so that only a rim of it is visible. A lower alpha makes the rim thinner.
inline constexpr const char* kOutlineVertex = R"(
uniform vec2 shift;
uniform float back;
flat out vec4 line;
void main() {
  vec4 x, y, z;
  FindJoint(x, y, z);
  gl_Position = toScreen * vec4(WorldPosition(x, y, z), 1);
  gl_Position.xy += shift * tint.a * gl_Position.w;
  gl_Position.z += back / gl_Position.w;
  line = tint;
}
)";
inline constexpr const char* kOutlineFragment = R"(
flat in vec4 line;
out vec4 pixelColour;
void main() { pixelColour = vec4(line.rgb, 1); }
)";

inline constexpr const char* kSkyVertex = R"(
uniform mat4 toWorld;
out vec3 viewDirection;
void main() {
  vec2 corner = vec2(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1);
  vec4 nearPoint = toWorld * vec4(corner, -1, 1), farPoint = toWorld * vec4(corner, 1, 1);
  viewDirection = farPoint.xyz / farPoint.w - nearPoint.xyz / nearPoint.w;
  gl_Position = vec4(corner, 0.99999, 1);
}
)";
inline constexpr const char* kSkyFragment = R"(
uniform vec3 skyTop, horizon, toSun;
in vec3 viewDirection;
out vec4 pixelColour;
void main() {
  vec3 direction = normalize(viewDirection);
  vec3 sky = mix(horizon, skyTop, smoothstep(-0.02, 0.45, direction.y));
  float sunCloseness = max(dot(direction, toSun), 0.0);
  sky += vec3(1.0, 0.9, 0.7) * (0.15 * pow(sunCloseness, 8.0) + smoothstep(0.9985, 0.999, sunCloseness));
  pixelColour = vec4(sky, 1);
}
)";

inline constexpr const char* kRibbonVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 colour;
uniform mat4 toScreen;
out vec4 paint;
void main() {
  gl_Position = toScreen * vec4(position, 1);
  paint = colour;
}
)";
inline constexpr const char* kRibbonFragment = R"(
in vec4 paint;
out vec4 pixelColour;
void main() { pixelColour = vec4(paint.rgb * paint.a, paint.a * 0.7); }
)";

// `kind`: the particle's ParticleShape, and 1 if it adds light instead of covering.
inline constexpr const char* kParticleVertex = R"(
layout(location = 0) in vec4 centreAndSize;
layout(location = 1) in vec3 stretch;
layout(location = 2) in vec4 colour;
layout(location = 3) in uvec2 kind;
uniform mat4 toScreen;
uniform vec3 right, up, ahead, eye;
flat out vec4 paint;
flat out uint shape;
flat out float covers;
out float sunk;  // how deep in the ground; invisible from 1 on
out vec2 point;
void main() {
  point = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0;
  vec3 along = right, across = up;
  vec2 screenStretch = vec2(dot(stretch, right), dot(stretch, up));
  float stretchLength = length(screenStretch);
  if (stretchLength > 0.001) {
    along = (right * screenStretch.x + up * screenStretch.y) / stretchLength;
    across = (up * screenStretch.x - right * screenStretch.y) / stretchLength;
  }
  bool isOnGround = kind.x == 7u;
  if (isOnGround) along = vec3(1, 0, 0), across = vec3(0, 0, 1);
  vec3 world = centreAndSize.xyz + along * point.x * (centreAndSize.w + stretchLength) +
               across * point.y * centreAndSize.w;
  gl_Position = toScreen * vec4(world, 1);
  covers = kind.y == 1u ? 0.0 : 1.0;
  // Moves the particle's depth towards the camera, so that the ground doesn't cut a puff of dust in half: by
  // its radius, or until its lower edge is above the ground. The limit keeps units in front of a large cloud
  // visible; the part of the cloud that is still in the ground fades out.
  vec3 edge = centreAndSize.xyz - up * centreAndSize.w;
  float slope = max(normalize(eye - edge).y, 0.1), groundShift = -edge.y / slope;
  float maxShift = covers == 0.0 ? distance(eye, centreAndSize.xyz) * 0.9 : 8.0;
  float shift = isOnGround ? 0.3 : max(centreAndSize.w, min(groundShift, maxShift));
  sunk = covers * -world.y / (shift * slope);
  vec4 front = toScreen * vec4((isOnGround ? world : centreAndSize.xyz) - ahead * shift, 1);
  gl_Position.z = front.z / front.w * gl_Position.w;
  paint = colour;
  shape = kind.x;
}
)";
// Shapes in the order of ParticleShape: a soft spot, a hard disc, a ring, a four-pointed star, a shard, a
// puff, a tongue of fire, a ring that lies on the ground, and a cut stone with its facets.
inline constexpr const char* kParticleFragment = R"(
flat in vec4 paint;
flat in uint shape;
flat in float covers;
in float sunk;
in vec2 point;
out vec4 pixelColour;
void main() {
  float r = length(point), a = 0.0, brightening = 0.0;
  if (shape == 0u) a = pow(max(1.0 - r, 0.0), 1.6);
  else if (shape == 1u) a = 1.0 - smoothstep(0.85, 1.0, r);
  else if (shape == 2u || shape == 7u) a = (1.0 - smoothstep(0.9, 1.0, r)) * smoothstep(0.62, 0.86, r);
  else if (shape == 3u) a = smoothstep(0.0, 0.12, 0.24 - abs(point.x * point.y) * 6.0 - r * 0.24);
  else if (shape == 4u) a = abs(point.x) + abs(point.y) < 1.0 ? 1.0 : 0.0;
  else if (shape == 6u) {
    float halfWidth = 0.6 * sqrt(max(1.0 + point.x, 0.0)) * max(1.0 - point.x, 0.0) + 0.001;
    float offsetFraction = abs(point.y + 0.15 * sin(point.x * 4.0)) / halfWidth;
    a = 1.0 - smoothstep(0.75, 1.0, offsetFraction);
    brightening = max(0.0, 1.0 - offsetFraction) * (1.0 - 0.5 * point.x);
  } else if (shape == 8u) {
    float rim = max(abs(point.x) * 1.25 + abs(point.y) * 0.8, abs(point.y) * 1.05);
    a = rim < 1.0 ? 1.0 : 0.0;
    brightening = rim > 0.84 ? -1.0 : (point.x < 0.0 ? 0.6 : -0.2) + (point.y > 0.15 ? 0.4 : -0.3);
  }
  else a = 1.0 - smoothstep(0.7, 1.0, r + 0.12 * sin(atan(point.y, point.x) * 5.0));
  a *= paint.a * (1.0 - smoothstep(0.3, 1.0, sunk));
  if (a < 0.004) discard;
  pixelColour = vec4(mix(paint.rgb, sqrt(paint.rgb), brightening) * a, a * covers);
}
)";

inline constexpr const char* kSmoothVertex = R"(
void main() { gl_Position = vec4(gl_VertexID == 1 ? 3 : -1, gl_VertexID == 2 ? 3 : -1, 0, 1); }
)";
// Smooths the steps of slanted edges: blurs along the edge, farther where it is almost horizontal or
// vertical, as its steps are long there.
inline constexpr const char* kSmoothFragment = R"(
uniform sampler2D picture;
out vec4 pixelColour;

vec3 ColourOf(ivec2 pixel) { return texelFetch(picture, pixel, 0).rgb; }
float BrightnessOf(vec3 colour) { return dot(colour, vec3(0.3, 0.55, 0.15)); }

void main() {
  const ivec2 x = ivec2(1, 0), y = ivec2(0, 1);
  ivec2 pixel = clamp(ivec2(gl_FragCoord.xy), ivec2(2), textureSize(picture, 0) - 3);
  vec3 centre = ColourOf(pixel), left = ColourOf(pixel - x), right = ColourOf(pixel + x);
  vec3 below = ColourOf(pixel - y), above = ColourOf(pixel + y);
  float c = BrightnessOf(centre), l = BrightnessOf(left), r = BrightnessOf(right);
  float b = BrightnessOf(below), a = BrightnessOf(above);
  float al = BrightnessOf(ColourOf(pixel + y - x)), ar = BrightnessOf(ColourOf(pixel + y + x));
  float bl = BrightnessOf(ColourOf(pixel - y - x)), br = BrightnessOf(ColourOf(pixel - y + x));
  float horizontalEdge = abs(al + bl - 2.0 * l) + 2.0 * abs(a + b - 2.0 * c) + abs(ar + br - 2.0 * r);
  float verticalEdge = abs(al + ar - 2.0 * a) + 2.0 * abs(l + r - 2.0 * c) + abs(bl + br - 2.0 * b);
  bool isHorizontal = horizontalEdge > verticalEdge;
  ivec2 along = isHorizontal ? x : y;
  vec3 neighbours = isHorizontal ? left + right : below + above;
  vec3 farNeighbours = ColourOf(pixel + 2 * along) + ColourOf(pixel - 2 * along);
  pixelColour = vec4(centre + (neighbours - 2.0 * centre) * min(max(horizontalEdge, verticalEdge), 0.25) +
                         (farNeighbours - 2.0 * centre) * min(abs(horizontalEdge - verticalEdge), 0.2), 1);
}
)";

}  // namespace engine::shaders
