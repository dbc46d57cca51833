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

// Returns every slot with damage, the highest first (heroes before others with the same sum), and resets all
// to 0.
std::vector<StatisticsManager::Entry> StatisticsManager::Take(std::array<float, kSlots>& sums) {
  std::vector<Entry> entries;
  for (int slot = 0; slot <= kLastOtherSlot; ++slot) {
    if (slot == kHeroSlots) slot = kFirstOtherSlot;
    if (const float sum = std::exchange(sums[slot], 0.0f); sum != 0) entries.push_back({slot, sum});
  }
  std::stable_sort(entries.begin(), entries.end(),
                   [](const Entry& a, const Entry& b) { return a.sum > b.sum; });
  return entries;
}

void StatisticsManager::Fill(Object* content, const std::vector<Entry>& entries) {
  if (!content || !row) return;
  Pool& pool = World::Current().pool;
  pool.DespawnChildren(*content);
  const float maxSum = entries.empty() ? 0 : entries.front().sum;
  for (const Entry& entry : entries) {
    const auto* line = pool.Spawn(*row, content).Get<StatisticsRow>();
    if (line->portrait && pictureOf) line->portrait->SetSprite(pictureOf(entry.slot));
    if (line->bar) line->bar->SetValue(maxSum > 0 ? entry.sum / maxSum : 0);
    if (line->amount)
      line->amount->SetText(NumberFormats::DisplayNumberShort(Truncated<uint64_t>(entry.sum)));
  }
}

void StatisticsManager::ShowStatistics() {
  SwitchStat(0);
  if (Title) Title->SetText(Lang::Get().StatisticsTitle());
  Fill(ContentDmg, Take(SumDmg));
  Fill(ContentDef, Take(SumDef));
  Show(StPanel);
}

void StatisticsManager::SwitchStat(int i) {
  const bool taken = i == 1;
  if (Button* tab = taken ? DefenseBtn : DmgBtn) tab->Select();
  Show(DmgScroll, !taken);
  Show(DefScroll, taken);
  if (Subtitle) Subtitle->SetText(Lang::Get().StatisticsSubtitle(taken ? 1 : 0));
  if (ScrollView* list = taken ? DefScroll : DmgScroll) list->SetNormalizedPosition(1);
}

void StatisticsManager::CloseStat() {
  Hide(StPanel);
  Take(SumDmg);
  Take(SumDef);
}

}  // namespace drask
