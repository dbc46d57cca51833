// The looks of the heroes' skills, one file for each family of skills.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/look/Particles.h"
#include "engine/object/Template.h"

namespace content {

// Particles, and a glowing or fading mesh where one is given. Sizes are for a reach of 1: the skill scales
// them to its own. Flames, stones and flakes keep their size, so that they hide no unit.
struct SkillLook {
  std::string_view name;
  std::vector<engine::Emitter> emitters;
  engine::MeshLibrary::Recipe shape{};
  engine::Colour tint{};
  float grows = 0;                     // seconds until the mesh has its full size
  float lasts = 0;                     // seconds until the mesh is gone; 0: it stays
  float turns = 0;                     // degrees a second
  engine::MeshLibrary::Recipe sign{};  // turns to the camera; flat, with its front towards +z
  float signHeight = 0;
  float tail = 0;  // the width of the ribbon behind it
  engine::Colour tailColour{};
};
const engine::Template* MakeLook(SkillLook look);

// Grows, turns and fades out its object's meshes.
class GrowAndFade : public engine::Component {
 public:
  GrowAndFade(float grows, float lasts, float turns) : grows_(grows), lasts_(lasts), turns_(turns) {}
  void OnCreate() override { object->CollectInChildren(parts_); }
  void OnEnable() override { shown_ = 0, Show(); }
  void OnFrame() override;

 private:
  void Show();

  std::vector<engine::Visible*> parts_;
  float grows_, lasts_, turns_, shown_ = 0;
};

// A flat mesh that shows its front to the camera, whichever way its parent turns.
class Sign : public engine::Model {
 public:
  using Model::Model;
  void Draw(engine::DrawList& list, const glm::mat4& transform, const Moment& moment) override;
};

// Part of a sign: an outline as for a plate, with a dark rim that sets it off from any background.
engine::Shape Emblem(std::span<const glm::vec2> outline, engine::Colour colour);
engine::Shape ShieldSign(engine::Colour colour);
engine::Shape BrokenShieldSign(engine::Colour colour);
// A ring on the ground, and arrowheads that point at its middle.
engine::Shape AimingMark(engine::Colour colour);

// Cracks in the ground, as far as a spell reaches. The ground is seen between them, but for a share `covered`
// in the colour of their edges.
engine::Shape Cracks(engine::Colour edge, engine::Colour inside, float covered, bool isSquare = false);
constexpr float kOpens = 0.3f;  // seconds until the cracks have reached the rim
// A blade that is thickest in its middle, pointed at both ends, and bulges towards +z.
engine::Shape Crescent(float radius, float width, float height, float degrees);
// Copies of a part that point away from the middle, all around it.
engine::Shape Around(const engine::Shape& part, int count, float radius);

void InstallAidLooks();
void InstallClapLooks();
void InstallFireLooks();
void InstallBuffLooks();
void InstallIceLooks();
void InstallMeteorLooks();
void InstallReviveLooks();
void InstallSummonLooks();
void InstallThunderLooks();
void InstallVenomLooks();
void InstallWaveLooks();
void InstallWhirlLooks();

void InstallSkillLooks();  // all of them

// Lies on the ground under the finger that aims. Made for a reach of 1.
engine::Object& BuildAimingMark(engine::Object& root);

}  // namespace content
