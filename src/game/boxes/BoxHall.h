// The vault below the town: five chests in a row, and a dais where a hero is looked at. It only shows; what
// is in the chests is settled elsewhere.
#pragma once

#include "engine/look/Camera.h"
#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "game/boxes/BoxDraw.h"

namespace drask {

class BoxHall : public engine::Component {
 public:
  static BoxHall& Instance() { return *engine::World::Single<BoxHall>("BoxHall"); }

  template <class T>
  using Ref = engine::Ref<T>;

  struct Chest {
    Ref<engine::Object> body, lid, glow;
    Ref<engine::Object> view;            // where the camera stands for it
    Ref<engine::Object> viewBesideList;  // … when a list covers half the picture
    Ref<engine::Particles> unrest;       // light that seeks a way out
    Ref<engine::Object> stand;           // beside it, for whose cards it held
  };

  // Set by the builder.
  std::array<Chest, kBoxKinds> chests;
  Ref<engine::Object> room;  // shown while the player is in it
  Ref<engine::Object> overview, dais, daisView;
  Ref<engine::Camera> eye;
  std::array<Ref<engine::Particles>, 4> bursts;    // of light, by rareness
  std::array<Ref<engine::Particles>, 4> arrivals;  // the same about who steps out
  std::function<void(engine::Object& place, int hero)> buildHero;

  // Hides the world above and its interface while the player is down here.
  void Enter();
  void Leave();
  bool IsOpen() const { return eye && eye->enabled(); }

  void LookAtBoxes();
  void LookAtBox(int kind, bool isBesideList = false);
  void LookAtDais();

  void Rattle(int kind);  // the vault grows dark: something in there wants out
  void OpenLid(int kind, int rareness);
  void CloseLids();

  // None for a number below 0.
  void ShowHeroBeside(int kind, int hero);
  void Welcome(int kind, int rareness);  // who or what has just come out
  void ShowHeroOnDais(int hero, int star = 1);
  void Celebrate(int rareness);  // the one on the dais

  void OnFrame() override;

 private:
  void MoveBoxCamera(const Ref<engine::Object>& anchor, bool atOnce = false);
  void ShowHero(const Ref<engine::Object>& place, int hero);

  Ref<engine::Object> hero_;
  int onDais_ = -1, starOnDais_ = 0;
  float daylight_ = 1;  // where the light is going
  engine::RoutineHandle flight_, rattle_;
};

}  // namespace drask
