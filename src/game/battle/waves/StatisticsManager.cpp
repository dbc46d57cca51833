#include "game/battle/waves/StatisticsManager.h"

#include "engine/object/Show.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void StatisticsManager::OnStart() {
  Hide(StPanel, DefScroll);
  Button* tabs[] = {DmgBtn, DefenseBtn};
  for (int i = 0; i < 2; ++i) {
    if (!tabs[i]) continue;
    tabs[i]->AddListener([this, i] {
      SoundManager::Instance()->SPlayUI();
      SwitchStat(i);
    });
  }
}

// Returns the sums of the units that the panel can list, without those that are 0, the highest first (heroes
// before others with the same sum), and resets them to 0.
std::vector<StatisticsManager::Entry> StatisticsManager::ReadAndResetSums(std::array<float, kSlots>& sums) {
  std::vector<Entry> entries;
  for (int slot = 0; slot <= kLastNonHeroSlot; ++slot) {
    if (slot == kSlotsForHeroes) slot = kFirstNonHeroSlot;
    if (const float sum = std::exchange(sums[slot], 0.0f); sum != 0) entries.push_back({slot, sum});
  }
  std::stable_sort(entries.begin(), entries.end(),
                   [](const Entry& a, const Entry& b) { return a.sum > b.sum; });
  return entries;
}

void StatisticsManager::FillList(Object* content, const std::vector<Entry>& entries) {
  if (!content || !rowTemplate) return;
  Pool& pool = World::Current().pool;
  pool.DespawnChildren(*content);
  const float maxSum = entries.empty() ? 0 : entries.front().sum;
  for (const Entry& entry : entries) {
    const auto* row = pool.Spawn(*rowTemplate, content).Get<StatisticsRow>();
    if (row->portrait && pictureOf) row->portrait->SetSprite(pictureOf(entry.slot));
    if (row->bar) row->bar->SetValue(maxSum > 0 ? entry.sum / maxSum : 0);
    if (row->amount)
      row->amount->SetText(NumberFormats::DisplayNumberShort(SaturatingCast<uint64_t>(entry.sum)));
  }
}

void StatisticsManager::ShowStatistics() {
  SwitchStat(0);
  if (Title) Title->SetText(Lang::Get().StatisticsTitle());
  FillList(ContentDmg, ReadAndResetSums(SumDmg));
  FillList(ContentDef, ReadAndResetSums(SumDef));
  Show(StPanel);
}

void StatisticsManager::SwitchStat(int i) {
  const bool showsDamageTaken = i == 1;
  if (Button* tab = showsDamageTaken ? DefenseBtn : DmgBtn) tab->Select();
  Show(DmgScroll, !showsDamageTaken);
  Show(DefScroll, showsDamageTaken);
  if (Subtitle) Subtitle->SetText(Lang::Get().StatisticsSubtitle(showsDamageTaken ? 1 : 0));
  if (ScrollView* list = showsDamageTaken ? DefScroll : DmgScroll) list->SetNormalizedPosition(1);
}

void StatisticsManager::CloseStat() {
  Hide(StPanel);
  ReadAndResetSums(SumDmg);
  ReadAndResetSums(SumDef);
}

}  // namespace drask
