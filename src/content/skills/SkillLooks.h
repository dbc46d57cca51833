// What the heroes' skills look like on the field, a file a family.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/look/Particles.h"
#include "engine/object/Template.h"

namespace content {

// Particles, and a glowing or fading mesh where one is given. Sizes are for a reach of 1: the skill scales
// them to its own. Flames, stones and flakes are life-size, so that they hide nobody.
struct SkillLook {
  std::string_view name;
  std::vector<engine::Emitter> emitters;
  engine::MeshLibrary::Recipe shape{};
  engine::Colour tint{};
  float grows = 0;  // seconds until the mesh has its full size
  float lasts = 0;  // seconds until the mesh is gone; 0: it stays
  float turns = 0;  // degrees a second
  float tail = 0;   // the width of the ribbon behind it
  engine::Colour tailColour{};
};
const engine::Template* MakeLook(SkillLook look);

// Gives a mesh such a short life: it grows, turns, and shrinks away at the end.
class Passing : public engine::Component {
 public:
  Passing(float grows, float lasts, float turns) : grows_(grows), lasts_(lasts), turns_(turns) {}
  void OnEnable() override { shown_ = 0, Show(); }
  void OnFrame() override;

 private:
  void Show();

  float grows_, lasts_, turns_, shown_ = 0;
};

// What a spell leaves on the ground: flat floes that lie side by side and thin out towards the edge.
engine::Shape Floes(engine::Colour colour, bool isSquare = false);
// An arc that is thickest in its middle and bulges towards +z.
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
