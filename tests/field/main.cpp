#include "content/figures/Looks.h"
#include "engine/app/Window.h"
#include "engine/look/DrawList.h"
#include "engine/render/SceneRenderer.h"

using namespace engine;
using namespace content;

static void AddFigure(DrawList& list, const FigureLook& look, glm::vec3 at, float yaw, const char* state, float share) {
  const MeshId mesh = MeshLibrary::Declare(look.name, [look] { return FigureShape(look); });
  std::array<glm::mat4, kJoints> joints;
  SolvePose(FigureSkeleton(look), FindClip(FigureStance(look), state).At(share), joints);
  const glm::mat4 world = glm::scale(glm::rotate(glm::translate(glm::mat4(1), at), glm::radians(yaw), glm::vec3(0, 1, 0)), glm::vec3(look.size));
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) rows[i] = ToRows(world * joints[i]);
  list.AddMesh(mesh, list.AddJoints(rows), {});
}

int main(int argc, char** argv) {
  auto window = Window::Open({.title = "field", .size = {1600, 900}});
  if (!window) return 1;
  SceneRenderer renderer(2048);
  DrawList list;
  const MeshId ground = MeshLibrary::Declare("ground", [] { return Terrain({-60, -60}, {60, 60}, 60, [](float, float) { return 0.0f; }).Paint(Colour(0x86a552)).Speckle(0.05f); });
  list.AddMesh(ground, list.AddJoints(std::array{ToRows(glm::mat4(1))}), {});
  const int which = argc > 3 ? atoi(argv[3]) : 0;
  const int state = argc > 2 ? atoi(argv[2]) : 0;
  const char* states[] = {"Idle", "Move", "AttackA", "AttackA", "Skill", "Die"};
  const float shares[] = {0, 0, 0.3f, 0.45f, 0.5f, 1};
  const auto looks = which < 3 ? HeroLooks().subspan(which * 28, std::min<size_t>(28, 83 - which * 28)) : which == 3 ? EnemyLooks() : which == 4 ? BossLooks() : AnimalLooks();
  const int columns = which == 4 ? 10 : 10;
  const float gap = which == 4 ? 4.2f : which == 3 ? 2.6f : 1.9f;
  for (size_t i = 0; i < looks.size(); ++i)
    AddFigure(list, looks[i], {(int(i) % columns - (columns - 1) / 2.0f) * gap, 0, (2.2f - int(i) / columns) * gap * 1.35f}, 180 + 20, states[state], shares[state]);
  const float far = gap / 1.9f;
  const glm::vec3 eye(0, 8.5f * far, -13 * far), focus(0, 0.6f, 1.5f * far);
  list.camera.position = eye;
  list.camera.view = glm::lookAtLH(eye, focus, glm::vec3(0, 1, 0));
  const glm::ivec2 size = window->PixelSize();
  list.camera.projection = glm::perspectiveLH_NO(glm::radians(38.0f), float(size.x) / size.y, 0.5f, 400.0f);
  for (int f = 0; f < 3; ++f) {
    const Uint64 t = SDL_GetPerformanceCounter();
    renderer.Draw(list, size);
    glFinish();
    fmt::print("{:.1f} ms\n", (SDL_GetPerformanceCounter() - t) * 1000.0 / SDL_GetPerformanceFrequency());
  }
  return window->SavePicture(argc > 1 ? argv[1] : "field.png") ? 0 : 1;
}
