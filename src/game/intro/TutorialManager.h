// Leads a new player through the first days, and remembers which guidance was shown.
#pragma once

#include "engine/object/World.h"

namespace drask {

class TutorialManager : public engine::Component {
 public:
  static TutorialManager* Instance() { return engine::World::Single<TutorialManager>("TutorialManager"); }

  int TutorialStep = 0;
  bool firstBoxPanelOpen = false;
  int firstGetHeroCard = 0;
  int firstGameOver = 0;  // 1 once the first defeat was explained
  int isPotionTutoShow = 0, isFormationTutoShow = 0, isDungeonTutoShow = 0, isCombineMythicTutoShow = 0;
  int isTdTutoShow = 0, isJumpTutoShow = 0, isQuestTutoShow = 0;
  bool statTutoInit = false;  // the next clear explains the stat points
};

}  // namespace drask
