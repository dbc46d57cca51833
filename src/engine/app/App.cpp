#include "engine/app/App.h"

#include <malloc.h>

#include <thread>

#include "engine/app/Pacer.h"
#include "engine/audio/Loudspeakers.h"
#include "engine/look/Camera.h"
#include "engine/look/Screen.h"
#include "engine/look/WorldText.h"
#include "engine/render/OpaqueArea.h"
#include "engine/services/Services.h"
#include "engine/storage/AssetPath.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

using Moment = std::chrono::steady_clock::time_point;

World* runningWorld = nullptr;  // null except while its frames run

// Saves the game when the connection to the display is lost: the window system's library then calls exit in
// the middle of a frame.
void QuitWhenDisplayIsLost() {
  if (World* world = std::exchange(runningWorld, nullptr)) {
    world->Quit();
    world->services->slots.Flush();
    world->services->preferences.Flush();
    world->services->gamesService.Flush();
  }
}

constexpr int kShadowPixels = 2048;
// For computers without a graphics card. Objects and figures that cover less than these fractions of the
// picture's height are drawn with fewer triangles.
constexpr int kSlowShadowPixels = 1024;
constexpr float kSlowMinScreenFractionForDetail = 0.1f, kSlowMinScreenFractionForFigureDetail = 0.16f;

constexpr const char* kIconSet = "icons/node_modules/@iconify-json/game-icons/icons.json";

// Time between two frames of a minimized window. It is shorter than World.cpp's kLongestFrame, so that no
// game time is lost.
constexpr int kMinimizedFrameMilliseconds = 80;

// A software driver allocates several megabytes for each frame and frees them. If they were returned to the
// system, each frame would wait until they are mapped again, page by page.
void KeepFreedMemory() { mallopt(M_TRIM_THRESHOLD, 64 << 20); }

// A graphics card smooths edges by itself. Without one the processor draws, and smoothing needs enough cores
// for the window's size.
bool HasTimeToSmoothEdges(glm::ivec2 size) {
  constexpr int kPixelsPerCore = 260'000;
  const int cores = std::thread::hardware_concurrency();
  return size.x * size.y < cores * kPixelsPerCore;
}

}  // namespace

App::Drawing::Drawing(const Window& window)
    : icons(ProgramFolder() / kIconSet),
      scene(window.IsHighQuality() ? kShadowPixels : kSlowShadowPixels, window.IsHighQuality()),
      flatRenderer(fonts, icons, scene, window.IsHighQuality()) {}

App::App(World& world, const WindowOptions& options)
    : world_(world), window_(Window::Open(options)), input_(world) {
  if (!window_) return;
  drawing_ = std::make_unique<Drawing>(*window_);
  if (!window_->IsHighQuality()) {
    KeepFreedMemory();
    drawing_->list.minScreenFractionForDetail = kSlowMinScreenFractionForDetail;
    drawing_->list.minScreenFractionForFigureDetail = kSlowMinScreenFractionForFigureDetail;
  }
  world_.renderLists.isWorldDrawn = true;
  TextMeasure::Use(&drawing_->fonts);
  AudioOutput::SetDevice(OpenLoudspeakers());
}

App::~App() {
  if (!window_) return;
  TextMeasure::Use(nullptr);
  world_.renderLists.isWorldDrawn = false;
  drawing_.reset();
  window_.reset();
  AudioOutput::SetDevice(nullptr);  // after closing the window, as a sound server may answer late
}

void App::Run() {
  std::atexit(QuitWhenDisplayIsLost);
  runningWorld = &world_;
  Moment lastFrame = std::chrono::steady_clock::now();
  Pacer pacer(lastFrame);
  for (;;) {
    const Moment now = std::chrono::steady_clock::now();
    if (!Frame(std::chrono::duration<float>(now - lastFrame).count())) break;
    lastFrame = now;
    if (window_ && window_->IsMinimized()) {
      SDL_WaitEventTimeout(nullptr, kMinimizedFrameMilliseconds);
      continue;
    }
    pacer.SetRates(window_ ? window_->RefreshRate() : 0, Screen::frameCap);
    std::this_thread::sleep_until(pacer.WhenToShowFrame());
    if (window_) window_->ShowFrame();
    std::this_thread::sleep_until(pacer.NextFrame(std::chrono::steady_clock::now(), vsyncWait_));
  }
  runningWorld = nullptr;
}

bool App::Frame(float realSeconds) {
  if (window_) {
    const glm::vec2 size = window_->SizeInPixels();
    for (SDL_Event event; SDL_PollEvent(&event);) {
      if (event.type == SDL_KEYDOWN && event.key.keysym.sym == SDLK_F11 && !event.key.repeat)
        window_->ToggleFullScreen();
      input_.Handle(event, window_->PixelsPerPoint(), size);
    }
    if (Interface* interface = Interface::Instance()) interface->SetScreen(window_->SizeInPixels());
  }
  world_.Advance(realSeconds);
  if (world_.IsQuitRequested()) {
    world_.Quit();
    return false;
  }
  if (window_ && !window_->IsMinimized()) Draw();
  return true;
}

void App::Draw() {
  const Moment drawStart = std::chrono::steady_clock::now();
  const glm::ivec2 size = window_->SizeInPixels();
  float delta = static_cast<float>(world_.clock.now - std::exchange(lastDrawn_, world_.clock.now));
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  vsyncWait_ = std::chrono::steady_clock::now() - drawStart;  // some drivers wait for the screen only here
  Interface* interface = Interface::Instance();
  // Where large boxes of the interface cover the scene, it isn't drawn.
  const std::vector<PaintRect> hiddenAreas =
      interface ? OpaqueAreasOf(interface->Picture()) : std::vector<PaintRect>();
  // Figures move on by `delta` whenever they are drawn, so only the first camera gets it.
  for (const Camera* camera : ActiveCameras(world_)) {
    GatherScene(world_, *camera, size, std::exchange(delta, 0.0f), drawing_->list);
    if (camera->picture) {
      drawing_->flatRenderer.StoreCameraView(camera->picture, drawing_->list);
      continue;
    }
    // A high-quality window leaves the smoothing of edges to multisampling.
    if (window_->IsHighQuality() || !HasTimeToSmoothEdges(size))
      drawing_->scene.Draw(drawing_->list, size, hiddenAreas);
    else drawing_->scene.DrawAndSmoothEdges(drawing_->list, size, hiddenAreas);
    drawing_->texts.Clear();
    GatherTexts(world_, *camera, size, drawing_->texts);
    drawing_->flatRenderer.DrawUncached(drawing_->texts, size);
  }
  if (interface) {
    const PaintList& picture = interface->Picture();
    drawing_->flatRenderer.Draw(picture, interface->Revision(), size);
  }
  glFlush();  // the card draws while this thread waits to show the frame
}

bool App::SavePicture(const std::string& file) {
  if (!window_) return false;
  do Draw();
  while (drawing_->flatRenderer.IsIncomplete());
  return window_->SavePicture(file);
}

}  // namespace engine
