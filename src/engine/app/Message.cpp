#include "engine/app/Message.h"

#include "engine/app/App.h"
#include "engine/storage/Log.h"
#include "engine/ui/Kit.h"

namespace engine {

Answer ShowMessage(const std::string& title, const std::string& text, const std::string& okLabel,
                   const std::string& otherLabel) {
  constexpr glm::ivec2 kSize{640, 270};
  constexpr float kTextSize = 60;  // canvas units, which the small window scales down
  const Display display;
  Log("{}: {}", title, text);
  if (!display.HasScreen()) return Answer::None;
  World world;
  App app(world, {.title = title, .size = kSize});
  if (!app.HasWindow()) return Answer::None;
  Answer answer = Answer::None;
  const auto close = [&](Answer pressed) { answer = pressed, world.RequestQuit(); };
  const auto pressOk = [&] { close(Answer::Ok); };
  world.Build([&](Object& root) {
    Object& canvas = root.AddChild("Message");
    canvas.Add<Canvas>();
    canvas.Add<Image>(BoxStyle{Colour(0x5a4a80), Colour(0x3a2c5c)});
    kit::Text(canvas, "Text", place::Fill(80, 260, 80, 60), text, kTextSize).ExpectSeveralLines();
    const auto button = [&](const char* name, float x, float width, const std::string& label,
                            kit::ButtonColour buttonColour) {
      return &kit::TextButton(canvas, name, place::At(place::Bottom, {x, 70}, {width, 150}), label,
                              buttonColour, kTextSize);
    };
    if (otherLabel.empty()) {
      button("Ok", 0, 440, okLabel, kit::ButtonColour::Go)->AddListener(pressOk);
      return;
    }
    button("Other", -390, 720, otherLabel, kit::ButtonColour::Plain)->AddListener([&] {
      close(Answer::Other);
    });
    button("Ok", 390, 720, okLabel, kit::ButtonColour::Go)->AddListener(pressOk);
  });
  Interface::Instance()->onBack.Add(pressOk);
  app.Run();
  return answer;
}

}  // namespace engine
