#include "engine/storage/AssetPath.h"
#include "game/roster/TroopManager.h"
#include "game/text/Language.h"
#include "game/text/ToolTips.h"
#include "game/ui/UIManager.h"

using namespace drask;
using testing::AllOf;
using testing::Contains;
using testing::Not;
using testing::StartsWith;

namespace {

struct LanguageTest : testing::Test {
  engine::World world;
  Language* panels = Language::Instance();

  engine::Label& NewLabel() { return world.Root().AddChild("label").Add<engine::Label>(); }
};

}  // namespace

TEST_F(LanguageTest, PanelsShowTheirTextsWhenTheyOpen) {
  engine::Label& tip = NewLabel();
  engine::Label& restore = NewLabel();
  engine::Label& floor = NewLabel();
  panels->VaultTip1 = &tip;
  panels->Restore2 = &restore;
  panels->DgFloors = {nullptr, &floor};

  EXPECT_THAT(panels->EmptyFields(), AllOf(Contains("VaultTip2"), Not(Contains("VaultTip1"))));
  panels->UpdateVaultPanel();
  panels->UpdateOptionPanel();
  panels->UpdateDgPanel();
  EXPECT_EQ(tip.Text(), Lang::Get().VaultTip1());
  EXPECT_EQ(restore.Text(), "Restore2");
  EXPECT_EQ(floor.Text(), "2F");
}

TEST_F(LanguageTest, OnlyLanguagesWithTextsShowTheirFlags) {
  auto& flags = UIManager::Instance()->LanguageBtns;
  for (auto& flag : flags) flag = &world.Root().AddChild("flag").Add<engine::Button>();
  panels->UpdateOptionPanel();
  const std::string files[] = {"en", "ko", "es", "it", "ja", "zh-hans", "de", "zh-hant"};
  for (size_t i = 0; i < flags.size(); i++) {
    const bool hasTexts = std::filesystem::exists(engine::AssetPath("text/" + files[i] + ".json"));
    EXPECT_EQ(flags[i]->object->IsActive(), hasTexts) << files[i];
  }
}

TEST_F(LanguageTest, TheMarketKeepsTheLanguageItWasFirstOpenedIn) {
  engine::Label& buy = NewLabel();
  panels->BuyTitle = &buy;
  panels->UpdateMarketPanel();
  EXPECT_EQ(buy.Text(), "Purchase");
  buy.SetText("Kaufen");
  panels->UpdateMarketPanel();
  EXPECT_EQ(buy.Text(), "Kaufen");
  panels->UpdateLanguage();  // the same label stands on the main screen
  EXPECT_EQ(buy.Text(), "Purchase");
}

TEST_F(LanguageTest, TheSevenStarTooltipCountsHeroesAndBonuses) {
  TroopManager::Instance()->NumSevenNormal = 3;
  TroopManager::Instance()->NumSevenMythic = 2;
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

TEST_F(LanguageTest, ATooltipShowsWhileItsControlIsHeld) {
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
