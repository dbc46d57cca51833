// The first scene of the game: title, tip, and a bar that fills in ten steps while the next scene is loaded.
// Title and tip are in the system's language, even if the player chose another one in the game.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace drask {

class LoadingSceneManager : public engine::Component {
 public:
  std::string nextScene;
  engine::Ref<engine::Slider> progressBar;
  engine::Ref<engine::Label> title, tipMessage;

  void StartLoading() { Start(LoadScene()); }
  void OnStart() override;

 private:
  engine::Routine LoadScene();
};

}  // namespace drask
