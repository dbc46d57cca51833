// The description of a hero beside the 3D figure: name, rareness, class, stars, story and skills.
#pragma once

#include "engine/object/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/core/ValueRecords.h"

namespace drask {

class HeroDescription : public engine::Component {
 public:
  struct SkillRow {
    engine::Object* row = nullptr;
    engine::Image* picture = nullptr;
    engine::Label *name = nullptr, *text = nullptr;
  };

  // Set by the builder.
  engine::Label *name = nullptr, *subtitle = nullptr, *stars = nullptr, *story = nullptr;
  std::array<SkillRow, 2> skills;

  void Show(const HeroData& hero);

 private:
  void FitSkillWidths(size_t count);
};

}  // namespace drask
