#include "engine/ui/InputField.h"

#include "engine/ui/TextMeasure.h"

namespace engine {

void InputField::SetText(std::string_view text) {
  std::string kept;
  int units = 0;
  for (size_t at = 0; at < text.size();) {
    const size_t begin = at;
    const char32_t character = NextCharacter(text, at);
    units += character > 0xFFFF ? 2 : 1;
    if (characterLimit > 0 && units > characterLimit) break;
    if (character >= ' ') kept += text.substr(begin, at - begin);
  }
  if (kept == text_) return;
  text_ = std::move(kept);
  Show();
  onChanged.Call(text_);
}

void InputField::Insert(std::string_view text) { SetText(text_ + std::string(text)); }

void InputField::Erase() {
  if (text_.empty()) return;
  size_t end = text_.size() - 1;
  while (end > 0 && (static_cast<unsigned char>(text_[end]) & 0xC0) == 0x80) --end;
  SetText(text_.substr(0, end));
}

void InputField::OnRelease(glm::vec2, bool inside) {
  if (!inside) return;
  Interface::Instance()->BeginTyping(this);
  Show();
}

void InputField::Finish() {
  Interface* interface = Interface::Instance();
  if (!interface || !interface->IsTypingInto(*this)) return;
  interface->EndTyping();
  Show();
  onEnd.Call(text_);
}

void InputField::OnDisable() {
  Finish();
  WidgetPart::OnDisable();
}

void InputField::Show() {
  Interface* interface = Interface::Instance();
  const bool isTyping = interface && interface->IsTypingInto(*this);
  if (label) label->SetText(isTyping ? text_ + "|" : text_);
  if (placeholder) placeholder->object->SetActive(text_.empty() && !isTyping);
}

}  // namespace engine
