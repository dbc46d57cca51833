#include "engine/look/Pose.h"

namespace engine {
namespace {

using enum Joint;

// The legs swing by `stride` degrees. The figures have short legs and large heads, so they waddle.
std::vector<PoseTrack> WalkTracks(float stride, float chestPitch) {
  constexpr float kRollAngle = 6;
  return {
      {Hips, {{0}, {0.25f, {0, 0, kRollAngle}}, {0.5f}, {0.75f, {0, 0, -kRollAngle}}, {1}}},
      {Head, {{0}, {0.25f, {-3, 0, -kRollAngle}}, {0.5f}, {0.75f, {-3, 0, kRollAngle}}, {1}}},
      {Chest, {{0, {chestPitch, 7, 0}}, {0.5f, {chestPitch, -7, 0}}, {1, {chestPitch, 7, 0}}}},
      {LegL, {{0, {-stride, 0, 0}}, {0.5f, {stride, 0, 0}}, {1, {-stride, 0, 0}}}},
      {LegR, {{0, {stride, 0, 0}}, {0.5f, {-stride, 0, 0}}, {1, {stride, 0, 0}}}},
      {Cape, {{0, {18, 0, 4}}, {0.5f, {26, 0, -4}}, {1, {18, 0, 4}}}},
      {Tail, {{0, {0, 14, 0}}, {0.5f, {0, -14, 0}}, {1, {0, 14, 0}}}},
  };
}

// The figure breathes twice, looks to either side, and shifts its weight from one leg to the other.
std::vector<PoseTrack> BreathTracks() {
  return {
      {Hips, {{0, {0, 0, 2}}, {0.4f, {0, 0, 2}}, {0.5f, {0, 0, -2}}, {0.9f, {0, 0, -2}}, {1, {0, 0, 2}}}},
      {Chest, {{0}, {0.25f, {4, 0, 0}, {0, 0.025f, 0}}, {0.5f}, {0.75f, {4, 0, 0}, {0, 0.025f, 0}}, {1}}},
      {Head,
       {{0},
        {0.12f, {0, -24, 0}},
        {0.3f, {0, -24, 0}},
        {0.42f, {-2, 20, 4}},
        {0.6f, {-2, 20, 4}},
        {0.75f},
        {1}}},
      {Cape, {{0, {5, 0, 0}}, {0.5f, {9, 0, 0}}, {1, {5, 0, 0}}}},
      {Tail, {{0, {0, 10, 0}}, {0.5f, {0, -10, 0}}, {1, {0, 10, 0}}}},
      {WingL, {{0, {0, -8, 0}}, {0.5f, {0, -30, -4}}, {1, {0, -8, 0}}}},
      {WingR, {{0, {0, 8, 0}}, {0.5f, {0, 30, 4}}, {1, {0, 8, 0}}}},
  };
}

std::vector<PoseTrack> TrotTracks(float stride) {
  const float hindStride = stride * 0.9f;
  return {
      {Beast, {{0}, {0.25f, {3, 0, 0}}, {0.5f}, {0.75f, {-3, 0, 0}}, {1}}},
      {BeastHead, {{0, {4, 0, 0}}, {0.5f, {-6, 0, 0}}, {1, {4, 0, 0}}}},
      {BeastLegFL, {{0, {-stride, 0, 0}}, {0.5f, {stride, 0, 0}}, {1, {-stride, 0, 0}}}},
      {BeastLegFR, {{0, {stride, 0, 0}}, {0.5f, {-stride, 0, 0}}, {1, {stride, 0, 0}}}},
      {BeastLegBL, {{0, {hindStride, 0, 0}}, {0.5f, {-hindStride, 0, 0}}, {1, {hindStride, 0, 0}}}},
      {BeastLegBR, {{0, {-hindStride, 0, 0}}, {0.5f, {hindStride, 0, 0}}, {1, {-hindStride, 0, 0}}}},
      {Tail, {{0, {-20, 14, 0}}, {0.5f, {-20, -14, 0}}, {1, {-20, 14, 0}}}},
  };
}

// `back`: how many degrees the wings are swept back.
std::vector<PoseTrack> WingBeatTracks(float amplitude, float rise, float back) {
  return {
      {Hips,
       {{0, {10, 0, 0}, {0, rise, 0}}, {0.5f, {10, 0, 0}, {0, -rise, 0}}, {1, {10, 0, 0}, {0, rise, 0}}}},
      {WingL,
       {{0, {0, -back, -amplitude}}, {0.45f, {0, -back, amplitude * 0.7f}}, {1, {0, -back, -amplitude}}}},
      {WingR, {{0, {0, back, amplitude}}, {0.45f, {0, back, -amplitude * 0.7f}}, {1, {0, back, amplitude}}}},
      {LegL, {{0, {22, 0, 0}}, {0.5f, {32, 0, 0}}, {1, {22, 0, 0}}}},
      {LegR, {{0, {28, 0, 0}}, {0.5f, {18, 0, 0}}, {1, {28, 0, 0}}}},
      {Tail, {{0, {10, 8, 0}}, {0.5f, {-6, -8, 0}}, {1, {10, 8, 0}}}},
  };
}

std::vector<PoseTrack> operator+(std::vector<PoseTrack> a, const std::vector<PoseTrack>& b) {
  // If both lists move the same joint, the track of `b` counts.
  for (const PoseTrack& track : b) {
    std::erase_if(a, [&](const PoseTrack& other) { return other.joint == track.joint; });
    a.push_back(track);
  }
  return a;
}

// How the arms hold the weapon while the figure doesn't attack, by AnimationSet.
const std::vector<PoseTrack> kWeaponHold[] = {
    /* Sword  */ {{ArmR, {{0, {-28, 0, 12}}}},
                  {HandR, {{0, {52, 0, 0}}}},
                  {ArmL, {{0, {-34, 0, -12}}}},
                  {HandL, {{0, {34, 0, 0}}}}},
    /* Spear  */
    {{ArmR, {{0, {-38, 0, 14}}}},
     {HandR, {{0, {40, 0, -14}}}},
     {ArmL, {{0, {-40, 0, -10}}}},
     {HandL, {{0, {40, 0, 0}}}}},
    /* Bow    */ {{ArmL, {{0, {-42, 0, -10}}}}, {HandL, {{0, {42, -65, 0}}}}, {ArmR, {{0, {-14, 0, 12}}}}},
    /* Gun    */ {{ArmR, {{0, {-40, 0, 6}}}}, {HandR, {{0, {110, 0, -20}}}}, {ArmL, {{0, {-62, 40, 0}}}}},
    /* Staff  */ {{ArmR, {{0, {-42, 0, 14}}}}, {HandR, {{0, {42, 0, -14}}}}, {ArmL, {{0, {-12, 0, -12}}}}},
    /* Heavy  */ {{ArmR, {{0, {-22, 0, 22}}}}, {HandR, {{0, {80, 0, 0}}}}, {ArmL, {{0, {-16, 0, -22}}}}},
    /* Claws  */ {{ArmR, {{0, {-48, 0, 20}}}}, {ArmL, {{0, {-48, 0, -20}}}}},
    /* Rider  */
    {{ArmR, {{0, {-36, 0, 14}}}},
     {HandR, {{0, {48, 0, 0}}}},
     {ArmL, {{0, {-44, 0, -8}}}},
     {HandL, {{0, {44, 0, 0}}}},
     {LegL, {{0, {-30, 0, -34}}}},
     {LegR, {{0, {-30, 0, 34}}}}},
    /* Beast  */ {},
    /* Flyer  */ {{ArmR, {{0, {-30, 0, 18}}}}, {HandR, {{0, {40, 0, 0}}}}, {ArmL, {{0, {-30, 0, -18}}}}},
};

// The attacks by AnimationSet: the figure swings back, hits at about 45 % of the clip, and recovers.
const std::vector<PoseTrack> kAttack[] = {
    /* Sword */
    {{ArmR,
      {{0, {-28, 0, 12}},
       {0.3f, {-165, 0, 25}},
       {0.45f, {-55, 0, -18}},
       {0.62f, {-40, 0, -22}},
       {1, {-28, 0, 12}}}},
     {HandR,
      {{0, {52, 0, 0}}, {0.3f, {10, 0, 0}}, {0.45f, {75, 0, 0}}, {0.62f, {80, 0, 0}}, {1, {52, 0, 0}}}},
     {Chest, {{0}, {0.3f, {-8, 28, 0}}, {0.45f, {16, -26, 0}}, {0.62f, {14, -24, 0}}, {1}}},
     {Hips, {{0}, {0.45f, {}, {0, -0.04f, 0.12f}}, {0.62f, {}, {0, -0.04f, 0.1f}}, {1}}},
     {LegR, {{0}, {0.45f, {24, 0, 0}}, {0.62f, {24, 0, 0}}, {1}}},
     {LegL, {{0}, {0.45f, {-24, 0, 0}}, {0.62f, {-24, 0, 0}}, {1}}}},
    /* Spear */
    {{ArmR,
      {{0, {-38, 0, 14}}, {0.3f, {10, 0, 16}}, {0.45f, {-88, 0, 0}}, {0.6f, {-84, 0, 0}}, {1, {-38, 0, 14}}}},
     {HandR,
      {{0, {40, 0, -14}}, {0.3f, {76, 0, -6}}, {0.45f, {176, 0, 0}}, {0.6f, {172, 0, 0}}, {1, {40, 0, -14}}}},
     {Chest, {{0}, {0.3f, {0, 30, 0}}, {0.45f, {14, -24, 0}}, {0.6f, {12, -22, 0}}, {1}}},
     {Hips,
      {{0},
       {0.3f, {}, {0, -0.03f, -0.08f}},
       {0.45f, {}, {0, -0.05f, 0.2f}},
       {0.6f, {}, {0, -0.05f, 0.18f}},
       {1}}},
     {LegR, {{0}, {0.45f, {30, 0, 0}}, {0.6f, {30, 0, 0}}, {1}}},
     {LegL, {{0}, {0.45f, {-30, 0, 0}}, {0.6f, {-30, 0, 0}}, {1}}}},
    /* Bow */
    {{ArmL, {{0, {-42, 0, -10}}, {0.2f, {-90, 0, 0}}, {0.6f, {-90, 0, 0}}, {1, {-42, 0, -10}}}},
     {HandL, {{0, {42, -65, 0}}, {0.2f, {90, 0, 0}}, {0.6f, {90, 0, 0}}, {1, {42, -65, 0}}}},
     {ArmR,
      {{0, {-14, 0, 12}},
       {0.16f, {-84, -20, 0}},
       {0.42f, {-76, 62, 0}},
       {0.48f, {-70, 95, 0}},
       {0.7f, {-60, 80, 0}},
       {1, {-14, 0, 12}}}},
     {Chest, {{0}, {0.2f, {0, 38, 0}}, {0.6f, {-3, 38, 0}}, {1}}},
     {Head, {{0}, {0.2f, {0, -34, 0}}, {0.6f, {0, -34, 0}}, {1}}}},
    /* Gun: raises, fires, recoils */
    {{ArmR,
      {{0, {-40, 0, 6}},
       {0.25f, {-82, 0, 0}},
       {0.44f, {-82, 0, 0}},
       {0.5f, {-104, 0, 0}},
       {0.7f, {-80, 0, 0}},
       {1, {-40, 0, 6}}}},
     {HandR, {{0, {110, 0, -20}}, {0.25f, {172, 0, 0}}, {0.7f, {172, 0, 0}}, {1, {110, 0, -20}}}},
     {ArmL, {{0, {-62, 40, 0}}, {0.25f, {-84, 40, 0}}, {0.7f, {-84, 40, 0}}, {1, {-62, 40, 0}}}},
     {Chest, {{0}, {0.44f, {4, 0, 0}}, {0.5f, {-14, 0, 0}}, {0.7f}, {1}}},
     {Hips, {{0}, {0.44f}, {0.5f, {}, {0, 0, -0.08f}}, {1}}}},
    /* Staff */
    {{ArmR,
      {{0, {-42, 0, 14}},
       {0.3f, {-140, 0, 20}},
       {0.45f, {-95, 0, 0}},
       {0.65f, {-92, 0, 0}},
       {1, {-42, 0, 14}}}},
     {HandR,
      {{0, {42, 0, -14}},
       {0.3f, {120, 0, -10}},
       {0.45f, {130, 0, 0}},
       {0.65f, {126, 0, 0}},
       {1, {42, 0, -14}}}},
     {ArmL,
      {{0, {-12, 0, -12}},
       {0.3f, {-60, 0, -50}},
       {0.45f, {-90, 0, -20}},
       {0.65f, {-88, 0, -20}},
       {1, {-12, 0, -12}}}},
     {Chest, {{0}, {0.3f, {-12, 16, 0}}, {0.45f, {12, -10, 0}}, {0.65f, {10, -10, 0}}, {1}}}},
    /* Heavy: both arms come down */
    {{ArmR,
      {{0, {-22, 0, 22}},
       {0.34f, {-172, 0, 6}},
       {0.45f, {-48, 0, -8}},
       {0.66f, {-44, 0, -8}},
       {1, {-22, 0, 22}}}},
     {HandR,
      {{0, {80, 0, 0}}, {0.34f, {20, 0, 0}}, {0.45f, {96, 0, 0}}, {0.66f, {98, 0, 0}}, {1, {80, 0, 0}}}},
     {ArmL,
      {{0, {-16, 0, -22}},
       {0.34f, {-172, 0, -6}},
       {0.45f, {-48, 0, 12}},
       {0.66f, {-44, 0, 12}},
       {1, {-16, 0, -22}}}},
     {Chest, {{0}, {0.34f, {-20, 0, 0}}, {0.45f, {34, 0, 0}}, {0.66f, {32, 0, 0}}, {1}}},
     {Hips,
      {{0}, {0.34f, {}, {0, 0.03f, 0}}, {0.45f, {}, {0, -0.1f, 0.06f}}, {0.66f, {}, {0, -0.1f, 0.06f}}, {1}}},
     {LegL, {{0}, {0.45f, {-22, 0, -8}}, {0.66f, {-22, 0, -8}}, {1}}},
     {LegR, {{0}, {0.45f, {18, 0, 8}}, {0.66f, {18, 0, 8}}, {1}}}},
    /* Claws: right, then left */
    {{ArmR, {{0, {-48, 0, 20}}, {0.28f, {-130, 0, 50}}, {0.45f, {-50, 0, -40}}, {1, {-48, 0, 20}}}},
     {ArmL, {{0, {-48, 0, -20}}, {0.45f, {-130, 0, -50}}, {0.65f, {-50, 0, 40}}, {1, {-48, 0, -20}}}},
     {Chest,
      {{0, {12, 0, 0}}, {0.28f, {0, 26, 0}}, {0.45f, {22, -24, 0}}, {0.65f, {22, 24, 0}}, {1, {12, 0, 0}}}},
     {Hips, {{0}, {0.45f, {}, {0, 0, 0.16f}}, {0.65f, {}, {0, 0, 0.16f}}, {1}}}},
    /* Rider */
    {{ArmR,
      {{0, {-36, 0, 14}},
       {0.3f, {-160, 0, 30}},
       {0.45f, {-50, 26, 20}},
       {0.62f, {-44, 26, 20}},
       {1, {-36, 0, 14}}}},
     {HandR,
      {{0, {48, 0, 0}}, {0.3f, {20, 0, 0}}, {0.45f, {100, 0, 0}}, {0.62f, {98, 0, 0}}, {1, {48, 0, 0}}}},
     {Chest, {{0}, {0.3f, {-8, 26, 0}}, {0.45f, {20, -20, 0}}, {0.62f, {18, -18, 0}}, {1}}},
     {Beast, {{0}, {0.3f, {-14, 0, 0}, {0, 0.1f, 0}}, {0.45f, {4, 0, 0}, {0, 0, 0.12f}}, {1}}},
     {BeastLegFL, {{0}, {0.3f, {-40, 0, 0}}, {0.5f}, {1}}},
     {BeastLegFR, {{0}, {0.3f, {-30, 0, 0}}, {0.5f}, {1}}}},
    /* Beast: lifts its front legs, then bites */
    {{Beast,
      {{0},
       {0.28f, {-16, 0, 0}, {0, 0.06f, -0.12f}},
       {0.45f, {8, 0, 0}, {0, 0, 0.34f}},
       {0.62f, {6, 0, 0}, {0, 0, 0.28f}},
       {1}}},
     {BeastHead, {{0}, {0.28f, {-26, 0, 0}}, {0.45f, {24, 0, 0}}, {0.62f, {16, 0, 0}}, {1}}},
     {BeastLegFL, {{0}, {0.28f, {-44, 0, 0}}, {0.45f, {-18, 0, 0}}, {1}}},
     {BeastLegFR, {{0}, {0.28f, {-36, 0, 0}}, {0.45f, {-18, 0, 0}}, {1}}},
     {BeastLegBL, {{0}, {0.45f, {26, 0, 0}}, {1}}},
     {BeastLegBR, {{0}, {0.45f, {26, 0, 0}}, {1}}}},
    /* Flyer: swoops */
    {{Hips,
      {{0, {10, 0, 0}},
       {0.3f, {-22, 0, 0}, {0, 0.2f, -0.15f}},
       {0.45f, {34, 0, 0}, {0, -0.25f, 0.4f}},
       {0.65f, {24, 0, 0}, {0, -0.15f, 0.3f}},
       {1, {10, 0, 0}}}},
     {WingL, {{0, {0, 0, -35}}, {0.3f, {0, 10, -60}}, {0.45f, {0, 30, 40}}, {1, {0, 0, -35}}}},
     {WingR, {{0, {0, 0, 35}}, {0.3f, {0, -10, 60}}, {0.45f, {0, -30, -40}}, {1, {0, 0, 35}}}},
     {ArmR, {{0, {-30, 0, 18}}, {0.3f, {-150, 0, 20}}, {0.45f, {-50, 0, 0}}, {1, {-30, 0, 18}}}},
     {HandR, {{0, {40, 0, 0}}, {0.3f, {20, 0, 0}}, {0.45f, {90, 0, 0}}, {1, {40, 0, 0}}}},
     {LegL, {{0, {22, 0, 0}}, {0.45f, {-40, 0, 0}}, {1, {22, 0, 0}}}},
     {LegR, {{0, {22, 0, 0}}, {0.45f, {-40, 0, 0}}, {1, {22, 0, 0}}}}},
};

// Casting: raises both arms, then stretches them forward.
const std::vector<PoseTrack> kCast = {
    {ArmR,
     {{0, {-40, 0, 14}},
      {0.35f, {-165, 0, 24}},
      {0.6f, {-165, 0, 30}},
      {0.72f, {-80, 0, 30}},
      {1, {-40, 0, 14}}}},
    {ArmL,
     {{0, {-20, 0, -14}},
      {0.35f, {-165, 0, -24}},
      {0.6f, {-165, 0, -30}},
      {0.72f, {-80, 0, -30}},
      {1, {-20, 0, -14}}}},
    {HandR,
     {{0, {40, 0, 0}}, {0.35f, {160, 0, 0}}, {0.6f, {160, 0, 0}}, {0.72f, {80, 0, 0}}, {1, {40, 0, 0}}}},
    {Chest, {{0}, {0.35f, {-14, 0, 0}}, {0.6f, {-16, 0, 0}}, {0.72f, {16, 0, 0}}, {1}}},
    {Head, {{0}, {0.35f, {-14, 0, 0}}, {0.6f, {-16, 0, 0}}, {0.72f, {0, 0, 0}}, {1}}},
    {Hips, {{0}, {0.35f, {}, {0, 0.05f, 0}}, {0.6f, {}, {0, 0.08f, 0}}, {0.72f}, {1}}},
    {Beast, {{0}, {0.35f, {-14, 0, 0}, {0, 0.08f, 0}}, {0.6f, {-14, 0, 0}, {0, 0.08f, 0}}, {0.72f}, {1}}},
    {BeastHead, {{0}, {0.35f, {-30, 0, 0}}, {0.6f, {-30, 0, 0}}, {0.72f, {16, 0, 0}}, {1}}},
};

const std::vector<PoseTrack> kChannel = {
    {ArmR, {{0, {-100, 0, 22}}, {0.5f, {-112, 0, 26}}, {1, {-100, 0, 22}}}},
    {ArmL, {{0, {-112, 0, -26}}, {0.5f, {-100, 0, -22}}, {1, {-112, 0, -26}}}},
    {HandR, {{0, {100, 0, 0}}, {0.5f, {112, 0, 0}}, {1, {100, 0, 0}}}},
    {Hips, {{0}, {0.5f, {}, {0, 0.05f, 0}}, {1}}},
    {Head, {{0, {-8, 0, 0}}, {0.5f, {-12, 0, 0}}, {1, {-8, 0, 0}}}},
};

// Jumps for joy, the weapon held high.
const std::vector<PoseTrack> kCheer = {
    {Root, {{0}, {0.15f, {}, {0, -0.05f, 0}}, {0.45f, {}, {0, 0.4f, 0}}, {0.8f}, {1}}},
    {ArmR, {{0, {-130, 0, 20}}, {0.45f, {-172, 0, 12}}, {1, {-130, 0, 20}}}},
    {HandR, {{0, {110, 0, 0}}, {0.45f, {160, 0, 0}}, {1, {110, 0, 0}}}},
    {ArmL, {{0, {-110, 0, -34}}, {0.45f, {-165, 0, -24}}, {1, {-110, 0, -34}}}},
    {LegL, {{0}, {0.45f, {-26, 0, -12}}, {0.8f}, {1}}},
    {LegR, {{0}, {0.45f, {18, 0, 12}}, {0.8f}, {1}}},
    {Head, {{0, {-10, 0, 0}}, {0.45f, {-18, 0, 0}}, {1, {-10, 0, 0}}}},
    {Cape, {{0, {10, 0, 0}}, {0.5f, {40, 0, 0}}, {1, {10, 0, 0}}}},
};

// Death: a fall on the back; riders, beasts and flyers roll over instead.
const std::vector<PoseTrack> kFallOnBack = {
    {Root,
     {{0},
      {0.2f, {-38, 0, 8}, {0, 0.42f, -0.35f}},
      {0.45f, {-90, 0, 14}, {0, 0.12f, -0.75f}},
      {0.56f, {-78, 0, 14}, {0, 0.26f, -0.85f}},
      {0.68f, {-90, 0, 14}, {0, 0.12f, -0.9f}},
      {1, {-90, 0, 14}, {0, 0.12f, -0.9f}}}},
    {ArmR, {{0}, {0.3f, {-110, 0, 40}}, {0.7f, {-150, 0, 70}}, {1, {-150, 0, 70}}}},
    {ArmL, {{0}, {0.3f, {-100, 0, -40}}, {0.7f, {-130, 0, -80}}, {1, {-130, 0, -80}}}},
    // Weapons and shields lie flat.
    {HandR, {{0, {60, 0, 0}}, {0.55f, {180, 120, 0}}}},
    {HandL, {{0, {40, 0, 0}}, {0.55f, {165, -50, 0}}}},
    {LegL, {{0}, {0.3f, {-30, 0, 0}}, {0.7f, {-10, 0, -14}}, {1, {-6, 0, -14}}}},
    {LegR, {{0}, {0.3f, {10, 0, 0}}, {0.7f, {-16, 0, 12}}, {1, {-4, 0, 12}}}},
    {Head, {{0}, {0.3f, {24, 0, 0}}, {0.7f, {14, 20, 0}, {0, 0, 0.14f}}, {1, {18, 26, 0}, {0, 0, 0.14f}}}},
    {Cape, {{0, {20, 0, 0}}, {0.5f, {4, 0, 0}}, {1}}},
    {WingL, {{0, {0, 6, 0}, {0, 0, 0.18f}}}},
    {WingR, {{0, {0, -6, 0}, {0, 0, 0.18f}}}},
};
const std::vector<PoseTrack> kRollOver = {
    {Root,
     {{0},
      {0.5f, {0, 0, 84}, {0.1f, 0.18f, 0}},
      {0.62f, {0, 0, 78}, {0.1f, 0.2f, 0}},
      {0.75f, {0, 0, 88}, {0.1f, 0.16f, 0}},
      {1, {0, 0, 88}, {0.1f, 0.16f, 0}}}},
    {WingL, {{0, {0, -65, -12}}, {0.5f, {0, -65, -12}, {-0.4f, 0, 0}}}},  // a dead dragon lies on this wing
    {BeastHead, {{0}, {0.25f, {-30, 0, 0}}, {0.7f, {20, 0, 0}}, {1, {24, 0, 0}}}},
    {BeastLegFL, {{0}, {0.4f, {-40, 0, 0}}, {1, {-24, 0, 0}}}},
    {BeastLegFR, {{0}, {0.4f, {-20, 0, 0}}, {1, {-34, 0, 0}}}},
    {BeastLegBL, {{0}, {0.4f, {40, 0, 0}}, {1, {24, 0, 0}}}},
    {BeastLegBR, {{0}, {0.4f, {20, 0, 0}}, {1, {34, 0, 0}}}},
};

const std::vector<PoseTrack> kGraze = {
    {BeastHead, {{0, {58, 0, 0}}, {0.25f, {64, 6, 0}}, {0.5f, {56, -5, 0}}, {1, {58, 0, 0}}}}};

Clip Backwards(Clip clip) {
  for (PoseTrack& track : clip.tracks) {
    std::reverse(track.keys.begin(), track.keys.end());
    for (PoseKey& key : track.keys) key.time = 1 - key.time;
  }
  return clip;
}

struct ClipsByState {
  Clip idle, move, run, attack, skill, channel, die, revive, graze, cheer, intro;
};

// While a figure on foot moves, attacks or casts, its wings are folded back and up: spread wings would hide a
// boss that is seen from behind.
const std::vector<PoseTrack> kFoldedWings = {{WingL, {{0, {0, -65, -55}}}}, {WingR, {{0, {0, 65, 55}}}}};

// How far a figure walks in one loop, in leg lengths. Its legs swing by `stride` degrees ahead and behind.
float WalkedDistance(float stride) { return 4 * std::sin(glm::radians(stride)); }

// `isFlying`: the figure is in the air, though its AnimationSet may be another than Flyer.
ClipsByState MakeClips(AnimationSet animationSet, bool isFlying) {
  const std::vector<PoseTrack> weaponHold = kFoldedWings + kWeaponHold[static_cast<int>(animationSet)];
  const bool isRider = animationSet == AnimationSet::Rider, isBeast = animationSet == AnimationSet::Beast,
             isFlyer = animationSet == AnimationSet::Flyer, beatsWings = isFlyer || isFlying;
  const bool isHeavy = animationSet == AnimationSet::Heavy;

  float stride = isHeavy ? 28 : 38, longStride = 52;
  std::vector<PoseTrack> idle = BreathTracks(), walk = WalkTracks(stride, 6),
                         run = WalkTracks(longStride, 16);
  if (animationSet == AnimationSet::Claws)
    idle = idle + std::vector<PoseTrack>{{Chest, {{0, {14, 0, 0}}, {0.5f, {18, 0, 0}}, {1, {14, 0, 0}}}}};
  if (isRider || isBeast) {
    stride = 30, longStride = 46;
    walk = TrotTracks(stride), run = TrotTracks(longStride);
    idle = idle + std::vector<PoseTrack>{{BeastHead, {{0, {2, 0, 0}}, {0.5f, {-5, 6, 0}}, {1, {2, 0, 0}}}}};
  }
  std::vector<PoseTrack> wingBeats;  // also played during attacks and skills; empty for a figure on foot
  if (beatsWings) {
    const float back = isFlyer ? 0 : 20;
    stride = longStride = 0;
    wingBeats = idle = WingBeatTracks(35, 0.06f, back), walk = WingBeatTracks(42, 0.08f, back),
    run = WingBeatTracks(50, 0.1f, back);
  }

  Clip fall{"Die", /*length=*/1.0f, /*loops=*/false,
            weaponHold + (isBeast || isRider || isFlyer ? kRollOver : kFallOnBack)};
  return {
      {"Idle", beatsWings ? 0.8f : 4.8f, true, weaponHold + idle},
      {"Move",
       beatsWings ? 0.6f
       : isHeavy  ? 1.0f
                  : 0.7f,
       true, weaponHold + walk, WalkedDistance(stride)},
      {"Run", 0.5f, true, weaponHold + run, WalkedDistance(longStride)},
      {"Attack", 0.9f, false, weaponHold + wingBeats + kAttack[static_cast<int>(animationSet)]},
      {"Skill", 1.2f, false, weaponHold + wingBeats + kCast},
      {"Channeling", 0.9f, true, weaponHold + wingBeats + kChannel},
      fall,
      Backwards(fall),
      {"Graze", 2.0f, true, weaponHold + idle + kGraze},
      {"Cheer", 0.75f, true, weaponHold + kCheer},
      {"Intro", 3.0f, true, weaponHold + idle + kCast},
  };
}

float SmoothStep(float t) { return t * t * (3 - 2 * t); }

}  // namespace

void Pose::BlendTowards(const Pose& other, float weight) {
  for (int i = 0; i < kJoints; ++i) {
    rotation[i] += (other.rotation[i] - rotation[i]) * weight;
    shift[i] += (other.shift[i] - shift[i]) * weight;
  }
}

Pose Clip::At(float progress) const {
  progress = loops ? progress - std::floor(progress) : std::clamp(progress, 0.0f, 1.0f);
  Pose pose;
  for (const PoseTrack& track : tracks) {
    const size_t joint = static_cast<size_t>(track.joint);
    size_t nextKey = 0;
    while (nextKey < track.keys.size() && track.keys[nextKey].time < progress) ++nextKey;
    const PoseKey& to = track.keys[std::min(nextKey, track.keys.size() - 1)];
    const PoseKey& from = track.keys[nextKey == 0 ? 0 : nextKey - 1];
    const float span = to.time - from.time;
    const float blend = span > 0 ? SmoothStep(std::clamp((progress - from.time) / span, 0.0f, 1.0f)) : 0;
    pose.rotation[joint] = from.rotation + (to.rotation - from.rotation) * blend;
    pose.shift[joint] = from.shift + (to.shift - from.shift) * blend;
  }
  return pose;
}

const Clip& FindClip(AnimationSet animationSet, std::string_view state, bool isFlying) {
  static const std::vector<ClipsByState> clipsByAnimationSet = [] {
    std::vector<ClipsByState> clips;
    for (int i = 0; i < static_cast<int>(AnimationSet::Count); ++i)
      for (bool isFlying : {false, true}) clips.push_back(MakeClips(static_cast<AnimationSet>(i), isFlying));
    return clips;
  }();
  const ClipsByState& clips = clipsByAnimationSet[2 * static_cast<size_t>(animationSet) + isFlying];
  if (state == "Move") return clips.move;
  if (state == "Run") return clips.run;
  if (state.starts_with("Attack")) return clips.attack;
  if (state == "Skill") return clips.skill;
  if (state == "Channeling") return clips.channel;
  if (state == "Die" || state == "Death") return clips.die;
  if (state == "Revive") return clips.revive;
  if (state == "Graze") return clips.graze;
  if (state == "Cheer") return clips.cheer;
  if (state == "Intro") return clips.intro;
  return clips.idle;
}

void SolvePose(const Skeleton& skeleton, const Pose& pose, std::span<glm::mat4, kJoints> transforms) {
  // Parents come before their children.
  static constexpr Joint kOrder[] = {Root,  Beast,     Hips,       Chest,      Head,       ArmL,      ArmR,
                                     HandL, HandR,     LegL,       LegR,       Cape,       WingL,     WingR,
                                     Tail,  BeastHead, BeastLegFL, BeastLegFR, BeastLegBL, BeastLegBR};
  static_assert(std::size(kOrder) == kJoints);
  for (Joint joint : kOrder) {
    const size_t i = static_cast<size_t>(joint);
    const glm::vec3 angle = glm::radians(pose.rotation[i]);
    const glm::vec3 halfAngle = angle * 0.5f, c = glm::cos(halfAngle), s = glm::sin(halfAngle);
    // The order of Shape::Turn: y * x * z.
    const glm::quat rotation =
        glm::quat(c.y, 0, s.y, 0) * glm::quat(c.x, s.x, 0, 0) * glm::quat(c.z, 0, 0, s.z);
    glm::mat4 localTransform = glm::mat4_cast(rotation);
    localTransform[3] = glm::vec4(skeleton.positions[i] + pose.shift[i], 1);
    transforms[i] =
        joint == Root ? localTransform : transforms[static_cast<size_t>(ParentOf(joint))] * localTransform;
  }
}

}  // namespace engine
