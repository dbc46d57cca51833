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
#include "game/text/TextRef.h"
#include "game/ui/CameraViews.h"

namespace drask {

namespace {

constexpr int kHeroesInRow = 4;
constexpr float kLetterHeight = 0.42f;  // in world units; ReadableScale enlarges it for larger castles
constexpr float kFarFromWall = 8;       // z; in the shield wall, the heroes stand nearer, behind the soldiers

// A large castle is seen from far away. This scale keeps a caption at `position` readable.
float ReadableScale(const glm::vec3& position) {
  constexpr float kReadable = 15;  // height of letters in canvas units, as in the interface's small texts
  const engine::Camera* camera = CameraViews::Instance().MainCamera;
  if (!camera) return 1;
  const float visibleHeight = 2 * glm::distance(camera->object->Position(), position) *
                              std::tan(glm::radians(camera->fieldOfView / 2));
  const float canvasUnit = visibleHeight / engine::Interface::Instance()->CanvasSize().y;
  return std::max(1.0f, kReadable * canvasUnit / kLetterHeight);
}

// An earlier slot that is so near that the captions of both would overlap; -1 if there is none.
constexpr int OverlappingSlot(int slot) {
  constexpr int kFirstTower = kHeroSlots, kThirdTower = kHeroSlots + 2;
  if (slot < kHeroSlots) return slot % kHeroesInRow > 0 ? slot - 1 : -1;
  return slot == kThirdTower ? kFirstTower : -1;
}

constexpr TextRef kFreePlace{"FreePlace"}, kFreeTowerPlace{"FreeTowerPlace"};

}  // namespace

void ArrangePoints::OnStart() {
  for (int slot = 0; slot < static_cast<int>(tapAreas.size()); slot++)
    tapAreas[slot]->Get<engine::Selectable>()->onSelect.Add([slot] {
      // A battle has just begun; the next frame hides the tap areas.
      if (Battles::Instance().Running()) return;
      SoundManager::Instance()->SHeroPosion();
      auto* deck = PanelOf<DeckPanel>();
      if (!deck) return;
      if (slot < kHeroSlots) deck->TroopArrangementPanelDirectOpen(slot);
      else if (slot < kHeroAndTowerSlots) deck->TowerArrangementPanelDirectOpen(slot - kHeroSlots);
      else deck->SoulUpgradeDirectOpen(slot - kHeroAndTowerSlots);
    });
}

void ArrangePoints::OnFrame() {
  Formations& formations = Formations::Instance();
  CastleDeck& castleDeck = CastleDeck::Instance();
  const bool isHome = !Battles::Instance().Running() && !GameFlow::Instance().isTownMode() &&
                      formations.frontTroopCase == kAtCastle;
  // The deck's panel marks free slots itself, and its camera is so near that an arrow would fill the screen.
  const bool isDeckOpen = IsDeckPanelOpen();
  const double phase = object->world.clock.realNow * 0.8;
  const auto bounce = 0.25f * static_cast<float>(std::sin(phase * 2 * glm::pi<double>()));
  const auto setTapArea = [&](int area, bool isUnlocked, const glm::vec3& position,
                              const engine::Ref<engine::Object>& unit) {
    tapAreas[area]->SetActive(isHome && isUnlocked);
    tapAreas[area]->SetPosition(position);
    tapAreas[area]->Get<engine::Selectable>()->occupant = unit;
  };
  for (int soul = 0; soul < kSouls; soul++)
    setTapArea(kHeroAndTowerSlots + soul, castleDeck.HasSoul(soul), formations.Positions().souls[soul],
               FieldUnits::Instance().soulTroop[soul]);
  for (int slot = 0; slot < kHeroAndTowerSlots; slot++) {
    setTapArea(slot, castleDeck.IsSlotUnlocked(slot), castleDeck.PositionOfSlot(slot),
               castleDeck.UnitOn(slot));
    const bool isMarked =
        isHome && !isDeckOpen && castleDeck.CanFillSlot(slot) && !Arrangement::Instance().IsPreviewed(slot);
    arrows[slot]->SetActive(isMarked);
    if (isMarked) {
      const glm::vec3 position = castleDeck.PositionOfSlot(slot);
      const float scale = ReadableScale(position);
      const bool isBehindSoldiers = slot >= kFirstFieldSlot && slot < kHeroSlots && position.z < kFarFromWall;
      arrows[slot]->SetPosition(position + glm::vec3(0, (isBehindSoldiers ? 3.5f : 1) + bounce, 0));
      arrows[slot]->SetLocalScale(scale);
      captions[slot]->height = kLetterHeight * scale;
      // Of free slots side by side, only the first has a caption.
      const int earlierSlot = OverlappingSlot(slot);
      const bool isEarlierFree = earlierSlot != -1 && arrows[earlierSlot]->IsActiveSelf();
      captions[slot]->text = isEarlierFree ? "" : slot < kHeroSlots ? kFreePlace() : kFreeTowerPlace();
    }
  }
}

}  // namespace drask
