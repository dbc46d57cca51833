#include "game/boxes/BoxManager.h"

#include "game/battle/TdManager.h"
#include "game/boxes/BoxKinds.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/Roster.h"
#include "game/core/SaveGame.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

HeroPools Pools(int kind) {
  return PoolsOf(kind, Roster::Instance().heroDatas.Items(), TdManager::Instance()->getHiddenHero1 == 1);
}

ItemData MakeItem(int rareness) {
  const int type = engine::World::Current().random.Int(2);  // weapon or accessory
  return RewardManager::Instance()->GenerateItemNew(type, rareness, GetRandomItemClass(type));
}

}  // namespace

// The base class, through which lower layers such as `items` add boxes.
BoxStock& BoxStock::Instance() { return *BoxManager::Instance(); }

int BoxManager::NumOf(int kind) const { return this->*kBoxes[kind].stock; }

void BoxManager::GetBox(int kind, int boxes) {
  if (kind < 0 || kind >= kBoxKinds) return;
  int& stock = this->*kBoxes[kind].stock;
  stock = SaturatingCast<int>(int64_t{stock} + boxes);
  GameSignals::Instance().boxesChanged.Call();
}

bool BoxManager::HasPossibleContents(int kind) const {
  return !ContainsHeroes(kind) || !Pools(kind).AreEmpty();
}

bool BoxManager::CheckPossibleContents(int kind) const {
  if (HasPossibleContents(kind)) return true;
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkPanel(lang.Unavailable(), kBoxes[kind].allStarsReachedText());
  return false;
}

std::vector<OpenedBox> BoxManager::OpenBoxes(int kind, int boxes) {
  if (NumOf(kind) < boxes || !HasPossibleContents(kind)) return {};
  const HeroPools pools = Pools(kind);
  std::vector<OpenedBox> openedBoxes;
  for (int i = 0; i < boxes; ++i) {
    const BoxContents contents = ChooseBoxContents(kind, pools, engine::World::Current().random);
    OpenedBox& box = openedBoxes.emplace_back();
    box.heroes = contents.heroes;
    for (const HeroPick& pick : box.heroes) {
      int& cards = Roster::Instance().heroDatas[pick.hero].amountCard;
      cards = SaturatingCast<int>(int64_t{cards} + pick.cards);
    }
    for (const int rareness : contents.items) box.items.push_back(MakeItem(rareness));
  }
  this->*kBoxes[kind].stock -= boxes;
  SaveGame();
  GameSignals& signals = GameSignals::Instance();
  signals.boxesChanged.Call();
  signals.itemsChanged.Call();
  if (ContainsHeroes(kind)) signals.heroesChanged.Call();
  return openedBoxes;
}

}  // namespace drask
