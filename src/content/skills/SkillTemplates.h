// The visual effects of the heroes' skills: one file for all buffs and the retired skills, and one for each
// other family of skills.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/look/Particles.h"
#include "engine/object/Template.h"

namespace content {

// Particles, a mesh, or both; the mesh can grow, turn and fade out. Most effects that fill an area are made
// for a reach of 1, and their skill scales them. Flames, stones and flakes keep their size, so that they hide
// no unit.
struct SkillEffect {
  std::string_view name;
  std::vector<engine::Emitter> emitters;
  engine::MeshLibrary::ShapeMaker shape{};
  engine::Colour tint{};
  float growSeconds = 0;                        // seconds until the mesh has its full size
  float meshLifeSeconds = 0;                    // seconds until the mesh is gone; 0: it stays
  float angularSpeed = 0;                       // degrees a second, about the vertical axis
  engine::MeshLibrary::ShapeMaker billboard{};  // a flat mesh that faces the camera; its front is towards +z
  float billboardHeight = 0;
  float trailWidth = 0;  // of the ribbon that a moving effect draws behind it
  engine::Colour trailColour{};
};
const engine::Template* MakeEffectTemplate(SkillEffect effect);

// Grows, turns and fades out its object's meshes.
class GrowAndFade : public engine::Component {
 public:
  GrowAndFade(float growSeconds, float lifeSeconds, float angularSpeed)
      : growSeconds_(growSeconds), lifeSeconds_(lifeSeconds), angularSpeed_(angularSpeed) {}
  void OnCreate() override { object->CollectInChildren(parts_); }
  void OnEnable() override { elapsed_ = 0, Show(); }
  void OnFrame() override;

 private:
  void Show();

  std::vector<engine::Drawable*> parts_;
  float growSeconds_, lifeSeconds_, angularSpeed_, elapsed_ = 0;
};

// A flat mesh that always faces the camera.
class Billboard : public engine::Model {
 public:
  using Model::Model;
  void Draw(engine::DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
};

// A flat area with a dark rim, which makes it visible on any background.
engine::Shape PolygonWithRim(std::span<const glm::vec2> outline, engine::Colour colour);
engine::Shape ShieldEmblem(engine::Colour colour);
engine::Shape BrokenShieldEmblem(engine::Colour colour);
// A ring on the ground, and arrowheads that point at its middle.
engine::Shape AimingMark(engine::Colour colour);

// Cracks in the ground, for a reach of 1. They leave pieces of the ground visible between them, but
// `filledFraction` of these pieces, picked at random, are filled with `crackEdgeColour`.
engine::Shape CrackedGround(engine::Colour crackEdgeColour, engine::Colour crackColour, float filledFraction,
                            bool isSquare = false);
constexpr float kCrackSeconds = 0.3f;  // seconds until the cracks have reached the rim
// A blade that is thickest in its middle, pointed at both ends, and bulges towards +z.
engine::Shape Crescent(float radius, float width, float height, float degrees);
// A ring of copies of `part`, which point outwards.
engine::Shape Around(const engine::Shape& part, int count, float radius);

void InstallAidTemplates();
void InstallClapTemplates();
void InstallFireTemplates();
void InstallBuffTemplates();
void InstallIceTemplates();
void InstallMeteorTemplates();
void InstallReviveTemplates();
void InstallSummonTemplates();
void InstallThunderTemplates();
void InstallVenomTemplates();
void InstallWaveAndBeamTemplates();
void InstallWhirlTemplates();

void InstallSkillTemplates();  // all of them

// Adds the mark that shows on the ground where the player aims a skill; hidden at first. Made for a reach
// of 1.
engine::Object& BuildAimingMark(engine::Object& root);

}  // namespace content
