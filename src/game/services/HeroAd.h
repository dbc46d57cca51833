// A house ad: the game's own rewarded advertisement. Shows one of the heroes for a few seconds. Closed early,
// it gives no reward.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class HeroAd : public engine::Component {
 public:
  engine::Image* Portrait = nullptr;
  engine::Label *HeroName = nullptr, *HeroStory = nullptr, *SecondsLeft = nullptr;
  engine::Button* CloseBtn = nullptr;
  std::function<engine::Picture(int heroIdx)> portraitOf;

  void Open();  // hides itself when the advertisement ends
  void OnFrame() override;
};

}  // namespace drask
