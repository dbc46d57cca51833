#include "engine/ui/Dropdown.h"

#include "engine/object/World.h"
#include "engine/ui/Kit.h"

namespace engine {

void Dropdown::SetOptions(std::vector<std::string> options) {
  options_ = std::move(options);
  value_ = std::clamp(value_, 0, std::max(0, static_cast<int>(options_.size()) - 1));
  Close();
  if (list_) object->world.Destroy(list_);
  list_ = nullptr;
  ShowCaption();
}

void Dropdown::SetValue(int value) {
  if (value == value_ || value < 0 || value >= static_cast<int>(options_.size())) return;
  value_ = value;
  ShowCaption();
  onChanged.Call(value_);
}

void Dropdown::ShowCaption() {
  if (caption) caption->SetText(options_.empty() ? "" : options_[value_]);
}

// An invisible button over the whole screen closes the list when the player presses beside it.
void Dropdown::BuildList() {
  constexpr float rowHeight = 40;
  const float width = OwnWidget().Bounds().Size().x,
              height = rowHeight * static_cast<float>(options_.size()) + 8;
  const bool opensUp = OwnWidget().Bounds().min.y < height;
  list_ = &object->AddChild("Options");
  list_->Add<Widget>(place::Fill());
  list_->Add<Canvas>().liesOnTop = true;
  Object& outsideArea = kit::Group(*list_, "Beside", place::At(place::Middle, {0, 0}, {9999, 9999}));
  outsideArea.Add<Image>().isTouchable = true;
  outsideArea.Add<Button>().AddListener([this] { Close(); });
  const Placement listPlacement = opensUp
                                      ? Placement{{0.5f, 1}, {0.5f, 1}, {0.5f, 0}, {0, 4}, {width, height}}
                                      : Placement{{0.5f, 0}, {0.5f, 0}, {0.5f, 1}, {0, -4}, {width, height}};
  Object& card = kit::RaisedBox(*list_, listPlacement);
  for (size_t i = 0; i < options_.size(); ++i) {
    const auto placement = place::Box(4, 4 + rowHeight * static_cast<float>(i), width - 8, rowHeight - 2);
    kit::TextButton(card, "Option", placement, options_[i], kit::ButtonColour::Quiet).AddListener([this, i] {
      Close();
      SetValue(static_cast<int>(i));
    });
  }
}

void Dropdown::Open() {
  if (options_.empty()) return;
  if (!list_) BuildList();
  list_->SetActive(true);
}

void Dropdown::Close() {
  if (list_) list_->SetActive(false);
}

void Dropdown::OnRelease(glm::vec2, bool inside) {
  if (inside) Interface::Instance()->RunPressWithSound([this] { IsOpen() ? Close() : Open(); });
}

void Dropdown::OnDisable() {
  Close();
  WidgetPart::OnDisable();
}

}  // namespace engine
