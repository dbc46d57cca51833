// The game's window with its OpenGL context.
#pragma once

#include <SDL.h>

#include <glm/glm.hpp>
#include <memory>
#include <string>

namespace engine {

// The connection to the display, open as long as any Display exists. Keep one from the first query until the
// window is open: an X server may restart when its last client disconnects.
class Display {
 public:
  Display();
  ~Display();
  Display(const Display&) = delete;
  Display& operator=(const Display&) = delete;

  bool IsOpen() const { return isOpen_; }
  bool HasScreen() const;  // false: windows are only drawn off-screen

 private:
  bool isOpen_ = false;
};

struct WindowOptions {
  std::string title;
  glm::ivec2 size{1280, 720};
  bool hidden = false;  // for tests and benchmarks
  bool isFine = false;  // high quality even without a graphics card, for pictures that are saved
  bool vsync = true;
  bool fitsDesktop = false;  // `size` gives the proportions and the smallest size; see `SizeOnDesktop`
};

// Two thirds of the desktop's width, no smaller than `minSize` where that fits, and never larger than the
// desktop.
glm::ivec2 SizeOnDesktop(glm::ivec2 minSize, glm::ivec2 desktop);

class Window {
 public:
  // Returns null if no window can be opened, and logs why.
  static std::unique_ptr<Window> Open(const WindowOptions& options);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  glm::ivec2 SizeInPixels() const;  // of the drawn frame
  // A point is the desktop's unit for window sizes. On a high-DPI screen, it may be larger than a pixel.
  float PixelsPerPoint() const;
  bool IsHighQuality() const { return isHighQuality_; }  // false: expensive effects are left out
  // In Hz; 0 if unknown.
  int RefreshRate() const { return DisplayMode().refresh_rate; }
  void ShowFrame() { SDL_GL_SwapWindow(window_); }
  void ToggleFullScreen();
  bool IsMinimized() const { return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED; }
  // Writes the frame that was drawn last. Call it before ShowFrame.
  bool SavePicture(const std::string& file) const;

 private:
  Window() = default;
  SDL_DisplayMode DisplayMode() const;                     // the mode of the window's screen
  bool Create(const WindowOptions& options, int samples);  // a hidden window; closes the previous one
  void Close();

  Display display_;
  SDL_Window* window_ = nullptr;
  SDL_GLContext context_ = nullptr;
  bool isHighQuality_ = true;
  std::optional<glm::ivec2> positionOnDesktop_;  // before full screen; none if it was maximized
};

}  // namespace engine
