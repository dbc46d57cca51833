// Shows what the player has just been given: a purchase, a lucky box, a gift.
#pragma once

#include "game/items/ItemSheet.h"
#include "game/items/Reward.h"
#include "game/ui/Panel.h"

namespace drask {

class GainPanel : public Panel {
 public:
  static constexpr size_t kMostCards = 10;
  struct Place {
    engine::Object* home = nullptr;
    Card* card = nullptr;
    engine::Label* name = nullptr;
    OptionMarks options;  // below the name of an item that is drawn already
  };

  // Set by the builder.
  engine::Label* title = nullptr;
  std::array<Place, kMostCards> places{};
  engine::Button* ok = nullptr;

  void ShowAll(std::string_view newTitle, std::span<const Reward> gains);
  void Surprise(std::string_view newTitle, const Reward& gain);  // keeps it covered for a moment

  void Back() override;  // to what had no place yet, if anything
  void OnCreate() override;
  void OnDisable() override;

 private:
  std::vector<Reward> rest_;
  bool isCovered_ = false;
  engine::Routine Uncover(std::string newTitle, Reward gain);
};

// Nothing to show is told as a success.
void ShowGains(std::string_view title, std::span<const Reward> gains);
void ShowSurprise(std::string_view title, const Reward& gain);

}  // namespace drask
