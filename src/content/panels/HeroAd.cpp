// The game's own advertisement (a house ad): a hero's portrait and story, and the seconds until the player
// gets the reward.
#include "game/services/HeroAd.h"

#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/panels/Captions.h"
#include "content/panels/Panels.h"
#include "engine/ui/Kit.h"
#include "game/offers/AdMediationHelper.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

Picture Portrait(int hero) {
  return content::FigurePortrait(content::HeroLooks()[static_cast<size_t>(hero)]);
}

}  // namespace

void BuildHeroAd(Object& canvas) {
  const kit::PanelParts parts = kit::Panel(canvas, "HouseAd", {760, 440}, " ");  // placeholder for the title
  auto& ad = parts.root->Add<HeroAd>();
  ad.HeroName = parts.title;
  ad.CloseBtn = parts.close;
  SetEscapeButton(parts, *parts.close);
  ad.portraitOf = Portrait;
  Object& portraitBox = kit::SunkenBox(*parts.body, place::Box(28, 76, 300, 336));
  ad.Portrait = &kit::Icon(portraitBox, "Hero", place::At(place::Bottom, {0, 1}, {298, 298}), "swordman")
                     .InOwnColours();
  ad.Portrait->SetBox({.corner = 9});
  ad.HeroStory =
      &kit::Text(*parts.body, "Story", place::Box(352, 76, 380, 250), "", text_size::Normal, Align::Left)
           .ExpectSeveralLines();
  Translated(kit::Text(*parts.body, "Tip", place::Box(352, 346, 286, 66), "", text_size::Small, Align::Left,
                       kit::palette::Muted)
                 .ExpectSeveralLines(),
             TextRef{"WatchToTheEnd"});
  Object& secondsBox = kit::SunkenBox(*parts.body, place::Box(652, 346, 80, 66));
  ad.SecondsLeft = &kit::Text(secondsBox, "Seconds", place::Fill(4, 4, 4, 4), "", text_size::Title,
                              Align::Middle, kit::palette::Gold)
                        .Outlined();
  AdMediationHelper::Instance()->Screen = ad;
}

}  // namespace drask
