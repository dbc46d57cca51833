// Shows what the player has just received: a purchase, the contents of a lucky box, or a gift.
#pragma once

#include "game/items/ItemDetails.h"
#include "game/items/Reward.h"
#include "game/ui/Panel.h"

namespace drask {

class ReceivedRewardsPanel : public Panel {
 public:
  static constexpr size_t kMaxCards = 10;
  struct Slot {
    engine::Object* container = nullptr;  // the parent of the slot's other elements
    Card* card = nullptr;
    engine::Label* name = nullptr;
    ItemOptionIcons options;  // of the reward's `generatedItem`; hidden if it has none
  };

  // Set by the builder.
  engine::Label* title = nullptr;
  std::array<Slot, kMaxCards> slots{};
  engine::Button* ok = nullptr;

  void ShowAll(std::string_view titleText, std::span<const Reward> rewards);
  // Shows a question mark first, and the reward after a moment.
  void ShowAfterQuestionMark(std::string_view titleText, const Reward& reward);

  void Back() override;  // shows the rewards for which there was no room yet, or closes the panel
  void OnCreate() override;
  void OnDisable() override;

 private:
  std::vector<Reward> remainingRewards_;
  bool isQuestionMarkShown_ = false;
  engine::Routine RevealReward(std::string titleText, Reward reward);
};

// Opens ReceivedRewardsPanel. If there are no rewards, a message says that the purchase has succeeded.
void ShowReceivedRewards(std::string_view title, std::span<const Reward> rewards);
// Shows a question mark for a moment, and then the reward.
void ShowSurprise(std::string_view title, const Reward& reward);

}  // namespace drask
