// The game as a program: the window, the frame loop and the input around a running world.
#pragma once

#include "engine/app/Window.h"
#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/render/FlatRenderer.h"

namespace engine {

class App {
 public:
  // If no window can be opened, the world runs, but nothing is drawn.
  App(World& world, const WindowOptions& options);
  ~App();

  // Plays until the window is closed or the game asks to quit.
  void Run();
  // One frame of `realSeconds`: the player's input, the world's steps, the picture. False when the game ends.
  bool Frame(float realSeconds);
  // Draws the current frame again until it is complete, and saves it. Each drawing adds only a few of the
  // missing portraits: small pictures of 3D models, as on cards.
  bool SavePicture(const std::string& file);
  // Saves the last frame as it was drawn.
  bool SaveFrame(const std::string& file) const { return window_ && window_->SavePicture(file); }

  bool HasWindow() const { return window_ != nullptr; }

 private:
  // Everything that needs a graphics context.
  struct Drawing {
    explicit Drawing(const Window& window);
    Fonts fonts;
    Icons icons;
    SceneRenderer scene;
    FlatRenderer flatRenderer;
    DrawList list;
    PaintList texts;  // in the 3D world
  };

  void Draw();

  World& world_;
  std::unique_ptr<Window> window_;
  std::unique_ptr<Drawing> drawing_;
  Input input_;
  double lastDrawn_ = 0;                             // game time in seconds
  std::chrono::steady_clock::duration vsyncWait_{};  // how long the driver blocked the last frame
};

}  // namespace engine
