// The game's window with its OpenGL picture. Where there is no display, the game runs on without one.
#pragma once

#include <SDL.h>

#include <glm/glm.hpp>
#include <memory>
#include <string>

namespace engine {

struct WindowOptions {
  std::string title;
  glm::ivec2 size{1280, 720};
  bool hidden = false;  // for pictures taken without a player
  bool isFine = false;  // smooth edges and soft shadows even without a graphics card: for pictures
  bool vsync = true;
  bool fitsDesktop = false;  // opens smaller, in the same shape, where the desktop has less room
};

class Window {
 public:
  // None, with one line on the error stream, when no window can be had.
  static std::unique_ptr<Window> Open(const WindowOptions& options);
  static bool HasDisplay();  // without one, a window is drawn all the same, and nobody sees it
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  glm::ivec2 PixelSize() const;  // of the picture, which may be finer than the window's own units
  float PixelsPerPoint() const;
  bool DrawsFinely() const { return isFine_; }  // else leave out what costs much
  int RefreshRate() const;                      // of the screen that it is on; 0 where that is not known
  void Show() { SDL_GL_SwapWindow(window_); }
  void ToggleFullScreen();
  bool IsPutAway() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED; }
  // The last drawn frame, before it is shown.
  bool SavePicture(const std::string& file) const;

 private:
  Window() = default;
  bool Create(const WindowOptions& options, int samples);  // unseen, in place of the one before
  void Close();

  SDL_Window* window_ = nullptr;
  SDL_GLContext context_ = nullptr;
  bool isFine_ = true;
};

}  // namespace engine
