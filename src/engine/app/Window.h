// The game's window with its OpenGL picture. Where there is no display, the game runs on without one.
#pragma once

#include <SDL.h>

#include <glm/glm.hpp>
#include <memory>
#include <string>

namespace engine {

// The way to the display, open while anybody holds one of these. Who asks for a display and then opens a
// window keeps it in between: an X server with no other client starts anew when the last one leaves.
class Display {
 public:
  Display();
  ~Display();
  Display(const Display&) = delete;
  Display& operator=(const Display&) = delete;

  bool IsOpen() const { return isOpen_; }
  bool IsSeen() const;  // else a window is drawn all the same, and nobody sees it

 private:
  bool isOpen_ = false;
};

struct WindowOptions {
  std::string title;
  glm::ivec2 size{1280, 720};
  bool hidden = false;  // for pictures taken without a player
  bool isFine = false;  // smooth edges and soft shadows even without a graphics card: for pictures
  bool vsync = true;
  bool fitsDesktop = false;  // opens in the same shape, but as `SizeOnDesktop` says
};

// Two thirds of the desktop's width, no smaller than `least` where that fits, and never larger than the
// desktop.
glm::ivec2 SizeOnDesktop(glm::ivec2 least, glm::ivec2 desktop);

class Window {
 public:
  // None, with one line on the error stream, when no window can be had.
  static std::unique_ptr<Window> Open(const WindowOptions& options);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  glm::ivec2 PixelSize() const;  // of the picture, which may be finer than the window's own units
  float PixelsPerPoint() const;
  bool DrawsFinely() const { return isFine_; }  // else leave out what costs much
  // 0 where that is not known.
  int RefreshRate() const { return Screen().refresh_rate; }
  void Show() { SDL_GL_SwapWindow(window_); }
  void ToggleFullScreen();
  bool IsPutAway() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED; }
  // The last drawn frame, before it is shown.
  bool SavePicture(const std::string& file) const;

 private:
  Window() = default;
  SDL_DisplayMode Screen() const;                          // that it is on
  bool Create(const WindowOptions& options, int samples);  // unseen, in place of the one before
  void Close();

  Display display_;
  SDL_Window* window_ = nullptr;
  SDL_GLContext context_ = nullptr;
  bool isFine_ = true;
};

}  // namespace engine
