// Bonuses for watching an advertisement.
#include "engine/services/Services.h"
#include "game/offers/AdMediationHelper.h"
#include "game/services/OnlineServices.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/SkillController.h"
#include "game/stats/MithrilBonus.h"
#include "game/ui/PanelTest.h"

namespace drask {
namespace {

class BonusTest : public PanelTest {};

TEST_F(BonusTest, OnlyACompleteAdvertisementGivesTheDamageBonus) {
  Play(Day(60));
  const HeroAd& screen = *AdMediationHelper::Instance()->Screen;
  Press(AdBonuses::Instance().AdDamageButton);
  Pass(2);
  ASSERT_TRUE(screen.object->IsActive());
  EXPECT_NE(screen.HeroName->Text(), "");
  Press(screen.CloseBtn);
  Pass(0.2f);
  EXPECT_FALSE(screen.object->IsActive());
  EXPECT_FALSE(AdBonuses::Instance().isAdDamage) << "the advertisement was closed early";

  Press(AdBonuses::Instance().AdDamageButton);
  Pass(world->services->ads.adSeconds + 0.3f);
  EXPECT_FALSE(screen.object->IsActive());
  EXPECT_TRUE(AdBonuses::Instance().isAdDamage);
  EXPECT_FALSE(AdBonuses::Instance().AdDamageButton->IsInteractable());
  EXPECT_FALSE(AdBonuses::Instance().isAdMithril);

  EXPECT_EQ(SkillController::Instance()->AdDamageValue, 20) << "the bonus must apply at once";
  for (int i = 0; i < 2; ++i) SkillController::Instance()->CheckPassiveSkill();
  EXPECT_EQ(skillPanels->SkillIconContainer->ChildCount(), 1u)
      << "each bonus has one icon, however often the skills are checked";
  AdBonuses::Instance().adDamageTimer = 1;
  Pass(2);
  EXPECT_EQ(SkillController::Instance()->AdDamageValue, 0);
}

TEST_F(BonusTest, IfNoAdvertisementLoadsOnlyTheNoAdsPackageGivesTheBonus) {
  Play(Day(60));
  for (const int unit : {0, 1}) world->services->ads.Unload(unit);
  world->services->ads.loadingSucceeds = false;
  Press(AdBonuses::Instance().AdMithrilButton);
  EXPECT_TRUE(dialogs->OkDialog->object->IsActive());
  EXPECT_FALSE(AdBonuses::Instance().isAdMithril);
  Press(dialogs->OkDialog->ok);
  OnlineServices::Instance().isNoAds = true;
  const float before = MithrilPercent();
  Press(AdBonuses::Instance().AdMithrilButton);
  EXPECT_TRUE(AdBonuses::Instance().isAdMithril);
  EXPECT_GT(MithrilPercent(), before);
}

}  // namespace
}  // namespace drask
