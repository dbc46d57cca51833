// The encyclopedia of all units, page by page.
#include "content/units/EnemyRows.h"
#include "game/WholeGame.h"
#include "game/encyclopedia/Encyclopedia.h"
#include "game/encyclopedia/RewardInfo.h"
#include "game/stages/LandAndEnemies.h"
#include "game/stages/StageTables.h"
#include "game/text/TextPattern.h"

namespace drask {
namespace {

// One page for each raid, but three for the mercenaries and three for the commander's forms.
constexpr size_t kHunted = kRaids + 4;

class EncyclopediaTest : public WholeGame {
 protected:
  void OpenBook(int day = 60) {
    Open(day);
    book = PanelOf<Encyclopedia>();
    book->Open();
    Pass(0.1f);
  }
  Encyclopedia* book = nullptr;
};

TEST_F(EncyclopediaTest, EveryEntryHasANameDescriptionPictureAndStats) {
  OpenBook();
  using B = Encyclopedia;
  const std::pair<B::Chapter, size_t> chapters[] = {
      {B::Normal, content::kEnemyKinds}, {B::Dungeon, 55}, {B::Boss, kHunted}, {B::Summoned, 9}};
  for (const auto& [chapter, size] : chapters) {
    ASSERT_EQ(book->chapters[chapter].size(), size);
    for (size_t i = 0; i < size; ++i) {
      SCOPED_TRACE(fmt::format("chapter {}, {}", int{chapter}, i));
      book->Display(chapter, static_cast<int>(i));
      EXPECT_NE(book->MonsterName->Text(), "");
      EXPECT_NE(book->MonDes->Text(), "");
      EXPECT_NE(book->MonThumDetail->Sprite(), engine::Picture());
      EXPECT_FALSE(book->HpValue->Text().starts_with("0"));
      EXPECT_FALSE(book->AtkValue->Text().starts_with("0"));
    }
  }
}

TEST_F(EncyclopediaTest, EntriesShowTheRightNameGradeRoleAndNumbers) {
  OpenBook();
  const UnitStats conster = UnitRegistry::Instance()->StatsOf(UnitCategory::Drask, enemy::Conster);
  EXPECT_EQ(book->AtkValue->Text(),
            fmt::format("{}\n( +{} X Level )", conster.baseDamage, conster.termDamage));
  struct Row {
    Encyclopedia::Chapter chapter;
    int number;
    const char *name, *grade, *combatRole;
    bool isBoss;
  };
  for (const Row& row :
       {Row{Encyclopedia::Normal, enemy::PurpleMetalon, "Purple Metalon", "Unique", "Suicidal", false},
        Row{Encyclopedia::Dungeon, 27, "Lord of Desert", "Low class", "Tanker", true},
        Row{Encyclopedia::Boss, 11, "Fanatic Mercenaries", "Legendary", "Archer", true},
        Row{Encyclopedia::Summoned, 6, "Death Knights", "Mythic", "Mage", false}}) {
    book->Display(row.chapter, row.number);
    EXPECT_EQ(book->MonsterName->Text(), row.name);
    EXPECT_EQ(book->Class[0]->Text(), row.grade) << row.name;
    EXPECT_EQ(book->Class[1]->Text(), row.combatRole) << row.name;
    EXPECT_EQ(book->Class[2]->object->IsActive(), row.isBoss) << row.name;
  }
  book->Display(Encyclopedia::Boss, kHunted - 1);
  EXPECT_EQ(book->HpValue->Text(), "2,300,000,000");
}

TEST_F(EncyclopediaTest, RaidBossesShowTheHitPointsThatTheyHaveInBattle) {
  OpenBook();
  for (int raid = 1; raid <= 10; ++raid) {
    SCOPED_TRACE(raid);
    const LandAndEnemies field = LandAndEnemiesTable::Instance()->At({StageKind::Raid, raid});
    const UnitStats stats = UnitRegistry::StatsOf(*field.phases.front().members.front().unit);
    book->Display(Encyclopedia::Boss, raid - 1);
    EXPECT_TRUE(book->HpValue->Text().starts_with(GroupedNumber(static_cast<int64_t>(stats.baseHp))));
  }
}

TEST_F(EncyclopediaTest, SwitchingBetweenMonsterChaptersKeepsTheShownUnit) {
  OpenBook();
  book->Display(Encyclopedia::Normal, enemy::Salum);
  Press(book->list->tabs[2].button);
  Pass(0.1f);
  EXPECT_EQ(book->MonsterName->Text(), "Salum");
  EXPECT_EQ(book->list->Shown().size(), kHunted);
  Press(book->tabs[Encyclopedia::SummonedUnits]);
  Pass(0.1f);
  EXPECT_EQ(book->list->Shown().size(), 9);
  EXPECT_EQ(book->MonsterName->Text(), "Skeleton");
}

TEST_F(EncyclopediaTest, TheGuideToRewardsShowsOnlyUnlockedBattleModes) {
  const auto countShownModes = [this](int day) {
    OpenBook(day);
    Press(book->tabs[Encyclopedia::Rewards]);
    Pass(0.1f);
    const auto& modes = book->RewardInfoPanel->Get<RewardInfo>()->ModeBtn;
    return std::ranges::count_if(modes, [](engine::Button* mode) { return mode->object->IsActive(); });
  };
  EXPECT_EQ(countShownModes(10), 1);
  EXPECT_GE(countShownModes(60), 2);
  const RewardInfo& info = *book->RewardInfoPanel->Get<RewardInfo>();
  Press(info.ModeBtn[1]);
  Pass(0.1f);
  Press(info.RewardBtn[3]);
  EXPECT_TRUE(info.ToolTipText->Text().starts_with("Stage Clear Reward & Quest Reward: Wildcard"));
}

}  // namespace
}  // namespace drask
