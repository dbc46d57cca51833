#include "game/modes/SetRewardPanel.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/core/PlayerProgress.h"
#include "game/items/ItemTexts.h"
#include "game/items/Reward.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCountUpSeconds = 0.9f;  // for the amounts to count up from 0

std::string MithrilText(int amount) {
  return NumberFormats::DisplayMithrilFormat(static_cast<float>(amount));
}
std::string PlainText(int amount) { return std::to_string(amount); }

}  // namespace

void SetRewardPanel::ShowLine(Label* label, int amount, std::string (*format)(int)) {
  if (!label) return;
  label->SetText(format(0));  // the count starts at 0; the panel may be drawn before its first OnFrame
  label->object->Parent()->SetActive(amount >= 1);
  countingAmounts_.push_back({label, amount, format});
}

// Shows the player levels gained in the battle, and their rewards, which have been paid already.
void SetRewardPanel::ShowLevelUp() {
  if (!levelUp) return;
  const Battle* battle = Battles::Instance().Running();
  const int newLevel = PlayerProgress::Instance().userLevel,
            oldLevel = battle ? battle->playerLevelBefore : newLevel;
  const bool isHigher = newLevel > oldLevel;
  levelUp->object->Parent()->SetActive(isHigher);
  if (!isHigher) return;
  float mithril = 0;
  for (int level = oldLevel + 1; level <= newLevel; ++level) mithril += PlayerProgress::LevelUpMithril(level);
  levelUp->SetText(fmt::format("Lv {}", newLevel));
  levelUpMithril->SetText("+" + NumberFormats::DisplayMithrilFormat(mithril));
  levelUpGems->SetText(fmt::format("+{}", (newLevel - oldLevel) * PlayerProgress::kLevelUpGems));
}

void SetRewardPanel::OnFrame() {
  if (countingAmounts_.empty()) return;
  seconds_ += object->world.clock.realDelta;
  const float remainingFraction = 1 - std::min(seconds_ / kCountUpSeconds, 1.0f);
  for (const CountingAmount& counting : countingAmounts_)
    counting.label->SetText(counting.format(
        counting.amount -
        static_cast<int>(static_cast<float>(counting.amount) * remainingFraction * remainingFraction)));
  if (remainingFraction == 0) countingAmounts_.clear();
}

void SetRewardPanel::InitRewardPanel(std::span<const Reward> rewards) {
  countingAmounts_.clear();
  seconds_ = 0;
  const auto sum = [&](RewardKind rewardKind) {
    int64_t amount = 0;
    for (const Reward& reward : rewards)
      if (reward.kind == rewardKind) amount += reward.amount;
    return SaturatingCast<int>(amount);
  };
  ShowLine(Mythril, sum(RewardKind::Mithril), MithrilText);
  ShowLine(Diamond, sum(RewardKind::Gem), PlainText);
  if (rewards.empty() || rewards.front().amount < 1) {  // without a reward, a line shows 0
    Label* zeroLabel = !rewards.empty() && rewards.front().kind == RewardKind::Gem ? Diamond : Mythril;
    if (zeroLabel) zeroLabel->object->Parent()->SetActive(true);
  }
  ShowLine(MythicStone, sum(RewardKind::MythicStone), PlainText);
  ShowLine(JokerCard, sum(RewardKind::JokerCard), PlainText);
  ShowLine(BonusDgCard, sum(RewardKind::BonusTicket), PlainText);
  constexpr std::array kBoxes{RewardKind::NormalBox, RewardKind::UniqueBox, RewardKind::LegendBox};
  for (size_t i = 0; i < Boxes.size(); ++i) ShowLine(Boxes[i], sum(kBoxes[i]), PlainText);
  ShowLevelUp();
  ShowItemCards(rewards);
  FitHeight();
}

void SetRewardPanel::ShowItemCards(std::span<const Reward> rewards) {
  constexpr std::array kKindsWithCard{RewardKind::Item, RewardKind::GuardianStone, RewardKind::Soul,
                                      RewardKind::SoulStone, RewardKind::HeroCards};
  std::vector<Reward> items;
  std::ranges::copy_if(rewards, std::back_inserter(items), [&](const Reward& reward) {
    return std::ranges::find(kKindsWithCard, reward.kind) != kKindsWithCard.end();
  });
  if (!RewardItem1.row) return;
  engine::Show(RewardItem1.row, !items.empty());
  for (size_t i = 0; i < RewardItem1.cards.size(); ++i) {
    Card* card = RewardItem1.cards[i];
    engine::Show(card, i < items.size());
    if (i >= items.size()) continue;
    card->Show(CardFaceWithAmount(items[i]));
  }
  engine::Show(RewardItem1.name, items.size() == 1);
  if (items.size() == 1) RewardItem1.name->SetText(SingularOrPluralNameOf(items.front()));
}

void SetRewardPanel::FitHeight() {
  constexpr float kWidth = 520, kMinHeight = 470, kLineHeight = 54, kGap = 8;
  constexpr float kFrameHeight = 238, kCardRowHeight = 108;  // the frame has the title and the buttons
  if (!lines) return;
  const bool hasCards = RewardItem1.row && RewardItem1.row->IsActiveSelf();
  const auto isShown = [](const Object* line) { return line->IsActiveSelf(); };
  const auto count = static_cast<float>(std::ranges::count_if(lines->object->Children(), isShown));
  const float height = kFrameHeight + count * (kLineHeight + kGap) - kGap + (hasCards ? kCardRowHeight : 0);
  Widget::Of(*lines->object->Parent()).SetSize({kWidth, std::max(kMinHeight, height)});
  lines->SetPlan({.kind = Layout::Kind::Column, .gap = kGap, .align = hasCards ? place::Top : place::Middle});
}

}  // namespace drask
