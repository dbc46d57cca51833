// Shows what the player has just been given: a purchase, a lucky box, a gift.
#pragma once

#include "game/items/ItemDetails.h"
#include "game/items/Reward.h"
#include "game/ui/Panel.h"

namespace drask {

class GainPanel : public Panel {
 public:
  static constexpr size_t kMaxCards = 10;
  struct Slot {
    engine::Object* container = nullptr;  // the parent of all below
    Card* card = nullptr;
    engine::Label* name = nullptr;
    OptionMarks options;  // of an item whose options are known, below its name
  };

  // Set by the builder.
  engine::Label* title = nullptr;
  std::array<Slot, kMaxCards> slots{};
  engine::Button* ok = nullptr;

  void ShowAll(std::string_view newTitle, std::span<const Reward> gains);
  void Surprise(std::string_view newTitle, const Reward& gain);  // shows a question mark for a moment first

  void Back() override;  // shows the gains that had no room yet, or closes
  void OnCreate() override;
  void OnDisable() override;

 private:
  std::vector<Reward> notShown_;
  bool isCovered_ = false;  // the question mark is still shown
  engine::Routine Uncover(std::string newTitle, Reward gain);
};

// Without gains, a message says that the purchase has succeeded.
void ShowGains(std::string_view title, std::span<const Reward> gains);
void ShowSurprise(std::string_view title, const Reward& gain);

}  // namespace drask
