#include "game/boxes/HeroDescription.h"

#include "engine/object/Show.h"
#include "game/boxes/HeroCards.h"
#include "game/core/GameConstants.h"
#include "game/skills/SkillPanels.h"
#include "game/skills/SkillPictures.h"
#include "game/text/Lang.h"
#include "game/ui/CardList.h"

namespace drask {

using namespace engine;

void HeroDescription::Show(const HeroData& hero) {
  const Lang& lang = Lang::Get();
  const bool isHidden = IsUndiscoveredHiddenHero(hero);
  name->SetText(lang.HeroName(hero.heroIdx));
  subtitle->SetText(fmt::format("{}  \u00b7  {}  \u00b7  Lv {}", RarenessName(hero.rareness),
                                ClassName(hero.heroType), hero.level));
  subtitle->SetColour(ColourOfRareness(hero.rareness).Lighter(0.35f));
  std::string starText;
  for (int i = 0; i < GameConstants::MAX_HERO_STAR; ++i)
    starText += i < hero.star && hero.isHave && !isHidden ? "\u2605" : "\u2606";
  stars->SetText(starText);
  story->SetText(isHidden ? "???" : lang.HeroStory(hero.heroIdx));
  for (size_t i = 0; i < skills.size(); ++i) {
    engine::Show(skills[i].row, i < hero.skills.size());
    if (i >= hero.skills.size()) continue;
    const int skill = hero.skills[i];
    skills[i].name->SetText(isHidden ? "???" : SkillPanels::GetSkillname(skill));
    skills[i].text->SetText(isHidden ? "???" : lang.SkillDescription(skill, hero.heroIdx));
    skills[i].picture->SetSprite(isHidden ? "uncertainty" : PictureOfSkill(skill));
  }
  FitSkillWidths(hero.skills.size());
}

// One skill takes the full width; of two, the one with the longer text is wider.
void HeroDescription::FitSkillWidths(size_t count) {
  constexpr float kMinWidthFraction = 0.35f;
  const auto length = [this](size_t skill) { return static_cast<float>(skills[skill].text->Text().size()); };
  const float firstWidthFraction =
      count == 1 ? 1
                 : std::clamp(length(0) / (length(0) + length(1)), kMinWidthFraction, 1 - kMinWidthFraction);
  Widget::Of(*skills[0].row).SetAnchors({0, 0}, {firstWidthFraction, 1});
  Widget::Of(*skills[1].row).SetAnchors({firstWidthFraction, 0}, {1, 1});
}

}  // namespace drask
