#include "game/town/Scarecrow.h"

#include "engine/object/World.h"
#include "engine/ui/Selectable.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/boxes/HeroCards.h"
#include "game/items/Reward.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

void Scarecrow::OnCreate() {
  object->Get<Selectable>()->onSelect.Add([this] {
    if (!Battles::Instance().Running()) TouchScareCrow();  // in a battle, taps aim skills
  });
}

void Scarecrow::TouchScareCrow() {
  constexpr int kTapsNeeded = 29;
  object->Get<Animator>()->SetTrigger("Click");
  TdManager& town = *TdManager::Instance();
  if (++countH < kTapsNeeded || town.getHiddenHero1 != 0) {
    SoundManager::Instance()->SbasicUI(SoundManager::Instance()->PowerUp, 1);
    return;
  }
  town.getHiddenHero1 = 1;
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkCancelPanel(lang.HiddenHero(), lang.GetHiddenHero(), [this] { GetHiddenHero(); });
}

void Scarecrow::GetHiddenHero() {
  constexpr int kRewardCards = 2;
  constexpr float kVisibleSeconds = 4;
  SoundManager::Instance()->SbasicUI(SoundManager::Instance()->PowerUp2, 1);
  Grant({.kind = RewardKind::HeroCards, .amount = kRewardCards, .which = kHiddenHero});
  if (!Golath) return;
  // Belongs to the town's object, so that the hero is hidden with the town.
  Object& hero = object->world.pool.Spawn(*Golath, object->Parent(), [this](Object& spawned) {
    spawned.SetPosition(object->Position() + glm::vec3(0, 0, 2));
  });
  object->world.pool.Despawn(hero, kVisibleSeconds);
}

}  // namespace drask
