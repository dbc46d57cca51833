#include "content/army/BuildArmy.h"

#include "content/castle/CastleShape.h"
#include "content/units/UnitTemplates.h"
#include "engine/look/Drawable.h"
#include "engine/look/Particles.h"
#include "engine/look/WorldText.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Selectable.h"
#include "game/battle/units/DespawnAfter.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/Formations.h"
#include "game/roster/ArrangePoints.h"
#include "game/roster/TroopManager.h"
#include "game/skills/SkillController.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"

namespace content {
namespace {

using namespace engine;
using drask::CastleTroop;
using drask::FieldUnits;
using drask::Formation;
using drask::Formations;
using drask::FrontTroop;

// The positions of the four battle formations. Idle troops attack enemies within a distance of ten, so they
// stand close enough to the wall to defend it.
struct FormationPlan {
  std::array<glm::vec2, 4> heroes;  // x and z at the castle
  std::array<glm::vec2, 4> souls;
  float frontRow, rowGap, columnGap;  // soldiers: z of the first row, distances between rows and columns
};
constexpr FormationPlan kFormationPlans[] = {
    // Basic: the heroes stand ahead in a straight line.
    {.heroes = {{{-4.5f, 14}, {-1.5f, 14}, {1.5f, 14}, {4.5f, 14}}},
     .souls = {{{-11, 10.8f}, {11, 10.8f}, {-11, 7.4f}, {11, 7.4f}}},
     .frontRow = 10.5f,
     .rowGap = 2.6f,
     .columnGap = 2.8f},
    // A, the wedge.
    {.heroes = {{{-5, 12}, {-2.6f, 15}, {2.6f, 15}, {5, 12}}},
     .souls = {{{-10.5f, 9.7f}, {10.5f, 9.7f}, {-4, 18}, {4, 18}}},
     .frontRow = 9.5f,
     .rowGap = 2.6f,
     .columnGap = 2.4f},
    // B, the horns.
    {.heroes = {{{-13, 14}, {-10.6f, 9.8f}, {10.6f, 9.8f}, {13, 14}}},
     .souls = {{{-16, 11}, {16, 11}, {-2.5f, 14.5f}, {2.5f, 14.5f}}},
     .frontRow = 10.5f,
     .rowGap = 2.6f,
     .columnGap = 2.4f},
    // C, the shield wall: the soldiers stand in front.
    {.heroes = {{{-6, 5}, {-2.2f, 5}, {2.2f, 5}, {6, 5}}},
     .souls = {{{-11, 7.4f}, {11, 7.4f}, {-13, 11}, {13, 11}}},
     .frontRow = 13,
     .rowGap = 2.6f,
     .columnGap = 3.2f},
};

constexpr float kStagger = 0.8f;    // every second column stands back, so that no soldier hides another
constexpr float kMaxXAtCastle = 7;  // of soldiers at the castle, between the rows of lanterns at ±8.6
constexpr float kAwayOffsetZ = -3;  // units stand farther back on away fields, which lie around the origin

Formation MakeFormation(const FormationPlan& plan) {
  Formation formation;
  Formation::UnitPositions& atCastle = formation.atCastle;
  // Heroes 0 to 3 stand on the castle, 4 to 7 on the field.
  for (int i = 0; i < 4; i++) {
    atCastle.heroes[i] = {-4.5f + static_cast<float>(i) * 3, kTerraceTop, -3.4f};
    atCastle.heroes[4 + i] = {plan.heroes[i].x, 0, plan.heroes[i].y};
    atCastle.souls[i] = {plan.souls[i].x, 0, plan.souls[i].y};
  }
  // Spearmen stand in front, riders behind.
  for (int row = 0; row < drask::kSoldierRows; row++)
    for (int column = 0; column < drask::kSoldierColumns; column++)
      atCastle.soldiers[row][column] = {
          (static_cast<float>(column) - 2.5f) * plan.columnGap, 0,
          plan.frontRow - static_cast<float>(row) * plan.rowGap - (column % 2 ? kStagger : 0)};
  formation.away = atCastle;
  for (auto& row : atCastle.soldiers)
    for (glm::vec3& position : row) position.x *= std::min(1.0f, kMaxXAtCastle / (2.5f * plan.columnGap));
  for (int i = 0; i < 4; i++) formation.away.heroes[i] = {-7.5f + static_cast<float>(i) * 5, 0, -1};
  const auto move = [](auto& positions) {
    for (glm::vec3& position : positions) position.z += kAwayOffsetZ;
  };
  move(formation.away.heroes);
  move(formation.away.souls);
  for (auto& row : formation.away.soldiers) move(row);
  return formation;
}

// Slots 0 to 17 are on the middle wall, 18 to 25 and 26 to 33 on the walls beside it. Each wall has two
// ranks, the rear one in the gaps of the front one.
glm::vec3 WallPosition(int slot) {
  const auto positionInRanks = [](int number, int columns, float firstX, float gap) {
    const int rank = number / columns, column = number % columns;
    return glm::vec3(firstX + (static_cast<float>(column) + 0.5f * static_cast<float>(rank)) * gap, kWallTop,
                     0.55f - 1.25f * static_cast<float>(rank));
  };
  if (slot < 18) {
    constexpr int kFromMiddle[] = {4, 5, 3, 6, 2, 7, 1, 8, 0};  // the first archers stand over the gate
    return positionInRanks(slot / 9 * 9 + kFromMiddle[slot % 9], 9, -7, 1.65f);
  }
  if (slot < 26) return positionInRanks(slot - 18, 4, 10.6f, 1.9f);
  glm::vec3 position = positionInRanks(slot - 26, 4, 10.6f, 1.9f);
  position.x = -position.x;
  return position;
}

void SetTemplates(FieldUnits& units) {
  for (size_t i = 0; i < units.AllHeroList.size(); i++)
    units.AllHeroList[i] = &HeroTemplate(static_cast<int>(i));
  for (size_t i = 0; i < units.AllTowerList.size(); i++)
    units.AllTowerList[i] = &TowerTemplate(static_cast<int>(i));
  for (int soul = 0; soul < drask::kSouls; soul++) {
    units.souls[soul] = &SoulTemplate(soul, /*isSuper=*/false);
    units.sSouls[soul] = &SoulTemplate(soul, /*isSuper=*/true);
  }
  drask::SkillController::AncientGolemPref = &SummonedTemplate(SummonedUnit::AncientGolem);
  for (int row = 0; row < drask::kSoldierRows; row++)
    for (int column = 0; column < drask::kSoldierColumns; column++)
      FrontTroop::Instance().troops[row][column] = &SoldierTemplate(row);
  for (int slot = 0; slot < drask::kWallSlots; slot++)
    CastleTroop::Instance().castleTroops[slot] = {&WallSoldierTemplate(slot), WallPosition(slot)};
  for (int guard = 0; guard < 5; guard++) units.townGuarder.push_back(&TownGuardTemplate(guard));
}

// ---- Effects

constexpr float kEffectSeconds = 2;

const ParticleEffect kLevelUp{"level up",
                              {{.shape = ParticleShape::Star,
                                .from = Colour(0xffe88a),
                                .to = Colour(0xffb02a, 0),
                                .sizeFrom = 0.26f,
                                .burst = 22,
                                .life = 0.9f,
                                .speed = 3,
                                .spread = 40,
                                .acceleration = {0, 1.5f, 0},
                                .radius = 0.5f},
                               {.shape = ParticleShape::Wave,
                                .from = Colour(0xfff2b0, 0.9f),
                                .to = Colour(0xffc84a, 0),
                                .sizeFrom = 0.3f,
                                .sizeTo = 1.7f,
                                .burst = 2,
                                .life = 0.6f,
                                .speed = 0,
                                .height = 0.2f}}};
const ParticleEffect kArrival{"arrival",
                              {{.shape = ParticleShape::Spot,
                                .from = Colour(0x9fe0ff),
                                .to = Colour(0x4a7fff, 0),
                                .sizeFrom = 0.5f,
                                .burst = 40,
                                .life = 1,
                                .speed = 3.5f,
                                .spread = 20,
                                .radius = 0.7f}}};

Template Effect(const char* name, const ParticleEffect& effect, float scale) {
  return {name, [&effect, scale](Object& object) {
            object.SetLocalScale(scale);
            object.Add<Particles>(effect);
            object.Add<drask::DespawnAfter>(kEffectSeconds);
          }};
}

void SetEffects() {
  static const Template levelUp = Effect("LevelUp", kLevelUp, 1.4f), troopUp = Effect("TroopUp", kLevelUp, 1),
                        groupUp = Effect("GroupUp", kLevelUp, 3), arrival = Effect("Arrival", kArrival, 1);
  FieldUnits::Instance().LevelUpEffect = &levelUp;
  FieldUnits::Instance().Teleport = &arrival;
  FrontTroop::Instance().TroopUpEffect = &troopUp;
  CastleTroop& wall = CastleTroop::Instance();
  wall.TotalTroopUpEffect = wall.TotalTroopUpEffectNorth = wall.TotalTroopUpEffectSouth = &groupUp;
}

// A golden arrow that points down at a free slot.
Shape SlotArrow() {
  return (Cone(0.42f, 0.7f, 4).Turn({180, 0, 0}).Move({0, 0.7f, 0}) +
          Box({0.3f, 0.55f, 0.3f}).Move({0, 0.7f, 0}))
      .Paint(Colour(0xffc84a))
      .Glow(0.6f);
}

void BuildSlotArrows(Object& root) {
  constexpr Colour kEdge(0x2a1d14);
  constexpr float kMaxTextWidth = 5.6f;  // in letter heights; the slots are close together
  Object& container = root.AddChild("FreePlaces");
  auto& slotArrows = container.Add<drask::ArrangePoints>();
  const MeshId mesh = MeshLibrary::Declare("free place", SlotArrow);
  for (size_t slot = 0; slot < slotArrows.tapAreas.size(); slot++) {
    const bool isTower = slot >= drask::kHeroSlots && slot < drask::kHeroAndTowerSlots;
    const glm::vec3 size = isTower ? glm::vec3(3.4f, 6, 3.4f) : glm::vec3(2, 2.8f, 2);
    Object& tapArea = container.AddChild(fmt::format("Place {}", slot));
    tapArea.Add<Collider>().AsBox(size, {0, size.y / 2, 0});
    tapArea.Add<Selectable>();
    slotArrows.tapAreas[slot] = &tapArea;
  }
  for (size_t slot = 0; slot < slotArrows.arrows.size(); ++slot) {
    Object& arrow = slotArrows.tapAreas[slot]->AddChild("FreePlace");
    auto& model = arrow.Add<Model>(mesh, /*isMoving=*/true);
    model.appearance.outline = true;  // keeps the gold visible in front of lit windows and banners
    model.appearance.outlineColour = kEdge;
    // Above the arrow of a hero on the field, a caption would hide the towers' arrows behind it.
    const bool isBelow = slot >= drask::kFirstFieldSlot && slot < drask::kHeroSlots;
    Object& caption = arrow.AddChild("Caption");
    caption.SetLocalPosition({0, isBelow ? -0.5f : 1.65f, 0});
    slotArrows.captions[slot] = &caption.Add<WorldText>();
    slotArrows.captions[slot]->hasBackground = true;
    slotArrows.captions[slot]->maxWidth = kMaxTextWidth;
    slotArrows.captions[slot]->hangsDown = isBelow;
    arrow.SetActive(false);
    slotArrows.arrows[slot] = &arrow;
  }
}

}  // namespace

void BuildArmy(Object& root) {
  root.AddChild("TroopManager").Add<drask::TroopManager>();
  FieldUnits& units = FieldUnits::Instance();
  const auto container = [&](const char* name) { return Ref<Object>(root.AddChild(name)); };
  units.HeroContainer = container("HeroContainer");
  units.TowerContainer = container("TowerContainer");
  units.TroopContainer = container("TroopContainer");
  units.CastleTroopContainer = container("CastleTroopContainer");
  units.TownGuardContainer = container("TownGuardContainer");
  units.EvacuationContainer = container("EvacuationContainer");

  Formations& formations = Formations::Instance();
  for (size_t i = 0; i < formations.formations.size(); i++)
    formations.formations[i] = MakeFormation(kFormationPlans[i]);
  formations.towerPositions = {{{-12.5f, 0, 4.5f}, {12.5f, 0, 4.5f}, {-17.5f, 0, 4.5f}}};
  formations.spawnPos = {0, 0, -6};
  SetTemplates(units);
  SetEffects();
  BuildSlotArrows(root);
}

}  // namespace content
