#include "game/core/Roster.h"
#include "game/roster/ToolTipLang.h"
#include "game/ui/TooltipController.h"

using namespace drask;

namespace {

struct ToolTipsTest : testing::Test {
  engine::World world;

  engine::Label& NewLabel() { return world.Root().AddChild("label").Add<engine::Label>(); }
};

}  // namespace

TEST_F(ToolTipsTest, TheSevenStarTooltipShowsHeroCountsAndBonusPercentages) {
  Roster::Instance().NumSevenNormal = 3;
  Roster::Instance().NumSevenMythic = 2;
  auto& tooltip = world.Root().AddChild("tooltip").Add<ToolTipLang>();
  engine::Label& normal = NewLabel();
  engine::Label& mythic = NewLabel();
  tooltip.Normal = &normal;
  tooltip.Mythic = &mythic;
  tooltip.OnEnable();
  EXPECT_EQ(normal.Text(),
            "7 Stars Normal Hero X <color=#28984A>3</color> : Health Buff + <color=#28984A>3</color> %");
  EXPECT_THAT(mythic.Text(),
              testing::EndsWith("Bonus Critical hit damage Buff + <color=#28984A>20</color> %"));
}

TEST_F(ToolTipsTest, ATooltipShowsWhileItsControlIsHeld) {
  engine::Object& tooltip = world.Root().AddChild("tooltip");
  tooltip.SetActive(false);
  engine::Object& control = world.Root().AddChild("control");
  control.Add<engine::Button>();
  control.Add<TooltipController>().Tooltip = &tooltip;
  world.Advance(0.02f);
  control.Get<engine::Button>()->OnPress({0, 0});
  EXPECT_TRUE(tooltip.IsActive());
  control.Get<engine::Button>()->OnRelease({0, 0}, true);
  EXPECT_FALSE(tooltip.IsActive());
}

TEST_F(ToolTipsTest, AClickHidesATooltipOnlyIfItsControlHasAnAction) {
  for (const bool doesMore : {false, true}) {
    engine::Object& tooltip = world.Root().AddChild("tooltip");
    tooltip.SetActive(false);
    auto& control = world.Root().AddChild("control").Add<engine::Button>();
    if (doesMore) control.AddListener([] {});
    control.object->Add<TooltipController>().Tooltip = &tooltip;
    world.Advance(0.02f);
    control.OnHover(true);
    control.OnPress({0, 0});
    control.OnRelease({0, 0}, true);
    EXPECT_EQ(tooltip.IsActive(), !doesMore);
    control.OnHover(false);
    EXPECT_FALSE(tooltip.IsActive());
  }
}
