#include "content/figures/FigureLook.h"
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
  int i = 0;
  const char* states[] = {"Idle", "Move", "AttackA", "AttackA", "Skill", "Die"};
  const float shares[] = {0, 0, 0.3f, 0.45f, 0.5f, 1};
  for (int hat = 0; hat < 26; ++hat, ++i) {
    static std::deque<std::string> names;
    names.push_back(fmt::format("f{}", i));
    FigureLook look{names.back()};
    look.hat = Hat(hat);
    look.weapon = Weapon(hat % 26);
    look.offhand = Offhand(hat % 10);
    look.face = Face(hat % 11);
    look.body = Body(hat % 10);
    look.back = Back(hat % 10);
    if (hat % 7 == 6) look.mount = Mount(hat % 6);
    look.cloth = Colour(std::array{0xb04a3au, 0x3a6ab0u, 0x4a8a4au, 0x7a4a9au, 0xc08a30u}[hat % 5]);
    const int state = argc > 2 ? atoi(argv[2]) : 0;
    AddFigure(list, look, {(hat % 9 - 4) * 1.9f, 0, 4.5f - (hat / 9) * 3.0f}, 180 + 20, states[state], shares[state]);
  }
  const glm::vec3 eye(0, 7.5f, -11), focus(0, 0.6f, 1);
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
