#include "game/modes/SetRewardPanel.h"

#include "engine/object/Show.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"
#include "game/core/Numbers.h"
#include "game/items/ItemTexts.h"
#include "game/items/Reward.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCountSeconds = 0.9f;

std::string MithrilText(int amount) {
  return NumberFormats::DisplayMithrilFormat(static_cast<float>(amount));
}
std::string PlainText(int amount) { return std::to_string(amount); }

}  // namespace

void SetRewardPanel::ShowLine(Label* label, int amount) {
  if (!label) return;
  label->SetText(PlainText(amount));
  label->object->Parent()->SetActive(amount >= 1);
  counts_.push_back({label, amount, PlainText});
}

void SetRewardPanel::OnCreate() {
  News::Instance().dayBegins.Add(object, [this](int) { levelBefore_ = Levels::Instance().userLevel; });
}

// The fallen enemies' experience has paid already.
void SetRewardPanel::ShowLevelUp() {
  if (!levelUp) return;
  const int reached = Levels::Instance().userLevel, before = std::exchange(levelBefore_, reached);
  const bool isHigher = before > 0 && reached > before;
  levelUp->object->Parent()->SetActive(isHigher);
  if (!isHigher) return;
  float mithril = 0;
  for (int level = before + 1; level <= reached; ++level) mithril += Levels::LevelUpMithril(level);
  levelUp->SetText(fmt::format("Lv {}", reached));
  levelUpMithril->SetText("+" + NumberFormats::DisplayMithrilFormat(mithril));
  levelUpGems->SetText(fmt::format("+{}", (reached - before) * Levels::kLevelUpGems));
}

void SetRewardPanel::OnFrame() {
  if (counts_.empty()) return;
  seconds_ += object->world.clock.realDelta;
  const float rest = 1 - std::min(seconds_ / kCountSeconds, 1.0f);
  for (const Count& count : counts_)
    count.label->SetText(
        count.write(count.amount - static_cast<int>(static_cast<float>(count.amount) * rest * rest)));
  if (rest == 0) counts_.clear();
}

void SetRewardPanel::InitRewardPanel(std::span<const Reward> rewards) {
  counts_.clear();
  seconds_ = 0;
  const auto sum = [&](Good good) {
    int64_t amount = 0;
    for (const Reward& reward : rewards)
      if (reward.good == good) amount += reward.amount;
    return Truncated<int>(amount);
  };
  if (Mythril) {
    const int mithril = sum(Good::Mithril);
    Mythril->SetText(MithrilText(mithril));
    counts_.push_back({Mythril, mithril, MithrilText});
  }
  ShowLine(Diamond, sum(Good::Gem));
  ShowLine(MythicStone, sum(Good::MythicStone));
  ShowLine(JokerCard, sum(Good::JokerCard));
  ShowLine(BonusDgCard, sum(Good::BonusTicket));
  constexpr std::array kBoxes{Good::NormalBox, Good::UniqueBox, Good::LegendBox};
  for (size_t i = 0; i < Boxes.size(); ++i) ShowLine(Boxes[i], sum(kBoxes[i]));
  ShowLevelUp();
  ShowThings(rewards);
  MakeRoom();
}

void SetRewardPanel::ShowThings(std::span<const Reward> rewards) {
  constexpr std::array kThings{Good::Item, Good::GuardianStone, Good::Soul, Good::SoulStone, Good::HeroCards};
  std::vector<Reward> things;
  std::ranges::copy_if(rewards, std::back_inserter(things), [&](const Reward& reward) {
    return std::ranges::find(kThings, reward.good) != kThings.end();
  });
  if (!RewardItem1.row) return;
  engine::Show(RewardItem1.row, !things.empty());
  for (size_t i = 0; i < RewardItem1.cards.size(); ++i) {
    Card* card = RewardItem1.cards[i];
    engine::Show(card, i < things.size());
    if (i >= things.size()) continue;
    card->Show(FaceOfGain(things[i]));
  }
  engine::Show(RewardItem1.name, things.size() == 1);
  if (things.size() == 1) RewardItem1.name->SetText(NameOf(things.front()));
}

// A few lines stand below each other; many share their rows.
void SetRewardPanel::MakeRoom() {
  if (!lines) return;
  const bool hasDrop = RewardItem1.row && RewardItem1.row->IsActiveSelf();
  const int few = hasDrop ? 2 : 3;
  const auto isShown = [](Object* line) { return line->IsActiveSelf(); };
  const bool areFew = std::ranges::count_if(lines->object->Children(), isShown) <= few;
  const glm::vec2 size = areFew ? glm::vec2(400, 58) : glm::vec2(226, 50);
  for (Object* line : lines->object->Children()) Widget::Of(*line).SetSize(size);
  lines->SetPlan({.way = Layout::Way::Grid,
                  .gap = 8,
                  .align = hasDrop ? place::Top : place::Middle,
                  .columns = areFew ? 1 : 2});
}

}  // namespace drask
