#include "engine/app/Window.h"

#include <SDL_image.h>
#include <epoxy/gl.h>
#include <signal.h>

#include "engine/app/QuietErrors.h"
#include "engine/storage/AssetPath.h"
#include "engine/storage/Log.h"

namespace engine {

namespace {

// When the terminal that started the game is closed, the game quits properly, as after SIGTERM, instead of
// being killed. If it was started with nohup, which ignores SIGHUP, it goes on.
void SetSignalHandlers() {
  if (signal(SIGHUP, [](int) { raise(SIGTERM); }) == SIG_IGN) signal(SIGHUP, SIG_IGN);
  // Output to a closed pipe must not kill the game. An empty handler, because the browser that the game opens
  // would inherit SIG_IGN.
  signal(SIGPIPE, [](int) {});
}

// The samples per pixel that smooth the edges. On pixels as small as those of a 4K screen, two samples look
// like four, and cost a weak card little more than half. A small window may be enlarged at any time, so the
// screen's size counts.
int SamplesOn(const SDL_DisplayMode& screen) { return std::min(screen.w, screen.h) >= 2000 ? 2 : 4; }

constexpr int kFrameWidth = 16, kTitleBarHeight = 48;  // pixels; the widest window frames that desktops draw

// The window's size, and the corner of the frame that the desktop draws around it.
SDL_Rect WindowBounds(const WindowOptions& options) {
  SDL_Rect desktop;
  if (!options.fitsDesktop || SDL_GetDisplayUsableBounds(0, &desktop) != 0)
    return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, options.size.x, options.size.y};
  const glm::ivec2 size = SizeOnDesktop(options.size, {desktop.w, desktop.h});
  return {desktop.x + (desktop.w - size.x - kFrameWidth) / 2,
          desktop.y + (desktop.h - size.y - kTitleBarHeight) / 2, size.x, size.y};
}

// Desktops scale the icon down.
void SetIcon(SDL_Window* window) {
  constexpr int kPixels = 128;
  const std::string file = AssetPath("icon.svg").string();
  SDL_Surface* icon = IMG_LoadSizedSVG_RW(SDL_RWFromFile(file.c_str(), "rb"), kPixels, kPixels);
  if (icon) SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

// Copies the drawn picture to a buffer, from which glReadPixels then reads. Read directly from the window,
// the picture would have jagged edges with a software driver.
class ReadableFrame {
 public:
  explicit ReadableFrame(glm::ivec2 size) {
    glGenFramebuffers(1, &frame_);
    glGenRenderbuffers(1, &pixels_);
    glBindRenderbuffer(GL_RENDERBUFFER, pixels_);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, size.x, size.y);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, 0);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frame_);
    glFramebufferRenderbuffer(GL_DRAW_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, pixels_);
    glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame_);
  }
  ~ReadableFrame() {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &frame_);
    glDeleteRenderbuffers(1, &pixels_);
  }
  ReadableFrame(const ReadableFrame&) = delete;
  ReadableFrame& operator=(const ReadableFrame&) = delete;

 private:
  GLuint frame_ = 0, pixels_ = 0;
};

}  // namespace

Display::Display() {
  const QuietErrors quiet;
  // X11 first: only X11 reports that the window is minimized, and then the battle has to pause.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland,kmsdrm,offscreen");  // SDL_VIDEODRIVER overrides it
  isOpen_ = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  SetSignalHandlers();
}

