#include "game/modes/DungeonPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/battle/DgManager.h"
#include "game/core/GameSignals.h"
#include "game/core/Unlocks.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/items/RewardManager.h"
#include "game/modes/Expedition.h"
#include "game/roster/PartyPanel.h"
#include "game/sound/SoundManager.h"
#include "game/stages/DungeonDrop.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kFortress = 3;

// Icon and colours of each dungeon's banner.
struct BannerRow {
  const char* picture;
  Colour top, bottom, iconColour;
};
constexpr BannerRow kBanners[] = {
    {"coffin", Colour(0x3d4a5c), Colour(0x1d2430), Colour(0xbfe0d0)},
    {"egyptian-temple", Colour(0xa0703a), Colour(0x5c3a1c), Colour(0xffe2a0)},
    {"scales", Colour(0x5a3f92), Colour(0x2b1c52), Colour(0xd9b8ff)},
    {"throne-king", Colour(0x86303a), Colour(0x3f121a), Colour(0xffc08a)},
};
static_assert(std::size(kBanners) == kDungeons);

void ChooseFloor(int floor) {
  SoundManager::Instance()->SPlayUI();
  Progress().SetDgFloor(floor);
  PanelOf<DungeonPanel>()->Refresh();
}

// ---- What a floor may drop

std::string RangeText(int option, const Range& range) {
  return fmt::format("{}~{}{}", range.low, range.high, GetOptionUnit(option) == 1 ? "%" : "");
}

void ShowRelic(const DungeonPanel::DropWidgets& drop, int itemClass) {
  const RelicKind& kind = *FindRelicKind(itemClass);
  drop.card->Show(CardFaceOfKind(itemClass, kRelicRareness));
  drop.card->button->SetEnabled(true);
  drop.tooltipText->SetText(Lang::Get().ItemDescriptionNew(itemClass));
  drop.name->SetText(Lang::Get().ItemNameNew(itemClass));
  drop.description->SetText(
      fmt::format("{}  \u00b7  {}", GetRareness(kRelicRareness), GetClass(kind.heroType)));
  drop.description->SetColour(ClassColor(kind.heroType));
  for (size_t i = 0; i < drop.options.size(); ++i) {
    const DungeonPanel::DropWidgets::Option& option = drop.options[i];
    Show(option.row);
    const auto [optionType, range] = kind.options[i];
    option.picture->SetSprite(OptionPicture(optionType));
    option.name->SetText(Lang::Get().ItemOptionNameNew(optionType));
    option.range->SetText(RangeText(optionType, range));
  }
}

void ShowReward(const DungeonPanel::DropWidgets& drop, RewardKind rewardKind, std::string_view name,
                std::string_view description) {
  drop.card->Show(CardFaceOf(Reward{rewardKind}));
  drop.card->button->SetEnabled(false);  // no tooltip: only relics have one
  drop.name->SetText(name);
  drop.description->SetText(description);
  drop.description->SetColour(kit::palette::Muted);
  for (const DungeonPanel::DropWidgets::Option& option : drop.options) Hide(option.row);
}

std::string RelicChance(StageId stage) {
  const int floor = stage.number - 1;
  if (stage.kind != StageKind::Fortress) return fmt::format("{:.2f}%", RelicDropChance(floor));
  const float chanceBonus = RelicChanceBonus(floor);
  return fmt::format("{:.1f} %<color=#51F88A>(+{:.1f})</color>", RelicDropChanceDg4(floor) + chanceBonus,
                     chanceBonus);
}

void ShowRelics(std::span<const DungeonPanel::DropWidgets> drops, StageId stage) {
  const std::span<const int> relics = DungeonRelics(Progress().dgStage, stage.number - 1);
  for (size_t i = 0; i < drops.size(); ++i) {
    Show(drops[i].container);
    ShowRelic(drops[i], relics[i]);
    drops[i].chance->SetText(RelicChance(stage));
  }
}

}  // namespace

const char* IconOfDungeon(int dungeon) { return kBanners[dungeon].picture; }

