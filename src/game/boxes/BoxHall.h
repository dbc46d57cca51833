// The hall below the town, a 3D scene: five chests (the boxes to open) in a row, and a pedestal for the hero
// that the player looks at. This class only shows them; BoxManager decides what the chests hold.
#pragma once

#include "engine/look/Camera.h"
#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "game/boxes/BoxContents.h"

namespace drask {

class BoxHall : public engine::Component {
 public:
  static BoxHall& Instance() { return *engine::World::Single<BoxHall>("BoxHall"); }

  template <class T>
  using Ref = engine::Ref<T>;

  struct Chest {
    Ref<engine::Object> body, lid, glow;
    Ref<engine::Object> view;  // the camera's position for this chest
    // The same when ten boxes are opened: their results cover half the screen.
    Ref<engine::Object> viewWithSpaceForResults;
    Ref<engine::Particles> raysOfLight;  // light from the gaps of a rattling chest
    Ref<engine::Object> heroAnchor;      // where the hero stands whose cards were in the chest
  };

  // Set by the builder.
  std::array<Chest, kBoxKinds> chests;
  Ref<engine::Object> room;      // shown while the player is in the hall
  Ref<engine::Object> overview,  // the camera's position for all chests
      pedestal,
      pedestalView;  // the camera's position for the pedestal
  Ref<engine::Camera> camera;
  std::array<Ref<engine::Particles>, 4> bursts;         // of light, by rareness
  std::array<Ref<engine::Particles>, 4> revealEffects;  // light around what appears, by rareness
  std::function<void(engine::Object& parent, int hero)> buildHero;

  // Shows the hall and hides the rest of the world with its interface.
  void Enter();
  void Leave();
  bool IsOpen() const { return camera && camera->enabled(); }

  void LookAtBoxes();
  void LookAtBox(int kind, bool leavesSpaceForResults = false);
  void LookAtPedestal();

  void Rattle(int kind);  // the chest shakes, and the hall grows dark
  void OpenLid(int kind, int rareness);
  void CloseLids();

  // If `hero` is below 0, no hero is shown.
  void ShowHeroBeside(int kind, int hero);
  void PlayRevealEffect(int kind, int rareness);  // light around a hero or item that appears beside the chest
  void ShowHeroOnPedestal(int hero, int star = 1);
  void Celebrate(int rareness);  // light around the hero on the pedestal

  void OnFrame() override;

 private:
  void MoveBoxCamera(const Ref<engine::Object>& anchor, bool atOnce = false);
  void ShowHero(const Ref<engine::Object>& parent, int hero);

  Ref<engine::Object> hero_;
  int heroOnPedestal_ = -1, starOnPedestal_ = 0;
  float targetLightFactor_ = 1;  // Camera::lightFactor changes towards it
  engine::RoutineHandle cameraMovement_, rattle_;
};

}  // namespace drask
