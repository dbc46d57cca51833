// Greets a player who comes back: what the mine has brought into the vault meanwhile.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

class OfflinePanel : public virtual FieldList {
 public:
  static OfflinePanel& Instance();

  void OfferOfflineIncome();
  void CloseOfflinePanel();

  Field<engine::Object> GetOfflineRewardPanel{this, "GetOfflineRewardPanel"}, OfflineGem{this, "OfflineGem"};
  Field<engine::Label> rewardAmount{this, "rewardAmount"}, reward3Amount{this, "reward3Amount"},
      rewardAmountGem{this, "rewardAmountGem"};
  Field<engine::Button> OfflineCollectBtn{this, "OfflineCollectBtn"}, OfflineAdBtn{this, "OfflineAdBtn"};
};

}  // namespace drask
