// Keeps a fixed caption in the player's language. Stands on the label's object.
#pragma once

#include "engine/ui/Label.h"
#include "game/text/Lang.h"

namespace drask {

class TranslatedText : public engine::Component {
 public:
  using Member = const std::string& (Lang::*)() const;
  explicit TranslatedText(Member text) : text_(text) {}

  void Write() { object->Get<engine::Label>()->SetText((Lang::Get().*text_)()); }
  void OnEnable() override { Write(); }

 private:
  Member text_;
};

}  // namespace drask
