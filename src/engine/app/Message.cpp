#include "engine/app/Message.h"

#include "engine/app/App.h"
#include "engine/ui/Kit.h"

namespace engine {

void ShowMessage(const std::string& title, const std::string& text, const std::string& ok) {
  constexpr glm::ivec2 kSize{640, 270};
  constexpr float kLetters = 60;  // the window shows the whole layout, so everything in it is small
  fmt::print(stderr, "{}: {}\n", title, text);
  World world;
  App app(world, {.title = title, .size = kSize});
  if (!app.HasWindow() || !Window::IsSeen()) return;
  const auto leave = [&world] { world.AskQuit(); };
  world.Build([&](Object& root) {
    Object& sheet = root.AddChild("Message");
    sheet.Add<Canvas>();
    sheet.Add<Image>(BoxStyle{Colour(0x5a4a80), Colour(0x3a2c5c)});
    kit::Text(sheet, "Text", place::Fill(80, 260, 80, 60), text, kLetters).Wrapped();
    kit::TextButton(sheet, "Ok", place::At(place::Bottom, {0, 70}, {440, 150}), ok, kit::Tone::Go, kLetters)
        .AddListener(leave);
  });
  Interface::Instance()->onBack.Add(leave);
  app.Run();
}

}  // namespace engine
