#include "game/roster/ArrangePoints.h"

#include "engine/ui/Interface.h"
#include "engine/ui/Selectable.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/Formations.h"
#include "game/core/GameFlow.h"
#include "game/roster/Arrangement.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/sound/SoundManager.h"
#include "game/text/Words.h"
#include "game/ui/CameraViews.h"

namespace drask {

namespace {

constexpr int kHeroesInRow = 4;
constexpr float kLetters = 0.42f;  // units, before the first castle

// The grown castle is seen from afar: a sign grows with the way to it, so that it can be read.
float GrowthAt(const glm::vec3& place) {
  constexpr float kReadable = 15;  // as high as small letters of the interface, in its units
  const engine::Camera* eye = CameraViews::Instance().MainCamera;
  if (!eye) return 1;
  const float pictureHeight =
      2 * glm::distance(eye->object->Position(), place) * std::tan(glm::radians(eye->fieldOfView / 2));
  const float unit = pictureHeight / engine::Interface::Instance()->CanvasSize().y;
  return std::max(1.0f, kReadable * unit / kLetters);
}

// The one before it, so near that their signs would cover each other; -1 for none.
constexpr int PlaceBeside(int slot) {
  constexpr int kFirstTower = kHeroSlots, kThirdTower = kHeroSlots + 2;
  if (slot < kHeroSlots) return slot % kHeroesInRow > 0 ? slot - 1 : -1;
  return slot == kThirdTower ? kFirstTower : -1;
}

constexpr Words kFreePlace{"FreePlace"}, kFreeTowerPlace{"FreeTowerPlace"};

}  // namespace

void ArrangePoints::OnStart() {
  for (int slot = 0; slot < static_cast<int>(touches.size()); slot++)
    touches[slot]->Get<engine::Selectable>()->onSelect.Add([slot] {
      if (Battles::Instance().Running()) return;  // begun in this very picture
      SoundManager::Instance()->SHeroPosion();
      auto* deck = PanelOf<DeckPanel>();
      if (!deck) return;
      if (slot < kHeroSlots) deck->TroopArrangementPanelDirectOpen(slot);
      else if (slot < kDeckSlots) deck->TowerArrangementPanelDirectOpen(slot - kHeroSlots);
      else deck->SoulUpgradeDirectOpen(slot - kDeckSlots);
    });
}

void ArrangePoints::OnFrame() {
  Formations& formations = Formations::Instance();
  CastleDeck& castleDeck = CastleDeck::Instance();
  const bool isHome = !Battles::Instance().Running() && !GameFlow::Instance().isTownMode() &&
                      formations.frontTroopCase == kHomeField;
  // The deck marks them too, and its camera comes so near that a sign would fill the picture.
  const bool isLinedUp = IsLiningUp();
  const double turns = object->world.clock.realNow * 0.8;
  const auto bounce = 0.25f * static_cast<float>(std::sin(turns * 2 * glm::pi<double>()));
  const auto setTouch = [&](int touch, bool isOpen, const glm::vec3& at,
                            const engine::Ref<engine::Object>& unit) {
    touches[touch]->SetActive(isHome && isOpen);
    touches[touch]->SetPosition(at);
    touches[touch]->Get<engine::Selectable>()->guest = unit;
  };
  for (int soul = 0; soul < kSouls; soul++)
    setTouch(kDeckSlots + soul, castleDeck.HasSoul(soul), formations.Places().souls[soul],
             FieldUnits::Instance().soulTroop[soul]);
  for (int slot = 0; slot < kDeckSlots; slot++) {
    setTouch(slot, castleDeck.IsSlotOpen(slot), castleDeck.PlaceOfSlot(slot), castleDeck.UnitOn(slot));
    const bool isWaiting =
        isHome && !isLinedUp && castleDeck.IsSlotWaiting(slot) && !Arrangement::Instance().IsPreviewed(slot);
    points[slot]->SetActive(isWaiting);
    if (isWaiting) {
      const glm::vec3 place = castleDeck.PlaceOfSlot(slot);
      const float growth = GrowthAt(place);
      points[slot]->SetPosition(place + glm::vec3(0, 1 + bounce, 0));
      points[slot]->SetLocalScale(growth);
      captions[slot]->height = kLetters * growth;
      // Of free places side by side, the first one speaks for all.
      const int beside = PlaceBeside(slot);
      const bool isTold = beside != -1 && points[beside]->IsActiveSelf();
      captions[slot]->text = isTold ? "" : slot < kHeroSlots ? kFreePlace() : kFreeTowerPlace();
    }
  }
}

}  // namespace drask
