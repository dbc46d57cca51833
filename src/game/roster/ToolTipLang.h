// The combat-power tooltip's four lines: what the seven-star heroes of each rareness give to all allies.
#pragma once

#include "engine/ui/Label.h"

namespace drask {

class ToolTipLang : public engine::Component {
 public:
  engine::Ref<engine::Label> Normal, Unique, Legendary, Mythic;

  void OnEnable() override;
  static std::string BoldString2(std::string_view text);  // the text in green
};

}  // namespace drask