Display::~Display() {
  if (isOpen_) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Display::HasScreen() const {
  const std::string_view name = isOpen_ ? SDL_GetCurrentVideoDriver() : "dummy";
  return name != "offscreen" && name != "dummy";
}

glm::ivec2 SizeOnDesktop(glm::ivec2 minSize, glm::ivec2 desktop) {
  constexpr float kWidthFraction = 2 / 3.0f;  // of the desktop's width
  const glm::vec2 maxScale =
      glm::vec2(desktop - glm::ivec2(kFrameWidth, kTitleBarHeight)) / glm::vec2(minSize);
  const float wantedScale = std::max(1.0f, desktop.x * kWidthFraction / minSize.x);
  return glm::vec2(minSize) * std::min({maxScale.x, maxScale.y, wantedScale});
}

std::unique_ptr<Window> Window::Open(const WindowOptions& options) {
  std::unique_ptr<Window> window(new Window);
  if (!window->display_.IsOpen()) {
    Log("No display: {}. There is no window.", SDL_GetError());
    return nullptr;
  }
  if (!window->display_.HasScreen() && !SDL_getenv("SDL_VIDEODRIVER"))
    Log("There is no display: the game runs unseen.");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);

  if (window->Create(options, 0)) {
    // High quality needs a graphics card (llvmpipe is the software driver), unless `isFine` asks for it.
    const std::string cardName = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    window->isHighQuality_ = options.isFine || cardName.find("llvmpipe") == cardName.npos;
    if (window->isHighQuality_ && !window->Create(options, SamplesOn(window->DisplayMode())))
      window->Create(options, 0);
  }
  if (!window->context_) {
    Log("No OpenGL 3.3: {}. There is no window.", SDL_GetError());
    return nullptr;
  }
  int width, height;
  SDL_GetWindowSize(window->window_, &width, &height);
  SDL_SetWindowMinimumSize(window->window_, std::min(width, 960), std::min(height, 540));
  SDL_GL_SetSwapInterval(options.vsync ? 1 : 0);
  SetIcon(window->window_);
  if (!options.hidden) SDL_ShowWindow(window->window_);
  return window;
}

bool Window::Create(const WindowOptions& options, int samples) {
  const QuietErrors quiet;
  Close();
  SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples > 0);
  SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
  const SDL_Rect bounds = WindowBounds(options);
  window_ = SDL_CreateWindow(
      options.title.c_str(), bounds.x, bounds.y, bounds.w, bounds.h,
      SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN);
  if (window_) context_ = SDL_GL_CreateContext(window_);
  return context_ != nullptr;
}

void Window::Close() {
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
  context_ = nullptr, window_ = nullptr;
}

Window::~Window() {
  Close();
  // Otherwise, a second click on Close would also close the program's next window, such as a message.
  SDL_FlushEvents(SDL_FIRSTEVENT, SDL_LASTEVENT);
}

void Window::ToggleFullScreen() {
  const Uint32 flags = SDL_GetWindowFlags(window_);
  glm::ivec2 position;
  if (!(flags & SDL_WINDOW_FULLSCREEN_DESKTOP)) {
    SDL_GetWindowPosition(window_, &position.x, &position.y);
    positionOnDesktop_ = flags & SDL_WINDOW_MAXIMIZED ? std::nullopt : std::optional(position);
    SDL_SetWindowFullscreen(window_, SDL_WINDOW_FULLSCREEN_DESKTOP);
    return;
  }
  SDL_SetWindowFullscreen(window_, 0);
  if (!positionOnDesktop_) return;
  // On some desktops, such as Xfce, SDL 2.32 returns the window too low by the height of its title bar. It
  // can be moved back as soon as it has its frame again.
  constexpr Uint32 kFrameDelayMilliseconds = 100;
  SDL_Delay(kFrameDelayMilliseconds);
  SDL_PumpEvents();
  SDL_GetWindowPosition(window_, &position.x, &position.y);
  if (position != *positionOnDesktop_)
    SDL_SetWindowPosition(window_, positionOnDesktop_->x, positionOnDesktop_->y);
}

glm::ivec2 Window::SizeInPixels() const {
  glm::ivec2 size;
  SDL_GL_GetDrawableSize(window_, &size.x, &size.y);
  return size;
}

float Window::PixelsPerPoint() const {
  int width = 1, height = 1;
  SDL_GetWindowSize(window_, &width, &height);
  return static_cast<float>(SizeInPixels().x) / width;
}

SDL_DisplayMode Window::DisplayMode() const {
  SDL_DisplayMode screen{};
  SDL_GetCurrentDisplayMode(SDL_GetWindowDisplayIndex(window_), &screen);
  return screen;
}

bool Window::SavePicture(const std::string& file) const {
  const glm::ivec2 size = SizeInPixels();
  SDL_Surface* picture = SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 24, SDL_PIXELFORMAT_RGB24);
  if (!picture) return false;
  const ReadableFrame readable(size);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  for (int row = 0; row < size.y; ++row)  // OpenGL counts rows from below
    glReadPixels(0, size.y - 1 - row, size.x, 1, GL_RGB, GL_UNSIGNED_BYTE,
                 static_cast<uint8_t*>(picture->pixels) + row * picture->pitch);
  const bool isSaved = IMG_SavePNG(picture, file.c_str()) == 0;
  if (!isSaved) Log("The picture {} was not written: {}", file, IMG_GetError());
  SDL_FreeSurface(picture);
  return isSaved;
}

}  // namespace engine
