#include "game/services/HeroAd.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/core/HeroKinds.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void HeroAd::Open() {
  World& world = World::Current();
  const int hero = world.random.Int(0, kHeroKinds);
  if (Portrait && portraitOf) Portrait->SetSprite(portraitOf(hero));
  ShowText(HeroName, Lang::Get().HeroName(hero));
  ShowText(HeroStory, Lang::Get().HeroStory(hero));
  if (CloseBtn) CloseBtn->Bind([&ads = world.services->ads] { ads.Close(); });
  Show(object);
}

void HeroAd::OnFrame() {
  const RewardedAds& ads = World::Current().services->ads;
  ShowText(SecondsLeft, fmt::format("{:.0f}", std::ceil(ads.SecondsLeft())));
  if (!ads.IsShowing()) Hide(object);
}

}  // namespace drask