void OpenDungeonPanel(int dungeon) {
  if (dungeon < 0 || dungeon >= kDungeons) return;
  const Lang& lang = Lang::Get();
  if (!IsFeatureOpen(Feature::Dungeon))
    return Dialogs::Instance().PopOkPanel(lang.CannotEnter(), lang.CannotEnterDes());
  Progress().dgStage = dungeon;
  DgManager::Instance()->CheckTicketTime();
  PanelOf<DungeonPanel>()->Open();
}

void DungeonPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().heroesChanged);
  for (size_t floor = 0; floor < floors.size(); ++floor)
    floors[floor]->Bind([floor] { ChooseFloor(static_cast<int>(floor)); });
  for (size_t floor = 0; floor < bonusFloors.size(); ++floor)
    bonusFloors[floor]->Bind(
        [floor] { ChooseFloor(StageProgress::kFirstBonusFloor + static_cast<int>(floor)); });
  startButton->Bind([this] { DgStart(); });
}

// New tickets come at midnight, also while this panel is open.
void DungeonPanel::OnFrame() {
  Panel::OnFrame();
  DgManager::Instance()->CheckTicketTime();
}

void DungeonPanel::Refresh() {
  const int dungeon = Progress().dgStage;
  const Lang& lang = Lang::Get();
  const BannerRow& row = kBanners[dungeon];
  title->SetText(lang.DungeonName(dungeon));
  description->SetText(lang.DungeonDescription(dungeon));
  banner->SetBox({row.top, row.bottom, 14, 2, row.iconColour});
  icon->SetSprite(row.picture);
  icon->SetColour(row.iconColour);
  Show(bossAdvice, dungeon == kFortress);
  bossDamageReduction->SetText(lang.Dg4BossDescription(Progress().ChosenFloor().number - 1));
  ShowFloors();
  SetRelics();
  party->Refresh();
}

void DungeonPanel::ShowFloors() {
  const StageId chosenFloor = Progress().ChosenFloor();
  const int dungeon = Progress().dgStage;
  const auto kind = KindOfDungeon(dungeon);
  for (int floor = 0; floor < std::ssize(floors); ++floor) {
    Button& button = *floors[floor];
    Show(&button, floor < StageCount(kind));
    kit::LabelOf(button)->SetText(dungeon == 0 ? fmt::format("{}F", floor + 1)
                                               : fmt::format("{} {}", floor + 1, Lang::Get().Zone()));
    button.SetInteractable(floor < Progress().HighestOpenFloor(kind));
    if (chosenFloor == StageId{kind, floor + 1}) button.Select();
  }
  for (int floor = 0; floor < std::ssize(bonusFloors); ++floor) {
    Show(bonusFloors[floor], dungeon == 0);
    if (chosenFloor == StageId{StageKind::Bonus, floor + 1}) bonusFloors[floor]->Select();
  }
  ticket->SetColour(chosenFloor.kind == StageKind::Bonus ? kit::palette::Gold : kit::palette::Cream);
}

void DungeonPanel::SetRelics() {
  const Lang& lang = Lang::Get();
  const StageId stage = Progress().ChosenFloor();
  const DropWidgets& firstDrop = drops.front();
  if (stage.kind != StageKind::Bonus && stage.kind != StageKind::Trial) return ShowRelics(drops, stage);
  Hide(drops.back().container);
  if (stage.kind == StageKind::Trial) {
    ShowReward(firstDrop, RewardKind::MythicStone, lang.MythicStone(), lang.MythicStoneDes());
    firstDrop.chance->SetText(fmt::format("{}%", MythicStoneChance(stage.number - 1)));
  } else if (stage.number == 1) {
    ShowReward(firstDrop, RewardKind::Mithril, lang.Mithril(), lang.MithrilGoblineDes());
    firstDrop.chance->SetText(fmt::format("{} X 5000 {}", lang.Gobline(), lang.Mithril()));
  } else {
    ShowReward(firstDrop, RewardKind::Gem, lang.Gem(), lang.GemGoblineDes());
    firstDrop.chance->SetText(fmt::format("{} X 0.5 {}", lang.Gobline(), lang.Gem()));
  }
}

void DungeonPanel::DgStart() {
  SoundManager::Instance()->SPlayUI();
  BeginStage(Progress().ChosenFloor());
}

}  // namespace drask
