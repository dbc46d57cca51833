#include "game/session/RankingPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/services/GamesServiceManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void RankingPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().signedIn);
}

void RankingPanel::Refresh() {
  const GamesServiceManager& service = *GamesServiceManager::Instance();
  const auto text = [](int64_t score) { return score > 0 ? std::to_string(score) : std::string("-"); };
  bestDay->SetText(text(service.BestDayOnLeaderboard()));
  bestInfinity->SetText(text(service.BestWaveOnLeaderboard()));
  Show(signedOutLabel, !service.isAuthenticated());
}

void ShowLeaderboardUI() { PanelOf<RankingPanel>()->Open(); }

}  // namespace drask
