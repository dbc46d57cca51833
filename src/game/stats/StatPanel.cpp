#include "game/stats/StatPanel.h"

#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/sound/SoundManager.h"
#include "game/stats/PlayerStats.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

// A page's colour on its cards.
constexpr std::array kPageColours{Colour(0xf0a04b), Colour(0x8fd4f5), Colour(0xf4c34f),
                                  Colour(0xb99cf5), Colour(0xff8f7d), Colour(0x8fe07a)};
static_assert(kPageColours.size() == static_cast<size_t>(StatPage::Count));

Colour ColourOf(const PlayerStat& stat) { return kPageColours[static_cast<size_t>(stat.page)]; }

int LevelOf(const PlayerStat& stat) { return StatLevels::Instance().*stat.level; }

std::string ProgressText(const PlayerStat& stat) { return fmt::format("{}/{}", LevelOf(stat), stat.cap); }

// "0% > 1%" stays on one line.
std::string WithoutLineBreak(std::string text) {
  constexpr std::string_view kBetween = " > ", kWithoutBreak = "\u00A0>\u00A0";
  if (const size_t position = text.find(kBetween); position != text.npos)
    text.replace(position, kBetween.size(), kWithoutBreak);
  return text;
}

CardFace CardFaceOf(int idx) {
  const PlayerStat& stat = PlayerStats()[idx];
  const bool isFull = LevelOf(stat) >= stat.cap;
  return {.picture = stat.picture,
          .frameColour = ColourOf(stat),
          .text = ProgressText(stat),
          .mark = isFull ? CardFace::Mark::Ticked : CardFace::Mark::None,
          .badge = stat.badge,
          .isSingleColourIcon = true};
}

}  // namespace

void StatPanel::OnCreate() {
  Panel::OnCreate();
  stats->items = [] {
    std::vector<int> indexes(kPlayerStats);
    std::iota(indexes.begin(), indexes.end(), 0);
    return indexes;
  };
  stats->face = CardFaceOf;
  stats->onChoose = [this](int idx) { SelectStat(idx); };
  StatUpgradeBtn->Bind([this] { Buy(/*buysAll=*/false); });
  MaxStatUpgradeBtn->Bind([this] { Buy(/*buysAll=*/true); });
  RefreshAfter(GameSignals::Instance().upgradesChanged);
}

void StatPanel::SelectStat(int idx) {
  chosenStat_ = std::clamp(idx, 0, kPlayerStats - 1);
  stats->Choose(chosenStat_);
  UpdateStatDescription(chosenStat_);
}

void StatPanel::statPageSet(int i) {
  stats->ShowTab(i >= 0 && i < static_cast<int>(StatPage::Count) ? i : 0);
}

void StatPanel::Buy(bool buysAll) {
  SoundManager& sound = *SoundManager::Instance();
  StatLevels::Instance().Upgrade(chosenStat_, buysAll);
  sound.SbasicUI(sound.UpgradeSkill, 1);
  Refresh();
}

void StatPanel::Refresh() {
  const PlayerProgress& player = PlayerProgress::Instance();
  StatPoints->SetText(std::to_string(player.userStatPoints));
  MaxStatPoints->SetText(fmt::format(" / {}", std::max(player.userLevel - 1, 0)));
  stats->DataChanged();
  SelectStat(chosenStat_);
}

void StatPanel::UpdateStatDescription(int idx) {
  const PlayerStat& stat = PlayerStats()[idx];
  picture->SetSprite(stat.picture);
  picture->SetColour(ColourOf(stat));
  badge->SetSprite(stat.badge);
  StatDescription->SetText(WithoutLineBreak(Lang::Get().StatDescription(idx).value_or("")));
  level->SetText(ProgressText(stat));
  progress->SetValue(static_cast<float>(LevelOf(stat)) / static_cast<float>(stat.cap));
}

}  // namespace drask
